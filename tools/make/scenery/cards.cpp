/*
 * Paints a square sheet of black ink pictures on clear ground and, apart from it, a wide picture
 * of mountains on paper. For each cell PaintAllCards makes a canvas and a Brush with its own
 * random numbers, PaintCard picks the painter by the number of the cell, and the result is pasted
 * into the sheet. PaintCards keeps the finished sheet until the program ends, and InkOn measures
 * its cells once through FindInk, so whichever of the two is called first pays for the painting.
 * The mountains share none of this and are painted anew on each call.
 */
#include "tools/make/scenery/cards.h"

#include "platform/drawing/ink_cards.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace orvane {

static const Rect kWhole{0, 0, kCardSize, kCardSize};
// The painters mix this with literal coordinates such as 128 and 250, so a change of kCardSize
// would not scale the pictures along with it.
static const float kMiddle = kCardSize / 2.f;

namespace {

// One picture, and a brush that is never quite the same.
struct Brush {
  InkCanvas& canvas;
  std::mt19937 random;

  float Any(float from, float to) { return std::uniform_real_distribution<float>(from, to)(random); }
  // Where `count` dabs of a round, flat crown lie.
  Vector2 InCrown(float wide, float high) {
    // The root spreads dabs evenly over the area: a draw of 0.25 lands at half the radius, so a
    // quarter of them share the inner quarter of the area. Without it they would crowd in the
    // middle.
    const float turn = Any(0, 6.28f), out = std::sqrt(Any(0, 1));
    return {kMiddle + std::cos(turn) * out * wide, kMiddle + std::sin(turn) * out * high};
  }
  void Stroke(const std::vector<BrushPoint>& points, float strength, float dry = 0) {
    canvas.Stroke(points, {0, 0, 0, strength}, dry);
  }
  void Cloud(Vector2 middle, Vector2 size, float strength, float ragged, float seed) {
    canvas.Wash(kWhole, {0, 0, 0, strength}, [=](float x, float y) {
      const float out = std::hypot((x - middle.x) / size.x, (y - middle.y) / size.y);
      // The free function needs its namespace here, because the member of the same name hides it.
      // Its noise bends the edge by an amount that grows with ragged, and seed shifts the noise so
      // that clouds of one shape differ.
      return 1 - Smooth(0.6f, 0.95f, out + (orvane::Cloud(x / 32 + seed, y / 32, 3) - 0.5f) * ragged);
    });
  }
  // Angles run from the right towards the foot of the card, so 90 hangs straight down. The second
  // point is raised and the tip lowered to bend the leaf: at 0 degrees and length 100 it is 3
  // higher at 34 and 5 lower at 100.
  void Leaf(Vector2 at, float degrees, float length, float width, float strength) {
    const float turn = degrees * 0.01745f, x = std::cos(turn) * length, y = std::sin(turn) * length;
    Stroke({{at.x, at.y, 0.6f},
            {at.x + x * 0.34f, at.y + y * 0.34f - length * 0.03f, width},
            {at.x + x * 0.68f, at.y + y * 0.68f, width * 0.7f},
            {at.x + x, at.y + y + length * 0.05f, 0.3f}},
           strength);
  }
};

} // namespace

// Fans of needles in a flat cloud.
static void PinePad(Brush& brush, bool other) {
  static constexpr Vector2 kFans[2][9] = {
      {{62, 120}, {118, 104}, {178, 112}, {38, 146}, {92, 140}, {150, 138}, {212, 146}, {120, 168}, {176, 166}},
      {{80, 112}, {140, 102}, {196, 120}, {48, 138}, {108, 136}, {166, 142}, {216, 152}, {84, 166}, {140, 170}}};
  brush.Cloud({128, 140}, {105, 52}, 0.3f, 0.7f, 0);
  for (const Vector2 at : kFans[other]) {
    constexpr int kNeedles = 10;
    // Lower fans are darker: the factor is 0.73 at y 104 and 0.87 at y 168.
    const float size = brush.Any(40, 52), strength = 0.5f + 0.0022f * at.y;
    for (int i = 0; i < kNeedles; i++) {
      // Ten needles from 6 to 174 degrees stand 18.7 apart, and each may stray by a quarter of
      // that. The outermost stay between 1.3 and 178.7, so no needle points below the foot of its
      // fan.
      const float turn = (6 + 168 * (static_cast<float>(i) + brush.Any(-0.25f, 0.25f)) / (kNeedles - 1)) * 0.01745f;
      const float length = size * brush.Any(0.8f, 1.08f);
      const float x = std::cos(turn) * length, y = -std::sin(turn) * length;
      brush.Stroke({{at.x + x * 0.08f, at.y + y * 0.08f, 1.6f},
                    {at.x + x * 0.55f, at.y + y * 0.55f, 2.7f},
                    {at.x + x, at.y + y, 0.8f}},
                   strength * brush.Any(0.7f, 1));
    }
  }
}

static void Leaves(Brush& brush, bool other) {
  brush.Cloud({128, 128}, {96, 80}, 0.28f, 0.9f, other ? 9.f : 0.f);
  for (int i = 0; i < 90; i++) {
    const Vector2 at = brush.InCrown(94, 74);
    const float length = brush.Any(6, 11), turn = brush.Any(0.2f, 0.9f);
    // Both parts are positive, so every leaf slants down to the right.
    const float x = length * std::cos(turn), y = length * std::sin(turn) * 0.6f;
    brush.Stroke({{at.x - x, at.y - y, 1}, {at.x, at.y, brush.Any(3.4f, 6)}, {at.x + x, at.y + y, 1.2f}},
                 brush.Any(0.3f, 0.85f));
  }
}

static void BambooLeaves(Brush& brush) {
  for (int fan = 0; fan < 5; fan++) {
    const Vector2 at{128 + brush.Any(-62, 62), brush.Any(40, 120)};
    const float down = brush.Any(70, 110);
    // Each leaf draws its own step of 24 to 34 degrees, yet they keep their order: the first lies
    // at -36 or less from the middle of the fan, the second at -17 or more.
    for (int leaf = 0; leaf < 4; leaf++)
      brush.Leaf(at, down + (static_cast<float>(leaf) - 1.5f) * brush.Any(24, 34), brush.Any(78, 108),
                 brush.Any(6.5f, 9), brush.Any(0.45f, 0.95f));
  }
}

static void Blades(Brush& brush, int count, float high, float wide) {
  for (int i = 0; i < count; i++) {
    // Runs evenly from left to right and stops short of both ends: 13 blades go from -0.92 to
    // 0.92. It sets the foot, within 26 of the middle, and also how far the tip leans out.
    const float side = (static_cast<float>(i) + 0.5f) / static_cast<float>(count) * 2 - 1;
    const float length = high * brush.Any(0.6f, 1), x = 128 + side * 26, over = side * wide + brush.Any(-12, 12);
    brush.Stroke({{x, 250, 3.2f}, {x + over * 0.35f, 250 - length * 0.6f, 3.6f}, {x + over, 250 - length, 0.6f}},
                 brush.Any(0.4f, 0.85f));
  }
}

static void Dabs(Brush& brush, int count, Vector2 crown, Vector2 sizes) {
  for (int i = 0; i < count; i++) {
    const Vector2 at = brush.InCrown(crown.x, crown.y);
    const float size = brush.Any(sizes.x, sizes.y);
    brush.Stroke({{at.x - size * 0.5f, at.y, size * 0.8f}, {at.x + size * 0.6f, at.y + 1, size}},
                 brush.Any(0.4f, 0.95f));
  }
}

static void Shadow(Brush& brush) {
  brush.canvas.Wash(kWhole, {0, 0, 0, 1}, [](float x, float y) {
    return (1 - Smooth(0.35f, 1, std::hypot(x - kMiddle, y - kMiddle) / 122)) * 0.9f;
  });
}

// Twigs that hang like hair, with narrow leaves.
static void WillowTwigs(Brush& brush) {
  constexpr int kTwigs = 17, kLeaves = 15;
  for (int i = 0; i < kTwigs; i++) {
    float side = (static_cast<float>(i) + 0.5f) / kTwigs * 2 - 1;
    // Pulls the twigs towards the middle but keeps their sign and order: 0.5 becomes 0.375, while
    // 1 would stay 1.
    side = side * std::fabs(side) * 0.5f + side * 0.5f;
    const float x = 128 + side * brush.Any(70, 112), start = brush.Any(26, 44);
    // Outer twigs begin lower and end higher, which rounds the crown. Even at the worst, near side
    // 0.91, the end at 103 is still well below the top at 50.
    const float top = brush.Any(14, 30) + std::fabs(side) * 22, end = brush.Any(140, 246) - std::fabs(side) * 40;
    const float bow = 128 + side * 62;
    brush.Stroke({{128 + side * 16, start + 8, 1.6f},
                  {bow, top + 8, 1.7f},
                  {x, (top + end) * 0.45f, 1.4f},
                  {x + side * 5, end, 0.6f}},
                 0.6f);
    for (int leaf = 2; leaf < kLeaves; leaf++) {
      const float t = static_cast<float>(leaf) / kLeaves;
      // Follows the twig roughly instead of asking the stroke for its curve: over the first 0.3 it
      // goes from bow to x, then drifts outwards with the tip. If the points of the stroke change,
      // this must change too, or the leaves float beside it.
      brush.Leaf({t < 0.3f ? bow + (x - bow) * t / 0.3f : x + side * 5 * t, top + 8 + (end - top) * t},
                 90 + (leaf % 2 ? 32.f : -32.f), brush.Any(15, 24), 3.1f, brush.Any(0.45f, 0.85f));
    }
  }
}

// Both are seen from far away: a trunk, and dabs that get thinner towards the light.
static void Fir(Brush& brush) {
  brush.Stroke({{126, 253, 5}, {130, 150, 3.4f}, {125, 14, 0.8f}}, 0.85f);
  constexpr int kTiers = 13;
  for (int i = 0; i < kTiers; i++) {
    // The tiers go from y 18 to 214, and down also widens them from 8 to 62 before the random
    // part.
    const float down = static_cast<float>(i) / (kTiers - 1), y = 18 + down * 196;
    for (const float side : {-1.f, 1.f}) {
      const float wide = (8 + 54 * down) * brush.Any(0.7f, 1.15f), drop = 5 + 9 * down;
      brush.Stroke({{127, y, 3},
                    {127 + side * wide * 0.5f, y + drop * 0.4f, 5 + 5.5f * down},
                    {127 + side * wide, y + drop + brush.Any(-4, 4), 1.5f}},
                   brush.Any(0.3f, 0.75f) * (side > 0 ? 1.f : 0.7f));
    }
  }
}

static void FarTree(Brush& brush) {
  brush.Stroke({{122, 253, 6}, {131, 190, 4.4f}, {124, 120, 2.4f}}, 0.85f);
  for (const float side : {-1.f, 1.f})
    brush.Stroke({{128, 182, 2.6f}, {128 + side * 24, 150, 2}, {128 + side * 46, 112, 1}}, 0.7f);
  static constexpr Vector3 kCrowns[] = {{128, 62, 50}, {82, 96, 44}, {172, 92, 46}, {118, 118, 48}, {156, 128, 34}};
  for (const Vector3 crown : kCrowns) {
    brush.Cloud({crown.x, crown.y}, {crown.z, crown.z * 0.62f}, 0.34f, 0.8f, crown.x);
    for (int i = 0; i < 26; i++) {
      // The same even spread as InCrown, done by hand because that one is tied to the middle of
      // the card.
      const float turn = brush.Any(0, 6.28f), out = std::sqrt(brush.Any(0, 1)) * crown.z;
      const Vector2 at{crown.x + std::cos(turn) * out, crown.y + std::sin(turn) * out * 0.6f};
      const float size = brush.Any(2.4f, 4.6f);
      // The comparison counts as 0 or 1, so dabs in the lower half of a crown get 1.1 of their
      // strength and the others 0.7.
      brush.Stroke({{at.x - size, at.y, size * 0.7f}, {at.x + size, at.y + 1, size}},
                   brush.Any(0.25f, 0.75f) * (0.7f + 0.4f * (at.y > crown.y)));
    }
  }
}

static void Mist(Brush& brush) {
  brush.canvas.Wash(kWhole, {0, 0, 0, 1}, [](float x, float y) {
    const float out = std::hypot((x - kMiddle) / 122, (y - kMiddle) / 70) + (Cloud(x / 50, y / 30, 4) - 0.5f) * 0.8f;
    return 1 - Smooth(0.2f, 1, out);
  });
}

static void PaintCard(CardPicture picture, Brush& brush) {
  switch (picture) {
  case CardPicture::PineA: return PinePad(brush, false);
  case CardPicture::PineB: return PinePad(brush, true);
  case CardPicture::LeavesA: return Leaves(brush, false);
  case CardPicture::LeavesB: return Leaves(brush, true);
  // One painter serves both; the cards differ because each cell has its own seed.
  case CardPicture::BambooA:
  case CardPicture::BambooB: return BambooLeaves(brush);
  case CardPicture::Grass: return Blades(brush, 13, 150, 95);
  case CardPicture::Reeds: return Blades(brush, 9, 220, 80);
  case CardPicture::Litter: return Dabs(brush, 26, {100, 60}, {4, 9});
  case CardPicture::Shadow: return Shadow(brush);
  case CardPicture::Willow: return WillowTwigs(brush);
  case CardPicture::FarTree: return FarTree(brush);
  case CardPicture::Flowers: return Dabs(brush, 60, {100, 80}, {4, 8});
  case CardPicture::Stroke:
    return brush.Stroke({{16, 128, 5}, {90, 122, 13}, {170, 130, 11}, {240, 124, 5}}, 0.9f, 0.75f);
  case CardPicture::Fir: return Fir(brush);
  case CardPicture::Mist: return Mist(brush);
  }
}

static Picture PaintAllCards() {
  constexpr int kSide = kCardSize * kCardColumns;
  InkCanvas all(kSide, kSide);
  all.Fill({0, 0, 0, 0});
  for (int i = 0; i < kCardColumns * kCardColumns; i++) {
    InkCanvas canvas(kCardSize, kCardSize);
    canvas.Fill({0, 0, 0, 0});
    // With a generator for each cell, a new stroke on one card shifts the draws that follow on
    // that card but leaves the other cards as they were.
    Brush brush{canvas, std::mt19937(static_cast<unsigned>(i) * 7 + 3)};
    PaintCard(static_cast<CardPicture>(i), brush);
    // The column is the remainder and the row the quotient, each times the card size. FindInk
    // repeats this layout and has to stay in step with it.
    all.Paste(canvas, i % kCardColumns * kCardSize, i / kCardColumns * kCardSize);
  }
  return all.ToPicture();
}

const Picture& PaintCards() {
  static const Picture cards = PaintAllCards();
  return cards;
}

static Rect FindInk(int index) {
  const Picture& cards = PaintCards();
  const int left = index % kCardColumns * kCardSize, top = index / kCardColumns * kCardSize;
  Vector2 low{kCardSize, kCardSize}, high;
  for (int y = 0; y < kCardSize; y++)
    for (int x = 0; x < kCardSize; x++) {
      // All ink here is black, so only the top byte tells it from clear ground. Traces below 4 of
      // 255 count as bare, or a faint rim would widen the part that is drawn.
      if (cards.pixels[static_cast<size_t>((top + y) * cards.width + left + x)] >> 24 < 4) continue;
      const Vector2 at{static_cast<float>(x), static_cast<float>(y)};
      low = {std::min(low.x, at.x), std::min(low.y, at.y)};
      // The far edge of a pixel is one further than its position: a single dot at x 10 gives 10 to
      // 11, a width of 1 and not 0.
      high = {std::max(high.x, at.x + 1), std::max(high.y, at.y + 1)};
    }
  return {low.x / kCardSize, low.y / kCardSize, (high.x - low.x) / kCardSize, (high.y - low.y) / kCardSize};
}

Rect InkOn(CardPicture picture) {
  // The first call measures all cells at once; later ones only look up. The value of picture must
  // be the number of a cell, as the index is not checked.
  static const std::vector<Rect> all = [] {
    std::vector<Rect> found;
    for (int i = 0; i < kCardColumns * kCardColumns; i++) found.push_back(FindInk(i));
    return found;
  }();
  return all[static_cast<size_t>(picture)];
}

// Three ranges, the nearest one darkest, all standing in mist.
Picture PaintMountains() {
  constexpr Color kPaper{0.955f, 0.925f, 0.86f, 1};
  constexpr float kJoint = 420; // the picture goes on around the whole horizon
  InkCanvas canvas(1440, 900);
  canvas.Fill(kPaper);
  // Painted from far to near, so that each range lies over the one behind it.
  canvas.Mountains(60, 230, 1.9f, {0.5f, 0.55f, 0.58f, 0.40f}, kPaper, 4.3f, kJoint);
  canvas.Mountains(210, 260, 2.4f, {0.33f, 0.38f, 0.41f, 0.58f}, kPaper, 9.1f, kJoint);
  canvas.Mountains(400, 200, 3, {0.24f, 0.28f, 0.30f, 0.62f}, kPaper, 21.7f, kJoint);
  // Has to come last, since it lays paper over the feet of all three ranges.
  canvas.Wash({0, 0, 1440, 900}, kPaper, [](float, float y) { return Smooth(520, 860, y); });
  return canvas.ToPicture();
}

} // namespace orvane
