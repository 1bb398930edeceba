// The layouts that players see, from the sources of the content. Windows without one get a plain layout.
#pragma once

namespace orvane {

class SceneObject;

void AddLayouts(SceneObject& mainUI); // before the windows are made

} // namespace orvane
