// Fate stones as the player uses them, answered by the sample server.
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/stones/stone_shop_window.h"
#include "game/features/stones/stone_window.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/window_ids/heroes.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"
#include "tests/support/content_play_test.h"
#include "tools/sample_server/sample_line_up.h"

#include <chrono>

using namespace orvane;
using testing::ElementsAre;
using testing::HasSubstr;
using FeedRequest = Msg_C_S_Req_Tesk_MingGeUpLevel;
using DrawRequest = Msg_C_S_Req_Tesk_MingGeRandom;

namespace {

constexpr eAllUIs kStones = eUI_WZ_Hero_MingGe, kShop = eUI_WZ_Hero_MingGe_Shop;
constexpr uint16_t kTicket = 5746;

struct StonesTest : ContentPlayTest {
  StonesTest() {
    FindLogic(eUI_WZ_GameMain)->Open(2);
    Click(eUI_WZ_GameMain_Profile, "Button_MingGe");
  }
  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
  static SHeroMingGe& Worn(int place) { return Main().m_HeroInfo.sMingGe[place]; }
  static SMingGeBag& Bag() { return CMainRolePlayer::Get()->m_values.Features().m_sMingGeBag; }
  int Count(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }
  void OpenFeeding(const char* place = "HeroMingGe1") {
    Click(kStones, place);
    Click(kStones, "Button_QiangHua");
  }
  static std::vector<int> Chosen(const FeedRequest& request) { // kind, count, kind, count …
    std::vector<int> chosen;
    for (const MingGeBagItem& item : request.curItem)
      if (item.nCount > 0) chosen.insert(chosen.end(), {item.ustMingGeID, item.nCount});
    return chosen;
  }
};

} // namespace

TEST_F(StonesTest, APlaceTakesWhatIsWornNowhereElse) {
  EXPECT_FALSE(IsSeen(kStones, "Panel_MingGeInfo"));
  Click(kStones, "HeroMingGe5");
  EXPECT_THAT(Toast(), HasSubstr("35")); // the level that opens it
  EXPECT_FALSE(IsSeen(kStones, "Panel_MingGeSelect"));

  Click(kStones, "HeroMingGe4");
  std::vector<int> offered;
  for (const auto* row : Find(kStones, "Grid_MingGeList")->GetComponentsBelow<Entry_MingGeInfoCtrl>())
    offered.push_back(row->MingGeID);
  EXPECT_THAT(offered, ElementsAre(6, 16, 5, 14, 12, 13, 15)); // the best first, and nothing that is only food
  const uint32_t power = Main().GetFight();
  EXPECT_THAT(Text(kStones, "Label_MingGeTips2"), HasSubstr("[ed2c03]3"));
  Click(kStones, "Button_Equip");
  EXPECT_EQ(Worn(3).ustMingGeID, 6);
  EXPECT_GT(Main().GetFight(), power);
  EXPECT_THAT(Text(kStones, "Label_MingGeTips2"), HasSubstr("[02a00b]4")); // and a place for a skill is open

  Click(kStones, "HeroMingGe4");
  Click(kStones, "Button_XieXia");
  EXPECT_TRUE(Worn(3).IsNull());
}

TEST_F(StonesTest, ABetterOneTakesItsPlace) {
  SceneObject* dot = Find(kStones, "HeroMingGe1")->Child("Sprite_TiShi");
  dot->SetActive(false);
  FindLogic(kStones)->OnCheckAlert();
  EXPECT_TRUE(dot->ActiveSelf());
  Click(kStones, "HeroMingGe1");
  Click(kStones, "Button_TiHuan");
  Click(kStones, "Button_Equip");
  EXPECT_NE(Worn(0).ustMingGeID, 2);
  EXPECT_EQ(Count(Msg_C_S_Req_Tesk_MingGeMosaic::Type), 1);
}

TEST_F(StonesTest, WhoIsSentAwayLeavesThem) {
  static constexpr uint16_t kStone = 6;
  const auto held = [] { return std::ranges::find(Bag().sMingGeBag, kStone, &MingGeBagItem::ustMingGeID)->nCount; };
  const auto heroes = GameHeroMgr::GetInstance().GetHeroList();
  const int64_t hero = (*std::ranges::find_if(heroes, [](const CHero* one) { return !one->IsMainHero(); }))->OnlyID();
  HeroOf(m_socket.Player(), hero)->sMingGe[0] = {.ustMingGeID = kStone, .ustLevel = 1};
  const int32_t before = held();
  WZ_HeroDataNet::Send_C_S_Req_Tesk_Dissolve_Hero(hero);
  Frame();
  EXPECT_EQ(GameHeroMgr::GetInstance().FindHero(hero), nullptr);
  EXPECT_EQ(held(), before + 1);
}

TEST_F(StonesTest, TheirWindowShowsWhatComesLaterButStaysClosed) {
  SamplePlayer& player = m_socket.Player();
  TeachHero(player, *HeroOf(player, Main().OnlyID()), 1'000'000);
  Frame();
  Frame();
  EXPECT_GT(Main().GetLevel(), 35);
  EXPECT_EQ(Text(kStones, "Label_HeroLevel"), std::to_string(Main().GetLevel()));
  EXPECT_TRUE(Find(kStones, "HeroMingGe5")->Child("base_add")->ActiveSelf());

  SendValues<Msg_C_S_Req_Tesk_MingGeMosaic>(Main().OnlyID(), 0, 0, false, true);
  FindLogic(kStones)->SetVisible(false);
  Frame();
  Frame();
  EXPECT_TRUE(Worn(0).IsNull());
  EXPECT_FALSE(FindLogic(kStones)->IsShow());
}

TEST_F(StonesTest, APanelBelongsToOneHero) {
  OpenFeeding();
  auto& heroes = GameHeroMgr::GetInstance();
  WZ_Hero_MingGeLogic::GetInstance()->Refresh(Main().OnlyID());
  EXPECT_TRUE(IsSeen(kStones, "Panel_MingGeIntensify"));
  WZ_Hero_MingGeLogic::GetInstance()->Refresh(heroes.GetHeroList()[1]->OnlyID());
  EXPECT_FALSE(IsSeen(kStones, "Panel_MingGeIntensify"));
}

TEST_F(StonesTest, WhatTheyGiveIsToldAsLongAsTheirWindowIsOpen) {
  const Logic* tips = FindLogic(eUI_WZ_Profile_Tips);
  Click(kStones, "Button_MingGePro");
  Frame();
  EXPECT_TRUE(tips->IsShow());
  FindLogic(kStones)->SetVisible(false);
  Frame();
  EXPECT_FALSE(tips->IsShow());
}

TEST_F(StonesTest, OneClickChoosesWhatTheNextLevelNeeds) {
  m_socket.m_peer = nullptr;
  const auto choose = [&](std::initializer_list<MingGeBagItem> bag, int64_t exp) {
    Bag() = {};
    std::ranges::copy(bag, Bag().sMingGeBag.begin());
    Worn(0) = {.ustMingGeID = 2, .ustLevel = 5, .n64Exp = exp}; // the level takes 5000
    OpenFeeding();
    Click(kStones, "Button_SelectMingGe");
    Click(kStones, "Button_Intensify");
    Click(kStones, "Button_CloseIntensify");
    Frames(3); // the answer never comes
    return Chosen(Sent<FeedRequest>());
  };
  EXPECT_THAT(choose({{5, 9}, {1, 3}, {3, 2}, {6, 9}}, 1800), ElementsAre(1, 3, 3, 2, 5, 3)); // 600, 900, 1700 of 800
  EXPECT_THAT(choose({{1, 2000000000}}, 4000), ElementsAre(1, 5));
  EXPECT_THAT(choose({{6, 9}}, 0), ElementsAre());
  EXPECT_EQ(Toast(), "没有可以选的物品！");
  EXPECT_THAT(choose({{99, 5}, {200, 5}, {1, 1}}, 0), ElementsAre(1, 1)); // what gives nothing is not eaten

  OpenFeeding();
  Click(kStones, "Button_FilterateQuality");
  ReadBox("Button_Yes");
  Click(kStones, "Button_CloseIntensify");
  EXPECT_THAT(choose({{6, 9}}, 0), ElementsAre(6, 4));
}

TEST_F(StonesTest, ItEatsAndGrows) {
  Worn(0).n64Exp = 0;
  OpenFeeding();
  const int32_t food = Bag().sMingGeBag[0].nCount;
  WindowTest::Click(
      &Find(kStones, "Grid_MingGeIntensifyList")->GetComponentsBelow<MingGeIntensifyItemCtrl>()[0]->Object());
  EXPECT_THAT(Text(kStones, "Label_Exp"), HasSubstr("(200)"));
  Click(kStones, "Button_Intensify");
  EXPECT_EQ(Worn(0).n64Exp, 200);
  EXPECT_EQ(Bag().sMingGeBag[0].nCount, food - 1);
  EXPECT_EQ(Text(kStones, "Label_Exp"), "200 /5000");
  EXPECT_EQ(
      Find(kStones, "Grid_MingGeIntensifyList")->GetComponentsBelow<MingGeIntensifyItemCtrl>()[0]->base_count->Text(),
      std::to_string(food - 1));
}

TEST_F(StonesTest, AFullBagIsChosenFromAtOnce) {
  m_socket.m_peer = nullptr;
  for (uint8_t kind = 1; kind < 64; kind++) Bag().sMingGeBag[kind] = {kind, 2000000000};
  const auto plain = RowsWhere(CMingGe_wzTable::Rows(), [](const auto& stone) { return stone.m_nQuality < 5; });
  Worn(0) = {.ustMingGeID = 2, .ustLevel = 5, .n64Exp = -9000000000000000000}; // so far from the next level
  OpenFeeding();
  const auto start = std::chrono::steady_clock::now();
  SendEvent(*Find(kStones, "Button_SelectMingGe"), [](WidgetEvents& button) { button.OnClick(); });
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1)); // one by one it would take minutes
  Click(kStones, "Button_Intensify");
  EXPECT_EQ(Chosen(Sent<FeedRequest>()).size(), 2 * plain.size());
}

TEST_F(StonesTest, ADrawIsAskedForWhenTheStarHasFallen) {
  Click(kStones, "Button_GetMingGe");
  const int64_t tickets = CItemBag2::GetInstance().GetItemCount(kTicket);
  ASSERT_GE(tickets, 11);
  Click(kShop, "Button_TanMai_Multi");
  Frames(0.4);
  Click(kShop, "Button_TanMai_Multi");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Lottery_Tips_Lottering));
  EXPECT_EQ(Count(DrawRequest::Type), 0);
  Frames(1.5);
  EXPECT_EQ(Count(DrawRequest::Type), 1);
  EXPECT_TRUE(IsSeen(kShop, "Panel_Result_Multi"));
  EXPECT_EQ(Find(kShop, "Grid_ResultMultiItems")->GetComponentsBelow<Entry_MingGeResultItemCtrl>().size(), 10u);
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(kTicket), tickets - 10);
  Click(kShop, "Button_ResultMulti");

  Click(kShop, "Button_TanMai_Once");
  Click(kShop, "Button_Close"); // before it has fallen
  EXPECT_TRUE(FindLogic(kStones)->IsShow());
  Click(kStones, "Button_GetMingGe");
  Frames(2);
  EXPECT_EQ(Count(DrawRequest::Type), 1);
}

TEST_F(StonesTest, SilverPaysWhenTicketsAreShort) {
  Click(kStones, "Button_GetMingGe");
  CItemBag2::GetInstance().PopItemByID(kTicket, 999);
  FindLogic(kShop)->OnDataChanged();
  EXPECT_TRUE(IsSeen(kShop, "Label_Silver_Once"));
  EXPECT_FALSE(IsSeen(kShop, "Label_Item_Once"));
  m_socket.m_peer = nullptr;
  Click(kShop, "Button_TanMai_Once");
  Frames(1.5);
  EXPECT_FALSE(Sent<DrawRequest>().bItem);

  Msg_S_C_Ack_Tesk_MingGeRandom item;
  item.bMulti = true;
  item.emResualt = 0;
  item.sReward[0] = {2, 1, 500}; // money, whose number is also that of a stone
  Receive(item);
  const auto* row = Find(kShop, "Grid_ResultMultiItems")->GetComponentsBelow<Entry_MingGeResultItemCtrl>()[0];
  Frame();
  WindowTest::Click(&row->Object());
  EXPECT_FALSE(IsSeen(kShop, "Panel_MingGeInfo"));
  Click(kShop, "Button_ResultMulti");

  auto& purse = CMainRolePlayer::Get()->m_values.m_charinfo.baseinfo.liveinfo;
  purse.dwSilver = purse.dwBindSilver = 0;
  Click(kShop, "Button_TanMai_Multi");
  Frames(1.5);
  EXPECT_EQ(Count(DrawRequest::Type), 1);
}
