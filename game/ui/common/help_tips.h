// Explains a window to the player: one client text.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/boxes.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

struct HelpTipsUI : WidgetSet {
  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
};

class HelpTipsLogic : public Window<HelpTipsLogic, eUI_HelpTips, HelpTipsUI> {
public:
  void ShowOrHide(bool bShow, int32_t emStringClientEnumType = 0);

private:
  void InitData() override;
};

void ShowHelpOnClick(SceneObject* button, int32_t text); // a client text

} // namespace orvane
