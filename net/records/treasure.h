// Treasure bowl, draws, offline rewards, and the board where the player digs for treasure.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// Describes prizes, offline rewards and the digging board as data with hardly any logic. Records
// with a WIRE list can be read and written as they stand, while those without one live in memory
// only until a message lists their members itself. Item ids mostly start at 0xFFFF, but those of
// the board start at 0, so the two kinds need different tests for an untouched record.
struct SLotteryItem {
  uint16_t m_ustItemID = 0xFFFF, m_ustCount = 0, m_ustQuality = 0, m_ustIntensify = 0;
  bool m_bSoulBound = false;

  // The values are assigned by position. The first four members share one type, so swapping two of
  // them would mix up the values without a compile error.
  void Set(uint16_t id, uint16_t count, uint16_t quality, uint16_t intensify, bool bound) {
    *this = {id, count, quality, intensify, bound};
  }
};

struct SLotteryBox {
  Array<bool, 5> m_bHasPeeped;
  Array<SLotteryItem, 5> m_stLotteryItems;
};

struct STBowlRecord {
  // The name may be longer in memory; packing cuts it to 33 bytes.
  Utf8<33> szPlayerName;
  uint16_t tbowl_ItemID = 0xFFFF;
  WIRE(szPlayerName, tbowl_ItemID)
};
static_assert(WireSize<STBowlRecord> == 35);

struct CTBowlItem {
  uint16_t m_shTBowlLV = 0, m_shItemID = 0xFFFF, m_shItemCount = 0;
  int32_t m_nQuality = 0;
  bool m_bIsNBItem = false; // a prized one
  int32_t m_nRate = 0;
  bool m_bBull = false; // announced to all
  WIRE(m_shTBowlLV, m_shItemID, m_shItemCount, m_nQuality, m_bIsNBItem, m_nRate, m_bBull)
};
static_assert(WireSize<CTBowlItem> == 16);

struct S_OutLineReward {
  uint32_t dwCurOutLineMinute = 0;
  int32_t nSingleUnitExp = 0, nSingleUnitMoney = 0, nSingleUnitGold = 0;
  int32_t nDoubleExpUseSilver = 0, nDoubleExpVipMinLevel = 0, nThreeExpUseSilver = 0, nThreeExpVipMinLevel = 0;
};

struct S_OutLineRewardEX {
  uint32_t dwCurPracticeMinute = 0, dwMaxPracticeMinute = 0;
  int32_t nSingleUnitExp = 0, nSingleUnitGold = 0;
  uint16_t ustDoubleNeedItemID = 0xFFFF;
  int32_t nDoubleNeedItemCount = 0;
};

struct SCellData {
  // The default of -1 keeps an unfilled cell apart from cell 0.
  int32_t nIndex = -1;
  uint16_t nItemID = 0, nStatus = 0;
  uint32_t nColdTime = 0, nLifeTime = 0;
  uint16_t nEventID = 0;
  uint32_t nWaitTime = 0;
  WIRE(nIndex, nItemID, nStatus, nColdTime, nLifeTime, nEventID, nWaitTime)
};
static_assert(WireSize<SCellData> == 22);

struct SBaoZangList {
  uint16_t nItemID = 0, nCountCap = 0;
  WIRE(nItemID, nCountCap)
};
static_assert(WireSize<SBaoZangList> == 4);

struct SBaoZangData {
  uint16_t nToolLv = 0, nToolTimes = 0, nToolLimits = 0, nBoomTimes = 0, nBossLv = 0, nEvtTimes = 0;
  // The cells lie inside the object, which makes it more than 16 KB: a costly local variable or
  // copy.
  Array<SCellData, 750> cellinfo;
  WIRE(nToolLv, nToolTimes, nToolLimits, nBoomTimes, nBossLv, nEvtTimes, cellinfo)
};
// 6 counters of 2 bytes, then 750 cells of 22 bytes: 12 + 16500.
static_assert(WireSize<SBaoZangData> == 16512);

} // namespace orvane
