// What the player carries: up to 540 slots, as many of them open as the bag is large. The server owns the bag; its
// messages change this copy.
#pragma once
#include "net/records/item.h"

#include <array>
#include <span>
#include <vector>

namespace orvane {

class CItemBag2 {
public:
  static constexpr int32_t c_capacity = New_Item_BagMax;
  static constexpr int32_t c_maxStack = 999;
  static CItemBag2& GetInstance();

  void Clear(); // of a player whose items have not come yet
  void CreateFromData(std::span<const SCharItem> items, int32_t size);
  bool HasCome() const { return m_hasCome; }
  void SetPackSize(int32_t size);
  int32_t GetNowBagSize() const { return m_iBagSize; }

  // Open slots, also the empty ones. Null for a wrong index.
  const CCharItem* GetItemByIndex(int32_t index) const;
  const CCharItem* GetItemByItemID(uint16_t id) const { return GetItemByIndex(GetItemIndex(id)); }
  const CCharItem* GetItemByOnlyeID(int64_t onlyId) const { return GetItemByIndex(GetItemIndexByOnGUID(onlyId)); }
  int32_t GetItemIndex(uint16_t id) const; // of the first one, -1 for none
  int32_t GetItemIndexByOnGUID(int64_t onlyId) const;
  int64_t GetItemCount(uint32_t id) const;
  int32_t GetNullItemCount() const { return static_cast<int32_t>(GetItemCountOf(c_empty)); }
  bool IsBindByItemID(uint16_t id, int32_t count) const;         // so many cannot be had without a bound one
  const std::vector<uint16_t>& ItemIDs() const { return m_ids; } // of all open slots, 65535 in an empty one

  // What the server says of single slots.
  enum Result {
    Done = 0,
    NotEnough = 2,
    EmptySlot = 4,
    NoItem = 5,
    NoRoom = 6,
    Occupied = 7, // by something else
    IsLocked = 8,
    NotValid = 9,
    OutsideBag = -1,
  };
  void SetItem(const SCharItem& item, int32_t index);
  Result PushItem(const SCharItem& item, int32_t count, int32_t index = -1); // -1: wherever it fits
  Result PopItem(int32_t index, int32_t count);
  Result PopItemByID(uint16_t id, int32_t count);
  // Each slot gets what lies in the next one of the chain, the last one what lay in the first.
  bool ExchangeItem(std::span<const uint16_t> chain);

  // Between two slots of any containers: answers how many units went, -1 for none. All of them for -1; with `exchange`
  // two different things change places.
  static int32_t MoveItem(SCharItem& to, SCharItem& from, int32_t count, bool exchange);
  static int64_t CreateID2(); // for a stack that was split off, until the server tells its own

  // Whether two stacks can become one.
  static bool CanOverlap(const SCharItem& a, const SCharItem& b);

private:
  static constexpr uint16_t c_empty = 0xFFFF;

  bool IsInside(int32_t index) const { return index >= 0 && index < m_iBagSize; }
  bool IsFree(int32_t index) const;
  int32_t FindFree() const;
  size_t GetItemCountOf(uint16_t id) const;
  void Put(int32_t index, const SCharItem& item, int32_t count);
  void Empty(int32_t index);
  Result PushExclusive(const SCharItem& item, int32_t index);
  Result PushStack(const SCharItem& item, int32_t count, int32_t index);

  std::array<CCharItem, c_capacity> m_pPackItem;
  std::vector<uint16_t> m_ids;
  int32_t m_iBagSize = 0;
  bool m_hasCome = false;
};

} // namespace orvane
