// The hero comes up to somebody or something, and what comes of it.
#include "engine/core/debug_custom.h"
#include "engine/world/game_scene_animation_mgr.h"
#include "engine/world/scene_anim_cmd.h"
#include "game/core/game_main.h"
#include "game/data/auto_scene_data.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/features/tower/auto_hangup.h"
#include "game/slots/battle_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/gather_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/npc_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/world/encounter.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/character_info.h"
#include "net/messages/world_replies.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "platform/collision/collisions.h"
#include "platform/navigation/navigation.h"
#include "tests/support/standing_hero.h"
#include "tests/support/table_rows.h"
#include "tests/support/world_test.h"

namespace orvane {
void InstallGatherReplies();
}
using namespace orvane;

namespace {

class MeetingTest : public WorldTest {
protected:
  MeetingTest() {
    ObjectState::RegisterAllStateFunc();
    MeetingSlots::Get().talk = [this](CBiology&) { m_talks++; };
    NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
    Cfg_Data::Instance().CommonCheckRange = Cfg_Data::Instance().NPCCommonCheckRange = 1;
    const std::string figure =
        std::to_string(Model(eRT_Model, "mdl_figure", "<object name='figure'> <NavAgent/> </object>"));
    LoadTable("Monster",
              TableRow<CMonsterColumns>({{"MonsterID", "1001"}, {"ResID", figure}, {"Hp", "9"}, {"BodyModify", "1"}}));
    LoadTable("Npc", TableRow<CNpcPair>({{"NpcID", "5"}, {"ModelId", figure}, {"BodyModify", "1"}}) +
                         TableRow<CNpcPair>({{"NpcID", "6"}, {"ModelId", figure}, {"bCityStatue", "1"}}));
    const auto thing = [&](const char* id, const char* kind) {
      return TableRow<CCollectRes_wzColumns>({{"ID", id}, {"MatType", kind}, {"ResID", figure}});
    };
    LoadTable("CollectRes_wz", thing("1", "KuangShi") + thing("4", "PingGuan"));
    LoadTable("WorldMapCfg", TableRow<CWorldMapCfgColumns>({{"MapId", "2"}, {"MapTypeID", "4"}}));
    m_entry.charinfo.otherdataclient_1.sclient0.pos.dwMapID = 2;
    m_entry.charinfo.baseinfo.TemporaryInfo.sEnergy.stValue = 10;
    auto& shown = m_entry.charinfo.otherdataclient_9.masterInfo.mapTaskNpc;
    shown[0] = {5, true};
    shown[1] = {6, true};
    shown[2] = {7, false};
    CMainRolePlayer::EnterWorld(m_entry);
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    StandOn(0);
  }
  ~MeetingTest() override {
    CleanBiologyManager(false);
    CMainRolePlayer::LeaveWorld();
  }

  void StandAt(float x, float z) {
    m_hero.place = {x, 0, z};
    for (int i = 0; i < 10; i++) {
      Frame(0.05);
      CreatureRegistry::UpdateAll(Clock::GetInstance().Time(), Clock::GetInstance().Delta());
    }
  }
  int Asked(std::string_view request) const {
    return static_cast<int>(std::ranges::count_if(
        m_log.m_lines, [&](const auto& line) { return line.text.find(request) != std::string::npos; }));
  }

  StandingHero m_hero{{50, 0, 50}};
  MsgAckEnterWorld2 m_entry;
  int m_talks = 0;
};

} // namespace

TEST_F(MeetingTest, NobodyIsMetDuringAFilm) {
  RegisterSceneAnimCmds();
  GameSceneAnimationMgr& films = GameSceneAnimationMgr::Instance();
  films.m_dicClips["arrival"] =
      *ParseTemplate("<object name='arrival'> <SceneAnimCmd_MoveCamera index='0'/> </object>");
  films.Play("arrival");
  ASSERT_TRUE(films.HasClip());
  CreateNpc(5, {.place = {4, 4}});
  StandAt(4.5f, 4);
  EXPECT_EQ(m_talks, 0);
  films.SkipAll();
  StandAt(4.5f, 4);
  EXPECT_EQ(m_talks, 1);
}

TEST_F(MeetingTest, AVillagerTalksOnceToWhoeverStopsBeforeHim) {
  EXPECT_EQ(CreateNpc(7, {.place = {9, 9}}), 0u) << "he may not be seen yet";
  const uint64_t villager = CreateNpc(5, {.place = {4, 4}, .pointIndex = 12});
  CreateNpc(6, {.place = {20, 4}}); // a statue
  EXPECT_EQ(GameNpcMgr::GetInstance().FindMapPointNpc(12), FindBiology(villager));
  StandAt(20, 4);
  EXPECT_EQ(m_talks, 0);
  StandAt(4.5f, 4);
  StandAt(4, 4.5f);
  EXPECT_EQ(m_talks, 1);
  StandAt(8, 4);
  m_hero.PushCommand(StateID_Move);
  StandAt(4, 4.5f);
  EXPECT_EQ(m_talks, 1) << "he only passes by";
  m_hero.ClearState();
  StandAt(4, 4.5f);
  EXPECT_EQ(m_talks, 2);
  StandAt(8, 4);
  m_hero.SetMoveTo(20, 4, true);
  StandAt(4, 4.5f);
  EXPECT_EQ(m_talks, 2) << "he has been sent elsewhere on his way and turns there";
}

TEST_F(MeetingTest, NobodyHoldsUpWhoIsOnHisWayToAnotherMap) {
  CAcrossMapFindConfig::Instance().LoadXML(R"(<maps>
    <Map mapid="3" FatherMap="-1"/>
    <Map mapid="2" FatherMap="3"><MapConveyPos posx="6" posy="4" targetMapID="3" special="0"/></Map></maps>)");
  CreateNpc(5, {.place = {4, 4}});
  StandAt(20, 4);
  m_hero.place = {4.6f, 0, 4}; // near enough to the gate
  ASSERT_TRUE(CAutoFindPath::Instance().Start(3, 9, 9));
  StandAt(4.6f, 4);
  EXPECT_EQ(m_talks, 0);
  EXPECT_TRUE(CAutoFindPath::Instance().LeadsTo(3));
  CAutoFindPath::Instance().Clear();
  StandAt(20, 4);
  StandAt(4.6f, 4);
  EXPECT_EQ(m_talks, 1);
}

TEST_F(MeetingTest, WhoWasPressedTalksAndNobodyBesideHim) {
  std::vector<uint64_t> talks;
  MeetingSlots::Get().talk = [&](CBiology& creature) { talks.push_back(creature.GetUid()); };
  const uint64_t master = CreateNpc(5, {.place = {4, 4}}), pupil = CreateNpc(5, {.place = {4.2f, 4}});
  StandAt(20, 4);
  m_hero.aimPoint = {4, 4.5f};
  m_hero.SetSought(*FindBiology(master));
  StandAt(4, 4.5f);
  EXPECT_EQ(talks, std::vector({master}));
  StandAt(20, 4);
  m_hero.aimPoint = {4.2f, 4.5f}; // something else has sent him
  StandAt(4.2f, 4.5f);
  EXPECT_EQ(talks, std::vector({master, master, pupil}));
}

TEST_F(MeetingTest, WhatIsPressedBesideHimIsGatheredThoughHeCameForSomebodyElse) {
  DebugCustom::EnableLog = true;
  constexpr int32_t kOre = 1, kChest = 4;
  SystemCommon::Instance().m_nNpcDialogRadius = 3;
  std::vector<int32_t> gathered;
  MeetingSlots::Get().gather = [&](int32_t, int32_t row, int64_t) { gathered.push_back(row); };
  const uint64_t villager = CreateNpc(5, {.place = {4, 4}}), ore = CreateCollect(kOre, {4, 5}, 7),
                 chest = CreateCollect(kChest, {5, 4}, 8);
  const auto press = [&](uint64_t thing) {
    GamePointMgr::GetInstance().OnProcess_PickTarget(m_hero, *FindBiology(thing));
    StandAt(4, 4.5f);
  };
  StandAt(20, 4);
  m_hero.SetSought(*FindBiology(villager));
  StandAt(4, 4.5f);
  EXPECT_EQ(m_talks, 1);
  EXPECT_TRUE(gathered.empty());
  constexpr uint32_t kPressed = 0x8000; // a layer
  EXPECT_EQ(Collisions::GetInstance().AllHits({4, 5, 5}, {0, -1, 0}, 9, kPressed).size(), 1u) << "a finger finds it";
  press(ore);
  press(ore); // its window was closed
  EXPECT_EQ(gathered, std::vector({kOre, kOre}));
  for (int i = 0; i < 3; i++) press(chest); // before the answer has come
  EXPECT_EQ(Asked("[Msg_C_S_Req_Tesk_Collect]"), 1);
  InstallGatherReplies();
  Msg_S_C_Ack_Tesk_Collect refusal;
  refusal.ustResult = 2;
  refusal.ProcessMsg();
  press(chest);
  EXPECT_EQ(Asked("[Msg_C_S_Req_Tesk_Collect]"), 2);
}

TEST_F(MeetingTest, AMonsterThatRunsPastTheHeroWaitsForHisAnswer) {
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
  MeetingSlots::Get().lineUp = [] { return MeetingSlots::Complete; };
  const uint64_t id = CreateMonster(1001, {4, 4}, 0, 10007);
  StandAt(7, 4);
  EXPECT_EQ(Encounter::Get().creature, 0u);
  CMonster& monster = *GameMonsterMgr::GetInstance().Get(id);
  monster.SetMoveSpeed(600);
  monster.MoveToPos(12, 4, eCM_auto);
  for (int i = 0; i < 6; i++) StandAt(7, 4);
  EXPECT_EQ(Encounter::Get().creature, id);
}

TEST_F(MeetingTest, AMonsterAsksForABattleOnceAndOnlyWithThoseWhoCanFight) {
  DebugCustom::EnableLog = true;
  const std::string_view request = "[Msg_C_S_Req_Tesk_FightFront]";
  const uint64_t monster = CreateMonster(1001, {4, 4}, 0, 10007);
  MeetingSlots::Get().lineUp = [] { return MeetingSlots::WithoutMainHero; };
  StandAt(4, 4.5f);
  EXPECT_EQ(Asked(request), 0);
  StandAt(9, 9);
  MeetingSlots::Get().lineUp = [] { return MeetingSlots::Complete; };
  StandAt(4, 4.5f);
  StandAt(4.5f, 4);
  EXPECT_EQ(Asked(request), 1);
  EXPECT_EQ(Encounter::Get().creature, monster);
  StandAt(9, 9);
  EXPECT_EQ(Encounter::Get().creature, 0u);
  StandAt(4, 4.5f);
  EXPECT_EQ(Asked(request), 2);
}

TEST_F(MeetingTest, AutomaticPlayMeetsWhomItReachedWhileThePlayerLookedElsewhere) {
  bool isOnFightTab = false;
  MeetingSlots::Get().isOnFightTab = [&] { return isOnFightTab; };
  MeetingSlots::Get().lineUp = [] { return MeetingSlots::Complete; };
  const uint64_t monster = CreateMonster(1001, {4, 4}, 0, 10007);
  CMainRolePlayer& hero = *CMainRolePlayer::Get();
  hero.m_values.Features().stAutoHangup.bAutoHangupIng = true;
  hero.m_save->m_charinfo.m_autoSceneinfo.CurAutoSceneData = std::make_shared<AutoSceneData>();
  SceneItemPoint point;
  point.m_type = eMatchType_Monster;
  point.m_state = e_Avaliable;
  point.m_vTileCenter = {4, 0, 4};
  point.m_uOnlyID = monster;
  CurSceneItemPoints()->Add(1, point);
  AutoHangupData& climb = AutoHangupData::GetInstance();
  climb.VrifyKey = 1;
  climb.CheckMove();
  StandAt(4, 4.5f);
  isOnFightTab = true;
  StandAt(4, 4.5f);
  EXPECT_EQ(Encounter::Get().creature, 0u);
  climb.LookAgain();
  climb.CheckMove();
  StandAt(4, 4.5f);
  EXPECT_EQ(Encounter::Get().creature, monster) << "else he stands there for a minute";

  Encounter::Get().creature = 1; // he fights with one who stood beside it
  Frame(61);
  climb.CheckMove();
  StandAt(4, 4.5f);
  for (const bool fights : {true, false}) {
    BattleSlots::Get().isFight = [=] { return fights; };
    climb.CheckMove();
  }
  Encounter::Get().creature = 0;
  StandAt(4, 4.5f);
  EXPECT_EQ(Encounter::Get().creature, monster) << "then comes its turn";
}
