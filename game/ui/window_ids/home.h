// What stands behind the tab of home.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Home_Practice{32};
constexpr eAllUIs eUI_WZ_Home_Alchemy{33};
constexpr eAllUIs eUI_WZ_Home_Smith{34};
constexpr eAllUIs eUI_WZ_Home_Smelt{35};
constexpr eAllUIs eUI_WZ_Home_BookStore{36};
constexpr eAllUIs eUI_WZ_Home_Mail{37};
constexpr eAllUIs eUI_WZ_Home_MailDetail{38};

} // namespace orvane
