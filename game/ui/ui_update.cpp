// When windows are redrawn, and the waiting overlay.
#include "game/ui/ui_update.h"

#include "game/core/game_main.h"
#include "game/data/server_time.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/slots/screen_slots.h"
#include "game/ui/answer_wait.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/message_box.h"
#include "game/ui/window_ids/waiting.h"
#include "game/ui/window_table.h"
#include "platform/clock.h"
#include "platform/save_trouble.h"
#include "platform/scene.h"
#include "platform/single_instance.h"

#include <utility>

namespace orvane {

UIUpdate& UIUpdate::Instance() { return SingleInstance<UIUpdate>(); }
UIUpdate::UIUpdate() : m_lLastSaveTime(Clock::GetInstance().Milliseconds()) {}

// The later windows come first, since the main menu sums up what its tabs have found. An error in one of them leaves
// the others their turn.
static void ForWindows(bool onlyShown, void (Logic::*call)()) {
  for (size_t i = kWindowTable.size(); i-- > 0;) {
    Logic* logic = FindLogic(kWindowTable[i].id);
    if (logic && (!onlyShown || logic->IsShow())) Guarded(kWindowTable[i].rootName, [&] { (logic->*call)(); });
  }
}

static bool CanWait() {
  const eGameState state = GameMain::GetInstance().GetGameState();
  return state == eGameState::eGame || state == eGameState::eSelect;
}

void UIUpdate::ShowWait(bool bShow) {
  if (bShow == m_bShowWait || (bShow && !CanWait())) return;
  m_bShowWait = bShow;
  m_fSendTime = 0;
}

// As soon as no other box is open: a guest's account ends with this run. Other boxes may take its place, and the login
// closes them all, so it counts as told once the player has answered.
static void TellUnsaved() {
  const SaveTrouble& trouble = SaveTrouble::GetInstance();
  const auto* box = MessageBoxLogic::GetInstance();
  if (!trouble.m_met || trouble.m_told || !box || box->IsShow()) return;
  ShowNotice("存档写不进磁盘：磁盘已满，或者没有写入的权限。账号和进度下次可能找不回来。",
             [] { SaveTrouble::GetInstance().m_told = true; });
}

void UIUpdate::Update(const FrameTime& time) {
  auto& manager = GameLogicManager::GetInstance();
  if (!manager.IsInited()) return;
  if (!CanWait()) m_bShowWait = false; // the answer may never come, after a lost connection
  if (m_bShowWait) m_fSendTime += time.fDTime;
  if (!m_bShowWait || m_fSendTime >= 0.5f) manager.SetUIVisable(eUI_WaitServer, m_bShowWait);
  // Each flag goes down first: raised again meanwhile, it is served in the next frame.
  if (std::exchange(m_bNeedUpdateUI, false)) CheckUpdateUI();
  if (std::exchange(m_bNowUpdateAlert, false)) UpdateAlerts();
  if (std::exchange(m_bNeedUpdateGuide, false)) ScreenSlots::Get().checkGuide();
  AnswerWait::GetInstance().Shown();
  TellUnsaved();
}

void UIUpdate::CheckUpdateUI() { ForWindows(true, &Logic::OnDataChanged); }

void UIUpdate::UpdateAlerts() {
  if (HeroView::Get()) ForWindows(false, &Logic::OnCheckAlert);
}

// Every fifth call does the work, or any call while it is asked for.
void UIUpdate::CheckAllAlert() {
  if (HeroView::Get() && (m_bNowUpdateAlert || CanCheck())) UpdateAlerts();
}

bool UIUpdate::CanCheck() {
  m_nCheckIndex = (m_nCheckIndex + 1) % 5;
  return m_nCheckIndex == 0;
}

void UIUpdate::RefeashUI() {
  if (HeroView::Get()) HeroSlots::Get().second();
  HeroSlots::Get().checkBreachTime();
  const DateTime today = CServerTime::Instance().GetServerTime().Date();
  if (std::exchange(m_today, today) != today) m_bNeedUpdateUI = true; // windows tell what is done today
  ForWindows(true, &Logic::OnSecond);
}

void UIUpdate::CheckSave() {
  constexpr int64_t kSaveEvery = 60000;
  if (Clock::GetInstance().Milliseconds() - m_lLastSaveTime >= kSaveEvery) ExitSave();
}

void UIUpdate::ExitSave() {
  if (HeroSlots::Get().save()) m_lLastSaveTime = Clock::GetInstance().Milliseconds();
}

} // namespace orvane
