// What the tutorial asks of the player's state: whether a guide may begin, whether he has reached its aim without it,
// and whether a step has done what it is for.
#pragma once
#include "game/tables/guide_tables.h"

namespace orvane {

bool IsGuideMeetConditions(const CGuidePair& guide);
bool CheckGuideFinishedConditions(const CGuidePair& guide); // false for a guide that has none
bool IsGuideStepFinish(const CGuideStepCfgPair& step);      // true for a step that has none

} // namespace orvane
