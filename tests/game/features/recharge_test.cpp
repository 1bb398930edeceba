// Buying for real money and in the mall as the player does it, answered by the sample server.
#include "game/core/data_analyst.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/features/shops/discount_pack.h"
#include "game/features/shops/mall_window.h"
#include "game/features/shops/market_data.h"
#include "game/features/welfare/vip_data.h"
#include "game/tables/text_ids/shops.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/window_ids/boxes.h"
#include "game/ui/window_ids/items.h"
#include "game/ui/window_ids/waiting.h"
#include "game/world/main_role_player.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "platform/device.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

struct RechargeTest : PlayTest {
  static constexpr uint16_t kPill = 5701, kBetterPill = 5702, kBestPill = 5703, kSilver = 2, kHireling = 9;

  RechargeTest() {
    for (const char* table : {"Diamond", "Discount_wz", "Shops_wz", "Rebates_wz", "Hero", "HeroTianFu_wz"})
      LoadContentTable(table);
    const auto thing = [](uint16_t id) {
      return CItemCommon{.ustItemID = id, .strItemName = "丹", .ucItemType = ITEMTYPE_RESTORE, .bExclusive2 = 1};
    };
    LoadItems(thing(kPill), thing(kBetterPill), thing(kBestPill), thing(kSilver), thing(kHireling), thing(5711),
              thing(5712), thing(5841), thing(5842));
    SystemCommon::Instance().nYueKaRewardTask = 2134;
    Frames(1.2); // the server's clock is known
  }

  static int64_t Silver() { return CMainRolePlayer::Get()->m_values.GetAllSliver(); }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static void Open(eAllUIs window, int32_t page = 0) {
    GameLogicManager::GetInstance().SetUIVisable(window, true);
    FindLogic(window)->Open(page);
  }
  static const SceneObject* Find(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static bool IsSeen(eAllUIs window, std::string_view name) {
    const SceneObject* object = Find(window, name);
    return object && object->ActiveInHierarchy();
  }
  static std::string Text(const SceneObject* object) {
    const Label* label = object ? object->GetComponent<Label>() : nullptr;
    return label ? label->Text() : "no label";
  }
  // And until the next press is no double click. The box with what he got is closed.
  void WaitForAnswer() {
    Frames(0.5);
    FindLogic(eUI_GeneralGetItemTipsBox)->SetVisible(false);
  }
  // A button of the row that this test finds, also of one that the list has to be scrolled to.
  template <class T> void ClickRow(eAllUIs window, std::string_view button, const std::function<bool(const T&)>& is) {
    Frame();
    for (const T* row : FindLogic(window)->GetRootObj()->GetComponentsBelow<T>())
      if (is(*row)) {
        GameLogicManager::GetInstance().SimulationButtonEventFromGameObject(row->Object().Child(button), "Click",
                                                                            false);
        return WaitForAnswer();
      }
    FAIL() << "no such row";
  }
  void ClickAndWait(eAllUIs window, std::string_view button) {
    Click(window, button);
    WaitForAnswer();
  }
  void BuyPackOf(eAllUIs window, int32_t id) {
    ClickRow<Discount_BerItemCtrl>(window, "Button_Buy", [id](auto& row) { return row.DiscountCsvID == id; });
  }
};

} // namespace

TEST_F(RechargeTest, SilverComesTwiceAsMuchTheFirstTime) {
  Open(eUI_WZ_ChongZhi);
  const auto buyLeast = [&] {
    ClickRow<SilverRow>(eUI_WZ_ChongZhi, "Button_Buy", [](auto& row) { return row.product == 11; });
  };
  const int64_t before = Silver(), pills = Held(kPill);
  buyLeast();
  EXPECT_EQ(Silver(), before + 120);
  EXPECT_EQ(Held(kBestPill), 1);
  buyLeast();
  EXPECT_EQ(Silver(), before + 186);
  EXPECT_EQ(Held(kPill), pills + 1);
  EXPECT_FALSE(FindLogic(eUI_WaitingReche)->IsShow());
  EXPECT_EQ(RechargeTotal::GetInstance().yuan, 12);
  EXPECT_EQ(FindLogic(eUI_WZ_ChongZhi)->GetRootObj()->GetComponentsBelow<SilverRow>().size(), 6u); // no cards, no tiers
}

TEST_F(RechargeTest, OrdersGoOutWhereOneCanPay) {
  std::vector<std::string> reports;
  DataAnalyst::GetInstance().GAOnGameEventAttribute = [&](const std::string& event, const auto& attributes) {
    reports.push_back(event + " " + attributes.at("ItemID"));
  };
  const auto orders = [&] { return std::ranges::count(SentTypes(), int{MsgReqAliOrder::Type}); };
  m_socket.m_peer = nullptr; // nobody answers
  BuyVIPItem(nullptr);
  EXPECT_FALSE(FindLogic(eUI_WaitingReche)->IsShow());
  Device::GetInstance().m_platform = 8;
  BuyVIPItem(CDiamondTable::GetDiamondPair(9));
  Frame();
  EXPECT_EQ(orders(), 0);
  EXPECT_TRUE(FindLogic(eUI_WaitingReche)->IsShow());
  Device::GetInstance().m_platform = 11;
  for (int i = 0; i < 2; i++) BuyVIPItem(CDiamondTable::GetDiamondPair(9));
  Frames(0.2);
  EXPECT_EQ(orders(), 2);
  EXPECT_THAT(reports, testing::Each("ClickedPay orvane.fund"));
  Frames(6.1);
  EXPECT_FALSE(FindLogic(eUI_WaitingReche)->IsShow());
}

TEST_F(RechargeTest, PacksCostWhatTheirButtonSays) {
  Open(eUI_WZ_Discount, DayPack);
  const struct {
    int32_t pack;
    const char* price;
    int64_t silver, pills, betterPills;
  } cases[] = {{1, "领取", 0, 2, 0}, {2, "￥6", 0, 0, 3}, {3, "30元宝", -30, 0, 0}};
  for (const auto& test : cases) {
    const int64_t silver = Silver(), pills = Held(kPill), betterPills = Held(kBetterPill);
    std::string price;
    ClickRow<Discount_BerItemCtrl>(eUI_WZ_Discount, "Button_Buy", [&](auto& row) {
      if (row.DiscountCsvID == test.pack) price = Text(row.Object().Child("Button_Buy")->Child("Label_Title"));
      return row.DiscountCsvID == test.pack;
    });
    EXPECT_EQ(price, test.price);
    EXPECT_EQ(Silver() - silver, test.silver) << test.pack;
    EXPECT_EQ(Held(kPill) - pills, test.pills) << test.pack;
    EXPECT_EQ(Held(kBetterPill) - betterPills, test.betterPills) << test.pack;
  }
  EXPECT_FALSE(HasFreePack(DayPack));
  EXPECT_TRUE(HasFreePack(WeekPack));
  ClickAndWait(eUI_WZ_Discount, "Button_Week");
  BuyPackOf(eUI_WZ_Discount, 5); // counted by a variable
  EXPECT_FALSE(HasFreePack(WeekPack));
}

TEST_F(RechargeTest, PacksForALevelRunOut) {
  Open(eUI_WZ_Discount, LevelPack);
  const auto rows = [&] {
    return FindLogic(eUI_WZ_Discount)->GetRootObj()->GetComponentsBelow<Discount_BerItemCtrl>();
  };
  const auto isListed = [&](int32_t id) {
    return std::ranges::any_of(rows(), [id](auto* row) { return row->DiscountCsvID == id; });
  };
  ASSERT_TRUE(isListed(8));
  auto& ends = CMainRolePlayer::Get()->m_save->GetCharInfo().m_otherinfo.m_dictDiscountTime;
  const int64_t now = CServerTime::Instance().GetNowTime();
  const std::pair<int64_t, const char*> cases[] = {
      {3600, "1时0分0秒"}, {3599, "59分59秒"}, {60, "1分0秒"}, {59, "59秒"}};
  for (const auto& [left, text] : cases) {
    ends[8] = std::to_string(now + left);
    FindLogic(eUI_WZ_Discount)->OnSecond();
    EXPECT_EQ(Text(rows().front()->Object().Child("Label_EndTime")), text);
  }
  EXPECT_FALSE(IsSeen(eUI_WZ_Discount, "Label_Nothing"));
  for (const int32_t pack : {8, 9, 10}) ends[pack] = std::to_string(now);
  FindLogic(eUI_WZ_Discount)->OnSecond();
  EXPECT_FALSE(isListed(8));
  EXPECT_TRUE(IsSeen(eUI_WZ_Discount, "Label_Nothing"));
  ends[8] = "soon"; // as if it had none
  FindLogic(eUI_WZ_Discount)->OnDataChanged();
  EXPECT_TRUE(isListed(8));
}

TEST_F(RechargeTest, CardsGiveEachDayAndBothOfThemMore) {
  Open(eUI_WZ_Shops, WZ_ShopsLogic::emCard);
  EXPECT_TRUE(MonthlyCards::HasAlert()); // the first reward is for everybody
  ClickAndWait(eUI_WZ_Shops, "Button_VipReward");
  EXPECT_FALSE(MonthlyCards::HasAlert());
  ClickAndWait(eUI_WZ_Shops, "Button_VipReward");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_YueKaRewar_NoVip));
  for (const char* card : {"Button_MonthlyCard_1", "Button_MonthlyCard_2"}) {
    ClickAndWait(eUI_WZ_Shops, card);
    const int64_t silver = Silver();
    ClickAndWait(eUI_WZ_Shops, card);
    const int64_t after = Silver();
    EXPECT_GT(after, silver);
    ClickAndWait(eUI_WZ_Shops, card);
    EXPECT_EQ(Silver(), after);
  }
  EXPECT_EQ(Text(Find(eUI_WZ_Shops, "Label_Content_Card_1TimeLeft")),
            UICommon::GetString(eEnumType_WZ_MonthlyCard_LastDays,
                                CMainRolePlayer::Get()->m_welfare.Vq_GetMonthlyCardRemainingDays(1)));
  EXPECT_TRUE(MonthlyCards::HasAlert());
  ClickAndWait(eUI_WZ_Shops, "Button_VipReward");
  ClickAndWait(eUI_WZ_Shops, "Button_VipReward");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_YueKaRewar_Claimed));
}

TEST_F(RechargeTest, RebatesWaitForTheAmount) {
  Open(eUI_WZ_Shops, WZ_ShopsLogic::emRebates);
  EXPECT_FALSE(HasRebate());
  BuyVIPItem(CDiamondTable::GetDiamondPair(11));
  WaitForAnswer();
  EXPECT_TRUE(HasRebate());
  const int64_t pills = Held(kPill);
  ClickRow<Entry_RebatesItemCtrl>(eUI_WZ_Shops, "Button_Buy", [](auto& row) { return row.RebatesCsvID == 1; });
  EXPECT_EQ(Held(kPill), pills + 5);
  EXPECT_FALSE(HasRebate());
  MSG_S_C_ACK_TESK_Play total;
  total.nTotalPlay = 29;
  Receive(total);
  EXPECT_FALSE(HasRebate()); // the next one is for 30
}

TEST_F(RechargeTest, TheMallSellsThingsAndHeroes) {
  Open(eUI_WZ_Shops);
  const auto buy = [&](int32_t goods) {
    ClickRow<Entry_Shops_ShopItemCtrl>(eUI_WZ_Shops, "Button_Buy",
                                       [goods](auto& row) { return row.GoodsIdx == goods; });
    ClickAndWait(eUI_WZ_GeneralBuyGoodsInfo, "Button_Confirm");
  };
  const int64_t silver = Silver(), pills = Held(kPill);
  buy(7);
  EXPECT_EQ(Held(kPill), pills + 5);
  ClickAndWait(eUI_WZ_Shops, "Button_SkillType3");
  buy(9);
  EXPECT_EQ(Silver(), silver - 250);
  EXPECT_NE(GameHeroMgr::GetInstance().FindHeroByCsvID(kHireling), nullptr);
  EXPECT_TRUE(GoodsOnShelf(eShopsGoodsShelf_Hero).empty()); // the others have no item here
  EXPECT_TRUE(IsSeen(eUI_WZ_Shops, "Label_ShopSoldout"));
  EXPECT_EQ(CShops_wzTable::GetGoodsShelfFilter(eShopsGoodsShelf_Hero).size(), 4u); // the next character finds them
  Open(eUI_WZ_Shops);
  EXPECT_FALSE(IsSeen(eUI_WZ_Shops, "Label_ShopSoldout")); // another shelf
}

TEST_F(RechargeTest, ATierIsBoughtAndItsRewardClaimedOnce) {
  Open(eUI_WZ_Vip);
  ClickAndWait(eUI_WZ_Vip, "Button_Vip1");
  EXPECT_TRUE(WZ_VipData::IsHaveVIPReward());
  const int64_t pills = Held(kBetterPill);
  ClickAndWait(eUI_WZ_Vip, "Button_Draw1");
  EXPECT_EQ(Held(kBetterPill), pills + 5);
  EXPECT_FALSE(WZ_VipData::IsHaveVIPReward());
  ClickAndWait(eUI_WZ_Vip, "Button_Receiving1");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_AlreadyReward));
  CMainRolePlayer::Get()->m_welfare.SetTime(eType_LastSaveTime_ByVipTime, 0);
  FindLogic(eUI_WZ_Vip)->OnDataChanged();
  EXPECT_TRUE(IsSeen(eUI_WZ_Vip, "Entry_Vip_1")); // his own one stays
  EXPECT_FALSE(IsSeen(eUI_WZ_Vip, "Entry_Vip_2"));
}

TEST_F(RechargeTest, TheFirstPurchaseHasItsPresent) {
  Cfg_Data& cfg = Cfg_Data::Instance();
  cfg.m_arrnFirstCharge_ItemID = {kBestPill, 0, kPill};
  cfg.m_arrnFirstCharge_Count = {5, 1, 2};
  Open(eUI_WZ_FirstCharge);
  ClickAndWait(eUI_WZ_FirstCharge, "Button_GoChe");
  EXPECT_TRUE(FindLogic(eUI_WZ_ChongZhi)->IsShow());
  BuyVIPItem(CDiamondTable::GetDiamondPair(9));
  WaitForAnswer();
  Open(eUI_WZ_FirstCharge);
  EXPECT_EQ(FindLogic(eUI_WZ_FirstCharge)->GetRootObj()->GetComponentsBelow<Row>().size(), 2u);
  ClickAndWait(eUI_WZ_FirstCharge, "Button_Claim");
  EXPECT_TRUE(CMainRolePlayer::Get()->m_welfare.Vq_HaveClaimFirstChargeGiveBag());
  Open(eUI_WZ_FirstCharge);
  EXPECT_FALSE(FindLogic(eUI_WZ_FirstCharge)->IsShow());
}

TEST_F(RechargeTest, TheOldMarketKeepsItsShelvesAndTheHeroHisOffers) {
  LoadContentTable("ShopCenter");
  MarketData& market = MarketData::GetInstance();
  market.UpdateSpecialShop();
  market.UpdateDiscountShop();
  EXPECT_EQ(market.m_lstSpecialShopItem.front()->m_nShelf, 21);
  EXPECT_EQ(market.m_lstDiscountShopItem.front()->m_nShelf, 20);
  const CShopCenterData offers[] = {{3, 0.8f, true}, {}, {5, 1, false}, {3, 0.5f, false}};
  MarketData::UpdateMysteryShop(offers);
  EXPECT_EQ(MarketData::GetMysteryShopList().size(), 3u);
  MarketData::DelectMysteryShop(0);
  EXPECT_EQ(MarketData::GetMysteryShopList().size(), 3u);
  MarketData::DelectMysteryShop(3);
  EXPECT_EQ(MarketData::GetMysteryShopList().size(), 1u);
}
