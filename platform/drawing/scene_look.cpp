#include "platform/drawing/scene_look.h"

#include "platform/single_instance.h"

namespace orvane {

SceneLook& SceneLook::GetInstance() { return SingleInstance<SceneLook>(); }

Vector3 SceneLook::Hour() const {
  constexpr Vector3 kPaper{0.955f, 0.925f, 0.86f};
  if (lamplight || fogColor.a <= 0) return {1, 1, 1};
  return {fogColor.r / kPaper.x, fogColor.g / kPaper.y, fogColor.b / kPaper.z};
}

} // namespace orvane
