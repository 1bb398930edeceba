// The contested mines as the player meets them, answered by the sample server.
#include "game/battle/battle.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/mines_window.h"
#include "game/features/reply_row.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/text_ids/arena.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tests/game/features/contests_fixture.h"

using namespace orvane;

namespace {

constexpr eAllUIs kMines = eUI_WZ_Fight_ContendMines;

struct MinesTest : ContestsTest {
  static bool IsSeen(std::string_view widget) { return Find(kMines, widget)->ActiveInHierarchy(); }
  static const SMyContendMines& Own() { return FeaturesOfHero()->sMyContendMines; }

  // Opens the first mine of a layer that is held or not, as the test wants it; 0 when there is none.
  int32_t OpenMine(std::string_view layer, bool isHeld) {
    Press(kMines, layer);
    for (const auto* row : Find(kMines, "KD_Grid")->GetComponentsBelow<KD_ItemCtrl>(false)) {
      if (row->holder.IsNull() == isHeld || row->mine == Own().ustPos) continue;
      WindowTest::Click(&row->Object());
      Frames(0.5);
      return row->mine;
    }
    return 0;
  }
  void Receive(const SMyContendMines& own) {
    Msg_S_C_Ack_MyContendMinesData msg;
    msg.sData = own;
    ContestsTest::Receive(msg);
    Frames(0.2);
  }
};

} // namespace

TEST_F(MinesTest, AllLayersAreOnTheMap) {
  Enter(kMines);
  const char* const held[] = {"1/4", "6/8", "5/12", "4/12"};
  for (int i = 0; i < 4; i++) EXPECT_EQ(Text(kMines, "Label_KD_" + std::to_string(i + 1)), held[i]);
  EXPECT_EQ(CContendMinesTable::Rows().size(), 116u);
  EXPECT_EQ(Text(kMines, "Label_SnatchCoun"), "10");
}

TEST_F(MinesTest, HeTakesAFreeMineAndItsYield) {
  Enter(kMines);
  const int32_t mine = OpenMine("Button_4", false);
  ASSERT_NE(mine, 0);
  EXPECT_FALSE(IsSeen("Button_KDPlunder"));
  Press(kMines, "Button_KDOccupy");
  EXPECT_FALSE(IsSeen("Panel_KDItemsInfo"));
  EXPECT_EQ(Own().ustPos, mine);
  EXPECT_EQ(Own().nDayPoints, 120 * 12) << "what the former one gave";
  EXPECT_EQ(Text(kMines, "Label_SnatchCoun"), "9");
}

TEST_F(MinesTest, AHeldMineIsFoughtFor) {
  Enter(kMines);
  const int32_t mine = OpenMine("Button_1", true);
  ASSERT_NE(mine, 0);
  Press(kMines, "Button_KDLockBattle");
  EXPECT_TRUE(IsSeen("EnemyInfo"));
  Press(kMines, "Button_OK");
  Press(kMines, "Button_KDPlunder");
  ASSERT_TRUE(Watch("Button_ContendMines_Close"));
  EXPECT_TRUE(IsShown(kMines));
  const SceneObject* told = Find(eUI_ResultReward, "Label_ContendMinesInfo");
  EXPECT_THAT(told->GetComponent<Label>()->Text(),
              testing::HasSubstr(CContendMinesTable::GetContendMinesPair(mine)->m_strName));
  EXPECT_EQ(Own().ustPos == mine, MainBattleData::GetInstance().m_bWin);
}

TEST_F(MinesTest, NobodyContendsMoreThanTenTimes) {
  Enter(kMines);
  for (const int32_t used : {9, 10}) {
    SMyContendMines own = Own();
    own.byContendCount = static_cast<uint8_t>(used);
    Receive(own);
    if (IsSeen("Panel_MinesPro")) Press(kMines, "Button_MinesPro_Close");
    ASSERT_NE(OpenMine("Button_5", false), 0);
    m_socket.m_sent.clear();
    Press(kMines, "Button_KDOccupy");
    const bool isSent = testing::Value(SentTypes(), testing::Contains(int{Msg_C_S_Req_ContendMines::Type}));
    EXPECT_EQ(isSent, used < 10) << used;
  }
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_ContendMines_Tips1));
}

TEST_F(MinesTest, TimesNeverRunBackwards) {
  const int64_t now = CServerTime::Instance().GetNowTime();
  const struct {
    uint16_t minutes, mine;
    int64_t start;
    const char* left;
  } cases[] = {{100, 5, now - 40 * 60, "01时00分"},
               {100, 0, now - 40 * 60, "01时40分"}, // he holds none
               {100, 5, now + 3600, "01时40分"},    // a clock that is ahead
               {100, 5, now - 7200, "00时00分"},
               {100, 5, INT64_MIN, "00时00分"}};
  Enter(kMines);
  for (const auto& test : cases) {
    Receive({.ustSurplusTime = test.minutes, .ustPos = test.mine, .n64CollectStartTime = test.start});
    EXPECT_EQ(Text(kMines, "Label_CollectionTime"), test.left);
  }
}

TEST_F(MinesTest, MembersHaveAMineOfTheirOwn) {
  Enter(kMines);
  Press(kMines, "Button_My");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_ContendMines_VipTips));
  EXPECT_FALSE(IsSeen("Panel_KDItemsInfo"));
  Press(kMines, "Button_BVip");
  Press(kMines, "Button_ByVip");
  EXPECT_TRUE(WZ_ContendMinesData::IsBuyContendMinesVip());
  EXPECT_TRUE(IsSeen("Label_VipTimeDesc"));
  Press(kMines, "Button_My");
  Press(kMines, "Button_KDOccupy");
  EXPECT_EQ(Own().ustPos, WZ_ContendMinesData::c_ownMine);
  EXPECT_EQ(Text(kMines, "Label_KD_My"), "1/1");
}

TEST_F(MinesTest, ReachedPointsAreClaimedBeforeTheListOpens) {
  Enter(kMines);
  Press(kMines, "Button_Points");
  EXPECT_EQ(Own().byClaimReward, 1);
  EXPECT_FALSE(IsSeen("Panel_RewardPoints"));
  Press(kMines, "Button_Points");
  EXPECT_TRUE(IsSeen("Panel_RewardPoints"));
  EXPECT_EQ(Own().byClaimReward, 1);
}

TEST_F(MinesTest, TheLatestReportsAreKeptAndReadOnce) {
  WZ_ContendMinesData& mines = WZ_ContendMinesData::Instance();
  Enter(kMines);
  EXPECT_TRUE(mines.HasUnreadLog());
  Press(kMines, "Button_Fight_Log");
  EXPECT_FALSE(mines.HasUnreadLog());
  mines.SetContendMines_Log({.n64Time = 1, .szCharName = ""});
  EXPECT_FALSE(mines.HasUnreadLog()) << "without a name it is none";
  mines.SetContendMines_Log(mines.Log().back());
  EXPECT_FALSE(mines.HasUnreadLog()) << "the server tells all again after a lost connection";
  for (int i = 0; i < 250; i++) mines.SetContendMines_Log({.n64Time = i, .szCharName = "1.a"});
  EXPECT_TRUE(mines.HasUnreadLog());
  EXPECT_EQ(mines.Log().size(), 200u);
  EXPECT_EQ(mines.Log().back().n64Time, 249);
}
