// The player's settings: sound, how he steers the hero, and his account.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/widgets.h"

#include <string_view>

namespace orvane {

struct WZ_SystemSettingUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_CopyID, Button_ExchangePanel, Button_DelAccount);
  WIDGETS(Button, Button_Label_Agr1, Button_Label_Agr2);
  WIDGETS(Toggle, Toggle_CloseMusic, Toggle_OpenMusic, Toggle_CloseSound, Toggle_OpenSound);
  WIDGETS(Toggle, Toggle_OperateJoystick, Toggle_OperateTouch);
  WIDGETS(Label, Label_DeviceID, Label_Version, Label_Url);
};

class WZ_SystemSettingLogic : public Window<WZ_SystemSettingLogic, eUI_WZ_SystemSetting, WZ_SystemSettingUI> {
public:
  void SetVisible(bool show) override;
  void Refresh();
  void OnDataChanged() override { Refresh(); }

  // What a tester types into the box that deletes the account: "VerPatch 3" fetches the patches from the test folder
  // from the next start on. False for any other text.
  static bool ProfileCommand(std::string_view text);

private:
  void InitData() override;
  void AskToDelete();
};

} // namespace orvane
