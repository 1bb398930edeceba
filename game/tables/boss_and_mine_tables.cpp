// Rewards of the world boss, places and rewards of the mines.
#include "game/tables/boss_and_mine_tables.h"

#include "engine/core/debug_custom.h"

#include <algorithm>

namespace orvane {

// Files boss rewards by type and number and mines by layer, page and place, then answers lookups
// from these indexes. Both indexes hold pointers to the table's rows, so the rows must stay where
// they are once loaded. The highest boss number of each kind is gathered during loading and later
// caps the tier for damage.
void CChallengeBossTable::LoadPair(const CChallengeBossPair& row) {
  // Checked before the cast to uint8_t below, which would turn 256 into 0.
  if (row.m_nIndex < 0 || row.m_nIndex > UINT8_MAX)
    return DebugCustom::LogError(DescribeCell({}) + " has no number from 0 to 255 in its type");
  if (!_dicType.Add(row.m_nType, row.m_nIndex, row)) return LogRepeatedRow();
  uint8_t& highest = row.m_nType == 0 ? _byMaxIndex : _byWeekMaxIndex;
  highest = std::max(highest, static_cast<uint8_t>(row.m_nIndex));
}

const CChallengeBossTable::Numbers& CChallengeBossTable::GetChallengeBossToType(int32_t nType) {
  return Instance()->_dicType.FindGroup(nType);
}

// nID is matched against m_nIndex, under which LoadPair filed the row, not against m_nID.
const CChallengeBossPair* CChallengeBossTable::GetChallengeBossExPair(int32_t nType, int32_t nID) {
  return Instance()->_dicType.Find(nType, nID);
}

int32_t CChallengeBossTable::GetChallengeBossByRankID(int32_t nType, int32_t nRank) {
  for (const auto& [number, row] : GetChallengeBossToType(nType))
    if (row->m_nMin <= nRank && nRank <= row->m_nMax) return row->m_nID;
  return 0;
}

uint8_t CChallengeBossTable::GetChallengeBossByIndex(uint8_t byIndex, int64_t n64Harm) {
  int32_t tier = byIndex;
  // A later match replaces an earlier one, so the rows have to rise by number. From tier 2, with
  // tier 3 at 1000 and tier 4 at 5000, a damage of 3000 gives 3.
  for (const auto& [number, row] : GetChallengeBossToType(0))
    if (number > byIndex && row->m_nHarm <= n64Harm) tier = number;
  return std::min(static_cast<uint8_t>(tier), GetChallengeBossMaxIndex());
}

void CContendMinesTable::LoadPair(const CContendMinesPair& row) {
  mapHierarchyIDCfg[row.m_nHierarchy].push_back(row.m_nID);
  if (!mapContendType.try_emplace({row.m_nHierarchy, row.m_nPage, row.m_nPos}, &row).second) LogRepeatedRow();
}

std::span<const int32_t> CContendMinesTable::GetHierarchyIndex(int32_t nLayer) {
  return ListOf(Instance()->mapHierarchyIDCfg, nLayer);
}

const CContendMinesPair* CContendMinesTable::GetContendMinesExPair(int32_t nLayer, int32_t nPage, int32_t nPos) {
  const auto& mines = Instance()->mapContendType;
  const auto mine = mines.find({nLayer, nPage, nPos});
  return mine == mines.end() ? nullptr : mine->second;
}

void CContendMinesPointsPair::Init() {
  // An entry of a wrong size ends the reading, but slots filled before it keep their items.
  // Entries after the second are not read.
  if (!ReadItemSlots(m_strReward, ustItemIDs, ustItemCounts))
    DebugCustom::LogError(FormatText("ContendMinesPoints is ERROR!!! ID ={0}", {m_nID}));
}

} // namespace orvane
