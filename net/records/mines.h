// The contested mines.
#pragma once
#include "net/records/arena.h"

namespace orvane {

// Describes the contested mines as records of fixed wire size: the player's own standing, the
// short line on a mine's holder, the defenders of one mine, and the contest log. ustPos names the
// mine in the first three and so links them. The holder's line and the log line each test for
// emptiness by a single field, the character id and the time, so these must be filled for a record
// to count.
enum enumContendMinesType {
  ContendMinesType_Normal,
  ContendMinesType_Plunder,
  ContendMinesType_Occupy,
  ContendMinesType_Reward,
  ContendMinesType_LockInfo
};

struct SMyContendMines {
  uint8_t byContendCount = 0; // contests of today
  int32_t nTotalPoints = 0;
  uint8_t byClaimReward = 0;
  uint16_t ustSurplusTime = 0;
  uint8_t byEndType = 0;
  uint16_t ustPos = 0; // the mine that the player holds
  int64_t n64CollectStartTime = 0, n64CollectEndTime = 0, n64ByVipEndTime = 0;
  int32_t nDayPoints = 0;
  WIRE(byContendCount, nTotalPoints, byClaimReward, ustSurplusTime, byEndType, ustPos, n64CollectStartTime,
       n64CollectEndTime, n64ByVipEndTime, nDayPoints)
};
static_assert(WireSize<SMyContendMines> == 39);

struct SContendMinesSimplify {
  Utf8<33> charName;
  int64_t n64CharacterID = 0, n64Fight = 0, n64CreateTime = 0, n64EndTime = 0;
  uint8_t byVip = 0;
  uint16_t ustPos = 0;
  WIRE(charName, n64CharacterID, n64Fight, n64CreateTime, n64EndTime, byVip, ustPos)

  bool IsNull() const { return n64CharacterID < 1; } // nobody holds the mine
};
static_assert(WireSize<SContendMinesSimplify> == 68);

struct SContendMines_Client {
  Array<SContendMinesSimplify, eHDCfg_ContendMines_Max> stInfo;
  WIRE(stInfo)
};
// Divided by the 68 bytes of one line, this gives 116 mines; a change of eHDCfg_ContendMines_Max
// alters the wire length.
static_assert(WireSize<SContendMines_Client> == 7888);

// Who defends a mine.
struct SContendMinesOccupyBattle {
  uint16_t ustPos = 0;
  int64_t n64CharacterID = 0;
  Utf8<33> charName;
  int64_t nFight = 0;
  uint8_t byWeaponID = 0;
  uint16_t ustWeaponLevel = 0;
  uint8_t byWeaponStar = 0;
  Array<SbwdhHeroCfg, eCI_Battle_Max> sHeroInfo;
  WIRE(ustPos, n64CharacterID, charName, nFight, byWeaponID, ustWeaponLevel, byWeaponStar, sHeroInfo)
};
// 55 bytes of single fields, then 45 for the heroes.
static_assert(WireSize<SContendMinesOccupyBattle> == 100);

struct SContendMinesLog_Client {
  int64_t n64Time = 0;
  Utf8<33> szCharName;
  bool bWin = false;
  uint8_t byType = 0;
  int32_t nGrabValue = 0;
  WIRE(n64Time, szCharName, bWin, byType, nGrabValue)

  void Clear() { *this = {}; }
  bool IsNull() const { return n64Time == 0; }
};
static_assert(WireSize<SContendMinesLog_Client> == 47);

} // namespace orvane
