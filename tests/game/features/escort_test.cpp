// Escorts as the player drives and robs them, answered by the sample server.
#include "game/data/system_common.h"
#include "game/data/task_count.h"
#include "game/features/escort/escort_window.h"
#include "game/tables/event_tables.h"
#include "game/tables/text_ids/escort.h"
#include "game/ui/window_ids/tabs.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/mode_requests.h"
#include "tests/support/client_test.h"
#include "tests/support/server_clock.h"
#include "tools/sample_server/tell.h"

using namespace orvane;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct EscortTest : PlayTest {
  EscortTest() {
    LoadContentTable("Hero");
    LoadTable("YaBiao_wz", "1,barrow,poor,3,0*4|5701*2,,cart_1\n2,mule,fair,5,5701*2|5702*1,,cart_2\n"
                           "3,horse,good,60,108*20|5701*1,,cart_3\n");
    const auto pill = [](uint16_t id) { return CItemCommon{.ustItemID = id, .strItemName = "pill"}; };
    LoadItems(pill(5701), pill(5702));
    SystemCommon& rules = SystemCommon::Instance();
    rules.m_nTask_bcpz = 2140;
    rules.m_nTaskid_yb = 6050, rules.m_nTaskid_jb = 6051, rules.m_nTaskid_jbsx = 6052;
    rules.m_nCount_yb = 3, rules.m_nCount_jb = 2, rules.m_nCount_jbsx = 9;
    rules.m_nEndTime_yb = TimeSpan::FromHours(24);
    Frames(1.2); // the server's clock is known
    m_window->Open(0);
    Frame();
  }

  void Press(std::string_view widget) {
    Frames(0.4);
    Click(eUI_WZ_YaBiao, widget);
    Frames(0.4);
  }
  // The client's clock runs ahead, and for the server the escort began earlier.
  void PassTime(int32_t seconds) {
    SetServerClock(seconds);
    CServerTime::Instance().UpdateUI(1);
    RecordOf(m_socket.Player()).m_sYaBiao.n64StartTime -= seconds;
    Frame();
  }
  bool IsSeen(std::string_view widget) const {
    const SceneObject* object = m_window->GetRootObj()->FindBelow(widget);
    return object && object->ActiveInHierarchy();
  }
  SceneObject* Cart(int place) const { return m_ui.Others.Item_JieBiao_BiaoChe[place]; }

  WZ_YaBiaoLogic* m_window = WZ_YaBiaoLogic::GetInstance();
  WZ_YaBiaoUI& m_ui = *m_window->GetUI();
};

} // namespace

TEST_F(EscortTest, ACartIsImprovedSentAndClaimed) {
  EXPECT_THAT(m_ui.Own.Label_BiaoCheName->Text(), HasSubstr("barrow"));
  Press("Button_UpgradeBiaoCheQuality");
  EXPECT_THAT(m_ui.Own.Label_BiaoCheName->Text(), HasSubstr("mule"));
  Press("Button_Start_BiaoChe");
  EXPECT_TRUE(IsSeen("Button_Reward_Claim") && !IsSeen("Button_Start_BiaoChe"));
  EXPECT_EQ(m_ui.Own.Label_BiaoChNeedTime->Text().find("[339608]00分0"), 0u);
  EXPECT_FALSE(m_ui.Own.Button_Reward_Claim->Enabled());
  Receive(Msg_S_C_ACK_TESK_ChongZhiBiaoChe{}); // the next cart is another one
  PassTime(5);
  EXPECT_EQ(m_ui.Own.Label_BiaoChNeedTime->Text(), "[339608]完成运镖!");
  Press("Button_Reward_Claim");
  EXPECT_TRUE(IsSeen("Button_Start_BiaoChe"));
  EXPECT_THAT(m_ui.Own.Label_BiaoCheName->Text(), HasSubstr("barrow"));
  Click(eUI_WZ_YaBiao, "Button_Start_BiaoChe"); // as whoever claims twice does
  EXPECT_EQ(CTaskCount::Instance().GetTaskCount(6050), 1);
  Frames(1);
  Press("Button_Start_BiaoChe");
  EXPECT_EQ(CTaskCount::Instance().GetTaskCount(6050), 2);
}

TEST_F(EscortTest, AnOpenPageFollowsACartWhoseAnswerWasLost) {
  SMyYaBiaoLog& cart = CMainRolePlayer::Get()->m_values.Features().m_sYaBiao; // as it comes when he enters again
  cart.SetMyYaBiaoLog(1, CServerTime::Instance().GetNowTime());
  Frame();
  EXPECT_TRUE(IsSeen("Button_Reward_Claim") && !IsSeen("Button_Start_BiaoChe"));
  cart.SetMyYaBiaoLog(0, 0);
  Frame();
  EXPECT_TRUE(IsSeen("Button_Start_BiaoChe") && !IsSeen("Button_Reward_Claim"));
}

TEST_F(EscortTest, WhatARobberTookIsMissing) {
  const auto& points = RecordOf(m_socket.Player()).m_sShengWangShopLog.nShengWangPoint;
  for (int step = 0; step < 2; step++) Press("Button_UpgradeBiaoCheQuality");
  Press("Button_Start_BiaoChe");
  const int32_t before = points;
  PassTime(60);
  Frames(0.4);
  EXPECT_EQ(m_ui.Own.Label_Protect_Report_Count->Text(), UICommon::GetString(eEnumType_WZ_YaBiao_Err16, 1, 2));
  Press("Button_Reward_Claim");
  EXPECT_EQ(points, before + 16);
  EXPECT_EQ(Toast(), "[ff19f0]声望点[-] + 16");
}

TEST_F(EscortTest, RewardsWithoutItemOrCountAreLeftOut) {
  const auto cells = m_ui.Own.GridReward.GetObject()->Children();
  EXPECT_EQ(std::ranges::count_if(cells, &SceneObject::ActiveSelf), 1);
}

TEST_F(EscortTest, TheCartThatWasShownIsRobbed) {
  Press("Button_GoTo_JieBiao");
  EXPECT_FALSE(Cart(0)->ActiveSelf()) << "nobody is known yet";
  Press("Button_Refresh_BiaoChe");
  ASSERT_TRUE(Cart(1)->ActiveSelf());
  EXPECT_FALSE(Cart(3)->ActiveSelf()) << "a quality that the table lacks";
  const TESK_YaBiao shown = Cart(1)->GetComponent<Item_JieBiaoInfoCtrl>()->m_BiaoCheInfo;
  m_ui.Others.JieBiaoCtrlClick(shown);
  EXPECT_EQ(m_ui.Others.Label_Name->Text(), OwnerName(shown.szCharName));
  Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe others; // an answer that comes late
  others.emResualt = 0;
  Receive(others);
  m_socket.m_sent.clear();
  Press("Button_OK");
  EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_QiangJie>().n64CharacterID, shown.n64CharacterID);
  EXPECT_EQ(Tesk_YaBiaoDataMgr::GetInstance().Robbed, OwnerName(shown.szCharName));
  EXPECT_FALSE(m_window->IsShow()) << "the battle begins";
}

TEST_F(EscortTest, NobodyIsRobbedTooOften) {
  CTaskCount::Instance().SetTaskCount(6051, 2);
  Press("Button_GoTo_JieBiao");
  Press("Button_Refresh_BiaoChe");
  m_ui.Others.JieBiaoCtrlClick(Cart(0)->GetComponent<Item_JieBiaoInfoCtrl>()->m_BiaoCheInfo);
  Press("Button_OK");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_YaBiao_Err10));
  EXPECT_TRUE(IsSeen("EnemyInfo"));
}

TEST_F(EscortTest, TheLogBeginsWithTheLastRobbery) {
  m_socket.m_peer = nullptr;
  Press("Button_Start_BiaoChe");
  Msg_S_C_ACK_TESK_YunBiao begun;
  begun.emResualt = 0;
  begun.stYB.nEscortQuality = 1;
  begun.stYB.n64CreateTime = 1;
  Receive(begun);
  Press("Button_Protect_Report");
  Msg_S_C_ACK_TESK_BiaoCheBeiJieLog log;
  log.nRobbingEscort = 5;
  log.log.Set(2, {100, "7.Lan", true, 1});
  log.log.Set(7, {200, "Bo", false, 2});
  Receive(log);
  std::vector<std::string> lines;
  for (const SceneObject* line : m_ui.Own.Grid_Protect_Report.GetObject()->Children())
    if (line->ActiveInHierarchy())
      lines.push_back(line->GetComponent<Item_YaBiao_Protect_ReportCtrl>()->Label_Desc->Text());
  EXPECT_THAT(lines, ElementsAre(HasSubstr("Bo劫走了"), HasSubstr("你击退了Lan")));
  EXPECT_EQ(Tesk_YaBiaoDataMgr::GetInstance().RobbedCount, 2);
}

TEST_F(EscortTest, ATokenForOneMoreRobberyIsOfferedOnTheWorldMap) {
  const auto offers = [] {
    const SceneObject* tokens = FindLogic(eUI_WZ_GameMain_Fight)->GetRootObj()->FindBelow("Panel_SelectorElixir");
    return tokens && tokens->ActiveSelf();
  };
  Press("Button_AddJieBiaoCount");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_YaBiao_Err20)) << "none is used yet";
  EXPECT_FALSE(offers());
  CTaskCount::Instance().SetTaskCount(6051, 1);
  FindLogic(eUI_WZ_GameMain_Fight)->SetVisible(true);
  Press("Button_AddJieBiaoCount");
  UIUpdate::Instance().NeedUpdateUI();
  Frames(0.2);
  EXPECT_TRUE(offers());
}
