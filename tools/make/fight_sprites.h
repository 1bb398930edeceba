// What rises over a creature in a fight: digits in the colours of all kinds of blows, and the words that go with them.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> FightSprites();

} // namespace orvane
