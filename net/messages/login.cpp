// The table of these messages.
#include "net/messages/login.h"

#include "net/message_table.h"

namespace orvane {

// The counts cover just the fields named in a WIRE list. MsgAckCreateChar has a bool but no such
// list, so it stands at 14 like a message without fields. MsgAckLogin2 includes the fields of
// MsgAckLogin: 14 + 193 + 281 = 488.
MsgTable LoginMessages() {
  // Static, so the rows remain after the call returns.
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgAckLogin, 207),           RECEIVED(MsgAckLogin2, 488),
      RECEIVED(MsgAckBindAccountID, 51),    DROPPED(Msg_S_C_UnAdult_Exit, 14),
      RECEIVED(MsgSwitchGate, 90),          RECEIVED(Msg_ServerAllocSuc, 14),
      DROPPED(Msg_GW2G_RetAllocClient, 24), DROPPED(MsgGameServer_Client_SessionKey, 14),
      UNUSED(Msg_GWDC_GWorldInfo, 14),      UNUSED(Msg_GWDC_GateInfo, 14),
      UNUSED(Msg_GWDC2C_GWorldInfo, 14),    RECEIVED(MsgAckChar2, 3488),
      RECEIVED(MsgEndAckChar, 14),          RECEIVED(MsgAckCreateCheckName, 15),
      RECEIVED(MsgAckCreateChar, 14),       RECEIVED(MsgAckDeleteChar, 14),
      RECEIVED(MsgAckCancelDelChar, 14),    DROPPED(MsgDeleteChar, 14),
      DROPPED(MsgCancelDelChar, 14),        DROPPED(MsgAckEnterWorldPack, 14),
      SENT(Msg_CONSOLE_MSG_LoginGame, 183),
  };
  return rows;
}

} // namespace orvane
