#include "game/world/hero/auto_battle.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/world/game_object_helper.h"
#include "game/tables/creature_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/game_zone_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/monster/monster_ai.h"
#include "game/world/registry/area.h"
#include "game/world/registry/biologies.h"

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

static float Distance(const CBiology& a, const CBiology& b) { return MathEx::MagnitudeXZ(a.GetPos(), b.GetPos()); }

void AutoBattle::SetAutoBattle(bool on) {
  if (std::exchange(mbAutoBattle, on) == on) return;
  if (on) {
    if (m_lstAutoBattleSkills.empty()) m_lstAutoBattleSkills = m_hero.m_skills.GetActiveSkillsUnLock();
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

bool AutoBattle::CanStrike(const CBiology& target) const {
  if (&target == &m_hero || target.IsDied() || target.GetCampId() == CBiology::kProtectedCamp) return false;
  const auto* player = dynamic_cast<const CPlayer*>(&target);
  return IsTargetCanBeAttacked(target) && (!player || player->IsPlayerRobot() || MayFight(m_hero, *player));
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
      if (CanStrike(*creature)) m_lstWantToLockTarget.push_back(creature);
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
  const bool leads = Leads();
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

void AutoBattle::FillNavPointInfo(int32_t map) {
  m_qNavPoint.clear();
  m_curAutoSkillIndex = 0;
  m_bCanMoveToNextNavigator = true;
  for (const CMapPointPair* point : CMapPointTable::GetMapPointCSV(map))
    if (CMapPointTable::GetMatchType(point->m_strMatchType) == eMatchType_NavPoint)
      m_qNavPoint.push_back({point->m_fX, point->m_fY});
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

// What he has been told to do, or else does.
static StateID NextState(const CBiology& creature) {
  const ObjectState::Ptr& state = creature.m_curState;
  return !state ? StateID_Null : state->m_command ? state->m_command->m_StateID() : state->m_StateID();
}

void AutoBattle::Update(float fElsp) {
  if ((!m_bIsExtypeMap && !GlobleConfig::LocalVersion) || m_bDoneClientAIFB) return;
  if (m_hero.IsDied() || NextState(m_hero) == StateID_Dodge) return;
  if (!SelectRightTarget() || !IsNeedAutoAttack(fElsp) || std::exchange(m_bApplyStepNormalAttack, true)) return;
  m_hero.FaceTo(m_hero.Target()->GetPos());
  m_hero.m_skills.SetNormalAttackParam(true);
}

bool AutoBattle::StrikesBackOnWay() {
  const bool isAlone = m_bIsExtypeMap || GlobleConfig::LocalVersion;
  if (!isAlone || m_bDoneClientAIFB || m_lstWantToLockTarget.empty() ||
      m_hero.GetAttackStage() != eAttackStage_WaitInput)
    return false;
  m_hero.m_skills.SetNormalAttackParam(true);
  return true;
}

bool AutoBattle::IsNeedAutoAttack(float fElsp) {
  if (m_hero.IsInState(StateID_Move) && m_hero.m_skills.m_uWantToUseSkillID != HeroSkills::kNone) return false;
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
  if (!mbAutoBattle || !m_bIsExtypeMap || m_bDoneClientAIFB || !target) return false;
  if (from == StateID_Move && !Passed(m_fHoldTime_FromMoveToAuto, fElsp, kRestAfterWalk)) return false;
  Vector2 place;
  const float reach = std::max(m_hero.fInteractiveRadius + target->fInteractiveRadius, MonsterAI::kBlade);
  if (Distance(*target, m_hero) > reach && m_hero.TryBattle(*target, reach - 0.2f, place)) {
    m_hero.MoveToPos(place.x, place.y, eCM_mouse);
    return true;
  }
  return m_hero.IsValidAttack(target) && UseNextSkill();
}

uint32_t AutoBattle::NextSkill() const {
  if (m_lstAutoBattleSkills.empty()) return GlobleConfig::s_nInvalidSkillID;
  return m_lstAutoBattleSkills[m_curAutoSkillIndex % m_lstAutoBattleSkills.size()];
}

bool AutoBattle::UseNextSkill() {
  HeroSkills& skills = m_hero.m_skills;
  if (m_hero.m_SkillCastInfo && !skills.HasNext()) {
    skills.m_uWantToUseSkillID = HeroSkills::kNone;
    m_hero.PushCommand(StateID_BattleIng);
    return true;
  }
  if (m_lstAutoBattleSkills.empty()) return false;
  const uint32_t skill = NextSkill();
  m_curAutoSkillIndex++;
  if (skills.IsNormalAttack(skill))
    skills.SetNormalAttackParam(true);
  else if (GameSkillMgr::GetInstance().CastSkill(skill, m_hero))
    m_hero.PushCommand(StateID_BattleIng);
  return true;
}

bool AutoBattle::CheckAndCastAssaultSkill() {
  constexpr int32_t kShaoLin = 1;
  const CPlayerConfigPair* profession = m_hero.GetBaseConfigure();
  if (!mbAutoBattle || !profession || m_hero.GetProfession() != kShaoLin) return false;
  CBiology* target = m_hero.Target();
  if (!target) target = FindNearestMonster(m_hero.GetPos(), std::numeric_limits<float>::max());
  if (!target) return false;
  const uint32_t attack = m_hero.m_skills.NextNormalAttack(GlobleConfig::s_nInvalidSkillID);
  if (!SkillExists(attack, 1) || !SkillExists(profession->m_uAssaultSkillID, 1)) {
    DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(attack));
    return false;
  }
  m_hero.SetTarget(target);
  return GameSkillMgr::GetInstance().CastSkill(profession->m_uAssaultSkillID, m_hero);
}

} // namespace orvane
