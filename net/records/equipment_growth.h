// What makes equipment stronger: inlaid gems, enhancement, stars, and the master levels that come with each.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// Records how far equipment has been strengthened, with a separate family of wire records for each
// way of doing it. Gems, enhancement and stars each keep 16 entries that name their item by a
// 64-bit id, while training keeps rows found by attribute index.
struct SXiangQian_Hole {
  uint16_t ustGemItemID = 0xFFFF, ustGemLev = 0;
  WIRE(ustGemItemID, ustGemLev)
};
static_assert(WireSize<SXiangQian_Hole> == 4);

struct SXiangQian_Member {
  int64_t n64CurXQItemOnlyID = 0;
  Array<SXiangQian_Hole, 5> m_sHole;
  WIRE(n64CurXQItemOnlyID, m_sHole)
};
static_assert(WireSize<SXiangQian_Member> == 28);

struct SXiangQian {
  Array<SXiangQian_Member, 16> m_sMember;
  WIRE(m_sMember)
};
static_assert(WireSize<SXiangQian> == 448);

struct SAllGreatMasterInfo {
  uint16_t m_ustCurGreatLev = 0, m_ustCurPrtTotalLev = 0, m_ustNextLevNeedPrtLev = 0;
  WIRE(m_ustCurGreatLev, m_ustCurPrtTotalLev, m_ustNextLevNeedPrtLev)
};
static_assert(WireSize<SAllGreatMasterInfo> == 6);

struct SQiangHuValue {
  int64_t m_n64CurXQItemOnlyID = 0;
  uint16_t m_ustQHLev = 0;
  WIRE(m_n64CurXQItemOnlyID, m_ustQHLev)
};
static_assert(WireSize<SQiangHuValue> == 10);

struct SQiangHuInfo {
  Array<SQiangHuValue, 16> m_sQHValue;
  WIRE(m_sQHValue)
};
static_assert(WireSize<SQiangHuInfo> == 160);

struct SShengXingValue {
  int64_t m_n64CurSXItemOnlyID = 0;
  uint8_t m_bySXLev = 0, m_byZFValue = 0;
  WIRE(m_n64CurSXItemOnlyID, m_bySXLev, m_byZFValue)
};
static_assert(WireSize<SShengXingValue> == 10);

struct SShengXingInfo {
  // One time for all 16 entries, not one for each: 8 + 16 * 10 = 168 bytes.
  int64_t m_time64ZFValuDayTime = 0;
  Array<SShengXingValue, 16> m_sSXLev;
  WIRE(m_time64ZFValuDayTime, m_sSXLev)
};
static_assert(WireSize<SShengXingInfo> == 168);

// Trained attributes, each with a value that the player has yet to accept.
struct S_TrainData {
  // An index of -1 marks a row without an attribute. The lookups return such a row on a miss, so
  // test stAttrIndex, not nValue, to tell a miss from a value of 0.
  int16_t stUnSaveValue = 0, stAttrIndex = -1;
  int32_t nValue = 0;
  WIRE(stUnSaveValue, stAttrIndex, nValue)
};
static_assert(WireSize<S_TrainData> == 8);

struct S_TotalTrain {
  // One flag for all four rows, and not sufficient alone: with the flag set, pending values 5, 0,
  // 3, 2 need saving, but 5, 0, 3, -1 do not.
  bool bHaveUnSaveValue = false;
  Array<S_TrainData, 4> sTrain;
  WIRE(bHaveUnSaveValue, sTrain)

  S_TrainData GetTrainAttrData(int attribute) const; // a default one when there is none
  bool IsNeedSaveTrain() const;
};
static_assert(WireSize<S_TotalTrain> == 33);

struct S_WingsTocultivate {
  // A single row, so the lookup compares one index where S_TotalTrain searches four.
  S_TrainData sTrain;
  WIRE(sTrain)

  S_TrainData GetTrainAttrData(int attribute) const { return sTrain.stAttrIndex == attribute ? sTrain : S_TrainData(); }
};
static_assert(WireSize<S_WingsTocultivate> == 8);

} // namespace orvane
