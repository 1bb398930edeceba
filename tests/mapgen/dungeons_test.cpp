// Dungeons as plain data: rooms, corridors, walls, and places for those who live there.
#include "mapgen/dungeons/dungeon_map.h"
#include "mapgen/dungeons/dungeon_pathfinder2d.h"
#include "tests/support/log_capture.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

TEST(Delaunay2D, JoinsPoints) {
  EXPECT_THAT(Delaunay2D::Triangulate({}).Edges, IsEmpty());
  EXPECT_THAT(Delaunay2D::Triangulate({{0.5f, 0.5f}, {3.5f, 0.5f}}).Edges, IsEmpty());
  EXPECT_THAT(Delaunay2D::Triangulate({{0.5f, 0.5f}, {3.5f, 0.5f}, {5.5f, 0.5f}}).Edges, IsEmpty()) << "on one line";
  EXPECT_THAT(Delaunay2D::Triangulate({{0.5f, 0.5f}, {3.5f, 0.5f}, {1.5f, 4.5f}}).Edges, SizeIs(3));
  const Delaunay2D four = Delaunay2D::Triangulate({{0.5f, 0.5f}, {4.5f, 1.5f}, {1.5f, 4.5f}, {6.5f, 6.5f}});
  EXPECT_THAT(four.Triangles, SizeIs(2));
  EXPECT_THAT(four.Edges, SizeIs(5)) << "the shared one once";
}

TEST(DungeonPathfinder2D, TakesTheCheapestWay) {
  DungeonPathfinder2D finder({4, 3});
  const auto find = [&](GridPoint to, auto cost) { return finder.FindPath({0, 0}, to, cost); };
  const auto open = [](GridPoint, GridPoint) { return DungeonPathfinder2D::PathCost{true, 1}; };
  EXPECT_THAT(find({0, 0}, open), ElementsAre(GridPoint{0, 0}));
  EXPECT_THAT(find({1, 1}, open), ElementsAre(GridPoint{0, 0}, GridPoint{1, 0}, GridPoint{1, 1})) << "right before up";
  const auto wall = [](GridPoint, GridPoint at) { return DungeonPathfinder2D::PathCost{at.x != 1 || at.y == 2, 1}; };
  EXPECT_THAT(find({2, 0}, wall), SizeIs(7));
  const auto closed = [](GridPoint, GridPoint at) { return DungeonPathfinder2D::PathCost{at.x != 1, 1}; };
  EXPECT_THAT(find({2, 0}, closed), IsEmpty());
}

// --- Layouts ---

static size_t Reached(const Generator2D& dungeon, GridPoint from) {
  std::set<int32_t> seen = {dungeon.grid.GetIndex(from)};
  for (std::vector<GridPoint> open = {from}; !open.empty();) {
    const GridPoint at = open.back();
    open.pop_back();
    for (const GridPoint step : {GridPoint{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
      if (dungeon.HasTile(at + step) && seen.insert(dungeon.grid.GetIndex(at + step)).second) open.push_back(at + step);
  }
  return seen.size();
}

TEST(Generator2D, AllRoomsAreJoinedAndComeBack) {
  for (int round = 0; round < 200; round++) {
    Generator2D dungeon;
    dungeon.HallwaysRate = 0.5f;
    ASSERT_TRUE(dungeon.Generate());
    const RecoverData saved = dungeon.SavedRecoverData;
    size_t tiles = 0;
    for (int32_t x = 0; x < 10; x++)
      for (int32_t y = 0; y < 10; y++) tiles += dungeon.HasTile({x, y});
    ASSERT_EQ(Reached(dungeon, {saved.SavedRooms[0].x, saved.SavedRooms[0].y}), tiles);
    for (const RoomBounds& room : saved.SavedRooms) ASSERT_TRUE(room.x < 9 && room.y < 9);

    Generator2D again;
    again.HallwaysRate = 0.5f;
    ASSERT_TRUE(again.Recover(saved));
    ASSERT_EQ(again.grid, dungeon.grid);
    ASSERT_EQ(again.SavedRecoverData, saved);
  }
}

TEST(Generator2D, DamagedRecordsAreRefused) {
  Generator2D dungeon;
  ASSERT_TRUE(dungeon.Generate());
  const RecoverData sound = dungeon.SavedRecoverData;
  using Damage = void (*)(RecoverData & saved);
  for (const Damage damage : std::initializer_list<Damage>{
           [](RecoverData& saved) { saved.SavedRooms[0].x = 1000; },
           [](RecoverData& saved) { saved.SavedRooms[0].y = -1; },
           [](RecoverData& saved) { saved.SavedRooms[0].width = 4; },
           [](RecoverData& saved) { saved.SavedRooms[1] = saved.SavedRooms[0]; },
           [](RecoverData& saved) { saved.SavedRooms.resize(2); },
           [](RecoverData& saved) { saved.SavedRooms.clear(); },
           [](RecoverData& saved) { saved.RandomHallRate.push_back(0); },
       }) {
    RecoverData saved = sound;
    damage(saved);
    EXPECT_FALSE(Generator2D().Recover(saved));
  }
}

TEST(Generator2D, SettingsThatCannotSucceedEnd) {
  LogCapture log;
  Generator2D dungeon;
  dungeon.roomCount = 2;
  EXPECT_TRUE(dungeon.Generate());
  EXPECT_THAT(dungeon.SavedRecoverData.SavedRooms, SizeIs(3));
  dungeon.size = {2, 9};
  EXPECT_FALSE(dungeon.Generate());
}

// --- Walls ---

static MapCfg Pieces() {
  MapCfg cfg;
  constexpr float kHalf = 3.75f;
  const Vector3 places[] = {{-kHalf, 0, 0}, {-kHalf, 0, kHalf}, {0, 0, kHalf},  {kHalf, 0, kHalf},
                            {kHalf, 0, 0},  {kHalf, 0, -kHalf}, {0, 0, -kHalf}, {-kHalf, 0, -kHalf}};
  std::ranges::copy(places, cfg.Prefabs.begin());
  cfg.WallDecrease = cfg.WallIncrease = 0;
  return cfg;
}

static DungeonMap MapOf(const std::vector<GridPoint>& tiles) {
  Generator2D layout;
  layout.grid = Grid2D<Generator2D::CellType>({5, 5}, Generator2D::None);
  for (const GridPoint tile : tiles) layout.grid[tile] = Generator2D::Room;
  DungeonMap map;
  map.Generate(layout, Pieces());
  return map;
}

static std::map<int32_t, int> CountPieces(const DungeonMap& map) {
  std::map<int32_t, int> count;
  for (const DungeonMap::Piece& piece : map.pieces) count[piece.prefab]++;
  return count;
}

TEST(DungeonMap, WallsCloseAroundTheTiles) {
  using Count = std::map<int32_t, int>;
  const Count alone = {{0, 1}, {1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}, {7, 1}};
  EXPECT_EQ(CountPieces(MapOf({{1, 1}})), alone);
  const Count row = {{0, 1}, {1, 1}, {2, 3}, {3, 1}, {4, 1}, {5, 1}, {6, 3}, {7, 1}};
  EXPECT_EQ(CountPieces(MapOf({{1, 1}, {2, 1}})), row);
  const Count column = {{0, 3}, {1, 1}, {2, 1}, {3, 1}, {4, 3}, {5, 1}, {6, 1}, {7, 1}};
  EXPECT_EQ(CountPieces(MapOf({{1, 1}, {1, 2}})), column) << "also where two tiles meet one piece";
  EXPECT_EQ(CountPieces(MapOf({{1, 1}, {2, 1}, {1, 2}}))[eMapDirMax + 2] +
                CountPieces(MapOf({{1, 1}, {2, 1}, {1, 2}}))[eMapDirMax + 0] +
                CountPieces(MapOf({{1, 1}, {2, 1}, {1, 2}}))[eMapDirMax + 1] +
                CountPieces(MapOf({{1, 1}, {2, 1}, {1, 2}}))[eMapDirMax + 3],
            1)
      << "one corner sticks out";
}

TEST(DungeonMap, NoTwoPiecesStandInOnePlace) {
  for (int round = 0; round < 100; round++) {
    Generator2D layout;
    ASSERT_TRUE(layout.Generate());
    DungeonMap map;
    map.Generate(layout, Pieces());
    std::set<std::tuple<int32_t, float, float>> places;
    for (const DungeonMap::Piece& piece : map.pieces)
      ASSERT_TRUE(places.insert({piece.prefab, piece.position.x, piece.position.z}).second);
  }
}

TEST(DungeonMap, LiesAboutTheMiddle) {
  const DungeonMap map = MapOf({{3, 3}});
  EXPECT_EQ(map.MapBound.Max(), (Vector3{26.25f, 0, 26.25f})) << "from the world's middle";
  EXPECT_EQ(map.TileCenter({3, 3}), (Vector3{22.5f - 13.125f, 0, 22.5f - 13.125f}));
  int32_t width = 0, height = 0;
  map.CalcTerrainSize(width, height, 4);
  EXPECT_EQ(width, 6);
}

TEST(DungeonMap, EachTileIsHandedOutOnceThenPlacesBetweenThem) {
  DungeonMap map = MapOf({{1, 1}, {2, 1}, {2, 2}});
  std::multiset<int32_t> given;
  DungeonMap::Spot spot;
  for (int i = 0; i < 3; i++) {
    ASSERT_TRUE(map.RandomGetWalkableTile(true, spot));
    given.insert(spot.tileIdx);
  }
  EXPECT_THAT(given, ElementsAre(6 * 5, 7 * 5, 12 * 5));
  std::map<int32_t, int> more;
  for (int i = 0; i < 50; i++) {
    ASSERT_TRUE(map.RandomGetWalkableTile(true, spot));
    const int32_t tile = spot.tileIdx / 100000;
    EXPECT_EQ(spot.tileIdx % 100000, more[tile]++);
    const Vector3 a = map.TileCenter({1, 1}), b = map.TileCenter({2, 2});
    EXPECT_TRUE(spot.position.x > a.x - 1.01f && spot.position.x < b.x + 1.01f);
  }
  DungeonMap none = MapOf({});
  EXPECT_FALSE(none.RandomGetWalkableTile(true, spot));
}

TEST(DungeonMap, BorderPointsLieOnItsWalls) {
  const DungeonMap map = MapOf({{0, 0}});
  EXPECT_THAT(map.GetBorderPoints(3), SizeIs(4 * 3)) << "7.5 metres: two, and the end";
  EXPECT_THAT(map.GetBorderPoints(100), SizeIs(4));
  EXPECT_THAT(map.GetBorderPoints(0), SizeIs(4));
}
