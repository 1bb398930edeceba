// Before, in and after a battle.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_MainBattle{17};
constexpr eAllUIs eUI_ResultReward{18};
constexpr eAllUIs eUI_WZ_Fight_HeroHealth{39};
constexpr eAllUIs eUI_WZ_Fight_MonsterInfo{40};

} // namespace orvane
