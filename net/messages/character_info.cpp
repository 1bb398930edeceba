// The table of these messages.
#include "net/messages/character_info.h"

#include "net/message_table.h"

namespace orvane {

MsgTable CharacterInfoMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgAckEnterWorld2, 35995),
      RECEIVED(MsgAckCharInfo, 210),
      RECEIVED(MsgCharAttrChanged, 26),
  };
  return rows;
}

} // namespace orvane
