// Cameras for a walk through a map without the game: one that follows, in four modes, and one that flies along a line
// of places. Scenes put these on their objects.
#pragma once
#include "game/world/camera/glide.h"
#include "platform/component.h"
#include "platform/drawing/camera.h"
#include "platform/math.h"

#include <optional>
#include <vector>

namespace orvane {

class SceneObject;

// F1 to F4 choose the mode, the wheel how near it stands, the right mouse button turns it. Distances are units of the
// world; yaws count in radians, pitches in degrees. Template fields: player, bForEditor, distcMax, distcMin.
class AloneRoamCameraCtrl : public Component {
public:
  enum RoamMode : int32_t {
    NormalReal, // held as it was when the mode began
    Normal,     // turned by the mouse
    HalfRoam,   // turned about whom it follows, never from right above
    FullRoam,   // flies by keys, or to a place
  };
  static AloneRoamCameraCtrl* getSingleton(); // the last one that was made

  RoamMode ThisRoamMode() const { return thisRoamMode; }
  void SetRoamMode(RoamMode mode);
  void LockView(bool bLocked);
  bool IsLockView() const { return isLockView; }
  void MoveTo(Vector3 destination, Quaternion rotation, float moveSpeed);
  void UpdateScrollWheelView(); // glides to the far end
  void CompetionView();
  void FightView();
  void SetView(float value) const { refCamera->SetFieldOfView(value); }
  void ValueToUpdate(float value); // how far away it stands
  float Distance() const { return m_distance; }

  bool bForEditor = false; // follows the reference alone
  void SetEditorReferenceTransform(SceneObject& reference) { player = &reference; }
  float distcMax = 15, distcMin = 4;
  float viewMin = 40, viewMax = 60; // fields of view at both ends
  float rotationFactor = 0.2f, pushFactor = 2.2f, rollFactor = 1;
  float half_RotationRate = 5, Full_RotateRate = 2, Full_MoveRate = 10;
  float shakeAmount = 1.7f, decreaseFactor = 1;

  // What others of the scene can ask of the camera, whichever it is.
  struct Wishes {
    float shake = 0, shakeDis = 1;
    uint32_t ent = 0;    // an entity that it follows
    bool bblood = false; // switches the effect "ScreenOverlay" on it
  };
  static Wishes& Wished();

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnLateFrame() override;

private:
  struct Lock {
    float yaw = 15.40001f, pitch = 43, height = 0.8f;
  };
  std::optional<Vector3> Followed() const;
  void SwitchOverlay() const;
  void ReadKeys();
  void ReadWheel();
  void RollTo(float distance);
  void ChangeView(float near, float far, const Lock& lock);
  void StandAround(Vector3 followed);
  void StepHalfRoam(Vector3 followed);
  void StepFullRoam();

  Ref<Camera> refCamera;
  Ref<SceneObject> player;
  RoamMode thisRoamMode = Normal;
  bool isLockView = true;
  Lock m_lock, m_view; // of NormalReal, and in use
  float tempFar = 45;  // as it was before the view was unlocked
  float m_distance = 15, m_targetDistance = 15;
  Glide<float> m_roll;
  bool vAutoMove = false;
  Vector3 v_Dest;
  Quaternion q_forward;
};

// The places below its object, its own first, for a FlyCam.
class WaypointCam : public Component {
public:
  static std::vector<Ref<SceneObject>>& Waypoints();

protected:
  void OnCreated() override;
};

// Template fields: rotateSpeed, moveSpeed, magnitudeMax (how near a place must be to count as reached).
class FlyCam : public Component {
public:
  float rotateSpeed = 1, moveSpeed = 10, magnitudeMax = 10;
  size_t currentWaypoint = 0;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
};

} // namespace orvane
