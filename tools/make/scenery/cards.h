// Paints what the drawing of the world takes from pictures: needles, leaves, grass, shadows and mist on one texture,
// and the mountains behind everything.
#pragma once
#include "tools/make/ink.h"

namespace orvane {

Picture PaintCards(); // see ink_cards.h
Picture PaintMountains();

} // namespace orvane
