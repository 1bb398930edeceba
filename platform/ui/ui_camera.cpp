// Places of widgets on the screen.
#include "platform/ui/ui_camera.h"

#include "platform/ui/ui_root.h"

namespace orvane {

float UiCamera::OrthographicSize() const {
  const UiRoot& root = UiRoot::GetInstance();
  return m_size > 0 ? m_size : root.ScreenSize().y * root.UnitsPerPixel() / 2;
}

Vector2 UiCamera::WorldToScreen(Vector3 world) const { return UiRoot::GetInstance().ToPixels({world.x, world.y}); }

Vector3 UiCamera::ScreenToWorld(Vector2 pixels) const {
  const Vector2 units = UiRoot::GetInstance().ToUnits(pixels);
  return {units.x, units.y, 0};
}

} // namespace orvane
