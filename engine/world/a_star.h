// Finds ways over the ground of a scene, cell by cell, and over the graph of maps.
//
// Cells are half a unit wide; y means the world's z axis. Without a grid no cell is blocked.
#pragma once
#include "engine/core/util.h"
#include "engine/world/path_place.h"
#include "platform/math.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

namespace orvane {

struct SearchPosition {
  float x = 0, z = 0;
};

struct SearchNode {
  int16_t x = 0, y = 0;                   // cell
  std::optional<SearchPosition> position; // the exact goal, on the last node of a path
};
using GridPath = PathPlace<SearchNode>;

// One map of the graph of maps.
struct GraphNode : Node {
  GraphNode() = default;
  explicit GraphNode(uint32_t map) : index(map) {}

  uint32_t index = 0xFFFFFFFF;         // map id
  std::vector<GraphNode*> inNeighbors; // the maps that can be reached from here
};
using MapRoute = PathPlace<uint32_t>;

enum eLineTestResult : int32_t {
  eTryX = 0, // a line walked along x met a blocked cell
  eTryY = 1,
  eSucess = 2,
  eFailed = 3 // start and goal share a cell, or a sampled line met a blocked one
};

enum eFindResult : int32_t {
  eFR_Block = 0,    // no move
  eFR_Slide = 1,    // straight along one axis
  eFR_Straight = 2, // straight to the goal
  eFR_Curve = 3     // along the path, cell by cell
};

class AStar {
public:
  // How many neighbours one search may look at. Callers change it around single calls.
  static int32_t maxRoute;

  // Builds the grid of a scene; false, and no grid, for sizes that no cell number can hold.
  static bool Init(int32_t width, int32_t depth, const std::function<bool(int32_t x, int32_t z)>& isBlocked);
  static void Release();

  static bool IsBlock(int32_t x, int32_t y);
  static bool IsBlock(Vector2 place); // on the ground of the world
  // Blocks or frees all cells of a rectangle in the world. What is blocked twice must be freed twice.
  static void GenBoundGrid(float x1, float y1, float x2, float y2, bool bAddOrRemove);

  // Each goes on from the node at which `path` is, and leaves the result there.
  static eLineTestResult LineTest(float x1, float y1, float x2, float y2, GridPath& path, bool bUseCross);
  static eFindResult TryLineTest(float x1, float y1, float x2, float y2, GridPath& path);       // may slide
  static eFindResult TryLineTestNoNull(float x1, float y1, float x2, float y2, GridPath& path); // may not
  static eFindResult FindPath(float x1, float y1, float x2, float y2, GridPath& path);          // around what blocks

  // Left alone when there is no way, or none is needed.
  static void FindGraphPath(GraphNode& start, GraphNode& end, MapRoute& path);
};

} // namespace orvane
