// The table of these messages.
#include "net/messages/mode_replies.h"

#include "net/message_table.h"

namespace orvane {

// Lists the replies of the arena, secret realm, world boss, weapon and mine modes with the size of
// their frames. Every row is RECEIVED, and what the client sends to these modes is in the table of
// ModeRequests. Each of these types has a WIRE list, so no row is as small as the bare header of
// 14 bytes.
MsgTable ModeReplies() {
  // Rows that share a record can be checked against each other: 14 + 1 + 25 = 40 for
  // Msg_S_C_Ack_AutoHangupData and 14 + 1 + 8 + 25 = 48 for Msg_S_C_Ack_StartAutoHangupData, both
  // with an SAutoHangup of 25 bytes. A change to a record, or to a constant that sizes an array,
  // must reach all rows that contain it.
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Ack_BiWuZhiLuData, 28),
      RECEIVED(Msg_S_C_Ack_BiWuDaHui_Refresh, 390),
      RECEIVED(Msg_S_C_Ack_BiWuDaHui_TopData, 2135),
      RECEIVED(Msg_S_C_Ack_BiWuDaHui_Pvp, 7886),
      RECEIVED(Msg_S_C_Ack_BiWuDaHui_YesterDayRank, 23),
      RECEIVED(Msg_S_C_Ack_BiWuDaHui_Log, 914),
      RECEIVED(Msg_S_C_Ack_OtherCurrency, 174),
      RECEIVED(Msg_S_C_Ack_YueKa_Reward, 55),
      RECEIVED(Msg_S_C_Ack_AutoHangupData, 40),
      RECEIVED(Msg_S_C_Ack_StartAutoHangupData, 48),
      RECEIVED(Msg_S_C_Ack_DyCreateGift, 16),
      RECEIVED(Msg_S_C_Ack_DyGetReward, 16),
      RECEIVED(Msg_S_C_Ack_PassData, 28),
      RECEIVED(Msg_S_C_Ack_PassBuyVip, 16),
      RECEIVED(Msg_S_C_Ack_MiJing_ShopBuy, 16),
      RECEIVED(Msg_S_C_Ack_TreasureData, 254),
      RECEIVED(Msg_S_C_Ack_SingleTreasureInfo, 24),
      RECEIVED(Msg_S_C_Ack_Chessboard, 65),
      RECEIVED(Msg_S_C_Ack_SingleChessboard, 18),
      RECEIVED(Msg_S_C_Ack_AncientSecretArea, 77),
      RECEIVED(Msg_S_C_Ack_AddTreasureFragment, 27),
      RECEIVED(Msg_S_C_Ack_Onekeysynthesis, 54),
      RECEIVED(Msg_S_C_Ack_ChallengeBoss_Top, 4927),
      RECEIVED(Msg_S_C_Ack_ChallengeBoss_WeekRank, 18),
      RECEIVED(Msg_S_C_Ack_ChallengeBossData, 32),
      RECEIVED(Msg_S_C_Ack_ChallengeBoss_WeekRank_All, 4926),
      RECEIVED(Msg_S_C_Ack_Weapon_Equip, 15),
      RECEIVED(Msg_S_C_Ack_Weapon_Data, 1264),
      RECEIVED(Msg_S_C_Ack_Weapon_Template, 140),
      RECEIVED(Msg_S_C_Ack_Weapon_Forge, 23),
      RECEIVED(Msg_S_C_Ack_Weapon_ForgeReward, 94),
      RECEIVED(Msg_S_C_Ack_MyContendMinesData, 53),
      RECEIVED(Msg_S_C_Ack_ContendMines_All, 7902),
      RECEIVED(Msg_S_C_Ack_ContendMines_DesignatedPlayer, 122),
      RECEIVED(Msg_S_C_Ack_ContendMines_Log, 61),
  };
  return rows;
}

} // namespace orvane
