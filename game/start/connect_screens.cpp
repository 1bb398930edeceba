// The slots that the main screens fill.
#include "game/start/connect_screens.h"

#include "game/features/main_screens/mini_map.h"
#include "game/slots/screen_slots.h"

namespace orvane {

void ConnectScreens() {
  ScreenSlots::Get().markMiniMap = [] {
    if (auto* map = MiniMapLogic::GetInstance()) map->InitWeightInfo();
  };
}

} // namespace orvane
