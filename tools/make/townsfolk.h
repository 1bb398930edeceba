// People who walk through the painted city.
#pragma once
#include "tools/make/ink.h"

namespace orvane {

struct Townsman {
  Vector2 feet;
  float height = 76;
  Color robe;
  bool hasHat = false, hasSword = false;
};

void Paint(InkCanvas& canvas, const Townsman& man);

} // namespace orvane
