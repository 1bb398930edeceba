// What a window of one skill works on: a hero, and what he learned from one manual. Replies change both, so windows
// keep the two ids and look the rest up each time.
#pragma once
#include "game/features/heroes/skill_rules.h"

#include <optional>

namespace orvane {

struct CSkill_TuPo_wzPair;

struct LearnedSkill {
  const CHero* hero = nullptr;
  const CMartialCheatsPair* manual = nullptr;
  const CItemSkill* row = nullptr;
  TESKHeroSkillData skill;

  explicit operator bool() const { return row != nullptr; }
  int32_t Grade() const;
  int32_t Level() const { return skill.NowBaseLevel(); }
  bool CanRise() const; // its grade allows another level
  const CSkill_TuPo_wzPair* NextLevel() const;
  bool IsBreaking() const; // its breakthrough is under way
};
LearnedSkill FindLearnedSkill(int64_t heroOnlyId, int32_t mijiId);

// Whose copies refining costs; null when the table names one that it does not have.
const CMartialCheatsPair* ManualPaidWith(const CMartialCheatsPair& manual);

// A breakthrough that takes time, in seconds.
struct BreakTime {
  int64_t whole = 0, left = 0;
  float Passed() const; // the share, 1 at its end
};
std::optional<BreakTime> TimeOfBreakthrough(const LearnedSkill& skill); // none when it does not run
std::string DurationText(int64_t seconds); // "2天03时04分05秒", without what is 0 in front

} // namespace orvane
