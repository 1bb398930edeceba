// The sounds of windows and game rules: rows of the creature-sound table.
#pragma once
#include <cstdint>

namespace orvane {

enum eSound_Type : int32_t {
  eRC_SoundNone = 0,
  eRC_SoundClick = 1,
  eRC_SoundHover = 2,
  eRC_SoundScene = 5,
  eRC_SoundUseItem = 6,
  eRC_Sound_BattleLose = 26,
  eRC_Sound_BattleWin = 27,
  eRC_Sound_CloseWindow = 30,
  eRC_Sound_EquipSuc = 33,
  eRC_Sound_Warm = 36,
  eRC_Sound_LevelUp = 37,
  eRC_Sound_SkillLevelUp = 38,
  eRC_Sound_PandoraSuc = 44,
  eRC_Sound_BG_Fight = 50,
};

constexpr uint32_t kNoSound = ~0u; // the handle when nothing plays

} // namespace orvane
