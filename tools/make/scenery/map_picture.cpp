// The ground as a painter of maps sees it: hills in ink, water in a wash, ways left white.
#include "tools/make/ink.h"
#include "tools/make/scenery/ground.h"

#include <algorithm>
#include <cmath>

namespace orvane {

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
  wash(0x5B6467, [&](float x, float z) { // what rises, darker on the side away from the light
    const float height = ground.Height(x, z), rise = ground.Height(x + 0.6f, z - 0.6f) - height;
    return Smooth(0.8f, 9, height) * 0.5f + std::clamp(rise * 0.45f, -0.1f, 0.5f) * Smooth(0.5f, 3, height);
  });
  wash(0xA9BFC2, [&](float x, float z) { return 0.95f * (1 - Smooth(2.5f, 3, ground.ToRiver(x, z))); });
  wash(0x3F4A4E, [&](float x, float z) { return 0.7f * line(ground.ToRiver(x, z) - 2.8f, 0.45f); });
  wash(0xFBF4E3, [&](float x, float z) { return 1 - Smooth(1.3f, 1.8f, ground.ToPath(x, z)); });
  wash(0x6B5440, [&](float x, float z) {
    return 0.65f * line(ground.ToPath(x, z) - 1.7f, 0.5f) * Smooth(0.25f, 0.5f, Noise(x * 0.7f, z * 0.7f));
  });
  return canvas.ToPicture();
}

} // namespace orvane
