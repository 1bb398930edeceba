#include "platform/drawing/scene_look.h"

#include "platform/single_instance.h"

namespace orvane {

SceneLook& SceneLook::GetInstance() { return SingleInstance<SceneLook>(); }

Vector3 SceneLook::Hour() const {
  constexpr Vector3 kPaper{0.955f, 0.925f, 0.86f};
  if (lamplight || fogColor.a <= 0) return {1, 1, 1};
  return {fogColor.r / kPaper.x, fogColor.g / kPaper.y, fogColor.b / kPaper.z};
}

bool SceneLook::Night() const {
  const Vector3 hour = Hour();
  return !groundLight.empty() && hour.x < 0.7f && hour.z > hour.x; // rain is blue, too, but light
}

} // namespace orvane
