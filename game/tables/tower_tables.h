// The tower: where a climb can start, and how much of a floor has to be explored.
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
  int32_t aryProbeValue_Element[16] = {};            // what one of each kind of map point counts
  int32_t GetElementProbeValue(int32_t nType) const; // 0 for an unknown kind
  void Init();
};
CSV_TABLE(BabelTowerFloor)

} // namespace orvane
