// Tracks of levels that points lead up, with rewards on each: the arena's and the secret realm's.
#pragma once
#include "engine/core/number.h"
#include "game/tables/cell_reader.h"
#include "game/tables/shared_records.h"

namespace orvane {

inline void AddItem(ItemCounts& items, const SRefundMaterial& item) {
  int64_t& count = items[item.ustItemId];
  count = WrapAdd(count, item.nItemCount);
}

// The first level above the present one that the points do not reach. `find` answers the row of a level or null.
template <class Find> int32_t LevelAfterGain(Find find, int32_t nCurLv, int32_t nIntegral, int32_t nAddVar) {
  const int64_t points = int64_t{nIntegral} + nAddVar;
  int32_t level = WrapAdd(nCurLv, 1);
  while (const auto* row = find(level)) {
    if (row->m_nNeedExp >= points) break;
    level = WrapAdd(level, 1);
  }
  return level;
}

} // namespace orvane
