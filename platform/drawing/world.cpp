#include "platform/drawing/world.h"

#include "platform/drawing/camera.h"
#include "platform/drawing/scene_picture.h"

namespace orvane {

void DrawWorld(Vector2 screen, DrawList& list) {
  Camera::SetScreen(screen);
  TellSeenWatchers(); // also when all that there is to see stands in windows
  if (!Camera::Main() || WorldIsEmpty()) return;
  list.push_back({.kind = DrawCommand::Scene, .rect = {0, 0, screen.x, screen.y}});
}

} // namespace orvane
