// A climb through the babel tower as the player sees it: the way in, the ways out, and automatic play.
#include "game/core/logic_common.h"
#include "game/data/auto_scene_data.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/auto_hangup_window.h"
#include "game/features/tower/tower_bag.h"
#include "game/features/tower/tower_floor.h"
#include "game/features/tower/tower_result_window.h"
#include "game/features/tower/tower_window.h"
#include "game/slots/battle_mode.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/text_ids/tower.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/tell.h"
#include "tools/sample_server/tower_climb.h"

using namespace orvane;

namespace {

using Log = SBabelTowerLog;

struct TowerTest : PlayTest {
  static constexpr uint16_t kPill = 5701, kCharm = 5743;

  TowerTest() {
    for (const char* table :
         {"BabelTowerCheckPoint", "BabelTowerFloor", "SceneMapPoint", "Monster", "WorldMapCfg", "MapPoint"})
      LoadContentTable(table);
    const Folder settings(InBuild("loose_content/config/config"));
    SystemCommon::Instance().LoadXML(*settings.Read("SystemCommon.xml"));
    Cfg_Data::Instance().LoadXML(*settings.Read("common.xml"));
    const auto thing = [](uint16_t id, uint8_t type, uint16_t quality) {
      return CItemCommon{
          .ustItemID = id, .strItemName = "物", .ustLevel = quality, .ucItemType = type, .bExclusive2 = 1};
    };
    LoadItems(thing(kPill, ITEMTYPE_RESTORE, 2), thing(kCharm, ITEMTYPE_OTHER, 3), thing(5801, ITEMTYPE_OTHER, 1),
              thing(5802, ITEMTYPE_OTHER, 2));
    MaxLevel();
  }
  static void MaxLevel() { Cfg_Data::Instance().m_ustBabelTower_MinLevel = 1; }
  static Log& Record() { return CMainRolePlayer::Get()->m_values.Features().m_sBabelTowerLog; }
  static Log::SBabelTowerProg& Climb() { return Record().m_stBabelTowerProg; }

  // The first shown row of a list.
  void ClickRow(eAllUIs window, std::string_view list, size_t index = 0) {
    Frame();
    for (const SceneObject* row : FindLogic(window)->GetRootObj()->FindBelow(list)->Children())
      if (row->ActiveSelf() && index-- == 0) return WindowTest::Click(row);
    FAIL() << "no row in " << list;
  }
  static std::string Shown(eAllUIs window, std::initializer_list<std::string_view> widgets) {
    std::string shown;
    for (const std::string_view widget : widgets)
      if (FindLogic(window)->GetRootObj()->FindBelow(widget)->ActiveInHierarchy()) shown += std::string(widget) + " ";
    return shown;
  }
  static std::string Outcome() {
    return Shown(eUI_WZ_Fight_BabelTower_Result,
                 {"Button_Close", "Button_ExitBabel", "Button_CancelReward", "Button_ReceiveReward",
                  "Button_QuitNoReward", "Button_GiveUpReward", "Button_RetainReward"});
  }
};

} // namespace

TEST_F(TowerTest, AnEntryCostsMoreEachTimeAndHasConditions) {
  Record().m_ustTopFloorNum = 4; // the checkpoints 1 and 3 are open
  Record().m_ustEntryCountDaily = 1;
  auto* window = WZ_Fight_BabelTowerLogic::GetInstance();
  window->Open(0);
  const auto enter = [&](size_t row) {
    ClickRow(eUI_WZ_Fight_BabelTower, "Grid_FloorNumList", row);
    Frames(0.5);
  };
  enter(2);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Enter_Err_IsLocked));
  enter(1);
  EXPECT_EQ(ReadBox("Button_No"), UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_Entry, 2, 50));
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(Msg_C_S_Req_Tesk_Entry_BabelTower::Type)));
  CMainRolePlayer::Get()->m_values.Temporary().sEnergy.stValue = 49;
  enter(1);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Enter_Err_JingLiNotEnough));
  CMainRolePlayer::Get()->m_values.Temporary().sEnergy.stValue = 50;
  enter(1);
  ReadBox("Button_Yes");
  EXPECT_FALSE(window->IsShow()) << "he wants to see the floor";
  EXPECT_EQ(Climb().m_ustCurFloorNum, 3);
  EXPECT_EQ(Climb().m_ucState, Log::eTowerState_Fighting);
  EXPECT_GT(Climb().m_ucTotalElement[eMatchType_Monster], 0);
  EXPECT_EQ(Climb().m_ucExitItemCnt, 4) << "the charms of his bag";
  EXPECT_EQ(CalcEntryNeedJingLi(99), CalcEntryNeedJingLi(4)) << "it gets no dearer";
}

TEST_F(TowerTest, NobodyClimbsOutOfABattleThatIsToCome) {
  Record().m_ustTopFloorNum = 4;
  BattleSlots::Get().asked(BattleMode::WorldBoss);
  WZ_Fight_BabelTowerLogic::GetInstance()->Open(0);
  ClickRow(eUI_WZ_Fight_BabelTower, "Grid_FloorNumList");
  EXPECT_NE(ReadBox("Button_Yes"), "");
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(Msg_C_S_Req_Tesk_Entry_BabelTower::Type)));
}

TEST_F(TowerTest, ThePanelOffersWhatTheStateAllows) {
  struct Case {
    uint8_t state;
    bool won, found, kept;
    std::string shown;
  };
  const Case cases[] = {
      {Log::eTowerState_Fighting, false, true, false, "Button_Close Button_ExitBabel Button_CancelReward "},
      {Log::eTowerState_Result, true, false, false, "Button_QuitNoReward "},
      {Log::eTowerState_Result, false, false, false, "Button_QuitNoReward "},
      {Log::eTowerState_Result, true, true, false, "Button_ReceiveReward "},
      {Log::eTowerState_Result, false, true, true, "Button_ReceiveReward "},
      {Log::eTowerState_Result, false, true, false, "Button_GiveUpReward Button_RetainReward "},
  };
  for (const Case& test : cases) {
    TowerBag::GetInstance().InitBabelBagData({});
    if (test.found) TowerBag::GetInstance().AddBabelBagDate({kPill, 7, 2});
    Climb().m_ucState = test.state;
    Climb().m_bIsWin = test.won;
    Climb().m_ucRetainReward = test.kept;
    WZ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
    EXPECT_EQ(Outcome(), test.shown) << int(test.state) << test.won << test.found << test.kept;
  }
}

TEST_F(TowerTest, WhoWantsToLeaveEarlyIsOfferedTheItem) {
  constexpr eAllUIs kPanel = eUI_WZ_Fight_BabelTower_Result;
  Climb().m_ucState = RecordOf(m_socket.Player()).m_sBabelTowerLog.m_stBabelTowerProg.m_ucState =
      Log::eTowerState_Fighting;
  auto* panel = WZ_Fight_BabelTower_ResultLogic::GetInstance();
  panel->ShowReward();
  Click(kPanel, "Button_ExitBabel");
  Click(kPanel, "Button_FetchExitItem_Buy");
  EXPECT_EQ(ReadBox("Button_Yes"), UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_By_EixtItem_Tips, 5, "物"));
  Frames(0.5);
  ASSERT_EQ(Climb().m_ucExitItemCnt, 1);
  RecordOf(m_socket.Player()).m_sBabelTowerLog.m_stBabelTowerProg.m_ucExitItemCnt = 3;
  const int64_t charms = CItemBag2::GetInstance().GetItemCount(kCharm);
  Click(kPanel, "Button_ExitBabel");
  ReadBox("Button_Yes");
  Frames(0.5);
  EXPECT_EQ(Climb().m_ucState, Log::eTowerState_Init) << "he has asked for it here, so nothing is left to decide";
  EXPECT_FALSE(panel->IsShow());
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(kCharm), charms + 2) << "those that he has not needed";
}

TEST_F(TowerTest, WhatWasFoundGoesIntoTheBag) {
  constexpr eAllUIs kPanel = eUI_WZ_Fight_BabelTower_Result;
  const int64_t pills = CItemBag2::GetInstance().GetItemCount(kPill);
  Log::SBabelTowerProg& there = RecordOf(m_socket.Player()).m_sBabelTowerLog.m_stBabelTowerProg;
  m_socket.Player().Part<TowerClimb>().finds = {{kPill, 7, 3}};
  TowerBag::GetInstance().AddBabelBagDate({kPill, 7, 3});
  there.m_ucState = Climb().m_ucState = Log::eTowerState_Result;
  WZ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
  Click(kPanel, "Button_RetainReward"); // he has lost; the first time is free
  Frames(0.5);
  EXPECT_EQ(Outcome(), "Button_ReceiveReward ");
  Click(kPanel, "Button_ReceiveReward");
  Frames(0.5);
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(kPill), pills + 3);
  EXPECT_FALSE(FindLogic(kPanel)->IsShow());
}

TEST_F(TowerTest, AWishToLeaveThatWasRefusedEndsNoLaterClimb) {
  auto* panel = WZ_Fight_BabelTower_ResultLogic::GetInstance();
  Climb().m_ucState = Log::eTowerState_Fighting;
  panel->ShowReward();
  TowerFloor::IsEscapeBabelByUseItemManual = true;
  Msg_S_C_Ack_Tesk_Escape_BabelTower refusal;
  refusal.ustResult = 5;
  Receive(refusal);
  m_socket.m_sent.clear();
  Climb().m_ucState = Log::eTowerState_Result; // a lost fight
  panel->ShowReward();
  Frames(0.2);
  EXPECT_TRUE(panel->IsShow());
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(Msg_C_S_Req_Tesk_Quit_BabelTower::Type)));
}

TEST_F(TowerTest, ALostFightLeadsToThePanelUnlessHeIsElsewhereByThen) {
  auto* panel = WZ_Fight_BabelTower_ResultLogic::GetInstance();
  for (const bool leaves : {false, true}) {
    panel->SetVisible(false);
    CMainRolePlayer::Get()->SetMapID(101);
    panel->ShowLoss(false);
    Frames(1.5);
    EXPECT_FALSE(panel->IsShow());
    if (leaves) CMainRolePlayer::Get()->SetMapID(2);
    Frames(0.7);
    EXPECT_EQ(panel->IsShow(), !leaves);
  }
  CMainRolePlayer::Get()->SetMapID(101);
  panel->ShowLoss(true);
  EXPECT_TRUE(panel->IsShow()) << "he has seen enough";
}

TEST_F(TowerTest, TheBestFindsComeFirst) {
  TowerBag& bag = TowerBag::GetInstance();
  bag.InitBabelBagData({});
  int64_t number = -1; // his own bag has none of these
  for (const uint16_t id : {5801, 5802, int(kPill), int(kCharm)}) bag.AddBabelBagDate({id, number--, 1});
  WZ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
  std::vector<uint16_t> shown;
  for (const SceneObject* row :
       WZ_Fight_BabelTower_ResultLogic::GetInstance()->GetUI()->Finds.Grid_Tower_RewardItem.GetObject()->Children())
    if (row->ActiveSelf()) shown.push_back(row->GetComponent<ItemCell>()->tips.itemId);
  EXPECT_THAT(shown, testing::ElementsAre(kCharm, 5802, 5801, kPill));
}

TEST(AutoTargetTest, ItIsTheNearestThatCountsOrElseTheGate) {
  SceneItemPoints points;
  const auto stand = [&](int32_t index, int32_t type, float x, float z, int32_t state = e_Avaliable) {
    SceneItemPoint point;
    point.m_type = type;
    point.m_vTileCenter = {x, 0, z};
    point.m_state = state;
    point.m_uOnlyID = static_cast<uint64_t>(index);
    points.Add(index, point);
  };
  const auto find = [&] {
    return FindAutoTarget(points, {}, [](const SceneItemPoint& point) { return point.m_type == eMatchType_Monster; });
  };
  EXPECT_EQ(find().creature, 0u);
  stand(1, eMatchType_Transport, 10, 20);
  EXPECT_EQ(find().place, Vector2(10.1f, 19.9f)); // not exactly on it: so he would have come through it
  stand(2, eMatchType_Monster, 100, 0);
  EXPECT_EQ(find().creature, 1u) << "that one is too far away";
  stand(3, eMatchType_Monster, 0, 5);
  stand(4, eMatchType_Monster, 5, 0);
  stand(5, eMatchType_Monster, 1, 0, e_Removed);
  stand(6, eMatctType_CaiJi, 1, 1);
  EXPECT_EQ(find().creature, 3u) << "of two as near, the first";
}

TEST_F(TowerTest, AutomaticPlayStartsWithATargetAndRoom) {
  constexpr eAllUIs kWindow = eUI_WZ_AutoHangup;
  auto* window = WZ_AutoHangupLogic::GetInstance();
  const auto target = [&] { return window->GetUI()->Input_SelNum->Value(); };
  Climb().m_ustCurFloorNum = 35;
  window->Open(0);
  EXPECT_EQ(target(), "41") << "he can leave the last floor, too";
  Click(kWindow, "Button_AddNum");
  EXPECT_EQ(target(), "41");
  window->GetUI()->Input_SelNum->SetValue("37");
  Click(kWindow, "Button_DecNum");
  EXPECT_EQ(target(), "36");
  Click(kWindow, "Button_DecNum");
  EXPECT_EQ(target(), "36") << "he is on the one below";
  window->GetUI()->CheckBox_Task3->SetValue(false);
  Click(kWindow, "Button_Start");
  Frames(0.2);
  const auto request = Sent<Msg_C_S_AutoHangup>();
  EXPECT_EQ(request.nTargetLayer, 36);
  EXPECT_TRUE(request.bFilterChecked[0] && !request.bFilterChecked[1] && request.bFilterChecked[2]);
  m_socket.m_sent.clear();
  Climb().m_ustCurFloorNum = 36;
  Click(kWindow, "Button_Start");
  Frames(0.2);
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(Msg_C_S_AutoHangup::Type)));
}

TEST_F(TowerTest, AHeldButtonCountsOnFromItsPress) {
  auto* window = WZ_AutoHangupLogic::GetInstance();
  Climb().m_ustCurFloorNum = 0;
  window->Open(0);
  const auto press = [&](bool isDown, double seconds) {
    SendEvent(window->GetUI()->Button_AddNum->Object(), [=](WidgetEvents& events) { events.OnPress(isDown); });
    Frames(seconds);
    return ParseNumber<int>(window->GetUI()->Input_SelNum->Value()).value_or(0);
  };
  const int before = ParseNumber<int>(window->GetUI()->Input_SelNum->Value()).value_or(0);
  EXPECT_EQ(press(true, 0.1), before + 1) << "a tap is one step";
  press(false, 0);
  EXPECT_NEAR(press(true, 1.05), before + 11, 1) << "ten a second";
  const int reached = press(false, 0);
  EXPECT_EQ(press(false, 0.5), reached);
}

TEST_F(TowerTest, WhoseWayToAFloorNobodyAnswersMeetsPeopleAgain) {
  m_socket.m_loseFrames = true;
  WZ_GameMainLogic::GetInstance()->ShowGameMain(WZ_GameMainLogic::eType_Fight);
  MeetingSlots::Get().climbTower(1);
  EXPECT_FALSE(MeetingSlots::Get().isOnFightTab()) << "the floor may come at any moment";
  Frames(10);
  EXPECT_TRUE(MeetingSlots::Get().isOnFightTab());
}

TEST_F(TowerTest, WhoLeavesTheTowerPlaysByHandAgain) {
  Log::SBabelTowerProg& there = RecordOf(m_socket.Player()).m_sBabelTowerLog.m_stBabelTowerProg;
  there.m_ucState = Climb().m_ucState = Log::eTowerState_Fighting;
  there.m_ucExitItemCnt = Climb().m_ucExitItemCnt = 1;
  RecordOf(m_socket.Player()).stAutoHangup.bAutoHangupIng = true;
  CMainRolePlayer::Get()->m_values.Features().stAutoHangup.bAutoHangupIng = true;
  AutoHangupData::GetInstance().BeginFights();
  WZ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
  Click(eUI_WZ_Fight_BabelTower_Result, "Button_ExitBabel");
  ReadBox("Button_Yes");
  Frames(0.5);
  EXPECT_FALSE(AutoHangupData::IsAutoHangupIng());
  EXPECT_FALSE(LogicCommon::Instance().m_bAutoGoIntoBattle);
  EXPECT_FALSE(WZ_AutoHangupLogic::GetInstance()->IsShow()) << "he has just seen what he takes with him";
}

TEST_F(TowerTest, WhatAutomaticPlayBroughtStaysInView) {
  Climb().m_ucState = Log::eTowerState_Fighting;
  Msg_S_C_Ack_StartAutoHangupData stopped;
  stopped.byResult = stopped.emRE_Stop;
  Receive(stopped);
  Frames(0.2);
  EXPECT_EQ(Shown(eUI_WZ_AutoHangup, {"Panel_AutoHangup", "Panel_AutoHangupReward"}), "Panel_AutoHangupReward ");
  WZ_AutoHangupLogic::GetInstance()->Open(0);
  Click(eUI_WZ_AutoHangup, "Button_OpenByVip");
  FindLogic(eUI_WZ_AutoHangup)->OnDataChanged();
  EXPECT_EQ(Shown(eUI_WZ_AutoHangup, {"Panel_AutoHangup", "Panel_ByVip", "Panel_AutoHangupReward"}),
            "Panel_AutoHangup Panel_ByVip ");
}
