// Look-ups in the maps that files fill by number.
#pragma once
#include <cstdint>
#include <type_traits>

namespace orvane {

template <class Map> using KeyOf = std::remove_const_t<typename Map::Entry::first_type>;
template <class Map> using ValueOf = typename Map::Entry::second_type;

template <class Map>
ValueOf<Map> ValueOr(const Map& map, const KeyOf<Map>& key, const ValueOf<Map>& otherwise = ValueOf<Map>()) {
  const ValueOf<Map>* found = map.Find(key);
  return found ? *found : otherwise;
}

// The first entry whose range holds the number, both ends included; an empty one when none does.
template <class Map, class V = ValueOf<Map>>
V FirstInRange(const Map& map, int32_t number, int32_t V::*min = &V::nMin, int32_t V::*max = &V::nMax) {
  for (const auto& [key, entry] : map)
    if (entry.*min <= number && number <= entry.*max) return entry;
  return V();
}

} // namespace orvane
