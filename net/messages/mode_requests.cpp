// The table of these messages.
#include "net/messages/mode_requests.h"

#include "net/message_table.h"

namespace orvane {

// Lists what the client asks of the game modes, each request with the size of the frame that it
// writes. Every row is SENT; the answers are in the table of ModeReplies. Many of the requests
// have no body and stay at 14 bytes, so there the id alone says what is wanted. The rows follow
// the declarations, which puts 1904 before 1890, so a search must not take them as sorted by id.
MsgTable ModeRequests() {
  // Sizes come from the WIRE list and not from sizeof, which may include padding:
  // Msg_C_S_Req_ContendMines is 14 + 4 + 1 + 8 = 27.
  static constexpr MsgInfo rows[] = {
      SENT(Msg_C_S_Req_Tesk_BabelPackData, 14),
      SENT(Msg_C_S_Req_Tesk_Entry_BabelTower, 16),
      SENT(Msg_C_S_Req_Tesk_NextFloor_BabelTower, 14),
      SENT(Msg_C_S_Req_Tesk_Escape_BabelTower, 14),
      SENT(Msg_C_S_Req_Tesk_Take_Reward_BabelTower, 14),
      SENT(Msg_C_S_Req_Tesk_Quit_BabelTower, 14),
      SENT(Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower, 14),
      SENT(Msg_C_S_Req_Tesk_Retain_Reward_BabelTower, 15),
      SENT(Msg_C_S_Req_Tesk_GameAdsReward_BabelTower, 22),
      SENT(Msg_C_S_Req_Tesk_YunBiao, 15),
      SENT(Msg_C_S_Req_Tesk_ChongZhiBiaoChe, 14),
      SENT(Msg_C_S_Req_Tesk_QiangJie, 22),
      SENT(Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe, 14),
      SENT(Msg_C_S_Req_Tesk_BiaoChePlayerName, 14),
      SENT(Msg_C_S_Req_Tesk_BiaoCheBeiJieLog, 14),
      SENT(Msg_C_S_Req_BiWuZhiLu, 14),
      SENT(Msg_C_S_Req_BiWuDaHui_SignUp, 14),
      SENT(Msg_C_S_Req_BiWuDaHui_Log, 14),
      SENT(Msg_C_S_Req_BiWuDaHui_Reward, 14),
      SENT(Msg_C_S_Req_BiWuDaHui_Refresh, 14),
      SENT(Msg_C_S_Req_BiWuDaHui_Top, 14),
      SENT(Msg_C_S_Req_BiWuDaHui_Fight, 22),
      SENT(Msg_C_S_Req_Treasure_MiJing, 15),
      SENT(Msg_C_S_Req_Onekeysynthesis, 17),
      SENT(Msg_C_S_Req_OpenTreasurEchest, 14),
      SENT(Msg_C_S_Req_AccumulAteconsumption, 14),
      SENT(Msg_C_S_Req_Claimkeys, 14),
      SENT(Msg_C_S_Req_PassOneClickClaim, 14),
      SENT(Msg_C_S_Req_ClaimSynthesisReward, 15),
      SENT(Msg_C_S_Req_PassBuyVip, 15),
      SENT(Msg_C_S_Req_MiJing_ShopBuy, 16),
      SENT(Msg_C_S_Req_Treasure_UpStar, 15),
      SENT(Msg_C_S_Req_ContendMinesPoints, 14),
      SENT(Msg_C_S_Req_ChallengeBoss, 15),
      SENT(Msg_C_S_Req_WeaponTemplate, 17),
      SENT(Msg_C_S_Req_Weapon_Refined, 23),
      SENT(Msg_C_S_Req_Weapon_Forge, 16),
      SENT(Msg_C_S_Req_ContendMines, 27),
  };
  return rows;
}

} // namespace orvane
