// The server fills a map, the hero gathers there and somebody roams: all of it over the wire.
#include "game/data/cfg_data.h"
#include "game/data/npc_info_mgr.h"
#include "game/data/quests/quest_mgr.h"
#include "game/features/talk/npc_chat.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"
#include "game/world/registry/task_monsters.h"
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/files.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

using namespace orvane;

namespace {

// Lets requests and server answers fill a map and then looks into the managers for monsters,
// things to gather and villagers. The fixture loads the tables, puts the hero on map 2 and
// announces two villagers with their server numbers, all before EnterMap asks for a map to be
// filled. The tests build on such a map with quests, talk, blows and later changes by the server.
// The managers outlive a test, so the destructor empties them.
class MapElementsTest : public PlayTest {
protected:
  MapElementsTest() {
    for (const char* table : {"Monster", "Npc", "MapPoint", "CollectRes_wz", "WorldMapCfg"}) LoadContentTable(table);
    CMainRolePlayer::Get()->SetMapID(2);
    MSG_S_C_AckMapPointNpcShow shown;
    shown.sData[0] = {3, true}; // the woodcutter, and a painter
    shown.sData[1] = {73, true};
    Receive(shown);
    Msg_S_C_AckMapNpcIDInfo ids;
    // An NPC has two numbers, its own and the server's, which is 100 higher here: 3 is 103 and 73
    // is 173. GetByNpcID takes the first.
    ids.sData[0] = {3, 103};
    ids.sData[1] = {73, 173};
    Receive(ids);
  }
  ~MapElementsTest() override { CleanBiologyManager(false); }

  // The answer needs frames to arrive, hence the 0.2 seconds. Calling it again for the same map
  // fills that map anew.
  void EnterMap(int32_t map) {
    MapNet::GetInstance().ReqSendMapLoader(map);
    Frames(0.2);
  }
};

} // namespace

TEST_F(MapElementsTest, EachPointHasWhatTheTableSays) {
  EnterMap(2);
  const auto& points = CMapPointTable::GetMapPointCSV(2);
  // The expected numbers are counted from the table itself, so they follow when points are added
  // to it.
  const auto countOf = [&](std::initializer_list<std::string_view> kinds) {
    return static_cast<size_t>(std::ranges::count_if(points, [&](const CMapPointPair* point) {
      return std::ranges::find(kinds, point->m_strMatchType) != kinds.end();
    }));
  };
  EXPECT_EQ(GameMonsterMgr::GetInstance().Count(), countOf({"Monster", "Boss"}) + 1) << "and a wolf that roams";
  EXPECT_EQ(GameCollectMgr::GetInstance().Count(), countOf({"CaiJi", "WaKuang", "TreasureBox"}));
  EXPECT_EQ(GameNpcMgr::GetInstance().Count(), countOf({"NPC", "Transport"}));

  const CNpc* woodcutter = GameNpcMgr::GetInstance().GetByNpcID(3);
  ASSERT_TRUE(woodcutter);
  EXPECT_EQ(woodcutter->GetServerOnlyID(), 103);

  EnterMap(2);
  EXPECT_EQ(GameCollectMgr::GetInstance().Count(), countOf({"CaiJi", "WaKuang", "TreasureBox"})) << "not twice";
}

TEST_F(MapElementsTest, WhatIsGatheredIsGone) {
  EnterMap(2);
  const CCollect* herb = GameCollectMgr::GetInstance().GetByCollectID(2);
  ASSERT_TRUE(herb);
  // Copied now, because the herb behind the pointer is gone once the server has answered.
  const uint64_t id = herb->GetUid();
  SendValues<Msg_C_S_Req_Tesk_Collect>(herb->m_nPointIndex, static_cast<int64_t>(id));
  Frames(0.3);
  EXPECT_EQ(GameCollectMgr::GetInstance().Get(id), nullptr);
}

TEST_F(MapElementsTest, QuestsSendMonstersAndCallThemBack) {
  LoadContentTable("SceneMapPoint");
  EnterMap(2);
  CMainRolePlayer& hero = *CMainRolePlayer::Get();
  S_MapMonsterInfo monsters;
  monsters.m_nMapID = 2;
  monsters.smapMonster[0] = {.lOnlyID = 5001, .m_fPosX = 4, .m_fPosY = 5, .nStationID = 1};
  monsters.smapMonster[1] = {.lOnlyID = 5002, .m_fPosX = 6, .m_fPosY = 5, .nStationID = 2};
  SetTaskMonsters(hero, monsters);
  EXPECT_TRUE(FindBiology(5001) && FindBiology(5002));
  // Each call brings the whole list, not a change to it. The emptied slot takes 5001 away, while
  // 5002 is still listed and moves from 6 to 9.
  monsters.smapMonster[0] = {};
  monsters.smapMonster[1].m_fPosX = 9;
  SetTaskMonsters(hero, monsters);
  Frames(0.1);
  EXPECT_FALSE(FindBiology(5001));
  ASSERT_TRUE(FindBiology(5002));
  EXPECT_EQ(FindBiology(5002)->GetPos().x, 9) << "the server's last word";
  EnterMap(2);
  EXPECT_TRUE(FindBiology(5002)) << "also when the map is filled again";
}

TEST_F(MapElementsTest, TheLastWordOnAnNpcCounts) {
  EnterMap(2);
  MSG_S_C_AckMapPointNpcShow shown;
  shown.bCreate = true;
  // Two entries for the same NPC in one message: the later one wins, so he stays. Once that entry
  // is emptied below, the false stands alone and he goes.
  shown.sData[0] = {3, false};
  shown.sData[1] = {3, true};
  Receive(shown);
  Frames(0.1);
  EXPECT_TRUE(GameNpcMgr::GetInstance().GetByNpcID(3));
  shown.sData[1] = {};
  Receive(shown);
  Frames(0.1);
  EXPECT_FALSE(GameNpcMgr::GetInstance().GetByNpcID(3));
}

TEST_F(MapElementsTest, NoOtherMonsterGetsTheNumberOfAQuests) {
  CMainRolePlayer::Get()->SetMapID(50);
  // The two differ in nothing but the last argument, yet each needs a number of its own, and one
  // outside those kept for quests.
  const uint64_t first = CreateMonster(1001, {4, 5}, 0, 1), second = CreateMonster(1001, {4, 5}, 0, 2);
  EXPECT_FALSE(IsTaskMonster(static_cast<int64_t>(first)) || IsTaskMonster(static_cast<int64_t>(second)));
  EXPECT_NE(first, second);
}

TEST_F(MapElementsTest, AQuestsMonsterWaitsUntilItIsBeaten) {
  constexpr int16_t kQuest = 3012, kMonk = 108;
  constexpr int32_t kTown = 12, kSwordsman = 5001;
  LoadContentTable("SceneMapPoint");
  std::string script;
  ASSERT_EQ(ReadWholeFile(InSource("content/quest/quest3012.quest"), script), "");
  CQuestMgr::Instance().SetQuestRawByte(kQuest, script);
  CNpcInfoMgr::Instance().AddData({.stNpcId = kMonk, .strName = {}, .vectorRelateQuestInfo = {{kQuest, 0}}});
  CMainRolePlayer& hero = *CMainRolePlayer::Get();
  hero.SetMapID(kTown);
  EnterMap(kTown);
  EXPECT_FALSE(FindBiology(kSwordsman));
  // The monk's own number is 8, his server number 108.
  WZ_NpcChatDialogData::GetInstance().SetNpc(kMonk - 100, kMonk);
  Frames(1);
  // Choosing the first entry of the talk sets the quest going. The map is filled again afterwards,
  // which brings the swordsman that was absent before.
  WZ_NpcChatDialogData::GetInstance().SetCurSelItemIndex(0);
  EnterMap(kTown);
  EXPECT_TRUE(FindBiology(kSwordsman));
  // One challenge need not settle the fight, so it is repeated while the quest is in state 1, up
  // to 50 times or five seconds. Winning moves the quest to 2 and ends the loop early.
  for (int tries = 0; tries < 50 && hero.GetCharVar(kQuest) == 1; tries++) {
    SendValues<Msg_C_S_Req_CheckpointChallenge>(kTown, kSwordsman, 0);
    Frames(0.1);
  }
  EXPECT_EQ(hero.GetCharVar(kQuest), 2);
  EXPECT_FALSE(FindBiology(kSwordsman));
}

TEST_F(MapElementsTest, WhoeverTheHeroStandsWithSpeaksWhenAQuestGoesOn) {
  constexpr int16_t kQuest = 3100, kWoodcutter = 103;
  Cfg_Data::Instance().NPCCommonCheckRange = 2;
  EnterMap(2);
  CQuestMgr::Instance().ParseQuest("[Name] q\n[State] 0 a\n[State] 1 b\n[State] -1 c", kQuest);
  CNpcInfoMgr::Instance().AddData({.stNpcId = kWoodcutter, .strName = {}, .vectorRelateQuestInfo = {{kQuest, 1}}});
  WZ_NpcChatDialogData::GetInstance().SetNpc(3, kWoodcutter);
  const Vector3 hero = HeroBody::Get()->GetPos();
  for (const bool isNear : {true, false}) {
    // The check range is 2, so 1 unit away counts as standing with him and 20 does not.
    GameNpcMgr::GetInstance().GetByNpcID(3)->SetPos(hero.x + (isNear ? 1 : 20), hero.z, 0);
    CMainRolePlayer::Get()->ChangeQuestState(kQuest, 0);
    Frames(0.5);
    // Going back to state 0 may send messages too. They are dropped here, so only what the step to
    // state 1 sends is counted.
    m_socket.m_sent.clear();
    CMainRolePlayer::Get()->ChangeQuestState(kQuest, 1);
    Frames(0.5);
    // The bool is compared as a number: one request when near, none when far.
    EXPECT_EQ(std::ranges::count(SentTypes(), int{MsgReqScript::Type}), isNear) << isNear;
  }
}

TEST_F(MapElementsTest, TheHerosBlowsHurtWhomTheServerKnows) {
  constexpr uint64_t kWolf = 900;
  LoadContentTable("ClientSkill");
  LoadContentTable("PlayerConfig");
  CItemDetail::GetTheItemDetail().Load(*Folder(InBuild("loose_content/config/ini")).Read("item.pak"));
  EnterMap(2);
  HeroBody& hero = *HeroBody::Get();
  hero.InitConfigureAndChangeModel();
  CBiology* wolf = FindBiology(kWolf);
  ASSERT_TRUE(wolf);
  const uint32_t before = wolf->GetHp();
  // The first target is made on the client alone and the server does not know it; the wolf came
  // with the map. The order matters, since the wolf's hit points are compared with one value taken
  // before both rounds, and only the second may lower them.
  for (CBiology* target : {FindBiology(CreateMonster(1001, {4, 5}, 0, 1)), wolf}) {
    hero.SetTarget(target);
    hero.m_skills.SetNormalAttackParam(false);
    m_socket.m_sent.clear();
    Frames(1);
    EXPECT_EQ(std::ranges::count(SentTypes(), int{MsgQueryAttack2::Type}), 1) << "one blow is one request";
    // Brings out the damage that has been reported for the wolf, which otherwise would wait to be
    // shown.
    wolf->OnSeeDamage(0, true); // nobody has a body here that would show it
    EXPECT_EQ(wolf->GetHp() < before, target == wolf);
  }
}

TEST_F(MapElementsTest, TheServerPlacesVillagers) {
  EnterMap(2);
  const GameNpcMgr& npcs = GameNpcMgr::GetInstance();
  const size_t before = npcs.Count();
  // Gives how many villagers there are beyond the first count, not how many this call added. The
  // difference is unsigned, so losing one would give a huge number and fail as well.
  const auto place = [&](int32_t npc, int32_t point, Vector3 where) {
    MSG_S_C_CreateNpcShow msg;
    msg.sMpcInfo.m_iID = npc;
    msg.sMpcInfo.m_iTileIndex = point;
    msg.sMpcInfo.m_vTileCenter = where;
    Receive(msg);
    return npcs.Count() - before;
  };
  // The villager is not made a second time but moved, which is why he is found at x 5 afterwards.
  EXPECT_EQ(place(3, 10003, {5, 0, 6}), 0u) << "he stands on that point already";
  EXPECT_EQ(npcs.GetByNpcID(3)->GetPos().x, 5);
  EXPECT_EQ(place(4, 70, {5, 0, 6}), 0u) << "he may not be seen yet";
  EXPECT_EQ(place(3, 70, {}), 0u) << "only generated maps have places to choose from";
  // The same villager on another point, with a place given, is a second one beside the first.
  EXPECT_EQ(place(3, 70, {8, 0, 6}), 1u);
}
