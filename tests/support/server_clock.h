// The client's copy of the server's clock.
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

} // namespace orvane
