// Which windows show the skills of a hero.
#pragma once
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/ui/all_uis.h"

#include <array>

namespace orvane {

// There are two of them, and the server may change its mind at any time.
inline eAllUIs CurrentSkillScreen() {
  return TeskModuleCfgMgr::GetInstance().SingleSkillVersion() ? eUI_WZ_Profile_Skill_SignleVer : eUI_WZ_Profile_Skill;
}

// They show the same skills, so whatever changes those redraws each that is shown.
inline constexpr std::array kSkillWindows = {eUI_WZ_Profile_Skill, eUI_WZ_Profile_Skill_SignleVer,
                                             eUI_WZ_Profile_SkillBook, eUI_WZ_Profile_SkillLevelUp,
                                             eUI_WZ_Profile_SkillInfo};

} // namespace orvane
