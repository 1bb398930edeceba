/*
 * Loads the model of a part, hangs it on a bone of the body and brings its effect after it.
 * LoadComponentRes asks for the model, and its callback passes the part to the body's
 * StaticAttached. The effect is loaded after that, since it may hang on a bone that the model
 * brought. The callbacks hold a Ref to the part and do nothing once the part is gone.
 */
#include "engine/world/compenont.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/bone_entity.h"

namespace orvane {

static const int32_t kPartLayer = 9;

Compenont::Compenont(BoneEntity& body, eComponent part, uint32_t resource, uint32_t effect, std::string bindBone)
    : m_parentEntity(&body), m_uiResID(resource), m_eComponent(part), m_effectResId(effect),
      m_strBindBone(std::move(bindBone)) {}

Compenont::~Compenont() {
  DropResource(m_resource);
  DropResource(m_effectResource);
}

// Nulls the reference, so that a second call, as in the destructor after Clear, does not unload
// twice.
void Compenont::DropResource(Ref<Resource>& resource) {
  if (resource) ResourceManagerFactory::UnLoadResource(resource.Get());
  resource = nullptr;
}

void Compenont::LoadComponentRes() {
  DropResource(m_resource);
  // The number is compared because another resource may have been asked for since: if 5 was wanted
  // and then 7, the late answer for 5 finds 7 in m_uiResID and is dropped. Clear puts kNone there
  // to the same end.
  m_resource = ResourceManagerFactory::LoadResource(m_uiResID, [self = Ref(this), id = m_uiResID](Resource* resource) {
    if (self && resource && self->m_uiResID == id) self->OnComponentResLoaded(*resource);
  });
}

void Compenont::OnComponentResLoaded(Resource& /*resource*/) {
  BoneEntity* body = m_parentEntity.Get();
  if (!body || !body->GetEntityBaseInfo()) return;
  body->StaticAttached(*this);
  if (m_MeshRender) {
    m_MeshRender->SetCastsShadow(body->GetEntityBaseInfo()->m_bCastShadow);
    m_MeshRender->SetReceivesShadow(body->GetEntityBaseInfo()->m_bReceShadow);
  }
  if (!body->HideParent) body->SetActive(true);
  if (m_effectResId != kNone) LoadEffect();
}

// A second call moves the model that is there instead of making another. Turn, position and size
// are reset after the change of parent, so the model sits exactly on the bone.
void Compenont::HangOn(SceneObject& bone) {
  if (!m_attachGameObject && m_resource) m_attachGameObject = m_resource->Instantiate();
  SceneObject* model = GetObject();
  if (!model) return;
  m_materials.Restore();
  model->SetParent(&bone, false);
  model->SetLocalRotation({});
  model->SetLocalPosition({});
  model->SetLocalScale({1, 1, 1});
  model->SetLayerBelow(kPartLayer);
  m_MeshRender = model->GetComponent<MeshRenderer>();
}

void Compenont::ApplyMaterial(ShaderType kind, Color color, float alpha) {
  if (m_MeshRender) m_materials.Apply(kind, {m_MeshRender.Get()}, color, alpha);
}

// --- The effect on it ---

void Compenont::LoadEffect() {
  DropResource(m_effectResource);
  m_effectResource = ResourceManagerFactory::LoadResource(m_effectResId, [self = Ref(this)](Resource* resource) {
    if (!self || !resource || self->m_effectGameObject) return;
    SceneObject* effect = resource->Instantiate();
    // Kept before the bone is looked for, so that DropEffect can destroy even an effect that found
    // no bone.
    self->m_effectGameObject = effect;
    SceneObject* bone = self->m_parentEntity ? self->m_parentEntity->GetBind(self->m_strBindBone) : nullptr;
    if (!effect || !bone) return;
    effect->SetParent(bone, false);
    effect->SetLocalRotation({});
    effect->SetLocalPosition({});
    effect->SetLocalScale({1, 1, 1});
  });
}

void Compenont::DropEffect() {
  if (SceneObject* effect = m_effectGameObject.Get()) {
    // Comes before the destruction, because ForgetBones needs the object.
    if (m_parentEntity) m_parentEntity->ForgetBones(*effect);
    effect->DestroyNow();
  }
  m_effectGameObject = nullptr;
  DropResource(m_effectResource);
}

void Compenont::OnEffectChange(uint32_t effect, const std::string& bindBone) {
  if (effect == m_effectResId) return;
  DropEffect();
  m_effectResId = effect;
  m_strBindBone = bindBone;
  if (effect != kNone && m_parentEntity) LoadEffect();
}

// --- Changing it ---

void Compenont::Clear() {
  DropEffect();
  m_materials.Restore();
  if (SceneObject* model = GetObject()) {
    if (m_parentEntity) m_parentEntity->ForgetBones(*model);
    model->Destroy();
  }
  m_attachGameObject = nullptr;
  DropResource(m_resource);
  m_effectResId = m_uiResID = kNone;
  m_strBindBone.clear();
}

void Compenont::Restore(const ResInfo& resource, uint32_t effect, const std::string& bindBone) {
  if (resource.iType == eRT_SkinnedCompenont) DebugCustom::LogError("ECT_attach Restore eRT_SkinnedCompenont");
  m_uiResID = resource.nResID;
  m_effectResId = effect;
  m_strBindBone = bindBone;
  LoadComponentRes();
}

} // namespace orvane
