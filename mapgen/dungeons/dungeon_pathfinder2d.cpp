/*
 * Finds the cheapest way between two cells of a grid, stepping to the four sides, with costs from
 * the caller's function. FindPath settles cells in order of cost and notes for each the cell it
 * came from; ReconstructPath follows these notes back from the end. An empty path means that the
 * end was not reached.
 */
#include "mapgen/dungeons/dungeon_pathfinder2d.h"

#include <algorithm>
#include <queue>
#include <tuple>
#include <utility>

namespace orvane {

std::vector<GridPoint> DungeonPathfinder2D::FindPath(GridPoint start, GridPoint end, const CostFunction& costFunction) {
  static constexpr GridPoint kNeighbors[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
  m_nodes = Grid2D<Node>(m_nodes.Size());
  using Entry = std::tuple<float, int32_t, int32_t>; // cost, rank, cell; one that became cheaper is in it twice
  std::priority_queue<Entry, std::vector<Entry>, std::greater<>> queue;
  int32_t reached = 0;
  const auto reach = [&](GridPoint at, int32_t previous, float cost) {
    Node& node = m_nodes[at];
    // The rank stays when a cell becomes cheaper; at equal cost the cell reached first is settled
    // first, which makes ties come out the same each time.
    if (node.rank < 0) node.rank = reached++;
    node.Previous = previous;
    node.Cost = cost;
    queue.emplace(cost, node.rank, m_nodes.GetIndex(at));
  };
  reach(start, -1, 0);
  while (!queue.empty()) {
    const int32_t cell = std::get<2>(queue.top());
    queue.pop();
    const GridPoint at = m_nodes.PointAt(cell);
    if (std::exchange(m_nodes[at].closed, true)) continue;
    // The cost is final here as long as no step costs less than zero.
    if (at == end) return ReconstructPath(end);
    for (const GridPoint step : kNeighbors) {
      const GridPoint next = at + step;
      if (m_nodes.OutBound(next) || m_nodes[next].closed) continue;
      const PathCost way = costFunction(at, next);
      const float cost = m_nodes[at].Cost + way.cost;
      if (way.traversable && (m_nodes[next].rank < 0 || cost < m_nodes[next].Cost)) reach(next, cell, cost);
    }
  }
  return {};
}

std::vector<GridPoint> DungeonPathfinder2D::ReconstructPath(GridPoint end) const {
  std::vector<GridPoint> path;
  // The start has -1 as Previous, which ends the walk after the start itself was added.
  for (int32_t cell = m_nodes.GetIndex(end); cell >= 0; cell = m_nodes[path.back()].Previous)
    path.push_back(m_nodes.PointAt(cell));
  std::ranges::reverse(path);
  return path;
}

} // namespace orvane
