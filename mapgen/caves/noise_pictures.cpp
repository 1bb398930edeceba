// Noise in several octaves, and pictures of it.
#include "engine/core/debug_custom.h"
#include "mapgen/caves/mesh_generator.h"
#include "mapgen/caves/noise.h"
#include "platform/clock.h"
#include "platform/picture.h"

#include <algorithm>
#include <random>

namespace orvane {

// --- Over the floor of a map ---

Grid2D<float> Noise::GenerateNoiseMap(GridPoint size, const Fractal& fractal, const Grid2D<int32_t>& squares) {
  constexpr int32_t kFarthest = 100000;
  // The frame is the seed, so two calls within one frame draw the same offsets.
  std::mt19937 random(static_cast<uint32_t>(Clock::GetInstance().Frame()));
  const auto draw = [&] { return static_cast<float>(static_cast<int32_t>(random() % (2 * kFarthest)) - kFarthest); };
  std::vector<Vector2> offsets;
  for (int32_t i = 0; i < fractal.octaves; i++) {
    const float x = draw();
    offsets.push_back(Vector2{x, draw()} + fractal.offset);
  }
  // The scale is a divisor below, so zero and negative ones give way to a tiny positive one.
  const float scale = fractal.noiseScale > 0 ? fractal.noiseScale : 0.0001f;
  // Stricter than CalcNoise: a square that is cut by a wall gets no noise here.
  const auto isFloor = [&](int32_t x, int32_t y) { return squares.Get({x / 2, y / 2}) == eAllFloor; };
  Grid2D<float> noise(size);
  for (int32_t y = 0; y < size.y; y++)
    for (int32_t x = 0; x < size.x; x++) {
      if (!isFloor(x, y)) continue;
      // Measured from the middle, so that another scale zooms about it: at size 80 and scale 26, x
      // = 40 gives 0 and x = 66 gives 52 * 0.5 / 26 = 1.
      const Vector2 at =
          Vector2{static_cast<float>(2 * x - size.x), static_cast<float>(2 * y - size.y)} * (0.5f / scale);
      float strength = 1, frequency = 1;
      for (const Vector2 offset : offsets) {
        // The offset comes after the frequency, which moves each octave to a region of its own by
        // the same amount at each scale.
        const Vector2 place = at * frequency + offset;
        noise[{x, y}] += (Perlin(place.x, place.y) * 2 - 1) * strength;
        strength *= fractal.persistance;
        frequency *= fractal.lacunarity;
      }
    }
  // There is no smallest or largest value in an empty grid, and minmax must not be called on one.
  if (noise.Data().empty()) return noise;
  const auto [low, high] = std::ranges::minmax(noise.Data());
  // The extremes are known only after all octaves are summed, hence a second pass. With -0.5 and
  // 1.5 as extremes, 0.5 becomes 1 / 2. If all values are equal the result is 0 rather than a
  // division by zero.
  for (int32_t y = 0; y < size.y; y++)
    for (int32_t x = 0; x < size.x; x++)
      noise[{x, y}] = isFloor(x, y) && low < high ? (noise[{x, y}] - low) / (high - low) : 0;
  return noise;
}

// --- From numbers alone ---

float Noise::RandomNoise2D(int32_t x, int32_t y) {
  // Unsigned, because the products are meant to overflow and wrap. The mask leaves 31 bits, which
  // the division brings to 0 to 2 and the subtraction to 1 to -1; (0, 0) gives 1 - 1376312589 /
  // 1073741824, about -0.28.
  uint32_t n = static_cast<uint32_t>(x) + 57 * static_cast<uint32_t>(y);
  n ^= n << 13;
  return 1 - static_cast<float>((n * (n * n * 15731 + 789221) + 1376312589) & 0x7FFFFFFF) / 1073741824.f;
}

static float SmoothRandomNoise2D(int32_t x, int32_t y) {
  const auto at = [&](int32_t right, int32_t up) { return Noise::RandomNoise2D(x + right, y + up); };
  // The weights add up to 1 (4 / 16 + 4 / 8 + 1 / 4), so smoothing does not widen the range.
  const float corners = at(-1, -1) + at(1, -1) + at(-1, 1) + at(1, 1),
              sides = at(-1, 0) + at(1, 0) + at(0, -1) + at(0, 1);
  return corners / 16 + sides / 8 + at(0, 0) / 4;
}

static float InterpolateNoise2D(float x, float y) {
  const auto left = static_cast<int32_t>(x), low = static_cast<int32_t>(y);
  const float right = Noise::Fade(x - static_cast<float>(left)), up = Noise::Fade(y - static_cast<float>(low));
  return std::lerp(std::lerp(SmoothRandomNoise2D(left, low), SmoothRandomNoise2D(left + 1, low), right),
                   std::lerp(SmoothRandomNoise2D(left, low + 1), SmoothRandomNoise2D(left + 1, low + 1), right), up);
}

float Noise::PerlinNoise2D(int32_t octaves, float x, float y) {
  float sum = 0, strength = 1;
  // One variable does both jobs: as strength goes 1, 1/2, 1/4, the place goes x, 2x, 4x.
  for (int32_t i = 0; i < octaves; i++, strength /= 2) sum += strength * InterpolateNoise2D(x / strength, y / strength);
  return sum;
}

// --- Pictures ---

static uint32_t& PixelAt(Picture& picture, int x, int y) {
  // Rows are stored from the top, while y counts from the bottom: in a picture 4 high, y = 0 is
  // row 3.
  return picture.pixels[static_cast<size_t>(picture.height - 1 - y) * static_cast<size_t>(picture.width) +
                        static_cast<size_t>(x)];
}
// Clamped before the cast, as a negative float has no defined unsigned value; the added half
// rounds, so 0.5 becomes 128.
static uint32_t ToByte(float value) { return static_cast<uint32_t>(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); }
static float Part(int at, int size) { return static_cast<float>(at) / static_cast<float>(size); }

void Noise::CalcNoiseRGB(int32_t iRGBA, Picture& noiseTex, Vector2 offset, float scale) {
  static constexpr int kShifts[] = {16, 8, 0, 24};
  if (iRGBA < 0 || iRGBA > 3) return DebugCustom::LogError("iRGB out bound ");
  const int shift = kShifts[iRGBA];
  for (int y = 0; y < noiseTex.height; y++)
    for (int x = 0; x < noiseTex.width; x++) {
      const float noise =
          Perlin(Part(x, noiseTex.width) * scale + offset.x, Part(y, noiseTex.height) * scale + offset.y);
      uint32_t& pixel = PixelAt(noiseTex, x, y);
      // Clears and sets one byte alone, so that four calls can fill the four channels of one
      // picture.
      pixel = (pixel & ~(0xFFu << shift)) | ToByte(noise) << shift;
    }
}

Picture Noise::SaveAsTexture(const Grid2D<float>& samples) {
  Picture picture{samples.Width(), samples.Height(), std::vector<uint32_t>(samples.Data().size())};
  // The factor copies the byte into all four channels, alpha included: 128 becomes 0x80808080.
  for (int y = 0; y < picture.height; y++)
    for (int x = 0; x < picture.width; x++) PixelAt(picture, x, y) = ToByte(samples[{x, y}]) * 0x01010101u;
  return picture;
}

void Noise::CreatePerlinNoise(Picture& noise, float frequency, Vector2 seed) {
  constexpr int32_t kOctaves = 4;
  for (int y = 0; y < noise.height; y++)
    for (int x = 0; x < noise.width; x++) {
      const Vector2 at = seed + Vector2{Part(y, noise.width), Part(x, noise.height)} * frequency;
      // A sum of 0 becomes 128, and sums beyond -1 or 1 are cut off by ToByte. The factor fills
      // alpha and red and leaves green and blue at 0.
      PixelAt(noise, x, y) = ToByte(0.5f * PerlinNoise2D(kOctaves, at.x, at.y) + 0.5f) * 0x01010000u;
    }
}

} // namespace orvane
