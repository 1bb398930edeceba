// Gives a guest's account a name and a password of his own.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "platform/ui/button.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct MsgAckBindAccountID;

struct BindAccountUI : WidgetSet {
  WIDGETS(TextInput, usename, password);
  WIDGETS(Button, btn_BindAccount, btn_Return);
};

class BindAccountLogic : public Window<BindAccountLogic, eUI_BindAccount, BindAccountUI> {
public:
  void SetVisible(bool show) override;
  void MsgAckBindAccount(const MsgAckBindAccountID& msg);

private:
  void InitData() override;
  void Bind();

  std::string m_strName, m_strPwd; // that the server was asked for
};

} // namespace orvane
