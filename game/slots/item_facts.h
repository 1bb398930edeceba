// What local data asks about an item. The item database fills the place in; without it no item is known.
#pragma once
#include <cstdint>
#include <optional>
#include <string>

namespace orvane {

struct ItemFacts {
  bool isEquip = false;
  uint8_t ucItemType = 0;
  uint16_t ustQuality_Max = 0;
  int16_t stAttrIndex = 0; // the first attribute that it gives, and how much of it
  int32_t stBaseValue = 0;
  std::string name;

  static inline std::optional<ItemFacts> (*s_find)(uint16_t itemId) = nullptr;
  static std::optional<ItemFacts> Find(uint16_t itemId) { return s_find ? s_find(itemId) : std::nullopt; }
};

} // namespace orvane
