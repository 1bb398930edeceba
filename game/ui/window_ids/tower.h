// The tower of floors, the secret realm and their spoils.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Fight_BabelTower{79};
constexpr eAllUIs eUI_WZ_Fight_BabelTower_Result{80};
constexpr eAllUIs eUI_WZ_AutoHangup{106};
constexpr eAllUIs eUI_WZ_Fight_MiJing{108};
constexpr eAllUIs eUI_WZ_Home_Treasure{109};

} // namespace orvane
