// The price of more room in the bag and the warehouse, and what the lottery's wheel holds.
#pragma once
#include "game/tables/csv_table.h"

#include <functional>
#include <optional>

namespace orvane {

// By the number of the slot, counted from 1.
CSV_PLAIN_TABLE(AddBagSize, INT(m_nIndex), INT(m_nNeedSilver), INT(m_nNeedItemID), INT(m_nNeedItemCount))
CSV_PLAIN_TABLE(AddStorageGrid, INT(m_nIndex), INT(m_nNeedSilver), INT(m_nNeedItemID), INT(m_nNeedItemCount))

CSV_COLUMNS(CLotteryItem_wzPair, INT(m_nID), INT(m_nItemID), INT(m_nItemNum))

class CLotteryItem_wzTable : public CsvTable {
  CSV_TABLE_BODY(LotteryItem_wz)
public:
  // Where a martial manual stands among others: the greatest comes first.
  struct ManualRank {
    int32_t ustLevel = 0;        // of the item
    int32_t nKnown = 0;          // 1 with a skill that it teaches, 2 when that skill has its row in MartialCheats
    int32_t m_nSkillQuality = 0; // these two from that row
    int32_t m_nChildTyp = 0;
    auto operator<=>(const ManualRank&) const = default;
  };
  // Set by the item database. Answers none for what is no manual.
  static inline std::function<std::optional<ManualRank>(uint16_t ustItemID)> s_rankManual;

  static std::vector<uint16_t> GetLotteryMijiSorted(); // the manuals to be won, the best first

private:
  void SortLotteryMiji();

  bool m_bHasSortedLotteryMiji = false;
  std::vector<uint16_t> m_lstLotteryMijiItemId;
};

} // namespace orvane
