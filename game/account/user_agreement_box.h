// Asks a new player to accept the agreements before the first login.
#pragma once
#include "game/tables/ui_texts.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

struct UserAgreementBoxUI : WidgetSet {
  WIDGETS(Label, Label_Title, Label_MessageInfo);
  WIDGETS(Button, Button_Accept, Button_Reject, Button_Label_Agr1, Button_Label_Agr2);
};

class UserAgreementBoxLogic : public Window<UserAgreementBoxLogic, eUI_UserAgreementBox, UserAgreementBoxUI> {
public:
  using AgreeCallBack = std::function<void()>;
  void Show(AgreeCallBack callback); // called when the player accepts; rejecting ends the client

private:
  using TextId = eUserAgreement_String_EnumType;
  void InitData() override;
  void BindLink(const Bound<Button>& button, TextId name, TextId title, TextId content);
  void OnAccept();

  AgreeCallBack m_pAgreeCallBack;
};

} // namespace orvane
