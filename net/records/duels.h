// Two older ranked modes, rune matches and soul athletics. No message carries these records today.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// Lays out rune-match and soul-athletics data as fixed-size wire records. The rune records stand
// side by side, with SRune alone wrapping a tatter count. On the athletics side,
// SSoulAthletics_PlayerInfo combines one standing with ten log lines and clears them through their
// own Clear methods.
struct SRuneTatter {
  int16_t shCount = -1;
  WIRE(shCount)
};

struct SRune {
  uint8_t RuneID = 0;
  // Left out of WIRE, which is why the record takes 1 byte and the count has to be filled in
  // locally.
  SRuneTatter sTatter; // stays here
  WIRE(RuneID)
};
static_assert(WireSize<SRune> == 1);

struct SRune_Data {
  uint32_t dwCharDBID = 0xFFFFFFFF;
  Utf8<33> chRuneData;
  WIRE(dwCharDBID, chRuneData)
};
static_assert(WireSize<SRune_Data> == 37);

struct SRune_Rival {
  uint32_t dwCharDBID = 0xFFFFFFFF;
  uint8_t byLev = 0;
  int32_t nCValue = 0;
  uint8_t RID = 0;
  uint16_t TID = 0;
  WIRE(dwCharDBID, byLev, nCValue, RID, TID)
};
static_assert(WireSize<SRune_Rival> == 12);

struct SRune_CSVData {
  uint8_t RID = 0;
  // GetTIDByIndex(1) reads TID[0] and GetTIDByIndex(5) reads TID[4]; 0 and 6 both give 0 instead
  // of reading outside the array.
  Array<uint16_t, 5> TID;
  int32_t nExchangeItem = 0xFFFF;
  Array<int32_t, 3> nGetChances;
  int32_t nRewardPack = 0xFFFF;
  uint8_t byCombatNeedTatterCount = 1;
  WIRE(RID, TID, nExchangeItem, nGetChances, nRewardPack, byCombatNeedTatterCount)

  uint16_t GetTIDByIndex(int index) const { return index >= 1 && index <= 5 ? TID[index - 1] : 0; } // from 1
};
static_assert(WireSize<SRune_CSVData> == 32);

struct SRuneMatch_Data {
  uint32_t dwCharDBID = 0xFFFFFFFF;
  int32_t unCombatValue = 0;
  uint8_t byRoleLev = 0, byProfession = 0, bySex = 0;
  Utf8<33> szRoleName;
  WIRE(dwCharDBID, unCombatValue, byRoleLev, byProfession, bySex, szRoleName)
};
static_assert(WireSize<SRuneMatch_Data> == 44);

struct SSoulAthleticsSingleInfo {
  uint32_t m_dwRank = 0, m_dwLastRank = 0;
  int32_t m_nSocre = 0;
  uint16_t m_shHoldWinCount = 0;
  WIRE(m_dwRank, m_dwLastRank, m_nSocre, m_shHoldWinCount)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SSoulAthleticsSingleInfo> == 14);

struct SSALogInfo {
  int64_t nTime = 0;
  Utf8<33> m_szName;
  // Clear sets these same two values again, so change the defaults and Clear together.
  uint16_t shCareType = 2, shType = 3;
  uint32_t dwRank = 0;
  WIRE(nTime, m_szName, shCareType, shType, dwRank)

  void Clear() { // only what kind of line it is
    shCareType = 2;
    shType = 3;
  }
};
static_assert(WireSize<SSALogInfo> == 49);

struct SSoulAthletics_PlayerInfo {
  SSoulAthleticsSingleInfo sBaseInfo;
  Array<SSALogInfo, 10> sLog;
  WIRE(sBaseInfo, sLog)

  void Clear() {
    // The two clears differ in depth: the standing returns to all its defaults, while each log
    // line keeps its time, name and rank. Do not use an empty name to detect a cleared line.
    sBaseInfo.Clear();
    for (SSALogInfo& line : sLog) line.Clear();
  }
};
static_assert(WireSize<SSoulAthletics_PlayerInfo> == 504);

struct SSA_SingleInfo_Seek {
  uint32_t m_dwDBID = 0, m_dwRank = 0;
  Utf8<33> m_nName;
  int32_t m_nLevel = 0;
  uint16_t m_shProfession = 0;
  uint8_t m_nSex = 0;
  WIRE(m_dwDBID, m_dwRank, m_nName, m_nLevel, m_shProfession, m_nSex)
};
static_assert(WireSize<SSA_SingleInfo_Seek> == 48);

} // namespace orvane
