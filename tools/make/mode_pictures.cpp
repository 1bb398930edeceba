/*
 * Paints the large scenes of the game's modes, one function for each, on a canvas of fixed size
 * that it returns. Helpers such as Timber, Glow and PaintTiledRoof are shared between scenes and
 * take places in pixels of the canvas. Nothing is kept between calls, and irregular edges come
 * from Cloud, Noise and fixed series of numbers. What is painted later lies in front, so moving a
 * call changes what hides what. Dark grounds are painted between ColorsStay(true) and
 * ColorsStay(false), and a scene has to switch it off again before parts that turn to gold.
 */
#include "tools/make/mode_pictures.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440), kPaper = InkColor(0xF5EDDD),
                   kCard = InkColor(0xFBF6E9);
static const Color kWood = InkColor(0x8A6246), kDarkWood = InkColor(0x6E4B36), kRed = InkColor(0x9C3F31),
                   kBlue = InkColor(0x48606F), kTiles = InkColor(0x5D666B), kGold = InkColor(0xD9A13B),
                   kSkin = InkColor(0xEBD0B0);

// A plank or post with an ink line around it, and its grain along it.
static void Timber(InkCanvas& canvas, Rect at, Color color) {
  // The outline lies outside `at`, 1.5 pixels on each side, so neighbours need that much room.
  Block(canvas, {at.x - 1.5f, at.y - 1.5f, at.width + 3, at.height + 3}, 1.5f, kInk);
  Block(canvas, at, 0.5f, color);
  const bool lies = at.width > at.height;
  // The noise changes about 18 times faster across the plank than along it, which draws it out
  // into grain. The place of the plank is added in, so that planks at other places don't repeat
  // the same pattern.
  canvas.Wash(at, Thin(kInk, 0.3f), [=](float x, float y) {
    return Smooth(0.42f, 0.75f, lies ? Cloud(x * 0.012f + at.y, y * 0.22f, 3) : Cloud(x * 0.22f, y * 0.012f + at.x, 3));
  });
  // Shade on the lower side of what lies and on the right side of what stands, beginning at 0.55
  // of its thickness.
  canvas.Wash(at, Thin(kInk, 0.35f), [=](float x, float y) {
    return lies ? Smooth(0.55f, 1, (y - at.y) / at.height) : Smooth(0.55f, 1, (x - at.x) / at.width);
  });
}

// A soft oval, full in the middle and gone at its rim, used for light and for shadows on the
// ground. `width` and `height` reach from the middle to the rim, are divided by and must not be 0.
// Nothing is cut off, as the cover is 0 where the rectangle ends.
static void Glow(InkCanvas& canvas, Vector2 middle, float width, float height, Color color) {
  canvas.Wash({middle.x - width, middle.y - height, 2 * width, 2 * height}, color, [=](float x, float y) {
    return 1 - Smooth(0, 1, std::hypot((x - middle.x) / width, (y - middle.y) / height));
  });
}

// --- The arena: two fight on a stage between banners ---

// A fighter who lunges, drawn as the people of the city are. `side` is the way he looks; lengths count from his feet
// up.
static void PaintFighter(InkCanvas& canvas, Vector2 feet, float side, Color robe, Color sash) {
  // From the fighter's own measures to the canvas: `side` -1 mirrors him, and y counts upwards.
  // With feet at (452, 306) and `side` -1, the point (126, 142) becomes (326, 164).
  const auto at = [=](float x, float y) { return Vector2{feet.x + side * x, feet.y - y}; };
  // The points are taken by value because they are turned into canvas places right here. The ink
  // goes first with a wider brush, and the colour on top leaves `outline` pixels of it. Parts that
  // are ink themselves pass 0.
  const auto stroke = [&](std::vector<BrushPoint> points, Color color, float outline = 1.5f) {
    for (BrushPoint& point : points) {
      const Vector2 place = at(point.x, point.y);
      point = {place.x, place.y, point.radius};
    }
    if (outline > 0) {
      std::vector<BrushPoint> wide = points;
      for (BrushPoint& point : wide) point.radius += outline;
      canvas.Stroke(wide, kInk);
    }
    canvas.Stroke(points, color);
  };
  Glow(canvas, at(0, -1), 74, 11, Thin(kInk, 0.5f));
  // From here the body is built from back to front: sash, rear arm, rear leg, front leg, skirt,
  // trunk, sword, front arm, head. Another order would put the far limbs before the near ones.
  stroke({{-4, 74, 3}, {-38, 92, 3.4f}, {-70, 80, 1}}, sash); // it flies behind him
  stroke({{12, 114, 5.5f}, {-14, 122, 6}, {-34, 112, 7}}, robe);
  stroke({{-34, 113, 2.4f}, {-42, 117, 2.4f}}, kSkin);
  stroke({{-4, 62, 8}, {-28, 34, 7}, {-54, 6, 5}}, robe);
  stroke({{-54, 4, 4}, {-64, 2, 3}}, kInk, 0);
  stroke({{4, 62, 9}, {34, 44, 8}, {40, 8, 5.5f}}, robe);
  stroke({{40, 4, 4.4f}, {53, 2, 3}}, kInk, 0);
  // These corners have already gone through `at`, so they go straight to the canvas; the `stroke`
  // helper would move them a second time.
  const std::vector<Vector2> skirt = {at(-12, 72), at(14, 72),  at(36, 46), at(22, 22),
                                      at(2, 34),   at(-30, 18), at(-34, 38)};
  canvas.Shape(skirt, robe, 0.5f);
  // Only the hem gets a line, from corner 2 round to corner 6. The top stays open, where the trunk
  // is painted over it.
  canvas.Stroke({{skirt[2].x, skirt[2].y, 0.9f}, {skirt[3].x, skirt[3].y, 1.4f}, {skirt[4].x, skirt[4].y, 1.2f}}, kInk);
  canvas.Stroke({{skirt[4].x, skirt[4].y, 1.2f}, {skirt[5].x, skirt[5].y, 1.4f}, {skirt[6].x, skirt[6].y, 0.9f}}, kInk);
  stroke({{1, 74, 10}, {10, 108, 12}}, robe);
  stroke({{8, 118, 2}, {16, 98, 1.4f}}, kCard, 0); // his collar
  stroke({{-9, 74, 3}, {12, 74, 3}}, sash, 0.8f);
  // The blade begins at (54, 116), and the hand painted afterwards covers that end, so he seems to
  // hold it.
  stroke({{54, 116, 1.5f}, {126, 142, 0.8f}}, InkColor(0xDDE2E0), 1.3f);
  stroke({{14, 114, 6}, {36, 108, 6.5f}, {50, 114, 7.5f}}, robe);
  stroke({{52, 115, 3}, {57, 117, 3}}, kSkin);
  // Two points close together make a round dab of the brush, here the head.
  stroke({{18, 134, 9.5f}, {19, 137, 9.5f}}, kSkin);
  stroke({{8, 136, 4.4f}, {13, 146, 4.6f}, {24, 146, 3}}, kInk, 0);
  stroke({{12, 153, 3.4f}, {11, 155, 3.4f}}, kInk, 0);
}

static void PaintBanner(InkCanvas& canvas, float x, Color cloth) {
  canvas.Stroke({{x, 6, 3.4f}, {x, 322, 4.4f}}, kInk);
  canvas.Stroke({{x, 8, 2.2f}, {x, 320, 3.2f}}, kDarkWood);
  canvas.Stroke({{x - 66, 30, 3.6f}, {x + 66, 30, 3.6f}}, kInk);
  canvas.Stroke({{x - 64, 30, 2}, {x + 64, 30, 2}}, kGold);
  std::vector<Vector2> shape = {{x - 55, 30}, {x + 55, 30},  {x + 57, 130}, {x + 53, 262},
                                {x, 236},     {x - 56, 262}, {x - 53, 130}};
  canvas.Shape(shape, kInk, 0);
  const std::vector<Vector2> inner = {{x - 53, 32}, {x + 53, 32},  {x + 55, 130}, {x + 51, 258},
                                      {x, 232},     {x - 54, 258}, {x - 51, 130}};
  // On for the cloth and its folds only. The outline before it and the gold trimming after it
  // still change for the gold picture.
  canvas.ColorsStay(true);
  canvas.Shape(inner, cloth, 0.4f);
  // This is a rectangle and can't follow the swallowtail, so it stops at 234, about where the
  // notch in the cloth begins.
  canvas.Wash({x - 50, 34, 100, 200}, Thin(kInk, 0.24f),
              [=](float px, float py) { return Smooth(0.4f, 0.8f, Cloud(px * 0.05f, py * 0.008f, 2)); }); // folds
  canvas.ColorsStay(false);
  for (const float side : {-1.0f, 1.0f})
    canvas.Stroke({{x + side * 45, 40, 0.8f}, {x + side * 46, 130, 0.8f}, {x + side * 44, 238, 0.8f}},
                  Thin(kGold, 0.8f));
  canvas.Stroke({{x, 3, 4.6f}, {x, 7, 4.6f}}, kGold);
}

static void PaintLantern(InkCanvas& canvas, Vector2 at) {
  canvas.Stroke({{at.x, at.y - 16, 0.8f}, {at.x, at.y + 22, 0.8f}}, kInk);
  Glow(canvas, at, 34, 30, Thin(InkColor(0xF0B060), 0.35f));
  canvas.Stroke({{at.x - 5, at.y, 11}, {at.x + 5, at.y, 11}}, kInk);
  canvas.Stroke({{at.x - 5, at.y, 9.6f}, {at.x + 5, at.y, 9.6f}}, InkColor(0xC9683C));
  canvas.Stroke({{at.x - 2, at.y, 6}, {at.x + 2, at.y, 6}}, InkColor(0xEBA85C));
  for (const float y : {-10.0f, 10.0f}) canvas.Stroke({{at.x - 6, at.y + y, 1.7f}, {at.x + 6, at.y + y, 1.7f}}, kInk);
}

InkCanvas DuelStage() {
  InkCanvas canvas(720, 400);
  Glow(canvas, {360, 384}, 350, 16, Thin(kInk, 0.5f));
  std::vector<BrushPoint> rope;
  for (int i = 0; i <= 20; i++) {
    // `part` runs from -1 to 1, and the square lets the rope sag: y is 58 in the middle and 28 at
    // both ends.
    const float part = static_cast<float>(i) / 10 - 1;
    rope.push_back({360 + part * 210, 58 - part * part * 30, 0.9f});
  }
  canvas.Stroke(rope, kInk);
  // The same curve as the rope, 18 lower. A lantern's cord begins 16 above its middle, so it hangs
  // just under the rope at whatever `part` is chosen.
  for (const float part : {-0.62f, -0.21f, 0.21f, 0.62f})
    PaintLantern(canvas, {360 + part * 210, 76 - part * part * 30});
  PaintBanner(canvas, 82, kBlue);
  PaintBanner(canvas, 638, kBlue);
  const std::vector<Vector2> top = {{170, 268}, {550, 268}, {600, 324}, {120, 324}};
  canvas.Shape({{168, 266}, {552, 266}, {604, 326}, {116, 326}}, kInk, 0);
  canvas.Shape(top, InkColor(0xC79A6C), 0.2f);
  for (int i = 1; i < 12; i++) { // boards
    const float part = static_cast<float>(i) / 12;
    // Each joint joins the same share of the back edge and of the front edge, so the lines spread
    // towards the viewer: at a quarter, from 265 behind to 240 in front.
    canvas.Stroke({{std::lerp(170.0f, 550.0f, part), 269, 0.6f}, {std::lerp(120.0f, 600.0f, part), 323, 0.9f}},
                  Thin(kInk, 0.4f));
  }
  canvas.Wash({200, 274, 320, 44}, Thin(kRed, 0.9f), [](float x, float y) { // a mat to fight on
    const float edge = std::hypot((x - 360) / 150, (y - 296) / 20);
    return 1 - Smooth(0.985f, 1.01f, edge);
  });
  // `edge` is measured as for the mat, so this ring at 0.9 of its size runs parallel to its rim.
  canvas.Wash({200, 274, 320, 44}, Thin(InkColor(0xE8C98A), 0.9f), [](float x, float y) {
    const float edge = std::hypot((x - 360) / 150, (y - 296) / 20);
    return 1 - Smooth(0.01f, 0.03f, std::abs(edge - 0.9f));
  });
  Timber(canvas, {120, 326, 480, 46}, kWood);
  // Eight pieces, 59 wide and 59.6 apart, go from 122 to about 598 and so fit the front beam,
  // which runs from 120 to 600. The posts come afterwards and cover the outer ends.
  for (int i = 0; i < 8; i++) { // cloth along its front
    const float x = 122 + static_cast<float>(i) * 59.6f;
    canvas.Shape({{x, 327}, {x + 59, 327}, {x + 44, 345}, {x + 29.5f, 350}, {x + 15, 345}}, kInk, 0);
    canvas.Shape({{x + 2, 327}, {x + 57, 327}, {x + 43, 343}, {x + 29.5f, 347}, {x + 16, 343}}, kRed, 0.4f);
  }
  for (const float x : {112.0f, 594.0f}) Timber(canvas, {x, 318, 14, 62}, kDarkWood);
  PaintFighter(canvas, {272, 306}, 1, InkColor(0xE9E3D2), kBlue);
  PaintFighter(canvas, {452, 306}, -1, InkColor(0x6B7F76), kRed);
  // The sparks centre on x 362, halfway between the feet at 272 and 452, and near the crossing of
  // the blades at about y 177. If a fighter is moved, these numbers have to move as well.
  for (int i = 0; i < 5; i++) { // where the blades meet
    const float angle = static_cast<float>(i) * 1.2566f + 0.4f;
    canvas.Stroke({{362 + std::cos(angle) * 7, 172 + std::sin(angle) * 7, 1.5f},
                   {362 + std::cos(angle) * 19, 172 + std::sin(angle) * 19, 0.4f}},
                  kGold);
  }
  return canvas;
}

// --- The mines: a cut through their mountain ---

static void PaintPine(InkCanvas& canvas, float x, float y, float size) {
  canvas.Stroke({{x, y, 2.6f * size}, {x - 2 * size, y - 26 * size, 2 * size}, {x + 2 * size, y - 56 * size, 1}}, kInk);
  for (int i = 0; i < 4; i++) {
    // Each layer is 4.5 narrower to a side and 12 higher than the one below: 22, 17.5, 13 and 8.5
    // at size 1. More than five layers would make `half` negative.
    const float layer = static_cast<float>(i), half = (22 - layer * 4.5f) * size, top = y - (22 + layer * 12) * size;
    canvas.Stroke({{x - half, top + 4 * size, 1.4f * size},
                   {x, top - 3 * size, 5.6f * size},
                   {x + half, top + 3 * size, 1.2f * size}},
                  InkColor(0x3F5650, 0.85f), 0.3f);
  }
}

// A room in the rock with light in it, held up by timber.
static void PaintRoom(InkCanvas& canvas, Vector2 middle, float width, float height, Color light) {
  // The distance to the wall of the room, negative inside, roughened by noise; `out` moves the
  // wall outwards. The washes below share that noise, so outline, rock and light follow the same
  // bumps.
  const auto room = [=](float x, float y, float out) {
    const float rough = (Cloud(x * 0.045f, y * 0.045f, 2) - 0.5f) * 14;
    return RoundBox(x - middle.x, y - middle.y, width / 2, height / 2, 22) + rough - out;
  };
  // The margin of 12 has to hold the outline of 3 and the roughness of up to about 7, plus the
  // soft edge.
  const Rect area{middle.x - width / 2 - 12, middle.y - height / 2 - 12, width + 24, height + 24};
  canvas.Wash(area, kInk, [=](float x, float y) { return 1 - Smooth(-0.8f, 0.8f, room(x, y, 3)); });
  canvas.Wash(area, InkColor(0xB98F5E), [=](float x, float y) { return 1 - Smooth(-0.8f, 0.8f, room(x, y, 0)); });
  // The light begins 2 pixels inside the wall and is full from 20 inside, which leaves the brown
  // rock as a rim.
  canvas.Wash(area, light, [=](float x, float y) { return 1 - Smooth(-20, -2, room(x, y, 0)); });
  const float left = middle.x - width / 2 + 5, top = middle.y - height / 2 + 1;
  for (const float x : {left, left + width - 19}) Timber(canvas, {x, top + 4, 9, height - 7}, kWood);
  Timber(canvas, {left - 4, top - 3, width - 2, 8}, kWood);
}

static void PaintPassage(InkCanvas& canvas, float from, float to, float y) {
  Block(canvas, {from, y - 19, to - from, 42}, 2, kInk);
  // Longer than its outline by 4 at both ends, so no ink line closes the passage where it opens
  // into the shaft and the room.
  Block(canvas, {from - 4, y - 16, to - from + 8, 36}, 2, InkColor(0xA98052));
}

InkCanvas MineSection() {
  constexpr float kShaft = 360, kSurface = 128;
  InkCanvas canvas(720, 850);
  const Rect all = Whole(canvas);
  const auto hill = [](float x, float at, float high, float wide) {
    return high * std::exp(-(x - at) * (x - at) / (wide * wide));
  };
  // The y of the ground at x, so hills are subtracted. Near 566 it is 142 - 112 = 30 give or take
  // the noise, high enough for the room at the top of the hill. Beyond 300 from the middle it
  // drops by up to 70, so the mountain slopes off.
  const auto surface = [=](float x) {
    return kSurface + 14 - hill(x, 150, 46, 90) - hill(x, 566, 112, 108) + 70 * Smooth(300, 352, std::abs(x - 360)) +
           (Cloud(x * 0.03f, 3, 3) - 0.5f) * 16;
  };
  const auto inside = [=](float x, float y) {
    // How far x lies within the flank, which wavers with y. The two sides read different places of
    // the noise, or they would mirror each other. Below, the smaller of this and the depth under
    // the surface decides, and the foot fades between 790 and 848.
    const float side = 340 - std::abs(x - 360) + (Cloud(y * 0.02f, x > 360 ? 9 : 4, 3) - 0.5f) * 26;
    return Smooth(-1, 1, std::min(y - surface(x), side)) * (1 - Smooth(790, 848, y));
  };
  // Before the mountain, which then covers the 6 pixels that the trees reach below the surface.
  for (const auto& [x, size] : {std::pair{52.0f, 0.8f}, {118.0f, 1.1f}, {214.0f, 0.9f}, {470.0f, 0.8f}, {668.0f, 0.9f}})
    PaintPine(canvas, x, surface(x) + 6, size);
  // The same mask moved up by 3 pixels. The rock painted next leaves just that strip of ink along
  // the ridge.
  canvas.Wash(all, kInk, [=](float x, float y) { return inside(x, y + 3) * (1 - Smooth(700, 790, y)); }); // its outline
  canvas.ColorsStay(true);
  canvas.Wash(all, InkColor(0x9B8E7B), inside);
  canvas.Wash(all, InkColor(0x453D38),
              [=](float x, float y) { return inside(x, y) * Smooth(90, 760, y); }); // darker below
  canvas.Wash(all, Thin(kInk, 0.42f), [=](float x, float y) {                       // layers of stone
    const float layer = Cloud(x * 0.006f, y * 0.045f + std::sin(x * 0.008f) * 0.7f, 4);
    return inside(x, y) * Smooth(0.5f, 0.62f, layer);
  });
  canvas.Wash(all, Thin(kPaper, 0.16f), [=](float x, float y) {
    // Where the noise crosses 0.5 the difference is near 0, which gives thin winding veins instead
    // of patches.
    return inside(x, y) * (1 - Smooth(0.008f, 0.03f, std::abs(Cloud(x * 0.012f, y * 0.03f + 7, 3) - 0.5f)));
  });
  for (int i = 0; i < 60; i++) { // the deeper, the more of it shines
    const auto seed = static_cast<float>(i);
    // The root crowds the ore towards the bottom: of the 60 pieces 15 lie in the upper half of the
    // range and 45 in the lower. Steps of 0.618, cut to their fraction, scatter x between 40 and
    // 680 without random numbers.
    const float depth = std::sqrt((seed + 0.5f) / 60), x = 40 + 640 * std::fmod(seed * 0.618f, 1.0f),
                y = 190 + 590 * depth;
    const float size = 2.6f + 3 * std::fmod(seed * 0.37f, 1.0f);
    const Color ore = i % 3 == 0 ? InkColor(0x7FC0A4) : i % 3 == 1 ? InkColor(0xE3B66A) : InkColor(0xA9C4D6);
    canvas.Shape({{x, y - size * 1.4f}, {x + size, y}, {x, y + size * 1.4f}, {x - size, y}}, Thin(ore, 0.85f), 0);
  }
  canvas.ColorsStay(false);
  // The shaft with its ladder, and the wheel above it
  Block(canvas, {kShaft - 23, kSurface, 46, 668}, 3, kInk);
  // Begins 4 above the surface line, higher than its ink, so the mouth of the shaft stays open at
  // the top.
  Block(canvas, {kShaft - 20, kSurface - 4, 40, 669}, 2, InkColor(0x6B5039));
  for (int layer = 0; layer < 9; layer++) { // the rooms that the layout puts its buttons on
    // Rooms alternate between left and right, 74 apart, from y 180 to 772. The layout's buttons
    // depend on these numbers, so both must change together.
    const float y = 180 + 74 * static_cast<float>(layer), x = layer % 2 ? 534 : 186;
    // From 286 to 342 on the left, from 378 to 434 on the right. It reaches 16 pixels into the
    // room, so the room has to be painted after it to hide that end.
    PaintPassage(canvas, x < kShaft ? x + 100 : kShaft + 18, x < kShaft ? kShaft - 18 : x - 100, y);
    PaintRoom(canvas, {x, y}, 232, 62, InkColor(0xF3E2B9));
  }
  // After the passages, whose ends overlap the shaft.
  for (const float x : {kShaft - 11, kShaft + 11}) canvas.Stroke({{x, kSurface - 10, 1.8f}, {x, 786, 1.8f}}, kInk);
  for (float y = kSurface + 4; y < 784; y += 15)
    canvas.Stroke({{kShaft - 11, y, 1.7f}, {kShaft + 11, y, 1.7f}}, InkColor(0xC79A5E));
  for (const float side : {-1.0f, 1.0f}) {
    canvas.Stroke({{kShaft + side * 42, kSurface + 4, 4.8f}, {kShaft + side * 8, 52, 4.2f}}, kInk);
    canvas.Stroke({{kShaft + side * 42, kSurface + 3, 3.2f}, {kShaft + side * 8, 53, 2.8f}}, kWood);
  }
  canvas.Stroke({{kShaft - 30, 100, 3.6f}, {kShaft + 30, 100, 3.6f}}, kInk);
  canvas.Stroke({{kShaft - 29, 100, 2.2f}, {kShaft + 29, 100, 2.2f}}, kWood);
  std::vector<BrushPoint> wheel;
  for (int i = 0; i <= 24; i++) {
    // Steps of 15 degrees: the 25th point falls on the first and closes the rim. Every fourth one
    // also gets a spoke.
    const float angle = static_cast<float>(i) * 0.2618f;
    wheel.push_back({kShaft + std::cos(angle) * 19, 50 + std::sin(angle) * 19, 2.6f});
    if (i % 4 == 0) canvas.Stroke({{kShaft, 50, 1.3f}, {wheel.back().x, wheel.back().y, 1.3f}}, kInk);
  }
  canvas.Stroke(wheel, kInk);
  PaintRoom(canvas, {566, 102}, 182, 62, InkColor(0xF8E3A0)); // the player's own
  return canvas;
}

// --- The stronghold of the boss: his banner flies over it, shields hang on its palisade ---

static void PaintTiledRoof(InkCanvas& canvas, Rect at) {
  // A point of the roof: `side` goes from -1 to 1, `down` from 0 at the ridge to 1 at the eaves.
  // The fourth power lifts just the corners. For a roof at {90, 8, 540, 86} the eaves lie at y 94
  // in the middle and at 80 at the ends.
  const auto edge = [=](float side, float down) {
    const float half = std::lerp(at.width * 0.4f, at.width / 2, down);
    return Vector2{at.x + at.width / 2 + side * half,
                   at.y + at.height * (0.12f + 0.88f * down) - 14 * down * std::pow(std::abs(side), 4.0f)};
  };
  std::vector<Vector2> shape;
  // Along the ridge to the right, then back along the eaves to the left. Both in the same
  // direction would make the outline cross itself.
  for (int i = 0; i <= 20; i++) shape.push_back(edge(static_cast<float>(i) / 10 - 1, 0));
  for (int i = 20; i >= 0; i--) shape.push_back(edge(static_cast<float>(i) / 10 - 1, 1));
  canvas.Shape(shape, kTiles, 0.3f);
  // A roof has to be at least 13 wide, since `tiles` is divided by below. The widths in use, 132
  // and 540, give 10 and 41.
  const int tiles = static_cast<int>(at.width / 13);
  for (int i = 0; i <= tiles; i++) {
    const float side = static_cast<float>(i) / static_cast<float>(tiles) * 2 - 1;
    const Vector2 top = edge(side, 0), end = edge(side, 1);
    canvas.Stroke({{top.x, top.y, 0.9f}, {end.x, end.y, 1.2f}}, Thin(kInk, 0.55f));
  }
  for (const float down : {0.0f, 1.0f}) {
    std::vector<BrushPoint> line;
    for (int i = 0; i <= 20; i++) {
      const Vector2 place = edge(static_cast<float>(i) / 10 - 1, down);
      line.push_back({place.x, place.y, down > 0 ? 2.8f : 4.6f});
    }
    canvas.Stroke(line, kInk);
  }
}

// A watchtower with a torch in it.
static void PaintWatchtower(InkCanvas& canvas, float x) {
  for (const float side : {-1.0f, 1.0f}) Timber(canvas, {x + side * 36 - 5, 250, 10, 240}, kDarkWood);
  // The braces lean the other way on the right half of the picture, so the two towers mirror each
  // other.
  for (const float y : {378.0f, 450.0f})
    canvas.Stroke({{x - 34, y + (x < 360 ? 34 : -26), 3}, {x + 34, y + (x < 360 ? -26 : 34), 3}}, kInk);
  Glow(canvas, {x, 292}, 46, 40, Thin(InkColor(0xF0B060), 0.6f));
  canvas.Stroke({{x, 330, 3}, {x, 300, 3.4f}}, kInk);
  canvas.Shape({{x - 8, 302}, {x - 9, 290}, {x - 1, 272}, {x + 8, 288}, {x + 8, 302}}, InkColor(0xE8842F), 0.3f,
               InkCanvas::Round);
  // The rails come after the torch and hide the lower part of its handle, so it seems to stand
  // inside.
  Timber(canvas, {x - 50, 336, 100, 12}, kWood);
  Timber(canvas, {x - 46, 312, 92, 6}, kWood);
  PaintTiledRoof(canvas, {x - 66, 204, 132, 48});
}

// A round shield of leather that words stand on.
static void PaintShield(InkCanvas& canvas, Vector2 middle) {
  const auto disc = [&](float radius, Color color, Vector2 off = {}) {
    canvas.Wash({middle.x - radius - 2, middle.y - radius - 2 + off.y, 2 * radius + 4, 2 * radius + 4}, color,
                [=](float x, float y) {
                  return 1 - Smooth(radius - 0.8f, radius + 0.8f, std::hypot(x - middle.x, y - middle.y - off.y));
                });
  };
  // From the largest to the smallest, each disc leaving a ring of the one before: shadow, ink,
  // leather from 97.5 to 86, ink again, and the pale middle of 84.
  disc(101, Thin(kInk, 0.45f), {0, 6});
  disc(100, kInk);
  disc(97.5f, InkColor(0x8F7A55));
  disc(86, kInk);
  disc(84, InkColor(0xF1E3C4));
  canvas.Wash({middle.x - 84, middle.y - 84, 168, 168}, Thin(InkColor(0xB98F5E), 0.5f), [=](float x, float y) {
    const float distance = std::hypot(x - middle.x, y - middle.y);
    // The noise shifts the inner border of the stain by up to about 11 pixels, while the second
    // part uses the plain distance and so ends it cleanly at the ring.
    return Smooth(56, 84, distance + (Cloud(x * 0.05f, y * 0.05f, 3) - 0.5f) * 22) * (1 - Smooth(83, 84.5f, distance));
  });
  for (int i = 0; i < 12; i++) { // studs
    // Twelve studs, 30 degrees apart, at 92 from the middle: that is about the centre of the
    // leather ring.
    const float angle = static_cast<float>(i) * 0.5236f + 0.26f, x = middle.x + std::cos(angle) * 92,
                y = middle.y + std::sin(angle) * 92;
    canvas.Stroke({{x, y, 3.6f}, {x + 0.4f, y, 3.6f}}, kInk);
    canvas.Stroke({{x - 0.6f, y - 0.6f, 2}, {x - 0.3f, y - 0.6f, 2}}, InkColor(0xE3CF9A));
  }
}

InkCanvas Stronghold() {
  InkCanvas canvas(720, 720);
  canvas.Wash(Whole(canvas), Thin(InkColor(0x7F9096), 0.6f), [](float x, float y) { // the mountain that it lies on
    const float ridge = 190 + (Cloud(x * 0.01f, 6, 4) - 0.5f) * 300 + std::abs(x - 360) * 0.34f;
    return Smooth(0, 3, y - ridge) * (1 - Smooth(0, 260, y - ridge)) * (1 - Smooth(280, 356, std::abs(x - 360)));
  });
  // The towers come first, since the palisade painted later hides the feet of their posts.
  for (const float x : {78.0f, 642.0f}) PaintWatchtower(canvas, x);
  canvas.Stroke({{360, 8, 6}, {360, 520, 7}}, kInk);
  canvas.Stroke({{360, 9, 4.2f}, {360, 518, 5.2f}}, kDarkWood);
  canvas.Shape({{352, 16}, {360, -8}, {368, 16}}, kGold, 0.3f);
  std::vector<Vector2> flames; // they lick around the banner
  // Adds a zigzag along one edge: a point on the edge, then one pushed out by `out`, `count`
  // times. `tip` says how far into its flame the point leans. The end itself is left out, because
  // the next edge begins there.
  const auto lick = [&](Vector2 from, Vector2 to, Vector2 out, int count, float tip) {
    for (int i = 0; i < count; i++)
      for (const bool outside : {false, true}) {
        const float part = (static_cast<float>(i) + (outside ? tip : 0)) / static_cast<float>(count);
        const Vector2 at{std::lerp(from.x, to.x, part), std::lerp(from.y, to.y, part)};
        flames.push_back(outside ? at + out : at);
      }
  };
  // Down the right side, along the bottom, up the left. As the left is walked upwards, 0.2 there
  // mirrors 0.8 here: the lowest tips of both sides lie at about y 439.
  lick({544, 40}, {544, 440}, {22, 8}, 9, 0.8f);
  lick({544, 440}, {176, 440}, {0, 26}, 8, 0.5f);
  lick({176, 440}, {176, 40}, {-22, 8}, 9, 0.2f);
  flames.push_back({176, 40});
  canvas.Shape(flames, kInk, 0);
  // Shrinks the outline towards the middle once the ink is painted; at x 566 it moves in by about
  // 3 pixels, which becomes the rim.
  for (Vector2& point : flames) point = {360 + (point.x - 360) * 0.985f, 240 + (point.y - 240) * 0.985f};
  canvas.Shape(flames, InkColor(0xC08A3C), 0.3f);
  Block(canvas, {180, 38, 360, 398}, 2, kInk);
  canvas.ColorsStay(true);
  Block(canvas, {182, 40, 356, 394}, 1, InkColor(0x4E3431));
  canvas.Wash({182, 40, 356, 394}, Thin(kInk, 0.5f),
              [](float x, float y) { return Smooth(0.42f, 0.8f, Cloud(x * 0.022f, y * 0.004f, 3)); });
  canvas.ColorsStay(false);
  Timber(canvas, {156, 28, 408, 14}, kDarkWood);
  for (const float x : {156.0f, 564.0f}) canvas.Stroke({{x, 35, 10}, {x + 0.5f, 35, 10}}, kGold);

  for (int i = 0; i < 28; i++) { // the palisade
    // 28 logs of 24 pixels fill 24 to 696 exactly. `top` lies between 470 and 486, so the row is
    // uneven.
    const float x = 24 + static_cast<float>(i) * 24, top = 470 + 16 * Noise(static_cast<float>(i) * 2.7f, 3);
    const auto log = [=](float in) {
      return std::vector<Vector2>{{x + in, top + 22},
                                  {x + 12, top + in * 2},
                                  {x + 24 - in, top + 22},
                                  {x + 24 - in, 696 - in},
                                  {x + in, 696 - in}};
    };
    // A negative inset makes the ink 0.6 larger than the log. With 1.4 for the wood, a line of 2.8
    // is left between two neighbours.
    canvas.Shape(log(-0.6f), kInk, 0);
    canvas.Shape(log(1.4f), i % 3 ? kWood : InkColor(0x7C5A43), 0.5f);
  }
  // One wash for all logs. The shoulders of their points end at 508 at the lowest, so starting at
  // 516 keeps the grain out of the gaps between the tips.
  canvas.Wash({24, 516, 672, 180}, Thin(kInk, 0.3f),
              [](float x, float y) { return Smooth(0.45f, 0.75f, Cloud(x * 0.2f, y * 0.012f, 3)); });
  for (const float y : {516.0f, 664.0f}) Timber(canvas, {16, y, 688, 13}, kDarkWood);
  Glow(canvas, {360, 700}, 350, 14, Thin(kInk, 0.5f));
  for (const float x : {132.0f, 360.0f, 588.0f}) PaintShield(canvas, {x, 590});
  return canvas;
}

// --- The gate to the next fight, at the end of its stairs ---

static void PaintCloud(InkCanvas& canvas, Vector2 middle, float width, float seed) {
  const float height = width * 0.3f;
  const auto edge = [=](float x, float y) {
    // 1 on the rim of an oval, give or take up to about 0.45 from the noise. That is why the
    // rectangle below reaches 1.5 times as far as the cloud. `seed` gives each cloud another piece
    // of the noise.
    return std::hypot((x - middle.x) / width, (y - middle.y) / height) +
           (Cloud(x * 0.018f + seed, y * 0.03f, 3) - 0.5f) * 0.9f;
  };
  const Rect area{middle.x - width * 1.5f, middle.y - height * 1.5f, width * 3, height * 3};
  canvas.Wash(area, Thin(InkColor(0x7F9096), 0.34f),
              [=](float x, float y) { return 1 - Smooth(0.78f, 1.0f, edge(x, y)); });
  // Adding 5 to y moves the pale body up, which leaves the grey below it as its shade.
  canvas.Wash(area, InkColor(0xFAF5EA), [=](float x, float y) { return 1 - Smooth(0.5f, 0.95f, edge(x, y + 5)); });
}

InkCanvas CloudGate() {
  InkCanvas canvas(720, 870);
  const auto inside = [](float x) { return 1 - Smooth(250, 350, std::abs(x - 360)); };
  canvas.Wash(Whole(canvas), Thin(InkColor(0x8FA0A5), 0.5f),
              [=](float x, float y) { // peaks behind it, lost at the sides
                const float ridge = 210 + (Cloud(x * 0.009f, 2, 4) - 0.5f) * 330;
                return Smooth(0, 3, y - ridge) * (1 - Smooth(0, 190, y - ridge)) * inside(x);
              });
  for (int i = 0; i < 17; i++) { // the stairs come towards the player, out of mist
    // The square term lets the steps grow apart towards the viewer, and `high` grows along, so
    // each step still overlaps the next a little: 20 high against a distance of 18.45 for the
    // first.
    const float step = static_cast<float>(i), half = 128 + step * 11, y = 418 + step * 18 + step * step * 0.45f;
    // Solid up to step 10, then fading, so the stairs dissolve at the bottom of the picture. The
    // ink takes the square of it and is gone sooner than the stone.
    const float high = 20 + step * 0.9f, clear = 1 - Smooth(10, 17, step);
    canvas.Shape(
        {{360 - half - 2, y - 1}, {360 + half + 2, y - 1}, {360 + half + 7, y + high}, {360 - half - 7, y + high}},
        Thin(kInk, clear * clear), 0);
    canvas.Shape(
        {{360 - half, y}, {360 + half, y}, {360 + half + 4, y + high * 0.5f}, {360 - half - 4, y + high * 0.5f}},
        InkColor(0xE0DBCD, clear), 0.1f);
    canvas.Shape({{360 - half - 4, y + high * 0.5f},
                  {360 + half + 4, y + high * 0.5f},
                  {360 + half + 5, y + high},
                  {360 - half - 5, y + high}},
                 InkColor(0xA7A59A, clear), 0.2f);
  }
  Glow(canvas, {360, 300}, 190, 170, InkColor(0xFFF3D2)); // what waits behind
  for (const float x : {176.0f, 520.0f}) {
    // The base comes first so that the post, which ends at 398, stands on it.
    Block(canvas, {x - 12, 396, 48, 30}, 3, kInk);
    Block(canvas, {x - 10, 398, 44, 26}, 2, InkColor(0xC3C1B6));
    Timber(canvas, {x, 96, 24, 302}, InkColor(0x8E3B2E));
  }
  Timber(canvas, {132, 176, 456, 20}, InkColor(0x8E3B2E));
  Timber(canvas, {150, 96, 420, 16}, InkColor(0x8E3B2E));
  PaintTiledRoof(canvas, {90, 8, 540, 86});
  // After the roof, whose eaves hang down to 94 here and would otherwise cover the top of the
  // board.
  Block(canvas, {238, 88, 244, 84}, 4, kInk); // its name board
  Block(canvas, {241, 91, 238, 78}, 3, kGold);
  canvas.ColorsStay(true);
  Block(canvas, {248, 98, 224, 64}, 2, InkColor(0x34424B));
  canvas.ColorsStay(false);
  for (const auto& [x, y, width, seed] : {std::tuple{130.0f, 470.0f, 130.0f, 1.0f},
                                          {610.0f, 500.0f, 120.0f, 4.0f},
                                          {64.0f, 630.0f, 90.0f, 8.0f},
                                          {660.0f, 690.0f, 90.0f, 12.0f}})
    PaintCloud(canvas, {x, y}, width, seed);
  return canvas;
}

// --- What a climb brings home, on the cloth that it was carried in ---

InkCanvas LootCloth() {
  InkCanvas canvas(690, 600);
  const Color cloth = InkColor(0x46606F), print = InkColor(0xDCE3DF);
  const auto edge = [](float x, float y, float out) { // its corners lie further out
    const float px = std::abs(x - 345) / 345, py = std::abs(y - 300) / 300;
    const float fold = (Cloud(x * 0.012f, y * 0.012f, 2) - 0.5f) * 0.05f;
    // Below 0 inside the cloth, in shares of half its size. The added terms pull in the middle of
    // each side: there it ends at about 0.835, which is 288 pixels from the centre, but at a
    // corner at 0.965, or 333. A negative `out` asks for a line further in.
    return std::max(px + 0.13f * (1 - py * py), py + 0.13f * (1 - px * px)) - 0.965f + fold - out;
  };
  canvas.Wash(Whole(canvas), Thin(kInk, 0.4f),
              [=](float x, float y) { return 1 - Smooth(-0.02f, 0.03f, edge(x, y - 7, 0)); });
  canvas.Wash(Whole(canvas), kInk, [=](float x, float y) { return 1 - Smooth(-0.002f, 0.003f, edge(x, y, 0)); });
  canvas.Wash(Whole(canvas), cloth, [=](float x, float y) { return 1 - Smooth(-0.002f, 0.003f, edge(x, y, -0.007f)); });
  canvas.Wash(Whole(canvas), Thin(print, 0.7f),
              [=](float x, float y) { return 1 - Smooth(0.002f, 0.006f, std::abs(edge(x, y, -0.05f))); });
  for (int row = 0; row < 11; row++)
    for (int column = 0; column < 13; column++) { // printed flowers
      const Vector2 at{21 + static_cast<float>(column) * 54 + (row % 2 ? 27.0f : 0.0f),
                       30 + static_cast<float>(row) * 54};
      // Skips flowers too near the hem, and those of the shifted rows that would lie beyond the
      // canvas.
      if (edge(at.x, at.y, -0.09f) > 0) continue;
      for (int i = 0; i < 5; i++) {
        const float angle = static_cast<float>(i) * 1.2566f;
        const Vector2 leaf{at.x + std::cos(angle) * 5, at.y + std::sin(angle) * 5};
        canvas.Stroke({{leaf.x, leaf.y, 2.2f}, {leaf.x + 0.4f, leaf.y, 2.2f}}, Thin(print, 0.4f));
      }
    }
  canvas.Wash(Whole(canvas), Thin(kInk, 0.34f), [=](float x, float y) { // where it was folded
    // The distance to the nearer of two slightly slanted folds through the middle. The mask in
    // front keeps the shade on the cloth.
    const float crease = std::min(std::abs(x - 345 + (y - 300) * 0.1f), std::abs(y - 300 - (x - 345) * 0.06f));
    return (1 - Smooth(-0.002f, 0.003f, edge(x, y, -0.007f))) *
           (0.7f * std::exp(-crease / 9) + 0.5f * Smooth(0.5f, 0.8f, Cloud(x * 0.012f, y * 0.012f, 3)));
  });
  return canvas;
}

// --- The time that automatic play takes: a stick of incense ---

InkCanvas IncenseBurner() {
  InkCanvas canvas(240, 330);
  const Color bronze = InkColor(0x7E8A72);
  Glow(canvas, {120, 312}, 100, 13, Thin(kInk, 0.5f));
  for (const float x : {66.0f, 120.0f, 174.0f}) {
    canvas.Stroke({{x, 270, 9}, {x + (x - 120) * 0.1f, 308, 6}}, kInk);
    canvas.Stroke({{x, 270, 7}, {x + (x - 120) * 0.1f, 307, 4.4f}}, bronze);
  }
  for (const auto& [radius, color] : {std::pair{6.4f, kInk}, {4.2f, bronze}}) // its ears
    for (const float side : {-1.0f, 1.0f})
      canvas.Stroke({{120 + side * 90, 208, radius},
                     {120 + side * 94, 182, radius},
                     {120 + side * 76, 176, radius},
                     {120 + side * 68, 206, radius}},
                    color);
  for (const auto& [grow, color] : {std::pair{2.4f, kInk}, {0.0f, bronze}}) {
    std::vector<Vector2> pot;
    for (int i = 0; i <= 24; i++) {
      // Half a turn from the left over the bottom to the right, as y grows downwards. The shape
      // closes with a straight line at y 216, which the rim painted later covers together with the
      // ends of the ears.
      const float angle = 3.14159f * static_cast<float>(i) / 24;
      pot.push_back({120 - std::cos(angle) * (86 + grow), 216 + std::sin(angle) * (66 + grow)});
    }
    canvas.Shape(pot, color, grow > 0 ? 0 : 0.5f);
  }
  Glow(canvas, {92, 240}, 34, 26, Thin(kCard, 0.4f));
  canvas.Stroke({{42, 236, 1.2f}, {120, 246, 1.6f}, {198, 236, 1.2f}}, Thin(kInk, 0.7f));
  Block(canvas, {22, 204, 196, 17}, 6, kInk);
  Block(canvas, {24, 206, 192, 13}, 5, InkColor(0x94A086));
  Block(canvas, {38, 203, 164, 6}, 3, InkColor(0xCFC5B0)); // ash
  canvas.Stroke({{120, 205, 3}, {121, 104, 2.6f}}, kInk);
  canvas.Stroke({{120, 205, 1.7f}, {121, 106, 1.5f}}, InkColor(0xA0603E));
  Glow(canvas, {121, 102}, 16, 16, Thin(InkColor(0xF08A3C), 0.9f));
  canvas.Stroke({{121, 103, 2.4f}, {121, 101, 2.4f}}, InkColor(0xF6C26A));
  for (const float way : {1.0f, -0.6f}) { // smoke
    std::vector<BrushPoint> smoke;
    for (int i = 0; i <= 22; i++) {
      const float up = static_cast<float>(i) / 22;
      // The sway is multiplied by `up`, so both wisps leave the ember at (121, 96) and part on
      // their way. The negative `way` sends the second to the other side.
      smoke.push_back({121 + way * std::sin(up * 7) * 22 * up, 96 - up * 88, 1 + 4.6f * up * (1.3f - up)});
    }
    canvas.Stroke(smoke, InkColor(0x8B9799, 0.46f), 0.3f);
  }
  return canvas;
}

// --- The road of the arena: a milestone for each level. Copies stand one below the other. ---

InkCanvas Milestone() {
  constexpr float kHigh = 132;
  InkCanvas canvas(150, 132);
  // One full wave over the height, so the road leaves at the bottom where it enters at the top,
  // with the same slope. `kHigh` has to equal the height of the canvas, or stacked copies would
  // show a break.
  const auto road = [](float y) { return 75 + 15 * std::sin(y * 6.28319f / kHigh); };
  canvas.Wash(Whole(canvas), Thin(kSepia, 0.55f),
              [=](float x, float y) { return 1 - Smooth(29, 31, std::abs(x - road(y))); });
  canvas.Wash(Whole(canvas), InkColor(0xE7D6B2),
              [=](float x, float y) { return 1 - Smooth(27, 28.4f, std::abs(x - road(y))); });
  for (int i = 0; i < 9; i++) {
    // Starting at 8 and ending near 123 keeps the marks clear of both edges, so none is cut where
    // two copies meet.
    const float y = 8 + static_cast<float>(i) * 14.4f, x = road(y) + 17 * std::sin(static_cast<float>(i) * 2.3f);
    canvas.Stroke({{x - 3, y, 1.6f}, {x + 3, y + 1, 1.4f}}, Thin(kSepia, 0.4f));
  }
  Glow(canvas, {75, 108}, 52, 9, Thin(kInk, 0.5f));
  const auto stone = [](float in) {
    return std::vector<Vector2>{{41 + in, 100 - in}, {42 + in, 44 + in},  {50 + in, 27 + in},  {75, 20 + in},
                                {100 - in, 27 + in}, {108 - in, 44 + in}, {109 - in, 100 - in}};
  };
  canvas.Shape(stone(0), kInk, 0);
  canvas.Shape(stone(2.2f), InkColor(0xCFCBBE), 0.5f);
  canvas.Wash({43, 22, 64, 78}, Thin(InkColor(0x55605F), 0.4f), [](float x, float y) {
    // The second part ends the stain 31 from the middle, within the sides of the stone, which a
    // rectangle alone would not follow.
    return Smooth(0.5f, 0.8f, Cloud(x * 0.06f, y * 0.06f, 3)) * (1 - Smooth(25, 31, std::abs(x - 75)));
  });
  Block(canvas, {33, 97, 84, 14}, 2, kInk);
  Block(canvas, {35, 99, 80, 10}, 1, InkColor(0xA9A79C));
  return canvas;
}

} // namespace orvane
