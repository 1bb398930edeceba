// What the workshops and stores of the city are furnished with: furnace and anvil, letters, the practice room, cabinets
// and shelves.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> HomeSprites();
InkCanvas TrigramFurnace(); // seen from above, with room for eight things around its fire
InkCanvas LetterPaper();

} // namespace orvane
