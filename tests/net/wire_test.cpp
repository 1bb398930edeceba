// Fields at their places, texts of fixed width, and what happens at the end of a frame.
#include "net/messages/movement.h"
#include "net/records/battle.h"
#include "net/records/item.h"
#include "tools/sample_server/message_frames.h"

#include <gmock/gmock.h>

namespace orvane {

using testing::ElementsAre;

TEST(Wire, HeaderHasItsFixedPlaces) {
  MsgHeader header;
  header.Init(2022, 0);
  std::vector<uint8_t> bytes(14);
  WireWriter writer(bytes.data(), 14);
  header.Write(writer);
  EXPECT_THAT(bytes, ElementsAre(0, 0, 0, 0, 0, 0xFF, 0xFF, 0xE6, 0x07, 0, 0xFF, 0xFF, 0xFF, 0xFF));

  header.SetMsgLength(20);
  header.Init(2022, 0);
  EXPECT_EQ(header.MsgLength(), 20) << "a length of 0 keeps the old one";
  header.SetID(-5);
  EXPECT_EQ(header.ID(), -5);
}

TEST(Wire, TextsFillTheirFields) {
  struct Case {
    std::string text;
    int width;
    std::string field, readBack;
  };
  using namespace std::string_literals;
  const Case cases[] = {
      {"abc", 8, "abc\0\0\0\0\0"s, "abc"},
      {"abcdefghi", 8, "abcdefgh", "abcdefgh"}, // no zero at its end
      {"", 3, "\0\0\0"s, ""},
      {"abc\0\0"s, 4, "abc\0"s, "abc"},
      {"ab\0c"s, 6, "ab\0c\0\0"s, "ab\0c"s}, // a zero inside is no end
      {"a武", 3, "a\xE6\xAD", "a\uFFFD"},    // cut inside a character
  };
  for (const Case& c : cases) {
    std::string field(c.width, 'x');
    uint8_t* to = reinterpret_cast<uint8_t*>(field.data());
    IntptrToObject::SetString(to, c.width, c.text);
    EXPECT_EQ(field, c.field);
    const uint8_t* from = reinterpret_cast<const uint8_t*>(field.data());
    EXPECT_EQ(IntptrToObject::GetString(from, c.width), c.readBack);
    EXPECT_EQ(from, to) << "both move on by the width";
  }
  const uint8_t* nowhere = nullptr;
  EXPECT_EQ(IntptrToObject::GetString(nowhere, 0), "");
}

TEST(Wire, ValuesMayTravelAsAnotherType) {
  SCharItem item;
  std::vector<uint8_t> bytes(WireSize<SCharItem>);
  bytes[1] = 1; // 256
  WireReader reader(bytes.data(), WireSize<SCharItem>);
  reader.Read(item);
  EXPECT_TRUE(item.bCanUse);

  MsgVerifyPlayerMovingPos move;
  move.vPos = {-7.9f, 3e10f, 5};
  const std::string frame = WriteFrame(move);
  ASSERT_EQ(ReadFrame(frame, move), nullptr);
  EXPECT_EQ(move.vPos, (Vector3{-7, 2147483648.f, 5}));
}

TEST(Wire, NothingIsReadOrWrittenPastTheEnd) {
  SRewardItemsData reward{1, 2, 3};
  const uint8_t bytes[8] = {9, 0, 9, 0, 9, 0, 0, 0};
  WireReader reader(bytes, 7);
  reader.Read(reward);
  EXPECT_NE(reader.Error(), nullptr);
  EXPECT_EQ(reward.usType, 1) << "half a record changes nothing";
  uint8_t one = 7;
  reader.Read(one);
  EXPECT_EQ(one, 7) << "nor is anything read after the first fault";

  uint8_t room[8] = {};
  WireWriter writer(room, 7);
  writer.Write(reward);
  EXPECT_NE(writer.Error(), nullptr);
  EXPECT_THAT(room, testing::Each(0));
}

TEST(Wire, PackedCountersAreTakenApart) {
  SMapLevelsData sent, level;
  sent.n64AllCnt = 10 * (int64_t(1) << 32) + 3 * 65536 + 65535;
  sent.n64WinCnt = 0xFFFF0002;
  std::vector<uint8_t> bytes(WireSize<SMapLevelsData>);
  WireWriter writer(bytes.data(), WireSize<SMapLevelsData>);
  writer.Write(sent);
  WireReader reader(bytes.data(), WireSize<SMapLevelsData>);
  reader.Read(level);
  EXPECT_THAT((std::vector{level.nFightCnt, level.nFightBossCnt, level.nFightEBossCnt}), ElementsAre(10, 3, -1));
  EXPECT_THAT((std::vector{level.nWinCnt, level.nBossWinCnt, level.nEBossWinCnt}), ElementsAre(0, -1, 2));
}

} // namespace orvane
