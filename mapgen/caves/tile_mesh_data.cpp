/*
 * Splits each square that has ground into four small tiles and hands out places among them. The
 * constructor fills m_tileInfos, and the other members refer to it or to squares by index. A
 * square is free while it is flagged in m_freeSquares and listed in m_allBigTileWalkable, and
 * TakeSquare changes both together. Taking a square does not change whether its tiles can be
 * walked on.
 */
#include "mapgen/caves/tile_mesh_data.h"

#include "mapgen/caves/mesh_generator.h"
#include "platform/random.h"

#include <cmath>

namespace orvane {

TileMeshData::TileMeshData(const Grid2D<int32_t>& squares, float squareSize)
    : m_fSquareSize(squareSize), m_tileAt({squares.Width() * 2, squares.Height() * 2}, -1),
      m_freeSquares(squares.Size()) {
  struct Quarter {
    GridPoint at;
    int32_t corner;
  };
  // The order numbers the tiles, and the top left one comes first, which is the one that
  // FirstTileOf looks up.
  static constexpr Quarter kQuarters[] = {
      {{0, 1}, eTopLeftFloor}, {{1, 1}, eTopRightFloor}, {{0, 0}, eBottomLeftFloor}, {{1, 0}, eBottomRightFloor}};
  for (int32_t x = 0; x < squares.Width(); x++)
    for (int32_t y = 0; y < squares.Height(); y++) {
      const int32_t configuration = squares[{x, y}];
      if (configuration == 0) continue;
      for (const Quarter& quarter : kQuarters) {
        // The range must be tested before the bits: 1000 contains the bit 8, so rock would
        // otherwise pass as floor at its top left. A configuration of 3 makes just the two lower
        // tiles walkable.
        const bool walkable = configuration <= eAllFloor && (configuration & quarter.corner);
        const auto index = static_cast<int32_t>(m_tileInfos.size());
        const GridPoint at{2 * x + quarter.at.x, 2 * y + quarter.at.y};
        m_tileInfos.push_back({index, at.x, at.y, walkable});
        m_tileAt[at] = index;
        if (walkable) m_walkableTiles.push_back(index);
      }
      if (configuration != eAllFloor) continue;
      m_allBigTileWalkable.push_back(squares.GetIndex({x, y}));
      m_freeSquares[{x, y}] = true;
    }
}

const TileMeshData::TileInfo* TileMeshData::GetTileInfo(GridPoint at) const {
  const int32_t index = m_tileAt.Get(at, -1);
  const TileInfo* tile = index < 0 ? nullptr : &m_tileInfos[static_cast<size_t>(index)];
  return tile && tile->m_bWalkable ? tile : nullptr;
}

const TileMeshData::TileInfo* TileMeshData::FirstTileOf(int32_t square) const {
  const int32_t width = m_tileAt.Width() / 2;
  // Undoes GetIndex: on a map 5 squares wide, square 7 is (2, 1), and its top left tile is (4, 3).
  return GetTileInfo({square % width * 2, square / width * 2 + 1});
}

const TileMeshData::TileInfo* TileMeshData::RandomGetWalkableTile(bool bRemoveTile) {
  const auto pick = [](const std::vector<int32_t>& all) {
    return static_cast<size_t>(Random::Range(0, static_cast<int32_t>(all.size())));
  };
  if (!m_allBigTileWalkable.empty()) {
    const size_t index = pick(m_allBigTileWalkable);
    const TileInfo* tile = FirstTileOf(m_allBigTileWalkable[index]);
    if (bRemoveTile) Remove(*tile);
    return tile;
  }
  // With no whole square left, a tile is drawn from all walkable ones. Nothing is removed in this
  // case, so a tile may come more than once.
  return m_walkableTiles.empty() ? nullptr : &m_tileInfos[static_cast<size_t>(m_walkableTiles[pick(m_walkableTiles)])];
}

void TileMeshData::TakeSquare(GridPoint square) {
  // Makes it harmless to take a square twice, or one beyond the map, which Take can ask for.
  if (!m_freeSquares.Get(square)) return;
  m_freeSquares[square] = false;
  std::erase(m_allBigTileWalkable, m_freeSquares.GetIndex(square));
}

void TileMeshData::Remove(const TileInfo& tile) { TakeSquare({tile.m_SmallGridX / 2, tile.m_SmallGridY / 2}); }

void TileMeshData::Take(Vector3 place, float reach) {
  const GridPoint from = PosToTile(place - Vector3{reach, 0, reach}), to = PosToTile(place + Vector3{reach, 0, reach});
  // Rounded down, since integer division would turn tile -1 into square 0 instead of -1.
  for (int32_t x = WholeBelow(static_cast<float>(from.x) / 2); x <= to.x / 2; x++)
    for (int32_t y = WholeBelow(static_cast<float>(from.y) / 2); y <= to.y / 2; y++) TakeSquare({x, y});
}

const TileMeshData::TileInfo* TileMeshData::TakeRoomyTile() {
  constexpr int kTries = 10;
  const TileInfo* tile = nullptr;
  // Ten draws look for two free squares on each side, ten more for one. Draws do not remove, so a
  // rejected square stays free for others.
  for (const int32_t squares : {2, 1})
    for (int i = 0; i < kTries; i++) {
      tile = RandomGetWalkableTile(false);
      if (!tile) return nullptr;
      if (!HasRoom(*tile, squares)) continue;
      Remove(*tile);
      return tile;
    }
  // No draw had room, so the last one is used; it is not null, as that would have returned above.
  Remove(*tile);
  return tile;
}

bool TileMeshData::HasRoom(const TileInfo& tile, int32_t squares) const {
  for (int32_t x = -squares; x <= squares; x++)
    for (int32_t y = -squares; y <= squares; y++)
      if (!m_freeSquares.Get({tile.m_SmallGridX / 2 + x, tile.m_SmallGridY / 2 + y})) return false;
  return true;
}

Vector3 TileMeshData::Corner(GridPoint tile) const {
  const float half = TileSize() / 2; // a map may have an odd number of squares
  // With 5 squares of size 2 there are 10 tiles of size 1: tile 0 begins at -10 * 0.5 = -5 and
  // tile 5 at 0.
  return {static_cast<float>(2 * tile.x - m_tileAt.Width()) * half, 0,
          static_cast<float>(2 * tile.y - m_tileAt.Height()) * half};
}

GridPoint TileMeshData::PosToTile(Vector3 position) const {
  const Vector3 from = position - Corner({});
  // The reverse of Corner. Rounding down gives -1 just left of the map, where a cast would give
  // tile 0.
  return {WholeBelow(from.x / TileSize()), WholeBelow(from.z / TileSize())};
}

} // namespace orvane
