// The cover over a lost connection, and the notice over one that brings nothing.
#include "game/account/progress_bar.h"

#include "engine/config/globle_config.h"
#include "game/core/game_main.h"
#include "net/network_utility.h"

namespace orvane {

void ProgressBarLogic::SetVisible(bool bShow) {
  if (bShow) return;
  SetReloginVisbale(false);
  m_ui.Panel_Silent.SetActive(false);
}

void ProgressBarLogic::SetReloginVisbale(bool bShow) {
  if (SceneObject* panel = m_ui.Panel_ReLogin.Get(); panel && panel->ActiveSelf() != bShow) panel->SetActive(bShow);
}

void ProgressBarLogic::UpdateUI(const FrameTime&) {
  if (GlobleConfig::LocalVersion) return; // there is nothing to lose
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
  m_ui.Panel_Silent.SetActive(game.IsServerSilent());
}

} // namespace orvane
