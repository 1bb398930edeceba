#include "engine/world/bone_entity.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/resource.h"
#include "platform/animation/animator.h"
#include "platform/animation/motion_player.h"

#include <algorithm>

namespace orvane {

// --- Bones ---

const char* BoneEntity::Bone2BoneName(eBone bone) {
  static constexpr const char* kNames[EB_MAX] = {nullptr,         "B_md_node",         "R_hand_node",
                                                 "L_hand_node",   "Bip001 R UpperArm", "Bip001 L UpperArm",
                                                 "Bip001 Spine1", "B_md_node_Zq"};
  return bone >= 0 && bone < EB_MAX ? kNames[bone] : nullptr;
}

const char* BoneEntity::Attach2BoneName(eComponent part) {
  switch (part) {
  case eComponent_Attatch_Armor: return "Bone_Armor_001";
  case eComponent_Attatch_Hand_l: return "L_hand_node";
  case eComponent_Attatch_Hand_r: return "R_hand_node";
  case eComponent_Attatch_shoulder_l: return "Bip001 L UpperArm";
  case eComponent_Attatch_Shoulder_r: return "Bip001 R UpperArm";
  case eComponent_Attatch_Wing: return "Wing_node";
  default: return nullptr;
  }
}

SceneObject* BoneEntity::GetBind(std::string_view bone) const {
  const auto found = m_mapBones.find(std::string(bone));
  return found == m_mapBones.end() ? nullptr : found->second.Get();
}

Vector3 BoneEntity::GetBindPos(std::string_view bone) const {
  if (const SceneObject* object = GetBind(bone)) return object->Position();
  return m_EntityBaseInfo ? m_EntityBaseInfo->m_vPos : Vector3();
}

void BoneEntity::AddBones(SceneObject& below, bool replace) {
  if (replace)
    m_mapBones[below.Name()] = &below;
  else
    m_mapBones.emplace(below.Name(), &below);
  for (SceneObject* child : below.Children()) AddBones(*child, replace);
}

void BoneEntity::ForgetBones(const SceneObject& model) {
  const auto found = m_mapBones.find(model.Name());
  if (found != m_mapBones.end() && found->second == &model) m_mapBones.erase(found);
  for (const SceneObject* child : model.Children()) ForgetBones(*child);
}

void BoneEntity::FillMapBones() { AddBones(*m_Object, false); }

// --- Loading ---

void BoneEntity::LoadGameObjectByRes(Resource& resource) {
  DynamicEntity::LoadGameObjectByRes(resource);
  if (!m_Object) return;
  m_SkinMeshRender = Get<SkinnedRenderer>();
  FillMapBones();
  if (m_curMatTypeRequest != ST_MAX) ApplyMaterial(m_curMatTypeRequest);
}

void BoneEntity::OnInited() {
  DynamicEntity::OnInited();
  ResetAnimation();
}

void BoneEntity::Destroy() {
  for (auto& part : m_components)
    if (part) part->Clear();
  m_mapBones.clear();
  DynamicEntity::Destroy();
}

// --- Parts ---

Compenont* BoneEntity::PartAt(eComponent part) const {
  return part > eComponent_none && part < eComponent_MAX ? m_components[static_cast<size_t>(part)].get() : nullptr;
}

void BoneEntity::ChangeComponent(eComponent part, const ResInfo& resource, uint32_t effect,
                                 const std::string& bindBone) {
  if (!m_Object || part <= eComponent_none || part >= eComponent_MAX) return;
  if (Compenont* known = PartAt(part)) {
    if (known->ResID() != resource.nResID) {
      known->Clear();
      known->Restore(resource, effect, bindBone);
    }
    known->OnEffectChange(effect, bindBone);
    return;
  }
  m_components[static_cast<size_t>(part)] = std::make_unique<Compenont>(*this, part, resource.nResID, effect, bindBone);
}

void BoneEntity::RemoveComponent(eComponent part) {
  if (Compenont* known = PartAt(part)) known->Clear();
}

void BoneEntity::Show(Compenont& part) {
  if (m_curMatTypeRequest != ST_MAX) part.ApplyMaterial(m_curMatTypeRequest, m_color, m_fAlpha);
  if (SceneObject* model = part.GetObject()) model->SetActive(m_bRenderMesh);
}

void BoneEntity::StaticAttached(Compenont& part) {
  const char* name = Attach2BoneName(part.Part());
  if (!name) {
    DebugCustom::LogWarning("AttachSkinned cann't find bone ", GetObject());
    m_dynanmicAttachesQuest.push_back(part.Part());
    return;
  }
  if (std::ranges::find(m_dynanmicAttachesCompleted, part.Part()) == m_dynanmicAttachesCompleted.end())
    m_dynanmicAttachesCompleted.push_back(part.Part());
  SceneObject* bone = GetBind(name);
  if (!part.m_resource)
    DebugCustom::LogError("element resource cann't load  ", GetObject());
  else if (!bone)
    DebugCustom::LogWarning(std::string("AttachSkinned cann't find bone ") + name, GetObject());
  if (!part.m_resource || !bone) return;
  part.HangOn(*bone);
  if (SceneObject* model = part.GetObject()) {
    ScaleParticles(*model, GetPhotoScale());
    AddBones(*model, true);
  }
  Show(part);
}

bool BoneEntity::DynanmicAttached(Compenont& part) {
  const char* name = Bone2BoneName(part.m_eAttachBone);
  SceneObject* bone = name ? GetBind(name) : nullptr;
  if (!bone) {
    DebugCustom::LogWarning(std::string("AttachSkinned cann't find bone ") + (name ? name : ""), GetObject());
    return false;
  }
  part.HangOn(*bone);
  if (!part.GetObject()) return false;
  AddBones(*part.GetObject(), false);
  Show(part);
  return true;
}

bool BoneEntity::AttachComponentToBone(eComponent part, eBone bone) {
  Compenont* known = PartAt(part);
  if (!known) return false;
  if (!known->GetObject()) {
    if (known->m_eAttachBone == EB_none) known->m_eAttachBone = EB_back;
  } else if (bone != EB_none) {
    if (bone == known->m_eAttachBone) return true;
    known->m_eAttachBone = bone;
  }
  return DynanmicAttached(*known);
}

eBone BoneEntity::GetComponentBone(eComponent part) const {
  const Compenont* known = PartAt(part);
  return known ? known->m_eAttachBone : EB_none;
}

bool BoneEntity::HasComponent(eComponent part) const { return PartAt(part) && PartAt(part)->GetObject(); }

eComponent BoneEntity::UpdateComponent() {
  if (m_dynanmicAttachesQuest.empty()) return eComponent_none;
  const eComponent part = m_dynanmicAttachesQuest.front();
  if (!AttachComponentToBone(part, EB_none)) return eComponent_none;
  m_dynanmicAttachesQuest.pop_front();
  m_dynanmicAttachesCompleted.push_back(part);
  return part;
}

// --- Motions ---

void BoneEntity::CallPendingCallback() {
  if (const auto action = std::move(m_uActionCallback)) action->m_EventCallBack(*action);
}

void BoneEntity::ArmCallback(const Action& action, float length) {
  if (!action->m_EventCallBack) return;
  m_uActionCallback = action;
  action->m_evtPassedTime = 0;
  action->m_evtStartTime = length * action->eevttime_percent;
}

bool BoneEntity::Update(float time, float dt) {
  if (!DynamicEntity::Update(time, dt)) return false;
  if (!m_uActionCallback) return true;
  if (m_uActionCallback->m_evtPassedTime > m_uActionCallback->m_evtStartTime)
    CallPendingCallback();
  else
    m_uActionCallback->m_evtPassedTime += dt;
  return true;
}

bool BoneEntity::SyncAction(const Action& action) {
  if (!m_Object) return false;
  return Player() ? SynAnimationAction(action) : SynAnimatorAction(*action, true);
}

bool BoneEntity::SynAnimationAction(const Action& action) {
  MotionPlayer* player = Player();
  if (!player) return false;
  CallPendingCallback();
  if (!CrossFade(*action, action->crosstime)) return player->CrossFade("stand", action->crosstime, true);
  ArmCallback(action, player->FindClip(action->strFull)->Length());
  return true;
}

void BoneEntity::SyncCallbackAction(const Action& action) {
  if (!m_Object) return;
  m_pAnimator ? SynAnimatorAction(*action, true) : CrossFade(*action, action->crosstime_callback);
}

bool BoneEntity::HasAnimation(std::string_view name) const { return Player() && Player()->FindClip(name); }

bool BoneEntity::IsPlaying(std::string_view name) const {
  if (!m_pAnimator) return Player() && Player()->Playing(name);
  const Animator::StateInfo state = m_pAnimator->CurrentState();
  return state.Is(name) && state.normalizedTime < 1;
}

// --- Look ---

void BoneEntity::ApplyMaterial(ShaderType kind) {
  Entity::ApplyMaterial(kind);
  if (m_SkinMeshRender) m_skinMaterials.Apply(kind, {m_SkinMeshRender.Get()}, m_color, m_fAlpha);
  for (eComponent part : m_dynanmicAttachesCompleted)
    if (Compenont* attached = PartAt(part)) attached->ApplyMaterial(kind, m_color, m_fAlpha);
}

void BoneEntity::RestoreMaterial() {
  DynamicEntity::RestoreMaterial();
  m_skinMaterials.Restore();
  for (const auto& part : m_components)
    if (part) part->RestoreMaterial();
}

} // namespace orvane
