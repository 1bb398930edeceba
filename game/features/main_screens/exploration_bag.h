// The bag of what the hero finds while he stays in a city. The server fills it; closing the window takes everything
// out.
#pragma once
#include "game/features/main_screens/idle_rewards.h"

namespace orvane {

struct WZ_HangRewarUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  ROWS(HangRewarItemCtrl, Grid_HangRewar, HangRewarItem);
  WIDGETS(SceneObject, Label_Nothing);
};

class WZ_HangRewarLogic : public Window<WZ_HangRewarLogic, eUI_WZ_HangRewar, WZ_HangRewarUI> {
public:
  void SetVisible(bool show) override;
  bool HasAlert(int32_t /*nArgument*/) const override; // there is something in it

private:
  void InitData() override;
  void TakeAll();
};

} // namespace orvane
