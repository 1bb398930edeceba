#include "game/world/fight/settlement.h"

#include "engine/core/number.h"
#include "game/world/monster/monster.h"
#include "game/world/player/player.h"
#include "net/messages/combat_requests.h"
#include "net/send_request.h"

namespace orvane {

static const size_t kMostTargets = 16;
static const int32_t kEnmity = 1000; // of the struck towards the attacker

using Dead = Msg_C_S_Req_MonsterDead;

static void Report(Dead& dead, const CBiology& creature) {
  const auto thousandths = [](float value) { return Saturate<int32_t>(value * 1000); };
  const auto* monster = dynamic_cast<const CMonster*>(&creature);
  const int32_t row = monster ? monster->m_PropertyPublic.nNpcID : 0;
  if (creature.IsPlayerRobot()) dead.emT = Dead::emT_ArnRobot;
  const Vector3 place = monster || creature.IsPlayerRobot() ? creature.GetPos() : Vector3(); // not of players
  dead.AddResult(row, thousandths(place.x), thousandths(place.z), creature.IsMainRole());
}

void SettleCast(CBiology& attacker) {
  if (!attacker.m_SkillCastInfo) return;
  const std::shared_ptr<SkillCastInfo> cast = attacker.m_SkillCastInfo; // a new one may begin meanwhile
  const std::vector<Ref<CBiology>> targets = attacker.m_Targets;        // one of them may change the list
  Dead dead;
  for (size_t i = 0; i < std::min(targets.size(), kMostTargets); i++) {
    CBiology* target = targets[i].Get();
    if (!target || !(target->IsPlayer() || target->IsBaseMonster())) continue;
    if (CEnmity* enmity = target->Enmity()) enmity->FastFillEnmity(attacker.GetUid(), kEnmity);
    cast->AddElement({.stTargetWho = static_cast<int64_t>(target->GetUid()),
                      .stAttackerWho = static_cast<int64_t>(attacker.GetUid()),
                      .nTagHp = Saturate<int32_t>(target->GetHp()),
                      .nSrcHp = Saturate<int32_t>(attacker.GetHp())});
    if (target->GetHp() == 0 && !target->IsHide()) Report(dead, *target);
  }
  if (dead.nCount > 0)
    SendRequest<Dead>([&](Dead& msg) { msg.emT = dead.emT, msg.nCount = dead.nCount, msg.info = dead.info; });
}

} // namespace orvane
