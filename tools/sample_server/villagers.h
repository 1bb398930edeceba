// Shops that open after a talk.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;

void OpenVillagersShop(SamplePlayer& player, int32_t npc);
void OpenProfiteersShop(SamplePlayer& player);

} // namespace orvane
