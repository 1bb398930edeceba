// What the lower layers ask of the hero's bag, CItemBag2. Until it has come, it holds nothing.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace orvane {

struct BagSlots {
  static BagSlots& Get() { return SingleInstance<BagSlots>(); }

  std::function<int64_t(uint32_t id)> itemCount = [](uint32_t) { return 0; };
  std::function<const std::vector<uint16_t>*()> items = [] { return nullptr; }; // the item in each slot
};

} // namespace orvane
