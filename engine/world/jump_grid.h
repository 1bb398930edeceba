// Finds ways over open cells. From each cell it knows how far one can go in every direction until an obstacle at the
// side makes a turn worthwhile, so that a search jumps over open ground and looks around only at corners.
#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace orvane {

struct GridCell {
  int16_t x = -1, y = -1;
  bool operator==(const GridCell&) const = default;
};

class JumpGrid {
public:
  void Resize(int32_t width, int32_t depth); // nothing is open then
  void Open(GridCell at);                    // for good
  bool IsEmpty() const { return m_cells.empty(); }
  bool Holds(int32_t x, int32_t y) const { return x >= 0 && y >= 0 && x < m_width && y < m_depth; }

  // All cells from one to the other. A step aside costs 1, a diagonal one 2, and each turn a little. The goal itself
  // may be closed. Empty without a way, and when the search would look at more cells than the limit.
  std::vector<GridCell> FindWay(GridCell start, GridCell goal, int32_t limit);

protected:
  size_t Index(GridCell at) const { return static_cast<size_t>(at.x + at.y * m_width); }

private:
  static constexpr size_t kSteps = 8;
  struct Cell {
    std::array<int16_t, kSteps> jumps{}; // to where a turn may be worthwhile; negative: free cells before an obstacle
    // The last search that came here, twice, and 1 once it went on. What older ones left counts for nothing.
    uint32_t search = 0;
    int32_t cost = 0; // of the way from the start
    GridCell before;  // where that way turned last
    GridCell next;    // of the waiting cells with the same estimate
  };
  static_assert(sizeof(Cell) == 32);

  Cell& At(GridCell at) { return m_cells[Index(at)]; }
  bool IsOpen(int32_t x, int32_t y) const {
    return Holds(x, y) && m_open[Index({static_cast<int16_t>(x), static_cast<int16_t>(y)})];
  }
  int16_t JumpFrom(GridCell at, size_t step);
  void MeasureJumps();

  void Wait(GridCell at, int32_t estimate);
  GridCell TakeCheapest(); // nowhere when none waits
  bool Reach(GridCell start, GridCell goal, int32_t limit);
  bool Search(GridCell start, GridCell goal, int32_t limit, bool everywhere);
  void Visit(GridCell at, size_t step, int32_t length, int32_t cost, GridCell goal);
  std::vector<GridCell> WayTo(GridCell goal);

  int32_t m_width = 0, m_depth = 0;
  std::vector<Cell> m_cells;
  std::vector<bool> m_open;
  bool m_measured = false;
  uint32_t m_search = 0;
  std::vector<GridCell> m_waiting; // the last that came of each estimate
  int32_t m_least = 0;             // the estimate of the first of them
  size_t m_cheapest = 0;
};

} // namespace orvane
