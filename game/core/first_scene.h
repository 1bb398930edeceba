// The scene that the program starts with: the cameras and lights that stay for the whole run, and the logo that is seen
// while everything else is being loaded.
#pragma once
#include <string>

namespace orvane {

class SceneObject;

// Builds the object of a bundle among the application's own files, without the resource managers. Null when there is
// none, with a line in the log.
SceneObject* BuildFromBundle(const std::string& path);

SceneObject* OpenFirstScene(); // also null when a part of it is damaged: all windows need its pictures

} // namespace orvane
