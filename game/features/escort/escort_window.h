// Escorts: the player sends a cart on its way and robs those of others.
#pragma once
#include "game/features/escort/other_carts.h"
#include "game/features/escort/own_cart.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/world.h"

namespace orvane {

struct WZ_YaBiaoUI : WidgetSet {
  WIDGETS(Button, Button_GoTo_BiaoChe, Button_GoTo_JieBiao, Button_YaBiaoRule, Button_Close, Button_AddJieBiaoCount);
  WIDGETS(Label, Label_JieBiaoCount);
  OwnCart Own{*this};
  OtherCarts Others{*this};

  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
};

class WZ_YaBiaoLogic : public Window<WZ_YaBiaoLogic, eUI_WZ_YaBiao, WZ_YaBiaoUI> {
public:
  void SetYunBiaoType(emShowType emType);
  void ShowNews(); // the names of those with the best carts, and the log of robberies

  void Open(int32_t) override;
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Close();
  void Refresh();

  bool _bNeedRecoverHomeUI = false; // the home tab made room for it
};

} // namespace orvane
