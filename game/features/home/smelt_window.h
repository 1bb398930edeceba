// The furnace in which equipment becomes material again: eight places, and what will come out.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/home.h"
#include "net/records/item.h"
#include "platform/ui/widgets.h"

#include <array>

namespace orvane {

struct Entry_SmeltMaterialCtrl : Row {
  SLOTS(ItemBaseIcon);
  int64_t ItemOnlyId = 0;
};

struct Entry_SmeltPreviewItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  uint16_t ItemID = 0;
};

struct WZ_Home_SmeltUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Smith, Button_AutoFill, Button_StartSmelt);
  Numbered<Button, 8> Button_SmithItem{*this, "Button_SmithItem"};
  Numbered<Toggle, 5> CheckBox_Quality{*this, "CheckBox_Quality"};
  PANEL(Panel_TipsAlert);
  WIDGETS(Label, Label_Smelt_Tips);
  PANEL(Panel_ResultInfo);
  ROWS(Entry_SmeltPreviewItemCtrl, Grid_SmeltPreviewItems, Entry_SmeltPreviewItem);
  PANEL(Panel_Selector);
  WIDGETS(Button, Button_CloseSelector);
  ROWS(Entry_SmeltMaterialCtrl, Grid_EntryList, Entry_SmeltMaterial);
};

class WZ_Home_SmeltLogic : public Window<WZ_Home_SmeltLogic, eUI_WZ_Home_Smelt, WZ_Home_SmeltUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override;
  void ClearSelectedItem() { SelectedItemOnlyID = {}; }
  void Clear(); // the character has left

private:
  static constexpr size_t kPlaces = 8;

  void InitData() override;
  void Refresh();
  void ShowPreview();
  void ShowSelector_Equip();
  bool IsSelected(int64_t itemOnlyId) const;
  void ClickSmithItem(size_t place);
  void InsertSelectedItem(int64_t itemOnlyId);
  void AutoFill();

  std::array<int64_t, kPlaces> SelectedItemOnlyID{};                  // only-ids; 0 in an empty place
  std::array<bool, 5> bFilterChecked{true, true, true, false, false}; // by the number of affixes, from 1 on
  size_t CurCtrlIndex = 0;                                            // that the selector fills
};

} // namespace orvane
