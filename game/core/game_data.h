// The objects that stand for the whole run: cameras and lights of the first scene, and the windows' layout.
#pragma once
#include "platform/scene_object.h"

namespace orvane {

class GameData {
public:
  static GameData& GetInstance();

  void FindGamePersistObject();    // by their names in the scene; what is not there leaves its place as it was
  void InitCompleted();            // the login is about to open
  static void ReadAllScenesData(); // from their table, for the scene manager

  void SetGameMainUI(SceneObject* ui) { m_GameUI = ui; }
  SceneObject* GetGameMainUI() const { return m_GameUI.Get(); }
  bool GetGameMainLightIsActive() const { return m_GameMainLight && m_GameMainLight->ActiveSelf(); }
  void SetGameMainLightActive(bool on) const;

  Ref<SceneObject> m_GameMainLight, m_GamePlayerPointLight;
  Ref<SceneObject> m_GameMainCamera, m_GameMainRoleCamera, m_GameMainCamera_Layer2, m_GamePlayerCamera;
  Ref<SceneObject> followCameraPrefab;
  Ref<SceneObject> m_GameMainUICamera, m_GameUIEffectCamera, m_GameUITipsCamera, m_GameUIMessageTipsCamera;
  Ref<SceneObject> m_GameUIGuildCamera, m_GamePhotoUICamera;
  Ref<SceneObject> m_GameEffectCamera; // off until an effect needs it
  bool m_bMovingUI = false;            // the small map is held

private:
  Ref<SceneObject> m_GameUI;
};

} // namespace orvane
