// The fate stones that a hero wears.
#pragma once
#include <cstdint>

namespace orvane {

class CHero;

// How many of them are good enough to open a place for a skill of this class. CHero::IsUnLockSkill_MingGe tells whether
// they do.
int32_t CountOpeningStones(const CHero& hero, int32_t skillClass);

} // namespace orvane
