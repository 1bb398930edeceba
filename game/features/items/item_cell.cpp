// Filling cells.
#include "game/features/items/item_cell.h"

#include "game/ui/ui_common.h"

namespace orvane {

void ItemCell::Show(const CCharItem& item, ItemTips::Place place) {
  tips = {.itemId = item.itembaseinfo.ustItemID, .itemOnlyId = item.itembaseinfo.nOnlyInt, .place = place};
  UICommon::SetItemBaseIcon(
      ItemBaseIcon, &item,
      {.bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bSelected = IsItemInfoShown(tips.itemOnlyId)});
}

void ItemCell::Show(uint16_t itemId, int64_t count) {
  tips = {.itemId = itemId};
  UICommon::ClearItemIcon(ItemBaseIcon, true, false); // an unknown item leaves the slot as it is
  UICommon::SetItemBaseIcon(ItemBaseIcon, itemId,
                            {.nCount = count, .bIsShowCount = count != 0, .eMeetColor = eType_MeetSet1});
}

void ItemCell::MarkBetter(bool isBetter) {
  const SceneObject* slot = ItemBaseIcon;
  if (SceneObject* mark = slot ? slot->Child("base_better") : nullptr) mark->SetActive(isBetter);
}

void ShowTipsOnClick(ItemCells& cells) {
  cells.OnCreate([](ItemCell& cell) {
    cell.OnClick([&cell] {
      ShowItemInfo(cell.tips);
      MarkItemOfInfo(cell.ItemBaseIcon);
    });
  });
}

void FillCells(ItemCells& cells, const std::vector<const CCharItem*>& items, ItemTips::Place place) {
  cells.Fill(items.size(), [&](ItemCell& cell, size_t i) { cell.Show(*items[i], place); });
}

} // namespace orvane
