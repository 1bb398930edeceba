// Cameras for a walk through a map without the game: one that follows, in four modes, and one that flies along a line
// of places. Scenes put these on their objects.
#pragma once
#include "game/world/camera/follow_camera.h"

#include <vector>

namespace orvane {

class Entity;

// F1 to F4 choose the mode, the wheel how near it stands, the right mouse button turns it. A locked view keeps the yaw
// that it began with. Template fields: player, bForEditor, thisRoamMode, and how it stands and moves, see ReadFields.
class AloneRoamCameraCtrl : public FollowCamera {
public:
  AloneRoamCameraCtrl() {
    m_free = {4, 15};
    m_mode = Normal;
  }
  static AloneRoamCameraCtrl* getSingleton(); // the last one that was made

  void CompetionView();
  void FightView();
  void SetEditorReferenceTransform(SceneObject& reference) { player = &reference; }

  bool bForEditor = false; // follows the reference alone
  float rotationFactor = 0.2f, pushFactor = 2.2f;
  float half_RotationRate = 5, Full_RotateRate = 2;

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
  Vector3 GetPlayerPosition() const override;

private:
  const Entity* FollowedEntity() const;
  void SwitchOverlay() const;
  void ChangeView(Range range, const View& lock);
  void TurnByMouse();
  void TurnAroundByMouse();
  void Fly();

  View m_lock;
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
