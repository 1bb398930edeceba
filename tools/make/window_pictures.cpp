#include "tools/make/window_pictures.h"

#include "tools/make/houses.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440), kCard = InkColor(0xFBF6E9);
static const Color kStraw = InkColor(0xDDB877), kGold = InkColor(0xD9A13B), kWood = InkColor(0x4A3B32);

// 1 between both, with soft ends.
static float Between(float from, float to, float at, float soft = 0.8f) {
  return Smooth(from - soft, from + soft, at) * (1 - Smooth(to - soft, to + soft, at));
}

// --- The wheel of fortune ---

static constexpr float kTurn = 6.2831853f;

// Washes what lies at this distance from the middle and this far around, from the top on.
using RingShade = std::function<float(float distance, float angle)>;
static void Ring(InkCanvas& canvas, Color color, const RingShade& shade) {
  canvas.Wash(Whole(canvas), color, [&, size = Whole(canvas)](float x, float y) {
    const float dx = x - size.width / 2, dy = size.height / 2 - y, angle = std::atan2(dx, dy);
    return shade(std::hypot(dx, dy), angle < 0 ? angle + kTurn : angle);
  });
}

// The eight signs of change, fire at the top. A broken line is a 0; the innermost comes first.
static void Trigrams(InkCanvas& canvas, float inner, float step) {
  static constexpr bool kSigns[8][3] = {{1, 0, 1}, {0, 0, 0}, {1, 1, 0}, {1, 1, 1},
                                        {0, 1, 0}, {0, 0, 1}, {1, 0, 0}, {0, 1, 1}};
  Ring(canvas, Thin(kInk, 0.78f), [=](float distance, float angle) {
    const float eighth = angle / kTurn * 8 + 0.5f, along = (std::fmod(eighth, 1.0f) - 0.5f) * kTurn / 8 * distance;
    const float line = (distance - inner) / step, across = (std::fmod(line, 1.0f) - 0.5f) * step;
    if (line < 0 || line >= 3) return 0.0f;
    const bool whole = kSigns[static_cast<int>(eighth) % 8][static_cast<int>(line)];
    return Between(-18, 18, along) * Between(-2.3f, 2.3f, across, 0.6f) * (whole ? 1 : 1 - Between(-4, 4, along));
  });
}

static constexpr float kRim = 350, kFace = 327, kSigns = 171, kHub = 135;

InkCanvas WheelSigns() {
  InkCanvas canvas(344, 344);
  Trigrams(canvas, kHub + 5, 9);
  return canvas;
}

InkCanvas FortuneWheel() {
  constexpr int kFields = 14;
  InkCanvas canvas(720, 720);
  Ring(canvas, Thin(kInk, 0.34f),
       [](float distance, float) { return std::pow(1 - Smooth(kRim - 8, 360, distance), 2.0f); });
  Ring(canvas, kCard, [](float distance, float) { return 1 - Smooth(kRim - 1, kRim + 1, distance); });

  // Every other field is washed, and the colour has gathered at its edges.
  Ring(canvas, kStraw, [](float distance, float angle) {
    const float field = angle / kTurn * kFields + 0.5f, part = std::fmod(field, 1.0f);
    const float side = std::min(part, 1 - part) * kTurn / kFields * distance - 2;
    const float edge = std::min({side, distance - kSigns - 3, kFace - 4 - distance});
    const float wet = 0.34f + 0.5f * std::exp(-std::max(edge, 0.0f) / 5) +
                      0.3f * (Cloud(std::sin(angle) * distance * 0.03f, std::cos(angle) * distance * 0.03f, 3) - 0.5f);
    return static_cast<int>(field) % 2 ? 0 : Smooth(-0.8f, 0.8f, edge) * wet;
  });
  Ring(canvas, Thin(kSepia, 0.6f), [](float distance, float angle) {
    const float part = std::fmod(angle / kTurn * kFields + 0.5f, 1.0f);
    return Between(kSigns, kFace, distance) *
           (1 - Smooth(0.5f, 1.6f, std::min(part, 1 - part) * kTurn / kFields * distance));
  });

  Ring(canvas, kWood, [](float distance, float angle) { // the rim, with the grain of its wood
    const float grain = Noise(angle * 9, distance * 0.9f) * 0.5f + Noise(angle * 30, distance * 0.4f) * 0.5f;
    return Between(kFace, kRim, distance) * (0.86f + 0.14f * grain);
  });
  Ring(canvas, Thin(kInk, 0.8f), [](float distance, float angle) {
    const float waver = Noise(angle * 4, 7) * 1.6f;
    return Between(kRim - 3.4f - waver, kRim, distance) + Between(kFace - 1, kFace + 1.6f + waver, distance);
  });
  for (int i = 0; i < kFields; i++) {
    const float angle = (static_cast<float>(i) + 0.5f) / kFields * kTurn, reach = (kFace + kRim) / 2;
    const Vector2 at{360 + std::sin(angle) * reach, 360 - std::cos(angle) * reach};
    const auto stud = [&](float radius, Color color) {
      canvas.Wash({at.x - 12, at.y - 12, 24, 24}, color, [=](float x, float y) {
        return 1 - Smooth(radius - 0.8f, radius + 0.8f, std::hypot(x - at.x, y - at.y));
      });
    };
    stud(6.4f, kInk);
    stud(5, kGold);
  }

  Ring(canvas, InkColor(0xE9DDC4), [](float distance, float angle) {
    return Between(kHub, kSigns, distance) *
           (0.8f + 0.4f * (Cloud(std::sin(angle) * 5, std::cos(angle) * 5, 3) - 0.5f));
  });
  Ring(canvas, kInk, [](float distance, float angle) { // two strokes around, thick where the brush was set down
    const auto stroke = [&](float radius, float start, float width) {
      const float along = std::fmod(angle + start, kTurn) / kTurn, half = width * (1 - 0.7f * along);
      return Between(radius - half, radius + half, distance) * (0.8f + 0.2f * Noise(angle * 3, distance));
    };
    return std::max(stroke(kSigns, 0.7f, 1.6f), stroke(kHub, 3.1f, 2.6f));
  });
  return canvas;
}

// --- The treasure map ---

static void Peak(InkCanvas& canvas, Vector2 foot, float size, float strength) {
  const auto at = [=](float across, float up, float radius) {
    return BrushPoint{foot.x + across * size, foot.y - up * size, radius};
  };
  canvas.Wash({foot.x - size, foot.y - size * 1.2f, size * 2, size * 1.3f}, InkColor(0x6F8078, 0.8f * strength),
              [=](float x, float y) {
                const float across = (x - foot.x) / size, up = (foot.y - y) / size;
                const float ridge = 1.02f - std::abs(across) * 1.25f + (Noise(x * 0.09f, foot.y) - 0.5f) * 0.16f;
                return up > ridge ? 0 : Smooth(-0.06f, 0.75f, up) * (across > 0 ? 1 : 0.45f);
              });
  canvas.Stroke(
      {at(-0.8f, 0.02f, 0.8f), at(-0.34f, 0.56f, 1.7f), at(0, 1, 2.4f), at(0.3f, 0.62f, 2), at(0.84f, 0, 0.8f)},
      Thin(kInk, 0.62f * strength), 0.2f);
  canvas.Stroke({at(0, 0.96f, 1.4f), at(0.06f, 0.6f, 1.1f), at(-0.08f, 0.3f, 0.5f)}, Thin(kInk, 0.4f * strength));
}

InkCanvas TreasureMap() {
  constexpr float kWidth = 680, kHeight = 752;
  InkCanvas canvas(680, 752);
  const Rect all = Whole(canvas);
  const auto edge = [](float x, float y, float inset) {
    return RoundBox(x - kWidth / 2, y - kHeight / 2, kWidth / 2 - inset, kHeight / 2 - inset, 3) +
           (Cloud(x * 0.05f, y * 0.05f, 3) - 0.5f) * 7;
  };
  canvas.Wash(all, kInk, [&](float x, float y) { return 0.32f * (1 - Smooth(-6, 5, edge(x, y - 3, 7))); });
  canvas.Wash(all, InkColor(0xEEDFBD), [&](float x, float y) { return 1 - Smooth(-0.8f, 0.8f, edge(x, y, 8)); });
  canvas.Wash(all, InkColor(0xB98A4E), [&](float x, float y) { // old paper: stains, and brown edges
    const float inside = -edge(x, y, 8);
    return inside < 0 ? 0
                      : 0.5f * std::exp(-inside / 12) + 0.22f * Smooth(0.45f, 0.9f, Cloud(x * 0.008f, y * 0.008f, 4));
  });

  canvas.Wash({10, 10, kWidth - 20, kHeight - 20}, InkColor(0x6F97A0), [](float x, float y) { // a river
    const float way = 470 - 0.42f * y + 58 * std::sin(y * 0.011f), half = 9 + y * 0.022f;
    const float beside = std::abs(x - way) - half + (Cloud(x * 0.04f, y * 0.04f, 2) - 0.5f) * 10;
    return Smooth(-1, 1, -beside) * (0.28f + 0.4f * std::exp(std::min(beside, 0.0f) / 4));
  });
  static constexpr BrushPoint kPeaks[] = {
      {92, 148, 66},  {172, 128, 84}, {252, 156, 56}, {560, 330, 62}, {612, 352, 50}, {500, 352, 40}, {96, 420, 50},
      {150, 436, 66}, {590, 640, 74}, {520, 668, 52}, {300, 470, 44}, {356, 486, 58}, {606, 716, 40}, {70, 690, 44}};
  for (const BrushPoint& peak : kPeaks) Peak(canvas, {peak.x, peak.y}, peak.radius, 0.85f);

  // The way there, step by step.
  static constexpr Vector2 kWay[] = {{118, 640}, {196, 590}, {250, 560}, {330, 580}, {420, 560}, {452, 480},
                                     {430, 410}, {400, 330}, {430, 250}, {500, 200}, {556, 150}};
  const Color red = InkColor(0xB23A2B, 0.8f);
  for (size_t i = 1; i < std::size(kWay); i++)
    for (const float from : {0.08f, 0.42f, 0.76f}) {
      const Vector2 a = kWay[i - 1], b = kWay[i], start = a + (b - a) * from, end = a + (b - a) * (from + 0.16f);
      canvas.Stroke({{start.x, start.y, 2.4f}, {end.x, end.y, 2}}, red);
    }
  canvas.Stroke({{548, 92, 3}, {570, 116, 5.4f}, {600, 146, 3}}, red, 0.2f);
  canvas.Stroke({{600, 90, 3.4f}, {574, 118, 5}, {546, 148, 2.4f}}, red, 0.2f);
  return canvas;
}

// --- A token that is worn at the belt: a plate with a head like a cloud, cast in metal ---

static float TokenEdge(float x, float y) {
  const auto disc = [=](float px, float py, float radius) { return std::hypot(x - px, y - py) - radius; };
  const float plate = RoundBox(x - 110, y - 348, 100, 266, 22);
  return std::min({plate, disc(110, 64, 46), disc(58, 90, 38), disc(162, 90, 38)});
}

InkCanvas Token() {
  InkCanvas canvas(220, 632);
  const auto edge = [](float x, float y) { return std::max(TokenEdge(x, y), 12 - std::hypot(x - 110, y - 46)); };
  canvas.Wash(Whole(canvas), kInk, [&](float x, float y) { return 0.4f * (1 - Smooth(-8, 9, edge(x - 1, y - 6))); });
  canvas.Wash(Whole(canvas), {1, 1, 1, 1}, [&](float x, float y) { return 1 - Smooth(-0.8f, 0.8f, edge(x, y)); });
  // Light falls from the upper left on its rim and into the groove.
  const auto slope = [&](float x, float y) {
    return (edge(x + 2, y) - edge(x - 2, y) + edge(x, y + 2) - edge(x, y - 2)) / 4;
  };
  const auto relief = [&](float x, float y, float sign) {
    const float distance = edge(x, y), rim = Between(-9, 0, distance, 2), groove = Between(-18, -13, distance, 1.5f);
    return std::max(0.0f, sign * slope(x, y)) * (0.62f * rim - 0.5f * groove) +
           std::max(0.0f, -sign * slope(x, y)) * 0.5f * groove;
  };
  canvas.Wash(Whole(canvas), kInk, [&](float x, float y) {
    const float cast = 0.16f * Cloud(x * 0.03f, y * 0.03f, 4) + 0.08f * Noise(x * 0.5f, y * 0.5f);
    return edge(x, y) > 0 ? 0
                          : std::clamp(cast + relief(x, y, 1) + 0.3f * Between(-14, -12, edge(x, y), 1), 0.0f, 1.0f);
  });
  canvas.Wash(Whole(canvas), {1, 1, 1, 1},
              [&](float x, float y) { return edge(x, y) > 0 ? 0 : std::clamp(relief(x, y, -1), 0.0f, 0.8f); });
  canvas.Wash(Whole(canvas), kInk,
              [&](float x, float y) { return 0.9f * (1 - Smooth(0.8f, 2, std::abs(edge(x, y)))); });
  return canvas;
}

// --- The notice board: planks between two posts, under a roof of its own ---

static void Plank(InkCanvas& canvas, Rect area, Color color, float seed) {
  canvas.Wash(area, color, [=](float x, float y) {
    const float edge = std::min(x - area.x, area.x + area.width - x);
    const float knot = Cloud(x * 0.02f + seed, y * 0.004f, 2) * 4; // the grain runs around it
    const float grain = 0.5f + 0.5f * std::sin((x * 0.16f + knot * 5 + seed) * 2);
    return Smooth(0, 1.6f, edge) * (0.8f + 0.1f * grain + 0.1f * Noise(x * 0.5f, y * 0.02f + seed));
  });
}

InkCanvas NoticeBoard() {
  constexpr float kWidth = 720, kHeight = 1460, kEaves = 84, kPost = 26;
  constexpr int kPlanks = 7;
  InkCanvas canvas(720, 1460);
  canvas.Wash({14, kEaves - 10, kWidth - 28, kHeight}, InkColor(0x6E5341), [](float, float) { return 1.0f; });
  for (int i = 0; i < kPlanks; i++) {
    const auto number = static_cast<float>(i);
    const float step = (kWidth - 2 * kPost - 8) / kPlanks, shade = 0.5f * Noise(number * 3.7f, 2);
    const Color color{std::lerp(0.77f, 0.70f, shade), std::lerp(0.66f, 0.57f, shade), std::lerp(0.52f, 0.43f, shade),
                      1};
    Plank(canvas, {kPost + 4 + number * step, kEaves - 10, step, kHeight}, color, number * 7.3f);
  }
  for (const float x : {8.0f, kWidth - kPost - 8}) {
    canvas.Wash({x - 2, kEaves - 10, kPost + 4, kHeight}, kInk, [](float, float) { return 0.85f; });
    Plank(canvas, {x, kEaves - 10, kPost, kHeight}, InkColor(0x7E6150), x);
  }
  canvas.Wash({14, kEaves - 10, kWidth - 28, 60}, kInk, [](float, float y) { // below the eaves
    return 0.55f * (1 - Smooth(kEaves - 4, kEaves + 34, y));
  });
  PaintLongRoof(canvas, 16, kEaves);
  return canvas;
}

} // namespace orvane
