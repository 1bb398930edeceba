// The table of these messages.
#include "net/messages/shop_replies.h"

#include "net/message_table.h"

namespace orvane {

// Gives the replies of shops, draws, welfare, storage, hero growth and the babel tower, all marked
// RECEIVED. Each size is the 14 byte header plus the fields of the class's WIRE line, so the two
// must change together. A record shared by several replies moves several rows at once: the random
// shop log takes 365 bytes in three of them, giving 381, 385 and 379.
MsgTable ShopReplies() {
  // For replies with a counted list, the number covers just the part before the list.
  // BabelPackData is 14 + 2 = 16 with no items, and the turnplate draw's 78 leaves out the items
  // won. The tower log is 58 bytes, so a reply with a result and the log is 14 + 2 + 58 = 74.
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Ack_Tesk_ShowNpcShopItem, 18),
      RECEIVED(Msg_S_C_Ack_Tesk_BuyNpcShopItem, 24),
      RECEIVED(Msg_S_C_Tell_Tesk_Profiteer_ShopIds, 30),
      RECEIVED(Msg_S_C_Ack_Tesk_Shops_Buy, 19),
      RECEIVED(Msg_S_C_Ack_Tesk_JumpToShop_Buy, 19),
      RECEIVED(Msg_S_C_Ack_Tesk_RandomShop_Reset, 381),
      RECEIVED(Msg_S_C_Ack_Tesk_RandomShop_Buy, 385),
      RECEIVED(Msg_S_C_Ack_Tesk_RandomShop_Log, 379),
      RECEIVED(Msg_S_C_Ack_Tesk_Lottery_Reset, 64),
      RECEIVED(Msg_S_C_Ack_Tesk_Lottery_Item, 78),
      RECEIVED(Msg_S_C_Ack_Tesk_Lottery_Log, 62),
      RECEIVED(MSG_S_C_ACK_TESK_Rebates, 18),
      RECEIVED(MSG_S_C_ACK_TESK_Play, 22),
      RECEIVED(Msg_S_C_Ack_Tesk_Discount, 16),
      RECEIVED(MsgAckAliOrder, 1147),
      RECEIVED(Msg_S_C_Ack_Tesk_XunBao_Push, 20),
      RECEIVED(Msg_S_C_Tell_Tesk_XunBao_Info, 305),
      RECEIVED(Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get, 16),
      RECEIVED(Msg_S_C_Ack_Tesk_ChengZhang_JiJin_Claim, 17),
      RECEIVED(Msg_S_C_Tell_Tesk_Monthly_Calendar_Get, 45),
      RECEIVED(Msg_S_C_Ack_Tesk_Monthly_Calendar_Sign, 17),
      RECEIVED(Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign, 15),
      RECEIVED(Msg_S_C_Tell_Tesk_Daily_Tasks_Get, 4114),
      RECEIVED(Msg_S_C_Tell_Tesk_Daily_Tasks_Single, 50),
      RECEIVED(Msg_S_C_Ack_Tesk_Daily_Tasks_Claim, 17),
      RECEIVED(Msg_S_C_Ack_Tesk_Daily_Tasks_ClaimBaoXiang, 17),
      RECEIVED(Msg_S_C_Tell_Tesk_Storage_Info, 6226),
      RECEIVED(Msg_S_C_Ack_Tesk_Storage_Take, 29),
      RECEIVED(Msg_S_C_Ack_Tesk_Storage_Unlock, 16),
      RECEIVED(Msg_S_C_Ack_Tesk_PackData, 37276),
      RECEIVED(Msg_S_C_Ack_Tesk_Convert_Miji, 32),
      RECEIVED(Msg_S_C_Ack_Tesk_ZiZhi, 26),
      RECEIVED(Msg_S_C_Ack_Tesk_TianFu, 42),
      RECEIVED(Msg_S_C_Ack_Tesk_TianFu_Change, 34),
      RECEIVED(Msg_S_C_Ack_Tesk_BabelPackData, 16),
      RECEIVED(Msg_S_C_Ack_Tesk_AddItem_BabelPackData, 15),
      RECEIVED(Msg_S_C_Ack_Tesk_Entry_BabelTower, 76),
      RECEIVED(Msg_S_C_Ack_Tesk_NextFloor_BabelTower, 74),
      RECEIVED(Msg_S_C_Ack_Tesk_Escape_BabelTower, 74),
      RECEIVED(Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower, 75),
      RECEIVED(Msg_S_C_Ack_Tesk_Take_Reward_BabelTower, 74),
      RECEIVED(Msg_S_C_Ack_Tesk_Quit_BabelTower, 74),
      RECEIVED(Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower, 74),
      RECEIVED(Msg_S_C_Ack_Tesk_GameAdsReward_BabelTower, 24),
      RECEIVED(Msg_S_C_Ack_Tesk_BabelTower_Log, 72),
  };
  // The rows have static storage, so they remain after the function returns.
  return rows;
}

} // namespace orvane
