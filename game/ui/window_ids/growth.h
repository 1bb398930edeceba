// Ways to make heroes stronger.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Profile_Vein{47};
constexpr eAllUIs eUI_WZ_Profile_VeinInfo{48};
constexpr eAllUIs eUI_WZ_Profile_VeinAcupoint{49};
constexpr eAllUIs eUI_WZ_Hero_TianFu{75};
constexpr eAllUIs eUI_WZ_Profile_DanYao{76};
constexpr eAllUIs eUI_WZ_APet{95};
constexpr eAllUIs eUI_WZ_Hero_MingGe{98};
constexpr eAllUIs eUI_WZ_Hero_MingGe_Shop{99};
constexpr eAllUIs eUI_WZ_Hero_TianShu{101};
constexpr eAllUIs eUI_WZ_GameMain_Weapon{112};

} // namespace orvane
