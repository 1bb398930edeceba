// A window's picture that is only painted where it has changed looks like one that is painted whole.
#include "platform/kept_page.h"

#include "platform/drawing/graphics_context.h"
#include "platform/painter.h"
#include "platform/texture.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

using namespace orvane;

namespace {

constexpr int kWidth = 200, kHeight = 150;

class KeptPageTest : public testing::Test {
protected:
  void SetUp() override {
    m_context = OpenGraphicsWithoutDisplay();
    ASSERT_TRUE(m_context);
    m_painter = std::make_unique<Painter>();
    m_page = std::make_unique<KeptPage>(false);
  }
  Picture Shown() const { return ReadFramebuffer(m_page->Framebuffer(), kWidth, kHeight); }
  bool Update(const DrawList& list) { return m_page->Update(*m_painter, list, kWidth, kHeight); }

  std::unique_ptr<GraphicsContext> m_context;
  std::unique_ptr<Painter> m_painter;
  std::unique_ptr<KeptPage> m_page;
};

Rect AnyPlace() {
  const auto any = [](int most) { return static_cast<float>(std::rand() % (most * 4)) / 4; };
  return {any(kWidth) - 20, any(kHeight) - 20, any(80), any(60)};
}

// Half seen through, so that what is painted twice or not cleared shows.
DrawCommand AnyCommand() {
  const float part = static_cast<float>(std::rand() % 256) / 255;
  DrawCommand command{.rect = AnyPlace(), .color = {part, 1 - part, 0.5f, std::rand() % 2 ? 1.f : 0.5f}};
  if (std::rand() % 3 == 0) {
    command.kind = DrawCommand::Text;
    command.name = "侠客 gy";
    command.size = static_cast<float>(10 + std::rand() % 20);
    command.outline = {1, 1, 1, 1};
  }
  if (std::rand() % 4 == 0) command.turn = static_cast<float>(std::rand() % 360);
  return command;
}

} // namespace

TEST_F(KeptPageTest, LooksAsIfItWerePaintedWhole) {
  std::srand(7);
  DrawList list;
  for (int i = 0; i < 30; i++) list.push_back(AnyCommand());
  list[10] = {.kind = DrawCommand::PushClip, .rect = {30.5f, 20.25f, 120, 90}};
  list[20] = {.kind = DrawCommand::PopClip};
  for (int frame = 0; frame < 200; frame++) {
    const size_t changed = static_cast<size_t>(std::rand()) % list.size();
    if (changed != 10 && changed != 20) list[changed] = AnyCommand();
    if (frame % 50 == 49)
      list[5] = {.rect = {0, 0, kWidth, kHeight}, .color = {0, 0, 1, 1}}; // a page over all before it
    Update(list);
    const Picture shown = Shown(), whole = m_painter->Capture(list, kWidth, kHeight);
    const auto differs = std::ranges::mismatch(shown.pixels, whole.pixels).in1 - shown.pixels.begin();
    ASSERT_TRUE(shown.pixels == whole.pixels)
        << "frame " << frame << ", from " << differs % kWidth << ", " << differs / kWidth;
  }
  EXPECT_FALSE(Update(list));
  SetTexture("late", "no image");
  EXPECT_TRUE(Update(list));
}

// What the processor paints waits a moment while it only turns slowly, but not for what the player does.
TEST_F(KeptPageTest, OnlyWhatStirsWaits) {
  KeptPage page(true);
  DrawList list{{.rect = {0, 0, kWidth, kHeight}}, {.rect = {20, 20, 30, 30}}};
  const auto update = [&] { return page.Update(*m_painter, list, kWidth, kHeight); };
  EXPECT_TRUE(update());
  list[1].turn += 0.2f;
  EXPECT_FALSE(update());
  list[1].rect.x += 1;
  EXPECT_TRUE(update());
  list[1].turn += 2;
  EXPECT_TRUE(update());
}

TEST_F(KeptPageTest, BehindMistAllWaitsButNewImagesAndSizes) {
  KeptPage page(true);
  const DrawCommand mist{.rect = {0, 0, kWidth, kHeight}, .color = {1, 1, 1, 0.7f}};
  DrawList list{{.rect = {0, 0, kWidth, kHeight}}, {.rect = {20, 20, 30, 30}}, mist, {.rect = {50, 50, 30, 30}}};
  const auto update = [&](int width) { return page.Update(*m_painter, list, width, kHeight); };
  EXPECT_TRUE(update(kWidth));
  list[1].rect.x += 5;
  EXPECT_FALSE(update(kWidth));
  list.insert(list.begin(), list[1]);
  EXPECT_FALSE(update(kWidth)) << "somebody has come there";
  SetTexture("arrived", "no image");
  EXPECT_TRUE(update(kWidth));
  EXPECT_TRUE(update(kWidth + 1));
  list.back().rect.x += 5;
  EXPECT_TRUE(update(kWidth + 1));
}

// A world below a page, or a figure below one beside it, costs nothing, however much goes on there.
TEST_F(KeptPageTest, WhatIsHiddenIsNotPainted) {
  const Rect screen{0, 0, kWidth, kHeight}, half{0, 0, kWidth / 2, kHeight};
  const DrawCommand world{.kind = DrawCommand::Scene, .rect = screen}, page{.rect = screen};
  const DrawCommand figure{.kind = DrawCommand::Scene, .rect = {10, 10, 50, 60}}, name{.rect = {20, 20, 30, 5}};
  const DrawCommand clip{.kind = DrawCommand::PushClip, .rect = half}, end{.kind = DrawCommand::PopClip};
  EXPECT_TRUE(Update({world, page, figure}));
  EXPECT_TRUE(Update({world, page, figure})) << "it moves";
  EXPECT_TRUE(Update({world, page, figure, clip, page, end}));
  EXPECT_FALSE(Update({world, page, figure, clip, page, end}));
  EXPECT_FALSE(Update({world, name, page, figure, clip, page, end})) << "somebody has come";
  EXPECT_TRUE(Update({world, name, page, figure}));
  EXPECT_TRUE(Update({world, name}));
}

TEST(ChangedPartsTest, AreWhereSomethingMoves) {
  const Rect screen{0, 0, 1000, 1000};
  const DrawCommand world{.kind = DrawCommand::Scene, .rect = screen}, page{.rect = screen};
  const DrawCommand figure{.kind = DrawCommand::Scene, .rect = {100, 200, 50, 60}, .turn = 30}; // drawn upright
  EXPECT_EQ(ChangedParts({page, figure}, {page, figure}, screen), std::vector<Rect>({{99, 199, 52, 62}}));
  EXPECT_EQ(ChangedParts({world, figure}, {world, figure}, screen), std::vector{screen});
  EXPECT_TRUE(ChangedParts({page}, {page}, screen).empty());
  EXPECT_EQ(ChangedParts({page, page}, {world, page, page}, screen), std::vector{screen});
}
