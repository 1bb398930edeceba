// Skills and manuals.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

// These ids share one number range with the other window headers: 71 falls between the shop ids 67
// and 72, so a new number must be free in all of them.
constexpr eAllUIs eUI_WZ_Profile_Skill{42};
constexpr eAllUIs eUI_WZ_Profile_SkillBook{43};
constexpr eAllUIs eUI_WZ_Profile_SkillInfo{44};
constexpr eAllUIs eUI_WZ_Profile_SkillLevelUp{45};
constexpr eAllUIs eUI_WZ_Profile_SkillQueue{46};
constexpr eAllUIs eUI_WZ_MijiConvert{71};
constexpr eAllUIs eUI_WZ_Profile_Skill_SignleVer{78};
constexpr eAllUIs eUI_WZ_MijiOfferReward{88};
constexpr eAllUIs eUI_WZ_MijiRecycle{89};

} // namespace orvane
