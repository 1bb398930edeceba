// Paints what the drawing of the world takes from pictures: needles, leaves, grass, shadows and mist on one texture,
// and the mountains behind everything.
#pragma once
#include "platform/drawing/ink_cards.h"
#include "tools/make/ink.h"

namespace orvane {

const Picture& PaintCards();     // see ink_cards.h
Rect InkOn(CardPicture picture); // the part of its card that has any, 0 to 1: the rest would only cost time
Picture PaintMountains();

} // namespace orvane
