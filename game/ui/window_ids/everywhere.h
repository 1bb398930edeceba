// Windows that nearly every feature reaches.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_IconAtlas{2};
constexpr eAllUIs eUI_MessageBox{3};
constexpr eAllUIs eUI_MessageTips{4};
constexpr eAllUIs eUI_Login{7};
constexpr eAllUIs eUI_WZ_GameMain{26};
constexpr eAllUIs eUI_WZ_GameMain_Profile{29};

} // namespace orvane
