// The small numbers of tables and records as texts for the player: slots, attributes, ranks, levels, effects. A number
// without a name gives an empty text.
#pragma once
#include "game/tables/client_text_id.h"
#include "game/tables/shared_records.h"

#include <string>

namespace orvane {

class CCharItem;

enum class emDanYaoShowType : int32_t;

std::string ConvertChineseNumString(int32_t number);    // 0 to 12
std::string SignedAmount(int32_t amount, bool isShare); // "+5", or "+500%" for a share; nothing for 0

class TableCommon {
public:
  using Text = const std::string&;

  static Text GetEquipTitle(int32_t index);
  static Text GetWeaponTypeTitle(int32_t index);
  static Text GetCampTitle(int32_t index);
  static Text GetBaseAttriTitle(int32_t index);
  static Text GetMijiUnlockAttNeedName_WZ(int32_t index) { return GetBaseAttriTitle(index); }
  static Text GetPotentialTitle(int32_t index); // 10 to 12 are the classes of skills
  static Text GetFightAttriTitle(int32_t type);
  static Text GetSkillRankTitle(int32_t rank);
  static Text GetFightLV2AttName_WZ(int32_t index);
  static Text GetMaterialTypeName(int32_t type);
  static Text GetBookRankTitle(int32_t rank);
  static Text GetJingLianRankTitle(int32_t rank);
  static Text GetHealthStatusTitle(int32_t index);
  static Text GetSkillClass_WZ(int32_t skillClass);

  static std::string GetSkillPinjin(int32_t quality);
  static std::string GetSkillLevel_WZ(int32_t breach, int32_t advanced); // both from 1 to 10
  static std::string GetSkillLevel_WZ(int32_t level);                    // 1 to 100; 10, 20, … have no text
  static std::string GetSkillLevelNotPinjie_WZ(int32_t breach);
  static std::string GetFightLV2AttNameAndValue(int32_t index, int32_t value);
  static std::string GetEffectTextFmt1(const AttributeEffect& effect);
  static Text GetDanYaoArrName(emDanYaoShowType showType, int32_t valueType);

  // Levels of refinement: ten of them make a rank, and the last level is shown as the tenth of the rank before.
  static std::string GetJingLianTitle(int32_t level, bool isMax);
  static std::string GetJingLianTitle(const CCharItem& item);
  static int32_t GetJingLianMaxLevel(uint16_t itemId); // 0 for what is no equipment

  // Whether the hero may pass an obstacle of the map now. When not, the description says why.
  static bool IsCanPassCollider(int32_t colliderId, std::string& description);

  static int32_t GetCampMajorWuXueType(int32_t camp); // the school that a camp teaches, 0 to 3
  static int32_t GetSkillClass(int32_t potential);    // that a potential attribute belongs to; 4 for none

private:
  static Text Title(int32_t number, int32_t first, int32_t last, eString_client_EnumType firstText);
};

class MouseTip_StrOp {
public:
  static constexpr const char* COLOUR_WHITE = "ffffff";
  static constexpr const char* COLOUR_BRICKRED = "B22222";
  static constexpr const char* COLOUR_GREEN = "00ff00";

  // "[00ff00]Attack: +3[-]"; empty for 0.
  static std::string GET_SHOW_INT_SYMBOL(int32_t x, std::string_view label, std::string_view colourPlus,
                                         std::string_view colourMinus);
};

} // namespace orvane
