// Triangles that stop rays and movers: the ground, rocks, walls of caves. Made once, shared by all that stand there.
#pragma once
#include "platform/collision/ray.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace orvane {

struct Triangle {
  Vector3 a, b, c;
};
Vector3 ClosestOnTriangle(Vector3 point, const Triangle& triangle);

class CollisionMesh {
public:
  explicit CollisionMesh(std::vector<Triangle> triangles);
  // Ground with a height at each whole unit, row after row along x.
  static std::shared_ptr<const CollisionMesh> FromHeights(const std::vector<float>& heights, int width, int depth);
  // Of a mesh that is drawn, see FindMesh; null when there is none.
  static std::shared_ptr<const CollisionMesh> FromMesh(const std::string& name);

  const std::vector<Triangle>& Triangles() const { return m_triangles; }
  const Extent& Bounds() const { return m_bounds; }

  bool Hit(const Ray& ray, float length, SurfaceHit& hit) const; // from both sides; the normal has any length
  template <class F> void VisitNear(Vector3 point, float reach, F found) const;

private:
  struct Cell {
    uint32_t first = 0, end = 0;   // in m_order
    float lowest = 0, highest = 0; // of its triangles
  };
  int CellX(float x) const;
  int CellZ(float z) const;
  template <class F> void VisitCells(const Triangle& triangle, F found);

  std::vector<Triangle> m_triangles;
  Extent m_bounds;
  float m_cellSize = 1;
  int m_columns = 1, m_rows = 1;
  std::vector<Cell> m_cells;
  std::vector<uint32_t> m_order; // triangles by cell
};

template <class F> void CollisionMesh::VisitNear(Vector3 point, float reach, F found) const {
  const int left = CellX(point.x - reach), right = CellX(point.x + reach);
  const int near = CellZ(point.z - reach), far = CellZ(point.z + reach);
  for (int z = near; z <= far; z++) {
    for (int x = left; x <= right; x++) {
      const Cell& cell = m_cells[static_cast<size_t>(z * m_columns + x)];
      if (cell.lowest > point.y + reach || cell.highest < point.y - reach) continue;
      for (uint32_t i = cell.first; i < cell.end; i++) found(m_triangles[m_order[i]]);
    }
  }
}

} // namespace orvane
