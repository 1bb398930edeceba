// What the windows are decorated with in which heroes learn, order and give away their skills.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> ManualSprites();

} // namespace orvane
