// Remembers on an icon of a list which item it shows.
#include "game/ui/common/list_img.h"

#include "game/tables/item_detail.h"

#include <limits>

namespace orvane {

static constexpr int32_t kUnworn = std::numeric_limits<int32_t>::max(); // durability of what does not wear out

static const CItemCommon* ItemOf(uint16_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }

void S_ListImg::Clear() {
  m_stItem.Clear();
  m_nIndex = -1;
  m_eEnable = eIcon_Enable;
  m_bShowCount = true;
  m_nQuality = m_nStarLevel = m_nIntensifyLevel = 0;
}

void S_ListImg::SetData(const CCharItem* pItemData, int32_t nIndex, eIconDrawState eEnable) {
  const CItemCommon* item = pItemData ? ItemOf(pItemData->itembaseinfo.ustItemID) : nullptr;
  if (!item) return;
  m_stItem = *pItemData;
  m_nIndex = nIndex;
  m_eEnable = eEnable;
  const SEquipData& equip = m_stItem.equipdata;
  m_nQuality = item->IsArmour() ? equip.m_szQualityES : item->ustLevel;
  m_nStarLevel = item->IsArmour() ? equip.m_nIntensifyLevelES : 0;
  m_nIntensifyLevel = item->IsArmour() ? equip.m_nIntensifyHedgeLevel : 0;
  if (m_stItem.equipdata.usHP < 0) m_stItem.equipdata.usHP = kUnworn;
}

void S_ListImg::SetData(uint16_t ustItemID, uint16_t ustItemCount, int32_t nIndex, eIconDrawState eEnable) {
  const CItemCommon* item = ItemOf(ustItemID);
  if (!item) return;
  m_stItem.Clear();
  m_stItem.itembaseinfo.ustItemID = ustItemID;
  m_stItem.itembaseinfo.ustItemCount = ustItemCount;
  m_stItem.equipdata.usHP = kUnworn;
  m_nIndex = nIndex;
  m_eEnable = eEnable;
  m_nQuality = item->ustLevel;
  m_nStarLevel = m_nIntensifyLevel = 0;
}

} // namespace orvane
