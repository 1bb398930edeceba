// A skill as its windows show it: the icon, a name that tells how far it is refined, a mark when only this hero can
// learn it, and the shine of refinement.
#pragma once
#include "net/records/hero.h"

#include <string_view>

namespace orvane {

class CHero;
class SceneObject;
struct CMartialCheatsPair;

// How far a skill is refined; 0 also for one that the server gave no level.
inline uint16_t RefineLevel(const TESKHeroSkillData& skill) {
  return skill.ustSkillLevel > 0 ? skill.JianYanLevel() : uint16_t{0};
}

struct SkillIcon {
  bool shines = true;
  int32_t number = 0; // its place in an order, 0 for none
};
void ShowSkillIcon(SceneObject* slot, const TESKHeroSkillData& skill, const CHero& hero, const SkillIcon& show = {});
void MarkExclusive(SceneObject* slot, const CMartialCheatsPair* manual, const CHero& hero);

// Switches the shine of all icons below an object: it would lie above a window that covers them.
void PlaySkillEffects(const SceneObject* below, bool play);

} // namespace orvane
