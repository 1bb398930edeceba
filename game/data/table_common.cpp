// Numbers as texts.
#include "game/data/table_common.h"

#include "engine/core/text.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/item_detail.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/text_ids/titles.h"
#include "net/records/item.h"

#include <algorithm>

namespace orvane {

// Turns small numbers from tables and records into the texts that a player reads, and decides
// whether the hero may pass an obstacle of the map. The title getters hand their number to Title,
// which counts on from a first client text or falls back to s_none. Titles are answered as
// references, so the fallback has to outlive each call. Longer texts are put together from these
// titles with FormatText and answered by value. The obstacle check stands apart: it reads the hero
// through HeroView and hands out a description only when it refuses.
static const std::string s_none;

static const std::string& ClientText(int32_t id) { return CString_clientTable::GetString(id); }

std::string ConvertChineseNumString(int32_t number) {
  // The bound 13 is the length of this list and must grow with it. A number outside gives an empty
  // text instead of a read past the end.
  static const char* const numerals[] = {"〇", "一", "二", "三", "四",   "五",  "六",
                                         "七", "八", "九", "十", "十一", "十二"};
  return number >= 0 && number < 13 ? numerals[number] : "";
}

std::string SignedAmount(int32_t amount, bool isShare) {
  if (amount == 0) return {};
  // Widened to 64 bits before the multiplication, as an amount above 21474836 times 100 would
  // overflow an int32_t. A negative number brings its own minus, so -3 as a share becomes "-300%".
  const std::string number = std::to_string(isShare ? int64_t{amount} * 100 : int64_t{amount});
  return (amount > 0 ? "+" : "") + number + (isShare ? "%" : "");
}

// Counts on from firstText, so the ids of one group must follow each other without a gap, in the
// order of the numbers. With first as 1, number 3 takes the text two ids behind firstText.
const std::string& TableCommon::Title(int32_t number, int32_t first, int32_t last, eString_client_EnumType firstText) {
  return number >= first && number <= last ? ClientText(firstText + number - first) : s_none;
}

TableCommon::Text TableCommon::GetEquipTitle(int32_t index) { return Title(index, 0, 5, eEnumType_EquipPart_Weapon); }
TableCommon::Text TableCommon::GetWeaponTypeTitle(int32_t index) {
  return Title(index, 0, 4, eEnumType_WeaponType_None);
}
TableCommon::Text TableCommon::GetCampTitle(int32_t index) { return Title(index, 0, 16, eEnumType_Guild_Camp_1); }
TableCommon::Text TableCommon::GetBaseAttriTitle(int32_t index) { return Title(index, 0, 3, eEnumType_AttriWz_bili); }
TableCommon::Text TableCommon::GetFightAttriTitle(int32_t type) { return Title(type, 1, 23, eEnumType_FightWz_Type1); }
TableCommon::Text TableCommon::GetSkillRankTitle(int32_t rank) { return Title(rank, 1, 5, eEnumType_Skill_Rank_1); }
TableCommon::Text TableCommon::GetFightLV2AttName_WZ(int32_t index) {
  return Title(index, 1, 8, eEnumType_FightLV2_Attack);
}
TableCommon::Text TableCommon::GetMaterialTypeName(int32_t type) {
  return Title(type, 1, 5, eEnumType_WZ_Material_Type_Name_ZhuaBeiTuZhi);
}
TableCommon::Text TableCommon::GetBookRankTitle(int32_t rank) { return Title(rank, 1, 4, eEnumType_Blueprint_Rank_1); }
TableCommon::Text TableCommon::GetJingLianRankTitle(int32_t rank) {
  return Title(rank, 0, 3, eEnumType_JingLiang_Rank_1);
}
TableCommon::Text TableCommon::GetHealthStatusTitle(int32_t index) {
  return Title(index, 0, 4, eEnumType_HeroHealth_Status1);
}
TableCommon::Text TableCommon::GetSkillClass_WZ(int32_t skillClass) {
  return Title(skillClass, 1, 3, eEnumType_WuKu_waigong);
}

// Two groups share one range of numbers: 0 to 6 are attributes, while 10 to 12 lead to the same
// texts as 1 to 3 in GetSkillClass_WZ. Numbers 7 to 9 lie between the groups and have no name.
const std::string& TableCommon::GetPotentialTitle(int32_t index) {
  return index < 10 ? Title(index, 0, 6, eEnumType_ProWz_DaoFa) : Title(index, 10, 12, eEnumType_WuKu_waigong);
}

std::string TableCommon::GetSkillPinjin(int32_t quality) {
  return FormatText(ClientText(eEnumType_SkillRank_Title), {GetSkillRankTitle(quality)});
}

// Steps stay within what ConvertChineseNumString can write, so a step that passes here has a
// numeral.
static bool IsStep(int32_t number) { return number >= 1 && number <= 10; }

std::string TableCommon::GetSkillLevel_WZ(int32_t breach, int32_t advanced) {
  if (!IsStep(breach) || !IsStep(advanced)) return {};
  return FormatText(ClientText(eEnumType_SkillInfo_Level),
                    {ConvertChineseNumString(breach), ConvertChineseNumString(advanced)});
}

std::string TableCommon::GetSkillLevel_WZ(int32_t level) {
  // Splits one running level into its two parts: 47 gives breach (47 + 9) / 10 = 5 and advanced 47
  // % 10 = 7.
  return level >= 1 && level <= 100 ? GetSkillLevel_WZ((level + 9) / 10, level % 10) : std::string();
}

std::string TableCommon::GetSkillLevelNotPinjie_WZ(int32_t breach) {
  if (!IsStep(breach)) return {};
  return FormatText(ClientText(eEnumType_Miji_Breach_NotPinjie), {ConvertChineseNumString(breach)});
}

std::string TableCommon::GetFightLV2AttNameAndValue(int32_t index, int32_t value) {
  const std::string& name = GetFightLV2AttName_WZ(index);
  // Without a name the value is left out too, or the text would be a bare " +5".
  return name.empty() ? name : FormatText("{0} +{1}", {name, value});
}

// The index counts only for the kinds that ask a title getter; the others have one fixed text.
static const std::string& EffectName(const AttributeEffect& effect) {
  switch (effect.m_eAttriType) {
  case AttributeEffect::eType_Exp: return ClientText(eEnumType_Nature_Exp);
  case AttributeEffect::eType_HealthState: return ClientText(eEnumType_Nature_Health);
  case AttributeEffect::eType_BaseAttri: return TableCommon::GetBaseAttriTitle(effect.AttriIndex());
  case AttributeEffect::eType_PotentialAttri: return TableCommon::GetPotentialTitle(effect.AttriIndex());
  case AttributeEffect::eType_Justice: return ClientText(eEnumType_Nature_Justice);
  case AttributeEffect::eType_FightAttri: return TableCommon::GetFightAttriTitle(effect.AttriIndex());
  case AttributeEffect::eType_Energy: return ClientText(eEnumType_Nature_Energy);
  default: return s_none;
  }
}

std::string TableCommon::GetEffectTextFmt1(const AttributeEffect& effect) {
  if (!effect.IsValid()) return {};
  // The percent text gets a hundredth of the stored value: 250 becomes 2.5. As a float it keeps
  // the fraction that an integer division would drop.
  const float value = static_cast<float>(effect.m_nAttriValue);
  return effect.IsPercent()
             ? FormatText(ClientText(eEnumType_AttributeEffect_Text_Format1_Percent), {EffectName(effect), value / 100})
             : FormatText(ClientText(eEnumType_AttributeEffect_Text_Format1_Normal), {EffectName(effect), value});
}

// Names the same kinds as EffectName and the relation besides, but from a show type that the
// caller gives. valueType is read only for base, potential and fight attributes.
const std::string& TableCommon::GetDanYaoArrName(emDanYaoShowType showType, int32_t valueType) {
  switch (showType) {
  case emDanYaoShowType::eType_Exp: return ClientText(eEnumType_Nature_Exp);
  case emDanYaoShowType::eType_Health: return ClientText(eEnumType_Nature_Health);
  case emDanYaoShowType::eType_BaseAtt: return GetBaseAttriTitle(valueType);
  case emDanYaoShowType::eType_XiuWeiSkill: return GetPotentialTitle(valueType);
  case emDanYaoShowType::eType_Justice: return ClientText(eEnumType_Nature_Justice);
  case emDanYaoShowType::eType_FightAtt: return GetFightAttriTitle(valueType);
  case emDanYaoShowType::eType_Energy: return ClientText(eEnumType_Nature_Energy);
  case emDanYaoShowType::eType_Relation: return ClientText(eEnumType_Nature_Relation);
  default: return s_none;
  }
}

std::string TableCommon::GetJingLianTitle(int32_t level, bool isMax) {
  int32_t rank = level / 10;
  // Level 40 as the last one would be rank 4, which has no title; stepping back to rank 3 leaves a
  // rest of 40 - 30 = 10. Below the maximum, level 23 is rank 2 with a rest of 3, and level 20
  // shows the bare title of rank 2.
  if (isMax) rank = std::max(rank - 1, 0);
  const int32_t rest = level - rank * 10;
  const std::string& title = GetJingLianRankTitle(rank);
  return rest < 1 ? title : FormatText("{0} +{1}", {title, rest});
}

std::string TableCommon::GetJingLianTitle(const CCharItem& item) {
  const int32_t level = item.equipdata.m_nIntensifyLevelES, maxLevel = GetJingLianMaxLevel(item.itembaseinfo.ustItemID);
  // A maximum of 0 marks what is no equipment, and that gets no title whatever level its record
  // holds.
  return maxLevel > 0 ? GetJingLianTitle(level, level == maxLevel) : std::string();
}

int32_t TableCommon::GetJingLianMaxLevel(uint16_t itemId) {
  const CItemEquip* item = CItemDetail::GetTheItemDetail().GetEquip(itemId);
  // Quality 1 allows 20 levels and quality 3 allows 40. Higher qualities are held at 40, as
  // GetJingLianRankTitle knows no rank above 3.
  return item ? std::min(item->ustQuality_Max * 10, 30) + 10 : 0;
}

// Double-hours of the day; the end is left out, and may lie on the next day.
static bool IsWithin(const CMapColliderCondition& time, int32_t now) {
  // An end before the begin means a span over midnight, where one of the two tests is enough: from
  // 10 to 2, both 11 and 1 are within, but 5 is not. Equal begin and end make an empty span.
  const bool hasBegun = now >= time.nValue1, isOver = now >= time.nValue2;
  return time.nValue2 >= time.nValue1 ? hasBegun && !isOver : hasBegun || !isOver;
}

static bool CanPass(const CMapColliderPair& collider, const HeroView& hero) {
  const bool isOpen = !collider.m_pConTime || IsWithin(*collider.m_pConTime, hero.GetChrono());
  if (!collider.m_pConTask) return isOpen;
  const auto& [type, variable, limit] = *collider.m_pConTask;
  // A variable below 1 switches the task condition off, and the hero passes even outside the
  // hours.
  if (variable < 1) return true;
  const int32_t value = hero.GetCharVar(variable);
  // With a limit of 3, a value of 3 or more passes during the hours, 1 and 2 do not, 0 never does,
  // and a negative value passes at any time.
  if (type == 1) return value < 0 || (value > 0 && value >= limit && isOpen);
  // Only the exact limit blocks, and then open hours still let the hero through. The time
  // condition is asked for again because isOpen is also true when there is none, which would make
  // this type block nothing.
  if (type == 3) return value != limit || (collider.m_pConTime && isOpen);
  return true;
}

bool TableCommon::IsCanPassCollider(int32_t colliderId, std::string& description) {
  const CMapColliderPair* collider = CMapColliderTable::GetMapColliderPair(colliderId);
  const HeroView* hero = HeroView::Get();
  // An unknown obstacle or a missing hero blocks nothing. The description is written only on a
  // refusal, so a caller's text is otherwise left alone.
  if (!collider || !hero || CanPass(*collider, *hero)) return true;
  description = collider->m_strDesc;
  return false;
}

int32_t TableCommon::GetCampMajorWuXueType(int32_t camp) {
  static constexpr int8_t schools[] = {0, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3, 0, 3, 2, 1};
  // Takes the same camps as GetCampTitle, 0 to 16. The 0 for a camp outside is also a value of the
  // table, so callers cannot tell the two apart.
  return camp >= 0 && camp < 17 ? schools[camp] : 0;
}

int32_t TableCommon::GetSkillClass(int32_t potential) {
  static constexpr int8_t classes[] = {1, 1, 1, 1, 2, 2, 3};
  // Takes the attributes that GetPotentialTitle names from 0 to 6. The 4 for others lies outside
  // GetSkillClass_WZ, which gives it an empty text.
  return potential >= 0 && potential < 7 ? classes[potential] : 4;
}

std::string MouseTip_StrOp::GET_SHOW_INT_SYMBOL(int32_t x, std::string_view label, std::string_view colourPlus,
                                                std::string_view colourMinus) {
  if (x == 0) return {};
  // Only the positive pattern writes a sign, since a negative number brings its own.
  return x > 0 ? FormatText("[{0}]{1}: +{2}[-]", {colourPlus, label, x})
               : FormatText("[{0}]{1}: {2}[-]", {colourMinus, label, x});
}

} // namespace orvane
