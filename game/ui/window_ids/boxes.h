// Boxes that any window can open.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Common_ItemsShow{24};
constexpr eAllUIs eUI_InputMessageBox{82};
constexpr eAllUIs eUI_GeneralGetItemTipsBox{85};
constexpr eAllUIs eUI_HelpTips{100};

} // namespace orvane
