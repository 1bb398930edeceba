// The tower's bag, put in order.
#include "game/features/tower/tower_finds.h"

#include "game/features/items/item_bag.h"
#include "game/features/tower/tower_bag.h"
#include "game/tables/item_detail.h"

#include <algorithm>
#include <functional>
#include <tuple>

namespace orvane {

namespace {
struct Find {
  const BabelPackItem* slot;
  const CCharItem* held; // equipment that the hero's own bag knows, too
  std::tuple<bool, int32_t, int32_t, int32_t> worth;
};
} // namespace

// Equipment by its affixes, and what the bag does not know behind it. All else goes by its quality.
static Find Weigh(const BabelPackItem& slot) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(slot.ustItemID);
  const CCharItem* held = CItemBag2::GetInstance().GetItemByOnlyeID(slot.nOnlyInt);
  if (!item) return {&slot, held, {}};
  const int32_t worth = item->IsEquip() ? (held ? held->CountAffixNum() : -1) : item->ustLevel;
  return {&slot, held, {true, item->ucItemType, worth, item->ustItemID}};
}

bool TowerFinds::HasAny() { return !std::ranges::all_of(TowerBag::GetInstance().Items(), &BabelPackItem::IsNull); }

void TowerFinds::Show() {
  std::vector<Find> finds;
  for (const BabelPackItem& slot : TowerBag::GetInstance().Items())
    if (!slot.IsNull()) finds.push_back(Weigh(slot));
  std::ranges::sort(finds, std::greater(), &Find::worth);
  Label_Nothing.SetActive(finds.empty());
  Grid_Tower_RewardItem.Fill(finds.size(), [&](ItemCell& cell, size_t i) {
    const auto& [slot, held, worth] = finds[i];
    if (!held) return cell.Show(slot->ustItemID, slot->ustItemCount);
    CCharItem found = *held;
    found.itembaseinfo.ustItemCount = slot->ustItemCount;
    cell.Show(found, ItemTips::Elsewhere);
  });
}

} // namespace orvane
