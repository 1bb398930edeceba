// The commands of a cut-scene: components that each ask the game for one thing, and undo it when the scene ends.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

class MotionPlayer;

enum eSceneAnimCmd : int32_t {
  SAC_NULL,
  SAC_MoveCamera,
  SAC_CreateCreature,
  SAC_CreateCPlayer,
  SAC_DestoryCreature,
  SAC_PlayAnimation,
  SAC_CreateBindEffect,
  SAC_DestoryBindEffect,
  SAC_CreateSceneEffect,
  SAC_DestorySceneEffect,
  SAC_CreatureMove,
  SAC_CreatureTalk,
  SAC_SceneFadeInout,
  SAC_CreateSound,
};

// What the game does for cut-scenes; it installs its own. Ground points are x and z.
class SceneAnimCmdLogic {
public:
  virtual ~SceneAnimCmdLogic() = default;
  virtual void CreateCreature(uint64_t /*id*/, uint32_t /*baseId*/, int32_t /*type*/, Vector3 /*position*/,
                              Quaternion /*rotation*/, uint32_t /*speed*/, bool /*hide*/) {}
  virtual void CreatePlayerSelf(uint64_t /*id*/, Vector2 /*point*/, Quaternion /*rotation*/, bool /*hide*/) {}
  virtual void DestoryCreature(uint64_t /*id*/) {}
  virtual void PlayAnimation(uint64_t /*id*/, const std::string& /*name*/, int32_t /*count*/, int32_t /*effect*/) {}
  virtual void MoveTo(uint64_t /*id*/, Vector2 /*point*/) {}
  virtual void CreateBindEffect(uint64_t /*id*/, int32_t /*effect*/) {}
  virtual void CreateSceneEffect(int32_t /*effect*/, Vector3 /*position*/) {}
  virtual void StartTalk(int32_t /*talk*/) {}
  virtual void SetUISystemVisible(bool /*visible*/) {}
  virtual void DestoryEffect(int32_t /*effect*/) {}
  virtual void EndTalk() {}
  virtual void StopAnimation(uint64_t /*id*/) {}
  virtual void ShowNamePlate(uint64_t /*baseId*/) {}
  virtual void HideNamePlate() {}
  virtual void SceneFadeInout(float /*speed*/) {}
  virtual void CreateSound(const std::string& /*name*/) {}
  virtual void SteerCamera(bool /*steer*/) {} // whether the game's own control moves the main camera

  static SceneAnimCmdLogic& Get(); // the installed one, else one that does nothing
  static SceneAnimCmdLogic* m_singleton;
};

// Template fields of all: name, interval, index, link, showPlate.
class SceneAnimCmd : public Component {
public:
  virtual void Run() {}
  virtual void Skip() {} // harmless for what was never made
  eSceneAnimCmd getCmdType() const { return m_eCmdType; }

  std::string m_name;
  float m_intervalTime = 0; // seconds until the next command, when linked
  int32_t m_index = 0;      // its turn: 0, 1, 2 …
  bool m_isLink = false;    // the next command follows by itself
  bool m_showplate = false; // otherwise the name plate is hidden when it has run

protected:
  explicit SceneAnimCmd(eSceneAnimCmd type) : m_eCmdType(type) {}
  void ReadFields(const TemplateFields& fields) override;

private:
  eSceneAnimCmd m_eCmdType;
};

void RegisterSceneAnimCmds(); // "SceneAnimCmd_CreateCreature" and so on, for templates

} // namespace orvane
