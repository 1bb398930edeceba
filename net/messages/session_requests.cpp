// The table of these messages.
#include "net/messages/session_requests.h"

#include "net/message_table.h"

namespace orvane {

// Gives the requests from login to payment. RECEIVED and SENT are mixed, so a new row needs the
// right one chosen. MsgLogin3 and MsgReLogin extend another message, so their sizes grow with its
// fields.
MsgTable SessionRequests() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgRightCheck2, 163),
      RECEIVED(MsgLogin2, 414),
      SENT(MsgLogin3, 1603),
      SENT(Msg_G2GW_AllocClient, 55),
      RECEIVED(MsgGetCharacter, 63),
      RECEIVED(MsgReLogin, 96),
      RECEIVED(MsgPing, 18),
      RECEIVED(MsgExit, 15),
      RECEIVED(MsgReqCreateCheckName, 111),
      SENT(MsgCreateChar2, 69),
      RECEIVED(MsgEnterWorld, 24),
      RECEIVED(MsgMapLoaded, 14),
      SENT(Msg_C_S_Req_ServerTime, 14),
      SENT(Msg_C_S_Req_ServerInfo, 82),
      SENT(MsgSendIDFA, 111),
      SENT(MsgBindAccountID, 117),
      RECEIVED(MsgC_PM_PalorPay, 8317),
      SENT(Msg_P_C_OrderEnd, 22),
  };
  return rows;
}

} // namespace orvane
