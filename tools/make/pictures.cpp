// Paints the pictures of the sample content in ink: two landscapes, the title, and the sprites of all windows.
//
//   paint_pictures FOLDER     writes PNG files, and beside one with sprites where these lie
#include "tools/make/ink.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>

namespace orvane {

static constexpr Color kInk{0.17f, 0.15f, 0.14f, 1}, kSepia{0.42f, 0.33f, 0.25f, 1}, kSeal{0.72f, 0.2f, 0.14f, 1};
static constexpr Color kPaper{0.955f, 0.925f, 0.86f, 1}, kCard{0.985f, 0.965f, 0.915f, 1}, kWhite{1, 1, 1, 1};

static Color Thin(Color color, float alpha) { return {color.r, color.g, color.b, alpha}; }

// --- Landscapes ---

static void SoftPaper(InkCanvas& canvas, Color paper, Color stain) {
  canvas.Fill(paper);
  const Rect all{0, 0, static_cast<float>(canvas.Width()), static_cast<float>(canvas.Height())};
  canvas.Wash(all, stain, [](float x, float y) { return Smooth(0.45f, 0.9f, Cloud(x / 260, y / 260, 3)); });
}

static void Disc(InkCanvas& canvas, float x, float y, float radius, Color color) {
  canvas.Wash({x - radius * 2, y - radius * 2, radius * 4, radius * 4}, color, [=](float px, float py) {
    const float distance = std::hypot(px - x, py - y);
    const float halo = std::exp(-std::max(distance - radius, 0.0f) / (radius * 0.4f)) * 0.16f;
    return std::max(halo, (1 - Smooth(radius - 1.5f, radius + 1.5f, distance)) *
                              (0.78f + 0.22f * Cloud(px / 46, py / 46, 4)));
  });
}

static void Leaf(InkCanvas& canvas, float x, float y, float degrees, float length, Color color) {
  const float turn = degrees * 0.01745f, dx = std::cos(turn) * length, dy = std::sin(turn) * length;
  canvas.Stroke({{x, y, 0.6f},
                 {x + dx * 0.34f, y + dy * 0.34f - length * 0.03f, length * 0.085f},
                 {x + dx * 0.68f, y + dy * 0.68f, length * 0.06f},
                 {x + dx, y + dy + length * 0.05f, 0.3f}},
                color);
}

// Bamboo that hangs into the picture from its upper right corner: twigs, and at each joint a fan of leaves.
static void Bamboo(InkCanvas& canvas, Color ink) {
  static constexpr BrushPoint twigs[][3] = {{{740, 10, 3.6f}, {640, 52, 2.6f}, {524, 68, 1}},
                                            {{740, 84, 3.6f}, {690, 160, 2.4f}, {656, 262, 1}}};
  static constexpr float fans[][4] = {{98, 132, 160, 84}, {74, 112, 150, 0}, {96, 128, 66, 0}, {120, 152, 92, 170}};
  int joint = 0;
  for (const auto& twig : twigs) {
    canvas.Stroke({twig[0], twig[1], twig[2]}, ink);
    for (float t : {0.3f, 0.62f, 0.98f}) {
      const BrushPoint &from = t < 0.5f ? twig[0] : twig[1], &to = t < 0.5f ? twig[1] : twig[2];
      const float part = t < 0.5f ? t * 2 : t * 2 - 1;
      const float x = std::lerp(from.x, to.x, part), y = std::lerp(from.y, to.y, part);
      const auto& fan = fans[joint++ % 4];
      for (int i = 0; i < 4; i++)
        if (fan[i] > 0)
          Leaf(canvas, x, y, fan[i], 92 - 12 * static_cast<float>(i), Thin(ink, 0.94f - 0.14f * static_cast<float>(i)));
    }
  }
}

static void Birds(InkCanvas& canvas, float x, float y, Color ink) {
  static constexpr Vector2 places[] = {{0, 0}, {34, -16}, {62, 6}, {96, -10}};
  for (const Vector2& place : places) {
    const float at = x + place.x, height = y + place.y, wing = 11 - place.x / 22;
    canvas.Stroke(
        {{at - wing, height - wing * 0.3f, 0.5f}, {at - wing * 0.4f, height - wing * 0.5f, 1.3f}, {at, height, 0.9f}},
        ink);
    canvas.Stroke(
        {{at, height, 0.9f}, {at + wing * 0.5f, height - wing * 0.6f, 1.3f}, {at + wing, height - wing * 0.2f, 0.5f}},
        ink);
  }
}

static void Boat(InkCanvas& canvas, float x, float y, Color ink) {
  canvas.Stroke({{x - 46, y - 6, 0.8f}, {x - 20, y + 4, 3.4f}, {x + 18, y + 4, 3.4f}, {x + 50, y - 9, 0.8f}}, ink);
  canvas.Stroke({{x - 14, y - 2, 5}, {x - 13, y - 14, 4}, {x - 12, y - 20, 2}}, ink);         // the ferryman
  canvas.Stroke({{x - 22, y - 22, 0.8f}, {x - 12, y - 28, 2}, {x - 2, y - 22, 0.8f}}, ink);   // and his hat
  canvas.Stroke({{x - 4, y - 34, 0.8f}, {x - 22, y + 2, 0.9f}, {x - 40, y + 30, 0.6f}}, ink); // and his pole
}

static InkCanvas Morning() {
  InkCanvas canvas(720, 1280);
  SoftPaper(canvas, kPaper, Thin(kSepia, 0.16f));
  Disc(canvas, 360, 206, 112, Thin(kSeal, 0.84f));
  canvas.Mountains(330, 250, 2.1f, {0.5f, 0.55f, 0.58f, 0.42f}, kPaper, 4.3f);
  canvas.Mountains(470, 260, 2.6f, {0.33f, 0.38f, 0.41f, 0.62f}, kPaper, 9.1f);
  canvas.Mountains(650, 200, 3.4f, {0.2f, 0.23f, 0.25f, 0.78f}, kPaper, 21.7f);
  Birds(canvas, 96, 300, Thin(kInk, 0.8f));
  Bamboo(canvas, kInk);
  Boat(canvas, 606, 1206, Thin(kInk, 0.82f));
  for (float y = 1100; y < 1260; y += 32) { // the river
    const float x = 60 + 420 * Noise(y * 0.37f, 1), length = 90 + 160 * Noise(y, 5);
    canvas.Stroke({{x, y, 0.4f}, {x + length / 2, y + 2, 1.1f}, {x + length, y, 0.4f}}, Thin(kInk, 0.16f));
  }
  return canvas;
}

static InkCanvas Night() {
  constexpr Color sky{0.2f, 0.235f, 0.28f, 1}, mist{0.27f, 0.31f, 0.355f, 1};
  InkCanvas canvas(720, 1280);
  SoftPaper(canvas, sky, {0.12f, 0.15f, 0.2f, 0.5f});
  Disc(canvas, 520, 250, 88, {0.96f, 0.93f, 0.82f, 0.95f});
  canvas.Mountains(420, 300, 2.2f, {0.13f, 0.16f, 0.2f, 0.55f}, mist, 31.4f);
  canvas.Mountains(640, 260, 2.7f, {0.09f, 0.115f, 0.15f, 0.78f}, mist, 12.6f);
  canvas.Mountains(880, 240, 3.2f, {0.05f, 0.065f, 0.09f, 0.95f}, mist, 55.2f);
  Birds(canvas, 470, 300, {0.1f, 0.12f, 0.15f, 0.9f});
  return canvas;
}

// --- The title ---

// Written from top to bottom, each character in a square of 100.
static const std::vector<std::vector<BrushPoint>> kTitle[] = {
    {{{27, 24, 5}, {50, 22, 4}, {75, 20, 5.4f}},
     {{7, 47, 6.4f}, {46, 44, 4.6f}, {94, 42, 7}},
     {{47, 46, 4.6f}, {35, 64, 4.4f}, {19, 83, 5}},
     {{19, 84, 5.4f}, {48, 80, 4}, {78, 74, 2.6f}},
     {{64, 61, 2}, {74, 73, 4.6f}, {85, 88, 6.4f}}},
    {{{50, 10, 6}, {49, 44, 5}, {50, 81, 5.4f}},
     {{17, 40, 5.6f}, {16, 60, 4.8f}, {17, 84, 5.4f}},
     {{17, 84, 5.6f}, {50, 83, 4.8f}, {84, 81, 4.6f}},
     {{85, 36, 5.6f}, {84, 60, 5}, {84, 90, 5.8f}}},
    {{{33, 9, 6}, {24, 22, 4.4f}, {9, 32, 1.4f}},
     {{37, 30, 6}, {26, 46, 4.8f}, {7, 62, 1.4f}},
     {{26, 47, 5}, {25, 68, 4.6f}, {26, 93, 5.8f}},
     {{50, 24, 5}, {68, 22, 4.2f}, {91, 20, 5.6f}},
     {{44, 49, 6}, {68, 46, 4.6f}, {97, 43, 6.8f}},
     {{72, 46, 5}, {73, 66, 4.8f}, {72, 91, 5.8f}},
     {{72, 92, 5.4f}, {66, 90, 3.2f}, {58, 83, 1}}},
};

static InkCanvas Title() {
  constexpr float kSize = 1.62f, kStep = 168;
  InkCanvas canvas(190, 520);
  float top = 4;
  for (const auto& character : kTitle) {
    for (std::vector<BrushPoint> stroke : character) {
      for (BrushPoint& point : stroke)
        point = {14 + point.x * kSize, top + point.y * kSize, point.radius * kSize * 1.12f};
      canvas.Stroke(stroke, kInk, 0.42f);
    }
    top += kStep;
  }
  return canvas;
}

// --- Sprites ---

struct SampleSprite {
  const char* name;
  int width, height;
  int borderX, borderY; // corners that do not stretch
  std::function<void(InkCanvas& canvas, float width, float height)> paint;
};

static void Frame(InkCanvas& canvas, float inset, float corner, float thickness, Color color) {
  const float width = static_cast<float>(canvas.Width()), height = static_cast<float>(canvas.Height());
  canvas.Wash({0, 0, width, height}, color, [=](float x, float y) {
    const float edge = RoundBox(x - width / 2, y - height / 2, width / 2 - inset, height / 2 - inset, corner);
    return 1 - Smooth(thickness / 2 - 0.6f, thickness / 2 + 0.6f, std::abs(edge));
  });
}

static void Plate(InkCanvas& canvas, float inset, float corner, Color color) {
  const float width = static_cast<float>(canvas.Width()), height = static_cast<float>(canvas.Height());
  canvas.Wash({0, 0, width, height}, color, [=](float x, float y) {
    return 1 -
           Smooth(-0.7f, 0.7f, RoundBox(x - width / 2, y - height / 2, width / 2 - inset, height / 2 - inset, corner));
  });
}

static void Shadow(InkCanvas& canvas, float inset, float strength) {
  const float width = static_cast<float>(canvas.Width()), height = static_cast<float>(canvas.Height());
  canvas.Wash({0, 0, width, height}, Thin(kInk, strength), [=](float x, float y) {
    return 1 - Smooth(-inset * 0.4f, inset,
                      RoundBox(x - width / 2, y - height / 2 - 2, width / 2 - inset, height / 2 - inset, inset));
  });
}

// A sheet with an ink line around it that turns back at its corners.
static void PaintPanel(InkCanvas& canvas, float width, float height) {
  Shadow(canvas, 12, 0.34f);
  Plate(canvas, 10, 5, kCard);
  Frame(canvas, 11, 4, 2.2f, Thin(kSepia, 0.95f));
  Frame(canvas, 18, 1, 1.2f, Thin(kSepia, 0.5f));
  for (float x : {18.0f, width - 18})
    for (float y : {18.0f, height - 18}) {
      const float inwardX = x < width / 2 ? 1.0f : -1.0f, inwardY = y < height / 2 ? 1.0f : -1.0f;
      const float left = inwardX > 0 ? x - 1 : x - 15, top = inwardY > 0 ? y - 1 : y - 15;
      canvas.Wash({left, top, 16, 16}, kCard, [](float, float) { return 1.0f; });
      const auto line = [&](float x1, float y1, float x2, float y2) {
        canvas.Wash({x + std::min(x1 * inwardX, x2 * inwardX) - 1, y + std::min(y1 * inwardY, y2 * inwardY) - 1,
                     std::abs(x2 - x1) + 2, std::abs(y2 - y1) + 2},
                    Thin(kSepia, 0.8f), [](float, float) { return 1.0f; });
      };
      line(0, 14, 14, 14);
      line(14, 0, 14, 14);
      line(0, 0, 8, 0);
      line(0, 0, 0, 8);
      line(8, 0, 8, 8);
      line(0, 8, 8, 8);
    }
}

// One broad pull of the brush. White, so that a layout can tint it.
static void PaintButton(InkCanvas& canvas, float width, float height) {
  canvas.Wash({0, 0, width, height}, kWhite, [=](float x, float y) {
    const float rough = (Cloud(x * 0.05f, y * 0.35f, 3) - 0.5f) * 9 + (Noise(x * 0.4f, y * 0.4f) - 0.5f) * 2;
    const float edge = RoundBox(x - width / 2, y - height / 2, width / 2 - 8, height / 2 - 6, 9) + rough * 0.55f;
    const float hair = Noise(x * 0.02f, y * 0.55f);
    const float ends = Smooth(0, 30, std::min(x, width - x)); // only there does the paper show through
    return (1 - Smooth(-0.9f, 0.9f, edge)) * (0.9f + 0.1f * hair) *
           std::lerp(0.72f + 0.28f * Smooth(0.3f, 0.5f, hair), 1.0f, ends);
  });
}

static void PaintBand(InkCanvas& canvas, float width, float height) {
  canvas.Wash({0, 0, width, height}, kWhite, [=](float x, float y) {
    const float fade = Smooth(0, 84, std::min(x, width - x));
    const float edge = std::abs(y - height / 2) - height / 2 + 7 + (Cloud(x * 0.03f, y * 0.2f, 3) - 0.5f) * 7;
    return fade * (1 - Smooth(-1, 1, edge)) * (0.86f + 0.14f * Noise(x * 0.02f, y * 0.6f));
  });
}

static void PaintField(InkCanvas& canvas, float width, float height) {
  Plate(canvas, 2, 4, {0.93f, 0.9f, 0.83f, 0.92f});
  Frame(canvas, 2.5f, 4, 1.2f, Thin(kSepia, 0.45f));
  canvas.Wash({4, height - 5, width - 8, 2}, Thin(kInk, 0.75f), [](float, float) { return 1.0f; });
}

static void PaintRing(InkCanvas& canvas, float width, float /*height*/) {
  std::vector<BrushPoint> way;
  for (int i = 0; i <= 15; i++) {
    const float turn = static_cast<float>(i) * 0.395f - 1.9f, part = static_cast<float>(i) / 15;
    way.push_back({width / 2 + std::cos(turn) * width * 0.37f, width / 2 + std::sin(turn) * width * 0.37f,
                   width * (0.07f - 0.05f * part)});
  }
  canvas.Stroke(way, kInk, 0.66f);
}

static void PaintSeal(InkCanvas& canvas, float width, float height) {
  canvas.Wash({0, 0, width, height}, kSeal, [=](float x, float y) {
    const float rough = (Cloud(x * 0.2f, y * 0.2f, 2) - 0.5f) * 4;
    const float worn = 0.8f + 0.2f * Smooth(0.2f, 0.45f, Noise(x * 0.35f, y * 0.35f));
    return (1 - Smooth(-0.8f, 0.8f,
                       RoundBox(x - width / 2, y - height / 2, width / 2 - 3, height / 2 - 3, 6) + rough * 0.4f)) *
           worn;
  });
}

static void PaintDot(InkCanvas& canvas, float width, Color color) {
  canvas.Wash({0, 0, width, width}, color, [=](float x, float y) {
    return 1 - Smooth(width / 2 - 3, width / 2 - 1, std::hypot(x - width / 2, y - width / 2));
  });
}

// The frame of an icon, in the colour of a quality.
static void PaintSlot(InkCanvas& canvas, Color color) {
  Plate(canvas, 2, 7, {0.87f, 0.83f, 0.75f, 1});
  Frame(canvas, 3.5f, 6, 4, color);
  Frame(canvas, 7, 4, 1, Thin(kInk, 0.35f));
}

static const std::vector<std::vector<BrushPoint>> kProfessions[] = {
    // sword
    {{{70, 16, 1}, {46, 46, 4.4f}, {33, 63, 4.4f}},
     {{24, 56, 2.6f}, {34, 66, 3.4f}, {44, 72, 2.6f}},
     {{30, 68, 3}, {22, 78, 3.6f}}},
    // blade
    {{{76, 18, 1}, {62, 42, 7.4f}, {36, 62, 5}},
     {{26, 58, 2.6f}, {35, 66, 3.6f}, {42, 74, 2.6f}},
     {{30, 68, 3}, {20, 80, 4}}},
    // staff
    {{{80, 14, 4.6f}, {48, 48, 3.6f}, {16, 82, 4.6f}}, {{74, 12, 2}, {84, 22, 2}}, {{12, 76, 2}, {22, 86, 2}}},
    // fist
    {{{28, 34, 5.6f}, {28, 52, 5.6f}},
     {{41, 30, 5.8f}, {41, 52, 5.8f}},
     {{54, 31, 5.8f}, {54, 52, 5.8f}},
     {{67, 35, 5.4f}, {67, 52, 5.4f}},
     {{26, 66, 6}, {44, 64, 6}, {58, 63, 5}},
     {{36, 80, 8}, {52, 82, 9}, {64, 72, 7}}},
};

static void PaintProfession(InkCanvas& canvas, float width, size_t profession) {
  PaintDot(canvas, width, {0.93f, 0.89f, 0.8f, 1});
  PaintRing(canvas, width, width);
  for (std::vector<BrushPoint> stroke : kProfessions[profession]) {
    for (BrushPoint& point : stroke)
      point = {width / 2 + (point.x - 48) * width * 0.0072f, width / 2 + (point.y - 48) * width * 0.0072f,
               point.radius * width * 0.0085f};
    canvas.Stroke(stroke, kInk, 0.2f);
  }
}

static std::vector<SampleSprite> Sprites() {
  using Canvas = InkCanvas;
  std::vector<SampleSprite> sprites = {
      {"white", 8, 8, 0, 0, [](Canvas& canvas, float, float) { canvas.Fill(kWhite); }},
      {"panel", 128, 128, 44, 44, PaintPanel},
      {"button", 200, 76, 46, 26, PaintButton},
      {"band", 280, 64, 90, 20, PaintBand},
      {"field", 64, 56, 16, 16, PaintField},
      {"ring", 150, 150, 0, 0, PaintRing},
      {"seal", 60, 60, 0, 0, PaintSeal},
      {"bar", 40, 16, 12, 6, [](Canvas& canvas, float, float) { Plate(canvas, 1, 7, kWhite); }},
      {"line", 360, 10, 0, 0,
       [](Canvas& canvas, float width, float) {
         canvas.Stroke({{4, 5, 0.5f}, {width * 0.3f, 4.4f, 1.8f}, {width * 0.7f, 5.4f, 1.8f}, {width - 4, 5, 0.5f}},
                       Thin(kSepia, 0.8f), 0.2f);
       }},
      {"box", 40, 40, 0, 0,
       [](Canvas& canvas, float, float) {
         Plate(canvas, 3, 4, kCard);
         Frame(canvas, 4, 4, 2.4f, kSepia);
       }},
      {"tick", 48, 44, 0, 0,
       [](Canvas& canvas, float, float) {
         canvas.Stroke({{8, 22, 2}, {17, 33, 4.4f}, {42, 6, 1.2f}}, kSeal);
       }},
      {"cross", 44, 44, 0, 0,
       [](Canvas& canvas, float, float) {
         canvas.Stroke({{9, 9, 2}, {22, 21, 3.4f}, {36, 36, 2}}, kSepia);
         canvas.Stroke({{35, 8, 2.4f}, {22, 22, 3}, {8, 35, 1.6f}}, kSepia);
       }},
      {"back", 52, 44, 0, 0,
       [](Canvas& canvas, float, float) {
         canvas.Stroke({{46, 22, 2}, {26, 21, 3.2f}, {8, 22, 2.4f}}, kWhite);
         canvas.Stroke({{22, 7, 1.6f}, {8, 22, 3.4f}, {23, 37, 1.4f}}, kWhite);
       }},
      {"eye", 48, 36, 0, 0,
       [](Canvas& canvas, float, float) {
         canvas.Stroke({{4, 19, 0.8f}, {24, 7, 2}, {44, 19, 0.8f}}, kSepia);
         canvas.Stroke({{4, 19, 0.8f}, {24, 30, 1.6f}, {44, 19, 0.8f}}, kSepia);
         canvas.Stroke({{23, 18, 5}, {25, 19, 5}}, kSepia);
       }},
      {"lid", 48, 36, 0, 0,
       [](Canvas& canvas, float, float) {
         canvas.Stroke({{8, 32, 1.2f}, {24, 18, 2.4f}, {42, 3, 1}}, kSeal);
       }},
      {"ZhuangTai1", 22, 22, 0, 0,
       [](Canvas& canvas, float width, float) {
         PaintDot(canvas, width, {0.26f, 0.6f, 0.36f, 1});
       }},
      {"dot", 22, 22, 0, 0, [](Canvas& canvas, float width, float) { PaintDot(canvas, width, kSeal); }},
  };
  for (size_t i = 0; i < std::size(kProfessions); i++) {
    static const char* const names[] = {"profession_1", "profession_2", "profession_3", "profession_4"};
    sprites.push_back(
        {names[i], 104, 104, 0, 0, [i](Canvas& canvas, float width, float) { PaintProfession(canvas, width, i); }});
  }
  static constexpr struct {
    const char *icon, *bag;
    Color color;
  } qualities[] = {
      {"Icon_1", "bag_icon0", {0.62f, 0.58f, 0.52f, 1}}, {"Icon_2", "bag_icon1", {0.35f, 0.62f, 0.36f, 1}},
      {"Icon_3", "bag_icon2", {0.29f, 0.47f, 0.74f, 1}}, {"Icon_4", "bag_icon3", {0.55f, 0.36f, 0.7f, 1}},
      {"Icon_5", "bag_icon4", {0.85f, 0.52f, 0.2f, 1}},  {"Icon_6", "bag_icon5", {0.78f, 0.24f, 0.2f, 1}},
  };
  for (const auto& quality : qualities)
    for (const char* name : {quality.icon, quality.bag})
      sprites.push_back(
          {name, 90, 90, 0, 0, [&quality](Canvas& canvas, float, float) { PaintSlot(canvas, quality.color); }});
  return sprites;
}

// All sprites in rows on one picture; answers where they lie.
static std::string PackSprites(InkCanvas& sheet) {
  std::vector<SampleSprite> sprites = Sprites();
  std::ranges::stable_sort(sprites, std::greater(), &SampleSprite::height);
  std::string list;
  int x = 1, y = 1, rowHeight = 0;
  for (const SampleSprite& sprite : sprites) {
    if (x + sprite.width > sheet.Width()) x = 1, y += rowHeight + 2, rowHeight = 0;
    rowHeight = std::max(rowHeight, sprite.height);
    InkCanvas canvas(sprite.width, sprite.height);
    sprite.paint(canvas, static_cast<float>(sprite.width), static_cast<float>(sprite.height));
    sheet.Paste(canvas, x, y);
    list += sprite.name;
    for (int number :
         {x, y, sprite.width, sprite.height, sprite.borderX, sprite.borderX, sprite.borderY, sprite.borderY})
      list += " " + std::to_string(number);
    list += ";";
    x += sprite.width + 2;
  }
  return list;
}

} // namespace orvane

int main(int argc, char** argv) {
  using namespace orvane;
  if (argc != 2) {
    std::fprintf(stderr, "Usage: %s FOLDER\n", argv[0]);
    return 2;
  }
  const std::string folder = argv[1];
  InkCanvas sheet(1024, 512);
  std::ofstream(folder + "/ink.sprites") << PackSprites(sheet);
  const std::pair<const char*, InkCanvas> pictures[] = {
      {"ink", sheet}, {"morning", Morning()}, {"night", Night()}, {"title", Title()}};
  for (const auto& [name, canvas] : pictures)
    if (!SavePng(canvas.ToPicture(), folder + "/" + name + ".png")) return 1;
  return 0;
}
