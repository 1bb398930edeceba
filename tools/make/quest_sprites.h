// What the windows are decorated with that lie at the hero's way: escorts, herbs, pets, pedlars and presents.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> QuestSprites();
InkCanvas EscortRoad(); // past seven carts
InkCanvas EscortPass(); // a stretch of it that can be joined to itself
InkCanvas FarHills();   // behind the end of short lists
InkCanvas MoonGate();
InkCanvas RedEnvelope();
InkCanvas SkySphere();

} // namespace orvane
