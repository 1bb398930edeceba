// A hero's attributes and fighting power. Steps are in single precision and in this order, as the server has them.
#include "engine/core/number.h"
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/item_detail.h"
#include "game/tables/talent_tables.h"

#include <algorithm>
#include <cmath>

namespace orvane {

using DataWeight::SStoreIntData;

float CHero::GetBaseAttributeByZizhi() const {
  const float aptitude = m_HeroInfo.ustZiZhi;
  float share = aptitude * 0.516f + aptitude * 0.003f * aptitude;
  share = std::clamp((share - 8) / 1000, -0.01f, 1.f);
  return static_cast<float>(std::nearbyint(double{share} * 100) / 100 + 0.0); // never a negative zero
}

int32_t CHero::GetBaseAttribute(int32_t type) const {
  static constexpr SStoreIntData FightingHeroDataLV2::*kStores[] = {
      &FightingHeroDataLV2::sBiLi, &FightingHeroDataLV2::sShenFa, &FightingHeroDataLV2::sGenGu,
      &FightingHeroDataLV2::sNeiLi};
  if (type < 0 || type >= enumBase_Max) return 0;
  SStoreIntData store = m_HeroInfo.m_FightLV2.*kStores[type];
  return Saturate<int32_t>((GetBaseAttributeByZizhi() + 1) * static_cast<float>(store.GetFinalVal()));
}

int32_t CHero::GetAddPointMax() const {
  const SystemCommon& settings = SystemCommon::Instance();
  const int64_t max = settings.m_nTesk_BaseAttr_Max, least = settings.m_nTesk_BaseAttr_Rate;
  return Saturate<int32_t>(least + std::ceil(static_cast<float>((max - least) * m_HeroInfo.nLevel) / 100));
}

float CHero::GetTianFuFightAttribute(int32_t type) const {
  float factor = 1;
  for (uint8_t id : m_HeroInfo.ubyTianFu) {
    const CTianFu_wzPair* talent = id ? CTianFu_wzTable::GetTianFu_wzPair(id) : nullptr;
    const int32_t* percent = talent ? talent->arrFightAttribute.Find(type) : nullptr;
    if (percent) factor += static_cast<float>(*percent) / 100;
  }
  return factor;
}

SStoreIntData CHero::GetFightAttrData(int32_t type) const {
  using F = FightingHeroDataLV2;
  static constexpr SStoreIntData F::*kStores[] = {
      &F::sAttack,       &F::sDef,       &F::sHPMax,      &F::sDamCut,       &F::sHit,
      &F::sDodge,        &F::sSpeed,     &F::sWard,       &F::sRestoreHPPer, &F::sIgnoreDefPer,
      &F::sDamDeepenPer, &F::sDamCutPer, &F::sWardCutPer, &F::sToxicCutPer,  &F::sToxicDeepenPer};
  const bool isLayered = type >= eFightingLV2_sAttack && type <= eFightingLV2_sToxicDeepenPer;
  return isLayered ? m_HeroInfo.m_FightLV2.*kStores[type - eFightingLV2_sAttack] : SStoreIntData();
}

static int32_t WeaponValue(const FightingHeroDataLV2& fight, int32_t type) {
  using F = FightingHeroDataLV2;
  static constexpr uint16_t F::*kValues[] = {&F::ustDaoMian,  &F::ustJianMian,  &F::ustGunMian,    &F::ustQuanMian,
                                             &F::ustDaoShang, &F::ustJianShang, &F::ustQiangShang, &F::ustQuanShang};
  const bool isOne = type >= eFightingLV2_Ts_DaoMian && type < eFightingLV2_Max;
  return isOne ? fight.*kValues[type - eFightingLV2_Ts_DaoMian] : 0;
}

int32_t CHero::GetFightAttribute(int32_t type) const {
  if (type >= eFightingLV2_Ts_DaoMian) return WeaponValue(m_HeroInfo.m_FightLV2, type);
  const float health = Cfg_Data::Instance().GetHeroHealthCoefficient(m_HeroInfo.ustHealthState);
  const float value = health * static_cast<float>(GetFightAttrData(type).GetFinalVal());
  return Saturate<int32_t>(type <= eFightingLV2_sWard ? GetTianFuFightAttribute(type) * value : value);
}

// Large products wrap, as on the server. What is below 0 counts nothing.
static uint32_t Worth(int32_t type, int32_t value) {
  return static_cast<uint32_t>(std::max(value, 0)) * static_cast<uint32_t>(GetFightFactorByType(type)) / 100;
}

uint32_t CHero::GetFighting() const {
  uint32_t power = 0;
  for (int32_t type = eFightingLV2_sAttack; type < eFightingLV2_Max; type++)
    power += Worth(type, GetFightAttribute(type));
  return power;
}

uint32_t CHero::GetFightingBySkillID(int32_t skillId) const {
  const CItemSkill* row = CItemDetail::GetTheItemDetail().GetSkillByID(skillId);
  if (!row) return 0;
  const TESKHeroSkillData skill = GetSkill(skillId);
  uint32_t power = 0;
  for (int32_t i = 0; i < 5; i++)
    power += Worth(row->ustAddAttrIndex.Get(i), WZ_SkillTool::GetMijiArrValue(skill, *row, i));
  return power;
}

} // namespace orvane
