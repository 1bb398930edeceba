// The window of a loading map.
#include "game/ui/common/loading_map.h"

#include "game/core/game_main.h"
#include "game/slots/world_slots.h"
#include "game/tables/start_tables.h"
#include "game/ui/message_tips.h"
#include "platform/random.h"

#include <cstdio>
#include <utility>

namespace orvane {

void LoadingMapLogic::InitData() { m_strLoadingTips = CLoadingTipsTable::GetTips(); }

// Nobody clears the flag on a map of battles or when the player is sent back to the login, but the state of the game
// tells that nothing loads any more.
static bool MapLoads() {
  const GameMain& game = GameMain::GetInstance();
  return game.IsLoginingMap() && game.GetGameState() == eGameState::eLoading;
}

void LoadingMapLogic::SetVisible(bool bVisable) {
  m_waited = 0;
  bNeedCloseUI = !bVisable && IsShow() && (MapLoads() || !WorldSlots::Get().isViewComplete());
  if (bNeedCloseUI) return;
  if (!bVisable) return Hide();
  Logic::SetVisible(true);
  SetTipsInfo();
}

void LoadingMapLogic::Hide() {
  bNeedCloseUI = false;
  Logic::SetVisible(false);
  SetLoadingInfo("", 0, true);
  m_isStart = false;
  WorldSlots::Get().mapShown();
}

// Without that the map stays empty.
void LoadingMapLogic::CheckSilence(float seconds) {
  constexpr float kPatience = 8;
  const GameMain& game = GameMain::GetInstance();
  const bool isThere = game.GetGameState() == eGameState::eGame || game.GetGameState() == eGameState::eProbe;
  m_silence = game.IsLoginingMap() && isThere ? m_silence + seconds : 0;
  if (m_silence < kPatience) return;
  m_silence = 0;
  MessageTipsLogic::Toast("服务器没有回应，请稍候");
  WorldSlots::Get().askForMap();
}

void LoadingMapLogic::UpdateUI(const FrameTime& time) {
  CheckSilence(time.fDTime);
  constexpr float kTipTime = 3;
  constexpr float kLongestWait = 5; // something may never come
  if (bNeedCloseUI && !MapLoads()) {
    m_waited += time.fDTime;
    if (m_waited > kLongestWait || WorldSlots::Get().isViewComplete()) Hide();
  }
  if (!m_isStart || !m_ui.tips) return;
  m_currentTime += time.fDTime;
  if (m_currentTime <= kTipTime) return;
  m_currentTime = 0;
  const auto count = static_cast<int32_t>(m_strLoadingTips.size());
  m_ui.tips->SetText(count ? m_strLoadingTips[static_cast<size_t>(Random::Range(0, count))] : "");
}

void LoadingMapLogic::SetLoadingInfo(std::string_view text, float val, bool bRest) {
  char percent[32];
  std::snprintf(percent, sizeof percent, "%.2f%%", static_cast<double>(val) * 100);
  m_ui.Slider->SetValue(1);
  m_ui.pb_val->SetText(bRest ? std::string() : std::string(text) + percent);
}

void LoadingMapLogic::SetLoadingInfo(std::string_view name) { m_ui.tips->SetText(name); }

} // namespace orvane
