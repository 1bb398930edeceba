/*
 * Paints a map as if by hand: paper, rock, floor and pools, an ink line where the rock begins,
 * then the trail and short strokes into the rock. Draw first fills a Sheet pixel by pixel through
 * PaintPlace, on several threads, and then dabs over it on one. Clouds lends the unevenness, at
 * scales and offsets that differ so that the patterns do not coincide. Places are in world units
 * with z upwards, pixels count rows downwards, and Sheet converts between the two.
 */
#include "mapgen/look/map_drawing.h"

#include "mapgen/grid2d.h"
#include "platform/drawing/paper_noise.h"

#include <algorithm>
#include <cmath>
#include <thread>

namespace orvane {

namespace {

constexpr Vector3 Rgb(uint32_t color) {
  return {static_cast<float>(color >> 16 & 0xFF), static_cast<float>(color >> 8 & 0xFF),
          static_cast<float>(color & 0xFF)};
}
constexpr Vector3 kPaper = Rgb(0xF5EDDD), kInk = Rgb(0x2B2624), kFloor = Rgb(0xFBF6E9), kEdge = Rgb(0xB9A686),
                  kPool = Rgb(0xA9C4C4), kPoolEdge = Rgb(0x6E9498), kRock = Rgb(0x6F6A62), kTrail = Rgb(0x8A6F50);

// Also runs backwards: with `from` 0.03 and `to` 0 it gives 1 at 0 and falls to 0 at 0.03.
float Smooth(float from, float to, float value) {
  const float part = std::clamp((value - from) / (to - from), 0.f, 1.f);
  return part * part * (3 - 2 * part);
}

class Sheet {
public:
  Sheet(const MapDrawing& drawing, int side)
      : m_side(side), m_unit(drawing.area.width / static_cast<float>(side)), m_area(drawing.area),
        m_pixels(static_cast<size_t>(side) * static_cast<size_t>(side), kPaper) {}

  Vector2 PlaceOf(int x, int y) const { // rows run down
    return {m_area.x + (static_cast<float>(x) + 0.5f) * m_unit,
            m_area.y + m_area.height - (static_cast<float>(y) + 0.5f) * m_unit};
  }
  Vector2 PixelOf(Vector3 place) const {
    // The inverse of PlaceOf: whole numbers are the middles of pixels, hence the half in both.
    return {(place.x - m_area.x) / m_unit - 0.5f, (m_area.y + m_area.height - place.z) / m_unit - 0.5f};
  }
  Vector3& At(int x, int y) {
    return m_pixels[static_cast<size_t>(y) * static_cast<size_t>(m_side) + static_cast<size_t>(x)];
  }

  void Dab(Vector2 at, float radius, Vector3 color, float strength) {
    const auto from = [](float value) { return std::max(0, static_cast<int>(value)); };
    const auto to = [&](float value) { return std::min(m_side - 1, static_cast<int>(value)); };
    for (int y = from(at.y - radius - 1); y <= to(at.y + radius + 1); y++)
      for (int x = from(at.x - radius - 1); x <= to(at.x + radius + 1); x++) {
        const float away = std::hypot(static_cast<float>(x) - at.x, static_cast<float>(y) - at.y);
        // The edge is soft over one pixel: a radius of 3.1 covers fully up to 2.6 and ends at 3.6.
        At(x, y) = Lerp(At(x, y), color, strength * std::clamp(radius - away + 0.5f, 0.f, 1.f));
      }
  }

  Picture ToPicture() const {
    Picture picture{m_side, m_side, {}};
    for (const Vector3& pixel : m_pixels)
      picture.pixels.push_back(0xFF000000 | static_cast<uint32_t>(pixel.x) << 16 | static_cast<uint32_t>(pixel.y) << 8 |
                               static_cast<uint32_t>(pixel.z));
    return picture;
  }
  float Unit() const { return m_unit; }

private:
  int m_side;
  float m_unit; // of the world in a pixel
  Rect m_area;
  std::vector<Vector3> m_pixels;
};

// Smooth clouds, 0 to 1, that repeat after 256.
float Clouds(Vector2 at) {
  // Made once, on the first call; C++ lets other painting threads wait until it is done.
  static const std::vector<float> noise = [] {
    const std::vector<uint8_t> all = PaintNoise(); // four kinds, of which this is the first
    std::vector<float> clouds;
    for (size_t i = 0; i < all.size(); i += 4) clouds.push_back(static_cast<float>(all[i]) / 255);
    return clouds;
  }();
  const int32_t left = WholeBelow(at.x), low = WholeBelow(at.y);
  const auto value = [&](int right, int up) {
    // The cast lets negative places wrap without a jump, as long as kNoiseSide is a power of two.
    const auto x = static_cast<uint32_t>(left + right) % kNoiseSide;
    const auto y = static_cast<uint32_t>(low + up) % kNoiseSide;
    return noise[y * kNoiseSide + x];
  };
  const float u = at.x - static_cast<float>(left), v = at.y - static_cast<float>(low);
  return std::lerp(std::lerp(value(0, 0), value(1, 0), u), std::lerp(value(0, 1), value(1, 1), u), v);
}

} // namespace

static Vector3 PaintFloor(Vector2 at, float depth, float patches) {
  const float rim = std::exp(depth * 1.1f);
  const Vector3 floor = Lerp(kFloor, kEdge, 0.22f * rim);
  const float pool = patches + (Clouds(at * 35) - 0.5f) * 0.6f;
  // Thin lines where the noise is close to 0.5, drawn out along x because y runs about five times
  // as fast, and kept well inside a pool.
  const float ripples = Smooth(0.03f, 0, std::abs(Clouds({at.x * 32, at.y * 166}) - 0.5f)) * Smooth(0.55f, 0.7f, pool);
  const Vector3 washed = Lerp(floor, kPool, 0.75f * Smooth(0.46f, 0.54f, pool) * (1 - 0.5f * ripples));
  return Lerp(washed, kPoolEdge, 0.45f * std::exp(-std::abs(pool - 0.5f) * 34));
}

// One line, pressed and lifted, and broken where the brush ran dry.
static float Contour(Vector2 at, float depth, float unit) {
  constexpr float kWidest = 0.6f;
  // Wider than the line gets, since its width stays below 0.5 or at 0.8 of a pixel; elsewhere the
  // noise need not be looked up.
  if (std::abs(depth - 0.12f) > std::max(kWidest, unit)) return 0;
  const float width = std::max(unit * 0.8f, 0.12f + 0.5f * (Clouds(at * 22 + Vector2{70, 70}) - 0.25f));
  const float dry = Smooth(0.36f, 0.46f, Clouds(at * 57 + Vector2{11, 3}));
  return (1 - Smooth(width * 0.7f, width, std::abs(depth - 0.12f))) * (0.62f + 0.38f * dry);
}

static Vector3 PaintPlace(const MapDrawing& map, Vector2 at, float clouds, float unit) {
  const float known = Smooth(0.25f, 0.75f, map.seen(at.x, at.y) + (Clouds(at * 35 + Vector2{5, 5}) - 0.5f) * 0.6f);
  const Vector3 blank = Lerp(kPaper, kEdge, (1 - known) * (0.05f + 0.1f * Smooth(0.45f, 0.7f, clouds)));
  // Leaves before depth and patches are asked, which unseen ground does not need.
  if (known <= 0) return blank;
  const float depth = map.depth(at.x, at.y) + (Clouds(at * 57 + Vector2{30, 30}) - 0.5f) * 0.7f;
  // Darkest at the edge and fading inwards, to about a twelfth of that at a depth of 4.
  const float shade = std::exp(-std::max(depth, 0.f) * 0.62f) * (0.42f + 0.5f * clouds);
  const Vector3 ground = depth < 0 ? PaintFloor(at, depth, map.patches(at.x, at.y)) : Lerp(kPaper, kRock, shade);
  return Lerp(blank, Lerp(ground, kInk, Contour(at, depth, unit)), known);
}

Picture MapDrawing::Draw(int side) const {
  Sheet sheet(*this, side);
  // With a step of four rows no two threads write the same pixel, and costly parts are shared out.
  // seen, depth and patches are called from all threads at once and must allow that.
  const auto paintRows = [&](int from, int step) {
    for (int y = from; y < side; y += step)
      for (int x = 0; x < side; x++) {
        const float clouds = Clouds({static_cast<float>(x) * 0.4f, static_cast<float>(y) * 0.4f});
        sheet.At(x, y) = PaintPlace(*this, sheet.PlaceOf(x, y), clouds, sheet.Unit());
      }
  };
  constexpr int kThreads = 4; // it is drawn while the hero walks
  std::vector<std::thread> threads;
  for (int i = 1; i < kThreads; i++) threads.emplace_back(paintRows, i, kThreads);
  paintRows(0, kThreads);
  // Dabs reach across rows, so they must wait until all rows are painted.
  for (std::thread& thread : threads) thread.join();

  constexpr float kHalfSeen = 0.5f;
  const float size = static_cast<float>(side) / 1024;
  for (const Vector3& dot : trail)
    if (seen(dot.x, dot.z) > kHalfSeen) sheet.Dab(sheet.PixelOf(dot), size * 3.1f, kTrail, 0.8f);
  for (const Vector3& at : border) {
    if (seen(at.x, at.z) < kHalfSeen) continue;
    constexpr float kStep = 0.5f;
    // The slope of depth, which points into the rock; as it is normalized, dividing by the
    // distance is needless.
    const Vector3 toRock = Vector3{depth(at.x + kStep, at.z) - depth(at.x - kStep, at.z), 0,
                                   depth(at.x, at.z + kStep) - depth(at.x, at.z - kStep)}
                               .Normalized();
    const float length = 0.6f + 1.2f * Clouds({at.x * 37, at.z * 37});
    // Dabs less than a pixel apart merge into a stroke that thins out. Its length is at most 1.8,
    // so the factor falls from 1.45 to no less than 0.52 and the radius cannot reach 0.
    for (float along = 0.25f; along < length; along += sheet.Unit() * 0.7f)
      sheet.Dab(sheet.PixelOf(at + toRock * along), size * (1.6f - along * 0.6f), kInk, 0.5f);
  }
  return sheet.ToPicture();
}

} // namespace orvane
