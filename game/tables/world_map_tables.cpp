// Reading maps, and finding ways between cities.
#include "game/tables/world_map_tables.h"

#include "engine/core/debug_custom.h"

#include <algorithm>
#include <set>

namespace orvane {

void CWorldMapCfgPair::Init() {
  ReadVector(m_strMapBtnPos, '|', m_vecMapBtnPos);
  PreMaps = ReadNumbers<int32_t>(m_strPreMap);
  NextMaps = ReadNumbers<int32_t>(m_strNextMap);
  m_lstNeighbour = ReadNumbers<int32_t>(m_strNeighbourCitys);
  InitCityData();
}

void CWorldMapCfgPair::InitCityData() {
  m_lstShowNpc = ReadNumbers<int32_t>(m_strNPCs);
  CellReader rewards(m_strRewards, WrongCount::Stop);
  m_dicRewardItem = ReadItemCounts(rewards);
  if (rewards.Stopped()) DebugCustom::LogError("WorldMapCfg.csv的RewardItem配置错误：" + m_strRewards);

  ReadValues(m_strActTask, '*', m_nActTaskID, m_nActTaskState);
  if (std::string_view values[2]; !m_strActTask.empty() && !SplitValues(m_strActTask, '*', values, 2))
    DebugCustom::LogError("WorldMapCfg.csv的ActTask配置错误：" + m_strActTask);
}

bool CWorldMapCfgPair::IsHaveNeightboutCity(int32_t nCityID) const {
  return std::ranges::count(m_lstNeighbour, nCityID) > 0;
}

std::string CWorldMapCfgTable::GetMapPageName(int32_t nIndex) {
  const CWorldMapCfgPair* map = GetWorldMapCfgByIndex(nIndex);
  return map ? map->m_strMapName : "";
}

std::string CWorldMapCfgTable::GetMapPageNameByID(int32_t nMapID) {
  const CWorldMapCfgPair* map = GetWorldMapCfgPair(nMapID);
  return map ? map->m_strMapName : "";
}

int32_t CWorldMapCfgTable::GetDifficultyNum(int32_t nMapID) {
  const CWorldMapCfgPair* map = GetWorldMapCfgPair(nMapID);
  return map ? map->m_nDifficultyNum : 0;
}

bool CWorldMapCfgTable::IsTower(int32_t nMapID) {
  const CWorldMapCfgPair* map = GetWorldMapCfgPair(nMapID);
  return map && map->IsTongTianTaMap();
}

eWorldMapCfg_MapType CWorldMapCfgTable::GetWordMapType(const CWorldMapCfgPair* pPair) {
  return pPair ? pPair->GetMapShowType() : eMapType_Max;
}

const CWorldMapCfgPair* CWorldMapCfgTable::GetMainCity() {
  for (const CWorldMapCfgPair& map : Rows())
    if (map.IsMainCity()) return &map;
  return nullptr;
}

CWorldMapCfgTable::Maps CWorldMapCfgTable::GetShowCityList() {
  return RowsWhere(Rows(), [](const CWorldMapCfgPair& map) { return map.m_bIsCity; });
}

CWorldMapCfgTable::Maps CWorldMapCfgTable::GetPageInfo() {
  return RowsWhere(Rows(), [](const CWorldMapCfgPair& map) { return map.IsGuanQiaMap() && map.m_nMapId >= 2; });
}

CWorldMapCfgTable::Maps CWorldMapCfgTable::GetLstWorldMapCfgBySceneID(int32_t nSceneID) {
  return RowsWhere(Rows(), [&](const CWorldMapCfgPair& map) { return map.m_nSceneID == nSceneID; });
}

static std::vector<int32_t> Ids(const CWorldMapCfgTable::Maps& maps) {
  std::vector<int32_t> ids;
  for (const CWorldMapCfgPair* map : maps) ids.push_back(map->m_nMapId);
  return ids;
}

std::vector<int32_t> CWorldMapCfgTable::GetFightMap() {
  return Ids(RowsWhere(Rows(), [](const CWorldMapCfgPair& map) { return map.IsFightMap() && map.m_bIsCacheMap; }));
}

std::vector<int32_t> CWorldMapCfgTable::GetResetTimeMap() {
  return Ids(RowsWhere(Rows(), [](const CWorldMapCfgPair& map) { return map.m_nOnceDayLimitCount > 0; }));
}

int32_t CWorldMapCfgTable::GetNeightboutCity(int32_t nCityID, int32_t nTargetCityID) {
  const CWorldMapCfgPair* city = GetWorldMapCfgPair(nCityID);
  return city && city->IsHaveNeightboutCity(nTargetCityID) ? nCityID : 0;
}

std::vector<int32_t> CWorldMapCfgTable::GetCityPath(int32_t nCityID, int32_t nTargetCityID) {
  if (!GetWorldMapCfgPair(nCityID)) return {};
  const size_t longest = std::max<size_t>(GetShowCityList().size(), 1); // not counting the target
  // From each city that was reached the way there, nearest first. Of two ways as long the first neighbour's is taken.
  std::vector<std::vector<int32_t>> ways{{nCityID}};
  std::set<int32_t> reached{nCityID};
  for (size_t i = 0; i < ways.size() && ways[i].size() <= longest; i++) {
    std::vector<int32_t> way = ways[i];
    const int32_t city = way.back();
    way.push_back(nTargetCityID);
    if (GetNeightboutCity(city, nTargetCityID) > 0) return way;
    for (int32_t neighbour : GetWorldMapCfgPair(city)->m_lstNeighbour) {
      if (!GetWorldMapCfgPair(neighbour) || !reached.insert(neighbour).second) continue;
      way.back() = neighbour;
      ways.push_back(way);
    }
  }
  return {nTargetCityID};
}

void CWorldCityCfgPair::Init() {
  CellReader points(m_strMovePos, WrongCount::Stop);
  for (int32_t x, y; points.Next(x, y);) m_lstPath.push_back({static_cast<float>(x), static_cast<float>(y), 0});
  if (points.Stopped()) DebugCustom::LogError(FormatText("City MovePos is ERROR!!! Index={0}", {m_nId}));
}

std::vector<Vector3> CWorldCityCfgTable::GetMovePath(int32_t nCityID, int32_t nTargetCityID) {
  const auto [low, high] = std::minmax(nCityID, nTargetCityID);
  std::vector<Vector3> path;
  for (const CWorldCityCfgPair* road : Instance()->m_dicCityInfo.Find(low))
    if (road->m_nTargetCityID == high) path.insert(path.end(), road->m_lstPath.begin(), road->m_lstPath.end());
  if (nTargetCityID < nCityID) std::ranges::reverse(path);
  return path;
}

} // namespace orvane
