// The secret realm: its run, its pass track, treasures and the merge board.
#pragma once
#include "net/records/feature_limits.h"
#include "net/wire/wire.h"

namespace orvane {

// Carries the state of a run, the pass track, the treasures and the merge board, each as a record
// of fixed wire size. Only the treasures come with code, which writes, reads and counts the slots
// of one array. Reading and writing both check the index, and ownership rests on the star level
// alone.
enum enumTreasure_MiJing {
  eMiJing_Fight,
  eMiJing_Reset,
  eMiJing_Resurrection,
  eMiJing_DownResurrection,
  eMiJing_UpLevel,
  eMiJing_Max
};
enum emPassLevelType { emPassLevelType_Intermediate, emPassLevelType_Advanced };

struct SAncientSecretAreaHeroHp {
  uint16_t ustHeroCsvID = 0;
  int32_t nHPMax = 0;
  WIRE(ustHeroCsvID, nHPMax)
};
static_assert(WireSize<SAncientSecretAreaHeroHp> == 6);

struct SAncientSecretAreaData {
  uint8_t byCurrentLevel = 0; // the difficulty
  uint8_t byCurrentLayer = 0, byLayerMax = 0, byBattleLost = 0, byHasRevivedToday = 0;
  bool bFightHero = false; // the line-up is set
  uint8_t byThroughLayer = 0, byDebuffEffect = 0;
  int32_t nMonsterDifficulty = 0;
  Array<SAncientSecretAreaHeroHp, eCI_Battle_Max> sHero;
  Array<int32_t, eHC_Monster_Max> nMonster;
  uint8_t byInitEnergy = 0;
  WIRE(byCurrentLevel, byCurrentLayer, byLayerMax, byBattleLost, byHasRevivedToday, bFightHero, byThroughLayer,
       byDebuffEffect, nMonsterDifficulty, sHero, nMonster, byInitEnergy)
};
// Five heroes at 6 bytes and five monsters at 4 make 50 bytes; the single fields add 13.
static_assert(WireSize<SAncientSecretAreaData> == 63);

struct SecretAreaPassData {
  uint8_t byLevel = 0, byDrawLevel = 0;
  bool bIntermediate = false, bAdvanced = false; // the two paid tiers
  uint16_t ustIntegral = 0;
  int64_t n64LastTime = 0;
  WIRE(byLevel, byDrawLevel, bIntermediate, bAdvanced, ustIntegral, n64LastTime)
};
static_assert(WireSize<SecretAreaPassData> == 14);

struct SingleTreasureInfo {
  uint8_t byID = 0, byStarLevel = 0; // no star: not owned
  int32_t nTotalExp = 0;
  uint16_t ustFragment = 0;
  WIRE(byID, byStarLevel, nTotalExp, ustFragment)
};
static_assert(WireSize<SingleTreasureInfo> == 8);

struct TreasureData {
  Array<SingleTreasureInfo, eCI_Treasure_Max> sTreasure;
  WIRE(sTreasure)

  void SetSingleTreasureInfo(uint8_t index, const SingleTreasureInfo& info) {
    // The index is unsigned, so the upper bound suffices; an index past the end is dropped without
    // notice.
    if (index < sTreasure.size()) sTreasure[index] = info;
  }
  // Returns a copy, so edits to it do not reach the array. The signed index needs the check
  // against 0 as well.
  SingleTreasureInfo GetTreasureInfoByIndex(int index) const { // empty for a wrong index
    return index >= 0 && index < eCI_Treasure_Max ? sTreasure[index] : SingleTreasureInfo();
  }
  int GetTreasureCount() const {
    int count = 0;
    // Adds 1 for a star level other than 0; fragments or experience alone do not count.
    for (const SingleTreasureInfo& treasure : sTreasure) count += treasure.byStarLevel != 0;
    return count;
  }
};
// 30 treasures of 8 bytes.
static_assert(WireSize<TreasureData> == 240);

struct SChessboard {
  uint16_t ustTotalVar = 0;
  uint8_t byReceivedRewardID = 0;
  int64_t n64CollectionTime = 0;
  Array<uint8_t, eCI_Chessboard_Max> byGrid; // the piece in each cell
  WIRE(ustTotalVar, byReceivedRewardID, n64CollectionTime, byGrid)
};
// 11 bytes of single fields, then 40 cells of one byte.
static_assert(WireSize<SChessboard> == 51);

} // namespace orvane
