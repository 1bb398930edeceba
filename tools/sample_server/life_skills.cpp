// Ranks rise as soon as the experience suffices.
#include "tools/sample_server/life_skills.h"

#include "game/tables/live_skill_tables.h"
#include "net/messages/world_replies.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// One that he has not used yet takes a free place; null when there is none.
static SLiveSkillData* LifeSkillOf(SamplePlayer& player, enumTesk_LiveSkillType skill) {
  auto& skills = RecordOf(player).sLiveSkillData;
  auto found = std::ranges::find(skills, int16_t{skill}, &SLiveSkillData::stSkillID);
  if (found == skills.end()) found = std::ranges::find(skills, 0, &SLiveSkillData::stSkillID);
  return found == skills.end() ? nullptr : &*found;
}

int32_t LifeSkillRank(SamplePlayer& player, enumTesk_LiveSkillType skill) {
  const SLiveSkillData* known = LifeSkillOf(player, skill);
  return known ? known->nSkillLv : 0;
}

void GainLifeSkill(SamplePlayer& player, enumTesk_LiveSkillType skill, int64_t experience) {
  SLiveSkillData* known = LifeSkillOf(player, skill);
  if (!known) return;
  known->stSkillID = skill;
  known->n64CurSkillExp += experience;
  const auto rank = CLiveSkillExp_wzTable::GetLiveSkillExp_wzPair;
  while (const auto* now = rank(known->nSkillLv)) {
    const int64_t needed = now->GetLiveSkillExp(static_cast<eLiveSkill_wz_Type>(skill));
    if (needed < 1 || known->n64CurSkillExp < needed || !rank(known->nSkillLv + 1)) break;
    known->n64CurSkillExp -= needed;
    known->nSkillLv++;
  }
  Tell<Msg_S_C_Ack_LiveSkillData_Single>(player, *known);
}

} // namespace orvane
