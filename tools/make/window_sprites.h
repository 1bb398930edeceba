// The sprites that all windows are made of.
#pragma once
#include "tools/make/ink.h"

#include <functional>
#include <string>
#include <vector>

namespace orvane {

struct PaintedSprite {
  std::string name;
  int width, height;
  int borderX, borderY; // corners that do not stretch
  std::function<void(InkCanvas& canvas)> paint;
};
std::vector<PaintedSprite> WindowSprites();

} // namespace orvane
