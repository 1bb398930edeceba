// Contests.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Fight_PaTa{96};
constexpr eAllUIs eUI_WZ_Fight_BiWuZhiLu{102};
constexpr eAllUIs eUI_WZ_Fight_BiWuDaHui{103};
constexpr eAllUIs eUI_WZ_ChallengeBoss{111};
constexpr eAllUIs eUI_WZ_Fight_ContendMines{113};

} // namespace orvane
