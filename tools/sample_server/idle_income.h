// What the hero earns by the time that passes, whatever his player does.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;

struct IdleIncome {
  uint32_t exp = 0, money = 0, potential = 0;
};
IdleIncome IncomeOf(SamplePlayer& player, int64_t seconds); // in the city where he stays, as its map promises

void WelcomeBack(SamplePlayer& player, int64_t seconds); // with what he has earned while he was away

} // namespace orvane
