// The shapes that stop rays and movers, with exact answers for each: boxes, upright capsules, meshes of triangles.
#pragma once
#include "platform/collision/collision_mesh.h"
#include "platform/collision/ray.h"

#include <array>
#include <memory>

namespace orvane {

// A shape at its place in the world.
struct Shape {
  enum Kind : uint8_t { Box, Capsule, Mesh } kind = Box;
  Vector3 center;                                                 // of a mesh: its object's place
  Vector3 half;                                                   // of a capsule: radius, and half of the straight part
  std::array<Vector3, 3> axes{{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}}; // of a capsule: always these
  Vector3 scale{1, 1, 1};                                         // of a mesh
  std::shared_ptr<const CollisionMesh> mesh;

  static Shape MakeCapsule(Vector3 center, float radius, float height);

  Extent Bounds() const;
  // Where a ray enters it, no further than `length`. What the ray starts in is not hit.
  bool Hit(const Ray& ray, float length, SurfaceHit& hit) const;
  Vector3 Closest(Vector3 point) const; // the point itself when it is inside
  // Calls found(Vector3 nearest) for each convex piece whose nearest point is within the radius.
  template <class F> void Touch(Vector3 point, float radius, F found) const;

  Vector3 ToLocal(Vector3 direction) const {
    return {Dot(direction, axes[0]), Dot(direction, axes[1]), Dot(direction, axes[2])};
  }
  Vector3 ToWorld(Vector3 local) const { return axes[0] * local.x + axes[1] * local.y + axes[2] * local.z; }
};

template <class F> void Shape::Touch(Vector3 point, float radius, F found) const {
  const auto test = [&](Vector3 nearest) {
    if ((nearest - point).SqrLength() <= radius * radius) found(nearest);
  };
  if (kind != Mesh) return test(Closest(point));
  const Vector3 local = Divided(ToLocal(point - center), scale);
  const float reach = radius / std::max(SmallestPart(scale), 1e-3f);
  mesh->VisitNear(local, reach, [&](const Triangle& triangle) {
    test(center + ToWorld(Scaled(scale, ClosestOnTriangle(local, triangle))));
  });
}

// Whether two shapes share a point.
bool Overlap(const Shape& a, const Shape& b);

} // namespace orvane
