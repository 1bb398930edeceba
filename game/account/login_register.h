// Where the player makes up a new account. The server knows it from its first login on.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "platform/ui/button.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct LoginRegisterUI : WidgetSet {
  WIDGETS(TextInput, usename, password, password1);
  WIDGETS(Toggle, btn_CheckedProtocol);
  WIDGETS(Button, btn_ShowProtocol, btn_LoginRegister, btn_Return);
  WIDGETS(Label, Label_Version);
};

class LoginRegisterLogic : public Window<LoginRegisterLogic, eUI_LoginRegister, LoginRegisterUI> {
public:
  void SetVisible(bool bShow) override; // each time, the agreement is asked for anew

private:
  void InitData() override;
  void Register();
};

} // namespace orvane
