#include "mapgen/caves/walkable_path.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace orvane {

namespace {

using OpenTiles = Grid2D<uint8_t>; // that can be walked on

// Picked tiles that touch, and from where the trail would go to them.
struct Segment {
  std::vector<GridPoint> tiles;
  GridPoint low, high; // around all of them

  int32_t distance = std::numeric_limits<int32_t>::max(); // squared, of the best pair so far
  GridPoint from, to;
  size_t compared = 0; // tiles of the trail

  void Add(GridPoint tile) {
    if (tiles.empty()) low = high = tile;
    low = {std::min(low.x, tile.x), std::min(low.y, tile.y)};
    high = {std::max(high.x, tile.x), std::max(high.y, tile.y)};
    tiles.push_back(tile);
  }
  bool IsNearer(GridPoint tile) const { // than the best pair, perhaps
    const int32_t x = std::max({low.x - tile.x, tile.x - high.x, 0}),
                  y = std::max({low.y - tile.y, tile.y - high.y, 0});
    return x * x + y * y < distance;
  }
};

} // namespace

// At most two tiles, just left of the middle.
static void PickMiddle(int32_t start, int32_t end, int32_t row, std::vector<GridPoint>& picked) {
  constexpr int32_t kLeft = 2;
  const int32_t middle = start - kLeft + (end - start) / 2;
  for (int32_t x = std::max(middle, start); x <= std::min(middle + 1, end); x++) picked.push_back({x, row});
}

static std::vector<GridPoint> WalkableFilter(const OpenTiles& tiles) {
  std::vector<GridPoint> picked;
  for (int32_t y = 0; y < tiles.Height(); y++)
    for (int32_t x = 0; x < tiles.Width(); x++) {
      if (!tiles[{x, y}]) continue;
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
  const Vector2 step = line * (1 / length);
  const auto count = static_cast<int32_t>(length / step.Length());
  for (int32_t i = 1; i <= count; i++) {
    const Vector2 at = step * static_cast<float>(i);
    const GridPoint tile{static_cast<int32_t>(static_cast<float>(from.x) + at.x),
                         static_cast<int32_t>(static_cast<float>(from.y) + at.y)};
    if (!tiles[tile]) return false;
    if (way) way->push_back(tile);
  }
  return true;
}

// Looks only at those tiles of the trail that are new since the last time.
static void FindNearest(const OpenTiles& tiles, const std::vector<GridPoint>& trail, Segment& branch) {
  for (; branch.compared < trail.size(); branch.compared++) {
    const GridPoint from = trail[branch.compared];
    if (!branch.IsNearer(from)) continue;
    for (const GridPoint to : branch.tiles) {
      const int32_t x = to.x - from.x, y = to.y - from.y, distance = x * x + y * y;
      if (distance >= branch.distance || (distance > 0 && !StraightWay(tiles, from, to, nullptr))) continue;
      branch.distance = distance;
      branch.from = from;
      branch.to = to;
    }
  }
}

// The nearest first. What no straight way reaches stays out.
static void MergeSegments(const OpenTiles& tiles, std::vector<Segment>& branches, std::vector<GridPoint>& trail) {
  while (!branches.empty()) {
    for (Segment& branch : branches) FindNearest(tiles, trail, branch);
    const auto nearest = std::ranges::min_element(branches, {}, &Segment::distance);
    if (nearest->distance == std::numeric_limits<int32_t>::max()) return;
    trail.insert(trail.end(), nearest->tiles.begin(), nearest->tiles.end());
    if (nearest->distance > 0) StraightWay(tiles, nearest->from, nearest->to, &trail);
    branches.erase(nearest);
  }
}

std::vector<GridPoint> CalcWalkablePath(const TileMeshData& tiles) {
  OpenTiles open(tiles.Size());
  for (const TileMeshData::TileInfo& tile : tiles.Tiles()) open[tile.At()] = tile.m_bWalkable;
  std::vector<Segment> segments = FormSegments(WalkableFilter(open), open.Size());
  if (segments.empty()) return {};
  const auto largest = std::ranges::max_element(segments, {}, [](const Segment& s) { return s.tiles.size(); });
  std::vector<GridPoint> trail = std::move(largest->tiles);
  segments.erase(largest);
  MergeSegments(open, segments, trail);
  return trail;
}

} // namespace orvane
