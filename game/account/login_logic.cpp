// The way from the opened login window to the request.
#include "game/account/login_logic.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "engine/world/sound_manager.h"
#include "game/account/account_slots.h"
#include "game/account/game_connection.h"
#include "game/account/login_attempt.h"
#include "game/account/login_net.h"
#include "game/account/select_logic.h"
#include "game/account/user_agreement_box.h"
#include "game/core/config.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/data/rw_char_data.h"
#include "game/slots/world_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/ui_texts.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/msg_mgr.h"
#include "net/network_utility.h"
#include "platform/clock.h"
#include "platform/device.h"
#include "platform/input.h"
#include "platform/settings.h"

namespace orvane {

static const char* const kAgreed = "AgreeUserAgreement";
static const char* const kMinorsTipDay = "weichengniantishi"; // day of the month on which the tip was shown

static const float kButtonRest = 5; // seconds until a pressed login button works again

// Remembered choices

void LoginLogic::SaveConfigInfo() { Config::GetInstance().SaveConfig(); }
void LoginLogic::SetDictConfigValue(const std::string& key, const std::string& value) {
  Config::GetInstance().SetValue(key, value);
}
std::string LoginLogic::GetDictConfigValue(const std::string& key) { return Config::GetInstance().GetValue(key); }

static int32_t RememberedNumber(const std::string& key, int32_t otherwise) {
  return ParseNumber<int32_t>(LoginLogic::GetDictConfigValue(key)).value_or(otherwise);
}

void LoginLogic::SetSelectPlayerIndex(int32_t index) { SetDictConfigValue("SelectPlayerIndex", std::to_string(index)); }

bool LoginLogic::AgreeUserAgreement() {
  const bool agreed = Settings::GetInstance().GetInt(kAgreed) != 0;
  if (agreed) AccountSlots::Get().doAllInitCallBack();
  return agreed;
}

void LoginLogic::SetAgreeUserAgreement(bool agree) {
  Settings::GetInstance().SetInt(kAgreed, agree);
  if (agree) AccountSlots::Get().doAllInitCallBack();
}

void LoginLogic::SetAccountInfoID(const std::string& name) {
  m_stAccount.szID = name;
  if (!TapTapLogin) SetDictConfigValue("AccountName", name);
  GameMain::GetInstance().CallBackOnTestInUserInfo(name);
}

void LoginLogic::SetAccountInfoPwd(const std::string& password) {
  m_stAccount.szPwd = password;
  if (!TapTapLogin) SetDictConfigValue("AccountPassWord", password);
}

void LoginLogic::SetAccountInfo(const std::string& name, const std::string& password) {
  TapTapLogin = false;
  SetAccountInfoID(name);
  SetAccountInfoPwd(password);
  m_bIsShowRegister = true;
  SetCurShowLoginUI(eShow_Login);
}

void LoginLogic::SetServerName(const std::string& name) {
  m_strServerName = name;
  SetDictConfigValue("ServerName", name);
}

void LoginLogic::SetLastServerID() {
  SetDictConfigValue("LastServerID", std::to_string(m_nServerID));
  SaveConfigInfo();
}

// Opening the window

void LoginLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  if (!bShow) return;
  if (GlobleConfig::LocalVersion) return CreateLocalPlayer();
  LoginAttempt::GetInstance().End();
  OnLogin();
}

// Nobody is there to log in with. The hero stands there instead, until a tap brings him back into the world.
void LoginLogic::CreateLocalPlayer() {
  m_ui.panel_login.SetActive(false);
  m_ui.panel_selectserver.SetActive(false);
  m_ui.btn_minortips.SetActive(false);
  m_ui.Label_Version->SetText(Device::GetInstance().m_applicationVersion);
  m_ui.Panel_LocalPlayer.SetActive(true);
  m_ui.Figure_LocalPlayer->Show(BodyOfPlayer(GameMain::GetInstance().ChangeLandInfo().m_iProfessional));
}

void LoginLogic::OnLogin() {
  Init();
  const bool returning = !GetDictConfigValue("AccountName").empty() || GlobleConfig::IsDebugMoney();
  if (returning) return CheckReqServerData();
  if (auto* agreement = UserAgreementBoxLogic::GetInstance()) agreement->Show([this] { CheckReqServerData(); });
}

void LoginLogic::Init() {
  if (!m_bIsInited) {
    m_bIsInited = true;
    LoadSettings();
    InitServerList();
    SetCurServerInfo(m_strServerName);
    ConnectServer(m_strServerName);
    if (m_nServerID < 1) DefaultServerData();
    SMsg_C_S_Req_ServerInfo();
    const ServerListXML& servers = ServerListXML::Instance();
    m_nCurSelIndex = servers.GetSeverIndexbyName(m_strServerName);
    if (m_nCurSelIndex < 0) m_nCurSelIndex = servers.GetNewServer();
    m_ui.panel_selectserver.SetActive(false);
  }
  SetEnterOKBtnEnable(true);
  LogicCommon::Instance().PlayFrontBgSound(true, eRC_SoundNone);
  m_ui.Label_Version->SetText(Device::GetInstance().m_applicationVersion);
}

void LoginLogic::LoadSettings() {
  m_strServerName = GetDictConfigValue("ServerName");
  if (auto* select = SelectLogic::GetInstance()) select->SetCurSelIndex(RememberedNumber("SelectPlayerIndex", 0));
  szFirstAccountID = GetDictConfigValue("AccountName");
  SetAccountInfoID(szFirstAccountID);
  SetAccountInfoPwd(GetDictConfigValue("AccountPassWord"));
  m_nLastServerID = RememberedNumber("LastServerID", 1);
  SetDictConfigValue("LastServerID", std::to_string(m_nLastServerID));
  if (szFirstAccountID.empty()) {
    SetAgreeUserAgreement(false);
    RWCharData::Instance().SetAsideUnowned();
  }

  TapTapLogin = GetDictConfigValue("LastLoginType") == "taptap";
  const std::string nickName = GetDictConfigValue("TapNickName");
  if (!nickName.empty()) AccountSlots::Get().TapInfo.NickName = nickName;

  const std::pair<const char*, std::function<void(bool)>> switches[] = {
      {"CloseBgMusic", [](bool on) { SoundManager::GetInstance().SetCloseBgMusic(on); }},
      {"CloseSoundEffect", [](bool on) { SoundManager::GetInstance().SetCloseSoundEffect(on); }},
      {"SellEquipQuality1", [](bool on) { GlobleConfig::SellEquipQuality1 = on; }},
      {"SellEquipQuality2", [](bool on) { GlobleConfig::SellEquipQuality2 = on; }},
      {"SellEquipQuality3", [](bool on) { GlobleConfig::SellEquipQuality3 = on; }},
      {"SellEquipQuality4", [](bool on) { GlobleConfig::SellEquipQuality4 = on; }},
      {"CloseChat", [](bool on) { GlobleConfig::CloseChat = on; }},
  };
  for (const auto& [key, apply] : switches) {
    const std::string value = ToLower(GetDictConfigValue(key));
    if (value == "true" || value == "false") apply(value == "true");
  }
}

// The last one that is marked as the default, else the one with the highest id.
void LoginLogic::DefaultServerData() {
  const ServerInfo* server = ServerListXML::Instance().GetServerInfo(0);
  for (const ServerInfo& entry : ServerListXML::Instance().GetServerList())
    if (entry.bDefaultSelect && entry.nServerID != 0) server = &entry;
  m_nServerID = server ? server->nServerID : 0;
  SetServerName(server ? server->strServerName : "");
}

void LoginLogic::CheckReqServerData() {
  const int32_t count = ServerListXML::Instance().GetNodeCount();
  if (count > 0) OnListSpriteClick(m_nCurSelIndex >= 0 && m_nCurSelIndex < count ? m_nCurSelIndex : 0);
  CheckMinorsTip();
}

// Other notices may take the place of the tip, so it is the box that UpdateUI waits for and not its answer.
void LoginLogic::CheckMinorsTip() {
  const int32_t today = Clock::GetInstance().Date().day;
  const auto remember = [today] { Settings::GetInstance().SetInt(kMinorsTipDay, today); };
  m_bWaitMinorsTip = true;
  if (Settings::GetInstance().GetInt(kMinorsTipDay) != today)
    ShowNotice(UICommon::GetString(eEnumType_WZ_WeiChengNianTiShi), remember);
}

// Logging in

bool LoginLogic::RefuseWithoutUpdate() {
  if (m_bUpdate) ShowNotice(UICommon::GetString(eEnumType_GengXin), [this] { SetEnterOKBtnEnable(true); });
  return m_bUpdate;
}

bool LoginLogic::RefuseWithoutAccount() {
  const bool empty = m_ui.usename->Value().empty() || m_ui.password->Value().empty();
  auto* box = MessageBoxLogic::GetInstance();
  if (empty && box) box->Show(UICommon::GetString(eEnumType_Prompt), UICommon::GetString(eEnumType_EnterUsePass));
  return empty;
}

static bool RefuseWithoutConsent() {
  const bool agreed = LoginLogic::AgreeUserAgreement();
  if (!agreed)
    ShowNotice(CUserAgreement_StringTable::GetString(
        eUserAgreement_String_EnumType::eEnumType_UserAgreement_NeedReadAndAgree));
  return !agreed;
}

void LoginLogic::btn_login_okOnButtonClick() {
  if (NetworkUtility::IsClosed(0)) {
    LoginAttempt::GetInstance().End();
    MsgMgr::GetInstance().CloseNetwork();
  }
  SetDictConfigValue("LastLoginType", "NotTapTap");
  if (RefuseWithoutConsent()) return;
  LogicCommon::Instance().Info("kaishiyouxi");
  if (RefuseWithoutUpdate() || RefuseWithoutAccount()) return;
  LastLoginClickTime = Clock::GetInstance().RealTime();
  LoginToChosenServer();
}

void LoginLogic::LoginToChosenServer() {
  if (!ServerListXML::Instance().GetNode(m_strServerName)) return ShowNotice(UICommon::GetString(eEnumType_IPIsNull));
  SetEnterOKBtnEnable(false);
  ConnectServer(m_strServerName);
}

void LoginLogic::ConnectServer(const std::string& name) {
  const ServerInfo* server = ServerListXML::Instance().GetNode(name);
  if (!server) return;
  m_nServerID = server->nServerID;
  SetServerName(server->strServerName);
  CCfg::Instance().SetLoginData(server->strServerIP, server->nServerPort, server->strBackIP, server->nBackPort);
  SaveConfigInfo();
  if (Device::GetInstance().m_reachability != Reachability::None) OnLoginOKBtnClick();
}

void LoginLogic::OnLoginOKBtnClick() {
  if (!m_ui.usename || !m_ui.password) return;
  const bool again = GameMain::GetInstance().IsReSelect();
  const SAccountInfo account = again ? m_stAccount : SAccountInfo{m_ui.usename->Value(), m_ui.password->Value()};
  if (!account.szID.empty() && !account.szPwd.empty()) TryLoginNew(account.szID, account.szPwd);
}

void LoginLogic::TryLoginNew(const std::string& name, const std::string& password) {
  SetEnterOKBtnEnable(false);
  if (name.size() > kLongestCredential || password.size() > kLongestCredential) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_EnterUsePass));
    return SetEnterOKBtnEnable(true);
  }
  SetAccountInfoID(name);
  SetAccountInfoPwd(password);
  SaveConfigInfo();
  LoginAttempt::GetInstance().Start(name, password);
}

void LoginLogic::SMsg_C_S_Req_ServerInfo() {
  MsgMgr::GetInstance().ConnectServer(true, false);
  LoginNet::ReqServerInfo();
}

void LoginLogic::OnReLogin() {
  if (GetUI()) ConnectServer(m_strServerName);
}

static void EnterAlone() {
  const bool taps = Input::GetInstance().Pressed(Key::MouseLeft);
  if (taps && GameMain::GetInstance().GetGameState() == eGameState::eLogin) WorldSlots::Get().enterAlone();
}

void LoginLogic::UpdateUI(const FrameTime& time) {
  if (GlobleConfig::LocalVersion) return EnterAlone();
  GameConnection::GetInstance().Update();
  if (GameMain::GetInstance().GetGameState() != eGameState::eLogin) return;
  auto* box = MessageBoxLogic::GetInstance();
  if (m_bWaitMinorsTip && !(box && box->IsShow())) {
    m_bWaitMinorsTip = false;
    ShowLoginUI();
  }
  if (time.fTime - LastLoginClickTime > kButtonRest) {
    SetEnterOKBtnEnable(true);
    SetTapTapEnterOKBtnEnable(true);
    LastLoginClickTime = time.fTime;
  }
  const LoginAttempt::Outcome outcome = LoginAttempt::GetInstance().Update();
  if (outcome == LoginAttempt::UnderWay) return;
  if (outcome == LoginAttempt::Silent) return MessageTipsLogic::Toast("服务器没有回应，仍在尝试连接");
  if (outcome == LoginAttempt::Unanswered && box) box->SetVisible(false);
  MessageTipsLogic::Toast(UICommon::GetString(eEnumType_TimeLongConnectFailed));
}

// A newer client

void LoginLogic::OnUpdateNotice(bool bMust, bool bRecommended, const std::string& url, const std::string& text) {
  m_bUpdate = bMust;
  m_bForceUpdate = bRecommended;
  m_strMustUpdateURL = url;
  m_strUpdateText = text;
  if (bMust || bRecommended) MustUpdate();
}

void LoginLogic::MustUpdate() {
  auto* box = MessageBoxLogic::GetInstance();
  if (!box) return;
  std::string text = UICommon::GetString(eEnumType_GengXin);
  if (!m_strUpdateText.empty()) text += "\n" + m_strUpdateText;
  box->Show(
      UICommon::GetString(eEnumType_WarmAlarm), text, [this](bool yes) { AnswerUpdate(yes); },
      m_bUpdate ? eTypeConfirm : eTypeYesNo, true, true);
}

// The box stays open, so that nobody gets past it, and takes the next answer too.
void LoginLogic::AnswerUpdate(bool yes) {
  auto* box = MessageBoxLogic::GetInstance();
  if (!yes) return box->ClearEnable();
  box->SetMessageBoxClickCallBack([this](bool next) { AnswerUpdate(next); });
  const auto& update = AccountSlots::Get().m_OnTapTapUpdateCallBack;
  if (update)
    update("", m_bForceUpdate, m_strMustUpdateURL);
  else if (!m_strMustUpdateURL.empty())
    Device::GetInstance().OpenUrl(m_strMustUpdateURL);
}

// The platform's account

void LoginLogic::OnTapTapLoginClick() {
  if (RefuseWithoutConsent()) return;
  TapTapLogin = true;
  SetTapTapEnterOKBtnEnable(false);
  LastLoginClickTime = Clock::GetInstance().RealTime();
  if (AccountSlots::Get().m_TapTapLoginCallback) AccountSlots::Get().m_TapTapLoginCallback();
}

void LoginLogic::OnTapTapLogined() {
  const TapUseInfo& account = AccountSlots::Get().TapInfo;
  m_ui.usename->SetValue(account.Account);
  m_ui.password->SetValue(account.pswd);
  btn_login_okOnButtonClick();
  SetDictConfigValue("LastLoginType", "taptap");
  SetDictConfigValue("TapNickName", account.NickName);
  SelectLoginType(true);
}

void LoginLogic::On_login_Tap_Switch() {
  TapTapLogin = false;
  SelectLoginType(false);
  AccountSlots::Get().m_TapTapLoginOutCallback();
  const std::string name = GetDictConfigValue("AccountName"), password = GetDictConfigValue("AccountPassWord");
  if (name.empty() || password.empty()) return;
  m_stAccount = {name, password};
  m_ui.usename->SetValue(name);
  m_ui.password->SetValue(password);
}

} // namespace orvane
