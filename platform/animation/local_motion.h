// With these on its object, a recorded motion of the whole figure leaves the figure where it stands: it is moved about
// that place, and turns back when the motion has ended.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <optional>

namespace orvane {

class CLocalAnimationHelperPosition : public Component {
public:
  Vector3 vOffset; // written by motions in each frame

protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override;

private:
  Vector3 vOriginal, m_shown;
};

class CLocalAnimationHelperRotation : public Component {
public:
  std::optional<Quaternion> qRotation; // likewise; without one the figure turns as it likes

protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override;
  void OnDisabled() override;

private:
  std::optional<Quaternion> qOriginal; // while a motion turns it
};

} // namespace orvane
