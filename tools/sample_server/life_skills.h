// The player's crafts, and what he learns by using them.
#pragma once
#include "net/records/crafting.h"

namespace orvane {

class SamplePlayer;

int32_t LifeSkillRank(SamplePlayer& player, enumTesk_LiveSkillType skill);
void GainLifeSkill(SamplePlayer& player, enumTesk_LiveSkillType skill, int64_t experience);

} // namespace orvane
