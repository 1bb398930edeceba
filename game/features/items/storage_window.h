// The warehouse beside the bag. A stack goes from one to the other through its tips.
#pragma once
#include "game/features/items/item_cell.h"
#include "game/ui/window_ids/items.h"

namespace orvane {

struct WZ_GameMain_StoragePackUI : WidgetSet {
  ROWS(ItemCell, Grid_ItemList_Store, Entry_StoragePackItem);
  ROWS(ItemCell, Grid_ItemList_Pack, Entry_StoragePackItem);
  WIDGETS(Label, Label_Store_Count, Label_Pack_Count);
  WIDGETS(Button, Button_AddStoreGrid, Button_AddPackGrid, Button_Close);
};

class WZ_GameMain_StoragePackLogic
    : public Window<WZ_GameMain_StoragePackLogic, eUI_WZ_GameMain_StoragePack, WZ_GameMain_StoragePackUI> {
public:
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Refresh();
};

void MoveStored(int64_t itemOnlyId, bool takeOut); // asks the server; quest items stay where they are

} // namespace orvane
