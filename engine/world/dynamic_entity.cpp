/*
 * Keeps position, turn and size of an entity in m_EntityBaseInfo, carries them over to its model,
 * and plays its motions. Several setters may come before the model or the scene: they store the
 * value and set a waiting flag, and Update tries again. Height comes from the navigation agent,
 * the character controller, a ray to the floor or the scene's ground, depending on what the model
 * has. Motions go to the Animator if there is one, otherwise to the MotionPlayer.
 */
#include "engine/world/dynamic_entity.h"

#include "engine/config/animator_has_id.h"
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/content_catalogues.h"
#include "engine/world/animator_controller_helper.h"
#include "engine/world/go_through_check.h"
#include "engine/world/particle_system.h"
#include "engine/world/scene_ground.h"
#include "platform/animation/animator.h"
#include "platform/animation/local_motion.h"
#include "platform/animation/motion_player.h"
#include "platform/collision/character_controller.h"
#include "platform/collision/collisions.h"
#include "platform/collision/rigid_body.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"

#include <algorithm>

namespace orvane {

static const float kHeightElapse = 1; // how far a floor may be above or below
static const float kDensity = 0.01f;  // mass for a unit of space
// Bit 9, the layer on which entities are put, is not among these, so a ray cast down from an
// entity does not take another entity for the floor.
static const uint32_t kFloorLayers = 1u << 8 | 1u << 11 | 1u << 12 | 1u << 30;
static const int32_t kEntityLayer = 9;

// --- Loading ---

void DynamicEntity::LoadGameObjectByRes(Resource& resource) {
  Entity::LoadGameObjectByRes(resource);
  if (!m_Object) return;
  SetLayer(kEntityLayer);
  // The function gives true while the position is still waiting or the entity is gone; the Ref
  // lets it be called after the entity's end.
  if (auto* guard = Get<GoThroughCheck>())
    guard->Init([entity = Ref<DynamicEntity>(this)] { return !entity || entity->m_posWaits; });
  m_pAnimator = Get<Animator>();
  if (m_pAnimator && !m_pAnimator->ControllerName().empty()) {
    m_controller =
        AnimatorControllerHelperManager::GetInstance().GetAnimatorCtrlCfgByName(m_pAnimator->ControllerName());
    m_pAnimator->SetInteger(AnimatorHasID::g_iStateHashID, eAnimStateType_Max);
  }
}

void DynamicEntity::UpdateEntityInfo() {
  SetPos(m_EntityBaseInfo->m_vPos);
  SetRot(m_EntityBaseInfo->m_vRotate);
  SetCastShadow(false);
  SetReceShadow(false);
  SetActive(m_bActive);
  m_EntityBaseInfo->m_vSize = GetBoxBound().size;
  Entity::UpdateEntityInfo();
}

void DynamicEntity::Destroy() {
  RestoreMaterial();
  Entity::Destroy();
}

bool DynamicEntity::Update(float time, float dt) {
  UpdateStateParam();
  // An agent stays off as long as there is no navigation mesh. m_waysWait brings the entity back
  // here once the mesh exists, though its position was set before.
  if (m_posWaits || (m_waysWait && Navigation::GetInstance().Mesh())) UpdatePos();
  if (m_scaleWaits) UpdateScale();
  if (m_rotWaits) UpdateRot();
  return Entity::Update(time, dt);
}

// --- Position ---

// One that has a mesh to walk on.
static NavAgent* Walker(NavAgent* agent) { return agent && Navigation::GetInstance().Mesh() ? agent : nullptr; }

// Takes the position as it is, without asking the ground, and sets no waiting flag. Before the
// model comes it is just stored, and UpdateEntityInfo applies it.
void DynamicEntity::SetPos(Vector3 position) {
  if (!m_EntityBaseInfo) return;
  m_EntityBaseInfo->m_vPos = position;
  if (!m_Object) return;
  m_Object->SetPosition(position);
  NavAgent* agent = Walker(GetNavAgent());
  if (agent && agent->Enabled() && agent->OnMesh() && !agent->Warp(position))
    DebugCustom::LogError("SetPos: cannot warp " + m_Object->Name() + " at height " + std::to_string(position.y));
}

// The larger of ground and height counts. With the ground at 3, VerifyHeight included, a height of
// 1 gives 3 and the agent is warped there, while a height of 5 leaves the entity in the air at 5.
void DynamicEntity::SetPos(float x, float z, float height) {
  if (!m_EntityBaseInfo) return;
  Vector3& stored = m_EntityBaseInfo->m_vPos;
  stored = {x, stored.y, z};
  // Set first, so that the early returns below leave the work to UpdatePos. That one does not know
  // the height asked for and goes by the ground.
  m_posWaits = true;
  if (!m_Object || !SceneGround::Get().isLoaded()) return;
  const float ground = SceneGround::Get().height(x, z) + GlobleConfig::VerifyHeight;
  stored.y = std::max(ground, height);
  m_Object->SetPosition(stored);
  if (NavAgent* agent = Walker(GetNavAgent())) {
    agent->SetEnabled(true);
    m_Object->SetActive(true);
    if (height <= ground) { // it stands; higher up it hangs in the air
      if (!agent->Warp(stored)) return;
      stored.y = m_Object->Position().y;
    }
  }
  m_posWaits = false;
  m_waysWait = GetNavAgent() && !GetNavAgent()->Enabled();
}

void DynamicEntity::StandOnFloor(float x, float z) {
  Vector3& stored = m_EntityBaseInfo->m_vPos;
  const Vector3 here = m_Object->Position();
  // The ray starts 0.2 above the present position and reaches 15 down. From a height of 10, a
  // floor at 9.4 is taken; one at 8.5 is more than kHeightElapse away and is reported. The stored
  // height then stays, as it does when nothing is hit.
  const auto floor = Collisions::GetInstance().FirstHit(here + Vector3{0, 0.2f, 0}, {0, -1, 0}, 15, kFloorLayers);
  if (floor && std::fabs(floor->point.y - here.y) <= kHeightElapse)
    stored.y = floor->point.y;
  else if (floor)
    DebugCustom::LogError("距离太大", GetObject());
  m_Object->SetPosition({x, stored.y, z});
}

void DynamicEntity::SetPosWithFloorHeight(float x, float z) {
  if (!m_EntityBaseInfo) return;
  Vector3& stored = m_EntityBaseInfo->m_vPos;
  stored = {x, stored.y, z};
  m_posWaits = !m_Object || !SceneGround::Get().isLoaded();
  if (m_posWaits) return;
  const Vector3 here = m_Object->Position();
  NavAgent* agent = Walker(GetNavAgent());
  CharacterController* controller = GetCharacterCtrl();
  // An agent that is switched off does not count, and the controller or the floor decides instead.
  // With a controller that is off too, the place is just stored.
  if (agent && agent->Enabled()) {
    stored.y = SceneGround::Get().height(x, z);
    agent->Warp(stored);
  } else if (!controller) {
    StandOnFloor(x, z);
  } else if (controller->Enabled()) {
    controller->Move({x - here.x, controller->Grounded() ? RigidBody::kGravity.y : 0, z - here.z});
  }
}

// What waited for the model or the scene.
void DynamicEntity::UpdatePos() {
  if (!m_Object || !m_EntityBaseInfo || !SceneGround::Get().isLoaded()) return;
  Vector3& stored = m_EntityBaseInfo->m_vPos;
  stored.y = SceneGround::Get().height(stored.x, stored.z) + GlobleConfig::VerifyHeight;
  if (NavAgent* agent = Walker(GetNavAgent())) {
    agent->SetEnabled(true);
    // A failed warp leaves the waiting flags as they are, so the next Update tries again.
    if (!agent->Warp(stored)) return;
    stored.y = m_Object->Position().y;
  } else if (CharacterController* controller = GetCharacterCtrl()) {
    if (controller->Enabled()) {
      // Placed at ground height first, then moved down by gravity, so that the controller's own
      // collisions decide where it stands. That height is read back and stored.
      m_Object->SetPosition(stored);
      controller->Move(RigidBody::kGravity);
      stored.y = m_Object->Position().y;
    }
  } else if (const auto* capsule = Get<CapsuleCollider>()) {
    // With a stored height of 10, a centre at 1 and a radius of 0.5, the ray runs from 11.5 down
    // to -3.5. It can thus find a floor somewhat above the scene's ground; without a hit the
    // ground height stays.
    const Vector3 head = stored + Vector3{0, capsule->Center().y + capsule->Radius(), 0};
    if (const auto floor = Collisions::GetInstance().FirstHit(head, {0, -1, 0}, 15, kFloorLayers))
      stored.y = floor->point.y;
  }
  if (m_bActive) m_Object->SetPosition(stored);
  m_posWaits = false;
  m_waysWait = GetNavAgent() && !GetNavAgent()->Enabled();
}

// --- Turn and size ---

void DynamicEntity::SetRot(Quaternion rotation) {
  if (!m_EntityBaseInfo) return;
  m_EntityBaseInfo->m_vRotate = rotation;
  UpdateRot();
}

// m_upAngle must be set before SetRot, which leads to UpdateRot, where it is multiplied in. The
// direct SetRotation turns the model even while the scene is still loading.
void DynamicEntity::SetDirection(Vector3 euler, float upAngle, float /*verifyHeight*/) {
  if (!m_EntityBaseInfo) return;
  m_upAngle = upAngle;
  if (m_Object) m_Object->SetRotation(Quaternion::FromEuler(euler));
  SetRot(Quaternion::FromEuler(euler));
}

void DynamicEntity::UpdateRot() {
  m_rotWaits = !m_Object || !m_EntityBaseInfo || !SceneGround::Get().isLoaded();
  if (m_rotWaits) return;
  m_Object->SetRotation(m_EntityBaseInfo->m_vRotate * Quaternion::FromYaw(m_upAngle));
}

void DynamicEntity::SetScale(float x, float y, float z) {
  if (!m_EntityBaseInfo) return;
  m_EntityBaseInfo->m_vScale = {x, y, z};
  if (m_Object) m_Object->SetLocalScale({x, y, z});
}

void DynamicEntity::SetScale(float scale) {
  if (!m_EntityBaseInfo) return;
  m_EntityBaseInfo->m_vScale = {scale, scale, scale};
  if (scale != 1) UpdateScale();
}

void DynamicEntity::UpdateScale() {
  // Judged anew at each call, so the flag clears itself once model, base data and scene are there.
  m_scaleWaits = !m_Object || !m_EntityBaseInfo || !SceneGround::Get().isLoaded();
  if (!m_scaleWaits) m_Object->SetLocalScale(m_EntityBaseInfo->m_vScale);
}

RigidBody* DynamicEntity::Simulation(bool on) {
  if (!m_Object) return nullptr;
  // Added even when simulation is switched off, so that the caller gets a body, which is then put
  // to sleep. Null comes back when there is no model.
  auto* body = m_Object->GetOrAddComponent<RigidBody>();
  body->m_detectCollisions = on;
  if (!on) {
    body->Sleep();
    return body;
  }
  // Mass follows volume: a box of 2 by 1 by 2 gives 4 * 0.01 = 0.04. Without a box the mass stays
  // as it was.
  if (const auto* box = Get<WorldBoxCollider>())
    body->m_mass = box->Size().x * box->Size().y * box->Size().z * kDensity;
  body->m_useGravity = true;
  body->m_constraints = RigidBody::FreezeRotation;
  body->WakeUp();
  return body;
}

// --- Motions ---

MotionPlayer* DynamicEntity::Player() const { return Get<MotionPlayer>(); }

bool DynamicEntity::SyncAction(const Action& action) {
  if (!m_Object) return false;
  return m_pAnimator ? SynAnimatorAction(*action, false) : SynAnimationAction(action);
}

// Callers must have checked m_Object. Without jumps the number is handed to the controller, whose
// own transitions lead to the state; if one is already under way, the state is played directly.
// With jumps it is played directly whenever the animator has it.
bool DynamicEntity::SynAnimatorAction(const AnimationAction& action, bool jumps) {
  if (!m_controller || !m_pAnimator || !m_Object->ActiveInHierarchy()) return false;
  const eAnimStateType number = GlobleConfig::GetActionParam(action.strFull);
  if (number == eAnimStateType_Max) return false;
  const int32_t state = GlobleConfig::GetStateInfo(number).m_iStateHashID;
  if (jumps ? m_pAnimator->HasState(state) : m_pAnimator->InTransition()) m_pAnimator->Play(state);
  m_pAnimator->SetInteger(AnimatorHasID::g_iStateHashID, number);
  return true;
}

bool DynamicEntity::CrossFade(const AnimationAction& action, float seconds) {
  MotionPlayer* player = Player();
  if (!player) return false;
  player->SetEnabled(true);
  MotionPlayer::Clip* clip = player->FindClip(action.strFull);
  if (!clip) return false;
  clip->track.wrap = action.eMode;
  clip->speed = action.playSpeed;
  return player->CrossFade(action.strFull, seconds, true);
}

bool DynamicEntity::SynAnimationAction(const Action& action) { return CrossFade(*action, action->crosstime); }

// In a transition the combination begun before is over, and the state follows where the controller goes by itself.
void DynamicEntity::UpdateStateParam() {
  if (!m_pAnimator || !m_controller || !m_pAnimator->InTransition()) return;
  if (!m_controller->HasAnimatorParam(std::string(AnimatorHasID::g_strComboxParm))) return;
  if (m_GameObjectHelper && m_GameObjectHelper->IsComboPointStarted()) m_GameObjectHelper->SetComboPointStart(false);
  m_pAnimator->SetBool(AnimatorHasID::g_strComboxParmHashID, false);
  if (!m_controller->HasAnimatorParam(std::string(AnimatorHasID::g_strState))) return;
  const Animator::StateInfo next = m_pAnimator->NextState();
  // The number is written back so that the parameter agrees with the attack the controller is
  // entering; other states leave it alone.
  if (next.Is(GlobleConfig::g_strStateAttack02))
    m_pAnimator->SetInteger(AnimatorHasID::g_iStateHashID, eAnimStateType_Attack2);
  else if (next.Is(GlobleConfig::g_strStateAttack03))
    m_pAnimator->SetInteger(AnimatorHasID::g_iStateHashID, eAnimStateType_Attack3);
}

void DynamicEntity::ResetAnimation() {
  MotionPlayer* player = Player();
  if (!player) return;
  player->Stop();
  player->SetEnabled(false);
}

size_t DynamicEntity::GetAnimationsCount() const { return Player() ? Player()->Clips().size() : 0; }

std::vector<std::string> DynamicEntity::GetAnimationNameList() const {
  std::vector<std::string> names;
  if (m_pAnimator) {
    if (m_controller) m_controller->GetAllStateNames(names);
  } else if (MotionPlayer* player = Player()) {
    for (const MotionPlayer::Clip& clip : player->Clips()) names.push_back(clip.name);
  }
  return names;
}

float DynamicEntity::GetAnimationClipTime(const std::string& name) const {
  if (!m_Object) return 0;
  if (m_pAnimator) return m_controller ? m_controller->GetStateActionLength(name) : 0;
  MotionPlayer* player = Player();
  const MotionPlayer::Clip* clip = player ? player->FindClip(name) : nullptr;
  return clip ? clip->Length() : 0;
}

float DynamicEntity::GetNormalizedTime(std::string_view name) const {
  if (!IsPlaying(name) || !Player()) return 0;
  const MotionPlayer::Clip* clip = Player()->FindClip(name);
  return clip ? clip->track.NormalizedTime() : 0;
}

void DynamicEntity::SetNormalizedTime(std::string_view name, float share) {
  MotionPlayer::Clip* clip = IsPlaying(name) && Player() ? Player()->FindClip(name) : nullptr;
  if (clip) clip->track.SetNormalizedTime(share);
}

// Asking also stores the name: when a single clip changes from walk to run, the first call gives
// false and the next gives true. Without an animator the answer is true.
bool DynamicEntity::IsPlayingSameAnimClip() {
  if (!m_pAnimator) return true;
  for (const std::string& clip : m_pAnimator->PlayingClips())
    if (std::exchange(m_strCurPlayingAnimClipName, clip) != clip) return false;
  return true;
}

// True says that there is a player, not that the clip was found. Of an asset with several motions
// the first is taken.
bool DynamicEntity::AttachAnimation(const std::string& name) {
  if (!m_Object) return false;
  MotionPlayer* player = Player();
  if (!player) {
    player = m_Object->AddComponent<MotionPlayer>();
    m_Object->GetOrAddComponent<CLocalAnimationHelperPosition>();
    m_Object->GetOrAddComponent<CLocalAnimationHelperRotation>();
  }
  if (player->FindClip(name)) return true;
  const AssetPtr asset = AnimationClipManager::GetInstance().GetAnimationClip(name);
  const auto motions = asset ? ReadMotions(asset->data) : std::nullopt;
  if (motions && !motions->empty()) player->Add(name, std::make_shared<Motion>(motions->front()));
  return true;
}

// --- On another entity, and in windows ---

void DynamicEntity::Bind(SceneObject* bone, Entity* parent) {
  if (!m_Object || !bone) return;
  // Recorded before SetParent, while the old parent can still be read.
  if (parent && m_Object->Parent()) parent->AddChildRecord(*m_Object, m_Object->Parent(), *this);
  m_Object->SetParent(bone, false);
  m_Object->SetLocalPosition({});
  m_Object->SetLocalRotation({});
  m_Object->SetLocalScale({1, 1, 1});
  if (m_fPhotoScale != 1) SetPhotoEffectScale(m_fPhotoScale);
}

// Multiplies the values that are there, so calls add up: scaling by 2 twice turns a start size of
// 0.5 into 2. Children are handled before the object itself, from a copy of the list.
void ScaleParticles(SceneObject& model, float scale) {
  if (scale == 1) return;
  for (SceneObject* object : std::vector(model.Children())) ScaleParticles(*object, scale);
  auto* particles = model.GetComponent<ParticleSystem>();
  if (!particles) return;
  // Particles drawn as meshes get the local size 1 and keep their start size.
  if (particles->GetMode() == ParticleSystem::Mesh) {
    model.SetLocalScale({1, 1, 1});
    return;
  }
  particles->m_startSize *= scale;
  if (particles->GetMode() == ParticleSystem::Stretched) particles->m_startLifetime *= scale;
}

void DynamicEntity::SetPhotoEffectScale(float scale) {
  if (m_Object) ScaleParticles(*m_Object, scale);
}

// --- Look ---

void DynamicEntity::ApplyMaterial(ShaderType kind) {
  Entity::ApplyMaterial(kind);
  // Covers the one renderer that Get returns; a model without it gets just what the base class
  // does.
  if (auto* renderer = Get<MeshRenderer>()) m_materials.Apply(kind, {renderer}, m_color, m_fAlpha);
}

void DynamicEntity::RestoreMaterial() {
  Entity::RestoreMaterial();
  m_materials.Restore();
}

} // namespace orvane
