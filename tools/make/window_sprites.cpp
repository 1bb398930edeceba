// Panels, buttons, frames, marks and pictograms in ink. What is painted white takes its colour from the layout.
#include "tools/make/window_sprites.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kWhite{1, 1, 1, 1}, kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440),
                                       kCard = InkColor(0xFBF6E9);
static const Color kSeal = InkColor(0xB23A2B), kGold = InkColor(0xD9A13B), kStraw = InkColor(0xC79A5E);

using Strokes = std::vector<std::vector<BrushPoint>>;

static void Draw(InkCanvas& canvas, const Strokes& strokes, Color color, float dry = 0) {
  for (const std::vector<BrushPoint>& stroke : strokes) canvas.Stroke(stroke, color, dry);
}

// --- Surfaces ---

// The distance to the canvas's edge, drawn in by so much: negative inside.
static float EdgeAt(const InkCanvas& canvas, float x, float y, Vector2 inset, float corner) {
  const float halfWidth = static_cast<float>(canvas.Width()) / 2, halfHeight = static_cast<float>(canvas.Height()) / 2;
  return RoundBox(x - halfWidth, y - halfHeight, halfWidth - inset.x, halfHeight - inset.y, corner);
}

static void Frame(InkCanvas& canvas, float inset, float corner, float thickness, Color color) {
  canvas.Wash(Whole(canvas), color, [&, half = thickness / 2](float x, float y) {
    return 1 - Smooth(half - 0.6f, half + 0.6f, std::abs(EdgeAt(canvas, x, y, {inset, inset}, corner)));
  });
}

static void Plate(InkCanvas& canvas, float inset, float corner, Color color) {
  canvas.Wash(Whole(canvas), color, [&](float x, float y) {
    return 1 - Smooth(-0.7f, 0.7f, EdgeAt(canvas, x, y, {inset, inset}, corner));
  });
}

static void Shadow(InkCanvas& canvas, float inset, float strength, float drop) {
  canvas.Wash(Whole(canvas), Thin(kInk, strength), [&](float x, float y) {
    const float shade =
        1 - Smooth(-inset * 0.5f, inset - drop, EdgeAt(canvas, x, y - drop, {inset, inset}, inset * 0.6f));
    return shade * shade;
  });
}

// The inner line of a panel turns back at its corners.
static void PaintCorner(InkCanvas& canvas, Vector2 at, Vector2 inward) {
  const auto fill = [&](Vector2 from, Vector2 to, float grow, Color color) {
    const float left = at.x + std::min(from.x * inward.x, to.x * inward.x) - grow;
    const float top = at.y + std::min(from.y * inward.y, to.y * inward.y) - grow;
    canvas.Wash({left, top, std::abs(to.x - from.x) + 2 * grow, std::abs(to.y - from.y) + 2 * grow}, color,
                [](float, float) { return 1.0f; });
  };
  fill({-1, -1}, {16, 16}, 1, kCard);
  static constexpr Vector2 lines[][2] = {{{0, 16}, {16, 16}}, {{16, 0}, {16, 16}}, {{0, 0}, {9, 0}},
                                         {{0, 0}, {0, 9}},    {{9, 0}, {9, 9}},    {{0, 9}, {9, 9}}};
  for (const auto& line : lines) fill(line[0], line[1], 0.9f, Thin(kSepia, 0.75f));
}

static void PaintPanel(InkCanvas& canvas) {
  constexpr float kLine = 22;
  Shadow(canvas, 16, 0.4f, 5);
  Plate(canvas, 14, 4, kCard);
  Frame(canvas, 14.5f, 4, 1.6f, Thin(kSepia, 0.7f));
  Frame(canvas, kLine, 1, 1.4f, Thin(kSepia, 0.42f));
  const float right = Whole(canvas).width - kLine, bottom = Whole(canvas).height - kLine;
  for (const float x : {kLine, right})
    for (const float y : {kLine, bottom})
      PaintCorner(canvas, {x, y}, {x == kLine ? 1.0f : -1.0f, y == kLine ? 1.0f : -1.0f});
}

// One broad pull of the brush.
static void PaintButton(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [&](float x, float y) {
    const float rough = (Cloud(x * 0.05f, y * 0.35f, 3) - 0.5f) * 9 + (Noise(x * 0.4f, y * 0.4f) - 0.5f) * 2;
    const float edge = EdgeAt(canvas, x, y, {8, 6}, 9) + rough * 0.55f;
    const float hair = Noise(x * 0.02f, y * 0.55f);
    const float ends = Smooth(0, 30, std::min(x, Whole(canvas).width - x)); // only there does the paper show through
    return (1 - Smooth(-0.9f, 0.9f, edge)) * (0.9f + 0.1f * hair) *
           std::lerp(0.72f + 0.28f * Smooth(0.3f, 0.5f, hair), 1.0f, ends);
  });
}

// A strip of paper with a wavering line of ink around it.
static void PaintQuiet(InkCanvas& canvas) {
  Plate(canvas, 5, 6, Thin(kCard, 0.96f));
  canvas.Wash(Whole(canvas), Thin(kInk, 0.82f), [&](float x, float y) {
    const float half = 1 + 1.1f * Cloud(x * 0.05f, y * 0.05f, 2);
    return 1 - Smooth(half - 0.7f, half + 0.7f, std::abs(EdgeAt(canvas, x, y, {6, 6}, 6)));
  });
}

static void PaintBand(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [&, size = Whole(canvas)](float x, float y) {
    const float fade = Smooth(0, 60, std::min(x, size.width - x));
    const float edge = std::abs(y - size.height / 2) - size.height / 2 + 6 + (Cloud(x * 0.03f, y * 0.2f, 3) - 0.5f) * 6;
    return fade * (1 - Smooth(-1, 1, edge)) * (0.88f + 0.12f * Noise(x * 0.02f, y * 0.6f));
  });
}

// Soft on all sides, for what must be read on a busy ground.
static void PaintMist(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [size = Whole(canvas)](float x, float y) {
    const float halfWidth = size.width / 2, halfHeight = size.height / 2;
    return 1 - Smooth(-46, -2, RoundBox(x - halfWidth, y - halfHeight, halfWidth, halfHeight, 46));
  });
}

// The wet wash behind what is chosen.
static void PaintWash(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [&](float x, float y) {
    const float edge = EdgeAt(canvas, x, y, {7, 6}, 10) + (Cloud(x * 0.06f, y * 0.09f, 3) - 0.5f) * 7;
    return (1 - Smooth(-1.2f, 1.2f, edge)) * (0.6f + 0.4f * std::exp(std::min(edge, 0.0f) / 3.5f));
  });
}

// The bar of ink at the screen's end, with its torn edge above.
static void PaintInkBar(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [](float x, float y) {
    const float top = 15 + (Cloud(x * 0.012f, 3, 3) - 0.5f) * 14 + (Noise(x * 0.22f, 7) - 0.5f) * 3;
    const float hair = Noise(x * 0.012f, y * 0.5f);
    return Smooth(-1, 1.2f, y - top) * (0.97f + 0.03f * hair) *
           std::lerp(0.72f + 0.28f * Smooth(0.25f, 0.5f, hair), 1.0f, Smooth(0, 12, y - top));
  });
}

// A slip of the page's paper: where one is.
static void PaintSlip(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [&](float x, float y) {
    const float edge = EdgeAt(canvas, x, y, {4, 4}, 7) + (Cloud(x * 0.07f, y * 0.07f, 3) - 0.5f) * 4;
    return (1 - Smooth(-0.8f, 0.8f, edge)) * (0.95f + 0.05f * Cloud(x * 0.05f, y * 0.05f, 2));
  });
}

// A sheet that hangs on a nail.
static void PaintNotice(InkCanvas& canvas) {
  Shadow(canvas, 12, 0.5f, 5);
  canvas.Wash(Whole(canvas), InkColor(0xF8F0DE), [&](float x, float y) {
    const float edge = EdgeAt(canvas, x, y, {9, 9}, 2) + (Cloud(x * 0.09f, y * 0.09f, 3) - 0.5f) * 3;
    return 1 - Smooth(-0.7f, 0.7f, edge);
  });
  canvas.Wash(Whole(canvas), InkColor(0xC9A56B), [&](float x, float y) { // it has yellowed from its edges
    const float edge = EdgeAt(canvas, x, y, {9, 9}, 2);
    return edge > -1 ? 0 : 0.34f * std::exp(edge / 9) * (0.5f + Cloud(x * 0.06f, y * 0.06f, 2));
  });
}

// One strip of a shop's awning, with its round hem.
static void PaintAwning(InkCanvas& canvas) {
  const float half = Whole(canvas).width / 2;
  const auto hem = [=](float x) {
    const float across = (x - half) / half;
    return 84 + 30 * std::sqrt(std::max(0.0f, 1 - across * across));
  };
  canvas.Wash(Whole(canvas), kInk, [&](float x, float y) { // its shadow
    return y < hem(x) - 4 ? 0 : 0.3f * std::exp(-std::max(0.0f, y - hem(x)) / 6);
  });
  canvas.Wash(Whole(canvas), kWhite, [&](float x, float y) { return 1 - Smooth(-0.8f, 0.8f, y - hem(x)); });
  canvas.Wash(Whole(canvas), kInk, [&](float x, float y) {
    const float side = std::min(x, 2 * half - x), fold = 0.34f * std::exp(-side / 9) + 0.24f * std::exp(-y / 10);
    const float line = 0.8f * (1 - Smooth(0.6f, 1.8f, std::abs(y - hem(x) + 1.5f)));
    return (1 - Smooth(-0.8f, 0.8f, y - hem(x))) * std::max(fold * (0.8f + 0.4f * Noise(x * 0.2f, y * 0.03f)), line);
  });
}

// The board that goods stand on.
static void PaintShelf(InkCanvas& canvas) {
  const auto band = [&](float top, float bottom, Color color) {
    canvas.Wash({0, top, Whole(canvas).width, bottom - top}, color,
                [](float x, float y) { return 0.88f + 0.12f * Noise(x * 0.03f, y * 0.8f); });
  };
  band(1, 3, kInk);
  band(3, 9, InkColor(0xD3B088));
  band(9, 18, InkColor(0xA67F5C));
  band(18, 20, kInk);
  canvas.Wash({0, 20, Whole(canvas).width, 14}, kInk, [](float, float y) { return 0.3f * (1 - Smooth(20, 34, y)); });
}

// Hanging scrolls: silk, which takes its colour from the layout, and on it the paper between two rods.
static void PaintSilk(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [&](float x, float y) {
    return 1 - Smooth(-0.8f, 0.8f, EdgeAt(canvas, x, y, {13, 12}, 1));
  });
  canvas.Wash(Whole(canvas), kInk, [&](float x, float y) { // a weave of small diamonds
    const float weave = std::abs(std::fmod(x + y, 12.0f) - 6) + std::abs(std::fmod(x - y + 1200, 12.0f) - 6);
    return EdgeAt(canvas, x, y, {13, 12}, 1) > 0 ? 0 : 0.05f + 0.1f * (1 - Smooth(1, 4, weave));
  });
}
static void PaintRod(InkCanvas& canvas, float y) {
  const float width = Whole(canvas).width;
  canvas.Stroke({{4, y, 5}, {width - 4, y, 5}}, kGold);
  canvas.Stroke({{10, y, 7}, {width - 10, y, 7}}, InkColor(0x5B4033));
  canvas.Stroke({{12, y - 3, 1}, {width - 12, y - 3, 1}}, InkColor(0x9A7358));
}
static void PaintScroll(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kCard, [&](float x, float y) {
    return 1 - Smooth(-0.7f, 0.7f, EdgeAt(canvas, x, y, {29, 50}, 1));
  });
  canvas.Wash(Whole(canvas), Thin(kSepia, 0.6f), [&](float x, float y) {
    return 1 - Smooth(0.4f, 1.6f, std::abs(EdgeAt(canvas, x, y, {29, 50}, 1)));
  });
  PaintRod(canvas, 12);
  PaintRod(canvas, Whole(canvas).height - 14);
}

static void PaintField(InkCanvas& canvas) {
  Plate(canvas, 2, 4, InkColor(0xEDE4D1, 0.95f));
  Frame(canvas, 2.5f, 4, 1.2f, Thin(kSepia, 0.4f));
  canvas.Wash({4, Whole(canvas).height - 5, Whole(canvas).width - 8, 2}, Thin(kInk, 0.7f),
              [](float, float) { return 1.0f; });
}

// The line below a row, or across a page.
static void PaintRule(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), Thin(kSepia, 0.5f), [&](float x, float y) {
    const float half = 0.8f + 0.5f * Noise(x * 0.1f, 3), ends = Smooth(0, 24, std::min(x, Whole(canvas).width - x));
    return ends * (1 - Smooth(half - 0.5f, half + 0.7f, std::abs(y - Whole(canvas).height / 2)));
  });
}

static void PaintSeal(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [&](float x, float y) {
    const float rough = (Cloud(x * 0.2f, y * 0.2f, 2) - 0.5f) * 4;
    const float worn = 0.84f + 0.16f * Smooth(0.2f, 0.45f, Noise(x * 0.35f, y * 0.35f));
    return (1 - Smooth(-0.8f, 0.8f, EdgeAt(canvas, x, y, {3, 3}, 6) + rough * 0.4f)) * worn;
  });
}

// --- Round things ---

static Vector2 MiddleOf(const InkCanvas& canvas) { return {Whole(canvas).width / 2, Whole(canvas).height / 2}; }

// A stroke once around the middle, thick where the brush was set down. `squareness` 2 makes a circle.
static void Around(InkCanvas& canvas, float radius, float squareness, float from, float to, Color color, float dry) {
  constexpr int kPoints = 40;
  constexpr float kStart = -1.9f, kTurn = 6.4f;
  std::vector<BrushPoint> way;
  for (int i = 0; i <= kPoints; i++) {
    const float part = static_cast<float>(i) / kPoints, angle = kStart + kTurn * part;
    const float c = std::cos(angle), s = std::sin(angle);
    const float reach =
        radius / std::pow(std::pow(std::abs(c), squareness) + std::pow(std::abs(s), squareness), 1 / squareness);
    way.push_back({MiddleOf(canvas).x + c * reach, MiddleOf(canvas).y + s * reach, std::lerp(from, to, part)});
  }
  canvas.Stroke(way, color, dry);
}

static void PaintDisc(InkCanvas& canvas) {
  Disc(canvas, MiddleOf(canvas), MiddleOf(canvas).x - 4, InkColor(0xEFE6D3));
  Around(canvas, Whole(canvas).width * 0.45f, 2, 3.4f, 1.4f, kInk, 0.3f);
}

static void PaintCoin(InkCanvas& canvas) {
  const Vector2 middle = MiddleOf(canvas);
  Disc(canvas, middle, 19, kInk);
  Disc(canvas, middle, 17, InkColor(0xB9BDB9));
  Disc(canvas, middle, 13.4f, InkColor(0x949A98));
  canvas.Shape({{16, 16}, {28, 16}, {28, 28}, {16, 28}}, kInk, 0);
}

static void PaintIngot(InkCanvas& canvas) {
  canvas.Shape({{3, 14}, {14, 20}, {38, 20}, {49, 14}, {43, 33}, {34, 39}, {18, 39}, {9, 33}}, kInk, 0,
               InkCanvas::Round);
  canvas.Shape({{6, 17}, {14, 22}, {38, 22}, {46, 17}, {41, 31}, {33, 36}, {19, 36}, {11, 31}}, kGold, 0.2f,
               InkCanvas::Round);
  canvas.Shape({{15, 21}, {18, 10}, {26, 6}, {34, 10}, {37, 21}, {26, 25}}, kInk, 0, InkCanvas::Round);
  canvas.Shape({{18, 20}, {20, 12}, {26, 9}, {32, 12}, {34, 20}, {26, 22}}, InkColor(0xECC063), 0.2f, InkCanvas::Round);
}

// For one try at the wheel of fortune.
static void PaintTicket(InkCanvas& canvas) {
  canvas.Shape({{2, 15}, {43, 4}, {50, 29}, {9, 40}}, kInk, 0);
  canvas.Shape({{5, 17}, {41, 7}, {47, 27}, {11, 37}}, InkColor(0xEBD29C), 0.3f);
  canvas.Shape({{15, 18}, {28, 14.5f}, {31.5f, 27}, {18.5f, 30.5f}}, kSeal, 0.1f);
  canvas.Stroke({{36, 12, 0.9f}, {40, 27, 0.9f}}, kSepia);
}

static void PaintDrop(InkCanvas& canvas) {
  canvas.Shape({{18, 2}, {30, 20}, {33, 30}, {27, 40}, {18, 43}, {9, 40}, {3, 30}, {6, 20}}, InkColor(0x4F8A6B), 0.3f,
               InkCanvas::Round);
  canvas.Stroke({{12, 30, 1.5f}, {14, 36, 2}, {20, 38, 1}}, InkColor(0xE8F0E4, 0.9f));
}

// --- Chests ---

enum class Chest { Closed, Full, Empty };

static void PaintChest(InkCanvas& canvas, Chest state) {
  const Color wood = InkColor(0x8C5E41), dark = InkColor(0x4A3328);
  const auto outlined = [&](const std::vector<Vector2>& corners, Color color) {
    std::vector<BrushPoint> line;
    for (size_t i = 0; i <= corners.size(); i++)
      line.push_back({corners[i % corners.size()].x, corners[i % corners.size()].y, 1.7f});
    canvas.Shape(corners, color, 0.3f);
    for (size_t i = 1; i < line.size(); i++) canvas.Stroke({line[i - 1], line[i]}, kInk);
  };
  if (state == Chest::Full)
    canvas.Wash(Whole(canvas), InkColor(0xF2C75C), [](float x, float y) { // it shines
      const float dx = x - 64, dy = y - 52, ray = 0.5f + 0.5f * std::sin(std::atan2(dy, dx) * 14);
      return 0.75f * (1 - Smooth(26, 62, std::hypot(dx, dy * 1.1f) + 12 * ray));
    });
  if (state == Chest::Closed) {
    outlined({{14, 54}, {17, 36}, {30, 25}, {98, 25}, {111, 36}, {114, 54}}, InkColor(0xA06E4C));
  } else {
    outlined({{20, 52}, {14, 22}, {26, 14}, {102, 14}, {114, 22}, {108, 52}}, dark);
    canvas.Stroke({{22, 24, 2}, {64, 21, 2}, {106, 24, 2}}, wood);
  }
  if (state == Chest::Full) {
    static constexpr Vector2 kCoins[] = {{34, 50}, {94, 50}, {48, 43}, {80, 43}, {64, 37}, {56, 51}, {73, 51}};
    for (const Vector2& coin : kCoins) {
      Disc(canvas, coin, 10.5f, kInk);
      Disc(canvas, coin, 9, kGold);
      Disc(canvas, {coin.x - 2, coin.y - 2}, 4.5f, InkColor(0xF3D484));
    }
  }
  outlined({{14, 54}, {114, 54}, {110, 96}, {18, 96}}, wood);
  for (const float x : {34.0f, 94.0f}) {
    const float top = state == Chest::Closed ? 27.0f : 55.0f;
    canvas.Stroke({{x, top, 4}, {x, 94, 4}}, kGold);
  }
  canvas.Stroke({{16, 55, 1.8f}, {112, 55, 1.8f}}, kInk);
  canvas.Shape({{55, 50}, {73, 50}, {73, 69}, {64, 75}, {55, 69}}, kInk, 0);
  canvas.Shape({{58, 53}, {70, 53}, {70, 67}, {64, 71}, {58, 67}}, kGold, 0.2f);
  canvas.Stroke({{64, 58, 2}, {64, 65, 1.2f}}, kInk);
}

// A joint of bamboo with its leaves: one above the other they make a stem.
static void PaintBamboo(InkCanvas& canvas) {
  const float middle = 44, height = Whole(canvas).height;
  canvas.Wash({middle - 20, 0, 40, height}, InkColor(0x7F9E6E), [=](float x, float y) {
    const float swell = 2.2f * (std::exp(-(height - y) / 7) + std::exp(-y / 7)),
                edge = std::abs(x - middle) - 12 - swell;
    return (1 - Smooth(-0.8f, 0.8f, edge)) * (0.66f + 0.34f * std::exp(edge / 5)) *
           (0.9f + 0.1f * Noise(x * 0.6f, y * 0.03f));
  });
  canvas.Stroke({{middle - 5, 12, 1.6f}, {middle - 5, height - 14, 1.2f}}, InkColor(0xDCE6C6, 0.7f));
  canvas.Stroke({{middle - 15, 3, 1.2f}, {middle, 5, 2.2f}, {middle + 15, 3, 1.2f}}, InkColor(0x39503A));
  canvas.Stroke({{middle + 13, 6, 1.6f}, {middle + 30, 20, 1}}, InkColor(0x4E6B48));
  static constexpr BrushPoint kLeaves[] = {{38, 16, 0}, {34, 40, 0}, {10, 42, 0}};
  for (const BrushPoint& leaf : kLeaves) {
    const float x = middle + 28, y = 19;
    canvas.Stroke({{x, y, 0.6f},
                   {x + leaf.x * 0.4f, y + leaf.y * 0.34f, 4.2f},
                   {x + leaf.x * 0.75f, y + leaf.y * 0.72f, 2.6f},
                   {x + leaf.x, y + leaf.y, 0.4f}},
                  InkColor(0x4E6B48, 0.9f));
  }
}

// A field of the treasure map that nobody has dug yet.
static void PaintUndug(InkCanvas& canvas) {
  Plate(canvas, 1.5f, 2, InkColor(0xF6E9CB, 0.26f));
  Frame(canvas, 1.5f, 2, 1.2f, Thin(kSepia, 0.5f));
}

// A knot, and the threads below it.
static void PaintTassel(InkCanvas& canvas) {
  const float middle = MiddleOf(canvas).x;
  for (int i = 0; i < 13; i++) {
    const float across = (static_cast<float>(i) - 6) / 6,
                length = 118 - 9 * across * across - 6 * Noise(static_cast<float>(i), 3);
    canvas.Stroke(
        {{middle + across * 6, 36, 1.6f}, {middle + across * 12, 70, 1.9f}, {middle + across * 14, length, 1.1f}},
        i % 3 ? kSeal : InkColor(0x8A2A1F));
  }
  canvas.Stroke({{middle, 0, 1.8f}, {middle, 10, 1.8f}}, InkColor(0x8A2A1F));
  canvas.Shape({{middle, 6}, {middle + 12, 18}, {middle, 30}, {middle - 12, 18}}, InkColor(0x8A2A1F), 0);
  canvas.Shape({{middle, 9}, {middle + 9, 18}, {middle, 27}, {middle - 9, 18}}, kSeal, 0.2f);
  canvas.Stroke({{middle - 8, 35, 3}, {middle + 8, 35, 3}}, kGold);
}

// The moon over hills, for what is paid by the month.
static void PaintMoon(InkCanvas& canvas, bool full) {
  const Vector2 middle = MiddleOf(canvas);
  canvas.ColorsStay(true);
  const auto within = [=](float x, float y) { return 1 - Smooth(67, 69, std::hypot(x - middle.x, y - middle.y)); };
  canvas.Wash(Whole(canvas), InkColor(0x39465A), within);
  canvas.Wash(Whole(canvas), InkColor(0xF6E7B8), [=](float x, float y) {
    const float distance = std::hypot(x - middle.x - 10, y - middle.y + 12);
    const float dark = full ? 0 : 1 - Smooth(29, 31, std::hypot(x - middle.x + 4, y - middle.y + 20));
    const float halo = (full ? 0.5f : 0.3f) * std::exp(-std::max(0.0f, distance - 32) / 14);
    return within(x, y) * std::max((1 - Smooth(31, 33, distance)) * (1 - dark), halo * (1 - 0.85f * dark));
  });
  for (const float range : {0.0f, 1.0f})
    canvas.Wash(Whole(canvas), range > 0 ? InkColor(0x1F2936) : InkColor(0x55647A), [=](float x, float y) {
      const float ridge = middle.y + 22 + range * 18 - 26 * (Cloud(x * 0.022f + range * 9, 3, 3) - 0.3f);
      return within(x, y) * Smooth(-1, 1, y - ridge) * (range > 0 ? 1 : 1 - 0.6f * Smooth(0, 30, y - ridge));
    });
  canvas.ColorsStay(false);
  Around(canvas, 67, 2, 4, 2, kInk, 0.2f);
}

// Behind the number of a blow.
static void PaintSplash(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [size = Whole(canvas)](float x, float y) {
    const float dx = x / size.width - 0.5f, dy = y / size.height - 0.5f;
    const float ray = Noise(std::atan2(dy * size.height, dx * size.width) * 3.2f + 20, 3);
    return (1 - Smooth(0.05f, 0.2f, std::hypot(dx, dy) * 2 - 0.5f - 0.5f * ray * ray)) *
           (0.8f + 0.2f * Cloud(x * 0.05f, y * 0.05f, 2));
  });
}

// A field of the wheel of fortune, lit: fourteen of them make the ring.
static void PaintWheelField(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kWhite, [middle = MiddleOf(canvas).x](float x, float y) {
    const float dx = x - middle, dy = 328 - y, distance = std::hypot(dx, dy);
    const float side = (0.2244f - std::abs(std::atan2(dx, dy))) * distance - 1;
    const float edge = std::min({side, distance - 174, 324 - distance});
    return Smooth(-0.8f, 0.8f, edge) * (0.62f + 0.38f * std::exp(-std::max(edge, 0.0f) / 6));
  });
}

// The shadow that a figure stands on.
static void PaintPuddle(InkCanvas& canvas) {
  canvas.Wash(Whole(canvas), kInk, [size = Whole(canvas)](float x, float y) {
    const float distance = std::hypot(x / size.width - 0.5f, y / size.height - 0.5f) * 2;
    return (1 - Smooth(0.35f, 0.95f, distance + (Cloud(x * 0.05f, y * 0.1f, 2) - 0.5f) * 0.25f)) * 0.6f;
  });
}

// --- Slots, by quality ---

static void PaintSlot(InkCanvas& canvas, Color quality) {
  Plate(canvas, 3, 7, InkColor(0xF1E8D6));
  canvas.Wash(Whole(canvas), quality, [&](float x, float y) { // wet colour that has run to the lower edge
    const float in = 1 - Smooth(-0.7f, 0.7f, EdgeAt(canvas, x, y, {4, 4}, 6));
    const float down = y / Whole(canvas).height + (Cloud(x * 0.04f, y * 0.04f, 3) - 0.5f) * 0.5f;
    return in * (0.12f + 0.42f * Smooth(0.25f, 1.05f, down));
  });
  Frame(canvas, 4, 6, 3.6f, quality);
  Frame(canvas, 2.2f, 8, 1.1f, Thin(kInk, 0.55f));
}

static void PaintEmptySlot(InkCanvas& canvas) {
  Plate(canvas, 3, 7, InkColor(0xF1E8D6));
  Frame(canvas, 4, 6, 1.6f, Thin(kSepia, 0.45f));
}

static void PaintStar(InkCanvas& canvas, Color color) {
  std::vector<Vector2> outer, inner;
  for (int i = 0; i < 10; i++) {
    const float angle = static_cast<float>(i) * 0.62832f - 1.5708f, reach = i % 2 ? 0.46f : 1.0f;
    const Vector2 way{std::cos(angle) * reach, std::sin(angle) * reach}, middle = MiddleOf(canvas);
    outer.push_back({middle.x + way.x * (middle.x - 1), middle.y + way.y * (middle.x - 1) + 1});
    inner.push_back({middle.x + way.x * (middle.x - 4.5f), middle.y + way.y * (middle.x - 4.5f) + 1});
  }
  canvas.Shape(outer, kInk, 0);
  canvas.Shape(inner, color, 0.2f);
}

// --- Pictograms, in a square of 100 ---

struct Pictogram {
  const char* name;
  std::vector<std::vector<Vector2>> shapes;
  Strokes strokes;
};

static const Pictogram kPictograms[] = {
    {"tab_home",
     {{{41, 58}, {59, 58}, {59, 86}, {41, 86}}},
     {{{6, 46, 2}, {26, 36, 5}, {50, 14, 5}, {74, 36, 5}, {94, 46, 2}},
      {{22, 50, 4.4f}, {22, 86, 4.8f}},
      {{78, 50, 4.4f}, {78, 86, 4.8f}},
      {{14, 88, 4}, {86, 88, 4}}}},
    {"tab_world", {{{4, 76}, {28, 34}, {38, 48}, {56, 16}, {96, 76}}}, {{{10, 88, 3}, {50, 86, 4.4f}, {92, 88, 3}}}},
    {"tab_people", // hat and shoulders
     {{{8, 40}, {50, 10}, {92, 40}, {50, 48}}, {{14, 92}, {22, 70}, {40, 64}, {60, 64}, {78, 70}, {86, 92}}},
     {{{49, 50, 14}, {51, 50, 14}}}},
    {"tab_task", // a written sheet between two rods
     {},
     {{{24, 20, 3.6f}, {24, 82, 3.6f}},
      {{76, 20, 3.6f}, {76, 82, 3.6f}},
      {{37, 34, 3.2f}, {63, 34, 3.2f}},
      {{37, 50, 3.2f}, {63, 50, 3.2f}},
      {{37, 66, 3.2f}, {55, 66, 3.2f}},
      {{12, 16, 5.4f}, {88, 16, 5.4f}},
      {{12, 86, 5.4f}, {88, 86, 5.4f}}}},
    {"tab_team", {{{28, 14}, {88, 20}, {72, 38}, {90, 58}, {28, 60}}}, {{{26, 8, 3.6f}, {26, 94, 4.6f}}}},
    {"tab_bag",
     {{{50, 34},
       {66, 39},
       {78, 46},
       {87, 60},
       {90, 74},
       {85, 86},
       {76, 92},
       {24, 92},
       {15, 86},
       {10, 74},
       {13, 60},
       {22, 46},
       {34, 39}}},
     {{{50, 34, 5}, {36, 18, 6}, {26, 12, 2}}, {{50, 34, 5}, {64, 18, 6}, {76, 12, 2}}}},
    {"plus", {}, {{{15, 50, 7}, {50, 48, 9}, {85, 50, 6}}, {{50, 15, 7}, {50, 50, 9}, {50, 85, 6}}}},
    {"minus", {}, {{{15, 50, 7}, {50, 48, 9}, {85, 50, 6}}}},
    {"speed", {{{6, 14}, {50, 50}, {6, 86}}, {{50, 14}, {94, 50}, {50, 86}}}, {}},
    {"back", {}, {{{92, 50, 4}, {50, 48, 6.4f}, {12, 50, 5}}, {{42, 20, 3.4f}, {12, 50, 7}, {44, 80, 3}}}},
    {"tick", {}, {{{14, 52, 4.6f}, {34, 76, 9.4f}, {88, 16, 3.2f}}}},
    {"JinGong", {}, {{{88, 10, 1.5f}, {40, 58, 6}}, {{22, 54, 3.6f}, {46, 78, 3.6f}}, {{32, 68, 4.4f}, {14, 86, 5}}}},
    {"FangShou", {{{50, 6}, {88, 20}, {84, 58}, {50, 94}, {16, 58}, {12, 20}}}, {}},
};

static void PaintPictogram(InkCanvas& canvas, const Pictogram& pictogram) {
  const float scale = Whole(canvas).width / 100;
  for (std::vector<Vector2> shape : pictogram.shapes) {
    for (Vector2& point : shape) point = point * scale;
    canvas.Shape(shape, kWhite);
  }
  for (std::vector<BrushPoint> stroke : pictogram.strokes) {
    for (BrushPoint& point : stroke) point = {point.x * scale, point.y * scale, point.radius * scale};
    canvas.Stroke(stroke, kWhite);
  }
}

// --- Professions ---

static const Strokes kProfessions[] = {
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

static void PaintProfession(InkCanvas& canvas, size_t profession) {
  const float width = Whole(canvas).width, scale = width * 0.0072f;
  PaintDisc(canvas);
  for (std::vector<BrushPoint> stroke : kProfessions[profession]) {
    for (BrushPoint& point : stroke)
      point = {width / 2 + (point.x - 48) * scale, width / 2 + (point.y - 48) * scale, point.radius * scale * 1.18f};
    canvas.Stroke(stroke, kInk, 0.2f);
  }
}

// --- The list ---

static void PaintCross(InkCanvas& canvas) {
  Draw(canvas, {{{9, 9, 2.4f}, {22, 21, 3.8f}, {36, 36, 2.2f}}, {{35, 8, 2.8f}, {22, 22, 3.4f}, {8, 35, 1.8f}}},
       kSepia);
}

// With a rim of paper, as it also hangs on dark buttons.
static void PaintLock(InkCanvas& canvas) {
  canvas.Stroke({{12, 26, 6}, {12, 14, 6}, {22, 7, 6}, {32, 14, 6}, {32, 26, 6}}, kCard);
  canvas.Shape({{2, 20}, {42, 20}, {42, 51}, {2, 51}}, kCard, 0);
  canvas.Stroke({{12, 26, 3}, {12, 15, 3}, {22, 7, 3}, {32, 15, 3}, {32, 26, 3}}, kInk);
  canvas.Shape({{6, 24}, {38, 24}, {38, 47}, {6, 47}}, kInk, 0.1f);
  Disc(canvas, {22, 34}, 4, kCard);
}

static void PaintBox(InkCanvas& canvas) {
  Plate(canvas, 3, 4, kCard);
  Frame(canvas, 4, 4, 2.4f, kSepia);
}

static void PaintEye(InkCanvas& canvas) {
  Draw(canvas,
       {{{4, 19, 0.8f}, {24, 7, 2}, {44, 19, 0.8f}},
        {{4, 19, 0.8f}, {24, 30, 1.6f}, {44, 19, 0.8f}},
        {{23, 18, 5}, {25, 19, 5}}},
       kSepia);
}

static void PaintDot(InkCanvas& canvas, Color color) {
  Disc(canvas, MiddleOf(canvas), MiddleOf(canvas).x - 1, kCard);
  Disc(canvas, MiddleOf(canvas), MiddleOf(canvas).x - 4, color);
}

static std::vector<PaintedSprite> Surfaces() {
  const auto line = [](InkCanvas& canvas) {
    canvas.Stroke({{4, 5, 0.5f}, {108, 4.4f, 1.8f}, {252, 5.4f, 1.8f}, {356, 5, 0.5f}}, Thin(kSepia, 0.8f), 0.2f);
  };
  const auto stroke = [](Color color) {
    return [color](InkCanvas& canvas) {
      canvas.Stroke({{5, 8, 1.2f}, {36, 6.6f, 3.4f}, {84, 7, 3.2f}, {115, 6, 0.8f}}, color, 0.15f);
    };
  };
  return {
      {"white", 8, 8, 0, 0, [](InkCanvas& canvas) { canvas.Fill(kWhite); }},
      {"panel", 160, 160, 52, 52, PaintPanel},
      {"button", 200, 76, 46, 26, PaintButton},
      {"quiet", 96, 60, 24, 20, PaintQuiet},
      {"band", 200, 44, 64, 14, PaintBand},
      {"nameplate", 136, 44, 64, 14, PaintBand}, // as wide as a short name asks for
      {"mist", 120, 120, 50, 50, PaintMist},
      {"wash", 140, 64, 30, 22, PaintWash},
      {"inkbar", 720, 150, 0, 40, PaintInkBar},
      {"slip", 116, 132, 30, 30, PaintSlip},
      {"notice", 120, 120, 40, 40, PaintNotice},
      {"awning", 144, 124, 0, 0, PaintAwning},
      {"shelf", 160, 34, 40, 0, PaintShelf},
      {"silk", 96, 96, 30, 30, PaintSilk},
      {"hanging_scroll", 120, 160, 50, 66, PaintScroll},
      {"rod", 120, 26, 50, 0, [](InkCanvas& canvas) { PaintRod(canvas, 12); }},
      {"field", 64, 56, 16, 16, PaintField},
      {"rule", 120, 8, 30, 0, PaintRule},
      {"line", 360, 10, 0, 0, line},
      {"stroke", 120, 14, 0, 0, stroke(kWhite)},
      {"red_stroke", 120, 14, 0, 0, stroke(InkColor(0xC8321F))},
      {"bar", 40, 16, 12, 6, [](InkCanvas& canvas) { Plate(canvas, 1, 7, kWhite); }},
      {"box", 40, 40, 0, 0, PaintBox},
      {"seal", 60, 60, 0, 0, PaintSeal},
      {"empty_slot", 104, 104, 0, 0, PaintEmptySlot},
  };
}

// Over the head of one who fights.
static void PaintFightMark(InkCanvas& canvas) {
  Disc(canvas, MiddleOf(canvas), 24, kCard);
  for (const float side : {-1.f, 1.f}) {
    const float x = MiddleOf(canvas).x;
    canvas.Stroke({{x + side * 15, 11, 1}, {x, 26, 3}, {x - side * 13, 39, 3.4f}}, kInk);
    canvas.Stroke({{x - side * 14, 30, 1.6f}, {x - side * 5, 39, 1.6f}}, kSeal);
  }
}

// Marks on the small maps, by the numbers that the game knows them by.
static void PaintMapMark(InkCanvas& canvas, int mark) {
  const Vector2 m = MiddleOf(canvas);
  const auto disc = [&](Color color) {
    Disc(canvas, m, 18, kCard);
    Disc(canvas, m, 16, color);
  };
  switch (mark) {
  case 14: // where one arrives
    disc(kCard);
    return Around(canvas, 12, 2, 3, 2, kInk, 0.1f);
  case 15: // the way to another map
    disc(InkColor(0x3F7D8A));
    return canvas.Shape({{m.x, 8}, {30, 21}, {23, 21}, {23, 31}, {17, 31}, {17, 21}, {10, 21}}, kCard, 0);
  case 16: // a leader of enemies
    disc(kInk);
    canvas.Stroke({{12, 12, 2.4f}, {28, 28, 2.4f}}, InkColor(0xE07A5F));
    return canvas.Stroke({{28, 12, 2.4f}, {12, 28, 2.4f}}, InkColor(0xE07A5F));
  case 17: // the hero
    Disc(canvas, m, 14, kCard);
    return Disc(canvas, m, 11, kSeal);
  case 18: // somebody has a task
    disc(kGold);
    canvas.Stroke({{m.x, 10, 2.8f}, {m.x, 18, 2.4f}, {m.x, 23, 1.2f}}, kInk);
    return Disc(canvas, {m.x, 29}, 2.2f, kInk);
  case 20: // herbs
    disc(InkColor(0x5E8A62));
    canvas.Shape({{m.x, 9}, {27, 19}, {m.x, 30}, {13, 19}}, kCard, 0, InkCanvas::Round);
    return canvas.Stroke({{m.x, 13, 0.8f}, {m.x, 32, 1}}, InkColor(0x5E8A62));
  case 21: // ore
    disc(InkColor(0x8A7458));
    return canvas.Shape({{11, 26}, {15, 14}, {23, 11}, {30, 20}, {27, 28}}, kCard, 0);
  case 22: // a chest
    disc(kStraw);
    canvas.Shape({{11, 15}, {29, 15}, {29, 28}, {11, 28}}, kInk, 0);
    return canvas.Stroke({{11, 20, 1}, {29, 20, 1}}, kCard);
  }
}

static void PaintCompass(InkCanvas& canvas) {
  const Vector2 m = MiddleOf(canvas);
  Around(canvas, 38, 2, 2, 1.2f, kInk, 0.3f);
  canvas.Shape({{m.x, 6}, {m.x + 9, m.y}, {m.x - 9, m.y}}, kSeal, 0);
  canvas.Shape({{m.x, 90}, {m.x + 9, m.y}, {m.x - 9, m.y}}, kInk, 0);
}

// Bars over heads: a fill, and a ground that is a rim larger than it looks.
static PaintedSprite HealthBar(const char* name, Color color) {
  return {name, 88, 12, 0, 0, [color](InkCanvas& canvas) { Plate(canvas, 2.5f, 3, color); }};
}
static PaintedSprite HealthGround(const char* name) {
  return {name, 88, 12, 0, 0, [](InkCanvas& canvas) {
            Plate(canvas, 0.5f, 5, Thin(kInk, 0.82f));
            Plate(canvas, 2.5f, 3, Thin(kCard, 0.25f));
          }};
}

// A pennant on its pole, over the heads of those who fight for a camp.
static PaintedSprite CampMark(const char* name, Color color) {
  return {name, 120, 32, 0, 0, [color](InkCanvas& canvas) {
            canvas.Shape({{46, 3}, {82, 11}, {46, 20}}, color, 0.1f);
            canvas.Stroke({{45, 1, 1.4f}, {45, 31, 1.4f}}, kInk);
          }};
}

static std::vector<PaintedSprite> Marks() {
  return {
      {"ring", 150, 150, 0, 0, [](InkCanvas& canvas) { Around(canvas, 55, 2, 10.5f, 3, kInk, 0.66f); }},
      {"chosen", 112, 112, 0, 0, [](InkCanvas& canvas) { Around(canvas, 51, 7, 3.7f, 1.5f, kWhite, 0.1f); }},
      {"disc", 104, 104, 0, 0, PaintDisc},
      {"dot", 28, 28, 0, 0, [](InkCanvas& canvas) { PaintDot(canvas, InkColor(0xC8321F)); }},
      {"nail", 28, 28, 0, 0,
       [](InkCanvas& canvas) {
         Disc(canvas, {15, 17}, 9, Thin(kInk, 0.35f));
         Disc(canvas, {14, 14}, 9, kInk);
         Disc(canvas, {13, 12.6f}, 6, InkColor(0x7C7F80));
       }},
      {"bead", 56, 56, 0, 0, [](InkCanvas& canvas) { PaintDot(canvas, InkColor(0xC8321F)); }},
      {"ZhuangTai1", 24, 24, 0, 0, [](InkCanvas& canvas) { PaintDot(canvas, InkColor(0x429A5C)); }},
      {"ZhuangTaiDi", 24, 24, 0, 0, [](InkCanvas& canvas) { PaintDot(canvas, InkColor(0x429A5C)); }}, // health
      {"ZhuangTaiDi1", 24, 24, 0, 0, [](InkCanvas& canvas) { PaintDot(canvas, InkColor(0xD8962E)); }},
      {"ZhuangTaiDi2", 24, 24, 0, 0, [](InkCanvas& canvas) { PaintDot(canvas, InkColor(0xC8321F)); }},
      {"cross", 44, 44, 0, 0, PaintCross},
      {"lock", 44, 52, 0, 0, PaintLock},
      {"better", 30, 34, 0, 0,
       [](InkCanvas& canvas) {
         canvas.Shape({{15, 2}, {28, 17}, {20, 17}, {20, 32}, {10, 32}, {10, 17}, {2, 17}}, InkColor(0x3F7D58), 0.1f);
       }},
      {"eye", 48, 36, 0, 0, PaintEye},
      {"lid", 48, 36, 0, 0,
       [](InkCanvas& canvas) {
         canvas.Stroke({{8, 32, 1.2f}, {24, 18, 2.4f}, {42, 3, 1}}, kSeal);
       }},
      {"coin", 44, 44, 0, 0, PaintCoin},
      {"ingot", 52, 44, 0, 0, PaintIngot},
      {"ticket", 52, 44, 0, 0, PaintTicket},
      {"drop", 36, 44, 0, 0, PaintDrop},
      {"chest", 128, 104, 0, 0, [](InkCanvas& canvas) { PaintChest(canvas, Chest::Closed); }},
      {"chest_full", 128, 104, 0, 0, [](InkCanvas& canvas) { PaintChest(canvas, Chest::Full); }},
      {"chest_empty", 128, 104, 0, 0, [](InkCanvas& canvas) { PaintChest(canvas, Chest::Empty); }},
      {"VIP_Box1", 128, 104, 0, 0, [](InkCanvas& canvas) { PaintChest(canvas, Chest::Full); }},
      {"VIP_Box2", 128, 104, 0, 0, [](InkCanvas& canvas) { PaintChest(canvas, Chest::Closed); }},
      {"month", 144, 144, 0, 0, [](InkCanvas& canvas) { PaintMoon(canvas, false); }},
      {"month_full", 144, 144, 0, 0, [](InkCanvas& canvas) { PaintMoon(canvas, true); }},
      {"bamboo", 116, 150, 0, 0, PaintBamboo},
      {"tassel", 40, 124, 0, 0, PaintTassel},
      {"undug", 72, 72, 0, 0, PaintUndug},
      {"splash", 128, 96, 0, 0, PaintSplash},
      {"wheel_field", 150, 166, 0, 0, PaintWheelField},
      {"puddle", 160, 48, 0, 0, PaintPuddle},
      {"compass", 96, 96, 0, 0, PaintCompass},
      {"fight_mark", 52, 52, 0, 0, PaintFightMark},
      CampMark("zhenying_a", InkColor(0xB23A2B)),
      CampMark("zhenying_b", InkColor(0x4A7CB5)),
      HealthBar("player_blood", InkColor(0x6FA97F)),
      HealthBar("monster_blood", InkColor(0xC8654E)),
      HealthBar("pet_blood", InkColor(0x7FA6BF)),
      HealthGround("player_blood_bg"),
      HealthGround("monster_blood_bg"),
  };
}

std::vector<PaintedSprite> WindowSprites() {
  std::vector<PaintedSprite> sprites = Surfaces();
  for (PaintedSprite& mark : Marks()) sprites.push_back(std::move(mark));
  for (const Pictogram& pictogram : kPictograms)
    sprites.push_back({pictogram.name, 64, 64, 0, 0, [&](InkCanvas& canvas) { PaintPictogram(canvas, pictogram); }});
  for (const int mark : {14, 15, 16, 17, 18, 20, 21, 22})
    sprites.push_back({std::to_string(mark), 40, 40, 0, 0, [mark](InkCanvas& canvas) { PaintMapMark(canvas, mark); }});
  for (size_t i = 0; i < std::size(kProfessions); i++)
    sprites.push_back({"profession_" + std::to_string(i + 1), 104, 104, 0, 0,
                       [i](InkCanvas& canvas) { PaintProfession(canvas, i); }});
  static constexpr const char* kWeapons[std::size(kProfessions)] = {"Weapon_Jian", "Weapon_Dao", "Weapon_Gun",
                                                                    "Weapon_Quan"};
  for (size_t i = 0; i < std::size(kWeapons); i++)
    sprites.push_back({kWeapons[i], 48, 48, 0, 0, [i](InkCanvas& canvas) { PaintProfession(canvas, i); }});

  static const Color qualities[] = {InkColor(0x9E9485), InkColor(0x5E9A62), InkColor(0x4A7CB5),
                                    InkColor(0x8A5DAE), InkColor(0xD88A2E), InkColor(0xC13B2C)};
  for (size_t i = 0; i < std::size(qualities); i++) {
    const auto slot = [color = qualities[i]](InkCanvas& canvas) { PaintSlot(canvas, color); };
    const auto star = [color = i ? qualities[i] : kStraw](InkCanvas& canvas) { PaintStar(canvas, color); };
    sprites.push_back({"Icon_" + std::to_string(i + 1), 104, 104, 0, 0, slot});
    sprites.push_back({"bag_icon" + std::to_string(i), 104, 104, 0, 0, slot});
    sprites.push_back({"Star" + std::to_string(i + 1), 32, 32, 0, 0, star});
    sprites.push_back({"WeaponStar" + std::to_string(i + 1), 32, 32, 0, 0, star});
  }
  return sprites;
}

} // namespace orvane
