// Path searches over cells and maps.
#include "engine/world/a_star.h"

#include "engine/core/number.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstdlib>
#include <unordered_map>
#include <utility>

namespace orvane {

int32_t AStar::maxRoute = 0xFFFFF;

// --- The grid ---

namespace {

struct Point {
  int16_t x = -1, y = -1;
  bool operator==(const Point&) const = default;
};
const Point kNowhere;

// The eight steps to a neighbour, and none, as at the start of a way.
struct Step {
  int8_t x, y;
};
constexpr Step kSteps[] = {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}, {0, 0}};
constexpr uint8_t kNoStep = 8;
constexpr uint8_t Back(uint8_t step) { return static_cast<uint8_t>(7 - step); }

struct Cell {
  uint32_t search = 0; // the last that came here, twice, and 1 once it went on; what older ones left counts for nothing
  int32_t cost = 0;    // of the way from the start
  Point next;          // of the open cells with the same estimate
  uint8_t from = kNoStep;
  uint8_t ways = 0;     // steps to neighbours that are open, a bit for each
  uint8_t blockers = 0; // blocked while there are any
  bool open = false;    // was walkable once, beside a walkable one: searches go on from here
};
static_assert(sizeof(Cell) == 16);

struct Grid {
  int32_t width = 0, depth = 0;
  std::vector<Cell> cells;
  uint32_t search = 0;

  bool Holds(int32_t x, int32_t y) const { return x >= 0 && y >= 0 && x < width && y < depth; }
  Cell& operator[](Point p) { return cells[static_cast<size_t>(p.x + p.y * width)]; }

  template <class F> void ForNeighbours(Point p, F call) {
    for (uint8_t step = 0; step < kNoStep; step++) {
      const int32_t x = p.x + kSteps[step].x, y = p.y + kSteps[step].y;
      if (Holds(x, y)) call((*this)[{static_cast<int16_t>(x), static_cast<int16_t>(y)}], step);
    }
  }
  void SetWaysTo(Point p, bool on) {
    ForNeighbours(p, [&](Cell& other, uint8_t step) {
      const auto way = static_cast<uint8_t>(1 << Back(step));
      other.ways = static_cast<uint8_t>(on ? other.ways | way : other.ways & ~way);
    });
  }
  void Open(Point p) {
    if (!std::exchange((*this)[p].open, true)) SetWaysTo(p, true);
  }
  void OpenWithNeighbours(Point p) {
    if ((*this)[p].blockers) return;
    ForNeighbours(p, [&](const Cell& other, uint8_t step) {
      if (other.blockers) return;
      Open(p);
      Open({static_cast<int16_t>(p.x + kSteps[step].x), static_cast<int16_t>(p.y + kSteps[step].y)});
    });
  }
};

// The open cells by their estimate of the whole way, the cheapest first and of equal ones the last that came: over open
// ground that leads straight to the goal. A cell whose way becomes cheaper meanwhile keeps its place.
class OpenCells {
public:
  void Start(int32_t estimate) {
    m_last.clear();
    m_first = estimate, m_cheapest = 0;
  }
  void Add(int32_t estimate, Point at, Cell& cell) {
    const auto place = static_cast<size_t>(estimate - m_first); // no estimate is below that of the start
    if (place >= m_last.size()) m_last.resize(place + 1, kNowhere);
    cell.next = std::exchange(m_last[place], at);
    m_cheapest = std::min(m_cheapest, place);
  }
  Point Take(Grid& grid) { // nowhere when there are none
    while (m_cheapest < m_last.size() && m_last[m_cheapest] == kNowhere) m_cheapest++;
    if (m_cheapest == m_last.size()) return kNowhere;
    const Point at = m_last[m_cheapest];
    m_last[m_cheapest] = grid[at].next;
    return at;
  }

private:
  std::vector<Point> m_last; // by estimate
  int32_t m_first = 0;
  size_t m_cheapest = 0;
};

} // namespace

static Grid s_grid;

bool AStar::Init(int32_t width, int32_t depth, const std::function<bool(int32_t, int32_t)>& isBlocked) {
  Release();
  if (width <= 0 || depth <= 0 || width > INT16_MAX || depth > INT16_MAX) return false;
  s_grid.width = width, s_grid.depth = depth;
  s_grid.cells.resize(static_cast<size_t>(width) * static_cast<size_t>(depth));
  for (int16_t z = 0; z < depth; z++)
    for (int16_t x = 0; x < width; x++) s_grid[{x, z}].blockers = isBlocked(x, z);
  for (int16_t z = 0; z < depth; z++)
    for (int16_t x = 0; x < width; x++) s_grid.OpenWithNeighbours({x, z});
  return true;
}

void AStar::Release() { s_grid.cells = {}; }

bool AStar::IsBlock(int32_t x, int32_t y) {
  if (s_grid.cells.empty()) return false;
  return !s_grid.Holds(x, y) || s_grid[{static_cast<int16_t>(x), static_cast<int16_t>(y)}].blockers;
}

static Point CellOf(float x, float y) { return {Saturate<int16_t>(2 * x), Saturate<int16_t>(2 * y)}; }

void AStar::GenBoundGrid(float x1, float y1, float x2, float y2, bool bAddOrRemove) {
  const Point low = CellOf(x1, y1), high = CellOf(x2, y2);
  if (s_grid.cells.empty() || low.x < 0 || low.y < 0 || high.x > s_grid.width || high.y > s_grid.depth) return;
  for (int16_t x = low.x; x < high.x; x++) {
    for (int16_t y = low.y; y < high.y; y++) {
      uint8_t& blockers = s_grid[{x, y}].blockers;
      if (bAddOrRemove ? blockers < UINT8_MAX : blockers > 0)
        blockers = static_cast<uint8_t>(blockers + (bAddOrRemove ? 1 : -1));
      s_grid.OpenWithNeighbours({x, y});
    }
  }
}

static void Move(Point& cell, Step step) {
  cell.x = static_cast<int16_t>(cell.x + step.x);
  cell.y = static_cast<int16_t>(cell.y + step.y);
}

// --- Straight lines ---

static SearchNode NodeAt(Point cell) { return {cell.x, cell.y, {}}; }

// Looks every half unit. What a creature already stands in does not hold it.
static eLineTestResult TestSamples(float x1, float y1, float x2, float y2, std::vector<SearchNode>& nodes) {
  const float dx = x2 - x1, dy = y2 - y1, distance = std::hypot(dx, dy);
  const float scale = distance > 0.00001f ? 0.5f / distance : 0;
  const int32_t count = Saturate<int16_t>(2 * distance);
  for (int32_t i = 1; i < count; i++) {
    const float way = scale * static_cast<float>(i);
    const Point cell = CellOf(x1 + dx * way, y1 + dy * way);
    if (i > 3 && AStar::IsBlock(cell.x, cell.y)) return eFailed;
    nodes.push_back(NodeAt(cell));
  }
  return eSucess;
}

// From cell to cell, both ends left out.
static eLineTestResult TestCells(Point start, Point goal, std::vector<SearchNode>& nodes) {
  const int32_t dx = std::abs(goal.x - start.x), dy = std::abs(goal.y - start.y);
  const Step step{static_cast<int8_t>(goal.x > start.x ? 1 : -1), static_cast<int8_t>(goal.y > start.y ? 1 : -1)};
  const bool alongX = dx > dy;
  const int32_t length = alongX ? dx : dy, aside = alongX ? dy : dx;
  Point cell = start;
  int32_t error = 0;
  for (int32_t i = 1; i < length; i++) {
    Move(cell, alongX ? Step{step.x, 0} : Step{0, step.y});
    if (AStar::IsBlock(cell.x, cell.y)) return alongX ? eTryX : eTryY;
    nodes.push_back(NodeAt(cell));
    error += aside;
    if (2 * error < length) continue;
    error -= length;
    Move(cell, alongX ? Step{0, step.y} : Step{step.x, 0});
  }
  return eSucess;
}

eLineTestResult AStar::LineTest(float x1, float y1, float x2, float y2, GridPath& path, bool bUseCross) {
  std::vector<SearchNode> nodes{path ? *path : NodeAt(CellOf(x1, y1))};
  const Point start{nodes[0].x, nodes[0].y}, goal = CellOf(x2, y2);
  if (goal == start) {
    path = GridPath(std::move(nodes));
    return eFailed;
  }
  const eLineTestResult result = bUseCross ? TestSamples(x1, y1, x2, y2, nodes) : TestCells(start, goal, nodes);
  if (result == eSucess) nodes.back().position = {x2, y2};
  path = GridPath(std::move(nodes));
  return result;
}

// --- Around what blocks ---

static int32_t Distance(int32_t x, int32_t y, Point to) { return std::abs(x - to.x) + std::abs(y - to.y); }

static GridPath PathTo(Point goal, SearchPosition end) {
  std::vector<SearchNode> nodes{NodeAt(goal)};
  for (uint8_t step = s_grid[goal].from; step != kNoStep; step = s_grid[goal].from) {
    Move(goal, kSteps[Back(step)]);
    nodes.push_back(NodeAt(goal));
  }
  std::reverse(nodes.begin(), nodes.end());
  nodes.back().position = end;
  return GridPath(std::move(nodes));
}

// What a step costs after another: its length, and the turn between them.
static constexpr auto kCosts = [] {
  std::array<std::array<int8_t, kNoStep>, kNoStep + 1> costs{};
  const auto length = [](int x, int y) { return (x < 0 ? -x : x) + (y < 0 ? -y : y); };
  for (size_t from = 0; from <= kNoStep; from++)
    for (size_t to = 0; to < kNoStep; to++) {
      const Step a = kSteps[from], b = kSteps[to];
      costs[from][to] = static_cast<int8_t>(length(b.x, b.y) + (from == kNoStep ? 0 : length(b.x - a.x, b.y - a.y)));
    }
  return costs;
}();

static bool Search(Point start, Point goal) {
  const uint32_t reached = s_grid.search += 2, closed = reached + 1;
  static OpenCells open;
  open.Start(Distance(start.x, start.y, goal));
  Cell& first = s_grid[start];
  first.search = reached, first.cost = 0, first.from = kNoStep;
  open.Add(Distance(start.x, start.y, goal), start, first);
  int32_t looked = 0;
  while (looked <= AStar::maxRoute) {
    const Point at = open.Take(s_grid);
    if (at == goal || at == kNowhere) return at == goal;
    Cell& cell = s_grid[at];
    cell.search = closed;
    if (!cell.open) continue;
    const auto& costs = kCosts[cell.from];
    for (unsigned ways = cell.ways; ways; ways &= ways - 1) {
      const auto step = static_cast<uint8_t>(std::countr_zero(ways));
      const Point next{static_cast<int16_t>(at.x + kSteps[step].x), static_cast<int16_t>(at.y + kSteps[step].y)};
      Cell& other = s_grid[next];
      if (other.search == closed) continue;
      looked++;
      const int32_t cost = cell.cost + costs[step];
      const bool isNew = other.search != reached;
      if (!isNew && other.cost <= cost) continue;
      other.cost = cost;
      other.from = step;
      other.search = reached;
      if (isNew) open.Add(cost + Distance(next.x, next.y, goal), next, other);
    }
  }
  return false;
}

// A blocked goal can be reached, other blocked cells cannot.
static bool SearchGrid(Point start, Point goal) {
  if (s_grid[goal].open) return Search(start, goal);
  s_grid.SetWaysTo(goal, true);
  const bool found = Search(start, goal);
  s_grid.SetWaysTo(goal, false);
  return found;
}

// The straight way, or what is left of it; a walker whose cell is blocked may leave it along a sampled line.
static std::optional<eFindResult> TryStraight(float x1, float y1, float x2, float y2, GridPath& path,
                                              eLineTestResult& result) {
  const Point start = CellOf(x1, y1), goal = CellOf(x2, y2);
  result = AStar::LineTest(x1, y1, x2, y2, path, false);
  if (result == eSucess) return eFR_Straight;
  if (!AStar::IsBlock(start.x, start.y) || AStar::IsBlock(goal.x, goal.y)) return std::nullopt;
  return AStar::LineTest(x1, y1, x2, y2, path, true) == eSucess ? eFR_Straight : eFR_Block;
}

eFindResult AStar::FindPath(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  const Point start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.cells.empty() || !s_grid.Holds(start.x, start.y) || !s_grid.Holds(goal.x, goal.y) || start == goal)
    return eFR_Curve;
  if (SearchGrid(start, goal))
    path = PathTo(goal, {x2, y2});
  else
    LineTest(x1, y1, x2, y2, path, false); // at least up to what blocks
  return eFR_Curve;
}

eFindResult AStar::TryLineTest(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  if (result == eTryX && LineTest(x1, y1, x2, y1, path, false) == eSucess) return eFR_Slide;
  if (result == eTryY && LineTest(x1, y1, x1, y2, path, false) == eSucess) return eFR_Slide;
  const Point start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.cells.empty() || !s_grid.Holds(start.x, start.y) || !s_grid.Holds(goal.x, goal.y)) return eFR_Curve;
  path = start == goal ? GridPath({NodeAt(start)}) : GridPath();
  return eFR_Curve;
}

eFindResult AStar::TryLineTestNoNull(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  const Point start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.cells.empty() || !s_grid.Holds(start.x, start.y) || !s_grid.Holds(goal.x, goal.y)) return eFR_Curve;
  path = GridPath({NodeAt(start)});
  return start == goal ? eFR_Curve : eFR_Block;
}

// --- From map to map ---

// Every step costs the same, so the first way found is one of the shortest.
void AStar::FindGraphPath(GraphNode& start, GraphNode& end, MapRoute& path) {
  if (&start == &end) return;
  std::unordered_map<const GraphNode*, const GraphNode*> before{{&start, nullptr}};
  std::vector<const GraphNode*> open{&start};
  int32_t looked = 0;
  for (size_t next = 0; next < open.size() && looked <= maxRoute; next++) {
    if (open[next] == &end) {
      std::vector<uint32_t> maps;
      for (const GraphNode* at = &end; at; at = before[at]) maps.push_back(at->index);
      std::reverse(maps.begin(), maps.end());
      path = MapRoute(std::move(maps));
      return;
    }
    for (const GraphNode* neighbour : open[next]->inNeighbors) {
      looked++;
      if (before.try_emplace(neighbour, open[next]).second) open.push_back(neighbour);
    }
  }
}

} // namespace orvane
