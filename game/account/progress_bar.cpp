// The cover over a lost connection.
#include "game/account/progress_bar.h"

#include "engine/core/debug_custom.h"
#include "game/account/account_session.h"
#include "game/account/select_net.h"
#include "game/core/game_main.h"
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/network_utility.h"

namespace orvane {

void ProgressBarLogic::InitData() { m_ProgressBarData = GetRootObj()->GetOrAddComponent<ProgressBarData>(); }

void ProgressBarLogic::StartConnectToGate(Routine routine) {
  if (m_ProgressBarData) m_ProgressBarData->StartRoutine(std::move(routine));
}

static Routine StartReLoginOperate() {
  co_await NextFrame();
  auto msg = NetworkUtility::CreateMsg<MsgReLogin>();
  if (!msg) co_return;
  msg->m_strMD5 = SelectNet::Instance().StrPlayerMD5();
  msg->nAccountID = AccountSession::GetInstance().AccountID;
  if (MsgMgr::InsertMsg(std::move(msg))) {
    DebugCustom::Log("SendMessage Success. [MSG_C_S_RE_LOGIN]");
    GameMain::GetInstance().SetReLogining(true);
  } else {
    DebugCustom::LogError("SendMessage Fail. [MSG_C_S_RE_LOGIN]");
  }
}

void ProgressBarLogic::StartReLogin() { StartConnectToGate(StartReLoginOperate()); }

void ProgressBarLogic::SetVisible(bool bShow) {
  if (bShow) return;
  m_bNotReLongin = false;
  SetReloginVisbale(false);
}

void ProgressBarLogic::SetReloginVisbale(bool bShow) {
  if (SceneObject* panel = m_ui.Panel_ReLogin.Get(); panel && panel->ActiveSelf() != bShow) panel->SetActive(bShow);
}

void ProgressBarLogic::UpdateUI(const FrameTime&) {
  const GameMain& game = GameMain::GetInstance();
  switch (game.GetGameState()) {
  case eGameState::eSelect:
  case eGameState::eCreate:
  case eGameState::eLoading:
  case eGameState::eGame:
  case eGameState::eProbe: break;
  default: return;
  }
  SetReloginVisbale(game.IsReLogining() || game.IsSendReLoginMsg() || game.IsReSelect() ||
                    !NetworkUtility::IsConnected(0));
}

} // namespace orvane
