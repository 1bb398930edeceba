// The table of these messages.
#include "net/messages/time_and_old_shops.h"

#include "net/message_table.h"

namespace orvane {

// Builds the table that describes the time, order and old shop messages to the message layer, with
// one row for each message of the header, in the same order. A row tells how the message is used
// and how long its frame is in bytes. A bare header takes 14, so MsgSendRealTime comes to 14 + 30
// + 8 = 52.
MsgTable TimeAndOldShopMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgSendRealTime, 52),
      RECEIVED(Msg_S_C_FirstOpenServerTime, 30),
      RECEIVED(MsgUpdateTime, 14),
      RECEIVED(MsgTellCLockNum, 14),
      UNUSED(MsgSendOnLineTime, 18),
      RECEIVED(Msg_S_C_Ack_UpdateLastSaveTime, 24),
      RECEIVED(Msg_S_C_Ack_Tell_ActiveTime_Info, 658),
      RECEIVED(Msg_S_C_Update_Share_Info, 14),
      SENT(Msg_C_S_Palor_Steps, 78),
      SENT(Msg_C_S_PalorOrder, 526),
      RECEIVED(Msg_S_C_Palor_Order, 15),
      RECEIVED(Msg_P_C_Order, 40),
      DROPPED(MsgGetShop, 14),
      RECEIVED(MsgAckGetShop, 14),
      UNUSED(MsgAckBuyOrSellGoods, 51),
      UNUSED(MsgRetShopCenterItemCnt, 20),
      RECEIVED(MsgTellShopCenterOffSet, 14),
      UNUSED(Msg_C_S_Req_LoadShopCenterData, 14),
      UNUSED(Msg_C_S_Req_UpdateShopCenterData, 14),
      RECEIVED(Msg_S_C_Ack_RefreshShopCenter, 95),
      RECEIVED(Msg_S_C_Ack_DelectShopCenter, 18),
      RECEIVED(Msg_S_C_Ack_RefreshSpecialSkill, 54),
      RECEIVED(Msg_S_C_Ack_DelectSpecialSkill, 18),
      UNUSED(Msg_S_C_Ack_Master, 18),
  };
  // The rows are static, so they outlive this call even if MsgTable only points at them.
  return rows;
}

} // namespace orvane
