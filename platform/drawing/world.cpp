#include "platform/drawing/world.h"

#include "platform/drawing/camera.h"
#include "platform/drawing/scene_picture.h"

namespace orvane {

void DrawWorld(Vector2 screen, DrawList& list) {
  Camera::SetScreen(screen);
  if (!Camera::Main() || WorldIsEmpty()) return;
  TellSeenWatchers();
  list.push_back({.kind = DrawCommand::Scene, .rect = {0, 0, screen.x, screen.y}});
}

} // namespace orvane
