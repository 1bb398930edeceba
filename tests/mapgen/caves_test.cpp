// Caves as plain data: cells, outlines, tiles, the trail, and what stands along the walls.
#include "mapgen/caves/border_objects.h"
#include "mapgen/caves/custom_terrain.h"
#include "mapgen/caves/fractal_lightning.h"
#include "mapgen/caves/map_generator.h"
#include "mapgen/caves/walkable_path.h"
#include "platform/picture.h"
#include "tests/support/log_capture.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

using namespace orvane;
using testing::_;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

// Rows from above, as one sees the map: # is wall.
static Grid2D<int32_t> Cells(const std::vector<std::string>& rows) {
  Grid2D<int32_t> cells({static_cast<int32_t>(rows[0].size()), static_cast<int32_t>(rows.size())});
  for (int32_t y = 0; y < cells.Height(); y++)
    for (int32_t x = 0; x < cells.Width(); x++)
      cells[{x, cells.Height() - 1 - y}] = rows[static_cast<size_t>(y)][static_cast<size_t>(x)] == '#';
  return cells;
}

static MapGenerator Generator(Grid2D<int32_t> cells) {
  MapGenerator generator;
  generator.width = cells.Width();
  generator.height = cells.Height();
  generator.map = std::move(cells);
  return generator;
}

static int32_t FloorOf(const MapGenerator& generator) {
  return static_cast<int32_t>(std::ranges::count(generator.map.Data(), MapGenerator::Floor));
}

// --- Cells ---

TEST(MapGenerator, EveryHallCanBeReached) {
  MapGenerator generator;
  generator.useRandomSeed = false;
  std::set<int32_t> floors;
  for (int seed = 0; seed < 60; seed++) {
    generator.seed = std::to_string(seed);
    ASSERT_TRUE(generator.CreateMap(false));
    ASSERT_EQ(generator.GetRegions(MapGenerator::Floor).size(), 1u) << seed;
    ASSERT_EQ(generator.map[GridPoint(0, 17)] + generator.map[GridPoint(49, 3)], 2) << "the edge is wall";
    floors.insert(FloorOf(generator));
  }
  EXPECT_GT(floors.size(), 30u);
  const Grid2D<int32_t> last = generator.map;
  generator.seed = "59";
  generator.CreateMap(false);
  EXPECT_EQ(generator.map, last);
}

TEST(MapGenerator, CrumbsGo) {
  for (const auto& [size, floor] : {std::pair{49, 0}, {50, 50}}) {
    MapGenerator hall = Generator(Grid2D<int32_t>({60, 60}, MapGenerator::Wall));
    for (int32_t i = 0; i < size; i++) hall.map[{5 + i, 30}] = MapGenerator::Floor;
    EXPECT_EQ(hall.ProcessMap(), floor > 0);
    EXPECT_EQ(FloorOf(hall), floor);

    MapGenerator rock = Generator(Grid2D<int32_t>({60, 60}, MapGenerator::Floor));
    for (int32_t i = 0; i < size; i++) rock.map[{5 + i, 30}] = MapGenerator::Wall;
    rock.ProcessMap();
    EXPECT_EQ(FloorOf(rock), 3600 - floor);
  }
}

TEST(MapGenerator, PassagesFollowTheStraightWay) {
  EXPECT_THAT(MapGenerator::GetLine({0, 0}, {3, 1}), ElementsAre(GridPoint{0, 0}, GridPoint{1, 0}, GridPoint{2, 1}));
  EXPECT_TRUE(MapGenerator::GetLine({2, 2}, {2, 2}).empty());
  MapGenerator generator = Generator(Grid2D<int32_t>({20, 20}, MapGenerator::Wall));
  generator.DrawCircle({9, 9}, 5);
  EXPECT_EQ(generator.map[GridPoint(14, 9)] + generator.map[GridPoint(12, 13)], 0);
  EXPECT_EQ(generator.map[GridPoint(13, 13)], 1);
}

TEST(MapGenerator, SettingsThatCannotSucceedEnd) {
  LogCapture log;
  MapGenerator generator;
  generator.randomFillPercent = 100;
  EXPECT_TRUE(generator.CreateMap(false));
  EXPECT_EQ(FloorOf(generator), 2500);
  EXPECT_TRUE(log.Has("no hall in 100 attempts"));
  generator.width = 2;
  EXPECT_FALSE(generator.CreateMap(false));
}

// --- Outlines and tiles ---

TEST(MeshGenerator, ASingleStoneHasADiamondAroundIt) {
  MeshGenerator mesh;
  mesh.GenerateMesh(Cells({".....", ".....", "..#..", ".....", "....."}), 2, 0, 2);
  std::multiset<int32_t> cut;
  for (const int32_t configuration : mesh.tileConfiguration.Data())
    if (configuration != 0 && configuration != eAllFloor) cut.insert(configuration);
  EXPECT_THAT(cut, ElementsAre(7, 11, 13, 14));
  ASSERT_EQ(mesh.outlines.size(), 2u);
  EXPECT_EQ(mesh.outlines[1].size(), 5u) << "closed";
  EXPECT_LT(mesh.outlines[0].size(), mesh.AllOutlines[0].size()) << "without the middles of its sides";
  for (const WallLine& line : mesh.GetAllWallLines()) { // the floor lies to the right of each
    const Vector3 way = line.vEnd - line.vStart, middle = (line.vStart + line.vEnd) * 0.5f;
    const Vector3 right = middle + Vector3{way.z, 0, -way.x} * 0.1f;
    const float fromStone = std::abs(right.x) + std::abs(right.z);
    EXPECT_TRUE(fromStone > 1 && std::max(std::abs(right.x), std::abs(right.z)) < 4);
  }
}

TEST(MeshGenerator, GroundGoesOnBelowTheWalls) {
  Grid2D<int32_t> cells({9, 9}, MapGenerator::Wall);
  cells[{4, 4}] = MapGenerator::Floor;
  MeshGenerator mesh;
  mesh.GenerateMesh(cells, 1, 2, 1);
  const auto at = [&](int32_t x, int32_t y) { return mesh.tileConfiguration[{x, y}]; };
  EXPECT_EQ(at(5, 5), eBottomLeftFloor);
  EXPECT_EQ(at(7, 6), eWalkableExpand);
  EXPECT_EQ(at(8, 5), 0) << "too far";
  const TileMeshData tiles(mesh.tileConfiguration, 1);
  EXPECT_FALSE(tiles.IsWalkable({14, 12})) << "ground, but rock stands on it";
}

TEST(TileMeshData, WholeSquaresAreHandedOutOnce) {
  MeshGenerator mesh;
  mesh.GenerateMesh(Cells({"....", "....", "....", "...#"}), 1, 0, 4);
  TileMeshData tiles(mesh.tileConfiguration, 4);
  ASSERT_EQ(tiles.AllBigTileWalkable().size(), 8u);
  std::set<int32_t> given;
  for (int i = 0; i < 8; i++) {
    const TileMeshData::TileInfo* tile = tiles.RandomGetWalkableTile(true);
    ASSERT_TRUE(tile);
    given.insert(tile->m_iTileIndex);
    EXPECT_EQ(tiles.GetTileInfo(tiles.PosToTile(tiles.Center(*tile))), tile);
    const Vector3 place = tiles.PlacementPoint(*tile);
    EXPECT_EQ(std::fmod(std::abs(place.x), 4.f), 0) << "the middle of the square";
  }
  EXPECT_EQ(given.size(), 8u);
  EXPECT_TRUE(tiles.RandomGetWalkableTile(true)) << "now single tiles";
  EXPECT_FALSE(TileMeshData(Grid2D<int32_t>({3, 3}), 1).RandomGetWalkableTile(true));
}

TEST(CustomTerrain, TilesShowALayerAsFarAsTheirCornersHaveIt) {
  const TileMeshData tiles(Grid2D<int32_t>({3, 3}, eAllFloor), 1);
  CustomTerrain terrain;
  terrain.InitTileLayerBase(tiles);
  terrain.PaintTile({2, 3}, ePathLayer);
  EXPECT_EQ(terrain.GetBlock({1, 2}, ePathLayer), 1);
  EXPECT_EQ(terrain.GetBlock({2, 2}, ePathLayer), 2);
  EXPECT_EQ(terrain.GetBlock({1, 3}, ePathLayer), 4);
  EXPECT_EQ(terrain.GetBlock({2, 3}, ePathLayer), 8);
  EXPECT_EQ(terrain.GetBlock({2, 3}, eNoiseLayer), 0);
}

TEST(CustomTerrain, PatchesLieWhereTheNoiseIsHigh) {
  Grid2D<int32_t> squares({40, 40}, eAllFloor);
  squares[{5, 5}] = eWalkableExpand;
  const Grid2D<float> noise = Noise::CalcNoise(squares, {1, 1, 10});
  EXPECT_EQ(noise[GridPoint(10, 11)], 0);
  const auto painted = [&](bool havePictures, std::vector<float> heights) {
    CustomTerrain terrain;
    terrain.SetLayerData(havePictures, heights);
    terrain.InitTileLayerBase(TileMeshData(squares, 1));
    terrain.PaintNoiseMap(eNoiseLayer, noise);
    int count = 0;
    for (int32_t x = 0; x < 80; x++)
      for (int32_t y = 0; y < 80; y++) count += terrain.IsPainted({x, y}, eNoiseLayer);
    return count;
  };
  const int patches = painted(true, {0, 1000, 0.6f, 1000});
  EXPECT_TRUE(patches > 640 && patches < 3200) << patches;
  EXPECT_EQ(painted(true, {0, 1000}), 0);
  LogCapture log;
  EXPECT_EQ(painted(false, {0, 0, 0, 0}), 0);
}

// --- The trail ---

static TileMeshData TilesOf(const std::vector<std::string>& rows) { // of squares
  Grid2D<int32_t> squares = Cells(rows);
  for (int32_t& square : squares.Data()) square = square ? 0 : eAllFloor;
  return {squares, 1};
}

TEST(WalkablePath, TakesTheMiddleOfEachRow) {
  const auto row = [](const std::string& squares) {
    std::vector<int32_t> picked;
    for (const GridPoint tile : CalcWalkablePath(TilesOf({squares})))
      if (tile.y == 0) picked.push_back(tile.x);
    return picked;
  };
  EXPECT_THAT(row("#...#"), ElementsAre(2, 3)); // tiles 2 to 7
  EXPECT_THAT(row("#..#"), ElementsAre(2));
  EXPECT_THAT(row("#.#"), ElementsAre());
}

TEST(WalkablePath, JoinsWhatAStraightWayReaches) {
  const std::vector<GridPoint> trail = CalcWalkablePath(TilesOf({
      "......######",
      "......######",
      "............",
      "######......",
      "######......",
      "############",
      "....########",
  }));
  const auto has = [&](int32_t x, int32_t y) { return std::ranges::count(trail, GridPoint{x, y}) > 0; };
  EXPECT_TRUE(has(3, 13) && has(15, 5)) << "both halls";
  EXPECT_TRUE(has(10, 9)) << "and the way between them";
  EXPECT_FALSE(has(1, 0)) << "behind rock";
}

TEST(WalkablePath, PeopleWearPathsStraightToTheTrail) {
  const TileMeshData tiles = TilesOf({
      "........",
      "####.###",
      "........",
  });
  const std::vector<GridPoint> trail = {{0, 0}, {8, 1}};
  const auto pathFrom = [&](GridPoint tile) { return CalcSidePaths(tiles, trail, {tiles.Corner(tile)}); };
  EXPECT_THAT(pathFrom({4, 0}), ElementsAre(GridPoint(4, 0), _, _, _, _)) << "the nearer end";
  EXPECT_THAT(pathFrom({8, 4}), ElementsAre(GridPoint(8, 4), GridPoint(8, 3), GridPoint(8, 2), GridPoint(8, 1)));
  EXPECT_THAT(pathFrom({0, 5}), ElementsAre()) << "behind rock";
  EXPECT_THAT(pathFrom({-9, 2}), ElementsAre()) << "beyond the map";
}

// --- Along the walls ---

TEST(BorderObjects, StandHalfASquareApart) {
  AutoSceneCfgInfo cfg;
  cfg.m_lstResIDs = {7};
  BorderObjects objects(cfg, 2);
  objects.AddSimpleBorderLine({{0, 0, 0}, {0, 0, 3.2f}});
  ASSERT_EQ(objects.m_lstBorderGameObjects.size(), 4u);
  const MapGameObjeInfo& last = objects.m_lstBorderGameObjects.back();
  EXPECT_EQ(last.m_vPos, (Vector3{0, 0, 3}));
  EXPECT_EQ(last.m_iIndex, 3);
  EXPECT_NEAR((last.m_Rot * Vector3{0, 0, 1}).z, -1, 1e-5) << "from the end back to the start";
}

TEST(BorderObjects, AGroupHasItsLargestInTheMiddle) {
  AutoSceneCfgInfo cfg;
  cfg.m_lstResIDs = {7};
  cfg.BorderGroupResIDs.push_back({{}, {{1, {}, 2}, {2, {}, 5}}, 5, 1});
  BorderObjects objects(cfg, 2);
  objects.AddSimpleBorderLine({{0, 0, 0}, {6, 0, 0}, 0});
  std::vector<float> small;
  for (const MapGameObjeInfo& object : objects.m_lstBorderGameObjects) {
    EXPECT_EQ(object.m_iResID == 2, object.m_vPos.x == 3);
    if (object.m_iResID == 1) small.push_back(object.m_vPos.x);
  }
  EXPECT_THAT(small, ElementsAre(0.5f, 1.5f, 2.5f, 4.5f, 5.5f, 6.5f));
  objects.m_lstBorderGameObjects.clear();
  objects.AddSimpleBorderLine({{0, 0, 0}, {2, 0, 0}, 0}); // too short for it
  EXPECT_THAT(objects.m_lstBorderGameObjects, testing::Each(testing::Field(&MapGameObjeInfo::m_iResID, 7)));
}

TEST(BorderObjects, OnlyWideFloorHasThingsOnIt) {
  AutoSceneCfgInfo cfg;
  cfg.GroundResIDs = {4};
  for (const auto& [squares, fewest, most] : {std::tuple{19, 0, 0}, {20, 1, 1}, {29, 1, 1}, {90, 1, 8}}) {
    TileMeshData tiles(Grid2D<int32_t>({squares, 1}, eAllFloor), 1);
    const auto placed = static_cast<int>(BorderObjects(cfg, 1).UpdateBoaderGameObjects({}, tiles).size());
    EXPECT_TRUE(placed >= fewest && placed <= most) << squares << " squares: " << placed;
  }
}

// --- Noise for authors ---

TEST(Noise, InOctavesCoversTheFloor) {
  const Grid2D<int32_t> rock({8, 8}, 7), floor({8, 8}, eAllFloor);
  EXPECT_THAT(Noise::GenerateNoiseMap({16, 16}, {}, rock).Data(), testing::Each(0.f));
  const Grid2D<float> noise = Noise::GenerateNoiseMap({16, 16}, {.noiseScale = -1}, floor);
  EXPECT_EQ(std::ranges::min(noise.Data()), 0);
  EXPECT_EQ(std::ranges::max(noise.Data()), 1);
  EXPECT_EQ(Noise::GenerateNoiseMap({16, 16}, {.noiseScale = -1}, floor), noise) << "in the same frame";
}

TEST(Noise, FromNumbersAlone) {
  EXPECT_EQ(Noise::RandomNoise2D(3, 8), Noise::RandomNoise2D(3 + 57, 7));
  EXPECT_EQ(Noise::PerlinNoise2D(0, 3.4f, 5.1f), 0);
  Picture picture{4, 4, std::vector<uint32_t>(16, 0x11223344)};
  Noise::CalcNoiseRGB(1, picture, {0.3f, 0.4f}, 5);
  EXPECT_EQ(picture.pixels[5] & 0xFFFF00FF, 0x11220044u);
  Noise::CreatePerlinNoise(picture, 8, {1, 1});
  for (const uint32_t pixel : picture.pixels) EXPECT_EQ(pixel, (pixel >> 24) * 0x01010000u);
  Grid2D<float> samples({2, 2});
  samples[{1, 0}] = 1;
  EXPECT_THAT(Noise::SaveAsTexture(samples).pixels, ElementsAre(0, 0, 0, 0xFFFFFFFF)) << "the lowest row comes last";
}

static size_t Pieces(const std::unique_ptr<LightningSegment>& segment) {
  return segment ? 1 + Pieces(segment->LeftChild) + Pieces(segment->RightChild) + Pieces(segment->Branch) : 0;
}

TEST(FractalLightning, BreaksAndBranches) {
  for (const auto& [chance, from, pieces] : {std::tuple{0.f, 6, 1u}, {0.f, 5, 3u}, {0.f, 4, 7u}, {1.f, 5, 4u}}) {
    auto bolt = std::make_unique<LightningSegment>(Vector3(), Vector3{0, 10, 0});
    FractalLightning{.branchChance = chance}.GetFractcalLightning(*bolt, from);
    EXPECT_EQ(Pieces(bolt), pieces);
  }
}
