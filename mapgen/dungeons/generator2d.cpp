/*
 * Strews rooms at random, links them through a Delaunay triangulation and a minimum spanning tree,
 * and carves the links into the grid as corridors. New, saved and emergency plans all go through
 * Build, which expects m_rooms to be filled; from there on an edge names rooms by their index in
 * that list. Rooms and random draws are recorded on the way, so that Recover can feed them back
 * and come to the same decisions.
 */
#include "mapgen/dungeons/generator2d.h"

#include "engine/core/debug_custom.h"
#include "mapgen/dungeons/dungeon_pathfinder2d.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

using Edge = Delaunay2D::Edge;

// --- The attempts ---

bool Generator2D::Generate() {
  constexpr int kAttempts = 100;
  grid = {};
  if (size.x < 3 || size.y < 3) {
    DebugCustom::LogError("no dungeon of " + std::to_string(size.x) + " x " + std::to_string(size.y) + " rooms");
    return false;
  }
  for (int attempt = 0; attempt < kAttempts; attempt++)
    if (GenerateDungeon()) return true;
  DebugCustom::LogError("no dungeon in " + std::to_string(kAttempts) + " attempts, so it has three rooms");
  // The corners of a triangle, which can be joined where strewn rooms failed; in a 3 x 3 grid they
  // are (0, 0), (1, 0) and (0, 1).
  m_rooms = {{0, 0}, {size.x - 2, 0}, {0, size.y - 2}};
  return Build(nullptr);
}

bool Generator2D::GenerateDungeon() {
  PlaceRooms();
  return Build(nullptr);
}

bool Generator2D::Recover(const RecoverData& saved) {
  m_rooms.clear();
  for (const RoomBounds& room : saved.SavedRooms) {
    const GridPoint at{room.x, room.y};
    const bool inside = at.x >= 0 && at.y >= 0 && at.x < size.x - 1 && at.y < size.y - 1;
    if (!inside || room.width != 1 || room.height != 1 || std::ranges::count(m_rooms, at)) return false;
    m_rooms.push_back(at);
  }
  // A copy, because `saved` may be this object's own SavedRecoverData, whose rates CreateHallways
  // clears before it reads the old ones.
  const std::vector<float> rates = saved.RandomHallRate;
  return m_rooms.size() >= 3 && Build(&rates);
}

bool Generator2D::Build(const std::vector<float>* savedRates) {
  grid = Grid2D<CellType>(size, None);
  SavedRecoverData.SavedRooms.clear();
  for (const GridPoint room : m_rooms) {
    grid[room] = Room;
    SavedRecoverData.SavedRooms.push_back({room.x, room.y, 1, 1});
  }
  if (!Triangulate()) return false;
  const std::vector<Edge> hallways = CreateHallways(savedRates);
  if (hallways.empty()) return false;
  PathfindHallways(hallways);
  return true;
}

// --- Its steps ---

void Generator2D::PlaceRooms() {
  m_rooms.clear();
  // A try that hits a taken cell or the last row or column is lost, not repeated, so roomCount is
  // an upper limit. Recover checks the same bounds.
  for (int32_t i = 0; i < roomCount; i++) {
    const int32_t x = Random::Range(0, size.x), y = Random::Range(0, size.y);
    const bool taken = std::ranges::count(m_rooms, GridPoint{x, y});
    if (!taken && x < size.x - 1 && y < size.y - 1) m_rooms.push_back({x, y});
  }
}

static std::vector<Vector2> MiddlesOf(const std::vector<GridPoint>& rooms) {
  std::vector<Vector2> points;
  for (const GridPoint room : rooms)
    points.push_back({static_cast<float>(room.x) + 0.5f, static_cast<float>(room.y) + 0.5f});
  return points;
}

// False when a room is left alone.
bool Generator2D::Triangulate() {
  m_delaunay = Delaunay2D::Triangulate(MiddlesOf(m_rooms));
  for (int32_t room = 0; room < static_cast<int32_t>(m_rooms.size()); room++)
    if (std::ranges::none_of(m_delaunay.Edges, [&](const Edge& edge) { return edge.U == room || edge.V == room; }))
      return false;
  // With no rooms the loop above finds nothing wrong; this keeps CreateHallways from taking the
  // front of an empty list.
  return !m_delaunay.Edges.empty();
}

// Those that are needed, then some of the others. None when the saved draws belong to other rooms.
std::vector<Edge> Generator2D::CreateHallways(const std::vector<float>* savedRates) {
  const std::vector<Edge>& edges = m_delaunay.Edges;
  std::vector<Edge> selected = Prim::MinimumSpanningTree(edges, MiddlesOf(m_rooms), edges.front().U);
  const size_t needed = selected.size();
  if (needed + 1 < m_rooms.size()) return {}; // some would be out of reach
  // One rate for each edge outside the tree: 10 rooms with 21 edges need 9 of them, which leaves
  // 12 rates.
  if (savedRates && savedRates->size() != edges.size() - needed) return {};
  std::vector<float>& rates = SavedRecoverData.RandomHallRate;
  rates.clear();
  for (const Edge& edge : edges) {
    // Searches the tree's part alone, since `selected` grows in this loop; the iterators are taken
    // anew because push_back may move the list.
    if (std::find(selected.begin(), selected.begin() + static_cast<ptrdiff_t>(needed), edge) !=
        selected.begin() + static_cast<ptrdiff_t>(needed))
      continue;
    rates.push_back(savedRates ? (*savedRates)[rates.size()] : Random::Range(0.f, 1.f));
    if (rates.back() < HallwaysRate) selected.push_back(edge);
  }
  return selected;
}

// A corridor would rather follow others than open ground, and open ground than go through rooms.
void Generator2D::PathfindHallways(const std::vector<Edge>& hallways) {
  static constexpr float kCosts[] = {5, 10, 1}; // by CellType
  DungeonPathfinder2D finder(size);
  for (const Edge& edge : hallways) {
    const GridPoint end = m_rooms[static_cast<size_t>(edge.V)];
    // The distance to the end is paid at each step, so detours cost more: three cells from it, a
    // step costs 4 on a corridor, 8 on open ground and 13 in a room. The grid is read live, which
    // lets later edges join the corridors of earlier ones.
    const auto cost = [&](GridPoint, GridPoint to) {
      const Vector2 left{static_cast<float>(to.x - end.x), static_cast<float>(to.y - end.y)};
      return DungeonPathfinder2D::PathCost{true, left.Length() + kCosts[grid[to]]};
    };
    for (const GridPoint at : finder.FindPath(m_rooms[static_cast<size_t>(edge.U)], end, cost))
      if (grid[at] == None) grid[at] = Hallway;
  }
}

std::vector<Edge> Prim::MinimumSpanningTree(const std::vector<Edge>& edges, const std::vector<Vector2>& points,
                                            int32_t start) {
  std::vector<Edge> tree;
  std::vector<uint8_t> closed(points.size());
  closed[static_cast<size_t>(start)] = true;
  for (;;) {
    const Edge* shortest = nullptr;
    float least = 0;
    for (const Edge& edge : edges) {
      const auto u = static_cast<size_t>(edge.U), v = static_cast<size_t>(edge.V);
      const float length = (points[u] - points[v]).Length();
      // Passes over edges with both ends in the tree or both still outside it, so that each one
      // taken adds exactly one room and no ring can close.
      if (closed[u] == closed[v] || (shortest && length >= least)) continue;
      shortest = &edge;
      least = length;
    }
    if (!shortest) return tree;
    closed[static_cast<size_t>(shortest->U)] = closed[static_cast<size_t>(shortest->V)] = true;
    tree.push_back(*shortest);
  }
}

} // namespace orvane
