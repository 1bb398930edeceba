// The bulletin: a title and a long text that scrolls, from the server or from a table.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/hud.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"
#include "platform/ui/scroll_view.h"

namespace orvane {

struct WZ_BullUI : WidgetSet {
  WIDGETS(Sprite, Sprite_BullBg);
  WIDGETS(Label, Label_Title);
  WIDGETS(ScrollView, ScrollView_Info);
  WIDGETS(Label, Label_Info);
  WIDGETS(Button, Button_Close);
};

class WZ_BullLogic : public Window<WZ_BullLogic, eUI_WZ_Bull, WZ_BullUI> {
public:
  void ShowBull(std::string_view strTitle, std::string_view strInfo, bool bShowBg);

private:
  void InitData() override;
};

} // namespace orvane
