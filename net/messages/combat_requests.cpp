// A skill cast that starts anew; the table of these messages.
#include "net/messages/combat_requests.h"

#include "net/message_table.h"

namespace orvane {

// Resets a skill cast request so that the object can be used for the next one, and lists the
// requests around combat, arena, skills and heroes. The table holds mostly sent messages;
// MsgFlyToMap and Msg_S_C_Tell_Arena_ChangeIntegral are the two that come from the server. Clear
// belongs before the new targets are filled in, since it wipes both the single target and the
// list.
void MsgQueryAttack2::Clear() {
  chSkillCount = 0;
  // -1 rather than 0, so that no target is not confused with an id of 0.
  stWho = -1;
  isAction = false;
  shWhoCount = 0;
  // Clears the whole list and not just the entries in use, so no id of an earlier cast with more
  // targets remains behind the new ones.
  stWhoLst = {};
  x = y = z = 0;
}

MsgTable CombatRequests() {
  static constexpr MsgInfo rows[] = {
      SENT(MsgQueryAttack2, 101),
      SENT(MsgQueryCharInfo, 16),
      SENT(MsgLockTarget, 16),
      SENT(MsgAttackLockTarget, 14),
      SENT(Msg_C_S_Req_MonsterDead, 282),
      SENT(Msg_C_S_PlayAnimationEnd, 51),
      SENT(Msg_C_S_Req_ChangeMapLevelsData, 35),
      RECEIVED(MsgFlyToMap, 22),
      SENT(Msg_C_S_Req_ChangeElementAtt, 16),
      SENT(Msg_C_S_Req_Master, 14),
      SENT(Msg_C_S_Req_SpecialSkillRefresh, 15),
      SENT(Msg_C_S_Req_DeleteSpecialSkill, 18),
      SENT(Msg_C_S_Req_ChangeFightSkillID, 16),
      SENT(Msg_C_S_Req_Arena_BattleList, 14),
      SENT(Msg_C_S_Req_Arena_TellDefaultDataTemplate, 47),
      SENT(Msg_C_S_Req_Arena_Leaderboard, 15),
      SENT(Msg_C_S_Req_Arena_End, 15),
      SENT(Msg_C_S_Req_Arena_ArenaInfo, 14),
      SENT(Msg_C_S_SoulAth_ReadyStart, 14),
      RECEIVED(Msg_S_C_Tell_Arena_ChangeIntegral, 18),
      SENT(Msg_C_S_ReqGetRuneCombatMatchPlayer, 18),
      SENT(Msg_C_S_ReqGetRuneResult, 18),
      SENT(MsgLearnSkill, 16),
      SENT(MsgReqUpSkill, 16),
      SENT(MSG_C_S_REQ_LingWu, 40),
      SENT(Msg_C_S_REQ_LearningSkill, 20),
      SENT(Msg_C_S_REQ_ActivateSkill, 20),
      SENT(Msg_C_S_REQ_SkillLevel, 20),
      SENT(Msg_C_S_REQ_SkillTuPo, 20),
      SENT(MSG_C_S_REQ_WuGongFenJie, 74),
      SENT(MSG_C_S_REQ_BuyTreasureSkill, 16),
      SENT(Msg_C_S_Req_HeroBattle, 28),
      SENT(MSG_C_S_REQ_QuickBattle, 14),
      SENT(Msg_C_S_Req_CharUpLevel, 18),
      SENT(Msg_C_S_Req_CharImpactPulse, 18),
      SENT(Msg_C_S_Req_HeroConversion, 14),
      SENT(Msg_C_S_Req_HeroDecomposition, 134),
      SENT(Msg_C_S_Req_HeroUpgrade, 18),
      SENT(Msg_C_S_Req_HeroExchange, 22),
      SENT(Msg_C_S_Req_HeroLevelUp, 22),
  };
  return rows;
}

} // namespace orvane
