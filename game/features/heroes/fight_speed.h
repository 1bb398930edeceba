// How fast the player may watch his battles: a score that the table of speeds turns into a factor.
#pragma once
#include <cstdint>

namespace orvane {

int32_t CalcFightSpeedUpScore(); // the two below together
int32_t CalcFightSpeedUpScoreByVipMonthlyCard();
int32_t CalcFightSpeedUpScoreByHeroSkill(uint16_t ustHeroId = 1); // what the hero of this table row has learned

} // namespace orvane
