// The overlay of a purchase.
#include "game/ui/common/waiting_reche.h"

#include "platform/clock.h"

namespace orvane {

void WaitingRecheLogic::ShowWaitInfo(bool bShow, std::string_view strTips) {
  if (bShow != IsShow()) SetVisible(bShow);
  if (!bShow) return;
  m_lShowTime = Clock::GetInstance().Milliseconds();
  m_ui.Label_Tips->SetText(strTips);
}

void WaitingRecheLogic::UpdateUI(const FrameTime&) {
  constexpr int64_t kLongest = 6000;
  if (IsShow() && Clock::GetInstance().Milliseconds() - m_lShowTime >= kLongest) ShowWaitInfo(false, "");
}

} // namespace orvane
