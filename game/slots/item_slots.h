// What the windows ask of the items, CItemDetail. Until they are there, every id is unknown.
#pragma once
#include "game/slots/icon_faces.h"
#include "platform/single_instance.h"

#include <functional>
#include <optional>
#include <string>

namespace orvane {

struct ItemSlots {
  static ItemSlots& Get() { return SingleInstance<ItemSlots>(); }

  std::function<std::optional<ItemFace>(uint32_t id)> find = [](uint32_t) { return std::nullopt; };
  // An item's name with its colour
  std::function<std::string(uint32_t id, int32_t quality, bool godPro)> colorName = [](uint32_t, int32_t, bool) {
    return std::string();
  };
};

} // namespace orvane
