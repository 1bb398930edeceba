#include "platform/drawing/scene_look.h"

#include "platform/single_instance.h"

namespace orvane {

SceneLook& SceneLook::GetInstance() { return SingleInstance<SceneLook>(); }

} // namespace orvane
