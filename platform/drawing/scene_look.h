// What the whole scene looks like: its mist, its light from everywhere, its sky. One for the process, written by
// whoever loads a scene.
#pragma once
#include "platform/material.h"
#include "platform/math.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace orvane {

struct Lamplight;

struct SceneLook {
  static SceneLook& GetInstance();

  Vector3 Hour() const; // the light that lies over everything, 1 at noon
  bool Night() const;   // under the moon, whose light is blue, with lamps on its light map

  bool fog = false; // without it the mist begins where it looks best from the camera's height
  Color ambient{0, 0, 0, 0};
  Color fogColor{0, 0, 0, 0}; // the paper there: golden in the evening, blue at night; without alpha as it is
  float fogDensity = 0, fogEnd = 0, fogStart = 0;
  float flareStrength = 0, haloStrength = 0;
  int32_t fogMode = 0;

  std::shared_ptr<const Lamplight> lamplight; // null under the sky

  std::string grading;           // the name of a strip of colours, see ColorGrading; empty for none
  std::shared_ptr<Material> sky; // its main texture stands behind the mist; null for the painted mountains

  struct LightMap {
    std::string color, direction; // names of textures
  };
  std::vector<LightMap> lightMaps;
  std::string groundLight; // the one over the ground: sun in red, lamps at night in green; empty for none
  Rect groundArea;         // x and z in the world
  bool directionalLightMaps = false;
};

} // namespace orvane
