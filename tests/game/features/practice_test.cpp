// Practice at home as the player uses it, answered by the sample server.
#include "game/data/cfg_data.h"
#include "game/data/game_xml_mgr.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/home/practice/practice.h"
#include "game/features/home/practice/practice_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tests/support/content_play_test.h"
#include "tests/support/server_clock.h"

using namespace orvane;

namespace {

constexpr eAllUIs kRoom = eUI_WZ_Home_Practice;
constexpr int64_t kMain = 101, kYoungest = 106, kNovice = 102;

struct PracticeTest : ContentPlayTest {
  PracticeTest() {
    GameXMLMgr::Read("common.xml", *Folder(InBuild("loose_content/config/config")).Read("common.xml"));
    SetServerClock(0);
  }
  static Practice_Hero& Record() { return FeaturesOfHero()->sPracticeHero; }
  Practice_Hero& Server() { return m_socket.Player().character.otherdataclient_9.sPracticeHero; }
  int CountSent(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }
  void Free() { // nobody practises
    Record() = Server() = {};
    FindLogic(kRoom)->Open(0);
  }
  void ChooseHero(int64_t id) {
    Click(kRoom, "Button_HeroInfo");
    for (auto* row : Find(kRoom, "Grid_EntryList")->GetComponentsBelow<Entry_PracticeHeroCtrl>()) {
      if (row->OnlyHeroID != id) continue;
      Frame();
      WindowTest::Click(&row->Object());
    }
    Click(kRoom, "Button_Select");
  }
  // The client's clock runs ahead, and for the server he began earlier.
  void Pass(int seconds) {
    Server().nStartTime = std::min(Server().nStartTime, Record().nStartTime - seconds);
    SetServerClock(seconds);
    Frames(0.2);
  }
};

} // namespace

TEST_F(PracticeTest, WhoFinishedWhileThePlayerWasAwayIsTakenAtOnce) {
  EXPECT_TRUE(FindLogic(kRoom)->HasAlert(0));
  const int32_t level = GameHeroMgr::GetInstance().FindHero(kYoungest)->GetLevel();
  FindLogic(kRoom)->Open(0);
  EXPECT_TRUE(IsSeen(kRoom, "Panel_Result"));
  EXPECT_EQ(Text(kRoom, "Label_Lv1"), std::to_string(level));
  EXPECT_EQ(Text(kRoom, "Label_ResultExp"), "1912"); // (155 * 5 + 500) * 1.5
  const auto answers = std::exchange(m_socket.m_peer, {});
  Click(kRoom, "Button_ResultOk");
  Frames(0.5); // until it has left the queue
  FindLogic(kRoom)->OnDataChanged();
  EXPECT_FALSE(IsSeen(kRoom, "Panel_Result")) << "it waits for the answer";
  m_socket.m_peer = answers;
  Msg_S_C_Ack_Tesk_Take_Practice refusal;
  refusal.m_emResualt = 1;
  Receive(refusal);
  Click(kRoom, "Button_Start"); // that comes first
  Click(kRoom, "Button_ResultOk");
  Frames(0.2);
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Take_Practice::Type), 2);
  EXPECT_TRUE(Record().IsIdle());
  EXPECT_FALSE(FindLogic(kRoom)->HasAlert(0));
  EXPECT_TRUE(IsSeen(kRoom, "Label_TipsSelectHero"));
}

TEST_F(PracticeTest, AHeroPractisesForSomeTime) {
  Free();
  ChooseHero(kNovice);
  EXPECT_EQ(Text(kRoom, "Label_LeftCount"), "3/3");
  EXPECT_TRUE(IsSeen(kRoom, "Panel_ExpInfo")); // the best elixir is chosen by itself
  const int64_t elixirs = CItemBag2::GetInstance().GetItemCount(5735);
  Click(kRoom, "Button_Start");
  Frames(0.2);
  ASSERT_EQ(Record().nOnlyHeroID, kNovice);
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(5735), elixirs - 1);
  EXPECT_EQ(Text(kRoom, "Label_LeftCount"), "2/3");
  EXPECT_TRUE(IsSeen(kRoom, "Panel_Effect"));
  EXPECT_FALSE(IsSeen(kRoom, "Button_Start"));

  const int time = Cfg_Data::Instance().m_nPractice_Time;
  for (int second = time - 1; second < time + 4; second++) Pass(second);
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Result_Practice::Type), 1);
  EXPECT_TRUE(IsSeen(kRoom, "Panel_Result")) << "nobody has to ask for it";
  const int64_t before = GameHeroMgr::GetInstance().FindHero(kNovice)->m_HeroInfo.nExp;
  Click(kRoom, "Button_ResultOk");
  Frames(0.2);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(kNovice);
  EXPECT_TRUE(hero->m_HeroInfo.nExp != before || hero->GetLevel() > 12);
}

TEST_F(PracticeTest, TellsWhyAHeroMayNot) {
  Free();
  const auto mainLevel = static_cast<uint16_t>(GameHeroMgr::GetInstance().GetMainHero()->GetLevel());
  CHero& novice = *GameHeroMgr::GetInstance().FindHero(kNovice);
  const auto reason = [&](int64_t hero, uint16_t elixir) {
    EXPECT_FALSE(CanPractise(hero, elixir));
    Frames(0.5);
    return Toast();
  };
  EXPECT_EQ(reason(0, 5735), UICommon::GetString(677));
  EXPECT_EQ(reason(999, 5735), UICommon::GetString(678));
  EXPECT_EQ(reason(kMain, 5735), UICommon::GetString(692));
  EXPECT_EQ(reason(kNovice, 0), UICommon::GetString(681));
  novice.m_HeroInfo.nLevel = 200;
  EXPECT_EQ(reason(kNovice, 5735), UICommon::GetString(1199));
  novice.m_HeroInfo.nLevel = mainLevel + 2;
  EXPECT_EQ(reason(kNovice, 5735), UICommon::GetString(724, 2));
  EXPECT_EQ(std::ranges::count(PracticeHeroes(), &novice), 0);
  novice.m_HeroInfo.nLevel = mainLevel + 1;
  EXPECT_TRUE(CanPractise(kNovice, 5735));
  Practice_Hero_Log& log = FeaturesOfHero()->sPracticeHeroLog;
  log.nLastResetTime = CServerTime::Instance().GetNowTime();
  log.stPracticeLog[0] = {kNovice, 3};
  EXPECT_EQ(reason(kNovice, 5735), UICommon::GetString(680));
}
