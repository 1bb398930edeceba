// What villagers sell, and the profiteer who passes through for some hours with a few lots.
#pragma once
#include "game/features/shops/quantity_panel.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/world.h"

namespace orvane {

struct Entry_ProfiteerShopItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Price, Label_Lv, Label_Max);
  WIDGETS(SceneObject, Sprite_ShouQin);
  int32_t NpcShopId = 0, NpcShopIndex = 0; // the row of the good, and its place in the list
};

struct WZ_NpcShopUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  WIDGETS(Label, Label_Time);
  WIDGETS(SceneObject, Label_Nothing); // is left
  ROWS(Entry_ProfiteerShopItemCtrl, Grid_EntryListShopItem, Entry_ProfiteerShopItem);
  QuantityPanel Quantity{*this};
};

class WZ_NpcShopLogic : public Window<WZ_NpcShopLogic, eUI_WZ_NpcShop, WZ_NpcShopUI> {
public:
  void ShowShop(int32_t npc); // 0: the profiteer's
  void Open(int32_t npc) override { ShowShop(npc); }
  void SetVisible(bool show) override;
  void OnDataChanged() override { Refresh(); }
  void OnSecond() override;
  void CloseQuantity() { m_ui.Quantity.Close(); } // it is bought

private:
  void InitData() override;
  void Refresh();
  void Choose(const Entry_ProfiteerShopItemCtrl& entry);
  void Buy(int32_t count) const;

  int32_t CurNpcShopId = 0;                          // whose shop it is
  int32_t CurNpcShopItemId = 0, CurNpcShopIndex = 0; // whose quantity is asked
};

} // namespace orvane
