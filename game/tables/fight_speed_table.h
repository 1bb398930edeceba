// How fast battles can be shown.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CSpeedUpFight_wzPair, INT(m_nIndex), TEXT(m_strName), INT(m_nNeedScore), FLOAT(m_fSpeedUpmultiple),
            TEXT(m_strIcon))

class CSpeedUpFight_wzTable : public CsvTable {
  CSV_TABLE_BODY(SpeedUpFight_wz)
public:
  static int32_t GetMaxIndex(); // the level of the last row, 0 without rows
  static int32_t GetFightSpeedByScore(int32_t nVar);
};

} // namespace orvane
