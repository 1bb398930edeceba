// Pets that come with other features.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;

void AddPet(SamplePlayer& player, int32_t kind); // a row of AttributePet_wz

} // namespace orvane
