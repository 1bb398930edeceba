// The socket plug-in against a real server on loopback, and the double that stands in for it.
#include "platform/socket_plugin.h"

#include "platform/clock.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/fake_socket.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/loopback_server.h"

#include <chrono>
#include <functional>
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <thread>
#include <unistd.h>

using namespace orvane;
using testing::ElementsAre;

namespace {

const char* const kHere = "127.0.0.1";

class SocketTest : public testing::Test {
protected:
  SocketTest() { m_plugin->SocketInit(); }
  ~SocketTest() override { DestroySingleInstances(); }

  static bool Until(const std::function<bool()>& condition) {
    for (int i = 0; i < 10000; i++) {
      if (condition()) return true;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
  }
  bool Connect(const LoopbackServer& server, int32_t channel = 0) {
    m_plugin->Connect(kHere, server.Port(), channel);
    return Until([&] { return m_plugin->IsConnected(channel) != 0; });
  }
  int32_t Send(const std::string& frame, int32_t channel = 0) {
    return m_plugin->SendMsg(frame.data(), static_cast<int32_t>(frame.size()), channel);
  }
  // The type of the next frame, or -1 when none comes.
  int Next(int32_t channel = 0) {
    std::string buffer(kFrameLimit, '\0');
    return Until([&] { return m_plugin->RecvMsg(buffer.data(), channel) == 1; }) ? FrameType(buffer) : -1;
  }
  int Waiting(int32_t channel = 0) {
    std::string buffer(kFrameLimit, '\0');
    return m_plugin->RecvMsg(buffer.data(), channel) == 1 ? FrameType(buffer) : -1;
  }

  SocketPlugin* m_plugin = &SocketPlugin::GetInstance();
};

} // namespace

TEST_F(SocketTest, BothChannelsTalkInWholeFrames) {
  LoopbackServer server([](LoopbackServer& here, int connection, std::string_view frame) {
    const std::string answer = MakeFrame(static_cast<int16_t>(FrameType(frame) + 1), std::string(40000, 'x'));
    here.Send(connection, answer.substr(0, 3));
    here.Send(connection, answer.substr(3) + MakeFrame(7).substr(0, 10), 5);
    here.Send(connection, MakeFrame(7).substr(10), 5);
  });
  EXPECT_TRUE(m_plugin->IsClosed(0));
  EXPECT_EQ(Send(MakeFrame(1)), -1);
  ASSERT_TRUE(Connect(server, 0) && Connect(server, 1));
  EXPECT_FALSE(m_plugin->IsClosed(0));
  EXPECT_NE(Send(MakeFrame(100), 1), -1);
  EXPECT_NE(Send(MakeFrame(200), 0), -1);
  EXPECT_EQ(Next(0), 201);
  EXPECT_EQ(Next(0), 7);
  EXPECT_EQ(Next(1), 101);
  EXPECT_EQ(Next(1), 7);
  EXPECT_EQ(Waiting(0), -1);

  std::string lying = MakeFrame(1);
  lying[0]++;
  EXPECT_EQ(Send(lying), -1);
  EXPECT_EQ(Send(std::string("\x0d\0\0\0.........", 13)), -1);
  EXPECT_EQ(Send(MakeFrame(1), 2), -1);
}

TEST_F(SocketTest, APollEndsEvenWhenThePeerSendsWithoutPause) {
  LoopbackServer server;
  ASSERT_TRUE(Connect(server));
  ASSERT_TRUE(server.WaitForConnections(1));
  server.Send(0, MakeFrame(1));
  EXPECT_EQ(Next(), 1);
  server.Send(0, MakeFrame(2));
  std::this_thread::sleep_for(std::chrono::milliseconds(50)); // it is there
  EXPECT_EQ(Waiting(), -1);
  EXPECT_EQ(Next(), 2);
}

TEST_F(SocketTest, CloseDeliversWhatWasAccepted) {
  LoopbackServer server;
  ASSERT_TRUE(Connect(server));
  ASSERT_TRUE(server.WaitForConnections(1));
  for (int i = 0; i < 100; i++) server.Send(0, MakeFrame(1, std::string(60000, 'x'))); // bytes that nobody takes
  std::string frame = MakeFrame(5, std::string(50000, 'y'));
  for (int i = 0; i < 200; i++) EXPECT_NE(Send(frame), -1);
  frame.assign(frame.size(), 'z'); // the buffer is the caller's again
  EXPECT_NE(Send(MakeFrame(1006)), -1);
  m_plugin->Close(0);
  EXPECT_TRUE(m_plugin->IsClosed(0));
  ASSERT_TRUE(server.WaitForFrames(201));
  EXPECT_EQ(server.Frames()[100].frame, MakeFrame(5, std::string(50000, 'y')));
  EXPECT_EQ(FrameType(server.Frames().back().frame), 1006);
  EXPECT_TRUE(Until([&] { return server.OpenConnections() == 0; }));

  ASSERT_TRUE(Connect(server));
  EXPECT_NE(Send(MakeFrame(1006)), -1);
  DestroySingleInstances(); // the program ends
  EXPECT_EQ(server.Frames().size(), 202u);
}

TEST_F(SocketTest, ANewConnectionReplacesTheOldOne) {
  LoopbackServer login, gate;
  ASSERT_TRUE(Connect(login));
  ASSERT_TRUE(login.WaitForConnections(1));
  login.Send(0, MakeFrame(1) + MakeFrame(2) + MakeFrame(3) + MakeFrame(4).substr(0, 8));
  EXPECT_EQ(Next(), 1);
  m_plugin->Connect(kHere, gate.Port(), 0);
  EXPECT_FALSE(m_plugin->IsClosed(0));
  ASSERT_TRUE(Until([&] { return m_plugin->IsConnected(0) != 0; }));
  ASSERT_TRUE(gate.WaitForConnections(1));
  EXPECT_TRUE(Until([&] { return login.OpenConnections() == 0; }));
  gate.Send(0, MakeFrame(5) + MakeFrame(6));
  gate.Cut(0);
  ASSERT_TRUE(Until([&] { return m_plugin->IsClosed(0) != 0; }));
  EXPECT_FALSE(m_plugin->IsConnected(0));
  EXPECT_THAT((std::vector{Waiting(), Waiting(), Waiting()}), ElementsAre(2, 3, -1)); // one poll, and the next
  EXPECT_THAT((std::vector{Waiting(), Waiting(), Waiting()}), ElementsAre(5, 6, -1));
}

TEST_F(SocketTest, TheBackUpIsTriedWhenTheFirstCannotBeReached) {
  LoopbackServer server;
  int closedPort;
  { closedPort = LoopbackServer().Port(); }
  const struct {
    const char* address;
    int32_t port;
  } unreachable[] = {{kHere, closedPort}, {"no.such.host.invalid", 1}, {"", 1}, {kHere, 0}, {kHere, 70000}};
  for (const auto& first : unreachable) {
    m_plugin->ConnectEx(first.address, first.port, kHere, server.Port(), 0);
    EXPECT_FALSE(m_plugin->IsClosed(0));
    EXPECT_TRUE(Until([&] { return m_plugin->IsConnected(0) != 0; })) << first.address << first.port;
  }
  m_plugin->Connect(kHere, closedPort, 0);
  EXPECT_TRUE(Until([&] { return m_plugin->IsClosed(0) != 0; }));
}

TEST_F(SocketTest, CloseCancelsAConnectUnderWay) {
  // A port that answers nobody any more, once its queue is full.
  sockaddr_in address{};
  socklen_t size = sizeof address;
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  auto* plain = reinterpret_cast<sockaddr*>(&address);
  const int silent = socket(AF_INET, SOCK_STREAM, 0);
  ASSERT_TRUE(bind(silent, plain, size) == 0 && listen(silent, 0) == 0 && getsockname(silent, plain, &size) == 0);
  int callers[4];
  for (int& caller : callers) {
    caller = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
    connect(caller, plain, size);
  }

  LoopbackServer backUp, other;
  const auto callSilent = [&] { m_plugin->ConnectEx(kHere, ntohs(address.sin_port), kHere, backUp.Port(), 0); };
  callSilent();
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  callSilent();
  EXPECT_FALSE(m_plugin->IsConnected(0) || m_plugin->IsClosed(0));
  m_plugin->Close(0);
  EXPECT_TRUE(m_plugin->IsClosed(0));
  EXPECT_TRUE(Connect(other));
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  EXPECT_EQ(backUp.Connections(), 0);
  for (const int caller : callers) close(caller);
  close(silent);
}

TEST_F(SocketTest, AFrameOfAnImpossibleLengthEndsTheConnection) {
  LogCapture log;
  for (const std::string& length : {std::string(4, '\0'), std::string("\x0d\0\0\0", 4), std::string("\0\0\1\0", 4),
                                    std::string("\xff\xff\xff\xff", 4)}) {
    LoopbackServer server;
    ASSERT_TRUE(Connect(server));
    ASSERT_TRUE(server.WaitForConnections(1));
    server.Send(0, MakeFrame(1) + length + MakeFrame(2));
    EXPECT_TRUE(Until([&] { return m_plugin->IsClosed(0) != 0; }));
    EXPECT_EQ(Waiting(), 1);
    EXPECT_EQ(Waiting(), -1);
    EXPECT_EQ(Waiting(), -1);
  }
  EXPECT_EQ(log.Count(LogLevel::Error), 4);
}

TEST_F(SocketTest, NothingHappensBeforeItWasInitialised) {
  DestroySingleInstances();
  m_plugin = &SocketPlugin::GetInstance();
  LoopbackServer server;
  m_plugin->Connect(kHere, server.Port(), 0);
  EXPECT_TRUE(m_plugin->IsClosed(0));
  EXPECT_EQ(Waiting(), -1);
}

TEST(FakeSocket, KeepsTheRulesOfTheRealOne) {
  Clock::GetInstance().SetManual();
  FakeSocket fake;
  fake.m_connectDelay = 300;
  fake.m_unreachable = {"first"};
  fake.m_peer = [&](int32_t channel, std::string_view frame) { fake.Push(channel, std::string(frame)); };
  SocketPlugin& plugin = SocketPlugin::GetInstance();
  ASSERT_EQ(&plugin, &fake);
  plugin.SocketInit();
  plugin.ConnectEx("first", 1, "second", 2, 0);
  Clock::GetInstance().Advance(299);
  plugin.ConnectEx("first", 1, "second", 2, 0); // does not start over
  EXPECT_FALSE(plugin.IsConnected(0) || plugin.IsClosed(0));
  Clock::GetInstance().Advance(1);
  EXPECT_TRUE(plugin.IsConnected(0));
  EXPECT_EQ(fake.Peer(0), "second");

  std::string frame = MakeFrame(9);
  EXPECT_NE(plugin.SendMsg(frame.data(), 14, 0), -1);
  fake.Cut(0);
  EXPECT_TRUE(plugin.IsClosed(0));
  EXPECT_EQ(plugin.SendMsg(frame.data(), 14, 0), -1);
  EXPECT_EQ(plugin.RecvMsg(frame.data(), 0), 1);
  EXPECT_EQ(plugin.RecvMsg(frame.data(), 0), 0);
  DestroySingleInstances();
}
