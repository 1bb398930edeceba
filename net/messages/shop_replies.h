// Shops, draws, welfare, storage, hero growth and the babel tower. Result 0 is success, unless said otherwise.
#pragma once
#include "net/message.h"
#include "net/records/character_state.h"
#include "net/records/item.h"
#include "net/records/shops.h"
#include "net/records/tower.h"
#include "net/records/welfare.h"

namespace orvane {

// Shops of NPCs and the mall.

struct Msg_S_C_Ack_Tesk_ShowNpcShopItem : Msg<Msg_S_C_Ack_Tesk_ShowNpcShopItem, 2901, To::WZ_Net> {
  uint16_t ustNpcID = 0; // 0: the wandering profiteer
  uint16_t ustResult = 0;
  WIRE(ustNpcID, ustResult)
};

struct Msg_S_C_Ack_Tesk_BuyNpcShopItem : Msg<Msg_S_C_Ack_Tesk_BuyNpcShopItem, 2902, To::WZ_Net> {
  // Five fields of the same type in a row: swapping two in WIRE would still give 24 bytes, so the
  // size would not reveal it.
  uint16_t ustIndex = 0, ustID = 0, ustItemID = 0, ustItemCount = 0, ustResult = 0;
  WIRE(ustIndex, ustID, ustItemID, ustItemCount, ustResult)
};

struct Msg_S_C_Tell_Tesk_Profiteer_ShopIds : Msg<Msg_S_C_Tell_Tesk_Profiteer_ShopIds, 2926, To::WZ_Net> {
  // Eight places are sent every time, 16 bytes, with no count beside them.
  Array<uint16_t, 8> cShopNpcSellItem;
  WIRE(cShopNpcSellItem)
};

struct Msg_S_C_Ack_Tesk_Shops_Buy : Msg<Msg_S_C_Ack_Tesk_Shops_Buy, 2911, To::WZ_Net> {
  uint16_t ustIdx = 0, ustBuyGroup = 0;
  // One byte here, while the NPC shop replies use two for their result; the width must match the
  // wire.
  uint8_t byResult = 0;
  WIRE(ustIdx, ustBuyGroup, byResult)
};

struct Msg_S_C_Ack_Tesk_JumpToShop_Buy : Msg<Msg_S_C_Ack_Tesk_JumpToShop_Buy, 2947, To::WZ_Net> {
  // Has the same layout and size as the reply above, 14 + 2 + 2 + 1 = 19, but the second number is
  // a count, not a group.
  uint16_t ustIdx = 0, ustBuyCount = 0;
  uint8_t byResult = 0;
  WIRE(ustIdx, ustBuyCount, byResult)
};

struct Msg_S_C_Ack_Tesk_RandomShop_Reset : Msg<Msg_S_C_Ack_Tesk_RandomShop_Reset, 2948, To::WZ_Net> {
  // Starts at 1, which is not success, so a reply that was not filled in does not pass for a good
  // one.
  uint16_t ustResult = 1;
  // The whole log comes with the reply, so the client's copy can be replaced rather than patched.
  RandomShop_Log stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_RandomShop_Buy : Msg<Msg_S_C_Ack_Tesk_RandomShop_Buy, 2949, To::WZ_Net> {
  // The result leads, then the place and the shop row; the log follows at the end, which makes 14
  // + 6 + 365 = 385.
  uint16_t ustResult = 1, ustIndex = 0, ustRandomShopId = 0;
  RandomShop_Log stLog;
  WIRE(ustResult, ustIndex, ustRandomShopId, stLog)
};

struct Msg_S_C_Ack_Tesk_RandomShop_Log : Msg<Msg_S_C_Ack_Tesk_RandomShop_Log, 2950, To::WZ_Net> {
  // The log alone, without a result: there is nothing here to test for success.
  RandomShop_Log stLog;
  WIRE(stLog)
};

// Turnplate, rebates, discounts.

struct Msg_S_C_Ack_Tesk_Lottery_Reset : Msg<Msg_S_C_Ack_Tesk_Lottery_Reset, 2931, To::WZ_Net> {
  uint16_t ustResult = 0;
  // The same 48 byte log as in the two other turnplate replies, so a change to it touches three
  // table rows.
  Lottery_Log stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_Lottery_Item : Msg<Msg_S_C_Ack_Tesk_Lottery_Item, 2932, To::WZ_Net> {
  uint16_t ustResult = 1, ustLotteryNum = 0;
  bool bRepeat = false;
  Lottery_Log stLog;
  // Sets the length of stItems, so it must be read before the list.
  uint8_t ucItemCnt = 0;
  // A fixed array of ten bytes, unlike stItems: the row's 78 is 14 + 2 + 2 + 1 + 48 + 1 + 10.
  Array<uint8_t, eCI_Lottery_Result_Max> ucLotteryIndex; // places on the turnplate, in the order of the draws
  List<SCharItem, eCI_Lottery_Result_Max> stItems;
  // With ucItemCnt at 3, ten index bytes still follow, then three items. A count beyond
  // eCI_Lottery_Result_Max is clamped, which keeps the list within its bound.
  WIRE(ustResult, ustLotteryNum, bRepeat, stLog, ucItemCnt, ucLotteryIndex, Counted{stItems, ucItemCnt, Over::Clamp})
};

struct Msg_S_C_Ack_Tesk_Lottery_Log : Msg<Msg_S_C_Ack_Tesk_Lottery_Log, 2933, To::WZ_Net> {
  Lottery_Log stLog;
  WIRE(stLog)
};

struct MSG_S_C_ACK_TESK_Rebates : Msg<MSG_S_C_ACK_TESK_Rebates, 2934, To::WZ_Net> {
  uint16_t ustResult = 0, ustIndex = 0;
  WIRE(ustResult, ustIndex)
};

struct MSG_S_C_ACK_TESK_Play : Msg<MSG_S_C_ACK_TESK_Play, 2935, To::WZ_Net> {
  // No result field here: both numbers are plain counters of four bytes.
  int32_t nTotalPlay = 0, nPlayCount = 0;
  WIRE(nTotalPlay, nPlayCount)
};

struct Msg_S_C_Ack_Tesk_Discount : Msg<Msg_S_C_Ack_Tesk_Discount, 2936, To::WZ_Net> {
  uint16_t ustResult = 0;
  WIRE(ustResult)
};

struct MsgAckAliOrder : Msg<MsgAckAliOrder, 2925, To::WZ_Net> {
  int32_t m_nPayType = 0;
  Utf8<64> m_szOrderID;
  // A fixed 1024 bytes, the bulk of the 1147: 14 + 4 + 64 + 1024 + 8 + 33.
  Utf8<1024> m_szOrderInfo;
  // Eight bytes wide here, whereas the payment request MsgC_PM_PalorPay sends its account number
  // in four.
  int64_t m_nAccountID = 0;
  Utf8<33> m_szAccountName;
  WIRE(m_nPayType, m_szOrderID, m_szOrderInfo, m_nAccountID, m_szAccountName)
};

// Welfare.

struct Msg_S_C_Ack_Tesk_XunBao_Push : Msg<Msg_S_C_Ack_Tesk_XunBao_Push, 2913, To::WZ_Net> {
  uint8_t byGridIdx = 0;
  uint16_t ustKuID = 0; // the prize pool that the cell holds from now on
  uint8_t byXBCount = 0;
  // Two bytes against one for byXBCount, so the two counters do not share a range: byXBCount ends
  // at 255.
  uint16_t usTodayXBCount = 0;
  WIRE(byGridIdx, ustKuID, byXBCount, usTodayXBCount)
};

struct Msg_S_C_Tell_Tesk_XunBao_Info : Msg<Msg_S_C_Tell_Tesk_XunBao_Info, 2914, To::WZ_Net> {
  STesk_XunBao sXunBao;
  WIRE(sXunBao)
};

struct Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get : Msg<Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get, 2915, To::WZ_Net> {
  // The result comes first here, while the claim replies put the number of the thing claimed
  // first. Both are single bytes, so a swap would not change the size.
  uint8_t byResult = 0, byBaoXiangIdx = 0;
  WIRE(byResult, byBaoXiangIdx)
};

struct Msg_S_C_Ack_Tesk_ChengZhang_JiJin_Claim : Msg<Msg_S_C_Ack_Tesk_ChengZhang_JiJin_Claim, 2917, To::WZ_Net> {
  // Tells which claim the result belongs to, as the reply carries nothing else to match it by.
  uint16_t ustCZID = 0;
  uint8_t byResult = 0;
  WIRE(ustCZID, byResult)
};

struct Msg_S_C_Tell_Tesk_Monthly_Calendar_Get : Msg<Msg_S_C_Tell_Tesk_Monthly_Calendar_Get, 2918, To::WZ_Net> {
  STesk_MonthlyCalendar sMonthlyCalendar;
  WIRE(sMonthlyCalendar)
};

struct Msg_S_C_Ack_Tesk_Monthly_Calendar_Sign : Msg<Msg_S_C_Ack_Tesk_Monthly_Calendar_Sign, 2919, To::WZ_Net> {
  uint8_t byResult = 0;
  // Follows the one byte result without padding on the wire: 14 + 1 + 2 = 17.
  uint16_t ustDateDay = 0;
  WIRE(byResult, ustDateDay)
};

struct Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign : Msg<Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign, 2920, To::WZ_Net> {
  uint8_t byResult = 0;
  WIRE(byResult)
};

struct Msg_S_C_Tell_Tesk_Daily_Tasks_Get : Msg<Msg_S_C_Tell_Tesk_Daily_Tasks_Get, 2921, To::WZ_Net> {
  // The full state, 4100 bytes of it; a change to one task comes in the much smaller
  // Daily_Tasks_Single.
  SAchievement sDailyTasks;
  WIRE(sDailyTasks)
};

struct Msg_S_C_Tell_Tesk_Daily_Tasks_Single : Msg<Msg_S_C_Tell_Tesk_Daily_Tasks_Single, 2924, To::WZ_Net> {
  int32_t iCurGameScore = 0;
  // Two elements of 16 bytes, the overall one before the task's own: 14 + 4 + 32 = 50. Their types
  // are equal, so only the order tells them apart.
  SAchElement sGlobal, sTask;
  WIRE(iCurGameScore, sGlobal, sTask)
};

struct Msg_S_C_Ack_Tesk_Daily_Tasks_Claim : Msg<Msg_S_C_Ack_Tesk_Daily_Tasks_Claim, 2922, To::WZ_Net> {
  uint16_t ustDTID = 0;
  uint8_t byResult = 0;
  WIRE(ustDTID, byResult)
};

struct Msg_S_C_Ack_Tesk_Daily_Tasks_ClaimBaoXiang : Msg<Msg_S_C_Ack_Tesk_Daily_Tasks_ClaimBaoXiang, 2923, To::WZ_Net> {
  uint16_t ustBaoXiangIdx = 0;
  // Keeps the same layout as the task claim above: two bytes of number, then one byte of result.
  uint8_t byResult = 0;
  WIRE(ustBaoXiangIdx, byResult)
};

// Storage and bag.

struct Msg_S_C_Tell_Tesk_Storage_Info : Msg<Msg_S_C_Tell_Tesk_Storage_Info, 2927, To::WZ_Net> {
  uint8_t byPageIndex = 0, byGridCount = 0;
  // Sent whole, 6210 bytes, whatever byGridCount says.
  SCharStorageData stStorage;
  WIRE(byPageIndex, byGridCount, stStorage)
};

struct Msg_S_C_Ack_Tesk_Storage_Take : Msg<Msg_S_C_Ack_Tesk_Storage_Take, 2928, To::WZ_Net> {
  uint8_t byTakeType = 0; // 1: out of the storage, 2: into it
  uint8_t byPageIndex = 0;
  // Eight bytes after two single ones, unaligned on the wire: the fields add up to 14 + 1 + 1 + 8
  // + 2 + 1 + 2 = 29.
  int64_t n64ItemOnlyID = 0;
  int16_t stItemStorageGrid = 0;
  uint8_t byResults = 0;
  // If 5 out of a stack of 20 find no room, this is 5, so a move can be partial.
  uint16_t ustUnsuccessfulCount = 0; // of the stack, what did not fit
  WIRE(byTakeType, byPageIndex, n64ItemOnlyID, stItemStorageGrid, byResults, ustUnsuccessfulCount)
};

struct Msg_S_C_Ack_Tesk_Storage_Unlock : Msg<Msg_S_C_Ack_Tesk_Storage_Unlock, 2929, To::WZ_Net> {
  // Counts the cells gained, not the new total, so it is to be added to what the client has.
  uint8_t byGridCount = 0;
  // This runs against the usual meaning of results: 0 is not the good outcome here.
  uint8_t byResults = 0; // 1: so many cells more
  WIRE(byGridCount, byResults)
};

struct Msg_S_C_Ack_Tesk_PackData : Msg<Msg_S_C_Ack_Tesk_PackData, 2951, To::WZ_Net> {
  // Does not shorten the message; it tells how much of the fixed array counts.
  uint16_t usItemCnt = 0;
  // Every place of the bag travels, filled or not: 37276 - 14 - 2 leaves 37260 bytes for it. The
  // tower's bag below sends a counted list instead.
  Array<SCharItem, New_Item_BagMax> stPackItems;
  WIRE(usItemCnt, stPackItems)
};

// Growth of heroes.

struct Msg_S_C_Ack_Tesk_Convert_Miji : Msg<Msg_S_C_Ack_Tesk_Convert_Miji, 2930, To::WZ_Net> {
  uint16_t ustResult = 0, ustID = 0, ustMijiID = 0;
  // Six places are always on the wire, 12 bytes, so the size is 14 + 6 + 12 = 32.
  Array<uint16_t, 6> aryItemID;
  WIRE(ustResult, ustID, ustMijiID, aryItemID)
};

struct Msg_S_C_Ack_Tesk_ZiZhi : Msg<Msg_S_C_Ack_Tesk_ZiZhi, 2937, To::WZ_Net> {
  int64_t dwOnlyHeroID = 0;
  // A nonzero result is not a failure by itself: 2 also changes the hero, so a test for 0 alone
  // would miss that new value.
  uint16_t uZiZhi = 0, ustResult = 0; // results 0 and 2 bring a new aptitude
  WIRE(dwOnlyHeroID, uZiZhi, ustResult)
};

struct Msg_S_C_Ack_Tesk_TianFu : Msg<Msg_S_C_Ack_Tesk_TianFu, 2938, To::WZ_Net> {
  int64_t dwOnlyHeroID = 0;
  // Two bytes a place, ten places: 14 + 8 + 20 = 42.
  Array<uint16_t, eWZ_TianFu_Max> ustTianFu;
  WIRE(dwOnlyHeroID, ustTianFu)
};

struct Msg_S_C_Ack_Tesk_TianFu_Change : Msg<Msg_S_C_Ack_Tesk_TianFu_Change, 2939, To::WZ_Net> {
  int64_t dwOnlyHeroID = 0;
  // The same ten places but one byte each, 14 + 8 + 10 + 2 = 34, so the two arrays cannot be
  // copied onto each other as raw bytes.
  Array<uint8_t, eWZ_TianFu_Max> ustTianFu;
  uint16_t ustResult = 0;
  WIRE(dwOnlyHeroID, ustTianFu, ustResult)
};

// Babel tower.

struct Msg_S_C_Ack_Tesk_BabelPackData : Msg<Msg_S_C_Ack_Tesk_BabelPackData, 2952, To::WZ_Net> {
  uint16_t usItemCnt = 0;
  List<BabelPackItem, New_Item_BagMax> stPackItems;
  // usItemCnt is read first and gives the list its length. A count above New_Item_BagMax is
  // clamped to that bound, though usItemCnt itself is a separate field, so loops should go by the
  // list.
  WIRE(usItemCnt, Counted{stPackItems, usItemCnt, Over::Clamp})
};

struct Msg_S_C_Ack_Tesk_AddItem_BabelPackData : Msg<Msg_S_C_Ack_Tesk_AddItem_BabelPackData, 2953, To::WZ_Net> {
  uint8_t ucItemCnt = 0;
  // Holds at most 32 items, fewer than the one byte count can express: a count of 40 is clamped to
  // 32.
  List<BabelPackItem, 32> stBabel;
  WIRE(ucItemCnt, Counted{stBabel, ucItemCnt, Over::Clamp})
};

struct Msg_S_C_Ack_Tesk_Entry_BabelTower : Msg<Msg_S_C_Ack_Tesk_Entry_BabelTower, 2954, To::WZ_Net> {
  // Starts at failure, 1, so the log is not taken for a successful entry before the reply is read.
  uint16_t ustResult = 1, ustIndex = 0;
  SBabelTowerLog stLog;
  WIRE(ustResult, ustIndex, stLog)
};

struct Msg_S_C_Ack_Tesk_NextFloor_BabelTower : Msg<Msg_S_C_Ack_Tesk_NextFloor_BabelTower, 2955, To::WZ_Net> {
  uint16_t ustResult = 1;
  SBabelTowerLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_Escape_BabelTower : Msg<Msg_S_C_Ack_Tesk_Escape_BabelTower, 2956, To::WZ_Net> {
  uint16_t ustResult = 1;
  SBabelTowerLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower : Msg<Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower, 2957, To::WZ_Net> {
  // Two values mean success here, so it starts at 2, the first that does not.
  uint16_t ustResult = 2; // 0 and 1: the reward is kept
  // Stands between the result and the log, which makes this reply one byte longer than its
  // neighbours: 75 against 74.
  uint8_t ucRetainType = 0;
  SBabelTowerLog stLog;
  WIRE(ustResult, ucRetainType, stLog)
};

struct Msg_S_C_Ack_Tesk_Take_Reward_BabelTower : Msg<Msg_S_C_Ack_Tesk_Take_Reward_BabelTower, 2958, To::WZ_Net> {
  uint16_t ustResult = 1;
  SBabelTowerLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_Quit_BabelTower : Msg<Msg_S_C_Ack_Tesk_Quit_BabelTower, 2959, To::WZ_Net> {
  uint16_t ustResult = 1;
  SBabelTowerLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower : Msg<Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower, 2969, To::WZ_Net> {
  uint16_t ustResult = 1;
  // The log comes with this purchase as with the moves in the tower, so the same code can take
  // over the new state.
  SBabelTowerLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_GameAdsReward_BabelTower : Msg<Msg_S_C_Ack_Tesk_GameAdsReward_BabelTower, 2970, To::WZ_Net> {
  uint16_t ustResult = 1;
  // Both are four bytes and adjacent; this reply has no log, so the tower's state does not change
  // through it: 14 + 2 + 8 = 24.
  int32_t nAdsRewardType = 0, nRandKey = 0;
  WIRE(ustResult, nAdsRewardType, nRandKey)
};

struct Msg_S_C_Ack_Tesk_BabelTower_Log : Msg<Msg_S_C_Ack_Tesk_BabelTower_Log, 2960, To::WZ_Net> {
  // The log without a result, 14 + 58 = 72, so there is no success to check.
  SBabelTowerLog stLog;
  WIRE(stLog)
};

} // namespace orvane
