#include "platform/bounds.h"

#include <algorithm>

namespace orvane {

Bounds Union(const Bounds& a, const Bounds& b) {
  const Vector3 fromA = a.Min(), fromB = b.Min(), toA = a.Max(), toB = b.Max();
  const Vector3 low{std::min(fromA.x, fromB.x), std::min(fromA.y, fromB.y), std::min(fromA.z, fromB.z)};
  const Vector3 high{std::max(toA.x, toB.x), std::max(toA.y, toB.y), std::max(toA.z, toB.z)};
  return {(low + high) * 0.5f, high - low};
}

} // namespace orvane
