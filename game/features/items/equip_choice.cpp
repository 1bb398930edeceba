// Comparing equipment.
#include "game/features/items/equip_choice.h"

#include "game/data/equip_values.h"
#include "game/features/items/item_list.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/profile.h"

#include <algorithm>
#include <functional>

namespace orvane {

static const CItemEquip* PieceOf(const SCharItem& item) {
  const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(item.itembaseinfo.ustItemID);
  return record ? record->Equip() : nullptr;
}

int32_t ReasonNotToWear(const CHero& hero, const CItemEquip& equip) {
  if (hero.GetLevel() < equip.ustNeedWearLevel) return eEnumType_WZ_WearEquip_Condition_Err5;
  if (!equip.IsFor(hero.m_HeroInfo.ustCamp)) return eEnumType_WZ_WearEquip_Condition_Err6;
  for (const SAttributeData& need : equip.sNeedWearPro)
    if (need.stIndex < enumBase_Max && need.fVar > 0 && hero.GetBaseAttribute(need.stIndex) < need.fVar)
      return eEnumType_WZ_WearEquip_Condition_Err7;
  return eEnumType_None;
}

// Worked out once for each piece.
static Equips StrongestFirst(const Equips& equips) {
  using Rank = std::tuple<int32_t, int32_t, int32_t, int32_t, int32_t>;
  std::vector<std::pair<Rank, const CCharItem*>> ranked;
  for (const CCharItem* item : equips) {
    const CItemEquip& record = *PieceOf(*item);
    ranked.push_back(
        {{GetEquipFighting(*item), record.ustLevel, record.ustNeedWearLevel, -record.ustItemID, item->CountAffixNum()},
         item});
  }
  std::ranges::stable_sort(ranked, std::greater(), [](const auto& entry) { return entry.first; });
  Equips sorted;
  for (const auto& [rank, item] : ranked) sorted.push_back(item);
  return sorted;
}

static Equips EquipsWhere(int32_t part, const std::function<bool(const CItemEquip& equip)>& suits) {
  Equips equips;
  for (const CCharItem* item : BagItems()) {
    const CItemEquip* record = PieceOf(*item);
    if (record && record->ustCanEquipPart == part && suits(*record)) equips.push_back(item);
  }
  return StrongestFirst(equips);
}

Equips EquipsForHero(const CHero& hero, int32_t part) {
  return EquipsWhere(part, [&](const CItemEquip& equip) { return ReasonNotToWear(hero, equip) == eEnumType_None; });
}

Equips EquipsForLater(const CHero& hero, int32_t part) {
  return EquipsWhere(part, [&](const CItemEquip& equip) {
    return equip.IsFor(hero.m_HeroInfo.ustCamp) && ReasonNotToWear(hero, equip) != eEnumType_None;
  });
}

const CCharItem* BetterEquip(const CHero& hero, int32_t part) {
  const Equips equips = EquipsForHero(hero, part);
  if (equips.empty()) return nullptr;
  const SCharItem* worn = hero.GetHeroEquipByPart(part);
  if (!worn || worn->IsNull()) return equips.front();
  const bool isBetter = PieceOf(*worn) && GetEquipFighting(*equips.front()) > GetEquipFighting(*worn);
  return isBetter ? equips.front() : nullptr;
}

EquipIds WornBy(const CHero& hero) {
  EquipIds ids;
  for (int32_t part = 0; part < c_equipParts; part++) {
    const SCharItem* worn = hero.GetHeroEquipByPart(part);
    ids.Set(part, worn && !worn->IsNull() ? worn->itembaseinfo.nOnlyInt : 0);
  }
  return ids;
}

EquipIds BestFor(const CHero& hero) {
  EquipIds ids = WornBy(hero);
  for (int32_t part = 0; part < c_equipParts; part++)
    if (const CCharItem* better = BetterEquip(hero, part)) ids.Set(part, better->itembaseinfo.nOnlyInt);
  return ids;
}

} // namespace orvane
