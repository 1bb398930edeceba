// Checkpoints and floors of the towers.
#include "game/tables/tower_tables.h"

#include "game/tables/cell_reader.h"
#include "game/tables/map_point_tables.h"

namespace orvane {

const CBabelTowerCheckPointPair* CBabelTowerCheckPointTable::GetBabelTowerCheckPointByFloorNum(int32_t nFloorNum) {
  const CBabelTowerCheckPointPair* last = nullptr;
  for (const CBabelTowerCheckPointPair& row : Rows())
    if (row.m_nUnlockFloorID <= nFloorNum && (!last || row.m_nUnlockFloorID > last->m_nUnlockFloorID)) last = &row;
  return last;
}

std::span<const CBabelTowerCheckPointPair* const>
CBabelTowerCheckPointTable::GetBabelTowerCheckPointByGroup(int32_t nGroup) {
  return Instance()->m_dictFloorByGroup.Find(nGroup);
}

void CBabelTowerFloorPair::Init() {
  const std::pair<size_t, int32_t*> weights[] = {{eMatchType_Monster, &m_nProbeValue_Monster},
                                                 {eMatchType_TreasureBox, &m_nProbeValue_Box},
                                                 {eMatchType_BOSS, &m_nProbeValue_Boss},
                                                 {eMatctType_CaiJi, &m_nProbeValue_CaiJi},
                                                 {eMatctType_WaKuang, &m_nProbeValue_WaKuang}};
  if (m_nProbeValue_Passed == 0) m_nProbeValue_Passed = 10000;
  uint32_t sum = 0;
  for (const auto& [kind, weight] : weights) sum += static_cast<uint32_t>(*weight);
  for (const auto& [kind, weight] : weights) {
    if (sum == 0) *weight = 100;
    aryProbeValue_Element[kind] = *weight;
  }
}

int32_t CBabelTowerFloorPair::GetElementProbeValue(int32_t nType) const {
  return nType >= 0 && static_cast<size_t>(nType) < std::size(aryProbeValue_Element) ? aryProbeValue_Element[nType] : 0;
}

static std::vector<SReward> ReadRewards(std::string_view cell) {
  std::vector<SReward> rewards;
  CellReader entries(cell, WrongCount::Skip);
  for (SReward reward; entries.Next(reward.nItemID, reward.nItemCnt);) rewards.push_back(reward);
  return rewards;
}

void CPaTaPair::Init() {
  ReadValues(m_strMatchDropConfigID, '*', m_pMatch_FirstReward.nItemID, m_pMatch_FirstReward.nItemCnt);
  m_lstMatch_NormalReward = ReadRewards(m_strMatchDropItem);
  m_lstMatch_AllReward = ReadRewards(m_strMatchDropItemServer);
}

} // namespace orvane
