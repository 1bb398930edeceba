// Rotations that skeletons need beyond those of the platform.
#pragma once
#include "platform/math.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orvane {

inline constexpr float kDegree = std::numbers::pi_v<float> / 180;

inline float Dot(Quaternion a, Quaternion b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }

inline Quaternion Blend(Quaternion from, Quaternion to, float share) {
  const float sign = Dot(from, to) < 0 ? -1.f : 1.f;
  const auto mix = [&](float a, float b) { return a + (b * sign - a) * share; };
  const Quaternion q{mix(from.x, to.x), mix(from.y, to.y), mix(from.z, to.z), mix(from.w, to.w)};
  const float length = std::sqrt(Dot(q, q));
  return length > 0 ? Quaternion{q.x / length, q.y / length, q.z / length, q.w / length} : to;
}

inline float AngleBetween(Quaternion a, Quaternion b) {
  return 2 * std::acos(std::min(1.f, std::abs(Dot(a, b)))) / kDegree;
}

// The shortest turn between two directions.
inline Quaternion TurnBetween(Vector3 from, Vector3 to) {
  from = from.Normalized(), to = to.Normalized();
  const Vector3 axis = Cross(from, to);
  const float w = 1 + Dot(from, to);
  if (w < 1e-5f) return {1, 0, 0, 0};
  const float length = std::sqrt(axis.SqrLength() + w * w);
  return {axis.x / length, axis.y / length, axis.z / length, w / length};
}

// Turns `restForward` to `forward`, and `restSide` as far towards `side` as that allows.
inline Quaternion Aim(Vector3 forward, Vector3 side, Vector3 restForward, Vector3 restSide) {
  return Quaternion::LookRotation(forward, side) * Quaternion::LookRotation(restForward, restSide).Inverse();
}

// What would reach below `lowest` lies down instead, in its own direction or else to `aside`, and keeps its length.
inline Vector3 LieDown(Vector3 way, float lowest, Vector3 aside) {
  const float length = way.Length();
  if (way.y >= lowest || length <= std::abs(lowest)) return way;
  const Vector3 flat =
      std::hypot(way.x, way.z) > length * 0.05f ? Vector3{way.x, 0, way.z} : Vector3{aside.x, 0, aside.z};
  return flat.Normalized() * std::sqrt(length * length - lowest * lowest) + Vector3{0, lowest, 0};
}

} // namespace orvane
