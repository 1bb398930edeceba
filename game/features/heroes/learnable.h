// Whether heroes can learn something from the manuals that the player has: the red points of the roster, of the skill
// screens and of the manual book.
#pragma once
#include <cstdint>

namespace orvane {

class CHero;

bool CanLearnSkill(int32_t skillClass, const CHero& hero);
bool CanLearnSkill_AnySkillClass(const CHero& hero);
bool CanLearnAnySkill(); // any hero

} // namespace orvane
