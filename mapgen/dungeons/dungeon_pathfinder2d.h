// The cells of a corridor: the cheapest way over a grid, where the caller knows what each step costs.
#pragma once
#include "mapgen/grid2d.h"

#include <functional>

namespace orvane {

class DungeonPathfinder2D {
public:
  explicit DungeonPathfinder2D(GridPoint size) : m_nodes(size) {}

  struct PathCost {
    bool traversable = true;
    float cost = 0;
  };
  using CostFunction = std::function<PathCost(GridPoint from, GridPoint to)>;
  // With both ends; empty without a way. Equally cheap ways are always decided alike.
  std::vector<GridPoint> FindPath(GridPoint start, GridPoint end, const CostFunction& costFunction);

private:
  struct Node {
    int32_t Previous = -1;
    float Cost = 0;
    int32_t rank = -1; // of those that were reached, which came first
    bool closed = false;
  };
  std::vector<GridPoint> ReconstructPath(GridPoint end) const;

  Grid2D<Node> m_nodes;
};

} // namespace orvane
