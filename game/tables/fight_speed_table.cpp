// Speeds of battles by score.
#include "game/tables/fight_speed_table.h"

namespace orvane {

int32_t CSpeedUpFight_wzTable::GetMaxIndex() {
  const auto rows = Rows();
  return rows.empty() ? 0 : rows[rows.size() - 1].m_nIndex;
}

int32_t CSpeedUpFight_wzTable::GetFightSpeedByScore(int32_t nVar) {
  int32_t level = 1;
  for (const CSpeedUpFight_wzPair& row : Rows())
    if (row.m_nNeedScore <= nVar) level = row.m_nIndex;
  return level;
}

} // namespace orvane
