#include "game/world/fight/settlement.h"

#include "engine/core/number.h"
#include "game/tables/item_detail.h"
#include "game/tables/skill_tables.h"
#include "game/ui/message_tips.h"
#include "game/world/fight/creature_fight.h"
#include "game/world/monster/monster.h"
#include "game/world/player/player.h"
#include "net/messages/combat_requests.h"
#include "net/send_request.h"

#include <span>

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

// Nobody here knows what they wear or have learned. So a plain blow among equals takes a thirtieth of the whole health,
// a fine skill up to three times as much, and who is of a higher level has the better of it.
static int64_t DamageOf(const SkillCastInfo& cast, const CBiology& attacker, const CBiology& target) {
  constexpr int64_t kBlows = 30, kFinest = 5, kFirstLevels = 10;
  const CskillPair* skill = CskillTable::GetItemSkillInfo(static_cast<int32_t>(cast.uSkillID), cast.uSkillLevel);
  const int64_t quality = skill ? std::clamp<int64_t>(skill->m_nSkillQuality, 0, kFinest) : 0;
  const int64_t share = (kFinest + 2 * quality) * (attacker.GetLevel() + kFirstLevels);
  return std::max<int64_t>(target.GetMaxHp() * share / (kBlows * kFinest * (target.GetLevel() + kFirstLevels)), 1);
}

// From its own level on each entry of the skill brings statuses, five at most.
static void AddStatuses(std::span<const SSkillAddStatus> entries, uint32_t level, CBiology& creature,
                        const CBiology& master) {
  CreatureFight* fight = creature.Fight();
  for (const SSkillAddStatus& entry : entries) {
    if (!fight || !entry.ustSkillLevel || entry.ustSkillLevel > level) continue;
    for (const uint16_t id : entry.ustStatusID) {
      if (!id || !fight->AddStatus(creature, id, 1, master) || !creature.IsMainRole()) continue;
      const CItemStatus& status = *CItemDetail::GetTheItemDetail().GetStatus(id, 1);
      MessageTipsLogic::Toast(std::string(status.strItemName) + "：" + std::string(status.strItemDesc));
    }
  }
}

void SettleCast(CBiology& attacker) {
  if (!attacker.m_SkillCastInfo) return;
  const std::shared_ptr<SkillCastInfo> cast = attacker.m_SkillCastInfo; // a new one may begin meanwhile
  const std::vector<Ref<CBiology>> targets = attacker.m_Targets;        // one of them may change the list
  const CskillPair* skill = CskillTable::GetItemSkillInfo(static_cast<int32_t>(cast->uSkillID), cast->uSkillLevel);
  if (skill) AddStatuses(skill->ustMeAddStatusID, cast->uSkillLevel, attacker, attacker);
  Dead dead;
  for (size_t i = 0; i < std::min(targets.size(), kMostTargets); i++) {
    CBiology* target = targets[i].Get();
    if (!target || !(target->IsPlayer() || target->IsBaseMonster())) continue;
    const int64_t damage = std::min<int64_t>(DamageOf(*cast, attacker, *target), target->GetHp());
    const int64_t rest = target->GetHp() - damage;
    if (CEnmity* enmity = target->Enmity())
      enmity->FastFillEnmity(attacker.GetUid(), Saturate<int32_t>(kEnmity + damage));
    cast->AddElement({.stTargetWho = static_cast<int64_t>(target->GetUid()),
                      .stAttackerWho = static_cast<int64_t>(attacker.GetUid()),
                      .stTagNum = Saturate<int32_t>(damage),
                      .nTagHp = Saturate<int32_t>(rest),
                      .nSrcHp = Saturate<int32_t>(attacker.GetHp())});
    if (rest == 0 && !target->IsHide()) Report(dead, *target);
    if (rest > 0 && skill) AddStatuses(skill->ustDstAddStatusID, cast->uSkillLevel, *target, attacker);
  }
  if (dead.nCount > 0)
    SendRequest<Dead>([&](Dead& msg) { msg.emT = dead.emT, msg.nCount = dead.nCount, msg.info = dead.info; });
}

} // namespace orvane
