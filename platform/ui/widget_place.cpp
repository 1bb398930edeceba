// From widgets' spaces to the screen.
#include "platform/ui/widget_place.h"

#include <algorithm>

namespace orvane {

// Turns a rectangle of a widget's space into an upright one around its mapped middle, with turn
// and mirroring kept apart.
float WidgetPlace::Scale() const { return std::hypot(toPixels.xy, toPixels.yy); }

DrawCommand WidgetPlace::Command(DrawCommand::Kind kind, Rect rect, Color color) const {
  const Vector2 middle = toPixels * Vector2{rect.x + rect.width / 2, rect.y + rect.height / 2};
  const float width = std::hypot(toPixels.xx, toPixels.yx) * rect.width, height = Scale() * rect.height;
  DrawCommand command;
  command.kind = kind;
  command.rect = {middle.x - width / 2, middle.y - height / 2, width, height};
  command.color = color;
  command.color.a = std::clamp(alpha, 0.0f, 1.0f);
  if (toPixels.yx == 0 && toPixels.xx > 0 && toPixels.yy < 0) return command; // upright, as nearly always
  // The flip from y up to y down makes the determinant negative in the plain case. With xx and yy
  // both -2 it is 4: mirrored, and side brings the turn back to 0.
  command.mirrored = toPixels.xx * toPixels.yy - toPixels.xy * toPixels.yx > 0;
  const float side = command.mirrored ? -1.0f : 1.0f;
  command.turn = std::atan2(side * toPixels.yx, side * toPixels.xx) * 57.29578f;
  return command;
}

} // namespace orvane
