// How shapes are rounded, washed and outlined.
#include "tools/make/icons/icon_painter.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr Color kPaper{0.965f, 0.933f, 0.867f}, kInk{0.169f, 0.149f, 0.141f};
static constexpr float kOutline = 1.3f; // units
static constexpr float kMargin = 3;     // what the outlines need around the shapes

// Shapes are given on a field of 100 by 100 units whatever the number of pixels; m_unit is the
// pixels per unit. The picture starts fully transparent, and the seed shifts the noise so that
// icons differ in their grain.
IconPainter::IconPainter(int pixels, float seed)
    : m_pixels(pixels), m_unit(static_cast<float>(pixels) / 100), m_seed(seed),
      m_colors(static_cast<size_t>(pixels) * static_cast<size_t>(pixels), {0, 0, 0, 0}) {}

void IconPainter::Place(Vector2 at, float degrees, float size) {
  const float turn = degrees * 0.0174533f;
  // The shrink and shift of FitIn are worked in at this moment, so FitIn must be called before
  // Place to have an effect on it.
  m_at = at * m_shrink + m_shift;
  // The turned x axis, with the scale as its length. ToIcon gets the second axis from it, and Band
  // reads the scale back out of it.
  m_along = Vector2{std::cos(turn), std::sin(turn)} * (size * m_shrink);
}

bool IconPainter::IsCut() const {
  // Looks at the bare shapes as gathered by Lay, without their outlines, hence the margin. What is
  // painted after Tile is not counted.
  return std::min(m_reach.x, m_reach.y) < kMargin ||
         std::max(m_reach.x + m_reach.width, m_reach.y + m_reach.height) > 100 - kMargin;
}

void IconPainter::FitIn(Rect area) {
  constexpr float kRoom = 100 - 2 * kMargin;
  // Only ever shrinks, because of the 1. An area 120 wide gets 94 / 120, about 0.78.
  m_shrink = std::min({1.f, kRoom / area.width, kRoom / area.height});
  const auto shift = [this](float from, float size) {
    const float is = 50 + (from - 50) * m_shrink; // shrunk about the middle
    // Moves the area just far enough to lie within the margins; one that already does gets a shift
    // of 0. From -10 to 110 the shift is about 10.8, which brings the ends to 3 and 97. The inner
    // max keeps the upper limit from falling below the lower one.
    return std::clamp(is, kMargin, std::max(kMargin, 100 - kMargin - size * m_shrink)) - from * m_shrink;
  };
  m_shift = {shift(area.x, area.width), shift(area.y, area.height)};
}

Vector2 IconPainter::ToIcon(Vector2 point) const {
  // Mirrored before the turn, so a shape flips about its own axis and not about the icon's.
  if (m_mirrored) point.x = -point.x;
  return m_at + m_along * point.x + Vector2{-m_along.y, m_along.x} * point.y;
}

void IconPainter::Over(size_t pixel, Color color, float cover) {
  // After Tile, paint reaches only as far as the tile does.
  if (m_ground) cover *= (*m_ground)[pixel];
  Color& below = m_colors[pixel];
  const float rest = 1 - cover;
  // The stored colours are already multiplied by their alpha, so the new one is weighted by its
  // cover alone and its own alpha is not read. ToPicture divides again.
  below = {below.r * rest + color.r * cover, below.g * rest + color.g * cover, below.b * rest + color.b * cover,
           below.a * rest + cover};
}

// A pigment lies on paper thick or thin: 1 is its own colour.
static Color Wash(Color pigment, float density) {
  const auto part = [density](float color, float paper) {
    // Density 0 is bare paper, 1 the pigment, and 2 applies it twice: a channel at half the
    // paper's value falls to a quarter. The floor of 0.02 lets a channel of 0 still fade gradually
    // towards the paper.
    return paper * std::pow(std::max(color, 0.02f) / paper, std::max(density, 0.f));
  };
  return {part(pigment.r, kPaper.r), part(pigment.g, kPaper.g), part(pigment.b, kPaper.b)};
}

// Three steps of density, the light from the upper left; a wet rim where two meet.
Color IconPainter::Tone(const IconPaint& paint, const Touch& touch, Vector2 at) const {
  float density = 0.66f;
  if (paint.form == IconPaint::Flat) {
    density += 0.3f;
  } else {
    // The slant holds the sideways parts of a direction of length 1, and this is the part towards
    // the viewer. The max guards the root against slants longer than 1.
    const float toViewer = std::sqrt(std::max(0.f, 1 - touch.slant.SqrLength()));
    const float wave = (Cloud(at.x * 0.09f + m_seed, at.y * 0.09f + 7, 2) - 0.5f) * 0.16f;
    // y runs down, so the negative factors put the light at the upper left. A surface facing the
    // viewer gets about 0.79, which is the lightest step.
    const float light = 0.5f + 0.5f * (-0.52f * touch.slant.x - 0.62f * touch.slant.y + 0.58f * toViewer) + wave;
    // Narrow ramps instead of a smooth change give the steps: about 0.66 in the light, 1.06 in
    // half shade and 1.61 in the dark. The next line adds the wet rim around 0.67.
    density += 0.4f * (1 - Smooth(0.66f, 0.70f, light)) + 0.55f * (1 - Smooth(0.36f, 0.41f, light));
    density += 0.14f * Smooth(0.62f, 0.67f, light) * (1 - Smooth(0.67f, 0.74f, light));
    if (paint.glossy) density *= 1 - 0.7f * Smooth(0.90f, 0.95f, light);
  }
  density *= 1 + (Cloud(at.x * 0.33f + 3, at.y * 0.33f + m_seed, 2) - 0.5f) * 0.4f;
  return Wash(paint.color, density);
}

template <class TouchAt> void IconPainter::Lay(Rect bounds, const IconPaint& paint, const TouchAt& touchAt) {
  // Gathered for IsCut only while there is no tile, since a tile cuts shapes off at its own edge.
  if (!m_ground) m_reach = Union(m_reach, bounds);
  const auto pixel = [this](float units) { return std::clamp(static_cast<int>(units * m_unit), 0, m_pixels); };
  // Room for the outline and the wobble outside the bounds; without it the lines would be clipped
  // straight.
  constexpr float kAround = kOutline + 2;
  const int right = pixel(bounds.x + bounds.width + kAround + 1),
            bottom = pixel(bounds.y + bounds.height + kAround + 1);
  for (int y = pixel(bounds.y - kAround); y < bottom; y++)
    for (int x = pixel(bounds.x - kAround); x < right; x++) {
      const Vector2 at{(static_cast<float>(x) + 0.5f) / m_unit, (static_cast<float>(y) + 0.5f) / m_unit};
      Touch touch = touchAt(at);
      // Distances are negative inside. The wobble comes before both cover and line, so that colour
      // and outline follow the same uneven edge.
      touch.distance += (Cloud(at.x * 0.16f + m_seed, at.y * 0.16f, 2) - 0.5f) * 0.9f;
      const size_t index = static_cast<size_t>(y) * static_cast<size_t>(m_pixels) + static_cast<size_t>(x);
      // Fades over one pixel: on the edge itself the cover is 0.5.
      const float cover = std::clamp(0.5f - touch.distance * m_unit, 0.f, 1.f);
      if (cover > 0) Over(index, Tone(paint, touch, at), cover);
      if (!paint.outlined) continue;
      // The line swells away from the light.
      const float swell = 0.35f * std::max(0.f, touch.slant.x * 0.5f + touch.slant.y * 0.6f);
      const float width = kOutline * (0.62f + 0.55f * Noise(at.x * 0.11f + m_seed, at.y * 0.11f) + swell);
      const float line = std::clamp(0.5f + (width / 2 - std::abs(touch.distance)) * m_unit, 0.f, 1.f);
      if (line > 0) Over(index, kInk, line * 0.93f);
    }
}

// --- Curves ---

static float Between(float before, float from, float to, float after, float t) {
  // A Catmull-Rom curve: t of 0 gives from, 1 gives to, and the direction at each follows from the
  // points on either side of it.
  return from +
         t * ((to - before) + t * ((2 * before - 5 * from + 4 * to - after) + t * (3 * (from - to) + after - before))) /
             2;
}

// A smooth line through the points; a point said twice is a corner.
static std::vector<BrushPoint> Curve(const std::vector<BrushPoint>& points, bool closed) {
  constexpr int kSteps = 6;
  const int count = static_cast<int>(points.size());
  if (count < 3) return points;
  const auto at = [&](int i) {
    // A closed line wraps round, and count is added because i can be -1. An open one repeats its
    // end points instead.
    return points[static_cast<size_t>(closed ? (i + count) % count : std::clamp(i, 0, count - 1))];
  };
  std::vector<BrushPoint> curve;
  for (int i = 0; i < (closed ? count : count - 1); i++) {
    const BrushPoint a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
    // The doubled point gives a span without length, which is skipped. The spans beside it see the
    // same point twice as their neighbour, so neither bends towards the other side and the corner
    // stays.
    if (b.x == c.x && b.y == c.y) continue;
    for (int step = 0; step < kSteps; step++) {
      const float t = static_cast<float>(step) / kSteps;
      curve.push_back(
          {Between(a.x, b.x, c.x, d.x, t), Between(a.y, b.y, c.y, d.y, t), std::lerp(b.radius, c.radius, t)});
    }
  }
  // Each span leaves out its end, because the next one starts there; an open line needs its last
  // point added. Four points thus become 3 * 6 + 1 = 19.
  if (!closed) curve.push_back(points.back());
  return curve;
}

static Rect BoundsOf(const std::vector<BrushPoint>& points) {
  // Without points these limits would give a nonsensical area, so both callers leave first when
  // there are too few.
  Vector2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
  for (const BrushPoint& p : points) {
    low = {std::min(low.x, p.x - p.radius), std::min(low.y, p.y - p.radius)};
    high = {std::max(high.x, p.x + p.radius), std::max(high.y, p.y + p.radius)};
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

static Vector2 AtMost(Vector2 vector, float length) {
  const float is = vector.Length();
  return is > length ? vector * (length / is) : vector;
}

// The nearest place on the line from a to b, as a share of it.
static float NearestOn(Vector2 at, Vector2 a, Vector2 b) {
  const Vector2 way = b - a, from = at - a;
  // Held between 0 and 1, so beyond the ends the nearest place is the end itself. The small
  // minimum avoids a division by 0 when a and b are the same.
  return std::clamp((from.x * way.x + from.y * way.y) / std::max(1e-6f, way.SqrLength()), 0.f, 1.f);
}

// --- Shapes ---

void IconPainter::Area(std::vector<Vector2> corners, const IconPaint& paint, InkCanvas::Corners kind) {
  std::vector<BrushPoint> outline;
  for (Vector2 corner : corners) {
    const Vector2 at = ToIcon(corner);
    outline.push_back({at.x, at.y, 0});
  }
  if (kind == InkCanvas::Round) outline = Curve(outline, true);
  if (outline.size() < 3) return;
  const Rect bounds = BoundsOf(outline);
  const Vector2 middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
  // How far the rounding reaches in from the edge: a third or so of the smaller side, but 2 to 12
  // units.
  const float rounded = std::clamp(std::min(bounds.width, bounds.height) * 0.35f, 2.f, 12.f);
  Lay(bounds, paint, [&](Vector2 at) {
    float nearest = 1e9f;
    Vector2 toEdge;
    bool inside = false;
    for (size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
      const Vector2 a{outline[j].x, outline[j].y}, b{outline[i].x, outline[i].y};
      const Vector2 away = at - (a + (b - a) * NearestOn(at, a, b));
      if (away.SqrLength() < nearest) nearest = away.SqrLength(), toEdge = away;
      // Each side that a ray to the right crosses flips the answer, so an odd number means inside.
      // The first test lets through only sides whose ends differ in height, so the division has no
      // 0 below it.
      if ((b.y > at.y) != (a.y > at.y) && at.x < (a.x - b.x) * (at.y - b.y) / (a.y - b.y) + b.x) inside = !inside;
    }
    const float distance = std::sqrt(nearest) * (inside ? -1.f : 1.f);
    // Steep near the edge, and the whole a little round.
    const float edge = std::clamp(1 + distance / rounded, 0.f, 1.f);
    // toEdge points from the edge to the place, which is inwards for a place inside; the sign
    // turns it outwards.
    const Vector2 out = toEdge * ((inside ? -1.f : 1.f) / std::max(std::sqrt(nearest), 1e-4f));
    const Vector2 whole{(at.x - middle.x) / (bounds.width / 2 + 0.1f), (at.y - middle.y) / (bounds.height / 2 + 0.1f)};
    return Touch{distance, AtMost(out * (edge * edge * 0.75f) + whole * 0.5f, 0.98f)};
  });
}

void IconPainter::Band(std::vector<BrushPoint> points, const IconPaint& paint) {
  const float size = m_along.Length();
  for (BrushPoint& point : points) {
    const Vector2 at = ToIcon({point.x, point.y});
    // The radii take the scale of Place as well, or a small copy would have thick bands.
    point = {at.x, at.y, point.radius * size};
  }
  points = Curve(points, false);
  if (points.size() < 2) return;
  Lay(BoundsOf(points), paint, [&](Vector2 at) {
    Touch touch{1e9f, {}};
    for (size_t i = 0; i + 1 < points.size(); i++) {
      const Vector2 a{points[i].x, points[i].y}, b{points[i + 1].x, points[i + 1].y};
      const float share = NearestOn(at, a, b), radius = std::lerp(points[i].radius, points[i + 1].radius, share);
      const Vector2 away = at - (a + (b - a) * share);
      const float distance = away.Length() - radius;
      if (distance >= touch.distance) continue;
      // The slant is 0 on the middle line and about 1 at the edge, like a round rod.
      touch = {distance, away * (1 / std::max(radius, 0.3f))};
      if (paint.form == IconPaint::Ridge) {
        const Vector2 way = (b - a) * (1 / std::max((b - a).Length(), 1e-4f));
        // A ridge has the same slant all over one half and the opposite one on the other, so two
        // flat faces meet along the middle line. The sign tells on which side the place lies.
        touch.slant = Vector2{way.y, -way.x} * (away.x * way.y - away.y * way.x > 0 ? 0.62f : -0.62f);
      }
    }
    touch.slant = AtMost(touch.slant, 0.97f);
    return touch;
  });
}

void IconPainter::Oval(Vector2 middle, Vector2 radius, const IconPaint& paint) {
  std::vector<Vector2> corners;
  for (int i = 0; i < 28; i++) {
    const float turn = static_cast<float>(i) * 6.28319f / 28;
    corners.push_back(middle + Vector2{std::cos(turn) * radius.x, std::sin(turn) * radius.y});
  }
  // Sharp, since 28 corners are round enough and a curve through them would only add points to
  // measure.
  Area(std::move(corners), paint, InkCanvas::Sharp);
}

void IconPainter::Ring(Vector2 middle, float radius, float width, const IconPaint& paint) {
  std::vector<BrushPoint> points;
  // Runs to 24 inclusive, so that the last point falls on the first and the open band closes. The
  // width acts as a brush radius, so the ring is twice as thick.
  for (int i = 0; i <= 24; i++) {
    const float turn = static_cast<float>(i) * 6.28319f / 24 + 0.6f;
    points.push_back({middle.x + std::cos(turn) * radius, middle.y + std::sin(turn) * radius, width});
  }
  Band(std::move(points), paint);
}

void IconPainter::Tile(Color color) {
  std::vector<float> ground(m_colors.size());
  for (size_t i = 0; i < ground.size(); i++) {
    const auto side = static_cast<size_t>(m_pixels);
    const float x = (static_cast<float>(i % side) + 0.5f) / m_unit, y = (static_cast<float>(i / side) + 0.5f) / m_unit;
    // A square from 2 to 98 with corners rounded by 10, as a share of cover for each pixel.
    ground[i] = std::clamp(0.5f - RoundBox(x - 50, y - 50, 48, 48, 10) * m_unit, 0.f, 1.f);
    const float out = std::hypot(x - 50, y - 50) / 62;
    const float density = 0.58f + 0.75f * out * out + 0.5f * (Cloud(x * 0.05f + m_seed, y * 0.05f, 2) - 0.5f);
    if (ground[i] > 0) Over(i, Wash(color, density), ground[i]);
  }
  // Set only after the loop, since Over would otherwise limit the tile by itself. Call Tile before
  // the shapes that should lie on it, as it paints over what is there.
  m_ground = std::move(ground);
}

void IconPainter::Rim() {
  constexpr float kWidth = 0.9f;
  const float radius = kWidth * m_unit;
  const int reach = static_cast<int>(radius + 1.5f);
  const auto side = static_cast<size_t>(m_pixels);
  // Reads from a copy, or the new rim would count as shape and spread from pixel to pixel.
  const std::vector<Color> before = m_colors;
  for (int y = 0; y < m_pixels; y++)
    for (int x = 0; x < m_pixels; x++) {
      Color& pixel = m_colors[static_cast<size_t>(y) * side + static_cast<size_t>(x)];
      float line = 0;
      for (int v = std::max(0, y - reach); v <= std::min(m_pixels - 1, y + reach); v++)
        for (int u = std::max(0, x - reach); u <= std::min(m_pixels - 1, x + reach); u++) {
          const float there = before[static_cast<size_t>(v) * side + static_cast<size_t>(u)].a;
          const float distance = std::hypot(static_cast<float>(u - x), static_cast<float>(v - y));
          if (there > 0.5f) line = std::max(line, there * std::clamp(radius + 0.5f - distance, 0.f, 1.f));
        }
      // Fills only what is still transparent, so the rim lies behind the shapes: a pixel with an
      // alpha of 1 doesn't change.
      const float added = line * 0.95f * (1 - pixel.a);
      pixel = {pixel.r + kInk.r * added, pixel.g + kInk.g * added, pixel.b + kInk.b * added, pixel.a + added};
    }
}

// What cannot be seen has the ink's colour, or small copies would have pale edges.
Picture IconPainter::ToPicture() const {
  Picture picture{m_pixels, m_pixels, {}};
  for (const Color& color : m_colors) {
    const auto part = [&](float value, float ink) {
      const float plain = color.a > 0.004f ? value / color.a : ink;
      return static_cast<uint32_t>(std::clamp(plain, 0.f, 1.f) * 255 + 0.5f);
    };
    const auto alpha = static_cast<uint32_t>(std::clamp(color.a, 0.f, 1.f) * 255 + 0.5f);
    // Packed with alpha in the highest byte, then red, green and blue, no longer multiplied by
    // alpha.
    picture.pixels.push_back(alpha << 24 | part(color.r, kInk.r) << 16 | part(color.g, kInk.g) << 8 |
                             part(color.b, kInk.b));
  }
  return picture;
}

} // namespace orvane
