// Scenes as they will stand, for what is made from them.
#pragma once
#include "platform/math.h"
#include "tools/pack/sources.h"

namespace orvane {

struct ObjectTemplate;
class SceneObject;

inline constexpr Vector3 kUsualSun{50, 60, 0}; // Euler angles of the light in a scene that has none of its own

// The one beside `file` that its field "scene" names; null when it has faults.
SceneObject* BuildSceneOf(Sources& sources, const std::string& file, const ObjectTemplate& object);
void EndScene(SceneObject& scene);

} // namespace orvane
