// The floor plan of a cave: cells drawn at random, smoothed until they look washed out, freed of crumbs, and joined by
// passages so that every hall can be reached.
#pragma once
#include "mapgen/grid2d.h"

#include <random>
#include <string>

namespace orvane {

class MapGenerator {
public:
  enum Cell : int32_t { Floor, Wall };

  int32_t width = 50, height = 50;
  std::string seed;
  bool useRandomSeed = true;      // from the clock, in place of the one above
  int32_t randomFillPercent = 45; // of the cells begin as wall
  Grid2D<int32_t> map;

  // False, and no map, for a side below 3. A flat one is all floor, for a dungeon to stand on.
  bool CreateMap(bool flat);
  bool GenerateMap(const std::string& seedText); // one attempt; false when it leaves no hall

  // Its steps.
  void RandomFillMap(const std::string& seedText);
  void SmoothMap();
  bool ProcessMap();
  int32_t GetSurroundingWallCount(GridPoint at) const; // beyond the edge all is wall
  std::vector<std::vector<GridPoint>> GetRegions(int32_t type) const;
  static std::vector<GridPoint> GetLine(GridPoint from, GridPoint to); // without its end
  void DrawCircle(GridPoint center, int32_t radius);                   // of floor

private:
  struct Room;
  static void ConnectRooms(Room& a, Room& b);
  void CreatePassage(Room& a, Room& b, GridPoint from, GridPoint to);
  void ConnectClosestRooms(std::vector<Room>& rooms);
  bool JoinNearestHall(std::vector<Room>& rooms);
  Room MakeRoom(std::vector<GridPoint> tiles) const;
};

} // namespace orvane
