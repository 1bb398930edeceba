// The table of these messages.
#include "net/messages/hang_up_requests.h"

#include "net/message_table.h"

namespace orvane {

// Lists the requests of idle play, the tower, VIP and ads, all marked as sent, with their sizes in
// bytes. A request without fields has 14, and text counts with its full capacity. Msg_C_S_Adv_Log
// thus has 14 + 8 + 4 + 4 + 64 + 4 + 64 = 162, however short its strings are. Msg_C_S_Ads_ReqPlay1
// builds on another request and has that one's 106 plus 32 + 32 + 64 = 234.
MsgTable HangUpRequests() {
  static constexpr MsgInfo rows[] = {
      SENT(Msg_C_S_Req_GuaJiMap, 16),
      SENT(Msg_C_S_REQ_ChangeHangMapID, 18),
      SENT(Msg_C_S_Req_CheckpointChallenge, 26),
      SENT(Msg_C_S_Req_RefWinehouseHero, 15),
      SENT(Msg_C_S_Req_BuyWinehouseHero, 18),
      SENT(Msg_C_S_Req_JoinEvent, 14),
      SENT(Msg_C_S_Req_CreateCells, 19),
      SENT(Msg_C_S_Req_CellColdTime, 19),
      SENT(Msg_C_S_Req_ResetCells, 16),
      SENT(Msg_C_S_Req_UpdateCells, 14),
      SENT(Msg_C_S_REQ_DoneGuild, 22),
      SENT(Msg_C_S_REQ_RandEventResult, 19),
      SENT(Msg_C_S_REQ_ExchangeConsume, 14),
      SENT(Msg_C_S_REQ_ExchangeRefresh, 14),
      SENT(Msg_C_S_REQ_ExchangeGetItem, 16),
      SENT(Msg_C_S_REQ_WeiWangShop, 16),
      SENT(Msg_C_S_Req_RankingList, 14),
      SENT(Msg_C_S_REQ_TianXiaBangRanking, 14),
      SENT(Msg_C_S_REQ_TianXiaBangBuyCount, 14),
      SENT(Msg_C_S_REQ_TianXiaBangClearCD, 14),
      SENT(Msg_C_S_REQ_TianXiaBangRewards, 14),
      SENT(Msg_C_S_REQ_TianXiaBangChallenge, 16),
      SENT(Msg_C_S_Req_AmazingFight, 20),
      SENT(Msg_C_S_REQ_PaTa, 16),
      SENT(Msg_C_S_REQ_PaTaSaoDang, 17),
      SENT(MSG_C_S_REQ_BuChongTiLi, 14),
      SENT(Msg_C_S_Req_ActiveVip, 22),
      SENT(Msg_C_S_REQ_VIPReward, 16),
      SENT(Msg_C_S_REQ_GameAdsReward, 14),
      SENT(Msg_C_S_Add_Task, 18),
      SENT(Msg_C_S_Adv_Log, 162),
      SENT(Msg_C_S_Adv_ErrLog, 614),
      SENT(Msg_C_S_Ads_ReqPlay, 106),
      SENT(Msg_C_S_Ads_ReqPlay1, 234),
  };
  // No row is copied to the stack; the table is built from data that lasts for the whole run.
  return rows;
}

} // namespace orvane
