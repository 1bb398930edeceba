// The treasury as the player uses it, answered by the sample server.
#include "game/features/heroes/treasures.h"
#include "game/features/realm/treasure_window.h"
#include "game/features/reply_row.h"
#include "game/ui/ui_message_manager.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tests/support/content_play_test.h"

using namespace orvane;

namespace {

constexpr eAllUIs kTreasury = eUI_WZ_Home_Treasure;

struct TreasureWindowTest : ContentPlayTest {
  TreasureWindowTest() { FindLogic(kTreasury)->Open(0); }
  static SingleTreasureInfo& Record(int32_t id) {
    return FeaturesOfHero()->sTreasureData.sTreasure[static_cast<size_t>(id)];
  }
  static Entry_TreasureItemCtrl& Row(int32_t id) {
    for (auto* row : Find(kTreasury, "Grid_TreasureList")->GetComponentsBelow<Entry_TreasureItemCtrl>())
      if (row->_byIndex == id) return *row;
    throw std::runtime_error("no such row");
  }
  static void Press(int32_t id) { UIMessageManager::GetInstance().OnClick(&Row(id).Object()); }
  int CountSent() const { return static_cast<int>(std::ranges::count(SentTypes(), Msg_C_S_Req_Treasure_UpStar::Type)); }
  static char GroupOf(int32_t id) { return Row(id).Object().Name()[0]; }
};

} // namespace

TEST_F(TreasureWindowTest, TheListBeginsWithWhatCanBeDone) {
  EXPECT_EQ(GroupOf(1), 'a'); // it can be his
  EXPECT_TRUE(Row(1).Sprite_Activate->ActiveSelf());
  EXPECT_EQ(GroupOf(2), 'b'); // its star can rise
  EXPECT_EQ(GroupOf(3), 'c'); // it lacks fragments
  EXPECT_EQ(GroupOf(4), 'c'); // it has all stars
  EXPECT_FALSE(Row(4).Slider_Fragment->Object().ActiveSelf());
  EXPECT_EQ(GroupOf(5), 'd');
  EXPECT_EQ(Row(5).base_icon->SpriteName(), "treasure_5b");
  EXPECT_EQ(GroupOf(6), 'b'); // though it is too dear
  EXPECT_FALSE(Row(6).Sprite_RedTips->ActiveSelf());
  EXPECT_TRUE(FindLogic(kTreasury)->HasAlert(0));
  Record(1).ustFragment = Record(2).ustFragment = 0;
  EXPECT_FALSE(FindLogic(kTreasury)->HasAlert(0));
}

TEST_F(TreasureWindowTest, QuickClicksPayForOneStarOnly) {
  const auto answers = std::exchange(m_socket.m_peer, {});
  Record(1).ustFragment = m_socket.Player().character.otherdataclient_9.sTreasureData.sTreasure[1].ustFragment = 200;
  for (int i = 0; i < 3; i++) Press(1);
  FindLogic(kTreasury)->OnDataChanged(); // some other answer
  Press(1);
  Frames(0.5);
  EXPECT_EQ(CountSent(), 1);
  Frames(3); // an answer that never comes does not hold him up for good
  m_socket.m_peer = answers;
  Press(1);
  Frames(0.5);
  EXPECT_EQ(Record(1).byStarLevel, 1);
  EXPECT_FALSE(IsSeen(kTreasury, "Panel_TreasureInfo"));
  Press(1); // now it tells of itself
  EXPECT_EQ(CountSent(), 2);
  EXPECT_TRUE(IsSeen(kTreasury, "Panel_TreasureInfo"));
}

TEST_F(TreasureWindowTest, TheSheetStaysWithItsTreasure) {
  Press(2);
  EXPECT_EQ(Text(kTreasury, "Label_UpStarMaterial1Num"), "62/55");
  Msg_S_C_Ack_SingleTreasureInfo other;
  other.byResult = other.emRE_UpStar_Success;
  other.byIndex = 3;
  other.sData = {.byID = 3, .byStarLevel = 5};
  Receive(other);
  FindLogic(kTreasury)->Open(0);
  Click(kTreasury, "Button_UpStar");
  Frames(0.3);
  EXPECT_EQ(Record(2).byStarLevel, 8);
  EXPECT_EQ(Text(kTreasury, "Label_UpStarMaterial1Num"), "7/60");
  Click(kTreasury, "Button_UpStar");
  EXPECT_EQ(CountSent(), 1);
  EXPECT_EQ(Toast(), "碎片不足，不能升星！");
}

TEST_F(TreasureWindowTest, AllStarsCanBeForeseen) {
  Press(5);
  EXPECT_TRUE(IsSeen(kTreasury, "Label_FullStarPreview"));
  EXPECT_FALSE(IsSeen(kTreasury, "Button_ShowMaxLv")); // there is nothing else to see
  EXPECT_EQ(Text(kTreasury, "Label_CurUp_Layer"), "35");
  Click(kTreasury, "Button_CloseTreasureInfo");
  Press(3);
  Click(kTreasury, "Button_ShowMaxLv");
  EXPECT_EQ(Text(kTreasury, "Label_CurUp_Layer"), "35");
  EXPECT_FALSE(IsSeen(kTreasury, "Button_UpStar"));
  Frames(0.4);
  Click(kTreasury, "Button_ShowMaxLv");
  EXPECT_TRUE(IsSeen(kTreasury, "Button_UpStar"));
  Click(kTreasury, "Button_CloseTreasureInfo");
  Press(4);
  EXPECT_TRUE(IsSeen(kTreasury, "Sprite_Max"));
  EXPECT_FALSE(IsSeen(kTreasury, "Button_UpStar"));
}

TEST_F(TreasureWindowTest, TheSummaryListsWhatIsAtWork) {
  Click(kTreasury, "Button_Total");
  size_t shown = 0;
  for (auto* row : Find(kTreasury, "Grid_SummaryList")->GetComponentsBelow<Entry_SummaryItemCtrl>())
    shown += row->Object().ActiveSelf();
  EXPECT_EQ(shown, Treasures::GetTreasureAddProID().size());
  EXPECT_GT(shown, 2u);
}
