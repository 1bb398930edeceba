// Joins points to triangles that are as little stretched as can be.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <vector>

namespace orvane {

struct Delaunay2D {
  struct Edge {
    int32_t U = 0, V = 0; // points
    bool operator==(const Edge& o) const { return (U == o.U && V == o.V) || (U == o.V && V == o.U); }
  };
  struct Triangle {
    int32_t A = 0, B = 0, C = 0;
  };
  std::vector<Triangle> Triangles;
  std::vector<Edge> Edges; // each once

  // None for fewer than three points or points on one line.
  static Delaunay2D Triangulate(std::vector<Vector2> points);
};

} // namespace orvane
