// The player's divine weapons as the server keeps them, and what they give his heroes.
#pragma once
#include "engine/core/ordered_map.h"
#include "net/records/divine_weapon.h"

namespace orvane {

enum enumWeaponForgeResultType { ForgeResultType_Normal, ForgeResultType_Debris, ForgeResultType_Item }; // of rewards

SWeaponData GetWeaponData();                           // empty without a hero
SWeaponTemplate GetWeaponTemplateByID(int32_t weapon); // empty when there is no such weapon
int64_t HeldMaterial(int32_t type);                    // of ore, iron and the like: TYPE_CharAttr_ShenBing…

// What they add to the fight attributes (enumTesk_FightingLV2), in the order in which they are first met: levels and
// stars of all, and in battle also the entries of the one that is taken along.
OrderedMap<int32_t, int32_t> GetWeaponFightPro(const SWeaponData& weapons, bool bBattle);

} // namespace orvane
