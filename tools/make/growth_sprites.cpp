#include "tools/make/growth_sprites.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kWhite{1, 1, 1, 1}, kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440),
                                       kCard = InkColor(0xFBF6E9);
static const Color kWood = InkColor(0x6E4B36), kSilk = InkColor(0xC9B083), kSeal = InkColor(0xB23A2B),
                   kGold = InkColor(0xD9A13B);

static void Ring(InkCanvas& canvas, Vector2 middle, float radius, float thickness, Color color) {
  canvas.Wash({middle.x - radius - 4, middle.y - radius - 4, radius * 2 + 8, radius * 2 + 8}, color,
              [=](float x, float y) {
                const float off = std::abs(std::hypot(x - middle.x, y - middle.y) - radius) - thickness / 2;
                return 1 - Smooth(-0.6f, 0.6f, off);
              });
}

// --- Scrolls, one for each skill ---

static void PaintScroll(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const Rect paper{17, 9, all.width - 34, all.height - 20};
  Block(canvas, {paper.x - 4, paper.y + 6, paper.width + 8, paper.height + 2}, 6, Thin(kInk, 0.3f), 5);
  Block(canvas, paper, 1, kSilk);
  for (const float y : {paper.y, paper.y + paper.height})
    Block(canvas, {paper.x, y - 0.7f, paper.width, 1.4f}, 0, kSepia);
  Block(canvas, {paper.x + 24, paper.y + 7, paper.width - 48, paper.height - 14}, 1, Thin(kSepia, 0.7f));
  Block(canvas, {paper.x + 25, paper.y + 8, paper.width - 50, paper.height - 16}, 1, kCard);
  canvas.Wash(
      {paper.x + 25, paper.y + 8, paper.width - 50, paper.height - 16}, Thin(kSilk, 0.34f), [=](float x, float) {
        return 1 - Smooth(0, 40, std::min(x - paper.x - 25, paper.x + paper.width - 25 - x)); // it wants to roll up
      });
  for (const float x : {7.0f, all.width - 21}) {
    Rod(canvas, {x + 3.4f, 3, 7.2f, all.height - 8}, kGold);
    Rod(canvas, {x, 12, 14, all.height - 26}, kWood);
  }
}

static void PaintRolledScroll(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.height / 2 - 2;
  Block(canvas, {30, middle - 4, all.width - 60, 34}, 12, Thin(kInk, 0.32f), 6);
  Rod(canvas, {6, middle - 6, all.width - 12, 12}, kGold);
  Rod(canvas, {20, middle - 11, all.width - 40, 22}, kWood);
  Rod(canvas, {36, middle - 25, all.width - 72, 50}, InkColor(0xF1E7CF), 0.34f);
  for (const float x : {38.0f, all.width - 56})
    canvas.Wash({x, middle - 25, 18, 50}, Thin(kWood, 0.42f), [](float, float) { return 1.0f; });
}

// --- The tower, a storey for each row ---

// From a ridge down to wider eaves, whose corners rise. Widths are those of one half.
struct TowerRoof {
  float middle, top, eaves, ridge, width, lift;

  // A place on it: how far to the side, and how far down.
  Vector2 At(float side, float down) const {
    const float steep = 1 - std::pow(1 - down, 1.8f), reach = (ridge + (width - ridge) * down) / width;
    return {middle + side * reach * width,
            std::lerp(top, eaves, steep) - lift * down * std::pow(std::abs(side) * reach, 4.0f)};
  }
  std::vector<BrushPoint> Line(Vector2 from, Vector2 to, float radius) const { // between two places
    std::vector<BrushPoint> line;
    for (int i = 0; i <= 12; i++) {
      const float part = static_cast<float>(i) / 12;
      const Vector2 at = At(std::lerp(from.x, to.x, part), std::lerp(from.y, to.y, part));
      line.push_back({at.x, at.y, radius});
    }
    return line;
  }
};

static void PaintRoof(InkCanvas& canvas, const TowerRoof& roof) {
  std::vector<Vector2> shape;
  for (const auto& [from, to] :
       {std::pair<Vector2, Vector2>{{-1, 0}, {-1, 1}}, {{-1, 1}, {1, 1}}, {{1, 1}, {1, 0}}, {{1, 0}, {-1, 0}}})
    for (const BrushPoint& point : roof.Line(from, to, 0)) shape.push_back({point.x, point.y});
  canvas.Shape(shape, InkColor(0x5D666B), 0.3f);
  const int tiles = static_cast<int>(roof.width / 7);
  for (int i = 1 - tiles; i < tiles; i++) {
    const float side = static_cast<float>(i) / static_cast<float>(tiles);
    canvas.Stroke(roof.Line({side, 0.04f}, {side, 1}, 0.9f), Thin(kInk, 0.42f));
  }
  for (const float side : {-1.0f, 1.0f}) canvas.Stroke(roof.Line({side, 0}, {side, 1}, 1.8f), kInk);
  canvas.Stroke(roof.Line({-1, 1}, {1, 1}, 2.2f), kInk);
  canvas.Stroke(roof.Line({-1, 0}, {1, 0}, 3), kInk);
}

static void PaintStorey(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, top = 44, floor = all.height - 15;
  const float left = 62, right = all.width - 62;
  Block(canvas, {left, top, right - left, floor - top}, 0, InkColor(0xF3EAD8));
  canvas.Wash({left, top, right - left, 34}, Thin(kInk, 0.44f),
              [=](float, float y) { return 1 - Smooth(top, top + 33, y); }); // below the eaves
  for (const float side : {-1.0f, 1.0f}) {                                   // windows with light behind the paper
    const Rect window{middle + side * 196 - 38, top + 24, 76, floor - top - 38};
    Block(canvas, {window.x - 3, window.y - 3, window.width + 6, window.height + 6}, 1, InkColor(0x6E5341));
    Block(canvas, window, 0, InkColor(0xE9C888));
    Disc(canvas, {window.x + 38, window.y + 30}, 34, Thin(InkColor(0xFFF0C4), 0.8f), 22);
    for (int i = 1; i < 4; i++)
      Block(canvas, {window.x + static_cast<float>(i) * 19 - 1, window.y, 2, window.height}, 0, InkColor(0x7A5B46));
    for (int i = 1; i < 3; i++)
      Block(canvas, {window.x, window.y + window.height * static_cast<float>(i) / 3 - 1, window.width, 2}, 0,
            InkColor(0x7A5B46));
  }
  for (const float x : {left, middle - 142, middle + 142, right})
    canvas.Stroke({{x, top, 4.4f}, {x, floor, 4.8f}}, InkColor(0x8E3B2E));
  Block(canvas, {left - 16, floor - 2, right - left + 32, 10}, 1, InkColor(0x8E3B2E)); // the gallery
  canvas.Stroke({{left - 16, floor + 9, 1.4f}, {middle, floor + 9, 1.6f}, {right + 16, floor + 9, 1.4f}}, kInk);
  PaintRoof(canvas, {middle, 5, 54, middle - 78, middle - 5, 26});
}

// The rock that the tower stands on, with steps up to its door. It is lost in mist below.
static void PaintRock(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2;
  const auto inside = [=](float x, float y) {
    const float edge = 8 + 52 * Smooth(250, 352, std::abs(x - middle)) + (Cloud(x * 0.03f, 5, 3) - 0.5f) * 26;
    return Smooth(-1.5f, 1.5f, y - edge);
  };
  const auto mist = [=](float y) { return 1 - Smooth(60, all.height - 4, y); };
  canvas.Wash(all, InkColor(0xB9B8AC), [=](float x, float y) { return inside(x, y) * mist(y); });
  canvas.Wash(all, InkColor(0x55605F), [=](float x, float y) { // clefts run down
    const float cleft = Cloud(x * 0.035f + y * 0.006f, y * 0.008f + 9, 4);
    return inside(x, y) * mist(y) * 0.85f * Smooth(0.46f, 0.7f, cleft);
  });
  Block(canvas, {middle - 282, 2, 564, 15}, 1, kInk);
  Block(canvas, {middle - 280, 3, 560, 12}, 1, InkColor(0xC3C1B6));
  for (int i = 0; i < 5; i++) {
    const float step = static_cast<float>(i), half = 62 + step * 9, y = 15 + step * 13;
    Block(canvas, {middle - half - 1.4f, y, 2 * half + 2.8f, 14.4f}, 1, Thin(kInk, 0.8f));
    Block(canvas, {middle - half, y + 1, 2 * half, 6}, 0, InkColor(0xDDD9CC));
    Block(canvas, {middle - half, y + 7, 2 * half, 6}, 0, InkColor(0xA9A79C));
  }
}

static void PaintSpire(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2;
  PaintRoof(canvas, {middle, 62, all.height - 8, 12, middle - 5, 30});
  canvas.Stroke({{middle, 6, 1.4f}, {middle, 68, 4.4f}}, kGold);
  for (const float y : {26.0f, 38.0f, 50.0f})
    canvas.Stroke({{middle - y * 0.26f, y, 2.4f}, {middle + y * 0.26f, y, 2.4f}}, kGold);
}

// A band across the window, soft above and below only.
static void PaintFog(InkCanvas& canvas) {
  const float half = Whole(canvas).height / 2;
  canvas.Wash(Whole(canvas), kWhite, [=](float, float y) { return 1 - Smooth(half * 0.3f, half, std::abs(y - half)); });
}

// --- Divine weapons ---

// The moon that a weapon hangs before, with a wet brush once around it.
static void PaintMoon(InkCanvas& canvas) {
  const float middle = Whole(canvas).width / 2, radius = middle - 16;
  canvas.Wash(Whole(canvas), InkColor(0xFFFBF0),
              [=](float x, float y) { return 1 - Smooth(radius * 0.55f, radius, std::hypot(x - middle, y - middle)); });
  canvas.Wash(Whole(canvas), Thin(InkColor(0x6F8794), 0.5f), [=](float x, float y) {
    const float distance = std::hypot(x - middle, y - middle) + (Cloud(x * 0.02f, y * 0.02f, 3) - 0.5f) * 30;
    return Smooth(radius * 0.62f, radius * 0.98f, distance) * (1 - Smooth(radius - 1, radius + 6, distance));
  });
  std::vector<BrushPoint> way;
  for (int i = 0; i <= 60; i++) {
    const float part = static_cast<float>(i) / 60, angle = -2.2f + 6.1f * part;
    way.push_back({middle + std::cos(angle) * radius, middle + std::sin(angle) * radius, std::lerp(7.5f, 1.6f, part)});
  }
  canvas.Stroke(way, Thin(kInk, 0.86f), 0.5f);
}

// A step on the way to the next star; every third one is larger.
static void PaintStep(InkCanvas& canvas, bool large, Color color) {
  const Vector2 middle{Whole(canvas).width / 2, Whole(canvas).height / 2};
  Disc(canvas, middle, middle.x - 4, Thin(color, 0.4f), 4);
  std::vector<Vector2> outer, inner;
  for (int i = 0; i < 8; i++) {
    const float angle = static_cast<float>(i) * 0.7854f - 1.5708f,
                reach = (i % 2 ? 0.42f : 1) * (large ? 20.0f : 14.0f);
    const Vector2 way{std::cos(angle), std::sin(angle)};
    outer.push_back({middle.x + way.x * (reach + 2.4f), middle.y + way.y * (reach + 2.4f)});
    inner.push_back({middle.x + way.x * reach, middle.y + way.y * reach});
  }
  canvas.Shape(outer, kInk, 0);
  canvas.Shape(inner, color, 0.25f);
}

// Two shelves between posts.
static void PaintRack(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {18, all.height - 14, all.width - 36, 12}, 6, Thin(kInk, 0.3f), 6);
  canvas.Wash({24, 0, all.width - 48, all.height - 16}, Thin(kWood, 0.2f),
              [](float, float y) { return Smooth(0, 120, y); });
  for (const float y : {all.height / 2 - 14, all.height - 26}) {
    Rod(canvas, {10, y, all.width - 20, 14}, InkColor(0x8A5A3E));
    for (float x = 78; x < all.width; x += 131) // what keeps the weapons in their places
      canvas.Shape({{x - 9, y + 1}, {x, y - 5}, {x + 9, y + 1}}, kInk, 0);
  }
  for (const float x : {12.0f, all.width - 28}) {
    Rod(canvas, {x, 16, 16, all.height - 24}, kWood);
    Disc(canvas, {x + 8, 12}, 10.5f, kInk);
    Disc(canvas, {x + 8, 12}, 8.6f, kGold);
  }
}

// A kiln of clay with its fire.
static void PaintForge(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, ground = all.height - 24;
  canvas.Wash({0, ground - 26, all.width, 50}, Thin(kInk, 0.4f), [=](float x, float y) {
    return 1 - Smooth(0.5f, 1, std::hypot((x - middle) / middle, (y - ground) / 24));
  });
  for (int i = 0; i < 5; i++) { // smoke
    const auto puff = static_cast<float>(i);
    const Vector2 at{middle + std::sin(puff * 1.4f) * 20 + puff * 7, 96 - puff * 19};
    canvas.Wash({at.x - 70, at.y - 60, 140, 120}, Thin(InkColor(0x8B9092), 0.3f), [=](float x, float y) {
      const float edge = std::hypot(x - at.x, (y - at.y) * 1.3f) / (26 + puff * 7);
      return (1 - Smooth(0.2f, 1, edge + (Cloud(x * 0.05f, y * 0.05f, 3) - 0.5f) * 0.8f)) * Smooth(0, 50, y);
    });
  }
  const auto at = [&](float x, float y) { return Vector2{middle + x, ground - y}; };
  const auto half = [](float y) { return y > 186 ? 50 : 156 * std::sqrt(1 - std::pow(y / 198, 2.8f)); }; // as wide
  const auto dome = [&](float in) {
    std::vector<Vector2> shape;
    for (int i = 0; i < 56; i++) { // up at the left, down at the right
      const float side = i < 28 ? -1.0f : 1.0f, y = static_cast<float>(i < 28 ? i : 55 - i) * 8;
      shape.push_back(at(side * (half(y) - in), in + y * (1 - in / 110)));
    }
    return shape;
  };
  canvas.Shape(dome(0), kInk, 0);
  canvas.Shape(dome(4), InkColor(0x9A7A63), 0.4f);
  for (int row = 0; row < 7; row++) { // bricks
    const float y = 6 + static_cast<float>(row) * 25, wide = half(y + 25) - 5;
    canvas.Stroke({{middle - wide, ground - y - 25, 0.8f},
                   {middle, ground - y - 21, 1.1f},
                   {middle + wide, ground - y - 25, 0.8f}},
                  Thin(kInk, 0.42f));
    for (int i = -4; i <= 4; i++) {
      const float x = (static_cast<float>(i) + (row % 2 ? 0.5f : 0)) * 40;
      if (std::abs(x) < wide - 6)
        canvas.Stroke({{middle + x, ground - y - 2, 0.8f}, {middle + x * 0.97f, ground - y - 22, 0.8f}},
                      Thin(kInk, 0.3f));
    }
  }
  Block(canvas, {middle - 60, ground - 216, 120, 14}, 3, kInk);
  Block(canvas, {middle - 57, ground - 213, 114, 8}, 2, InkColor(0xB79A80));

  const auto arch = [&](float wide, float high) {
    std::vector<Vector2> shape;
    for (int i = 0; i <= 16; i++) {
      const float angle = 3.14159f * static_cast<float>(i) / 16;
      shape.push_back(at(-wide * std::cos(angle), high - wide + wide * std::sin(angle)));
    }
    shape.push_back(at(wide, 0));
    shape.push_back(at(-wide, 0));
    return shape;
  };
  canvas.Shape(arch(84, 124), kInk, 0);
  canvas.Shape(arch(81, 121), InkColor(0xC7B199), 0.2f);
  for (int i = 1; i < 9; i++) { // its stones
    const float angle = 3.14159f * static_cast<float>(i) / 9;
    const Vector2 from = at(std::cos(angle) * 60, 40 + std::sin(angle) * 60);
    const Vector2 to = at(std::cos(angle) * 82, 40 + std::sin(angle) * 82);
    canvas.Stroke({{from.x, from.y, 1}, {to.x, to.y, 1}}, Thin(kInk, 0.6f));
  }
  canvas.Shape(arch(62, 102), kInk, 0);
  canvas.Shape(arch(58, 98), InkColor(0x5A2418), 0);
  Disc(canvas, at(0, 46), 42, Thin(InkColor(0xE0702C), 0.9f), 24);
  canvas.Shape(
      {at(-42, 6), at(-44, 40), at(-28, 66), at(-22, 44), at(-4, 92), at(10, 52), at(24, 72), at(42, 36), at(40, 6)},
      InkColor(0xE8842F), 0.3f, InkCanvas::Round);
  canvas.Shape({at(-24, 6), at(-22, 30), at(-8, 60), at(4, 34), at(20, 44), at(24, 6)}, InkColor(0xF8D27A), 0.2f,
               InkCanvas::Round);
  canvas.Wash(all, Thin(InkColor(0xF0A040), 0.16f), [=](float x, float y) { // its light
    const float lit = 1 - Smooth(50, 180, std::hypot(x - middle, y - ground + 40));
    return lit * (1 - Smooth(all.height - 40, all.height - 2, y));
  });
}

// --- The board on which treasures are merged ---

static void PaintBoard(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {8, 14, all.width - 16, all.height - 18}, 8, Thin(kInk, 0.4f), 6);
  Block(canvas, {4, 4, all.width - 8, all.height - 14}, 6, kInk);
  Block(canvas, {6, 6, all.width - 12, all.height - 18}, 5, InkColor(0x8A6246));
  Block(canvas, {16, 16, all.width - 32, all.height - 38}, 2, kInk);
  Block(canvas, {18, 18, all.width - 36, all.height - 42}, 1, InkColor(0xE2C793));
  canvas.Wash({6, 6, all.width - 12, all.height - 18}, Thin(kInk, 0.12f),
              [](float x, float y) { return Noise(x * 0.03f, y * 0.5f); }); // grain
}

static void PaintCell(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {1, 1, all.width - 2, all.height - 2}, 3, Thin(kSepia, 0.75f));
  Block(canvas, {2.4f, 2.4f, all.width - 4.8f, all.height - 4.8f}, 2, InkColor(0xF1E3C4));
}

// --- The heavenly book ---

InkCanvas OpenBook() {
  InkCanvas canvas(704, 640);
  constexpr float kMiddle = 352, kTop = 20, kBottom = 612;
  Block(canvas, {12, 26, 680, 600}, 10, Thin(kInk, 0.4f), 10);
  Block(canvas, {6, 10, 692, 612}, 6, kInk);
  Block(canvas, {8, 12, 688, 608}, 5, InkColor(0x3F5A6B)); // its cover
  canvas.Wash({8, 12, 688, 608}, Thin(kInk, 0.3f), [](float x, float y) { return Cloud(x * 0.05f, y * 0.05f, 3); });
  for (int i = 4; i >= 0; i--) { // the pages below
    const float out = static_cast<float>(i) * 2.6f;
    Block(canvas, {24 - out, kTop, 656 + 2 * out, kBottom - kTop - out * 0.5f}, 3, i % 2 ? kSilk : InkColor(0xEADFC6));
  }
  Block(canvas, {25, kTop, 654, kBottom - kTop - 2}, 2, kCard);
  canvas.Wash({25, kTop, 654, kBottom - kTop - 2}, Thin(kSepia, 0.5f), [](float x, float) { // they bend into the fold
    const float off = std::abs(x - kMiddle);
    return std::exp(-off / 12) * 0.9f + std::exp(-off / 46) * 0.35f;
  });
  canvas.Wash({25, kTop, 654, kBottom - kTop - 2}, Thin(kSilk, 0.3f),
              [](float x, float y) { return Cloud(x * 0.012f, y * 0.012f, 3); });
  for (const float left : {46.0f, 372.0f}) { // a printed frame on each page
    const Rect frame{left, kTop + 20, 286, kBottom - kTop - 44};
    for (const auto& [in, width] : {std::pair{0.0f, 2.6f}, std::pair{6.0f, 1.0f}})
      canvas.Wash({frame.x - 3, frame.y - 3, frame.width + 6, frame.height + 6}, Thin(InkColor(0x9C4A3A), 0.75f),
                  [=](float x, float y) {
                    const float edge = RoundBox(x - frame.x - frame.width / 2, y - frame.y - frame.height / 2,
                                                frame.width / 2 - in, frame.height / 2 - in, 0);
                    return 1 - Smooth(width / 2 - 0.4f, width / 2 + 0.5f, std::abs(edge));
                  });
  }
  return canvas;
}

// --- The stars that fate stones belong to ---

InkCanvas StarChart() {
  constexpr float kMiddle = 340;
  InkCanvas canvas(680, 680);
  const Vector2 middle{kMiddle, kMiddle};
  canvas.Wash(Whole(canvas), InkColor(0x2A3138), [](float x, float y) {
    const float distance = std::hypot(x - kMiddle, y - kMiddle) + (Cloud(x * 0.03f, y * 0.03f, 4) - 0.5f) * 16;
    const float worn = 0.9f + 0.1f * Smooth(0.2f, 0.5f, Noise(x * 0.3f, y * 0.3f));
    return (1 - Smooth(326, 330, distance)) * worn;
  });
  canvas.Wash(Whole(canvas), Thin(InkColor(0x6C8794), 0.4f), [](float x, float y) { // the milky way
    const float off = (x - kMiddle) * 0.6f + (y - kMiddle) * 0.8f + std::sin(x * 0.012f) * 50;
    const float inside = 1 - Smooth(290, 318, std::hypot(x - kMiddle, y - kMiddle));
    return std::exp(-off * off / 5200) * Smooth(0.3f, 0.75f, Cloud(x * 0.02f, y * 0.02f, 4)) * inside;
  });
  const Color line = InkColor(0xEFE6D3);
  for (const auto& [radius, width, strength] : {std::tuple{306.0f, 2.2f, 0.85f}, std::tuple{298.0f, 0.9f, 0.7f},
                                                std::tuple{226.0f, 1.0f, 0.45f}, std::tuple{126.0f, 1.0f, 0.45f}})
    Ring(canvas, middle, radius, width, Thin(line, strength));
  for (int i = 0; i < 28; i++) { // the lodges of the moon
    const float angle = static_cast<float>(i) * 6.28319f / 28 + 0.1f * Noise(static_cast<float>(i) * 3.7f, 1);
    const Vector2 way{std::cos(angle), std::sin(angle)};
    canvas.Stroke(
        {{kMiddle + way.x * 126, kMiddle + way.y * 126, 0.5f}, {kMiddle + way.x * 298, kMiddle + way.y * 298, 0.5f}},
        Thin(line, 0.24f));
  }
  for (int i = 0; i < 46; i++) { // their figures
    const auto seed = static_cast<float>(i);
    const float angle = seed * 2.39996f, reach = 60 + 222 * std::sqrt((seed + 0.5f) / 46);
    Vector2 at{kMiddle + std::cos(angle) * reach, kMiddle + std::sin(angle) * reach};
    const int stars = 2 + i % 4;
    for (int star = 0; star < stars; star++) {
      Disc(canvas, at, 1.5f + 1.3f * Noise(seed * 5.1f, static_cast<float>(star) * 3), Thin(line, 0.9f));
      const float turn = angle + 2.2f * Noise(seed * 2.3f, static_cast<float>(star) * 1.7f);
      const Vector2 next{at.x + std::cos(turn) * 19, at.y + std::sin(turn) * 19};
      if (std::hypot(next.x - kMiddle, next.y - kMiddle) > 288) break;
      if (star + 1 < stars) canvas.Stroke({{at.x, at.y, 0.5f}, {next.x, next.y, 0.5f}}, Thin(line, 0.5f));
      at = next;
    }
  }
  return canvas;
}

// --- The way into the secret realm ---

static void PaintPine(InkCanvas& canvas, float x, float y, float size) {
  canvas.Stroke(
      {{x, y, 3.2f * size}, {x - 3 * size, y - 30 * size, 2.4f * size}, {x + 4 * size, y - 62 * size, 1.4f * size}},
      InkColor(0x4A413B, 0.8f));
  for (int i = 0; i < 5; i++) {
    const float layer = static_cast<float>(i), half = (26 - layer * 4) * size, top = y - (24 + layer * 12) * size;
    const float lean = (i % 2 ? 7.0f : -5.0f) * size;
    canvas.Stroke({{x + lean - half, top + 4 * size, 1.6f * size},
                   {x + lean, top - 3 * size, 6.4f * size},
                   {x + lean + half, top + 3 * size, 1.4f * size}},
                  InkColor(0x3F5650, 0.66f), 0.3f);
  }
}

InkCanvas RealmPath() {
  InkCanvas canvas(720, 760);
  const Color paper = InkColor(0xF5EDDD);
  canvas.Mountains(60, 200, 2.4f, InkColor(0x7F9096, 0.5f), paper, 7.7f);
  canvas.Mountains(250, 170, 2.7f, InkColor(0x6A7D80, 0.56f), paper, 29.1f);
  canvas.Mountains(450, 150, 2.5f, InkColor(0x5C6F70, 0.6f), paper, 51.3f);
  canvas.Wash(Whole(canvas), paper, [](float, float y) { return Smooth(640, 750, y); });
  // Past the six stages that the layout places there
  const std::vector<BrushPoint> way = {{24, 722, 15},  {210, 640, 14}, {430, 604, 13}, {575, 500, 12},
                                       {370, 430, 11}, {195, 330, 10}, {388, 204, 8}};
  const auto widened = [&](float by) {
    std::vector<BrushPoint> wide = way;
    for (BrushPoint& point : wide) point.radius += by;
    return wide;
  };
  canvas.Stroke(widened(2.2f), Thin(kSepia, 0.6f));
  canvas.Stroke(way, InkColor(0xFAF3E2));
  for (const auto& [x, y, size] :
       {std::tuple{80.0f, 560.0f, 1.1f}, std::tuple{640.0f, 640.0f, 1.3f}, std::tuple{686.0f, 620.0f, 0.9f},
        std::tuple{500.0f, 380.0f, 0.8f}, std::tuple{58.0f, 420.0f, 0.8f}, std::tuple{276.0f, 250.0f, 0.6f}})
    PaintPine(canvas, x, y, size);
  return canvas;
}

std::vector<PaintedSprite> GrowthSprites() {
  const Color early = InkColor(0xE3B66A), late = InkColor(0x7FC4D0);
  const auto step = [](bool large, Color color) { return [=](InkCanvas& canvas) { PaintStep(canvas, large, color); }; };
  return {
      {"scroll", 180, 128, 56, 30, PaintScroll},
      {"scroll_rolled", 240, 72, 70, 0, PaintRolledScroll},
      {"storey", 640, 170, 0, 0, PaintStorey},
      {"spire", 640, 150, 0, 0, PaintSpire},
      {"rock", 720, 240, 0, 0, PaintRock},
      {"fog", 16, 120, 0, 0, PaintFog},
      {"moon", 420, 420, 0, 0, PaintMoon},
      {"rack", 690, 290, 0, 0, PaintRack},
      {"forge", 400, 330, 0, 0, PaintForge},
      {"board", 120, 120, 36, 36, PaintBoard},
      {"cell", 80, 80, 8, 8, PaintCell},
      {"SWeapon_Star11", 48, 48, 0, 0, step(false, early)},
      {"SWeapon_Star21", 48, 48, 0, 0, step(true, early)},
      {"SWeapon_Star12", 48, 48, 0, 0, step(false, late)},
      {"SWeapon_Star22", 48, 48, 0, 0, step(true, late)},
  };
}

} // namespace orvane
