// The secret realm of the sample player, for the features that share it.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;

void GivePassPoints(SamplePlayer& player, int32_t points); // levels follow

} // namespace orvane
