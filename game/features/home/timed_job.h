// A job at home that goes on while the player is away. When its time is over, the client asks the server for the
// result; what came of it waits until the player takes it. Both are asked for once, and again when the window is
// opened anew: an answer may have been lost, or a refusal may have had a reason that is gone. Whoever could not take
// it, as his bag is full, tries again when he likes: it does not come up by itself before that.
#pragma once
#include "game/core/awaited.h"

#include <cstdint>

namespace orvane {

class TimedJob {
public:
  void SetTime(int64_t start, int64_t seconds); // by the server's clock
  int64_t SecondsLeft() const;
  float Progress() const; // 0 to 1

  void AllowRequests() { HasRequestResult = m_hasTaken = m_isLeft = false; } // opened anew, or a new job
  bool RequestsResult();                                                     // true once; never while there is no hero
  bool Takes();                                                              // the same
  bool HasTaken() const { return m_hasTaken; }
  void Leave() { m_isLeft = m_hasTaken; } // the server has refused
  bool IsLeft() const { return m_hasTaken && m_isLeft; }

private:
  int64_t m_start = 0, m_seconds = 0;
  Awaited HasRequestResult, m_hasTaken;
  bool m_isLeft = false;
};

} // namespace orvane
