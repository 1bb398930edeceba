// Sells silver for real money.
#pragma once
#include "game/features/shops/silver_row.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/shops.h"

namespace orvane {

struct WZ_ChongZhiUI : WidgetSet {
  WIDGETS(Label, Label_YuanBao);
  WIDGETS(Button, Button_MaskClose, Button_Close, Button_YuanBao);
  ROWS(SilverRow, Grid_BerItem, Entry_ChongZhi_BerItem);
};

class WZ_ChongZhiLogic : public Window<WZ_ChongZhiLogic, eUI_WZ_ChongZhi, WZ_ChongZhiUI> {
public:
  void Show();
  void Open(int32_t) override { Show(); }
  void OnDataChanged() override { Show(); }

private:
  void InitData() override;
};

} // namespace orvane
