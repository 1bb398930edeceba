// Requests to the login server, and its replies.
#include "game/account/login_net.h"

#include "engine/core/debug_custom.h"
#include "engine/patcher/application_config.h"
#include "game/account/account_session.h"
#include "game/account/account_slots.h"
#include "game/account/login_attempt.h"
#include "game/account/login_logic.h"
#include "game/account/select_net.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/slots/login_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "net/messages/login.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "net/msg_mgr_instance.h"
#include "net/on_message.h"
#include "net/send_request.h"
#include "net/unmanaged_helper.h"
#include "platform/device.h"

#include <algorithm>

namespace orvane {

static const int64_t kAfterRightCheck = 100; // milliseconds that the server takes to know the name

static int32_t VersionNumber() { return MsgMgrInstance::ParseVersion(Device::GetInstance().m_applicationVersion); }

// What both login requests say of this client.
template <class T> static void Introduce(T& msg) {
  const ApplicationConfig& version = ApplicationConfig::Instance();
  const LoginLogic* login = LoginLogic::GetInstance();
  msg.m_sMsgHead.m_nServerID = login ? login->ServerID() : 0;
  msg.dwGameVerSion = {version.GetMajorVersion(), version.GetMinorVersion(), version.GetBuildVersion(),
                       version.GetRevisionVersion()};
  msg.szGameVersion = version.GetFullVersion();
  MsgCheckPlayerEnterWorld& check = msg.checkplayer;
  check.nNum = UnManagedHelper::rand(2, MsgCheckPlayerEnterWorld::kMaxNum);
  check.nInstead = UnManagedHelper::rand(2, check.nNum);
  check.AddResult(check.nNum, check.nInstead);
}

void LoginNet::ReqLoginNew(const std::string& name, const std::string& password) {
  DebugCustom::Log("ReqLoginNew");
  if (name.empty() || password.empty()) return;
  SendRequest<MsgRightCheck2>([&](auto& msg) {
    Introduce(msg);
    msg.szUserName = name;
  });
  auto msg = NetworkUtility::CreateMsg<MsgLogin3>();
  if (!msg) return;
  Introduce(*msg);
  msg->szUserName = name;
  msg->szPassword = password;
  msg->stModelID = static_cast<int16_t>(VersionNumber());
  msg->checkkey = msg->m_szMac = LogicCommon::Instance().GetIDFA();
  msg->m_szBundleId = LogicCommon::Instance().GetBundleID();
  msg->szCountry = AccountSlots::Get().regionCode();
  msg->bReLogin = GameMain::GetInstance().IsReSelect();
  // Back to a game that goes on, the login comes before anything that waits.
  if (msg->bReLogin)
    NetworkUtility::SendMessage(*msg, 0);
  else
    MsgMgr::InsertMsg(std::move(msg), 0, kAfterRightCheck);
}

// However often it was asked while no server was there: one answer is enough.
void LoginNet::ReqServerInfo() {
  auto msg = NetworkUtility::CreateMsg<Msg_C_S_Req_ServerInfo>();
  if (!msg) return;
  msg->m_szGameName = Device::GetInstance().m_applicationId;
  msg->m_nVersion = VersionNumber();
  MsgMgrInstance::GetInstance().InsertMsg(std::move(msg), true, 0);
}

void LoginNet::Send_MsgSendIDFA(const std::string& name) {
  SendRequest<MsgSendIDFAEx>([&](auto& msg) {
    msg.szUserName = name;
    msg.szIDFA = LogicCommon::Instance().GetIDFA();
    msg.szGameName = LogicCommon::Instance().GetBundleID();
    msg.nVersion = VersionNumber();
  });
}

void LoginNet::ReqLogin_Plat(const std::string& code, const std::string&, bool reLogin) {
  const LoginLogic* login = LoginLogic::GetInstance();
  if (login && (!code.empty() || reLogin))
    LoginAttempt::GetInstance().Start(login->GetAccountID(), login->GetAccountPwd());
}

void LoginNet::ReqTapCert(const std::string& text) {
  SendRequest<Msg_C_S_Req_TapCert>([&](auto& msg) { msg.szData = text; });
}

// Replies

static std::string RefusalText(int16_t code) {
  static constexpr struct {
    int16_t code;
    eString_client_EnumType text;
  } texts[] = {
      {MsgAckLogin::error_invaliduserorpass, eEnumType_UserPassError},
      {MsgAckLogin::error_invalidversion, eEnumType_VersionError},
      {MsgAckLogin::ret_invalidusername, eEnumType_UserError},
      {MsgAckLogin::ret_invalidpassword, eEnumType_PasswordError},
      {MsgAckLogin::ret_alreadyaloginthisaccount, eEnumType_UseOnline},
      {MsgAckLogin::ret_loginfail, eEnumType_UsePassError_1},
      {MsgAckLogin::ret_MakeTime_TooEarly, eEnumType_Fail_ActiveEarly},
      {MsgAckLogin::ret_kill_members, eEnumType_FengHao},
      {MsgAckLogin::ret_Del_Account, eEnumType_DeleteAccount_Tips_3},
  };
  const auto found = std::ranges::find_if(texts, [code](const auto& entry) { return entry.code == code; });
  const LoginLogic* login = LoginLogic::GetInstance();
  return UICommon::GetString(found == std::end(texts) ? eEnumType_UnKnown : found->text,
                             GameLogicManager::GetInstance().GroupNubmer, login ? login->GetAccountID() : "");
}

static void OnMsgAckLogin(const MsgAckLogin& msg) {
  GameMain& game = GameMain::GetInstance();
  LoginAttempt::GetInstance().End();
  if (msg.stErrorCode == MsgAckLogin::ret_succ) {
    if (auto* box = MessageBoxLogic::GetInstance()) box->SetVisible(false);
    AccountSession::GetInstance().AccountID = msg.dwAccountID;
    AccountSession::GetInstance().SessionKey = msg.dwSessionKey;
    if (game.GetGameState() == eGameState::eGame || game.IsReSelect()) return;
    SelectNet::Instance().IsFirstLoad = false; // he may have left a creation half-way
    return game.SwitchGameState(eGameState::eSelect);
  }
  if (msg.stErrorCode == MsgAckLogin::ret_DATA_NOT && game.IsReLogining()) { // a server that has started since
    game.ExitGameCallBack();
    return LoginSlots::Get().loginAgain();
  }
  if (msg.stErrorCode == MsgAckLogin::error_invalidversion || game.IsReSelect())
    game.SwitchGameState(eGameState::eLogin);
  // Somebody logs in with it elsewhere. Left in the world, the client would go on asking for its place.
  if (game.GetGameState() > eGameState::eCreate) game.ExitGameCallBack();
  ShowNotice(RefusalText(msg.stErrorCode), [] {
    if (auto* login = LoginLogic::GetInstance()) login->SetEnterOKBtnEnable(true);
  });
}

static void OnMsgAckUpDate(const Msg_S_C_Update& msg) {
  if (auto* login = LoginLogic::GetInstance())
    login->OnUpdateNotice(msg.m_bUpdate, msg.bRecomUpdate, msg.szURL, msg.szText);
}

void InstallLoginReplies() {
  OnMessage<Msg_S_C_Control_CDCode>(
      [](const auto& msg) { LogicCommon::Instance().OnEdition(LogicCommon::CDCode, msg.stWorkType); });
  OnMessage<Msg_S_C_Control_CDCodeEx>(
      [](const auto& msg) { LogicCommon::Instance().OnEdition(LogicCommon::CDCodeEx, msg.stWorkType); });
  OnMessage<Msg_S_C_Control_CDCodeEx1>([](const auto& msg) {
    LogicCommon::Instance().OnEdition(LogicCommon::CDCodeEx1, msg.stWorkType, msg.stOpenResServer == 1);
  });
  OnMessage<MsgAckLogin>(OnMsgAckLogin);
  OnMessage<MsgAckLogin2>(OnMsgAckLogin);
  OnMessage<Msg_S_C_Update>(OnMsgAckUpDate);
  OnMessage<Msg_S_C_Control_ModelEX>(
      [](const auto& msg) { LoginNet::OnMsgAckControl_ModelEx(msg.m_control.m_nIndex, msg.m_control.m_szPerate); });
  OnMessage<Msg_S_C_Ack_TapCert>([](const auto&) {});
}

} // namespace orvane
