// What each setting changes, and the way out of the game for good.
#include "game/features/main_screens/settings_window.h"

#include "engine/core/text.h"
#include "engine/world/sound_manager.h"
#include "game/account/login_logic.h"
#include "game/account/user_agreement_content.h"
#include "game/core/logic_common.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/captions.h"
#include "game/ui/common/input_message_box.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/door.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/device.h"
#include "platform/settings.h"

namespace orvane {

using Agreement = eUserAgreement_String_EnumType;

static SoundManager& Sounds() { return SoundManager::GetInstance(); }

static void SaveSounds() {
  const auto text = [](bool closed) { return closed ? "True" : "False"; };
  LoginLogic::SetDictConfigValue("CloseSoundEffect", text(Sounds().IsCloseSoundEffect()));
  LoginLogic::SetDictConfigValue("CloseBgMusic", text(Sounds().IsCloseBgMusic()));
  LoginLogic::SaveConfigInfo();
}

static void BindAgreement(const Bound<Button>& button, Agreement name, Agreement title, Agreement content) {
  SetButtonText(button, CUserAgreement_StringTable::GetString(name));
  button.OnClick([title, content] {
    if (auto* text = UserAgreementContentLogic::GetInstance()) text->Show(title, content, nullptr);
  });
}

void WZ_SystemSettingLogic::InitData() {
  const auto choose = [this](const Bound<Toggle>& on, const Bound<Toggle>& off, std::function<void(bool)> set) {
    const auto click = [this, set](bool value) {
      return [this, set, value] {
        set(value);
        Refresh(); // the other one of the two goes off
      };
    };
    on.OnClick(click(true));
    off.OnClick(click(false));
  };
  choose(m_ui.Toggle_CloseMusic, m_ui.Toggle_OpenMusic, [](bool close) { Sounds().SetCloseBgMusic(close); });
  choose(m_ui.Toggle_CloseSound, m_ui.Toggle_OpenSound, [](bool close) { Sounds().SetCloseSoundEffect(close); });
  choose(m_ui.Toggle_OperateJoystick, m_ui.Toggle_OperateTouch, [](bool use) {
    if (auto* stick = JoyStickLogic::GetInstance()) stick->SetUseJoy(use);
  });

  m_ui.Button_Close.OnClick([this] {
    SaveSounds();
    SetVisible(false);
  });
  m_ui.Button_CopyID.OnClick([this] {
    LogicCommon::SetTextToClipBoard(m_ui.Label_DeviceID->Text());
    ShowNotice(UICommon::GetString(eEnumType_CopySucceed));
  });
  m_ui.Button_ExchangePanel.OnClick([] { Door{eUI_WZ_CDKeyGift}.Enter(); });
  m_ui.Button_DelAccount.OnClick([this] { AskToDelete(); });
  m_ui.Label_Url->SetText(UICommon::GetString(eEnumType_SystemSettingUrl));
  m_ui.Label_Url.OnClick(
      [this] { Device::GetInstance().OpenUrl(UICommon::AnalyzeURLFromUILabel(m_ui.Label_Url->Text())); });
  using enum eUserAgreement_String_EnumType;
  BindAgreement(m_ui.Button_Label_Agr1, eEnumType_UserAgreement_Title_Arg1_Hyperlink,
                eEnumType_UserAgreement_Title_Arg1, eEnumType_UserAgreement_Content_1);
  BindAgreement(m_ui.Button_Label_Agr2, eEnumType_UserAgreement_Title_Arg2_Hyperlink,
                eEnumType_UserAgreement_Title_Arg2, eEnumType_UserAgreement_Content_2);
}

void WZ_SystemSettingLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (show) Refresh();
}

void WZ_SystemSettingLogic::Refresh() {
  const LoginLogic* login = LoginLogic::GetInstance();
  m_ui.Label_DeviceID->SetText(HeroView::Get() && login ? login->GetAccountID() : "");
  m_ui.Label_Version->SetText(Device::GetInstance().m_applicationVersion);
  const JoyStickLogic* stick = JoyStickLogic::GetInstance();
  const auto show = [](const Bound<Toggle>& on, const Bound<Toggle>& off, bool value) {
    on->SetValue(value);
    off->SetValue(!value);
  };
  show(m_ui.Toggle_CloseMusic, m_ui.Toggle_OpenMusic, Sounds().IsCloseBgMusic());
  show(m_ui.Toggle_CloseSound, m_ui.Toggle_OpenSound, Sounds().IsCloseSoundEffect());
  show(m_ui.Toggle_OperateJoystick, m_ui.Toggle_OperateTouch, stick && stick->UseJoyStick);
}

// --- Deleting the account ---

static void Delete(const std::string& typed) {
  if (WZ_SystemSettingLogic::ProfileCommand(typed)) return;
  if (typed != UICommon::GetString(eEnumType_DeleteAccount_ConfirmKey))
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_DeleteAccount_Tips_Err_ConfirmKey));
  SendValues<Msg_C_S_Req_Delete_Account>(typed);
}

void WZ_SystemSettingLogic::AskToDelete() {
  auto* input = InputMessageBoxLogic::GetInstance();
  auto* box = MessageBoxLogic::GetInstance();
  if (!input || !box) return;
  const std::string title = UICommon::GetString(eEnumType_WarmAlarm);
  const auto confirmed = [input](bool yes) {
    if (yes) Delete(input->InputValue());
  };
  const auto typed = [=](bool yes) {
    if (yes) box->Show(title, UICommon::GetString(eEnumType_DeleteAccount_Tips_2), confirmed, eTypeYesNo);
  };
  input->Show(title, UICommon::GetString(eEnumType_DeleteAccount_Tips_1), eTypeYesNo, typed);
}

bool WZ_SystemSettingLogic::ProfileCommand(std::string_view text) {
  const std::vector<std::string_view> words = Split(text, ' ');
  Settings& settings = Settings::GetInstance();
  if (words[0] == "VerPatch") {
    const auto version = words.size() > 1 ? ParseNumber<int32_t>(words[1]) : std::nullopt;
    if (version) settings.SetInt("VerPatch", *version);
    return version.has_value();
  }
  if (words[0] != "miniVerPatch") return false;
  settings.SetText("miniVerPatch", words.size() == 2 ? words[1] : "");
  return words.size() == 2;
}

} // namespace orvane
