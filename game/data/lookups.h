// Look-ups in settings that a file lists by number.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <type_traits>

namespace orvane {

template <class K, class V>
V ValueOr(const OrderedMap<K, V>& map, std::type_identity_t<K> key, std::type_identity_t<V> otherwise = V()) {
  const V* found = map.Find(key);
  return found ? *found : otherwise;
}

// The first entry whose range holds the number, both ends included; an empty one when none does.
template <class K, class V>
V FirstInRange(const OrderedMap<K, V>& map, int32_t number, int32_t V::*min = &V::nMin, int32_t V::*max = &V::nMax) {
  for (const auto& [key, entry] : map)
    if (entry.*min <= number && number <= entry.*max) return entry;
  return V();
}

} // namespace orvane
