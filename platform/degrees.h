// Angles are told in degrees everywhere; the functions of <cmath> take radians.
#pragma once

namespace orvane {

inline constexpr float kDegree = 0.017453292f; // in radians

} // namespace orvane
