/*
 * Paints the small pictures around manuals: covers, a bookcase, bamboo lots and their cup, posts,
 * incense, scales. ManualSprites() lists them, each with a name, some numbers and a painter that
 * gets the canvas to paint on. The painters share no state but constant colours, so they can run
 * in any order. Within a painter the order of calls is the depth: usually a shadow, then a shape
 * in ink, then the same shape a little smaller in colour, then light and shade. Apart from the
 * covers, which have fixed places, they measure from the size of their canvas.
 */
#include "tools/make/manual_sprites.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kWhite{1, 1, 1, 1}, kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440),
                                       kCard = InkColor(0xFBF6E9);
static const Color kWood = InkColor(0x6E4B36), kSilk = InkColor(0xC9B083), kRed = InkColor(0xA8392B),
                   kGold = InkColor(0xD9A13B), kBamboo = InkColor(0xE6D2A2);

// The distance is divided by `reach`, so it is 1 on the rim whatever the size, and neither part of
// `reach` may be 0. `soft` is a share of the reach, not pixels: with 0.06 a reach of 50 fades
// between 47 and 53.
static void Oval(InkCanvas& canvas, Vector2 middle, Vector2 reach, Color color, float soft = 0.06f) {
  // The rectangle has to hold the blur outside the rim too, or it would be cut off straight. A
  // reach of 40 by 7 with `soft` 0.5 needs 61 by 11.5, one pixel of which is spare.
  const Vector2 wide{reach.x * (1 + soft) + 1, reach.y * (1 + soft) + 1};
  canvas.Wash({middle.x - wide.x, middle.y - wide.y, wide.x * 2, wide.y * 2}, color, [=](float x, float y) {
    return 1 - Smooth(1 - soft, 1 + soft, std::hypot((x - middle.x) / reach.x, (y - middle.y) / reach.y));
  });
}

// --- Where manuals stand ---

// A board that goes on at both sides. It covers all below it, so that boards can lie on each other.
static void PaintShelf(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  // The ink stays visible above the first band and below the last: on a canvas 20 high, rows 0 to
  // 2 and 18 to 20 become the outlines.
  canvas.Fill(kInk);
  // Nothing here depends on x, so the left and right ends match and copies can stand side by side
  // without a seam.
  const auto band = [&](float from, float to, uint32_t color) {
    canvas.Wash({0, from, all.width, to - from}, InkColor(color), [](float, float) { return 1.0f; });
  };
  band(2, 7, 0xB98A63);
  band(7, 15, 0x8A5F43);
  band(15, 18, 0x5F4232);
}

// A case of dark wood; its back lies in the shade.
static void PaintBookcase(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  // The shadow reaches down to 2 pixels above the bottom, while the case ends 8 above it. It has
  // to come first, since the case covers most of it.
  Block(canvas, {5, 8, all.width - 10, all.height - 10}, 6, Thin(kInk, 0.4f), 5);
  Block(canvas, {2, 2, all.width - 4, all.height - 10}, 4, kInk);
  Block(canvas, {4, 4, all.width - 8, all.height - 14}, 3, InkColor(0x7A5239));
  canvas.Wash({4, 4, all.width - 8, all.height - 14}, Thin(kWhite, 0.22f),
              [](float, float y) { return 1 - Smooth(4, 9, y); });
  // What is left of the wood around this is the frame. On a canvas of 120 by 120 the back runs
  // from 18 to 102 across and from 18 to 96 down.
  const Rect back{18, 18, all.width - 36, all.height - 42};
  Block(canvas, {back.x - 2, back.y - 2, back.width + 4, back.height + 4}, 1, kInk);
  Block(canvas, back, 0, InkColor(0xDCC7A2));
  // `deep` is the distance to the nearer side. The larger of the two shades counts, not their sum,
  // so the upper corners don't get darker than the top edge: 0.4 of ink along the top, 0.28 along
  // the sides.
  canvas.Wash(back, Thin(kInk, 0.4f), [=](float x, float y) {
    const float deep = std::min(x - back.x, back.x + back.width - x);
    return std::max(1 - Smooth(0, 16, y - back.y), 0.7f * (1 - Smooth(0, 12, deep)));
  });
}

// A page of a manual that lies open, bound with thread at the left.
static void PaintLeaf(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {5, 10, all.width - 10, all.height - 14}, 5, Thin(kInk, 0.34f), 6);
  Block(canvas, {3, 3, all.width - 6, all.height - 14}, 4, kInk);
  Block(canvas, {4.6f, 4.6f, all.width - 9.2f, all.height - 17.2f}, 3, InkColor(0x3F5A6B));
  // The largest sheet comes first: they are 4.8, 2.4 and 0 pixels larger than the last one, which
  // leaves a strip of 2.4 of each lower sheet at the right and at the bottom. Counting upwards
  // would hide them.
  for (int i = 2; i >= 0; i--) { // with those below it
    const float out = static_cast<float>(i) * 2.4f;
    Block(canvas, {10, 9, all.width - 24 + out, all.height - 31 + out}, 1, i % 2 ? kSilk : InkColor(0xEADFC6));
  }
  // One pixel smaller than the last sheet of the loop, whose edge therefore shows as a thin line
  // at the right and below.
  const Rect page{10, 9, all.width - 25, all.height - 32};
  Block(canvas, page, 1, kCard);
  // Darkest at the bound edge and fading inwards: 0.3 of sepia at the edge itself, about 0.11 of
  // it nine pixels further in.
  canvas.Wash(page, Thin(kSepia, 0.3f), [=](float x, float) { return std::exp(-(x - page.x) / 9); });
  Block(canvas, {32, page.y, 1.3f, page.height}, 0, Thin(kSepia, 0.55f));
  // Two threads are counted from the top and two from the bottom, so they keep their distance from
  // the ends when the height changes. On a canvas 130 high they lie at 24, 48, 78 and 98.
  for (const float y : {24.0f, 48.0f, all.height - 52, all.height - 32}) {
    canvas.Stroke({{10, y, 1.2f}, {32, y, 1.2f}}, kSepia);
    Oval(canvas, {32, y}, {2.6f, 2.6f}, kSepia, 0.3f);
  }
}

// What kind of manual is asked for: a pale cover with its sign.
static void PaintCover(InkCanvas& canvas, Color color, const std::vector<std::vector<BrushPoint>>& sign) {
  // These places are fixed, so the canvas has to be at least 81 wide and 89 high. The cover lies
  // 1.4 inside this block on every side, which leaves a thin rim of ink.
  Block(canvas, {17, 9, 64, 80}, 3, Thin(kInk, 0.55f));
  Block(canvas, {18.4f, 10.4f, 61.2f, 77.2f}, 2, color);
  Block(canvas, {27, 10.4f, 1.4f, 77.2f}, 0, Thin(kInk, 0.4f));
  for (const float y : {20.0f, 40.0f, 58.0f, 78.0f}) canvas.Stroke({{19, y, 0.8f}, {27, y, 0.8f}}, Thin(kCard, 0.9f));
  // The pale disc that the sign stands out from. It spans 33 to 75 across and 28 to 70 down, and
  // the points of a sign are pixels of the canvas that should stay within it.
  Oval(canvas, {54, 49}, {21, 21}, kCard);
  for (const auto& stroke : sign) canvas.Stroke(stroke, kInk);
}

// --- Lots of bamboo, one for each talent ---

static void PaintLot(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const Rect stick{4, 4, all.width - 8, all.height - 13};
  // The stick ends 9 pixels above the bottom of the canvas to leave room for this shadow, which
  // ends 3 above it.
  Block(canvas, {stick.x + 2, stick.y + 6, stick.width - 4, stick.height}, 16, Thin(kInk, 0.34f), 4);
  Block(canvas, {stick.x - 1.6f, stick.y - 1.6f, stick.width + 3.2f, stick.height + 3.2f}, 17, kInk);
  Block(canvas, stick, 16, kBamboo);
  // A wash fills a rectangle, so light, grain and red would run out over the round corners. This
  // turns the distance to the outline into a mask, 1 inside and 0 outside with 1.4 pixels between,
  // that the washes below multiply by.
  const auto inside = [=](float x, float y) {
    return 1 -
           Smooth(-0.7f, 0.7f,
                  RoundBox(x - all.width / 2, y - stick.y - stick.height / 2, stick.width / 2, stick.height / 2, 16));
  };
  canvas.Wash(stick, Thin(kWhite, 0.5f),
              [=](float x, float y) { return inside(x, y) * (1 - Smooth(0, 12, y - stick.y - 2)); });
  canvas.Wash(stick, Thin(kSepia, 0.34f), [=](float x, float y) {
    // The noise changes with y alone, so its streaks run along the whole length of the stick.
    const float grain = 0.5f * Smooth(0.62f, 0.8f, Noise(3, y * 0.4f));
    return inside(x, y) * (grain + Smooth(stick.height - 16, stick.height, y - stick.y));
  });
  canvas.Wash(stick, kRed, [=](float x, float y) { // its head was dipped into red
    // The edge of the red wavers with y, between 52 and 57 pixels from the left end of the stick.
    // It doesn't depend on the width, so a longer lot has the same head.
    const float edge = stick.x + 52 + 5 * Noise(7, y * 0.16f);
    return inside(x, y) * (1 - Smooth(edge - 1.5f, edge + 1.5f, x));
  });
  canvas.Wash({stick.x, stick.y, 56, stick.height}, Thin(kInk, 0.22f),
              [=](float x, float y) { return inside(x, y) * Smooth(0.5f, 1, (y - stick.y) / stick.height); });
}

// The cup that they are drawn from.
static void PaintCup(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, rim = all.height * 0.44f, floor = all.height - 18, half = 54;
  Oval(canvas, {middle + 3, floor + 2}, {half + 6, 10}, Thin(kInk, 0.5f), 0.5f);
  // The dark mouth comes before the lots and the wall after them, so that the lots seem to stand
  // inside.
  Oval(canvas, {middle, rim}, {half + 2, 15}, kInk);
  Oval(canvas, {middle, rim}, {half - 4, 11}, InkColor(0x3A2A22));
  for (int i = 0; i < 9; i++) { // lots lean in it
    // `part` runs from -0.5 to 0.5, and the lots fan out with it: the first leans about 0.32
    // radians to the left, the last as much to the right. The sine breaks the regular spacing a
    // little.
    const float part = static_cast<float>(i) / 8 - 0.5f, lean = part * 0.62f + 0.07f * std::sin(part * 31);
    const float high = 72 + 14 * Noise(part * 9, 4);
    // y grows downwards, so the minus sign makes `way` point up; `side` stands at a right angle to
    // it. `at` then places a point by its distance along the lot and across it, however it leans.
    const Vector2 foot{middle + part * 76, rim + 6}, way{std::sin(lean), -std::cos(lean)}, side{way.y, -way.x};
    const auto at = [&](float along, float across) {
      return Vector2{foot.x + way.x * along + side.x * across, foot.y + way.y * along + side.y * across};
    };
    canvas.Shape({at(-6, -7.4f), at(high + 1.5f, -7.4f), at(high + 5.5f, 0), at(high + 1.5f, 7.4f), at(-6, 7.4f)}, kInk,
                 0);
    canvas.Shape({at(-6, -6), at(high, -6), at(high + 3.6f, 0), at(high, 6), at(-6, 6)}, kBamboo, 0.3f);
    canvas.Shape({at(high - 22, -6), at(high, -6), at(high + 3.6f, 0), at(high, 6), at(high - 22, 6)}, kRed, 0.3f);
  }
  // The wall lies between two equal arcs. In the middle it goes from 13 below `rim` down to
  // `floor`, at the sides from `rim` to 13 above `floor`. Beyond the sides it returns early, since
  // the root below would be taken of a negative number.
  const auto wall = [=](float x, float y) { // below the front of the rim
    const float off = (x - middle) / half;
    if (std::abs(off) > 1) return 0.0f;
    const float bend = std::sqrt(1 - off * off);
    return Smooth(-0.7f, 0.7f, y - rim - 13 * bend) * (1 - Smooth(-0.7f, 0.7f, y - floor + 13 - 13 * bend));
  };
  const Rect body{middle - half - 2, rim, 2 * half + 4, floor - rim + 4};
  // The largest of four copies, shifted by 2 pixels each way, is the wall grown by 2: what the
  // next wash leaves uncovered is its outline. The rectangle is widened by as much.
  canvas.Wash({body.x - 2, body.y - 2, body.width + 4, body.height + 4}, kInk, [=](float x, float y) {
    return std::max({wall(x - 2, y), wall(x + 2, y), wall(x, y - 2), wall(x, y + 2)});
  });
  canvas.Wash(body, InkColor(0xB98A4E), wall);
  canvas.Wash(body, Thin(kInk, 0.5f),
              [=](float x, float y) { return wall(x, y) * Smooth(0.1f, 1, (x - middle) / half); });
  canvas.Wash(body, Thin(kWhite, 0.34f), [=](float x, float y) {
    return wall(x, y) * (1 - Smooth(0, 0.16f, std::abs((x - middle) / half + 0.52f)));
  });
  // The bands use the same 13 pixel arc as the wall, so they seem to run around the cup. Here
  // `off` is clamped because `body` is 2 pixels wider than the wall on either side, where the root
  // would otherwise fail.
  for (const float down : {22.0f, floor - rim - 20}) // red bands
    canvas.Wash(body, kRed, [=](float x, float y) {
      const float off = std::clamp((x - middle) / half, -1.0f, 1.0f);
      return wall(x, y) * (1 - Smooth(3.4f, 4.6f, std::abs(y - rim - down - 13 * std::sqrt(1 - off * off) + 6)));
    });
}

// --- Posts to train on, in the order of the steps ---

static void PaintPost(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, top = 18, half = middle - 10;
  // The post has no lower end: from half the height it fades until 3 pixels above the bottom.
  const auto wall = [=](float x, float y) {
    const float off = (x - middle) / half;
    return std::abs(off) > 1 ? 0.0f : Smooth(-0.7f, 0.7f, y - top) * (1 - Smooth(all.height * 0.5f, all.height - 3, y));
  };
  // Copies to the left and right are enough for the outline, as the oval covers the top and the
  // bottom fades away.
  canvas.Wash(all, kInk, [=](float x, float y) { return std::max({wall(x - 2, y), wall(x + 2, y)}); });
  canvas.Wash(all, InkColor(0xA67C58), wall);
  canvas.Wash(all, Thin(kInk, 0.55f), [=](float x, float y) { return wall(x, y) * Smooth(0, 1, (x - middle) / half); });
  canvas.Wash(all, Thin(kInk, 0.4f), [=](float x, float y) { // bark
    return wall(x, y) * Smooth(0.56f, 0.7f, Noise(x * 0.16f, y * 0.03f));
  });
  Oval(canvas, {middle, top}, {half + 2, 15}, kInk);
  Oval(canvas, {middle, top}, {half, 13}, InkColor(0xE2C79B));
  // Distances are measured with the same reach as the cut face, `half` by 13, so the rings are
  // flattened just as it is. With `half` 42 the outer one lies 31 pixels from the middle sideways,
  // but less than 10 up and down.
  for (const float ring : {0.74f, 0.48f, 0.24f})
    canvas.Wash(all, Thin(kSepia, 0.55f), [=](float x, float y) {
      return 1 - Smooth(0.02f, 0.07f, std::abs(std::hypot((x - middle) / half, (y - top) / 13) - ring));
    });
}

// --- Scrolls that hang ---

static void PaintHanging(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2;
  canvas.Stroke({{middle - 34, 22, 1.1f}, {middle, 5, 1.4f}, {middle + 34, 22, 1.1f}}, kSepia);
  const Rect paper{12, 24, all.width - 24, all.height - 42};
  Block(canvas, {paper.x + 2, paper.y + 8, paper.width, paper.height}, 3, Thin(kInk, 0.32f), 5);
  Block(canvas, {paper.x - 1.2f, paper.y, paper.width + 2.4f, paper.height}, 0, kSepia);
  Block(canvas, paper, 0, kSilk);
  Block(canvas, {paper.x + 7, paper.y + 13, paper.width - 14, paper.height - 28}, 0, Thin(kSepia, 0.7f));
  Block(canvas, {paper.x + 8, paper.y + 14, paper.width - 16, paper.height - 30}, 0, kCard);
  // The rods come last to cover the ends of cord and paper: this one lies from 20 to 27, the cord
  // ends at 22 and the paper begins at 24. At the bottom the gold rod goes first, and its ends
  // stick out by 8 on both sides of the wooden one.
  Rod(canvas, {9, 20, all.width - 18, 7}, kWood);
  Rod(canvas, {3, all.height - 23, all.width - 6, 9}, kGold);
  Rod(canvas, {11, all.height - 25, all.width - 22, 13}, kWood);
}

// --- Steps of stone, one for each level ---

static void PaintStep(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {4, 8, all.width - 8, all.height - 10}, 3, Thin(kInk, 0.3f), 4);
  Block(canvas, {1, 2, all.width - 2, all.height - 8}, 3, kSepia);
  const Rect front{2.6f, 20, all.width - 5.2f, all.height - 27.6f};
  Block(canvas, {2.6f, 3.6f, all.width - 5.2f, 20}, 2, InkColor(0xFBF7EC)); // where one treads
  Block(canvas, front, 1, InkColor(0xEDE5D3));
  canvas.Wash({front.x, front.y, front.width, 14}, Thin(kInk, 0.24f),
              [=](float, float y) { return 1 - Smooth(0, 13, y - front.y); });
  canvas.Wash({front.x, front.y, front.width, 1.6f}, Thin(kSepia, 0.7f), [](float, float) { return 1.0f; });
  canvas.Stroke(
      {{all.width - 26, 40, 0.5f}, {all.width - 16, 47, 1}, {all.width - 14, 58, 0.6f}, {all.width - 4, 64, 0.8f}},
      Thin(kSepia, 0.5f)); // cracked in its corners
  canvas.Stroke({{4, all.height - 34, 0.8f}, {14, all.height - 30, 1}, {20, all.height - 10, 0.5f}},
                Thin(kSepia, 0.5f));
}

// --- Incense: its time is a breakthrough's ---

static void PaintIncense(InkCanvas& canvas, bool burnt) {
  const Rect all = Whole(canvas);
  // Both sticks share the middle line, so ash and unburnt incense of the same canvas size lie in
  // one line, the ash a little thinner.
  const float middle = all.height / 2, half = burnt ? 4.2f : 5;
  Block(canvas, {2, middle - half - 1.4f, all.width - 4, 2 * half + 2.8f}, half, burnt ? InkColor(0x8E8880) : kInk);
  Block(canvas, {3.4f, middle - half, all.width - 6.8f, 2 * half}, half,
        burnt ? InkColor(0xD8D2C6) : InkColor(0x8A4A34));
  canvas.Wash({4, middle - half, all.width - 8, half}, Thin(kWhite, 0.25f), [](float, float) { return 1.0f; });
}

// A bowl of bronze with ash, and three feet.
static void PaintCenser(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2;
  const Color bronze = InkColor(0x5F7A6C);
  Oval(canvas, {middle, all.height - 11}, {40, 7}, Thin(kInk, 0.5f), 0.5f);
  // The feet come before the bowl, which hides their upper ends. They are counted from the bottom
  // of the canvas but the bowl from its top, so they meet only near a height of 100: there the
  // feet begin at 66 and the bowl ends at 72.
  for (const float x : {-30.0f, 0.0f, 30.0f})
    canvas.Stroke({{middle + x, all.height - 34, 7}, {middle + x * 1.16f, all.height - 12, 4.4f}}, kInk);
  canvas.Shape({{middle - 50, 26},
                {middle - 46, 54},
                {middle - 24, 72},
                {middle + 24, 72},
                {middle + 46, 54},
                {middle + 50, 26}},
               kInk, 0);
  canvas.Shape({{middle - 47, 28},
                {middle - 43, 53},
                {middle - 23, 69},
                {middle + 23, 69},
                {middle + 43, 53},
                {middle + 47, 28}},
               bronze, 0.5f);
  canvas.Stroke({{middle - 40, 46, 1.2f}, {middle, 50, 1.6f}, {middle + 40, 46, 1.2f}}, Thin(kGold, 0.9f));
  Oval(canvas, {middle, 26}, {54, 11}, kInk);
  Oval(canvas, {middle, 25}, {51, 9}, InkColor(0x7F9A8A));
  Oval(canvas, {middle, 25}, {43, 6.6f}, InkColor(0xCFC7B8));
}

// --- Manuals that become another one ---

// A wet stroke from the left, where a manual lies, into the middle of the whirl at the right.
static void PaintFlow(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  std::vector<BrushPoint> way;
  // The way sinks from 0.26 of the height to 0.82 about two thirds along, then rises to 0.64. The
  // order of the points matters too, as the dry brush streaks towards the last one.
  for (int i = 0; i <= 24; i++) {
    const float part = static_cast<float>(i) / 24;
    way.push_back({8 + part * (all.width - 16), all.height * (0.26f + 0.56f * std::sin(part * 2.4f)),
                   std::lerp(3.0f, 13.0f, std::sin(part * 2.7f))});
  }
  canvas.Stroke(way, Thin(kInk, 0.72f), 0.55f);
}

// --- Scales that manuals are weighed with ---

static void PaintBeam(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  // The height of the beam at x, which rises to the right by 3 pixels in 100: 65.6 at 30 and 46.7
  // at 660. Cord, marks and caps ask it too, so they stay on the beam if the slope is changed.
  const auto tilt = [=](float x) { return 62 - (x - 150) * 0.03f; };
  canvas.Stroke({{214, 4, 2.6f}, {214, tilt(214), 2.2f}}, kRed); // held by a cord
  canvas.Stroke({{214, 2, 5}, {214, 8, 5}}, kInk);
  canvas.Stroke({{30, tilt(30), 9.6f}, {all.width - 20, tilt(all.width - 20), 6.2f}}, kInk);
  canvas.Stroke({{30, tilt(30), 7.8f}, {all.width - 20, tilt(all.width - 20), 4.6f}}, InkColor(0x8A5A3E));
  canvas.Stroke({{32, tilt(30) - 3, 1.6f}, {all.width - 22, tilt(all.width - 20) - 2, 1}}, Thin(kWhite, 0.35f));
  for (float x = 244; x < all.width - 34; x += 17) // its marks are of brass
    Oval(canvas, {x, tilt(x) + 1}, {2.2f, 2.2f}, kGold, 0.3f);
  for (const float x : {30.0f, all.width - 20}) {
    Block(canvas, {x - 7, tilt(x) - 11, 14, 22}, 3, kInk);
    Block(canvas, {x - 5, tilt(x) - 9, 10, 18}, 2, kGold);
  }
}

static void PaintWeight(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2;
  canvas.Stroke({{middle, 2, 1.4f}, {middle, 34, 1.4f}}, kRed);
  Oval(canvas, {middle, 40}, {13, 12}, kInk);
  Oval(canvas, {middle, 40}, {7, 6}, InkColor(0xF5EDDD), 0.1f);
  // The outline drawn in by `in` pixels. With 0 it is the ink below, with 2.6 the iron on top of
  // it, so both keep the same form.
  const auto body = [&](float in) {
    const float low = all.height - 8 - in;
    return std::vector<Vector2>{{middle - 26 + in, 50 + in}, {middle - 60 + in, low - 34}, {middle - 52 + in, low},
                                {middle + 52 - in, low},     {middle + 60 - in, low - 34}, {middle + 26 - in, 50 + in}};
  };
  canvas.Shape(body(0), kInk, 0);
  // Set after the outline, which still gets its gold, and kept to the end for the body and its
  // highlight.
  canvas.ColorsStay(true);
  canvas.Shape(body(2.6f), InkColor(0x55605F), 0.5f);
  canvas.Stroke({{middle - 30, 62, 1.6f}, {middle - 48, all.height - 44, 1.8f}}, Thin(kWhite, 0.3f));
}

std::vector<PaintedSprite> ManualSprites() {
  using Sign = std::vector<std::vector<BrushPoint>>;
  const Sign sabre = {
      {{43, 61, 2}, {49, 55, 2.2f}}, {{47, 52, 1.6f}, {52, 58, 1.6f}}, {{50, 54, 2}, {60, 46, 5}, {66, 34, 1}}};
  const Sign sword = {{{43, 61, 2}, {49, 55, 2.2f}}, {{46, 51, 1.6f}, {53, 58, 1.6f}}, {{50, 54, 2.6f}, {66, 37, 1}}};
  const Sign spear = {{{41, 62, 1.5f}, {60, 43, 1.6f}}, {{59, 44, 4}, {67, 35, 0.8f}}};
  const Sign fist = {{{46, 46, 4.4f}, {62, 46, 4.4f}}, {{46, 54, 4.4f}, {60, 54, 4.4f}}, {{50, 60, 3}, {57, 60, 3}}};
  const Sign breath = {
      {{54, 37, 4.6f}, {54, 38, 4.6f}}, {{54, 46, 5}, {54, 53, 6}}, {{42, 60, 2.6f}, {54, 58, 4}, {66, 60, 2.6f}}};
  const Sign wind = {{{40, 43, 1}, {56, 42, 2.6f}, {66, 39, 1}},
                     {{42, 51, 1}, {60, 50, 3}, {68, 47, 1}},
                     {{44, 59, 1}, {58, 58, 2.4f}, {65, 56, 1}}};
  const Sign crossed = {{{42, 60, 1.6f}, {65, 38, 2.4f}}, {{66, 60, 1.6f}, {43, 38, 2.4f}}};
  // The painter is called after this function has returned, when the signs above are gone. `[=]`
  // copies the colour and the whole sign into it; a capture by reference would dangle.
  const auto cover = [](uint32_t color, const Sign& sign) {
    return [=](InkCanvas& canvas) { PaintCover(canvas, InkColor(color), sign); };
  };
  return {
      {"book_dao", 98, 98, 0, 0, cover(0x7D93A8, sabre)},
      {"book_jian", 98, 98, 0, 0, cover(0x7FA39B, sword)},
      {"book_qiang", 98, 98, 0, 0, cover(0x9A9DA0, spear)},
      {"book_quan", 98, 98, 0, 0, cover(0xB98A7C, fist)},
      {"book_neigong", 98, 98, 0, 0, cover(0x9A86A6, breath)},
      {"book_qingong", 98, 98, 0, 0, cover(0xA9BFCB, wind)},
      {"book_waigong", 98, 98, 0, 0, cover(0xC0A070, crossed)},
      {"leaf", 120, 130, 44, 56, PaintLeaf},
      {"shelf", 64, 20, 0, 0, PaintShelf},
      {"bookcase", 120, 120, 30, 36, PaintBookcase},
      {"lot", 200, 112, 76, 30, PaintLot},
      {"lot_cup", 190, 220, 0, 0, PaintCup},
      {"post", 104, 130, 0, 0, PaintPost},
      {"hanging", 180, 220, 40, 44, PaintHanging},
      {"step", 120, 140, 34, 66, PaintStep},
      {"incense", 120, 16, 12, 0, [](InkCanvas& canvas) { PaintIncense(canvas, false); }},
      {"incense_ash", 120, 16, 12, 0, [](InkCanvas& canvas) { PaintIncense(canvas, true); }},
      {"censer", 124, 100, 0, 0, PaintCenser},
      {"flow", 190, 96, 0, 0, PaintFlow},
      {"beam", 680, 90, 0, 0, PaintBeam},
      {"weight", 136, 150, 0, 0, PaintWeight},
  };
}

} // namespace orvane
