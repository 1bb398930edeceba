// The two towers: where a climb through the explored one can start and how much of a floor has to be seen, and the
// fights of the other one.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CBabelTowerCheckPointPair, INT(m_nIndex), INT(m_nEnterFloorID), INT(m_nUnlockFloorID), INT(m_nGroup))

class CBabelTowerCheckPointTable : public CsvTable {
  CSV_TABLE_BODY(BabelTowerCheckPoint)
public:
  // The last one that somebody has opened who got up to this floor, or null.
  static const CBabelTowerCheckPointPair* GetBabelTowerCheckPointByFloorNum(int32_t nFloorNum);
  static std::span<const CBabelTowerCheckPointPair* const> GetBabelTowerCheckPointByGroup(int32_t nGroup);
  void LoadPair(const CBabelTowerCheckPointPair& row) { m_dictFloorByGroup.Add(row.m_nGroup, row); }

private:
  GroupBy<CBabelTowerCheckPointPair> m_dictFloorByGroup;
};

CSV_COLUMNS(CBabelTowerFloorColumns, INT(m_nIndex), INT(m_nMapId), INT(m_nSceneMapPointId), INT(m_nProbeValue_Passed),
            INT(m_nProbeValue_Monster), INT(m_nProbeValue_Boss), INT(m_nProbeValue_Box), INT(m_nProbeValue_CaiJi),
            INT(m_nProbeValue_WaKuang))

struct CBabelTowerFloorPair : CBabelTowerFloorColumns {
  int32_t aryProbeValue_Element[16] = {};            // what one of each kind of map point counts, eMapPoint_MatchType
  int32_t GetElementProbeValue(int32_t nType) const; // 0 for an unknown kind
  void Init();
};
CSV_TABLE(BabelTowerFloor)

struct SReward {
  int32_t nItemID = 0, nItemCnt = 0;
};

// Of its three sets of monsters and rewards, "Match" is the one that is played.
CSV_COLUMNS(CPaTaColumns, INT(m_nID), INT(m_nEMSMonsterID), INT(m_nMatchMonsterID), INT(m_nForstMonsterID),
            TEXT(m_strEMSDropConfigID), TEXT(m_strEMSDropItem), TEXT(m_strEMSDropItemServer),
            TEXT(m_strMatchDropConfigID), TEXT(m_strMatchDropItem), TEXT(m_strMatchDropItemServer),
            TEXT(m_strForstDropConfigID), TEXT(m_strForstDropItem), TEXT(m_strForstDropItemServer))

// A floor, with the monsters of a scene map point.
struct CPaTaPair : CPaTaColumns {
  SReward m_pMatch_FirstReward; // item 0 for none
  std::vector<SReward> m_lstMatch_NormalReward;
  std::vector<SReward> m_lstMatch_AllReward; // what going through the floor again at once gives
  void Init();
};

class CPaTaTable : public CsvTable {
  CSV_TABLE_BODY(PaTa)
public:
  static int32_t GetPaTaListCount() { return static_cast<int32_t>(Rows().size()); } // floors are numbered up to it
};

} // namespace orvane
