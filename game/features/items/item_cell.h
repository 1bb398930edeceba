// A row of a list of items: an icon with its count, which tells of the item when it is pressed.
#pragma once
#include "game/features/items/item_tips.h"

namespace orvane {

struct ItemCell : Row {
  SLOTS(ItemBaseIcon);
  ItemTips tips; // what a press opens

  void Show(const CCharItem& item, ItemTips::Place place);
  void Show(uint16_t itemId, int64_t count); // 0: without a count
  void MarkBetter(bool isBetter);            // than what the hero wears
};

using ItemCells = RowList<ItemCell>;

void ShowTipsOnClick(ItemCells& cells);
void FillCells(ItemCells& cells, const std::vector<const CCharItem*>& items, ItemTips::Place place);

} // namespace orvane
