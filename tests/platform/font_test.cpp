// Sizes of printed text: windows lay out their rows by them.
#include "platform/font.h"

#include "platform/glyph.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <cstdlib>
#include <gtest/gtest.h>

using namespace orvane;

TEST(Font, TextIsAsWideAsItsCharacters) {
  EXPECT_FLOAT_EQ(GlyphAdvance(U'武', 20), 20); // Chinese characters are square
  EXPECT_FLOAT_EQ(TextWidth("武林ab", 20), 40 + GlyphAdvance(U'a', 20) + GlyphAdvance(U'b', 20));
  EXPECT_FLOAT_EQ(TextWidth("武林ab", 40), 2 * TextWidth("武林ab", 20));
  EXPECT_LT(GlyphAdvance(U'i', 20), GlyphAdvance(U'W', 20));
  EXPECT_EQ(TextWidth("", 20), 0);
  EXPECT_GT(LineHeight(20), 20);
}

TEST(Font, CharactersStandInsideTheirLine) {
  for (char32_t character : {U'武', U'g', U'W'}) {
    GlyphImage plain = RenderGlyph(character, 40, LetterWeight::Plain, 0);
    EXPECT_GT(plain.height, 10);
    EXPECT_GE(plain.top, 0);
    EXPECT_LE(plain.top + plain.height, static_cast<int>(LineHeight(40)) + 1);
    GlyphImage outline = RenderGlyph(character, 40, LetterWeight::Plain, 2);
    EXPECT_NEAR(outline.width, plain.width + 4, 1);
    EXPECT_NEAR(outline.top, plain.top - 2, 1);
  }
  EXPECT_EQ(RenderGlyph(U' ', 40, LetterWeight::Plain, 0).width, 0);
}

TEST(Font, SizesAreDefinedWithoutAFont) {
  DestroySingleInstances();
  setenv("ORVANE_FONT", "/nowhere/font.ttf", 1);
  LogCapture log;
  EXPECT_FLOAT_EQ(TextWidth("武林ab", 20), 60);
  EXPECT_FLOAT_EQ(LineHeight(20), 24);
  EXPECT_EQ(RenderGlyph(U'a', 20, LetterWeight::Plain, 0).width, 0);
  EXPECT_EQ(log.Count(LogLevel::Warning), 1);
  unsetenv("ORVANE_FONT");
  DestroySingleInstances();
}
