// Ink on paper.
#include "tools/make/ink.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace orvane {

// --- Shapes ---

static float Grain(int x, int y) {
  // Unsigned arithmetic wraps around, so negative coordinates work too, and the same pair gives
  // the same value on every run. The low 16 bits make a number from 0 to 1, both included.
  uint32_t hash = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
  hash = (hash ^ (hash >> 13)) * 1274126177u;
  return static_cast<float>((hash ^ (hash >> 16)) & 0xFFFF) / 65535;
}

// Blends the four Grain values around a point, so the result stays within 0 to 1. std::floor,
// unlike a bare cast, rounds down below zero as well, which keeps the fraction x - left positive
// there. The weights u and v are flat at both ends, so no creases show where two cells meet.
float Noise(float x, float y) {
  const float left = std::floor(x), top = std::floor(y);
  const int column = static_cast<int>(left), row = static_cast<int>(top);
  const float u = (x - left) * (x - left) * (3 - 2 * (x - left)), v = (y - top) * (y - top) * (3 - 2 * (y - top));
  const float above = std::lerp(Grain(column, row), Grain(column + 1, row), u);
  return std::lerp(above, std::lerp(Grain(column, row + 1), Grain(column + 1, row + 1), u), v);
}

// Adds layers of Noise, each twice as fine and half as strong as the one before. The shifts by 17
// and 31 keep the layers from lining up at the origin. Dividing by the summed weights (1 + 0.5 +
// 0.25 = 1.75 for three layers) keeps the result within 0 to 1, so fineness must be at least 1.
float Cloud(float x, float y, int fineness) {
  float sum = 0, whole = 0, part = 1;
  for (int i = 0; i < fineness; i++, part /= 2, x = x * 2 + 17, y = y * 2 + 31) {
    sum += Noise(x, y) * part;
    whole += part;
  }
  return sum / whole;
}

// Rises from 0 to 1 with a flat start and end, and is 0.5 halfway. The two bounds must differ,
// since their difference is the divisor.
float Smooth(float from, float to, float at) {
  const float t = std::clamp((at - from) / (to - from), 0.0f, 1.0f);
  return t * t * (3 - 2 * t);
}

// Signed distance to the outline of a box centred on the origin: negative inside, 0 on the edge.
// With half sizes 10 and 5 and corner 2, the point (10, 0) gives dx 2 and dy -3, so 2 + 0 - 2 = 0;
// the centre gives 0 - 3 - 2 = -5.
float RoundBox(float x, float y, float halfWidth, float halfHeight, float corner) {
  const float dx = std::abs(x) - halfWidth + corner, dy = std::abs(y) - halfHeight + corner;
  return std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) + std::min(std::max(dx, dy), 0.0f) - corner;
}

// --- Gold ---

// Grey turns over: paper is the blue-black sheet, ink the brightest gold.
static Color GoldOf(float light) {
  static constexpr Color kSteps[] = {InkColor(0xF0DBA8), InkColor(0xD8BA7E), InkColor(0x9C875F),
                                     InkColor(0x5B5654), InkColor(0x2E3344), InkColor(0x161A28)};
  constexpr float kPaper = 0.93f; // a brighter card lies on it, and catches more light
  // Above kPaper the scale folds back: 0.93 stays 0.93, but 1 becomes 2.139 - 1.3 = 0.839, a step
  // nearer to gold. Both branches meet at kPaper, so there is no jump.
  const float dark = light > kPaper ? 2.3f * kPaper - 1.3f * light : light;
  const float at = std::clamp(dark, 0.0f, 1.0f) * (std::size(kSteps) - 1);
  // The cap keeps step + 1 inside the table. A light of 0.5 gives at = 2.5: step 2, mixed half and
  // half with step 3.
  const size_t step = std::min(static_cast<size_t>(at), std::size(kSteps) - 2);
  const float part = at - static_cast<float>(step);
  const Color &from = kSteps[step], &to = kSteps[step + 1];
  return {std::lerp(from.r, to.r, part), std::lerp(from.g, to.g, part), std::lerp(from.b, to.b, part), 1};
}

Color InGold(Color color) {
  // Pure white passes through untouched, so highlights such as the one on Rod stay white instead
  // of turning into the tone of the sheet.
  if (color.r == 1 && color.g == 1 && color.b == 1) return color;
  const float light = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
  const float hue = std::max({color.r, color.g, color.b}) - std::min({color.r, color.g, color.b});
  const Color gold = GoldOf(light);
  // Greys, whose channels differ by less than 0.12, go wholly to gold; from 0.3 on a colour keeps
  // its own hue. pale picks out light colours with little tint, which would glare on the dark
  // sheet.
  const float kept = Smooth(0.12f, 0.3f, hue), pale = Smooth(0.6f, 0.9f, light) * (1 - Smooth(0.4f, 0.6f, hue));
  // A factor that brings the colour's light into 0.46 to 0.6, or towards 0.24 if it is pale. A
  // light of 0.3 is scaled by 0.46 / 0.3, about 1.53. The floor of 0.01 keeps black from dividing
  // by zero.
  const float bright = std::lerp(std::clamp(light, 0.46f, 0.6f), 0.24f, pale) / std::max(light, 0.01f);
  const auto mix = [=](float from, float own) { return std::lerp(from, std::min(own * bright, 1.0f), kept); };
  return {mix(gold.r, color.r), mix(gold.g, color.g), mix(gold.b, color.b), color.a};
}

// --- Laying colour ---

static Color Over(Color below, Color above, float cover) {
  // Colours are stored without their alpha multiplied in, so the mix is divided by the summed
  // alpha. Half-transparent ink at half cover has alpha 0.25; on opaque paper rest is 0.75 and the
  // sum stays 1.
  const float alpha = above.a * cover, rest = below.a * (1 - alpha), sum = alpha + rest;
  if (sum <= 0) return below;
  const auto mix = [&](float from, float to) { return (to * alpha + from * rest) / sum; };
  return {mix(below.r, above.r), mix(below.g, above.g), mix(below.b, above.b), sum};
}

// Lays one colour on both sheets, the plain and the gold, with the same cover, so their shapes
// always match. The area is clipped to the canvas first, so coverage is asked only about the
// centres of real pixels; Mountains relies on this for its index.
void InkCanvas::Wash(Rect area, Color color, const Coverage& coverage) {
  const int left = std::max(0, static_cast<int>(area.x)), top = std::max(0, static_cast<int>(area.y));
  const int right = std::min(m_width, static_cast<int>(std::ceil(area.x + area.width)));
  const int bottom = std::min(m_height, static_cast<int>(std::ceil(area.y + area.height)));
  const Color gold = m_colorsStay ? color : InGold(color);
  for (int y = top; y < bottom; y++)
    for (int x = left; x < right; x++) {
      const float cover = coverage(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f);
      if (cover <= 0) continue;
      const auto at = static_cast<size_t>(y * m_width + x);
      m_pixels[at] = Over(m_pixels[at], color, std::min(cover, 1.0f));
      m_gold[at] = Over(m_gold[at], gold, std::min(cover, 1.0f));
    }
}

// Replaces what was there, alpha included, rather than blending over it.
void InkCanvas::Fill(Color color) {
  std::ranges::fill(m_pixels, color);
  std::ranges::fill(m_gold, m_colorsStay ? color : InGold(color));
}

// --- Brush ---

// Between b and c, on a smooth way from a to d.
static float Curve(float a, float b, float c, float d, float t) {
  // Gives b at t = 0 and c at t = 1. The slope at b is (c - a) / 2, which the preceding piece also
  // has at its end, so pieces join without a kink.
  return b + t * ((c - a) + t * ((2 * a - 5 * b + 4 * c - d) + t * (3 * (b - c) + d - a))) / 2;
}

// A smooth way through the points.
static std::vector<BrushPoint> Bend(const std::vector<BrushPoint>& points) {
  // The end points stand in for their own missing neighbours. Three points make 2 * 10 + 1 = 21.
  constexpr int kSteps = 10;
  std::vector<BrushPoint> way;
  for (size_t i = 0; i + 1 < points.size(); i++) {
    const BrushPoint &a = points[i ? i - 1 : 0], &b = points[i], &c = points[i + 1];
    const BrushPoint& d = points[std::min(i + 2, points.size() - 1)];
    for (int step = 0; step < kSteps; step++) {
      const float t = static_cast<float>(step) / kSteps;
      // The radius runs straight between points, because Curve can swing past its ends and might
      // push a thin tip below zero.
      way.push_back({Curve(a.x, b.x, c.x, d.x, t), Curve(a.y, b.y, c.y, d.y, t), std::lerp(b.radius, c.radius, t)});
    }
  }
  // The steps stop at t = 0.9, so the last point is added here. This needs at least one point.
  way.push_back(points.back());
  return way;
}

// Finds for each pixel the nearest part of the bent way, then roughens the edge and dries the ink
// from there. A single point leaves no part to measure against and paints nothing.
void InkCanvas::Stroke(const std::vector<BrushPoint>& points, Color color, float dry) {
  const std::vector<BrushPoint> way = Bend(points);
  Rect area{1e9f, 1e9f, 0, 0};
  float right = 0, bottom = 0, widest = 0, length = 0;
  for (size_t i = 0; i < way.size(); i++) {
    // Leaves room for the ragged, softened edge, which would otherwise be cut off straight.
    const float reach = way[i].radius * 1.3f + 2;
    area.x = std::min(area.x, way[i].x - reach);
    area.y = std::min(area.y, way[i].y - reach);
    right = std::max(right, way[i].x + reach);
    bottom = std::max(bottom, way[i].y + reach);
    widest = std::max(widest, way[i].radius);
    if (i) length += std::hypot(way[i].x - way[i - 1].x, way[i].y - way[i - 1].y);
  }
  area.width = right - area.x;
  area.height = bottom - area.y;
  // Taken from the starting point, so strokes in different places get different grain, yet the
  // same stroke comes out the same again.
  const float seed = points.front().x * 3.7f + points.front().y * 1.3f;

  // Each pixel asks for each part of the way, and std::hypot takes three times as long.
  const auto distance = [](float x, float y) { return std::sqrt(x * x + y * y); };
  const float ragged = widest * 0.22f; // the edge
  Wash(area, color, [&](float x, float y) {
    float nearest = 1e9f, along = 0, side = 0, gone = 0;
    for (size_t i = 0; i + 1 < way.size(); i++) {
      const BrushPoint &a = way[i], &b = way[i + 1];
      // The floor keeps two coinciding points from dividing by zero.
      const float dx = b.x - a.x, dy = b.y - a.y, step = std::max(distance(dx, dy), 1e-4f);
      const float t = std::clamp(((x - a.x) * dx + (y - a.y) * dy) / (step * step), 0.0f, 1.0f);
      // Distance to the brush's edge, not to its middle line: negative within the stroke, with the
      // radius tapering between a and b.
      const float away = distance(x - a.x - dx * t, y - a.y - dy * t) - std::lerp(a.radius, b.radius, t);
      if (away < nearest) {
        nearest = away;
        along = gone + step * t;
        // Position across the stroke, about -1 to 1 from edge to edge, so the hairs draw together
        // where the brush narrows. The floor of 0.5 tames it at thin tips.
        side = ((x - a.x) * dy - (y - a.y) * dx) / step / std::max(std::lerp(a.radius, b.radius, t), 0.5f);
      }
      gone += step;
    }
    // The noise moves the edge by at most ragged / 2 and the soft rim adds 0.7, so beyond that the
    // cover is 0 and the costly noise can be skipped. A widest radius of 10 gives 1.1 + 0.7 = 1.8.
    if (nearest > ragged / 2 + 0.7f) return 0.0f;
    const float edge = (Cloud(x * 0.18f + seed, y * 0.18f, 2) - 0.5f) * ragged;
    float cover = 1 - Smooth(-0.7f, 0.7f, nearest + edge);
    if (cover <= 0) return 0.0f;
    if (dry > 0) { // hairs of the brush that have run out of ink
      // The noise changes slowly along the stroke and quickly across it, which draws it out into
      // long streaks.
      const float hair = Noise(along * 0.035f + seed, side * 9 + seed) * 0.7f + Noise(along * 0.3f, side * 19) * 0.3f;
      // Thirst grows from a quarter of dry at the start to all of it at the end: with dry 0.4,
      // from 0.1 to 0.4. Hairs lower than that by 0.2 vanish.
      const float thirst = dry * (0.25f + 0.75f * along / std::max(length, 1.0f));
      cover *= Smooth(thirst - 0.2f, thirst + 0.05f, hair);
    }
    return cover * (0.86f + 0.14f * Noise(x * 0.09f + seed, y * 0.09f));
  });
}

// --- Filled shapes ---

static std::vector<Vector2> BendAround(const std::vector<Vector2>& points) {
  constexpr int kSteps = 8;
  std::vector<Vector2> way;
  const size_t count = points.size();
  for (size_t i = 0; i < count; i++) {
    // The indices wrap round to close the outline; count is added before taking 1 away because
    // size_t cannot go below zero. The first point is not repeated at the end, as DepthIn joins
    // last to first itself.
    const Vector2 &a = points[(i + count - 1) % count], &b = points[i], &c = points[(i + 1) % count];
    const Vector2& d = points[(i + 2) % count];
    for (int step = 0; step < kSteps; step++) {
      const float t = static_cast<float>(step) / kSteps;
      way.push_back({Curve(a.x, b.x, c.x, d.x, t), Curve(a.y, b.y, c.y, d.y, t)});
    }
  }
  return way;
}

// How far a point lies inside a shape; negative outside.
static float DepthIn(const std::vector<Vector2>& shape, float x, float y) {
  float nearest = 1e9f;
  bool inside = false;
  for (size_t i = 0; i < shape.size(); i++) {
    const Vector2 &a = shape[i], &b = shape[(i + 1) % shape.size()];
    // An odd number of edges crossed to the right means inside. The unequal comparison counts a
    // shared corner once and rules out level edges, so b.y - a.y is never 0 in the division.
    if ((a.y > y) != (b.y > y) && x < (b.x - a.x) * (y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    // This is the squared length, as the projection below needs; the floor covers coinciding
    // corners.
    const float dx = b.x - a.x, dy = b.y - a.y, length = std::max(dx * dx + dy * dy, 1e-6f);
    const float along = std::clamp(((x - a.x) * dx + (y - a.y) * dy) / length, 0.0f, 1.0f);
    nearest = std::min(nearest, std::hypot(x - a.x - dx * along, y - a.y - dy * along));
  }
  return inside ? nearest : -nearest;
}

// Needs at least one corner, since the bounds are taken from them. The margin of 3 holds the soft
// edge.
void InkCanvas::Shape(const std::vector<Vector2>& corners, Color color, float pool, Corners kind) {
  const std::vector<Vector2> shape = kind == Round ? BendAround(corners) : corners;
  const auto [left, right] = std::ranges::minmax(shape, {}, &Vector2::x);
  const auto [top, bottom] = std::ranges::minmax(shape, {}, &Vector2::y);
  Wash({left.x - 3, top.y - 3, right.x - left.x + 6, bottom.y - top.y + 6}, color, [&](float x, float y) {
    const float depth = DepthIn(shape, x, y), cover = Smooth(-0.7f, 0.7f, depth);
    if (cover <= 0) return 0.0f;
    // A pool of 0 gives an even, cloudy wash, and 1 gathers the ink at the rim: 1.6 at the edge,
    // capped to 1, about 0.97 at depth 4, and down towards 0.6 deep inside.
    const float even = 0.82f + 0.3f * Cloud(x * 0.05f, y * 0.05f, 3), rim = 0.6f + std::exp(-depth / 4);
    return cover * std::min(1.0f, std::lerp(even, rim, pool));
  });
}

// --- Mountains ---

void InkCanvas::Mountains(float top, float height, float roughness, Color ink, Color mist, float seed, float joint) {
  const auto width = static_cast<float>(m_width);
  const auto joined = [=](float x, const auto& value) {
    // Over the last joint pixels the value fades into the one a full width earlier, so the right
    // edge runs on into column 0 when the picture repeats. At width 1000 and joint 100, x = 950
    // mixes the values at 950 and -50 equally.
    const float part = joint > 0 ? Smooth(width - joint, width, x) : 0;
    return part > 0 ? std::lerp(value(x), value(x - width), part) : value(x);
  };
  std::vector<float> ridge(static_cast<size_t>(m_width));
  for (int x = 0; x < m_width; x++) {
    ridge[static_cast<size_t>(x)] = joined(static_cast<float>(x), [=](float along) {
      const float at = along / 720 * roughness + seed;
      // A cloud value of 0.5 gives 1 and puts the ridge at top; 0 or 1 gives 0 and puts it a full
      // height lower. The stone adds up to 0.08 of the height either way, which the area below
      // allows for.
      const float peaks = 1 - std::abs(2 * Cloud(at, seed, 2) - 1); // sharp where the noise turns
      const float stone = Cloud(at * 9, seed * 3, 3) - 0.5f;
      return top + height * (1 - peaks * peaks) + stone * height * 0.16f;
    });
  }
  const auto below = [&](float x, float y) { return y - ridge[static_cast<size_t>(x)]; };
  const Rect area{0, top - height * 0.2f, static_cast<float>(m_width), static_cast<float>(m_height)};
  // The mist goes down first, over whatever lies below the ridge, so that the ink then fades into
  // it and not into what was painted before.
  Wash(area, mist, [&](float x, float y) { return Smooth(-0.5f, 1, below(x, y)); });
  Wash(area, ink, [&](float x, float y) {
    const float depth = below(x, y);
    if (depth < -1) return 0.0f;
    // Folds run down the slopes, and the wash thins out on its way into the mist.
    const float folds =
        joined(x, [=](float at) { return Cloud(at * 0.02f + depth * 0.012f + seed * 7, depth * 0.004f + seed, 4); });
    // Falls to about 0.37 at 0.62 of the height: 62 pixels down for a height of 100. Holding depth
    // at 0 or more keeps the strength from exceeding 1 just above the ridge.
    const float fade = std::exp(-std::max(depth, 0.0f) / (height * 0.62f));
    const float rim = std::exp(-std::max(depth, 0.0f) / 5) * 0.35f;
    return Smooth(-0.8f, 0.8f, depth) * fade * (0.25f + 0.75f * Smooth(0.3f, 0.72f, folds) + rim);
  });
}

// --- Results ---

void InkCanvas::Paste(const InkCanvas& other, int x, int y) {
  // Nothing is clipped here, unlike in Wash: the other canvas must fit wholly inside this one at x
  // and y.
  for (int row = 0; row < other.m_height; row++)
    for (int column = 0; column < other.m_width; column++) {
      const auto to = static_cast<size_t>((y + row) * m_width + x + column),
                 from = static_cast<size_t>(row * other.m_width + column);
      m_pixels[to] = Over(m_pixels[to], other.m_pixels[from], 1);
      m_gold[to] = Over(m_gold[to], other.m_gold[from], 1);
    }
}

Picture InkCanvas::ToPicture() const { return ToPicture(m_pixels); }
Picture InkCanvas::ToGoldPicture() const { return ToPicture(m_gold); }

Picture InkCanvas::ToPicture(const Pixels& pixels) const {
  Picture picture{m_width, m_height, {}};
  picture.pixels.reserve(pixels.size());
  // Clamps before scaling, so a part cannot spill into its neighbour's bits, and adds 0.5 to
  // round: 0.5 becomes 128. The bytes are packed with alpha highest, then red, green and blue.
  const auto byte = [](float part) { return static_cast<uint32_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
  for (const Color& pixel : pixels)
    picture.pixels.push_back(byte(pixel.a) << 24 | byte(pixel.r) << 16 | byte(pixel.g) << 8 | byte(pixel.b));
  return picture;
}

// --- Shapes that many sprites have ---

Rect Whole(const InkCanvas& canvas) {
  return {0, 0, static_cast<float>(canvas.Width()), static_cast<float>(canvas.Height())};
}

void Block(InkCanvas& canvas, Rect at, float corner, Color color, float soft) {
  // The area grows by soft because the edge fades on both sides of the outline, with half cover on
  // the line itself. soft must be above 0, as Smooth divides by its span.
  canvas.Wash({at.x - soft, at.y - soft, at.width + 2 * soft, at.height + 2 * soft}, color, [=](float x, float y) {
    return 1 - Smooth(-soft, soft,
                      RoundBox(x - at.x - at.width / 2, y - at.y - at.height / 2, at.width / 2, at.height / 2, corner));
  });
}

void Disc(InkCanvas& canvas, Vector2 middle, float radius, Color color, float soft) {
  const float reach = radius + soft;
  canvas.Wash({middle.x - reach, middle.y - reach, 2 * reach, 2 * reach}, color, [=](float x, float y) {
    // With radius 10 and soft 2, cover is full up to 8, half at 10 and gone at 12.
    return 1 - Smooth(radius - soft, reach, std::hypot(x - middle.x, y - middle.y));
  });
}

void Rod(InkCanvas& canvas, Rect at, Color color, float shade) {
  const Color ink = InkColor(0x2B2624);
  // The larger dark block comes first, so that the body laid over it leaves 1.4 pixels showing as
  // an outline.
  Block(canvas, {at.x - 1.4f, at.y - 1.4f, at.width + 2.8f, at.height + 2.8f}, 4, ink);
  const bool stands = at.height > at.width;
  // Runs from 0 to 1 over the narrow side, so the shading follows the rod's roundness whether it
  // stands or lies. A square counts as lying.
  const auto across = [=](float x, float y) { return stands ? (x - at.x) / at.width : (y - at.y) / at.height; };
  canvas.Wash(at, color, [](float, float) { return 1.0f; });
  canvas.Wash(at, Thin(ink, shade), [=](float x, float y) { return Smooth(0.35f, 1, across(x, y)); });
  // The gleam is strongest at 0.26 of the way across and gone 0.14 to either side, at 0.12 and
  // 0.4.
  canvas.Wash(at, {1, 1, 1, 0.3f},
              [=](float x, float y) { return 1 - Smooth(0, 0.14f, std::abs(across(x, y) - 0.26f)); });
}

} // namespace orvane
