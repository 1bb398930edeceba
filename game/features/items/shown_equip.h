// The piece of equipment that a window shows.
#pragma once
#include <cstdint>

namespace orvane {

struct SCharItem;

struct ShownEquip {
  int64_t itemOnlyId = 0, heroOnlyId = 0; // hero 0: it lies in the bag

  const SCharItem* Find() const;              // null when it is gone
  static ShownEquip OfMainHero(int32_t part); // what he wears there; none has the item 0
};

} // namespace orvane
