// Path searches over cells and maps.
#include "engine/world/a_star.h"

#include "engine/core/number.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <unordered_map>

namespace orvane {

int32_t AStar::maxRoute = 0xFFFFF;

// --- The grid ---

namespace {

struct Point {
  int32_t x = 0, y = 0;
  bool operator==(const Point&) const = default;
};

struct Cell {
  int32_t cost = 0;            // of the way from the start
  uint32_t search = 0;         // the last one that came here; what it left counts for nothing afterwards
  int8_t fromX = 0, fromY = 0; // the step that led here; none at the start
  uint8_t blockers = 0;        // blocked while there are any
  bool open = false;           // was walkable once, beside a walkable one: searches go on from here
  bool closed = false;
};

struct Grid {
  int32_t width = 0, depth = 0;
  std::vector<Cell> cells;
  uint32_t search = 0;

  bool Holds(Point p) const { return p.x >= 0 && p.y >= 0 && p.x < width && p.y < depth; }
  Cell& operator[](Point p) { return cells[static_cast<size_t>(p.x + p.y * width)]; }

  template <class F> void ForNeighbours(Point p, F call) {
    for (int32_t y = std::max(0, p.y - 1); y <= std::min(depth - 1, p.y + 1); y++)
      for (int32_t x = std::max(0, p.x - 1); x <= std::min(width - 1, p.x + 1); x++)
        if (x != p.x || y != p.y) call(Point{x, y});
  }
  void OpenWithNeighbours(Point p) {
    if ((*this)[p].blockers) return;
    ForNeighbours(p, [&](Point other) {
      if (!(*this)[other].blockers) (*this)[p].open = (*this)[other].open = true;
    });
  }
};

// The open cells by their estimate of the whole way, the cheapest first and of equal ones the last that came: over open
// ground that leads straight to the goal. A cell whose way becomes cheaper meanwhile keeps its place.
class OpenCells {
public:
  void Start(int32_t estimate) {
    for (std::vector<Point>& cells : m_cells) cells.clear();
    m_first = estimate, m_cheapest = 0, m_count = 0;
  }
  void Add(int32_t estimate, Point cell) {
    const size_t at = static_cast<size_t>(std::max(0, estimate - m_first));
    if (at >= m_cells.size()) m_cells.resize(at + 1);
    m_cells[at].push_back(cell);
    m_cheapest = std::min(m_cheapest, at);
    m_count++;
  }
  bool Empty() const { return m_count == 0; }
  Point Take() {
    while (m_cells[m_cheapest].empty()) m_cheapest++;
    const Point cell = m_cells[m_cheapest].back();
    m_cells[m_cheapest].pop_back();
    m_count--;
    return cell;
  }

private:
  std::vector<std::vector<Point>> m_cells;
  int32_t m_first = 0;
  size_t m_cheapest = 0, m_count = 0;
};

} // namespace

static Grid s_grid;

bool AStar::Init(int32_t width, int32_t depth, const std::function<bool(int32_t, int32_t)>& isBlocked) {
  Release();
  if (width <= 0 || depth <= 0 || width > INT16_MAX || depth > INT16_MAX) return false;
  s_grid.width = width, s_grid.depth = depth;
  s_grid.cells.resize(static_cast<size_t>(width) * static_cast<size_t>(depth));
  for (int32_t z = 0; z < depth; z++)
    for (int32_t x = 0; x < width; x++) s_grid[{x, z}].blockers = isBlocked(x, z);
  for (int32_t z = 0; z < depth; z++)
    for (int32_t x = 0; x < width; x++) s_grid.OpenWithNeighbours({x, z});
  return true;
}

void AStar::Release() { s_grid.cells = {}; }

bool AStar::IsBlock(int32_t x, int32_t y) {
  if (s_grid.cells.empty()) return false;
  return !s_grid.Holds({x, y}) || s_grid[{x, y}].blockers;
}

static Point CellOf(float x, float y) { return {Saturate<int16_t>(2 * x), Saturate<int16_t>(2 * y)}; }

void AStar::GenBoundGrid(float x1, float y1, float x2, float y2, bool bAddOrRemove) {
  const Point low = CellOf(x1, y1), high = CellOf(x2, y2);
  if (s_grid.cells.empty() || low.x < 0 || low.y < 0 || high.x > s_grid.width || high.y > s_grid.depth) return;
  for (int32_t x = low.x; x < high.x; x++) {
    for (int32_t y = low.y; y < high.y; y++) {
      uint8_t& blockers = s_grid[{x, y}].blockers;
      if (bAddOrRemove ? blockers < UINT8_MAX : blockers > 0)
        blockers = static_cast<uint8_t>(blockers + (bAddOrRemove ? 1 : -1));
      s_grid.OpenWithNeighbours({x, y});
    }
  }
}

// --- Straight lines ---

static SearchNode NodeAt(Point cell) { return {static_cast<int16_t>(cell.x), static_cast<int16_t>(cell.y), {}}; }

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
  const Point step{goal.x > start.x ? 1 : -1, goal.y > start.y ? 1 : -1};
  const bool alongX = dx > dy;
  const int32_t length = alongX ? dx : dy, aside = alongX ? dy : dx;
  Point cell = start;
  int32_t error = 0;
  for (int32_t i = 1; i < length; i++) {
    (alongX ? cell.x : cell.y) += alongX ? step.x : step.y;
    if (AStar::IsBlock(cell.x, cell.y)) return alongX ? eTryX : eTryY;
    nodes.push_back(NodeAt(cell));
    error += aside;
    if (2 * error < length) continue;
    error -= length;
    (alongX ? cell.y : cell.x) += alongX ? step.y : step.x;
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

static int32_t Distance(Point a, Point b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }

static GridPath PathTo(Point goal, SearchPosition end) {
  std::vector<SearchNode> nodes{NodeAt(goal)};
  for (const Cell* at = &s_grid[goal]; at->fromX || at->fromY; at = &s_grid[goal]) {
    goal = {goal.x - at->fromX, goal.y - at->fromY};
    nodes.push_back(NodeAt(goal));
  }
  std::reverse(nodes.begin(), nodes.end());
  nodes.back().position = end;
  return GridPath(std::move(nodes));
}

static bool SearchGrid(Point start, Point goal) {
  const uint32_t search = ++s_grid.search;
  static OpenCells open;
  open.Start(Distance(start, goal));
  const auto reach = [&](Point p, Point step, int32_t cost) {
    Cell& cell = s_grid[p];
    const bool isNew = cell.search != search;
    if (!isNew && cell.cost <= cost) return;
    cell.cost = cost;
    cell.fromX = static_cast<int8_t>(step.x), cell.fromY = static_cast<int8_t>(step.y);
    cell.search = search;
    cell.closed = false;
    if (isNew) open.Add(cost + Distance(p, goal), p);
  };
  reach(start, {}, 0);
  for (int32_t looked = 0; !open.Empty() && looked <= AStar::maxRoute;) {
    const Point at = open.Take();
    if (at == goal) return true;
    Cell& cell = s_grid[at];
    cell.closed = true;
    if (!cell.open) continue;
    const bool first = !cell.fromX && !cell.fromY;
    s_grid.ForNeighbours(at, [&](Point next) {
      const Cell& other = s_grid[next];
      if (other.closed && other.search == search) return;
      looked++;
      const Point step{next.x - at.x, next.y - at.y};
      const int32_t turn =
          first ? 0 : std::abs(step.x - cell.fromX) + std::abs(step.y - cell.fromY); // 0 for straight on
      reach(next, step, cell.cost + std::abs(step.x) + std::abs(step.y) + turn);
    });
  }
  return false;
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
  if (s_grid.cells.empty() || !s_grid.Holds(start) || !s_grid.Holds(goal) || start == goal) return eFR_Curve;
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
  if (s_grid.cells.empty() || !s_grid.Holds(start) || !s_grid.Holds(goal)) return eFR_Curve;
  path = start == goal ? GridPath({NodeAt(start)}) : GridPath();
  return eFR_Curve;
}

eFindResult AStar::TryLineTestNoNull(float x1, float y1, float x2, float y2, GridPath& path) {
  eLineTestResult result;
  if (const auto straight = TryStraight(x1, y1, x2, y2, path, result)) return *straight;
  const Point start = CellOf(x1, y1), goal = CellOf(x2, y2);
  if (s_grid.cells.empty() || !s_grid.Holds(start) || !s_grid.Holds(goal)) return eFR_Curve;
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
