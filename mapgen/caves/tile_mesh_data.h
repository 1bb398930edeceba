// The ground of a generated map in small tiles, four to a square, and which of them can be walked on.
#pragma once
#include "mapgen/grid2d.h"
#include "platform/math.h"

#include <vector>

namespace orvane {

class TileMeshData {
public:
  struct TileInfo {
    int32_t m_iTileIndex = -1; // what others know it by
    int32_t m_SmallGridX = 0, m_SmallGridY = 0;
    bool m_bWalkable = false;
    GridPoint At() const { return {m_SmallGridX, m_SmallGridY}; }
  };

  TileMeshData() = default;
  TileMeshData(const Grid2D<int32_t>& tileConfiguration, float squareSize);

  GridPoint Size() const { return m_tileAt.Size(); } // in small tiles
  float TileSize() const { return m_fSquareSize / 2; }
  const std::vector<TileInfo>& Tiles() const { return m_tileInfos; }
  const std::vector<int32_t>& AllBigTileWalkable() const { return m_allBigTileWalkable; }
  const TileInfo* GetTileInfo(GridPoint at) const; // only one that can be walked on; null otherwise
  bool IsWalkable(GridPoint at) const { return GetTileInfo(at); }

  // Whole squares first; null on a map where nobody can walk. A removed square does not come again.
  const TileInfo* RandomGetWalkableTile(bool bRemoveTile);
  const TileInfo* TakeRoomyTile(); // the same, but away from walls and from others if a few draws find such a one
  void Take(Vector3 place, float reach); // the squares around it, which are given to nobody else
  // So many squares on each side of its own are floor, and none was removed.
  bool HasRoom(const TileInfo& tile, int32_t squares) const;

  Vector3 Corner(GridPoint tile) const; // its lower left one
  Vector3 Center(const TileInfo& tile) const { return Corner(tile.At()) + Vector3{1, 0, 1} * (TileSize() / 2); }
  // Its lower right corner, which of a square's first tile is the middle of the square.
  Vector3 PlacementPoint(const TileInfo& tile) const { return Corner(tile.At() + GridPoint{1, 0}); }
  GridPoint PosToTile(Vector3 position) const; // may lie beyond the map

private:
  const TileInfo* FirstTileOf(int32_t square) const;
  void Remove(const TileInfo& tile);
  void TakeSquare(GridPoint square);

  float m_fSquareSize = 1;
  std::vector<TileInfo> m_tileInfos;
  std::vector<int32_t> m_walkableTiles, m_allBigTileWalkable;
  Grid2D<int32_t> m_tileAt;      // -1 where there is no ground
  Grid2D<uint8_t> m_freeSquares; // those of m_allBigTileWalkable
};

} // namespace orvane
