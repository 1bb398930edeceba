// The treasures of the sample player.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;

void GiveFragments(SamplePlayer& player, int32_t treasure, int32_t count);

} // namespace orvane
