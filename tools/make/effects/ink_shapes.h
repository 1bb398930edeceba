// The shapes of the pictures that effects are cut from.
#pragma once
#include "tools/make/effects/ink_sheet.h"

#include <vector>

namespace orvane {

struct NamedShape {
  const char* name;
  int width, height; // pixels
  InkShape shape;
};
std::vector<NamedShape> InkShapes();

} // namespace orvane
