/*
 * Shows an effect's model as a moving entity that has no shadows. When the model arrives, its
 * particles are set from the description, and then place, size and turn follow. A reuse applies
 * the new description and then clears particles left from before.
 */
#include "engine/world/effect_entity.h"

#include "engine/world/particle_system.h"

namespace orvane {

EffectEntity::EffectEntity(uint32_t handle, EntityInitNotify notify, eEntityType type,
                           std::shared_ptr<EntityBaseInfo> info)
    : DynamicEntity(handle, std::move(notify), type, std::move(info)) {
  // Written through the member, because `info` has been moved from; whoever shares the description
  // sees both flags change.
  m_EntityBaseInfo->m_bCastShadow = m_EntityBaseInfo->m_bReceShadow = false;
}

void EffectEntity::LoadGameObjectByRes(Resource& resource) {
  DynamicEntity::LoadGameObjectByRes(resource);
  for (ParticleSystem* particles : GetBelow<ParticleSystem>(false)) {
    particles->m_startSize = m_EntityBaseInfo->m_vScale.x; // its last user may have changed both
    particles->m_startLifetime = 1;
  }
}

void EffectEntity::UpdateEntityInfo() {
  const EntityBaseInfo& info = *m_EntityBaseInfo;
  SetPos(info.m_vPos);
  SetScale(info.m_vScale.x, info.m_vScale.y, info.m_vScale.z);
  SetRot(info.m_vRotate);
  SetActive(m_bActive);
  // This is Entity's step, not DynamicEntity's: the lines above have already done the placing.
  Entity::UpdateEntityInfo();
}

void EffectEntity::ReAlive(uint32_t handle, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info) {
  DynamicEntity::ReAlive(handle, std::move(notify), std::move(info));
  const auto particles = GetBelow<ParticleSystem>(false);
  if (!particles.empty()) particles.front()->Clear();
}

void EffectEntity::StopParticles() {
  for (ParticleSystem* particles : GetBelow<ParticleSystem>(false)) particles->Stop();
}

} // namespace orvane
