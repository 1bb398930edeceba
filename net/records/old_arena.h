// The first arena: fighters, their heroes, fight logs and the leaderboard.
#pragma once
#include "net/records/fighting.h"
#include "net/records/item.h"

namespace orvane {

// Models the arena from the single hero up to the whole state. A fight image, made of gear and
// fight data, sits inside the role record, which the fight pair, the battle list and the full
// arena state embed in turn. Records with a WIRE list have a wire layout; SArenaFight,
// SArenaBattleList and SArenaInfo have none. SArenaInfoClient is the wire counterpart of the full
// state, with the fight power in place of the whole image.
struct SArenaHero {
  int64_t nHeroID = 0;
  bool bFightHero = false;
  WIRE(nHeroID, bFightHero)
};
static_assert(WireSize<SArenaHero> == 9);

struct SArenaRoleFightImage {
  uint8_t bySex = 0, byProfession = 0;
  uint16_t ustLev = 1;
  uint32_t unFightPower = 0;
  // Twelve full items, 828 bytes on the wire even when the slots are empty.
  Array<SCharItem, 12> sFightEquipItem;
  FightingDataLV2 sFightData;
  WIRE(bySex, byProfession, ustLev, unFightPower, sFightEquipItem, sFightData)
};
static_assert(WireSize<SArenaRoleFightImage> == 1756);

struct SArenaRoleData {
  bool m_bChallenger = false;
  uint32_t m_unRanking = 0, m_dwRoleID = 0xFFFFFFFF;
  Utf8<33> m_szPlayerName;
  uint16_t m_ustWinningStreak = 0;
  Array<SArenaHero, 2> m_sHeroFight;
  Array<SArenaHero, 3> m_sHeroAide;
  SArenaRoleFightImage m_sRoleFightImage;
  WIRE(m_bChallenger, m_unRanking, m_dwRoleID, m_szPlayerName, m_ustWinningStreak, m_sHeroFight, m_sHeroAide,
       m_sRoleFightImage)
};
// The image makes up 1756 of these bytes, so a list of roles grows quickly.
static_assert(WireSize<SArenaRoleData> == 1845);

struct SArenaFight {
  SArenaRoleData sRoleData, sTarRoleData;
};

struct SArenaBattleList {
  Array<SArenaRoleData, 4> m_sBattleRole;
};

struct SArenaRecord {
  uint32_t m_dwTarDBID = 0xFFFFFFFF;
  Utf8<33> m_szTarPlayerName;
  uint32_t m_unTarRank = 0, m_unMeRank = 0;
  bool m_bChallenger = false, m_bMeWin = false;
  int64_t m_n64FightStartTime = 0;
  WIRE(m_dwTarDBID, m_szTarPlayerName, m_unTarRank, m_unMeRank, m_bChallenger, m_bMeWin, m_n64FightStartTime)
};
static_assert(WireSize<SArenaRecord> == 55);

struct SArenaInfo {
  uint8_t m_byTodayLaveFightCount = 0, m_byTodayaAlreadyFightCount = 0; // fights left and done today
  uint32_t m_unIntegral = 0;
  int64_t m_n64LastFightTime = 0;
  SArenaRoleData m_sRole;
  Array<SArenaRecord, 50> m_sLog;
};

struct SArenaInfoClient {
  uint32_t m_unRanking = 0;
  uint16_t m_ustWinningStreak = 0;
  Array<SArenaHero, 2> m_sHeroFight;
  Array<SArenaHero, 3> m_sHeroAide;
  uint8_t m_byTodayLaveFightCount = 0, m_byTodayaAlreadyFightCount = 0;
  uint32_t m_unIntegral = 0;
  int64_t m_n64LastFightTime = 0;
  uint32_t m_unFightPower = 0;
  // Fifty records of 55 bytes go out whether filled or not, 2750 of the 2819 bytes.
  Array<SArenaRecord, 50> m_sLog;
  WIRE(m_unRanking, m_ustWinningStreak, m_sHeroFight, m_sHeroAide, m_byTodayLaveFightCount, m_byTodayaAlreadyFightCount,
       m_unIntegral, m_n64LastFightTime, m_unFightPower, m_sLog)
};
static_assert(WireSize<SArenaInfoClient> == 2819);

struct SArenaLeaderboard {
  uint32_t Rnk = 0;
  Utf8<33> szPlayerName;
  uint8_t byProfession = 0, bySex = 0;
  // Starts at 0, unlike the level in a fight image, which starts at 1.
  uint16_t ustLev = 0;
  uint32_t unFightPower = 0;
  WIRE(Rnk, szPlayerName, byProfession, bySex, ustLev, unFightPower)
};
static_assert(WireSize<SArenaLeaderboard> == 45);

} // namespace orvane
