/*
 * Paints ink-style pictures in code, out of strokes, polygons, rounded blocks and washes that ask
 * a function how strongly the colour lies at each pixel. The pictures leave in two ways: six
 * functions make a canvas of fixed size and return it, while the static painters draw on a canvas
 * handed to them and are listed with a name and a size in QuestSprites. Painting goes from back to
 * front, so the order of calls decides what covers what. Outlines mostly come from laying a shape
 * in ink and then again, a little smaller, in its own colour.
 */
#include "tools/make/quest_sprites.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kInk = InkColor(0x2B2624), kSepia = InkColor(0x6B5440), kCard = InkColor(0xFBF6E9),
                   kPaper = InkColor(0xF5EDDD);
static const Color kWood = InkColor(0x8A6246), kSeal = InkColor(0xB23A2B), kGold = InkColor(0xD9A13B),
                   kIndigo = InkColor(0x34506B);

static void Outlined(InkCanvas& canvas, Rect at, float corner, Color color, float line = 2) {
  Block(canvas, at, corner, kInk);
  Block(canvas, {at.x + line, at.y + line, at.width - 2 * line, at.height - 2 * line}, std::max(0.0f, corner - line),
        color);
}

// A ring that is seen from the side, turned by an angle.
static void Hoop(InkCanvas& canvas, Vector2 middle, Vector2 radius, float turn, float thickness, Color color) {
  std::vector<BrushPoint> way;
  // Steps of 5 degrees, from 0 to 72 inclusive, so that the last point falls on the first again
  // and the ring closes. Each point is set on an upright ellipse first and then turned about the
  // centre.
  for (int i = 0; i <= 72; i++) {
    const float angle = 6.28319f * static_cast<float>(i) / 72;
    const Vector2 at{std::cos(angle) * radius.x, std::sin(angle) * radius.y};
    way.push_back({middle.x + at.x * std::cos(turn) - at.y * std::sin(turn),
                   middle.y + at.x * std::sin(turn) + at.y * std::cos(turn), thickness});
  }
  canvas.Stroke(way, color);
}

static void Grain(InkCanvas& canvas, Rect at, float strength = 0.14f) {
  // The noise moves 15 times as far for a pixel down as for a pixel across, so it stretches into
  // streaks that run sideways, like the grain of a board.
  canvas.Wash(at, Thin(kInk, strength), [](float x, float y) { return Noise(x * 0.03f, y * 0.45f); });
}

// The foot is the lower end of the trunk and everything grows upward from it by size; at size 1
// the tree is about 75 pixels high.
static void Pine(InkCanvas& canvas, Vector2 foot, float size) {
  canvas.Stroke({{foot.x, foot.y, 3.2f * size},
                 {foot.x - 3 * size, foot.y - 30 * size, 2.4f * size},
                 {foot.x + 4 * size, foot.y - 62 * size, 1.4f * size}},
                InkColor(0x4A413B, 0.8f));
  // Five layers of branches from the bottom up. At size 1 they lie 24, 36, 48, 60 and 72 above the
  // foot, and their half width shrinks from 26 to 10. The middle swings 5 to the left and 7 to the
  // right in turn, which keeps the tree from looking symmetrical.
  for (int i = 0; i < 5; i++) {
    const float layer = static_cast<float>(i), half = (26 - layer * 4) * size, top = foot.y - (24 + layer * 12) * size;
    const float middle = foot.x + (i % 2 ? 7.0f : -5.0f) * size;
    canvas.Stroke({{middle - half, top + 4 * size, 1.6f * size},
                   {middle, top - 3 * size, 6.4f * size},
                   {middle + half, top + 3 * size, 1.4f * size}},
                  InkColor(0x3F5650, 0.66f), 0.3f);
  }
}

// --- The guide ---

// A slip of paper. Its corner points at what it speaks of.
static void PaintNote(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  // The lowest 28 pixels are kept for the pointing corner: on a canvas 150 high the slip ends at
  // 122 and the ink tip reaches 147.
  const float end = all.height - 28;
  Block(canvas, {8, 12, all.width - 16, end - 8}, 14, Thin(kInk, 0.3f), 6);
  canvas.Shape({{30, end - 4}, {24, all.height - 3}, {62, end - 4}}, kInk, 0);
  Outlined(canvas, {6, 6, all.width - 12, end - 6}, 14, kCard, 2.4f);
  // Has to come after the slip. It starts 6 pixels above the slip's lower edge and so paints over
  // the outline there, which joins the corner to the paper without a line between them.
  canvas.Shape({{33, end - 6}, {28, all.height - 9}, {57, end - 6}}, kCard, 0);
}

// Around what is to be tapped.
static void PaintLight(InkCanvas& canvas) {
  // Only the width is read, for both directions, so the canvas has to be square, as the 120 by 120
  // entry in QuestSprites is.
  const float half = Whole(canvas).width / 2;
  // Distance to a rounded square that stands 18 pixels inside the canvas: above 0 outside it,
  // below 0 within. The glow fades over 17 pixels outward, so along the straight sides it is gone
  // just before the canvas ends, and over 12 pixels inward, which leaves the middle free.
  const auto edge = [=](float x, float y) { return RoundBox(x - half, y - half, half - 18, half - 18, 16); };
  canvas.Wash(Whole(canvas), InkColor(0xFFF4CF), [=](float x, float y) {
    const float off = edge(x, y);
    return off > 0 ? 1 - Smooth(0, 17, off) : 0.9f * (1 - Smooth(0, 12, -off));
  });
  canvas.Wash(Whole(canvas), kSeal, [=](float x, float y) {
    // Taking the absolute distance makes a band on both sides of the edge. The noise changes its
    // half width from place to place, so it looks drawn by hand, and the 0.7 on either side
    // softens its border.
    const float wavers = 2.2f + 1.6f * Noise(x * 0.06f, y * 0.06f);
    return 1 - Smooth(wavers - 0.7f, wavers + 0.7f, std::abs(edge(x, y)));
  });
}

// --- Escorts ---

// A banner that hangs from its rod. The window gives it a colour.
static void PaintPennant(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, end = all.height - 6;
  // Gives the five corners of the banner, pulled in by a number of pixels. Painting cut(0) in ink
  // and cut(2) in white leaves the outline, and both follow the same form if the corners are
  // changed here.
  const auto cut = [&](float in) {
    return std::vector<Vector2>{{10 + in, 8},
                                {all.width - 10 - in, 8},
                                {all.width - 10 - in, end - 22 - in},
                                {middle, end - in},
                                {10 + in, end - 22 - in}};
  };
  canvas.Shape(cut(0), kInk, 0);
  canvas.Shape(cut(2), InkColor(0xFFFFFF), 0.12f);
  for (const float x : {18.0f, all.width - 18}) canvas.Stroke({{x, 14, 0.9f}, {x, end - 30, 0.9f}}, Thin(kSepia, 0.6f));
  // The rod is painted last because it covers the upper edge of the cloth, which starts at 8 while
  // the rod spans 3 to 14.
  Outlined(canvas, {2, 3, all.width - 4, 11}, 5, kWood, 1.6f);
}

// A stretch of the road that can be joined to itself.
InkCanvas EscortPass() {
  InkCanvas canvas(720, 500);
  const Rect all = Whole(canvas);
  canvas.Fill(InkColor(0xF7F0E0));
  canvas.Mountains(150, 170, 2.3f, InkColor(0x7F9096, 0.5f), kPaper, 11.7f, 100);
  canvas.Mountains(256, 120, 2.7f, InkColor(0x5F7376, 0.6f), kPaper, 37.1f, 100);
  canvas.Wash({0, 352, all.width, 148}, InkColor(0xB4BAA2), [](float x, float y) {
    // The noise must be equal at both ends for the picture to join. The sine repeats about every
    // 120 pixels (6.283 / 0.0524), so 720 pixels hold six whole waves. A change to the width or to
    // 0.0524 has to keep that number whole.
    return Smooth(352, 392, y) * (0.72f + 0.2f * Noise(std::sin(x * 0.0524f) * 3, y * 0.06f));
  });
  canvas.Wash({0, 404, all.width, 60}, InkColor(0xEADBBB),
              [](float, float y) { return Smooth(404, 408, y) * (1 - Smooth(460, 464, y)); });
  // Both ends of a rut have the same height and thickness, so it runs on without a step where two
  // copies meet.
  for (const float y : {424.0f, 445.0f}) // where wheels went
    canvas.Stroke({{0, y, 1.2f}, {all.width / 2, y + 1, 1.5f}, {all.width, y, 1.2f}}, Thin(kSepia, 0.34f));
  // No tree may cross the left or right end, or it would be cut at the join. The widest reach is
  // near x 53 on the left and x 666 on the right. The feet stay above 404, where the road begins.
  for (const auto& [x, y, size] : {std::tuple{100.0f, 398.0f, 1.5f}, std::tuple{266.0f, 388.0f, 1.0f},
                                   std::tuple{480.0f, 400.0f, 1.7f}, std::tuple{630.0f, 390.0f, 1.1f}})
    Pine(canvas, {x, y}, size);
  for (const float y : {0.0f, all.height - 13}) { // it is a long scroll, between borders of silk
    canvas.Wash({0, y, all.width, 13}, InkColor(0xC3A872), [](float, float) { return 1.0f; });
    // The second line starts at 11.4 and is 1.6 thick, so it ends flush with the band at 13.
    for (const float line : {y, y + 11.4f})
      canvas.Wash({0, line, all.width, 1.6f}, kSepia, [](float, float) { return 1.0f; });
  }
  return canvas;
}

InkCanvas EscortRoad() {
  InkCanvas canvas(720, 900);
  canvas.Mountains(20, 190, 2.4f, InkColor(0x7F9096, 0.46f), kPaper, 5.2f);
  canvas.Mountains(230, 170, 2.7f, InkColor(0x6A7D80, 0.5f), kPaper, 61.4f);
  canvas.Mountains(460, 150, 2.5f, InkColor(0x5C6F70, 0.5f), kPaper, 23.8f);
  canvas.Mountains(650, 120, 2.5f, InkColor(0x5C6F70, 0.5f), kPaper, 83.1f);
  // The lower hills fade into the paper before the road is laid, so the road stays clear where it
  // comes near.
  canvas.Wash(Whole(canvas), kPaper, [](float, float y) { return Smooth(770, 890, y); });
  // The carts stand in its bends, as the layout places them
  std::vector<BrushPoint> way{{330, 894, 34}};
  // Seven bends, from 806 up to 122 in steps of 114, at x 296 and 424 in turn. The brush radius
  // falls from 32 to 17.6, which makes the road seem to lead away. These places have to move
  // together with the layout that puts the carts there.
  for (int i = 0; i < 7; i++) {
    const auto step = static_cast<float>(i);
    way.push_back({i % 2 ? 424.0f : 296.0f, 806 - step * 114, 32 - step * 2.4f});
  }
  way.push_back({408, 30, 4});    // over the ridge
  std::vector<BrushPoint> smooth; // bends instead of corners
  // Nine points make eight stretches of twelve samples. Each stretch leaves out its own end, as
  // the next one begins there, so no point is doubled at a bend. The final stretch therefore stops
  // a twelfth short of the ridge point, at y 37.7.
  for (size_t i = 0; i + 1 < way.size(); i++)
    for (int part = 0; part < 12; part++) {
      // Height and thickness go evenly, but x is eased and stands still for a moment at each bend,
      // so the road passes there upright and without a corner. A quarter of the way from the first
      // bend to the second, bent is 0.156: x is 316 rather than 328, at y 777.5.
      const float by = static_cast<float>(part) / 12, bent = by * by * (3 - 2 * by);
      smooth.push_back({std::lerp(way[i].x, way[i + 1].x, bent), std::lerp(way[i].y, way[i + 1].y, by),
                        std::lerp(way[i].radius, way[i + 1].radius, by)});
    }
  // The same way with a brush 2.4 wider goes under the road and shows as its border.
  std::vector<BrushPoint> wide = smooth;
  for (BrushPoint& point : wide) point.radius += 2.4f;
  canvas.Stroke(wide, Thin(kSepia, 0.36f));
  canvas.Stroke(smooth, InkColor(0xFAF1DC));
  // A second fade, now over the road too, so that its near end dissolves. The pines follow it and
  // keep their full colour.
  canvas.Wash(Whole(canvas), InkColor(0xF3EADA), [](float, float y) { return Smooth(820, 890, y); });
  for (const auto& [x, y, size] :
       {std::tuple{656.0f, 770.0f, 1.0f}, std::tuple{40.0f, 730.0f, 1.1f}, std::tuple{686.0f, 540.0f, 1.0f},
        std::tuple{34.0f, 500.0f, 0.9f}, std::tuple{660.0f, 316.0f, 0.8f}})
    Pine(canvas, {x, y}, size);
  return canvas;
}

InkCanvas FarHills() {
  InkCanvas canvas(720, 340);
  const Color paper = InkColor(0xF2E9D9);
  // The far range goes first and the nearer one overlaps it. Unlike EscortPass there is no Fill
  // beforehand, so these two calls are all that is painted.
  canvas.Mountains(24, 170, 2.3f, InkColor(0x7F9096, 0.3f), paper, 44.6f);
  canvas.Mountains(150, 130, 2.7f, InkColor(0x6A7D80, 0.32f), paper, 90.3f);
  return canvas;
}

// --- Herbs and ores ---

// A round tray of woven bamboo, seen from above at an angle.
static void PaintTray(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const Vector2 middle{all.width / 2, all.height / 2 - 6}, reach{all.width / 2 - 12, all.height / 2 - 18};
  // Measures in shares of the tray instead of pixels: 0 in the middle and 1 on the outer ellipse,
  // less the given size. A result below 0 lies inside that size, so one function serves the rim,
  // the floor and the shadows.
  const auto inside = [=](float x, float y, float size) {
    return std::hypot((x - middle.x) / reach.x, (y - middle.y) / reach.y) - size;
  };
  canvas.Wash(all, Thin(kInk, 0.4f), [=](float x, float y) { return 1 - Smooth(-0.06f, 0.07f, inside(x, y - 14, 1)); });
  // From large to small, each ellipse covering the middle of the one before. The rim is what stays
  // visible between 0.992 and 0.93, the floor lies within 0.922, and the ink shows as thin lines
  // around both.
  for (const auto& [size, color] :
       {std::pair{1.0f, kInk}, {0.992f, InkColor(0xC08F52)}, {0.93f, kInk}, {0.922f, InkColor(0xE8CF9C)}})
    canvas.Wash(all, color, [=, by = size](float x, float y) { return 1 - Smooth(-0.004f, 0.004f, inside(x, y, by)); });
  canvas.Wash(all, Thin(InkColor(0x9A6C38), 0.5f), [=](float x, float y) { // the weave runs over two and under two
    // Cells of 9 by 7 pixels. In row 0 the columns 0 and 1 lie over and 2 and 3 under; the next
    // row shifts this by one column, which gives the slanting pattern.
    const int column = static_cast<int>(x / 9), row = static_cast<int>(y / 7);
    const bool over = (column + row) % 4 < 2;
    // How far the pixel is from the middle line of its strip, from 0 to 0.5: measured downward
    // where the strip runs across, sideways where it runs down. The wash darkens from 0.26 on, so
    // strips look rounded and their gaps dark.
    const float along =
        over ? std::abs(y / 7 - static_cast<float>(row) - 0.5f) : std::abs(x / 9 - static_cast<float>(column) - 0.5f);
    return (1 - Smooth(-0.004f, 0.004f, inside(x, y, 0.92f))) * (0.25f + Smooth(0.26f, 0.5f, along) * 0.75f);
  });
  canvas.Wash(all, Thin(kInk, 0.3f), [=](float x, float y) { // the rim's shadow
    // The ellipse for the shadow sits 12 pixels lower than the floor, so the shade gathers under
    // the upper rim. On a tray 380 high the floor's upper edge measures 0.99, in full shadow, and
    // its lower edge 0.85, with almost none.
    return (1 - Smooth(-0.004f, 0.004f, inside(x, y, 0.92f))) * Smooth(0.84f, 0.98f, inside(x, y - 12, 0));
  });
  for (int i = 0; i < 40; i++) { // what holds the rim
    const float angle = 6.28319f * static_cast<float>(i) / 40;
    const Vector2 way{std::cos(angle) * reach.x, std::sin(angle) * reach.y};
    // From 0.935 to 0.985, which keeps the ties inside the rim's own band of 0.93 to 0.992.
    canvas.Stroke({{middle.x + way.x * 0.935f, middle.y + way.y * 0.935f, 1.3f},
                   {middle.x + way.x * 0.985f, middle.y + way.y * 0.985f, 1.3f}},
                  Thin(kInk, 0.6f));
  }
}

// --- Pets ---

// A round gate in a garden wall.
InkCanvas MoonGate() {
  InkCanvas canvas(620, 392);
  const Rect all = Whole(canvas);
  const Vector2 middle{all.width / 2, 208};
  constexpr float kRadius = 148;
  // The garden gets a canvas of its own, 300 square, and is pasted around the gate's middle. The
  // opening has a radius of 148, so the garden reaches 2 pixels past it and the wall then hides
  // its square corners.
  InkCanvas garden(300, 300);
  garden.Fill(InkColor(0xE9EFE0));
  garden.Mountains(90, 90, 2.4f, InkColor(0x7F9A90, 0.5f), InkColor(0xE9EFE0), 18.4f);
  for (int i = 0; i < 9; i++) { // bamboo
    const auto seed = static_cast<float>(i);
    // Five stems stand at x 14 to 82 and four at 214 to 274, so the view through the middle stays
    // open. The noise gives each stem its own height.
    const float x = i < 5 ? 14 + seed * 17 : 214 + (seed - 5) * 20, top = 10 + 60 * Noise(seed * 4.1f, 2);
    garden.Stroke({{x, 300, 3}, {x + 3, 150, 2.6f}, {x + 9, top, 1.4f}}, InkColor(0x55755C, 0.8f));
    for (int leaf = 0; leaf < 9; leaf++) {
      const float y = top + static_cast<float>(leaf) * 17, side = leaf % 2 ? 1.0f : -1.0f;
      garden.Stroke({{x + 6, y, 0.8f}, {x + 6 + side * 14, y + 7, 3.2f}, {x + 6 + side * 27, y + 18, 0.5f}},
                    InkColor(0x3F6350, 0.6f));
    }
  }
  garden.Wash({0, 214, 300, 86}, InkColor(0xAEB99A),
              [](float x, float y) { return Smooth(214, 240, y + 14 * Noise(x * 0.03f, 4)); });
  canvas.Paste(garden, static_cast<int>(middle.x) - 150, static_cast<int>(middle.y) - 150);
  // 0 in the opening and 1 outside it, with a soft step around the radius. The stains below are
  // multiplied by it as well, or they would lie over the garden.
  const auto wall = [=](float x, float y) {
    return Smooth(kRadius - 0.7f, kRadius + 0.7f, std::hypot(x - middle.x, y - middle.y));
  };
  const Rect below{0, 40, all.width, all.height - 40};
  canvas.Wash(below, InkColor(0xF7F1E4), wall);
  canvas.Wash(below, Thin(InkColor(0x7F8C8C), 0.3f), [=](float x, float y) { // its years
    return wall(x, y) * (Smooth(0.5f, 0.85f, Cloud(x * 0.012f, y * 0.007f, 4)) + 0.4f * (1 - Smooth(40, 66, y)));
  });
  // The ring must follow the wall because it hides the seam: at radius 154 the ink brush of 6.5
  // covers 147.5 to 160.5, and the edge of the opening is at 148.
  for (const auto& [radius, thickness, color] :
       {std::tuple{kRadius + 6, 6.5f, kInk}, std::tuple{kRadius + 6, 4.6f, InkColor(0xA9ADA6)}})
    Hoop(canvas, middle, {radius, radius}, 0, thickness, color);
  Block(canvas, {0, 30, all.width, 12}, 0, kInk); // tiles
  Block(canvas, {0, 12, all.width, 24}, 0, InkColor(0x5D666B));
  // A joint every 17 pixels and a round tile end 8 to its right, close to halfway to the next one.
  // The ridge is painted after this loop and covers the upper ends of the joints.
  for (float x = 8; x < all.width; x += 17) {
    canvas.Stroke({{x, 12, 1}, {x, 36, 1}}, Thin(kInk, 0.6f));
    Disc(canvas, {x + 8, 37}, 7, kInk);
    Disc(canvas, {x + 8, 37}, 5.2f, InkColor(0x7D878B));
  }
  Block(canvas, {0, 4, all.width, 11}, 0, kInk);
  Block(canvas, {0, 6, all.width, 6}, 0, InkColor(0x8B9498));
  // The ground goes over the foot of the wall and the ring, which reaches down to about 368 of
  // 392, so the gate seems to stand in it. The last wash then lets the lower edge fade into the
  // card colour.
  canvas.Wash({0, all.height - 46, all.width, 46}, InkColor(0xB9BDA8),
              [=](float x, float y) { return Smooth(all.height - 44, all.height - 22, y + 12 * Noise(x * 0.05f, 7)); });
  canvas.Wash({0, all.height - 14, all.width, 14}, kCard,
              [=](float, float y) { return Smooth(all.height - 14, all.height - 2, y); });
  return canvas;
}

// --- Shops ---

// Blue cloth with white blossoms that wax kept free of dye.
static void PaintCloth(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  // Stays on for the whole cloth; PaintArchway sets it only around its blue tablet and takes it
  // back.
  canvas.ColorsStay(true);
  Block(canvas, {6, 8, all.width - 12, all.height - 12}, 4, Thin(kInk, 0.4f), 5);
  Block(canvas, {4, 4, all.width - 8, all.height - 12}, 3, kIndigo);
  canvas.Wash({4, 4, all.width - 8, all.height - 12}, Thin(kInk, 0.3f), [](float x, float y) {
    return 0.5f * Cloud(x * 0.03f, y * 0.03f, 3) + 0.25f * Noise(x * 0.9f, 3) + 0.25f * Noise(3, y * 0.9f);
  });
  const Color white = InkColor(0xEFEBDD, 0.9f);
  for (const float in : {13.0f, 41.0f}) {
    const float half = all.width / 2 - in, high = (all.height - 8) / 2 - in;
    canvas.Wash(all, white, [=](float x, float y) {
      const float off = std::abs(RoundBox(x - all.width / 2, y - all.height / 2 + 4, half, high, 2));
      return 1 - Smooth(0.6f, 1.6f, off);
    });
  }
  // Five discs at 72 degrees from each other, the first one straight up as y grows downward. The
  // small disc of cloth colour on top opens the centre.
  const auto blossom = [&](float x, float y, float size) {
    for (int i = 0; i < 5; i++) {
      const float angle = static_cast<float>(i) * 1.2566f - 1.5708f;
      Disc(canvas, {x + std::cos(angle) * size, y + std::sin(angle) * size}, size * 0.62f, white);
    }
    Disc(canvas, {x, y}, size * 0.3f, kIndigo);
  };
  // The blossoms sit midway between the two frames: 27 lies between 13 and 41, and on a cloth 208
  // high 173 lies between 159 and 187.
  for (const float x : {27.0f, all.width - 27})
    for (const float y : {27.0f, all.height - 35}) blossom(x, y, 7.4f);
  for (const float off : {-4.0f, 4.0f}) { // lines alone, as the sides are stretched
    // The lines begin at 44, past the blossoms, which reach to about 39, so the corners keep all
    // that must not be stretched.
    for (const float y : {27 + off, all.height - 35 + off}) Block(canvas, {44, y - 1, all.width - 88, 2}, 1, white);
    for (const float x : {27 + off, all.width - 27 + off}) Block(canvas, {x - 1, 44, 2, all.height - 96}, 1, white);
  }
}

// A slat with a price on a string.
static void PaintPriceTag(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {4, 6, all.width - 8, all.height - 8}, 6, Thin(kInk, 0.4f), 3);
  Outlined(canvas, {2, 2, all.width - 4, all.height - 8}, 7, InkColor(0xE2C493), 1.8f);
  Grain(canvas, {5, 5, all.width - 10, all.height - 14}, 0.16f);
  Disc(canvas, {15, all.height / 2 - 2}, 4.4f, kInk);
  // The string comes last, as it runs from the hole over the face of the tag and out past its
  // corner.
  canvas.Stroke({{15, all.height / 2 - 2, 1.6f}, {8, 8, 1.4f}, {3, 1, 1}}, kSeal);
}

// The front of a drawer with the paper that says what is in it.
static void PaintDrawer(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Outlined(canvas, {1, 1, all.width - 2, all.height - 2}, 4, InkColor(0x5E4030));
  // The grain and the light edge belong to this front, so they are painted before the label, which
  // then covers them and keeps its paper plain.
  Outlined(canvas, {6, 6, all.width - 12, all.height - 12}, 4, InkColor(0x9B6B48), 1.8f);
  Grain(canvas, {8, 8, all.width - 16, all.height - 16}, 0.3f);
  Block(canvas, {9, 8, all.width - 18, 2.4f}, 1, InkColor(0xD9B083, 0.8f));
  Outlined(canvas, {19, 18, all.width - 38, all.height - 36}, 3, kCard, 1.6f);
}

static void PaintPull(InkCanvas& canvas) { // of brass
  const float middle = Whole(canvas).width / 2;
  Hoop(canvas, {middle, 34}, {15, 16}, 0, 3.8f, kInk);
  Hoop(canvas, {middle, 34}, {15, 16}, 0, 2.3f, kGold);
  // The knob covers the top of the ring, which starts near 18, while the knob reaches down to 24.
  // That makes the ring hang from it.
  Disc(canvas, {middle, 15}, 9.4f, kInk);
  Disc(canvas, {middle, 15}, 7.6f, kGold);
  Disc(canvas, {middle - 2, 12}, 2.4f, InkColor(0xFBE7B0));
}

// Burns down until the pedlar comes with other goods.
static void PaintIncense(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, rim = all.height - 46;
  for (int i = 0; i < 3; i++) {
    // The three sticks lean by -11, 0 and 11, and the outer tips end 7.7 lower than the middle
    // one. Their lower ends are at rim + 4, where the bowl painted afterwards hides them.
    const float lean = (static_cast<float>(i) - 1) * 11, top = rim - 34 + std::abs(lean) * 0.7f;
    canvas.Stroke({{middle + lean * 0.5f, rim + 4, 1.5f}, {middle + lean, top, 1.3f}}, InkColor(0x8B4B35));
    Disc(canvas, {middle + lean, top - 1}, 2.8f, InkColor(0xE2702C));
  }
  canvas.Shape({{middle - 28, rim}, {middle + 28, rim}, {middle + 22, rim + 28}, {middle - 22, rim + 28}}, kInk, 0);
  canvas.Shape({{middle - 25, rim + 2}, {middle + 25, rim + 2}, {middle + 20, rim + 26}, {middle - 20, rim + 26}},
               InkColor(0x6F8A80), 0.4f);
  Outlined(canvas, {middle - 32, rim - 4, 64, 9}, 4, InkColor(0x86A296), 1.6f);
  for (const float x : {middle - 17, middle + 17}) canvas.Stroke({{x, rim + 28, 4}, {x, rim + 40, 2.6f}}, kInk);
}

static void PaintSmoke(InkCanvas& canvas) {
  // The points are fixed and do not follow the canvas, so they fit the 44 by 80 entry in
  // QuestSprites and have to change with it.
  canvas.Stroke({{22, 76, 1.4f}, {31, 58, 2.8f}, {17, 38, 2.6f}, {27, 18, 2}, {21, 3, 0.8f}}, InkColor(0x7F8C92, 0.6f),
                0.3f);
}

// Curved eaves that rise at their corners.
static void Eaves(InkCanvas& canvas, float middle, float top, float half, float high) {
  std::vector<Vector2> shape;
  // The lower edge from left to right. The fourth power keeps it almost level and lifts it late:
  // with high 38 it has risen about 1 pixel halfway out and 19 at the corner. These 25 points must
  // stay first in shape, since the ink edge below is read from them.
  for (int i = 0; i <= 24; i++) {
    const float side = static_cast<float>(i) / 12 - 1;
    shape.push_back({middle + side * half, top + high - std::pow(std::abs(side), 4.0f) * high * 0.5f});
  }
  shape.push_back({middle + half * 0.74f, top + 2});
  shape.push_back({middle - half * 0.74f, top + 2});
  canvas.Shape(shape, InkColor(0x59646A), 0.35f);
  // The step is 9 pixels at the ridge whatever the width, and the ribs spread by 1.24 toward the
  // edge. half has to be above 0: a negative one would make x fall and the loop never end.
  for (float x = -0.68f; x < 0.7f; x += 9 / half)
    canvas.Stroke({{middle + x * half, top + 3, 0.8f}, {middle + x * half * 1.24f, top + high - 3, 0.9f}},
                  Thin(kInk, 0.5f));
  std::vector<BrushPoint> edge;
  for (int i = 0; i <= 24; i++) edge.push_back({shape[static_cast<size_t>(i)].x, shape[static_cast<size_t>(i)].y, 2});
  canvas.Stroke(edge, kInk);
  Block(canvas, {middle - half * 0.78f, top - 3, half * 1.56f, 7}, 2, kInk);
}

// The arch that a town builds for somebody whom it honours, with a tablet in its middle.
static void PaintArchway(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, ground = all.height - 6;
  for (const float side : {-1.0f, 1.0f}) {
    for (const float x : {138.0f, 300.0f}) {
      Outlined(canvas, {middle + side * x - 10, 70, 20, ground - 70}, 1, InkColor(0xB8574A));
      Outlined(canvas, {middle + side * x - 17, ground - 24, 34, 24}, 2, InkColor(0xBDB9AC));
    }
    // The beam spans 144 to 294 from the middle and the pillars' inner faces are at 148 and 290,
    // so it overlaps them by 4 on both ends and leaves no gap.
    Outlined(canvas, {middle + side * 219 - 75, 104, 150, 17}, 1, InkColor(0x4F7F78));
    Eaves(canvas, middle + side * 222, 66, 116, 30);
  }
  Outlined(canvas, {middle - 132, 118, 264, 15}, 1, InkColor(0x4F7F78));
  Outlined(canvas, {middle - 104, 50, 208, 64}, 2, kGold);
  canvas.ColorsStay(true);
  Outlined(canvas, {middle - 97, 57, 194, 50}, 1, InkColor(0x2F4A63));
  canvas.ColorsStay(false);
  // The main roof closes the picture, over the frame of the tablet: its edge line comes down to
  // about 50, where the frame begins.
  Eaves(canvas, middle, 10, 184, 38);
}

// A stage for duels with its drum between racks of weapons.
static void PaintArena(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  const float middle = all.width / 2, ground = all.height - 6;
  for (const float side : {-1.0f, 1.0f}) {
    for (int i = 0; i < 4; i++) { // spears and halberds
      // Poles stand 188, 226, 264 and 302 from the middle, and heads alternate between two heights
      // so that neighbours differ. The bars of the rack come after the poles and so seem to hold
      // them from the front.
      const float x = middle + side * (188 + static_cast<float>(i) * 38), top = 26 + 12 * static_cast<float>(i % 2);
      canvas.Stroke({{x, ground - 4, 2.8f}, {x + side * 5, top + 26, 2.4f}}, i % 2 ? kWood : InkColor(0x8E3B2E));
      canvas.Shape({{x + side * 5 - 7, top + 28}, {x + side * 6, top}, {x + side * 5 + 7, top + 28}}, kInk, 0);
      canvas.Shape({{x + side * 5 - 4, top + 26}, {x + side * 6, top + 5}, {x + side * 5 + 4, top + 26}},
                   InkColor(0xC6D0D3), 0.2f);
      Disc(canvas, {x + side * 5, top + 33}, 6, kSeal);
    }
    for (const float y : {92.0f, 150.0f}) Outlined(canvas, {middle + side * 248 - 80, y, 160, 10}, 3, kWood, 1.6f);
  }
  for (const float side : {-1.0f, 1.0f})
    canvas.Stroke({{middle + side * 62, 130, 5}, {middle + side * 84, ground, 6}}, InkColor(0x5A3A2A));
  // Discs from large to small build the drum, over its legs. The studs at radius 79 reach from
  // 75.6 to 82.4, which fits on the red between the skin's ink edge at 73 and the outer one at
  // 85.5.
  Disc(canvas, {middle, 96}, 88, kInk);
  Disc(canvas, {middle, 96}, 85.5f, kSeal);
  for (int i = 0; i < 28; i++) {
    const float angle = 6.28319f * static_cast<float>(i) / 28;
    Disc(canvas, {middle + std::cos(angle) * 79, 96 + std::sin(angle) * 79}, 3.4f, kGold);
  }
  Disc(canvas, {middle, 96}, 73, kInk);
  Disc(canvas, {middle, 96}, 71, InkColor(0xF0E2C2));
  canvas.Wash({middle - 71, 25, 142, 142}, Thin(kWood, 0.4f), [=](float x, float y) {
    const float off = std::hypot(x - middle, y - 96);
    // The first factor darkens the skin toward its rim, the second stops the shade at the skin's
    // edge, as the washed area is a square, and the noise makes it uneven like worn hide.
    return Smooth(30, 71, off) * (1 - Smooth(70, 71, off)) * (0.5f + 0.5f * Noise(x * 0.05f, y * 0.05f));
  });
}

static void PaintAbacus(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Block(canvas, {6, 10, all.width - 12, all.height - 12}, 6, Thin(kInk, 0.4f), 5);
  Outlined(canvas, {3, 3, all.width - 6, all.height - 12}, 6, InkColor(0x6E4632));
  Grain(canvas, {6, 6, all.width - 12, all.height - 18}, 0.3f);
  const Rect inside{17, 15, all.width - 34, all.height - 36};
  Outlined(canvas, inside, 2, InkColor(0xEADBBB), 1.6f);
  // One number for each rod, so the list must have as many as kRods. It may be 0 to 4 and says how
  // many lower beads are pushed up; an odd one also brings the upper bead down.
  const int counted[] = {0, 3, 1, 2, 0, 4, 1, 3, 2, 0, 1, 4, 2};
  constexpr int kRods = 13;
  for (int i = 0; i < kRods; i++) {
    const float x = inside.x + inside.width * (static_cast<float>(i) + 0.5f) / kRods;
    canvas.Stroke({{x, inside.y, 1.5f}, {x, inside.y + inside.height, 1.5f}}, kWood);
    const auto bead = [&](float y) {
      Outlined(canvas, {x - 17, y - 6.6f, 34, 13.2f}, 6.4f, i % 3 == 1 ? kSeal : InkColor(0x4A413B), 1.2f);
      Block(canvas, {x - 9, y - 4, 14, 2.4f}, 1, InkColor(0xFFFFFF, 0.34f));
    };
    bead(inside.y + (counted[i] % 2 ? 21.0f : 9.0f));
    for (int at = 0; at < 4; at++) {
      // The beads are 13.2 high and 13.4 apart, so they stack without overlapping. With 2 counted
      // on a canvas 132 high, the upper pair moves up 14 to 33.8 and 47.2 while the others rest at
      // 74.6 and 88, which leaves the gap between them.
      const float low = inside.y + inside.height - 8 - static_cast<float>(3 - at) * 13.4f;
      bead(at < counted[i] ? low - 14 : low);
    }
  }
  Block(canvas, {inside.x, inside.y + 29, inside.width, 6}, 0, kInk);
  Block(canvas, {inside.x, inside.y + 30.4f, inside.width, 3.2f}, 0, InkColor(0x9B6B48));
}

// --- Presents ---

// An envelope of red paper for money, open above.
InkCanvas RedEnvelope() {
  InkCanvas canvas(640, 700);
  const Rect all = Whole(canvas);
  // The fold is where the front begins. The flap is painted first and reaches 4 pixels below it,
  // so the front covers its lower edge and the envelope looks open.
  const float middle = all.width / 2, fold = 150;
  const Color dark = InkColor(0x8C2A20);
  Block(canvas, {12, fold - 6, all.width - 24, all.height - fold - 4}, 10, Thin(kInk, 0.45f), 8);
  canvas.Shape(
      {{8, fold + 4}, {70, 22}, {140, 6}, {all.width - 140, 6}, {all.width - 70, 22}, {all.width - 8, fold + 4}}, kInk,
      0);
  canvas.Shape(
      {{12, fold + 4}, {73, 25}, {141, 9}, {all.width - 141, 9}, {all.width - 73, 25}, {all.width - 12, fold + 4}},
      dark, 0.3f);
  Outlined(canvas, {6, fold, all.width - 12, all.height - fold - 12}, 10, kSeal, 2.4f);
  canvas.Wash({9, fold + 3, all.width - 18, all.height - fold - 18}, Thin(dark, 0.5f),
              [](float x, float y) { return Smooth(0.45f, 0.8f, Cloud(x * 0.02f, y * 0.02f, 4)); });
  // The frame is centred on the front alone, not on the canvas: the front spans 150 to 688, so its
  // middle is 419. A heavier line runs on the frame and a finer one 7 pixels inside it.
  const float half = all.width / 2 - 26, high = (all.height - fold - 12) / 2 - 20, center = fold + high + 20;
  for (const auto& [in, width] : {std::pair{0.0f, 1.6f}, std::pair{7.0f, 0.8f}})
    canvas.Wash(all, kGold, [=, by = in, thick = width](float x, float y) {
      const float off = std::abs(RoundBox(x - middle, y - center, half - by, high - by, 8));
      return 1 - Smooth(thick - 0.5f, thick + 0.5f, off);
    });
  return canvas;
}

static void PaintSun(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  Disc(canvas, {all.width / 2, 92}, 90, InkColor(0xF0C27A, 0.4f), 60);
  Disc(canvas, {all.width / 2, 92}, 52, InkColor(0xC8452F, 0.92f), 1.4f);
  for (int i = 0; i < 7; i++) { // bands of cloud
    const auto seed = static_cast<float>(i);
    // The bands spread over the whole width at heights from 112 on, so they cross the lower part
    // of the sun, which is painted before them. Each has a thin brown line beneath it.
    const float x = all.width * (0.08f + 0.14f * seed), y = 112 + 30 * Noise(seed * 3.3f, 5),
                half = 66 + 40 * Noise(seed, 9);
    canvas.Stroke({{x - half, y + 2, 1.4f}, {x, y - 3, 7.5f}, {x + half, y + 3, 1.2f}}, InkColor(0xFBF6E9, 0.95f));
    canvas.Stroke({{x - half, y + 9, 0.8f}, {x, y + 7, 1.5f}, {x + half, y + 8, 0.7f}}, Thin(kSepia, 0.4f));
  }
}

// Seven moons that wax and wane.
static void PaintMoons(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  for (int i = 0; i < 7; i++) {
    // Counts from -3 to 3, with the largest moon in the middle. Outward the radius shrinks from 34
    // to 23.8 and the centre sinks from 66 to 114.6, which bends the row into an arc.
    const float at = static_cast<float>(i) - 3, radius = 34 - std::abs(at) * 3.4f;
    const Vector2 middle{all.width / 2 + at * 90, 66 + at * at * 5.4f};
    Disc(canvas, middle, radius + 2, kInk);
    Disc(canvas, middle, radius, InkColor(0x33404E));
    // The share that is lit: 1 in the middle and about 0.12 at the ends. Dividing by 3.4 instead
    // of 3 keeps a thin crescent on the outermost moons.
    const float lit = 1 - std::abs(at) / 3.4f;
    canvas.Wash({middle.x - radius, middle.y - radius, radius * 2, radius * 2}, InkColor(0xF8E7B4),
                [=](float x, float y) {
                  // Turned over for the moons on the right, so the left ones are lit from the
                  // right and the right ones from the left.
                  const Vector2 off{(x - middle.x) / radius * (at > 0 ? -1.0f : 1.0f), (y - middle.y) / radius};
                  // Where the light begins on this row of the disc, in shares of the radius: a lit
                  // of 1 gives the left rim, 0.5 a straight line through the middle, 0 the right
                  // rim. The floor at 0 keeps the root from a negative number when rounding puts
                  // off.y past 1.
                  const float shade = std::sqrt(std::max(0.0f, 1 - off.y * off.y)) * (1 - 2 * lit);
                  return (1 - Smooth(0.97f, 1, std::hypot(off.x, off.y))) * Smooth(shade - 0.04f, shade + 0.04f, off.x);
                });
  }
}

// Peaks, each higher than the last, with a flag on top.
static void PaintPeaks(InkCanvas& canvas) {
  const Rect all = Whole(canvas);
  // From the highest peak to the lowest, since each lower one stands in front and overlaps the one
  // before.
  for (int i = 4; i >= 0; i--) {
    const auto step = static_cast<float>(i);
    const float x = 96 + step * 118, top = 112 - step * 22, half = 74 + step * 8;
    std::vector<Vector2> shape{{x - half, all.height}};
    for (int part = 0; part <= 12; part++) {
      const float side = static_cast<float>(part) / 6 - 1;
      shape.push_back({x + side * half,
                       top + (all.height - top) * std::pow(std::abs(side), 1.3f) + 8 * Noise(side * 5 + step * 9, 3)});
    }
    // Paper goes under each peak first so that the one behind does not show through its thinner
    // colour, which goes from 0.95 in front to 0.55 at the back.
    canvas.Shape(shape, kPaper, 0);
    canvas.Shape(shape, InkColor(0x71868A, 0.95f - step * 0.1f), 0.6f);
  }
  // The top of the last peak: 96 + 4 * 118 is 568, and its height starts at 24. The flag does not
  // follow the loop by itself, so it must be moved when those numbers change.
  const Vector2 peak{568, 27};
  canvas.Stroke({{peak.x, peak.y + 8, 1.8f}, {peak.x, 2, 1.5f}}, kInk);
  canvas.Shape({{peak.x + 1, 2}, {peak.x + 32, 11}, {peak.x + 1, 20}}, kSeal, 0.3f);
}

// Rings of bronze that follow the sky.
InkCanvas SkySphere() {
  InkCanvas canvas(700, 640);
  const Rect all = Whole(canvas);
  const Vector2 middle{all.width / 2, 396};
  for (int i = 1; i < 80; i++) { // evenly spread, but not in rows
    const auto seed = static_cast<float>(i);
    // Multiples of these two fractions, with the whole part dropped, spread over the sky without
    // forming a grid. Star 1 lands at about (523, 194). Counting starts at 1 because 0 would fall
    // right into the corner.
    const Vector2 star{10 + 680 * std::fmod(seed * 0.7549f, 1.0f), 6 + 330 * std::fmod(seed * 0.5698f, 1.0f)};
    // Leaves a circle of 108 pixels around (510, 10) without stars; the moon itself is not painted
    // by this function.
    const bool behindMoon = std::hypot(star.x - 510, star.y - 10) < 108;
    if (!behindMoon) Disc(canvas, star, 0.8f + 1.6f * Noise(seed * 2.7f, 4), InkColor(0xF4ECDB, 0.75f));
  }
  canvas.Stroke({{34, 26, 0.5f}, {120, 84, 1.4f}, {206, 142, 2.8f}}, InkColor(0xF6E6B8, 0.85f)); // one falls
  Disc(canvas, {207, 143}, 10, InkColor(0xF6E6B8, 0.5f), 7);
  Disc(canvas, {207, 143}, 4, InkColor(0xFFFBEA));
  Disc(canvas, middle, 170, InkColor(0x9FC0CC, 0.3f), 26);
  const Color bronze = InkColor(0xC99A4A), shade = InkColor(0x3A2A18);
  // Three rings on one path: a dark one 1.6 wider as the outline, the bronze, and a thin light one
  // moved up and to the left, as if lit from there.
  const auto hoop = [&](Vector2 radius, float turn, float thickness) {
    Hoop(canvas, middle, radius, turn, thickness + 1.6f, shade);
    Hoop(canvas, middle, radius, turn, thickness, bronze);
    Hoop(canvas, middle + Vector2{-1, -1.2f}, radius, turn, thickness * 0.3f, InkColor(0xFBE3A4, 0.8f));
  };
  canvas.Stroke({{middle.x, middle.y + 160, 9}, {middle.x, all.height - 30, 12}}, shade);
  canvas.Stroke({{middle.x, middle.y + 160, 6.5f}, {middle.x, all.height - 30, 9.5f}}, bronze);
  for (const float side : {-1.0f, 1.0f}) { // its feet curl like dragons
    const std::vector<BrushPoint> foot{{middle.x + side * 150, middle.y + 66, 5},
                                       {middle.x + side * 168, middle.y + 126, 8},
                                       {middle.x + side * 116, middle.y + 178, 9},
                                       {middle.x + side * 134, all.height - 36, 8},
                                       {middle.x + side * 166, all.height - 30, 5}};
    // The feet get their outline from a copy of the stroke that is 2 wider. The base painted after
    // the loop covers the lower ends of the feet and of the post.
    std::vector<BrushPoint> wide = foot;
    for (BrushPoint& point : wide) point.radius += 2;
    canvas.Stroke(wide, shade);
    canvas.Stroke(foot, bronze);
  }
  Outlined(canvas, {middle.x - 176, all.height - 34, 352, 22}, 5, InkColor(0x8A6A3A), 2.4f);
  // The rings come after the stand and pass in front of it. They do not interlace: each later ring
  // lies over the earlier ones all the way round.
  hoop({158, 158}, 0, 6.5f);
  hoop({156, 44}, 0, 5.5f);
  hoop({140, 50}, -0.42f, 4.5f);
  hoop({138, 62}, 1.18f, 4);
  hoop({126, 30}, 0.7f, 3);
  return canvas;
}

// Each entry joins a name and a canvas size to its painter. Several painters use fixed coordinates
// made for these sizes, such as the flag in PaintPeaks or the rods' bead heights in PaintAbacus,
// so a size should not be changed without looking at its painter.
std::vector<PaintedSprite> QuestSprites() {
  return {
      {"note", 180, 150, 66, 56, PaintNote},     {"light", 120, 120, 44, 44, PaintLight},
      {"pennant", 84, 190, 0, 0, PaintPennant},  {"tray", 600, 380, 0, 0, PaintTray},
      {"cloth", 200, 208, 50, 50, PaintCloth},   {"price_tag", 130, 52, 30, 20, PaintPriceTag},
      {"drawer", 140, 120, 34, 34, PaintDrawer}, {"pull", 48, 58, 0, 0, PaintPull},
      {"incense", 80, 86, 0, 0, PaintIncense},   {"smoke", 44, 80, 0, 0, PaintSmoke},
      {"archway", 680, 210, 0, 0, PaintArchway}, {"duel", 680, 210, 0, 0, PaintArena},
      {"abacus", 668, 132, 0, 0, PaintAbacus},   {"sun", 640, 160, 0, 0, PaintSun},
      {"moons", 640, 160, 0, 0, PaintMoons},     {"peaks", 660, 160, 0, 0, PaintPeaks},
  };
}

} // namespace orvane
