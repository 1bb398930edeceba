// The lottery's manuals.
#include "game/tables/bag_tables.h"

#include <algorithm>

namespace orvane {

std::vector<uint16_t> CLotteryItem_wzTable::GetLotteryMijiSorted() {
  CLotteryItem_wzTable* table = Instance();
  if (!s_rankManual) return {};
  if (!table->m_bHasSortedLotteryMiji) table->SortLotteryMiji();
  return table->m_lstLotteryMijiItemId;
}

void CLotteryItem_wzTable::SortLotteryMiji() {
  m_bHasSortedLotteryMiji = true;
  std::vector<std::pair<ManualRank, uint16_t>> manuals;
  for (const CLotteryItem_wzPair& row : Rows()) {
    const uint16_t item = static_cast<uint16_t>(row.m_nItemID);
    if (const auto rank = s_rankManual(item)) manuals.emplace_back(*rank, item);
  }
  // Manuals that are not fully known keep the order of the file among themselves.
  std::stable_sort(manuals.begin(), manuals.end(), [](const auto& a, const auto& b) {
    return a.first != b.first ? a.first > b.first : a.first.nKnown == 2 && a.second > b.second;
  });
  for (const auto& [rank, item] : manuals) m_lstLotteryMijiItemId.push_back(item);
}

} // namespace orvane
