// Escort carts, and who robbed them.
#pragma once
#include "net/records/hero.h"

namespace orvane {

struct TESK_YaBiao {
  int64_t n64CharacterID = 0; // the owner
  Utf8<33> szCharName;
  uint16_t nCharLevel = 0;
  int64_t n64CreateTime = 0, n64EndTime = 0;
  uint8_t nEscortQuality = 0, nRobbingEscort = 0, nServerID = 0; // nRobbingEscort: how often it was robbed
  bool bMirror = false;
  TESK_HeroData_PVP stHeroInfo; // the team that defends it
  WIRE(n64CharacterID, szCharName, nCharLevel, n64CreateTime, n64EndTime, nEscortQuality, nRobbingEscort, nServerID,
       bMirror, stHeroInfo)

  bool IsNull() const { return n64CharacterID == 0 || nCharLevel == 0 || n64CreateTime == 0; }
};
static_assert(WireSize<TESK_YaBiao> == 8327);

struct Tesk_OtherYaBiao {
  Array<TESK_YaBiao, eWZ_YaBiao_Max> stYaBiao;
  WIRE(stYaBiao)
};
static_assert(WireSize<Tesk_OtherYaBiao> == 58289);

struct TESK_QiangJieLog {
  int64_t n64Time = 0;
  Utf8<33> szCharName; // the robber
  bool bWin = false;
  uint8_t bEscortQuality = 0;
  WIRE(n64Time, szCharName, bWin, bEscortQuality)

  void Clear() { *this = {}; }
  bool IsNull() const { return n64Time == 0; }
};
static_assert(WireSize<TESK_QiangJieLog> == 43);

// The escort that the player has under way; zeros without one.
struct SMyYaBiaoLog {
  uint16_t ustEscortQuality = 0;
  int64_t n64StartTime = 0;
  WIRE(ustEscortQuality, n64StartTime)

  void SetMyYaBiaoLog(uint16_t quality, int64_t startTime) { *this = {quality, startTime}; }
};
static_assert(WireSize<SMyYaBiaoLog> == 10);

struct TESK_JieBiao {
  int64_t n64CharacterID = 0, n64Time = 0;
};

struct TESK_JieBiaoLog {
  int64_t n64CharacterID = 0;
  Array<TESK_QiangJieLog, eWZ_QiangJieLog_Max> log;
};

} // namespace orvane
