/*
 * Turns a widget's bounds into the pixel where a test presses it. If the press must hit, candidate
 * places are tried until one lands on the widget or something below it; otherwise the test fails
 * with the path of what covers it.
 */
#include "tests/support/finger.h"

#include "game/start/auto_player.h"
#include "platform/scene_object.h"
#include "platform/ui/ui_root.h"
#include "platform/ui/widget_tree.h"

#include <gtest/gtest.h>

namespace orvane {

Vector2 PlaceOfFinger(const SceneObject& widget, const SceneObject& mainUI, bool mustHit) {
  const UiRoot& root = UiRoot::GetInstance();
  const Rect bounds = WidgetBounds(widget, mainUI);
  const Vector2 middle = root.ToPixels({bounds.x + bounds.width / 2, bounds.y + bounds.height / 2});
  if (!mustHit) return middle;
  if (const auto place = PlaceToPress(widget)) return *place;
  const Vector2 besideAll{middle.x, 4}; // for what fills the screen behind a box
  for (const Vector2 place : {middle, besideAll})
    if (const SceneObject* hit = root.ObjectAt(place); hit && hit->IsBelow(&widget)) return place;

  // Goes from the hit object up to the root and puts parents in front, as in "Main/Box/Button/".
  std::string above;
  for (const SceneObject* at = root.ObjectAt(middle); at; at = at->Parent()) above = at->Name() + "/" + above;
  ADD_FAILURE() << widget.Name() << " can't be pressed, there is: " << above;
  return middle;
}

} // namespace orvane
