// The secret realm of the sample player, for the features that share it.
#pragma once
#include <cstdint>
#include <string_view>

namespace orvane {

class SamplePlayer;

void GivePassPoints(SamplePlayer& player, int32_t points); // levels follow

void ShowText(SamplePlayer& player, std::string_view text); // why it cannot be done, where no reply says it

} // namespace orvane
