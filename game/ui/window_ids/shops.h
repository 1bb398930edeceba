// Shops, draws and rewards.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

// Compile-time ids that name windows by number; the number also fixes a window's place in
// kWindowTable, whose rows follow the ids without gaps.
constexpr eAllUIs eUI_WZ_Shops{66};
constexpr eAllUIs eUI_WZ_Fuli{67};
constexpr eAllUIs eUI_WZ_Home_Lottery{72};
constexpr eAllUIs eUI_WZ_Discount{73};
constexpr eAllUIs eUI_WZ_Home_RecruitHero{74};
constexpr eAllUIs eUI_WZ_Home_RandomShop{77};
constexpr eAllUIs eUI_WZ_ChongZhi{86};
constexpr eAllUIs eUI_WZ_WuShiShop{90};
constexpr eAllUIs eUI_WZ_ShengWangShop{91};
constexpr eAllUIs eUI_WZ_FirstCharge{92};
constexpr eAllUIs eUI_WZ_Vip{97};

} // namespace orvane
