// Material for the affixes of a piece, and for the levels that it was refined by.
#include "game/features/home/smelting.h"

#include "game/tables/equipment_tables.h"
#include "game/tables/item_detail.h"
#include "net/records/item.h"

#include <algorithm>

namespace orvane {

void AddSmelted(const SCharItem& piece, SmeltedMaterials& materials) {
  const CItemDetail& items = CItemDetail::GetTheItemDetail();
  const CItemCommon* record = items.GetItemByID(piece.itembaseinfo.ustItemID);
  const CItemEquip* equip = record ? record->Equip() : nullptr;
  if (!equip) return;
  const auto gain = std::ranges::find_if(equip->sAffixReBItem, [&](const SAffixReBItem& row) {
    return row.stAffixCount == piece.CountAffixNum() && items.GetItemByID(row.stItemID);
  });
  if (gain != equip->sAffixReBItem.end()) materials[gain->stItemID] += gain->stItemCount;
  // Refining gives back what it cost, from the level on that is not kept.
  for (int32_t level = piece.equipdata.m_nIntensifyHedgeLevel; level < piece.equipdata.m_nIntensifyLevelES; level++)
    if (const auto* step = CJingLian_wzTable::GetJingLian_wzPair(level))
      for (const auto& [id, count] : step->m_dictAffixCount) materials[id] += count;
}

} // namespace orvane
