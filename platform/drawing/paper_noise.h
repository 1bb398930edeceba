// The unevenness of paper and brush, as one picture that repeats without a seam.
#pragma once
#include <cstdint>
#include <vector>

namespace orvane {

constexpr int kNoiseSide = 256;
// Four values a pixel: clouds, grain, upright streaks, and something between clouds and grain.
std::vector<uint8_t> PaintNoise();

} // namespace orvane
