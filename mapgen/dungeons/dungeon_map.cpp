/*
 * Turns a layout of tiles into pieces of wall, lines that block and lines that bound the dungeon,
 * and hands out places on its tiles. Generate fills all this and has to run before the rest. It
 * works in the unscaled coordinates of the pieces and finds only at the end how far the map must
 * move; InWorld then applies move and scale to a place. ChoosePieces decides the walls of a tile,
 * from which PlaceWall and AddWallLines derive positions and lines.
 */
#include "mapgen/dungeons/dungeon_map.h"

#include "platform/random.h"

#include <algorithm>

namespace orvane {

// In the order of eMapDir, so one index serves for neighbours and places. Even indexes are the
// sides and odd ones the corners, which BetweenTiles relies on.
static constexpr GridPoint kNeighbors[eMapDirMax] = {{-1, 0}, {-1, 1}, {0, 1},  {1, 1},
                                                     {1, 0},  {1, -1}, {0, -1}, {-1, -1}};
static constexpr int32_t kNoPiece = -1;

// The edge from bottom left to left up gives the size for both directions, so tiles are taken as
// square. Generate calls this on its own copy before any tile is placed.
void MapCfg::Calc() {
  Center = {};
  for (size_t i = 0; i < eMapDirMax; i++) Center += Prefabs[i] * (1.f / static_cast<int>(eMapDirMax));
  const Vector3 up = Prefabs[eMapDirLeftUp] - Prefabs[eMapDirBottomLeft];
  UpDir = up.Normalized();
  RightDir = (Prefabs[eMapDirRightBottom] - Prefabs[eMapDirBottomLeft]).Normalized();
  GridMoveDist = up.Length();
}

// --- Places ---

Vector2 DungeonMap::TransPosToWorldPos(Vector2 tile) const {
  const Vector3 at = m_cfg.Center + (m_cfg.UpDir * tile.y + m_cfg.RightDir * tile.x) * m_cfg.GridMoveDist;
  return {at.x, at.z};
}

static Vector2 ToVector(GridPoint point) { return {static_cast<float>(point.x), static_cast<float>(point.y)}; }

Vector3 DungeonMap::TileCenter(GridPoint tile) const {
  const Vector2 at = TransPosToWorldPos(ToVector(tile));
  return InWorld({at.x, 0, at.y});
}

Vector3 DungeonMap::InWorld(Vector3 place) const {
  const Vector3 moved = place + MapMovedToCenter;
  // Moves first, since the move is measured unscaled: with the middle at x 30 and scale 2, x 45
  // becomes 30. Heights are not scaled.
  return {moved.x * m_cfg.Scale, moved.y, moved.z * m_cfg.Scale};
}

void DungeonMap::CalcTerrainSize(int32_t& width, int32_t& height, float gridWidth) const {
  // Without a usable width both values stay as the caller set them.
  if (gridWidth <= 0) return;
  width = static_cast<int32_t>(MapBound.size.x / gridWidth);
  height = static_cast<int32_t>(MapBound.size.z / gridWidth);
}

// --- Walls ---

void DungeonMap::Generate(const Generator2D& layout, const MapCfg& cfg) {
  *this = {};
  m_layout = layout;
  m_cfg = cfg;
  m_cfg.Calc();
  for (int32_t y = 0; y < layout.grid.Height(); y++)
    for (int32_t x = 0; x < layout.grid.Width(); x++) {
      if (!layout.HasTile({x, y})) continue;
      PlaceWall({x, y});
      m_usedTile.push_back(layout.grid.GetIndex({x, y}));
    }
  // This copy can shrink as tiles are handed out, while m_usedTile keeps them all.
  m_canUseTiles = m_usedTile;
  Vector3 low, high; // the middle of the world always belongs to it
  for (const Piece& piece : pieces) {
    const Bounds& bounds = m_cfg.bounds[static_cast<size_t>(piece.prefab)];
    const Vector3 from = piece.position + bounds.Min(), to = piece.position + bounds.Max();
    low = {std::min(low.x, from.x), std::min(low.y, from.y), std::min(low.z, from.z)};
    high = {std::max(high.x, to.x), std::max(high.y, to.y), std::max(high.z, to.z)};
  }
  MapBound = {(low + high) * 0.5f, high - low};
  MapMovedToCenter = {-MapBound.center.x, 0, -MapBound.center.z};
}

DungeonMap::Neighbours DungeonMap::CheckNeigbhour(GridPoint tile) const {
  Neighbours has{};
  for (size_t i = 0; i < has.size(); i++) has[i] = m_layout.HasTile(tile + kNeighbors[i]);
  return has;
}

// Which piece stands at each place. At corners a wall goes straight on, turns, or meets that of another tile.
static std::array<int32_t, eMapDirMax> ChoosePieces(const std::array<bool, eMapDirMax>& has) {
  const auto corner = [](int32_t number) { return eMapDirMax + number; };
  const bool left = has[eMapDirLeft], up = has[eMapDirUp], right = has[eMapDirRight], bottom = has[eMapDirBottom];
  std::array<int32_t, eMapDirMax> piece;
  piece.fill(kNoPiece);
  for (const int32_t side : {eMapDirLeft, eMapDirUp, eMapDirRight, eMapDirBottom})
    if (!has[static_cast<size_t>(side)]) piece[static_cast<size_t>(side)] = side;

  // Where a wall goes straight on over two tiles, only one of them fills the shared corner, or two
  // pieces would stand there. Along the top it is the right tile, with its up piece; the left one
  // leaves its up right corner empty.
  if (!up) piece[eMapDirLeftUp] = has[eMapDirLeftUp] ? corner(3) : left ? eMapDirUp : eMapDirLeftUp;

  if (!up && !right) piece[eMapDirUpRight] = eMapDirUpRight;
  if (!up && right && has[eMapDirUpRight]) piece[eMapDirUpRight] = corner(2);
  // Along the right side the lower of two tiles fills the shared corner.
  if (up && !right && !has[eMapDirUpRight]) piece[eMapDirUpRight] = eMapDirRight;

  // With a tile on the right and none diagonally below, the corner is left to that tile, which
  // fills it as its own bottom left.
  if (!bottom) piece[eMapDirRightBottom] = has[eMapDirRightBottom] ? corner(1) : right ? kNoPiece : eMapDirRightBottom;

  if (!left && !bottom) piece[eMapDirBottomLeft] = eMapDirBottomLeft;
  // Along the left side it is the upper tile that fills the shared corner.
  if (!left && bottom && !has[eMapDirBottomLeft]) piece[eMapDirBottomLeft] = eMapDirLeft;
  if (left && !bottom) piece[eMapDirBottomLeft] = has[eMapDirBottomLeft] ? corner(0) : eMapDirBottom;
  return piece;
}

void DungeonMap::PlaceWall(GridPoint tile) {
  const std::array<int32_t, eMapDirMax> placed = ChoosePieces(CheckNeigbhour(tile));
  // Prefabs lie around tile (0, 0), so only the distance from that tile is added.
  const Vector2 offset = TransPosToWorldPos(ToVector(tile)) - TransPosToWorldPos({});
  std::array<Vector3, eMapDirMax> slots;
  for (size_t i = 0; i < slots.size(); i++) {
    slots[i] = {offset.x + m_cfg.Prefabs[i].x, 0, offset.y + m_cfg.Prefabs[i].z};
    if (placed[i] == kNoPiece) continue;
    // The height belongs to the chosen piece, which may stand at another place than its own, as
    // the up piece does at a corner.
    const float height = m_cfg.Prefabs[static_cast<size_t>(placed[i])].y;
    pieces.push_back({placed[i], slots[i] + Vector3{0, height, 0}, tile});
  }
  AddWallLines(slots, placed);
}

void DungeonMap::AddWallLines(const std::array<Vector3, eMapDirMax>& slots,
                              const std::array<int32_t, eMapDirMax>& placed) {
  const Vector3 decrease{0, 0, m_cfg.WallDecrease}, increase{0, 0, m_cfg.WallIncrease};
  struct Side {
    eMapDir side, from, to;
    bool decreased;
  };
  static constexpr Side kSides[] = {{eMapDirLeft, eMapDirBottomLeft, eMapDirLeftUp, true},
                                    {eMapDirBottom, eMapDirBottomLeft, eMapDirRightBottom, false},
                                    {eMapDirUp, eMapDirUpRight, eMapDirLeftUp, true},
                                    {eMapDirRight, eMapDirUpRight, eMapDirRightBottom, false}};
  for (const Side& side : kSides) {
    if (placed[side.side] == kNoPiece) continue;
    for (const eMapDir end : {side.from, side.to}) {
      linePoints.push_back(slots[end] + (side.decreased ? decrease : increase));
      BorderLinePoints.push_back(slots[end]);
    }
  }
  // A corner piece belongs to no side, so it gets a short line of its own along z;
  // BorderLinePoints takes nothing from it.
  for (size_t i = 0; i < slots.size(); i++)
    if (placed[i] >= eMapDirMax) linePoints.insert(linePoints.end(), {slots[i] + decrease, slots[i] + increase});
}

std::vector<Vector3> DungeonMap::GetBorderPoints(float fLineLength) const {
  std::vector<Vector3> points;
  for (size_t i = 1; i < BorderLinePoints.size(); i += 2) {
    const Vector3 from = BorderLinePoints[i - 1], way = BorderLinePoints[i] - from;
    // A line of 7.5 at spacing 3 gives points at 0 and 3, then its end at 7.5. A line shorter than
    // the spacing gives only its end.
    const auto count = fLineLength > 0 ? static_cast<int32_t>(way.Length() / fLineLength) : 0;
    for (int32_t k = 0; k < count; k++)
      points.push_back(from + way.Normalized() * (fLineLength * static_cast<float>(k)));
    points.push_back(BorderLinePoints[i]);
  }
  return points;
}

// --- Places for those who live there ---

bool DungeonMap::RandomGetWalkableTile(bool bRemove, Spot& spot) {
  constexpr int32_t kIndexes = 5; // a tile
  if (m_usedTile.empty()) return false;
  Vector2 tile;
  if (const auto left = static_cast<int32_t>(m_canUseTiles.size())) {
    const auto index = Random::Range(0, left);
    const int32_t id = m_canUseTiles[static_cast<size_t>(index)];
    if (bRemove) m_canUseTiles.erase(m_canUseTiles.begin() + index);
    spot.tileIdx = id * kIndexes;
    tile = ToVector(m_layout.grid.PointAt(id));
  } else {
    tile = BetweenTiles(spot.tileIdx);
  }
  spot.position = TransPosToWorldPos(tile);
  const float reach = m_cfg.GridMoveDist / 7.5f;
  spot.position.x += Random::Range(-reach, reach);
  spot.position.y += Random::Range(-reach, reach);
  const Vector3 place = InWorld({spot.position.x, 0, spot.position.y});
  spot.position = {place.x, place.z};
  return true;
}

// Somewhere on the way from a tile to one beside it.
Vector2 DungeonMap::BetweenTiles(int32_t& tileIdx) {
  constexpr int64_t kIndexes = 100000; // a tile
  const int32_t id = m_usedTile[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(m_usedTile.size())))];
  // The count makes repeated requests for a tile differ: the third for tile 12 gives 1200002. The
  // product is formed in 64 bits; from tile 21475 on, the mask cuts it down to a number that is
  // not negative.
  tileIdx = static_cast<int32_t>((id * kIndexes + m_dicTileIndex[id]++) & INT32_MAX);
  const GridPoint tile = m_layout.grid.PointAt(id);
  const Neighbours has = CheckNeigbhour(tile);
  std::vector<GridPoint> beside;
  for (size_t i = 0; i < has.size(); i++) {
    // The modulo lets the last corner, bottom left, find left as its second side.
    const bool open = i % 2 == 0 || (has[i - 1] && has[(i + 1) % has.size()]); // a way across a corner needs both sides
    if (has[i] && open) beside.push_back(kNeighbors[i]);
  }
  if (beside.empty()) return ToVector(tile);
  const Vector2 way = ToVector(beside[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(beside.size())))]);
  const float length = way.Length();
  return ToVector(tile) + way * (Random::Range(0.f, length) / length);
}

} // namespace orvane
