// The watch over the game channel: it finds the connection lost, logs in again by itself, and keeps an idle one alive.
#include "game/core/game_main.h"

#include "engine/config/globle_config.h"
#include "game/slots/battle_slots.h"
#include "game/slots/login_slots.h"
#include "game/slots/screen_slots.h"
#include "game/slots/world_slots.h"
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/msg_mgr_instance.h"
#include "net/network_utility.h"
#include "net/on_message.h"
#include "net/unmanaged_helper.h"
#include "platform/device.h"

namespace orvane {

// Milliseconds
static const int64_t kBetweenAttempts = 3000;
static const int64_t kBeforeSecondStep = 2000;
static const int64_t kGiveUp = 30000;
static const float kPingInterval = 5; // seconds
static const float kPingPatience = 4;

static bool InWorld(eGameState state) { return state == eGameState::eGame || state == eGameState::eProbe; }
static bool ChoosingCharacter(eGameState state) { return state == eGameState::eSelect || state == eGameState::eCreate; }

static bool IsNetworkDown() {
  return Device::GetInstance().m_reachability == Reachability::None || !NetworkUtility::IsConnected(0);
}

bool GameMain::WatchConnection(const FrameTime& time) {
  const int64_t now = UnManagedHelper::Fq_TimeGetTime();
  const bool watched = InWorld(m_eGameState) || ChoosingCharacter(m_eGameState) || m_eGameState == eGameState::eLoading;
  if (!IsNetworkDown())
    NetWork_Ping(time);
  else if (watched && !MsgMgr::GetInstance().IsConnecting() && !Reconnect(now)) // a channel being moved is not lost
    return false;
  SecondStep(now);
  if (watched) GiveUpHangingConnection(now);
  return true;
}

// One look at a lost connection. False when there is nothing to do but to wait.
bool GameMain::Reconnect(int64_t now) {
  if (m_bIsSendReLoginMsg) bCanConnect = false; // lost again before the second step, which would lead nowhere
  if (m_bIsSendReLoginMsg && now - dwReLoginMsgSend < kBetweenAttempts) return false;
  m_bIsSendReLoginMsg = false;
  SetReLogining(false);

  if (ChoosingCharacter(m_eGameState)) {
    // The mark stays until the characters have come again. A login that is cut before then starts over.
    const bool underWay = m_bIsReSelect && (bCanConnect || now - dwReLoginTime < kBetweenAttempts);
    if (underWay) return true;
    m_bIsReSelect = bCanConnect = true;
    dwReLoginTime = now;
    return true;
  }

  if (m_bStartConnectLogin && now - m_dwStartConnectLoginTime < kBetweenAttempts) return false;
  m_bStartConnectLogin = true;
  m_dwStartConnectLoginTime = now;
  if (MsgMgr::GetInstance().ConnectServer(false, false)) SetConnectServerData();
  return true;
}

void GameMain::SetConnectServerData() {
  m_bStartConnectLogin = false;
  if (m_bIsSendReLoginMsg) return;
  m_bIsSendReLoginMsg = bCanConnect = true;
  dwReLoginTime = dwReLoginMsgSend = UnManagedHelper::Fq_TimeGetTime();
}

void GameMain::SecondStep(int64_t now) {
  if (!bCanConnect || now - dwReLoginTime < kBeforeSecondStep) return;
  bCanConnect = false;
  dwReLoginTime = now;
  m_bIsReSelect ? LoginSlots::Get().loginAgain() : LoginSlots::Get().connectGateAgain();
}

// Closing the channel lets the next frame find it lost, which starts everything anew.
void GameMain::GiveUpHangingConnection(int64_t now) {
  MsgMgr& channel = MsgMgr::GetInstance();
  if (!channel.IsConnecting())
    m_lnConnectingSince = 0;
  else if (m_lnConnectingSince == 0)
    m_lnConnectingSince = now;
  const bool neverUp = m_lnConnectingSince != 0 && now - m_lnConnectingSince >= kGiveUp;
  const bool comesBack =
      InWorld(m_eGameState) ? m_bIsSendReLoginMsg || IsReLogining() : ChoosingCharacter(m_eGameState) && m_bIsReSelect;
  const bool neverBack = comesBack && now - dwReLoginTime >= kGiveUp;
  if (!neverUp && !neverBack) return;
  channel.StopConnecting();
  channel.CloseNetwork();
  m_lnConnectingSince = 0;
  dwReLoginTime = now;
}

void GameMain::ForgetReconnect() {
  m_bIsSendReLoginMsg = m_bIsReSelect = bCanConnect = m_bStartConnectLogin = m_answersPings = false;
  SetReLogining(false);
}

void GameMain::NetWork_Ping(const FrameTime& time) {
  if (m_eGameState != eGameState::eCreate && !InWorld(m_eGameState)) return;
  if (time.fTime - m_fTime_SendPingMsg < kPingInterval) return;
  m_fTime_SendPingMsg = time.fTime;
  auto msg = NetworkUtility::CreateMsg<MsgPing>();
  if (!msg) return;
  msg->m_nTime = UnManagedHelper::rand(1000) + 1;
  MsgMgr::InsertMsg(std::move(msg));
  if (!m_unansweredSince) m_unansweredSince = time.fTime;
}

// A server may hang though its machine still acknowledges all that is sent. Whatever comes from it is a sign of life.
// One that has never sent a ping back need not do so when it is well.
void GameMain::WatchServer(const FrameTime& time, bool received) {
  if (received || !NetworkUtility::IsConnected(0)) m_unansweredSince.reset();
  m_isServerSilent =
      m_answersPings && m_unansweredSince && time.fTime - *m_unansweredSince >= kPingPatience && InWorld(m_eGameState);
}

void InstallPingReplies() {
  OnMessage<MsgPing>([](const auto&) { GameMain::GetInstance().NotePing(); });
}

void GameMain::ReLoginClearUI() {
  BattleSlots::Get().leave();
  ScreenSlots::Get().closeTransientWindows();
}

void GameMain::ExitGameCallBack() {
  WorldSlots::Get().leave();
  MsgMgrInstance::GetInstance().LeaveSession();
  if (!GlobleConfig::LocalVersion) LoginSlots::Get().requestServerInfo();
  SwitchGameState(eGameState::eLogin);
  if (GlobleConfig::LocalVersion) LoginSlots::Get().showAlone();
}

} // namespace orvane
