// The arena and its progression track.
#pragma once
#include "net/records/feature_limits.h"
#include "net/wire/wire.h"

namespace orvane {

struct SBiWuZhiLuData {
  uint8_t byLevel = 0, byDrawLevel = 0; // reached, and last rewarded
  bool bVip = false;                    // the paid track was bought
  uint16_t ustIntegral = 0;
  int64_t n64LastTime = 0;
  WIRE(byLevel, byDrawLevel, bVip, ustIntegral, n64LastTime)
};
static_assert(WireSize<SBiWuZhiLuData> == 13);

struct SBwdhEnemyCfg {
  int64_t n64CharacterID = 0;
  int32_t nPoints = 0, nWinPoints = 0; // held, and to be won
  WIRE(n64CharacterID, nPoints, nWinPoints)
};
static_assert(WireSize<SBwdhEnemyCfg> == 16);

struct SBwdhEnemyData {
  Array<SBwdhEnemyCfg, eCI_BiWuDaHui_EnemyCount> sEnemy;
  WIRE(sEnemy)
};
static_assert(WireSize<SBwdhEnemyData> == 48);

// A hero as rank lists show it.
struct SbwdhHeroCfg {
  int32_t nCsvID = 0, nQuality = 0;
  uint8_t byTianShuLevel = 0;
  WIRE(nCsvID, nQuality, byTianShuLevel)
};
static_assert(WireSize<SbwdhHeroCfg> == 9);

struct SBiWuDaHuiClientData {
  int64_t n64CharacterID = 0;
  Utf8<33> charName; // behind the server's name and a "."
  int32_t nPoints = 0, nRank = 0;
  int64_t n64Fight = 0;
  uint8_t byWeaponID = 0;
  uint16_t ustWeaponLevel = 0;
  uint8_t byWeaponStar = 0;
  Array<SbwdhHeroCfg, eCI_Battle_Max> sHeroInfo;
  WIRE(n64CharacterID, charName, nPoints, nRank, n64Fight, byWeaponID, ustWeaponLevel, byWeaponStar, sHeroInfo)
};
static_assert(WireSize<SBiWuDaHuiClientData> == 106);

struct BiWuDaHui_Log {
  uint8_t byType = 0;
  Utf8<33> charName;
  bool bWin = false;
  uint16_t nPoints = 0;
  int64_t nFight = 0;
  WIRE(byType, charName, bWin, nPoints, nFight)
};
static_assert(WireSize<BiWuDaHui_Log> == 45);

} // namespace orvane
