// What a hero needs to open a meridian, and what it gives him. The three windows of meridians share it.
#pragma once
#include "game/tables/meridian_tables.h"

#include <array>
#include <string>

namespace orvane {

class CHero;

struct VeinCondition {
  std::string text;
  bool isMet = false, isAsked = true;
};

// Level, skill and cultivation, as the player reads them.
std::array<VeinCondition, 3> ConditionsOf(const CHero& hero, const CHeroJingMai_wzPair& vein);

// Why he cannot open it now, as a client text; none when he can. The item that it takes is not looked at.
int32_t ReasonNotToOpen(const CHero* hero, const CHeroJingMai_wzPair* vein);

std::string EffectsText(const std::vector<AttributeEffect>& effects); // in one line
std::string VeinLevelText(int32_t layer, int32_t acupoints);
std::string RankEffectText(int32_t layer, const std::vector<AttributeEffect>& effects); // what that layer gives besides

} // namespace orvane
