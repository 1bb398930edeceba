// Positions and players that come many to a message.
#include "engine/core/text.h"
#include "net/enter_my_sight_package.h"
#include "net/messages/movement.h"
#include "net/on_message.h"
#include "net/pos_change_package.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tools/sample_server/message_frames.h"

#include <gmock/gmock.h>

namespace orvane {

// Appends values as they stand in a message.
template <class... T> static void Append(std::vector<uint8_t>& bytes, T... values) {
  const size_t size = (sizeof(T) + ...);
  bytes.resize(bytes.size() + size);
  WireWriter writer(&bytes[bytes.size() - size], static_cast<int>(size));
  writer(values...);
}

class PackedPositions : public testing::Test {
protected:
  ~PackedPositions() override { DestroySingleInstances(); }
  static inline std::vector<std::string> s_moves;
};

TEST_F(PackedPositions, BecomeTheMovementsTheyStandFor) {
  MsgPosChange sent, msg;
  sent.nCharNum = 4;
  Append(sent.szBuff, int16_t(-3), uint8_t(4), int16_t(7), uint8_t(6), int16_t(8), uint8_t(9), int16_t(9), uint8_t(8));
  Append(sent.szBuff, 0.f, 90.f, 0.f, 1.f, 2.f, 3.f);    // direction, position
  Append(sent.szBuff, 1.9f, -1.9f, 0.f, 4.f, 5.f, 3e9f); // start, end
  Append(sent.szBuff, 1.f, 2.f, 3.f, int16_t(-12));      // position, target; type 9 has no body

  s_moves.clear();
  OnMessage<MsgPlayerPosAndDir>([](const auto& move) {
    s_moves.push_back(FormatText("{0} to {1} facing {2}", {move.m_sMsgHead.ID(), move.vPos.z, move.vDir.y}));
  });
  OnMessage<MsgUnPlayerMovingToPos>([](const auto& move) {
    s_moves.push_back(FormatText("{0} from {1} {2} to {3}", {move.m_sMsgHead.ID(), move.fX, move.fY, move.fZ_End}));
  });
  OnMessage<MsgUnPlayerClosingToLockTarget>([](const auto& move) {
    s_moves.push_back(FormatText("{0} after {1}", {move.m_sMsgHead.ID(), move.LockTargetID}));
  });
  LogCapture log;
  ASSERT_EQ(ReadFrame(WriteFrame(sent), msg), nullptr);
  msg.ProcessMsg();
  EXPECT_THAT(s_moves, testing::ElementsAre("-3 to 3 facing 90", "7 from 1 -1 to 2147483647", "9 after -12"));
  EXPECT_TRUE(log.Has("Error CPosChangePackage.MsgType!"));

  CPosChangePackage package;
  msg.szBuff.pop_back();
  EXPECT_FALSE(package.LoadPackMsg(msg)) << "the last body is one byte short";
  int entries = 0;
  for (; !package.IsEmpty(); entries++) package.PopPosChangeInfo();
  EXPECT_EQ(entries, 3);
}

TEST_F(PackedPositions, AreRefusedWhenTheyCannotBeRight) {
  CPosChangePackage package;
  MsgPosChange msg;
  msg.szBuff.resize(8000);
  msg.nCharNum = 201;
  EXPECT_FALSE(package.LoadPackMsg(msg));
  msg.nCharNum = 2;
  msg.szBuff.resize(6); // heads without bodies
  EXPECT_FALSE(package.LoadPackMsg(msg));
  EXPECT_TRUE(package.IsEmpty());
}

TEST(PackedPlayers, FillThePlacesOfTheMessage) {
  MsgPlayerEnterMySight player;
  player.Init(0);
  player.m_sMsgHead.SetID(77);
  player.stCharType = 1;
  MsgEnterMySightPack sent, msg;
  sent.nCharNum = 1;
  const std::string frame = WriteFrame(player);
  sent.szBuff.assign(frame.begin(), frame.end());
  ASSERT_EQ(ReadFrame(WriteFrame(sent), msg), nullptr);

  CEnterMySightPackage package;
  ASSERT_TRUE(package.LoadPackMsg(msg));
  MsgPlayerEnterMySight first = package.PopEnterMySight();
  EXPECT_EQ(first.m_sMsgHead.ID(), 77);
  EXPECT_EQ(first.stCharType, 1);
  EXPECT_EQ(package.PopEnterMySight().stCharType, 0) << "an empty place";
  EXPECT_TRUE(package.IsEmpty());
  msg.nCharNum = 41;
  EXPECT_FALSE(package.LoadPackMsg(msg));
}

} // namespace orvane
