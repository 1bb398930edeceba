// Rewards in a list: each row is a slot, and tells of its item when it is pressed.
//
//   ROWS(RewardItem, Grid_AllItemList, Entry_Item);             in the window's widgets
//   FillRewards(m_ui.Grid_AllItemList, rewards);
#pragma once
#include "game/tables/cell_reader.h"
#include "game/ui/row_list.h"
#include "platform/ui/label.h"

namespace orvane {

struct RewardItem : Row {
  WIDGETS(Label, Lable_Num); // some layouts show the count there
  uint16_t itemId = 0;

  void Show(int32_t id, int64_t count); // an empty frame for what is no item

protected:
  void OnCreated() override;
};

void FillRewards(RowList<RewardItem>& rows, const ItemCounts& rewards);

// Stands on the scroll view in a row of a longer list, such as that of a rank or a stage. Each layout has its own names
// for what is in it, which a class derived from this gives.
struct RewardStrip : Row {
  RewardStrip(std::string_view list, std::string_view original) : items(*this, list, original) {}
  RowList<RewardItem> items;
};

template <class Strip> void ShowRewards(SceneObject* view, const ItemCounts& rewards) {
  if (view) FillRewards(view->GetOrAddComponent<Strip>().items, rewards);
}

} // namespace orvane
