// The buildings of the city, one sprite each.
#pragma once
#include "tools/make/window_sprites.h"

namespace orvane {

std::vector<PaintedSprite> CityHouses();

} // namespace orvane
