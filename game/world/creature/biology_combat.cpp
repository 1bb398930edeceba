// Targets, and what a fight does to a creature.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/core/number.h"
#include "game/slots/creature_slots.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/creature/visible_biology.h"
#include "net/messages/movement.h"
#include "net/send_request.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const uint64_t kFirstOfNobody = 10000000; // from this id on, things that cannot be fought

// --- Targets ---

void CBiology::SetTarget(CBiology* Target) {
  if (m_Target == Target && (Target || !m_Target)) return;
  m_Target = Target;
  if (!Target && IsMainRole() && GlobleConfig::m_bLogAttackInfo) DebugCustom::Log("ResetTarget");
  if (!Target || !IsInited() || !Target->IsInited()) return;
  m_vPushDir = (Target->GetPos() - GetPos()).Normalized();
  m_vPushDir.y = 0;
}

void CBiology::RefreshSight() {
  if (m_Target && (m_Target->IsDied() || m_Target->Killed())) m_Target = nullptr;
}

bool CBiology::CanBeSelected() const {
  return m_bActive && !m_bNeedHide && !IsDied() && !beKilled && GetUid() < kFirstOfNobody;
}

bool CBiology::AddElementToTarget(CBiology& pTarget) {
  if (std::ranges::find(m_Targets, &pTarget) != m_Targets.end()) return false;
  m_Targets.push_back(&pTarget);
  return true;
}

CBiology* CBiology::FindNearestTargetInTargets() const {
  CBiology* nearest = nullptr;
  for (const Ref<CBiology>& target : m_Targets) {
    if (!target || !target->CanBeSelected()) continue;
    const auto distance = [&](const CBiology& other) { return MathEx::SqrMagnitudeXZ(other.GetPos(), GetPos()); };
    if (!nearest || distance(*target) < distance(*nearest)) nearest = target.Get();
  }
  return nearest;
}

bool CBiology::IsValidAttack(const CBiology* target) const { return target && m_SkillCastInfo && !target->IsDied(); }

bool CBiology::TryBattle(const CBiology& striker, float fAttackDis, Vector2& pos) const {
  const Vector3 own = GetPos(), other = striker.GetPos();
  const Vector2 here{own.x, own.z}, there{other.x, other.z}, way = there - here;
  const float distance = way.Length(), reach = std::clamp(fAttackDis, 0.f, distance);
  if (reach == distance) return false;
  const Vector2 along = way * (1 / distance);
  pos = there - along * reach;
  if (AStar::IsBlock(pos)) pos = here + along * reach;
  return true;
}

// --- Fighting ---

void CBiology::DoBattle(CBiology& /*striker*/) {
  if (!m_SkillCastInfo) return;
  const uint32_t skill = m_SkillCastInfo->uSkillID;
  if (SkillExists(skill, m_SkillCastInfo->uSkillLevel) && CClientSkillTable::GetSkillInfo(skill))
    PushCommand(StateID_Auto);
  else
    DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(skill));
}

void CBiology::BeginCast() {
  const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(m_SkillCastInfo->uSkillID);
  if (skill && skill->m_uguideTime)
    PushCommand(StateID_Guide);
  else
    RestoreAttack(m_SkillCastInfo->uSkillID, m_SkillCastInfo->uSkillLevel);
}

void CBiology::DoStrike(CBiology& /*striker*/) { PushCommand(StateID_Strike); }

bool CBiology::RestoreAttack(uint32_t /*uSkillID*/, uint32_t /*uSkillLevel*/) {
  PushCommand(StateID_Attack);
  return true;
}

void CBiology::RestoreBattling(float /*fTime*/, float /*fDelayTime*/) {
  m_Target = nullptr;
  m_SkillCastInfo = nullptr;
  PushCommand(StateID_BattleIng);
}

void CBiology::RestoreComboeBattle(float fTime, float fDelayTime, int32_t /*nComboeIndex*/) {
  RestoreBattling(fTime, fDelayTime);
}

// --- Hits ---

bool CBiology::AddDamageResult(const SAttTargetDamResult& result) {
  if (IsPlayer() || IsBaseMonster()) LstSeeDam.push_back(result);
  return true;
}

void CBiology::PopDamageResult(const SAttTargetResult& result) {
  CreatureSlots::Get().showHit(*this, result);
  SetHp(result.nTagHp);
  if (GetHp() == 0) SetHitToDie();
}

void CBiology::OnSeeDamage(float fTime, bool bAll) {
  std::vector<SAttTargetDamResult> due, later;
  for (const SAttTargetDamResult& hit : LstSeeDam) (bAll || hit.fTime <= fTime ? due : later).push_back(hit);
  LstSeeDam = std::move(later);
  for (const SAttTargetDamResult& hit : due) PopDamageResult(hit.result);
}

void CBiology::EnterNextAttackStage(eAttackStage stage) {
  if (stage == m_eAttackStage + 1) m_eAttackStage = stage;
}

void CBiology::UpdateHitPointFeedbackData(const HitPointFeedbackParam& hitPointParam, Vector3 vForward,
                                          float fFreezeTime, eHitType hitType) {
  const CVisibleBiology* figure = Figure();
  if (BiologyObjectHelper* helper = figure ? figure->GetBlackboard() : nullptr)
    helper->UpdateHitPointFeedbackData(hitPointParam, vForward, hitType);
  if (!IsMonster()) return;
  m_strBeAttackedAction = hitPointParam.m_strFeedbackActionName;
  m_FreezeTimeRecord.SetFreezeTime(fFreezeTime);
}

void CBiology::SendPosToServer(float fFreezeTime) const {
  if (CreatureSlots::Get().inSingleRoleFB() || IsHeroPhoto()) return;
  SendRequest<Msg_C_S_Req_ChangeMonsterPos>([&](auto& msg) {
    const auto whole = [](float value) { return Saturate<int32_t>(value * GlobleConfig::Rate_INTchangetoFLOAT); };
    const Vector3 pos = GetPos();
    msg.AddElement({static_cast<uint32_t>(GetUid()), whole(pos.x), whole(pos.y), whole(pos.z), whole(fFreezeTime)});
  });
}

} // namespace orvane
