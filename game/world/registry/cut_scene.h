// What cut-scenes ask of the world: their actors, and that all others are out of sight meanwhile.
#pragma once
#include "engine/world/scene_anim_cmd.h"

#include <map>

namespace orvane {

class SceneAnimationLogicInterface : public SceneAnimCmdLogic {
public:
  static void Install(); // once at the start
  ~SceneAnimationLogicInterface() override { m_singleton = nullptr; }

  void CreateCreature(uint64_t id, uint32_t baseId, int32_t type, Vector3 position, Quaternion rotation, uint32_t speed,
                      bool hide) override;
  void CreatePlayerSelf(uint64_t id, Vector2 point, Quaternion rotation, bool hide) override;
  void DestoryCreature(uint64_t id) override;
  void PlayAnimation(uint64_t id, const std::string& name, int32_t count, int32_t effect) override;
  void StopAnimation(uint64_t id) override;
  void MoveTo(uint64_t id, Vector2 point) override;
  void CreateBindEffect(uint64_t id, int32_t effect) override;
  void CreateSceneEffect(int32_t effect, Vector3 position) override;
  void DestoryEffect(int32_t effect) override;
  void EndTalk() override;
  void SetUISystemVisible(bool visible) override;
  void SteerCamera(bool steer) override;

private:
  std::map<int32_t, uint32_t> m_effects; // handles, by the effect's row
};

} // namespace orvane
