// The welfare window as the player uses it, answered by the sample server.
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/features/welfare/welfare_window.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/window_ids/boxes.h"
#include "game/world/main_role_player.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

using Page = WZ_FuliLogic::emFuliPage;

struct WelfareTest : PlayTest {
  static constexpr uint16_t kPill = 5701;

  WelfareTest() {
    for (const char* table : {"DailyTasks_wz", "DailyTasks_BaoXiang_wz", "MonthlyCalendarSign_wz", "XunBao_Ku_wz",
                              "XunBao_Tu_wz", "ChengZhangJiJin_wz", "Diamond"})
      LoadContentTable(table);
    const auto thing = [](uint16_t id) {
      return CItemCommon{.ustItemID = id, .strItemName = "丹", .ucItemType = ITEMTYPE_RESTORE, .bExclusive2 = 1};
    };
    LoadItems(thing(kPill), thing(5001), thing(5002), thing(5702), thing(5711), thing(5712), thing(5731), thing(5841),
              thing(5842), thing(107));
    Cfg_Data& settings = Cfg_Data::Instance();
    settings.m_mapTesk_XunBao_DigCfg[1] = {0, 0};
    settings.m_mapTesk_XunBao_DigCfg[2] = {0, 5000};
    settings.m_mapTesk_XunBao_DigCfg[4] = {20, 0};
    settings.m_ustTesk_XunBao_ResetYuanBao = 50;
    settings.m_unTesk_MonthlyCalendarSign = 100;
    settings.m_usTesk_MonthlyCalendarSign_IsClaimCharVar = 2000;
    Frames(1.2); // the server's clock is known
  }

  void Open(Page page) {
    GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_Fuli, true);
    FindLogic(eUI_WZ_Fuli)->Open(page);
    Frames(0.3);
  }
  template <class T> static std::vector<T*> Rows() { // that are shown
    return FindLogic(eUI_WZ_Fuli)->GetRootObj()->GetComponentsBelow<T>();
  }
  void Press(SceneObject* button) {
    GameLogicManager::GetInstance().SimulationButtonEventFromGameObject(button, "Click", false);
    Frames(0.5);
  }
  void PressAndWait(std::string_view button) { Press(FindLogic(eUI_WZ_Fuli)->GetRootObj()->FindBelow(button)); }
  static const WelfareRecords& Welfare() { return CMainRolePlayer::Get()->m_welfare; }
  static int64_t Silver() { return CMainRolePlayer::Get()->m_values.GetAllSliver(); }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  int CountSent(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }
};

} // namespace

TEST_F(WelfareTest, TasksBringActivityWhichOpensTheChests) {
  SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_Get>(); // the tables came after the player
  Open(WZ_FuliLogic::emRiChange);
  EXPECT_TRUE(DailyTasksPage::HasAlert());
  for (const int32_t task : {1, 2, 3}) {
    const auto rows = Rows<RC_ItemCtrl>();
    const auto row = std::ranges::find(rows, task, &RC_ItemCtrl::DailyTask_DTID);
    ASSERT_NE(row, rows.end());
    EXPECT_EQ((*row)->Object().Name(), "a00" + std::to_string(task));
    Press((*row)->Button_Claim);
    EXPECT_EQ((*row)->Object().Name(), "z00" + std::to_string(task));
    Press((*row)->Button_Claim); // nothing more
  }
  EXPECT_EQ(Welfare().GetDailyTasks().iCurGameScore, 150);
  const int64_t pills = Held(kPill);
  PressAndWait("Button_RC_Box90"); // the two before it count as claimed, too
  EXPECT_EQ(Held(kPill), pills + 3);
  EXPECT_EQ(Welfare().GetDailyTasks_Current_BaoXiang_ClaimValue(), 90);
  PressAndWait("Button_RC_Box60");
  EXPECT_TRUE(FindLogic(eUI_WZ_Common_ItemsShow)->IsShow()); // what was in it
  EXPECT_EQ(Held(kPill), pills + 3);
  EXPECT_TRUE(DailyTasksPage::HasAlert());
  for (const char* chest : {"Button_RC_Box120", "Button_RC_Box150"}) PressAndWait(chest);
  EXPECT_FALSE(DailyTasksPage::HasAlert());
}

TEST_F(WelfareTest, ADayIsSignedOnceAndMissedDaysForSilver) {
  STesk_MonthlyCalendar& calendar = FeaturesOfHero()->m_sTeskMonthlyCalendar;
  const DateTime now = CServerTime::Instance().GetServerTime();
  const int32_t today = now.Parts().day;
  const auto signedDays = [&] { return calendar.GetCurrentSignDay(now.Parts()); };
  Open(WZ_FuliLogic::emQianDan);
  const auto cells = Rows<QD_ItemCtrl>();
  ASSERT_EQ(cells.size(), static_cast<size_t>(now.DaysInMonth()));
  const int32_t before = signedDays();
  ASSERT_LT(before, today);
  EXPECT_TRUE(SignInPage::HasAlert());
  Press(&cells[static_cast<size_t>(before)]->Object());
  EXPECT_EQ(signedDays(), before + 1);
  EXPECT_FALSE(SignInPage::HasAlert());
  if (before + 1 < today) Press(&cells[static_cast<size_t>(before) + 1]->Object());
  EXPECT_EQ(signedDays(), before + 1); // that one has to be made up for

  const int64_t silver = Silver(), price = (today - before - 1) * 100;
  PressAndWait("Button_QD_BuQian");
  ReadBox("Button_Yes");
  Frames(0.3);
  EXPECT_EQ(signedDays(), today);
  EXPECT_EQ(Silver(), silver - price);
  calendar = {}; // the variable holds this day of another month
  EXPECT_FALSE(Welfare().Tesk_MonthlyCalendar_TodayHasSign());
}

TEST_F(WelfareTest, WhoAgreesTheDayAfterIsToldTheNewPrice) {
  const auto setDay = [](int day) {
    CServerTime::Instance().SetServerTime(FormatText("Wed Dec 0{0} 12:00:00 2026", {day}));
    Frame();
  };
  FeaturesOfHero()->m_sTeskMonthlyCalendar = {};
  setDay(3);
  Open(WZ_FuliLogic::emQianDan);
  PressAndWait("Button_QD_BuQian");
  setDay(4);
  const std::string first = ReadBox("Button_Yes"), second = ReadBox("Button_No");
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign::Type), 0);
  EXPECT_THAT(first, testing::HasSubstr("200元宝"));
  EXPECT_THAT(second, testing::HasSubstr("300元宝"));
}

TEST_F(WelfareTest, DiggingCostsMoreAndMore) {
  Open(WZ_FuliLogic::emXunBao);
  const STesk_XunBao& hunt = FeaturesOfHero()->m_sTeskXunBao;
  const auto fields = Rows<XB_ItemGridCtrl>();
  ASSERT_EQ(fields.size(), 90u);
  const int64_t silver = Silver(), money = CMainRolePlayer::Get()->m_values.GetAllMoney();
  const auto dig = [&](size_t place) {
    Press(fields[place]->Item);
    const std::string question = ReadBox("Button_Yes");
    Frames(0.5);
    FindLogic(eUI_GeneralGetItemTipsBox)->SetVisible(false);
    return question;
  };
  EXPECT_TRUE(TreasureHuntPage::HasAlert());
  EXPECT_EQ(dig(17), UICommon::GetString(eEnumType_WZ_XunBao_WaJueFree));
  for (const size_t place : {18, 19, 20}) dig(place);
  EXPECT_EQ(hunt.byXBCount, 4);
  EXPECT_EQ(Silver(), silver - 20);
  EXPECT_EQ(CMainRolePlayer::Get()->m_values.GetAllMoney(), money - 10000);
  EXPECT_FALSE(TreasureHuntPage::HasAlert());
  EXPECT_FALSE(fields[17]->sprite_close->ActiveSelf());
  dig(17); // only tells what was found
  EXPECT_EQ(hunt.byXBCount, 4);
  FeaturesOfHero()->m_sTeskXunBao.ustTodayXBCount = 1; // the next one costs money
  SCharLiveInfo& purse = CMainRolePlayer::Get()->m_values.Live();
  purse.dwMoney = 4000;
  purse.dwBindMoney = 0;
  dig(21);
  EXPECT_THAT(Toast(), testing::EndsWith("*1000")); // is missing
  EXPECT_EQ(hunt.byXBCount, 4);

  Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get chest;
  chest.byResult = 1;
  chest.byBaoXiangIdx = 30;
  Receive(chest);
  EXPECT_EQ(hunt.byClaimBaoXiang, 0);
  PressAndWait("Button_XB_Reset");
  ReadBox("Button_Yes");
  Frames(0.3);
  EXPECT_EQ(hunt.byXBCount, 0);
  EXPECT_EQ(hunt.byCurXBID, 2);
}

TEST_F(WelfareTest, TheFundPaysForLevels) {
  Open(WZ_FuliLogic::emChengZhangJiJin);
  const auto rows = Rows<JiJin_ItemCtrl>();
  Press(rows[0]->Button_Get);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_JiJin_NotActivect));
  EXPECT_FALSE(GrowthFundPage::HasAlert());
  PressAndWait("Button_JiJin_Buy");
  EXPECT_TRUE(GrowthFundPage::HasAlert());
  const int64_t silver = Silver();
  Press(rows[0]->Button_Get);
  EXPECT_EQ(Silver(), silver + 100);
  EXPECT_TRUE(rows[0]->Sprite_HasGet->ActiveSelf());
}

TEST_F(WelfareTest, TheServerIsAskedNowAndThen) {
  m_socket.m_peer = nullptr; // nobody answers
  const int tasks = Msg_C_S_Req_Tesk_Daily_Tasks_Get::Type, hunt = Msg_C_S_Req_Tesk_XunBao_Get::Type;
  Frames(60);
  const int tasksBefore = CountSent(tasks), huntBefore = CountSent(hunt);
  Open(WZ_FuliLogic::emRiChange);
  EXPECT_EQ(CountSent(tasks), tasksBefore + 1);
  Frames(30);
  EXPECT_EQ(CountSent(tasks), tasksBefore + 1);
  Open(WZ_FuliLogic::emXunBao); // there is no map yet
  EXPECT_EQ(CountSent(hunt), huntBefore + 1);
  for (int i = 0; i < 5; i++) Receive(Msg_S_C_Tell_Tesk_XunBao_Info()); // and none comes
  EXPECT_EQ(CountSent(hunt), huntBefore + 1);
  Frames(10);
  EXPECT_EQ(CountSent(hunt), huntBefore + 2);
}
