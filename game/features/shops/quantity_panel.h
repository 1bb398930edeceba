// The panel of a shop that asks how many of a good the player wants.
#pragma once
#include "game/ui/count_picker.h"
#include "game/ui/widget_set.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct PricedGoods {
  uint16_t itemId = 0;
  int64_t price = 0; // of one
  int64_t shown = 0; // the number on its icon; 0 for none
  int32_t most = 0;  // that he can have
  int32_t lot = 0;   // sold only by so many, for one price; 0: he may choose
};

// So many he can pay; none of what has no price.
int32_t CountPayable(int64_t purse, int64_t price);

class QuantityPanel : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_ConfirmNum);
  SLOTS(ItemBaseInfo);
  WIDGETS(Label, Label_ItemDesc, Label_Price, Label_TotalPrices);
  WIDGETS(TextInput, Input_SelNum);
  WIDGETS(Button, Button_DecMakeNum, Button_AddMakeNum, Button_MaxMakeNum, Button_Confirm, Button_CloseConfirmNum);

  using Write = std::string (*)(int64_t price);
  void InitData(Write price, std::function<void(int32_t count)> confirm);
  void Show(const PricedGoods& goods);
  void Close() const { Panel_ConfirmNum.SetActive(false); }

private:
  void ShowTotal() const;

  PricedGoods m_goods;
  Write m_write = nullptr;
  CountPicker m_count;
};

} // namespace orvane
