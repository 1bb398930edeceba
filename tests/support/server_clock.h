// The server's clock, and the client's copy of it.
#pragma once
#include "game/data/server_time.h"
#include "tools/sample_server/sample_clock.h"

namespace orvane {

inline void SetServerClock(int secondsAhead) { // of the sample server
  char text[32];
  std::tm date = ServerDate();
  date.tm_sec += secondsAhead;
  timegm(&date);
  std::strftime(text, sizeof text, "%a %b %d %H:%M:%S %Y", &date);
  CServerTime::Instance().SetServerTime(text);
}

// Moves the sample server's own clock, until the test is over.
class MovedServerClock {
public:
  MovedServerClock() = default;
  MovedServerClock(const MovedServerClock&) = delete;
  ~MovedServerClock() { MoveServerClock(-m_moved); }
  void Move(std::time_t seconds) {
    MoveServerClock(seconds);
    m_moved += seconds;
  }

private:
  std::time_t m_moved = 0;
};

} // namespace orvane
