// What the server's replies tell the windows of items and gathering. Each fills in its own; until it is there, nothing
// happens.
#pragma once
#include "game/slots/screen_slots.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <map>

namespace orvane {

struct ItemWindows {
  static ItemWindows& Get() { return SingleInstance<ItemWindows>(); }

  std::function<void()> closeElixirSelector = [] {}; // of the profile
  // WZ_NpcCollectLogic: what the gathering of this row has won, by item. Without that window it pops up.
  std::function<void(int32_t row, const std::map<int32_t, int64_t>& counts)> showGathered =
      [](int32_t, const std::map<int32_t, int64_t>& counts) {
        for (const auto& [item, count] : counts) ScreenSlots::Get().addGotItem(item, count);
      };
};

} // namespace orvane
