/*
 * Lays a trail along the middle of the floor. CalcWalkablePath picks tiles from each row, groups
 * those that touch into segments, starts with the largest and lets TrailJoiner connect the others
 * by straight ways over open tiles. CalcSidePaths then leads from given places to the nearest tile
 * of a finished trail. The results are collections of tiles, not in walking order, and may hold a
 * tile twice.
 */
#include "mapgen/caves/walkable_path.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace orvane {

namespace {

using OpenTiles = Grid2D<uint8_t>; // that can be walked on

// Picked tiles that touch, and the nearest straight way to them from the trail.
struct Segment {
  // Larger than any real distance, so a segment without a way, or one emptied after joining, comes
  // last in the search for the nearest.
  static constexpr int32_t kNone = std::numeric_limits<int32_t>::max();
  std::vector<GridPoint> tiles;
  GridPoint low, high; // around all of them

  int32_t distance = kNone; // squared
  GridPoint from, to;
  // The trail grows only at its end, so the tiles before this one need no second look.
  size_t compared = 0; // tiles of the trail

  void Add(GridPoint tile) {
    if (tiles.empty()) low = high = tile;
    low = {std::min(low.x, tile.x), std::min(low.y, tile.y)};
    high = {std::max(high.x, tile.x), std::max(high.y, tile.y)};
    tiles.push_back(tile);
  }
  int32_t DistanceTo(GridPoint tile) const { // at least so far
    // Measured to the box: with x from 4 to 8, a tile at x = 1 is 3 away, and one inside is 0. No
    // tile of the segment can be nearer.
    const int32_t x = std::max({low.x - tile.x, tile.x - high.x, 0}),
                  y = std::max({low.y - tile.y, tile.y - high.y, 0});
    return x * x + y * y;
  }
};

// A tile seen from another one.
struct Step {
  GridPoint way;
  int32_t distance = 0; // squared
};

} // namespace

// At most two tiles, just left of the middle.
static void PickMiddle(int32_t start, int32_t end, int32_t row, std::vector<GridPoint>& picked) {
  constexpr int32_t kLeft = 2;
  // A run from 10 to 20 gives 13 and 14. The limits below cut off what lies before the run: three
  // or four tiles give one pick, and one or two give none.
  const int32_t middle = start - kLeft + (end - start) / 2;
  for (int32_t x = std::max(middle, start); x <= std::min(middle + 1, end); x++) picked.push_back({x, row});
}

static std::vector<GridPoint> WalkableFilter(const OpenTiles& tiles) {
  std::vector<GridPoint> picked;
  for (int32_t y = 0; y < tiles.Height(); y++)
    for (int32_t x = 0; x < tiles.Width(); x++) {
      if (!tiles[{x, y}]) continue;
      // The inner loop moves x to the end of the run, so the outer one goes on behind it.
      const int32_t start = x;
      while (tiles.Get({x + 1, y})) x++;
      PickMiddle(start, x, y, picked);
    }
  return picked;
}

// A tile belongs to the first segment that it touches, and does not join two.
static std::vector<Segment> FormSegments(const std::vector<GridPoint>& picked, GridPoint size) {
  std::vector<Segment> segments;
  Grid2D<int32_t> owner(size, -1);
  for (const GridPoint tile : picked) {
    // One past the last segment stands for no neighbour; any owner found is smaller, and the
    // smallest wins.
    int32_t first = static_cast<int32_t>(segments.size());
    for (int32_t x = -1; x <= 1; x++)
      for (int32_t y = -1; y <= 1; y++)
        if (const int32_t near = owner.Get(tile + GridPoint{x, y}, -1); near >= 0) first = std::min(first, near);
    if (first == static_cast<int32_t>(segments.size())) segments.emplace_back();
    segments[static_cast<size_t>(first)].Add(tile);
    owner[tile] = first;
  }
  return segments;
}

// All tiles on the straight way behind the first; false when one of them cannot be walked on.
static bool StraightWay(const OpenTiles& tiles, GridPoint from, GridPoint to, std::vector<GridPoint>* way) {
  const Vector2 line{static_cast<float>(to.x - from.x), static_cast<float>(to.y - from.y)};
  const float length = line.Length();
  // The two tiles must differ, or this divides by zero; callers check for a distance above 0. The
  // step is one tile long, so (2, 2) to (5, 2) visits (3, 2), (4, 2) and (5, 2).
  const Vector2 step = line * (1 / length);
  const auto count = static_cast<int32_t>(length / step.Length());
  for (int32_t i = 1; i <= count; i++) {
    const Vector2 at = step * static_cast<float>(i);
    const GridPoint tile{static_cast<int32_t>(static_cast<float>(from.x) + at.x),
                         static_cast<int32_t>(static_cast<float>(from.y) + at.y)};
    if (!tiles[tile]) return false;
    // Tiles are added before the rest of the way is known, so callers test a way with null first
    // and collect it afterwards.
    if (way) way->push_back(tile);
  }
  return true;
}

// --- Joining them ---

static constexpr int32_t kNear = 12, kFarthest = 64; // tiles

// The nearest first.
static std::vector<Step> StepsAround() {
  std::vector<Step> steps;
  for (int32_t y = -kNear; y <= kNear; y++)
    for (int32_t x = -kNear; x <= kNear; x++)
      if (x * x + y * y <= kNear * kNear) steps.push_back({{x, y}, x * x + y * y});
  // With near tiles first, Try rejects most later ones by distance alone and need not walk the
  // way. The stable sort keeps the order of ties fixed.
  std::ranges::stable_sort(steps, {}, &Step::distance);
  return steps;
}

namespace {

// Lets the trail grow by the nearest segment until no straight way leads on. Each new tile of it looks around, and only
// while nobody is near are those farther away compared: so the work grows with the floor alone.
class TrailJoiner {
public:
  TrailJoiner(const OpenTiles& open, std::vector<Segment>& branches)
      : m_open(open), m_branches(branches), m_owner(open.Size(), -1) {
    for (size_t i = 0; i < branches.size(); i++)
      for (const GridPoint tile : branches[i].tiles) m_owner[tile] = static_cast<int32_t>(i);
  }

  // Works once per object, since the trail is moved out at the end.
  std::vector<GridPoint> JoinTo(const std::vector<GridPoint>& first) {
    Add(first);
    while (!m_branches.empty()) {
      auto nearest = std::ranges::min_element(m_branches, {}, &Segment::distance);
      // Up to kNear, LookAround has found the nearest way already. Beyond it a nearer one may
      // exist that was not compared, so all remaining branches are brought up to date before the
      // choice.
      if (nearest->distance > kNear * kNear) {
        for (Segment& branch : m_branches) LookFar(branch);
        nearest = std::ranges::min_element(m_branches, {}, &Segment::distance);
      }
      // What is left cannot be reached by a straight way and stays off the trail.
      if (nearest->distance == Segment::kNone) break;
      // The slot is emptied but not erased, because m_owner refers to branches by their position.
      Segment branch = std::exchange(*nearest, {});
      // A distance of 0 means that the trail already covers one of its tiles, so no way is needed.
      if (branch.distance > 0) StraightWay(m_open, branch.from, branch.to, &branch.tiles);
      Add(branch.tiles);
    }
    return std::move(m_trail);
  }

private:
  void Add(const std::vector<GridPoint>& tiles) {
    // All owners are cleared before any tile looks around; otherwise the tiles would find their
    // own emptied branch and give it a distance again.
    for (const GridPoint tile : tiles) m_owner[tile] = -1;
    for (const GridPoint tile : tiles) LookAround(tile);
    m_trail.insert(m_trail.end(), tiles.begin(), tiles.end());
  }

  void LookAround(GridPoint from) {
    for (const Step& step : m_around)
      if (const int32_t owner = m_owner.Get(from + step.way, -1); owner >= 0)
        Try(m_branches[static_cast<size_t>(owner)], from, from + step.way, step.distance);
  }

  void LookFar(Segment& branch) const {
    if (branch.tiles.empty()) return; // joined
    for (; branch.compared < m_trail.size(); branch.compared++) {
      const GridPoint from = m_trail[branch.compared];
      // A tile skipped here need not come back, as the distance of a branch only shrinks. At a
      // distance of 200, a tile whose box distance is 225 cannot help.
      if (branch.DistanceTo(from) >= std::min(branch.distance, kFarthest * kFarthest)) continue;
      for (const GridPoint to : branch.tiles) {
        const int32_t x = to.x - from.x, y = to.y - from.y;
        Try(branch, from, to, x * x + y * y);
      }
    }
  }

  void Try(Segment& branch, GridPoint from, GridPoint to, int32_t distance) const {
    // The cheap comparison comes first, and among equal distances the first one found stays.
    if (distance >= branch.distance || (distance > 0 && !StraightWay(m_open, from, to, nullptr))) return;
    branch.distance = distance;
    branch.from = from;
    branch.to = to;
  }

  const OpenTiles& m_open;
  const std::vector<Step> m_around = StepsAround();
  std::vector<Segment>& m_branches;
  Grid2D<int32_t> m_owner; // by the segments that are left
  std::vector<GridPoint> m_trail;
};

} // namespace

static OpenTiles OpenTilesOf(const TileMeshData& tiles) {
  OpenTiles open(tiles.Size());
  // Places without ground are not among the tiles and remain closed.
  for (const TileMeshData::TileInfo& tile : tiles.Tiles()) open[tile.At()] = tile.m_bWalkable;
  return open;
}

std::vector<GridPoint> CalcWalkablePath(const TileMeshData& tiles) {
  const OpenTiles open = OpenTilesOf(tiles);
  std::vector<Segment> segments = FormSegments(WalkableFilter(open), open.Size());
  if (segments.empty()) return {};
  const auto largest = std::ranges::max_element(segments, {}, [](const Segment& s) { return s.tiles.size(); });
  // Taken out before TrailJoiner is built, so that it does not register these tiles as a branch
  // still to be joined.
  const std::vector<GridPoint> first = std::exchange(*largest, {}).tiles;
  return TrailJoiner(open, segments).JoinTo(first);
}

std::vector<GridPoint> CalcSidePaths(const TileMeshData& tiles, const std::vector<GridPoint>& trail,
                                     const std::vector<Vector3>& places) {
  const OpenTiles open = OpenTilesOf(tiles);
  std::vector<GridPoint> ways;
  for (const Vector3& place : places) {
    const GridPoint from = tiles.PosToTile(place);
    // A place beyond the map or on rock gets no way.
    if (!open.Get(from)) continue;
    // Trail tiles 64 or more away are out of reach from the start.
    int32_t nearest = kFarthest * kFarthest;
    GridPoint to = from;
    for (const GridPoint tile : trail) {
      const int32_t x = tile.x - from.x, y = tile.y - from.y, distance = x * x + y * y;
      if (distance >= nearest || (distance > 0 && !StraightWay(open, from, tile, nullptr))) continue;
      nearest = distance;
      to = tile;
    }
    // Either the place is on the trail already or no straight way was found.
    if (to == from) continue;
    // StraightWay leaves out the tile it starts from, so it is added here.
    ways.push_back(from);
    StraightWay(open, from, to, &ways);
  }
  return ways;
}

} // namespace orvane
