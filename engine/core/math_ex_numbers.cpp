// General helpers for single numbers.
#include "engine/core/math_ex_numbers.h"

#include <cstdio>

namespace orvane::MathEx {

static std::string WithUnit(double value, const char* unit) {
  char text[64];
  std::snprintf(text, sizeof text, "%.1f %s", std::round(value * 10) / 10, unit); // a half rounds away from 0
  return text;
}

std::string FormatBytes(int64_t bytes) {
  const double value = static_cast<double>(bytes), size = std::fabs(value);
  if (size <= 999) return std::to_string(bytes) + " bytes";
  if (size <= 999999) return WithUnit(value / 1e3, "kb");
  if (size <= 999999999) return WithUnit(value / 1e6, "mb");
  return WithUnit(value / 1e9, "gb");
}

std::string FormatBytesBinary(int64_t bytes) {
  const double value = static_cast<double>(bytes), size = std::fabs(value);
  if (size <= 1023) return std::to_string(bytes) + " bytes";
  if (size <= 999999999) return WithUnit(value / (1 << 20), "mb");
  return WithUnit(value / (1 << 30), "gb");
}

Color IntToColor(int32_t i, float a) {
  const auto part = [i](int32_t low, int32_t high) {
    return static_cast<float>(Bit(i, low) + 2 * Bit(i, high) + 1) / 4;
  };
  return {part(1, 3), part(2, 4), part(0, 5), a};
}

int32_t ComputeVertexHash(int32_t x, int32_t y, int32_t z) {
  const uint32_t hash = static_cast<uint32_t>(x) * 229028675u + static_cast<uint32_t>(y) * 404109377u +
                        static_cast<uint32_t>(z) * 186299167u;
  return static_cast<int32_t>(hash & 0x3FFFFFFF);
}

} // namespace orvane::MathEx
