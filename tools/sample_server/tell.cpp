// Words of the server's own.
#include "tools/sample_server/tell.h"

#include "net/messages/world.h"

namespace orvane {

void ShowText(SamplePlayer& player, std::string_view text) {
  MsgShowText msg;
  msg.szText = text;
  player.Send(msg);
}

} // namespace orvane
