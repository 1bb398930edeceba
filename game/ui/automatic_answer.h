// Automatic play has nobody who would press a button. So each window that waits for the player answers itself:
//
//   if (m_automatic.IsDue(IsShow(), time.fDTime)) Confirm();  // in UpdateUI
#pragma once
#include "game/slots/meeting_slots.h"

namespace orvane {

class AutomaticAnswer {
public:
  // Half a second after both have begun: the window waits, and automatic play runs.
  bool IsDue(bool waits, float seconds) {
    constexpr float m_fAutoHangupMaxTime = 0.5f;
    m_fAutoHangupTime = waits && MeetingSlots::Get().climbsByItself() ? m_fAutoHangupTime + seconds : 0;
    if (m_fAutoHangupTime < m_fAutoHangupMaxTime) return false;
    m_fAutoHangupTime = 0;
    return true;
  }

private:
  float m_fAutoHangupTime = 0;
};

} // namespace orvane
