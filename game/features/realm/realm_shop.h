// What points of the secret realm buy: fragments of treasures, and things.
#pragma once
#include "game/ui/count_picker.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CMiJing_ShopPair;

struct Entry_Sp_ItemInfoCtrl : Row {
  WIDGETS(Label, Label_Price, Label_Name, Label_Cnt, Label_Remaining, Label_ItemDesc);
  WIDGETS(Sprite, Sprite_Quality, Sprite_Icon);
  WIDGETS(SceneObject, Sprite_ShouQin, Sprite_Discount);
  WIDGETS(Button, Button_By);
  int32_t ShopID = 0;

  void UpdateInfo(const CMiJing_ShopPair& goods);
};

class RealmShop : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_Shop);
  WIDGETS(Label, Label_Currency, Label_LeftTime);
  ROWS(Entry_Sp_ItemInfoCtrl, Grid_Sp_ItemList, Entry_Sp_ItemInfo);
  WIDGETS(Button, Button_HelpTips, Button_CloseShop);

  PANEL(Panel_ConfirmNum); // how many of the chosen goods
  SLOTS(ItemBaseInfo);
  WIDGETS(Label, Label_Price, Label_ItemDesc, Label_TotalPrices, Label_TotalCurrency); // the first: how many are left
  WIDGETS(TextInput, Input_SelNum);
  WIDGETS(Button, Button_DecMakeNum, Button_AddMakeNum, Button_MaxMakeNum, Button_Confirm, Button_CloseConfirmNum);

  void InitData();
  void Refresh(bool reset);
  void ShowTimeLeft() const;
  void ShowConfirmNum(int32_t goods); // 0 closes the panel

private:
  void ShowTotal() const;
  void Buy() const;

  int32_t m_chosen = 0;
  CountPicker m_count;
};

} // namespace orvane
