/*
 * Paints eight backdrops as strips 1440 wide and 900 high, each meant to close into a ring. A
 * picture starts as plain paper, takes its layers from the farthest to the nearest, and ends under
 * a mist that swallows its lower part. A layer is a height line handed to Land, which lays paper
 * below the line before the ink, so a nearer ridge hides what was painted earlier; changing the
 * order of the calls changes what stands in front. Heights are canvas rows counted downwards, so a
 * larger number lies lower. Trees, sails, reeds and roofs are strokes and shapes set on or between
 * these layers.
 */
#include "tools/make/horizons.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr Color kPaper{0.955f, 0.925f, 0.86f, 1};
static constexpr int kAround = 1440, kHigh = 900;
static constexpr float kJoint = 420; // over which its end leads back to its beginning

// In the same ink as the painted mountains of all other places.
static Color Mist(float strength) {
  // More strength is both darker and less transparent: 0 gives a dark of 0.5 at an alpha of 0.3,
  // and 1 gives 0.24 at 0.7. Far layers therefore take small numbers.
  const float dark = 0.5f - 0.26f * strength;
  return {dark, dark + 0.05f, dark + 0.08f, 0.3f + 0.4f * strength};
}

static InkCanvas Sky() {
  InkCanvas canvas(kAround, kHigh);
  canvas.Fill(kPaper);
  return canvas;
}

// The paper grows from nothing at row 520 to full cover at row 860. It lies over whatever is there
// already, so it has to be the last step of a picture.
static InkCanvas WithMistBelow(InkCanvas canvas) {
  canvas.Wash(Whole(canvas), kPaper, [](float, float y) { return Smooth(520, 860, y); });
  return canvas;
}

// The factor sets neighbouring numbers far apart in the noise, so that they don't resemble each
// other. The seed tells apart the several values drawn for the same i, such as place, height and
// length.
static float Random(int i, float seed) { return Noise(static_cast<float>(i) * 7.31f, seed); }

// A ridge of round hills. Whole waves, so that both ends meet.
static float Rolling(float x, float seed) {
  const float turn = x / kAround * 6.28319f;
  // The three swings add up to 0.5, so the result stays between 0 and 1 and callers can read their
  // factor as the full height of the hills. The seed only shifts the waves; the factors of turn
  // must stay whole numbers or a step appears at the joint.
  return 0.5f + 0.22f * std::sin(3 * turn + seed) + 0.17f * std::sin(5 * turn + 2.3f * seed) +
         0.11f * std::sin(9 * turn + 4.1f * seed);
}

// All below the line, dark at its edge and lost further down.
template <class Line> static void Land(InkCanvas& canvas, const Line& top, float depth, Color ink) {
  // Opaque paper first: without it the ranges behind would shine through the thin ink. Both washes
  // use the same soft edge of 1.6 pixels, so no pale seam shows between them.
  canvas.Wash(Whole(canvas), kPaper, [&](float x, float y) { return Smooth(-0.8f, 0.8f, y - top(x)); });
  canvas.Wash(Whole(canvas), ink, [&](float x, float y) {
    const float below = y - top(x);
    // Full ink at the edge sinks towards 0.35 and is gone at three times the depth. With a depth
    // of 70 it is about 0.59 at 70 pixels below the line and nothing at 210. The max keeps the
    // exponential from growing above the line.
    return Smooth(-0.8f, 0.8f, below) * (0.35f + 0.65f * std::exp(-std::max(below, 0.0f) / depth)) *
           (1 - Smooth(depth, depth * 3, below));
  });
}

InkCanvas WoodedHills() {
  InkCanvas canvas = Sky();
  for (int range = 0; range < 3; range++) {
    const auto number = static_cast<float>(range);
    // The first range lies between rows 130 and 250, the last between 390 and 510.
    const auto top = [=](float x) { return 130 + number * 130 + 120 * Rolling(x, number * 1.9f + 0.6f); };
    const Color ink = Mist(0.25f + 0.3f * number);
    Land(canvas, top, 70, ink);
    for (int tree = 0; tree < 130; tree++) { // crowns in groups
      const float x = kAround * Random(tree, number * 3), size = 5 + 3 * number * Random(tree, 5) + 3 * Random(tree, 8);
      // Drops the trees where a slow cloud is thin, which leaves gaps between the groups. The
      // cloud is read at the tree's place and not by its number, so neighbours stay or go
      // together.
      if (Cloud(x * 0.01f, number, 2) < 0.46f) continue;
      canvas.Stroke(
          {{x - size * 0.5f, top(x) - size * 0.4f, size * 0.7f}, {x + size * 0.5f, top(x) - size * 0.5f, size}},
          Thin(ink, 0.26f));
    }
  }
  return WithMistBelow(std::move(canvas));
}

static void Pagoda(InkCanvas& canvas, Vector2 foot, float size, Color ink) {
  for (int storey = 0; storey < 7; storey++) {
    // Storeys stand 13 apart and narrow from a half width of 15 to 6, both times size. The body is
    // 0.6 of the roof above it, so the eaves stick out.
    const float up = static_cast<float>(storey) * 13 * size, half = (15 - 1.5f * static_cast<float>(storey)) * size;
    canvas.Stroke({{foot.x, foot.y - up, half * 0.6f}, {foot.x, foot.y - up - 9 * size, half * 0.56f}}, ink);
    canvas.Stroke({{foot.x - half, foot.y - up - 9 * size, 0.8f * size},
                   {foot.x, foot.y - up - 12 * size, 2.4f * size},
                   {foot.x + half, foot.y - up - 9 * size, 0.8f * size}},
                  ink);
  }
  // The seventh roof peaks at 90, so the spire starts just above it. The whole is 112 times size
  // high, which is 168 pixels at a size of 1.5.
  canvas.Stroke({{foot.x, foot.y - 92 * size, 1.6f * size}, {foot.x, foot.y - 112 * size, 0.5f}}, ink);
}

static void Sail(InkCanvas& canvas, Vector2 at, float size, Color ink) {
  canvas.Shape({{at.x, at.y - 44 * size},
                {at.x + 20 * size, at.y - 36 * size},
                {at.x + 17 * size, at.y - 5 * size},
                {at.x - 3 * size, at.y - 5 * size}},
               Thin(ink, ink.a * 0.8f));
  canvas.Stroke(
      {{at.x - 18 * size, at.y - 3 * size, 0.6f}, {at.x, at.y, 3 * size}, {at.x + 25 * size, at.y - 4 * size, 0.6f}},
      ink);
}

static void Ripples(InkCanvas& canvas, float from, int count) {
  for (int i = 0; i < count; i++) {
    // With Random at 1 a ripple starts at 1240 and is 150 long, so it ends at 1390, short of the
    // joint where it would be cut off.
    const float x = 40 + (kAround - 240) * Random(i, 3), y = from + 230 * Random(i, 11),
                length = 40 + 110 * Random(i, 17);
    canvas.Stroke({{x, y, 0.4f}, {x + length / 2, y + 2, 1.5f}, {x + length, y, 0.4f}}, Mist(0.1f));
  }
}

InkCanvas FarShores() {
  InkCanvas canvas = Sky();
  Land(
      canvas, [](float x) { return 250 + 70 * Rolling(x, 2.2f); }, 50, Mist(0.15f));
  const auto bank = [](float x) {
    return 372 + 26 * Rolling(x, 4.4f) + 5 * Noise(x * 0.06f, 2) * Smooth(0, 40, kAround - x);
  };
  // Comes before the bank, whose paper then covers what reaches below the shore line.
  Pagoda(canvas, {520, 386}, 1.05f, Mist(0.5f));
  Land(canvas, bank, 16, Mist(0.6f));
  Ripples(canvas, 420, 30);
  for (const Vector2& at : {Vector2{250, 452}, {860, 436}, {1180, 470}}) Sail(canvas, at, 0.8f, Mist(0.6f));
  return WithMistBelow(std::move(canvas));
}

InkCanvas OpenSea() {
  InkCanvas canvas = Sky();
  const auto island = [&](float middle, float half, float high, float strength) {
    Land(
        canvas,
        [=](float x) {
          const float off = std::abs(x - middle) / half;
          // Outside the island the line drops to 2000, far below the canvas, so Land leaves
          // nothing there. The test also keeps the power from getting a negative base. For the
          // first island the middle rises 110 above row 330 when Cloud gives 0.5, to row 220.
          return off > 1 ? 2000
                         : 330 - high * std::pow(1 - off * off, 1.4f) * (0.7f + 0.6f * Cloud(x * 0.02f, middle, 3));
        },
        60, Mist(strength));
  };
  island(330, 150, 110, 0.3f), island(450, 90, 64, 0.5f), island(1010, 190, 74, 0.22f);
  // Land lets the islands' ink run on for up to 180 pixels below their line. This paper, from row
  // 328 to the lower edge, cuts them off flat at the water.
  canvas.Wash({0, 328, kAround, 572}, kPaper, [](float, float) { return 1.0f; });
  canvas.Wash({0, 326, kAround, 240}, Mist(0.3f), [](float, float y) { // where the water ends
    return 0.75f * Smooth(326, 329, y) * std::exp(-(y - 328) / 60);
  });
  Ripples(canvas, 350, 46);
  // The third number is the size of the boat here, not a brush radius.
  for (const auto& [x, y, size] : {BrushPoint{180, 352, 0.6f}, {700, 366, 0.85f}, {790, 350, 0.55f}, {1240, 374, 1}})
    Sail(canvas, {x, y}, size, Mist(0.75f));
  return WithMistBelow(std::move(canvas));
}

InkCanvas StonePillars() {
  InkCanvas canvas = Sky();
  for (int i = 0; i < 17; i++) { // the last ones stand in front
    const float near = static_cast<float>(i) / 16, half = 62 + 46 * Random(i, 3),
                top = 50 + 270 * near + 90 * Random(i, 9);
    // Steps of 0.618, keeping only the fraction, spread the pillars without a visible order:
    // number 1 lands at about 862, number 2 at about 403. The margin of 120 holds the widest
    // pillar, 108 to each side and shifted by up to 8, clear of both ends.
    const float x = 120 + (kAround - 240) * std::fmod(static_cast<float>(i) * 0.618f, 1.0f);
    const auto stone = [=](float px) { // steep below, and round where the trees stand
      const float off = std::abs(px - x + 16 * (Random(i, 13) - 0.5f)) / half;
      // The high power keeps the top nearly flat and lets the sides plunge: at the edge the stone
      // is 370 below its top, before the cloud roughens it. As with the islands, 2000 means no
      // stone.
      return off > 1 ? 2000 : top + 40 * off + 330 * std::pow(off, 3.4f) + 60 * (Cloud(px * 0.05f, x, 4) - 0.5f);
    };
    Land(canvas, stone, 110, Mist(0.08f + 0.6f * near));
  }
  return WithMistBelow(std::move(canvas));
}

InkCanvas FlatMarsh() {
  InkCanvas canvas = Sky();
  Land(
      canvas, [](float x) { return 330 + 40 * Rolling(x, 1.3f); }, 40, Mist(0.08f));
  Land(
      canvas, [](float x) { return 410 + 22 * Rolling(x, 5.2f); }, 14, Mist(0.35f));
  Ripples(canvas, 440, 36);
  for (int i = 0; i < 90; i++) {
    const float x = 30 + (kAround - 60) * Random(i, 4), foot = 420 + 40 * Random(i, 6), high = 26 + 46 * Random(i, 8);
    if (Cloud(x * 0.012f, 3, 2) < 0.5f) continue;
    canvas.Stroke({{x, foot, 1.6f}, {x + 3, foot - high * 0.6f, 1.3f}, {x + 12, foot - high, 0.4f}}, Mist(0.5f));
  }
  for (int i = 0; i < 9; i++) { // egrets on their way home
    // Bird 3 leads as the lowest at row 210; the others rise by 16 for each place away from it.
    // That makes a wedge with three birds on one arm and five on the other.
    const float x = 560 + 34 * static_cast<float>(i), y = 210 - 16 * std::abs(static_cast<float>(i) - 3);
    canvas.Stroke(
        {{x - 13, y - 6, 0.5f}, {x - 5, y - 7, 1.7f}, {x, y, 1.3f}, {x + 6, y - 8, 1.7f}, {x + 14, y - 5, 0.5f}},
        Mist(0.8f));
  }
  return WithMistBelow(std::move(canvas));
}

InkCanvas TownRoofs() {
  InkCanvas canvas = Sky();
  Land(
      canvas, [](float x) { return 200 + 90 * Rolling(x, 3.1f); }, 60, Mist(0.12f));
  Pagoda(canvas, {960, 372}, 1.5f, Mist(0.4f));
  for (int i = 0; i < 64; i++) {
    // Houses come from the back to the front: near goes from 0 to 1 and makes them wider, lower
    // and darker. The same 0.618 step as for the pillars scatters them sideways.
    const float near = static_cast<float>(i) / 63, half = 34 + 30 * near + 16 * Random(i, 2);
    const float x = 90 + (kAround - 180) * std::fmod(static_cast<float>(i) * 0.618f, 1.0f),
                eaves = 330 + 130 * near + 26 * Random(i, 5);
    const Color ink = Mist(0.2f + 0.6f * near);
    // The wall is opaque, so that a house hides the roofs behind it.
    canvas.Shape({{x - half * 0.84f, eaves},
                  {x + half * 0.84f, eaves},
                  {x + half * 0.84f, eaves + 60},
                  {x - half * 0.84f, eaves + 60}},
                 {0.88f, 0.86f, 0.82f, 1}, 0);
    canvas.Shape({{x - half - 5, eaves + 2},
                  {x - half * 0.7f, eaves - 17},
                  {x + half * 0.7f, eaves - 17},
                  {x + half + 5, eaves + 2}},
                 ink, 0.3f);
    canvas.Stroke({{x - half * 0.76f, eaves - 20, 1}, {x, eaves - 17, 1.8f}, {x + half * 0.76f, eaves - 20, 1}}, ink);
  }
  // A second mist, higher than the common one: it begins at row 380 and is full at 520, so the
  // nearest houses, with eaves at 460 or lower, sink into it.
  canvas.Wash(Whole(canvas), kPaper, [](float, float y) { return Smooth(380, 520, y); });
  return WithMistBelow(std::move(canvas));
}

InkCanvas TerracedHills() {
  InkCanvas canvas = Sky();
  for (int range = 0; range < 2; range++) {
    const auto number = static_cast<float>(range);
    const auto top = [=](float x) { return 150 + number * 150 + 170 * Rolling(x, 1.1f + number * 3.3f); };
    const Color ink = Mist(0.25f + 0.35f * number);
    Land(canvas, top, 60, ink);
    for (int step = 1; step < 7; step++) // fields, one above the other
      canvas.Wash(Whole(canvas), ink, [&, down = static_cast<float>(step) * 21](float x, float y) {
        // Each field edge is the ridge line moved down by 21 per step and flattened towards row
        // 330 by 4 percent per step. A ridge at row 150 gives for step 6 an edge at 150 * 0.76 +
        // 126 + 79.2, about row 319.
        const float edge = std::abs(y - top(x) * (1 - 0.04f * down / 21) - down - 0.04f * down / 21 * 330);
        // A thin line that ends 2 pixels from the edge; the cloud breaks it into single stretches.
        return (1 - Smooth(0.7f, 2, edge)) * 0.5f * Smooth(0.3f, 0.5f, Cloud(x * 0.012f, down, 2));
      });
  }
  return WithMistBelow(std::move(canvas));
}

InkCanvas JaggedPeaks() {
  InkCanvas canvas = Sky();
  canvas.Mountains(110, 260, 4.2f, Mist(0.35f), kPaper, 17.3f, kJoint);
  canvas.Mountains(310, 210, 5, Mist(0.85f), kPaper, 39.9f, kJoint);
  return WithMistBelow(std::move(canvas));
}

} // namespace orvane
