// The number under which the animation controllers know a state or a parameter.
#pragma once
#include <cstdint>
#include <string_view>

namespace orvane {

constexpr int32_t NameHash(std::string_view name) {
  uint32_t hash = 2166136261u;
  for (char c : name) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
  return static_cast<int32_t>(hash);
}

} // namespace orvane
