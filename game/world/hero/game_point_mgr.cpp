// Whom the player means in the world.
#include "game/world/hero/game_point_mgr.h"

#include "engine/config/globle_config.h"
#include "game/data/cfg_data.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/input_mgr.h"
#include "game/ui/mouse_state_manager.h"
#include "game/world/hero/finger_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/world_pick.h"
#include "game/world/map_films.h"
#include "game/world/monster/monster.h"
#include "game/world/npc/collect.h"
#include "game/world/npc/npc.h"
#include "game/world/registry/biologies.h"
#include "net/messages/combat_requests.h"
#include "net/send_request.h"
#include "platform/clock.h"

namespace orvane {

static const Color kOutline{1, 0.82f, 0.3f, 1};

GamePointMgr& GamePointMgr::GetInstance() { return SingleInstance<GamePointMgr>(); }

// A phone has none.
static void OnRightButtonDown() {
  HeroBody* hero = HeroBody::Get();
  if (InputMgr::IsMobile() || GlobleConfig::DqOperationMode() == eDqOperation_Touch) return;
  if (hero) hero->m_skills.SetNormalAttackParam(true);
}

void GamePointMgr::RegisterMouse() {
  MouseStateManager& mouse = MouseStateManager::GetInstance();
  const auto left = [&](eInputMouseState state, auto call) {
    mouse.AutoRegMouseState(
        true, false, false, state, [call](auto&&...) { call(); }, "");
  };
  left(eMS_Up, [this] { OnLeftButton(false); });
  left(eMS_Hold, [this] { bHold = true; });
  left(eMS_Down, [this] { OnLeftButton(true); });
  mouse.AutoRegMouseState(
      false, true, false, eMS_Down, [](auto&&...) { OnRightButtonDown(); }, "");
}

// --- Whom a click would meet ---

static MouseImage KindOf(const CBiology& creature, MouseImage before) {
  if (creature.IsMainRole()) return eCommon;
  if (creature.IsChunnel() || creature.IsTrap()) return eTransmit;
  if (creature.IsDropItem() || creature.IsBox()) return ePickup;
  if (creature.IsCollection()) return eCollect;
  if (creature.IsNpc()) return eDialog;
  if (creature.IsSlavePerson()) return eServant;
  if (IsTargetCanBeAttacked(creature)) return eAttack;
  return creature.IsPet() ? before : eCommon;
}

// People to talk to may, too.
static bool MayStayTarget(const CBiology& target) {
  return target.GetActive() && !target.IsHide() && !target.IsDied() && !target.Killed() &&
         target.GetCampId() != CBiology::kProtectedCamp;
}

void GamePointMgr::SingletonUpdate(const FrameTime& time) {
  FadeHits(time.fDTime);
  CFingerMgr::Instance().Follow();
  if (!GlobleConfig::m_bInitCsvOk || !GlobleConfig::m_bInitResOk || !HeroBody::Get()) return;
  const bool frozen = mtype == eTeam || mtype == eSale || mtype == eSplit || mtype == eLock;
  if (!frozen) {
    CBiology* creature = WorldPick::GetInstance().GetRayCheckResult().CurPickCreature.Get();
    mtype = creature ? KindOf(*creature, mtype) : bHold ? eSearch : eCommon;
    Hover(creature);
  }
  if (CBiology* target = HeroBody::Get()->Target()) m_TargetBiology = target;
  if (Target() && !MayStayTarget(*Target())) SetTarget(nullptr);
  MarkTarget();
}

void GamePointMgr::Hover(CBiology* creature) {
  auto* body = dynamic_cast<CVisibleBiology*>(creature);
  if (m_HighLightBiology.Get() == body) return;
  if (m_HighLightBiology) m_HighLightBiology->SetMaterialEnable(ST_OUTLINE, false);
  if (body && body->GetActive()) body->SetMaterialEnable(ST_OUTLINE, true, kOutline);
  m_HighLightBiology = body;
}

void GamePointMgr::SetTarget(CBiology* target) {
  m_TargetBiology = target;
  if (HeroBody* hero = HeroBody::Get()) hero->SetTarget(target);
}

void GamePointMgr::MarkTarget() {
  auto* target = dynamic_cast<CVisibleBiology*>(Target());
  if (m_marked.Get() == target) return;
  if (m_marked) m_marked->ShowTargetMark({});
  if (target) target->ShowTargetMark(IsTargetCanBeAttacked(*target) ? "vfx_guangquan02" : "vfx_guangquan01");
  m_marked = target;
}

void GamePointMgr::CleanUp() {
  Hover(nullptr);
  SetTarget(nullptr);
  MarkTarget();
  m_HighLightBiology_HitTarget.clear();
  mtype = eCommon;
}

// --- Who is hit ---

void GamePointMgr::ShowHit(CBiology& struck) {
  CVisibleBiology* body = struck.Figure();
  if (!body || !body->GetActive() || body->IsDied()) return;
  std::erase_if(m_HighLightBiology_HitTarget, [&](const Flash& flash) { return flash.creature.Get() == body; });
  body->SetMaterialEnable(ST_OUTLINE, true, {1, 1, 1, 1});
  m_HighLightBiology_HitTarget.push_back({body, GlobleConfig::HitTargetHighLightShowTime});
}

void GamePointMgr::FadeHits(float seconds) {
  std::erase_if(m_HighLightBiology_HitTarget, [&](Flash& flash) {
    if ((flash.rest -= seconds) > 0) return false;
    if (!flash.creature) return true;
    flash.creature->SetMaterialEnable(ST_OUTLINE, false);
    if (flash.creature.Get() == m_HighLightBiology.Get()) m_HighLightBiology = nullptr; // is outlined anew
    return true;
  });
}

// --- Clicks ---

// With the stick it is the press that counts, and letting go of it ends the walk.
void GamePointMgr::OnLeftButton(bool pressed) {
  JoyStickLogic* stick = JoyStickLogic::GetInstance();
  const bool usesStick = stick && stick->UseJoyStick;
  if (!pressed && usesStick && stick->GetInJoystick()) stick->OnUp();
  if (pressed == usesStick) ProcessClick();
}

void GamePointMgr::ProcessClick() {
  bHold = false;
  if (!HeroBody::Get() || (!WorldPick::IsFocusInUI() && TapFilm())) return;
  WorldPick::GetInstance().ProcessRayCheck();
  CFingerMgr::Instance().CheckClick();
}

constexpr float kWithin = 0.2f; // the range in which somebody answers

static void WalkInFrontOf(HeroBody& hero, const CBiology& creature, float distance) {
  const Vector3 place = creature.GetPos() + creature.GetForward() * distance;
  hero.MoveToPos(place.x, place.z, eCM_mouse);
}

void GamePointMgr::OnProcess_PickTarget(HeroBody& hero, CBiology& creature) {
  const bool isNew = hero.Target() != &creature;
  SetTarget(&creature);
  if (isNew) SendRequest<MsgLockTarget>([&](auto& msg) { msg.stWho = static_cast<int16_t>(creature.GetUid()); });

  const Cfg_Data& settings = Cfg_Data::Instance();
  const Vector3 place = creature.GetPos();
  if (GlobleConfig::DqOperationMode() == eDqOperation_Touch) hero.FaceTo(place);
  switch (KindOf(creature, mtype)) {
  case eAttack:
    if (!hero.IsInValidRadius(place.x, place.z, settings.CommonCheckRange))
      WalkInFrontOf(hero, creature, settings.CommonCheckRange - kWithin);
    else if (auto* monster = dynamic_cast<CMonster*>(&creature))
      monster->RestoreCheckMainRoleDistance();
    break;
  case eDialog:
    if (!hero.IsInValidRadius(place.x, place.z, settings.NPCCommonCheckRange))
      WalkInFrontOf(hero, creature, settings.NPCCommonCheckRange - kWithin);
    else if (auto* npc = dynamic_cast<CNpc*>(&creature))
      npc->RestoreMeeting();
    break;
  case ePickup: hero.MoveToPos(place.x, place.z, eCM_mouse); break;
  case eCollect:
    if (!hero.IsInState(StateID_Pick)) hero.PushCommand(StateID_Pick);
    hero.MakeSureStateProcessInOneFrame(Clock::GetInstance().RealTime(), 0); // he sets out
    if (auto* plant = dynamic_cast<CCollect*>(&creature)) plant->OnPressed();
    break;
  default: break;
  }
  hero.SetSought(creature);
}

} // namespace orvane
