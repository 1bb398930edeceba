// The ground of a scene.
#pragma once
#include "engine/world/static_entity.h"

namespace orvane {

class TerrainEntity : public StaticEntity {
public:
  static constexpr int32_t kLayer = 30; // which rays for the height of the ground look for

  using StaticEntity::StaticEntity;
  static Rect AreaOf(const SceneObject& ground);                    // x and z in the world, which its light map covers
  void SetLightMapIndex(int32_t index) { m_lightMapIndex = index; } // see SceneLook::groundLight
  int32_t GetLightMapIndex() const { return m_lightMapIndex; }

protected:
  void LoadGameObjectByRes(Resource& resource) override;
  void UpdateEntityInfo() override;

private:
  int32_t m_lightMapIndex = -1;
};

} // namespace orvane
