// Monotone cubics: they rest at extremes, flow through the points between them and never overshoot.
#pragma once
#include "platform/math.h"

#include <algorithm>
#include <array>
#include <vector>

namespace orvane {

inline float SlopeAt(float before, float lengthBefore, float after, float lengthAfter) {
  if (before * after <= 0) return 0;
  const float a = 2 * lengthAfter + lengthBefore, b = lengthAfter + 2 * lengthBefore;
  return (a + b) / (a / before + b / after);
}

inline float CurveAt(float from, float slopeFrom, float to, float slopeTo, float length, float u) {
  const float u2 = u * u, u3 = u2 * u;
  return from * (2 * u3 - 3 * u2 + 1) + slopeFrom * length * (u3 - 2 * u2 + u) + to * (3 * u2 - 2 * u3) +
         slopeTo * length * (u3 - u2);
}

// Between the two inner ones of four points, a share of the way.
inline float CurveThrough(const std::array<float, 4>& at, const std::array<float, 4>& values, float share) {
  const auto length = [&](size_t i) { return at[i + 1] - at[i]; };
  const auto slope = [&](size_t i) { return length(i) > 0 ? (values[i + 1] - values[i]) / length(i) : 0; };
  return CurveAt(values[1], SlopeAt(slope(0), length(0), slope(1), length(1)), values[2],
                 SlopeAt(slope(1), length(1), slope(2), length(2)), length(1), share);
}

// A line drawn through points, in the order of their x.
class Curve {
public:
  Curve(std::vector<Vector2> points) : m_points(std::move(points)) {}
  float At(float x) const {
    const int last = static_cast<int>(m_points.size()) - 1;
    int from = 0;
    while (from < last - 1 && m_points[static_cast<size_t>(from) + 1].x <= x) from++;
    std::array<float, 4> at, values;
    for (int i = 0; i < 4; i++) {
      const Vector2 point = m_points[static_cast<size_t>(std::clamp(from + i - 1, 0, last))];
      at[static_cast<size_t>(i)] = point.x, values[static_cast<size_t>(i)] = point.y;
    }
    return CurveThrough(at, values, std::clamp((x - at[1]) / std::max(at[2] - at[1], 1e-6f), 0.f, 1.f));
  }

private:
  std::vector<Vector2> m_points;
};

} // namespace orvane
