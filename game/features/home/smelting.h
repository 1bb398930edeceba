// What equipment becomes when it is melted down.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>

namespace orvane {

struct SCharItem;

using SmeltedMaterials = OrderedMap<uint16_t, int32_t>; // counts by item

void AddSmelted(const SCharItem& piece, SmeltedMaterials& materials);

} // namespace orvane
