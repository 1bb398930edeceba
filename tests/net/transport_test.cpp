// Messages to frames and back, the send queues, and the connect sequence of the game channel.
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/msg_mgr_instance.h"
#include "net/network_utility.h"
#include "net/on_message.h"
#include "net/unmanaged_helper.h"
#include "platform/clock.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/fake_socket.h"
#include "tools/sample_server/frames.h"

#include <gtest/gtest.h>
#include <stdexcept>

using namespace orvane;

namespace {

struct MsgNote : Msg<MsgNote, 7001, To::Handler> {
  int32_t nValue = 0;
  WIRE(nValue)
};
struct MsgAsk : Msg<MsgAsk, 7002> {
  Array<uint8_t, 20> szData;
  WIRE(szData)
};

std::vector<int32_t> s_notes;

std::unique_ptr<MsgBase> MakeMessage(int type) {
  if (type == MsgNote::Type) return std::make_unique<MsgNote>();
  if (type == Msg_G2GW_AllocClient::Type) return std::make_unique<Msg_G2GW_AllocClient>();
  return nullptr;
}

class Owner : public ConnectionOwner {
public:
  std::vector<std::string> m_calls;
  bool m_world = false, m_comingBack = false;
  bool LocalVersion() const override { return false; }
  bool HasEnteredWorld() const override { return m_world; }
  bool HasMainScreen() const override { return true; }
  bool IsComingBack() const override { return m_comingBack; }
  int ChooseServer() override { return 5; }
  bool ConnectLogin() override {
    m_calls.push_back("login");
    NetworkUtility::ConnectServer("login", 1, 0);
    return false;
  }
  void ConnectGate() override { m_calls.push_back("gate"); }
  int GateServerID() const override { return 77; }
  void SendLogin() override { m_calls.push_back("send login"); }
  void OnConnectionBack() override { m_calls.push_back("back"); }
};

class TransportTest : public testing::Test {
protected:
  TransportTest() {
    Clock::GetInstance().SetManual();
    s_notes.clear();
    OnMessage<MsgNote>([](const auto& msg) {
      if (msg.nValue < 0) throw std::runtime_error("broken handler");
      s_notes.push_back(msg.nValue);
    });
    NetworkUtility::SetGetMsgByTypeCallBack(MakeMessage);
    NetworkUtility::SetRegisterProcessMsgCallBack([] {
      NetworkUtility::AddProcessMsg(MsgNote::Type, "MsgNote");
      NetworkUtility::AddProcessMsg(7003, "MsgLost");
    });
    NetworkUtility::SetCanDoProcessCallBack([](int type) { return type != 7004; });
    NetworkUtility::InitSocket();
    MsgMgr::GetInstance().SetOwner(&m_owner);
  }
  ~TransportTest() override { DestroySingleInstances(); }

  // One frame of the game, which may take any time.
  void Frame(int milliseconds = 16) {
    Clock::GetInstance().StartFrame(milliseconds / 1000.0);
    MsgMgr::GetInstance().SingletonBeforeUpdate({});
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
  }
  static void Queue(int type, int channel = 0) {
    auto msg = NetworkUtility::CreateMsg<MsgNote>();
    msg->m_sMsgHead.m_stMsgType = static_cast<int16_t>(type);
    MsgMgr::InsertMsg(std::move(msg), channel);
  }
  static std::string Note(int32_t value) {
    return MakeFrame(MsgNote::Type, std::string(reinterpret_cast<char*>(&value), sizeof value));
  }
  std::vector<int> SentTypes(int channel) {
    std::vector<int> types;
    for (const auto& sent : m_socket.m_sent)
      if (sent.channel == channel) types.push_back(FrameType(sent.frame));
    return types;
  }

  FakeSocket m_socket;
  Owner m_owner;
};

using Types = std::vector<int>;

} // namespace

TEST_F(TransportTest, AMessageLeavesAsOneFrameWithItsLength) {
  m_socket.Connect("peer", 1, 0);
  MsgAsk ask;
  ask.Init(0);
  ask.szData[19] = 9;
  EXPECT_TRUE(NetworkUtility::SendMessage(ask, 0));
  ASSERT_EQ(m_socket.m_sent.size(), 1u);
  const std::string& frame = m_socket.m_sent[0].frame;
  EXPECT_EQ(frame.size(), 34u);
  EXPECT_EQ(frame[0], 34);
  EXPECT_EQ(frame[33], 9);
  EXPECT_FALSE(NetworkUtility::SendMessage(ask, 2));

  LogCapture log;
  m_socket.m_refuseSends = true;
  EXPECT_FALSE(NetworkUtility::SendMessage(ask, 0));
  EXPECT_TRUE(log.Has("7002 Msg Send Failed"));
}

TEST_F(TransportTest, EveryWaitingFrameIsHandledAndBadOnesAreDropped) {
  LogCapture log;
  m_socket.Connect("peer", 1, 0);
  m_socket.Push(0, Note(1));
  m_socket.Push(0, MakeFrame(9999));                // nobody registered it
  m_socket.Push(0, MakeFrame(7003));                // the factory does not know it
  m_socket.Push(0, MakeFrame(MsgNote::Type, "ab")); // too short for its fields
  m_socket.Push(0, Note(2));
  EXPECT_TRUE(NetworkUtility::RecvMessage(0));
  EXPECT_EQ(s_notes, std::vector<int32_t>({1, 2}));
  EXPECT_TRUE(log.Has("9999 Not Find The Msg DoProcessMsg Funs!"));
  EXPECT_TRUE(log.Has("Msg not find ,cur type = 7003 ,msg = MsgLost"));
  EXPECT_TRUE(log.Has("MsgNote "));
  EXPECT_FALSE(NetworkUtility::RecvMessage(0));
}

TEST_F(TransportTest, AnErrorInAHandlerEndsOnlyThisPoll) {
  LogCapture log;
  m_socket.Connect("peer", 1, 0);
  for (int value : {1, -1, 3}) m_socket.Push(0, Note(value));
  NetworkUtility::RecvMessage(0);
  EXPECT_EQ(s_notes, std::vector<int32_t>({1}));
  EXPECT_TRUE(log.Has("broken handler"));
  NetworkUtility::RecvMessage(0);
  EXPECT_EQ(s_notes, std::vector<int32_t>({1, 3}));
}

TEST_F(TransportTest, TheQueueSendsOneMessageAFrameAndAsksTheTimeOnce) {
  for (int type : {11, 1488, 12, 1488}) Queue(type);
  Queue(1488, 1); // dropped because of the other channel's
  Queue(13, 5);   // any other channel is the game's
  Frame();
  EXPECT_TRUE(m_socket.m_sent.empty());
  m_socket.Connect("peer", 1, 0);
  Frame();
  EXPECT_EQ(SentTypes(0), Types({11}));
  for (int i = 0; i < 5; i++) Frame();
  EXPECT_EQ(SentTypes(0), Types({11, 1488, 12, 13}));
  EXPECT_TRUE(SentTypes(1).empty());
}

TEST_F(TransportTest, ALoginIsMeantForOneConnectionAndARequestForTheSession) {
  m_socket.Connect("login", 1, 0);
  for (int type : {980, 11}) Queue(type);
  MsgMgr::GetInstance().MoveTo("gate", 2);
  Queue(1238);
  m_socket.Cut(0);
  Frame();
  m_owner.m_comingBack = true;
  m_socket.Connect("gate", 2, 0);
  Queue(1573);
  for (int i = 0; i < 5; i++) Frame();
  EXPECT_EQ(SentTypes(0), Types({1573}));
  m_owner.m_comingBack = false;
  Frame();
  EXPECT_EQ(SentTypes(0), Types({1573, 11}));
}

TEST_F(TransportTest, TheSecondaryChannelConnectsWhenSomethingWaits) {
  m_socket.m_connectDelay = 350;
  MsgMgrInstance::GetInstance().SecondaryDomainName = "telemetry";
  for (int i = 0; i < 10; i++) Frame(100);
  EXPECT_TRUE(m_socket.m_requests.empty());
  for (int type : {1, 2, 3}) Queue(type, 1);
  for (int i = 0; i < 12; i++) Frame(100);
  ASSERT_FALSE(m_socket.m_requests.empty());
  EXPECT_EQ(m_socket.m_requests[0].address, "telemetry");
  EXPECT_EQ(m_socket.m_requests[0].port, 10003);
  EXPECT_EQ(SentTypes(1), Types({1, 2, 3}));
}

TEST_F(TransportTest, TheLoginRequestGoesOutOnceTheChannelIsUp) {
  MsgMgr& mgr = MsgMgr::GetInstance();
  m_socket.m_connectDelay = 300;
  mgr.ConnectServer(true, false);
  EXPECT_EQ(mgr.LastConnectServerID, 5);
  mgr.SetNeedConnectLogin();
  mgr.SetNeedConnectLogin(); // armed already
  for (int i = 0; i < 10; i++) Frame();
  EXPECT_EQ(m_owner.m_calls, std::vector<std::string>({"login"}));
  for (int i = 0; i < 10; i++) Frame();
  EXPECT_EQ(m_owner.m_calls, std::vector<std::string>({"login", "send login"}));
  EXPECT_FALSE(mgr.IsConnecting());
  mgr.ConnectCall();
  EXPECT_EQ(m_owner.m_calls.size(), 2u); // no reconnect was under way
}

TEST_F(TransportTest, AGateThatDoesNotAnswerIsAskedEveryTenSeconds) {
  MsgMgr& mgr = MsgMgr::GetInstance();
  m_owner.m_world = true;
  mgr.SetNeedConnectGate(false);
  for (int i = 0; i < 23; i++) Frame(1000);
  EXPECT_EQ(m_owner.m_calls, std::vector<std::string>({"gate", "gate"}));
  m_socket.Connect("gate", 1, 0);
  Frame();
  Frame();
  ASSERT_EQ(SentTypes(0), Types({1238}));
  EXPECT_EQ(m_socket.m_sent[0].frame[10], 77);
  mgr.ConnectCall();
  EXPECT_EQ(m_owner.m_calls.back(), "back"); // the retry was a reconnect
}

TEST(MsgMgrInstance, VersionsBecomeNumbers) {
  const std::pair<const char*, int> cases[] = {{"1.2.3", 523}, {"1.10.0", 600}, {"2.0", 60}, {"", -1}, {"1.x.3", 53}};
  for (auto [text, number] : cases) EXPECT_EQ(MsgMgrInstance::ParseVersion(text), number) << text;
}

TEST(UnManagedHelper, IdsOfOwnObjectsAreAboveZero) {
  for (int i = 0; i < 50; i++) EXPECT_GT(UnManagedHelper::CreateOnlyID(), 0);
}
