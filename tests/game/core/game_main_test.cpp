// The game's states, the way into the world, and the watch over the connection, with a network in the test's hand.
#include "game/core/game_main.h"

#include "game/slots/login_slots.h"
#include "game/tables/world_map_tables.h"
#include "net/messages/character_info.h"
#include "net/msg_mgr.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "platform/clock.h"
#include "platform/single_instance.h"
#include "tests/support/fake_hero.h"
#include "tests/support/fake_socket.h"
#include "tests/support/log_capture.h"
#include "tests/support/table_rows.h"
#include "tools/sample_server/frames.h"

#include <gtest/gtest.h>

using namespace orvane;
using enum eGameState;

namespace {

class Owner : public ConnectionOwner {
public:
  int m_logins = 0, m_gates = 0;
  bool LocalVersion() const override { return false; }
  bool HasEnteredWorld() const override { return false; }
  bool HasMainScreen() const override { return true; }
  bool IsComingBack() const override { return false; }
  int ChooseServer() override { return 1; }
  bool ConnectLogin() override {
    m_logins++;
    NetworkUtility::ConnectServer("login", 1, 0);
    return NetworkUtility::IsConnected(0);
  }
  void ConnectGate() override { m_gates++; }
  int GateServerID() const override { return 7; }
  void SendLogin() override {}
  void OnConnectionBack() override { GameMain::GetInstance().SetConnectServerData(); }
};

class GameMainTest : public testing::Test {
protected:
  GameMainTest() {
    Clock::GetInstance().SetManual();
    NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
    MsgMgr::GetInstance().SetOwner(&m_owner);
    LoginSlots::Get().loginAgain = [this] { m_reLogins++; };
    LoginSlots::Get().connectGateAgain = [this] { m_gates++; };
  }
  ~GameMainTest() override { DestroySingleInstances(); }

  void Frames(double seconds, double step = 0.1) {
    for (int i = static_cast<int>(seconds / step + 0.5); i > 0; i--) {
      Clock::GetInstance().StartFrame(step);
      const FrameTime time{Clock::GetInstance().RealTime(), static_cast<float>(step)};
      m_game.SingletonBeforeUpdate(time);
      MsgMgr::GetInstance().SingletonBeforeUpdate(time);
      m_game.SingletonUpdate(time);
      m_game.SingletonAfterUpdate(time);
    }
  }
  int Sent(int type) const {
    int count = 0;
    for (const auto& sent : m_socket.m_sent) count += FrameType(sent.frame) == type;
    return count;
  }

  FakeSocket m_socket;
  LogCapture m_log;
  Owner m_owner;
  int m_reLogins = 0, m_gates = 0;
  GameMain& m_game = GameMain::GetInstance();
};

} // namespace

TEST_F(GameMainTest, ALostWorldIsLoggedInToAgain) {
  m_game.SwitchGameState(eGame);
  m_socket.m_unreachable = {"login"};
  Frames(8.9);
  EXPECT_EQ(m_owner.m_logins, 3); // one each three seconds
  EXPECT_FALSE(m_game.IsSendReLoginMsg());

  m_socket.m_unreachable.clear();
  Frames(0.3);
  EXPECT_TRUE(m_game.IsSendReLoginMsg());
  Frames(1.5);
  EXPECT_EQ(m_gates, 0);
  Frames(20);
  EXPECT_EQ(m_gates, 1);
  EXPECT_EQ(m_owner.m_logins, 4);

  Frames(12); // nobody answers: the channel is closed, and everything starts anew
  EXPECT_EQ(m_owner.m_logins, 5);
  MsgAckEnterWorld2 back;
  m_game.AckEnterWorld(back);
  Frames(60);
  EXPECT_EQ(m_owner.m_logins, 5);
}

TEST_F(GameMainTest, AWorldLostTwiceInARowIsLoggedInToAgain) {
  m_game.SwitchGameState(eGame);
  Frames(1);
  ASSERT_TRUE(m_game.IsSendReLoginMsg());
  MsgMgr::GetInstance().CloseNetwork();
  Frames(1.5); // the second step of the first attempt would be due
  EXPECT_EQ(m_gates, 0);
  Frames(8);
  EXPECT_EQ(m_gates, 1);
  EXPECT_EQ(m_owner.m_logins, 2);
}

TEST_F(GameMainTest, ALossWhileACharacterIsChosenLogsInWithTheSameAccount) {
  m_game.SwitchGameState(eSelect);
  Frames(1.5);
  EXPECT_TRUE(m_game.IsReSelect());
  EXPECT_EQ(m_reLogins, 0);
  Frames(1);
  EXPECT_EQ(m_reLogins, 1);
  Frames(5); // that login was cut before it had shown the characters
  EXPECT_EQ(m_reLogins, 2);
  EXPECT_EQ(m_owner.m_logins, 0);

  m_game.SwitchGameState(eLogin);
  Frames(20);
  EXPECT_EQ(m_reLogins, 2);
  EXPECT_FALSE(m_game.IsReSelect());
}

// The answer that lets him in may still be read when the line is found broken.
TEST_F(GameMainTest, AWorldLostAsItIsEnteredIsLoggedInToAgain) {
  m_game.SwitchGameState(eSelect);
  Frames(0.1);
  ASSERT_TRUE(m_game.IsReSelect());
  MsgAckEnterWorld2 world;
  m_game.AckEnterWorld(world);
  m_game.SwitchGameState(eGame);
  Frames(3);
  EXPECT_EQ(m_reLogins, 0) << "there is no character to choose";
  EXPECT_TRUE(m_game.IsSendReLoginMsg());
}

TEST_F(GameMainTest, AChannelThatTheClientMovesIsNotLostUntilItTakesTooLong) {
  m_game.SwitchGameState(eSelect);
  m_socket.m_unreachable = {"gate"};
  MsgMgr::GetInstance().SetNeedConnectGate(false);
  Frames(29);
  EXPECT_FALSE(m_game.IsReSelect());
  EXPECT_EQ(m_owner.m_gates, 2); // tried again each ten seconds
  Frames(2);
  EXPECT_TRUE(m_game.IsReSelect());
  EXPECT_FALSE(MsgMgr::GetInstance().IsConnecting());
}

TEST_F(GameMainTest, AnIdleConnectionIsKeptAliveWhereThePlayerMayRest) {
  struct Case {
    eGameState state;
    int pings;
  };
  for (const Case& test :
       {Case{eLogin, 0}, {eSelect, 0}, {eCreate, 3}, {eLoading, 0}, {eGame, 3}, {eProbe, 3}, {eFight, 0}}) {
    m_socket.Connect("gate", 1, 0);
    m_socket.m_sent.clear();
    m_game.SwitchGameState(test.state);
    Frames(15);
    EXPECT_EQ(Sent(1536), test.pings) << static_cast<int>(test.state);
  }
}

TEST_F(GameMainTest, ACharacterThatTheServerDoesNotLetInIsReportedOnce) {
  m_socket.Connect("gate", 1, 0);
  m_game.SwitchGameState(eSelect);
  int timeouts = 0;
  m_game.ReqEnterWorld(2, 77, [&] { timeouts++; });
  m_game.ReqEnterWorld(3, 78, [&] { timeouts += 100; }); // one is under way
  Frames(5, 0.5);
  EXPECT_EQ(timeouts, 0);
  Frames(10, 0.5);
  EXPECT_EQ(timeouts, 1);
  ASSERT_EQ(Sent(1541), 1);
  m_game.ReqEnterWorld(2, 77, [&] { timeouts++; });
  m_game.RefEnterWorldInfo();
  Frames(10, 0.5);
  EXPECT_EQ(timeouts, 1);
}

TEST_F(GameMainTest, TheMapsKindDecidesWhatFollowsItsLoading) {
  struct Case {
    int32_t map;
    eGameState state;
  };
  std::string maps;
  for (const char* kind : {"1", "2", "3"}) maps += TableRow<CWorldMapCfgPair>({{"MapId", kind}, {"MapTypeID", kind}});
  LoadTable("WorldMapCfg", maps);
  FakeHero hero;
  for (const Case& test : {Case{1, eGame}, {2, eFight}, {3, eProbe}, {9, eGame}}) {
    hero.map = test.map;
    m_socket.Connect("gate", 1, 0);
    m_game.SwitchGameState(eLoading);
    Frames(0.2);
    EXPECT_EQ(m_game.GetGameState(), eLoading);
    m_game.SetLoadMap(true);
    Frames(0.1);
    EXPECT_EQ(m_game.GetGameState(), test.state);
  }
}
