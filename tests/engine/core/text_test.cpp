// Cutting, number reading and formats of texts that come from content.
#include "engine/core/number.h"
#include "engine/core/text.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(Text, SplitKeepsEmptyPieces) {
  using Pieces = std::vector<std::string_view>;
  // An empty text is one empty piece, so the result has a first element even here.
  EXPECT_EQ(Split("", '|'), Pieces({""}));
  EXPECT_EQ(Split("a||b|", '|'), Pieces({"a", "", "b", ""}));
  // The separator counts only as a whole, so the single colon stays.
  EXPECT_EQ(Split("a::b:c", "::"), Pieces({"a", "b:c"}));
}

TEST(Text, NumbersAreReadWholeOrNotAtAll) {
  EXPECT_EQ(ParseNumber<int32_t>(" +5 "), 5);
  EXPECT_EQ(ParseNumber<int32_t>("-7"), -7);
  EXPECT_EQ(ParseNumber<uint32_t>("4294967295"), 4294967295u);
  EXPECT_EQ(ParseNumber<float>("1.5e1"), 15.0f);
  // 2147483648 is one more than int32_t holds. It is refused, not cut down to the limit as
  // Saturate would do.
  for (const char* bad : {"", " ", "12abc", "+-5", "2147483648", "1.5"}) EXPECT_FALSE(ParseNumber<int32_t>(bad)) << bad;
  for (const char* bad : {"inf", "nan", "1e99", ","}) EXPECT_FALSE(ParseNumber<float>(bad)) << bad;
}

TEST(Text, FormatsFromContentNeverFail) {
  EXPECT_EQ(FormatText("{1}级{0}", {"剑", 12}), "12级剑");
  // There is only argument 0, so {2} stays as written, as do the braces that form no placeholder.
  EXPECT_EQ(FormatText("{2} {x} { {0", {"a"}), "{2} {x} { {0");
  // Doubled braces are no escape: the inner {0} is replaced and the outer pair stays.
  EXPECT_EQ(FormatText("{{0}}", {1.5f}), "{1.5}");
}

TEST(Text, BrokenUtf8ReadsAsReplacementCharacters) {
  const auto read = [](std::string_view text) {
    std::u32string points;
    // NextCodePoint moves pos itself and must advance on broken bytes too, or this loop would
    // never end.
    for (size_t pos = 0; pos < text.size();) points += NextCodePoint(text, pos);
    return points;
  };
  EXPECT_EQ(read("a剑\xF0\x9F\x98\x80"), U"a剑\U0001F600");
  // A sequence that is valid but cut short gives one replacement character. Bytes that can't begin
  // a valid sequence give one each, as the next two cases show.
  EXPECT_EQ(read("\xE5\x89"), U"\uFFFD");
  EXPECT_EQ(read("\xC0\x80z"), U"\uFFFD\uFFFDz");
  EXPECT_EQ(read("\xED\xA0\x80"), U"\uFFFD\uFFFD\uFFFD");
}

TEST(Number, ConversionsStopAtTheEnds) {
  // A plain cast of a float outside the range is undefined behaviour in C++, hence the stop at the
  // limit.
  EXPECT_EQ(Saturate<int32_t>(3e10f), 2147483647);
  EXPECT_EQ(Saturate<int32_t>(-3e10), -2147483647 - 1);
  EXPECT_EQ(Saturate<uint8_t>(-3), 0);
  EXPECT_EQ(Saturate<uint8_t>(300), 255);
  EXPECT_EQ(Saturate<int16_t>(70000u), 32767);
  EXPECT_EQ(Saturate<int8_t>(-200LL), -128);
  EXPECT_EQ(Saturate<int32_t>(-2.9f), -2);
  // Adding beyond the largest value goes on at the smallest one, which plain signed addition
  // doesn't promise.
  EXPECT_EQ(WrapAdd<int32_t>(2147483647, 1), -2147483647 - 1);
}
