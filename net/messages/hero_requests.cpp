// The table of these messages.
#include "net/messages/hero_requests.h"

#include "net/message_table.h"

namespace orvane {

// Lists every request declared in the header with a byte count, all of them as SENT. The counts
// follow from the types: a request without fields stands at 14, and each other one adds the packed
// widths of its fields. For example, Msg_C_S_Req_Tesk_Hero_WearEquip has an 8-byte id and six
// 8-byte ids, so 14 + 8 + 48 = 70. Alignment padding is not counted. When a field is added,
// removed or resized, the number here has to follow.
MsgTable HeroRequests() {
  // The rows keep the order of the structs in the header, which is not id order: 1846 stands
  // before 1828. Code that uses them can't rely on ascending ids. Being static, the array outlives
  // the call, so a table that merely refers to it stays valid.
  static constexpr MsgInfo rows[] = {
      SENT(Msg_C_S_Req_Tesk_Hero_Info, 22),
      SENT(Msg_C_S_Req_Tesk_Hero_AddBit, 38),
      SENT(Msg_C_S_Req_Tesk_Hero_ResetBit, 22),
      SENT(Msg_C_S_Req_Tesk_Hero_WearEquip, 70),
      SENT(Msg_C_S_Req_Tesk_Hero_Medicine_HealthState, 24),
      SENT(Msg_C_S_Req_Tesk_Hero_Medicine_Exp, 24),
      SENT(Msg_C_S_Req_Tesk_Hero_Battle, 54),
      SENT(Msg_C_S_Req_Tesk_Hero_ItemUseInfo, 22),
      SENT(Msg_C_S_Req_Tesk_Change_HeadIcon, 15),
      SENT(Msg_C_S_Req_Tesk_Change_PackSize, 16),
      SENT(Msg_C_S_Req_Tesk_Dissolve_Hero, 22),
      SENT(Msg_C_S_Req_Tesk_Miji_Unlock, 22),
      SENT(Msg_C_S_Req_Tesk_Miji_Learn, 25),
      SENT(Msg_C_S_Req_Tesk_MIJI_UpLevel, 25),
      SENT(Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime, 24),
      SENT(Msg_C_S_Req_Tesk_Miji_Breach, 24),
      SENT(Msg_C_S_Req_Tesk_Miji_Delete, 24),
      SENT(Msg_C_S_Req_Tesk_Miji_Queue, 94),
      SENT(Msg_C_S_Req_Tesk_Hero_Miji_Upgrade, 24),
      SENT(Msg_C_S_Req_Tesk_JifaMiji, 24),
      SENT(Msg_C_S_Req_Tesk_Convert_Miji, 30),
      SENT(Msg_C_S_Req_Tesk_Skill_AutoBreachTime, 254),
      SENT(Msg_C_S_Req_Tesk_Miji_OfferReward_Reset, 15),
      SENT(Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange, 28),
      SENT(Msg_C_S_Req_Tesk_Miji_Recycle, 78),
      SENT(Msg_C_S_Req_Tesk_Hero_JingMai_Grasp, 24),
      SENT(Msg_C_S_Req_Tesk_Hero_JingMai_Practice, 26),
      SENT(Msg_C_S_Req_Tesk_Hero_JingMai_Breach, 14),
      SENT(Msg_C_S_Req_Tesk_Equip_Refine, 30),
      SENT(Msg_C_S_Req_Tesk_Buy_Equip_Book, 16),
      SENT(Msg_C_S_Req_Tesk_Buy_Elixir_Book, 16),
      SENT(Msg_C_S_Req_Tesk_Smelt, 78),
      SENT(Msg_C_S_Req_Tesk_Start_Smith, 20),
      SENT(Msg_C_S_Req_Tesk_Result_Smith, 14),
      SENT(Msg_C_S_Req_Tesk_Take_Smith, 14),
      SENT(Msg_C_S_Req_Tesk_Start_Alchemy, 20),
      SENT(Msg_C_S_Req_Tesk_Result_Alchemy, 14),
      SENT(Msg_C_S_Req_Tesk_Take_Alchemy, 14),
      SENT(Msg_C_S_Req_Tesk_Start_Practice, 24),
      SENT(Msg_C_S_Req_Tesk_Result_Practice, 14),
      SENT(Msg_C_S_Req_Tesk_Take_Practice, 14),
      SENT(Msg_C_S_Req_Tesk_Hero_TianFu_Reset, 26),
      SENT(Msg_C_S_Req_Tesk_Hero_TianFu_Change, 26),
      SENT(Msg_C_S_Req_Tesk_RecruitHero_Reset, 15),
      SENT(Msg_C_S_Req_Tesk_RecruitHero_Buy, 18),
      SENT(Msg_C_S_Req_Tesk_RelationHero_GiveGift, 22),
      SENT(Msg_C_S_Req_Tesk_RelationHero_Recruit, 18),
      SENT(Msg_C_S_Req_Tesk_MingGeRandom, 16),
      SENT(Msg_C_S_Req_Tesk_MingGeUpLevel, 343),
      SENT(Msg_C_S_Req_Tesk_MingGeMosaic, 27),
      SENT(Msg_C_S_Req_TianShu_UpLevel, 22),
      SENT(Msg_C_S_Req_TianShu_Reset, 24),
      SENT(Msg_C_S_Req_TianShu_ChangeName, 55),
  };
  // The array turns into a MsgTable here, so a new row needs no count to be updated.
  return rows;
}

} // namespace orvane
