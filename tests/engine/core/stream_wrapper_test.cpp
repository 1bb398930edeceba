// The bytes of the engine's binary files, and what happens when there are too few of them.
#include "engine/core/stream_wrapper.h"

#include <gtest/gtest.h>

#include <limits>

using namespace orvane;
using namespace std::string_view_literals;

TEST(StreamWrapper, WritesLittleEndianWithoutGaps) {
  // The sv suffix keeps zero bytes inside a literal, where a plain literal would end at the first
  // one. The lowest byte comes first: 258 is 0x0102 and gives 02 01. A string is its length in
  // four bytes and then its text, with no closing zero.
  const struct {
    void (*write)(StreamWrapper&);
    std::string_view bytes;
  } cases[] = {
      {[](StreamWrapper& s) { s.WriteByte(200); }, "\xC8"sv},
      {[](StreamWrapper& s) { s.WriteBool(true); }, "\x01"sv},
      {[](StreamWrapper& s) { s.WriteUShort(258); }, "\x02\x01"sv},
      {[](StreamWrapper& s) { s.WriteInt(-1); }, "\xFF\xFF\xFF\xFF"sv},
      {[](StreamWrapper& s) { s.WriteLong(-2); }, "\xFE\xFF\xFF\xFF\xFF\xFF\xFF\xFF"sv},
      {[](StreamWrapper& s) { s.WriteFloat(1.0f); }, "\0\0\x80\x3F"sv},
      {[](StreamWrapper& s) { s.WriteDouble(1.0); }, "\0\0\0\0\0\0\xF0\x3F"sv},
      {[](StreamWrapper& s) { s.WriteString("abc"); }, "\x03\0\0\0abc"sv},
      {[](StreamWrapper& s) { s.WriteString(""); }, "\0\0\0\0"sv},
  };
  for (const auto& c : cases) {
    std::string bytes;
    StreamWrapper stream(bytes);
    c.write(stream);
    EXPECT_EQ(bytes, c.bytes);
  }
}

TEST(StreamWrapper, ReadsBackWhatItWrote) {
  std::string bytes;
  StreamWrapper stream(bytes);
  stream.WriteVector2({1, 2});
  stream.WriteVector3({3, 4, 5});
  stream.WriteVector4(Quaternion{0.5f, 0.25f, 0, 1});
  stream.WriteColor({0, 0.5f, 1, 0.75f});
  stream.WriteString("剑");
  // This is above the largest int32_t, so a detour through a signed number would show.
  stream.WriteUInt(4000000000u);
  // Two, three and four floats, four more for the color, then a length of 4 bytes, the 3 UTF-8
  // bytes of the character and the number.
  ASSERT_EQ(bytes.size(), 8u + 12 + 16 + 16 + 4 + 3 + 4);

  // Reading and writing share one position, which stands at the end after the writes.
  stream.Seek(0);
  Vector2 v2;
  Vector3 v3;
  Quaternion rotation;
  Color color;
  std::string text;
  uint32_t number;
  stream.ReadVector2(v2);
  stream.ReadVector3(v3);
  stream.ReadVector4(rotation);
  stream.ReadColor(color);
  EXPECT_TRUE(stream.ReadString(text));
  // The number readers return how many bytes they got, and the value comes back through the
  // argument.
  EXPECT_EQ(stream.ReadUInt(number), 4);
  EXPECT_EQ(v2, (Vector2{1, 2}));
  EXPECT_EQ(v3, (Vector3{3, 4, 5}));
  EXPECT_EQ(rotation, (Quaternion{0.5f, 0.25f, 0, 1}));
  EXPECT_EQ(color, (Color{0, 0.5f, 1, 0.75f}));
  EXPECT_EQ(text, "剑");
  EXPECT_EQ(number, 4000000000u);
  EXPECT_FALSE(stream.Failed());
}

TEST(StreamWrapper, MissingBytesReadAsZero) {
  StreamWrapper stream("\x01\x02"sv);
  int32_t value = 77;
  // Two of four bytes are there. The absent upper ones count as zero, so 01 02 becomes 0x00000201
  // and the old 77 is fully replaced.
  EXPECT_EQ(stream.ReadInt(value), 2);
  EXPECT_EQ(value, 0x0201);
  EXPECT_TRUE(stream.Failed());
  EXPECT_EQ(stream.ReadInt(value), 0);
  EXPECT_EQ(value, 0);

  // A stream without a buffer answers -1, which sets it apart from a stream that is merely at its
  // end and answers 0.
  StreamWrapper none;
  std::string text;
  EXPECT_EQ(none.ReadInt(value), -1);
  EXPECT_EQ(none.ReadFloat(), -1.0f);
  EXPECT_FALSE(none.ReadString(text));
  EXPECT_FALSE(none.WriteString("a"));
}

TEST(StreamWrapper, LengthsBeyondTheEndAreRefused) {
  // The first length asks for 4 bytes where 3 are left, the second for about 2 GB. Both clear the
  // old text and move to the end, so that later reads find nothing.
  for (std::string_view bytes : {"\x04\0\0\0abc"sv, "\xFF\xFF\xFF\x7F"sv}) {
    StreamWrapper stream(bytes);
    std::string text = "old";
    EXPECT_FALSE(stream.ReadString(text));
    EXPECT_EQ(text, "");
    EXPECT_TRUE(stream.Failed());
    EXPECT_EQ(stream.GetOffset(), stream.Length());
  }
  // A count is accepted only if that many records fit into the rest: 2 records of 2 bytes need the
  // 4 bytes of abcd, and abc is too short. In the third case the product exceeds 32 bits, and the
  // last count is -1.
  const struct {
    std::string_view bytes;
    int32_t recordSize, count;
  } counts[] = {{"\x02\0\0\0abcd"sv, 2, 2},
                {"\x02\0\0\0abc"sv, 2, 0},
                {"\xFF\xFF\xFF\x7F"sv, 0x7FFFFFFF, 0},
                {"\xFF\xFF\xFF\xFF"sv, 1, 0}};
  for (const auto& c : counts) {
    StreamWrapper stream(c.bytes);
    EXPECT_EQ(stream.ReadCount(c.recordSize), c.count);
    EXPECT_EQ(stream.Failed(), c.count == 0);
  }
}

TEST(StreamWrapper, MovesOnlyToPlacesInside) {
  constexpr int64_t kMax = std::numeric_limits<int64_t>::max();
  StreamWrapper stream("abcdef"sv);
  stream.Offset(2);
  EXPECT_EQ(stream.GetOffset(), 2);
  // From position 2 of 6 these would lead to 6, to -1 and beyond both ends of int64_t. Even the
  // end itself is refused, and a refused move leaves the position alone.
  for (int64_t refused : {int64_t{4}, int64_t{-3}, kMax, -kMax - 1}) {
    stream.Offset(refused);
    EXPECT_EQ(stream.GetOffset(), 2) << refused;
  }
  EXPECT_EQ(stream.GetBytes(0, 7).data(), nullptr);
  EXPECT_EQ(stream.GetBytes(-1, 2).data(), nullptr);
  EXPECT_EQ(stream.GetBytes(1, kMax).data(), nullptr);
  // A length of zero is refused like a range outside, so callers can't tell an empty range from a
  // wrong one.
  EXPECT_EQ(stream.GetBytes(1, 0).data(), nullptr);
  EXPECT_EQ(stream.GetOffset(), 2);
  EXPECT_EQ(stream.GetBytes(0, stream.Length()), "abcdef");
  // Only a successful GetBytes moves the position, to just behind the bytes it returned.
  EXPECT_EQ(stream.GetOffset(), 6);
}

TEST(StreamWrapper, AnArrayDoesNotGrow) {
  // The stream is told of 6 bytes, and the seventh shows whether it writes past them. After the
  // first number 2 bytes are left, so the second is dropped whole instead of being written in
  // part.
  char bytes[7] = {};
  StreamWrapper stream(bytes, 6);
  stream.WriteInt(1);
  stream.WriteInt(-1);
  EXPECT_TRUE(stream.Failed());
  EXPECT_EQ(std::string_view(bytes, 7), "\x01\0\0\0\0\0\0"sv);

  // The four bytes would have room for the number, but a stream over a string_view can't be
  // written.
  StreamWrapper readOnly("abcd"sv);
  readOnly.WriteInt(1);
  EXPECT_TRUE(readOnly.Failed());
}
