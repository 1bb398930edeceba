// What stands between the camera and the hero grows thin, so that he is never lost behind a tree.
#pragma once

namespace orvane {

class Camera;
struct ScenePicture;

void ClearView(const Camera& camera, ScenePicture& picture);

} // namespace orvane
