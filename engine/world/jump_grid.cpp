#include "engine/world/jump_grid.h"

#include <algorithm>
#include <bit>
#include <cstdlib>
#include <utility>

namespace orvane {

static constexpr GridCell kNowhere;

// --- Steps ---

namespace {
struct Step {
  int x, y;
  constexpr bool Diagonal() const { return x != 0 && y != 0; }
  constexpr int Length() const { return (x != 0) + (y != 0); }
};
} // namespace

// To the eight neighbours, and none, as at the start of a way.
static constexpr Step kStep[] = {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}, {0, 0}};
static constexpr size_t kNoStep = 8;

static constexpr size_t Towards(int x, int y) {
  const int place = (y > 0) * 6 + (y == 0) * 3 + (x > 0) * 2 + (x == 0);
  return place == 4 ? kNoStep : static_cast<size_t>(place - (place > 4));
}

namespace {
// Where to go on from a cell that was reached by a step.
struct Turns {
  unsigned always = 0xFF; // steps, a bit for each
  struct Corner {
    size_t closed = kNoStep, opens = kNoStep; // when the one is no way, the other leads around a corner
  } corners[2];
  int costs[kNoStep] = {}; // of each next step, with the turn
};
} // namespace

static constexpr auto kTurns = [] {
  std::array<Turns, kNoStep + 1> all{};
  const auto distance = [](int x, int y) { return (x < 0 ? -x : x) + (y < 0 ? -y : y); };
  for (size_t from = 0; from <= kNoStep; from++) {
    const auto [x, y] = kStep[from];
    Turns& turns = all[from];
    for (size_t to = 0; to < kNoStep; to++)
      turns.costs[to] = kStep[to].Length() + (from == kNoStep ? 0 : distance(kStep[to].x - x, kStep[to].y - y));
    if (from == kNoStep) continue;
    turns.always = 1u << from;
    if (kStep[from].Diagonal()) {
      turns.always |= 1u << Towards(x, 0) | 1u << Towards(0, y);
      turns.corners[0] = {Towards(-x, 0), Towards(-x, y)};
      turns.corners[1] = {Towards(0, -y), Towards(x, -y)};
    } else {
      turns.corners[0] = {Towards(y, x), Towards(x + y, y + x)};
      turns.corners[1] = {Towards(-y, -x), Towards(x - y, y - x)};
    }
  }
  return all;
}();

static GridCell Along(GridCell at, size_t step, int32_t length) {
  return {static_cast<int16_t>(at.x + kStep[step].x * length), static_cast<int16_t>(at.y + kStep[step].y * length)};
}

// --- The grid ---

void JumpGrid::Resize(int32_t width, int32_t depth) {
  m_width = width, m_depth = depth;
  const size_t count = static_cast<size_t>(width) * static_cast<size_t>(depth);
  m_cells = std::vector<Cell>(count);
  m_open = std::vector<bool>(count);
  m_measured = false;
}

void JumpGrid::Open(GridCell at) {
  if (m_open[Index(at)]) return;
  m_open[Index(at)] = true;
  m_measured = false;
}

// That of the next cell must be known.
int16_t JumpGrid::JumpFrom(GridCell at, size_t step) {
  const GridCell next = Along(at, step, 1);
  if (!IsOpen(next.x, next.y)) return 0;
  const auto open = [&](size_t to) { return IsOpen(next.x + kStep[to].x, next.y + kStep[to].y); };
  const auto& jumps = At(next).jumps;
  for (const Turns::Corner& corner : kTurns[step].corners)
    if (!open(corner.closed) && open(corner.opens)) return 1;
  const auto [x, y] = kStep[step];
  if (kStep[step].Diagonal() && (jumps[Towards(x, 0)] > 0 || jumps[Towards(0, y)] > 0)) return 1;
  return static_cast<int16_t>(jumps[step] + (jumps[step] > 0 ? 1 : -1));
}

void JumpGrid::MeasureJumps() {
  m_measured = true;
  for (const bool diagonal : {false, true}) // which need the others
    for (size_t step = 0; step < kSteps; step++) {
      if (kStep[step].Diagonal() != diagonal) continue;
      for (int32_t row = 0; row < m_depth; row++)
        for (int32_t column = 0; column < m_width; column++) {
          const int32_t x = kStep[step].x > 0 ? m_width - 1 - column : column;
          const int32_t y = kStep[step].y > 0 ? m_depth - 1 - row : row;
          const GridCell at{static_cast<int16_t>(x), static_cast<int16_t>(y)};
          At(at).jumps[step] = JumpFrom(at, step);
        }
    }
}

// --- Searching ---

static int32_t Distance(GridCell a, GridCell b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }

// Of cells with the same estimate the last that came goes first: over open ground that leads straight to the goal.
void JumpGrid::Wait(GridCell at, int32_t estimate) {
  const auto place = static_cast<size_t>(estimate - m_least); // no estimate is below that of the start
  if (place >= m_waiting.size()) m_waiting.resize(place + 1, kNowhere);
  At(at).next = std::exchange(m_waiting[place], at);
  m_cheapest = std::min(m_cheapest, place);
}

GridCell JumpGrid::TakeCheapest() {
  while (m_cheapest < m_waiting.size() && m_waiting[m_cheapest] == kNowhere) m_cheapest++;
  if (m_cheapest == m_waiting.size()) return kNowhere;
  const GridCell at = m_waiting[m_cheapest];
  m_waiting[m_cheapest] = At(at).next;
  return at;
}

// A cell whose way becomes cheaper while it waits keeps its place.
void JumpGrid::Visit(GridCell at, size_t step, int32_t length, int32_t cost, GridCell goal) {
  const GridCell next = Along(at, step, length);
  Cell& other = At(next);
  const bool isNew = other.search < m_search;
  if (!isNew && (other.search > m_search || other.cost <= cost)) return;
  other.cost = cost;
  other.before = at;
  other.search = m_search;
  if (isNew) Wait(next, cost + Distance(next, goal));
}

// The steps to a cell from which the goal lies straight ahead, or to the goal itself; 0 when it is not that way.
static int32_t StepsTowards(GridCell at, GridCell goal, Step step) {
  const int32_t x = (goal.x - at.x) * step.x, y = (goal.y - at.y) * step.y;
  if (step.Diagonal()) return std::max(0, std::min(x, y));
  return (step.x ? goal.y == at.y : goal.x == at.x) ? std::max(x, y) : 0;
}

// Looks only where a way can become shorter, or `everywhere` from each corner.
bool JumpGrid::Search(GridCell start, GridCell goal, int32_t limit, bool everywhere) {
  m_search += 2;
  m_waiting.clear();
  m_least = Distance(start, goal), m_cheapest = 0;
  Visit(start, kNoStep, 0, 0, goal);
  for (int64_t looked = 0; looked <= limit;) {
    const GridCell at = TakeCheapest();
    if (at == goal || at == kNowhere) return at == goal;
    Cell& cell = At(at);
    cell.search = m_search + 1;
    const Turns& turns = kTurns[Towards(at.x - cell.before.x, at.y - cell.before.y)];
    unsigned steps = everywhere ? 0xFF : turns.always;
    for (const Turns::Corner& corner : turns.corners)
      if (corner.closed != kNoStep && cell.jumps[corner.closed] == 0) steps |= 1u << corner.opens;
    for (; steps; steps &= steps - 1) {
      const auto step = static_cast<size_t>(std::countr_zero(steps));
      const int32_t jump = cell.jumps[step], reach = std::abs(jump);
      const int32_t towards = StepsTowards(at, goal, kStep[step]);
      const auto go = [&](int32_t length) {
        Visit(at, step, length, cell.cost + turns.costs[step] + (length - 1) * kStep[step].Length(), goal);
      };
      looked += reach;
      if (jump > 0) go(jump);
      if (towards > 0 && towards <= reach && towards != jump) go(towards);
    }
  }
  return false;
}

// A way with fewer turns can keep the search from a corner of a longer one that it needs, though hardly ever.
bool JumpGrid::Reach(GridCell start, GridCell goal, int32_t limit) {
  return Search(start, goal, limit, false) || Search(start, goal, limit, true);
}

std::vector<GridCell> JumpGrid::WayTo(GridCell goal) {
  std::vector<GridCell> way;
  way.reserve(static_cast<size_t>(At(goal).cost) + 1);
  way.push_back(goal);
  for (GridCell turn = At(goal).before; way.back() != turn; turn = At(turn).before)
    for (const size_t back = Towards(turn.x - way.back().x, turn.y - way.back().y); way.back() != turn;)
      way.push_back(Along(way.back(), back, 1));
  std::reverse(way.begin(), way.end());
  return way;
}

std::vector<GridCell> JumpGrid::FindWay(GridCell start, GridCell goal, int32_t limit) {
  if (!IsOpen(start.x, start.y)) return {};
  if (!m_measured) MeasureJumps();
  if (IsOpen(goal.x, goal.y)) return Reach(start, goal, limit) ? WayTo(goal) : std::vector<GridCell>();

  // What is closed can be entered from beside it.
  std::vector<GridCell> best;
  int32_t cost = 0;
  for (size_t step = 0; step < kSteps; step++) {
    const GridCell beside = Along(goal, step, 1);
    const int32_t last = kStep[step].Length();
    if (!IsOpen(beside.x, beside.y) || (!best.empty() && Distance(start, beside) + last >= cost)) continue;
    if (!Reach(start, beside, limit) || (!best.empty() && At(beside).cost + last >= cost)) continue;
    cost = At(beside).cost + last;
    best = WayTo(beside);
    best.push_back(goal);
  }
  return best;
}

} // namespace orvane
