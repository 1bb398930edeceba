// Titles that the hero earns, bears above his head and loses.
#include "game/tables/title_table.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "tests/support/client_test.h"

using namespace orvane;

TEST_F(PlayTest, ATitleIsEarnedShownAndLost) {
  LoadTable("reputelist", TableRow<CreputelistPair>({{"ReputeID", "33"}, {"ReputeName", "剑圣"}}));
  CPlayer& body = *GamePlayerMgr::GetInstance().GetMaster();
  const ReputeListMgr& titles = CMainRolePlayer::Get()->m_titles;
  const auto id = static_cast<int16_t>(GamePlayerMgr::GetInstance().GetMasterID());
  m_socket.m_sent.clear();

  Msg_S_C_TitleOpenTitleIndex earned;
  earned.shCharID = id;
  earned.chTitleIndex = 33;
  earned.bUpdateCurTitle = true;
  Receive(Msg_S_C_TitleOpenTitleIndex(earned));
  Frames(0.2); // two requests, each in a frame of its own
  EXPECT_TRUE(titles.HasReputeID(33));
  EXPECT_EQ(titles.get_cur_titleindex(), 33);
  EXPECT_TRUE(body.IsTitleShown());
  EXPECT_EQ(Sent<Msg_C_S_TitleReqSetCurTitleIndex>().chTitleIndex, 33);

  m_socket.m_sent.clear();
  Receive(Msg_S_C_TitleOpenTitleIndex(earned)); // he has it already
  Frames(0.2);
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(int{Msg_C_S_TitleReqSetCurTitleIndex::Type})));

  Msg_S_C_TitleDelTitleIndex lost;
  lost.shCharID = id;
  lost.chDelTitleIndex = 33;
  Receive(std::move(lost));
  EXPECT_FALSE(titles.HasReputeID(33));
  EXPECT_EQ(titles.get_cur_titleindex(), 0);

  m_socket.Player().character.baseinfo.liveinfo.chCurTitleIndex = 33; // though it isn't among those earned
  m_socket.EnterWorld();
  Frame();
  EXPECT_TRUE(CMainRolePlayer::Get()->m_titles.HasReputeID(33)) << "what he bears is his";
}
