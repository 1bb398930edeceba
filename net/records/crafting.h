// Life skills and the three timed jobs of the home base: smithing, alchemy, practice.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

enum enumTesk_LiveSkillType {
  eWzLiveType_None,
  eWzLiveType_WaKuang, // mining
  eWzLiveType_CaiJi,   // gathering
  eWzLiveType_LianDan, // alchemy
  eWzLiveType_ZhuZao,  // smithing
  eWzLiveType_Max
};

struct SLiveSkillData {
  int16_t stSkillID = 0;
  int64_t n64CurSkillExp = 0;
  int32_t nSkillLv = 0;
  WIRE(stSkillID, n64CurSkillExp, nSkillLv)
};
static_assert(WireSize<SLiveSkillData> == 14);

// A smith's or an alchemist's job.
struct Product_Smith {
  uint16_t ustBookID = 0;
  Array<uint16_t, 2> ustItemID = {0xFFFF, 0xFFFF};
  uint16_t ustNum = 0, ustCurNum = 0; // ordered, and made so far
  int64_t nStartTime = 0;
  Array<uint16_t, 6> ustProductItemCount; // made of each quality
  WIRE(ustBookID, ustItemID, ustNum, ustCurNum, nStartTime, ustProductItemCount)

  void Clear() { *this = {}; }
  bool IsProducing() const { return ustBookID != 0 && ustNum != 0 && nStartTime > 0; }
  bool IsEnding() const { return ustBookID != 0 && ustNum != 0 && ustNum == ustCurNum; }
  bool IsIdle() const { return ustBookID == 0 || ustNum == 0 || nStartTime == 0; }
  int SumProduct() const { // the first count is of no quality
    int sum = 0;
    for (int quality = 1; quality < 6; quality++) sum += ustProductItemCount.Get(quality);
    return sum;
  }
};
static_assert(WireSize<Product_Smith> == 30);
struct Product_Alchemy : Product_Smith {};

struct Practice_Hero {
  int64_t nOnlyHeroID = 0;
  uint16_t ustItemID = 0xFFFF;
  int64_t nStartTime = 0;
  int32_t nStartLevel = 0, nSumXiuWei = 0; // level at the start, cultivation won
  WIRE(nOnlyHeroID, ustItemID, nStartTime, nStartLevel, nSumXiuWei)

  bool IsIdle() const { return nOnlyHeroID == 0 || ustItemID == 0 || nStartTime == 0; }
};
static_assert(WireSize<Practice_Hero> == 26);

// How often each hero has practised since the last reset.
struct Practice_Hero_Log {
  struct Practice_Log {
    int64_t nOnlyHeroID = 0;
    uint16_t ustCount = 0;
    WIRE(nOnlyHeroID, ustCount)
  };
  int64_t nLastResetTime = 0;
  Array<Practice_Log, 30> stPracticeLog;
  WIRE(nLastResetTime, stPracticeLog)

  uint16_t GetCount(int64_t heroOnlyID) const {
    for (const Practice_Log& log : stPracticeLog)
      if (log.nOnlyHeroID == heroOnlyID) return log.ustCount;
    return 0;
  }
};
static_assert(WireSize<Practice_Hero_Log> == 308);

} // namespace orvane
