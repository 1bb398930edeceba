// What the windows are decorated with in which heroes grow: their scrolls, weapons, book and stars, and the tower and
// the realm where they prove themselves.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> GrowthSprites();
InkCanvas OpenBook();
InkCanvas StarChart(); // white on black, like the rubbing of a stone
InkCanvas RealmPath(); // up a mountain

} // namespace orvane
