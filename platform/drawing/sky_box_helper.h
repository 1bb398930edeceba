// On the model of a sky. While it is in view, the picture reaches as far as the sky, whatever the scene says of its
// camera.
#pragma once
#include "platform/drawing/renderer.h"

namespace orvane {

class SkyBoxHelper : public Component, public SeenWatcher {
public:
  static constexpr float kFar = 1000;
  static bool InView(); // in this frame

protected:
  void OnWillBeDrawn() override;
};

} // namespace orvane
