// The table of these messages.
#include "net/messages/hang_up_replies.h"

#include "net/message_table.h"

namespace orvane {

// Lists the replies of idle play, checkpoints and the older hero squad, with the rows marked
// unused at the end. A size covers the fixed part of a message only.
// MSG_S_C_ACK_CheckpointChallenge stands at 85, though five items of 69 bytes would take 345 by
// themselves, so its counted list comes on top. Arrays do count in full: MSG_S_C_ACK_WuKuBag has
// 14 + 130 * 4 = 534.
MsgTable HangUpReplies() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MSG_S_C_ACK_GuaJiMap, 15),
      RECEIVED(MSG_S_C_ACK_CheckpointChallenge, 85),
      RECEIVED(MSG_S_C_ACK_AddHangUpOnline, 26),
      RECEIVED(MSG_S_C_ACK_QuickBattle, 148),
      RECEIVED(Msg_S_C_Ack_CreateCells, 16526),
      RECEIVED(Msg_S_C_Ack_JoinEvent, 15),
      RECEIVED(MSG_S_C_ACK_RefWineHouseHero, 34),
      RECEIVED(MSG_S_C_ACK_BuyWineHouseHero, 2326),
      RECEIVED(MSG_S_C_ACK_CharUpLevel, 2326),
      RECEIVED(MSG_S_C_ACK_HeroDecomposition, 2326),
      RECEIVED(MSG_S_C_ACK_HeroBattle, 401),
      RECEIVED(MSG_S_C_ACK_UpdateSquadHeroInfo, 91),
      RECEIVED(Msg_S_C_ACK_HeroExchange, 23),
      RECEIVED(MSG_S_C_ACK_CharImpactPulse, 16),
      RECEIVED(MSG_S_C_ACK_Prestige, 19),
      RECEIVED(MSG_S_C_ACK_BuyTreasureSkill, 36),
      RECEIVED(MSG_S_C_ACK_WuKuBag, 534),
      RECEIVED(MsgChangeWuKuSize, 16),
      RECEIVED(MSG_S_C_ACK_AddWuKuBagResult, 16),
      RECEIVED(Msg_S_C_ACK_SkillTuPo, 15),
      RECEIVED(Msg_S_C_ACK_GameAdsReward, 14),
      RECEIVED(MSG_S_C_ACK_VIPRewardResult, 18),
      UNUSED(MSG_S_C_ACK_HeroConversion, 14),
      UNUSED(MSG_S_C_ACK_UpdateHeroInfo, 91),
      UNUSED(Msg_S_C_ACK_HeroUpgrade, 19),
      UNUSED(MSG_S_C_ACK_HeroLevelUp, 20),
      UNUSED(MSG_S_C_ACK_LingWu, 19),
      UNUSED(Msg_S_C_ACK_LearningSkill, 15),
      UNUSED(Msg_S_C_ACK_ActivateSkill, 19),
      UNUSED(Msg_S_C_ACK_SkillLevel, 15),
  };
  // The rows are constant and static, so repeated calls hand out the same data.
  return rows;
}

} // namespace orvane
