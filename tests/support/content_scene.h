// Models and scenes of the packed content as they stand there, without the game that loads them bit by bit.
#pragma once
#include "platform/math.h"

#include <string>

namespace orvane {

class SceneObject;

SceneObject* LoadModel(const std::string& name); // null when the content has none of that name
SceneObject* LoadScene(const std::string& name); // about the middle of its map; null when there is none
// Null when there is no such model.
SceneObject* AddToScene(SceneObject& scene, const std::string& model, Vector2 at, float yaw);
float GroundHeight(const SceneObject& scene, float x, float z);

} // namespace orvane
