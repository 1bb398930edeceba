// The present for the first purchase with real money: what it holds, and the way to it.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/shops.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct FirstChargeItemsCtrl : Row {   // the parts of an icon slot stand on the row itself
  uint16_t ItemID = 0, HeroCsvID = 0; // one of them
};

struct WZ_FirstChargeUI : WidgetSet {
  ROWS(FirstChargeItemsCtrl, Table, FirstCheItems);
  WIDGETS(Button, Button_GoChe, Button_Claim, Button_CloseMake);
};

class WZ_FirstChargeLogic : public Window<WZ_FirstChargeLogic, eUI_WZ_FirstCharge, WZ_FirstChargeUI> {
public:
  static bool CanClaim();
  void Show();
  void Open(int32_t) override { Show(); }
  void OnDataChanged() override { Show(); }
  bool HasAlert(int32_t) const override { return CanClaim(); }

private:
  void InitData() override;
  void Claim();

  bool m_wasShown = false;
};

} // namespace orvane
