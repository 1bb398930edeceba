#include "game/world/creature/skill_cast.h"

#include "engine/core/debug_custom.h"
#include "game/slots/creature_slots.h"
#include "game/tables/item_detail.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/biology.h"
#include "game/world/registry/biologies.h"

#include <algorithm>

namespace orvane {

void SkillCastInfo::AddElement(const SAttTargetResult& result) {
  constexpr float kUsualHitTime = 0.5f, kBehindTheBlow = 0.05f; // seconds
  const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(uSkillID);
  const float hitTime = skill && !skill->lstHitTime.empty() ? skill->lstHitTime[0] : kUsualHitTime;
  if (CBiology* target = FindBiology(static_cast<uint64_t>(result.stTargetWho)))
    target->AddDamageResult({m_fBeginTime + hitTime + kBehindTheBlow, result});
  else
    DebugCustom::LogError("No Find DamTarget" + std::to_string(result.stTargetWho));
  m_listResult.push_back(result);
}

bool SkillCastInfo::DelElement(size_t index) {
  if (index >= m_listResult.size()) return false;
  m_listResult.erase(m_listResult.begin() + static_cast<std::ptrdiff_t>(index));
  return true;
}

SAttTargetResult SkillCastInfo::GetElement(int64_t attacker, int64_t target) const {
  const auto found = std::ranges::find_if(m_listResult, [&](const SAttTargetResult& result) {
    return result.stAttackerWho == attacker && result.stTargetWho == target;
  });
  return found == m_listResult.end() ? SAttTargetResult() : *found;
}

bool SkillExists(uint32_t skill, uint32_t level) {
  const auto id = static_cast<int32_t>(skill);
  if (CreatureSlots::Get().inSingleRoleFB()) return CskillTable::GetItemSkillInfo(id, level) != nullptr;
  return CItemDetail::GetTheItemDetail().GetSkillByID(id) != nullptr;
}

} // namespace orvane
