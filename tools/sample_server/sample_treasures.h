// The treasures of the sample player.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;

void GiveFragments(SamplePlayer& player, int32_t treasure, int32_t count);
void GiveTreasureExperience(SamplePlayer& player, int32_t experience); // to each that is his

} // namespace orvane
