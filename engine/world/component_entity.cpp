/*
 * Merges the skinned parts of a character into one mesh with one list of bones, and plays its
 * motions. ChangeComponent makes a part and starts its load; when the model comes,
 * SkinnedComponent passes mesh and materials to GenerateSkinned, and Rebuild makes the whole mesh
 * anew from m_merged. The mesh follows that list at a Rebuild and not before, so a removed part
 * stays visible until then. Motions go to the animator where there is one, otherwise to the motion
 * player, after the callback still pending from the action before.
 */
#include "engine/world/component_entity.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/resource.h"
#include "platform/animation/animator.h"
#include "platform/animation/motion_player.h"
#include "platform/drawing/mesh.h"

#include <algorithm>

namespace orvane {

// --- Merging ---

static constexpr size_t kMostBones = 256; // that a corner can tell apart

// Where the part's bones stand among those of the whole; empty when there is no room.
static std::vector<uint8_t> AddBones(const Mesh& part, Mesh& whole) {
  // A bone is the same if name, position and rotation agree; otherwise it gets a place of its own.
  // If the whole has A, B, C and the part has the same B and a new D, the result is {1, 3} and the
  // whole grows to four. A part without bones gives an empty list too.
  std::vector<uint8_t> places;
  for (const Mesh::Bone& bone : part.bones) {
    const auto same = std::ranges::find_if(whole.bones, [&](const Mesh::Bone& known) {
      return known.name == bone.name && known.position == bone.position && known.rotation == bone.rotation;
    });
    if (same == whole.bones.end() && whole.bones.size() == kMostBones) return {};
    // Taken before push_back, which may invalidate the iterator. For a new bone the distance to
    // the end is the place it is about to get.
    places.push_back(static_cast<uint8_t>(same - whole.bones.begin()));
    if (same == whole.bones.end()) whole.bones.push_back(bone);
  }
  return places;
}

static bool Append(const Mesh& part, Mesh& whole) {
  const std::vector<uint8_t> bones = AddBones(part, whole);
  if (bones.empty()) return false;
  const auto firstVertex = static_cast<uint32_t>(whole.vertices.size());
  const auto firstIndex = static_cast<uint32_t>(whole.indices.size());
  for (MeshVertex vertex : part.vertices) {
    for (uint8_t& bone : vertex.bones) bone = bone < bones.size() ? bones[bone] : 0;
    whole.vertices.push_back(vertex);
  }
  // With 100 vertices already in the whole, the part's index 5 becomes 105. Pieces are shifted
  // likewise, by the number of indices that stood there before.
  for (uint32_t index : part.indices) whole.indices.push_back(firstVertex + index);
  for (const Mesh::Part& piece : part.parts) whole.parts.push_back({firstIndex + piece.first, piece.count});
  return true;
}

void ComponentEntity::Rebuild() {
  auto whole = std::make_shared<Mesh>();
  Renderer::Materials materials;
  for (const Merged& merged : m_merged) {
    if (!Append(*merged.mesh, *whole)) {
      DebugCustom::LogWarning(GetName() + ": a part has too many bones or none", GetObject());
      // Its materials are left out too, since they follow the order of the pieces in the mesh.
      continue;
    }
    materials.insert(materials.end(), merged.materials.begin(), merged.materials.end());
  }
  whole->UpdateBounds();
  std::vector<Ref<SceneObject>> bones;
  // The order must be that of the mesh's bones, and a bone that is not found keeps its place as
  // null, because vertices refer to bones by place.
  for (const Mesh::Bone& bone : whole->bones) bones.push_back(GetBind(bone.name));
  // A changed look is taken off before the materials are replaced, and put on the new ones below.
  m_skinMaterials.Restore();
  m_SkinMeshRender->SetMesh(std::move(whole));
  m_SkinMeshRender->SetBones(std::move(bones));
  m_SkinMeshRender->SetSharedMaterials(std::move(materials));
  if (m_curMatTypeRequest != ST_MAX) ApplyMaterial(m_curMatTypeRequest);
  m_SkinMeshRender->SetEnabled(GetRenderMesh());
}

void ComponentEntity::RemoveMerged(const Compenont& part) {
  std::erase_if(m_merged, [&](const Merged& merged) { return merged.part == &part; });
}

void ComponentEntity::GenerateSkinned(Compenont& part, const SkinnedRenderer& source) {
  if (!m_SkinMeshRender) return;
  const std::shared_ptr<const Mesh> mesh = source.GetMesh();
  if (!mesh) {
    DebugCustom::LogWarning(source.Object().Name() + "smr.sharedMesh null", GetObject());
    return;
  }
  // Keeps one entry for a part; a replaced one moves to the end of the order.
  RemoveMerged(part);
  m_merged.push_back({&part, mesh, source.SharedMaterials()});
  Rebuild();
}

void SkinnedComponent::OnComponentResLoaded(Resource& resource) {
  auto* body = dynamic_cast<ComponentEntity*>(m_parentEntity.Get());
  SceneObject* model = body ? resource.Instantiate() : nullptr;
  if (!model) return;
  if (const auto* source = model->GetComponentBelow<SkinnedRenderer>(true)) body->GenerateSkinned(*this, *source);
  // The model served just as a source: m_merged shares the mesh and has its own list of materials.
  model->DestroyNow();
}

void SkinnedComponent::Clear() {
  if (auto* body = dynamic_cast<ComponentEntity*>(m_parentEntity.Get())) body->RemoveMerged(*this);
  DropResource(m_resource);
}

void SkinnedComponent::Restore(const ResInfo& resource, uint32_t /*effect*/, const std::string& /*bindBone*/) {
  if (resource.iType == eRT_AttachCompenont) DebugCustom::LogError("ECT_skinned Restore eRT_AttachCompenont");
  // The old entry is left in m_merged here; GenerateSkinned replaces it when the new model has
  // come.
  m_uiResID = resource.nResID;
  LoadComponentRes();
}

// --- Parts ---

void ComponentEntity::FillMapBones() {
  if (!m_SkinMeshRender) {
    DebugCustom::LogError(GetName() + ": the bone root is missing", GetObject());
    return;
  }
  SceneObject* root = m_SkinMeshRender->RootBone();
  AddBones(root ? *root : *m_Object, false);
}

void ComponentEntity::ChangeComponent(eComponent part, const ResInfo& resource, uint32_t effect,
                                      const std::string& bindBone) {
  const bool skinned = resource.iType == eRT_SkinnedCompenont, attached = resource.iType == eRT_AttachCompenont;
  if (!m_Object || part <= eComponent_none || part >= eComponent_MAX) return;
  if (PartAt(part)) return BoneEntity::ChangeComponent(part, resource, effect, bindBone);
  if (!skinned && !attached) return;
  std::unique_ptr<Compenont>& made = m_components[static_cast<size_t>(part)];
  if (skinned)
    made = std::make_unique<SkinnedComponent>(*this, part, resource.nResID, effect, bindBone);
  else
    made = std::make_unique<Compenont>(*this, part, resource.nResID, effect, bindBone);
  made->LoadComponentRes();
}

// --- Motions ---

bool ComponentEntity::SyncAction(const Action& action) {
  if (!m_Object) return false;
  CallPendingCallback();
  return m_pAnimator ? SynAnimatorAction(*action, false) : SynAnimationAction(action);
}

bool ComponentEntity::PlayPart(const AnimationAction& action, const std::string& name, bool stopsAll) {
  MotionPlayer* player = Player();
  MotionPlayer::Clip* clip = player ? player->FindClip(name) : nullptr;
  if (!clip) {
    if (action.strFull != "NULL") DebugCustom::LogError(action.strFull + " animation not found ", GetObject());
    return false;
  }
  clip->track.wrap = action.eMode;
  if (action.eType == EAT_full) clip->speed = action.playSpeed;
  player->CrossFade(name, action.crosstime, stopsAll);
  return true;
}

bool ComponentEntity::SynAnimationAction(const Action& shared) {
  const AnimationAction& action = *shared;
  MotionPlayer* player = Player();
  if (!player && action.eType == EAT_full) return true;
  if (player) player->SetEnabled(true);
  std::string heard; // the motion that the callback belongs to
  switch (action.eType) {
  case EAT_upperlower:
    // Without the upper motion this fails before the lower one has started.
    if (player && !player->FindClip(action.strUpper)) return PlayPart(action, action.strUpper, false);
    // The lower motion goes first because it stops what plays; the upper one is then faded in
    // beside it after the switch.
    if (!PlayPart(action, action.strLower, true)) return false;
    heard = action.strUpper;
    break;
  case EAT_upper: heard = action.strUpper; break;
  case EAT_full: heard = action.strFull; break;
  default:
    if (player) player->SetEnabled(action.eMode == WrapMode::PingPong && !player->Enabled());
    return true;
  }
  if (!PlayPart(action, heard, action.eType == EAT_full)) return false;
  // PlayPart has succeeded, so player and clip exist.
  ArmCallback(shared, player->FindClip(heard)->Length());
  return true;
}

void ComponentEntity::ResetAnimation() {
  BoneEntity::ResetAnimation();
  MotionPlayer* player = Player();
  MotionPlayer::Clip* sheath = player ? player->FindClip(GlobleConfig::s_strWeaponSwarn) : nullptr;
  if (!sheath) return;
  sheath->layer = 2;
  if (const char* spine = Bone2BoneName(EB_spine1); GetBind(spine)) sheath->mixingBone = spine;
}

} // namespace orvane
