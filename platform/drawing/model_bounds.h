// How much room a model takes.
#pragma once
#include "platform/bounds.h"

namespace orvane {

class SceneObject;

Bounds MeshBoundsBelow(const SceneObject& model); // of all its meshes that are shown, in the world

} // namespace orvane
