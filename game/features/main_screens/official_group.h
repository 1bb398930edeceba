// Where the players of the game meet, and the account that support asks for, both to be copied.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

struct WZ_OfficialQQUI : WidgetSet {
  WIDGETS(Label, Label_QQ, Label_Account);
  WIDGETS(Button, Button_CopyQQ, Button_CopyAccount, Button_Close);
};

class WZ_OfficialQQLogic : public Window<WZ_OfficialQQLogic, eUI_WZ_OfficialQQ, WZ_OfficialQQUI> {
public:
  void SetVisible(bool show) override;

private:
  void InitData() override;
};

} // namespace orvane
