#include "platform/drawing/paper_noise.h"

#include <algorithm>
#include <cmath>

namespace orvane {

namespace {
struct Layer { // of one noise: so many waves across and down, each further octave finer and weaker
  int across, down, octaves;
  float drawn = 0; // how far it is drawn out of its squares, as a part of the picture
};
} // namespace

static constexpr Layer kLayers[] = {{4, 4, 5, 0.2f}, {64, 64, 2}, {40, 5, 3}, {16, 16, 4, 0.05f}};

static float Random(int x, int y, int seed) { // 0 to 1, always the same
  uint32_t hash = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u +
                  static_cast<uint32_t>(seed) * 2246822519u;
  hash = (hash ^ hash >> 13) * 1274126177u;
  return static_cast<float>((hash ^ hash >> 16) & 0xFFFF) / 65535.f;
}

static float Waves(float x, float y, int across, int down, int seed) {
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  const auto eased = [](float part) { return part * part * (3 - 2 * part); };
  const float right = eased(x - static_cast<float>(column)), below = eased(y - static_cast<float>(row));
  const auto at = [&](int dx, int dy) { return Random((column + dx) % across, (row + dy) % down, seed); };
  return std::lerp(std::lerp(at(0, 0), at(1, 0), right), std::lerp(at(0, 1), at(1, 1), right), below);
}

static float Noise(float x, float y, Layer layer, int seed) {
  if (layer.drawn > 0) { // without this, washes would have straight edges along its squares
    const auto aside = [&](int other) { return layer.drawn * (Waves(x * 5, y * 5, 5, 5, seed + other) - 0.5f); };
    const float toRight = aside(60), down = aside(70);
    x += toRight + 1, y += down + 1;
  }
  float sum = 0, weights = 0, weight = 1;
  for (int octave = 0; octave < layer.octaves; octave++, weight /= 2, layer.across *= 2, layer.down *= 2) {
    sum += weight * Waves(x * static_cast<float>(layer.across), y * static_cast<float>(layer.down), layer.across,
                          layer.down, seed + octave);
    weights += weight;
  }
  return sum / weights;
}

std::vector<uint8_t> PaintNoise() {
  std::vector<uint8_t> noise;
  noise.reserve(kNoiseSide * kNoiseSide * 4);
  for (int y = 0; y < kNoiseSide; y++)
    for (int x = 0; x < kNoiseSide; x++)
      for (int layer = 0; layer < 4; layer++) {
        const float value = Noise(static_cast<float>(x) / kNoiseSide, static_cast<float>(y) / kNoiseSide,
                                  kLayers[layer], layer * 16 + 1);
        const float stretched = std::clamp((value - 0.5f) * 1.5f + 0.5f, 0.f, 1.f); // sums lie near the middle
        noise.push_back(static_cast<uint8_t>(stretched * 255));
      }
  return noise;
}

} // namespace orvane
