/*
 * Computes gradient noise from a fixed shuffled table, so the same place gives the same value in
 * each run. Perlin asks Slope about the four lattice corners around a point and blends the answers
 * with Fade. CalcNoise lays this over a map, with two samples to a square each way.
 */
#include "mapgen/caves/noise.h"

#include "mapgen/caves/mesh_generator.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>
#include <random>

namespace orvane {

static constexpr uint32_t kPeriod = 256;

static const std::array<uint8_t, kPeriod>& Order() {
  static const std::array<uint8_t, kPeriod> order = [] {
    std::array<uint8_t, kPeriod> numbers{};
    std::iota(numbers.begin(), numbers.end(), uint8_t{0});
    // The standard fixes what mt19937 yields but not how std::shuffle uses it, so a fixed seed and
    // a plain remainder keep the table equal everywhere.
    std::mt19937 random(7);
    for (uint32_t i = kPeriod - 1; i > 0; i--) std::swap(numbers[i], numbers[random() % (i + 1)]);
    return numbers;
  }();
  return order;
}

// The slope of one corner of the lattice, at a point beside it.
static float Slope(int32_t cornerX, int32_t cornerY, float x, float y) {
  static constexpr float kDiagonal = 0.70710678f;
  static constexpr float kWays[8][2] = {{1, 0},
                                        {-1, 0},
                                        {0, 1},
                                        {0, -1},
                                        {kDiagonal, kDiagonal},
                                        {-kDiagonal, kDiagonal},
                                        {kDiagonal, -kDiagonal},
                                        {-kDiagonal, -kDiagonal}};
  const auto& order = Order();
  // Unsigned numbers carry the lattice on below zero: corner -1 becomes 255, where a signed
  // remainder would stay -1 and miss the table.
  const auto& way =
      kWays[order[(order[static_cast<uint32_t>(cornerX) % kPeriod] + static_cast<uint32_t>(cornerY)) % kPeriod] % 8];
  return way[0] * x + way[1] * y;
}

float Noise::Perlin(float x, float y) {
  const int32_t left = WholeBelow(x), low = WholeBelow(y);
  const float u = x - static_cast<float>(left), v = y - static_cast<float>(low);
  const float below = std::lerp(Slope(left, low, u, v), Slope(left + 1, low, u - 1, v), Fade(u));
  const float above = std::lerp(Slope(left, low + 1, u, v - 1), Slope(left + 1, low + 1, u - 1, v - 1), Fade(u));
  return std::clamp(0.5f + std::lerp(below, above, Fade(v)) * 0.75f, 0.f, 1.f);
}

Grid2D<float> Noise::CalcNoise(const Grid2D<int32_t>& squares, const Setting& setting) {
  Grid2D<float> noise({squares.Width() * 2, squares.Height() * 2});
  const auto along = [&](int32_t at, int32_t size, int32_t offset) {
    // Scale counts lattice cells over the whole map: with 80 tiles, Scale 4 and offset 1, tile 20
    // lies at 20 / 80 * 4 + 1 = 2.
    return static_cast<float>(at) / static_cast<float>(size) * static_cast<float>(setting.Scale) +
           static_cast<float>(offset);
  };
  for (int32_t y = 0; y < noise.Height(); y++)
    for (int32_t x = 0; x < noise.Width(); x++) {
      const int32_t configuration = squares[{x / 2, y / 2}];
      if (configuration > 0 && configuration <= eAllFloor)
        noise[{x, y}] = Perlin(along(x, noise.Width(), setting.OffsetX), along(y, noise.Height(), setting.OffsetY));
    }
  return noise;
}

} // namespace orvane
