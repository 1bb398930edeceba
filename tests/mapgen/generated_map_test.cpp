// Generated maps as the hero meets them: he stands on their ground, their walls stop him, and they come back as they
// were.
#include "engine/world/generated_maps.h"
#include "mapgen/cave_builder.h"
#include "mapgen/dungeon_builder.h"
#include "mapgen/look/map_light.h"
#include "mapgen/map_settings.h"
#include "platform/collision/collisions.h"
#include "platform/navigation/navigation.h"
#include "platform/object_template.h"
#include "tests/support/world_test.h"

#include <cmath>
#include <functional>

using namespace orvane;

namespace {

class GeneratedMapTest : public WorldTest {
protected:
  GeneratedMapTest() {
    m_cave = SceneObject::Create("ProducalMapGenerator")->AddComponent<CaveBuilder>();
    RegisterMapComponents();
    const auto object =
        ParseTemplate("<object name='MapGenerator2D'> <DungeonBuilder/>"
                      " <object name='Pieces'> <DungeonPieces wallDecrease='0' wallIncrease='0'/> </object>"
                      " <object name='Pieces1'> <DungeonPieces wallDecrease='0' wallIncrease='0' scale='1.4'/>"
                      "  <object position='-5 0 0'/> <object position='-5 0 5'/> <object position='0 0 5'/> <object "
                      "position='5 0 5'/>"
                      "  <object position='5 0 0'/> <object position='5 0 -5'/> <object position='0 0 -5'/>"
                      "  <object position='-5 0 -5'/> </object> </object>");
    m_dungeon = BuildTemplate(*object)->GetComponent<DungeonBuilder>();
    for (AutoGenMapInfo* info : {&m_caveInfo, &m_tombInfo}) {
      info->m_autoSceneCfgInfo.m_fSquareWidth = 1;
      info->m_autoSceneCfgInfo.m_lstHeightCmp = {0, 1000, 0.6f, 1000};
      info->m_autoSceneCfgInfo.m_lstResIDs = {5, 6};
    }
    m_caveInfo.name = "cave";
    m_tombInfo.name = "tomb";
    m_tombInfo.m_autoSceneCfgInfo.Is2DDungeon = true;
  }

  static SavedMapInfo Make(MapBuilder& builder, const AutoGenMapInfo& info, const SavedMapInfo* saved = nullptr) {
    builder.Show(true);
    EXPECT_TRUE(builder.Create(&info, {"a", "b", "c", "d"}, saved));
    AutoSceneCfgInfo settings = info.m_autoSceneCfgInfo;
    SavedMapInfo map;
    builder.Save(map);
    map.m_strAutoSceneCfgName = info.name;
    const std::vector<BorderObject> border = builder.LayOutBorder(settings);
    map.m_lstBorderGameObjects.assign(border.begin(), border.end());
    return map;
  }

  // Looks from places where somebody can stand all around, at the height of the ground.
  static void ExpectWalls(MapBuilder& builder) {
    Scene::GetInstance().TellMoved();
    Collisions& collisions = Collisions::GetInstance();
    for (int i = 0; i < 40; i++) {
      const auto tile = builder.RandomGetWalkableTile();
      ASSERT_TRUE(tile && builder.IsWalkable(tile->reference));
      ASSERT_TRUE(collisions.FirstHit(tile->reference + Vector3{0, 400, 0}, {0, -1, 0}, 500, 1u << 30)) << "ground";
      for (float turn = 0; turn < 6; turn += 0.7f)
        ASSERT_TRUE(collisions.FirstHit(tile->reference, {std::cos(turn), 0, std::sin(turn)}, 150, 1u << 13));
    }
  }

  static constexpr int32_t kBoulder = 78; // stands beside walls
  static void MeasureBoulder() {
    auto mesh = std::make_shared<Mesh>();
    for (const Vector3 corner : {Vector3{-1, 0, -1.4f}, {1, 1.5f, 0.6f}})
      mesh->vertices.emplace_back().position = corner;
    mesh->UpdateBounds();
    SceneObject* boulder = SceneObject::Create("boulder");
    boulder->AddComponent<MeshRenderer>()->SetMesh(mesh);
    ResBounds::SetResBounds(*boulder, kBoulder);
    boulder->DestroyNow();
  }

  CaveBuilder* m_cave;
  DungeonBuilder* m_dungeon;
  AutoGenMapInfo m_caveInfo, m_tombInfo;
};

} // namespace

TEST_F(GeneratedMapTest, WallsStopTheHero) {
  Make(*m_cave, m_caveInfo);
  ExpectWalls(*m_cave);
  m_cave->Show(false);
  EXPECT_FALSE(Collisions::GetInstance().FirstHit({0, 400, 0}, {0, -1, 0}, 500)) << "gone with the map";
  Make(*m_dungeon, m_tombInfo);
  ExpectWalls(*m_dungeon);
}

TEST_F(GeneratedMapTest, EachKindOfWallMakesTilesOfItsOwnSize) {
  for (const int32_t kind : {0, 1}) {
    m_tombInfo.m_autoSceneCfgInfo.DungeonMapCfgIndex = kind;
    Make(*m_dungeon, m_tombInfo);
    ExpectWalls(*m_dungeon);
    const DungeonMap& map = m_dungeon->Map();
    const float size = kind == 0 ? 7.5f : 14;
    EXPECT_FLOAT_EQ(map.TileCenter({1, 0}).x - map.TileCenter({}).x, size);
    for (const int32_t id : map.UsedTiles()) {
      const Vector3 middle = map.TileCenter(map.Layout().grid.PointAt(id));
      EXPECT_TRUE(m_dungeon->IsWalkable(middle + Vector3{0.3f * size, 0, 0.3f * size}));
      const Rect floor = m_dungeon->Area();
      EXPECT_TRUE(std::abs(middle.x) < floor.width / 2 && std::abs(middle.z) < floor.height / 2);
    }
    const Vector3 from = m_dungeon->RandomGetWalkableTile()->reference;
    EXPECT_TRUE(Navigation::GetInstance().FindPath(from, m_dungeon->RandomGetWalkableTile()->reference).complete);
  }
}

TEST_F(GeneratedMapTest, TheyComeBackAsTheyWere) {
  const std::pair<MapBuilder*, const AutoGenMapInfo*> kinds[] = {{m_cave, &m_caveInfo}, {m_dungeon, &m_tombInfo}};
  for (const auto& [builder, info] : kinds) {
    const SavedMapInfo saved = Make(*builder, *info);
    EXPECT_NE(Make(*builder, *info), saved);
    EXPECT_EQ(Make(*builder, *info, &saved), saved);
    EXPECT_TRUE(builder->IsRecovered());
  }
}

TEST_F(GeneratedMapTest, AnAuthorCanChooseTheCave) {
  const auto caveOf = [&](const std::string& seed) {
    const auto object = ParseTemplate("<object name='own'> <CaveBuilder seed='" + seed + "'/> </object>");
    Frame(0.1);
    return Make(*BuildTemplate(*object)->GetComponent<CaveBuilder>(), m_caveInfo).m_map;
  };
  const auto quarry = caveOf("quarry");
  EXPECT_EQ(caveOf("quarry"), quarry);
  EXPECT_NE(caveOf("mine"), quarry);
}

TEST_F(GeneratedMapTest, ADamagedMapIsMadeAnew) {
  const SavedMapInfo cave = Make(*m_cave, m_caveInfo), tomb = Make(*m_dungeon, m_tombInfo);
  using Damage = std::function<void(SavedMapInfo&)>;
  const Damage ofAll[] = {[](SavedMapInfo& map) { map.m_strAutoSceneCfgName = "other"; },
                          [](SavedMapInfo& map) { map.Clear(); }};
  const Damage ofCaves[] = {[](SavedMapInfo& map) { map.m_map.values.pop_back(); },
                            [](SavedMapInfo& map) { map.m_map.rows = 2; },
                            [](SavedMapInfo& map) { map.m_map.values[7] = 1001; },
                            [](SavedMapInfo& map) { std::ranges::fill(map.m_map.values, 1); }};
  const auto expectNew = [&](MapBuilder& builder, const AutoGenMapInfo& info, SavedMapInfo saved,
                             const Damage& damage) {
    damage(saved);
    Make(builder, info, &saved);
    EXPECT_FALSE(builder.IsRecovered());
    EXPECT_TRUE(builder.RandomGetWalkableTile());
  };
  for (const Damage& damage : ofAll) {
    expectNew(*m_cave, m_caveInfo, cave, damage);
    expectNew(*m_dungeon, m_tombInfo, tomb, damage);
  }
  for (const Damage& damage : ofCaves) expectNew(*m_cave, m_caveInfo, cave, damage);
}

TEST_F(GeneratedMapTest, ABorderOfOtherModelsIsPlantedAnew) {
  SavedMapInfo saved = Make(*m_cave, m_caveInfo);
  m_caveInfo.m_autoSceneCfgInfo.m_lstResIDs = {8};
  const SavedMapInfo again = Make(*m_cave, m_caveInfo, &saved);
  EXPECT_EQ(again.m_map, saved.m_map);
  EXPECT_EQ(again.m_lstBorderGameObjects.front().m_iResID, 8);
  saved = again;
  saved.m_lstBorderGameObjects[3].m_vPos.x = std::nanf("");
  const SavedMapInfo third = Make(*m_cave, m_caveInfo, &saved);
  EXPECT_TRUE(m_cave->IsRecovered());
  for (const MapGameObjeInfo& object : third.m_lstBorderGameObjects) EXPECT_LT(std::abs(object.m_vPos.x), 100);
}

TEST_F(GeneratedMapTest, ThereIsAWayBetweenAnyTwoPlaces) {
  const std::pair<MapBuilder*, const AutoGenMapInfo*> kinds[] = {{m_cave, &m_caveInfo}, {m_dungeon, &m_tombInfo}};
  for (const auto& [builder, info] : kinds) {
    Make(*builder, *info);
    ASSERT_TRUE(FramesUntil([] { return Navigation::GetInstance().Mesh() != nullptr; }));
    for (int i = 0; i < 10; i++) {
      const Vector3 from = builder->RandomGetWalkableTile()->reference,
                    to = builder->RandomGetWalkableTile()->reference;
      EXPECT_TRUE(Navigation::GetInstance().FindPath(from, to).complete);
    }
    builder->Show(false);
    EXPECT_FALSE(Navigation::GetInstance().Mesh()) << "gone with the map";
  }
}

TEST_F(GeneratedMapTest, OneWalksAroundWhatStandsOnTheFloor) {
  constexpr int32_t kTent = 77;
  SceneObject* tent = SceneObject::Create("tent");
  tent->AddComponent<WorldBoxCollider>()->SetSize({2.6f, 2, 2.6f});
  ResBounds::SetResBounds(*tent, kTent);
  tent->DestroyNow();
  m_caveInfo.m_autoSceneCfgInfo.GroundResIDs = {kTent};
  const SavedMapInfo map = Make(*m_cave, m_caveInfo);
  ASSERT_TRUE(FramesUntil([&] { return m_cave->HasAllWays(); }));
  const Vector3 somewhere = m_cave->RandomGetWalkableTile()->reference;
  int tents = 0;
  for (const MapGameObjeInfo& object : map.m_lstBorderGameObjects) {
    if (object.m_iResID != kTent) continue;
    tents++;
    const NavPath way = Navigation::GetInstance().FindPath(somewhere, object.m_vPos);
    ASSERT_FALSE(way.corners.empty());
    EXPECT_GT((way.corners.back() - object.m_vPos).Length(), 1.3f) << "up to it";
    for (const Vector3 side : {Vector3{2, 0, 0}, {-2, 0, 0}, {0, 0, 2}, {0, 0, -2}})
      EXPECT_TRUE(Navigation::GetInstance().FindPath(somewhere, object.m_vPos + side).complete) << "and past it";
  }
  EXPECT_GT(tents, 0);
}

TEST_F(GeneratedMapTest, BouldersBesideWallsStopHimAndCloseNoWay) {
  MeasureBoulder();
  m_caveInfo.m_autoSceneCfgInfo.m_lstResIDs = {kBoulder, -1, -1, -1};
  const SavedMapInfo map = Make(*m_cave, m_caveInfo);
  ASSERT_TRUE(FramesUntil([&] { return m_cave->HasAllWays(); }));
  const Navigation& ways = Navigation::GetInstance();
  int stopped = 0, boulders = 0;
  for (const MapGameObjeInfo& object : map.m_lstBorderGameObjects) {
    const std::optional<Vector3> nearest = ways.Nearest(object.m_vPos - GeneratedMaps::ToRock(object) * 0.5f);
    ASSERT_TRUE(nearest);
    boulders++;
    stopped += (*nearest - object.m_vPos).Length() > 0.8f;
  }
  EXPECT_GT(stopped, boulders / 2);
  const Vector3 from = m_cave->RandomGetWalkableTile()->reference;
  for (int i = 0; i < 40; i++) EXPECT_TRUE(ways.FindPath(from, m_cave->RandomGetWalkableTile()->reference).complete);
}

// From both sides of a bend, each of which leaves room enough without the other.
TEST_F(GeneratedMapTest, TwoBouldersLeaveAPassageOpen) {
  static constexpr std::string_view kRows[] = {
      "########################", //
      "######.............#####", "######.............#####", "######.............#####", "#######............#####",
      "#######............#####", "#######............#####", "########.......#########", "######....#.############",
      "###.......##############", "##........##############", "##..........############", "##..........############",
      "##...........###########", "##...........###########", "##...........###########", "##...........###########",
      "##...........###########", "###..........###########", "########################", "########################",
      "########################", "########################", "########################",
  };
  constexpr int32_t kSide = std::size(kRows);
  MeasureBoulder();
  m_caveInfo.m_autoSceneCfgInfo.m_iWidth = kSide;
  m_caveInfo.m_autoSceneCfgInfo.m_lstResIDs = {kBoulder};
  SavedMapInfo saved = Make(*m_cave, m_caveInfo);
  for (int32_t x = 0; x < kSide; x++)
    for (int32_t y = 0; y < kSide; y++)
      saved.m_map.values[static_cast<size_t>(x * kSide + kSide - 1 - y)] =
          kRows[static_cast<size_t>(y)][static_cast<size_t>(x)] == '#';
  const auto boulder = [](Vector3 place, Vector3 rock) {
    const Quaternion turn = Quaternion::LookRotation({-rock.z, 0, rock.x});
    return MapGameObjeInfo{.m_iResID = kBoulder, .m_vPos = place, .m_Rot = turn};
  };
  saved.m_lstBorderGameObjects = {boulder({-4.6f, 0, 4}, {-1, 0, 1}), boulder({-2.3f, 0, 3.4f}, {1, 0, 0})};
  Make(*m_cave, m_caveInfo, &saved);
  ASSERT_TRUE(m_cave->IsRecovered());
  ASSERT_TRUE(FramesUntil([&] { return m_cave->HasAllWays(); }));
  EXPECT_TRUE(Navigation::GetInstance().FindPath({-5, 0, -3}, {5, 0, 8}).complete);
}

TEST_F(GeneratedMapTest, FogLiftsWhereTheHeroHasBeen) {
  Make(*m_cave, m_caveInfo);
  const MapLight& light = MapLight::GetInstance();
  const Vector3 first = m_cave->RandomGetWalkableTile()->reference;
  Vector3 second = first;
  while ((second - first).Length() < 25) second = m_cave->RandomGetWalkableTile()->reference;
  EXPECT_FALSE(light.IsSeen(first));
  m_cave->MoveHeroTo(first);
  EXPECT_TRUE(light.IsSeen(first) && !light.IsSeen(second));
  m_cave->MoveHeroTo(second);
  EXPECT_TRUE(light.IsSeen(first) && light.IsSeen(second));
  Make(*m_cave, m_caveInfo);
  EXPECT_FALSE(light.IsSeen(first)) << "another cave";
}
