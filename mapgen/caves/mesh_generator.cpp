#include "mapgen/caves/mesh_generator.h"

#include <algorithm>

namespace orvane {

// Each cell has a node, and one halfway to the next cell along each axis. Squares share them.
struct MeshGenerator::Nodes {
  enum Kind { Corner, Above, Right, Count };
  Grid2D<std::array<int32_t, Count>> vertex; // -1 until the node is needed
};

namespace {
// The nine points of a square, by the node that they are: a cell of the square and what of it.
enum SquarePoint : uint8_t {
  TopLeft,
  TopRight,
  BottomRight,
  BottomLeft,
  CentreTop,
  CentreRight,
  CentreBottom,
  CentreLeft
};

struct Polygon {
  uint8_t count;
  SquarePoint points[6];
};

constexpr Polygon kFloors[eAllFloor + 1] = {
    {0, {}},
    {3, {CentreLeft, CentreBottom, BottomLeft}},
    {3, {BottomRight, CentreBottom, CentreRight}},
    {4, {CentreRight, BottomRight, BottomLeft, CentreLeft}},
    {3, {TopRight, CentreRight, CentreTop}},
    {6, {CentreTop, TopRight, CentreRight, CentreBottom, BottomLeft, CentreLeft}},
    {4, {CentreTop, TopRight, BottomRight, CentreBottom}},
    {5, {CentreTop, TopRight, BottomRight, BottomLeft, CentreLeft}},
    {3, {TopLeft, CentreTop, CentreLeft}},
    {4, {TopLeft, CentreTop, CentreBottom, BottomLeft}},
    {6, {TopLeft, CentreTop, CentreRight, BottomRight, CentreBottom, CentreLeft}},
    {5, {TopLeft, CentreTop, CentreRight, BottomRight, BottomLeft}},
    {4, {TopLeft, TopRight, CentreRight, CentreLeft}},
    {5, {TopLeft, TopRight, CentreRight, CentreBottom, BottomLeft}},
    {5, {TopLeft, TopRight, BottomRight, CentreBottom, CentreLeft}},
    {4, {TopLeft, TopRight, BottomRight, BottomLeft}},
};
} // namespace

void MeshGenerator::GenerateMesh(const Grid2D<int32_t>& map, int32_t border, int32_t walkableGridExpandWidth,
                                 float size) {
  squareSize = size;
  vertices.clear();
  m_triangles.clear();
  Grid2D<int32_t> cells({map.Width() + 2 * border, map.Height() + 2 * border}, eMapBoarderExpand);
  for (int32_t x = 0; x < map.Width(); x++)
    for (int32_t y = 0; y < map.Height(); y++) cells[{x + border, y + border}] = map[{x, y}];
  MakeSquares(cells, border, walkableGridExpandWidth);
  ListTriangles();
  CalculateMeshOutlines();
}

// --- Squares ---

static int32_t ConfigurationOf(const Grid2D<int32_t>& cells, GridPoint at) {
  const int32_t topLeft = cells[at + GridPoint{0, 1}], topRight = cells[at + GridPoint{1, 1}];
  const int32_t bottomRight = cells[at + GridPoint{1, 0}], bottomLeft = cells[at];
  if (std::max({topLeft, topRight, bottomRight, bottomLeft}) > 1) return eMapBoarderExpand;
  return (topLeft ? 0 : eTopLeftFloor) + (topRight ? 0 : eTopRightFloor) + (bottomRight ? 0 : eBottomRightFloor) +
         (bottomLeft ? 0 : eBottomLeftFloor);
}

void MeshGenerator::MakeSquares(const Grid2D<int32_t>& cells, int32_t border, int32_t expand) {
  const GridPoint count{cells.Width() - 1, cells.Height() - 1};
  tileConfiguration = Grid2D<int32_t>(count);
  for (int32_t x = 0; x < count.x; x++)
    for (int32_t y = 0; y < count.y; y++) tileConfiguration[{x, y}] = ConfigurationOf(cells, {x, y});
  Nodes nodes{Grid2D<std::array<int32_t, Nodes::Count>>(cells.Size(), {-1, -1, -1})};
  for (int32_t x = 0; x < count.x; x++)
    for (int32_t y = 0; y < count.y; y++) {
      TriangulateSquare({x, y}, nodes);
      if (x >= border && y >= border && x < count.x - border && y < count.y - border) ExpandWalkable({x, y}, expand);
    }
  std::ranges::replace(tileConfiguration.Data(), static_cast<int32_t>(eMapBoarderExpand), 0);
}

// Those in its own row and column are left to its neighbours.
void MeshGenerator::ExpandWalkable(GridPoint square, int32_t expand) {
  const int32_t own = tileConfiguration[square];
  if (own == 0 || own == eWalkableExpand) return;
  for (int32_t x = -expand; x <= expand; x++)
    for (int32_t y = -expand; y <= expand; y++) {
      const GridPoint at = square + GridPoint{x, y};
      if (x == 0 || y == 0 || tileConfiguration.OutBound(at)) continue;
      int32_t& other = tileConfiguration[at];
      if (other == 0 || other == eMapBoarderExpand) other = eWalkableExpand;
    }
}

void MeshGenerator::TriangulateSquare(GridPoint square, Nodes& nodes) {
  const int32_t configuration = tileConfiguration[square];
  if (configuration > eAllFloor) return;
  struct NodeOf {
    GridPoint cell;
    Nodes::Kind kind;
  };
  static constexpr NodeOf kNodes[] = {{{0, 1}, Nodes::Corner}, {{1, 1}, Nodes::Corner}, {{1, 0}, Nodes::Corner},
                                      {{0, 0}, Nodes::Corner}, {{0, 1}, Nodes::Right},  {{1, 0}, Nodes::Above},
                                      {{0, 0}, Nodes::Right},  {{0, 0}, Nodes::Above}};
  const Polygon& floor = kFloors[configuration];
  std::array<int32_t, 6> corners{};
  for (size_t i = 0; i < floor.count; i++) {
    const NodeOf& node = kNodes[floor.points[i]];
    const GridPoint cell = square + node.cell;
    int32_t& vertex = nodes.vertex[cell][node.kind];
    if (vertex < 0) {
      vertex = static_cast<int32_t>(vertices.size());
      const float half = squareSize / 2;
      const auto middle = [&](int32_t at, int32_t cells) { // times two, since a side may be odd
        return static_cast<float>(2 * at - (cells - 1)) * half;
      };
      vertices.push_back({middle(cell.x, nodes.vertex.Width()) + (node.kind == Nodes::Right ? half : 0), 0,
                          middle(cell.y, nodes.vertex.Height()) + (node.kind == Nodes::Above ? half : 0)});
    }
    corners[i] = vertex;
  }
  for (size_t i = 2; i < floor.count; i++) m_triangles.push_back({{corners[0], corners[i - 1], corners[i]}});
}

// --- Outlines ---

void MeshGenerator::ListTriangles() {
  m_firstUse.assign(vertices.size() + 1, 0);
  for (const Triangle& triangle : m_triangles)
    for (const int32_t vertex : triangle) m_firstUse[static_cast<size_t>(vertex) + 1]++;
  for (size_t i = 1; i < m_firstUse.size(); i++) m_firstUse[i] += m_firstUse[i - 1];
  m_uses.resize(m_triangles.size() * 3);
  std::vector<int32_t> next(m_firstUse.begin(), m_firstUse.end() - 1);
  for (size_t i = 0; i < m_triangles.size(); i++)
    for (const int32_t vertex : m_triangles[i])
      m_uses[static_cast<size_t>(next[static_cast<size_t>(vertex)]++)] = static_cast<int32_t>(i);
}

// Only one triangle has it.
bool MeshGenerator::IsOutlineEdge(int32_t a, int32_t b) const {
  int shared = 0;
  for (int32_t use = m_firstUse[static_cast<size_t>(a)]; use < m_firstUse[static_cast<size_t>(a) + 1]; use++) {
    const Triangle& triangle = m_triangles[static_cast<size_t>(m_uses[static_cast<size_t>(use)])];
    shared += std::ranges::find(triangle, b) != triangle.end();
  }
  return shared == 1;
}

// Triangles run clockwise, so theirs is the right side of an edge that they have in this direction.
bool MeshGenerator::HasFloorRight(int32_t from, int32_t to) const {
  for (int32_t use = m_firstUse[static_cast<size_t>(from)]; use < m_firstUse[static_cast<size_t>(from) + 1]; use++) {
    const Triangle& triangle = m_triangles[static_cast<size_t>(m_uses[static_cast<size_t>(use)])];
    for (size_t i = 0; i < triangle.size(); i++)
      if (triangle[i] == from && triangle[(i + 1) % triangle.size()] == to) return true;
  }
  return false;
}

int32_t MeshGenerator::GetConnectedOutlineVertex(int32_t vertex) const {
  for (int32_t use = m_firstUse[static_cast<size_t>(vertex)]; use < m_firstUse[static_cast<size_t>(vertex) + 1]; use++)
    for (const int32_t other : m_triangles[static_cast<size_t>(m_uses[static_cast<size_t>(use)])])
      if (other != vertex && !m_checkedVertices[static_cast<size_t>(other)] && IsOutlineEdge(vertex, other))
        return other;
  return -1;
}

void MeshGenerator::CalculateMeshOutlines() {
  AllOutlines.clear();
  outlines.clear();
  m_checkedVertices.assign(vertices.size(), false);
  for (int32_t first = 0; first < static_cast<int32_t>(vertices.size()); first++) {
    if (m_checkedVertices[static_cast<size_t>(first)] || GetConnectedOutlineVertex(first) < 0) continue;
    Outline& outline = AllOutlines.emplace_back();
    for (int32_t vertex = first; vertex >= 0; vertex = GetConnectedOutlineVertex(vertex)) {
      outline.push_back(vertex);
      m_checkedVertices[static_cast<size_t>(vertex)] = true;
    }
    outline.push_back(first);
    if (!HasFloorRight(outline[0], outline[1])) std::ranges::reverse(outline);
  }
  for (const Outline& outline : AllOutlines) outlines.push_back(SimplifyMeshOutline(outline));
}

MeshGenerator::Outline MeshGenerator::SimplifyMeshOutline(const Outline& outline) const {
  constexpr float kSame = 1e-10f;
  Outline simple;
  Vector3 direction;
  for (size_t i = 0; i < outline.size(); i++) {
    const auto place = [&](size_t index) { return vertices[static_cast<size_t>(outline[index % outline.size()])]; };
    const Vector3 way = place(i) - place(i + 1);
    if ((way - direction).SqrLength() < kSame) continue;
    simple.push_back(outline[i]);
    direction = way;
  }
  return simple;
}

std::vector<WallLine> MeshGenerator::LinesOf(const std::vector<Outline>& all) const {
  std::vector<WallLine> lines;
  for (const Outline& outline : all)
    for (size_t i = 1; i < outline.size(); i++)
      lines.push_back({vertices[static_cast<size_t>(outline[i - 1])], vertices[static_cast<size_t>(outline[i])]});
  return lines;
}

std::vector<std::vector<Vector2>> MeshGenerator::Generate2DColliders() const {
  std::vector<std::vector<Vector2>> colliders;
  for (const Outline& outline : outlines)
    for (std::vector<Vector2>& points = colliders.emplace_back(); const int32_t vertex : outline)
      points.push_back({vertices[static_cast<size_t>(vertex)].x, vertices[static_cast<size_t>(vertex)].z});
  return colliders;
}

std::vector<std::array<Vector3, 3>> MeshGenerator::Floor() const {
  std::vector<std::array<Vector3, 3>> floor;
  for (const Triangle& triangle : m_triangles) {
    std::array<Vector3, 3>& corners = floor.emplace_back();
    for (size_t i = 0; i < corners.size(); i++) corners[i] = vertices[static_cast<size_t>(triangle[i])];
  }
  return floor;
}

} // namespace orvane
