// What icon slots show of things that belong to other parts of the game.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

struct ItemFace {
  std::string icon;       // its sprite in the bag
  int32_t ustLevel = 0;   // which is its quality
  int32_t stLevelReq = 0; // that using it needs
  int32_t ucItemType = 0;
  bool isEquip = false, isExclusive = false, isArmour = false;
  int32_t ustNeedWearLevel = 0; // of equipment
};

// Things that count as items though the hero does not carry them in the bag.
struct HeroPurse {
  int64_t money = 0, silver = 0, potential = 0, energy = 0, transfer = 0;
  int64_t lotteryTickets = 0, wuShiPoints = 0, shengWangPoints = 0, petLevelItems = 0, petGradeItems = 0;
};

// How the player's main hero introduces himself.
struct HeroCard {
  std::string name;
  int64_t power = 0;       // of those who stand in the formation
  uint16_t headHero = 1;   // whose face he shows
  int32_t headQuality = 0; // 0: that hero's own
};

} // namespace orvane
