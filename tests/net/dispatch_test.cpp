// The way of a received frame: known, allowed in this state of the game, read whole, handed over.
#include "net/messages/character_updates.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "net/messages/world.h"
#include "net/network_helper.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "net/on_message.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tools/sample_server/message_frames.h"

#include <gmock/gmock.h>

#include <random>

namespace orvane {

class Dispatch : public testing::Test {
protected:
  Dispatch() {
    NetworkUtility::SetCanDoProcessCallBack(NetworkHelper::CanDoProcessMsg);
    NetworkUtility::SetRegisterProcessMsgCallBack(NetworkHelper::RegisterProcessMsg);
    NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
    NetworkUtility::RegisterProcessMsg();
    NetworkHelper::GameState = [] { return s_state; };
    s_state = 5;
    s_taken.clear();
  }
  ~Dispatch() override {
    NetworkHelper::GameState = nullptr;
    DestroySingleInstances();
  }

  static bool Receive(const std::string& frame) {
    return NetworkUtility::ProcessMsg(BytesOf(frame), static_cast<int>(frame.size()));
  }
  static bool Receive(int type) {
    MsgBase header;
    header.m_sMsgHead.Init(type, 14);
    return Receive(WriteFrame(header));
  }

  static inline int s_state = 0;
  static inline std::vector<int> s_taken;
  LogCapture m_log;
};

TEST_F(Dispatch, EachMessageReachesItsOwnHandlerAndAnswersEndTheWait) {
  OnMessage<MsgMoneyChange>([](const auto& msg) { s_taken.push_back(msg.nChangeNum); });
  OnMessage<MsgOpenUI>([](const auto& msg) { s_taken.push_back(msg.uiFlag); });
  OnAnswered([](int) { s_taken.push_back(0); });
  MsgMoneyChange money;
  money.Init(0);
  money.nChangeNum = -20;
  EXPECT_TRUE(Receive(WriteFrame(money)));
  MsgOpenUI window;
  window.Init(0);
  window.uiFlag = 6;
  EXPECT_TRUE(Receive(WriteFrame(window)));
  EXPECT_THAT(s_taken, testing::ElementsAre(-20, 0, 6)) << "a window that the server opens answers nothing";
  EXPECT_TRUE(m_log.m_lines.empty());

  OnMessage<MsgMoneyChange>([](const auto&) {});
  EXPECT_TRUE(m_log.Has("Two features want to handle message 2031"));
  MsgRMBGoldChange gold;
  gold.Init(0);
  EXPECT_TRUE(Receive(WriteFrame(gold)));
  EXPECT_TRUE(m_log.Has("2159消息没有处理"));
  EXPECT_EQ(s_taken.back(), 0) << "nobody handled it, but it has come";
}

TEST_F(Dispatch, FramesThatCannotBeHandledAreDropped) {
  struct Case {
    int type;
    bool answer;
    std::vector<std::string> log;
  };
  const Case cases[] = {
      {9999, false, {"9999 Not Find The Msg DoProcessMsg Funs!"}},
      {2528, false, {"2528 Not Find The Msg DoProcessMsg Funs!"}}, // can be made, but is not taken
      {2036, true, {"Msg not find ,cur type = 2036 ,msg = MsgMoveAStep"}},
      {2685, true, {"Msg not find ,cur type = 2685 ,msg = MsgChangeBagSize"}},
      {2626, true, {"Msg type errlr ,cur type = 2626 ,msg = Msg_S_C_Ack_Arena_HeroData", "2626消息没有处理"}},
      {2031, true, {"MsgMoneyChange the frame ends too soon"}},
      {1536, true, {"1536消息没有处理"}}, // a bare header is enough for this one
  };
  for (const Case& c : cases) {
    m_log.m_lines.clear();
    EXPECT_EQ(Receive(c.type), c.answer) << c.type;
    ASSERT_EQ(m_log.m_lines.size(), c.log.size()) << c.type;
    for (size_t i = 0; i < c.log.size(); i++) EXPECT_EQ(m_log.m_lines[i].text, c.log[i]);
  }
  EXPECT_FALSE(Receive(std::string(3, 0)));
}

TEST_F(Dispatch, GarbageDoesNoHarm) {
  const uint16_t limit = SExchangeLink::MAX_EXCHANGELINK; // one message changes it
  std::mt19937 random(1);
  std::string noise(100000, 0);
  for (char& byte : noise) byte = static_cast<char>(random());
  for (const MsgInfo* info : NetworkMsg::GetAll()) {
    for (size_t longest : {50, 200, 2000, 60000}) {
      const auto from = noise.begin() + random() % 40000;
      std::string frame(from, from + 14 + random() % longest);
      frame[7] = static_cast<char>(info->type);
      frame[8] = static_cast<char>(info->type >> 8);
      Receive(frame);
    }
  }
  SExchangeLink::MAX_EXCHANGELINK = limit;
}

TEST_F(Dispatch, FewMessagesPassBeforeTheWorldIsEntered) {
  struct Case {
    int type;
    const char* passes; // in states 0 to 5
  };
  const Case cases[] = {{1536, "111111"}, {2715, "100011"}, {2696, "010011"}, {2022, "001011"},
                        {2019, "001011"}, {3022, "011111"}, {2018, "000111"}, {2031, "000011"}};
  for (const Case& c : cases)
    for (s_state = 0; s_state < 6; s_state++)
      EXPECT_EQ(NetworkHelper::CanDoProcessMsg(c.type), c.passes[s_state] == '1') << c.type << " in state " << s_state;

  s_state = 1;
  m_log.m_lines.clear();
  EXPECT_TRUE(Receive(2022)) << "dropped without a word";
  EXPECT_TRUE(m_log.m_lines.empty());
}

TEST_F(Dispatch, RequestsAreMadeStamped) {
  const auto request = NetworkUtility::CreateMsg<MsgRightCheck2>();
  ASSERT_TRUE(request);
  EXPECT_EQ(request->m_sMsgHead.MsgType(), 1538);
  EXPECT_EQ(request->szGameVersion, "1.0.0.0");
  EXPECT_FALSE(NetworkUtility::CreateMsg<MsgDeleteChar>());
  EXPECT_TRUE(m_log.Has("Msg not find ,cur type = 1543 ,msg = MsgDeleteChar"));
  EXPECT_TRUE(m_log.Has("MsgDeleteChar找不到消息"));
}

} // namespace orvane
