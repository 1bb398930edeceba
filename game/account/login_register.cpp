// Checks a new account and logs in with it.
#include "game/account/login_register.h"

#include "game/account/login_logic.h"
#include "game/account/user_agreement_content.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/ui_texts.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "platform/device.h"

namespace orvane {

void LoginRegisterLogic::InitData() {
  m_ui.btn_Return.OnClick([this] { SetVisible(false); });
  m_ui.btn_LoginRegister.OnClick([this] { Register(); });
  m_ui.btn_ShowProtocol.OnClick([this] {
    using enum eUserAgreement_String_EnumType;
    const auto answer = [this](bool agreed) {
      if (agreed) m_ui.btn_CheckedProtocol->SetValue(true);
    };
    if (auto* agreement = UserAgreementContentLogic::GetInstance())
      agreement->Show(eEnumType_UserAgreement_Title_Arg1, eEnumType_UserAgreement_Content_1, answer);
  });
}

void LoginRegisterLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  m_ui.btn_CheckedProtocol->SetValue(false);
  if (bShow) m_ui.Label_Version->SetText(Device::GetInstance().m_applicationVersion);
}

void LoginRegisterLogic::Register() {
  if (!m_ui.btn_CheckedProtocol->Value()) return ShowNotice(UICommon::GetString(eEnumType_WZ_IdentityCheck_Tips_Err1));
  const std::string &name = m_ui.usename->Value(), &password = m_ui.password->Value();
  const auto fits = [](const std::string& text) { return !text.empty() && text.size() <= kLongestCredential; };
  if (!fits(name) || !fits(password) || m_ui.password1->Value().empty())
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_EnterUsePass));
  if (m_ui.password1->Value() != password) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_LoginRegister));
  if (auto* login = LoginLogic::GetInstance()) login->SetAccountInfo(name, password);
}

} // namespace orvane
