// The secret realm: its stages, the merge board, the shop and the pass.
#include "game/battle/battle.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/heroes/treasures.h"
#include "game/features/realm/realm_window.h"
#include "game/features/reply_row.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/text_ids/realm.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/window_ids/battle.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

using namespace orvane;

namespace {

struct RealmTest : ClientTest {
  static constexpr eAllUIs kWindow = eUI_WZ_Fight_MiJing;

  RealmTest() {
    LoadContentTables(); // by which the server places pieces and guards
    const Folder built(InBuild("loose_content/config"));
    CItemDetail::GetTheItemDetail().Load(*built.Read("ini/item.pak"));
    SystemCommon::Instance().LoadXML(*built.Read("config/SystemCommon.xml"));
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    m_socket.EnterWorld();
    Frames(0.2);
    Set("Mon Jan 05 12:00:00 2026");
  }
  ~RealmTest() override { EXPECT_THAT(m_socket.Faults(), testing::IsEmpty()); }
  static void Set(const char* time) { CServerTime::Instance().SetServerTime(time); }
  static WZ_Fight_MiJingLogic& Window() { return *WZ_Fight_MiJingLogic::GetInstance(); }
  static WZ_Fight_MiJingUI& UI() { return *Window().GetUI(); }
  static SAncientSecretAreaData& Run() { return FeaturesOfHero()->sAncientSecretAreaData; }
  static SChessboard& Board() { return FeaturesOfHero()->sChessboardData; }
  static SecretAreaPassData& Pass() { return FeaturesOfHero()->sSecretAreaPassData; }
  static bool IsSeen(const SceneObject* object) { return object && object->ActiveInHierarchy(); }
  void Press(std::string_view widget) {
    Click(kWindow, widget);
    Frames(0.5); // the answer comes, and the next press is no double click
  }
  void Open(RealmPage page) {
    Window().Show(page);
    Frame();
  }
};

} // namespace

TEST_F(RealmTest, EachPageHasItsHours) {
  const struct {
    const char *time, *button;
    bool opens;
  } cases[] = {
      {"Mon Jan 05 22:00:00 2026", "Button_MiJing_Shop", false},
      {"Mon Jan 05 22:09:59 2026", "Button_TongXingZheng", false},
      {"Mon Jan 05 22:10:00 2026", "Button_MiJing_Shop", true},
      {"Tue Jan 06 22:05:00 2026", "Button_TongXingZheng", true},
  };
  for (const auto& [time, button, opens] : cases) {
    Open(RealmPage::Stages);
    Set(time);
    Press(button);
    EXPECT_EQ(IsSeen(UI().Shop.Panel_Shop) || IsSeen(UI().Pass.Panel_PassLevel), opens) << time;
    EXPECT_TRUE(IsSeen(UI().Stages.Panel_MiJing)) << "the way stays behind them";
  }
  Open(RealmPage::Stages);
  MessageTipsLogic::GetInstance()->SetVisible(false); // earlier toasts are gone
  m_socket.m_sent.clear();
  Press("Button_MiJing_Fight");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_ResetTimeTips_MiJing_Tz)) << "battles rest every evening";
  EXPECT_TRUE(m_socket.m_sent.empty());
}

TEST_F(RealmTest, TheRunSaysWhatCanBeDone) {
  const struct {
    uint8_t cleared, lost, revived;
    std::vector<std::string_view> buttons;
  } cases[] = {
      {0, 0, 0, {"Button_MiJing_Battle", "Button_MiJing_Fight"}},
      {5, 0, 1, {"Button_MiJing_Battle", "Button_MiJing_Fight"}},
      {2, 1, 0, {"Button_MiJing_Resurrection"}},
      {2, 1, 1, {"Button_MiJing_Reset"}},
      {6, 0, 0, {"Button_MiJing_Reset", "Button_MiJing_UpDiff"}},
  };
  Open(RealmPage::Stages);
  for (const auto& [cleared, lost, revived, buttons] : cases) {
    Run().byCurrentLevel = cleared, Run().byBattleLost = lost, Run().byHasRevivedToday = revived;
    Window().OnDataChanged();
    std::vector<std::string_view> seen;
    for (const auto* button :
         {&UI().Stages.Button_MiJing_Battle, &UI().Stages.Button_MiJing_Fight, &UI().Stages.Button_MiJing_Resurrection,
          &UI().Stages.Button_MiJing_Reset, &UI().Stages.Button_MiJing_UpDiff})
      if (IsSeen(*button)) seen.push_back(button->GetObject()->Name());
    EXPECT_EQ(seen, buttons) << int{cleared};
    EXPECT_EQ(Window().HasAlert(0), true);
  }
}

TEST_F(RealmTest, AStageIsFoughtAndItsWoundsStay) {
  Open(RealmPage::Stages);
  Press("Button_MiJing_Fight");
  EXPECT_FALSE(Window().IsShow());
  ASSERT_TRUE(Battle().m_bWin) << "the first stage has one guard";
  EXPECT_EQ(Run().byCurrentLevel, 1);
  EXPECT_TRUE(Run().bFightHero);
  Battle().EndTurns(true);
  for (int frame = 0; frame < 20; frame++) Frame();
  Click(eUI_ResultReward, "Button_ResultRewardMJ");
  EXPECT_TRUE(Window().IsShow()) << "and shows the next one";
  EXPECT_EQ(UI().Stages.Label_GKName->Text(), "第2关");

  Run().sHero[0].nHPMax = 0;
  Press("Button_MiJing_Battle");
  EXPECT_TRUE(IsSeen(UI().Stages.Sprite_die[0]));
  EXPECT_FALSE(IsSeen(UI().Stages.Slider_PlayerHP[0]));
  Press("Button_BattleInfo_Close");
}

TEST_F(RealmTest, WhoeverLostIsRevivedOnceADay) {
  Run().byBattleLost = m_socket.Player().character.otherdataclient_9.sAncientSecretAreaData.byBattleLost = 1;
  Open(RealmPage::Stages);
  Press("Button_MiJing_Resurrection");
  Press("Button_Resurrection_Close");
  EXPECT_FALSE(IsSeen(UI().Stages.Panel_Resurrection));
  Press("Button_MiJing_Resurrection");
  Press("Button_Resurrection");
  EXPECT_EQ(Run().byBattleLost, 0);
  EXPECT_EQ(Run().byHasRevivedToday, 1);
  EXPECT_TRUE(IsSeen(UI().Stages.Button_MiJing_Fight));
}

TEST_F(RealmTest, TwoAlikeBecomeABetterOne) {
  Open(RealmPage::Board);
  const auto cells = UI().Board.Tr_Grid_Qp.GetObject()->GetComponentsBelow<Tr_Item_QpCtrl>();
  ASSERT_EQ(cells.size(), 40u);
  const auto drag = [&](int from, int to) {
    UIMessageManager::GetInstance().OnDropEnd(&cells[from]->Object(), &cells[to]->Object());
    Frame();
  };
  m_socket.m_sent.clear();
  drag(3, 4); // an empty cell
  drag(0, 0);
  EXPECT_TRUE(m_socket.m_sent.empty());
  const uint16_t total = Board().ustTotalVar;
  ASSERT_EQ(Board().byGrid[0], Board().byGrid[2]);
  drag(0, 2);
  EXPECT_EQ(Board().byGrid[0], 0);
  EXPECT_EQ(Board().byGrid[2], 2);
  EXPECT_EQ(Board().ustTotalVar, total + 1);
  EXPECT_TRUE(cells[2]->Texture_Effect->Enabled());
  Frames(1.5);
  EXPECT_FALSE(cells[2]->Texture_Effect->Enabled()) << "it ends, and the new piece is seen";

  Press("Button_Synthesis");
  EXPECT_EQ(Toast(), "合成碧水灵晶(Lv.5)后解锁");
  SChessboard& served = RecordOf(m_socket.Player()).sChessboardData;
  served.byGrid[20] = served.byGrid[21] = 4;
  Board() = served;
  Window().OnDataChanged();
  drag(20, 21);
  Frames(0.3);
  EXPECT_EQ(Board().byGrid[21], 5);
  Press("Button_Synthesis");
  for (const int piece : {1, 2, 3, 4}) EXPECT_LE(std::ranges::count(Board().byGrid, piece), 1) << piece;
}

TEST_F(RealmTest, TheBoardRewardsWhatWasMade) {
  Open(RealmPage::Board);
  const int64_t before = CountThing(m_socket.Player(), 107);
  Press("Button_TotalConsume"); // five merges are enough for the first reward
  EXPECT_EQ(Board().byReceivedRewardID, 1);
  EXPECT_EQ(CountThing(m_socket.Player(), 107), before + 100);
  Press("Button_TotalConsume");
  EXPECT_TRUE(IsSeen(UI().Board.Lists.Panel_TotalConsumeReward)) << "the next one is listed, as it waits";
  Press("Button_TotalConsumeReward_Close");

  auto rewards = UI().Board.Rewards.Grid_CompositeReward.GetObject()->GetComponentsBelow<Entry_CompositeRewardCtrl>();
  ASSERT_FALSE(rewards.empty());
  EXPECT_TRUE(IsSeen(rewards[0]->Sprite_have_claim));
  WindowTest::Click(&rewards[0]->Object());
  Frames(0.5);
  EXPECT_FALSE(IsSeen(rewards[0]->Sprite_have_claim));
  EXPECT_TRUE(IsSeen(rewards[0]->base_Claim));
}

TEST_F(RealmTest, KeysComeBackWithTime) {
  Open(RealmPage::Board);
  const int64_t now = CServerTime::Instance().GetNowTime();
  const struct {
    int64_t start;
    const char *keys, *next;
  } cases[] = {
      {now - 2 * 1800 - 900, "2", "00:15:00"},
      {now - 100 * 1800, "20", ""}, // no more have room
      {now + 600, "0", "00:40:00"}, // the clock was set back
  };
  for (const auto& [start, keys, next] : cases) {
    Board().n64CollectionTime = start;
    Window().OnSecond();
    EXPECT_EQ(UI().Board.Label_RestorKeyVar->Text(), keys);
    EXPECT_EQ(UI().Board.Label_RestorKeyTime->Text(), next) << keys;
  }
}

TEST_F(RealmTest, TheFirstThreeCostHalf) {
  Open(RealmPage::Shop);
  const auto goods = UI().Shop.Grid_Sp_ItemList.GetObject()->GetComponentsBelow<Entry_Sp_ItemInfoCtrl>();
  ASSERT_FALSE(goods.empty());
  WindowTest::Click(goods[0]->Button_By.GetObject());
  for (int more = 0; more < 3; more++) Press("Button_AddMakeNum");
  EXPECT_EQ(UI().Shop.Label_TotalPrices->Text(), "250"); // 100 each
  const int32_t fragments = Treasures::GetSinglTreasureByIndex(1).ustFragment;
  Press("Button_Confirm");
  EXPECT_EQ(Treasures::GetSinglTreasureByIndex(1).ustFragment, fragments + 20);
  EXPECT_EQ(UI().Shop.Label_Currency->Text(), "350");
  EXPECT_FALSE(IsSeen(UI().Shop.Panel_ConfirmNum));
  EXPECT_EQ(goods[0]->Label_Price->Text(), "100");
  WindowTest::Click(goods[0]->Button_By.GetObject());
  Press("Button_MaxMakeNum");
  EXPECT_EQ(UI().Shop.Input_SelNum->Value(), "6") << "ten altogether";
  Press("Button_Confirm");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_MiJing_Shop_JiFen));
  m_socket.Player().Part<SampleVariables>().Set(m_socket.Player(), 2420, 0); // a new season begins
  Frames(0.2);
  EXPECT_EQ(UI().Shop.Label_TotalPrices->Text(), "450");
}

TEST_F(RealmTest, ThePassIsClaimedAndBought) {
  Open(RealmPage::Pass);
  EXPECT_EQ(Pass().byLevel, 2);
  Press("Button_Receive");
  EXPECT_EQ(Pass().byDrawLevel, 2);
  Press("Button_Intermediate");
  EXPECT_EQ(UI().Pass.Label_BuyMemberSilver->Text(), "300");
  Press("Button_BuyMember");
  EXPECT_TRUE(Pass().bIntermediate);
  EXPECT_FALSE(IsSeen(UI().Pass.Panel_BuyPass));
  EXPECT_GT(Pass().byLevel, 2) << "points come with it";
}
