// The buildings of the city, one sprite each.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> CityHouses();
void PaintLongRoof(InkCanvas& canvas, float ridge, float eaves); // as wide as the canvas

} // namespace orvane
