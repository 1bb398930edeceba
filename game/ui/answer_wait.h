// A press that costs something waits for its answer: another one would pay again before the player has seen what the
// first has brought. An answer that never comes holds him up for three seconds, one that comes at once no longer than a
// double click takes.
//
//   if (m_answer.IsOn()) return;
//   SendValues<TheRequest>(…), m_answer.Begin();
//   m_answer.End(); // when the answer is shown
#pragma once
#include "platform/clock.h"

#include <algorithm>

namespace orvane {

class AnswerWait {
public:
  bool IsOn() const { return Clock::GetInstance().RealTime() < m_until; }
  void Begin() {
    m_begun = Clock::GetInstance().RealTime();
    m_until = m_begun + 3;
  }
  void End() { m_until = std::min(m_until, m_begun + 0.35); }

private:
  double m_begun = 0, m_until = 0;
};

} // namespace orvane
