// Which equipment of the bag suits a hero, and what of it is better than what he wears.
#pragma once
#include "game/features/heroes/hero.h"

namespace orvane {

struct CItemEquip;

constexpr int32_t c_equipParts = 6; // as in enumTesk_Equip
using Equips = std::vector<const CCharItem*>;
using EquipIds = Array<int64_t, c_equipParts>; // only-ids by part, 0 for none

int32_t ReasonNotToWear(const CHero& hero, const CItemEquip& equip); // a client text; none when he can

// From the bag, the strongest first.
Equips EquipsForHero(const CHero& hero, int32_t part);         // what he can wear now
Equips EquipsForLater(const CHero& hero, int32_t part);        // what his sect may wear, though he cannot yet
const CCharItem* BetterEquip(const CHero& hero, int32_t part); // than what he wears; null for none

EquipIds WornBy(const CHero& hero);
EquipIds BestFor(const CHero& hero);

} // namespace orvane
