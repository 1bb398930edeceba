// What windows show of the player's main hero.
#pragma once
#include <cstdint>

namespace orvane {

// Things that count as items though he does not carry them in the bag.
struct HeroPurse {
  int64_t money = 0, silver = 0, potential = 0, energy = 0, transfer = 0;
  int64_t lotteryTickets = 0, wuShiPoints = 0, shengWangPoints = 0, petLevelItems = 0, petGradeItems = 0;
};

} // namespace orvane
