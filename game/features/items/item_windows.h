// What the server's replies tell the windows of items and gathering. Each fills in its own; until it is there, nothing
// happens.
#pragma once
#include "engine/core/ordered_map.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct ItemWindows {
  static ItemWindows& Get() { return SingleInstance<ItemWindows>(); }

  std::function<void()> closeElixirSelector = [] {}; // of the profile
  // WZ_NpcCollectLogic: what the gathering of this row has won, how many of each item
  std::function<void(int32_t row, const OrderedMap<int32_t, int64_t>& counts)> showGathered = [](int32_t, const auto&) {
  };
};

} // namespace orvane
