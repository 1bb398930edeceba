// Weights of attributes, refinement and affixes.
#include "game/data/equip_values.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/item_detail.h"
#include "net/records/item.h"

#include <algorithm>
#include <cmath>

namespace orvane {

using Weight = int32_t SystemCommonValues::*;

template <size_t N> static int32_t WeightOf(const Weight (&weights)[N], int32_t type) {
  return type >= 0 && type < static_cast<int32_t>(N) && weights[type] ? SystemCommon::Instance().*weights[type] : 0;
}

int32_t GetFightFactorByType(int32_t type) {
  using S = SystemCommonValues;
  static constexpr Weight kWeights[eFightingLV2_Max] = {nullptr,
                                                        &S::m_nFightPer_Attack,
                                                        &S::m_nFightPer_Def,
                                                        &S::m_nFightPer_HPMax,
                                                        &S::m_nFightPer_DamCut,
                                                        &S::m_nFightPer_Hit,
                                                        &S::m_nFightPer_Dodge,
                                                        &S::m_nFightPer_Speed,
                                                        &S::m_nFightPer_Ward,
                                                        &S::m_nFightPer_RestoreHPPer,
                                                        &S::m_nFightPer_IgnoreDefPer,
                                                        &S::m_nFightPer_DamDeepenPer,
                                                        &S::m_nFightPer_DamCutPer,
                                                        &S::m_nFightPer_WardCutPer,
                                                        &S::m_nFightPer_ToxicCutPer,
                                                        &S::m_nFightPer_ToxicDeepenPer,
                                                        &S::m_nFightPer_Ts_DaoMian,
                                                        &S::m_nFightPer_Ts_JianMian,
                                                        &S::m_nFightPer_Ts_GunMian,
                                                        &S::m_nFightPer_Ts_QuanMian,
                                                        &S::m_nFightPer_Ts_DaoShang,
                                                        &S::m_nFightPer_Ts_JianShang,
                                                        &S::m_nFightPer_Ts_GunShang,
                                                        &S::m_nFightPer_Ts_QuanShang};
  return WeightOf(kWeights, type);
}

int32_t GetFightFactorByBaseAttType(int32_t type) {
  using S = SystemCommonValues;
  static constexpr Weight kWeights[] = {&S::m_nFightPre_BaseAtt_BiLi, &S::m_nFightPre_BaseAtt_ShenFa,
                                        &S::m_nFightPre_BaseAtt_GenGu, &S::m_nFightPre_BaseAtt_NeiLi};
  return WeightOf(kWeights, type);
}

static int32_t Percent(int32_t factor, int32_t value) { return Saturate<int32_t>(int64_t{value} * factor / 100); }
int32_t GetFightByType(int32_t type, int32_t value) { return Percent(GetFightFactorByType(type), value); }
int32_t GetFightByBaseAttType(int32_t type, int32_t value) { return Percent(GetFightFactorByBaseAttType(type), value); }

// Ten levels belong to each quality; only those of the qualities that the piece can have count.
static int32_t GainByTenLevels(const CItemEquip& equip, const SAddAttributeStep& step, int32_t level) {
  const int16_t gains[] = {step.stJingLian1Value, step.stJingLian2Value, step.stJingLian3Value, step.stJingLian4Value};
  int32_t sum = 0;
  for (int32_t i = equip.ustQuality_Min; i <= std::min<int32_t>(equip.ustQuality_Max, 3); i++)
    sum += gains[i] * std::clamp(level - 10 * i, 0, 10);
  return sum;
}

std::map<int32_t, int32_t> GetEquipJingLianAddAttribute(uint16_t itemId, int32_t level, int32_t affixes) {
  std::map<int32_t, int32_t> gains;
  const CItemEquip* equip = CItemDetail::GetTheItemDetail().GetEquip(itemId);
  if (!equip) return gains;
  const bool byTens = equip->ucAddAttriCalcType == 1;
  if (!byTens && equip->ucAddAttriCalcType != 2) {
    DebugCustom::LogWarning(FormatText("Equip[id:{0}] JingLian Add Attribute calculator type Incorrect!", {itemId}));
    return gains;
  }
  if (level < 0 || level > 40) level = 0;
  const float factor = Cfg_Data::Instance().GeTesk_Equip_AdddAttri_JingLiangCfgByIndex(affixes);
  for (const SAddAttributeStep& step : equip->sAddAttrValue) {
    if (step.stAttrIndex == 0) continue;
    int32_t& gain = gains[step.stAttrIndex];
    if (byTens) {
      gain += step.stBaseValue + GainByTenLevels(*equip, step, level);
      continue;
    }
    const int32_t plain = step.stBaseValue + step.GetJingLianAddValueByLevel(level);
    gain = Saturate<int32_t>(gain + std::ceil(factor * static_cast<float>(plain)));
  }
  return gains;
}

int32_t GetEquipFighting(const SCharItem& item) {
  if (!CItemDetail::GetTheItemDetail().GetEquip(item.itembaseinfo.ustItemID)) return 0;
  const SEquipData& data = item.equipdata;
  int64_t power = 0;
  for (const auto& [type, gain] :
       GetEquipJingLianAddAttribute(item.itembaseinfo.ustItemID, data.m_nIntensifyLevelES, item.CountAffixNum()))
    power += GetFightByType(type, gain);
  for (const SAffixAttribute& affix : data.sEquipAffixAttribute) {
    const auto* row = affix.IsNull() ? nullptr : CEquipAffix_wzTable::GetEquipAffix_wzPair(affix.ustAttriID);
    if (!row) continue;
    if (row->m_nAddAttr_Type == AttributeEffect::eType_BaseAttri)
      power += GetFightByBaseAttType(row->AttriIndex(), affix.ustAttriValue);
    if (row->m_nAddAttr_Type == AttributeEffect::eType_FightAttri)
      power += GetFightByType(row->AttriIndex(), affix.ustAttriValue);
  }
  return Saturate<int32_t>(power);
}

} // namespace orvane
