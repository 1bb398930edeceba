// The table of these messages.
#include "net/messages/battle_and_escort_replies.h"

#include "net/message_table.h"

namespace orvane {

// Lists the replies on shops, manuals, battles, escorts and fate stones, each as a received
// message with its size. A size is 14 bytes of header plus the body, so
// Msg_S_C_Ack_Batch_Del_Items has 14 + 2 + 400 + 100 = 516. A list with a count enters as empty,
// which is why Msg_S_C_Ack_Tesk_FightItem has only 15. When a WIRE list or a record inside it
// changes, its number here must follow.
MsgTable BattleAndEscortReplies() {
  // Static storage lets the rows outlive the call, which a returned table that refers to them
  // depends on.
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Send_AdsDataInfo, 14),
      RECEIVED(Msg_S_C_Ack_Batch_Del_Items, 516),
      RECEIVED(Msg_S_C_Ack_Tesk_WuShiShop_Reset, 50),
      RECEIVED(Msg_S_C_Ack_Tesk_WuShiShop_Buy, 56),
      RECEIVED(Msg_S_C_Ack_Tesk_WuShiShop_Log, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_ShengWangShop_Reset, 58),
      RECEIVED(Msg_S_C_Ack_Tesk_ShengWangShop_By, 64),
      RECEIVED(Msg_S_C_Ack_Tesk_ShengWangShop_Log, 56),
      RECEIVED(Msg_S_C_Ack_Tesk_Miji_OfferReward_Reset, 50),
      RECEIVED(Msg_S_C_Ack_Tesk_Miji_OfferReward_Exchange, 68),
      RECEIVED(Msg_S_C_Ack_Tesk_Miji_OfferReward_Log, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_Miji_Recycle, 84),
      RECEIVED(Msg_S_C_Ack_FightSpeed, 18),
      RECEIVED(Msg_S_C_Ack_Tesk_FightItem, 15),
      RECEIVED(Msg_S_C_Ack_Tesk_HeroBreachTime, 32),
      RECEIVED(Msg_S_C_Ack_CombatFlow, 18615),
      RECEIVED(Msg_S_C_Ack_Tesk_PVPHeroInfo, 8278),
      RECEIVED(Msg_S_C_ACK_TESK_YunBiao, 8345),
      RECEIVED(Msg_S_C_ACK_TESK_WanChengYaBiao, 22),
      RECEIVED(Msg_S_C_ACK_TESK_ChongZhiBiaoChe, 22),
      RECEIVED(Msg_S_C_ACK_TESK_QiangJie, 18),
      RECEIVED(Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe, 58307),
      RECEIVED(Msg_S_C_ACK_TESK_BiaoChePlayerName, 344),
      RECEIVED(Msg_S_C_ACK_TESK_BiaoCheBeiJieLog, 445),
      RECEIVED(Msg_S_C_ShowReviews, 82),
      RECEIVED(Msg_S_C_Ack_Tesk_MingGeRandom, 99),
      RECEIVED(Msg_S_C_Ack_Tesk_MingGeUpLevel, 123),
      RECEIVED(Msg_S_C_Ack_Tesk_MingGeMosaic, 125),
      RECEIVED(Msg_S_C_Ack_Tesk_MingGeBag, 334),
      RECEIVED(Msg_S_C_Ack_TianShu_Data, 76),
  };
  return rows;
}

} // namespace orvane
