// Where the player types the code of a gift.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/button.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct WZ_CDKeyGiftUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Exchange);
  WIDGETS(TextInput, input_CDKey);
};

class WZ_CDKeyGiftLogic : public Window<WZ_CDKeyGiftLogic, eUI_WZ_CDKeyGift, WZ_CDKeyGiftUI> {
public:
  void ClearInputInfo() { m_ui.input_CDKey->SetValue(""); }

private:
  void InitData() override;
};

} // namespace orvane
