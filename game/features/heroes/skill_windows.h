// Which windows show the skills of a hero.
#pragma once
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/ui/window_ids/skills.h"

namespace orvane {

// There are two of them, and the server may change its mind at any time.
inline eAllUIs CurrentSkillScreen() {
  return TeskModuleCfgMgr::GetInstance().SingleSkillVersion() ? eUI_WZ_Profile_Skill_SignleVer : eUI_WZ_Profile_Skill;
}

} // namespace orvane
