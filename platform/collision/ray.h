// A ray, upright boxes that it meets, and the cells of a flat grid that it crosses.
#pragma once
#include "platform/math.h"

#include <algorithm>
#include <limits>

namespace orvane {

struct Extent { // an upright box by its corners; the default holds nothing
  Vector3 low{kFar, kFar, kFar}, high{-kFar, -kFar, -kFar};

  bool Empty() const { return low.x > high.x; }
  void Add(Vector3 p) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
  }
  bool Meets(const Extent& o) const {
    return low.x <= o.high.x && high.x >= o.low.x && low.y <= o.high.y && high.y >= o.low.y && low.z <= o.high.z &&
           high.z >= o.low.z;
  }

private:
  static constexpr float kFar = std::numeric_limits<float>::max();
};

struct SurfaceHit {
  float distance = 0;
  Vector3 normal; // towards the ray's start
};

inline Vector3 Divided(Vector3 a, Vector3 b) {
  const auto part = [](float value, float by) { return by != 0 ? value / by : 0; };
  return {part(a.x, b.x), part(a.y, b.y), part(a.z, b.z)};
}
inline float SmallestPart(Vector3 v) { return std::min({std::fabs(v.x), std::fabs(v.y), std::fabs(v.z)}); }
inline float Part(const Vector3& v, int axis) { return axis == 0 ? v.x : axis == 1 ? v.y : v.z; }

struct Ray {
  Vector3 origin, direction, inverse;

  Ray(Vector3 from, Vector3 along)
      : origin(from), direction(along), inverse{Inverse(along.x), Inverse(along.y), Inverse(along.z)} {}

  Vector3 At(float distance) const { return origin + direction * distance; }
  // Where the ray is inside the box: from `enter`, through the sides of `axis` (-1: it starts inside), to `leave`.
  bool Cross(const Extent& box, float length, float& enter, float& leave, int& axis) const {
    enter = 0, leave = length, axis = -1;
    for (int i = 0; i < 3; i++) {
      float first = (Part(box.low, i) - Part(origin, i)) * Part(inverse, i);
      float last = (Part(box.high, i) - Part(origin, i)) * Part(inverse, i);
      if (first > last) std::swap(first, last);
      if (first > enter) enter = first, axis = i;
      leave = std::min(leave, last);
      if (!(enter <= leave)) return false;
    }
    return true;
  }

private:
  static float Inverse(float value) { // finite also along an axis
    return 1 / (std::fabs(value) < 1e-12f ? std::copysign(1e-12f, value) : value);
  }
};

// Calls visit(x, z, enter, leave) for each square cell over the ground that a ray crosses between two distances, the
// nearest first. It goes on while `visit` answers true. A ray from nowhere crosses none.
template <class F> void WalkCells(const Ray& ray, float cellSize, float from, float to, F visit) {
  constexpr float kFarthest = 1e6f;
  const Vector3 start = ray.At(from);
  if (!(std::fabs(start.x) < kFarthest && std::fabs(start.z) < kFarthest)) return;
  int x = static_cast<int>(std::floor(start.x / cellSize)), z = static_cast<int>(std::floor(start.z / cellSize));
  const int stepX = ray.inverse.x > 0 ? 1 : -1, stepZ = ray.inverse.z > 0 ? 1 : -1;
  const float cellX = cellSize * std::fabs(ray.inverse.x), cellZ = cellSize * std::fabs(ray.inverse.z);
  float nextX = (static_cast<float>(x + (stepX > 0)) * cellSize - ray.origin.x) * ray.inverse.x;
  float nextZ = (static_cast<float>(z + (stepZ > 0)) * cellSize - ray.origin.z) * ray.inverse.z;
  for (float enter = from;;) {
    const float leave = std::min(nextX, nextZ);
    if (!visit(x, z, enter, std::min(leave, to)) || !(leave < to)) return;
    enter = leave;
    if (nextX < nextZ)
      x += stepX, nextX += cellX;
    else
      z += stepZ, nextZ += cellZ;
  }
}

} // namespace orvane
