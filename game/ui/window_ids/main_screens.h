// What opens from the tabs and the map.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_SystemSetting{51};
constexpr eAllUIs eUI_WZ_SelectHeadIcon{52};
constexpr eAllUIs eUI_WZ_CDKeyGift{53};
constexpr eAllUIs eUI_WZ_OutLineReward{56};
constexpr eAllUIs eUI_WZ_HangRewar{57};
constexpr eAllUIs eUI_WZ_CityDetail{58};
constexpr eAllUIs eUI_WZ_NpcDetail{60};
constexpr eAllUIs eUI_WZ_QuickBattle{64};
constexpr eAllUIs eUI_WZ_NewFeatureNotice{70};
constexpr eAllUIs eUI_WZ_OfficialQQ{104};
constexpr eAllUIs eUI_DyRuKou{107};

} // namespace orvane
