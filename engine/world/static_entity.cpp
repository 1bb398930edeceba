/*
 * Applies the description of a scene's thing to its model and passes later changes on to that
 * model. LoadGameObjectByRes settles layer and name, while UpdateEntityInfo applies shadows, box,
 * placement and activity. Material changes go through m_materials, which also undoes them.
 */
#include "engine/world/static_entity.h"

#include "platform/collision/collider.h"

namespace orvane {

// Layers that mean something to things in a scene.
static const int32_t kDefaultLayer = 0, kPropLayer = 8, kNoShadowLayer = 10;
static bool NeedsBox(int32_t layer) { return layer == 4 || layer == 29; }

void StaticEntity::LoadGameObjectByRes(Resource& resource) {
  Entity::LoadGameObjectByRes(resource);
  if (!m_Object) return;
  if (m_Object->Layer() == kDefaultLayer) {
    // UpdateEntityInfo picks shadows and box by the described layer, so that value is put back
    // after SetLayer has moved the model to kPropLayer.
    const int32_t described = m_EntityBaseInfo->ilayer;
    SetLayer(kPropLayer);
    m_EntityBaseInfo->ilayer = described;
  }
  if (!GetName().empty()) m_Object->SetName(GetName());
}

void StaticEntity::UpdateEntityInfo() {
  const EntityBaseInfo& info = *m_EntityBaseInfo;
  SetCastShadow(false);
  if (info.ilayer == kNoShadowLayer) SetReceShadow(false);
  if (m_Object && NeedsBox(info.ilayer)) m_Object->GetOrAddComponent<WorldBoxCollider>();
  SetPos(info.m_vPos);
  SetScale(info.m_vScale.x, info.m_vScale.y, info.m_vScale.z);
  SetRot(info.m_vRotate);
  // Set on the object directly, because SetActive returns early when m_bActive already has the
  // value.
  if (m_Object) m_Object->SetActive(m_bActive);
  Entity::UpdateEntityInfo();
}

void StaticEntity::SetActive(bool active) {
  if (!m_Object || active == m_bActive) return;
  Entity::SetActive(active);
}

void StaticEntity::SetPos(Vector3 position) {
  if (m_Object) m_Object->SetPosition(position);
}

void StaticEntity::SetRot(Quaternion rotation) {
  if (m_Object) m_Object->SetRotation(rotation);
}

// Only the Euler angles count here; the other two parameters are ignored.
void StaticEntity::SetDirection(Vector3 euler, float /*upAngle*/, float /*verifyHeight*/) {
  SetRot(Quaternion::FromEuler(euler));
}

void StaticEntity::SetScale(float x, float y, float z) {
  if (m_Object) m_Object->SetLocalScale({x, y, z});
}

void StaticEntity::ApplyMaterial(ShaderType kind) {
  if (!m_Object) return;
  Entity::ApplyMaterial(kind);
  std::vector<Renderer*> renderers;
  for (MeshRenderer* renderer : GetBelow<MeshRenderer>()) renderers.push_back(renderer);
  m_materials.Apply(kind, renderers, m_color, m_fAlpha);
}

void StaticEntity::RestoreMaterial() {
  Entity::RestoreMaterial();
  m_materials.Restore();
}

void StaticEntity::Destroy() {
  // Materials are put back first, before Entity::Destroy can take the model away.
  RestoreMaterial();
  Entity::Destroy();
}

} // namespace orvane
