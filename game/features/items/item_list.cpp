// Which items belong to a list, and their order.
#include "game/features/items/item_list.h"

#include "game/features/items/item_bag.h"
#include "game/features/items/storage.h"
#include "game/tables/item_detail.h"

#include <algorithm>
#include <functional>
#include <tuple>

namespace orvane {

static const CItemCommon* RecordOf(const SCharItem& item) {
  return CItemDetail::GetTheItemDetail().GetItemByID(item.itembaseinfo.ustItemID);
}

static std::vector<const CCharItem*> Filled(int32_t count, const auto& at) {
  std::vector<const CCharItem*> items;
  for (int32_t i = 0; i < count; i++)
    if (const CCharItem* item = at(i); !item->IsNull()) items.push_back(item);
  return items;
}

std::vector<const CCharItem*> BagItems() {
  const CItemBag2& bag = CItemBag2::GetInstance();
  return Filled(bag.GetNowBagSize(), [&](int32_t i) { return bag.GetItemByIndex(i); });
}

std::vector<const CCharItem*> StorageItems() {
  const CStorageData& storage = CStorageData::GetInstance();
  return Filled(storage.MaxGridCount(), [&](int32_t i) { return storage.GetItemByGrid(i); });
}

int32_t QualityOf(const SCharItem& item) {
  const CItemCommon* record = RecordOf(item);
  if (!record) return 0;
  return record->IsEquip() ? item.CountAffixNum() : record->ustLevel;
}

static bool IsListed(const CItemCommon* record, EShowType type) {
  switch (type) {
  case eType_All: return true;
  case eType_Equip: return record && record->IsArmour();
  case eType_Elixir: return record && record->IsRestore();
  case eType_MijiReel: return record && record->IsReel();
  case eType_Other: return record && (record->IsOther() || record->IsMaterial() || record->IsTask());
  default: return false;
  }
}

std::vector<const CCharItem*> FilterShowItems(EShowType eType, std::vector<const CCharItem*> items) {
  // Worked out once for each item; one without a record comes last.
  using Rank = std::tuple<bool, int32_t, int32_t, int32_t>;
  std::vector<std::pair<Rank, const CCharItem*>> ranked;
  for (const CCharItem* item : items) {
    const CItemCommon* record = RecordOf(*item);
    if (!IsListed(record, eType)) continue;
    const int32_t kind = record && eType == eType_All ? -record->ucItemType : 0;
    ranked.push_back({{record != nullptr, QualityOf(*item), kind, item->itembaseinfo.ustItemID}, item});
  }
  std::ranges::stable_sort(ranked, std::greater(), &decltype(ranked)::value_type::first);
  items.clear();
  for (const auto& [rank, item] : ranked) items.push_back(item);
  return items;
}

int32_t CountStacks(EShowType eType) {
  const auto typeOf = [](const CItemCommon& record) {
    if (record.IsRestore()) return eType_Elixir;
    if (record.IsEquip()) return eType_Equip;
    return record.IsReel() ? eType_MijiReel : eType_Other;
  };
  const auto items = BagItems();
  return static_cast<int32_t>(std::ranges::count_if(items, [&](const CCharItem* item) {
    const CItemCommon* record = RecordOf(*item);
    return record && (eType == eType_All || typeOf(*record) == eType);
  }));
}

} // namespace orvane
