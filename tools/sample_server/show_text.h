// Why something cannot be done, or what it brought, where no reply says it.
#pragma once
#include "net/messages/world.h"
#include "tools/sample_server/sample_player.h"

namespace orvane {

inline void ShowText(SamplePlayer& player, std::string_view text) {
  MsgShowText msg;
  msg.szText = text;
  player.Send(msg);
}

} // namespace orvane
