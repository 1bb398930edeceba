// Shops and welfare beside the sample server: what is asked for has its price, fills the bag and changes the record.
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/shops/shop_net.h"
#include "game/world/main_role_player.h"
#include "net/messages/item_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tests/support/table_rows.h"

using namespace orvane;

namespace {

struct SampleTradeTest : PlayTest {
  static constexpr uint16_t kPill = 5701;

  SampleTradeTest() {
    for (const char* table :
         {"NpcShopItem", "NpcShopList", "Shops_wz", "JumpToShop_wz", "RandomShop_wz", "ShengWangShop_wz",
          "WuShiShop_wz", "LotteryItem_wz", "Rebates_wz", "Discount_wz", "XunBao_Ku_wz", "XunBao_Tu_wz",
          "DailyTasks_wz", "DailyTasks_BaoXiang_wz", "MonthlyCalendarSign_wz", "ChengZhangJiJin_wz", "Diamond"})
      LoadContentTable(table);
    Cfg_Data::Instance().LoadXML(*Folder(InBuild("loose_content/config")).Read("config/common.xml"));
    LoadItems(CItemCommon{.ustItemID = kPill, .strItemName = "丹", .ucItemType = ITEMTYPE_RESTORE, .bExclusive2 = 1});
  }
  static HeroFeatures& Features() { return *FeaturesOfHero(); }

  struct Purse {
    int64_t silver, money, reputation, martialPoints, pills;
    bool operator==(const Purse&) const = default;
  };
  static Purse Now() {
    const auto& live = CMainRolePlayer::Get()->m_values.Live();
    return {int64_t{live.dwSilver} + live.dwBindSilver, live.dwMoney, Features().m_sShengWangShopLog.nShengWangPoint,
            Features().m_sWuShiShopLog.nWuShiPoint, CItemBag2::GetInstance().GetItemCount(kPill)};
  }
  void TakeAnswers() { Frames(0.2); } // one frame sends, the next one reads
  // What the request has changed once it is answered.
  template <class Ask> Purse ChangeBy(Ask ask) {
    const Purse before = Now();
    ask();
    TakeAnswers();
    const Purse after = Now();
    return {after.silver - before.silver, after.money - before.money, after.reputation - before.reputation,
            after.martialPoints - before.martialPoints, after.pills - before.pills};
  }
};

void PrintTo(const SampleTradeTest::Purse& purse, std::ostream* out) {
  *out << "silver " << purse.silver << ", money " << purse.money << ", reputation " << purse.reputation
       << ", martial points " << purse.martialPoints << ", pills " << purse.pills;
}

} // namespace

TEST_F(SampleTradeTest, EveryShopTakesItsPriceAndFillsTheBag) {
  WZ_Net::Send_Msg_C_S_Req_Tesk_RandomShop_Reset(true);
  WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset(true);
  WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Reset(true);
  WZ_Net::SendMsg_C_S_ReqIAppPay(0, "orvane.card2");
  Frames(0.5); // a request in each
  SystemCommon::Instance().nYueKaRewardTask = 2134;
  SystemCommon::Instance().mapYueKaReward_Single[107] = 100;
  Cfg_Data::Instance().m_arrnFirstCharge_ItemID = {kPill};
  Cfg_Data::Instance().m_arrnFirstCharge_Count = {5};
  Cfg_Data::Instance().m_mapRandomShopResetPrice[1] = 15; // as the content's author likes
  ASSERT_EQ(Features().m_sRandomShopLog.stRandomShopItem[0].ustRandomShopID, 1);
  const struct {
    const char* shop;
    void (*ask)();
    Purse change;
  } cases[] = {
      {"a villager", [] { WZ_Net::Send_C_S_Tesk_BuyNpcShopItem(5, 1, 3); }, {0, -30, 0, 0, 3}},
      {"the mall", [] { WZ_Net::Send_C_S_Tesk_Shops_Buy(7, 2); }, {-100, 0, 0, 0, 10}},
      {"on the spot", [] { SendValues<Msg_C_S_Req_Tesk_JumpToShop_Buy>(2, 4); }, {-20, 0, 0, 0, 4}},
      {"random", [] { SendValues<Msg_C_S_Req_Tesk_RandomShop_Buy>(0, 1); }, {0, -500, 0, 0, 5}},
      {"reputation", [] { WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShopBy(0, 1, 2); }, {0, 0, -20, 0, 2}},
      {"martial points", [] { WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Buy(0, 1, 2); }, {0, 0, 0, -20, 2}},
      {"more than there are", [] { WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Buy(0, 1, 19); }, {}},
      {"more than he can pay", [] { WZ_Net::Send_C_S_Tesk_Shops_Buy(8, 99); }, {}},
      {"a rebate", [] { SendValues<Msg_C_S_Req_Tesk_Rebates>(1); }, {0, 0, 0, 60, 5}},
      {"the same again", [] { SendValues<Msg_C_S_Req_Tesk_Rebates>(1); }, {}},
      {"a free pack", [] { SendValues<Msg_C_S_Req_Tesk_Discount>(1); }, {0, 0, 0, 20, 2}},
      {"the fund", [] { SendValues<Msg_C_S_Req_Tesk_ChengZhang_JiJin_Claim>(1); }, {100, 0, 0, 0, 0}},
      {"the monthly card", [] { SendValues<Msg_C_S_Req_YueKa_Reward>(); }, {0, 0, 0, 100, 0}},
      {"a card's daily gift", [] { WZ_Net::Send_C_S_Tesk_Shops_MonthlyCardDayReceive(2); }, {250, 0, 0, 0, 0}},
      {"the first recharge", [] { SendValues<Msg_C_S_Req_Tesk_FirstCharge_ClaimGift>(); }, {0, 0, 0, 0, 5}},
      {"a developer",
       [] { SendRequest<MsgChat>([](MsgChat& msg) { msg.SetString("#give 5701 3"); }); },
       {0, 0, 0, 0, 3}},
      {"a developer's slip", [] { SendRequest<MsgChat>([](MsgChat& msg) { msg.SetString("#give 60000 3"); }); }, {}},
      {"another stock", [] { WZ_Net::Send_Msg_C_S_Req_Tesk_RandomShop_Reset(false); }, {-15, 0, 0, 0, 0}},
  };
  for (const auto& [shop, ask, change] : cases) EXPECT_EQ(ChangeBy(ask), change) << shop;
  EXPECT_EQ(Features().m_sWuShiShopLog.stWuShiShopItems[0].ustPurchaseCount, 2);
  EXPECT_EQ(Features().m_sRandomShopLog.ustResetCountDaily, 1);
  const WelfareRecords& welfare = CMainRolePlayer::Get()->m_welfare;
  EXPECT_TRUE(welfare.Vq_HaveClaimFirstChargeGiveBag());
  EXPECT_GT(welfare.Vq_GetMonthlyCardLastReceiveTime(2), welfare.Vq_GetMonthlyCardLastReceiveTime(1));
}

TEST_F(SampleTradeTest, BoundSilverGoesBeforeTheOther) {
  const auto buy = [this](uint16_t groups) {
    WZ_Net::Send_C_S_Tesk_Shops_Buy(7, groups); // for 50 each
    TakeAnswers();
    const auto& purse = CMainRolePlayer::Get()->m_values.Live();
    return std::pair(purse.dwBindSilver, purse.dwSilver);
  };
  EXPECT_EQ(buy(2), std::pair(100u, 2200u));
  EXPECT_EQ(buy(4), std::pair(0u, 2100u));
}

TEST_F(SampleTradeTest, TheTurnplateAndTheDayBringTheirRewards) {
  WZ_Net::Send_Msg_C_S_Req_Tesk_Lottery_Reset(true);
  TakeAnswers();
  EXPECT_EQ(ChangeBy([] { SendValues<Msg_C_S_Req_Tesk_Lottery_Item>(10, false, false); }).silver, -450);
  EXPECT_EQ(Features().m_sLotteryLog.GetLotteryNum(3), 10);
  SendValues<Msg_C_S_Req_Tesk_Lottery_Item>(1, true, true);
  TakeAnswers();
  EXPECT_EQ(Features().m_sLotteryLog.nLotteryTicket, 11);

  SendValues<Msg_C_S_Req_Tesk_XunBao_Get>();
  SendValues<Msg_C_S_Req_Tesk_XunBao_Push>(17);
  TakeAnswers();
  EXPECT_EQ(Features().m_sTeskXunBao.byXBCount, 1);
  EXPECT_NE(Features().m_sTeskXunBao.usrXBKu[17], 0);

  SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_Get>();
  SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_Claim>(1);
  SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_Claim>(2);
  TakeAnswers();
  const auto& welfare = CMainRolePlayer::Get()->m_welfare;
  EXPECT_EQ(welfare.GetDailyTasks().iCurGameScore, 100);
  EXPECT_EQ(ChangeBy([] { SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang>(60); }).pills, 1);
  EXPECT_EQ(welfare.GetDailyTasks_Current_BaoXiang_ClaimValue(), 60);

  SendValues<Msg_C_S_Req_Tesk_Monthly_Calendar_Sign>();
  SendValues<Msg_C_S_Req_Tesk_Monthly_Calendar_Get>();
  TakeAnswers();
  EXPECT_NE(Features().m_sTeskMonthlyCalendar.byEveryDays[0], 0);
}
