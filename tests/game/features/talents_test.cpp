// Talents and the heavenly book as the player uses them, answered by the sample server.
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/profile/profile_window.h"
#include "game/features/talents/book_window.h"
#include "game/features/talents/talent_window.h"
#include "game/tables/talent_tables.h"
#include "game/tables/text_ids/talents.h"
#include "game/ui/window_ids/items.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "tests/support/content_play_test.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"

#include <deque>

using namespace orvane;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr uint8_t kMainTalent = 1, kRareTalent = 8, kPlainTalent = 4, kOtherTalent = 5;

struct GrowthTest : ContentPlayTest {
  static constexpr uint16_t kSlip = 60054, kCharm = 60055, kBreakingStone = 112;
  static constexpr eAllUIs kTalents = eUI_WZ_Hero_TianFu, kBook = eUI_WZ_Hero_TianShu;

  GrowthTest() {
    FindLogic(eUI_WZ_GameMain)->Open(2);
    Frame();
  }

  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }

  // He has these from now on, also for the server.
  void HaveTalents(std::initializer_list<uint8_t> talents) {
    Msg_S_C_Ack_Tesk_TianFu reply;
    reply.dwOnlyHeroID = Main().OnlyID();
    std::ranges::copy(talents, reply.ustTianFu.begin());
    TESKHeroInfo& onServer = *HeroOf(m_socket.Player(), Main().OnlyID());
    onServer.ubyTianFu = {};
    std::ranges::copy(talents, onServer.ubyTianFu.begin());
    Receive(reply);
  }
  std::vector<Item_TianFuInfoCtrl*> Rows() const {
    return Find(kTalents, "Grid_TianFuInfo")->GetComponentsBelow<Item_TianFuInfoCtrl>();
  }
  void ClickIn(const SceneObject* widget) {
    Frame();
    WindowTest::Click(widget);
    Frame();
  }
  // While nobody answers.
  template <class T> long CountSent() const { return std::ranges::count(SentTypes(), int{T::Type}); }
};

} // namespace

TEST_F(GrowthTest, ATalentThatIsKeptOutlivesTheOthers) {
  HaveTalents({kMainTalent, kPlainTalent, kOtherTalent});
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  ASSERT_EQ(Rows().size(), 5u);
  EXPECT_FALSE(Rows()[0]->Button_Unlock.GetObject()->ActiveInHierarchy()); // he was born with it
  EXPECT_THAT(Rows()[3]->Label_XuQiuTs->Text(), HasSubstr("300"));
  ClickIn(Rows()[1]->Button_Unlock);
  EXPECT_EQ(Text(kTalents, "Label_XiaoHao"), std::to_string(Held(kSlip)) + "/2");
  const int64_t slips = Held(kSlip);
  Click(kTalents, "Button_Reset");
  EXPECT_EQ(Held(kSlip), slips - 2);
  const auto& talents = Main().m_HeroInfo.ubyTianFu;
  EXPECT_EQ(talents[0], kMainTalent);
  EXPECT_EQ(talents[1], kPlainTalent);
  EXPECT_NE(talents[2], kPlainTalent);
  EXPECT_TRUE(Rows()[1]->Button_Lock.GetObject()->ActiveInHierarchy());
  Click(kTalents, "Button_Close");
  Frames(0.4); // the next press is no double click
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  EXPECT_TRUE(Rows()[1]->Button_Unlock.GetObject()->ActiveInHierarchy()); // it was forgotten
}

TEST_F(GrowthTest, WhatAPageHasOpenedClosesWithIt) {
  constexpr eAllUIs kProfile = eUI_WZ_GameMain_Profile, kTips = eUI_WZ_GeneralItemTipsBox;
  Click(kProfile, "Button_HeroTianFu");
  Click(kTalents, "Button_UseItem");
  EXPECT_TRUE(IsSeen(kProfile, "Panel_SelectorElixir"));
  Click(kTalents, "Button_Close");
  EXPECT_FALSE(IsSeen(kProfile, "Panel_SelectorElixir"));

  Frames(0.4);
  Click(kProfile, "Button_Weapon");
  EXPECT_TRUE(FindLogic(kTips)->IsShow());
  ClickIn(&Find(kProfile, "Grid_HeroList")->GetComponentsBelow<ProfileHeroRow>()[1]->Object());
  EXPECT_FALSE(FindLogic(kTips)->IsShow()) << "what it offers would be done to another hero";
  Click(kProfile, "Button_Weapon");
  EXPECT_TRUE(FindLogic(kTips)->IsShow());
  FindLogic(kProfile)->SetVisible(false);
  Frame();
  EXPECT_FALSE(FindLogic(kTips)->IsShow());
}

TEST_F(GrowthTest, LocksHaveTheirLimits) {
  HaveTalents({kMainTalent, kPlainTalent, kOtherTalent, 6});
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  Main().m_HeroInfo.ustZiZhi = 90;
  ClickIn(Rows()[1]->Button_Unlock);
  EXPECT_THAT(Toast(), HasSubstr("100"));
  Main().m_HeroInfo.ustZiZhi = 400;
  for (size_t i : {1, 2, 3}) ClickIn(Rows()[i]->Button_Unlock);
  EXPECT_TRUE(Rows()[2]->Button_Lock.GetObject()->ActiveInHierarchy());
  EXPECT_TRUE(Rows()[3]->Button_Unlock.GetObject()->ActiveInHierarchy()); // two are enough
}

TEST_F(GrowthTest, NobodyPaysToKeepAllThatHeHas) {
  HaveTalents({kMainTalent, kPlainTalent, kOtherTalent});
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  for (size_t i : {1, 2}) ClickIn(Rows()[i]->Button_Unlock);
  const int64_t slips = Held(kSlip);
  Click(kTalents, "Button_Reset");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_TianFu_CantResetNow));
  EXPECT_EQ(Held(kSlip), slips);
  ClickIn(Rows()[1]->Button_Lock);
  Click(kTalents, "Button_Reset");
  EXPECT_LT(Held(kSlip), slips);
}

TEST_F(GrowthTest, ARareTalentIsNotRolledAwayUnasked) {
  using Reset = Msg_C_S_Req_Tesk_Hero_TianFu_Reset;
  HaveTalents({kMainTalent, kRareTalent, kPlainTalent});
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  ClickIn(Rows()[2]->Button_Unlock);
  m_socket.m_peer = nullptr;
  Press(Find(kTalents, "Button_Reset"));
  Frames(3);
  Release();
  EXPECT_EQ(CountSent<Reset>(), 0);
  EXPECT_THAT(ReadBox("Button_No"), testing::Not(testing::IsEmpty()));
  EXPECT_EQ(CountSent<Reset>(), 0);
  Click(kTalents, "Button_Reset");
  ReadBox("Button_Yes");
  EXPECT_EQ(CountSent<Reset>(), 1);
  EXPECT_EQ(Sent<Reset>().ustLockTianFuID[0], kPlainTalent);
}

TEST_F(GrowthTest, AHeldResetWaitsForTheAnswer) {
  using Reset = Msg_C_S_Req_Tesk_Hero_TianFu_Reset;
  HaveTalents({kMainTalent, kPlainTalent, kOtherTalent});
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  m_socket.m_peer = nullptr;
  Press(Find(kTalents, "Button_Reset"));
  Frames(2.5);
  EXPECT_EQ(CountSent<Reset>(), 1);
  HaveTalents({kMainTalent, kPlainTalent, 6});
  Frames(0.7);
  EXPECT_EQ(CountSent<Reset>(), 2);
  HaveTalents({kMainTalent, kRareTalent, 6}); // and now he is asked
  Frames(1);
  Release();
  EXPECT_EQ(CountSent<Reset>(), 2);
  EXPECT_TRUE(FindLogic(eUI_MessageBox)->IsShow());
}

TEST_F(GrowthTest, TheMainTalentIsExchangedForNothingOnce) {
  HaveTalents({kMainTalent, kPlainTalent});
  Click(eUI_WZ_GameMain_Profile, "Button_HeroTianFu");
  for (const int64_t price : {0, 1}) {
    const int64_t charms = Held(kCharm);
    const uint8_t before = Main().m_HeroInfo.ubyTianFu[0];
    ClickIn(Rows()[0]->Button_Change);
    EXPECT_THAT(Text(kTalents, "Label_XiaoHao"), HasSubstr("/" + std::to_string(price)));
    const auto others = Find(kTalents, "Grid_XianTianTianFuInfo")->GetComponentsBelow<Item_TianFuChangeCtrl>();
    ASSERT_EQ(others.size(), 2u);
    EXPECT_NE(others[1]->CurTianFuID, before);
    const uint16_t wanted = others[1]->CurTianFuID;
    ClickIn(&others[1]->Object());
    ClickIn(WZ_Hero_TianFuLogic::GetInstance()->GetUI()->Button_Change);
    EXPECT_EQ(Main().m_HeroInfo.ubyTianFu[0], wanted);
    EXPECT_EQ(Held(kCharm), charms - price);
    EXPECT_TRUE(IsSeen(kTalents, "Pane_TianFu"));
    const int64_t slips = Held(kSlip);
    Click(kTalents, "Button_Reset"); // which lies where the last one was
    EXPECT_EQ(Held(kSlip), slips);
  }
}

TEST_F(GrowthTest, EachTapTrainsOnceAndNoneBreaksThrough) {
  const STianShuData& book = Main().m_HeroInfo.sTianShu;
  const int32_t level = book.byLevel;
  STianShuData& onServer = HeroOf(m_socket.Player(), Main().OnlyID())->sTianShu;
  onServer.ustAtt = onServer.ustDef = onServer.ustHp = 0;
  Click(eUI_WZ_GameMain_Profile, "Button_TianShu");
  std::deque<std::string> requests; // on their way
  const auto server =
      std::exchange(m_socket.m_peer, [&](int32_t, std::string_view frame) { requests.emplace_back(frame); });
  for (int tap = 0; tap < 5; tap++) Click(kBook, "Button_UpLevel");
  EXPECT_EQ(CountSent<Msg_C_S_Req_TianShu_UpLevel>(), 1);
  for (; !requests.empty(); requests.pop_front()) {
    server(0, requests.front());
    Frames(0.1);
  }
  EXPECT_EQ(CountSent<Msg_C_S_Req_TianShu_UpLevel>(), 5);

  m_socket.m_peer = server;
  for (int i = 0; i < 60 && !IsSeen(kBook, "Label_TuPo"); i++)
    for (int tap = 0; tap < 2; tap++) Click(kBook, "Button_UpLevel");
  EXPECT_TRUE(IsSeen(kBook, "Label_TuPo"));
  EXPECT_EQ(book.byLevel, level);
}

TEST_F(GrowthTest, ARefusalIsAnAnswerToo) {
  Main().m_HeroInfo.sTianShu.byLevel = static_cast<uint8_t>(SystemCommon::Instance().nTianShu_OpenReset);
  Click(eUI_WZ_GameMain_Profile, "Button_TianShu");
  Click(kBook, "Button_ResetUI");
  m_socket.m_peer = nullptr;
  for (int press = 0; press < 3; press++) Click(kBook, "Button_Reset");
  EXPECT_EQ(CountSent<Msg_C_S_Req_TianShu_Reset>(), 1);
  Msg_S_C_Ack_TianShu_Data refusal;
  refusal.byResult = refusal.emRE_NotItem;
  Receive(refusal);
  Frames(0.4);
  Click(kBook, "Button_Reset");
  EXPECT_EQ(CountSent<Msg_C_S_Req_TianShu_Reset>(), 2);
}

TEST_F(GrowthTest, ABookGrowsToItsLimitsAndBreaksThrough) {
  STianShuData& book = Main().m_HeroInfo.sTianShu;
  Click(eUI_WZ_GameMain_Profile, "Button_TianShu");
  EXPECT_FALSE(IsSeen(kBook, "Button_ResetUI"));
  const int32_t level = book.byLevel;
  const uint32_t power = Main().GetFight();
  for (int i = 0; i < 60 && book.byLevel == level; i++) Click(kBook, "Button_UpLevel");
  ASSERT_EQ(book.byLevel, level + 1);
  EXPECT_GT(Main().GetFight(), power);
  EXPECT_TRUE(IsSeen(kBook, "Panel_AdvancedInfo"));
  EXPECT_TRUE(IsSeen(kBook, "New_ZhaoShi3")); // which opens now
  EXPECT_FALSE(IsSeen(kBook, "New_ZhaoShi4"));
  Click(kBook, "Button_CloseAdvancedInfo");
  EXPECT_TRUE(IsSeen(kBook, "Button_ResetUI"));

  Click(kBook, "ZhaoShi3");
  EXPECT_NE(book.bySkillID[2], 0);
  Click(kBook, "Button_ResetUI");
  Click(kBook, "Button_Reset");
  const auto drawn = book.byReserveID;
  EXPECT_NE(drawn[2], 0);
  Click(kBook, "Button_Replace");
  EXPECT_EQ(book.bySkillID, drawn);

  // Another hero's moves must not be replaced from this panel.
  auto& heroes = GameHeroMgr::GetInstance();
  FindLogic(kBook)->SetVisible(false); // with the panel open, where no player can press the window's own button
  const auto rows = Find(eUI_WZ_GameMain_Profile, "Grid_HeroList")->GetComponentsBelow<ProfileHeroRow>();
  ASSERT_GT(rows.size(), 1u);
  ClickIn(&rows[1]->Object());
  FindLogic(kBook)->Open(0);
  EXPECT_FALSE(IsSeen(kBook, "Panel_ResetInfo"));
  const int32_t other = heroes.FindHero(rows[1]->OnlyHeroID)->m_HeroInfo.sTianShu.byLevel;
  EXPECT_THAT(Text(kBook, "Label_Level"), HasSubstr(std::to_string(other)));
}

TEST_F(GrowthTest, ABookIsShownByItsLevel) {
  Click(eUI_WZ_GameMain_Profile, "Button_TianShu");
  const auto tell = [&](const STianShuData& book, uint16_t critical = 0) {
    Msg_S_C_Ack_TianShu_Data reply;
    reply.byResult = reply.emRE_Success;
    reply.n64HeroOnlyID = Main().OnlyID();
    reply.ustBlCsvID = critical;
    reply.sData = book;
    Receive(reply);
  };
  tell({.byLevel = 30, .ustAtt = 70, .ustDef = 68, .ustHp = 700});
  EXPECT_TRUE(IsSeen(kBook, "Sprite_Max"));
  for (const char* hidden : {"Button_UpLevel", "Panel_BasePro", "Label_TuPo", "Label_CanWu"})
    EXPECT_FALSE(IsSeen(kBook, hidden)) << hidden;
  tell({.byLevel = 2, .ustAtt = 14, .ustDef = 12, .ustHp = 140});
  EXPECT_THAT(Text(kBook, "Label_TuPo"), HasSubstr("/1"));
  PayThing(m_socket.Player(), kBreakingStone, 3); // told after the answer
  Frames(0.1);
  EXPECT_EQ(Text(kBook, "Label_Pzs"), std::to_string(CountThing(m_socket.Player(), kBreakingStone)));
  tell({.byLevel = 200, .bySkillID = {99}}); // the tables know neither
  EXPECT_THAT(Text(kBook, "Label_Level"), HasSubstr("200"));
  Click(kBook, "ZhaoShi1");
  EXPECT_FALSE(IsSeen(kBook, "Panel_SkillInfo"));

  tell({.byLevel = 2}, 1);
  Frames(0.6);
  tell({.byLevel = 2}, 2);
  Frames(0.6);
  EXPECT_TRUE(IsSeen(kBook, "Sprite_BaoJi"));
  Frames(0.5);
  EXPECT_FALSE(IsSeen(kBook, "Sprite_BaoJi"));
}

TEST_F(GrowthTest, ABookGetsAName) {
  const auto silver = [] { return CMainRolePlayer::Get()->m_values.GetAllSliver(); };
  const auto name = [&](const char* text) {
    Click(kBook, "Button_ChangeName");
    Find(kBook, "Input_Name")->GetComponent<TextInput>()->SetValue(text);
    Click(kBook, "Button_Confirm");
  };
  Click(eUI_WZ_GameMain_Profile, "Button_TianShu");
  const int64_t before = silver();
  for (const char* refused : {"", "a b", "a/b"}) {
    name(refused);
    EXPECT_FALSE(ReadBox().empty()) << refused;
    Click(kBook, "Button_ChangeCancel");
  }
  name("太初");
  EXPECT_EQ(Text(kBook, "Label_Name"), "太初");
  EXPECT_EQ(silver(), before); // the first one is free
  name("混元");
  EXPECT_EQ(Text(kBook, "Label_Name"), "混元");
  EXPECT_LT(silver(), before);
}
