// Reading daily tasks and chests.
#include "game/tables/daily_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

#include <algorithm>

namespace orvane {

// Unpacks the cells of daily tasks and chests into arrays of fixed length and finds a chest by its
// activity points. The arrays start at -1, so that a place without a value differs from one that
// holds 0.
void CDailyTasks_wzPair::Init() {
  std::fill(std::begin(m_narrExtendedValue), std::end(m_narrExtendedValue), -1);
  CellReader values(m_strExtendedValue, WrongCount::Skip, std::size(m_narrExtendedValue));
  for (int32_t value; values.Next(value);) m_narrExtendedValue[values.Index()] = value;
}

void CDailyTasks_BaoXiang_wzPair::Init() {
  std::fill(std::begin(m_narrRewardItems), std::end(m_narrRewardItems), -1);
  if (!ReadItemSlots(m_strRewardItems, m_narrRewardItems, m_narrRewardCounts))
    DebugCustom::LogError(FormatText("DailyTasks_BaoXiang_wz is ERROR!!! BXID={0}", {m_nBXID}));
}

const CDailyTasks_BaoXiang_wzPair* CDailyTasks_BaoXiang_wzTable::GetBaoXiangPairByActiveValue(int32_t nActiveValue) {
  // The points must match exactly: with chests at 20 and 40, 30 gives null. The first row in the
  // file wins.
  for (const CDailyTasks_BaoXiang_wzPair& row : Rows())
    if (row.m_nNeedActiveValue == nActiveValue) return &row;
  return nullptr;
}

} // namespace orvane
