// Paints the pictures of the sample content in ink: grounds, the title, and the sprites of all windows.
//
//   paint_pictures FOLDER     writes PNG files, and beside one with sprites where these lie
#include "tools/make/fight_sprites.h"
#include "tools/make/growth_sprites.h"
#include "tools/make/home_sprites.h"
#include "tools/make/horizons.h"
#include "tools/make/houses.h"
#include "tools/make/ink.h"
#include "tools/make/manual_sprites.h"
#include "tools/make/mode_pictures.h"
#include "tools/make/quest_sprites.h"
#include "tools/make/townsfolk.h"
#include "tools/make/window_pictures.h"
#include "tools/make/window_sprites.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <functional>
#include <future>
#include <sstream>

namespace orvane {

static constexpr Color kInk{0.17f, 0.15f, 0.14f, 1}, kSepia{0.42f, 0.33f, 0.25f, 1}, kSeal{0.72f, 0.2f, 0.14f, 1};
static constexpr Color kPaper{0.955f, 0.925f, 0.86f, 1};

// --- Landscapes ---

static void SoftPaper(InkCanvas& canvas, Color paper, Color stain) {
  // The fill comes first, since it is the ground on which the stains are washed. Dividing by 260
  // stretches the clouds, so the stains are broad patches and not grain.
  canvas.Fill(paper);
  const Rect all{0, 0, static_cast<float>(canvas.Width()), static_cast<float>(canvas.Height())};
  canvas.Wash(all, stain, [](float x, float y) { return Smooth(0.45f, 0.9f, Cloud(x / 260, y / 260, 3)); });
}

// The washed square reaches two radii from the centre. At its border the halo has sunk to 0.16 *
// exp(-2.5), about 0.013, so the cut doesn't show; a wider halo would need a larger square.
static void Disc(InkCanvas& canvas, float x, float y, float radius, Color color) {
  canvas.Wash({x - radius * 2, y - radius * 2, radius * 4, radius * 4}, color, [=](float px, float py) {
    const float distance = std::hypot(px - x, py - y);
    const float halo = std::exp(-std::max(distance - radius, 0.0f) / (radius * 0.4f)) * 0.16f;
    // The larger of halo and disc counts, not their sum, so the halo adds nothing inside. The rim
    // is soft over 3 pixels, and the cloud mottles the face.
    return std::max(halo, (1 - Smooth(radius - 1.5f, radius + 1.5f, distance)) *
                              (0.78f + 0.22f * Cloud(px / 46, py / 46, 4)));
  });
}

// Grows from its stem at x, y. Since y runs downwards, 90 degrees hangs straight down. The second
// point is lifted by 3 % of the length and the tip lowered by 5 %, which gives the leaf its arch.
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
  // Both twigs begin at x 740, outside a picture of 720, so that they seem to grow in from beyond
  // its edge.
  static constexpr BrushPoint twigs[][3] = {{{740, 170, 3.6f}, {640, 212, 2.6f}, {524, 228, 1}},
                                            {{740, 244, 3.6f}, {690, 320, 2.4f}, {656, 422, 1}}};
  // Degrees of the leaves at a joint; 0 stands for no leaf. The six joints take the four fans in
  // turn, so the fifth and sixth repeat the first two.
  static constexpr float fans[][4] = {{98, 132, 160, 84}, {74, 112, 150, 0}, {96, 128, 66, 0}, {120, 152, 92, 170}};
  int joint = 0;
  for (const auto& twig : twigs) {
    canvas.Stroke({twig[0], twig[1], twig[2]}, ink);
    for (float t : {0.3f, 0.62f, 0.98f}) {
      // A twig is two straight pieces, and t runs over both: 0.3 lies at 0.6 of the first piece,
      // 0.62 at 0.24 of the second.
      const BrushPoint &from = t < 0.5f ? twig[0] : twig[1], &to = t < 0.5f ? twig[1] : twig[2];
      const float part = t < 0.5f ? t * 2 : t * 2 - 1;
      const float x = std::lerp(from.x, to.x, part), y = std::lerp(from.y, to.y, part);
      const auto& fan = fans[joint++ % 4];
      // Later leaves of a fan are shorter and paler: 92, 80, 68 and 56 long, with strengths from
      // 0.94 down to 0.52. The order within a fan therefore matters.
      for (int i = 0; i < 4; i++)
        if (fan[i] > 0)
          Leaf(canvas, x, y, fan[i], 92 - 12 * static_cast<float>(i), Thin(ink, 0.94f - 0.14f * static_cast<float>(i)));
    }
  }
}

static void Birds(InkCanvas& canvas, float x, float y, Color ink) {
  static constexpr Vector2 places[] = {{0, 0}, {34, -16}, {62, 6}, {96, -10}};
  for (const Vector2& place : places) {
    // The wings shrink along the flock, from 11 for the first bird to about 6.6 for the last, so
    // it seems to fly away.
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

// On a short phone only the 1280 rows in the middle are seen.
static constexpr int kWidth = 720, kHeight = 1600;

// Painted from far to near, as later ink lies over earlier: the disc, then three ridges of growing
// strength (0.42, 0.62, 0.78), then what stands in front. Another order would put the disc before
// the hills.
static InkCanvas Morning() {
  InkCanvas canvas(kWidth, kHeight);
  SoftPaper(canvas, kPaper, Thin(kSepia, 0.16f));
  Disc(canvas, 360, 366, 112, Thin(kSeal, 0.84f));
  canvas.Mountains(490, 250, 2.1f, {0.5f, 0.55f, 0.58f, 0.42f}, kPaper, 4.3f);
  canvas.Mountains(630, 260, 2.6f, {0.33f, 0.38f, 0.41f, 0.62f}, kPaper, 9.1f);
  canvas.Mountains(810, 200, 3.4f, {0.2f, 0.23f, 0.25f, 0.78f}, kPaper, 21.7f);
  Birds(canvas, 96, 460, Thin(kInk, 0.8f));
  Bamboo(canvas, kInk);
  Boat(canvas, 606, 1366, Thin(kInk, 0.82f));
  // Ten strokes, 32 rows apart. Place and length come from the row itself, so changing the step
  // moves all the strokes after the first.
  for (float y = 1260; y < 1560; y += 32) { // the river
    const float x = 60 + 420 * Noise(y * 0.37f, 1), length = 90 + 160 * Noise(y, 5);
    canvas.Stroke({{x, y, 0.4f}, {x + length / 2, y + 2, 1.1f}, {x + length, y, 0.4f}}, Thin(kInk, 0.16f));
  }
  return canvas;
}

static InkCanvas Night() {
  // `mist` stands where Morning hands kPaper to the mountains; with paper colour there, pale
  // daylight would show among the dark ridges.
  constexpr Color sky{0.2f, 0.235f, 0.28f, 1}, mist{0.27f, 0.31f, 0.355f, 1};
  InkCanvas canvas(kWidth, kHeight);
  SoftPaper(canvas, sky, {0.12f, 0.15f, 0.2f, 0.5f});
  Disc(canvas, 520, 410, 88, {0.96f, 0.93f, 0.82f, 0.95f});
  canvas.Mountains(580, 300, 2.2f, {0.13f, 0.16f, 0.2f, 0.55f}, mist, 31.4f);
  canvas.Mountains(800, 260, 2.7f, {0.09f, 0.115f, 0.15f, 0.78f}, mist, 12.6f);
  canvas.Mountains(1040, 240, 3.2f, {0.05f, 0.065f, 0.09f, 0.95f}, mist, 55.2f);
  Birds(canvas, 470, 460, {0.1f, 0.12f, 0.15f, 0.9f});
  return canvas;
}

// Lies over the world in the golden look: the hero walks in the light of a lantern.
static InkCanvas Nightfall() {
  // A quarter of 720 by 1280. The small size is enough because the picture holds nothing but one
  // soft gradient; the centre and the radii below are in these small pixels.
  InkCanvas canvas(180, 320);
  canvas.ColorsStay(true);
  // Darkness grows with the distance from a point a little below the middle, 0.26 at its weakest.
  // The upper corners measure 1.11, just past the end of the ramp at 1.1, so they reach the full
  // 0.72.
  canvas.Wash(Whole(canvas), InkColor(0x0D1226), [](float x, float y) {
    return 0.26f + 0.46f * Smooth(0.3f, 1.1f, std::hypot((x - 90) / 130, (y - 165) / 190));
  });
  return canvas;
}

// The ground of all pages: nearly bare paper, with pale mountains behind the title.
static InkCanvas Page() {
  constexpr Color paper{0.961f, 0.929f, 0.867f, 1};
  InkCanvas canvas(kWidth, kHeight);
  const Rect all{0, 0, kWidth, kHeight};
  SoftPaper(canvas, paper, Thin(kSepia, 0.08f));
  canvas.Mountains(120, 190, 2.4f, {0.46f, 0.52f, 0.54f, 0.3f}, paper, 41.3f);
  // Paper washed over the feet of the mountains between rows 250 and 420, so that the page below
  // is bare again. It has to follow the mountains and come before the grain, which it would
  // otherwise cover.
  canvas.Wash(all, paper, [](float, float y) { return Smooth(250, 420, y); });
  // The noise changes about six times faster across than down, which draws it out into upright
  // fibres.
  canvas.Wash(all, Thin(kSepia, 0.08f), [](float x, float y) {
    return Smooth(0.4f, 0.9f, Cloud(x / 200, y / 200, 3)) + 0.35f * Noise(x * 0.7f, y * 0.12f);
  });
  return canvas;
}

// The same with a lake at its lower end, for pages that leave it free on tall screens.
static InkCanvas PageByTheLake() {
  constexpr Color paper{0.961f, 0.929f, 0.867f, 1};
  // Starts from the finished page, so that both grounds agree above the lake; a change to Page
  // reaches this one too.
  InkCanvas canvas = Page();
  canvas.Mountains(1190, 130, 2.3f, {0.46f, 0.52f, 0.54f, 0.26f}, paper, 63.7f);
  canvas.Mountains(1262, 80, 2.9f, {0.36f, 0.44f, 0.46f, 0.3f}, paper, 12.9f);
  canvas.Wash({0, 1330, kWidth, 270}, {0.5f, 0.6f, 0.62f, 1},
              [](float x, float y) { return 0.2f * Smooth(1330, 1420, y) * Cloud(x * 0.006f, y * 0.03f, 3); });
  for (int i = 0; i < 26; i++) { // ripples
    const auto number = static_cast<float>(i);
    // Steps of 0.618 of the width scatter the ripples evenly without chance: they begin at x 0,
    // 445, 170, 615 and so on. Nine rows apart, the last one lies at 1565.
    const float x = 720 * std::fmod(number * 0.618f, 1.0f), y = 1340 + number * 9, length = 40 + 90 * Noise(number, 4);
    canvas.Stroke({{x, y, 0.3f}, {x + length / 2, y + 1.5f, 1}, {x + length, y, 0.3f}}, Thin(kInk, 0.14f));
  }
  Boat(canvas, 500, 1400, Thin(kInk, 0.5f));
  for (int i = 0; i < 12; i++) { // reeds
    const float x = 20 + 11 * static_cast<float>(i) + 8 * Noise(static_cast<float>(i), 7),
                height = 60 + 70 * Noise(x, 2);
    // The blade bends more the higher it gets: a fifth of the lean at row 1470, all of it at the
    // tip. The feet stand on row 1600, the lower edge of the picture.
    const float lean = 14 + 16 * Noise(x, 5);
    canvas.Stroke({{x, 1600, 2}, {x + lean * 0.2f, 1470, 1.7f}, {x + lean, 1470 - height, 0.4f}}, Thin(kInk, 0.3f));
  }
  return canvas;
}

// --- The city ---

static void Pine(InkCanvas& canvas, float x, float y, float size, float strength) {
  // x and y are the foot of the trunk, and `size` scales every length from there. `strength` thins
  // all the colours alike, by which a caller sets a tree farther off.
  const Color bark = InkColor(0x5B473A, strength), needles = InkColor(0x3F4B45, 0.6f * strength);
  canvas.Stroke({{x - 3 * size, y, 6 * size},
                 {x + 5 * size, y - 38 * size, 4.6f * size},
                 {x - 6 * size, y - 80 * size, 3.2f * size},
                 {x + 4 * size, y - 120 * size, 1.4f * size}},
                bark, 0.12f);
  // Branches change sides and climb from 48 to 132 above the foot while their reach shrinks from
  // 30 to 6. The last pad thus sits over the tip of the trunk, which ends at 120.
  for (int branch = 0; branch < 7; branch++) {
    const float up = static_cast<float>(branch) / 6, side = branch % 2 ? 1.0f : -1.0f;
    const float width = (46 - 20 * up) * size * (0.85f + 0.3f * Noise(x + y, up * 6));
    const Vector2 pad{x + side * (30 - 24 * up) * size, y - (48 + 84 * up) * size};
    canvas.Stroke({{x, pad.y + 12 * size, 2.2f * size}, {pad.x, pad.y + 3 * size, 1.2f * size}}, bark);
    // The pad is a flat ellipse whose edge the cloud frays. The rectangle is somewhat larger than
    // the ellipse; if the pad grows, the rectangle has to grow too, or its rim is cut straight.
    canvas.Wash({pad.x - width * 1.4f, pad.y - 22 * size, width * 2.8f, 36 * size}, InkColor(0x7D8E80, strength),
                [=](float px, float py) {
                  const float edge = std::hypot((px - pad.x) / width, (py - pad.y + 3 * size) / (12 * size));
                  return 0.85f * (1 - Smooth(0.6f, 1.15f, edge + (Cloud(px * 0.09f, py * 0.12f, 2) - 0.5f) * 0.7f));
                });
    for (int needle = 0; needle < 26; needle++) {
      // `across` runs from side to side and `above` shrinks towards both ends by 1 - across², so
      // the needles form a dome. The position of the tree goes into the noise, so that two pines
      // differ.
      const float across = Noise(static_cast<float>(needle) * 3.3f, x + up * 6) * 2 - 1;
      const float above = Noise(static_cast<float>(needle) * 5.1f, y + up * 6) * (1 - across * across);
      const Vector2 at{pad.x + across * width * 0.95f, pad.y + (3 - 13 * above) * size};
      canvas.Stroke({{at.x, at.y, size}, {at.x + across * 7 * size, at.y - 8 * size, 0.35f * size}}, needles);
    }
  }
}

// How far a place lies beside the street up the hill, and beside the lanes to the doors.
static float BesideStreet(float x, float y) {
  static constexpr Vector2 kDoors[] = {{144, 848}, {572, 848}, {148, 1058}, {568, 1058}, {156, 1270}, {568, 1270}};
  // The middle of the street. Its swing of 70 pixels comes in between rows 480 and 900, so the far
  // end runs straight at x 360 and the near part winds.
  const auto street = [](float at) { return 360 + std::sin(at * 0.0085f) * 70 * Smooth(480, 900, at); };
  // Distance from the middle less half the width, so below zero means on the street. Half the
  // width is 17 at row 480 and about 44 at row 1270, which makes the street come nearer.
  float beside = std::abs(x - street(y)) - 17 - (y - 480) * 0.034f;
  for (const Vector2& door : kDoors) {
    // `along` is 0 at the door and 1 in the middle of the street. With its square the lane leaves
    // the door level, ends 26 rows lower, and widens from 9 to 17 on either side.
    const float along = std::clamp((x - door.x) / (street(door.y) - door.x), 0.0f, 1.0f), bend = along * along;
    // Places beyond an end are clamped to exactly 0 or 1 and left out here; otherwise the lanes
    // would run on behind the doors and across the street. The smaller distance joins lanes and
    // street into one shape.
    if (along > 0 && along < 1) beside = std::min(beside, std::abs(y - door.y - 26 * bend) - 9 - 8 * bend);
  }
  return beside + (Cloud(x * 0.03f, y * 0.03f, 3) - 0.5f) * 24;
}

static InkCanvas City() {
  InkCanvas canvas(kWidth, kHeight);
  SoftPaper(canvas, kPaper, Thin(kSepia, 0.14f));
  canvas.Mountains(190, 210, 2.2f, InkColor(0x6F7D85, 0.5f), kPaper, 4.3f);
  canvas.Mountains(330, 170, 2.9f, InkColor(0x55626A, 0.62f), kPaper, 17.1f);
  // The street isn't painted: where BesideStreet is below zero the hill gets no ink, and the paper
  // shows. A later wash over this ground has to leave it free as well, as the terraces do around x
  // 360.
  canvas.Wash({0, 470, kWidth, 1130}, InkColor(0xB4B7A4), [](float x, float y) { // the hill
    const float top = Smooth(440, 690, y + (Cloud(x * 0.01f, 3, 2) - 0.5f) * 160);
    return Smooth(0, 5, BesideStreet(x, y)) * top * (0.3f + 0.34f * Cloud(x * 0.008f, y * 0.014f, 3));
  });
  for (const float terrace : {0.0f, 1.0f, 2.0f, 3.0f}) // each ends in a wet edge
    canvas.Wash({0, 640 + terrace * 200, kWidth, 120}, InkColor(0x7F8877, 0.4f), [=](float x, float y) {
      // The edge wanders by a sine and a cloud. `terrace` enters both, so that the four edges
      // aren't copies of each other.
      const float edge = 690 + terrace * 200 + std::sin(x * 0.008f + terrace * 2) * 16 +
                         (Cloud(x * 0.02f, terrace * 9, 2) - 0.5f) * 30;
      // Nothing above the edge, full ink right at it, and 37 % after 16 rows: the dark line with a
      // soft lower side that drying water leaves.
      return y < edge ? 0 : std::exp((edge - y) / 16) * Smooth(0, 60, std::abs(x - 360) - 40) * 0.8f;
    });
  static constexpr struct {
    float x, y, size, strength;
  } kPines[] = {{10, 742, 0.8f, 0.6f}, {712, 748, 0.8f, 0.6f},  {6, 950, 1, 0.75f},     {716, 950, 0.95f, 0.75f},
                {4, 1370, 1.2f, 0.9f}, {470, 1180, 0.8f, 0.8f}, {300, 960, 0.6f, 0.65f}};
  for (const auto& pine : kPines) Pine(canvas, pine.x, pine.y, pine.size, pine.strength);
  static constexpr Townsman kPeople[] = {{{350, 712}, 58, InkColor(0xCFC6B4)},
                                         {{378, 718}, 40, InkColor(0x9AA5A0)},
                                         {{424, 948}, 84, InkColor(0xB23A2B), false, true}, // the eye goes to him
                                         {{372, 1150}, 80, InkColor(0xA69C8C), true}};
  for (const Townsman& man : kPeople) Paint(canvas, man);
  return canvas;
}

// --- The battle ---

static void Pavilion(InkCanvas& canvas, float x, float y, float size, float strength) {
  const Color tiles = InkColor(0x5D666B, strength), wood = InkColor(0x7A5C48, strength), ink = Thin(kInk, strength);
  // Measures from the middle of the foot with `up` counted upwards, so the numbers below read like
  // a drawing. Rider counts downwards instead; points can't be carried over without turning their
  // sign.
  const auto at = [=](float across, float up) { return Vector2{x + across * size, y - up * size}; };
  const auto line = [&](Vector2 from, Vector2 to, float radius, Color color) {
    const Vector2 a = at(from.x, from.y), b = at(to.x, to.y);
    canvas.Stroke({{a.x, a.y, radius * size}, {b.x, b.y, radius * size}}, color);
  };
  // Platform, posts and rails come before the roof, because the posts reach up to 64 and the eaves
  // hang down to about 60: the tiles cover their upper ends.
  canvas.Shape({at(-64, 0), at(64, 0), at(56, 9), at(-56, 9)}, InkColor(0x9A9C98, strength));
  for (const float post : {-46.f, -17.f, 17.f, 46.f}) line({post, 9}, {post, 64}, 2.4f, wood);
  for (const float rail : {20.f, 27.f}) line({-46, rail}, {46, rail}, 1.1f, wood);
  canvas.Shape({at(-82, 72), at(-50, 61), at(0, 58), at(50, 61), at(82, 72), at(46, 82), at(18, 98), at(0, 112),
                at(-18, 98), at(-46, 82)},
               tiles);
  for (const float side : {-1.f, 1.f}) { // the ridges end in lifted corners
    const Vector2 top = at(0, 112), slope = at(side * 42, 80), tip = at(side * 86, 76);
    canvas.Stroke({{top.x, top.y, 2 * size}, {slope.x, slope.y, 1.8f * size}, {tip.x, tip.y, size}}, ink);
  }
  line({0, 110}, {0, 122}, 2.2f, ink);
}

// A boulder: light from above, dark at its foot, with a wet outline.
static void Stone(InkCanvas& canvas, float x, float y, float size) {
  const auto at = [=](float across, float up) { return Vector2{x + across * size, y - up * size}; };
  // The shadow on the ground is an ellipse 1.7 sizes to either side and about 0.38 up and down,
  // which just fits the rectangle of 1.8 and 0.4.
  canvas.Wash(
      {x - size * 1.8f, y - size * 0.4f, size * 3.6f, size * 0.8f}, InkColor(0x5F6A62, 0.5f),
      [=](float px, float py) { return 1 - Smooth(0.3f, 1, std::hypot((px - x) / 1.7f, (py - y) * 2.6f) / size); });
  // One lean moves both upper corners, and the body, the shaded side and the outline share it.
  // Drawn anew for one of them, it would pull them apart.
  const float lean = Noise(x, y) * 0.5f - 0.25f;
  canvas.Shape(
      {at(-1, 0), at(-0.86f, 0.46f), at(-0.3f + lean, 0.92f), at(0.4f + lean, 0.8f), at(0.95f, 0.36f), at(1, 0)},
      InkColor(0xA9ABA4), 0.5f);
  canvas.Shape({at(0.2f + lean, 0.5f), at(0.9f, 0.34f), at(0.98f, 0.02f), at(-0.1f, 0.02f)}, InkColor(0x7C827F, 0.7f));
  const Vector2 left = at(-1, 0.02f), shoulder = at(-0.86f, 0.46f), top = at(-0.3f + lean, 0.92f),
                right = at(0.4f + lean, 0.8f), foot = at(0.97f, 0.3f);
  // Follows the corners of the body from the left foot over the top, growing thinner towards the
  // right, and stops above the ground there, so the outline stays open.
  canvas.Stroke({{left.x, left.y, 1.4f},
                 {shoulder.x, shoulder.y, 2},
                 {top.x, top.y, 1.8f},
                 {right.x, right.y, 1.2f},
                 {foot.x, foot.y, 0.6f}},
                Thin(kInk, 0.7f));
}

// Blades that lean apart from one root; the lower one stands in the picture, the nearer and larger it is.
static void Tuft(InkCanvas& canvas, float x, float y, int blades) {
  const float size = 0.6f + 0.7f * Smooth(560, 1240, y);
  for (int blade = 0; blade < blades; blade++) {
    // Counted from the middle: four blades get -1.5 to 1.5, three get -1 to 1. The roots lie 2
    // apart and the tips 6.5, which spreads the tuft; the outer blades are also shorter.
    const float side = static_cast<float>(blade) - static_cast<float>(blades - 1) / 2;
    const float height = (20 - 3 * std::abs(side) + 6 * Noise(x + side, y)) * size;
    canvas.Stroke({{x + side * 2 * size, y, 1.3f * size},
                   {x + side * 3.4f * size, y - height * 0.6f, size},
                   {x + side * 6.5f * size, y - height, 0.3f}},
                  InkColor(blade % 2 ? 0x7A8A7C : 0x909C88, 0.62f));
  }
}

// Where battles are fought: a meadow before the mountains. Between both sides it stays pale, for what happens there.
static InkCanvas Arena() {
  InkCanvas canvas(kWidth, kHeight);
  SoftPaper(canvas, kPaper, Thin(kSepia, 0.1f));
  canvas.Mountains(230, 190, 2.2f, InkColor(0x78858B, 0.5f), kPaper, 9.1f);
  canvas.Mountains(340, 160, 2.8f, InkColor(0x5F6C72, 0.6f), kPaper, 29.7f);
  Birds(canvas, 250, 330, Thin(kInk, 0.5f));
  canvas.Wash({0, 500, kWidth, 1100}, InkColor(0xA9B09A), [](float x, float y) {
    const float edge = Smooth(520, 700, y + (Cloud(x * 0.01f, 3, 2) - 0.5f) * 90);
    // A worn path of about 120 pixels to either side that winds around x 360. In its middle the
    // wash keeps only 40 % of its ink.
    const float trodden = std::exp(-std::pow((x - 360 + 60 * std::sin(y * 0.006f)) / 120, 2.0f));
    return edge * (0.22f + 0.42f * Cloud(x * 0.006f, y * 0.02f, 3)) * (1 - 0.6f * trodden);
  });
  // Stands after the meadow and before the mist, so that the mist veils its foot and those of the
  // pines.
  Pavilion(canvas, 368, 560, 0.95f, 0.8f);
  Pine(canvas, 6, 590, 1.15f, 0.7f);
  Pine(canvas, 716, 600, 1.25f, 0.7f);
  canvas.Wash({0, 440, kWidth, 240}, kPaper, [](float x, float y) { // mist lies at the foot of the hills
    return std::exp(-std::pow((y - 572 - 22 * std::sin(x * 0.011f)) / 40, 2.0f)) *
           Smooth(0.2f, 0.62f, Cloud(x * 0.007f, y * 0.03f, 3));
  });
  // A BrushPoint serves as place and size here, with the radius as the size of the stone. The rows
  // go downwards through the list, so nearer stones are painted over farther ones.
  static constexpr BrushPoint kStones[] = {{34, 760, 22},   {66, 770, 12},   {694, 800, 24},  {360, 836, 11},
                                           {382, 842, 7},   {16, 1044, 30},  {58, 1056, 15},  {702, 1090, 28},
                                           {664, 1102, 13}, {344, 1176, 20}, {378, 1184, 11}, {560, 1236, 14}};
  for (const BrushPoint& stone : kStones) {
    Stone(canvas, stone.x, stone.y, stone.radius);
    Tuft(canvas, stone.x - stone.radius, stone.y + 4, 4);
    Tuft(canvas, stone.x + stone.radius * 0.8f, stone.y + 5, 3);
  }
  for (int group = 0; group < 34; group++) { // spread evenly, each with a few neighbours
    const auto number = static_cast<float>(group);
    // Two different fractions per step spread the groups over both directions without rows or
    // clumps: group 0 lies at 0, 640 and group 1 at about 410, 1108. Equal fractions would put
    // them on slanting lines.
    const float x = 720 * std::fmod(number * 0.5698f, 1.f), y = 640 + 620 * std::fmod(number * 0.7549f, 1.f);
    // One, two or three tufts in turn, with 3, 4 and 5 blades.
    for (int i = 0; i <= group % 3; i++) {
      const float aside = 22 * static_cast<float>(i) + 12 * Noise(number, 3);
      Tuft(canvas, x + aside, y + 14 * Noise(number * 3.1f, aside), 3 + i);
    }
  }
  return canvas;
}

// --- The story of a new player ---

// A horse and its rider, seen from the side. He has a hat, an old sword on his back, and a lamp on a pole.
static void Rider(InkCanvas& canvas, Vector2 hooves, float size) {
  // Takes the points by value, because it moves them from their own small drawing, with the hooves
  // at 0, 0 and negative y above them, to the place and size asked for. The radii are scaled too.
  const auto stroke = [&](std::vector<BrushPoint> points, Color color) {
    for (BrushPoint& point : points)
      point = {hooves.x + point.x * size, hooves.y + point.y * size, point.radius * size};
    canvas.Stroke(points, color);
  };
  const auto shape = [&](std::vector<Vector2> corners, Color color) {
    for (Vector2& corner : corners) corner = hooves + corner * size;
    canvas.Shape(corners, color, 0.3f, InkCanvas::Round);
  };
  const Color coat = InkColor(0x5B473A), dark = Thin(kInk, 0.92f), robe = InkColor(0x6D829C);
  // The far legs come first and in a darker brown, so that the body covers their upper ends and
  // they fall behind the near pair.
  stroke({{-20, -34, 5}, {-14, -18, 2.8f}, {-19, -1, 2}}, InkColor(0x46372E)); // the legs behind
  stroke({{24, -36, 5}, {30, -20, 2.8f}, {37, -8, 2}}, InkColor(0x46372E));
  shape({{-36, -50}, {-14, -58}, {16, -56}, {34, -52}, {36, -38}, {20, -29}, {-14, -28}, {-35, -34}}, coat);
  stroke({{-28, -38, 6.4f}, {-32, -19, 3}, {-27, -1, 2.2f}}, coat);
  stroke({{29, -40, 5.6f}, {27, -20, 2.8f}, {24, -1, 2.2f}}, coat);
  stroke({{28, -47, 10}, {42, -66, 7}, {49, -78, 5.4f}}, coat);
  stroke({{48, -79, 5.4f}, {59, -73, 4.2f}, {67, -66, 3}}, coat);
  stroke({{47, -82, 1.6f}, {49, -91, 0.5f}}, coat);
  stroke({{46, -86, 2.6f}, {36, -76, 4}, {26, -60, 2.6f}}, dark); // its mane and its tail
  stroke({{-35, -49, 3}, {-46, -40, 3.8f}, {-49, -16, 0.8f}}, dark);

  // The rider is painted over the horse, and his leg and boot over the robe, so he sits astride
  // instead of standing behind the animal.
  shape({{-14, -55}, {13, -55}, {12, -76}, {6, -98}, {-6, -98}, {-13, -78}}, robe);
  stroke({{3, -60, 6.4f}, {11, -45, 4.6f}, {9, -31, 3.4f}}, robe);
  stroke({{9, -30, 3}, {15, -27, 2.4f}}, dark);
  stroke({{-21, -62, 1.4f}, {13, -101, 1.2f}}, dark);
  stroke({{2, -90, 4.4f}, {11, -80, 3.6f}, {21, -78, 2.6f}}, robe);
  stroke({{-8, -95, 2.6f}, {0, -92, 2.8f}, {-18, -88, 1.2f}}, kSeal); // his scarf
  stroke({{0, -104, 5.6f}, {1, -102, 5.6f}}, InkColor(0xE6C6A4));
  shape({{-19, -106}, {0, -121}, {0, -121}, {20, -106}, {0, -103}}, InkColor(0xC79A5E));
  stroke({{18, -72, 1}, {42, -116, 0.9f}, {60, -122, 0.7f}}, dark);
  // Sixteen below the end of the pole at 60, -122. Disc knows nothing of the two helpers, so place
  // and radius have to be scaled by hand; the cord and the caps follow after its glow and stay
  // dark.
  const Vector2 lamp = hooves + Vector2{60, -106} * size;
  Disc(canvas, lamp.x, lamp.y, 7 * size, InkColor(0xE9B24A, 0.95f));
  stroke({{60, -122, 0.6f}, {60, -112, 0.6f}}, dark);
  stroke({{56, -113, 1}, {64, -113, 1}}, dark);
  stroke({{57, -99, 1}, {63, -99, 1}}, dark);
}

// The long road. Its middle is empty, for the text.
static InkCanvas Road() {
  InkCanvas canvas(kWidth, kHeight);
  SoftPaper(canvas, kPaper, Thin(kSepia, 0.16f));
  Disc(canvas, 548, 318, 50, InkColor(0xC9A777, 0.6f));
  canvas.Mountains(330, 230, 2.2f, InkColor(0x6F7D85, 0.5f), kPaper, 14.3f);
  canvas.Mountains(450, 180, 3, InkColor(0x4F5C64, 0.66f), kPaper, 47.1f);
  Birds(canvas, 150, 330, Thin(kInk, 0.7f));
  canvas.Wash({0, 940, kWidth, 660}, InkColor(0xA9AD98), [](float x, float y) {
    // The road winds 190 pixels around x 330, and half its width grows from 16 at row 940 to 72 at
    // row 1600. At row 1176 its middle is near x 438 and half its width 36, which is where the
    // rider is put: they have to move together.
    const float way = 330 + std::sin(y * 0.0075f) * 190, half = 16 + (y - 940) * 0.085f;
    // Below zero on the road, where the wash leaves the paper bare, as in the city.
    const float beside = std::abs(x - way) - half + (Cloud(x * 0.03f, y * 0.03f, 3) - 0.5f) * 30;
    const float hill = Smooth(960, 1130, y + (Cloud(x * 0.01f, 5, 2) - 0.5f) * 170);
    return Smooth(0, 6, beside) * hill * (0.34f + 0.36f * Cloud(x * 0.008f, y * 0.014f, 3));
  });
  Pine(canvas, 44, 1190, 1.15f, 0.85f);
  Pine(canvas, 676, 1120, 0.8f, 0.6f);
  Rider(canvas, {416, 1176}, 1.15f);
  return canvas;
}

// The inn after the rain. What lies lower is hidden by the window.
static InkCanvas Inn() {
  InkCanvas canvas(kWidth, kHeight);
  SoftPaper(canvas, kPaper, Thin(kSepia, 0.14f));
  canvas.Mountains(250, 210, 2.3f, InkColor(0x6F7D85, 0.5f), kPaper, 23.7f);
  const std::vector<PaintedSprite> houses = CityHouses();
  // `ground` is the row on which the lower edge of the house rests, so houses of different heights
  // stand on one line. The name has to be one that CityHouses lists.
  const auto build = [&](const char* name, int x, int ground) {
    const auto house = std::ranges::find(houses, name, &PaintedSprite::name);
    // The house paints in coordinates of its own, counted from its upper left corner, so it needs
    // a canvas of its own size before it is pasted into place.
    InkCanvas painted(house->width, house->height);
    house->paint(painted);
    canvas.Paste(painted, x, ground - house->height);
  };
  // These two stand behind the mist that follows; the inn is built after mist and ground, which
  // keeps it clear. Moving a call across the washes changes which houses look far away.
  build("armoury", 14, 590), build("market", 466, 600);
  canvas.Wash({0, 280, kWidth, 500}, kPaper, [](float x, float y) { // mist between them and the inn
    return Smooth(280, 590, y + (Cloud(x * 0.012f, y * 0.02f, 3) - 0.5f) * 120) * 0.9f;
  });
  canvas.Wash({0, 580, kWidth, 1020}, InkColor(0xA6AC9C), [](float x, float y) {
    // The sine is zero at row 732, the ground of the inn, so the path begins at x 360, right below
    // the lamp in the door. It is 34 to either side there and widens by 0.12 per row.
    const float beside = std::abs(x - 360 - std::sin((y - 732) * 0.006f) * 60) - 34 - (y - 732) * 0.12f;
    const float ground = Smooth(612, 772, y + (Cloud(x * 0.01f, 8, 2) - 0.5f) * 120);
    return Smooth(0, 6, beside + (Cloud(x * 0.03f, y * 0.03f, 3) - 0.5f) * 26) * ground *
           (0.36f + 0.36f * Cloud(x * 0.008f, y * 0.014f, 3));
  });
  Pine(canvas, 118, 732, 1.1f, 0.85f);
  build("inn", 240, 732);
  Disc(canvas, 360, 700, 11, InkColor(0xF0BE5A, 0.9f)); // a lamp behind its door
  // The last drops of the rain, painted at the end so that they fall before everything else. They
  // drift 5 to the left over 26 rows.
  for (int drop = 0; drop < 26; drop++) {
    const float x = 720 * Noise(static_cast<float>(drop) * 7.3f, 2),
                y = 200 + 520 * Noise(static_cast<float>(drop) * 3.7f, 9);
    canvas.Stroke({{x, y, 0.4f}, {x - 5, y + 26, 0.9f}}, InkColor(0x6F7D85, 0.4f));
  }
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
  // A character of 100 becomes 162 pixels, and the next begins 168 below, which leaves a gap of 6.
  // The third ends at 502 and the width at 176, within the 190 by 520 of the canvas; larger values
  // need a larger canvas.
  constexpr float kSize = 1.62f, kStep = 168;
  InkCanvas canvas(190, 520);
  float top = 4;
  for (const auto& character : kTitle) {
    // A copy of the stroke, because its points are overwritten with their place on the canvas
    // while kTitle stays constant.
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

// All sprites in rows on one picture, and beside it and its golden twin a file that says where they lie.
static InkCanvas SpriteSheet(std::vector<PaintedSprite> sprites, const std::string& folder, const std::string& name) {
  constexpr int kSheetWidth = 1024, kGap = 4; // which keeps neighbours out of small copies
  // Tallest first, so that a row holds sprites of like height and wastes little room. The stable
  // sort keeps the given order among equals, and with it the same layout from run to run.
  std::ranges::stable_sort(sprites, std::greater(), &PaintedSprite::height);
  std::ostringstream list;
  std::vector<std::pair<int, int>> places;
  int x = kGap, y = kGap, rowHeight = 0;
  for (const PaintedSprite& sprite : sprites) {
    // Starts a new row when the sprite and its gap no longer fit. The widest that fits is 1016,
    // with a gap on both sides. `y` moves by the tallest sprite of the finished row before that
    // height is cleared.
    if (x + sprite.width + kGap > kSheetWidth) x = kGap, y += rowHeight + kGap, rowHeight = 0;
    rowHeight = std::max(rowHeight, sprite.height);
    // Same order as the sorted sprites; the loop that paints them relies on the index.
    places.emplace_back(x, y);
    list << sprite.name;
    // Place and size, then each border twice, once for either side. A first sprite named lamp of
    // 60 by 80 with borders of 8 and 6 becomes "lamp 4 4 60 80 8 8 6 6;".
    for (int number :
         {x, y, sprite.width, sprite.height, sprite.borderX, sprite.borderX, sprite.borderY, sprite.borderY})
      list << ' ' << number;
    list << ';';
    x += sprite.width + kGap;
  }
  // Both files hold the same list, because the golden picture is made from the same canvas. `name`
  // has to equal the name in the table of main, which is what the PNG files are called.
  for (const char* twin : {"/", "/gold_"}) std::ofstream(folder + twin + name + ".sprites") << list.str();
  // The height is known only now that the rows are laid out: `y` is the top of the last row, so
  // its height and a gap are added.
  InkCanvas sheet(kSheetWidth, y + rowHeight + kGap);
  for (size_t i = 0; i < sprites.size(); i++) {
    // A canvas for each sprite keeps what runs over its edge from spilling into its neighbours.
    InkCanvas canvas(sprites[i].width, sprites[i].height);
    sprites[i].paint(canvas);
    sheet.Paste(canvas, places[i].first, places[i].second);
  }
  return sheet;
}

// What the colours of a place become towards evening, for its ColorGrading: light turns golden, and shade blue.
static InkCanvas Evening() {
  // A table of colours laid out as a strip of 256 by 16: sixteen squares side by side, one for
  // each shade of blue, with red growing to the right inside a square and green downwards.
  constexpr int kShades = 16;
  InkCanvas strip(kShades * kShades, kShades);
  // Divides by 15, so that the first shade is exactly 0 and the last exactly 1; black and white
  // would be missing otherwise.
  const auto part = [](int shade) { return static_cast<float>(shade) / (kShades - 1); };
  for (int x = 0; x < strip.Width(); x++)
    for (int y = 0; y < kShades; y++) {
      // At x 37, y 5 this is red 5/15, green 5/15 and blue 2/15, since 37 is the sixth column of
      // the third square.
      const Color day{part(x % kShades), part(y), part(x / kShades), 1};
      // The weights add up to 1, so white has light 1 and black 0, the two ends of the blends
      // below.
      const float light = 0.3f * day.r + 0.59f * day.g + 0.11f * day.b;
      // White becomes 1, 0.87, 0.68, a warm yellow. Dark colours keep 0.98 of their blue but
      // little more than 0.8 of red and green, which turns them cold.
      const Color evening{day.r * std::lerp(0.82f, 1.f, light), day.g * std::lerp(0.8f, 0.87f, light),
                          day.b * std::lerp(0.98f, 0.68f, light), 1};
      strip.Wash({static_cast<float>(x), static_cast<float>(y), 1, 1}, evening, [](float, float) { return 1.f; });
    }
  return strip;
}

} // namespace orvane

int main(int argc, char** argv) {
  using namespace orvane;
  // Wrong use answers 2, a picture that could not be saved 1, so a calling script can tell them
  // apart.
  if (argc != 2) {
    std::fprintf(stderr, "Usage: %s FOLDER\n", argv[0]);
    return 2;
  }
  const std::string folder = argv[1];
  // The name becomes the file name, with "gold_" before it for the twin. The sheets are wrapped in
  // lambdas because they also need the folder, where they write their lists themselves.
  const std::pair<const char*, std::function<InkCanvas()>> pictures[] = {
      {"morning", Morning},
      {"night", Night},
      {"nightfall", Nightfall},
      {"evening", Evening},
      {"page", Page},
      {"page_lake", PageByTheLake},
      {"city", City},
      {"arena", Arena},
      {"story_1", Road},
      {"story_2", Inn},
      {"title", Title},
      {"wheel", FortuneWheel},
      {"wheel_signs", WheelSigns},
      {"notice_board", NoticeBoard},
      {"treasure_map", TreasureMap},
      {"token", Token},
      {"duel_stage", DuelStage},
      {"mine_section", MineSection},
      {"stronghold", Stronghold},
      {"cloud_gate", CloudGate},
      {"loot_cloth", LootCloth},
      {"incense_burner", IncenseBurner},
      {"milestone", Milestone},
      {"houses", [&] { return SpriteSheet(CityHouses(), folder, "houses"); }},
      {"ink", [&] { return SpriteSheet(WindowSprites(), folder, "ink"); }},
      {"fight", [&] { return SpriteSheet(FightSprites(), folder, "fight"); }},
      {"growth", [&] { return SpriteSheet(GrowthSprites(), folder, "growth"); }},
      {"manuals", [&] { return SpriteSheet(ManualSprites(), folder, "manuals"); }},
      {"quests", [&] { return SpriteSheet(QuestSprites(), folder, "quests"); }},
      {"escort_road", EscortRoad},
      {"escort_pass", EscortPass},
      {"far_hills", FarHills},
      {"moon_gate", MoonGate},
      {"red_envelope", RedEnvelope},
      {"sky_sphere", SkySphere},
      {"home", [&] { return SpriteSheet(HomeSprites(), folder, "home"); }},
      {"trigrams", TrigramFurnace},
      {"letter_paper", LetterPaper},
      {"open_book", OpenBook},
      {"star_chart", StarChart},
      {"realm_path", RealmPath},
      {"horizon_maples", WoodedHills},
      {"horizon_ferry", FarShores},
      {"horizon_harbour", OpenSea},
      {"horizon_temple", StonePillars},
      {"horizon_marsh", FlatMarsh},
      {"horizon_canal", TownRoofs},
      {"horizon_academy", TerracedHills},
      {"horizon_forge", JaggedPeaks},
  };
  // Each picture is painted on a thread of its own, so the painters run side by side and must not
  // change anything they share.
  std::vector<std::future<bool>> painted;
  // `name` and `paint` refer to the entries of `pictures`, not to copies that end with a turn of
  // the loop. The tasks may keep them by reference, as the array outlives the futures.
  for (const auto& [name, paint] : pictures)
    painted.push_back(std::async(std::launch::async, [&folder, &name, &paint] {
      // The picture is painted once, and both files come from the same canvas. The golden one is
      // tried only if the first was saved.
      const InkCanvas canvas = paint();
      return SavePng(canvas.ToPicture(), folder + "/" + name + ".png") &&
             SavePng(canvas.ToGoldPicture(), folder + "/gold_" + name + ".png");
    }));
  bool good = true;
  // get() stands before `good`, so that the result of every picture is fetched even after one has
  // failed; the other way round, && would skip the rest.
  for (std::future<bool>& picture : painted) good = picture.get() && good;
  return good ? 0 : 1;
}
