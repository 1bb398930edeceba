// General helpers for lines, triangles, polygons and paths, most of them on the ground plane.
#pragma once
#include "engine/core/number.h"
#include "platform/bounds.h"
#include "platform/math.h"

#include <cstdint>
#include <vector>

namespace orvane {

class SceneObject;

// A point of a grid.
struct Int3 {
  int32_t x = 0, y = 0, z = 0;
  bool operator==(const Int3&) const = default;
};

namespace MathEx {

using orvane::Dot;

// Which way a, b and c turn on the ground: below 0 clockwise, seen from above; 0 on one line.
int64_t TriangleArea2(Int3 a, Int3 b, Int3 c);
float TriangleArea2(Vector3 a, Vector3 b, Vector3 c);
template <class P> auto TriangleArea(P a, P b, P c) { return TriangleArea2(a, b, c); }
template <class P> bool Left(P a, P b, P c) { return TriangleArea2(a, b, c) <= 0; }
template <class P> bool IsClockwise(P a, P b, P c) { return TriangleArea2(a, b, c) < 0; }
template <class P> bool IsColinear(P a, P b, P c) { return TriangleArea2(a, b, c) == 0; }
bool IsClockwiseMargin(Vector3 a, Vector3 b, Vector3 c); // also true on one line

// Nearest points. A line has no ends; a strict one is the segment from start to end.
float DistancePointSegment(int32_t x, int32_t z, int32_t px, int32_t pz, int32_t qx, int32_t qz); // squared
float DistancePointSegment2(Vector3 a, Vector3 b, Vector3 p);                // squared, on the ground
float DistancePointSegmentStrict(Vector3 a, Vector3 b, Vector3 p);           // squared, in space
float NearestPointFactor(Vector3 lineStart, Vector3 lineEnd, Vector3 point); // 0 at the start, 1 at the end
Vector3 NearestPoint(Vector3 lineStart, Vector3 lineEnd, Vector3 point);
Vector3 NearestPointStrict(Vector3 lineStart, Vector3 lineEnd, Vector3 point);
Vector3 NearestPointStrictXZ(Vector3 lineStart, Vector3 lineEnd, Vector3 point); // nearest on the ground
Vector3 ClosestPointOnTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 point);

// Whether p is inside; the triangle must be clockwise and its edges count.
bool ContainsPoint(Vector3 a, Vector3 b, Vector3 c, Vector3 p);
bool ContainsPoint(const std::vector<Vector2>& polyPoints, Vector2 p);
bool ContainsPoint(const std::vector<Vector3>& polyPoints, Vector3 p);

// Where two lines cross on the ground. Factors are places along them, 0 at the start and 1 at the end; parallel lines
// do not cross, and their point is the first one's start.
bool IntersectionFactor(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, float& factor1, float& factor2);
float IntersectionFactor(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2); // along the first; -1 for none
bool Intersects(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2);          // within both segments
bool IntersectsUnclamped(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2); // anywhere
Vector3 IntersectionPointOptimized(Vector3 start1, Vector3 dir1, Vector3 start2, Vector3 dir2,
                                   bool* intersects = nullptr);
Vector3 IntersectionPoint(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, bool* intersects = nullptr);
Vector2 IntersectionPoint(Vector2 start1, Vector2 end1, Vector2 start2, Vector2 end2, bool* intersects = nullptr);
Vector3 SegmentIntersectionPoint(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, bool& intersects);
bool IntersectionByLineSegment(Vector2 a, Vector2 b, Vector2 c, Vector2 d); // crossing, not only touching
Vector2 IntersectionByLineSegment(Vector2 a, Vector2 b, Vector2 c, Vector2 d, bool& bIntersecton);
bool LineIntersectsBounds(const Bounds& bounds, Vector3 a, Vector3 b);

std::vector<Vector3> ConvexHull(const std::vector<Vector3>& points);                     // on the ground
std::vector<Vector3> Subdivide(const std::vector<Vector3>& path, int32_t subdivisions);  // each piece cut into so many
Vector3 CatmullRom(Vector3 previous, Vector3 start, Vector3 end, Vector3 next, float t); // a curve through all four
Vector2 GetPointInCircle(float centreX, float centreY, float fRadius, float fDegree);

// Whether the target is at most half of fAngle aside of where the source looks, on the ground.
bool IsInAngleFront(Vector3 source, Quaternion facing, Vector3 target, float fAngle);
bool IsInAngleFront(const SceneObject& source, const SceneObject& target, float fAngle);

// What a mesh is split with: its points, edges and triangles.
struct HullPoint {
  explicit HullPoint(Vector3 p) : position(p) {}
  int32_t index = 0;
  Vector3 position;
};
struct HullEdge {
  HullEdge(HullPoint* p0, HullPoint* p1) : point0(p0), point1(p1), line(p1->position - p0->position) {}
  int32_t index = 0;
  HullPoint *point0, *point1;
  Vector3 line;
};
struct HullTriangle {
  int32_t vertex0, vertex1, vertex2;
  HullPoint *point0, *point1, *point2;
  HullEdge *edge0, *edge1, *edge2;
};
// For a point on the triangle's plane; false for a triangle without area.
bool IsPointInsideTriangle(Vector3 point, Vector3 t0, Vector3 t1, Vector3 t2, Vector3 triangleNormal);

// Set by whoever owns the main camera; without one everything counts as visible.
inline bool (*IsInView)(const Bounds& bounds) = nullptr;
inline bool TestVisibleAgainstCamera(const Bounds& bounds) { return !IsInView || IsInView(bounds); }

} // namespace MathEx
} // namespace orvane
