// Offers that begin when the main hero reaches a level, and last for some time from then on.
#pragma once
#include <cstdint>

namespace orvane {

int64_t LevelGiftSecondsLeft(); // of the first one that is still open; 0 for none

} // namespace orvane
