// What lies in the warehouse.
#include "game/features/items/storage.h"

#include "game/data/server_time.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static void Set(CCharItem& place, const SCharItem& item) { static_cast<SCharItem&>(place) = item; }

CStorageData& CStorageData::GetInstance() { return SingleInstance<CStorageData>(); }

void CStorageData::Clear() {
  for (CCharItem& item : m_lstStorageCharItem) Set(item, SCharItem());
  m_gridCount = 0;
  m_hasCome = false;
  m_age = 0;
}

void CStorageData::CoverAllStorageData(const SCharStorageData& data) {
  for (size_t i = 0; i < m_lstStorageCharItem.size(); i++) Set(m_lstStorageCharItem[i], data.stStorageItems[i]);
  m_hasCome = true;
  m_age = CServerTime::Instance().GetNowTime();
}

bool CStorageData::AskAnew() {
  constexpr int64_t kFresh = 60;
  const int64_t now = CServerTime::Instance().GetNowTime();
  if (m_age != 0 && now - m_age <= kFresh) return false;
  m_age = now;
  return true;
}

void CStorageData::SetGridCount(int32_t count) { m_gridCount = std::clamp(count, 0, c_capacity); }

int32_t CStorageData::UnusedGridCount() const {
  return static_cast<int32_t>(std::count_if(m_lstStorageCharItem.begin(), m_lstStorageCharItem.begin() + m_gridCount,
                                            [](const CCharItem& item) { return item.IsNull(); }));
}

const CCharItem* CStorageData::GetItemByGrid(int32_t grid) const {
  return grid >= 0 && grid < c_capacity ? &m_lstStorageCharItem[static_cast<size_t>(grid)] : nullptr;
}

CCharItem* CStorageData::Find(int64_t onlyId) {
  for (CCharItem& item : m_lstStorageCharItem)
    if (!item.IsNull() && item.itembaseinfo.nOnlyInt == onlyId) return &item;
  return nullptr;
}

const CCharItem* CStorageData::GetItemByOnlyID(int64_t onlyId) const {
  return const_cast<CStorageData*>(this)->Find(onlyId);
}

const CCharItem* CStorageData::GetItemByItemID(uint16_t id) const {
  for (const CCharItem& item : m_lstStorageCharItem)
    if (!item.IsNull() && item.itembaseinfo.ustItemID == id) return &item;
  return nullptr;
}

void CStorageData::PutIn(const SCharItem& item, int32_t grid, int32_t notMoved) {
  const int32_t moved = item.itembaseinfo.ustItemCount - notMoved;
  if (item.IsNull() || moved < 1 || grid < 0 || grid >= c_capacity || Find(item.itembaseinfo.nOnlyInt)) return;
  CCharItem& place = m_lstStorageCharItem[static_cast<size_t>(grid)];
  Set(place, item);
  place.itembaseinfo.ustItemCount = static_cast<uint16_t>(moved);
}

void CStorageData::TakeOut(int64_t onlyId, int32_t notMoved) {
  CCharItem* item = Find(onlyId);
  if (!item) return;
  if (notMoved < 1)
    Set(*item, SCharItem());
  else
    item->itembaseinfo.ustItemCount = std::min(item->itembaseinfo.ustItemCount, static_cast<uint16_t>(notMoved));
}

} // namespace orvane
