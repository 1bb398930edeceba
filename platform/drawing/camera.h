// The eye in the world. What lies far ahead is drawn lower than it stands, which brings houses and mountains into a
// picture that looks down: whoever needs the place of a thing on the screen asks the camera.
#pragma once
#include "platform/bounds.h"
#include "platform/component.h"
#include "platform/math.h"

#include <array>
#include <vector>

namespace orvane {

// Template fields: near, far, fieldOfView (degrees, upright), background. An enabled camera on an object with the tag
// "MainCamera" shows the world.
class Camera : public Component {
public:
  static Camera* Main(); // null before there is one

  float Near() const { return m_near; }
  float Far() const { return m_far; }
  float FieldOfView() const { return m_fieldOfView; }
  Color Background() const { return m_background; }
  void SetNear(float near) { m_near = near; }
  void SetFar(float far) { m_far = far; }
  void SetFieldOfView(float degrees) { m_fieldOfView = degrees; }
  void SetBackground(Color color) { m_background = color; }

  static void SetScreen(Vector2 pixels); // for all of them
  static Vector2 Screen();

  // Pixels from the lower left corner; z is the distance ahead, negative behind the camera.
  Vector3 WorldToScreen(Vector3 world) const;
  // The way into the world below a pixel, as a chain of points, since what is drawn bends away.
  std::vector<Vector3> WayInto(Vector2 pixels) const;

  struct Plane {
    Vector3 normal; // to the inside
    float distance = 0;
  };
  std::array<Plane, 6> FrustumPlanes() const;
  static bool Touches(const std::array<Plane, 6>& planes, const Bounds& box); // true also when it only touches

  // What is drawn of a point, and where a point stands that is drawn there.
  Vector3 Bent(Vector3 world) const;
  Vector3 Unbent(Vector3 drawn) const;
  float Bend() const; // how quickly the ground falls away; the lower the camera looks, the less

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnDestroyed() override;

private:
  float m_near = 1, m_far = 90, m_fieldOfView = 44;
  Color m_background{0, 0, 0, 1};
};

} // namespace orvane
