// The table of these messages.
#include "net/messages/ads.h"

#include "net/message_table.h"

namespace orvane {

// Builds the table of ads, exchange and random event messages, one row per type with its size. The
// sizes count 14 bytes of header plus the WIRE fields: Msg_S_C_Ads_Play1 takes the 38 of its base
// and adds 32, 32 and 64, which gives 166.
MsgTable AdsMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_ExchangeConsume, 18),     RECEIVED(Msg_S_C_ExchangeGetItem, 14),
      RECEIVED(Msg_S_C_ExchangeRefresh, 14),     RECEIVED(Msg_S_C_RandEvent, 26),
      RECEIVED(Msg_S_C_ACK_RandEventResult, 18), RECEIVED(Msg_S_C_WeiWangShop, 18),
      UNUSED(Msg_S_C_TianXiaBangRanking, 14),    UNUSED(Msg_S_C_TianXiaBangChallenge, 18),
      UNUSED(Msg_S_C_ACK_WuGongFenJie, 14),      RECEIVED(Msg_S_C_Adv_Init, 90),
      RECEIVED(Msg_S_C_Adv_Reward, 98),          RECEIVED(Msg_S_C_Ads_Parameter, 534),
      RECEIVED(Msg_S_C_Ads_ParameterEx, 1302),   RECEIVED(Msg_S_C_Ads_Play, 38),
      RECEIVED(Msg_S_C_Ads_Play1, 166),          RECEIVED(Msg_S_C_Ack_AdsUserInfo, 58),
      RECEIVED(Msg_S_C_Ack_OnAdsPlayEnd, 98),    RECEIVED(Msg_S_C_Ack_OnServerShowRedPoint, 15),
  };
  return rows;
}

} // namespace orvane
