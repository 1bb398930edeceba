#include "game/world/hero/auto_battle.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/core/number.h"
#include "engine/world/game_object_helper.h"
#include "game/world/game_zone_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/area.h"
#include "game/world/registry/biologies.h"
#include "net/messages/combat_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace orvane {

static const float kBetweenBlows = 0.1f, kRestAfterWalk = 1; // seconds

// Adds the frame; true, and it begins anew, when the time is over.
static bool Passed(float& timer, float fElsp, float seconds) {
  if ((timer += fElsp) < seconds) return false;
  timer = 0;
  return true;
}

static uint32_t After(const std::vector<uint32_t>& skills, uint32_t current) {
  if (skills.empty()) return GlobleConfig::s_nInvalidSkillID;
  const auto found = std::ranges::find(skills, current);
  return found == skills.end() || found + 1 == skills.end() ? skills.front() : found[1];
}

static float Distance(const CBiology& a, const CBiology& b) { return MathEx::MagnitudeXZ(a.GetPos(), b.GetPos()); }

void AutoBattle::SetAutoBattle(bool on) {
  if (std::exchange(mbAutoBattle, on) == on) return;
  if (on) {
    tmpmaxRoute = std::exchange(AStar::maxRoute, std::numeric_limits<int32_t>::max());
    return m_hero.PushCommand(StateID_Auto);
  }
  AStar::maxRoute = tmpmaxRoute;
  m_hero.ResetTarget();
  m_hero.movePaths = {};
  m_hero.m_discreteDir = -1;
}

// --- Whom he strikes ---

enum PKMode : int32_t {
  PKMODE_UnKonw,
  PKMODE_NEW,
  PKMODE_PEACE,
  PKMODE_FREE,
  PKMODE_TEAM,
  PKMODE_FAMILY,
  PKMODE_CAMP,
  PKMODE_PERSONAL
};

// As both have chosen, and where neither of them is protected.
static bool MayFight(const CPlayer& hero, const CPlayer& other) {
  const SMsgZS_PropertyPublic &own = hero.m_PropertyPublic, &his = other.m_PropertyPublic;
  const GameZoneMgr& zones = GameZoneMgr::GetInstance();
  const CClientZoneInfo* zone = zones.CheckZoneInfo(&other);
  if (zones.CanPK() || (zone && zone->CanPK) || his.nPKMode == PKMODE_NEW) return false; // CanPK names the protected
  switch (own.nPKMode) {
  case PKMODE_UnKonw:
  case PKMODE_NEW:
  case PKMODE_PEACE:
  case PKMODE_TEAM: return false;
  case PKMODE_FAMILY: return his.nShiZu == -1 || his.nShiZu != own.nShiZu;
  case PKMODE_CAMP: return his.byCampeID != own.byCampeID;
  default: return true;
  }
}

static bool CanStrike(const CPlayer& hero, const CBiology& target) {
  if (&target == &hero || target.IsDied() || target.GetCampId() == CBiology::kProtectedCamp) return false;
  const auto* player = dynamic_cast<const CPlayer*>(&target);
  return IsTargetCanBeAttacked(target) && (!player || player->IsPlayerRobot() || MayFight(hero, *player));
}

CBiology* AutoBattle::GetWantToLockTarget(float range, Search search) {
  m_lstWantToLockTarget.clear();
  if (!m_bIsExtypeMap && !GlobleConfig::LocalVersion) return nullptr;
  if (!m_WantToPartDamge) return nullptr;
  const CPartDamge& part = *m_WantToPartDamge;
  const auto look = [&](const Area& area) {
    std::vector<CBiology*> found;
    FindInArea(area, found);
    for (CBiology* creature : found)
      if (CanStrike(m_hero, *creature)) m_lstWantToLockTarget.push_back(creature);
  };
  if (search == AllAround)
    look(Area::Circle(m_hero.GetPos(), range));
  else if (range > 0)
    look(Area::Fan(m_hero, range, part.fAngle));
  else
    look(Area::Rectangle(m_hero, part.fWidth / 2, part.fHeight / 2, part.fCastDistance));
  if (m_lstWantToLockTarget.empty() && !m_hero.Target() && mbAutoBattle)
    look(Area::Circle(m_hero.GetPos(), GlobleConfig::AutoBattleDistance));
  const auto nearest = std::ranges::min_element(m_lstWantToLockTarget, {},
                                                [&](const Ref<CBiology>& target) { return Distance(*target, m_hero); });
  return nearest == m_lstWantToLockTarget.end() ? nullptr : nearest->Get();
}

// True when he can strike one now. Else he may set out for one.
bool AutoBattle::SelectRightTarget() {
  if (m_hero.GetAttackStage() != eAttackStage_WaitInput) {
    if (!m_hero.IsInState(StateID_Idle)) return false;
    m_hero.SetAttackStage(eAttackStage_WaitInput);
  }
  if (!m_WantToPartDamge) return false;
  if (CBiology* target = GetWantToLockTarget(m_WantToPartDamge->fRadius, InFront)) {
    m_hero.SetTarget(target);
    return true;
  }
  const float reach = m_WantToPartDamge->fRadius - m_WantToPartDamge->fRadiusSearchDelta;
  const bool leads = mbAutoBattle && m_bIsExtypeMap;
  const bool busy =
      m_hero.IsInState(StateID_Move) || m_hero.IsInState(StateID_BattleIng) || m_hero.IsInState(StateID_Attack);
  if (leads && busy) return false;
  if (SearchAndMoveToTarget(GlobleConfig::AutoBattleDistance, reach, leads))
    m_bCanMoveToNextNavigator = m_bCanMoveToNextNavigator || leads;
  else if (leads)
    MoveNextNavigator();
  return false;
}

// He goes a little nearer than he has to.
CBiology* AutoBattle::SearchAndMoveToTarget(float search, float reach, bool evenIfBusy) {
  if (!evenIfBusy && (m_hero.IsInState(StateID_Attack) || m_hero.IsInState(StateID_Move))) return nullptr;
  CBiology* target = GetWantToLockTarget(search, mbAutoBattle ? AllAround : InFront);
  if (!target) return nullptr;
  const Vector3 here = m_hero.GetPos(), way = target->GetPos() - here;
  const Vector3 ahead = Vector3{way.x, 0, way.z}.Normalized();
  const float nearer = way.Length() - reach + 1, step = nearer > 0 ? nearer : reach + 1;
  m_hero.SetMoveTo(here.x + ahead.x * step, here.z + ahead.z * step, true);
  return target;
}

// To the point behind the nearest one; first to that one itself when he has been led away from the route.
bool AutoBattle::MoveNextNavigator() {
  const auto distance = [&](Vector2 point) { return (point - Vector2{m_hero.GetPos().x, m_hero.GetPos().z}).Length(); };
  auto point = std::ranges::min_element(m_qNavPoint, {}, distance);
  if (point == m_qNavPoint.end()) return false;
  if (std::exchange(m_bCanMoveToNextNavigator, true)) {
    if (point + 1 != m_qNavPoint.end())
      ++point;
    else if (distance(*point) < 2 * m_hero.fInteractiveRadius)
      return false;
  }
  m_hero.SetMoveTo(point->x, point->y, true);
  return true;
}

// --- When ---

bool AutoBattle::IsInterrupted() const { return m_bDoneClientAIFB || m_hero.InUnContorl(); }

void AutoBattle::Update(float fElsp) {
  if ((!m_bIsExtypeMap && !GlobleConfig::LocalVersion) || IsInterrupted()) return;
  if (!SelectRightTarget() || !IsNeedAutoAttack(fElsp) || std::exchange(m_bApplyStepNormalAttack, true)) return;
  Cast(NextNormalAttack(uLastSkillID));
}

bool AutoBattle::IsNeedAutoAttack(float fElsp) {
  const bool setsOut =
      m_hero.m_curState && m_hero.m_curState->m_command && m_hero.m_curState->m_command->m_StateID() == StateID_Move;
  const bool aims = mbAutoBattle || GlobleConfig::DqOperationMode() == eDqOperation_Touch;
  if (setsOut || m_hero.GetAttackStage() != eAttackStage_WaitInput || !aims || m_lstWantToLockTarget.empty())
    return false;
  if (m_hero.m_SkillCastInfo && !m_hero.IsNormalAttack()) return false;
  if (m_hero.IsInState(StateID_Attack)) {
    m_CheckTargetsHoldTime = 0;
    return InComboeTime(fElsp);
  }
  m_bApplyStepNormalAttack = false;
  return Passed(m_CheckTargetsHoldTime, fElsp, kBetweenBlows);
}

// One blow follows another from the moment that its motion names.
bool AutoBattle::InComboeTime(float fElsp) {
  const GameObjectHelper* motion = m_hero.GetObjectHelper();
  if (motion && motion->IsComboPointStarted()) {
    if (m_hero.IsPlaying("attack02")) m_bApplyStepNormalAttack = false;
    return Passed(m_ContnectComboeHoldTime, fElsp, kBetweenBlows);
  }
  m_ContnectComboeHoldTime = 0;
  m_bApplyStepNormalAttack = false;
  return false;
}

bool AutoBattle::Process(StateID from, float fElsp) {
  CBiology* target = m_hero.Target();
  if (!mbAutoBattle || !m_bIsExtypeMap || IsInterrupted() || !target) return false;
  if (from == StateID_Move && !Passed(m_fHoldTime_FromMoveToAuto, fElsp, kRestAfterWalk)) return false;
  Vector2 place;
  const float reach = m_hero.fInteractiveRadius + target->fInteractiveRadius;
  if (Distance(*target, m_hero) > reach && m_hero.TryBattle(*target, reach - 1, place)) {
    m_hero.MoveToPos(place.x, place.y, eCM_mouse);
    return true;
  }
  if (m_hero.m_SkillCastInfo || m_lstAutoBattleSkills.empty()) return false;
  if (m_curAutoSkillIndex >= m_lstAutoBattleSkills.size()) m_curAutoSkillIndex = 0;
  Cast(m_lstAutoBattleSkills[m_curAutoSkillIndex++]);
  return true;
}

// --- The blow ---

uint32_t AutoBattle::NextNormalAttack(uint32_t current) const {
  const CPlayerConfigPair* profession = m_hero.GetBaseConfigure();
  const uint32_t next =
      profession ? After(profession->lstNormalAttackSkills, current) : GlobleConfig::s_nInvalidSkillID;
  if (next == GlobleConfig::s_nInvalidSkillID) DebugCustom::LogWarning("Profession Normal Attack Skill Is Empty.");
  return next;
}

void AutoBattle::Cast(uint32_t skill) {
  if (skill == GlobleConfig::s_nInvalidSkillID) return;
  const CBiology* target = m_hero.Target();
  m_hero.m_SkillCastInfo =
      std::make_shared<SkillCastInfo>(SkillCastInfo{.uSkillID = skill,
                                                    .uSkillLevel = 1,
                                                    .uTargetID = target ? target->GetUid() : 0,
                                                    .vCastPos = target ? target->GetPos() : m_hero.GetPos(),
                                                    .qvCastQuater = m_hero.GetRotate()});
  uLastSkillID = skill;
  m_hero.RestoreAttack(skill, 1);
  TellServer();
}

void AutoBattle::GoOn(float fTime) {
  SkillCastInfo& cast = *m_hero.m_SkillCastInfo;
  uLastSkillID = NextNormalAttack(cast.uSkillID);
  if (const CBiology* target = m_hero.Target()) cast.uTargetID = target->GetUid();
  cast.vCastPos = m_hero.GetPos();
  cast.qvCastQuater = m_hero.GetRotate();
  cast.m_fBeginTime = fTime;
  TellServer();
}

// Of more targets than it takes, the server hears none.
void AutoBattle::TellServer() const {
  constexpr size_t kMostTargets = 15;
  if (GlobleConfig::LocalVersion) return;
  const SkillCastInfo& cast = *m_hero.m_SkillCastInfo;
  SendRequest<MsgQueryAttack2>([&](auto& msg) {
    const auto whole = [](float value) { return Saturate<int32_t>(value * GlobleConfig::Rate_INTchangetoFLOAT); };
    msg.stWho = static_cast<int16_t>(cast.uTargetID);
    msg.bCharTarget = msg.stWho >= 0;
    msg.x = whole(cast.vCastPos.x);
    msg.y = whole(cast.vCastPos.y);
    msg.z = whole(cast.vCastPos.z);
    msg.chSkillCount = 1;
    msg.stSkill = static_cast<int16_t>(uLastSkillID);
    msg.stSkillLevel = static_cast<int16_t>(cast.uSkillLevel);
    if (m_hero.m_Targets.size() > kMostTargets) return;
    for (const Ref<CBiology>& target : m_hero.m_Targets)
      if (target) msg.stWhoLst[static_cast<size_t>(msg.shWhoCount++)] = static_cast<int32_t>(target->GetUid());
  });
}

} // namespace orvane
