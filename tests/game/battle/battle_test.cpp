// Battles as the player sees them: the sample server answers, and the test watches the screen.
#include "engine/config/globle_config_ip.h"
#include "game/battle/battle.h"
#include "game/battle/encounter_window.h"
#include "game/battle/fight_mgr.h"
#include "game/battle/fight_numbers.h"
#include "game/battle/hero_health_window.h"
#include "game/battle/result_window.h"
#include "game/core/game_data.h"
#include "game/core/logic_common.h"
#include "game/data/auto_scene_data.h"
#include "game/data/system_common.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/arena_net.h"
#include "game/features/escort/escort_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/main_screens/main_menu.h"
#include "game/slots/battle_mode.h"
#include "game/start/auto_player.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/window_ids/arena.h"
#include "game/ui/window_ids/growth.h"
#include "game/ui/window_ids/items.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/tower.h"
#include "game/ui/window_ids/world.h"
#include "game/world/encounter.h"
#include "game/world/land_change.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/map_elements.h"

using namespace orvane;

namespace {

constexpr int64_t kWolf = 7001, kChief = 7002;
constexpr uint64_t kSwordsman = 4711; // stands on the map

struct BattleTest : PlayTest {
  BattleTest() {
    for (const char* table :
         {"Monster", "SceneMapPoint", "Hero", "skill", "ClientSkill", "WorldMapCfg", "SpeedUpFight_wz", "TianShu_ZS"})
      LoadContentTable(table);
    SystemCommon::Instance().LoadXML(*Folder(InSource("content/xml")).Read("SystemCommon.xml"));
    Frame();
  }

  template <class Until> bool FramesUntil(const Until& reached, double longest = 120) {
    for (double passed = 0; passed < longest && !reached(); passed += 0.05) Frame();
    return reached();
  }

  static MainBattleData& Battle() { return MainBattleData::GetInstance(); }
  static MainBattleLogic& Screen() { return *MainBattleLogic::GetInstance(); }
  static bool IsShown(eAllUIs window) { return FindLogic(window)->IsShow(); }
  static int64_t Hero(int32_t place = 0) { return GameHeroMgr::GetInstance().GetBattleHeroIDByIndex(place); }
  static CPhotoFighter& Fighter(int64_t id) { return *Screen().FindMonster(id).fighter; }

  // A battle that the test makes up: a wolf and a chief against the line-up.
  void Announce(bool won = true) {
    Msg_S_C_Ack_Tesk_BattleMonster enemies;
    enemies.sMonsterID.lstMonster[0] = {kWolf, 1002, 0};
    enemies.sMonsterID.lstMonster[1] = {kChief, 9001, 1};
    Receive(enemies);
    MSG_S_C_ACK_CheckpointChallenge verdict;
    verdict.bWin = won;
    verdict.nTotalExp = 30;
    verdict.n64Key = 5;
    Receive(verdict);
  }
  // On a generated map.
  static void Place(uint64_t creature, int32_t point) {
    GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, creature);
    CMainRolePlayer::Get()->m_save->m_charinfo.m_autoSceneinfo.CurAutoSceneData = std::make_shared<AutoSceneData>();
    CurSceneItemPoints()->Add(point, {});
  }
  static bool IsThere(uint64_t creature, int32_t point) {
    const CBiology* found = FindBiology(creature);
    const bool isThere = found && !found->Killed();
    EXPECT_EQ(CurSceneItemPoints()->Contains(point), isThere);
    return isThere;
  }
  static void MeetSwordsman() {
    Place(kSwordsman, 3);
    Encounter::Get().creature = kSwordsman;
  }
  static AttackData Turn(int32_t time, int64_t who, int64_t whom, int32_t damage, int32_t left) {
    AttackData turn;
    turn.StartTime = time;
    turn.AttackerID = who;
    turn.SkillID = 1000;
    turn.Targets[0].TargetID = whom;
    turn.Targets[0].Damage = damage;
    turn.Targets[0].HP = left;
    return turn;
  }
  void Play(std::initializer_list<AttackData> turns) {
    Msg_S_C_Ack_CombatFlow flow;
    std::ranges::copy(turns, flow.TurnsData.begin());
    Receive(flow);
    EXPECT_TRUE(FramesUntil([] { return GameFightMgr::GetInstance().IsFight(); })) << "the countdown ends";
  }
};

} // namespace

TEST_F(BattleTest, AMonsterIsMetFoughtAndGone) {
  MeetSwordsman();
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  Frame();
  ASSERT_TRUE(IsShown(eUI_WZ_Fight_MonsterInfo));
  EXPECT_EQ(WZ_Fight_MonsterInfoLogic::GetInstance()->GetUI()->Label_MonsterName->Text(), "黑风刀手");

  Click(eUI_WZ_Fight_MonsterInfo, "Button_OK");
  ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_MainBattle); }, 1));
  EXPECT_TRUE(BattleSlots::Get().isFight());
  EXPECT_TRUE(Screen().FindMonster(Hero(), true)) << "the main hero stands there";
  EXPECT_FALSE(Battle().TurnDatas.empty());

  ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_ResultReward); }));
  const bool won = Battle().m_bWin;
  Click(eUI_ResultReward, won ? "Button_ResultRewardSucc" : "Button_ResultRewardFail");
  EXPECT_FALSE(IsShown(eUI_MainBattle));
  EXPECT_FALSE(BattleSlots::Get().isFight());
  EXPECT_EQ(Encounter::Get().creature, 0u);
  EXPECT_EQ(IsThere(kSwordsman, 3), !won);
  EXPECT_TRUE(CMainRolePlayer::Get()->CanReqBattle());
  EXPECT_FALSE(BattleSlots::Get().isCoolingDown()) << "the server lets him go on";
}

TEST_F(BattleTest, AnEncounterWaitsUntilOtherBoxesAreClosed) {
  ShowNotice("要前往青石镇吗？");
  Encounter::Get().creature = 4711;
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  Frame();
  Frame();
  EXPECT_FALSE(IsShown(eUI_WZ_Fight_MonsterInfo));
  ReadBox();
  EXPECT_TRUE(IsShown(eUI_WZ_Fight_MonsterInfo));
}

// The battle begins before or after the question.
TEST_F(BattleTest, AnEncounterWaitsUntilAnotherBattleIsOver) {
  for (const bool asksFirst : {true, false}) {
    const auto meet = [&] {
      MeetSwordsman();
      SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
      Frame();
      EXPECT_EQ(IsShown(eUI_WZ_Fight_MonsterInfo), asksFirst);
    };
    if (asksFirst) meet();
    Announce(false);
    if (!asksFirst) meet();
    Frame();
    EXPECT_FALSE(IsShown(eUI_WZ_Fight_MonsterInfo));
    Battle().OnBattleResult(false);
    Frame();
    EXPECT_TRUE(IsShown(eUI_WZ_Fight_MonsterInfo));
    Click(eUI_WZ_Fight_MonsterInfo, "Button_Escape");
  }
}

TEST_F(BattleTest, WhomHeHasMetStaysOnTheMapThatHeLeaves) {
  Encounter::Get().creature = 4711;
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  Frame();
  ASSERT_TRUE(IsShown(eUI_WZ_Fight_MonsterInfo));
  BattleSlots::Get().interrupt();
  EXPECT_FALSE(IsShown(eUI_WZ_Fight_MonsterInfo));
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false); // its answer comes after he has left
  Frame();
  EXPECT_FALSE(IsShown(eUI_WZ_Fight_MonsterInfo));
}

TEST_F(BattleTest, WhomHeHasLeftForAnotherTabCanBeMetAgain) {
  auto* tabs = WZ_GameMainLogic::GetInstance();
  MeetSwordsman();
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  tabs->ChangeShowType(WZ_GameMainLogic::eType_Pack);
  Frame();
  EXPECT_FALSE(IsShown(eUI_WZ_Fight_MonsterInfo));
  EXPECT_EQ(Encounter::Get().creature, 0u) << "else he stands before it and nothing happens";
}

TEST_F(BattleTest, WhomHeHasMetIsFoughtWhenAutomaticPlayBegins) {
  MeetSwordsman();
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  Frame();
  ASSERT_TRUE(IsShown(eUI_WZ_Fight_MonsterInfo));
  CMainRolePlayer::Get()->m_values.Features().stAutoHangup.bAutoHangupIng = true; // the answer came a moment later
  EXPECT_TRUE(FramesUntil([] { return IsShown(eUI_MainBattle); }, 2));
}

TEST_F(BattleTest, NobodyFightsWhileHeGathers) {
  Logic& gathering = *FindLogic(eUI_WZ_NpcCollect);
  gathering.SetVisible(true);
  MeetSwordsman();
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  Frame();
  Frame();
  EXPECT_FALSE(IsShown(eUI_WZ_Fight_MonsterInfo));
  gathering.SetVisible(false);
  Frame();
  EXPECT_TRUE(IsShown(eUI_WZ_Fight_MonsterInfo));
}

TEST_F(BattleTest, AnEncounterOfWhichTheServerDoesNotTellEnds) {
  m_socket.m_loseFrames = true;
  Encounter::Get().creature = 4711;
  SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
  EXPECT_TRUE(FramesUntil([] { return Encounter::Get().creature == 0; }, 10));
  Frame();
  EXPECT_EQ(Toast(), "服务器没有回应，请稍后再试");
}

TEST_F(BattleTest, WhoWonAgainstHimStaysWhateverHeWinsElsewhere) {
  for (const bool connectionLost : {false, true}) {
    MeetSwordsman();
    SendValues<Msg_C_S_Req_Tesk_FightFront>(2, 3, false);
    Frame();
    Click(eUI_WZ_Fight_MonsterInfo, "Button_OK");
    Battle().m_bWin = false;
    if (connectionLost)
      BattleSlots::Get().leave();
    else
      Battle().OnBattleResult(true);
    Battle().m_bWin = true; // in the arena
    Battle().OnBattleResult(true);
    EXPECT_TRUE(IsThere(kSwordsman, 3)) << connectionLost;
  }
}

TEST_F(BattleTest, TurnsPlayAtTheirTimeAndTheResultFollows) {
  Announce(false);
  EXPECT_FALSE(LogicCommon::Instance().m_bAutoGoIntoBattle);
  const int64_t full = Fighter(Hero()).Hp;
  Play({Turn(0, Hero(), kWolf, 90, 50), Turn(1600, 4242, kWolf, 1, 1), Turn(1600, kChief, Hero(), 40, 12)});
  ASSERT_TRUE(FramesUntil([] { return Fighter(kWolf).Hp == 50; }, 2)) << "a blow is seen though no motion lands it";
  EXPECT_NEAR(Screen().GetUI()->Bar(0, false)->Slider_PlayerHP->Value(), 50 / 140.f, 1e-3);
  EXPECT_EQ(Fighter(Hero()).Hp, full) << "not yet";
  EXPECT_TRUE(FramesUntil([] { return Fighter(Hero()).Hp == 12; }, 4));
  EXPECT_TRUE(Battle().TurnDatas.empty()) << "also the turn of somebody who is on no side";
  m_socket.m_sent.clear();
  ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_ResultReward); }, 5));
  EXPECT_TRUE(ResultRewardLogic::GetInstance()->GetUI()->Panel_Shibai->ActiveSelf());
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(int{Msg_C_S_Req_Tesk_FightResult::Type})));
}

TEST_F(BattleTest, HealingMarksAndDraining) {
  Announce();
  AttackData heal = Turn(0, Hero(), Hero(), 0, 0), stun = Turn(0, Hero(), kChief, 5, 24000),
             acts = Turn(800, kChief, 0, 0, 0);
  heal.Targets[0].HuiFu = 100;
  heal.XiXue = 11;
  stun.Targets[0].byTianShu = 102;
  const int64_t full = Fighter(Hero()).Hp;
  Play({heal, stun, acts, Turn(100000, Hero(), kWolf, 1, 1)});
  const FightInfo& chief = *Screen().GetUI()->Bar(1, false);
  ASSERT_TRUE(FramesUntil([&] { return !chief.Status.empty(); }, 1));
  EXPECT_EQ(chief.Status[0].StatuID, 2604);
  EXPECT_EQ(Fighter(Hero()).Hp, full + 111) << "more than he had";
  EXPECT_FLOAT_EQ(Screen().GetUI()->Bar(0, true)->Slider_PlayerHP->Value(), 1);
  EXPECT_TRUE(FramesUntil([&] { return chief.Status.empty(); }, 2)) << "it goes with his next action";
}

// Faster than anybody can watch: also then all of them count, in their order.
TEST_F(BattleTest, FiveHundredTurnsAtOnceAndTheDivineWeapon) {
  constexpr int64_t kOwnWeapon = 999999;
  LoadContentTable("Weapon");
  Announce(false);
  const int32_t left = 24000;
  for (int message = 0; message < 5; message++) {
    Msg_S_C_Ack_CombatFlow flow;
    for (size_t i = 0; i < flow.TurnsData.size(); i++) flow.TurnsData[i] = Turn(0, Hero(), kChief, 1, left);
    Receive(flow);
  }
  AttackData weapon = Turn(800, kOwnWeapon, kChief, 700, left - 700);
  weapon.SkillID = 1101;
  Play({weapon});
  EXPECT_TRUE(FramesUntil([&] { return Fighter(kChief).Hp == left - 700; }, 3)) << "it needs no motion to strike";
  EXPECT_TRUE(Battle().TurnDatas.empty());
}

TEST_F(BattleTest, ABarHoldsThreeMarksAndABeatenEnemysStaysAway) {
  Announce();
  FightInfo &enemy = *Screen().GetUI()->Bar(0, false), &own = *Screen().GetUI()->Bar(0, true);
  for (const int32_t status : {1, 2, 3, 1, 4}) enemy.AddStatu(status, 5);
  std::vector<int32_t> marks;
  for (const auto& status : enemy.Status) marks.push_back(status.StatuID);
  EXPECT_EQ(marks, std::vector({2, 3, 4}));
  for (FightInfo* bar : {&enemy, &own}) bar->SetHP(0, bar == &own), bar->SetHP(0.5f, bar == &own);
  EXPECT_FALSE(enemy.Object().ActiveSelf());
  EXPECT_TRUE(own.Object().ActiveSelf());
  enemy.SetHP(1, false);
  EXPECT_TRUE(enemy.Object().ActiveSelf());
}

TEST_F(BattleTest, ALostConnectionEndsItAndTheNextOneIsWhole) {
  Announce();
  Play({Turn(0, Hero(), kWolf, 90, 50), Turn(80000, Hero(), kWolf, 90, 50)});
  const auto number = [] { return GameData::GetInstance().GetGameMainUI()->Child(std::to_string(kWolf)); };
  EXPECT_TRUE(FramesUntil(number, 2));
  GameMain::GetInstance().ReLoginClearUI();
  Frame();
  EXPECT_FALSE(number()) << "its numbers go with it";
  EXPECT_FALSE(IsShown(eUI_MainBattle));
  EXPECT_FALSE(Battle().IsFight());
  EXPECT_TRUE(Battle().TurnDatas.empty());
  EXPECT_EQ(Clock::GetInstance().TimeScale(), 1);
  Announce(false);
  ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_ResultReward); }, 6)) << "without turns it is over at once";
  Click(eUI_ResultReward, "Button_ResultRewardFail");
  EXPECT_FALSE(IsShown(eUI_MainBattle));
  EXPECT_EQ(GameMonsterPhotoMgr::GetInstance().Count(), 0u);
}

// It comes during the fight, between the last turn and the result, and while that is shown.
TEST_F(BattleTest, TheNextOneMayBeginBeforeThisIsOver) {
  const std::function<bool()> moments[] = {
      [] { return !Battle().TurnDatas.empty() && Fighter(kWolf).Hp == 50; },
      [] { return Battle().TurnDatas.empty(); },
      [] { return IsShown(eUI_ResultReward); },
  };
  for (const auto& moment : moments) {
    m_socket.m_peer = nullptr; // the server would not know these battles
    m_socket.m_sent.clear();
    Announce();
    Play({Turn(0, Hero(), kWolf, 90, 50), Turn(1600, Hero(), kWolf, 50, 0)});
    const auto asked = [&] { return std::ranges::count(SentTypes(), int{Msg_C_S_Req_Tesk_FightResult::Type}); };
    ASSERT_TRUE(FramesUntil(
        [&] {
          if (asked() && !IsShown(eUI_ResultReward)) Receive(Msg_S_C_Ack_Tesk_FightItem());
          return moment();
        },
        8));
    Announce(false);
    EXPECT_EQ(asked(), 1) << "what he has won is his";
    Receive(Msg_S_C_Ack_Tesk_FightItem());
    EXPECT_FALSE(IsShown(eUI_ResultReward)) << "it belongs to the one before";
    EXPECT_TRUE(IsShown(eUI_MainBattle));
    EXPECT_TRUE(Battle().TurnDatas.empty());
    EXPECT_FALSE(GameFightMgr::GetInstance().IsFight()) << "the countdown comes first";
    Play({Turn(0, Hero(), kWolf, 1, 139), Turn(4000, Hero(), kWolf, 1, 138)});
    for (int frame = 0; frame < 60; frame++) Frame();
    EXPECT_FALSE(IsShown(eUI_ResultReward)) << "it has a clock of its own";
    ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_ResultReward); }, 8));
    Click(eUI_ResultReward, "Button_ResultRewardFail");
    for (int frame = 0; frame < 60; frame++) Frame();
    EXPECT_FALSE(IsShown(eUI_ResultReward) || IsShown(eUI_MainBattle));
  }
}

TEST_F(BattleTest, NobodyIsShownWhatTheBattleBeforeHasBrought) {
  m_socket.m_peer = nullptr; // the answers are slow
  Announce();
  Announce(); // which breaks that one off
  Battle().EndTurns(true);
  Receive(Msg_S_C_Ack_Tesk_FightItem());
  EXPECT_FALSE(IsShown(eUI_ResultReward)) << "these belong to the first one";
  Receive(Msg_S_C_Ack_Tesk_FightItem());
  EXPECT_TRUE(IsShown(eUI_ResultReward));
}

TEST_F(BattleTest, AChangeOfMapsLeavesItAndTheNextOneWaitsForTheMap) {
  Announce(false);
  Play({Turn(0, Hero(), kWolf, 90, 50), Turn(80000, Hero(), kWolf, 90, 50)});
  LandChange::GetInstance().ChangeLand({.map = 1, .evenIfThere = true});
  EXPECT_FALSE(Battle().IsFight() || IsShown(eUI_MainBattle));
  EXPECT_FALSE(GameFightMgr::GetInstance().IsFight());
  GameMain::GetInstance().SetLoginingMap(true);
  Announce(false);
  EXPECT_FALSE(IsShown(eUI_MainBattle));
  GameMain::GetInstance().SetLoginingMap(false);
  EXPECT_TRUE(FramesUntil([] { return IsShown(eUI_MainBattle); }, 1));
}

TEST_F(BattleTest, OneThatIsToComeFollowsHimToTheNextMap) {
  Battle().Ask(BattleMode::WorldBoss);
  LandChange::GetInstance().ChangeLand({.map = 1, .evenIfThere = true});
  Announce(false);
  EXPECT_EQ(Battle().Mode().mode, BattleMode::WorldBoss) << "its result says what he has struck";
  EXPECT_TRUE(IsShown(eUI_MainBattle));
}

TEST_F(BattleTest, WhoLeavesAWonBattleIsToldWhatItHasBrought) {
  LoadItems(CItemCommon{.ustItemID = 5701, .strItemName = "回气丹", .ucItemType = ITEMTYPE_RESTORE});
  m_socket.m_peer = nullptr; // the server would not know this battle
  Announce();
  Play({Turn(0, Hero(), kWolf, 90, 50), Turn(80000, Hero(), kWolf, 90, 0)});
  LandChange::GetInstance().ChangeLand({.map = 1, .evenIfThere = true});
  Frames(0.5);
  EXPECT_EQ(Toast(), "经验+30");
  Msg_S_C_Ack_Tesk_FightItem items;
  items.ucItemCnt = 1;
  items.stItems.emplace_back().itembaseinfo = {.ustItemID = 5701, .nOnlyInt = 1, .ustItemCount = 2};
  Receive(items);
  Frames(1.5);
  EXPECT_THAT(Toast(), testing::HasSubstr("回气丹"));
  EXPECT_FALSE(IsShown(eUI_ResultReward));
}

TEST_F(BattleTest, ItCoversWhatIsOpenAndLeavesItSo) {
  for (const eAllUIs sheet : {eUI_WZ_Profile_DanYao, eUI_WZ_Fight_HeroHealth, eUI_WZ_QuickBattle}) {
    FindLogic(sheet)->SetVisible(true);
    Frame();
    const SceneObject* close = FindLogic(sheet)->GetRootObj()->FindBelow("Button_Close");
    Announce(false);
    Frame();
    EXPECT_FALSE(PlaceToPress(*close)) << "the battle lies over it";
    BattleSlots::Get().leave();
    Frame();
    EXPECT_TRUE(PlaceToPress(*close));
    FindLogic(sheet)->SetVisible(false);
  }
  std::string answer;
  MessageBoxLogic::GetInstance()->Show(
      "", "", [&](bool yes) { answer = yes ? "yes" : "no"; }, eTypeYesNo);
  Announce(false);
  Frame();
  EXPECT_FALSE(IsShown(eUI_MessageBox));
  BattleSlots::Get().leave();
  Frame();
  ReadBox("Button_Yes");
  EXPECT_EQ(answer, "yes");

  Announce();
  for (const eAllUIs shown : {eUI_ResultReward, eUI_WZ_GeneralItemTipsBox}) FindLogic(shown)->SetVisible(true);
  Frame();
  SceneObject* tips = FindLogic(eUI_WZ_GeneralItemTipsBox)->GetRootObj();
  EXPECT_TRUE(PlaceToPress(*tips->FindBelow("Button_CloseMake"))) << "of an item that it has brought";
}

TEST_F(BattleTest, AMonsterWithoutRowOrModelHoldsNothingUp) {
  Msg_S_C_Ack_Tesk_BattleMonster enemies;
  enemies.sMonsterID.lstMonster[0] = {kWolf, 999999, 0};
  enemies.sMonsterID.lstMonster[3] = {kChief, 9001, 3};
  Receive(enemies);
  EXPECT_FALSE(Screen().FindMonster(kWolf));
  EXPECT_EQ(Screen().FindMonster(kChief).place, 3);
  EXPECT_EQ(Screen().GetUI()->Label_RivalName->Text(), "山寨寨主") << "the first who is there";
  EXPECT_TRUE(Screen().IsReady());
  enemies.sMonsterID.nFightType = 1;
  enemies.sMonsterID.lstMonster[3] = {};
  Receive(enemies);
  EXPECT_TRUE(Screen().FindMonster(kChief) || !Battle().IsFight()) << "there is no new one";
}

TEST_F(BattleTest, RivalsStandInPlaceOfMonsters) {
  constexpr uint8_t kMoreLife = 2; // a talent
  LoadContentTable("TianFu_wz");
  Msg_S_C_Ack_BiWuDaHui_Pvp contest;
  contest.stData[1].ustHeroCsvID = 5;
  contest.stData[1].nOnlyHeroID = 900001;
  contest.stData[1].m_FightLV2.sHPMax.nbase = 640;
  contest.stData[1].ubyTianFu[0] = kMoreLife;
  for (const uint8_t type : {0, 1}) {
    contest.byType = type;
    Receive(contest);
    EXPECT_TRUE(Battle().IsPVP());
    EXPECT_EQ(Battle().Mode().mode, type == 0 ? BattleMode::Arena : BattleMode::Mines);
    EXPECT_EQ(Fighter(900001).MaxHp, 704);
  }
}

TEST_F(BattleTest, TheArenaNamesTheOpponent) {
  const int64_t rival = BiWuDaHuiData::GetEnemyCfg(1).n64CharacterID;
  const std::string name = BiWuDaHuiData::Instance().GetBwdhClientData(rival).charName;
  ASSERT_EQ(name.substr(0, 2), "1.");
  LoadContentTable("Bwdh_FightReward");
  WZ_Net::Send_Msg_C_S_Req_BiWuDaHui_Fight(rival);
  ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_MainBattle); }, 1));
  EXPECT_EQ(Screen().GetUI()->Label_RivalName->Text(), name.substr(2));
}

TEST_F(BattleTest, ARobberReadsWhoseCartItIs) {
  Tesk_YaBiaoDataMgr::GetInstance().Robbed = "福威镖局";
  Msg_S_C_Ack_Tesk_PVPHeroInfo guards;
  guards.info.HeroInfo[0].ustHeroCsvID = 5;
  guards.info.HeroInfo[0].nOnlyHeroID = 900001;
  Receive(guards);
  EXPECT_EQ(Screen().GetUI()->Label_RivalName->Text(), "福威镖局");
}

TEST_F(BattleTest, SpeedIsEarned) {
  Announce();
  MainBattleLogic& screen = Screen();
  const auto press = [&] {
    Click(eUI_MainBattle, "Button_SpeedUp");
    return screen.nHeroSpeed;
  };
  screen.nHeroSpeed = 1;
  EXPECT_EQ(press(), 1) << "not without the cards";
  WelfareRecords& welfare = CMainRolePlayer::Get()->m_welfare;
  for (const int32_t card : {1, 2}) welfare.Vq_SetMonthlyCardActivationTime(card, int64_t{1} << 40);
  EXPECT_EQ(press(), 2);
  EXPECT_FLOAT_EQ(Clock::GetInstance().TimeScale(), 1.5f);
  EXPECT_EQ(press(), 1) << "the third one takes more";
  screen.nBuffSpeed = 2;
  EXPECT_FLOAT_EQ(screen.GetCurFightSpeed(), 2);
  screen.nBuffSpeed = 7;
  EXPECT_FLOAT_EQ(screen.GetCurFightSpeed(), 1) << "a level that there is not";
}

// Skip is pressed twice: in the countdown, in the fight, and between the last turn and the result.
TEST_F(BattleTest, ALostContestIsSkippedOnce) {
  GlobleConfig_IP::m_curPlatform = 7;
  const std::function<bool()> moments[] = {
      [] { return IsShown(eUI_MainBattle); },
      [] { return GameFightMgr::GetInstance().IsFight(); },
      [] { return IsShown(eUI_MainBattle) && Battle().TurnDatas.empty(); },
  };
  for (const auto& moment : moments) {
    SendRequest<MsgChat>([](MsgChat& msg) { msg.SetString("#contest 100"); });
    ASSERT_TRUE(FramesUntil(moment));
    EXPECT_FALSE(Battle().m_bWin);
    m_socket.m_sent.clear();
    for (int press = 0; press < 2; press++)
      UIMessageManager::GetInstance().OnClick(Screen().GetUI()->Button_Skip.GetObject());
    ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_ResultReward); }, 1));
    for (int frame = 0; frame < 60; frame++) Frame();
    EXPECT_EQ(std::ranges::count(SentTypes(), int{Msg_C_S_Req_Tesk_FightResult::Type}), 1);
    EXPECT_TRUE(ResultRewardLogic::GetInstance()->GetUI()->Sprite_ShiBaiBw->Object().ActiveSelf());
    Click(eUI_ResultReward, "Button_ResultRewardBw");
    EXPECT_TRUE(IsShown(eUI_WZ_Fight_BiWuDaHui));
    EXPECT_FALSE(IsShown(eUI_MainBattle) || Battle().IsFight());
  }
  GlobleConfig_IP::m_curPlatform = 2;
}

TEST_F(BattleTest, ItemsAreShownTheBestFirst) {
  const auto kind = [](uint16_t id, uint8_t type, uint16_t level) {
    CItemCommon item;
    item.ustItemID = id;
    item.ucItemType = type;
    item.ustLevel = level;
    return item;
  };
  LoadItems(kind(5701, ITEMTYPE_RESTORE, 2), kind(5702, ITEMTYPE_RESTORE, 3), kind(5703, ITEMTYPE_OTHER, 2));
  const auto item = [](uint16_t id, uint16_t count, int64_t onlyId) {
    CCharItem one;
    one.itembaseinfo.ustItemID = id;
    one.itembaseinfo.ustItemCount = count;
    one.itembaseinfo.nOnlyInt = onlyId;
    return one;
  };
  const CCharItem items[] = {item(5701, 1, 1), item(0, 1, 2),    item(65535, 1, 3), item(5702, 0, 4),
                             item(5702, 1, 0), item(4242, 1, 5), item(5703, 1, 6),  item(5702, 2, 7)};
  std::vector<int64_t> shown;
  for (const CCharItem& one : ResultRewardLogic::FilterShowItems(items)) shown.push_back(one.itembaseinfo.nOnlyInt);
  EXPECT_EQ(shown, std::vector<int64_t>({7, 6, 1}));
}

TEST_F(BattleTest, EachModeGetsItsWindowBack) {
  const std::pair<BattleMode, eAllUIs> cases[] = {
      {BattleMode::ClimbingTower, eUI_WZ_Fight_PaTa}, {BattleMode::Arena, eUI_WZ_Fight_BiWuDaHui},
      {BattleMode::WorldBoss, eUI_WZ_ChallengeBoss},  {BattleMode::Mines, eUI_WZ_Fight_ContendMines},
      {BattleMode::SecretRealm, eUI_WZ_Fight_MiJing},
  };
  for (const auto& [mode, window] : cases) {
    FindLogic(window)->SetVisible(true);
    Battle().Ask(mode);
    EXPECT_FALSE(IsShown(window)) << "it makes room for the battle";
    EXPECT_TRUE(BattleSlots::Get().isFight());
    Announce();
    Battle().OnBattleResult(true);
    for (const auto& [other, itsWindow] : cases) EXPECT_EQ(IsShown(itsWindow), itsWindow == window);
    EXPECT_FALSE(BattleSlots::Get().isFight());
    FindLogic(window)->SetVisible(false);
  }
  Battle().Ask(BattleMode::SecretRealm);
  Announce(false);
  ASSERT_TRUE(FramesUntil([] { return IsShown(eUI_WZ_Fight_MiJing); }, 8));
  EXPECT_FALSE(IsShown(eUI_ResultReward)) << "a lost realm is only told";
}

// Each page can be opened again before the server has answered.
TEST_F(BattleTest, WhoeverWaitsForABattleAsksForNoOther) {
  m_socket.m_loseFrames = true;
  const auto climb = [] { return AskForBattle<Msg_C_S_Req_CheckpointChallenge>(BattleMode::ClimbingTower, 1, 0, 6); };
  EXPECT_TRUE(climb());
  EXPECT_FALSE(climb());
  WZ_Net::Send_Msg_C_S_Req_BiWuDaHui_Fight(1);
  EXPECT_EQ(std::ranges::count(SentTypes(), int{Msg_C_S_Req_BiWuDaHui_Fight::Type}), 0);
  EXPECT_TRUE(FramesUntil([] { return !Battle().IsFight(); }, 10));
  EXPECT_TRUE(climb()) << "nobody has answered";
}

// The line may be lost before he sees that he has won.
TEST_F(BattleTest, WhoIsBeatenStaysAwayThoughTheLineIsLost) {
  constexpr int32_t kCave = 5, kPlace = 1;
  SendRequest<Msg_C_S_Req_Tesk_SaveMapElement>([](auto& request) {
    request.nMapID = kCave;
    request.nElementMaxCount = 1;
    request.vElement[0].m_iTileIndex = kPlace;
  });
  Frames(0.2);
  ASSERT_TRUE(FindElement(m_socket.Player(), kCave, kPlace));
  AskForBattle<Msg_C_S_Req_CheckpointChallenge>(BattleMode::Monster, kCave, kPlace, 0);
  Frames(0.2);
  ASSERT_TRUE(Battle().m_bWin);
  EXPECT_FALSE(FindElement(m_socket.Player(), kCave, kPlace));
  m_socket.Cut(0);
  m_socket.EnterWorld();
  Frames(3);
  EXPECT_THAT(Toast(), testing::HasSubstr("+" + std::to_string(Battle().RewardMoney)));
}

TEST_F(BattleTest, WhoeverLostTheLineInABattleNeedNotRestForEver) {
  AskForBattle<Msg_C_S_Req_CheckpointChallenge>(BattleMode::Monster, 5, 1, 0);
  ASSERT_TRUE(FramesUntil([] { return BattleSlots::Get().isCoolingDown(); }, 1));
  m_socket.Cut(0);
  m_socket.EnterWorld();
  Frames(3);
  EXPECT_FALSE(BattleSlots::Get().isCoolingDown()) << "he could rob no cart";
}

TEST_F(BattleTest, WhatNobodyAnswersIsTakenBack) {
  Battle().Ask(BattleMode::SecretRealm);
  EXPECT_TRUE(FramesUntil([] { return !BattleSlots::Get().isFight(); }, 10));
  Frame();
  EXPECT_EQ(Toast(), "服务器没有回应，请稍后再试");
  EXPECT_TRUE(CMainRolePlayer::Get()->CanReqBattle());
  EXPECT_TRUE(IsShown(eUI_WZ_Fight_MiJing));
  m_socket.m_peer = nullptr;
  Battle().Ask(BattleMode::Monster);
  Announce();
  EXPECT_TRUE(FramesUntil([] { return IsShown(eUI_ResultReward); }, 16)) << "without what it has brought";
}

// The opponents come after the player was told that nobody answers, or they come in time and the verdict is late.
TEST_F(BattleTest, AnAnswerThatComesAfterAllFindsItsBattle) {
  m_socket.m_peer = nullptr;
  const std::pair<BattleMode, eAllUIs> cases[] = {
      {BattleMode::Monster, eUI_None},
      {BattleMode::ClimbingTower, eUI_WZ_Fight_PaTa},
      {BattleMode::WorldBoss, eUI_WZ_ChallengeBoss},
      {BattleMode::SecretRealm, eUI_WZ_Fight_MiJing},
      {BattleMode::Arena, eUI_WZ_Fight_BiWuDaHui},
      {BattleMode::Mines, eUI_WZ_Fight_ContendMines},
  };
  for (const bool opponentsAreLate : {true, false})
    for (const auto& [mode, window] : cases) {
      const bool isContest = BattleModeRow::Of(mode).against == BattleModeRow::Heroes;
      if (isContest && opponentsAreLate) continue; // the client waits for none
      const auto announce = [&] {
        Msg_S_C_Ack_BiWuDaHui_Pvp contest;
        contest.byType = mode == BattleMode::Mines;
        Msg_S_C_Ack_Tesk_BattleMonster enemies;
        enemies.sMonsterID.lstMonster[0] = {kWolf, 1002, 0};
        isContest ? Receive(contest) : Receive(enemies);
      };
      if (!isContest) Battle().Ask(mode);
      if (!opponentsAreLate) announce();
      ASSERT_TRUE(FramesUntil([] { return !Battle().IsFight(); }, 10));
      EXPECT_TRUE(window == eUI_None || IsShown(window));
      if (opponentsAreLate) announce(), announce(); // the second one changes nothing
      m_socket.m_sent.clear();
      MSG_S_C_ACK_CheckpointChallenge verdict;
      verdict.bWin = false;
      Receive(verdict);
      EXPECT_TRUE(IsShown(eUI_MainBattle));
      EXPECT_FALSE(window != eUI_None && IsShown(window));
      EXPECT_EQ(Battle().Mode().mode, mode);
      EXPECT_TRUE(isContest || Screen().FindMonster(kWolf));
      Battle().EndTurns(true);
      Frames(0.2);
      EXPECT_EQ(std::ranges::count(SentTypes(), int{Msg_C_S_Req_Tesk_FightResult::Type}), mode == BattleMode::Arena);
      Battle().OnBattleResult(true);
      EXPECT_EQ(Battle().Mode().mode, BattleMode::Monster) << "it is over";
      if (window != eUI_None) FindLogic(window)->SetVisible(false);
    }
}

TEST_F(BattleTest, WhoIsBeatenAfterALateAnswerGoesFromTheMap) {
  const auto fight = [&](uint64_t creature, int32_t point) {
    Place(creature, point);
    Encounter::Get().creature = creature;
    Msg_S_C_Ack_Tesk_FightFront front;
    front.nMonster[0] = 1002;
    front.nElementID = point;
    Receive(front);
    Click(eUI_WZ_Fight_MonsterInfo, "Button_OK");
  };
  m_socket.m_peer = nullptr;
  fight(4711, 3);
  fight(4712, 5); // the first request was not answered yet
  Announce();
  Battle().OnBattleResult(true);
  fight(4713, 6);
  ASSERT_TRUE(FramesUntil([] { return !Battle().IsFight(); }, 10));
  Encounter::Get().element = 8; // he has met somebody else meanwhile
  Announce();
  Battle().OnBattleResult(true);
  EXPECT_TRUE(IsThere(4711, 3));
  EXPECT_FALSE(IsThere(4712, 5) || IsThere(4713, 6));

  fight(4714, 6);
  ASSERT_TRUE(FramesUntil([] { return !Battle().IsFight(); }, 10));
  Battle().Ask(BattleMode::WorldBoss);
  Announce();
  Battle().OnBattleResult(true);
  EXPECT_TRUE(IsThere(4714, 6)) << "he has not fought with that one";
}

// The prize is refused, unknown, or never comes.
TEST_F(BattleTest, NobodyIsHeldByAPrizeThatHeDoesNotGet) {
  LoadContentTable("NpcQieCuo");
  const auto button = [] { return ResultRewardLogic::GetInstance()->GetUI()->Button_ResultRewardLottery.GetObject(); };
  const auto caption = [&] { return button()->GetComponentsBelow<Label>().front()->Text(); };
  m_socket.m_peer = nullptr;
  int round = 0;
  for (const int32_t duel : {1, 1, 4242}) {
    Receive(Msg_S_C_Ack_Tesk_BattleMonster());
    MSG_S_C_ACK_CheckpointChallenge verdict;
    verdict.bWin = true;
    verdict.nNpcQieCuoId = duel;
    Receive(verdict);
    ResultRewardLogic::GetInstance()->ReftResult(true);
    if (duel == 1) {
      EXPECT_EQ(caption(), "领取");
      Click(eUI_ResultReward, "Button_ResultRewardLottery");
      EXPECT_TRUE(IsShown(eUI_ResultReward));
      if (round++ == 0) {
        Msg_S_C_Ack_Tesk_LotteryQieCuoItem refusal;
        refusal.ustResult = 7;
        Receive(refusal);
      } else {
        Frames(9);
      }
    }
    EXPECT_EQ(caption(), "离开");
    Frames(0.4);
    Click(eUI_ResultReward, "Button_ResultRewardLottery");
    EXPECT_FALSE(IsShown(eUI_ResultReward) || Battle().IsFight());
  }
}

TEST_F(BattleTest, TheHealthOfTheLineUpIsListed) {
  auto* window = WZ_Fight_HeroHealthLogic::GetInstance();
  window->Open(0);
  const auto rows =
      window->GetRootObj()->FindBelow("Grid_FightHeroHealth")->GetComponentsBelow<Entry_FightHeroHealthCtrl>();
  ASSERT_EQ(rows.size(), 5u);
  EXPECT_TRUE(rows[0]->Label_State->Object().ActiveSelf());
  EXPECT_THAT(rows[0]->Label_State->Text(), testing::EndsWith("%)"));
  EXPECT_FALSE(rows[4]->Label_State->Object().ActiveSelf());
}

TEST_F(BattleTest, ABlowShowsWhatTheServerCounted) {
  SceneObject::Create("atlas_fight")->AddComponent<Atlas>()->Add({"player_vs_monster07", 0, 0, 9, 9});
  Place(kSwordsman, 3);
  CBiology& struck = *FindBiology(kSwordsman);
  struck.SetHp(40); // told anew before the blow is seen
  SAttTargetResult hit;
  hit.nTagHp = 40;
  hit.stTagNum = 77;
  const auto numbersOf = [&] {
    struck.PopDamageResult(hit);
    return GameData::GetInstance().GetGameMainUI()->Child(std::to_string(kSwordsman));
  };
  struck.m_bIsBrokenObject = true;
  EXPECT_FALSE(numbersOf()) << "a thing does not bleed";
  struck.m_bIsBrokenObject = false;
  const SceneObject* numbers = numbersOf();
  ASSERT_TRUE(numbers && !numbers->Children().empty());
  const auto digits = numbers->Children()[0]->Children();
  ASSERT_EQ(digits.size(), 2u);
  EXPECT_TRUE(digits[0]->ActiveSelf() && digits[1]->ActiveSelf());
}

TEST(FightSpritesTest, SayWhatABlowWas) {
  struct Case {
    int32_t kind, number;
    bool fixed;
    std::vector<std::string> names;
  };
  const Case cases[] = {
      {FNT_NormalAttack, 12, false, {"player_vs_monster01", "player_vs_monster02"}},
      {FNT_Crit, 56, false, {"player_vs_critical", "player_vs_monster5", "player_vs_monster6"}},
      {FNT_Miss, 0, false, {"player_vs_miss"}},
      {FNT_ParryAttack, 1, true, {"player_vs_ward"}},
      {FNT_ParryAttack, 1, false, {"piaozi_shanghai_01"}},
      {FNT_TianShu_XuMing, 0, true, {}},
      {FNT_TianShu_XuMing, 12, true, {"ts_xuming"}},
      {FNT_Tesk_XiXue, 30, true, {"player_vs_xixue", "restore_hp", "restore_hp3", "restore_hp0"}},
      {4242, 3, true, {"piaozi_shanghai_03"}},
  };
  for (const Case& test : cases)
    EXPECT_EQ(FightSprites::Of(test.kind, test.number, test.fixed).names, test.names) << test.kind;
}
