// Fractions as the player reads them.
#pragma once
#include <cstdio>
#include <string>

namespace orvane {

// With so many places behind the point: 1.20
inline std::string Decimals(float number, int places) {
  char text[64];
  std::snprintf(text, sizeof text, "%.*f", places, static_cast<double>(number));
  return text;
}

// With as many as it has: 1.2
inline std::string ShortDecimals(float number) {
  char text[64];
  std::snprintf(text, sizeof text, "%.7g", static_cast<double>(number));
  return text;
}

} // namespace orvane
