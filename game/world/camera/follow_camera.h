// What cameras have in common that follow somebody and can be steered: how near they stand, how they shake, and how
// they turn around him or leave him.
#pragma once
#include "game/world/camera/glide.h"
#include "platform/component.h"
#include "platform/drawing/camera.h"
#include "platform/math.h"

namespace orvane {

class SceneObject;

class FollowCamera : public Component {
public:
  enum RoamMode : int32_t {
    NormalReal, // locked
    Normal,
    HalfRoam, // turns around the reference object, never to right above it
    FullRoam, // flies by keys, or to a place
    PathMove, // along a path, with the eye on one point
  };
  RoamMode ThisRoamMode() const { return m_mode; }
  void SetRoamMode(RoamMode mode);
  void LockView(bool bLocked);
  bool IsLockView() const { return m_isLockView; }
  void MoveTo(Vector3 vDestPos, Quaternion q, float moveSpeed);
  void UpdateScrollWheelView(); // glides to the far end of its distances
  void SetView(float value) const { refCamera->SetFieldOfView(value); }

  float viewMin = 40, viewMax = 60; // fields of view at the two ends of its distances
  float rollFactor = 1;             // of the wheel
  float shakeAmount = 1.7f, decreaseFactor = 1;
  float Full_MoveRate = 10; // units a second

protected:
  struct Range {
    float min, max;
  };
  struct View {
    float yaw = 15.40001f, pitch = 43; // radians, degrees
    float height = 0.8f;               // over the feet, where it looks
  };

  void OnCreated() override;
  virtual Vector3 GetPlayerPosition() const = 0; // of whom it follows

  void ReadRoamKeys(); // F1 to F4
  void ReadWheel(Range range);
  void RollTo(float distance);
  void ValueToUpdate(float distance);
  void StepRoll();

  void LookAt(Vector3 point);
  void TurnAround(Vector3 pivot, Quaternion turn); // in the world's axes
  void StandAround(const View& view, float distance, float lift);
  float LiftBy(float& shake, float factor) const; // how far a shake lifts it now; it wears off
  void StepHalfRoam(Vector3 pivot);               // looks at the pivot
  void StepFullRoam(float seconds, bool byKeys);

  Ref<Camera> refCamera;
  Ref<SceneObject> player; // the reference object
  RoamMode m_mode = NormalReal, SavedRoamMode = NormalReal;
  View m_view; // in use
  Range m_free{4, 12};
  float m_distance = 0, m_targetDistance = 0;
  float tempFar = 45;     // how far it saw before the view was unlocked
  bool vAutoMove = false; // flies to a place

private:
  void TiltTo(Vector3 pivot, float pitch); // degrees; then it looks at the pivot
  void FlyByKeys(float step);              // W, A, S and D as it looks, E up and Q down

  bool m_isLockView = true;
  Glide<float> m_roll;
  Vector3 v_Dest;
  Quaternion q_forward;
};

} // namespace orvane
