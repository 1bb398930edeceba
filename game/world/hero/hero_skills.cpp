#include "game/world/hero/hero_skills.h"

#include "engine/config/animator_has_id.h"
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/world/game_object_helper.h"
#include "game/data/fight_config.h"
#include "game/tables/creature_tables.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/hero/hero_body.h"
#include "net/messages/combat_requests.h"
#include "net/records/skill.h"
#include "net/send_request.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"

#include <algorithm>
#include <utility>

namespace orvane {

static GameSkillMgr& Known() { return GameSkillMgr::GetInstance(); }

void HeroSkills::TakeRecord(const SCharSkills& record) {
  Known().CleanUp();
  m_lstMainRoleActiveSkills.clear();
  for (const SCharSkill& skill : record.skill) {
    if (skill.ustSkillID == kNone) continue;
    Known().AddSkill({.ustSkillID = skill.ustSkillID,
                      .bAvailable = skill.bAvailable != 0,
                      .stSkillLevel = skill.stSkillLevel,
                      .dwCurSkillExp = skill.dwCurSkillExp,
                      .bLocked = false});
    m_lstMainRoleActiveSkills.push_back(skill.ustSkillID);
  }
}

// --- What he can do ---

static bool IsLockedFor(const HeroBody& hero, uint32_t skill) {
  return CSkillConfig::Instance().IsLockSkill(hero.GetProfession(), static_cast<uint16_t>(skill), hero.GetLevel());
}

std::vector<uint32_t> HeroSkills::GetActiveSkillsUnLock() const {
  std::vector<uint32_t> skills = m_lstMainRoleActiveSkills;
  std::erase_if(skills, [&](uint32_t skill) { return IsLockedFor(m_hero, skill); });
  return skills;
}

bool HeroSkills::IsActive(uint32_t skill) const {
  return std::ranges::find(m_lstMainRoleActiveSkills, skill) != m_lstMainRoleActiveSkills.end();
}

bool HeroSkills::IsNormalAttack(uint32_t skill) const {
  if (m_hero.IsTransformed()) return true;
  const CPlayerConfigPair* profession = m_hero.GetBaseConfigure();
  return profession &&
         std::ranges::find(profession->lstNormalAttackSkills, skill) != profession->lstNormalAttackSkills.end();
}

// Behind the last one, or one that is none of them, comes the first.
uint32_t HeroSkills::NextNormalAttack(uint32_t current) const {
  const CPlayerConfigPair* profession = m_hero.IsTransformed() ? nullptr : m_hero.GetBaseConfigure();
  if (!profession || profession->lstNormalAttackSkills.empty()) {
    DebugCustom::LogWarning("Profession Normal Attack Skill Is Empty.");
    return GlobleConfig::s_nInvalidSkillID;
  }
  const std::vector<uint32_t>& attacks = profession->lstNormalAttackSkills;
  const auto found = std::ranges::find(attacks, current);
  return found == attacks.end() || found + 1 == attacks.end() ? attacks.front() : found[1];
}

uint32_t HeroSkills::GetUltraSkill() const {
  const CPlayerConfigPair* profession = m_hero.GetBaseConfigure();
  return profession && !m_hero.IsTransformed() ? profession->m_uUltraSkill : 0;
}

bool HeroSkills::UpdateSkillAvailable() const {
  const SkillCastInfo* cast = m_hero.m_SkillCastInfo.get();
  const bool isBusy = cast && IsActive(cast->uSkillID) && !IsNormalAttack(cast->uSkillID);
  return !isBusy;
}

bool HeroSkills::CurSkillCanOpertor(uint32_t skill) const {
  const SkillElement* known = Known().GetSkill(skill);
  if (!known || !known->bAvailable || known->bLocked || Known().PublicCD() > 0 || known->fCDLeftTime > 0) return false;
  if (SkillExists(skill, static_cast<uint32_t>(known->stSkillLevel))) return true;
  DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(skill));
  return false;
}

// --- Orders ---

bool HeroSkills::TryUseSkill(uint32_t skill) {
  if (m_hero.Arn_NowInMap() && !m_hero.Arn_NowTheBattle()) return false;
  if (m_hero.IsDied()) {
    m_hero.ResetTarget();
    return false;
  }
  if (!CurSkillCanOpertor(skill)) return false;
  InterruptNormalSkill();
  if (!Known().CastSkill(skill, m_hero)) return false;
  m_hero.PushCommand(StateID_BattleIng);
  return true;
}

void HeroSkills::InterruptNormalSkill() {
  const bool attacks = m_hero.IsInState(StateID_Attack);
  if (!m_hero.IsNormalAttack() || !(attacks || m_hero.IsInState(StateID_EndAttack))) return;
  if (attacks) m_hero.m_curState->InterruptState(Clock::GetInstance().RealTime(), 0);
  ClearMasterCastSkill(true);
}

void HeroSkills::SetNormalAttackParam(bool bCheckAssaultSkill) {
  const GameObjectHelper* motion = m_hero.GetObjectHelper();
  Animator* animator = m_hero.GetAnimator();
  if (animator && motion && motion->IsComboPointStarted())
    animator->SetTrigger(NameHash(AnimatorHasID::g_strComboxTriggerParm));
  const bool assaults = bCheckAssaultSkill && m_hero.m_autoBattle.CheckAndCastAssaultSkill();
  if (!assaults && !Known().CastSkill(NextNormalAttack(uLastSkillID), m_hero)) return;
  if (!m_hero.IsInState(assaults ? StateID_BattleIng : StateID_Attack)) m_hero.PushCommand(StateID_BattleIng);
}

bool HeroSkills::SkillCanCast(SkillCastInfo cast, const GameSkillMgr::Skills& skills) {
  const SkillElement* skill = skills.Find(cast.uSkillID);
  const auto isSame = [&](const std::shared_ptr<SkillCastInfo>& other) {
    return other && other->uSkillID == cast.uSkillID;
  };
  if (!m_hero.Fight()->m_cFightStatus.IsCanUseSkill()) return false;
  if (!skill || IsLockedFor(m_hero, cast.uSkillID) || skill->fCDLeftTime > 0 || isSame(m_hero.m_SkillCastInfo) ||
      isSame(m_NextSkillCastInfo))
    return false;
  cast.uSkillLevel = static_cast<uint32_t>(skill->stSkillLevel);
  PushSkill(std::move(cast));
  return true;
}

// A normal attack does not wait.
void HeroSkills::PushSkill(SkillCastInfo cast) {
  auto& present = m_hero.m_SkillCastInfo;
  if (present && IsNormalAttack(cast.uSkillID)) return;
  if (present)
    DebugCustom::LogWarning("FastManualSKill! ID=" + std::to_string(cast.uSkillID) +
                            "Time=" + std::to_string(Clock::GetInstance().RealTime()));
  (present ? m_NextSkillCastInfo : present) = std::make_shared<SkillCastInfo>(std::move(cast));
}

bool HeroSkills::IsLockedAttack() const { return m_hero.m_SkillCastInfo || m_NextSkillCastInfo; }

// --- What his states say ---

void HeroSkills::DoBattle() {
  auto& cast = m_hero.m_SkillCastInfo;
  if (cast && (Known().PublicCD() > 0 || Known().GetSkillLeftCDTime(cast->uSkillID) > 0)) return;
  if (cast && cast->m_fBeginTime > 0) cast = nullptr; // it was broken off, and does not begin again
  if (!cast) cast = std::exchange(m_NextSkillCastInfo, nullptr);
  if (!cast) return;
  m_hero.DownRide();
  m_hero.BeginCast();
  SendSkill(cast->uSkillID, cast->uSkillLevel);
}

void HeroSkills::GoOn(float fTime) {
  SkillCastInfo& cast = *m_hero.m_SkillCastInfo;
  uLastSkillID = NextNormalAttack(cast.uSkillID);
  if (const CBiology* target = m_hero.Target()) cast.uTargetID = target->GetUid();
  cast.vCastPos = m_hero.GetPos();
  cast.qvCastQuater = m_hero.GetRotate();
  cast.m_fBeginTime = fTime;
  cast.m_listResult.clear();
  SendSkill(uLastSkillID, cast.uSkillLevel);
}

void HeroSkills::RestoreBattling() {
  uLastSkillID = m_hero.m_SkillCastInfo ? m_hero.m_SkillCastInfo->uSkillID : GlobleConfig::s_nInvalidSkillID;
  m_hero.m_SkillCastInfo = std::exchange(m_NextSkillCastInfo, nullptr);
  m_hero.m_Targets.clear();
  if (m_hero.Target() && !m_hero.Target()->CanBalance()) m_hero.ResetTarget();
  if (m_uWantToUseSkillID == uLastSkillID) m_uWantToUseSkillID = kNone;
  AutoBattle& fight = m_hero.m_autoBattle;
  if (fight.m_WantToPartDamge) fight.GetWantToLockTarget(fight.m_WantToPartDamge->fRadius, AutoBattle::InFront);
  if (!m_hero.IsInState(StateID_BattleIng)) m_hero.PushCommand(StateID_BattleIng);
}

static bool IsStillSeen(const SkillCastInfo& cast) {
  const CClientSkillPair* row = CClientSkillTable::GetSkillInfo(cast.uSkillID);
  const float duration = row ? row->m_fcastActionDuration * static_cast<float>(row->m_uAttackActionLoopCount) : 0;
  return cast.m_fBeginTime > 0 && Clock::GetInstance().RealTime() - cast.m_fBeginTime < duration;
}

void HeroSkills::ClearMasterCastSkill(bool bMustClear) {
  m_NextSkillCastInfo = nullptr;
  m_hero.m_Targets.clear();
  auto& cast = m_hero.m_SkillCastInfo;
  if (!cast || (!bMustClear && IsStillSeen(*cast))) return;
  if (GlobleConfig::m_bLogAction)
    DebugCustom::Log("ClearSkill " + std::to_string(cast->uSkillID) +
                     " CurTime=" + std::to_string(Clock::GetInstance().RealTime()) +
                     "当前状态=" + StateName(m_hero.m_curState ? m_hero.m_curState->m_StateID() : StateID_Null));
  cast = nullptr;
}

// Of more targets than it takes, the server hears none.
void HeroSkills::SendSkill(uint32_t skill, uint32_t level) {
  constexpr size_t kMostTargets = 15;
  if (GlobleConfig::LocalVersion) return;
  const SkillCastInfo& cast = *m_hero.m_SkillCastInfo;
  m_hero.FillTargets(-1);
  SendRequest<MsgQueryAttack2>([&](auto& msg) {
    const auto whole = [](float value) { return Saturate<int32_t>(value * GlobleConfig::Rate_INTchangetoFLOAT); };
    msg.stWho = static_cast<int16_t>(cast.uTargetID);
    msg.bCharTarget = msg.stWho >= 0;
    msg.x = whole(cast.vCastPos.x);
    msg.y = whole(cast.vCastPos.y);
    msg.z = whole(cast.vCastPos.z);
    msg.chSkillCount = 1;
    msg.stSkill = static_cast<int16_t>(skill);
    msg.stSkillLevel = static_cast<int16_t>(level);
    if (m_hero.m_Targets.size() > kMostTargets) return;
    for (const Ref<CBiology>& target : m_hero.m_Targets)
      if (target) msg.stWhoLst[static_cast<size_t>(msg.shWhoCount++)] = static_cast<int32_t>(target->GetUid());
  });
  if (GlobleConfig::m_bLogAction)
    DebugCustom::LogWarning("Send Skill ID=" + std::to_string(skill) +
                            "目标个数=" + std::to_string(m_hero.m_Targets.size()) +
                            "Time =" + std::to_string(Clock::GetInstance().RealTime()));
}

} // namespace orvane
