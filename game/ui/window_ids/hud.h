// What lies over the world while the player walks it.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_BiologyHUD{1};
constexpr eAllUIs eUI_CenterEffect{16};
constexpr eAllUIs eUI_JoyStick{19};
constexpr eAllUIs eUI_WZ_Bull{54};

} // namespace orvane
