// The table of these messages.
#include "net/messages/enhancement.h"

#include "net/message_table.h"

namespace orvane {

// Lists the messages of the counters and the older equipment upgrades, each with its size in bytes
// and a mark for received or unused. The sizes are packed: 14 for a message without fields, plus
// what WIRE names. Msg_S_C_Ack_EquipLevelUp, for example, has three 16-bit fields and one item of
// 69 bytes, so 14 + 6 + 69 = 89. A change to WIRE or to a nested record therefore changes the
// number here.
MsgTable EnhancementMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Ack_TaskCount_Change, 22),
      RECEIVED(Msg_Ack_TaskCount_TaskCountList, 8016),
      RECEIVED(Msg_Ack_TaskCountEx_List, 352),
      RECEIVED(Msg_Ack_TaskCountEx_Change, 22),
      RECEIVED(Msg_S_C_Ack_XQCfg, 14),
      RECEIVED(Msg_S_C_Ack_XQInfo, 462),
      RECEIVED(Msg_S_C_Ack_XQOP, 19),
      RECEIVED(Msg_S_C_Tell_GemGreatMasterInfo, 20),
      RECEIVED(Msg_S_C_Ack_QHInfo, 174),
      RECEIVED(Msg_S_C_AckQHOP, 19),
      RECEIVED(Msg_S_C_TELL_QHGreatMasterInfo, 20),
      RECEIVED(Msg_S_C_Ack_HeCheng, 20),
      RECEIVED(Msg_S_C_Ack_ShengXing, 18),
      RECEIVED(Msg_S_C_Tell_SXInfo, 182),
      RECEIVED(Msg_S_C_Tell_SX_GreatMasterInfo, 20),
      UNUSED(Msg_S_C_Ack_BatchReduce, 18),
      UNUSED(Msg_C_S_Req_IntensifyTransfer, 14),
      RECEIVED(Msg_S_C_Ack_IntensifyTransfer, 170),
      UNUSED(Msg_C_S_Req_EquipLevelUp, 14),
      RECEIVED(Msg_S_C_Ack_EquipLevelUp, 89),
      RECEIVED(Msg_S_C_Ack_Smelt, 225),
      RECEIVED(Msg_S_C_Ack_Forge, 152),
      UNUSED(Msg_C_S_Req_CreateGuildWar, 14),
      RECEIVED(Msg_S_C_Ack_EctypeSettlement, 294),
      RECEIVED(Msg_S_C_EctypeSettlementInfo, 22),
  };
  // Static storage keeps the rows alive after the return.
  return rows;
}

} // namespace orvane
