// A dungeon as it stands in the world: which piece of wall stands where, what nobody can walk through, and places for
// those who live there.
#pragma once
#include "mapgen/dungeons/generator2d.h"
#include "platform/bounds.h"

#include <algorithm>
#include <array>
#include <map>

namespace orvane {

// The neighbours of a tile, and the places around it where pieces of wall can stand.
enum eMapDir : int32_t {
  eMapDirLeft,
  eMapDirLeftUp,
  eMapDirUp,
  eMapDirUpRight,
  eMapDirRight,
  eMapDirRightBottom,
  eMapDirBottom,
  eMapDirBottomLeft,
  eMapDirMax
};

// The pieces: one for each place, then those for corners that stick out into a room. Where the first eight stand around
// a tile tells how large tiles are.
struct MapCfg {
  static constexpr size_t kCorners = 4, kPieces = eMapDirMax + kCorners;
  std::array<Vector3, kPieces> Prefabs;              // their places
  std::array<Bounds, kPieces> bounds;                // of each, about its own place
  float Scale = 1;                                   // of the finished map, along the ground
  float WallDecrease = -3.75f, WallIncrease = 3.75f; // how far walls that stop the hero stand off, along z

  void Calc();
  Vector3 Center, UpDir, RightDir;
  float GridMoveDist = 1;
};

class DungeonMap {
public:
  struct Piece {
    int32_t prefab = 0;
    Vector3 position;
    GridPoint tile;
  };
  struct Spot {
    Vector2 position; // x and z in the world
    int32_t tileIdx = -1;
  };

  void Generate(const Generator2D& layout, const MapCfg& cfg);

  std::vector<Piece> pieces;             // before the map is moved
  std::vector<Vector3> linePoints;       // in pairs: walls that stop the hero
  std::vector<Vector3> BorderLinePoints; // in pairs: where the dungeon ends
  Bounds MapBound;
  Vector3 MapMovedToCenter;
  void CalcTerrainSize(int32_t& width, int32_t& height, float gridWidth) const;

  Vector2 TransPosToWorldPos(Vector2 tile) const; // its middle, before the map is moved
  Vector3 TileCenter(GridPoint tile) const;       // after
  Vector3 InWorld(Vector3 place) const;           // where a place before it lies after
  float Scale() const { return m_cfg.Scale; }
  float TileSize() const { return std::max(m_cfg.GridMoveDist * m_cfg.Scale, 0.1f); }
  const std::vector<int32_t>& UsedTiles() const { return m_usedTile; }
  const Generator2D& Layout() const { return m_layout; }

  // Each tile once, if it is to be removed, then places between tiles. False without any tile.
  bool RandomGetWalkableTile(bool bRemove, Spot& spot);
  std::vector<Vector3> GetBorderPoints(float fLineLength) const;

private:
  using Neighbours = std::array<bool, eMapDirMax>;
  Neighbours CheckNeigbhour(GridPoint tile) const;
  void PlaceWall(GridPoint tile);
  void AddWallLines(const std::array<Vector3, eMapDirMax>& slots, const std::array<int32_t, eMapDirMax>& placed);
  Vector2 BetweenTiles(int32_t& tileIdx);

  Generator2D m_layout;
  MapCfg m_cfg;
  std::vector<int32_t> m_usedTile;           // all, by their ids
  std::vector<int32_t> m_canUseTiles;        // that were not handed out yet
  std::map<int32_t, int32_t> m_dicTileIndex; // how often a tile was asked for after that
};

} // namespace orvane
