// What stands at fixed places of the maps: points of many kinds, and obstacles that let the player pass only sometimes.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

#include <optional>

namespace orvane {

enum eMapPoint_MatchType : int32_t {
  eMatchType_None,
  eMatchType_NavPoint,
  eMatchType_Stronghold,
  eMatchType_Monster,
  eMatchType_PickItem,
  eMatchType_Material,
  eMatchType_NPC,
  eMatchType_BornPoint,
  eMatchType_Transport,
  eMatchType_TreasureBox,
  eMatchType_BOSS,
  eMatchType_SpecialNPC,
  eMatchType_TreasureBoxBoss,
  eMatchType_Adventure,
  eMatctType_CaiJi,   // gathering
  eMatctType_WaKuang, // mining
  eMatchType_Max,
};

// m_nNpcID is an NPC, a monster or a gathering resource, by the kind of the point.
CSV_COLUMNS(CMapPointPair, INT(m_nID), TEXT(m_strName), INT(m_nSceneID), FLOAT(m_fX), FLOAT(m_fY), WORD(m_strMatchType),
            INT(m_nNpcID), INT(m_nRefTime), TEXT(m_strDesc), INT(m_nFaceDir), INT(m_nTargetMapID))

class CMapPointTable : public CsvTable {
  CSV_TABLE_BODY(MapPoint)
public:
  using Points = GroupBy<CMapPointPair>::List;

  static const CMapPointPair* GetMapPointPair(int32_t nMapID, int32_t nTargetMapID); // the first that leads there
  static const Points& GetMapPointCSV(int32_t nMapID);
  void LoadPair(const CMapPointPair& row) { m_mapMapCSV.Add(row.m_nSceneID, row); }

  ENUM_TEXTS(MatchType, eMapPoint_MatchType)

  // The number of a point on a generated map: the map, the kind of the point and its index below 10000.
  static uint32_t MakeOnlyID(uint16_t usMapID, uint16_t usIndex, eMapPoint_MatchType eType);
  static void ParseOnlyID(uint32_t unOnlyID, uint16_t& usMapID, uint16_t& usIndex);

private:
  void LoadEnumType() override;
  GroupBy<CMapPointPair> m_mapMapCSV;
};

struct CMapColliderCondition {
  int32_t m_nType = 0, nValue1 = 0, nValue2 = 0;
};

CSV_COLUMNS(CMapColliderColumns, INT(m_nID), TEXT(m_strCondition), TEXT(m_strConTime), TEXT(m_strDesc))

struct CMapColliderPair : CMapColliderColumns {
  // 1: a variable of the hero has reached a value; 3: it does not have that value.
  std::optional<CMapColliderCondition> m_pConTask;
  std::optional<CMapColliderCondition> m_pConTime; // from one double-hour to another
  void Init();
};
CSV_TABLE(MapCollider)

} // namespace orvane
