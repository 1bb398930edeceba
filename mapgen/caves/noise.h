// Smooth noise that is the same on every machine, so that a map which is built again has its patches where they were.
#pragma once
#include "mapgen/grid2d.h"

namespace orvane {

struct Noise {
  static float Perlin(float x, float y); // 0 to 1

  struct Setting {
    int32_t OffsetX = 1, OffsetY = 1, Scale = 4;
  };
  // One value for each small tile of these squares; 0 where there is no floor.
  static Grid2D<float> CalcNoise(const Grid2D<int32_t>& tileConfiguration, const Setting& setting);
};

} // namespace orvane
