// Putting things into the bag and taking them out.
#include "game/features/items/item_bag.h"

#include "game/tables/item_detail.h"
#include "net/unmanaged_helper.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static const CItemCommon* RecordOf(uint16_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }

CItemBag2& CItemBag2::GetInstance() { return SingleInstance<CItemBag2>(); }

void CItemBag2::Clear() {
  for (CCharItem& item : m_pPackItem) item = CCharItem();
  SetPackSize(0);
  m_hasCome = false;
}

void CItemBag2::CreateFromData(std::span<const SCharItem> items, int32_t size) {
  for (size_t i = 0; i < m_pPackItem.size(); i++)
    static_cast<SCharItem&>(m_pPackItem[i]) = i < items.size() ? items[i] : SCharItem();
  SetPackSize(size);
  m_hasCome = true;
}

void CItemBag2::SetPackSize(int32_t size) {
  m_iBagSize = std::clamp(size, 0, c_capacity);
  m_ids.clear();
  for (int32_t i = 0; i < m_iBagSize; i++) m_ids.push_back(m_pPackItem[static_cast<size_t>(i)].itembaseinfo.ustItemID);
}

// Looking

const CCharItem* CItemBag2::GetItemByIndex(int32_t index) const {
  return IsInside(index) ? &m_pPackItem[static_cast<size_t>(index)] : nullptr;
}

int32_t CItemBag2::GetItemIndexByOnGUID(int64_t onlyId) const {
  for (size_t i = 0; i < m_ids.size(); i++)
    if (m_ids[i] != c_empty && m_pPackItem[i].itembaseinfo.nOnlyInt == onlyId) return static_cast<int32_t>(i);
  return -1;
}

int32_t CItemBag2::GetItemIndex(uint16_t id) const {
  const auto found = std::ranges::find(m_ids, id);
  return found == m_ids.end() ? -1 : static_cast<int32_t>(found - m_ids.begin());
}

size_t CItemBag2::GetItemCountOf(uint16_t id) const { return static_cast<size_t>(std::ranges::count(m_ids, id)); }

int64_t CItemBag2::GetItemCount(uint32_t id) const {
  int64_t count = 0;
  if (id < c_empty && RecordOf(static_cast<uint16_t>(id)))
    for (size_t i = 0; i < m_ids.size(); i++)
      if (m_ids[i] == id) count += m_pPackItem[i].itembaseinfo.ustItemCount;
  return count;
}

bool CItemBag2::IsBindByItemID(uint16_t id, int32_t count) const {
  int32_t unbound = 0;
  for (size_t i = 0; i < m_ids.size() && unbound < count; i++) {
    if (m_ids[i] != id) continue;
    if (m_pPackItem[i].equipdata.bIsSoulBounded) return true;
    unbound += m_pPackItem[i].itembaseinfo.ustItemCount;
  }
  return false;
}

// Changing

void CItemBag2::Put(int32_t index, const SCharItem& item, int32_t count) {
  SCharItem& slot = m_pPackItem[static_cast<size_t>(index)];
  slot = item;
  slot.itembaseinfo.ustItemCount = static_cast<uint16_t>(count);
  m_ids[static_cast<size_t>(index)] = item.itembaseinfo.ustItemID;
}

void CItemBag2::Empty(int32_t index) { Put(index, SCharItem(), 0); }

void CItemBag2::SetItem(const SCharItem& item, int32_t index) {
  if (IsInside(index)) Put(index, item, item.itembaseinfo.ustItemCount);
}

bool CItemBag2::IsFree(int32_t index) const {
  const SItemBaseInfo& info = m_pPackItem[static_cast<size_t>(index)].itembaseinfo;
  return info.ustItemID == c_empty || info.ustItemID == 0 || info.nOnlyInt == 0;
}

int32_t CItemBag2::FindFree() const {
  for (int32_t i = 0; i < m_iBagSize; i++)
    if (IsFree(i)) return i;
  return -1;
}

bool CItemBag2::CanOverlap(const SCharItem& a, const SCharItem& b) {
  const SItemBaseInfo &one = a.itembaseinfo, &other = b.itembaseinfo;
  const CItemCommon* record = RecordOf(one.ustItemID);
  return record && !record->IsExclusive() && one.ustItemID == other.ustItemID && one.bIsCanTrade == other.bIsCanTrade &&
         one.bIsCanSellShop == other.bIsCanSellShop && one.n64UseTime == other.n64UseTime &&
         a.equipdata.bIsSoulBounded == b.equipdata.bIsSoulBounded && a.storageinfo.bIsLocked == b.storageinfo.bIsLocked;
}

CItemBag2::Result CItemBag2::PushItem(const SCharItem& item, int32_t count, int32_t index) {
  const CItemCommon* record = RecordOf(item.itembaseinfo.ustItemID);
  if (!record) return NotValid;
  if (index >= m_iBagSize) return NoRoom;
  return record->IsExclusive() ? PushExclusive(item, index) : PushStack(item, count, index);
}

CItemBag2::Result CItemBag2::PushExclusive(const SCharItem& item, int32_t index) {
  if (index >= 0 && m_ids[static_cast<size_t>(index)] != c_empty) return Occupied;
  if (index < 0) index = FindFree();
  if (index < 0) return NoRoom;
  Put(index, item, 1);
  return Done;
}

CItemBag2::Result CItemBag2::PushStack(const SCharItem& item, int32_t count, int32_t index) {
  const auto countAt = [&](int32_t i) { return m_pPackItem[static_cast<size_t>(i)].itembaseinfo.ustItemCount; };
  if (count > item.itembaseinfo.ustItemCount) return NotEnough;
  if (count < 1) count = item.itembaseinfo.ustItemCount;
  for (int32_t i = 0; index < 0 && i < m_iBagSize; i++)
    if (CanOverlap(m_pPackItem[static_cast<size_t>(i)], item) && count + countAt(i) <= c_maxStack) index = i;
  const bool isChosen = index >= 0;
  if (!isChosen) index = FindFree();
  if (index < 0) return NoRoom;

  const uint16_t there = m_ids[static_cast<size_t>(index)];
  if (!isChosen || there == c_empty) {
    Put(index, item, count);
    return Done;
  }
  if (there != item.itembaseinfo.ustItemID) return Occupied;
  const bool isLocked = m_pPackItem[static_cast<size_t>(index)].storageinfo.bIsLocked;
  if (!isLocked && count + countAt(index) <= c_maxStack) {
    Put(index, m_pPackItem[static_cast<size_t>(index)], count + countAt(index));
    return Done;
  }
  const int32_t free = FindFree(); // the stack there takes no more
  if (free < 0) return isLocked ? IsLocked : NoRoom;
  Put(free, item, count);
  return Done;
}

CItemBag2::Result CItemBag2::PopItem(int32_t index, int32_t count) {
  if (!IsInside(index)) return OutsideBag;
  const SCharItem& slot = m_pPackItem[static_cast<size_t>(index)];
  if (slot.itembaseinfo.ustItemID == c_empty) return EmptySlot;
  const CItemCommon* record = RecordOf(slot.itembaseinfo.ustItemID);
  const int32_t left = record && record->IsExclusive() ? 0 : slot.itembaseinfo.ustItemCount - count;
  if (left > 0)
    Put(index, SCharItem(slot), left);
  else
    Empty(index);
  return left < 0 ? NotEnough : Done;
}

CItemBag2::Result CItemBag2::PopItemByID(uint16_t id, int32_t count) {
  if (id == c_empty) return NoItem;
  while (count > 0) {
    const int32_t index = GetItemIndex(id);
    if (index < 0) return NotEnough;
    const int32_t held = std::max<int32_t>(m_pPackItem[static_cast<size_t>(index)].itembaseinfo.ustItemCount, 1);
    PopItem(index, std::min(held, count));
    count -= held;
  }
  return Done;
}

int64_t CItemBag2::CreateID2() {
  return static_cast<int64_t>((static_cast<uint64_t>(UnManagedHelper::Fq_TimeGetTime()) << 31) +
                              static_cast<uint64_t>(UnManagedHelper::GetTickCount()));
}

int32_t CItemBag2::MoveItem(SCharItem& to, SCharItem& from, int32_t count, bool exchange) {
  const SItemBaseInfo &source = from.itembaseinfo, &target = to.itembaseinfo;
  const CItemCommon* record = source.ustItemID == c_empty ? nullptr : RecordOf(source.ustItemID);
  if (!record) return -1;
  const int32_t held = record->IsExclusive() ? 1 : source.ustItemCount;
  if (count == -1) count = held;
  if (count < 1 || count > std::min(held, c_maxStack)) return -1;

  const auto take = [&](int32_t units) {
    from.itembaseinfo.ustItemCount = static_cast<uint16_t>(held - units);
    if (units == held) from = SCharItem();
    return units;
  };
  if (target.ustItemID == c_empty) {
    const bool isSplit = count < held;
    if (isSplit && from.storageinfo.bIsLocked) return -1;
    to = from;
    to.itembaseinfo.ustItemCount = static_cast<uint16_t>(count);
    if (isSplit) to.itembaseinfo.nOnlyInt = CreateID2();
    return take(count);
  }
  if (target.ustItemID != source.ustItemID || record->IsExclusive()) {
    if (!exchange) return -1;
    std::swap(to, from);
    return record->IsExclusive() ? 1 : target.ustItemCount;
  }
  if (to.storageinfo.bIsLocked || from.storageinfo.bIsLocked || !CanOverlap(to, from)) return -1;
  count = std::clamp(c_maxStack - target.ustItemCount, 0, count);
  to.itembaseinfo.ustItemCount = static_cast<uint16_t>(target.ustItemCount + count);
  return take(count);
}

bool CItemBag2::ExchangeItem(std::span<const uint16_t> chain) {
  std::vector<int32_t> slots;
  std::ranges::copy_if(chain, std::back_inserter(slots), [this](int32_t index) { return IsInside(index); });
  // A chain that closes says its first slot twice.
  if (slots.size() > 1 && slots.front() == slots.back()) slots.pop_back();
  if (slots.empty()) return false;
  const SCharItem first = m_pPackItem[static_cast<size_t>(slots[0])];
  for (size_t i = 0; i + 1 < slots.size(); i++) {
    const SCharItem next = m_pPackItem[static_cast<size_t>(slots[i + 1])];
    SetItem(next, slots[i]);
  }
  SetItem(first, slots.back());
  return true;
}

} // namespace orvane
