// Small records of a character's state: sign-in, VIP card, achievements, wanted list, counters, timed buffs.
#pragma once
#include "net/records/calendar_time.h"
#include "net/records/feature_limits.h"

namespace orvane {

struct SSignIn {
  bool bSignIn = false;
  SRealTime sLastTime;
  int32_t m_MonthFlag = 0;
  int64_t m_nLastTimeGetWeekReward = 0;
  Array<int64_t, 5> m_nLastTimeBySigInReward;
  WIRE(as<int32_t>(bSignIn), sLastTime, m_MonthFlag, m_nLastTimeGetWeekReward, m_nLastTimeBySigInReward)
};
static_assert(WireSize<SSignIn> == 66);

struct SVipCard {
  bool bUseVipCard = false;
  uint8_t shType = 4;
  SRealTime UseTime;
  WIRE(bUseVipCard, shType, UseTime)

  uint8_t GetType() const { return shType; }
  int GetVCTime() const; // days that a card of this type lasts
  bool HasUseVipCard() const { return bUseVipCard; }
};
static_assert(WireSize<SVipCard> == 12);

// The status that a platform gives its own VIPs.
struct SExternalVIP {
  uint16_t shExternalTYPE = 0, shVIPLevel = 0;
  uint8_t bIsVIP = 0;
  bool bYear = false, bSuper = false;
  WIRE(shExternalTYPE, shVIPLevel, bIsVIP, bYear, bSuper)

  void Clear() { *this = {0, shVIPLevel}; } // the level stays
};
static_assert(WireSize<SExternalVIP> == 7);

struct SAchElement {
  int32_t iID = -1;
  int8_t ucSuc = 0, ucReWardSuc = 0; // reached, and rewarded
  SRealTime time;
  WIRE(iID, ucSuc, ucReWardSuc, time)

  void Clear() { // keeps the time and the reward
    iID = -1;
    ucSuc = 0;
  }
};
static_assert(WireSize<SAchElement> == 16);

struct SAchievement {
  int32_t iCurGameScore = 0;
  Array<SAchElement, 256> AchArray;
  WIRE(iCurGameScore, AchArray)
};
static_assert(WireSize<SAchievement> == 4100);

struct S_WantedInfo {
  int16_t stId = -1, stLevel = 0;
  bool bAccepted = false;
  WIRE(stId, stLevel, bAccepted)

  void Clear() { *this = {}; }
};
static_assert(WireSize<S_WantedInfo> == 5);

struct SWanted {
  int64_t n64LastUpdateWantTime = 0;
  Array<S_WantedInfo, 10> sWanted;
  WIRE(n64LastUpdateWantTime, sWanted)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SWanted> == 58);

struct STaskCountEx {
  int64_t m_hrTime = 0;
  Array<int32_t, 10> m_nTaskCountEx;
  WIRE(m_hrTime, m_nTaskCountEx)
};
static_assert(WireSize<STaskCountEx> == 48);

// One set of counters for each day of the week.
struct DBTaskCountEx {
  Array<STaskCountEx, 7> m_DBTaskCountEx;
  WIRE(m_DBTaskCountEx)
};
static_assert(WireSize<DBTaskCountEx> == 336);

struct STime_LastSave {
  Array<int64_t, 50> nLastTime;
  WIRE(nLastTime)

  void Clear() { *this = {}; }
};
static_assert(WireSize<STime_LastSave> == 400);

struct CMainRoleStatusInfo {
  int32_t nStatusID = 0, nActualTime = 0, nClassIndex = 0; // nActualTime is the duration
  int64_t dwRealStartTime = 0;
  WIRE(nStatusID, nActualTime, nClassIndex, dwRealStartTime)

  bool IsNull() const { return nStatusID == 0 && nActualTime == 0 && dwRealStartTime == 0; }
};
static_assert(WireSize<CMainRoleStatusInfo> == 20);

struct CMainRoleBuff {
  Array<CMainRoleStatusInfo, eWZ_StatusBuffMax> sMainRoleBuff;
  WIRE(sMainRoleBuff)
};
static_assert(WireSize<CMainRoleBuff> == 100);

// Records that only the client keeps.
struct SDaily {
  SRealTime stOnlineDate;
  uint32_t dwDailyOnlineTime = 0;
};

struct SShareInfo {
  uint16_t shInviteCount = 0, shRecallCount = 0;
  void Clear() { *this = {}; }
};

struct SCharMap {
  int32_t m_iMapID = -1;
  int16_t m_posX = -1, m_posY = -1;
  float m_posZ = 40000;
  std::string m_szRemark;
};

struct SUseDataElement {
  uint16_t shItemId = 0xFFFF;
  int32_t nItemCount = 0;
  WIRE(shItemId, nItemCount)
};
static_assert(WireSize<SUseDataElement> == 6);

} // namespace orvane
