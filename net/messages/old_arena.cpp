// The table of these messages.
#include "net/messages/old_arena.h"

#include "net/message_table.h"

namespace orvane {

// Gives the arena, treasure bowl and offline experience messages as rows of number, name, maker
// and registered flag. The figure beside a macro row is the wire size, which is the 14 byte header
// plus the fields in the class's WIRE line. StartFight's reply is 14 + 4 + 4 + 8 + 16 = 46, and a
// class without WIRE stays at 14.
MsgTable OldArenaMessages() {
  // The rows in braces spell out their number because the class cannot supply it: the hero data
  // class stamps none, and BattleList is 2618 by its class but 2528 here.
  static constexpr MsgInfo rows[] = {
      RECEIVED(Msg_S_C_Ack_Arena_BattleList, 7398),
      UNUSED(Msg_C_S_Req_Arena_StartFight, 14),
      RECEIVED(Msg_S_C_Ack_Arena_StartFight, 46),
      RECEIVED(Msg_S_C_Tell_Arena_FightResult, 27),
      RECEIVED(Msg_S_C_Tell_Arena_Info, 2833),
      RECEIVED(Msg_S_C_Tell_Arena_NowFightNeedWait, 1859),
      RECEIVED(Msg_S_C_Ack_Arena_Leaderboard, 1141),
      {2626, "Msg_S_C_Ack_Arena_HeroData", MakeMsg<Msg_S_C_Ack_Arena_HeroData>, true},
      UNUSED(Msg_C_S_TBowl_ReqRefresh, 14),
      UNUSED(Msg_C_S_TBowl_ReqTBowl, 14),
      UNUSED(Msg_C_S_TBowl_ReqItemList, 14),
      DROPPED(Msg_S_C_TBowl_AckRefresh, 14),
      RECEIVED(Msg_S_C_TBowl_AckTBowl, 134),
      DROPPED(Msg_S_C_TBowl_AckTBowl_Multi, 14),
      DROPPED(Msg_S_C_TBowl_AckUserLog, 14),
      DROPPED(Msg_S_C_TBowl_AckItemList, 14),
      DROPPED(Msg_S_C_TBowl_TellRecord, 14),
      RECEIVED(Msg_S_C_TBowl_TellAllRecord, 335),
      DROPPED(Msg_S_C_TBowl_TellReset, 14),
      RECEIVED(Msg_S_C_TBowl_AckFetchItem, 136),
      UNUSED(Msg_C_S_Req_OutlineExp, 14),
      DROPPED(Msg_S_C_OutlineExp, 14),
      RECEIVED(Msg_S_C_OutlineExpEX, 14),
      // The same classes under unregistered numbers.
      {2528, "Msg_S_C_Ack_Arena_BattleList", MakeMsg<Msg_S_C_Ack_Arena_BattleList>, false},
      {2529, "Msg_S_C_Tell_Arena_Info", MakeMsg<Msg_S_C_Tell_Arena_Info>, false},
      {2545, "Msg_S_C_Tell_Arena_FightResult", MakeMsg<Msg_S_C_Tell_Arena_FightResult>, false},
  };
  // The array is static, so the rows outlive this call.
  return rows;
}

} // namespace orvane
