// The ground as a painter of maps sees it: hills in ink, water in a wash, ways left white.
#include "tools/make/ink.h"
#include "tools/make/scenery/ground.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// One hill, with a ridge that leans a little; its foot fades.
static void PaintHill(InkCanvas& canvas, Vector2 foot, float size, float lean) {
  const Vector2 top{foot.x + lean * size, foot.y - size * 0.9f}, left{foot.x - size * 0.8f, foot.y},
      right{foot.x + size * 0.85f, foot.y};
  const auto inside = [=](float x, float y) { // how far below the ridge
    const float side = x < top.x ? (x - left.x) / (top.x - left.x) : (right.x - x) / (right.x - top.x);
    return y - (foot.y + (top.y - foot.y) * std::pow(std::clamp(side, 0.f, 1.f), 1.35f));
  };
  const Rect area{left.x, top.y - 2, right.x - left.x, size + 4};
  const auto fade = [=](float y) { return 1 - Smooth(foot.y - size * 0.4f, foot.y, y); };
  canvas.Wash(area, InkColor(0xDDD5BF), [&](float x, float y) { return Smooth(-1, 1, inside(x, y)) * fade(y); });
  canvas.Wash(area, InkColor(0x6B7678), [&](float x, float y) { // the side away from the light
    const float below = inside(x, y);
    const float shade = x > top.x - (y - top.y) * 0.15f ? 0.6f : 0.18f;
    return Smooth(-1, 1, below) * (1 - Smooth(0, size * 0.7f, below)) * shade * fade(y) *
           (0.7f + 0.6f * Noise(x * 0.3f, y * 0.1f));
  });
  const Vector2 shoulder{(top.x + right.x) / 2 - size * 0.1f, top.y + size * 0.42f};
  const Vector2 slope{(top.x + left.x) / 2 + size * 0.08f, top.y + size * 0.42f};
  canvas.Stroke({{slope.x, slope.y, 0.7f}, {top.x, top.y, 1.6f}, {shoulder.x, shoulder.y, 1.2f}},
                InkColor(0x3F4A4E, 0.85f), 0.3f);
}

// Above the ways.
static float Rise(const Ground& ground, float x, float z) { return ground.Height(x, z) - ground.WayHeight(x, z); }

// In rows from north to south, so that the nearer ones hide those behind.
static void PaintHills(InkCanvas& canvas, const Ground& ground, float pace) {
  constexpr float kApart = 34;
  const auto side = static_cast<float>(canvas.Width());
  int row = 0;
  for (float y = 0; y < side + kApart; y += kApart * 0.62f, row++)
    for (float x = row % 2 ? 0 : kApart / 2; x < side + kApart; x += kApart) {
      const float drawn = Noise(x * 0.37f, y * 0.53f), other = Noise(y * 0.41f + 9, x * 0.29f);
      const Vector2 foot{x + (drawn - 0.5f) * 22, y + (other - 0.5f) * 14};
      const float height = Rise(ground, (foot.x - side / 2) * pace, (side / 2 - foot.y) * pace);
      if (height > 3.4f && drawn < 0.72f)
        PaintHill(canvas, foot, 20 + 20 * other + std::min(height, 12.f), (drawn - 0.5f) * 0.5f);
    }
}

Picture PaintMap(const Ground& ground, float side) {
  constexpr int kPixels = 640;
  InkCanvas canvas(kPixels, kPixels);
  const Rect whole{0, 0, kPixels, kPixels};
  const float pace = side / kPixels;
  const auto wash = [&](uint32_t color, const auto& coverage) { // by the place on the ground
    canvas.Wash(whole, InkColor(color), [&](float x, float y) {
      return std::clamp(coverage((x - kPixels / 2.f) * pace, (kPixels / 2.f - y) * pace), 0.f, 1.f);
    });
  };
  const auto line = [](float distance, float width) { return 1 - Smooth(width * 0.5f, width, std::fabs(distance)); };

  canvas.Fill(InkColor(0xE9DEC6));
  wash(0xA9AE9C, [](float x, float z) { return 0.5f * Cloud(x * 0.06f + 3, z * 0.06f, 3); });
  wash(0x8C9486, [&](float x, float z) { // the foot of the hills, and mist between them
    const float height = Rise(ground, x, z);
    return Smooth(0.6f, 3, height) * (0.75f - 0.4f * Smooth(3, 9, height));
  });
  PaintHills(canvas, ground, pace);
  wash(0xA9BFC2, [&](float x, float z) { return 0.95f * (1 - Smooth(2.5f, 3, ground.ToRiver(x, z))); });
  wash(0x3F4A4E, [&](float x, float z) { return 0.7f * line(ground.ToRiver(x, z) - 2.8f, 0.45f); });
  wash(0xFBF4E3, [&](float x, float z) { return 1 - Smooth(1.3f, 1.8f, ground.ToPath(x, z)); });
  wash(0x6B5440, [&](float x, float z) {
    return 0.65f * line(ground.ToPath(x, z) - 1.7f, 0.5f) * Smooth(0.25f, 0.5f, Noise(x * 0.7f, z * 0.7f));
  });
  return canvas.ToPicture();
}

} // namespace orvane
