// The camera that looks at the widgets: turns their places into pixels of the screen and back.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

class UiCamera : public Component {
public:
  bool Orthographic() const { return true; }
  float OrthographicSize() const;                         // half the height that it sees, in units
  void SetOrthographicSize(float size) { m_size = size; } // kept for those who ask; the screen decides

  // Pixels as the pointer has them, y down.
  Vector2 WorldToScreen(Vector3 world) const;
  Vector3 ScreenToWorld(Vector2 pixels) const;

private:
  float m_size = 0;
};

} // namespace orvane
