// The generated maps of the content, entered by the whole client.
#include "engine/world/entity_manager.h"
#include "engine/world/generated_maps.h"
#include "engine/world/scene_manager.h"
#include "game/features/main_screens/travel.h"
#include "game/slots/hero_view.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/scene_points.h"
#include "game/world/registry/task_monsters.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/drawing/scene_look.h"
#include "platform/navigation/navigation.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"
#include "tests/support/server_clock.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/sample_server.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(GeneratedMapsOfTheContent, CanBeEntered) {
  const TempFolders folders;
  LogCapture log;
  SampleServer server(0, [](const std::string& fault) { ADD_FAILURE() << fault; });
  LoadProcessInfo progress; // the scene writes it until it has ended with the client
  Client client(server.Port(), InBuild("content"));
  ASSERT_TRUE(client.Play()) << client.Missing();
  const int errors = log.Count(LogLevel::Error);
  SceneManager& scenes = SceneManager::GetInstance();
  GeneratedMaps& maps = GeneratedMaps::GetInstance();
  for (const uint32_t scene : {5u, 6u}) {
    progress = {};
    scenes.m_bReCreateMap = true;
    scenes.GoScene(scene, progress);
    for (int i = 0; i < 3000 && !progress.m_bDone; i++) client.Frame();
    ASSERT_TRUE(progress.m_bDone) << scene;
    for (int i = 0; i < 500 && SavedMapInfo::Current()->m_lstBorderGameObjects.empty(); i++) client.Frame();
    const auto tile = maps.RandomGetWalkableTile({});
    ASSERT_TRUE(tile);
    const uint32_t before = EntityManager::GetInstance().GetEntitysNum();
    maps.UpdateAutoMapBorderGameObjects(tile->reference, false);
    for (int i = 0; i < 100; i++) client.Frame();
    EXPECT_GE(EntityManager::GetInstance().GetEntitysNum(), before + (scene == 5 ? 20 : 0)) << "scenery";
    EXPECT_TRUE(SceneLook::GetInstance().lamplight);
    for (int i = 0; i < 30; i++) {
      const Vector3 place = maps.RandomGetWalkableTile({})->reference;
      EXPECT_TRUE(Navigation::GetInstance().FindPath(tile->reference, place).complete) << scene << ": furniture";
    }
  }
  EXPECT_EQ(log.Count(LogLevel::Error), errors);
}

namespace {

struct ExploreTest : testing::Test {
  ExploreTest() { EXPECT_TRUE(client.Play()) << client.Missing(); }

  template <class Condition> bool FramesUntil(const Condition& condition) {
    for (int i = 0; i < 3000 && !condition(); i++) client.Frame();
    return condition();
  }
  bool Travel(int32_t map) {
    const ScenePoints& points = ScenePoints::GetInstance();
    WZ_Net::Send_C_S_ReqFlyToMap(map, false);
    FramesUntil([&] { return !points.IsFilled(); });
    return FramesUntil([&] { return points.IsFilled() && !SavedMapInfo::Current()->m_lstBorderGameObjects.empty(); });
  }
  bool ReturnToCity() {
    WZ_Net::Send_C_S_ReqFlyToMap(1, true);
    return FramesUntil([] { return HeroView::Get()->GetMapID() == 1; });
  }
  static bool IsWalkable(Vector3 place) { return GeneratedMaps::GetInstance().Builder()->IsWalkable(place); }

  TempFolders folders;
  SampleServer server{0, [](const std::string& fault) { ADD_FAILURE() << fault; }};
  Client client{server.Port(), InBuild("content")};
};

} // namespace

TEST_F(ExploreTest, MapsComeBackAsTheyWereLeft) {
  const auto places = [] {
    std::vector<Vector3> all;
    for (const auto& [tile, point] : *CurSceneItemPoints()) all.push_back(point.m_vTileCenter);
    return all;
  };
  ASSERT_TRUE(Travel(5));
  const SavedMapInfo cave = *SavedMapInfo::Current();
  const std::vector<Vector3> before = places();
  EXPECT_GT(before.size(), 10u);
  EXPECT_TRUE(IsWalkable(HeroBody::Get()->GetPos()));

  ASSERT_TRUE(ReturnToCity());
  ASSERT_TRUE(Travel(5));
  EXPECT_EQ(*SavedMapInfo::Current(), cave);
  EXPECT_EQ(places(), before);

  ASSERT_TRUE(ReturnToCity());
  MovedServerClock clock;
  clock.Move(kDay);
  FramesUntil([&, until = Clock::GetInstance().Time() + 12] { return Clock::GetInstance().Time() > until; });
  ASSERT_TRUE(Travel(5));
  EXPECT_EQ(places().size(), before.size());
  EXPECT_NE(places(), before) << "another day, another visit";
  EXPECT_TRUE(IsWalkable(HeroBody::Get()->GetPos()));
  for (const Vector3 place : places())
    EXPECT_TRUE(Navigation::GetInstance().FindPath(HeroBody::Get()->GetPos(), place).complete);
}

TEST_F(ExploreTest, HeDoesNotClimbWhatHeGathers) {
  ASSERT_TRUE(Travel(5));
  const float ground = HeroBody::Get()->GetPos().y;
  for (const auto& [tile, point] : SceneItemPoints(*CurSceneItemPoints())) {
    if (point.m_type != eMatctType_WaKuang) continue;
    ASSERT_TRUE(FramesUntil([&, id = point.m_uOnlyID] { return FindBiology(id) && FindBiology(id)->IsInited(); }));
    HeroBody::Get()->SetPos(point.m_vTileCenter.x, point.m_vTileCenter.z, 0);
    client.Frame();
    EXPECT_NEAR(HeroBody::Get()->GetPos().y, ground, 0.1f);
  }
}

// The server would take it for a fault.
TEST_F(ExploreTest, HeGathersNothingThatHeLeavesBehind) {
  ASSERT_TRUE(Travel(5));
  const auto isChest = [](const auto& entry) { return entry.second.m_type == eMatchType_TreasureBox; };
  const auto chest = std::ranges::find_if(*CurSceneItemPoints(), isChest);
  ASSERT_NE(chest, CurSceneItemPoints()->end());
  const uint64_t creature = chest->second.m_uOnlyID;
  ASSERT_TRUE(FramesUntil([&] { return FindBiology(creature) && FindBiology(creature)->IsInited(); }));
  const Vector3 place = FindBiology(creature)->GetPos();
  const auto comeUp = [&] {
    HeroBody::Get()->SetPos(place.x + 20, place.z, 0);
    client.Frame();
    HeroBody::Get()->SetPos(place.x, place.z, 0);
    for (int i = 0; i < 100; i++) client.Frame();
  };
  WZ_Net::Send_C_S_ReqFlyToMap(1, true);
  comeUp();
  ASSERT_TRUE(FramesUntil([] { return HeroView::Get()->GetMapID() == 1; }));
  comeUp();
  EXPECT_TRUE(FindBiology(creature)) << "it is still there";
}

TEST_F(ExploreTest, HeMeetsWhomHeSees) {
  for (const auto& [map, type] : {std::pair{5, eMatchType_Monster}, {14, eMatchType_BOSS}}) {
    ASSERT_TRUE(Travel(map)) << map;
    const auto sees = [type = type](const auto& entry) { return entry.second.m_type == type; };
    const auto seen = std::ranges::find_if(*CurSceneItemPoints(), sees);
    ASSERT_NE(seen, CurSceneItemPoints()->end()) << map;
    SendValues<Msg_C_S_Req_Tesk_FightFront>(map, seen->first, false);
    ASSERT_TRUE(FramesUntil([&] { return Encounter::Get().element == seen->first; })) << map;
    EXPECT_EQ(Encounter::Get().monsters[0], seen->second.m_iID) << map;
    SendValues<Msg_C_S_Req_Tesk_FightFront>(map, seen->first, true);
  }
}

TEST_F(ExploreTest, QuestsMonstersHideThereAndChangeTheirPlaces) {
  ASSERT_TRUE(Travel(5));
  S_MapMonsterInfo monsters{.m_nMapID = 5};
  monsters.smapMonster[0] = {.lOnlyID = 5002, .nStationID = 14};
  monsters.smapMonster[1] = {.lOnlyID = 5003, .m_fPosX = 900, .m_fPosY = 900, .nStationID = 14}; // from another cave
  SetTaskMonsters(*CMainRolePlayer::Get(), monsters);
  std::vector<Vector3> before;
  for (const uint64_t id : {5002, 5003}) {
    ASSERT_TRUE(FindBiology(id)) << id;
    before.push_back(FindBiology(id)->GetPos());
    EXPECT_TRUE(IsWalkable(before.back())) << id;
  }
  MoveTaskMonsters(*CMainRolePlayer::Get(), monsters);
  for (const uint64_t id : {5002, 5003}) {
    EXPECT_TRUE(IsWalkable(FindBiology(id)->GetPos())) << id;
    EXPECT_FALSE(FindBiology(id)->GetPos() == before[id - 5002]) << id;
  }
}
