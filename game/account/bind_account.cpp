// Asking for the binding, and what becomes of it.
#include "game/account/bind_account.h"

#include "game/account/account_session.h"
#include "game/account/login_logic.h"
#include "game/account/select_logic.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

void BindAccountLogic::InitData() {
  m_ui.btn_BindAccount.OnClick([this] { Bind(); });
  m_ui.btn_Return.OnClick([this] { SetVisible(false); });
}

// An answer may have been lost with the line.
void BindAccountLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  m_ui.btn_BindAccount->SetEnabled(true);
}

// A name or a password that the login would refuse later must not become the account's.
void BindAccountLogic::Bind() {
  const std::string &name = m_ui.usename->Value(), &password = m_ui.password->Value();
  const auto fits = [](const std::string& text) { return !text.empty() && text.size() <= kLongestCredential; };
  const LoginLogic* login = LoginLogic::GetInstance();
  if (!login || !fits(name) || !fits(password))
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_EnterUsePass));
  m_strName = name;
  m_strPwd = password;
  const bool sent =
      SendValues<MsgBindAccountID>(name, password, login->GetAccountID(), AccountSession::GetInstance().AccountID);
  m_ui.btn_BindAccount->SetEnabled(!sent);
}

void BindAccountLogic::MsgAckBindAccount(const MsgAckBindAccountID& msg) {
  static constexpr int32_t kTexts[] = {eEnumType_BindAccount_Succ, eEnumType_BindAccount_NoAccount,
                                       eEnumType_BindAccount_AlreadyAccount, eEnumType_BindAccount_ErrAccount,
                                       eEnumType_BindAccount_FailOperation};
  LoginLogic* login = LoginLogic::GetInstance();
  if (msg.nRes == 0 && login) {
    login->SetAccountInfoID(m_strName);
    login->SetAccountInfoPwd(m_strPwd);
  }
  SetVisible(false);
  if (auto* select = SelectLogic::GetInstance()) select->SetBindAccountVisable(false);
  if (msg.nRes >= 0 && msg.nRes < static_cast<int32_t>(std::size(kTexts)))
    MessageTipsLogic::Toast(UICommon::GetString(kTexts[msg.nRes]));
}

void InstallBindReplies() {
  OnMessage<MsgAckBindAccountID>([](const MsgAckBindAccountID& msg) {
    if (auto* window = BindAccountLogic::GetInstance()) window->MsgAckBindAccount(msg);
  });
}

} // namespace orvane
