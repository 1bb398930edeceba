// Which features are open to the hero, by the rows of the system-limit table.
#pragma once
#include <cstdint>

namespace orvane {

// With tips the player is told what is missing. A level is that of the hero with this id, or of the main hero.
bool CheckSystemUnlocked(int32_t nSystemId, int64_t nHeroOnlyId = 0, bool bShowTips = false);

} // namespace orvane
