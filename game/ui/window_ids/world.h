// People and places of the maps.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_Guide{11};
constexpr eAllUIs eUI_BigMinimap{20};
constexpr eAllUIs eUI_MiniMap{21};
constexpr eAllUIs eUI_WZ_NpcChatDialog{61};
constexpr eAllUIs eUI_WZ_NpcCollect{62};
constexpr eAllUIs eUI_WZ_NpcShop{63};
constexpr eAllUIs eUI_WZ_YaBiao{94};

} // namespace orvane
