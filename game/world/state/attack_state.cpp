// One skill: its motion and effects by the clock, its hits by the events that the motion raises.
#include "engine/config/animator_has_id.h"
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/world/game_object_helper.h"
#include "game/slots/creature_slots.h"
#include "game/tables/skill_tables.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/creature/biology.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/effects/creature_effects.h"
#include "game/world/fight/settlement.h"
#include "game/world/hero/game_skill_mgr.h"
#include "game/world/state/all_states.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"

#include <algorithm>
#include <optional>
#include <utility>

namespace orvane {

static bool HasEndAction(const CClientSkillPair& skill) {
  return !skill.m_strEndAttackAction.empty() && skill.m_strEndAttackAction != "NULL";
}

// Null, and a line in the log, when the tables lack it.
static const CClientSkillPair* FindSkill(const SkillCastInfo* cast) {
  if (!cast || cast->uSkillID == GlobleConfig::s_nInvalidSkillID) return nullptr;
  const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(cast->uSkillID);
  if (skill && SkillExists(cast->uSkillID, cast->uSkillLevel)) return skill;
  DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(cast->uSkillID));
  return nullptr;
}

static void LogTiming(const std::string& event) {
  if (GlobleConfig::m_bLogAttackInfo)
    DebugCustom::Log(event + " Frame " + std::to_string(Clock::GetInstance().Frame()));
}

// --- The cast ---

void AttackState::StartCommand(float fTime, StateID /*FromId*/) {
  if (m_obj.GetAttackStage() == eAttackStage_WaitGestureSkillEnd) m_obj.SetAttackStage(eAttackStage_WaitInput);
  m_attacktarget = m_obj.Target();
  m_newskillinfo = FindSkill(m_obj.m_SkillCastInfo.get());
  if (!m_newskillinfo) return; // the first check ends it
  m_obj.m_SkillCastInfo->m_fBeginTime = fTime;
  if (m_obj.IsMainRole()) GameSkillMgr::GetInstance().SkillBeginCoolDown(m_newskillinfo->m_uid, 1);
  Schedule(fTime);
}

void AttackState::Schedule(float fTime) {
  GameObjectHelper* receiver = m_obj.GetObjectHelper();
  if (!receiver) return;
  receiver->SetCallBackOnHitPoint(
      [state = Ref<AttackState>(this)](float event, float time, const std::string& name, bool) {
        if (state) state->ProcessHitPointFeedback(event, time, name); // its next state may have come meanwhile
      });
  const CClientSkillPair& skill = *m_newskillinfo;
  const float begin = fTime + skill.m_fcastActionBeginTime;
  if (skill.m_fcastEffect != 0) AddTimeEvent(begin, &AttackState::_TimeEvent_PlayEffect);
  if (!skill.m_strcastAction.empty()) AddTimeEvent(begin, &AttackState::_TimeEvent_PlayAction);
  if (CVisibleBiology* figure = skill.m_bApplyCurve ? m_obj.Figure() : nullptr)
    figure->ChangeSize(skill.m_BodyScaleEffect.m_CurvePoints, fTime);
  const float rounds = static_cast<float>(skill.m_uAttackActionLoopCount);
  AddTimeEvent(begin + skill.m_fcastActionDuration * rounds, &AttackState::_TimeEvent_ExitState);
  _CheckEvent(fTime, 0);
}

void AttackState::_TimeEvent_PlayEffect(float /*fTime*/, float /*fDelayTime*/) {
  StopEffect(m_uPlayEffectID);
  m_uPlayEffectID = PlayEffect(static_cast<uint32_t>(m_newskillinfo->m_fcastEffect));
}

void AttackState::_TimeEvent_PlayAction(float /*fTime*/, float /*fDelayTime*/) {
  SetAnimOnceTrigger(m_obj);
  m_obj.SyncAction(
      MakeAction({.full = m_newskillinfo->m_strcastAction,
                  .callback = &CBiology::BattleSync,
                  .callbackTime = m_newskillinfo->m_fcastActionDuration,
                  .wrap = m_newskillinfo->m_uAttackActionLoopCount < 2 ? WrapMode::Once : WrapMode::Loop}));
}

void AttackState::_TimeEvent_ExitState(float fTime, float fDelayTime) {
  LogTiming("ExitState ");
  if (GameObjectHelper* receiver = m_obj.GetObjectHelper()) receiver->SetCallBackOnHitPoint({});
  StopEffect(m_uPlayEffectID);
  StopEffect(m_uHitPointEffectID);
  m_nHitPointIndex = -1;
  m_bExitedAttackState = true;
  if (std::exchange(bFired, true)) return;
  if (m_newskillinfo && HasEndAction(*m_newskillinfo)) {
    m_aimStateID = StateID_EndAttack;
  } else {
    m_obj.RestoreBattling(fTime, fDelayTime);
    m_aimStateID = StateID_BattleIng;
  }
  if (m_obj.GetAttackStage() != eAttackStage_WaitAttackEnd) return;
  m_obj.SetAttackStage(eAttackStage_WaitRotateEnd);
  m_obj.PushCommand(StateID_BattleIng);
}

// The effect of a blow that may be broken off is over; from now on the next move counts.
void AttackState::_TimeEvent_ExitPlayEffect(float fTime, float fDelayTime) {
  LogTiming("try  _TimeEvent_ExitPlayEffect");
  if (m_obj.GetAttackStage() == eAttackStage_WaitAttackEnd) InterruptState(fTime, fDelayTime);
}

void AttackState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (HasTimeEvents()) return;
  m_aimStateID = StateID_BattleIng;
  m_bExitedAttackState = true;
}

// --- One hit ---

// Only this one of its targets is struck.
static void SettleFor(CBiology& caster, CBiology& target) {
  std::vector<Ref<CBiology>> others = std::exchange(caster.m_Targets, {&target});
  SettleCast(caster);
  caster.m_Targets = std::move(others);
}

static void HitTarget(const CClientSkillPair& skill, const HitPointFeedbackParam& param, CBiology& caster,
                      CBiology& target) {
  GameMainCamera* camera = GameMainCamera::getSingleton();
  if (skill.m_ucameraEffect == eSTT_Shake && camera) camera->ShakeAt(caster.GetPos(), skill.m_fbeattackActionDuration);
  target.OnSeeDamage(Clock::GetInstance().Time(), true);
  if (param.m_iFeedbackHitEffectID) CreatureEffects::Bind(static_cast<uint32_t>(param.m_iFeedbackHitEffectID), target);
  target.DoStrike(caster);
  const bool killed = target.GetHp() == 0;
  if (killed) target.SetHitToDie();
  if (killed && GlobleConfig::m_bLogKeyAction)
    DebugCustom::LogWarning(" FrameCount " + std::to_string(Clock::GetInstance().Frame()) + " SetHitToDie " +
                            std::to_string(target.GetUid()));
  target.UpdateHitPointFeedbackData(param, caster.m_vPushDir, 0, killed ? eHitType_Critical : eHitType_Translate);
}

// --- Effects ---

uint32_t AttackState::PlayEffect(uint32_t effect, const HitPointFeedback* step) {
  switch (m_newskillinfo->eAttackType) {
  case eST_BindAttack: return effect ? CreatureEffects::Bind(effect, m_obj) : 0;
  case eST_WorldAttack: return CreatureEffects::Place(effect, m_obj);
  case eST_BulletAttack: Shoot(effect, step); return 0;
  default: return 0;
  }
}

// A bullet may arrive when this state is over long since.
void AttackState::Shoot(uint32_t effect, const HitPointFeedback* step) {
  std::optional<HitPointFeedbackParam> reaction;
  if (step && !step->m_ListFeedbackParam.empty()) reaction = step->m_ListFeedbackParam.front();
  m_obj.FillTargets(-1);
  const CClientSkillPair& skill = *m_newskillinfo;
  const auto hit = [&skill, reaction](CBiology& caster, CBiology& target) {
    if (CreatureSlots::Get().inSingleRoleFB()) SettleFor(caster, target);
    if (reaction) HitTarget(skill, *reaction, caster, target);
  };
  CreatureEffects::Shoot(effect, m_obj, static_cast<float>(skill.m_uflySpeed), hit);
}

// One that ends by itself may do so.
void AttackState::StopEffect(uint32_t& effect) {
  if (const uint32_t stopped = std::exchange(effect, 0)) CreatureEffects::Delete(stopped, false);
}

// --- Hits ---

int32_t AttackState::GetHitPointIndex(std::string_view name) {
  static constexpr std::string_view kHit = "HitPoint";
  const size_t at = name.find(kHit);
  if (at == std::string_view::npos) return -1;
  return ParseNumber<int32_t>(name.substr(at + kHit.size())).value_or(0);
}

void AttackState::ProcessHitPointFeedback(float fTime, float fDTime, const std::string& name) {
  m_bStartCheckInterrupt = true;
  GameObjectHelper* receiver = m_obj.GetObjectHelper();
  if (!receiver || !m_newskillinfo) return;
  const bool combo = m_obj.IsNormalAttack();
  if (!combo) m_iComboIndex = 0;
  const int32_t index = std::max(m_iComboIndex - 1, 0);
  const HitPointFeedback* step = m_newskillinfo->FXStartFeedBackRecord(name, m_iComboIndex);
  const HitPointFeedbackParam* param = m_newskillinfo->HasHitPointFeedbackRecord(name, combo ? index : 0);
  receiver->SetLastProcessedActionRecord(receiver->GetActionRecord().m_fActionProcessTime, name);
  if (param) {
    m_nHitPointIndex = GetHitPointIndex(param->m_strEventName);
    const bool settles = CreatureSlots::Get().inSingleRoleFB();
    if (m_obj.Target()) m_obj.m_vPushDir = m_obj.GetForward();
    if (settles) m_obj.FillTargets(m_nHitPointIndex);
    if (m_newskillinfo->eAttackType != eST_BulletAttack) {
      if (settles) SettleCast(m_obj);
      HitTargets(*param);
    }
  } else if (step) {
    ShowOnCaster(name, *step);
  }
  if (!step) return;
  LogTiming("注册" + step->m_strClipName + " " + step->m_strPlayEffectEventName);
  if (combo) {
    const float end = fTime + step->m_fTimeEffectCastToMove;
    if (!ChangeEventTime(end, &AttackState::_TimeEvent_ExitPlayEffect))
      AddTimeEvent(end, &AttackState::_TimeEvent_ExitPlayEffect);
    if (m_iComboIndex > 0) m_obj.RestoreComboeBattle(fTime, fDTime, m_iComboIndex);
  }
  m_iComboIndex++;
}

void AttackState::HitTargets(const HitPointFeedbackParam& param) {
  HitPointFeedbackParam own = param;
  own.m_bCaster = false;
  const std::vector<Ref<CBiology>> targets = m_obj.m_Targets; // one of them may change the list
  for (const Ref<CBiology>& target : targets)
    if (target) HitTarget(*m_newskillinfo, own, m_obj, *target);
  own.m_bCaster = true;
  m_obj.UpdateHitPointFeedbackData(own, m_obj.m_vPushDir, 0, eHitType_Normal);
}

void AttackState::ShowOnCaster(const std::string& name, const HitPointFeedback& step) {
  uint32_t effect = 0;
  if (m_newskillinfo->HasActionNameRecord(name, effect, m_iCasterComboIndex)) {
    StopEffect(m_uHitPointEffectID);
    m_uHitPointEffectID = PlayEffect(effect, &step);
    m_iCasterComboIndex++;
  } else {
    DebugCustom::LogError("strPlayEffectEvent has not record");
  }
}

// --- The end ---

// The motion has hit and blends into one of rest.
static bool ComesToRest(const CBiology& creature) {
  const Animator* animator = creature.GetAnimator();
  const int32_t next = animator ? animator->NextState().path : 0;
  return next == AnimatorHasID::g_iAttackByHashID || next == AnimatorHasID::g_iStandHashID;
}

bool AttackState::CheckInterrupt(float fTime, float fDTime) {
  if (!m_bStartCheckInterrupt || !ComesToRest(m_obj)) return false;
  InterruptState(fTime, fDTime);
  return true;
}

void AttackState::InterruptState(float fTime, float fDTime) {
  _TimeEvent_ExitState(fTime, fDTime);
  m_bStartCheckInterrupt = false;
}

bool AttackState::WalkOn() {
  const CBiology* target = m_obj.Target();
  const bool toSoul = target && target->IsSoul();
  if (toSoul) aimPos = {target->GetPos().x, target->GetPos().z};
  if (!toSoul && aimPos.SqrLength() < 1e-10f) return false;
  const Vector2 goal = std::exchange(aimPos, {});
  m_obj.MoveToPos(goal.x, goal.y, eCM_mouse);
  return true;
}

bool AttackState::PermitCommand(float /*fTime*/, StateID ToId) {
  const bool person = m_obj.IsPlayer() || m_obj.IsMainRole();
  if (person && ToId == StateID_Strike) return false;
  if (person && ToId == StateID_Move && m_obj.IsNormalAttack()) return true;
  const bool ends = ToId == StateID_Die || ToId == StateID_Reving || (!person && ToId == StateID_Strike);
  m_bExitedAttackState = m_bExitedAttackState || ends;
  if (ToId == StateID_Move) aimPos = m_obj.controlMode == eCM_mouse ? m_obj.aimPoint : Vector2(); // it goes there later
  if (!m_bExitedAttackState) return false;
  StopEffect(m_uPlayEffectID);
  if (ends || ToId == StateID_Riding) return true;
  if (!bFired) m_obj.RestoreBattling(0, 0);
  if (ToId != StateID_Move) WalkOn(); // instead of what was asked for
  return true;
}

bool AttackState::PermitState(float /*fTime*/, StateID ToId) {
  if (!m_bExitedAttackState) return false;
  StopEffect(m_uPlayEffectID);
  if (!WalkOn()) return true;
  m_aimStateID = StateID_Move;
  return ToId == StateID_Move;
}

void AttackState::Destroy() {
  StopEffect(m_uHitPointEffectID);
  StopEffect(m_uPlayEffectID);
  bFired = true;
}

// --- Behind it ---

void EndAttackState::StartState(float fTime, StateID /*FromId*/) {
  m_newskillinfo = FindSkill(m_obj.m_SkillCastInfo.get());
  if (!m_newskillinfo) return;
  if (!m_newskillinfo->m_strEndAttackAction.empty())
    AddTimeEvent(fTime + m_newskillinfo->m_fEndAttackBeginTime, &EndAttackState::_TimeEvent_PlayEndAttackAction);
  AddTimeEvent(fTime + m_newskillinfo->m_fEndAttackHoldTime, &EndAttackState::_TimeEvent_ExitState);
}

void EndAttackState::_TimeEvent_PlayEndAttackAction(float /*fTime*/, float /*fDelayTime*/) {
  m_obj.SyncAction(MakeAction({.full = m_newskillinfo->m_strEndAttackAction,
                               .callback = &CBiology::BattleSync,
                               .callbackTime = m_newskillinfo->m_fEndAttackHoldTime,
                               .wrap = WrapMode::Once}));
}

void EndAttackState::_TimeEvent_ExitState(float /*fTime*/, float /*fDelayTime*/) {
  m_obj.RestoreBattling(0, 0);
  m_aimStateID = StateID_BattleIng;
}

void EndAttackState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (!HasTimeEvents()) m_aimStateID = StateID_BattleIng;
  if (!m_obj.m_bHoldWeapon) m_obj.SyncHoldFlag(true);
}

} // namespace orvane
