// The bag, a tab of the main screen.
#pragma once
#include "game/features/items/item_cell.h"
#include "game/features/items/item_list.h"
#include "game/ui/page_tabs.h"
#include "game/ui/window_ids/items.h"

namespace orvane {

struct WZ_GameMain_PackUI : WidgetSet {
  ROWS(ItemCell, Grid_ItemList, Entry_PackItem);
  WIDGETS(Toggle, RadioButton_All, RadioButton_Equip, RadioButton_Elixir, RadioButton_SkillBook, RadioButton_Other);
  WIDGETS(Label, Label_PackCellNum, Label_PackCellMax);
  WIDGETS(Button, Button_AddPackCell, Button_AutoSell);
  PANEL(Panel_BuyPack);
  WIDGETS(Label, Label_MessageInfo);
  WIDGETS(Button, Button_Yes, Button_No, Button_AutoUse);
  WIDGETS(Toggle, Toggle_AutoUse);
};

class WZ_GameMain_PackLogic : public Window<WZ_GameMain_PackLogic, eUI_WZ_GameMain_Pack, WZ_GameMain_PackUI> {
public:
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(false); }

  void ShowPack(EShowType eType);
  void AddPackCell(); // asks first, unless the player has said not to; also for the warehouse

private:
  void InitData() override;
  void Refresh(bool bResetPos);
  void ShowItems();
  void ShowCounts();
  void SetAutoUseItem(bool autoUse);

  PageTabs<EShowType> m_tabs;
  EShowType CurShowType = eType_Other;
  bool m_bAutoUseItem = false;
};

} // namespace orvane
