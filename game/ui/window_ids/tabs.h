// Tabs of the main menu.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_GameMain_Home{27};
constexpr eAllUIs eUI_WZ_GameMain_Fight{28};
constexpr eAllUIs eUI_WZ_GameMain_Task{30};

} // namespace orvane
