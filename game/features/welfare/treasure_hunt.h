// The welfare window's treasure map: ninety fields to dig up, chests on the way, and a new map each day or for silver.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct XB_ItemGridCtrl : Row {
  SLOTS(Item);
  WIDGETS(SceneObject, sprite_close, sprite_sel);
  int32_t GridIdx = 0, KuID = 0; // what was found there; 0 while nobody has dug

  void SetGridInfo(int32_t place, int32_t found);
};

struct Entry_ItemBaseIconCtrl : Row { // something that the maps hide
  WIDGETS(Sprite, Sprite_bg);
  uint16_t m_ustItemID = 0;

  void Show(uint16_t itemId, uint16_t count);
};

class TreasureHuntPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(Label, Label_XB_ZhuTi, Label_XB_Count, Label_XB_ResetTime);
  WIDGETS(ProgressBar, XB_Progress);
  WIDGETS(Button, Button_XB_Box30, Button_XB_Box60, Button_XB_Box90, Button_XB_Reset, Button_ShowItem);
  ROWS(XB_ItemGridCtrl, XB_Grid, XB_ItemGrid);
  WIDGETS(SceneObject, Panel_ShowItem);
  WIDGETS(Button, Button_CloseShowItem);
  ROWS(Entry_ItemBaseIconCtrl, Grid_EntryShowItem, Entry_ItemBaseIcon);

  void InitData();
  void Refresh();
  void RefreshTime(); // until the next map
  static bool HasMap();
  static bool HasAlert(); // the next dig costs no silver

private:
  void Press(const XB_ItemGridCtrl& cell);
  void MarkSelected();
  void ShowXunBaoItem();

  int32_t CurSelGridIdx = -1;
};

} // namespace orvane
