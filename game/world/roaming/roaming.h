// A walk through a map without the game: a figure that is steered by keys, with the game's camera behind it. Scenes put
// these on their objects; see also roam_cameras.h.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

class DebugMenu;
class Label;
class SceneObject;

// Walks by W, A, S and D as the camera looks, over the ground's navigation mesh, or to a mark. Escape shows a menu for
// the camera's mode and the figure's light. Template fields: CanUseWASD, WASD_EVERY_FRAME_DIS, MapMark, PlayerColor.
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
  void OnDestroyed() override;

private:
  void Steer();
  void FollowPath();
  void StandStill();
  void Fade(const char* clip);
  void HideMark();
  void ApplyColor();
  void ApplyShader();
  void MakeMenu();

  Ref<SceneObject> MapMark;
  Vector3 m_mark;
  bool m_arrived = true;
  Color m_shownColor{0, 0, 0, 0};
  Ref<DebugMenu> m_menu;
  Ref<Label> m_cameraMode;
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

void RegisterRoaming();

} // namespace orvane
