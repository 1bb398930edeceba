// Ways over cells and maps.
#include "engine/world/a_star.h"

#include <gtest/gtest.h>
#include <random>

using namespace orvane;

namespace {

// The grid and the limit are static in AStar, so the destructor puts both back; the next test
// would otherwise search in the walls of this one.
class AStarTest : public testing::Test {
protected:
  ~AStarTest() override {
    AStar::Release();
    AStar::maxRoute = 0xFFFFF;
  }
  // One character a cell, '#' blocked; the first row is y = 0.
  static void Draw(std::vector<std::string> rows) {
    // The width is taken from the first row, so all rows have to be equally long.
    AStar::Init(static_cast<int32_t>(rows[0].size()), static_cast<int32_t>(rows.size()),
                [&](int32_t x, int32_t z) { return rows[static_cast<size_t>(z)][static_cast<size_t>(x)] == '#'; });
  }
  // Takes the path by value: stepping along here does not move the caller's own.
  static std::string Cells(GridPath path) {
    std::string text;
    for (; path; path = path.Next()) text += std::to_string(path->x) + "," + std::to_string(path->y) + " ";
    return text;
  }
  struct Place {
    int x, y;
    bool operator==(const Place&) const = default;
  };
  // In steps along the axes, as of which a diagonal one counts two; -1 without a way. What blocks can be entered last.
  static int ShortestWay(Place start, Place goal, int side) {
    std::vector<int> known(static_cast<size_t>(side * side), -1);
    // One list for each number of steps, gone through in rising order. The first visit to a cell
    // is therefore the cheapest, and later ones are skipped.
    std::vector<std::vector<Place>> open{{start}};
    for (size_t steps = 0; steps < open.size(); steps++)
      for (size_t i = 0; i < open[steps].size(); i++) {
        // A copy, because the resize below may move the lists and would leave a reference
        // dangling.
        const Place at = open[steps][i];
        int& best = known[static_cast<size_t>(at.x + at.y * side)];
        if (best >= 0) continue;
        best = static_cast<int>(steps);
        if (at == goal) return best;
        if (AStar::IsBlock(at.x, at.y)) continue;
        // A diagonal step goes into the list steps + 2, so the lists must reach at least that far.
        open.resize(std::max(open.size(), steps + 3));
        for (int y = std::max(0, at.y - 1); y <= std::min(side - 1, at.y + 1); y++)
          for (int x = std::max(0, at.x - 1); x <= std::min(side - 1, at.x + 1); x++)
            open[steps + (x != at.x) + (y != at.y)].push_back({x, y});
      }
    return -1;
  }
  // Cells are half a unit wide: cell 10 runs from 5 to 5.5, and its middle is 5.25.
  static float Middle(int cell) { return 0.5f * static_cast<float>(cell) + 0.25f; }

  GridPath m_path;
};

} // namespace

TEST_F(AStarTest, AFreeLineLeavesOutTheGoalCellAndKeepsTheExactGoal) {
  EXPECT_EQ(AStar::FindPath(0, 0, Middle(10), Middle(1), m_path), eFR_Straight); // without a grid
  // Ten cells, from 0 to 9. The goal cell 10,1 is missing, but the last one carries the exact goal
  // as its position.
  EXPECT_EQ(Cells(m_path), "0,0 1,0 2,0 3,0 4,0 5,0 6,1 7,1 8,1 9,1 ");
  EXPECT_EQ(m_path.Last()->position->x, Middle(10));
  GridPath same;
  // 1 / 0.5 = 2, and 1.2 and 1.3 fall into cell 2 as well. Start and goal share the cell, and the
  // path consists of it.
  EXPECT_EQ(AStar::FindPath(1, 1, 1.2f, 1.3f, same), eFR_Curve);
  EXPECT_EQ(Cells(same), "2,2 ");
  EXPECT_FALSE(AStar::IsBlock(-5, 3));
  GridPath far;
  EXPECT_EQ(AStar::FindPath(0, 0, 3e9f, 1e30f, far), eFR_Straight); // ends, at the edge of what cells can be
}

TEST_F(AStarTest, WaysLeadAroundWallsAndNeverOverTheEdge) {
  // The gaps lie at the right and then at the left, so the way has to cross the field three times.
  Draw({"......", //
        "####..", //
        "......", //
        "..####", //
        "......"});
  EXPECT_EQ(AStar::FindPath(Middle(0), Middle(0), Middle(5), Middle(4), m_path), eFR_Curve);
  std::vector<std::pair<int, int>> cells;
  for (GridPath at = m_path; at; at = at.Next()) cells.emplace_back(at->x, at->y);
  EXPECT_EQ(cells.front(), std::pair(0, 0));
  EXPECT_EQ(cells.back(), std::pair(5, 4));
  for (size_t i = 1; i < cells.size(); i++) {
    EXPECT_FALSE(AStar::IsBlock(cells[i].first, cells[i].second));
    // By number alone, the last cell of a row and the first of the next would be neighbours. Such
    // a step would show here as a difference of 5.
    EXPECT_LE(std::abs(cells[i].first - cells[i - 1].first), 1) << "it went around the world";
    EXPECT_LE(std::abs(cells[i].second - cells[i - 1].second), 1);
  }
  // The wall closes the whole height, so there is no way, and the path ends at the last free cell
  // before it.
  Draw({"..#..", //
        "..#..", //
        "..#.."});
  m_path = {};
  EXPECT_EQ(AStar::FindPath(Middle(0), Middle(1), Middle(4), Middle(1), m_path), eFR_Curve);
  EXPECT_EQ(Cells(m_path), "0,1 1,1 ") << "up to the wall";
  EXPECT_EQ(AStar::FindPath(Middle(0), Middle(1), 100, Middle(1), m_path), eFR_Curve);
}

// In random ground a way is found whenever there is one, and hardly longer than the shortest.
TEST_F(AStarTest, EveryWayIsFoundAndNoneIsLong) {
  // The fixed seed brings a failing round back when the test is run again.
  std::mt19937 random(3);
  const auto pick = [&](int below) { return std::uniform_int_distribution(0, below - 1)(random); };
  int found = 0, length = 0, shortest = 0;
  for (int round = 0; round < 1500; round++) {
    // Sides from 4 to 23 cells, with 0 to 54 in a hundred of them blocked on average.
    const int side = 4 + pick(20), closed = pick(55);
    std::vector<std::string> rows(static_cast<size_t>(side), std::string(static_cast<size_t>(side), '.'));
    for (std::string& row : rows)
      for (char& cell : row) cell = pick(100) < closed ? '#' : '.';
    Draw(rows);
    const Place start{pick(side), pick(side)}, goal{pick(side), pick(side)};
    const int best = ShortestWay(start, goal, side);
    GridPath path;
    AStar::FindPath(Middle(start.x), Middle(start.y), Middle(goal.x), Middle(goal.y), path);
    const GridPath last = path.Last();
    // These have rules of their own: a path within one cell, and the leaving of a blocked one.
    if (start == goal || AStar::IsBlock(start.x, start.y)) continue;
    const bool arrived = last->x == goal.x && last->y == goal.y;
    if (!arrived) {
      EXPECT_TRUE(best < 0 || last->position)
          << "a way was missed in round " << round; // a free line leaves out the goal
      continue;
    }
    found++, shortest += best;
    for (; path.Next(); path = path.Next()) {
      // The same measure as in ShortestWay, where a diagonal step counts two; otherwise the two
      // sums could not be compared.
      const int x = std::abs(path->x - path.Next()->x), y = std::abs(path->y - path.Next()->y);
      // The loop stops before the last cell, which is the goal and may be blocked.
      ASSERT_TRUE(x <= 1 && y <= 1 && !AStar::IsBlock(path->x, path->y));
      length += x + y;
    }
  }
  // Guards the test itself: with hardly any way found, the comparison of lengths would mean
  // nothing.
  EXPECT_GT(found, 200);
  // The limit of one in a hundred holds for the sum over all rounds; a single way may be longer
  // than that.
  EXPECT_LT(length, shortest * 1.01);
}

TEST_F(AStarTest, TwoSearchesDoNotDisturbEachOtherAndALimitEndsOne) {
  std::vector<std::string> rows(60, std::string(60, '.'));
  // Rows 0 to 54 are closed in column 30, so the way leads through the five rows below.
  for (size_t i = 0; i < 55; i++) rows[i][30] = '#';
  Draw(rows);
  AStar::FindPath(Middle(5), Middle(5), Middle(50), Middle(5), m_path);
  const std::string first = Cells(m_path);
  // From row 5 down to 55 and back are 50 + 50 steps even if the columns are crossed diagonally; 5
  // are left as a margin.
  EXPECT_GT(m_path.Left(), 100u - 5);
  GridPath other, again, limited;
  AStar::FindPath(Middle(50), Middle(40), Middle(3), Middle(2), other);
  AStar::FindPath(Middle(5), Middle(5), Middle(50), Middle(5), again);
  // The search in between, over the same grid, must leave nothing behind that changes the result.
  EXPECT_EQ(Cells(again), first);
  // Too little for the way around the wall, so the search gives up.
  AStar::maxRoute = 127;
  EXPECT_EQ(AStar::FindPath(Middle(5), Middle(5), Middle(50), Middle(5), limited), eFR_Curve);
  // The cells 5 to 29 of the row: 29 - 5 + 1 = 25.
  EXPECT_EQ(limited.Left(), 25u) << "the straight part up to the wall";
}

TEST_F(AStarTest, AWalkerSlidesAlongAWallAndLeavesABlockedCell) {
  Draw({"......", //
        "......", //
        "...###", //
        "###..."});
  EXPECT_EQ(AStar::TryLineTest(Middle(0), Middle(1), Middle(5), Middle(3), m_path), eFR_Slide);
  // The walker moves on along x alone and stays in its row, whose middle is at 0.75.
  EXPECT_EQ(m_path.Last()->position->z, Middle(1));
  GridPath dodge;
  // This variant does not slide. It reports the block and still gives a path, made of the start
  // cell.
  EXPECT_EQ(AStar::TryLineTestNoNull(Middle(0), Middle(1), Middle(5), Middle(3), dodge), eFR_Block);
  EXPECT_EQ(Cells(dodge), "0,1 ");
  GridPath out;
  // The start and the two cells after it are blocked. A walker caught there may leave in a
  // straight line.
  EXPECT_EQ(AStar::FindPath(Middle(0), Middle(3), Middle(5), Middle(3), out), eFR_Straight);
}

TEST_F(AStarTest, BlockersStackUp) {
  Draw({"....", "....", "...."});
  // From 0.5 to 1.5 are the cells 1 and 2; cell 3 begins at the far edge and is not included. The
  // area is blocked twice and freed once, so one block remains.
  AStar::GenBoundGrid(0.5f, 0.5f, 1.5f, 1, true);
  AStar::GenBoundGrid(0.5f, 0.5f, 1.5f, 1, true);
  AStar::GenBoundGrid(0.5f, 0.5f, 1.5f, 1, false);
  EXPECT_TRUE(AStar::IsBlock(1, 1));
  EXPECT_TRUE(AStar::IsBlock(2, 1));
  EXPECT_FALSE(AStar::IsBlock(3, 1));
  AStar::GenBoundGrid(0.5f, 0.5f, 1.5f, 1, false);
  EXPECT_FALSE(AStar::IsBlock(1, 1));
  AStar::GenBoundGrid(1, 0, 5, 1, true); // reaches beyond the grid
  // An area that does not fit is refused as a whole, so the part inside the grid stays free too.
  EXPECT_FALSE(AStar::IsBlock(2, 0));
  // Outside a grid counts as blocked, whereas without a grid everything is free.
  EXPECT_TRUE(AStar::IsBlock(4, 0));
  EXPECT_FALSE(AStar::Init(40000, 2, [](int32_t, int32_t) { return false; }));
}

TEST_F(AStarTest, RoutesCrossTheFewestMaps) {
  std::vector<GraphNode> maps;
  // The nodes point at each other, so the vector has to be full before the first link; growing
  // later would move them.
  for (uint32_t i = 0; i < 6; i++) maps.emplace_back(i);
  const auto link = [&](size_t from, std::vector<size_t> to) {
    // The search follows these entries as exits. Read the other way round, 0 would border on 4
    // directly, and the route would be shorter than expected below.
    for (size_t map : to) maps[from].inNeighbors.push_back(&maps[map]);
  };
  link(0, {1, 2});
  link(1, {3});
  link(2, {4});
  // The links back to 0 form circles, in which a search without a memory of visited maps would not
  // end.
  link(3, {4, 0});
  link(4, {0});
  MapRoute route;
  AStar::FindGraphPath(maps[0], maps[4], route);
  std::vector<uint32_t> crossed;
  for (MapRoute at = route; at; at = at.Next()) crossed.push_back(*at);
  // By 2 the route has three maps, by 1 and 3 it would have four.
  EXPECT_EQ(crossed, std::vector<uint32_t>({0, 2, 4}));
  AStar::FindGraphPath(maps[0], maps[5], route); // there is no way
  AStar::FindGraphPath(maps[0], maps[0], route);
  // Neither the missing way nor the equal start and goal has touched the route; it is still the
  // first one, ending in 4.
  EXPECT_EQ(*route.Last(), 4u);
}
