// The treasury: which treasures the player has, which he can win or raise, and what all of them give.
#pragma once
#include "game/features/realm/treasure_sheet.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/tower.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_TreasureItemCtrl : Row {
  WIDGETS(Sprite, base_icon, base_qa, base_DebrisIcon);
  WIDGETS(Label, base_name, Label_FragmentVar);
  WIDGETS(ProgressBar, Slider_Fragment);
  WIDGETS(SceneObject, grid_starlv, Sprite_Activate, Sprite_RedTips);
  int32_t _byIndex = 0;
};

struct Entry_SummaryItemCtrl : Row { // itself the slot of an icon
  WIDGETS(Label, base_desc);
};

struct WZ_Home_TreasureUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Total);
  WIDGETS(Label, Label_TotalInfo);
  ROWS(Entry_TreasureItemCtrl, Grid_TreasureList, Entry_TreasureItem);

  TreasureSheet Sheet{*this};

  PANEL(Panel_Summary);
  WIDGETS(Button, Button_CloseSummary);
  WIDGETS(SceneObject, Label_SummaryNull);
  ROWS(Entry_SummaryItemCtrl, Grid_SummaryList, Entry_SummaryItem);
};

class WZ_Home_TreasureLogic : public Window<WZ_Home_TreasureLogic, eUI_WZ_Home_Treasure, WZ_Home_TreasureUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override { Refresh(); }
  bool HasAlert(int32_t) const override; // one of them can rise
  void Clear();                          // the character has left

private:
  void InitData() override;
  void Refresh();
  void ClickTreasure(int32_t id);
  void ShowSummary();
};

} // namespace orvane
