// Connects, sends, and waits for so long.
#include "game/account/login_attempt.h"

#include "game/account/account_session.h"
#include "game/account/login_net.h"
#include "net/msg_mgr.h"
#include "net/network_utility.h"
#include "net/unmanaged_helper.h"

namespace orvane {

static const int64_t kStartTime = 15000; // milliseconds of the client's start in which a closed channel is no news
static const int64_t kPatience = 15000, kLongestAttempt = 60000;

LoginAttempt::LoginAttempt() : m_dwLoginTime(UnManagedHelper::Fq_TimeGetTime()) {}

void LoginAttempt::Start(const std::string& name, const std::string& password) {
  const bool isSame = m_tmStartLogin > 0 && name == m_name && password == m_password;
  m_name = name;
  m_password = password;
  AccountSession::GetInstance().UseName = name;
  MsgMgr& channel = MsgMgr::GetInstance();
  if (channel.IsLoginWaiting() && !NetworkUtility::IsClosed(0)) return;
  if (!isSame) { // else the player has only pressed once more
    m_tmStartLogin = UnManagedHelper::Fq_TimeGetTime();
    m_toldSilence = false;
  }
  if (NetworkUtility::IsConnected(0)) return ConnectServerSucc();
  channel.ConnectServer(true, false);
  channel.SetNeedConnectLogin();
}

void LoginAttempt::ConnectServerSucc() {
  LoginNet::ReqLoginNew(m_name, m_password);
  LoginNet::Send_MsgSendIDFA(m_name);
}

LoginAttempt::Outcome LoginAttempt::Update() {
  if (m_tmStartLogin < 1) return UnderWay;
  const int64_t now = UnManagedHelper::Fq_TimeGetTime();
  const bool late = now - m_tmStartLogin > kLongestAttempt;
  if (!late && !(NetworkUtility::IsClosed(0) && now - m_dwLoginTime > kStartTime)) {
    const bool isNews = !m_toldSilence && now - m_tmStartLogin > kPatience;
    m_toldSilence |= isNews;
    return isNews ? Silent : UnderWay;
  }
  End();
  MsgMgr::GetInstance().CloseNetwork();
  return late ? Unanswered : Unreachable;
}

} // namespace orvane
