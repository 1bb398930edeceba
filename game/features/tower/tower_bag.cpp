// Where an item of the tower goes.
#include "game/features/tower/tower_bag.h"

#include "game/tables/item_detail.h"

#include <algorithm>

namespace orvane {

void TowerBag::InitBabelBagData(std::span<const BabelPackItem> items) {
  m_items = {};
  std::ranges::copy(items.first(std::min(items.size(), m_items.size())), m_items.begin());
}

void TowerBag::AddBabelBagDate(const BabelPackItem& item) {
  const CItemCommon* kind = CItemDetail::GetTheItemDetail().GetItemByID(item.ustItemID);
  if (!kind || item.IsNull()) return;
  const auto takes = [&](const BabelPackItem& slot) {
    return slot.ustItemID == item.ustItemID && slot.ustItemCount + item.ustItemCount <= c_maxStack;
  };
  const auto stack = kind->IsExclusive() ? m_items.end() : std::ranges::find_if(m_items, takes);
  if (stack != m_items.end()) {
    stack->ustItemCount = static_cast<uint16_t>(stack->ustItemCount + item.ustItemCount);
    return;
  }
  const auto free = std::ranges::find_if(m_items, &BabelPackItem::IsNull);
  if (free != m_items.end()) *free = item;
}

} // namespace orvane
