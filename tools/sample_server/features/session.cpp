// What keeps a session alive.
#include "net/messages/session_requests.h"
#include "net/messages/time_and_old_shops.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_clock.h"

#include <ctime>

namespace orvane {

static void TellTime(SamplePlayer& player) {
  const std::tm now = ServerDate();
  char text[32];
  std::strftime(text, sizeof text, "%a %b %d %H:%M:%S %Y", &now);
  MsgSendRealTime time;
  time.strTime = text;
  time.lServerTime = int64_t{ServerNow()} * 1000;
  player.Send(time);
}

SampleFeature SessionFeature() {
  return {{
              Answer<Msg_C_S_Req_ServerTime>([](SamplePlayer& player, const auto&) { TellTime(player); }, {}),
              Answer<MsgPing>([](SamplePlayer& player, const auto&) { player.Send(MsgPing()); }, {}),
              Take<MsgExit>({}),
          },
          TellTime};
}

} // namespace orvane
