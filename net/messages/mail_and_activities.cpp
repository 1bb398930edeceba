// The table of these messages.
#include "net/messages/mail_and_activities.h"

#include "net/message_table.h"

namespace orvane {

// Pairs each message type of the mail header with how the client treats it and with the size of
// its frame in bytes. The rows keep the order of the declarations, not of the ids: 2361 stands
// before 2191.
MsgTable MailAndActivityMessages() {
  // A type without WIRE counts 14 bytes, the bare header. WIRE adds its packed fields:
  // Msg_S_C_TitleOpenTitleIndex is 14 + 2 + 1 + 18 + 1 = 36. A change to a WIRE list therefore
  // needs a change to its row.
  static constexpr MsgInfo rows[] = {
      UNUSED(Msg_C_S_MailReqSendMail, 14),
      RECEIVED(Msg_S_C_MailAckSendMail, 18),
      RECEIVED(Msg_S_C_MailAckUpdateMail, 1125),
      RECEIVED(Msg_S_C_MailAckDeleteMail, 26),
      RECEIVED(Msg_S_C_MailAckMailList, 26),
      RECEIVED(Msg_S_C_MailTelReceivedNewMail, 18),
      RECEIVED(Msg_S_C_TitleOpenTitleIndex, 36),
      RECEIVED(Msg_S_C_TitleDelTitleIndex, 18),
      DROPPED(MsgDelReputeName, 14),
      UNUSED(MsgAckAskForReputeName, 14),
      UNUSED(Msg_C_S_Req_RankingList_Signle, 14),
      RECEIVED(Msg_S_C_Ack_RankingList_Signle, 5420),
      RECEIVED(Msg_S_C_Ack_RankingList, 31826),
      RECEIVED(Msg_S_C_AckUsePropsCard, 18),
      UNUSED(Msg_S_C_UpdateSignIn, 82),
      DROPPED(Msg_ChangeVipCardInfo, 14),
      DROPPED(Msg_S_C_Ack_ActiveVip, 14),
      RECEIVED(Msg_S_C_Ack_WonderfulAction_Data, 22),
      UNUSED(Msg_C_S_Req_SigleActivity, 14),
      RECEIVED(Msg_S_C_Ack_ActivityData, 5796),
      RECEIVED(Msg_S_C_Ack_ActivityData_End, 14),
      DROPPED(Msg_S_Push_Activity_CallRewardLua, 30),
      RECEIVED(Msg_S_C_Activity_Inited, 14),
      DROPPED(Msg_S_C_UpdateCountNumbers_Activity, 14),
      DROPPED(Msg_S_C_Ack_SigleActivity, 14),
      UNUSED(Msg_C_S_Req_Seek_FihgtInfo_PlayerRobot, 14),
      DROPPED(Msg_S_C_Ack_Seek_FightInfo_PlayerRobot, 14),
  };
  // The array is static, so a table that refers to it stays valid after the return.
  return rows;
}

} // namespace orvane
