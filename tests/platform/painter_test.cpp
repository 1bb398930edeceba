// What a draw list looks like, seen by its pixels.
#include "platform/face.h"
#include "platform/files.h"
#include "platform/font.h"
#include "platform/texture.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

const uint32_t kBlack = 0xFF000000, kRed = 0xFFFF0000, kGreen = 0xFF00FF00, kBlue = 0xFF0000FF, kWhite = 0xFFFFFFFF;

class PainterTest : public testing::Test {
protected:
  uint32_t At(int x, int y) const { return m_picture.pixels[static_cast<size_t>(y * m_picture.width + x)]; }
  void Paint(const DrawList& list) { m_picture = m_face->Capture(list); }
  int Lit(Rect area) const {
    int count = 0;
    for (int y = 0; y < m_picture.height; y++)
      for (int x = 0; x < m_picture.width; x++)
        count += At(x, y) != kBlack && area.Contains({static_cast<float>(x), static_cast<float>(y)});
    return count;
  }

  TempFolders m_folders;
  std::unique_ptr<Face> m_face = OpenHeadless(100, 60);
  Picture m_picture;
};

// The bytes of an image file.
std::string PngOf(const Picture& picture) {
  EXPECT_TRUE(SavePng(picture, TemporaryFolder().Path("picture.png")));
  return TemporaryFolder().Read("picture.png").value_or("");
}

const DrawCommand kPopClip{.kind = DrawCommand::PopClip};

DrawCommand Box(Rect rect, Color color = {}) { return {.rect = rect, .color = color}; }
DrawCommand PushClip(Rect rect) { return {.kind = DrawCommand::PushClip, .rect = rect}; }

} // namespace

TEST_F(PainterTest, LaterCommandsCoverEarlierOnes) {
  Paint(
      {Box({10, 10, 20, 20}, {1, 0, 0, 1}), Box({20, 10, 20, 20}, {0, 0, 1, 1}), Box({10, 10, 5, 5}, {0, 0, 0, 0.5f})});
  EXPECT_EQ(At(9, 10), kBlack);
  EXPECT_EQ(At(19, 29), kRed);
  EXPECT_EQ(At(20, 10), kBlue);
  EXPECT_EQ(At(39, 29), kBlue);
  EXPECT_EQ(At(40, 29), kBlack);
  EXPECT_NEAR(At(12, 12) >> 16 & 0xFF, 128, 1);
}

TEST_F(PainterTest, ClipsNestAndEnd) {
  const Rect all{0, 0, 100, 60};
  Paint({PushClip({10, 10, 40, 40}), PushClip({30, 0, 70, 20}), Box(all, {1, 0, 0, 1}), kPopClip,
         Box({10, 30, 90, 10}, {0, 0, 1, 1}), PushClip({60, 0, 40, 60}), Box(all), kPopClip, kPopClip, kPopClip,
         Box({90, 50, 20, 20}, {0, 1, 0, 1})});
  EXPECT_EQ(At(30, 10), kRed);
  EXPECT_EQ(At(49, 19), kRed);
  EXPECT_EQ(At(29, 10), kBlack);
  EXPECT_EQ(At(30, 20), kBlack);
  EXPECT_EQ(At(49, 30), kBlue);
  EXPECT_EQ(At(50, 30), kBlack);
  EXPECT_EQ(At(70, 30), kBlack); // two clips without a common part show nothing
  EXPECT_EQ(At(99, 59), kGreen);
}

// A page that covers the whole screen hides what lies below, which is then not painted.
TEST_F(PainterTest, OnlyAWholeOpaquePageHidesWhatLiesBelow) {
  const Rect all{0, 0, 100, 60};
  Picture veil{2, 2, std::vector(4, kBlue)};
  veil.pixels[3] = 0;
  SetTexture("veil", PngOf(veil));
  SetTexture("page", PngOf({2, 2, std::vector(4, kBlue)}));
  const auto sprite = [&](const char* name) {
    return DrawCommand{.kind = DrawCommand::Sprite, .rect = all, .name = name};
  };
  Paint({Box(all, {1, 0, 0, 1}), sprite("page"), Box({0, 0, 10, 10}, {0, 1, 0, 1})});
  EXPECT_EQ(At(5, 5), kGreen);
  EXPECT_EQ(At(90, 50), kBlue);
  Paint({Box(all, {1, 0, 0, 1}), sprite("veil")});
  EXPECT_EQ(At(90, 50), kRed);
  Paint({Box(all, {1, 0, 0, 1}), PushClip({0, 0, 50, 60}), sprite("page"), kPopClip});
  EXPECT_EQ(At(10, 50), kBlue);
  EXPECT_EQ(At(90, 50), kRed);
}

TEST_F(PainterTest, CornersOfASpriteDoNotStretch) {
  // Red corners on the left, blue ones on the right, green between.
  Picture frame{6, 6, std::vector(36, kGreen)};
  for (int y : {0, 1, 4, 5})
    for (int x : {0, 1}) {
      frame.pixels[static_cast<size_t>(y * 6 + x)] = kRed;
      frame.pixels[static_cast<size_t>(y * 6 + x + 4)] = kBlue;
    }
  SetTexture("frame", PngOf(frame));
  DrawCommand sprite{.kind = DrawCommand::Sprite, .rect = {10, 10, 60, 30}, .name = "frame", .border = {2, 2}};
  Paint({sprite});
  EXPECT_EQ(At(10, 10), kRed);
  EXPECT_EQ(At(11, 39), kRed);
  EXPECT_EQ(At(12, 11), kGreen);
  EXPECT_EQ(At(67, 10), kGreen);
  EXPECT_EQ(At(68, 11), kBlue);
  EXPECT_EQ(At(69, 39), kBlue);
  EXPECT_EQ(At(40, 25), kGreen);

  sprite.cornerScale = 2; // on a screen with twice the pixels
  Paint({sprite});
  EXPECT_EQ(At(13, 13), kRed);
  EXPECT_EQ(At(14, 13), kGreen);
  EXPECT_EQ(At(66, 36), kBlue);
  sprite.cornerScale = 1;

  sprite.mirrored = true;
  sprite.color = {1, 1, 0, 1};
  Paint({sprite});
  EXPECT_EQ(At(10, 10), kBlack); // the blue corner without its blue
  EXPECT_EQ(At(69, 39), kRed);

  sprite.mirrored = false;
  sprite.border = {};
  sprite.source = {4, 0, 2, 2};
  sprite.color = {};
  Paint({sprite});
  EXPECT_EQ(At(40, 25), kBlue);
  sprite.gray = true;
  Paint({sprite});
  const uint32_t gray = At(40, 25) & 0xFF;
  EXPECT_EQ(At(40, 25), 0xFF000000 | gray << 16 | gray << 8 | gray);
}

TEST_F(PainterTest, ATextureCanComeChangeAndGo) {
  const DrawCommand sprite{.kind = DrawCommand::Sprite, .rect = {0, 0, 100, 60}, .name = "late"};
  Paint({sprite});
  const uint32_t missing = At(50, 50);
  EXPECT_NE(missing, kBlack);
  EXPECT_GT(Lit({2, 1, 40, 14}), 0);
  SetTexture("late", PngOf({1, 1, {kRed}}));
  Paint({sprite});
  EXPECT_EQ(At(50, 50), kRed);
  SetTexture("late", PngOf({1, 1, {kBlue}}));
  Paint({sprite});
  EXPECT_EQ(At(50, 50), kBlue);
  LogCapture log;
  SetTexture("late", "no image");
  Paint({sprite});
  Paint({sprite});
  EXPECT_EQ(At(50, 50), missing);
  EXPECT_EQ(log.Count(LogLevel::Warning), 1);
  SetTexture("late", "");
  Paint({sprite});
  EXPECT_EQ(At(50, 50), missing);
}

TEST_F(PainterTest, TextFillsThePlaceThatItsSizePromises) {
  DrawCommand text{.kind = DrawCommand::Text, .rect = {10, 10, 0, 0}, .name = "武林 g", .size = 20};
  Paint({text});
  const Rect place{10, 10, TextWidth(text.name, 20), LineHeight(20)};
  EXPECT_GT(Lit({10, 10, 20, 24}), 50);
  EXPECT_GT(Lit({30, 10, 20, 24}), 50);
  EXPECT_EQ(Lit({0, 0, 100, 60}), Lit(place));

  const int plain = Lit(place);
  text.outline = {1, 0, 0, 1};
  Paint({text});
  EXPECT_GT(Lit({0, 0, 100, 60}), plain * 5 / 4);
}

TEST_F(PainterTest, TurnsGoAboutTheMiddle) {
  DrawCommand bar = Box({30, 25, 40, 10});
  bar.turn = 90;
  Paint({bar});
  EXPECT_EQ(At(50, 12), kWhite);
  EXPECT_EQ(At(50, 47), kWhite);
  EXPECT_EQ(At(35, 30), kBlack);
}

TEST_F(PainterTest, BrokenNumbersDrawNothing) {
  const float nan = std::nanf("");
  DrawCommand turned = Box({10, 10, nan, 10});
  turned.turn = 45;
  Paint({Box({nan, 0, 50, 50}),
         turned,
         {.kind = DrawCommand::Text, .rect = {nan, 0, 0, 0}, .name = "a", .size = nan},
         PushClip({nan, 0, nan, 60}),
         kPopClip});
  EXPECT_EQ(Lit({0, 0, 100, 60}), 0);
}
