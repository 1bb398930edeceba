// The first arena, the treasure bowl and offline experience.
#pragma once
#include "net/message.h"
#include "net/records/item.h"
#include "net/records/old_arena.h"
#include "net/records/treasure.h"

namespace orvane {

// Arena.

struct Msg_S_C_Ack_Arena_BattleList : Msg<Msg_S_C_Ack_Arena_BattleList, 2618> {
  uint32_t Rnk = 0;
  // All four places travel, filled or not, so the size stays fixed: 14 + 4 + 4 records of 1845
  // bytes = 7398.
  Array<SArenaRoleData, 4> items;
  WIRE(Rnk, items)
};

struct Msg_C_S_Req_Arena_StartFight : Msg<Msg_C_S_Req_Arena_StartFight, 1565> {
  uint32_t TarRnk = 0;
};

struct Msg_S_C_Ack_Arena_StartFight : Msg<Msg_S_C_Ack_Arena_StartFight, 2619> {
  uint32_t TarRnk = 0;
  int32_t nRobotID = 0;
  Array<int32_t, 2> nRobotFightPetID;
  // Runs parallel to nRobotFightPetID: the same place in both arrays means the same pet.
  Array<int64_t, 2> nRobotFightPetOnlyID;
  WIRE(TarRnk, nRobotID, nRobotFightPetID, nRobotFightPetOnlyID)
};

struct Msg_S_C_Tell_Arena_FightResult : Msg<Msg_S_C_Tell_Arena_FightResult, 2620> {
  bool m_bChallengerWin = false;
  // Three numbers of four bytes each. On the wire they follow the one byte flag without padding,
  // so the body is 13 bytes, while the struct in memory is larger.
  uint32_t m_unRewardExp = 0, m_unRewardMoney = 0, m_unRewardIntegration = 0;
  WIRE(m_bChallengerWin, m_unRewardExp, m_unRewardMoney, m_unRewardIntegration)
};

struct Msg_S_C_Tell_Arena_Info : Msg<Msg_S_C_Tell_Arena_Info, 2621> {
  SArenaInfoClient m_sArenaInfo;
  WIRE(m_sArenaInfo)
};

struct Msg_S_C_Tell_Arena_NowFightNeedWait : Msg<Msg_S_C_Tell_Arena_NowFightNeedWait, 2622> {
  // The same record type as in the battle list, so a change to its fields alters the sizes in both
  // table rows.
  SArenaRoleData FightRoleData;
  WIRE(FightRoleData)
};

struct Msg_S_C_Ack_Arena_Leaderboard : Msg<Msg_S_C_Ack_Arena_Leaderboard, 2625> {
  uint8_t byPage = 0, byDataCount = 0;
  // A page carries 25 places of 45 bytes in any case: 14 + 2 + 1125 = 1141. byDataCount does not
  // shorten the message.
  Array<SArenaLeaderboard, 25> items;
  WIRE(byPage, byDataCount, items)
};

// Stamps no number and has no receiver, so it is always logged as not handled.
struct Msg_S_C_Ack_Arena_HeroData : MsgBase {};

// Treasure bowl.

struct Msg_C_S_TBowl_ReqRefresh : Msg<Msg_C_S_TBowl_ReqRefresh, 1470> {
  bool bIsFreeRefresh = false;
};

struct Msg_C_S_TBowl_ReqTBowl : Msg<Msg_C_S_TBowl_ReqTBowl, 1471> {
  // The values are places in the enum, not numbers of draws: ETBowlType_10 is 1 and ETBowlType_50
  // is 2.
  enum ETBowlType { ETBowlType_1, ETBowlType_10, ETBowlType_50, ETBowlType_notadd, ETBowlType_Max };
  // Starts at ETBowlType_Max, which is 4 and no real kind, so a kind has to be chosen.
  int32_t type = ETBowlType_Max;
};

struct Msg_C_S_TBowl_ReqItemList : Msg<Msg_C_S_TBowl_ReqItemList, 1472> {};

struct Msg_S_C_TBowl_AckRefresh : Msg<Msg_S_C_TBowl_AckRefresh, 2450> {
  Array<CTBowlItem, 20> tbowlItemList;
};

struct Msg_S_C_TBowl_AckTBowl : Msg<Msg_S_C_TBowl_AckTBowl, 2451, To::WZ_HangRewarNet> {
  // Thirty places of four bytes: 14 + 120 = 134. There is no count field, so the length does not
  // tell how many places are filled.
  Array<CCharItemOverview, 30> sRewardItem;
  WIRE(sRewardItem)
};

struct Msg_S_C_TBowl_AckTBowl_Multi : Msg<Msg_S_C_TBowl_AckTBowl_Multi, 2496> {
  int32_t nItemCount = 0;
  Array<CTBowlItem, 10> sRewardItems;
};

struct Msg_S_C_TBowl_AckUserLog : Msg<Msg_S_C_TBowl_AckUserLog, 2452> {
  int32_t m_nTBowlValue = 0;
  uint32_t m_dwLastFreeRefreshTime = 0;
};

struct Msg_S_C_TBowl_AckItemList : Msg<Msg_S_C_TBowl_AckItemList, 2453> {
  Array<CTBowlItem, 20> tbowlItemList;
};

enum ETBowlRecordType { ETBRecord_Player, ETBRecord_World, ETBRecord_Max };

struct Msg_S_C_TBowl_TellRecord : Msg<Msg_S_C_TBowl_TellRecord, 2454> {
  STBowlRecord record;
  // ETBRecord_Max, 2, stands for no kind until one is set.
  int32_t rType = ETBRecord_Max;
};

struct Msg_S_C_TBowl_TellAllRecord : Msg<Msg_S_C_TBowl_TellAllRecord, 2455> {
  int16_t shRecordCount = 0;
  // Held as a plain four byte integer, so the width on the wire does not depend on the enum's
  // underlying type.
  int32_t rType = ETBRecord_Max;
  // Nine records of 35 bytes follow whatever shRecordCount says: 14 + 2 + 4 + 315 = 335.
  Array<STBowlRecord, 9> items;
  WIRE(shRecordCount, rType, items)
};

struct Msg_S_C_TBowl_TellReset : Msg<Msg_S_C_TBowl_TellReset, 2456> {};

struct Msg_S_C_TBowl_AckFetchItem : Msg<Msg_S_C_TBowl_AckFetchItem, 2497, To::WZ_HangRewarNet> {
  enum E_RESULT { E_SUCCESS, E_SUCCESS_BUT_LESS, E_NOT_ENOUGH, E_NOT_ITEM, E_GRID_LESS, E_FAILED };
  // Starts at E_FAILED, so a message that was not filled in does not read as success.
  // E_SUCCESS_BUT_LESS is 1, so a test for nonzero does not mean failure.
  uint16_t ustResult = E_FAILED;
  Array<uint16_t, 30> ustItemID, ustItemCnt; // item and count at the same place; 0 is no item
  // The arrays go out one after the other, not in pairs: 30 item numbers in 60 bytes, then 30
  // counts in 60 bytes, which makes 14 + 2 + 120 = 136.
  WIRE(ustResult, ustItemID, ustItemCnt)
};

// Offline experience.

struct Msg_C_S_Req_OutlineExp : Msg<Msg_C_S_Req_OutlineExp, 1481> {
  // The values start at 0, so e_type_double is 1 and e_type_three is 2; they are not the factors.
  enum enumOutlineExp { e_type_single, e_type_double, e_type_three, e_type_max };
  int16_t stType = e_type_single;
};

struct Msg_S_C_OutlineExp : Msg<Msg_S_C_OutlineExp, 2474> {
  S_OutLineReward reward;
};

struct Msg_S_C_OutlineExpEX : Msg<Msg_S_C_OutlineExpEX, 2475> {
  S_OutLineRewardEX reward;
};

} // namespace orvane
