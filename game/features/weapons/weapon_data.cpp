// Summing what the divine weapons give.
#include "game/features/weapons/weapon_data.h"

#include "game/data/equip_values.h"
#include "game/features/reply_row.h"
#include "game/tables/weapon_tables.h"
#include "game/world/main_role_player.h"

namespace orvane {

SWeaponData GetWeaponData() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->sWeaponData : SWeaponData();
}

SWeaponTemplate GetWeaponTemplateByID(int32_t weapon) { return GetWeaponData().GetWeaponTemplateByIndex(weapon - 1); }

int64_t HeldMaterial(int32_t type) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.GetData(type) : 0;
}

using Sums = OrderedMap<int32_t, int32_t>;

static void AddGain(Sums& sums, int32_t type, int32_t value) {
  if (value > 0) sums[type] += value;
}

static void AddEntries(Sums& sums, const SWeaponTemplate& weapon) {
  int32_t health = 0;
  for (const SWeaponPro& entry : weapon.sWeaponPro) {
    AddGain(sums, entry.byAddProType1, entry.nAddPro1);
    AddGain(sums, entry.byAddProType2, entry.nAddPro2);
    health += entry.nAddProHp;
  }
  AddGain(sums, eFightingLV2_sHPMax, health);
}

OrderedMap<int32_t, int32_t> GetWeaponFightPro(const SWeaponData& weapons, bool bBattle) {
  Sums sums;
  for (int32_t id = 1; id <= eHDCfg_WeaponTemplate_Max; id++) {
    const SWeaponTemplate weapon = weapons.GetWeaponTemplateByIndex(id - 1);
    const CWeaponPair* row = weapon.IsActivate() ? CWeaponTable::GetWeaponPair(id) : nullptr;
    const CWeaponLevelPair* level = row ? CWeaponLevelTable::GetWeaponLevelPair(weapon.ustLevel) : nullptr;
    if (!level) continue;
    AddGain(sums, eFightingLV2_sAttack, level->GetBaseProAttByQuality(row->m_nQuality));
    AddGain(sums, eFightingLV2_sDef, level->GetBaseProDefByQuality(row->m_nQuality));
    if (const auto* star = CWeaponStarTable::GetWeaponStarByIDAndStar(static_cast<uint8_t>(id), weapon.byStar))
      for (const AttributeEffect& effect : star->m_lstTotalEffect)
        if (effect.m_nAttriIndex >= eFightingLV2_sAttack && effect.m_nAttriIndex <= eFightingLV2_sWard)
          sums[effect.m_nAttriIndex] += effect.m_nAttriValue;
    if (bBattle && id == weapons.bySelectID) AddEntries(sums, weapon);
  }
  return sums;
}

} // namespace orvane
