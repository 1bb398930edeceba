// The plan of a dungeon: rooms strewn over a grid, each one cell, joined by corridors. What was drawn for it is kept,
// so that the same dungeon can be built again.
#pragma once
#include "engine/scenes/saved_map_info.h"
#include "mapgen/dungeons/delaunay2d.h"
#include "mapgen/grid2d.h"

namespace orvane {

class Generator2D {
public:
  enum CellType : int32_t { None, Room, Hallway };

  GridPoint size{10, 10};
  int32_t roomCount = 10;      // that are tried
  float HallwaysRate = 0.125f; // of the corridors that are not needed
  Grid2D<CellType> grid;
  RecoverData SavedRecoverData;

  bool Generate();                        // false, and nothing, for a grid below 3 x 3
  bool Recover(const RecoverData& saved); // false for a record that no dungeon of this size has
  bool GenerateDungeon();                 // one attempt; false when not all rooms can be joined
  bool HasTile(GridPoint at) const { return grid.Get(at, None) != None; }

private:
  void PlaceRooms();
  bool Triangulate();
  std::vector<Delaunay2D::Edge> CreateHallways(const std::vector<float>* savedRates);
  void PathfindHallways(const std::vector<Delaunay2D::Edge>& hallways);
  bool Build(const std::vector<float>* savedRates);

  std::vector<GridPoint> m_rooms;
  Delaunay2D m_delaunay; // of the rooms
};

struct Prim {
  // The shortest edges that join all, beginning with `start`; of equally long ones the first in the list.
  static std::vector<Delaunay2D::Edge> MinimumSpanningTree(const std::vector<Delaunay2D::Edge>& edges,
                                                           const std::vector<Vector2>& points, int32_t start);
};

} // namespace orvane
