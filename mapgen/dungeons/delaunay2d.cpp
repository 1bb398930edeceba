/*
 * Triangulates points one at a time. Triangulate starts with one large helper triangle; for each
 * point AddPoint cuts out the triangles whose circle contains it and fills the hole with new ones.
 * Triangles that still use a helper corner go at the end, and the edges are read from what
 * remains.
 */
#include "mapgen/dungeons/delaunay2d.h"

#include <algorithm>

namespace orvane {

using Face = Delaunay2D::Triangle;
using Edge = Delaunay2D::Edge;

// A flat triangle has no such circle: its middle is no number then, which contains nothing.
static bool CircumCircleContains(const std::vector<Vector2>& points, const Face& triangle, Vector2 point) {
  const Vector2 a = points[static_cast<size_t>(triangle.A)], b = points[static_cast<size_t>(triangle.B)],
                c = points[static_cast<size_t>(triangle.C)];
  const float aa = a.SqrLength(), bb = b.SqrLength(), cc = c.SqrLength();
  const Vector2 middle{(aa * (c.y - b.y) + bb * (a.y - c.y) + cc * (b.y - a.y)) /
                           (a.x * (c.y - b.y) + b.x * (a.y - c.y) + c.x * (b.y - a.y)) / 2,
                       (aa * (c.x - b.x) + bb * (a.x - c.x) + cc * (b.x - a.x)) /
                           (a.y * (c.x - b.x) + b.y * (a.x - c.x) + c.y * (b.x - a.x)) / 2};
  // The rim counts as inside: for (0, 0), (0, 2) and (2, 0) the middle is (1, 1), and (2, 2) is
  // contained.
  return (point - middle).SqrLength() <= (a - middle).SqrLength();
}

static std::vector<Edge> EdgesOf(const Face& t) { return {{t.A, t.B}, {t.B, t.C}, {t.C, t.A}}; }

// The triangles around the point give way to new ones that meet in it.
static void AddPoint(const std::vector<Vector2>& points, int32_t point, std::vector<Face>& triangles) {
  std::vector<Edge> hole;
  std::erase_if(triangles, [&](const Face& triangle) {
    if (!CircumCircleContains(points, triangle, points[static_cast<size_t>(point)])) return false;
    for (const Edge& edge : EdgesOf(triangle)) hole.push_back(edge);
    return true;
  });
  // An edge within the hole was listed by both of its triangles, whichever way round; one listed
  // once lies on the rim. Triangles 0-1-2 and 0-2-3 share 0-2 and leave four edges.
  for (const Edge& edge : hole)
    if (std::ranges::count(hole, edge) == 1) triangles.push_back({edge.U, edge.V, point});
}

Delaunay2D Delaunay2D::Triangulate(std::vector<Vector2> points) {
  Delaunay2D result;
  if (points.empty()) return result;
  const auto count = static_cast<int32_t>(points.size());
  // These are copies, so adding points below does not disturb them.
  const auto [left, right] = std::ranges::minmax(points, {}, &Vector2::x);
  const auto [low, high] = std::ranges::minmax(points, {}, &Vector2::y);
  const float size = std::max(right.x - left.x, high.y - low.y);
  points.push_back({left.x - 1, low.y - 1}); // a triangle around all of them
  points.push_back({left.x - 1, high.y + 2 * size});
  points.push_back({right.x + 2 * size, low.y - 1});

  std::vector<Face>& triangles = result.Triangles;
  triangles.push_back({count, count + 1, count + 2});
  for (int32_t point = 0; point < count; point++) AddPoint(points, point, triangles);
  // Indexes from count on are the helper corners, so the triangles left name only the caller's
  // points.
  std::erase_if(triangles, [&](const Face& t) { return std::max({t.A, t.B, t.C}) >= count; });
  for (const Face& triangle : triangles)
    for (const Edge& edge : EdgesOf(triangle))
      if (std::ranges::find(result.Edges, edge) == result.Edges.end()) result.Edges.push_back(edge);
  return result;
}

} // namespace orvane
