// Fights in the open world, as the server decided them: who casts what at whom, and what it did.
#include "engine/core/debug_custom.h"
#include "game/slots/creature_slots.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/registry/biologies.h"
#include "net/messages/combat.h"
#include "net/on_message.h"
#include "platform/clock.h"

namespace orvane {

static CBiology* CasterOf(const MsgBase& msg) { return FindBiology(static_cast<uint64_t>(msg.m_sMsgHead.ID())); }
static CBiology* Find(int64_t uid) { return FindBiology(static_cast<uint64_t>(uid)); }
static float Now() { return Clock::GetInstance().RealTime(); }

static bool IsKnown(uint32_t skill, uint32_t level) {
  if (CClientSkillTable::GetSkillInfo(skill) && SkillExists(skill, level)) return true;
  DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(skill));
  return false;
}

// With several hits all that were struck are its targets; a single one counts when the cast aimed at it.
static void AimAt(const MsgSeeAttack3& msg) {
  const SAttTargetResult& first = msg.results[0];
  CBiology* attacker = Find(first.stAttackerWho);
  CBiology* target = Find(first.stTargetWho);
  if (!attacker || (msg.stResultNum == 1 && !(msg.bIsCharTarget && target))) return;
  attacker->SetTarget(target);
  attacker->m_Targets.clear();
  for (const SAttTargetResult& result : msg.results)
    if (CBiology* struck = Find(result.stTargetWho)) attacker->AddElementToTarget(*struck);
}

static void OnSeeAttack(const MsgSeeAttack3& msg) {
  if (CreatureSlots::Get().inSingleRoleFB() || msg.stResultNum < 1) return;
  CBiology* caster = CasterOf(msg);
  if (!caster) return DebugCustom::LogError("OnMsgSeeAttack3找不到发动攻击的Player");
  if (!IsKnown(msg.ustSkillID, msg.ustSkillLevel)) return;

  // The hero's own cast runs already; only its hits are new.
  const bool own = caster->IsMainRole();
  if (own && !caster->m_SkillCastInfo) {
    for (const SAttTargetResult& result : msg.results)
      if (CBiology* struck = Find(result.stTargetWho)) struck->PopDamageResult(result);
    return DebugCustom::LogError("需要输出扣血和击中特效,skillID=" + std::to_string(msg.ustSkillID) +
                                 " Time=" + std::to_string(Now()));
  }
  if (!caster->m_SkillCastInfo) {
    caster->m_SkillCastInfo = std::make_shared<SkillCastInfo>();
    caster->m_SkillCastInfo->m_fBeginTime = Now();
  }
  SkillCastInfo& cast = *caster->m_SkillCastInfo;
  cast.uSkillID = msg.ustSkillID;
  cast.uSkillLevel = msg.ustSkillLevel;
  cast.vCastPos = msg.bIsCharTarget ? caster->GetPos() : msg.target.pos();
  if (msg.bIsCharTarget) cast.uTargetID = static_cast<uint64_t>(msg.target.stID());
  cast.m_listResult.clear();
  for (const SAttTargetResult& result : msg.results) cast.AddElement(result);
  if (own) return;
  AimAt(msg);
  caster->BeginCast();
}

static void OnMissedCast(const MsgCastInefficacySkill& msg) {
  CBiology* caster = CasterOf(msg);
  if (!caster) return DebugCustom::LogError("MsgCastInefficacySkill找不到发动攻击的Player");
  if (caster->IsMainRole() || !IsKnown(msg.ustSkillID, msg.ustSkillLevel)) return;
  if (!caster->m_SkillCastInfo) caster->m_SkillCastInfo = std::make_shared<SkillCastInfo>();
  SkillCastInfo& cast = *caster->m_SkillCastInfo;
  cast.uSkillID = msg.ustSkillID;
  cast.uSkillLevel = msg.ustSkillLevel;
  cast.vCastPos = caster->GetPos();
  if (caster->IsPlayer()) caster->RestoreAttack(msg.ustSkillID, msg.ustSkillLevel);
}

static void OnSeeDamage(const MsgSeeDamage& msg) {
  for (const SAttTargetResult& result : msg.results) {
    CBiology* struck = Find(result.stTargetWho);
    if (!struck) continue;
    struck->AddDamageResult({Now(), result});
    CBiology* striker = Find(result.stAttackerWho);
    struck->DoStrike(striker ? *striker : *struck);
  }
}

void InstallCombatReplies() {
  OnMessage<MsgSeeAttack3>(OnSeeAttack);
  OnMessage<MsgCastInefficacySkill>(OnMissedCast);
  OnMessage<MsgSeeDamage>(OnSeeDamage);
}

} // namespace orvane
