// Checks what the player has written, and lets the server do so too.
#include "game/features/account/identity_check.h"

#include "game/account/login_logic.h"
#include "game/account/select_logic.h"
#include "game/account/select_net.h"
#include "game/account/user_agreement_content.h"
#include "game/data/cfg_data.h"
#include "game/data/undue_names.h"
#include "game/features/account/account_net.h"
#include "game/features/account/id_card.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "platform/device.h"

#include <cmath>

namespace orvane {

static constexpr float kPatience = 10; // seconds that the player is asked to wait

void WZ_IdentityCheckLogic::InitData() {
  m_ui.Panel_ServicesInfo.SetActive(false);
  m_ui.btn_Check.OnClick([this] { Submit(); });
  m_ui.btn_Servies.OnClick([this] { ShowAgreement(); });
  m_ui.btn_Return.OnClick([] { Device::GetInstance().RequestQuit(); });
  m_ui.btn_Close.OnClick([this] { ShowInput(m_ui.btn_Select->Value()); });
  m_ui.btn_Agree.OnClick([this] { ShowInput(true); });
}

void WZ_IdentityCheckLogic::ShowIdentityCheck() {
  SetVisible(true);
  ShowInput(true);
}

void WZ_IdentityCheckLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  const LoginLogic* login = LoginLogic::GetInstance();
  m_ui.usename.SetActive(login && !login->TapTapLogin);
  m_ui.Label_usename->SetText(login ? login->GetAccountID() : "");
}

void WZ_IdentityCheckLogic::ShowInput(bool agreed) {
  m_ui.Panel_IdentityInfo.SetActive(true);
  m_ui.Panel_ServicesInfo.SetActive(false);
  m_ui.btn_Select->SetValue(agreed);
  EndWaiting();
}

void WZ_IdentityCheckLogic::ShowAgreement() {
  using enum eUserAgreement_String_EnumType;
  const auto answer = [this](bool agreed) {
    if (agreed) ShowInput(true);
  };
  if (auto* agreement = UserAgreementContentLogic::GetInstance())
    agreement->Show(eEnumType_UserAgreement_Title_Arg1, eEnumType_UserAgreement_Content_1, answer);
}

// --- What the player has written ---

static bool Refuse(int32_t text) {
  ShowNotice(UICommon::GetString(text));
  return false;
}

// How many ideographs a name consists of; 0 when there is anything else in it.
static int CountIdeographs(std::string_view name) {
  int count = 0;
  for (size_t pos = 0; pos < name.size(); count++)
    if (const char32_t letter = NextCodePoint(name, pos); letter < 0x4E00 || letter > 0x9FA5) return 0;
  return count;
}

bool WZ_IdentityCheckLogic::CheckRealName() const {
  const std::string& name = m_ui.Name->Value();
  if (Trim(name).empty()) return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err6);
  if (name.find_first_of("\r\n\t ", 1) != name.npos) return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err7);
  const int length = CountIdeographs(name);
  if (length == 0) return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err8);
  const bool isLawful = Cfg_Data::Instance().IDCardCheckFromServer_CheckName ||
                        (UndueWordConfig::GetInstrance().CheckStringInLow(name, true) &&
                         UndueCharConfig::GetInstrance().CheckCharInLow(name, true));
  if (!isLawful) return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err11);
  return (length >= 2 && length <= 6) || Refuse(eEnumType_WZ_IdentityCheck_Tips_Err9);
}

bool WZ_IdentityCheckLogic::CheckIDCard() const {
  const std::string& number = m_ui.IDCard->Value();
  if (Trim(number).empty()) return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err2);
  if (number.size() != 15 && number.size() != 18) return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err3);
  if (!IdCard::CheckIDCard15(number) && !IdCard::CheckIDCard18(number))
    return Refuse(eEnumType_WZ_IdentityCheck_Tips_Err4);
  return IdCard::GetAgeByIdCard(number, DateTime::Local()) > 17 || Refuse(eEnumType_WZ_IdentityCheck_Tips_Err5);
}

void WZ_IdentityCheckLogic::Submit() {
  if (m_fCheckWaitingTimeLeft > 0) return; // a second answer would begin the creation of a character anew
  if (!CheckRealName() || !CheckIDCard()) return;
  if (!m_ui.btn_Select->Value()) return ShowNotice(UICommon::GetString(eEnumType_WZ_IdentityCheck_Tips_Err1));
  if (!Cfg_Data::Instance().IDCardCheckFromServer) return IDCardCheckResult_Success(false);
  if (!WZ_Net::Send_C_S_Req_IDCardCheck(m_ui.Name->Value(), m_ui.IDCard->Value())) return;
  m_fCheckWaitingTimeLeft = kPatience;
  m_ui.Waiting.SetActive(true);
}

// --- The answer ---

void WZ_IdentityCheckLogic::EndWaiting() {
  m_fCheckWaitingTimeLeft = 0;
  m_ui.Waiting.SetActive(false);
}

void WZ_IdentityCheckLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow() || m_fCheckWaitingTimeLeft <= 0) return;
  m_fCheckWaitingTimeLeft -= time.fDTime;
  if (m_fCheckWaitingTimeLeft <= 0) return EndWaiting();
  const auto seconds = static_cast<int32_t>(std::ceil(m_fCheckWaitingTimeLeft));
  m_ui.Label_Waiting->SetText(UICommon::GetString(eEnumType_WZ_IDCheckWaiting, seconds));
}

void WZ_IdentityCheckLogic::IDCardCheckResult_Success(bool bHavePlayer) {
  if (bHavePlayer) {
    SelectNet::Instance().HavePlayer_SwitchToEnterGame();
    if (auto* select = SelectLogic::GetInstance()) select->EnterWorldAtOnce();
    return;
  }
  SetVisible(false);
  GameLogicManager::GetInstance().SetUIVisable(eUI_Story, true);
}

} // namespace orvane
