// Rewards of the arena.
#include "game/tables/arena_tables.h"

#include "game/tables/reward_track.h"

#include <algorithm>

namespace orvane {

// Turns the text cells of arena rows into items and answers lookups by division, rank and level.
// LoadPair of the level track sums up lists that the row's Init has parsed, so Init has to run
// first. The lookups by division go through the index that LoadPair fills.
void CBiWuDaHuiPair::Init() {
  m_lstConsumeItem = ReadItemCounts(m_strReward);
  m_lstShowItem = ReadItemCounts(m_strShowItem);
}

void CBiWuDaHuiTable::LoadPair(const CBiWuDaHuiPair& row) {
  if (!_dicType.Add(row.m_nType, row.m_nRanking, row)) LogRepeatedRow();
}

const CBiWuDaHuiTable::Ranks& CBiWuDaHuiTable::GetBiWuDaHuiByToType(int32_t nType) {
  return Instance()->_dicType.FindGroup(nType);
}

const CBiWuDaHuiPair* CBiWuDaHuiTable::GetBiWuDaHuiPair(int32_t nType, int32_t nRank) {
  const Ranks& ranks = GetBiWuDaHuiByToType(nType);
  if (ranks.empty()) return nullptr;
  // Caps the rank at that of the division's last entry: with ranks 1 to 10, rank 57 finds row 10.
  // A rank of 0 or one in a gap still finds nothing and gives null.
  const int32_t last = std::prev(ranks.end())->first;
  const CBiWuDaHuiPair* const* row = ranks.Find(std::min(nRank, last));
  return row ? *row : nullptr;
}

void CBiWuDaHui_ShowRankPair::Init() {
  m_lstNewRewardItem = ReadItemCounts(m_strNewRewardItem);
  m_lstOldRewardItem = ReadItemCounts(m_strOldRewardItem);
}

void CBiWuZhiLuPair::Init() {
  CellReader(m_strFreeReward, WrongCount::Skip).Next(m_sFreeReward.ustItemId, m_sFreeReward.nItemCount);
  CellReader rewards(m_strVipReward, WrongCount::Skip);
  // Index() counts skipped entries too, so a malformed second entry leaves the keys 0 and 2, and
  // later rewards keep their place.
  for (SRefundMaterial reward; rewards.Next(reward.ustItemId, reward.nItemCount);)
    m_lstVipReward.Add(static_cast<int32_t>(rewards.Index()), reward);
}

SRefundMaterial CBiWuZhiLuPair::GetBaoDianVipReward(int32_t nIndex) const {
  const SRefundMaterial* reward = m_lstVipReward.Find(nIndex);
  return reward ? *reward : SRefundMaterial();
}

void CBiWuZhiLuTable::LoadPair(const CBiWuZhiLuPair& row) {
  if (row.m_nShowReward > 0) m_nShowLevelMax = std::max(m_nShowLevelMax, row.m_nLevel);
  for (const auto& [place, reward] : row.m_lstVipReward) AddItem(m_lstReward, reward);
}

ItemCounts CBiWuZhiLuTable::GetBuyVipGetReward(int32_t nLevel, int32_t nDrawLevel) {
  ItemCounts rewards;
  for (const CBiWuZhiLuPair& row : Rows()) {
    // Relies on rows in rising order of level, since the first one above nLevel ends the sum.
    if (row.m_nLevel > nLevel) break;
    // With nLevel 5 and nDrawLevel 3, free rewards come from levels 4 and 5 only, member rewards
    // from all up to 5.
    if (row.m_nLevel > nDrawLevel) AddItem(rewards, row.m_sFreeReward);
    for (const auto& [place, reward] : row.m_lstVipReward) AddItem(rewards, reward);
  }
  return rewards;
}

int32_t CBiWuZhiLuTable::GetAddExpAfterLevel(int32_t nCurLv, int32_t nIntegral, int32_t nAddVar) {
  return LevelAfterGain(GetBiWuZhiLuPair, nCurLv, nIntegral, nAddVar);
}

} // namespace orvane
