// Divine weapons.
#pragma once
#include "net/records/feature_limits.h"
#include "net/wire/wire.h"

namespace orvane {

// Models a player's divine weapons as nested wire records. SWeaponData holds the forge progress,
// the battle choice and the weapon slots; each slot holds its own attribute rows. The array sizes
// come from feature_limits.h, so a changed limit alters the bytes on the wire and trips the size
// checks.
enum enumWeaponTemplateType { // what is done to a weapon
  WeaponTemplate_Normal,
  WeaponTemplate_Composite,
  WeaponTemplate_UpLevel,
  WeaponTemplate_UpStar,
  WeaponTemplate_Rebirth,
  WeaponTemplate_UpBattle,
  WeaponTemplate_DownBattle,
  WeaponTemplate_Exchange
};
enum enumWeaponForgeType { ForgeType_Normal, ForgeType_Ordinary, ForgeType_Advanced, ForgeType_Exchange };

struct SWeaponPro {
  int32_t nAddProHp = 0;
  uint8_t byAddProType1 = 0;
  // IsNull looks only at the hit points and the two type bytes, so an amount without its type does
  // not make a row count as filled.
  int32_t nAddPro1 = 0;
  uint8_t byAddProType2 = 0;
  int32_t nAddPro2 = 0;
  WIRE(nAddProHp, byAddProType1, nAddPro1, byAddProType2, nAddPro2)

  bool IsNull() const { return nAddProHp == 0 && byAddProType1 == 0 && byAddProType2 == 0; }
};
static_assert(WireSize<SWeaponPro> == 14);

struct SWeaponTemplate {
  uint8_t byID = 0;
  uint16_t ustLevel = 0; // 0: not owned
  uint8_t byStar = 0;
  int32_t nDebris = 0, nRefinedCount = 0;
  Array<SWeaponPro, eHDCfg_WeaponTemplate_Pro_Max> sWeaponPro;
  WIRE(byID, ustLevel, byStar, nDebris, nRefinedCount, sWeaponPro)

  bool IsActivate() const { return ustLevel != 0; }
  // Debris does not matter here: a slot at level 0 with debris is still null.
  bool IsNull() const { return ustLevel == 0; }
};
static_assert(WireSize<SWeaponTemplate> == 124);

struct SWeaponData {
  uint8_t bySelectID = 0, byForgeLevel = 0; // bySelectID: the weapon that goes to battle
  int32_t nForgeExp = 0, nForgeCount = 0;
  Array<SWeaponTemplate, eHDCfg_WeaponTemplate_Max> sTemplate;
  WIRE(bySelectID, byForgeLevel, nForgeExp, nForgeCount, sTemplate)

  SWeaponTemplate GetWeaponTemplateByIndex(int index) const { // empty for a wrong index
    // Takes the place in the array, 0 to 9, not byID, and returns a copy, so changes to the result
    // do not reach sTemplate.
    return index >= 0 && index < eHDCfg_WeaponTemplate_Max ? sTemplate[index] : SWeaponTemplate();
  }
};
static_assert(WireSize<SWeaponData> == 1250);

} // namespace orvane
