// A walk through a map without the game: a figure that is steered by keys, with the game's camera behind it, and a
// camera that flies along a line of places. Scenes put these on their objects.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <vector>

namespace orvane {

class SceneObject;

// Walks by W, A, S and D as the camera looks, over the ground's navigation mesh, or to a mark. Template fields:
// CanUseWASD, WASD_EVERY_FRAME_DIS, MapMark, PlayerColor.
class AloneRoamMainPlayerAI : public Component {
public:
  bool CanUseWASD = true;
  float WASD_EVERY_FRAME_DIS = 1.5f; // how far ahead of him he goes
  Color PlayerColor{0.784f, 0.784f, 0.784f, 1};

  void GoToMark(Vector3 place);
  void ShowMapMark();
  bool IsArriveMapMark() const { return m_arrived; }

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnFrame() override;

private:
  void Steer();
  void FollowPath();
  void StandStill();
  void Fade(const char* clip);
  void HideMark();
  void ApplyColor();

  Ref<SceneObject> MapMark;
  Vector3 m_mark;
  bool m_arrived = true;
  Color m_shownColor{0, 0, 0, 0};
};

// Turns the pointer of a mark, its child "Plane02", to the camera.
class AloneRoamMapMarkCtrl : public Component {
protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
};

// Hangs above what it follows. Template fields: followTarget, Height.
class AloneLightRoundPlayer : public Component {
public:
  Ref<SceneObject> followTarget;
  float Height = 5;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnStarted() override;
  void OnLateFrame() override;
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

void RegisterRoaming();

} // namespace orvane
