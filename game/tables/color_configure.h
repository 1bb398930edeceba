// The colours of names, qualities, numbers and buttons, from "color.xml".
#pragma once
#include "engine/core/flat_map.h"
#include "platform/math.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

// The file may hold more; those are asked for by number.
enum ColorConfigure : int32_t {
  // The values count up from 0 and serve as ids for the getters, which look them up among the ids
  // in the file. A name put in or taken out in the middle would shift all later ones onto other
  // colours, so new names belong just before Color_Configure_MAX.
  CC_CHAT_NORMAL,
  CC_TEXT_DEFAULT,
  CC_TEXT_TITLE,
  CC_SKILL_CD,
  CC_SKILL_CD_OUTLINE,
  CC_Type_TASKOver,
  CC_Type_Jackaroo,
  CC_Type_Masterstroke,
  CC_Type_Lateral,
  CC_Type_Capitol,
  CC_Type_Guild,
  CC_Type_Adventure,
  CC_Type_challenge,
  CC_Type_punish,
  CC_Type_other,
  CC_Meet_Color,
  CC_NotMeet_Color,
  CC_Meet2_Color,
  CC_NotMeet2_Color,
  CC_NAME_NORMAL,
  // The twelve qualities take 20 to 31 without a gap, so quality 5 is 25.
  CC_CHATCHN_HYPER_QUALITY_0,
  CC_CHATCHN_HYPER_QUALITY_1,
  CC_CHATCHN_HYPER_QUALITY_2,
  CC_CHATCHN_HYPER_QUALITY_3,
  CC_CHATCHN_HYPER_QUALITY_4,
  CC_CHATCHN_HYPER_QUALITY_5,
  CC_CHATCHN_HYPER_QUALITY_6,
  CC_CHATCHN_HYPER_QUALITY_7,
  CC_CHATCHN_HYPER_QUALITY_8,
  CC_CHATCHN_HYPER_QUALITY_9,
  CC_CHATCHN_HYPER_QUALITY_10,
  CC_CHATCHN_HYPER_QUALITY_11,
  CC_NUMBER_DEFAULT,
  CC_NUMBER_OUT,
  CC_PIAOZI_PLAYER,
  CC_PIAOZI_MONSTER,
  CC_PIAOZI_HERO,
  CC_PIAOZI_TOGETHER,
  CC_PIAOZI_ADDHP,
  CC_PIAOZI_MONSTERCRIT,
  CC_ACTIVITY_UNDONE,
  CC_ACTIVITY_DONE,
  CC_NAME_NORMAL_PET,
  CC_BUTTON_NORMAL,
  CC_BUTTON_SELECTL,
  CC_BUTTON_TYPE1,
  CC_BUTTON_NORMALTYPE,
  CC_BUTTON_YELLOWTYPE,
  CC_Toggle_NORMAL,
  CC_Toggle_SELECT,
  CC_PIAOZI_MONSTER_PETATTACK,
  CC_PIAOZI_MONSTERCRIT_PETATTACK,
  CC_PIAOZI_HEROCRIT,
  CC_TEXT_SUBPAGEBTN1_DISENABLE_START,
  CC_TEXT_SUBPAGEBTN1_DISENABLE_END,
  CC_TEXT_GRAYCOLOR,
  CC_TEXT_DIFICULTCOLOR_END,
  CC_TEXT_DIFICULTCOLOR_SLIDER,
  CC_FIGHT_FRIEND_NAME,
  CC_FIGHT_TARGET_NAME,
  CC_FIGHT_USESKILL_NAME,
  CC_FIGHT_DAMAGE,
  CC_FIGHT_ELEMENTDAMAGE,
  CC_FIGHT_ELEMENTDAMAGE_GRAY,
  CC_BIOLOGY_NPC_NAEM,
  CC_BIOLOGY_NPC_BOSS,
  CC_BIOLOGY_NPC_COLLECT,
  CC_BIOLOGY_MonsterNameColor_Gray,
  CC_BIOLOGY_MonsterNameColor_White,
  CC_BIOLOGY_MonsterNameColor_Yellow,
  CC_BIOLOGY_MonsterNameColor_Red,
  CC_EquipSuit_PartMeet_Color,
  CC_EquipSuit_PartNotMeet_Color,
  CC_EquipSuit_EffectMeet_Color,
  CC_EquipSuit_EffectNotMeet_Color,
  // Stands at 75, one past the last named colour. It is no limit for the ids in the file.
  Color_Configure_MAX,
};

// Keeps each colour in two forms under the same id, so that text and drawing agree. It has to be
// loaded before use, as until then the getters know only their defaults.
class CColor_Configure {
public:
  static CColor_Configure& Instance();
  static constexpr Color m_sNormColor{255, 255, 255, 1}; // for an unknown id; whoever draws limits it to 1

  // May stop partway at a bad entry and reports that only in the log. A second call adds new ids
  // but does not change those already held.
  void LoadXML(std::string_view text);
  std::string getColorString(int32_t id) const; // the mark that colours the text behind it, like "[C80010]"
  Color getColorex(int32_t id) const;

private:
  // Whole marks, built once during loading, prefix and suffix included.
  FlatMap<int32_t, std::string> m_colorstring_configure;
  FlatMap<int32_t, Color> m_color_configure;
};

} // namespace orvane
