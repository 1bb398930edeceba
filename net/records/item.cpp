// What can be asked of an item.
#include "net/records/item.h"

namespace orvane {

// Tests and empties full items, and edits the short id-and-count form. An item is empty as soon as
// its id, unique number or count is unset. Clear brings about just that state, while the short
// form refuses only the id 0xFFFF.
bool SCharItem::IsNull() const {
  const SItemBaseInfo& info = itembaseinfo;
  return info.ustItemID == 0 || info.ustItemID == 0xFFFF || info.nOnlyInt == 0 || info.ustItemCount == 0;
}

bool SCharItem::Included(const SCharItem& other) const {
  return itembaseinfo.ustItemID == other.itembaseinfo.ustItemID &&
         itembaseinfo.ustItemCount >= other.itembaseinfo.ustItemCount;
}

int SCharItem::CountAffixNum() const {
  int count = 0;
  for (const SAffixAttribute& affix : equipdata.sEquipAffixAttribute) count += !affix.IsNull();
  return count;
}

CCharItem SCharItem::ToClass() const { return CCharItem(*this); }

void CCharItem::Clear() {
  // A default item supplies the empty values, so they follow the declarations: id 0xFFFF, count 0,
  // durability -1.
  const SCharItem empty;
  bCanUse = empty.bCanUse;
  equipdata.usHP = empty.equipdata.usHP;
  itembaseinfo.ustItemID = empty.itembaseinfo.ustItemID;
  itembaseinfo.ustItemCount = empty.itembaseinfo.ustItemCount;
  itembaseinfo.nOnlyInt = empty.itembaseinfo.nOnlyInt;
  itembaseinfo.n64UseTime = empty.itembaseinfo.n64UseTime;
  itembaseinfo.bIsCanTrade = empty.itembaseinfo.bIsCanTrade;
  itembaseinfo.bIsCanSellShop = empty.itembaseinfo.bIsCanSellShop;
}

bool CCharItemOverview::SetItem(uint16_t id, uint16_t count) {
  if (id == 0xFFFF) return false;
  m_ustItemID = id;
  m_ustItemCount = count;
  return true;
}

bool CCharItemOverview::SetItemCount(uint16_t count) {
  m_ustItemCount = count;
  return true;
}

// The sum is 64 bits wide before it is clamped: 3 with -5 added gives 0, not 65534.
void CCharItemOverview::AddItem(int64_t count) { m_ustItemCount = Saturate<uint16_t>(m_ustItemCount + count); }

} // namespace orvane
