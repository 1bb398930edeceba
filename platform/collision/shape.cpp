// Exact answers for each shape.
#include "platform/collision/shape.h"

namespace orvane {

// The height includes the round ends: height 2 with radius 0.5 leaves a straight half of 0.5. A
// height below twice the radius gives a ball.
Shape Shape::MakeCapsule(Vector3 center, float radius, float height) {
  return {.kind = Capsule, .center = center, .half = {radius, std::max(0.f, height / 2 - radius), 0}};
}

Extent Shape::Bounds() const {
  Extent bounds;
  if (kind == Mesh) {
    const Extent& own = mesh->Bounds();
    // The bits of `corner` choose low or high for x, y and z: 5 is high x, low y, high z. All
    // eight are needed because a turned box can reach furthest with any of them.
    for (int corner = 0; corner < 8; corner++)
      bounds.Add(center +
                 ToWorld(Scaled(scale, {corner & 1 ? own.high.x : own.low.x, corner & 2 ? own.high.y : own.low.y,
                                        corner & 4 ? own.high.z : own.low.z})));
    return bounds;
  }
  Vector3 reach{half.x, half.x + half.y, half.x};
  if (kind == Box) {
    const auto along = [&](float Vector3::*part) {
      // Sums what each half side adds along one world axis: a cube of half 1, turned by 45 degrees
      // about y, reaches 0.71 + 0.71 = 1.41 in x.
      return std::fabs(axes[0].*part) * half.x + std::fabs(axes[1].*part) * half.y + std::fabs(axes[2].*part) * half.z;
    };
    reach = {along(&Vector3::x), along(&Vector3::y), along(&Vector3::z)};
  }
  bounds.Add(center - reach), bounds.Add(center + reach);
  return bounds;
}

static bool HitBox(const Shape& box, const Ray& ray, float length, SurfaceHit& hit) {
  const Ray local(box.ToLocal(ray.origin - box.center), box.ToLocal(ray.direction));
  float leave;
  int axis;
  // An axis of -1 means that the ray starts inside, which is no hit.
  if (!local.Cross({-box.half, box.half}, length, hit.distance, leave, axis) || axis < 0) return false;
  hit.normal = box.axes[static_cast<size_t>(axis)] * (Part(local.direction, axis) > 0 ? -1.f : 1.f);
  return true;
}

// The side first, then the round ends.
static bool HitCapsule(const Shape& capsule, const Ray& ray, float length, SurfaceHit& hit) {
  const float radius = capsule.half.x, straight = capsule.half.y;
  const Vector3 from = ray.origin - capsule.center, along = ray.direction;
  // Longer than allowed, so it stands for "nothing met" until a side or an end gives a nearer
  // distance. The equations for the ends leave out the length of `along`, so the direction must
  // have length 1.
  float best = length + 1;
  const float flat = along.x * along.x + along.z * along.z;
  // A ray that goes straight up or down never enters through the side, and dividing by `flat`
  // would fail; only the ends are tried.
  if (flat > 1e-9f) {
    const float b = from.x * along.x + from.z * along.z;
    const float root = b * b - flat * (from.x * from.x + from.z * from.z - radius * radius);
    if (root < 0) return false; // passes beside it
    const float distance = (-b - std::sqrt(root)) / flat;
    if (std::fabs(from.y + along.y * distance) <= straight) best = distance;
  }
  for (float end : {-straight, straight}) {
    const Vector3 toStart = from - Vector3{0, end, 0};
    const float b = Dot(toStart, along), root = b * b - toStart.SqrLength() + radius * radius;
    if (root >= 0) best = std::min(best, -b - std::sqrt(root));
  }
  // A negative distance lies behind the start: the ray starts inside or has already passed.
  if (best < 0 || best > length) return false;
  Vector3 normal = from + along * best;
  // Takes away the nearest point of the spine. With a straight half of 1, a hit at y 1.2 keeps
  // 0.2, while a hit on the side keeps 0 and its normal lies flat.
  normal.y -= std::clamp(normal.y, -straight, straight);
  hit = {best, normal.Normalized()};
  return true;
}

static bool HitMesh(const Shape& shape, const Ray& ray, float length, SurfaceHit& hit) {
  // The ray goes into the mesh's unscaled space. Its direction is not normalized there, so
  // distances stay those of the world: at scale 2 a direction of 1 becomes 0.5, and 10 along it
  // covers 5 in the mesh.
  const Vector3 from = Divided(shape.ToLocal(ray.origin - shape.center), shape.scale);
  if (!shape.mesh->Hit({from, Divided(shape.ToLocal(ray.direction), shape.scale)}, length, hit)) return false;
  hit.normal = shape.ToWorld(Divided(hit.normal.Normalized(), shape.scale)).Normalized();
  return true;
}

bool Shape::Hit(const Ray& ray, float length, SurfaceHit& hit) const {
  switch (kind) {
  case Box: return HitBox(*this, ray, length, hit);
  case Capsule: return HitCapsule(*this, ray, length, hit);
  case Mesh: return HitMesh(*this, ray, length, hit);
  }
  return false;
}

Vector3 Shape::Closest(Vector3 point) const {
  if (kind == Box) {
    const Vector3 p = ToLocal(point - center);
    return center + ToWorld({std::clamp(p.x, -half.x, half.x), std::clamp(p.y, -half.y, half.y),
                             std::clamp(p.z, -half.z, half.z)});
  }
  if (kind == Capsule) {
    const Vector3 spine{center.x, center.y + std::clamp(point.y - center.y, -half.y, half.y), center.z};
    const Vector3 away = point - spine;
    return away.SqrLength() <= half.x * half.x ? point : spine + away.Normalized() * half.x;
  }
  const Vector3 local = Divided(ToLocal(point - center), scale);
  Vector3 best = center;
  float nearest = std::numeric_limits<float>::max();
  for (const Triangle& triangle : mesh->Triangles()) {
    const Vector3 found = center + ToWorld(Scaled(scale, ClosestOnTriangle(local, triangle)));
    // Compared in the world, since an uneven scale can change which triangle is nearer.
    const float distance = (found - point).SqrLength();
    if (distance < nearest) nearest = distance, best = found;
  }
  return best;
}

// Goes from the nearest point on one to the nearest point on the other and back. Between convex shapes that meets, or
// comes to rest at their gap, within a few steps.
template <class F> static bool Meets(const Shape& shape, F closestOnOther) {
  Vector3 point = shape.center;
  for (int i = 0; i < 12; i++) {
    const Vector3 other = closestOnOther(point);
    point = shape.Closest(other);
    // Points less than 0.001 apart count as meeting.
    if ((point - other).SqrLength() < 1e-6f) return true;
  }
  return false;
}

bool Overlap(const Shape& a, const Shape& b) {
  const Extent reach = a.Bounds();
  if (!reach.Meets(b.Bounds())) return false;
  // Puts the mesh second, so that `a` is convex from here on. Two meshes are not tested against
  // each other and answer false.
  if (a.kind == Shape::Mesh) return b.kind != Shape::Mesh && Overlap(b, a);
  if (b.kind != Shape::Mesh) return Meets(a, [&](Vector3 point) { return b.Closest(point); });

  const auto toWorld = [&](Vector3 local) { return b.center + b.ToWorld(Scaled(b.scale, local)); };
  const Vector3 local = Divided(b.ToLocal(a.center - b.center), b.scale);
  bool met = false;
  // The radius is half the diagonal of a's bounds, in the mesh's units. Bounds of 2 by 2 by 2 give
  // 1.73, and at scale 0.5 that becomes 3.46; the smallest part of the scale gives the widest
  // search.
  b.mesh->VisitNear(local, (reach.high - reach.low).Length() / 2 / SmallestPart(b.scale), [&](const Triangle& t) {
    const Triangle triangle{toWorld(t.a), toWorld(t.b), toWorld(t.c)};
    met = met || Meets(a, [&](Vector3 point) { return ClosestOnTriangle(point, triangle); });
  });
  return met;
}

} // namespace orvane
