// A reply in one line, with the values of its members in their order:
//
//   Tell<Msg_S_C_Ack_Tesk_Discount>(player, kUsedUp);
#pragma once
#include "net/send_request.h"
#include "tools/sample_server/sample_player.h"

#include <string_view>

namespace orvane {

inline constexpr int32_t kDone = 0, kFailed = 1; // what most replies begin with

template <class T, class... Values> void Tell(SamplePlayer& player, const Values&... values) {
  T msg;
  detail::MemberFiller<Values...> fill{{values...}};
  msg.Wire(fill);
  player.Send(msg);
}

void ShowText(SamplePlayer& player, std::string_view text); // why it cannot be done, where no reply says it

inline SCharOtherDataClient_9& RecordOf(SamplePlayer& player) { return player.character.otherdataclient_9; }

} // namespace orvane
