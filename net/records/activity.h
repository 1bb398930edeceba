// Activities: what they ask for, what they give, when they run.
#pragma once
#include "net/records/battle.h"

namespace orvane {

// Describes activities as they travel. SActivity_Com is the outer record: it has room for seven
// criteria, each with 28 reward slots, and adds one pay-or-consume record and the begin and end
// times. The WIRE lists fix which fields are sent and in what order, and the size asserts stop the
// build when a changed field would alter a record's length.
struct SAc_Reward {
  uint16_t ustItemID = 0xFFFF;
  int32_t nCount = 0, nQualityES = -1, nProfession = -1;
  WIRE(ustItemID, nCount, nQualityES, nProfession)
};
// 2 + 4 + 4 + 4 bytes: fields are packed on the wire, so sizeof, which may include padding, is no
// substitute.
static_assert(WireSize<SAc_Reward> == 14);

struct SAc_PayOrConsumeInfo {
  uint8_t ucType = 3;
  uint16_t shRebateRate = 0;
  int32_t nDirectRebatePoint = 0, nMinValue_SinglePay = 0, nMaxValue_SinglePay = 0;
  WIRE(ucType, shRebateRate, nDirectRebatePoint, nMinValue_SinglePay, nMaxValue_SinglePay)
};
static_assert(WireSize<SAc_PayOrConsumeInfo> == 15);

struct SAc_CriteriaData {
  int32_t nRepeatCount = -1; // -1: unused
  int32_t nQuestID = 0, nNeedValue = 0;
  int16_t stNeedType = 11, stRankType = 3, stNeedCountNumber = 0, stDoneNumbers = 0;
  Utf8<256> szCriteriaText;
  Array<SAc_Reward, 28> sReward;
  WIRE(nRepeatCount, nQuestID, nNeedValue, stNeedType, stRankType, stNeedCountNumber, stDoneNumbers, szCriteriaText,
       sReward)

  // Does nothing for a wrong index or the id of "no item".
  void AddReward(int index, uint16_t itemId, int32_t count, int32_t profession, int32_t quality);
};
// 20 bytes of numbers, 256 of text and 28 rewards of 14 bytes, which is 392. A change to
// SAc_Reward therefore shows up here too.
static_assert(WireSize<SAc_CriteriaData> == 668);

struct SActivity_Com {
  int32_t nAcIndex = -1;
  bool bUseCountDown = false;
  int16_t stRunType = 3, stAcPro = 4, stAcType = 4, stShowType = 11, stAcGuidance = 100;
  int16_t stNeedCountNumber = 0, stDoneNumbers = 0;
  Utf8<30> szAcName;
  Utf8<1024> szText;
  Array<SAc_CriteriaData, 7> sCriteria;
  SAc_PayOrConsumeInfo sPayOrConsumeInfo;
  int64_t n64BeginTime = 0, n64EndTime = 0;
  uint16_t nRankType = 0xFFFF;
  WIRE(nAcIndex, bUseCountDown, stRunType, stAcPro, stAcType, stShowType, stAcGuidance, stNeedCountNumber,
       stDoneNumbers, szAcName, szText, sCriteria, sPayOrConsumeInfo, n64BeginTime, n64EndTime, nRankType)

  void Clear() { *this = {}; }
  int GetCriteriaCount() const; // up to the first unused one
};
// The seven criteria take 4676 of these bytes, so one more would add 668. GetCriteriaCount has the
// 7 written out and must change along with the array.
static_assert(WireSize<SActivity_Com> == 5782);

// When an activity is open.
struct SBaseInfo {
  int32_t nType = INT32_MIN;
  int64_t nTime = 0, nColseTime = 0;
  WIRE(nType, nTime, nColseTime)
};
static_assert(WireSize<SBaseInfo> == 20);

struct SWonderfulActionInfo {
  uint32_t dwDailyAddRMB = 0; // recharged today
  WIRE(dwDailyAddRMB)
};

// Who was the first on all servers to reach an achievement.
struct SAchTop_AllServer {
  // There is no WIRE list in this struct, so the name can be a std::string without a fixed length.
  std::string m_PlayerName;
  uint8_t m_ucOPType = 0xFF;
  uint16_t m_shIndex = 0xFFFF;
  SCharAttrChange m_sData;
  int64_t m_nDoneTime = 0;
  uint16_t m_shItemID = 0xFFFF;
};

struct SActivationPet_InActivity {
  uint8_t ucIndex = 0xFF;
  uint16_t shCharVarControlID = 0, shPassiveSkillID = 0;
  std::string szPetName, szPetDescInfo;
  uint8_t ucLimitFlag = 4;
  int32_t nLimitValue = -1;
  SAchTop_AllServer sAchTop;
};

} // namespace orvane
