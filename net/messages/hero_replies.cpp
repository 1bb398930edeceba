// The table of these messages.
#include "net/messages/hero_replies.h"

#include "net/message_table.h"

namespace orvane {

// Lists the replies about heroes, their manuals and the jobs of the home base, all marked as
// received. Several embed the same record, so their sizes move together. One TESKHeroInfo has 1574
// bytes: the full list has 14 + 30 * 1574 = 47234, a single hero 14 + 1574 = 1588, and a meridian
// reply, with its result, 1592. Four bytes more in that record would add 120 to the first and 4 to
// each of the others. Msg_S_C_Ack_Tesk_Result_Smith is entered without its items, which come on
// top.
MsgTable HeroReplies() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Ack_Tesk_HeroData, 47234),
      RECEIVED(Msg_S_C_Ack_Tesk_HeroData_Single, 1588),
      RECEIVED(Msg_S_C_Ack_Tesk_HeroData_Battle, 54),
      RECEIVED(MSG_S_C_Tell_Tesk_Hero_ItemUseInfo, 18254),
      RECEIVED(MSG_S_C_Tell_Tesk_Single_Hero_ItemUseInfo, 622),
      RECEIVED(Msg_S_C_Ack_Tesk_Dissolve_Hero, 24),
      RECEIVED(Msg_S_C_Tell_Tesk_Unlock_Miji, 134),
      RECEIVED(Msg_S_C_Tell_Tesk_Hero_MijiSkillData, 310),
      RECEIVED(Msg_S_C_Tell_Tesk_Hero_LearnNewSkill, 24),
      RECEIVED(Msg_S_C_Ack_Tesk_JifaMiji, 28),
      RECEIVED(Msg_S_C_Ack_Tesk_JingMai_Grasp, 1592),
      RECEIVED(Msg_S_C_Ack_Tesk_JingMai_Practice, 1592),
      RECEIVED(Msg_S_C_Ack_Tesk_JingMai_Breach, 1592),
      RECEIVED(Msg_S_C_Ack_Tesk_Equip_Refine, 95),
      RECEIVED(Msg_S_C_Ack_Buy_Equip_Book, 168),
      RECEIVED(Msg_S_C_Ack_Buy_Elixir_Book, 118),
      RECEIVED(Msg_S_C_Ack_Tesk_Smelt, 82),
      RECEIVED(Msg_S_C_Ack_Tesk_Start_Smith, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_Result_Smith, 49),
      RECEIVED(Msg_S_C_Ack_Tesk_Take_Smith, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_Start_Alchemy, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_Result_Alchemy, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_Take_Alchemy, 48),
      RECEIVED(Msg_S_C_Ack_Tesk_Start_Practice, 44),
      RECEIVED(Msg_S_C_Ack_Tesk_Result_Practice, 44),
      RECEIVED(Msg_S_C_Ack_Tesk_Take_Practice, 44),
      RECEIVED(Msg_S_C_Ack_Tesk_Practice_Log, 322),
      RECEIVED(Msg_S_C_Ack_Tesk_Change_HeadIcon, 19),
      RECEIVED(Msg_S_C_Ack_Tesk_Change_PackSize, 20),
      RECEIVED(Msg_S_C_Ack_Tesk_RecruitHero_Reset, 36),
      RECEIVED(Msg_S_C_Ack_Tesk_RecruitHero_Buy, 40),
      RECEIVED(Msg_S_C_Ack_Tesk_RecruitHero_Log, 34),
      RECEIVED(Msg_S_C_Ack_Tesk_RelationHero_GiveGift, 144),
      RECEIVED(Msg_S_C_Ack_Tesk_RelationHero_Recruit, 140),
      RECEIVED(Msg_S_C_Ack_Tesk_RelationHero_Log, 134),
  };
  // The table can be used after the call because the rows are not locals on the stack.
  return rows;
}

} // namespace orvane
