// Path searches over cells and maps.
#include "engine/world/a_star.h"

#include "engine/core/number.h"
#include "engine/world/jump_grid.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <unordered_map>
#include <utility>

namespace orvane {

// Keeps one grid of blocked cells for the scene and answers walks over it, and finds routes over
// the graph of maps. Init fills the grid and GenBoundGrid changes it later. FindPath, TryLineTest
// and TryLineTestNoNull share TryStraight as their first step and differ in what they do once the
// straight way fails: search around, slide along an axis, or stay. FindGraphPath uses no cells,
// but maxRoute limits it as it limits the search over the grid.
int32_t AStar::maxRoute = 0xFFFFF;

// --- The grid ---

namespace {
struct Grid : JumpGrid {         // its open cells were walkable once, beside another one: searches go on from them
  std::vector<uint8_t> blockers; // a cell is blocked while it has any

  // The cell has to lie in the grid; callers check that with Holds first.
  uint8_t& Blockers(GridCell at) { return blockers[Index(at)]; }
  void OpenWithNeighbours(GridCell at) {
    // A free cell is opened together with its free neighbours, diagonal ones included. One with no
    // free neighbour stays unopened, as no step leads out of it.
    if (Blockers(at)) return;
    for (int y = at.y - 1; y <= at.y + 1; y++)
      for (int x = at.x - 1; x <= at.x + 1; x++) {
        const GridCell other{static_cast<int16_t>(x), static_cast<int16_t>(y)};
        if (other == at || !Holds(x, y) || Blockers(other)) continue;
        Open(at);
        Open(other);
      }
  }
};
} // namespace

static Grid s_grid;

bool AStar::Init(int32_t width, int32_t depth, const std::function<bool(int32_t, int32_t)>& isBlocked) {
  Release();
  // Cells are stored as int16_t. The limit also lets the int16_t loops below reach their end
  // without overflowing.
  if (width <= 0 || depth <= 0 || width > INT16_MAX || depth > INT16_MAX) return false;
  s_grid.Resize(width, depth);
  s_grid.blockers.reserve(static_cast<size_t>(width) * static_cast<size_t>(depth));
  // Filled row after row, so cell (x, z) lands at z * width + x; Index has to count the same way.
  for (int32_t z = 0; z < depth; z++)
    for (int32_t x = 0; x < width; x++) s_grid.blockers.push_back(isBlocked(x, z));
  // A second pass, as opening a cell looks at neighbours in the next row, whose blockers must be
  // filled in already.
  for (int16_t z = 0; z < depth; z++)
    for (int16_t x = 0; x < width; x++) s_grid.OpenWithNeighbours({x, z});
  return true;
}

void AStar::Release() { s_grid = {}; }

bool AStar::IsBlock(int32_t x, int32_t y) {
  if (s_grid.IsEmpty()) return false;
  // Once there is a grid, what lies outside it counts as blocked.
  return !s_grid.Holds(x, y) || s_grid.Blockers({static_cast<int16_t>(x), static_cast<int16_t>(y)});
}

bool AStar::IsBlock(Vector2 place) { return IsBlock(Saturate<int32_t>(2 * place.x), Saturate<int32_t>(2 * place.y)); }

static GridCell CellOf(float x, float y) { return {Saturate<int16_t>(2 * x), Saturate<int16_t>(2 * y)}; }

void AStar::GenBoundGrid(float x1, float y1, float x2, float y2, bool bAddOrRemove) {
  const GridCell low = CellOf(x1, y1), high = CellOf(x2, y2);
  // A rectangle that reaches past the grid is ignored as a whole, not cut off. The high cell is
  // left out: from 1 to 3 along x covers the cells 2 to 5.
  if (s_grid.IsEmpty() || low.x < 0 || low.y < 0 || !s_grid.Holds(high.x - 1, high.y - 1)) return;
  for (int16_t x = low.x; x < high.x; x++) {
    for (int16_t y = low.y; y < high.y; y++) {
      uint8_t& blockers = s_grid.Blockers({x, y});
      // Holds the count within 0 and 255. Without this, one more blocker at 255 would wrap to 0
      // and free the cell, and freeing at 0 would block it.
      if (bAddOrRemove ? blockers < UINT8_MAX : blockers > 0)
        blockers = static_cast<uint8_t>(blockers + (bAddOrRemove ? 1 : -1));
      // Matters after freeing, when the cell may be walkable for the first time. After blocking it
      // returns at once.
      s_grid.OpenWithNeighbours({x, y});
    }
  }
}

static void Move(GridCell& cell, int x, int y) {
  cell.x = static_cast<int16_t>(cell.x + x);
  cell.y = static_cast<int16_t>(cell.y + y);
}

// --- Straight lines ---

static SearchNode NodeAt(GridCell cell) { return {cell.x, cell.y, {}}; }

// Looks every half unit. What a creature already stands in does not hold it.
static eLineTestResult TestSamples(float x1, float y1, float x2, float y2, std::vector<SearchNode>& nodes) {
  const float dx = x2 - x1, dy = y2 - y1, distance = std::hypot(dx, dy);
  // The share of the line that half a unit makes up, or 0 for a line too short to divide by. A
  // distance of 5 gives 0.1 and 10 steps, of which 1 to 9 are looked at; the end itself is not.
  const float scale = distance > 0.00001f ? 0.5f / distance : 0;
  const int32_t count = Saturate<int16_t>(2 * distance);
  for (int32_t i = 1; i < count; i++) {
    const float way = scale * static_cast<float>(i);
    const GridCell cell = CellOf(x1 + dx * way, y1 + dy * way);
    // The first three samples, up to 1.5 units from the start, are not tested, which lets a walker
    // out of a blocked cell.
    if (i > 3 && AStar::IsBlock(cell.x, cell.y)) return eFailed;
    nodes.push_back(NodeAt(cell));
  }
  return eSucess;
}

// From cell to cell, both ends left out.
static eLineTestResult TestCells(GridCell start, GridCell goal, std::vector<SearchNode>& nodes) {
  const int32_t dx = std::abs(goal.x - start.x), dy = std::abs(goal.y - start.y);
  const int x = goal.x > start.x ? 1 : -1, y = goal.y > start.y ? 1 : -1;
  // The longer axis leads, one cell per step; equal distances go along y.
  const bool alongX = dx > dy;
  const int32_t length = alongX ? dx : dy, aside = alongX ? dy : dx;
  GridCell cell = start;
  int32_t error = 0;
  for (int32_t i = 1; i < length; i++) {
    alongX ? Move(cell, x, 0) : Move(cell, 0, y);
    if (AStar::IsBlock(cell.x, cell.y)) return alongX ? eTryX : eTryY;
    nodes.push_back(NodeAt(cell));
    error += aside;
    // Steps aside once the gathered error reaches half the length. From (0, 0) to (4, 2) the error
    // is 2 after the first step, so y moves on and the error drops to -2; the nodes are (1, 0),
    // (2, 1) and (3, 1).
    if (2 * error < length) continue;
    error -= length;
    alongX ? Move(cell, 0, y) : Move(cell, x, 0);
  }
  return eSucess;
}

eLineTestResult AStar::LineTest(float x1, float y1, float x2, float y2, GridPath& path, bool bUseCross) {
  std::vector<SearchNode> nodes{path ? *path : NodeAt(CellOf(x1, y1))};
  const GridCell start{nodes[0].x, nodes[0].y}, goal = CellOf(x2, y2);
  // Reported as a failure although nothing blocks; the path then holds just the start node.
  if (goal == start) {
    path = GridPath(std::move(nodes));
    return eFailed;
  }
  const eLineTestResult result = bUseCross ? TestSamples(x1, y1, x2, y2, nodes) : TestCells(start, goal, nodes);
  // The goal's own cell is not among the nodes, so the last one before it carries the exact goal.
  // For neighbouring cells that is the start node.
  if (result == eSucess) nodes.back().position = {x2, y2};
  path = GridPath(std::move(nodes));
  return result;
}

// --- Around what blocks ---

static GridPath PathAlong(const std::vector<GridCell>& cells, SearchPosition end) {
  std::vector<SearchNode> nodes;
  nodes.reserve(cells.size());
  for (const GridCell cell : cells) nodes.push_back(NodeAt(cell));
  // Needs at least one cell, which FindPath makes sure of.
  nodes.back().position = end;
  return GridPath(std::move(nodes));
}

// The straight way, or what is left of it; a walker whose cell is blocked may leave it along a sampled line.
static std::optional<eFindResult> TryStraight(float x1, float y1, float x2, float y2, GridPath& path,
                                              eLineTestResult& result) {
  const GridCell start = CellOf(x1, y1), goal = CellOf(x2, y2);
  result = AStar::LineTest(x1, y1, x2, y2, path, false);
  if (result == eSucess) return eFR_Straight;
  // No value means that the caller decides, with the result telling which axis was blocked. The
  // sampled line is tried just for a blocked start and a free goal.
  if (!AStar::IsBlock(start.x, start.y) || AStar::IsBlock(goal.x, goal.y)) return std::nullopt;
  return AStar::LineTest(x1, y1, x2, y2, path, true) == eSucess ? eFR_Straight : eFR_Block;
}

eFindResult AStar::FindPath(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  const GridCell start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.IsEmpty() || !s_grid.Holds(start.x, start.y) || !s_grid.Holds(goal.x, goal.y) || start == goal)
    return eFR_Curve;
  if (const std::vector<GridCell> way = s_grid.FindWay(start, goal, maxRoute); !way.empty())
    path = PathAlong(way, {x2, y2});
  else
    LineTest(x1, y1, x2, y2, path, false); // at least up to what blocks
  return eFR_Curve;
}

eFindResult AStar::TryLineTest(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  // The line ran mainly along x, so only its x part is tried: from (0, 0) to (4, 2) the slide ends
  // at (4, 0).
  if (result == eTryX && LineTest(x1, y1, x2, y1, path, false) == eSucess) return eFR_Slide;
  if (result == eTryY && LineTest(x1, y1, x1, y2, path, false) == eSucess) return eFR_Slide;
  const GridCell start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.IsEmpty() || !s_grid.Holds(start.x, start.y) || !s_grid.Holds(goal.x, goal.y)) return eFR_Curve;
  // An empty path tells the caller that there is no way on, unless start and goal share a cell.
  path = start == goal ? GridPath({NodeAt(start)}) : GridPath();
  return eFR_Curve;
}

eFindResult AStar::TryLineTestNoNull(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  const GridCell start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.IsEmpty() || !s_grid.Holds(start.x, start.y) || !s_grid.Holds(goal.x, goal.y)) return eFR_Curve;
  // Unlike TryLineTest, leaves a path of the start node where no straight way was found.
  path = GridPath({NodeAt(start)});
  return start == goal ? eFR_Curve : eFR_Block;
}

// --- From map to map ---

// Every step costs the same, so the first way found is one of the shortest.
void AStar::FindGraphPath(GraphNode& start, GraphNode& end, MapRoute& path) {
  if (&start == &end) return;
  // Both the visited set and the way back. The start has no predecessor, which ends the walk back
  // from the goal.
  std::unordered_map<const GraphNode*, const GraphNode*> before{{&start, nullptr}};
  std::vector<const GraphNode*> open{&start};
  int32_t looked = 0;
  // The list is a queue that is read by index, as adding to it may move its elements. The limit is
  // tested between maps, so the neighbours of one map are looked at in full.
  for (size_t next = 0; next < open.size() && looked <= maxRoute; next++) {
    if (open[next] == &end) {
      std::vector<uint32_t> maps;
      // Gathered from the goal backwards, then turned round: 3, 2, 1 becomes 1, 2, 3.
      for (const GraphNode* at = &end; at; at = before[at]) maps.push_back(at->index);
      std::reverse(maps.begin(), maps.end());
      path = MapRoute(std::move(maps));
      return;
    }
    for (const GraphNode* neighbour : open[next]->inNeighbors) {
      looked++;
      // Fails for a map already seen, which keeps its first and shortest way and stops cycles from
      // running on.
      if (before.try_emplace(neighbour, open[next]).second) open.push_back(neighbour);
    }
  }
}

} // namespace orvane
