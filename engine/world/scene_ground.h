// What entities ask about the ground they stand on. The scene manager answers it.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct SceneGround {
  static SceneGround& Get() { return SingleInstance<SceneGround>(); }

  std::function<bool()> isLoaded = [] { return false; };                             // there is a scene to stand in
  std::function<float(float x, float z)> height = [](float, float) { return -1.f; }; // -1 where there is none
};

} // namespace orvane
