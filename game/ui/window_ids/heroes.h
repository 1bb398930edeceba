// The sheet of a hero.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Profile_Attribute{41};
constexpr eAllUIs eUI_WZ_Profile_Tips{50};
constexpr eAllUIs eUI_WZ_HeroBattle{65};
constexpr eAllUIs eUI_WZ_GeneralHeroInfoBox{81};

} // namespace orvane
