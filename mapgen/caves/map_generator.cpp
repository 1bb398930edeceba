#include "mapgen/caves/map_generator.h"

#include "engine/core/debug_custom.h"
#include "platform/clock.h"
#include "platform/name_hash.h"

#include <algorithm>
#include <cstdlib>

namespace orvane {

static constexpr GridPoint kSides[] = {{-1, 0}, {0, -1}, {0, 1}, {1, 0}};
static constexpr size_t kSmallestRegion = 50; // cells

struct MapGenerator::Room {
  std::vector<GridPoint> tiles, edgeTiles;
  std::vector<Room*> connectedRooms;
  bool isAccessibleFromMainRoom = false;

  bool IsConnected(const Room& other) const {
    return std::ranges::find(connectedRooms, &other) != connectedRooms.end();
  }
  void SetAccessibleFromMainRoom() {
    if (isAccessibleFromMainRoom) return;
    isAccessibleFromMainRoom = true;
    for (Room* room : connectedRooms) room->SetAccessibleFromMainRoom();
  }
};

// --- The attempts ---

bool MapGenerator::CreateMap(bool flat) {
  constexpr int kAttempts = 100;
  if (width < 3 || height < 3) {
    DebugCustom::LogError("no map of " + std::to_string(width) + " x " + std::to_string(height) + " cells");
    return false;
  }
  if (flat) {
    map = Grid2D<int32_t>({width, height}, Floor);
    return true;
  }
  const std::string first = useRandomSeed ? std::to_string(Clock::GetInstance().RealTime()) : seed;
  for (int attempt = 0; attempt < kAttempts; attempt++)
    if (GenerateMap(attempt ? first + "+" + std::to_string(attempt) : first)) return true;
  DebugCustom::LogError("no hall in " + std::to_string(kAttempts) + " attempts, so all is floor");
  map = Grid2D<int32_t>({width, height}, Floor);
  return true;
}

bool MapGenerator::GenerateMap(const std::string& seedText) {
  constexpr int kSmoothings = 5;
  seed = seedText;
  RandomFillMap(seedText);
  for (int i = 0; i < kSmoothings; i++) SmoothMap();
  return ProcessMap();
}

// --- Cells ---

void MapGenerator::RandomFillMap(const std::string& seedText) {
  std::mt19937 random(static_cast<uint32_t>(NameHash(seedText)));
  map = Grid2D<int32_t>({width, height}, Wall);
  for (int32_t x = 1; x < width - 1; x++)
    for (int32_t y = 1; y < height - 1; y++)
      map[{x, y}] = static_cast<int32_t>(random() % 100) < randomFillPercent ? Wall : Floor;
}

int32_t MapGenerator::GetSurroundingWallCount(GridPoint at) const {
  int32_t count = 0;
  for (int32_t x = at.x - 1; x <= at.x + 1; x++)
    for (int32_t y = at.y - 1; y <= at.y + 1; y++)
      if (x != at.x || y != at.y) count += map.Get({x, y}, Wall);
  return count;
}

// In place: a cell sees what became of those before it.
void MapGenerator::SmoothMap() {
  constexpr int32_t kEven = 4;
  for (int32_t x = 0; x < width; x++)
    for (int32_t y = 0; y < height; y++)
      if (const int32_t count = GetSurroundingWallCount({x, y}); count != kEven)
        map[{x, y}] = count > kEven ? Wall : Floor;
}

std::vector<std::vector<GridPoint>> MapGenerator::GetRegions(int32_t type) const {
  std::vector<std::vector<GridPoint>> regions;
  Grid2D<uint8_t> visited(map.Size());
  for (int32_t x = 0; x < width; x++)
    for (int32_t y = 0; y < height; y++) {
      if (visited[{x, y}] || map[{x, y}] != type) continue;
      std::vector<GridPoint>& region = regions.emplace_back(1, GridPoint{x, y});
      visited[{x, y}] = true;
      for (size_t next = 0; next < region.size(); next++)
        for (const GridPoint side : kSides) {
          const GridPoint at = region[next] + side;
          if (map.OutBound(at) || visited[at] || map[at] != type) continue;
          visited[at] = true;
          region.push_back(at);
        }
    }
  return regions;
}

std::vector<GridPoint> MapGenerator::GetLine(GridPoint from, GridPoint to) {
  const auto sign = [](int32_t value) { return (value > 0) - (value < 0); };
  const GridPoint way{to.x - from.x, to.y - from.y};
  const bool inverted = std::abs(way.x) < std::abs(way.y);
  const int32_t longest = std::abs(inverted ? way.y : way.x), shortest = std::abs(inverted ? way.x : way.y);
  const GridPoint step = inverted ? GridPoint{0, sign(way.y)} : GridPoint{sign(way.x), 0};
  const GridPoint aside = inverted ? GridPoint{sign(way.x), 0} : GridPoint{0, sign(way.y)};
  std::vector<GridPoint> line;
  int32_t gathered = longest / 2;
  for (GridPoint at = from; static_cast<int32_t>(line.size()) < longest;) {
    line.push_back(at);
    at = at + step;
    gathered += shortest;
    if (gathered < longest) continue;
    at = at + aside;
    gathered -= longest;
  }
  return line;
}

void MapGenerator::DrawCircle(GridPoint center, int32_t radius) {
  for (int32_t x = -radius; x <= radius; x++)
    for (int32_t y = -radius; y <= radius; y++)
      if (const GridPoint at = center + GridPoint{x, y}; x * x + y * y <= radius * radius && map.InBounds(at))
        map[at] = Floor;
}

// --- Halls ---

MapGenerator::Room MapGenerator::MakeRoom(std::vector<GridPoint> tiles) const {
  Room room;
  room.tiles = std::move(tiles);
  for (const GridPoint tile : room.tiles)
    for (const GridPoint side : kSides)
      if (map.Get(tile + side, Floor) == Wall) room.edgeTiles.push_back(tile); // once for each wall beside it
  return room;
}

bool MapGenerator::ProcessMap() {
  for (const auto& region : GetRegions(Wall))
    if (region.size() < kSmallestRegion)
      for (const GridPoint at : region) map[at] = Floor;
  std::vector<std::vector<GridPoint>> halls;
  for (auto& region : GetRegions(Floor)) {
    if (region.size() >= kSmallestRegion)
      halls.push_back(std::move(region));
    else
      for (const GridPoint at : region) map[at] = Wall;
  }
  if (halls.empty()) return false;
  std::ranges::stable_sort(halls, std::ranges::greater(), [](const auto& hall) { return hall.size(); });
  std::vector<Room> rooms;
  for (auto& hall : halls) rooms.push_back(MakeRoom(std::move(hall)));
  rooms.front().isAccessibleFromMainRoom = true;
  ConnectClosestRooms(rooms);
  return true;
}

void MapGenerator::ConnectRooms(Room& a, Room& b) {
  if (a.isAccessibleFromMainRoom)
    b.SetAccessibleFromMainRoom();
  else if (b.isAccessibleFromMainRoom)
    a.SetAccessibleFromMainRoom();
  a.connectedRooms.push_back(&b);
  b.connectedRooms.push_back(&a);
}

void MapGenerator::CreatePassage(Room& a, Room& b, GridPoint from, GridPoint to) {
  constexpr int32_t kPassageRadius = 5;
  ConnectRooms(a, b);
  for (const GridPoint at : GetLine(from, to)) DrawCircle(at, kPassageRadius);
}

namespace {
// The nearest edges of two halls so far; of equally near ones the first.
template <class Room> struct NearestEdges {
  Room *a = nullptr, *b = nullptr;
  GridPoint from, to;
  int32_t distance = 0; // squared

  void Compare(Room& one, Room& other) {
    for (const GridPoint p : one.edgeTiles)
      for (const GridPoint q : other.edgeTiles) {
        const int32_t x = p.x - q.x, y = p.y - q.y;
        if (a && x * x + y * y >= distance) continue;
        *this = {&one, &other, p, q, x * x + y * y};
      }
  }
};
} // namespace

// First each hall that has no passage yet gets one to its nearest neighbour.
void MapGenerator::ConnectClosestRooms(std::vector<Room>& rooms) {
  for (Room& room : rooms) {
    if (!room.connectedRooms.empty()) continue;
    NearestEdges<Room> nearest;
    for (Room& other : rooms)
      if (&other != &room) nearest.Compare(room, other);
    if (nearest.a) CreatePassage(room, *nearest.b, nearest.from, nearest.to);
  }
  while (JoinNearestHall(rooms)) {
  }
}

// Of those that cannot be reached yet.
bool MapGenerator::JoinNearestHall(std::vector<Room>& rooms) {
  NearestEdges<Room> nearest;
  for (Room& room : rooms)
    for (Room& other : rooms)
      if (!room.isAccessibleFromMainRoom && other.isAccessibleFromMainRoom && !room.IsConnected(other))
        nearest.Compare(room, other);
  if (nearest.a) CreatePassage(*nearest.a, *nearest.b, nearest.from, nearest.to);
  return nearest.a;
}

} // namespace orvane
