// What a skill does and gives, in words.
#pragma once
#include "net/records/hero.h"

#include <string>

namespace orvane {

struct CItemSkill;
struct CMartialCheatsPair;

// At the level of the hero's skill: its move, and what its attribute entry 0 to 2 gives, now or after the next step.
// Empty for what the tables do not tell.
std::string SkillEffectText(const CMartialCheatsPair& manual, const CItemSkill& row, const TESKHeroSkillData& skill);
std::string SkillGainText(const CItemSkill& row, const TESKHeroSkillData& skill, int32_t entry, bool next = false);

} // namespace orvane
