// What is shown while the player waits.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WaitServer{12};
constexpr eAllUIs eUI_FirstLoading{13};
constexpr eAllUIs eUI_LoadingMap{14};
constexpr eAllUIs eUI_ProgressBar{15};
constexpr eAllUIs eUI_WaitingReche{110};

} // namespace orvane
