#include "tools/make/home_sprites.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kWhite{1, 1, 1, 1},
    kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440), kCard = InkColor(0xFBF6E9), kWood = InkColor(0x8A5F45),
    kDarkWood = InkColor(0x5E4131), kBrass = InkColor(0xD0A04A), kBronze = InkColor(0x7E9A8C),
    kIron = InkColor(0x7C838A), kSeal = InkColor(0xB23A2B), kGlow = InkColor(0xF2A33C);

static void Outlined(InkCanvas& canvas, Rect at, float corner, Color color, float line = 2.4f) {
  Block(canvas, {at.x - line, at.y - line, at.width + 2 * line, at.height + 2 * line}, corner + line, kInk);
  Block(canvas, at, corner, color);
}

// An ellipse; `soft` is how much of it fades.
static void Spot(InkCanvas& canvas, Vector2 middle, float wide, float high, Color color, float soft) {
  canvas.Wash({middle.x - wide - 2, middle.y - high - 2, 2 * wide + 4, 2 * high + 4}, color, [=](float x, float y) {
    return 1 - Smooth(1 - soft, 1 + 0.8f / wide, std::hypot((x - middle.x) / wide, (y - middle.y) / high));
  });
}

static void Grain(InkCanvas& canvas, Rect at, bool stands, float strength = 0.2f) {
  canvas.Wash(at, Thin(kInk, strength), [=](float x, float y) {
    return stands ? Cloud(x * 0.22f, y * 0.014f, 3) : Cloud(x * 0.014f, y * 0.22f, 3);
  });
}

// A round body, as a potter turns it. `half` tells how wide it is at a height.
template <class Half>
static void Turned(InkCanvas& canvas, float middle, float top, float bottom, Color color, const Half& half) {
  const auto inside = [=](float x, float y, float more) {
    const float side = half(std::clamp(y, top, bottom)) + more - std::abs(x - middle);
    return Smooth(-0.7f, 0.7f, std::min({side, y - top + more, bottom - y + more}));
  };
  const auto across = [=](float x, float y) { return (x - middle) / std::max(half(std::clamp(y, top, bottom)), 1.0f); };
  const Rect area{0, top - 4, Whole(canvas).width, bottom - top + 8};
  canvas.Wash(area, kInk, [=](float x, float y) { return inside(x, y, 2.6f); });
  canvas.Wash(area, color, [=](float x, float y) { return inside(x, y, 0); });
  canvas.Wash(area, Thin(kInk, 0.3f),
              [=](float x, float y) { return inside(x, y, 0) * Smooth(0.35f, 0.8f, Cloud(x * 0.03f, y * 0.03f, 4)); });
  canvas.Wash(area, Thin(kInk, 0.5f),
              [=](float x, float y) { return inside(x, y, 0) * Smooth(0.1f, 1.1f, across(x, y)); });
  canvas.Wash(area, Thin(kWhite, 0.32f), [=](float x, float y) {
    return inside(x, y, 0) * (1 - Smooth(0, 0.22f, std::abs(across(x, y) + 0.56f)));
  });
}

// --- Fire ---

static void PaintFlames(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float ground = all.height - 4;
  Spot(canvas, {all.width / 2, ground - 30}, all.width / 2 - 2, 60, Thin(kGlow, 0.5f), 1);
  for (const auto& [color, size] : {std::pair{InkColor(0xD9552B), 1.0f}, std::pair{InkColor(0xF08A32), 0.76f},
                                    std::pair{InkColor(0xFBD983), 0.46f}})
    for (int i = 0; i < 7; i++) {
      const auto tongue = static_cast<float>(i);
      const float x = all.width * (0.14f + 0.12f * tongue), high = (i % 2 ? 96.0f : 66.0f) * size;
      const float wide = 25 * std::sqrt(size), lean = (i % 3 - 1) * 9.0f;
      canvas.Shape({{x - wide, ground - 4},
                    {x - wide * 0.9f, ground - high * 0.36f},
                    {x + lean, ground - high},
                    {x + wide * 0.8f, ground - high * 0.4f},
                    {x + wide, ground - 4}},
                   color, 0.2f, InkCanvas::Round);
    }
}

static void PaintGlow(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Spot(canvas, {all.width / 2, all.height / 2}, all.width / 2 - 2, all.height / 2 - 2, kWhite, 1);
}

static void PaintSparks(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const Vector2 from{all.width / 2, all.height - 6};
  for (int i = 0; i < 34; i++) {
    const auto seed = static_cast<float>(i);
    const float angle = -3.0f + 2.86f * Noise(seed * 7.3f, 2), reach = 60 + 90 * Noise(seed * 3.1f, 9);
    const Vector2 way{std::cos(angle), std::sin(angle)};
    const float long_ = 10 + 16 * Noise(seed * 5.7f, 4);
    const Vector2 end{from.x + way.x * reach * 1.3f, from.y + way.y * reach * 0.9f};
    canvas.Stroke({{end.x - way.x * long_, end.y - way.y * long_, 0.6f}, {end.x, end.y, 2.2f}},
                  i % 3 ? kGlow : InkColor(0xD9552B));
  }
}

// What goes from the things at its side into the furnace.
static void PaintWisp(InkCanvas& canvas) {
  canvas.Stroke({{8, 104, 1.4f}, {20, 62, 4}, {62, 26, 6}, {116, 18, 4.4f}, {146, 30, 1.2f}}, Thin(kSepia, 0.5f),
                0.55f);
  canvas.Stroke({{20, 108, 1}, {34, 76, 2.4f}, {70, 44, 3.4f}, {112, 36, 1.2f}}, Thin(kSepia, 0.34f), 0.5f);
}

// --- The alchemist's furnace ---

static void PaintCauldron(InkCanvas& canvas) {
  constexpr float kMiddle = 220, kGround = 424;
  Spot(canvas, {kMiddle, kGround - 4}, 196, 20, Thin(kInk, 0.42f), 0.7f);
  for (int i = 0; i < 9; i++) { // charcoal
    const float x = kMiddle - 84 + static_cast<float>(i) * 21, y = kGround - 12 - (i % 2 ? 9.0f : 0.0f);
    Spot(canvas, {x, y}, 17, 11, kInk, 0.1f);
    Spot(canvas, {x - 3, y - 3}, 9, 4, Thin(InkColor(0xC8502A), 0.8f), 0.9f);
  }
  for (const float side : {-1.0f, 1.0f}) { // its legs are the heads of beasts
    const float x = kMiddle + side * 122;
    Turned(canvas, x, 296, kGround - 4, kBronze, [](float y) {
      return y < 340 ? 32 - 14 * Smooth(300, 340, y) : 18 - 4 * Smooth(340, 400, y) + 9 * Smooth(398, 414, y);
    });
    canvas.Stroke({{x - 13, 318, 1}, {x - 5, 313, 2.6f}, {x, 322, 1}}, kInk);
    canvas.Stroke({{x + 13, 318, 1}, {x + 5, 313, 2.6f}, {x, 322, 1}}, kInk);
  }
  for (const float side : {-1.0f, 1.0f}) { // ears
    const float x = kMiddle + side * 138;
    const std::vector<BrushPoint> ear = {
        {x - 20, 140, 11}, {x - 22, 92, 11}, {x, 70, 12}, {x + 22, 92, 11}, {x + 20, 140, 11}};
    std::vector<BrushPoint> inner = ear;
    for (BrushPoint& point : inner) point.radius -= 2.6f;
    canvas.Stroke(ear, kInk);
    canvas.Stroke(inner, side < 0 ? InkColor(0x8CA899) : InkColor(0x67857A));
  }
  Turned(canvas, kMiddle, 34, 60, kBrass, [](float y) { return 17 * std::sqrt(1 - std::pow((y - 47) / 14.5f, 2.0f)); });
  Turned(canvas, kMiddle, 58, 128, kBronze, [](float y) { return 24 + 112 * std::pow((y - 58) / 70, 0.6f); }); // lid
  for (const float y : {84.0f, 104.0f}) {
    const float half = 24 + 112 * std::pow((y - 58) / 70, 0.6f) - 3;
    canvas.Stroke({{kMiddle - half, y - 3, 1}, {kMiddle, y + 5, 1.5f}, {kMiddle + half, y - 3, 1}}, Thin(kInk, 0.6f));
  }
  const auto belly = [](float y) {
    return y < 222 ? 148 + 30 * Smooth(140, 222, y) : 178 * std::sqrt(1 - std::pow((y - 222) / 132, 2.5f));
  };
  Turned(canvas, kMiddle, 140, 350, kBronze, belly);
  Turned(canvas, kMiddle, 126, 146, InkColor(0x9AB3A4), [](float) { return 168.0f; });
  for (int i = -4; i <= 4; i++) { // thunder pattern around it
    if (std::abs(i) < 2) continue;
    const float x = kMiddle + 168 * std::sin(static_cast<float>(i) * 0.215f),
                wide = 14 * std::cos(static_cast<float>(i) * 0.2f);
    canvas.Stroke({{x - wide, 184, 1.3f}, {x - wide, 160, 1.3f}}, Thin(kInk, 0.75f));
    canvas.Stroke({{x - wide, 160, 1.3f}, {x + wide, 160, 1.3f}}, Thin(kInk, 0.75f));
    canvas.Stroke({{x + wide, 160, 1.3f}, {x + wide, 178, 1.3f}}, Thin(kInk, 0.75f));
    canvas.Stroke({{x + wide, 178, 1.3f}, {x - wide * 0.2f, 178, 1.3f}}, Thin(kInk, 0.75f));
    canvas.Stroke({{x - wide * 0.2f, 178, 1.3f}, {x - wide * 0.2f, 169, 1.3f}}, Thin(kInk, 0.75f));
  }
  canvas.Stroke({{kMiddle - 164, 194, 1.2f}, {kMiddle, 199, 1.6f}, {kMiddle + 164, 194, 1.2f}}, Thin(kInk, 0.6f));
  Outlined(canvas, {kMiddle - 68, 164, 136, 136}, 8, kBrass); // where it shows what it makes
  Block(canvas, {kMiddle - 62, 170, 124, 124}, 5, InkColor(0x4B3A2C));
}

// One pill; the layout gives its colour.
static void PaintPill(InkCanvas& canvas) {
  Spot(canvas, {26, 27}, 21, 21, kInk, 0.02f);
  Spot(canvas, {26, 27}, 18.6f, 18.6f, kWhite, 0.02f);
  canvas.Wash(Whole(canvas), Thin(kInk, 0.34f), [](float x, float y) {
    return Smooth(8, 30, std::hypot(x - 20, y - 20)) * (1 - Smooth(17.6f, 18.8f, std::hypot(x - 26, y - 27)));
  });
}

// --- The smith's anvil ---

static void PaintAnvil(InkCanvas& canvas) {
  constexpr float kMiddle = 230, kGround = 318;
  Spot(canvas, {kMiddle, kGround - 4}, 200, 20, Thin(kInk, 0.42f), 0.7f);
  Turned(canvas, kMiddle, 176, kGround - 4, kWood, [](float y) { return 96 + 10 * Smooth(220, 314, y); }); // its block
  Grain(canvas, {kMiddle - 94, 180, 188, 130}, true, 0.34f);
  for (const float y : {200.0f, 278.0f}) Turned(canvas, kMiddle, y, y + 13, kIron, [](float) { return 105.0f; });

  const std::vector<Vector2> body = {{24, 52},   {96, 30},   {372, 30},  {372, 74},  {322, 84},
                                     {290, 108}, {288, 134}, {334, 158}, {340, 180}, {120, 180},
                                     {126, 158}, {172, 134}, {170, 108}, {140, 90},  {86, 80}};
  for (size_t i = 0; i < body.size(); i++) { // a line around it
    const Vector2 from = body[i], to = body[(i + 1) % body.size()];
    canvas.Stroke({{from.x, from.y, 2.6f}, {to.x, to.y, 2.6f}}, kInk);
  }
  canvas.Shape(body, kIron, 0.15f);
  canvas.Shape({{24, 52}, {96, 30}, {372, 30}, {372, 46}, {100, 46}}, InkColor(0xC2C8CB), 0.1f); // its bright face

  canvas.Wash({126, 134, 206, 46}, Thin(kInk, 0.4f), [](float x, float y) {
    return Smooth(220, 340, x) * Smooth(134, 156, y) * (1 - Smooth(-6, 0, x - 288 - (y - 134) * 1.6f));
  });
  Block(canvas, {336, 34, 14, 8}, 1, kInk);

  for (const auto& [radius, color] : {std::pair{9.0f, kInk}, std::pair{6.6f, kWood}}) // the hammer leans at it
    canvas.Stroke({{430, 296, radius}, {372, 168, radius}}, color);
  const auto head = [](float more) {
    const Vector2 middle{366, 156}, along{0.91f, -0.41f}, up{0.41f, 0.91f};
    std::vector<Vector2> corners;
    for (const auto& [a, b] : {std::pair{-1, -1}, {1, -1}, {1, 1}, {-1, 1}})
      corners.push_back(
          {middle.x + along.x * static_cast<float>(a) * (42 + more) + up.x * static_cast<float>(b) * (20 + more),
           middle.y + along.y * static_cast<float>(a) * (42 + more) + up.y * static_cast<float>(b) * (20 + more)});
    return corners;
  };
  canvas.Shape(head(2.6f), kInk, 0);
  canvas.Shape(head(0), InkColor(0x9AA2A8), 0.3f);
}

// A bar of iron; the layout gives its colour.
static void PaintBillet(InkCanvas& canvas) {
  canvas.Shape({{11, 8}, {49, 8}, {58, 45}, {2, 45}}, kInk, 0);
  canvas.Shape({{13, 11}, {47, 11}, {54.6f, 42.4f}, {5.4f, 42.4f}}, kWhite, 0);
  canvas.Shape({{13, 11}, {47, 11}, {45, 16}, {15, 16}}, Thin(kWhite, 0.6f), 0);
  canvas.Shape({{47, 11}, {54.6f, 42.4f}, {5.4f, 42.4f}, {7, 37}, {48, 37}, {43, 16}}, Thin(kInk, 0.26f), 0);
}

// --- The post ---

// A letter, closed with a seal at its left. It grows to the right.
static void PaintLetter(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const Rect paper{6, 4, all.width - 12, all.height - 12};
  Block(canvas, {paper.x - 1, paper.y + 5, paper.width + 2, paper.height + 2}, 5, Thin(kInk, 0.34f), 5);
  Block(canvas, paper, 3, Thin(kSepia, 0.9f));
  Block(canvas, {paper.x + 1.4f, paper.y + 1.4f, paper.width - 2.8f, paper.height - 2.8f}, 2, InkColor(0xF9F0DC));
  const float middle = paper.y + paper.height / 2, tip = 112;
  for (const auto& [grow, color] :
       {std::pair{5.0f, Thin(kSepia, 0.22f)}, std::pair{1.4f, Thin(kSepia, 0.9f)}, std::pair{0.0f, InkColor(0xEEDFC0)}})
    canvas.Shape({{paper.x + 1.4f, paper.y + 2 - grow * 0.3f},
                  {tip - 8 + grow, middle - 7},
                  {tip + grow, middle},
                  {tip - 8 + grow, middle + 7},
                  {paper.x + 1.4f, paper.y + paper.height - 2 + grow * 0.3f}},
                 color, 0);
  Spot(canvas, {tip - 12, middle}, 21, 20, InkColor(0x8E2A1F), 0.06f);
  Spot(canvas, {tip - 13, middle - 1}, 18, 17, kSeal, 0.1f);
  canvas.Stroke({{tip - 20, middle - 6, 1.4f}, {tip - 6, middle - 6, 1.4f}}, InkColor(0xF3D9B4));
  canvas.Stroke({{tip - 13, middle - 11, 1.4f}, {tip - 13, middle + 9, 1.4f}}, InkColor(0xF3D9B4));
  canvas.Stroke({{tip - 21, middle + 2, 1.4f}, {tip - 5, middle + 2, 1.4f}}, InkColor(0xF3D9B4));
}

static void PlumBranch(InkCanvas& canvas, Vector2 at) {
  const Color wood = InkColor(0x5C4A3E, 0.55f), blossom = InkColor(0xC4594A, 0.62f);
  canvas.Stroke(
      {{at.x, at.y, 7}, {at.x - 70, at.y - 44, 5.4f}, {at.x - 128, at.y - 52, 4}, {at.x - 204, at.y - 104, 1.4f}}, wood,
      0.4f);
  canvas.Stroke({{at.x - 76, at.y - 46, 3.4f}, {at.x - 112, at.y - 104, 2.6f}, {at.x - 118, at.y - 154, 1}}, wood,
                0.4f);
  canvas.Stroke({{at.x - 142, at.y - 58, 2.6f}, {at.x - 190, at.y - 48, 1.8f}, {at.x - 232, at.y - 62, 0.8f}}, wood,
                0.4f);
  for (const auto& [x, y, size] :
       {std::tuple{-112.0f, -112.0f, 1.0f}, std::tuple{-124.0f, -150.0f, 0.6f}, std::tuple{-60.0f, -58.0f, 0.9f},
        std::tuple{-168.0f, -86.0f, 1.1f}, std::tuple{-206.0f, -112.0f, 0.7f}, std::tuple{-186.0f, -44.0f, 0.9f},
        std::tuple{-234.0f, -66.0f, 0.6f}, std::tuple{-96.0f, -72.0f, 0.7f}})
    for (int petal = 0; petal < 5; petal++) {
      const float angle = static_cast<float>(petal) * 1.2566f + x;
      Spot(canvas, {at.x + x + std::cos(angle) * 9 * size, at.y + y + std::sin(angle) * 9 * size}, 8 * size, 8 * size,
           blossom, 0.5f);
    }
}

InkCanvas LetterPaper() {
  InkCanvas canvas(660, 860);
  const Rect paper{14, 10, 632, 832};
  Block(canvas, {paper.x - 2, paper.y + 8, paper.width + 4, paper.height + 4}, 4, Thin(kInk, 0.4f), 9);
  Block(canvas, paper, 2, Thin(kSepia, 0.9f));
  Block(canvas, {paper.x + 1.4f, paper.y + 1.4f, paper.width - 2.8f, paper.height - 2.8f}, 1, kCard);
  canvas.Wash(paper, InkColor(0xD9C08C, 0.3f), [](float x, float y) { return Cloud(x * 0.012f, y * 0.012f, 4); });
  for (int fold = 1; fold < 3; fold++) { // as it lay in its envelope
    const float at = paper.y + paper.height * static_cast<float>(fold) / 3;
    canvas.Wash({paper.x, at - 30, paper.width, 60}, Thin(kSepia, 0.22f),
                [=](float, float y) { return y < at ? std::exp((y - at) / 9) : 0.0f; });
    canvas.Wash({paper.x, at, paper.width, 2}, Thin(kWhite, 0.6f), [](float, float) { return 1.0f; });
  }
  PlumBranch(canvas, {628, 812});
  for (const auto& [in, width] : {std::pair{20.0f, 3.0f}, std::pair{28.0f, 1.2f}}) // a printed frame
    canvas.Wash(paper, InkColor(0xA9473A, 0.75f), [=](float x, float y) {
      const float edge = RoundBox(x - paper.x - paper.width / 2, y - paper.y - paper.height / 2, paper.width / 2 - in,
                                  paper.height / 2 - in, 0);
      return 1 - Smooth(width / 2 - 0.4f, width / 2 + 0.5f, std::abs(edge));
    });
  return canvas;
}

// --- The practice room ---

// A round window: the moon, and bamboo before it. In front of it one sits and practises.
static void PaintMoonWindow(InkCanvas& canvas) {
  constexpr float kMiddle = 240, kRadius = 204;
  const auto away = [](float x, float y) { return std::hypot(x - kMiddle, y - kMiddle); };
  const auto inside = [=](float x, float y) { return 1 - Smooth(kRadius, kRadius + 2, away(x, y)); };
  const Rect all = Whole(canvas);
  canvas.Wash(all, InkColor(0xE3E8E0), inside);
  canvas.Wash(all, InkColor(0x7E999F, 0.85f), [=](float x, float y) {
    return inside(x, y) * (1 - Smooth(30, 330, y + 60 * Cloud(x * 0.01f, y * 0.02f, 3)));
  });
  Spot(canvas, {318, 138}, 92, 92, InkColor(0xFFF6DC, 0.6f), 1);
  Spot(canvas, {318, 138}, 44, 44, InkColor(0xFFF9E8), 0.06f);
  for (const auto& [top, high, seed, strength] :
       {std::tuple{250.0f, 70.0f, 3.1f, 0.4f}, std::tuple{310.0f, 56.0f, 9.4f, 0.66f}})
    canvas.Wash(all, InkColor(0x55716F, strength), [=](float x, float y) {
      const float below = y - top - high * (Cloud(x * 0.012f + seed, seed, 4) - 0.5f) * 2;
      return inside(x, y) * Smooth(-1, 1, below) * std::exp(-std::max(below, 0.0f) / 80);
    });
  for (const auto& [x, wide, strength] : {std::tuple{84.0f, 4.4f, 0.5f}, std::tuple{124.0f, 7.0f, 0.85f},
                                          std::tuple{164.0f, 5.0f, 0.62f}, std::tuple{402.0f, 5.6f, 0.7f}}) {
    const Color color = InkColor(0x3B5A4A, strength);
    const float half = std::sqrt(kRadius * kRadius - (x - kMiddle) * (x - kMiddle));
    const float top = x > kMiddle ? kMiddle - 20 : kMiddle - half;
    for (float y = kMiddle + half; y > top + 20; y -= wide * 9) { // from joint to joint
      const float end = std::max(y - wide * 9 + 3, top);
      canvas.Stroke({{x, y, wide}, {x + 1, end, wide}}, color, 0.2f);
      for (int leaf = 0; leaf < 4; leaf++) {
        const float side = leaf % 2 ? 1.0f : -1.0f, turn = static_cast<float>(leaf) * 7 + y * 0.05f;
        const Vector2 tip{x + side * (38 + 14 * std::sin(turn)), end + 14 + 18 * std::cos(turn)};
        if (away(tip.x, tip.y) < kRadius - 4)
          canvas.Stroke({{x + side * 4, end, 0.8f}, {(x + tip.x) / 2, end + 2, wide * 0.75f}, {tip.x, tip.y, 0.6f}},
                        color);
      }
    }
  }
  const auto ring = [=](float from, float to) {
    return [=](float x, float y) {
      return Smooth(from - 0.8f, from + 0.8f, away(x, y)) * (1 - Smooth(to - 0.8f, to + 0.8f, away(x, y)));
    };
  };
  canvas.Wash(all, kInk, ring(kRadius - 3, kRadius + 29));
  canvas.Wash(all, kWood, ring(kRadius, kRadius + 26));
  canvas.Wash(all, Thin(kInk, 0.36f), [=](float x, float y) {
    return ring(kRadius, kRadius + 26)(x, y) * Cloud(std::atan2(y - kMiddle, x - kMiddle) * 4, away(x, y) * 0.25f, 3);
  });
  canvas.Wash(all, Thin(kWhite, 0.3f), ring(kRadius + 19, kRadius + 22));
  canvas.Wash(all, Thin(kInk, 0.7f), ring(kRadius + 8, kRadius + 9.4f));
}

static void PaintMat(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const Vector2 middle{all.width / 2, 46};
  Spot(canvas, {middle.x, middle.y + 22}, middle.x - 2, 34, Thin(kInk, 0.42f), 0.6f);
  Spot(canvas, {middle.x, middle.y + 14}, middle.x - 22, 36, kInk, 0.02f);
  Spot(canvas, {middle.x, middle.y + 13}, middle.x - 25, 33, InkColor(0xA8803F), 0.02f);
  Spot(canvas, middle, middle.x - 22, 36, kInk, 0.02f);
  Spot(canvas, middle, middle.x - 25, 33.4f, InkColor(0xDDBB7C), 0.02f);
  for (int i = 1; i < 6; i++) { // plaited in rounds
    const float part = static_cast<float>(i) / 6;
    canvas.Wash(all, Thin(kSepia, 0.5f), [=](float x, float y) {
      const float reach = std::hypot((x - middle.x) / (middle.x - 25), (y - middle.y) / 33.4f);
      const float plait =
          0.5f + 0.5f * std::sin(std::atan2((y - middle.y) * 4, x - middle.x) * 40 * part + static_cast<float>(i) * 2);
      return (1 - Smooth(0.008f, 0.03f, std::abs(reach - part))) * (0.4f + 0.6f * plait);
    });
  }
}

static void PaintIncense(InkCanvas& canvas) {
  Spot(canvas, {60, 194}, 54, 11, Thin(kInk, 0.4f), 0.7f);
  for (const float x : {34.0f, 86.0f})
    Turned(canvas, x, 166, 194, kBronze, [](float y) { return 8 - 3 * Smooth(170, 190, y); });
  canvas.Stroke({{60, 124, 2.6f}, {60, 66, 2.2f}}, InkColor(0x7A4A32));
  Spot(canvas, {60, 64}, 5, 6, InkColor(0xE8642E), 0.5f);
  Turned(canvas, 60, 124, 176, kBronze, [](float y) {
    return y < 146 ? 38 + 6 * Smooth(128, 146, y) : 44 * std::sqrt(1 - std::pow((y - 146) / 33, 2.4f));
  });
  Turned(canvas, 60, 118, 128, InkColor(0x9AB3A4), [](float) { return 44.0f; });
}
static void PaintSmoke(InkCanvas& canvas) {
  canvas.Stroke({{44, 196, 1.4f}, {36, 150, 4}, {58, 108, 5.6f}, {34, 60, 7}, {50, 8, 2}},
                Thin(InkColor(0x6F7E82), 0.4f), 0.5f);
  canvas.Stroke({{45, 190, 1}, {54, 150, 2.4f}, {40, 110, 3}, {60, 62, 3.6f}, {44, 24, 1}},
                Thin(InkColor(0x6F7E82), 0.36f), 0.5f);
}

// --- The treasury ---

// One compartment of a cabinet, lined with silk.
static void PaintCompartment(InkCanvas& canvas, Color silk, Color metal) {
  const Rect all = Whole(canvas);
  const Rect room{13, 13, all.width - 26, all.height - 28};
  Block(canvas, {0, 0, all.width, all.height}, 2, kInk);
  Block(canvas, {2, 2, all.width - 4, all.height - 4}, 1, kWood);
  Grain(canvas, {2, 2, all.width - 4, 12}, false, 0.4f);
  Grain(canvas, {2, all.height - 16, all.width - 4, 14}, false, 0.4f);
  Grain(canvas, {2, 14, 12, all.height - 30}, true, 0.4f);
  Grain(canvas, {all.width - 14, 14, 12, all.height - 30}, true, 0.4f);
  Block(canvas, {room.x - 2, room.y - 2, room.width + 4, room.height + 4}, 2, kInk);
  Block(canvas, room, 1, silk);
  canvas.Wash(room, Thin(kInk, 0.5f), [=](float x, float y) { // it is deep
    const float top = y - room.y, side = std::min(x - room.x, room.x + room.width - x);
    return 0.9f * std::exp(-top / 15) + 0.6f * std::exp(-side / 10);
  });
  canvas.Wash(room, Thin(kWhite, 0.5f), [=](float x, float y) {
    return 1 - Smooth(0, 84, std::hypot(x - all.width / 2, y - all.height * 0.44f));
  });
  for (const float x : {0.0f, all.width})
    for (const float y : {0.0f, all.height}) { // fittings at its corners
      const float right = x > 0 ? -1.0f : 1.0f, down = y > 0 ? -1.0f : 1.0f;
      canvas.Shape({{x + right, y + down},
                    {x + right * 32, y + down},
                    {x + right * 11, y + down * 11},
                    {x + right, y + down * 32}},
                   kInk, 0);
      canvas.Shape({{x + right * 2.4f, y + down * 2.4f},
                    {x + right * 26, y + down * 2.4f},
                    {x + right * 10, y + down * 10},
                    {x + right * 2.4f, y + down * 26}},
                   metal, 0.1f);
    }
}

static void PaintStand(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Spot(canvas, {all.width / 2, all.height - 10}, all.width / 2 - 2, 10, Thin(kInk, 0.4f), 0.8f);
  for (const float x : {34.0f, all.width - 56})
    canvas.Shape({{x - 2, 24}, {x + 24, 24}, {x + 20, all.height - 8}, {x + 2, all.height - 8}}, kInk, 0);
  for (const float x : {34.0f, all.width - 56})
    canvas.Shape({{x + 1, 24}, {x + 21, 24}, {x + 17, all.height - 11}, {x + 5, all.height - 11}}, kDarkWood, 0.2f);
  Outlined(canvas, {26, 25, all.width - 52, 13}, 3, kDarkWood);
  Outlined(canvas, {12, 8, all.width - 24, 14}, 3, kWood);
  Grain(canvas, {12, 8, all.width - 24, 14}, false, 0.4f);
}

// --- Shelves ---

static void PaintPlank(InkCanvas& canvas) { // its front is as high as a name
  const Rect all = Whole(canvas);
  Block(canvas, all, 0, kInk);
  Block(canvas, {0, 2, all.width, 7}, 0, InkColor(0xB58A68));
  Block(canvas, {0, 10, all.width, 36}, 0, kWood);
  Grain(canvas, {0, 10, all.width, 36}, false, 0.36f);
}
static void PaintShade(InkCanvas& canvas) { // below it
  const float high = Whole(canvas).height;
  canvas.Wash(Whole(canvas), Thin(kInk, 0.4f), [=](float, float y) { return 1 - Smooth(0, high, y); });
}
static void PaintPost(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {0, 0, all.width, all.height}, 0, kInk);
  Block(canvas, {2.4f, 0, all.width - 4.8f, all.height}, 0, kWood);
  canvas.Wash({2.4f, 0, all.width - 4.8f, all.height}, Thin(kInk, 0.5f),
              [=](float x, float) { return Smooth(all.width * 0.4f, all.width, x); });
  canvas.Wash({5, 0, 4, all.height}, Thin(kWhite, 0.26f), [](float, float) { return 1.0f; });
}

// --- The furnace of the eight trigrams ---

InkCanvas TrigramFurnace() {
  constexpr float kMiddle = 310;
  InkCanvas canvas(620, 640);
  const Vector2 middle{kMiddle, kMiddle};
  const auto away = [](float x, float y) { return std::hypot(x - kMiddle, y - kMiddle); };
  const auto disc = [&](float radius, Color color) { Spot(canvas, middle, radius, radius, color, 0.004f); };
  const auto line = [&](float radius, float width, float strength) {
    canvas.Wash(Whole(canvas), Thin(kInk, strength), [=](float x, float y) {
      return 1 - Smooth(width / 2 - 0.5f, width / 2 + 0.7f, std::abs(away(x, y) - radius));
    });
  };
  Spot(canvas, {kMiddle, kMiddle + 14}, 308, 308, Thin(kInk, 0.45f), 0.06f);
  disc(304, kInk);
  disc(301, InkColor(0x9AB3A4));
  line(288, 2, 0.8f);
  disc(287, InkColor(0x6F8B7F));
  disc(166, kInk);
  disc(163, InkColor(0xB9CBB9));
  canvas.Wash(Whole(canvas), Thin(kInk, 0.4f), [=](float x, float y) { // old bronze
    return (1 - Smooth(299, 301, away(x, y))) * Smooth(0.36f, 0.8f, Cloud(x * 0.018f, y * 0.018f, 5));
  });
  canvas.Wash(Whole(canvas), Thin(kWhite, 0.26f), [=](float x, float y) {
    return (1 - Smooth(299, 301, away(x, y))) * Smooth(60, 520, kMiddle * 2 - x - y + 60);
  });
  for (int i = 0; i < 8; i++) {
    const float seam = (static_cast<float>(i) + 0.5f) * 0.785398f;
    canvas.Stroke({{kMiddle + std::cos(seam) * 167, kMiddle + std::sin(seam) * 167, 1.2f},
                   {kMiddle + std::cos(seam) * 287, kMiddle + std::sin(seam) * 287, 1.6f}},
                  Thin(kInk, 0.7f));
    static constexpr int kLines[8] = {7, 6, 2, 4, 0, 1, 5, 3}; // from heaven on, the innermost line first
    const float angle = static_cast<float>(i) * 0.785398f - 1.570796f;
    const Vector2 out{std::cos(angle), std::sin(angle)}, along{-out.y, out.x};
    for (int row = 0; row < 3; row++) {
      const float reach = 118 + static_cast<float>(row) * 14;
      const auto bar = [&](float from, float to) {
        canvas.Stroke({{kMiddle + out.x * reach + along.x * from, kMiddle + out.y * reach + along.y * from, 4},
                       {kMiddle + out.x * reach + along.x * to, kMiddle + out.y * reach + along.y * to, 4}},
                      kInk);
      };
      if (kLines[i] >> row & 1)
        bar(-26, 26);
      else
        bar(-26, -8), bar(8, 26);
    }
  }
  disc(102, kInk);
  disc(98, InkColor(0x8E2F1C));
  canvas.Wash(Whole(canvas), InkColor(0xE9762C), [=](float x, float y) { // what melts
    return (1 - Smooth(94, 98, away(x, y))) *
           Smooth(0.28f, 0.56f, Cloud(x * 0.022f + 4, y * 0.022f, 4) + 0.2f - away(x, y) / 500);
  });
  canvas.Wash(Whole(canvas), InkColor(0xFBD67A), [=](float x, float y) {
    return (1 - Smooth(70, 96, away(x, y))) *
           Smooth(0.44f, 0.68f, Cloud(x * 0.026f + 9, y * 0.026f, 4) + 0.1f - away(x, y) / 700);
  });
  Spot(canvas, middle, 150, 150, Thin(kGlow, 0.34f), 1);
  return canvas;
}

std::vector<PaintedSprite> HomeSprites() {
  const auto compartment = [](uint32_t silk, uint32_t metal) {
    return [=](InkCanvas& canvas) { PaintCompartment(canvas, InkColor(silk), InkColor(metal)); };
  };
  return {
      {"cauldron", 440, 436, 0, 0, PaintCauldron},
      {"flames", 300, 120, 0, 0, PaintFlames},
      {"glow", 160, 160, 0, 0, PaintGlow},
      {"sparks", 380, 180, 0, 0, PaintSparks},
      {"wisp", 152, 116, 0, 0, PaintWisp},
      {"pill", 52, 52, 0, 0, PaintPill},
      {"anvil", 460, 330, 0, 0, PaintAnvil},
      {"billet", 60, 52, 0, 0, PaintBillet},
      {"letter", 280, 168, 126, 0, PaintLetter},
      {"moon_window", 480, 480, 0, 0, PaintMoonWindow},
      {"mat", 380, 106, 0, 0, PaintMat},
      {"incense", 120, 210, 0, 0, PaintIncense},
      {"smoke", 90, 200, 0, 0, PaintSmoke},
      {"Treasure_Quality01", 212, 240, 0, 0, compartment(0xB7C4C6, 0x9AA2A8)},
      {"Treasure_Quality02", 212, 240, 0, 0, compartment(0xC0A9CC, 0xD0A04A)},
      {"Treasure_Quality03", 212, 240, 0, 0, compartment(0xEFC8A2, 0xE3B23C)},
      {"stand", 300, 74, 0, 0, PaintStand},
      {"plank", 224, 48, 0, 0, PaintPlank},
      {"shade", 16, 18, 0, 0, PaintShade},
      {"post", 26, 64, 0, 20, PaintPost},
  };
}

} // namespace orvane
