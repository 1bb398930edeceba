// From the cells of a cave to the shape of its floor: squares between every four cells, cut where floor and wall meet,
// and the outlines that these cuts form. The map lies about (0, 0); a grid's x runs along the world's x, its y along z.
#pragma once
#include "mapgen/grid2d.h"
#include "platform/math.h"

#include <array>
#include <vector>

namespace orvane {

// What of a square is floor: the sum of these. Two more values are no shapes.
enum eSquareConfiguration : int32_t {
  eBottomLeftFloor = 1,
  eBottomRightFloor = 2,
  eTopRightFloor = 4,
  eTopLeftFloor = 8,
  eAllFloor = 15,
  eWalkableExpand = 1000,   // rock near the floor, which has ground below it
  eMapBoarderExpand = 1001, // touches the border around the cells
  eSquareConfiguration_Max = 1002,
};

// The floor lies to its right.
struct WallLine {
  Vector3 vStart, vEnd;
  int32_t SelectedRes = -1; // the group of things that stands along it
  float Length() const { return (vEnd - vStart).Length(); }
};

class MeshGenerator {
public:
  using Outline = std::vector<int32_t>; // indices of vertices; the last is the first again

  // `border` cells are added around the map, and ground reaches so many squares beyond the floor.
  void GenerateMesh(const Grid2D<int32_t>& map, int32_t border, int32_t walkableGridExpandWidth, float size);

  float squareSize = 1;
  Grid2D<int32_t> tileConfiguration; // by square: an eSquareConfiguration or 0 for nothing
  std::vector<Vector3> vertices;     // where floor begins, and its corners
  std::vector<Outline> outlines;     // without what lies in the middle of a straight line
  std::vector<Outline> AllOutlines;

  std::vector<WallLine> GetSimpledWallLines() const { return LinesOf(outlines); }
  std::vector<WallLine> GetAllWallLines() const { return LinesOf(AllOutlines); }
  std::vector<std::vector<Vector2>> Generate2DColliders() const; // the outlines from above
  std::vector<std::array<Vector3, 3>> Floor() const;             // all that can be walked on

private:
  struct Triangle : std::array<int32_t, 3> {};
  struct Nodes;

  void MakeSquares(const Grid2D<int32_t>& cells, int32_t border, int32_t expand);
  void TriangulateSquare(GridPoint square, Nodes& nodes);
  void ExpandWalkable(GridPoint square, int32_t expand);
  void ListTriangles();
  bool IsOutlineEdge(int32_t a, int32_t b) const;
  bool HasFloorRight(int32_t from, int32_t to) const;      // of an edge of the outline
  int32_t GetConnectedOutlineVertex(int32_t vertex) const; // -1 without one
  void CalculateMeshOutlines();
  Outline SimplifyMeshOutline(const Outline& outline) const;
  std::vector<WallLine> LinesOf(const std::vector<Outline>& outlines) const;

  std::vector<Triangle> m_triangles;
  std::vector<int32_t> m_firstUse, m_uses; // triangles by vertex
  std::vector<uint8_t> m_checkedVertices;
};

} // namespace orvane
