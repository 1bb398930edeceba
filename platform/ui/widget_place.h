// What a widget is told when it draws itself: where its own space lies on the screen, and how much of it shows through.
#pragma once
#include "platform/draw_list.h"
#include "platform/ui/placement.h"

namespace orvane {

struct WidgetPlace {
  Placement toPixels; // from the widget's own space, y up, to the screen, y down
  float alpha = 1;    // of the widget and everything above it

  // A command for this rectangle of the widget's space.
  DrawCommand Command(DrawCommand::Kind kind, Rect rect, Color color) const;
  float Scale() const; // pixels for one unit of its height
};

} // namespace orvane
