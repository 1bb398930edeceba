// Rotations and rectangles.
#include "platform/math.h"

#include "platform/degrees.h"

#include <algorithm>

namespace orvane {

// A product with four zeros would be four zeros again and lose the other rotation, so such a value
// becomes the default one, with w at 1.
static Quaternion OrIdentity(Quaternion q) { return q.x == 0 && q.y == 0 && q.z == 0 && q.w == 0 ? Quaternion() : q; }

// Brings a rotation to length 1, which Inverse, Euler and Slerp rely on. What is too short to have
// a direction becomes no rotation.
static Quaternion Unit(Quaternion q) {
  const float square = q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w;
  if (std::fabs(square - 1) < 1e-6f) return q; // as it was given
  const float length = std::sqrt(square);
  // Written with a negation so that a length that is no number ends here too.
  if (!(length > 1e-12f)) return {};
  return {q.x / length, q.y / length, q.z / length, q.w / length};
}

Quaternion Quaternion::Normalized() const { return Unit(*this); }

Quaternion Quaternion::operator*(Quaternion o) const {
  Quaternion a = OrIdentity(*this), b = OrIdentity(o);
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

// Expects a rotation of length 1, since it does not normalise. For a yaw of 90 degrees, q is (0,
// 0.707, 0, 0.707) and v is (0, 0, 1): t is (1.414, 0, 0), t * w gives (1, 0, 0) and the last
// product (0, 0, -1), which sums to (1, 0, 0).
Vector3 Quaternion::operator*(Vector3 v) const {
  Quaternion q = OrIdentity(*this);
  Vector3 axis{q.x, q.y, q.z};
  Vector3 t = Cross(axis, v) * 2;
  return v + t * q.w + Cross(axis, t);
}

Quaternion Quaternion::Inverse() const {
  Quaternion q = Unit(*this);
  // Turning the axis around undoes a rotation only at length 1, hence Unit before it.
  return {-q.x, -q.y, -q.z, q.w};
}

Quaternion Quaternion::FromEuler(Vector3 degrees) {
  const auto about = [](float x, float y, float z, float angle) {
    float half = angle * kDegree / 2, s = std::sin(half);
    return Quaternion{x * s, y * s, z * s, std::cos(half)};
  };
  return about(0, 1, 0, degrees.y) * about(1, 0, 0, degrees.x) * about(0, 0, 1, degrees.z);
}

Vector3 Quaternion::Euler() const {
  Quaternion q = Unit(OrIdentity(*this));
  // Brings an angle from -180 to 180 into 0 up to 360, so -90 becomes 270.
  const auto wrap = [](float radians) {
    float degrees = radians / kDegree;
    if (degrees < 0) degrees += 360;
    return degrees < 360 ? degrees : 0; // a tiny angle below 0 rounds up to the whole turn
  };
  // Rounding can push the sine a little past 1, where asin would give no number.
  float sinPitch = std::clamp(2 * (q.w * q.x - q.y * q.z), -1.0f, 1.0f);
  if (std::fabs(sinPitch) > 0.99999f) // straight up or down: yaw and roll turn about one axis, so roll is 0
    return {wrap(std::asin(sinPitch)), wrap(2 * std::atan2(q.y, q.w)), 0};
  return {wrap(std::asin(sinPitch)), wrap(std::atan2(2 * (q.x * q.z + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y))),
          wrap(std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
  Vector3 f = forward.Normalized();
  if (f == Vector3()) return {};
  Vector3 r = Cross(up, f).Normalized();
  // `up` along `forward` gives no right side, so another axis stands in for it: z, or y when
  // `forward` itself is close to z.
  if (r == Vector3()) r = Cross(std::fabs(f.z) < 0.9f ? Vector3{0, 0, 1} : Vector3{0, 1, 0}, f).Normalized();
  Vector3 u = Cross(f, r);
  // The rotation whose matrix has r, u and f as columns, taken from its largest component.
  float trace = r.x + u.y + f.z;
  // The four numbers are the rotation times a common factor, which Unit takes out: without any
  // turn they are 0, 0, 0 and 4. Starting from the largest component keeps that factor away from
  // 0.
  if (trace > 0) return Unit({u.z - f.y, f.x - r.z, r.y - u.x, 1 + trace});
  if (r.x >= u.y && r.x >= f.z) return Unit({1 + r.x - u.y - f.z, r.y + u.x, f.x + r.z, u.z - f.y});
  if (u.y >= f.z) return Unit({r.y + u.x, 1 + u.y - r.x - f.z, u.z + f.y, f.x - r.z});
  return Unit({f.x + r.z, u.z + f.y, 1 + f.z - r.x - u.y, r.y - u.x});
}

Quaternion Slerp(Quaternion from, Quaternion to, float share) {
  if (share >= 1) return to;
  from = Unit(OrIdentity(from)), to = Unit(OrIdentity(to));
  float same = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
  const float side = same < 0 ? -1.f : 1.f; // both signs are one rotation
  same = std::min(same * side, 1.f);
  float ofFrom = 1 - share, ofTo = share * side;
  // Close together, the sine below would be almost 0 as a divisor, so the plain shares stay. At 60
  // degrees and half the way, both weights are 0.5 / 0.866 = 0.577.
  if (const float angle = std::acos(same); angle > 0.001f) {
    ofFrom = std::sin(angle * (1 - share)) / std::sin(angle);
    ofTo = std::sin(angle * share) / std::sin(angle) * side;
  }
  return Unit({from.x * ofFrom + to.x * ofTo, from.y * ofFrom + to.y * ofTo, from.z * ofFrom + to.z * ofTo,
               from.w * ofFrom + to.w * ofTo});
}

Rect Union(Rect a, Rect b) {
  // Otherwise an empty rectangle at 0, 0 would stretch the result to that point.
  if (a.width <= 0 || a.height <= 0) return b;
  if (b.width <= 0 || b.height <= 0) return a;
  const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
  return {x, y, std::max(a.x + a.width, b.x + b.width) - x, std::max(a.y + a.height, b.y + b.height) - y};
}

Rect Intersection(Rect a, Rect b) {
  // Without overlap the size is cut to 0 and not negative: 0 to 10 and 20 to 30 give x = 20 and
  // width 0.
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::max(0.0f, std::min(a.x + a.width, b.x + b.width) - x),
          std::max(0.0f, std::min(a.y + a.height, b.y + b.height) - y)};
}

} // namespace orvane
