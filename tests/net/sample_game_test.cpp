// The sample server takes only what a client may say at that step of its connection.
#include "game/tables/map_point_tables.h"
#include "net/messages/character_info.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "net/messages/world.h"
#include "net/messages/world_requests.h"
#include "tests/support/table_rows.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/sample_game.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct SampleGameTest : testing::Test {
  template <class T> std::string Say(T&& request, int connection = 0) {
    m_heard.clear();
    const size_t faults = m_game.Faults().size();
    request.m_sMsgHead.m_stMsgType = static_cast<int16_t>(request.Type);
    m_game.Answer(connection, WriteFrame(request));
    return m_game.Faults().size() > faults ? m_game.Faults().back() : "";
  }
  std::vector<int> m_heard; // types of the answers; 0 where it hung up
  SampleGame m_game{[this](int, const std::string& frame) { m_heard.push_back(FrameType(frame)); }};
};

} // namespace

TEST_F(SampleGameTest, AnythingOutOfOrderEndsTheConnection) {
  EXPECT_EQ(Say(MsgEnterWorld()), "1541 MsgEnterWorld: not while the connection is connected");
  EXPECT_THAT(m_heard, ElementsAre(0));
  EXPECT_EQ(Say(MsgLogin2()), "1540 MsgLogin2: no feature answers it");
  EXPECT_EQ(Say(MsgRightCheck2()), "1538 MsgRightCheck2: its check numbers are wrong");
  EXPECT_EQ(Say(Msg_C_S_Req_ServerTime()), "") << "the client's clock runs on outside the world";
  EXPECT_THAT(m_heard, ElementsAre(2168));
}

TEST_F(SampleGameTest, WhoWaitsForTheWorldMayPressAgain) {
  m_game.EnterWorld(0);
  EXPECT_EQ(Say(MsgEnterWorld()), "");
  EXPECT_THAT(m_heard, IsEmpty()) << "he is there already";
}

TEST_F(SampleGameTest, OthersLiveOnWhileTheHeroStandsStill) {
  constexpr int32_t kMap = 3;
  LoadTable("MapPoint", TableRow<CMapPointPair>(
                            {{"ID", "1"}, {"SceneID", "3"}, {"X", "64"}, {"Y", "58"}, {"MatchType", "BornPoint"}}));
  m_game.Beat();
  m_game.EnterWorld(0);
  m_game.Player().character.otherdataclient_1.sclient0.pos.dwMapID = kMap;
  m_heard.clear();
  m_game.Beat();
  EXPECT_THAT(m_heard, IsEmpty()) << "nobody is there before he has come";

  Msg_C_S_Req_Tesk_MapLoaded arrival;
  arrival.nMapID = kMap;
  EXPECT_EQ(Say(arrival), "");
  m_heard.clear();
  m_game.Beat();
  EXPECT_THAT(m_heard, Contains(MsgPosChange::Type));
}

TEST_F(SampleGameTest, WhoIsCutOffComesBackAsOftenAsHeLikes) {
  constexpr int kGate = 5, kCuts = 3;
  m_game.EnterWorld(0);
  MsgReLogin way;
  way.m_strMD5 = m_game.Player().Token();
  way.nAccountID = m_game.Player().id;
  for (int connection = 1; connection <= kCuts; connection++) { // he never hears of another token
    m_game.Forget([](int) { return true; });
    m_heard.clear();
    m_game.Beat();
    EXPECT_THAT(m_heard, IsEmpty()) << "nobody plays meanwhile";
    Msg_G2GW_AllocClient gate;
    gate.m_sMsgHead.m_nServerID = kGate;
    EXPECT_EQ(Say(gate, connection), "");
    EXPECT_EQ(Say(way, connection), "");
    EXPECT_THAT(m_heard, Contains(MsgAckEnterWorld2::Type));
  }
}

TEST_F(SampleGameTest, WhoComesBackToAnotherGameLogsInAgain) {
  MsgReLogin way;
  for (const uint32_t account : {m_game.Player().id, m_game.Player().id + 100}) {
    Msg_G2GW_AllocClient gate;
    gate.m_sMsgHead.m_nServerID = 5;
    EXPECT_EQ(Say(gate), "");
    way.nAccountID = account;
    way.m_strMD5 = m_game.Player().Token();
    EXPECT_EQ(Say(way), "");
    EXPECT_THAT(m_heard, ElementsAre(MsgAckLogin::Type));
    EXPECT_EQ(Say(Msg_C_S_Req_ServerInfo()), "");
  }
}
