// What the server's replies tell the windows of manuals, talents, fate stones and the heavenly book. Each fills in its
// own; until it is there, nothing happens.
#pragma once
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/ui/window_ids/skills.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct Msg_S_C_Ack_Tesk_MingGeRandom;

// There are two of them, and the server may change its mind at any time.
inline eAllUIs CurrentSkillScreen() {
  return TeskModuleCfgMgr::GetInstance().SingleSkillVersion() ? eUI_WZ_Profile_Skill_SignleVer : eUI_WZ_Profile_Skill;
}

struct SkillWindows {
  static SkillWindows& Get() { return SingleInstance<SkillWindows>(); }

  std::function<void()> clearRecycledItems = [] {};                  // WZ_MijiRecycleLogic::ClearSelectedItem
  std::function<void(int64_t hero)> refreshTalents = [](int64_t) {}; // WZ_Hero_TianFuLogic::RefreshHeroInfo

  // WZ_Hero_MingGeLogic: Refresh, which also opens it, and ReferenceIntensify
  std::function<void(int64_t hero)> showFateStones = [](int64_t) {};
  std::function<void()> refreshIntensify = [] {};
  // WZ_Hero_MingGe_ShopLogic. The reply ends with the call, so what is shown later is copied.
  std::function<void(const Msg_S_C_Ack_Tesk_MingGeRandom& draw)> showDraw = [](const Msg_S_C_Ack_Tesk_MingGeRandom&) {};

  // WZ_Hero_TianShuLogic: the book was changed, by a breakthrough or not, with this row of critical growth
  std::function<void(bool breakthrough, int32_t critical)> showBook = [](bool, int32_t) {};
};

} // namespace orvane
