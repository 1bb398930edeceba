// The model of a visual effect.
#pragma once
#include "engine/world/dynamic_entity.h"

namespace orvane {

class EffectEntity : public DynamicEntity {
public:
  EffectEntity(uint32_t handle, EntityInitNotify notify, eEntityType type, std::shared_ptr<EntityBaseInfo> info);

  void StopParticles();
  void ReAlive(uint32_t handle, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info) override;

protected:
  void LoadGameObjectByRes(Resource& resource) override; // its particles are as large as the entity
  void UpdateEntityInfo() override;
};

} // namespace orvane
