// Triangles in a flat grid over their ground.
#include "platform/collision/collision_mesh.h"

#include "platform/drawing/mesh.h"
#include "platform/single_instance.h"

#include <unordered_map>
#include <utility>

namespace orvane {

// Tests the corners first, then the edges, and last the inside. A triangle that is only a point
// ends at the first test, before anything is divided.
Vector3 ClosestOnTriangle(Vector3 p, const Triangle& triangle) {
  const auto [a, b, c] = triangle;
  const Vector3 ab = b - a, ac = c - a;
  const float d1 = Dot(ab, p - a), d2 = Dot(ac, p - a);
  if (d1 <= 0 && d2 <= 0) return a;
  const float d3 = Dot(ab, p - b), d4 = Dot(ac, p - b);
  if (d3 >= 0 && d4 <= d3) return b;
  const float d5 = Dot(ab, p - c), d6 = Dot(ac, p - c);
  if (d6 >= 0 && d5 <= d6) return c;
  // Weights of the corners, not yet divided by their sum; one that is not positive puts the point
  // beyond the opposite edge. For a (0,0,0), b (4,0,0), c (0,0,4) and p (1,5,1) they are 128 for
  // a, 64 for b and 64 for c, which gives (1,0,1).
  const float overC = d1 * d4 - d3 * d2, overB = d5 * d2 - d1 * d6, overA = d3 * d6 - d5 * d4;
  // d1 - d3 is the squared length of the edge, so the quotient is the share of the way from a to
  // b.
  if (overC <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));
  if (overB <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));
  if (overA <= 0 && d4 >= d3 && d5 >= d6) return b + (c - b) * ((d4 - d3) / (d4 - d3 + d5 - d6));
  const float sum = overA + overB + overC;
  return a + ab * (overB / sum) + ac * (overC / sum);
}

static Extent BoundsOf(const Triangle& triangle) {
  Extent bounds;
  bounds.Add(triangle.a), bounds.Add(triangle.b), bounds.Add(triangle.c);
  return bounds;
}

// Places outside the grid fall into its border cells, so the index is valid for them too.
int CollisionMesh::CellX(float x) const {
  return static_cast<int>(std::clamp((x - m_bounds.low.x) / m_cellSize, 0.f, static_cast<float>(m_columns - 1)));
}
int CollisionMesh::CellZ(float z) const {
  return static_cast<int>(std::clamp((z - m_bounds.low.z) / m_cellSize, 0.f, static_cast<float>(m_rows - 1)));
}

// Goes by the triangle's bounds, so it may also visit cells that the triangle itself does not
// touch. The constructor calls it twice and needs the same cells both times: first to count, then
// to fill.
template <class F> void CollisionMesh::VisitCells(const Triangle& triangle, F found) {
  const Extent bounds = BoundsOf(triangle);
  const float margin = m_cellSize * 1e-3f; // for rays along a border between two cells
  const int left = CellX(bounds.low.x - margin), right = CellX(bounds.high.x + margin);
  const int near = CellZ(bounds.low.z - margin), far = CellZ(bounds.high.z + margin);
  for (int z = near; z <= far; z++)
    for (int x = left; x <= right; x++) found(m_cells[static_cast<size_t>(z * m_columns + x)], bounds);
}

// Cells are about as large as that each holds a few triangles.
CollisionMesh::CollisionMesh(std::vector<Triangle> triangles) : m_triangles(std::move(triangles)) {
  if (m_triangles.empty()) m_triangles.emplace_back(); // a point; saves every query a test
  for (const Triangle& triangle : m_triangles)
    m_bounds.Add(triangle.a), m_bounds.Add(triangle.b), m_bounds.Add(triangle.c);
  const float width = m_bounds.high.x - m_bounds.low.x, depth = m_bounds.high.z - m_bounds.low.z;
  const float count = static_cast<float>(m_triangles.size());
  // Room for two triangles per cell on average, but at most about 512 cells along a side, and
  // never a size of zero for a mesh without area. 20000 triangles on 100 × 100 units give cells of
  // 1 unit and 101 columns.
  m_cellSize = std::max({std::sqrt(width * depth * 2 / count), std::max(width, depth) / 512, 1e-3f});
  m_columns = static_cast<int>(width / m_cellSize) + 1;
  m_rows = static_cast<int>(depth / m_cellSize) + 1;

  // Heights start the wrong way round, top as lowest and bottom as highest, so that the first
  // triangle sets both.
  m_cells.assign(static_cast<size_t>(m_columns) * static_cast<size_t>(m_rows), {0, 0, m_bounds.high.y, m_bounds.low.y});
  for (const Triangle& triangle : m_triangles) {
    VisitCells(triangle, [](Cell& cell, const Extent& bounds) {
      // For now `end` is only a count.
      cell.end++;
      cell.lowest = std::min(cell.lowest, bounds.low.y);
      cell.highest = std::max(cell.highest, bounds.high.y);
    });
  }
  uint32_t total = 0;
  // Turns counts into places in m_order: counts 2, 0, 3 become starts 0, 2, 2 with a total of 5.
  // `end` also begins at the start and moves on as the cell is filled, to 2, 2, 5.
  for (Cell& cell : m_cells) {
    cell.first = total;
    total += std::exchange(cell.end, total);
  }
  m_order.resize(total);
  for (uint32_t i = 0; i < m_triangles.size(); i++)
    VisitCells(m_triangles[i], [&](Cell& cell, const Extent&) { m_order[cell.end++] = i; });
}

// Solves for the distance and for the shares u of b and v of c at the point where the ray meets
// the plane. Writes `hit` only on success, so an earlier hit survives a miss.
static bool HitTriangle(const Triangle& triangle, const Ray& ray, float length, SurfaceHit& hit) {
  const Vector3 ab = triangle.b - triangle.a, ac = triangle.c - triangle.a;
  const Vector3 across = Cross(ray.direction, ac);
  const float volume = Dot(ab, across);
  // The ray runs along the plane, or the triangle has no area; dividing would give nonsense.
  if (std::fabs(volume) < 1e-12f) return false;
  const Vector3 toStart = ray.origin - triangle.a, turned = Cross(toStart, ab);
  const float u = Dot(toStart, across) / volume, v = Dot(ray.direction, turned) / volume;
  const float distance = Dot(ac, turned) / volume;
  const float margin = 1e-5f; // no ray slips through between two triangles
  if (u < -margin || v < -margin || u + v > 1 + margin || distance < 0 || distance > length) return false;
  const Vector3 normal = Cross(ab, ac);
  // Turned against the ray, so that both sides of a triangle answer alike.
  hit = {distance, Dot(normal, ray.direction) > 0 ? -normal : normal};
  return true;
}

bool CollisionMesh::Hit(const Ray& ray, float length, SurfaceHit& hit) const {
  float enter, leave;
  int axis;
  // Level ground has bounds without height; the margin gives them some.
  const Vector3 margin{1e-3f, 1e-3f, 1e-3f};
  if (!ray.Cross({m_bounds.low - margin, m_bounds.high + margin}, length, enter, leave, axis)) return false;
  bool found = false;
  // Cells are counted from the low corner of the mesh, so the walk needs the ray relative to it.
  // The distances stay the same.
  const Ray fromCorner(ray.origin - m_bounds.low, ray.direction);
  WalkCells(fromCorner, m_cellSize, enter, leave, [&](int x, int z, float from, float to) {
    // The margin lets the ray enter slightly outside the grid, which would be column -1 or one too
    // many.
    const int column = std::clamp(x, 0, m_columns - 1), row = std::clamp(z, 0, m_rows - 1);
    const Cell& cell = m_cells[static_cast<size_t>(row * m_columns + column)];
    const float start = ray.origin.y + ray.direction.y * from, end = ray.origin.y + ray.direction.y * to;
    // Passes over the whole cell when the ray stays above or below all its triangles there.
    if (std::max(start, end) + 1e-3f < cell.lowest || std::min(start, end) - 1e-3f > cell.highest) return true;
    for (uint32_t i = cell.first; i < cell.end; i++)
      if (HitTriangle(m_triangles[m_order[i]], ray, found ? hit.distance : length, hit)) found = true;
    return !found || hit.distance > to; // a triangle may be hit behind this cell
  });
  return found;
}

// Needs width * depth heights. Each square between four of them becomes two triangles, so 3 × 3
// heights give 8; a single row or column gives none.
std::shared_ptr<const CollisionMesh> CollisionMesh::FromHeights(const std::vector<float>& heights, int width,
                                                                int depth) {
  std::vector<Triangle> triangles;
  const auto at = [&](int x, int z) {
    return Vector3{static_cast<float>(x), heights[static_cast<size_t>(z * width + x)], static_cast<float>(z)};
  };
  for (int z = 0; z + 1 < depth; z++) {
    for (int x = 0; x + 1 < width; x++) {
      triangles.push_back({at(x, z), at(x, z + 1), at(x + 1, z)});
      triangles.push_back({at(x + 1, z), at(x, z + 1), at(x + 1, z + 1)});
    }
  }
  return std::make_shared<const CollisionMesh>(std::move(triangles));
}

std::shared_ptr<const CollisionMesh> CollisionMesh::FromMesh(const std::string& name) {
  const std::shared_ptr<const Mesh> mesh = FindMesh(name);
  if (!mesh) return nullptr;
  // Weak on both sides: the table keeps no mesh alive, and the collision mesh goes with its last
  // user.
  struct Made {
    std::weak_ptr<const Mesh> source;
    std::weak_ptr<const CollisionMesh> mesh;
  };
  struct AllMade : std::unordered_map<std::string, Made> {};
  Made& made = SingleInstance<AllMade>()[name];
  std::shared_ptr<const CollisionMesh> known = made.mesh.lock();
  // The name alone is not enough, as it may by now stand for another drawn mesh; then the
  // triangles are made anew.
  if (known && made.source.lock() == mesh) return known;

  std::vector<Triangle> triangles;
  triangles.reserve(mesh->indices.size() / 3);
  const auto corner = [&](size_t i) { return mesh->vertices[mesh->indices[i]].position; };
  for (size_t i = 0; i + 2 < mesh->indices.size(); i += 3) {
    // The first corner decides for the whole triangle.
    const Surface surface = mesh->vertices[mesh->indices[i]].surface;
    if (surface == Surface::Water || surface == Surface::Card || surface == Surface::Mist) continue; // lets all through
    triangles.push_back({corner(i), corner(i + 1), corner(i + 2)});
  }
  known = std::make_shared<const CollisionMesh>(std::move(triangles));
  made = {mesh, known};
  return known;
}

} // namespace orvane
