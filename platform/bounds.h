// An upright box in the 3D world.
#pragma once
#include "platform/math.h"

namespace orvane {

struct Bounds {
  Vector3 center, size;

  bool operator==(const Bounds&) const = default;
  Vector3 Min() const { return center - size * 0.5f; }
  Vector3 Max() const { return center + size * 0.5f; }
};
Bounds Union(const Bounds& a, const Bounds& b); // the smallest box around both

} // namespace orvane
