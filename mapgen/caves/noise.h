// Smooth noise that is the same on every machine, so that a map which is built again has its patches where they were.
#pragma once
#include "mapgen/grid2d.h"
#include "platform/math.h"

namespace orvane {

struct Picture;

struct Noise {
  static float Perlin(float x, float y);                                     // 0 to 1
  static float Fade(float t) { return t * t * t * (t * (t * 6 - 15) + 10); } // from 0 to 1, level at both ends

  struct Setting {
    int32_t OffsetX = 1, OffsetY = 1, Scale = 4;
  };
  // One value for each small tile of these squares; 0 where there is no floor.
  static Grid2D<float> CalcNoise(const Grid2D<int32_t>& tileConfiguration, const Setting& setting);

  // --- For authors, see noise_pictures.cpp ---
  struct Fractal {
    float noiseScale = 26;
    int32_t octaves = 5;
    float persistance = 0.24f, lacunarity = 8.8f; // of each finer octave: how strong it is, and how much finer
    Vector2 offset{48, 0};
  };
  // From 0 to 1 where all is floor, 0 elsewhere. Another one in each frame.
  static Grid2D<float> GenerateNoiseMap(GridPoint size, const Fractal& fractal,
                                        const Grid2D<int32_t>& tileConfiguration);
  static float PerlinNoise2D(int32_t octaves, float x, float y); // -1 to 1, from numbers alone
  static float RandomNoise2D(int32_t x, int32_t y);

  // Pictures run up from their lowest row here. The first paints one channel: 0 red to 3 alpha.
  static void CalcNoiseRGB(int32_t iRGBA, Picture& noiseTex, Vector2 offset, float scale);
  static Picture SaveAsTexture(const Grid2D<float>& samples);
  static void CreatePerlinNoise(Picture& noise, float frequency, Vector2 seed);
};

} // namespace orvane
