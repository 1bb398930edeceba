// Hiring heroes, making friends, the turnplate and the pedlar, as the player uses them.
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/recruits/recruit_window.h"
#include "game/features/shops/random_shop.h"
#include "game/features/shops/shop_net.h"
#include "game/features/shops/turnplate_window.h"
#include "game/tables/text_ids/recruits.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/window_ids/boxes.h"
#include "game/world/main_role_player.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

constexpr eAllUIs kBoard = eUI_WZ_Home_RecruitHero, kPedlar = eUI_WZ_Home_RandomShop, kWheel = eUI_WZ_Home_Lottery;

struct DrawsTest : PlayTest {
  static constexpr uint16_t kPill = 5701, kPresent = 5721;

  DrawsTest() {
    for (const char* table :
         {"Hero", "HeroTianFu_wz", "RecruitShops_wz", "RelationshipHero_wz", "RandomShop_wz", "LotteryItem_wz"})
      LoadContentTable(table);
    const auto thing = [](uint16_t id) {
      return CItemCommon{.ustItemID = id, .strItemName = "丹", .ucItemType = ITEMTYPE_RESTORE, .bExclusive2 = 1};
    };
    CItemCommon present = thing(kPresent);
    present.nAddResult_Type = static_cast<int32_t>(emDanYaoShowType::eType_Relation);
    present.nAddResult_Var = 20;
    LoadItems(thing(kPill), thing(5702), thing(5703), thing(5711), thing(5712), thing(5731), thing(5801), thing(5811),
              thing(5841), thing(5842), thing(5001), thing(5002), thing(5003), thing(5005), thing(5006), thing(5007),
              thing(107), present);
    Cfg_Data& settings = Cfg_Data::Instance();
    settings.m_uiRecruitShopCoolDownMax = settings.m_uiRandomShopCoolDownMax = 3600;
    settings.m_uiLotteryResetSpanTime = 24 * 3600;
    settings.m_dictRecruitHeroResetPrice[1] = 20;
    settings.m_uiRecruitHeroResetPriceMax = 80;
    settings.m_bRecruitHeroShowPrice_Reset = true;
    settings.m_ustRecruitHeroAlertHeroQuality_Reset = 9;
    Frames(1.2); // the server's clock is known

    // The tables came after the player.
    WZ_HeroDataNet::Send_C_S_Req_Tesk_RecruitHero_Reset(true);
    WZ_Net::Send_Msg_C_S_Req_Tesk_RandomShop_Reset(true);
    WZ_Net::Send_Msg_C_S_Req_Tesk_Lottery_Reset(true);
    Frames(0.3);
  }

  static SceneObject* Find(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static std::string Text(eAllUIs window, std::string_view name) {
    return Find(window, name)->GetComponent<Label>()->Text();
  }
  template <class T> static std::vector<T*> Rows(eAllUIs window) {
    return FindLogic(window)->GetRootObj()->GetComponentsBelow<T>();
  }
  void Press(SceneObject* button) {
    GameLogicManager::GetInstance().SimulationButtonEventFromGameObject(button, "Click", false);
    Frames(0.5);
  }
  void Press(eAllUIs window, std::string_view button) { Press(Find(window, button)); }
  std::string Agree() {
    const std::string question = ReadBox("Button_Yes");
    Frames(0.5);
    FindLogic(eUI_GeneralGetItemTipsBox)->SetVisible(false);
    return question;
  }
  void Open(eAllUIs window) {
    FindLogic(window)->Open(0);
    Frames(0.3);
  }
  template <class T> size_t CountSent() const {
    const auto types = SentTypes();
    return static_cast<size_t>(std::ranges::count(types, int{T::Type}));
  }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static int64_t Silver() { return CMainRolePlayer::Get()->m_values.GetAllSliver(); }
  static Lottery_Log& Turnplate() { return FeaturesOfHero()->m_sLotteryLog; }
};

} // namespace

TEST_F(DrawsTest, TheBoardHiresHeroesAndSellsThings) {
  Open(kBoard);
  auto offers = Rows<Entry_RecruitItemInfoCtrl>(kBoard);
  ASSERT_EQ(offers.size(), 5u);
  FeaturesOfHero()->m_sRecruitHeroShopLog.ustRecruitID[3] = 999; // an empty place leaves the others where they are
  FindLogic(kBoard)->OnDataChanged();
  offers = Rows<Entry_RecruitItemInfoCtrl>(kBoard);
  ASSERT_EQ(offers.size(), 4u);
  EXPECT_EQ(offers[3]->Index, 4);

  const auto buy = [&](int32_t id) {
    for (auto* row : Rows<Entry_RecruitItemInfoCtrl>(kBoard))
      if (row->RecruitCfgID == id) {
        Press(row->Button_Recruit);
        return Agree();
      }
    return std::string("not there");
  };
  const int64_t pills = Held(kPill);
  EXPECT_EQ(buy(6), UICommon::GetString(eEnumType_WZ_Home_RecruitHero_BuyItem_Ask_Money_Tips, "500文", "丹", 5));
  EXPECT_EQ(Held(kPill), pills + 5);
  EXPECT_EQ(GameHeroMgr::GetInstance().FindHeroByCsvID(13), nullptr);
  buy(8);
  EXPECT_NE(GameHeroMgr::GetInstance().FindHeroByCsvID(13), nullptr);
  EXPECT_EQ(buy(8), "not there");

  Press(kBoard, "Button_RefreshHero");
  EXPECT_EQ(Agree(), UICommon::GetString(eEnumType_WZ_Home_RecruitHero_Ask_Reset_ShowPrice, 20));
  EXPECT_EQ(Text(kBoard, "Label_RefreshPrice"), "80");
  EXPECT_EQ(Rows<Entry_RecruitItemInfoCtrl>(kBoard).size(), 5u);
}

TEST_F(DrawsTest, PresentsMakeFriendsWhoJoin) {
  Open(kBoard);
  Click(kBoard, "RadioButton_Page2");
  const auto monk = [&]() -> Entry_RelationshipHeroInfoCtrl* {
    for (auto* row : Rows<Entry_RelationshipHeroInfoCtrl>(kBoard))
      if (row->RelationshipID == 3) return row;
    return nullptr;
  };
  ASSERT_NE(monk(), nullptr);
  Press(monk()->Button_GiveGift);
  ASSERT_EQ(Rows<Entry_RelationshipHeroGiftCtrl>(kBoard).size(), 1u);
  const auto give = [&] { Press(Rows<Entry_RelationshipHeroGiftCtrl>(kBoard)[0]->Button_UseItem); };
  give();
  SceneObject* panel = Find(kBoard, "Panel_SelectorGift");
  EXPECT_EQ(panel->FindBelow("Label_SelectorRelationshipVar")->GetComponent<Label>()->Text(), "20/200");

  FeaturesOfHero()->m_sRelationshipHeroLog.stRelationshipLog[0] = {3, 200};
  FindLogic(kBoard)->OnDataChanged();
  const size_t sent = CountSent<Msg_C_S_Req_Tesk_RelationHero_GiveGift>();
  give();
  EXPECT_EQ(CountSent<Msg_C_S_Req_Tesk_RelationHero_GiveGift>(), sent);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err3));
  EXPECT_TRUE(monk()->Button_Recruit->Object().ActiveSelf());
  FindLogic(kBoard)->SetVisible(false); // and the presents with it
  EXPECT_FALSE(panel->ActiveSelf());
}

TEST_F(DrawsTest, ThePedlarSellsWhatHeHas) {
  Open(kPedlar);
  const auto offers = Rows<Entry_RandomItemInfoCtrl>(kPedlar);
  ASSERT_EQ(offers.size(), 5u);
  const int64_t pills = Held(kPill);
  Press(offers[0]->Button_Buy);
  EXPECT_EQ(Agree(), UICommon::GetString(eEnumType_WZ_Home_RandomShop_BuyItem_Ask_Money_Tips, "500文", "丹", 5));
  EXPECT_EQ(Held(kPill), pills + 5);
  EXPECT_EQ(Rows<Entry_RandomItemInfoCtrl>(kPedlar).size(), 4u);
  EXPECT_EQ(Rows<Entry_RandomItemInfoCtrl>(kPedlar)[0]->Index, 1);
}

TEST_F(DrawsTest, OneDrawRunsAroundAndTenComeToLight) {
  Open(kWheel);
  Turnplate().nLotteryTicket = 1;
  Press(kWheel, "Button_LotteryOnce");
  const size_t sent = CountSent<Msg_C_S_Req_Tesk_Lottery_Item>();
  Agree();
  EXPECT_EQ(CountSent<Msg_C_S_Req_Tesk_Lottery_Item>(), sent + 1);
  Press(kWheel, "Button_LotteryOnce");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Lottery_Tips_Lottering));
  EXPECT_FALSE(Find(kWheel, "Panel_Result_Once")->ActiveSelf());
  Frames(12);
  EXPECT_TRUE(Find(kWheel, "Panel_Result_Once")->ActiveSelf());

  Press(kWheel, "Button_ResultOnce");
  Press(kWheel, "Button_LotteryMulti");
  Agree();
  const auto seen = [] { return Rows<Entry_LotteryResultItemCtrl>(kWheel).size(); };
  EXPECT_LT(seen(), 4u);
  Press(kWheel, "Button_ResultMulti"); // shows the rest
  EXPECT_EQ(seen(), 10u);
  Press(kWheel, "Button_ResultMulti");
  EXPECT_FALSE(Find(kWheel, "Panel_Result_Multi")->ActiveSelf());
}

TEST_F(DrawsTest, TheTurnplateListsItsManuals) {
  CItemReel manual, better;
  manual.ustItemID = 5001;
  better.ustItemID = 5002;
  manual.ucItemType = better.ucItemType = ITEMTYPE_REEL;
  better.ustLevel = 5;
  LoadItems(manual, better);
  LoadContentTable("LotteryItem_wz");
  Open(kWheel);
  Press(kWheel, "Button_ItemPreview");
  const auto rows = Rows<Entry_LotteryItemPreviewCtrl>(kWheel);
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0]->ItemID, 5002);
}

TEST_F(DrawsTest, ARepeatedDrawTakesWhatItsButtonShows) {
  Open(kWheel);
  Cfg_Data& settings = Cfg_Data::Instance();
  settings.m_dictLotteryItemRepeatTicket[1] = 1;
  settings.m_dictLotteryItemRepeatPrice[1] = 50;
  for (const int32_t tickets : {5, 0}) {
    Turnplate().nLotteryTicket = tickets;
    FindLogic(kWheel)->OnDataChanged();
    EXPECT_EQ(Find(kWheel, "Label_RepeatOnceTicket")->ActiveSelf(), tickets > 0);
    Press(kWheel, "Button_RepeatOnce");
    EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_Lottery_Item>().bUseTicket, tickets > 0);
  }
}

TEST_F(DrawsTest, ALostAnswerHoldsUpNoFurtherDraw) {
  Open(kWheel);
  const auto server = std::exchange(m_socket.m_peer, nullptr);
  Press(kWheel, "Button_LotteryOnce");
  Agree();
  Frames(3); // then the button itself waits no more
  Press(kWheel, "Button_LotteryOnce");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Lottery_Tips_Lottering));
  m_socket.m_peer = server;
  m_socket.EnterWorld(); // he was cut off, and is back
  Frames(0.5);
  Press(kWheel, "Button_LotteryOnce");
  EXPECT_TRUE(FindLogic(eUI_MessageBox)->IsShow());
}

TEST_F(DrawsTest, OddResultsLockNothing) {
  Open(kWheel);
  const auto answer = [&](uint8_t cell, int count) {
    Msg_S_C_Ack_Tesk_Lottery_Item reply;
    reply.ustResult = 0;
    reply.ustLotteryNum = 1;
    reply.stLog = Turnplate();
    reply.ucItemCnt = static_cast<uint8_t>(count);
    reply.ucLotteryIndex[0] = cell;
    SCharItem pill;
    pill.itembaseinfo.nOnlyInt = 77;
    pill.itembaseinfo.ustItemID = kPill;
    pill.itembaseinfo.ustItemCount = 1;
    reply.stItems.assign(static_cast<size_t>(count), pill);
    Receive(reply);
  };
  answer(200, 1);
  EXPECT_TRUE(Find(kWheel, "Panel_Result_Once")->ActiveSelf());
  Press(kWheel, "Button_CloseResultOnce");
  answer(3, 0);
  EXPECT_FALSE(Find(kWheel, "Panel_Result_Once")->ActiveSelf());
  Press(kWheel, "Button_LotteryOnce");
  EXPECT_TRUE(FindLogic(eUI_MessageBox)->IsShow());
}

TEST(TurnplateHaloTest, KeepsItsPaceAtAnyFrameRate) {
  const std::pair<double, double> intervals[] = {{0, 1}, {0.95, 0.05}, {2.9, 0.05}, {3.35, 0.21}, {3.8, 0.37}};
  for (const auto& [time, interval] : intervals) EXPECT_NEAR(TurnplateHalo::Interval(time), interval, 1e-6) << time;
  for (const double frame : {1 / 60.0, 1 / 30.0}) {
    TurnplateHalo halo;
    halo.Start(5);
    double time = 0;
    while (halo.Update(frame) != TurnplateHalo::Arrived && time < 20) time += frame;
    EXPECT_EQ(halo.cell, 5);
    EXPECT_GE(time, 4.2);
    EXPECT_LE(time, 4.25 + 15 * 0.42);
  }
}
