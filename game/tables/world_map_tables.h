// The maps of the world with what each offers, and the roads between its cities.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"

namespace orvane {

enum eWorldMapCfg_MapType : int32_t {
  eMapType_None,
  eMapType_ZhuCheng,   // the main city
  eMapType_ZhanDou,    // battles
  eMapType_TanSuo,     // to be explored
  eMapType_GuanQia,    // a stage
  eMapType_TongTianTa, // a floor of the tower
  eMapType_Max,
};

CSV_COLUMNS(CWorldMapCfgColumns, INT(m_nMapId), TEXT(m_strSceneName), INT(m_nSceneID), LINES(m_strMapName),
            INT(m_nInitPlotID), TEXT(m_strDesc), FLOAT(m_fBronPointX), FLOAT(m_fBronPointY),
            TEXT(m_strMapSpriteName_shang), TEXT(m_strMapBtnPos), INT(m_nMapTypeID), BOOL(m_bResetMapPoint),
            BOOL(m_bIsCacheMap), INT(m_nOnceDayLimitCount), INT(m_nDropConfigID), TEXT(m_strPreMap), TEXT(m_strNextMap),
            INT(m_nDifficultyNum), INT(m_nFightingPower), INT(m_nRandMonsterMaxLevel), BOOL(m_bIsCity), TEXT(m_strNPCs),
            TEXT(m_strRewards), TEXT(m_strActTask), INT(m_nEnterLevel), TEXT(m_strNeighbourCitys), INT(m_nSecondsMoney),
            INT(m_nSecondsExp), INT(m_nSecondsPotential), TEXT(m_strIconName))

struct CWorldMapCfgPair : CWorldMapCfgColumns {
  Vector3 m_vecMapBtnPos; // of a city's button on the world map
  std::vector<int32_t> m_lstShowNpc;
  ItemCounts m_dicRewardItem;
  int32_t m_nActTaskID = 0, m_nActTaskState = 0; // the quest, and its state, that unlocks a city
  std::vector<int32_t> PreMaps, NextMaps, m_lstNeighbour;

  eWorldMapCfg_MapType GetMapShowType() const { return static_cast<eWorldMapCfg_MapType>(m_nMapTypeID); }
  bool IsMainCity() const { return m_nMapTypeID == eMapType_ZhuCheng; }
  bool IsFightMap() const { return m_nMapTypeID == eMapType_ZhanDou; }
  bool IsExploreMap() const { return m_nMapTypeID == eMapType_TanSuo; }
  bool IsGuanQiaMap() const { return m_nMapTypeID == eMapType_GuanQia; }
  bool IsTongTianTaMap() const { return m_nMapTypeID == eMapType_TongTianTa; }
  bool IsResetMapPoint() const { return m_bResetMapPoint; }
  bool IsCacheMap() const { return m_bIsCacheMap; }
  const std::vector<int32_t>& GetPreMaps() const { return PreMaps; }
  const std::vector<int32_t>& GetNextMaps() const { return NextMaps; }
  bool IsHaveNeightboutCity(int32_t nCityID) const;
  void Init();

private:
  void InitCityData();
};

class CWorldMapCfgTable : public CsvTable {
  CSV_TABLE_BODY(WorldMapCfg)
public:
  using Maps = std::vector<const CWorldMapCfgPair*>;

  static int32_t GetWorldMapCfgCount() { return static_cast<int32_t>(Rows().size()); }
  static const CWorldMapCfgPair* GetWorldMapCfgByIndex(int32_t nIndex) { return Rows().At(nIndex); }
  static std::string GetMapPageName(int32_t nIndex);
  static std::string GetMapPageNameByID(int32_t nMapID);
  static int32_t GetDifficultyNum(int32_t nMapID);
  static bool IsTower(int32_t nMapID); // a floor of it
  static eWorldMapCfg_MapType GetWordMapType(const CWorldMapCfgPair* pPair);

  static const CWorldMapCfgPair* GetMainCity(); // the first one, or null
  static Maps GetShowCityList();
  static Maps GetPageInfo(); // the stages
  static Maps GetLstWorldMapCfgBySceneID(int32_t nSceneID);
  static std::vector<int32_t> GetFightMap();     // those that are cached
  static std::vector<int32_t> GetResetTimeMap(); // those that can be entered only so often a day

  static int32_t GetNeightboutCity(int32_t nCityID, int32_t nTargetCityID); // the city, or 0 if they are none
  // The cities on the shortest way, with both ends. Only the target when there is no way; none from an unknown city.
  static std::vector<int32_t> GetCityPath(int32_t nCityID, int32_t nTargetCityID);
};

CSV_COLUMNS(CWorldCityCfgColumns, INT(m_nIndex), INT(m_nId), INT(m_nTargetCityID), TEXT(m_strMovePos))

// A road, listed at the city with the lower id and leading to the one with the higher id.
struct CWorldCityCfgPair : CWorldCityCfgColumns {
  std::vector<Vector3> m_lstPath; // on the world map
  void Init();
};

class CWorldCityCfgTable : public CsvTable {
  CSV_TABLE_BODY(WorldCityCfg)
public:
  static std::vector<Vector3> GetMovePath(int32_t nCityID, int32_t nTargetCityID); // between neighbours, in either way
  void LoadPair(const CWorldCityCfgPair& row) { m_dicCityInfo.Add(row.m_nId, row); }

private:
  GroupBy<CWorldCityCfgPair> m_dicCityInfo;
};

} // namespace orvane
