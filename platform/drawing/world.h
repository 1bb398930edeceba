// The world in the frames of the client.
#pragma once
#include "platform/draw_list.h"

namespace orvane {

// Puts the world below everything that is drawn after it, and tells those whose renderers are in view.
void DrawWorld(Vector2 screen, DrawList& list);

} // namespace orvane
