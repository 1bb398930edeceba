// What windows show of the player's main hero.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

// Things that count as items though he does not carry them in the bag.
struct HeroPurse {
  int64_t money = 0, silver = 0, potential = 0, energy = 0, transfer = 0;
  int64_t lotteryTickets = 0, wuShiPoints = 0, shengWangPoints = 0, petLevelItems = 0, petGradeItems = 0;
};

// How he introduces himself.
struct HeroCard {
  std::string name;
  int64_t power = 0;       // of those who stand in the formation
  uint16_t headHero = 1;   // whose face he shows
  int32_t headQuality = 0; // 0: that hero's own
};

} // namespace orvane
