// How much of something is reached.
#pragma once
#include <cstdint>

namespace orvane {

// From 0 to 1; 0 where there is nothing to reach.
constexpr float ShareOf(int64_t part, int64_t whole) {
  if (part <= 0 || whole <= 0) return 0;
  return part >= whole ? 1.f : static_cast<float>(static_cast<double>(part) / static_cast<double>(whole));
}

} // namespace orvane
