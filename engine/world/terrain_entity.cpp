/*
 * Sets up the ground's model, measures its extent from its renderers and puts it on the layer that
 * height rays look for.
 */
#include "engine/world/terrain_entity.h"

#include "engine/core/debug_custom.h"

namespace orvane {

Rect TerrainEntity::AreaOf(const SceneObject& ground) {
  Rect whole;
  for (const Renderer* renderer : ground.GetComponentsBelow<Renderer>(true)) {
    const Bounds box = renderer->WorldBounds();
    whole = Union(whole, {box.Min().x, box.Min().z, box.size.x, box.size.z});
  }
  return whole;
}

void TerrainEntity::LoadGameObjectByRes(Resource& resource) {
  StaticEntity::LoadGameObjectByRes(resource);
  // Comes after the base call, which can set another layer.
  SetLayer(kLayer);
}

void TerrainEntity::UpdateEntityInfo() {
  SetCastShadow(false);
  SetPos(m_EntityBaseInfo->m_vPos);
  if (GetBelow<MeshRenderer>().empty()) DebugCustom::LogWarning(GetName() + ": no terrain found", GetObject());
  if (m_Object) m_Object->SetActive(m_bActive);
  // Calls Entity directly, so StaticEntity's steps for scale, rotation and box are left out.
  Entity::UpdateEntityInfo();
}

} // namespace orvane
