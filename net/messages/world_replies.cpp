// The table of these messages.
#include "net/messages/world_replies.h"

#include "net/message_table.h"

namespace orvane {

// Lists the replies about generated maps, tasks, heroes and the account, each as received and in
// the order of the header. The number in a row is the whole frame, 14 bytes of header and the
// packed fields. Msg_S_C_AckReturnMainCity has 14 + 1 + 30 * 8 + 1 = 256, while
// Msg_S_C_Ack_Tesk_ResetMap, which carries nothing, has just 14. When a field changes, its row has
// to follow.
MsgTable WorldReplies() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Ack_LiveSkillData_Single, 28),
      RECEIVED(Msg_S_C_TBowl_AckOutTimeReward, 166),
      RECEIVED(Msg_S_C_Ack_TaskSecondAddData, 30),
      RECEIVED(Msg_S_C_Ack_Tesk_Justice, 22),
      RECEIVED(Msg_S_C_AckTaskTimeInfo, 74),
      RECEIVED(Msg_S_C_Ack_Tesk_TaskMonster, 498),
      RECEIVED(Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos, 498),
      RECEIVED(Msg_S_C_Ack_Tesk_ChangeHangMapID, 18),
      RECEIVED(Msg_S_C_AckReturnMainCity, 256),
      RECEIVED(Msg_S_C_Ack_Tesk_ResetMap, 14),
      RECEIVED(Msg_S_C_Ack_Tesk_FlyToMap, 20),
      RECEIVED(Msg_S_C_AckMapElement, 1831),
      RECEIVED(Msg_S_C_AckSaveMapElement, 14),
      RECEIVED(Msg_S_C_AckDelMapElement, 27),
      RECEIVED(Msg_S_C_Ack_Tesk_BattleMonster, 114),
      RECEIVED(Msg_S_C_Ack_Tesk_FightFront, 46),
      RECEIVED(MSG_S_C_AckMapPointNpcShow, 65),
      RECEIVED(Msg_S_C_AckMapNpcIDInfo, 814),
      RECEIVED(MSG_S_C_CreateNpcShow, 50),
      RECEIVED(Msg_S_C_Ack_Tesk_HealthState, 24),
      RECEIVED(Msg_S_C_Ack_Tesk_UseItem, 28),
      RECEIVED(Msg_S_C_Ack_Tesk_FightingLv2, 570),
      RECEIVED(Msg_S_C_Ack_MainroleStatusInfo, 114),
      RECEIVED(Msg_S_C_Ack_Tesk_LotteryQieCuoItem, 76),
      RECEIVED(Msg_S_C_Ack_Tesk_Collect, 80),
      RECEIVED(Msg_S_C_Tell_IDCard_Status, 16),
      RECEIVED(Msg_S_C_Ack_Delete_Account, 15),
      RECEIVED(Msg_S_C_Tell_ShowGetItemTipsBox, 20),
  };
  return rows;
}

} // namespace orvane
