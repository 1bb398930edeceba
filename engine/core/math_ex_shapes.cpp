// General helpers for lines, triangles, polygons and paths.
#include "engine/core/math_ex_shapes.h"

#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/core/math_ex_numbers.h"
#include "platform/degrees.h"
#include "platform/scene_object.h"

#include <limits>

namespace orvane::MathEx {

// Answers geometry questions for lines, triangles, polygons and paths without keeping any state.
// Most of it happens on the ground, where y is dropped and x and z decide. The doubled signed
// area, negative for a clockwise turn, carries the triangle test and the hull walk. Nearest points
// on lines go through NearestPointFactor, and line crossings through IntersectionFactor, apart
// from IntersectionByLineSegment with areas of its own. Differences are taken in 64 bits here, so
// only the products and their difference can wrap.
int64_t TriangleArea2(Int3 a, Int3 b, Int3 c) {
  const auto difference = [](int32_t to, int32_t from) { return int64_t{to} - from; };
  return WrapSub(WrapMul(difference(b.x, a.x), difference(c.z, a.z)),
                 WrapMul(difference(c.x, a.x), difference(b.z, a.z)));
}

float TriangleArea2(Vector3 a, Vector3 b, Vector3 c) { return (b.x - a.x) * (c.z - a.z) - (c.x - a.x) * (b.z - a.z); }

// The margin is the smallest float above 0, so it adds little more than the exact 0 to the
// clockwise cases.
bool IsClockwiseMargin(Vector3 a, Vector3 b, Vector3 c) {
  return TriangleArea2(a, b, c) <= std::numeric_limits<float>::denorm_min();
}

static Vector3 OnGround(Vector3 v) { return {v.x, 0, v.z}; }

float DistancePointSegment(int32_t x, int32_t z, int32_t px, int32_t pz, int32_t qx, int32_t qz) {
  const auto point = [](int32_t a, int32_t b) { return Vector3{static_cast<float>(a), 0, static_cast<float>(b)}; };
  return DistancePointSegmentStrict(point(px, pz), point(qx, qz), point(x, z));
}

float DistancePointSegment2(Vector3 a, Vector3 b, Vector3 p) {
  return DistancePointSegmentStrict(OnGround(a), OnGround(b), OnGround(p));
}

float DistancePointSegmentStrict(Vector3 a, Vector3 b, Vector3 p) {
  return FastDistance(NearestPointStrict(a, b, p), p);
}

// Projects the point onto the line: from (0, 0, 0) to (4, 0, 0), the point (1, 0, 3) gives 4 / 16
// = 0.25. A line without length gives 0, which makes its start the nearest point.
float NearestPointFactor(Vector3 lineStart, Vector3 lineEnd, Vector3 point) {
  const Vector3 line = lineEnd - lineStart;
  const float length = line.SqrLength();
  return length == 0 ? 0 : Dot(point - lineStart, line) / length;
}

Vector3 NearestPoint(Vector3 lineStart, Vector3 lineEnd, Vector3 point) {
  return lineStart + (lineEnd - lineStart) * NearestPointFactor(lineStart, lineEnd, point);
}

Vector3 NearestPointStrict(Vector3 lineStart, Vector3 lineEnd, Vector3 point) {
  return lineStart + (lineEnd - lineStart) * Clamp01(NearestPointFactor(lineStart, lineEnd, point));
}

// The place is chosen on the ground, but the answer lies on the line in space and so has the
// line's height there.
Vector3 NearestPointStrictXZ(Vector3 lineStart, Vector3 lineEnd, Vector3 point) {
  const float factor = NearestPointFactor(OnGround(lineStart), OnGround(lineEnd), OnGround(point));
  return lineStart + (lineEnd - lineStart) * Clamp01(factor);
}

Vector3 ClosestPointOnTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 point) {
  const Vector3 normal = Cross(b - a, c - a);
  if (normal.SqrLength() > 0) {
    // Drops the point straight onto the plane. The normal comes from the same corner order as the
    // inside test, so either winding works.
    const Vector3 onPlane = point - normal * (Dot(normal, point - a) / normal.SqrLength());
    if (IsPointInsideTriangle(onPlane, a, b, c, normal)) return onPlane;
  }
  // Outside the triangle, or when it has next to no area, the nearest point lies on one of the
  // three edges.
  Vector3 best = NearestPointStrict(a, b, point);
  for (Vector3 other : {NearestPointStrict(b, c, point), NearestPointStrict(c, a, point)})
    if (FastDistance(other, point) < FastDistance(best, point)) best = other;
  return best;
}

// With a (0, 0), b (0, 4) and c (4, 0) in x and z, the point (1, 1) gives the areas -4, -8 and -4
// and is inside.
bool ContainsPoint(Vector3 a, Vector3 b, Vector3 c, Vector3 p) {
  return IsClockwiseMargin(a, b, p) && IsClockwiseMargin(b, c, p) && IsClockwiseMargin(c, a, p);
}

// Counts the edges that a ray from p towards +x crosses: inside when they are odd.
bool ContainsPoint(const std::vector<Vector2>& polyPoints, Vector2 p) {
  bool inside = false;
  for (size_t i = 0; i < polyPoints.size(); i++) {
    const Vector2 to = polyPoints[i], from = polyPoints[i > 0 ? i - 1 : polyPoints.size() - 1];
    // A corner exactly at p's height counts as below, so a ray through it does not count both
    // edges of a passing outline. Level edges fail the first test, which also keeps the divisor
    // from being 0.
    if ((to.y <= p.y) != (from.y <= p.y) && p.x < to.x + (p.y - to.y) * (from.x - to.x) / (from.y - to.y))
      inside = !inside;
  }
  return inside;
}

bool ContainsPoint(const std::vector<Vector3>& polyPoints, Vector3 p) {
  std::vector<Vector2> onGround;
  for (Vector3 point : polyPoints) onGround.push_back({point.x, point.z});
  return ContainsPoint(onGround, {p.x, p.z});
}

// Solves start1 + d1 * factor1 = start2 + d2 * factor2 in x and z. For (0, 0) to (4, 0) and (1,
// -1) to (1, 1), den is 8 and the factors are 0.25 and 0.5. A line without length counts as
// parallel.
bool IntersectionFactor(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, float& factor1, float& factor2) {
  const Vector3 d1 = end1 - start1, d2 = end2 - start2, between = start1 - start2;
  const float den = d1.x * d2.z - d1.z * d2.x;
  factor1 = den == 0 ? 0 : (between.z * d2.x - between.x * d2.z) / den;
  factor2 = den == 0 ? 0 : (d1.x * between.z - d1.z * between.x) / den;
  return den != 0;
}

float IntersectionFactor(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2) {
  float factor1, factor2;
  return IntersectionFactor(start1, end1, start2, end2, factor1, factor2) ? factor1 : -1;
}

// Touching ends count, but parallel segments do not, even where they overlap.
bool Intersects(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2) {
  bool intersects;
  SegmentIntersectionPoint(start1, end1, start2, end2, intersects);
  return intersects;
}

bool IntersectsUnclamped(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2) {
  float factor1, factor2;
  return IntersectionFactor(start1, end1, start2, end2, factor1, factor2);
}

Vector3 IntersectionPointOptimized(Vector3 start1, Vector3 dir1, Vector3 start2, Vector3 dir2, bool* intersects) {
  return IntersectionPoint(start1, start1 + dir1, start2, start2 + dir2, intersects);
}

// The height is taken from the first line alone, so swapping the lines can change y.
Vector3 IntersectionPoint(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, bool* intersects) {
  float factor1, factor2;
  const bool crossing = IntersectionFactor(start1, end1, start2, end2, factor1, factor2);
  if (intersects) *intersects = crossing;
  return start1 + (end1 - start1) * factor1;
}

Vector2 IntersectionPoint(Vector2 start1, Vector2 end1, Vector2 start2, Vector2 end2, bool* intersects) {
  const auto onGround = [](Vector2 v) { return Vector3{v.x, 0, v.y}; };
  const Vector3 point =
      IntersectionPoint(onGround(start1), onGround(end1), onGround(start2), onGround(end2), intersects);
  return {point.x, point.z};
}

Vector3 SegmentIntersectionPoint(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, bool& intersects) {
  float factor1, factor2;
  intersects = IntersectionFactor(start1, end1, start2, end2, factor1, factor2) && factor1 >= 0 && factor1 <= 1 &&
               factor2 >= 0 && factor2 <= 1;
  return intersects ? start1 + (end1 - start1) * factor1 : start1;
}

bool IntersectionByLineSegment(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
  bool bIntersecton;
  IntersectionByLineSegment(a, b, c, d, bIntersecton);
  return bIntersecton;
}

Vector2 IntersectionByLineSegment(Vector2 a, Vector2 b, Vector2 c, Vector2 d, bool& bIntersecton) {
  const auto area = [](Vector2 p, Vector2 q, Vector2 r) {
    return (p.x - r.x) * (q.y - r.y) - (p.y - r.y) * (q.x - r.x);
  };
  // The sign of each area tells on which side of a line a point lies.
  const float abc = area(a, b, c), abd = area(a, b, d), cda = area(c, d, a);
  // The ends of each segment must lie strictly on opposite sides of the other. The sum in brackets
  // equals the area of c, d and b, which saves a fourth call. Opposite signs of abc and abd also
  // keep the divisor below from being 0.
  bIntersecton = abc * abd < 0 && cda * (cda + abc - abd) < 0;
  return bIntersecton ? a + (b - a) * (cda / (abd - abc)) : a;
}

// Both are apart when some axis parts them: one of the box, or one across the line and an edge of the box.
bool LineIntersectsBounds(const Bounds& bounds, Vector3 a, Vector3 b) {
  // The segment becomes a middle, measured from the box's centre, and a half vector, to match the
  // box's half size.
  const Vector3 half = (b - a) * 0.5f, middle = a + half - bounds.center, size = bounds.size * 0.5f;
  const Vector3 reach{std::fabs(half.x), std::fabs(half.y), std::fabs(half.z)};
  if (std::fabs(middle.x) > size.x + reach.x || std::fabs(middle.y) > size.y + reach.y ||
      std::fabs(middle.z) > size.z + reach.z)
    return false;
  // Each component belongs to the axis across the segment and one box edge. A segment without
  // length makes both sides 0, so the test above decides alone.
  const Vector3 across = Cross(middle, half);
  return std::fabs(across.x) <= size.y * reach.z + size.z * reach.y &&
         std::fabs(across.y) <= size.x * reach.z + size.z * reach.x &&
         std::fabs(across.z) <= size.x * reach.y + size.y * reach.x;
}

std::vector<Vector3> ConvexHull(const std::vector<Vector3>& points) {
  std::vector<Vector3> hull;
  if (points.empty()) return hull;
  Vector3 start = points.front();
  for (Vector3 point : points)
    if (point.x < start.x) start = point;
  Vector3 current = start;
  do {
    // The walk ends only when it comes back to the exact start. The cap stops one that never does,
    // and the points gathered so far are returned.
    if (hull.size() == 10000) {
      DebugCustom::LogWarning("Infinite Loop in Convex Hull Calculation");
      break;
    }
    hull.push_back(current);
    Vector3 candidate = current;
    // Any point counterclockwise of the candidate replaces it, so the hull runs clockwise seen
    // from above. If all points are equal, the candidate stays at the start and the hull has one
    // point.
    for (Vector3 point : points)
      if (candidate == current || TriangleArea2(current, candidate, point) > 0) candidate = point;
    current = candidate;
  } while (current != start);
  return hull;
}

// Each piece adds its start and inner points but not its end, which the next piece begins with.
// Three points cut into 4 give 2 * 4 + 1 = 9.
std::vector<Vector3> Subdivide(const std::vector<Vector3>& path, int32_t subdivisions) {
  std::vector<Vector3> points;
  const int32_t parts = Max(subdivisions, 1);
  for (size_t i = 0; i + 1 < path.size(); i++)
    for (int32_t part = 0; part < parts; part++)
      points.push_back(orvane::Lerp(path[i], path[i + 1], static_cast<float>(part) / static_cast<float>(parts)));
  if (!path.empty()) points.push_back(path.back());
  return points;
}

// The curve is at start for t = 0 and at end for t = 1; previous and next only bend it between
// them. t is not clamped.
Vector3 CatmullRom(Vector3 previous, Vector3 start, Vector3 end, Vector3 next, float t) {
  const Vector3 linear = end - previous;
  const Vector3 square = previous * 2 - start * 5 + end * 4 - next;
  const Vector3 cube = next - previous + (start - end) * 3;
  return start + (linear * t + square * (t * t) + cube * (t * t * t)) * 0.5f;
}

// Degree 0 points towards +y and the angle grows towards +x, hence sine for x and cosine for y.
Vector2 GetPointInCircle(float centreX, float centreY, float fRadius, float fDegree) {
  const float angle = fDegree * kDegree;
  return {centreX + fRadius * std::sin(angle), centreY + fRadius * std::cos(angle)};
}

bool IsInAngleFront(Vector3 source, Quaternion facing, Vector3 target, float fAngle) {
  // Flattening the look direction first leaves only the heading, so looking up or down does not
  // narrow the sector.
  const Quaternion level = Quaternion::LookRotation(OnGround(facing * Vector3{0, 0, 1}));
  return InFanSector(OnGround(source), level, 1, fAngle, OnGround(target), false);
}

bool IsInAngleFront(const SceneObject& source, const SceneObject& target, float fAngle) {
  return IsInAngleFront(source.Position(), source.Rotation(), target.Position(), fAngle);
}

bool IsPointInsideTriangle(Vector3 point, Vector3 t0, Vector3 t1, Vector3 t2, Vector3 triangleNormal) {
  if (Cross(t1 - t0, t2 - t0).SqrLength() < 1e-10f) return false;
  const Vector3 a = t0 - point, b = t1 - point, c = t2 - point;
  // Each corner pair must turn the same way around the point as the normal says, so the normal has
  // to match the order t0, t1, t2. A point on an edge gives 0 and counts.
  return Dot(Cross(a, b), triangleNormal) >= 0 && Dot(Cross(b, c), triangleNormal) >= 0 &&
         Dot(Cross(c, a), triangleNormal) >= 0;
}

} // namespace orvane::MathEx
