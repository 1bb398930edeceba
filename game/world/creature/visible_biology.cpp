#include "game/world/creature/visible_biology.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/world/effect_object.h"
#include "game/tables/color_configure.h"
#include "game/tables/skill_tables.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/creature/slow_work.h"
#include "game/world/creature/step_sound.h"
#include "game/world/effects/creature_effects.h"
#include "game/world/map_state.h"
#include "platform/animation/animator.h"
#include "platform/collision/character_controller.h"
#include "platform/navigation/nav_agent.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace orvane {

using Models = std::initializer_list<CVisibleBiology::Model>;

// Which model answers: the first that is there.
static constexpr Models kPlace = {CVisibleBiology::Ride, CVisibleBiology::OtherBody, CVisibleBiology::Body};
static constexpr Models kMover = {CVisibleBiology::Ride, CVisibleBiology::Body};
static constexpr Models kActor = {CVisibleBiology::OtherBody, CVisibleBiology::Body, CVisibleBiology::Copy};
static constexpr Models kPlaying = {CVisibleBiology::OtherBody, CVisibleBiology::Ride, CVisibleBiology::Body};
// Which ones go along, besides the mover.
static constexpr Models kPlaced = {CVisibleBiology::Placeholder, CVisibleBiology::OtherBody,
                                   CVisibleBiology::TargetMark, CVisibleBiology::FootShadow};
static constexpr Models kTurned = {CVisibleBiology::OtherBody, CVisibleBiology::DirectionMark};
static constexpr Models kLookAlike = {CVisibleBiology::Body, CVisibleBiology::OtherBody, CVisibleBiology::Ride,
                                      CVisibleBiology::Companion};
static constexpr Models kShownWithIt = {CVisibleBiology::Ride, CVisibleBiology::Companion, CVisibleBiology::QuestMark,
                                        CVisibleBiology::DirectionMark, CVisibleBiology::FootShadow};

static DynamicEntity* First(const CVisibleBiology& creature, Models models) {
  for (CVisibleBiology::Model model : models)
    if (DynamicEntity* entity = creature.ModelOf(model)) return entity;
  return nullptr;
}

template <class F> static void ForAll(const CVisibleBiology& creature, Models models, F call) {
  for (CVisibleBiology::Model model : models)
    if (DynamicEntity* entity = creature.ModelOf(model)) call(*entity);
}

// --- Its life ---

bool CVisibleBiology::CreateBody(eEntityType type, uint32_t resource, float scale) {
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = resource;
  info->m_eResType = eRT_Bone;
  info->m_vScale = {scale, scale, scale};
  const auto ready = [self = Ref<CVisibleBiology>(this)](Entity& entity, const std::any&) {
    if (self) self->TakeBody(entity);
  };
  if (!m_models[Body].Create(type, std::move(info), ready)) return false;
  GetEntity()->SetUserString("LogicModelID", std::to_string(GetUid()));
  if (scale != 1) ModelOf(Body)->SetScale(scale);
  return true;
}

bool CVisibleBiology::ShowBody(const std::string& kind, eEntityType type, int32_t resource, float scale) {
  if (ModelOf(Body)) {
    if (!GetActive()) SetActive(true);
    return true;
  }
  if (!CreateBody(type, static_cast<uint32_t>(resource), scale)) {
    DebugCustom::LogWarning(kind + " m_ent null");
    return false;
  }
  SetName();
  return true;
}

void CVisibleBiology::TakeBody(Entity& entity) {
  BindEffects(Body);
  entity.AddStateObjectHelper(true);
  if (entity.GetObject()) MeasureBody(*entity.GetObject());
  InitNameModule();
  BindToFeet(FootShadow);
  OnEntityLoaded();
  // The entity takes this component for its own only after it has told of itself.
  GameObjectHelper* motions = entity.GetObject() ? entity.GetObject()->GetOrAddComponent<GameObjectHelper>() : nullptr;
  if (motions)
    motions->SetCallBackFootOnGround([self = Ref<CVisibleBiology>(this)] {
      if (self) SoundStep(self->GetPos());
    });
  if (motions && IsMainRole())
    motions->SetCallBackOnShakeCameraAnimPoint([](float, float, const std::string& point) {
      if (GameMainCamera* camera = GameMainCamera::getSingleton()) camera->OnShakePoint(point);
    });
}

void CVisibleBiology::LayBelow(Model model, uint32_t resource) {
  if (!resource) return;
  const auto ready = [self = Ref<CVisibleBiology>(this), model](Entity&, const std::any&) {
    if (self) self->BindToFeet(model);
  };
  m_models[model].Create(eEffectEntity, DescribeEffect(resource), ready);
}

// Whichever of the two comes last, the body or what lies below it.
void CVisibleBiology::BindToFeet(Model model) {
  DynamicEntity* laid = ModelOf(model);
  if (laid && IsInited()) laid->Bind(ModelOf(Body)->GetBind("Root_node"), ModelOf(Body));
}

void CVisibleBiology::ShowTargetMark(std::string_view effect) {
  m_models[TargetMark].Reset();
  if (const ResInfo::Ptr mark = effect.empty() ? nullptr : ResInfosResource::GetResInfo(effect, true))
    LayBelow(TargetMark, mark->nResID);
}

void CVisibleBiology::ShowQuestMark(std::string_view effect) {
  constexpr float kAboveTheName = 1.4f; // times as large, it also hangs higher
  m_models[QuestMark].Reset();
  const ResInfo::Ptr mark = effect.empty() ? nullptr : ResInfosResource::GetResInfo(effect, true);
  if (!mark) return;
  const std::shared_ptr<EntityBaseInfo> info = DescribeEffect(mark->nResID);
  info->m_vScale = Vector3{1, 1, 1} * kAboveTheName;
  m_models[QuestMark].Create(eEffectEntity, info);
  if (DynamicEntity* model = ModelOf(QuestMark); model && IsHide()) model->SetActive(false);
}

// How near others come, and how high it is.
void CVisibleBiology::MeasureBody(const SceneObject& body) {
  const float scale = body.LocalScale().x;
  fInteractiveRadius = fInteractiveHeight = 0;
  if (const auto* capsule = body.GetComponent<CapsuleCollider>()) { // also a character controller
    fInteractiveRadius = capsule->Radius();
    fInteractiveHeight = (std::max(capsule->Radius(), capsule->Height() * 0.5f) + capsule->Center().y) * scale;
  } else if (const auto* box = body.GetComponent<WorldBoxCollider>()) {
    fInteractiveRadius = box->WorldBounds().size.x * 0.5f;
    fInteractiveHeight = box->WorldBounds().Max().y * scale;
  }
  if (IsSoul() || fInteractiveRadius <= 0) fInteractiveRadius = 0.5f;
}

bool CVisibleBiology::IsInited() const { return ModelOf(Body) && ModelOf(Body)->IsInited(); }
bool CVisibleBiology::IsBiologyNotified() const { return ModelOf(Body) && ModelOf(Body)->IsNotified(); }

void CVisibleBiology::Update(float fTime, float fElsp) {
  if (IsInited()) m_models[Placeholder].Reset();
  CBiology::Update(fTime, fElsp);
  for (Model model : {Body, Copy})
    if (auto* figure = m_models[model].Get<BoneEntity>()) figure->UpdateComponent();
  if (BiologyObjectHelper* helper = GetBlackboard()) helper->UpdateTime(fTime, fElsp);
  if (m_Curve) FollowSizeCurve(fTime);
  if (DynamicEntity* mark = ModelOf(QuestMark)) mark->SetPos(GetPos());
}

void CVisibleBiology::Destroy() {
  for (const BoundEffect& bound : std::exchange(m_bindEffects, {}))
    if (bound.effect) CreatureEffects::Delete(bound.effect->GetUID(), true);
  for (OwnedEntity& model : m_models) model.Reset();
  m_NameModule.Remove();
  CBiology::Destroy();
}

void CVisibleBiology::ReInitConfigure() {
  const Vector3 place = GetPos();
  const Quaternion rotation = GetRotate();
  LeaveScene();
  Destroy();
  InitConfigureAndChangeModel();
  SetPos(place.x, place.z, 0);
  SetRot(rotation);
  EnterScene();
  PushCommand(StateID_Auto);
}

void CVisibleBiology::SetActive(bool bActive) {
  const SlowWork watch("SetActive");
  CBiology::SetActive(bActive);
  const bool shown = bActive && !m_bNeedHide;
  if (DynamicEntity* body = First(*this, {OtherBody, Body})) body->SetActive(shown);
  ForAll(*this, kShownWithIt, [&](DynamicEntity& entity) { entity.SetActive(shown); });
}

void CVisibleBiology::SetHide(bool bNeedHide, bool /*bNative*/) {
  const int32_t map = MapState::SceneType();
  if (bNeedHide == m_bNeedHide || map == 1 || map == 3 || map == 4) return; // everybody is seen on those
  const SlowWork watch(IsBaseMonster() ? "MonsterHide" : "NPCHide");
  m_bNeedHide = bNeedHide;
  SetActive(!bNeedHide);
  if (bNeedHide)
    m_tempState = m_curState ? m_curState->m_StateID() : StateID_Null;
  else if (m_tempState != StateID_Null)
    PushCommand(m_tempState);
}

// --- Place ---

Vector3 CVisibleBiology::GetPos() const {
  const DynamicEntity* model = First(*this, kPlace);
  return model ? model->GetPos() : Vector3();
}

Vector3 CVisibleBiology::GetScale() const {
  const DynamicEntity* model = First(*this, kPlace);
  return model ? model->GetScale() : Vector3();
}

float CVisibleBiology::GetEularAngle() const {
  const DynamicEntity* model = First(*this, kPlace);
  return model ? model->GetRotate().Euler().y : 0;
}

void CVisibleBiology::SetPos(float x, float z, float fHeight) {
  const auto place = [&](DynamicEntity& entity) { entity.SetPos(x, z, fHeight); };
  ForAll(*this, {ModelOf(Ride) ? Ride : Body}, place);
  ForAll(*this, kPlaced, place);
  if (DynamicEntity* mark = ModelOf(DirectionMark)) mark->SetPos(x, z, GetPos().y + 0.1f);
}

void CVisibleBiology::SetPosWithFloorHeight(float x, float z) {
  const auto place = [&](DynamicEntity& entity) { entity.SetPosWithFloorHeight(x, z); };
  ForAll(*this, {ModelOf(Ride) ? Ride : Body}, place);
  ForAll(*this, kPlaced, place);
  if (DynamicEntity* mark = ModelOf(DirectionMark)) mark->SetPos(x, z, GetPos().y + 0.1f);
}

void CVisibleBiology::SetScale(float scale) {
  ForAll(*this, kPlace, [&](DynamicEntity& entity) { entity.SetScale(scale, scale, scale); });
}

Quaternion CVisibleBiology::GetRotate() const {
  const DynamicEntity* model = First(*this, kMover);
  return model ? model->GetRotate() : Quaternion();
}

void CVisibleBiology::SetRot(Quaternion rotation) {
  if (IsBrokenObject()) return;
  if (DynamicEntity* model = First(*this, kMover)) model->SetRot(rotation);
  ForAll(*this, kTurned, [&](DynamicEntity& entity) { entity.SetRot(rotation); });
}

void CVisibleBiology::SetDirection(Vector3 eularAngle, float fRotateAngel, float fVerifyHeight) {
  const auto turn = [&](DynamicEntity& entity) { entity.SetDirection(eularAngle, fRotateAngel, fVerifyHeight); };
  if (DynamicEntity* model = First(*this, kMover)) turn(*model);
  ForAll(*this, kTurned, turn);
}

Vector3 CVisibleBiology::GetBindPos(std::string_view bone) const {
  for (Model model : {OtherBody, Body})
    if (const DynamicEntity* entity = ModelOf(model); entity && entity->IsInited()) return entity->GetBindPos(bone);
  return ModelOf(Body) ? ModelOf(Body)->GetPos() : Vector3();
}

// A value of 50 doubles it.
void CVisibleBiology::ChangeSize(const std::vector<CurvePoint>& curve, float fTime) {
  const SceneObject* body = GetEntity() ? GetEntity()->GetObject() : nullptr;
  if (!body || curve.size() < 2) return;
  if (!m_Curve) m_ownScale = body->LocalScale();
  m_Curve = &curve;
  m_fCurveScaleStartTime = fTime;
}

void CVisibleBiology::FollowSizeCurve(float fTime) {
  const std::vector<CurvePoint>& curve = *m_Curve;
  const float time = fTime - m_fCurveScaleStartTime;
  const auto next = std::ranges::find_if(curve, [&](const CurvePoint& point) { return point.m_fTime > time; });
  float value = next == curve.end() ? 0 : next->m_fValue;
  if (next == curve.end()) {
    m_Curve = nullptr; // it has its own size again
  } else if (next != curve.begin()) {
    const CurvePoint& before = *std::prev(next);
    value = std::lerp(before.m_fValue, value, (time - before.m_fTime) / (next->m_fTime - before.m_fTime));
  }
  if (SceneObject* body = GetEntity() ? GetEntity()->GetObject() : nullptr)
    body->SetLocalScale(m_ownScale * (value / 50 + 1));
}

// --- What its states ask of it ---

NavAgent* CVisibleBiology::GetNav() const { return ModelOf(Body) ? ModelOf(Body)->GetNavAgent() : nullptr; }
Animator* CVisibleBiology::GetAnimator() const { return GetEntity() ? GetEntity()->GetAnimator() : nullptr; }
GameObjectHelper* CVisibleBiology::GetObjectHelper() const {
  return GetEntity() ? GetEntity()->GetObjectHelper() : nullptr;
}
BiologyObjectHelper* CVisibleBiology::GetBlackboard() const {
  const SceneObject* body = ModelOf(Body) ? ModelOf(Body)->GetObject() : nullptr;
  return body ? body->GetComponent<BiologyObjectHelper>() : nullptr;
}

bool CVisibleBiology::SyncAction(const Action& uAction) {
  DynamicEntity* actor = First(*this, kActor);
  return actor && actor->SyncAction(uAction);
}

bool CVisibleBiology::IsPlaying(std::string_view strName) const {
  const DynamicEntity* actor = First(*this, kPlaying);
  return actor && actor->IsPlaying(strName);
}

float CVisibleBiology::GetAnimationClipLength(std::string_view strAction) const {
  const DynamicEntity* actor = First(*this, kActor);
  return actor ? actor->GetAnimationClipTime(std::string(strAction)) : 0;
}

bool CVisibleBiology::HasAnimation(std::string_view name) const {
  const DynamicEntity* actor = First(*this, kActor);
  return actor && actor->HasAnimation(name);
}

void CVisibleBiology::SetBodyLayer(int32_t layer) {
  if (DynamicEntity* body = ModelOf(Body)) body->SetLayer(layer);
}

// --- Its look ---

void CVisibleBiology::SetMaterialEnable(ShaderType type, bool bEnable, Color color, float alpha) {
  if (!bEnable && type != m_replaceSt) return;
  m_replaceSt = bEnable ? type : ST_MAX;
  ForAll(*this, kLookAlike, [&](DynamicEntity& entity) {
    entity.RestoreMaterial();
    if (!bEnable || !entity.IsInited()) return;
    entity.SetColor(color);
    entity.SetAlpha(alpha);
    entity.ApplyMaterial(type);
  });
}

void CVisibleBiology::RestoreMaterial() { SetMaterialEnable(m_replaceSt, false); }

void CVisibleBiology::SetDeathFade(bool on) {
  constexpr float kFadeTime = 2; // seconds
  SetMaterialEnable(ST_TOONYTRANSPARENT, on, {0, 1, 0, 1}, 1 / (kFadeTime + 0.01f));
}

// --- Its copy ---

DynamicEntity* CVisibleBiology::GetPhotoObject() {
  const uint32_t resource = ModelOf(Copy) ? 0 : GetPhotoResource();
  if (!resource) return ModelOf(Copy);
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = resource;
  info->m_eResType = eRT_Bone;
  const auto ready = [self = Ref<CVisibleBiology>(this)](Entity&, const std::any&) {
    if (!self) return;
    self->BindEffects(Copy);
    self->OnCopyLoaded();
  };
  m_copyEntActionSync = false;
  m_models[Copy].Create(IsPlayer() ? eComponentEntity : eBoneEntity, std::move(info), ready);
  return ModelOf(Copy);
}

void CVisibleBiology::ShowPhotoObject() {
  DynamicEntity* copy = ModelOf(Copy);
  if (!copy || m_copyEntActionSync) return;
  auto stand = std::make_shared<AnimationAction>();
  stand->eType = EAT_full;
  stand->strFull = GlobleConfig::s_strStand;
  stand->crosstime = 0.2f;
  stand->m_EventCallBack = [self = Ref<CVisibleBiology>(this)](AnimationAction&) {
    if (self) self->PhotoSync();
  };
  m_copyEntActionSync = copy->SyncAction(stand);
  SceneObject* body = copy->GetObject();
  if (auto* mover = body ? body->GetComponent<CharacterController>() : nullptr) mover->SetEnabled(false);
}

void CVisibleBiology::DestoryPhotoObject() { m_models[Copy].Reset(); }

// --- What stands over its head ---

void CVisibleBiology::InitNameModule() {
  const float offset = GetNameOffset();
  const bool fightsHere = GlobleConfig::LocalVersion; // then everybody's health is seen, also the hero's
  if (offset <= 0 || (IsMainRole() && !fightsHere) || !m_NameModule.Create()) return;
  SetName();
  m_NameModule->CreateCreatureName(m_Name, CColor_Configure::Instance().getColorString(GetTextColor()), {0, offset, 0});
  ShowName(true);
  m_NameModule->GetStateObject(m_Name, {0, -5, 0});
  m_NameModule->SetMainPlayerStatePicBg(false, IsMonster());
  UpdateHp();
  if (fightsHere) ShowLive(true);
}

void CVisibleBiology::ChangeCreatureName() const {
  if (m_NameModule) m_NameModule->ChangeCreatureName(m_Name);
}

void CVisibleBiology::ShowName(bool bShow) {
  if (m_NameModule) m_NameModule->IsShowName(bShow);
}

void CVisibleBiology::HideLabel() {
  if (m_NameModule) m_NameModule->SetNameVisible(false);
}

void CVisibleBiology::ShowLive(bool bShow) {
  if (m_NameModule) m_NameModule->ShowState(bShow);
}

void CVisibleBiology::UpdateHp() {
  if (m_NameModule && GetMaxHp() > 0)
    m_NameModule->UpdateHPInfo(static_cast<float>(GetHp()) / static_cast<float>(GetMaxHp()));
}

float CVisibleBiology::GetHeadNameHeight() const {
  constexpr float kGap = 0.2f, kMan = 1.8f;
  const DynamicEntity* model = First(*this, kPlace);
  const Bounds body = model ? model->GetBoxBound() : Bounds();
  return (body.size.y > 0 ? body.Max().y - model->GetPos().y : kMan) + kGap;
}

void CVisibleBiology::UpdatePlayerUIInfo() {
  BiologyHUD* label = m_NameModule.Get();
  if (!label) return;
  const bool shown = IsInited() && GetActive() && !IsHide() && !IsDied() && !IsBrokenObject();
  label->SetNameVisible(shown);
  if (shown) label->StandAt(GetPos() + Vector3{0, GetHeadNameHeight(), 0});
}

// --- Effects ---

static void Hang(BindEffectObject& effect, DynamicEntity* model) {
  if (model && model->IsInited()) effect.Bind(model->GetBind(effect.GetBindBoneName()), model);
}

void CVisibleBiology::AddEffect(BindEffectObject& effect, Model model) {
  std::erase_if(m_bindEffects, [](const BoundEffect& bound) { return !bound.effect; });
  m_bindEffects.push_back({&effect, model});
  Hang(effect, ModelOf(model));
}

void CVisibleBiology::BindEffects(Model model) {
  for (const BoundEffect& bound : m_bindEffects)
    if (bound.effect && bound.model == model) Hang(*bound.effect, ModelOf(model));
}

} // namespace orvane
