// The table of these messages.
#include "net/messages/pets.h"

#include "net/message_table.h"

namespace orvane {

// Gives the pet messages in two halves: five requests marked SENT, then the five that answer them,
// marked RECEIVED. The sizes include the 14 byte header and must follow each class's WIRE line.
MsgTable PetMessages() {
  static constexpr MsgInfo rows[] = {
      SENT(Msg_C_S_Req_TESK_APet_Data, 23),
      SENT(Msg_C_S_Req_TESK_APet_Show, 22),
      SENT(Msg_C_S_Req_TESK_APet_Upgrade_Level, 22),
      SENT(Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel, 22),
      SENT(Msg_C_S_Req_TESK_APet_Wear, 30),
      RECEIVED(Msg_S_C_TESK_Tell_APet_Data, 74),
      RECEIVED(Msg_S_C_TESK_Ack_APet_Show, 23),
      RECEIVED(Msg_S_C_TESK_Ack_APet_Upgrade_Level, 23),
      RECEIVED(Msg_S_C_TESK_Ack_APet_Upgrade_GradeLevel, 23),
      RECEIVED(Msg_S_C_TESK_Ack_APet_Wear, 31),
  };
  return rows;
}

} // namespace orvane
