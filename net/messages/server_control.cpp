// The table of these messages.
#include "net/messages/server_control.h"

#include "net/message_table.h"

namespace orvane {

// Gives the messages by which the server steers the client at login. Fields of open length,
// wrapped in Rest, are not in the sizes: the ModelEX row's 18 is the header plus the index.
MsgTable ServerControlMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Control_CDCode, 16),    RECEIVED(Msg_S_C_Control_CDCodeEx, 16),
      RECEIVED(Msg_S_C_Control_CDCodeEx1, 26), RECEIVED(Msg_S_C_Control_Version, 282),
      RECEIVED(Msg_S_C_Control_Model, 18),     RECEIVED(Msg_S_C_Control_ModelEX, 18),
      RECEIVED(Msg_S_C_Update, 272),           RECEIVED(Msg_S_C_Ack_TapCert, 4110),
      RECEIVED(MSG_S_C_ACK_GetItem, 22),       RECEIVED(Msg_P_C_HWOrder, 212),
  };
  return rows;
}

} // namespace orvane
