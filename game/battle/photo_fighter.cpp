/*
 * Puts fighters on the places of the battle screen: picks a model, loads it, fits it into the
 * window and shows blows when their time comes. InitConfigureAndChangeModel starts the load and
 * TakeModel finishes it, so what needs the model waits for that callback. Blows and other delayed
 * actions queue with a due time and are played from Update. Monsters and heroes differ in the
 * model they choose, which also sets their life, and in the way they face.
 */
#include "game/battle/photo_fighter.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/resources/res_infos_resource.h"
#include "game/battle/battle_window.h"
#include "game/battle/fight_numbers.h"
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/slots/edition.h"
#include "game/tables/creature_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/skill_tables.h"
#include "platform/animation/animator.h"
#include "platform/collision/character_controller.h"
#include "platform/drawing/renderer.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const int32_t kWindowLayer = 20; // the world's cameras do not see it
static const uint32_t kDefaultAttack = 1000;

CPhotoFighter::CPhotoFighter(uint64_t uid, SceneObject& place, float scale)
    : CVisibleBiology(uid), m_place(&place), m_scale(scale) {
  m_classId = tEntity_Class_HeroPhoto;
}

uint32_t CPhotoFighter::Saturated(int64_t value) { return Saturate<uint32_t>(value); }

// --- His model ---

bool CPhotoFighter::InitConfigureAndChangeModel() {
  // Asked first because it also fills Hp and MaxHp; a result below 1 stops everything before a
  // load is started.
  const int32_t resource = ChooseModel();
  if (resource < 1 || !m_place) return false;
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = static_cast<uint32_t>(resource);
  info->m_eResType = eRT_Bone;
  // The load may finish after the fighter is gone, so the callback holds a Ref and checks it.
  const auto ready = [self = Ref<CPhotoFighter>(this)](Entity& entity, const std::any&) {
    if (self) self->TakeModel(entity);
  };
  if (!m_models[Copy].Create(eBoneEntity, std::move(info), ready)) return false;
  // A place may still be displaced by an earlier motion, so it is brought to rest before the new
  // fighter stands on it.
  m_place->GetOrAddComponent<CPhotoAnim>()->GoHome();
  // Hidden until TakeModel switches it on, unless the model is there already.
  m_place->SetActive(IsInited()); // his bar waits for him
  ClearModelAngles();
  PushCommand(StateID_Stand);
  ShowFootShadow(true);
  return true;
}

bool CPhotoFighter::IsReady() const {
  const Entity* model = GetEntity();
  // A load that has ended without success counts as ready too, so that whoever waits for the
  // fighters is not held up by it.
  return !model || model->IsInited() || !model->IsLoading();
}

void CPhotoFighter::TakeModel(Entity& entity) {
  // Comes before the check of the model, so that the bar appears even when the entity brings no
  // object.
  if (m_place) m_place->SetActive(true);
  SceneObject* model = entity.GetObject();
  if (!model || !m_place) return;
  entity.SetLayer(kWindowLayer);
  entity.SetCastShadow(true);
  auto* body = model->GetComponent<CharacterController>();
  if (body) body->SetEnabled(false); // no ground carries him
  if (Animator* animator = entity.GetAnimator()) animator->m_animateAlways = true;
  // Reads the model's own scale before it is overwritten below. With m_scale 1 and a body scale of
  // 1.2 the result is 144 window units to the metre.
  const float scale = m_scale * BodyScale(model->LocalScale().x) * CPhotoAnim::kMetre;
  // Position, scale and turn are local to the place, so they are set after the model hangs below
  // it.
  model->SetParent(m_place.Get(), false);
  model->SetLocalPosition({});
  model->SetLocalScale({scale, scale, scale});
  model->SetLocalRotation(Quaternion::FromEuler(Turn()));
  PlaceInfo(*model, scale);
  OnModelLoaded();
}

// His bar floats over his head.
void CPhotoFighter::PlaceInfo(const SceneObject& model, float scale) {
  SceneObject* info = m_place->Child("FightInfo");
  if (!info) return;
  if (const auto* body = model.GetComponent<CharacterController>()) {
    // A capsule is at least as tall as twice its radius, so a smaller height in the data does not
    // sink the bar into the body. The controller is switched off by now, but its measures are
    // still read.
    const float height = std::max(body->Height(), body->StepOffset() + 2 * body->Radius());
    info->SetLocalPosition({0, scale * height, scale * -4});
  } else if (const auto* shape = model.GetComponentBelow<SkinnedRenderer>()) {
    info->SetLocalPosition({0, scale * shape->LocalBounds().size.y, scale * -50});
  }
}

void CPhotoFighter::ChangeEulerAngles(float dx) {
  m_angle = std::fmod(m_angle - dx, 360.f);
  // Turns the place and not the model, so the model's own Turn() is kept beneath it. The remainder
  // keeps the angle within one full turn either way.
  if (m_place) m_place->SetLocalRotation(Quaternion::FromYaw(m_angle));
}

void CPhotoFighter::ClearModelAngles() {
  m_angle = 0;
  ChangeEulerAngles(0);
}

void CPhotoFighter::Destroy() {
  CVisibleBiology::Destroy();
  GameHUDMgr::GetInstance().DeleteHUDEffect(GetUid());
  // The place is not destroyed with the fighter, so it goes back home before the references are
  // dropped.
  if (CPhotoAnim* anim = Anim()) anim->GoHome();
  DropRefs();
}

// --- What he does ---

void CPhotoFighter::Update(float fTime, float fElsp) {
  // False means that only blows whose time has come are shown.
  OnSeeDamage(fTime, false);
  ShowLater(fTime);
  CVisibleBiology::Update(fTime, fElsp);
  // Told on every frame, so rising again is noticed as well as falling.
  if (CPhotoAnim* anim = Anim()) anim->Fade(IsDied());
}

bool CPhotoFighter::SyncStandAction(const Action& stand) {
  // The action is copied because the change of motion and mode must not reach others who hold the
  // same one.
  const auto guard = std::make_shared<AnimationAction>(*stand);
  guard->strFull = GlobleConfig::s_strHoldStand;
  guard->eMode = WrapMode::Loop;
  return SyncAction(guard);
}

void CPhotoFighter::PushNewSkill(uint32_t skill) {
  m_SkillCastInfo = std::make_shared<SkillCastInfo>();
  // A skill without a client row is replaced by the default attack.
  m_SkillCastInfo->uSkillID = CClientSkillTable::GetSkillInfo(skill) ? skill : kDefaultAttack;
  m_SkillCastInfo->uSkillLevel = 1;
}

// A motion strikes at the time that the skill gives; without one the blow is shown a little later.
void CPhotoFighter::AddDamageResult(const SAttTargetResult& result, uint32_t skill, std::function<void()> landed) {
  constexpr float kUsual = 0.5f, kLate = 0.35f;
  const CClientSkillPair* row = CClientSkillTable::GetSkillInfo(skill);
  const float strikes = row && !row->lstHitTime.empty() ? row->lstHitTime.front() : kUsual;
  // Only the first hit time counts. One of 0.4 seconds shows the blow after 0.75, and a skill
  // without hit times after 0.85. The callback is called unchecked later, so it must not be empty.
  LstSeeDam.push_back({Clock::GetInstance().Time() + strikes + kLate, result, std::move(landed)});
}

// Shows those that are due, or all when a blow lands.
void CPhotoFighter::OnSeeDamage(float fTime, bool bCheckTime) {
  const auto waits = [&](const Wound& blow) { return !bCheckTime && blow.due > fTime; };
  // Those still waiting move to the front and both groups keep their order, so blows are shown in
  // the order they were added.
  const auto due = std::stable_partition(LstSeeDam.begin(), LstSeeDam.end(), waits);
  const std::vector<Wound> shown(due, LstSeeDam.end());
  // Taken out of the list before anything is called, because a callback may add a new blow and
  // move the list's memory.
  LstSeeDam.erase(due, LstSeeDam.end());
  auto* screen = MainBattleLogic::GetInstance();
  for (const Wound& blow : shown) {
    // Without a battle screen nothing is drawn, but the callbacks still run, so what depends on
    // them goes on.
    if (screen) screen->ShowBlow(blow.result);
    blow.landed();
  }
}

void CPhotoFighter::After(float seconds, std::function<void()> show) {
  m_later.push_back({Clock::GetInstance().Time() + seconds, std::move(show)});
}

void CPhotoFighter::ShowLater(float now) {
  const auto due = std::ranges::stable_partition(m_later, [=](const Later& later) { return later.due > now; });
  const std::vector<Later> shown(due.begin(), due.end());
  // Emptied before the calls, as above: an action that calls After() from within adds to the list,
  // and its turn comes at the next ShowLater at the earliest.
  m_later.erase(due.begin(), due.end());
  for (const Later& later : shown) later.show();
}

// --- Monsters ---

CPhotoMonster::CPhotoMonster(int32_t nMonsterID, SceneObject& place, uint64_t uid, float scale)
    : CPhotoFighter(uid, place, scale), m_nMonsterID(nMonsterID) {}

int32_t CPhotoMonster::ChooseModel() {
  const CMonsterPair* monster = CMonsterTable::GetMonsterPair(m_nMonsterID);
  // The 0 makes InitConfigureAndChangeModel refuse the fighter, and his life stays untouched.
  if (!monster) return 0;
  Hp = MaxHp = monster->m_nHp;
  return monster->m_nResID;
}

Vector3 CPhotoMonster::Turn() const { return SystemCommon::Instance().m_vecMonsterRotate; }

// --- Heroes ---

CPhotoPlayer::CPhotoPlayer(int32_t nHeroID, SceneObject& place, uint64_t uid, float scale, uint8_t byTianShuLv)
    : CPhotoFighter(uid, place, scale), m_nHeroID(nHeroID), m_byTianShuLevel(byTianShuLv) {}

// Without that body in the content, each hero keeps his own there, too.
static bool HaveOneBody() {
  if (!Edition::m_bPalor) return false;
  // The edition alone is not enough: the resource must exist and be a bone model.
  const auto body = ResInfosResource::GetResInfo(static_cast<uint32_t>(GameHeroPhotoMgr::s_nMainHeroResID), true);
  return body && body->iType == eRT_Bone;
}

int32_t CPhotoPlayer::ChooseModel() {
  const CHeroPair* row = CHeroTable::GetHeroPair(m_nHeroID);
  if (!row || row->m_nResID < 1) return 0;
  const CHero* hero = GameHeroMgr::GetInstance().OwnHero(static_cast<int64_t>(GetUid()));
  // Set before the choice of a body, since both ways out need it. A hero who is not found among
  // one's own starts with 1.
  Hp = MaxHp = hero ? hero->GetFightAttribute(eFightingLV2_sHPMax) : 1;
  if (HaveOneBody()) {
    HeroCamp = static_cast<uint16_t>(GameHeroPhotoMgr::s_nMainHeroResID);
    return GameHeroPhotoMgr::s_nMainHeroResID;
  }
  const bool main = hero && hero->IsMainHero();
  HeroCamp = main ? hero->m_HeroInfo.ustCamp : static_cast<uint16_t>(row->m_nBronCamp);
  // Only the main hero has a body by profession; a result of 0 falls back to the one in his row.
  const int32_t bySect = main ? Cfg_Data::Instance().GetHeroResIdByProfession(HeroCamp) : 0;
  return bySect ? bySect : row->m_nResID;
}

float CPhotoPlayer::BodyScale(float own) const {
  const CHeroPair* row = CHeroTable::GetHeroPair(m_nHeroID);
  // The table's rate replaces the scale that the model brings along, which only serves when the
  // row is missing.
  return row ? row->m_fBodyScaleRate : own;
}

Vector3 CPhotoPlayer::Turn() const {
  const SystemCommon& settings = SystemCommon::Instance();
  // A rival's hero is turned the way monsters are, as he stands in their part.
  return IsBattleRival ? settings.m_vecMonsterRotate : settings.m_vecRoleRotate;
}

void CPhotoPlayer::OnModelLoaded() {
  // The body and the mark load independently and either may be last. Both callbacks lead here, and
  // the one that finds both present binds the mark.
  auto* mark = m_models[FootShadow].Get<DynamicEntity>();
  if (!mark || !GetEntity()) return;
  mark->SetLayer(kWindowLayer);
  mark->Bind(GetEntity()->GetBind("Root_node"), GetEntity());
}

void CPhotoPlayer::ShowFootShadow(bool /*b*/) {
  OwnedEntity& mark = m_models[FootShadow];
  const uint32_t resource = SystemCommon::Instance().GetTianShuEffCfg(m_byTianShuLevel).nResID;
  // No mark for the dead, for level 0 or for a level without an effect.
  if (mark.Handle() || IsDied() || m_byTianShuLevel == 0 || resource == 0) return mark.Reset();
  mark.Create(eEffectEntity, DescribeEffect(resource), [self = Ref<CPhotoPlayer>(this)](Entity&, const std::any&) {
    // If the body is not ready yet, its own callback does the binding later.
    if (self && self->IsInited()) self->OnModelLoaded();
  });
}

void GameHeroPhotoMgr::RandMainHeroID() {
  const CMonsterPair* monster = Edition::m_bPalor ? CMonsterTable::RandomGetMonsterPair() : nullptr;
  // Without the edition or a monster the earlier number stays. ChooseModel reads it for each hero,
  // so it has to be drawn before their models are chosen.
  if (monster) s_nMainHeroResID = monster->m_nResID;
}

} // namespace orvane
