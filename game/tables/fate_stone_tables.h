// Fate stones, which heroes wear and which grow by eating others.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CMingGe_wzColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strDesc), TEXT(m_strIcon), INT(m_nQuality),
            INT(m_nProid), INT(m_nExchangeExp), TEXT(m_strLevelPro), INT(m_nIsWear))

// Raises the fight attribute m_nProid. One that cannot be worn is good for feeding only.
struct CMingGe_wzPair : CMingGe_wzColumns {
  FlatMap<int32_t, int32_t> m_dicLevelPro; // by how much, at each level
  int32_t GetProByLevel(int32_t level) const;
  void Init();
};

class CMingGe_wzTable : public CsvTable {
  CSV_TABLE_BODY(MingGe_wz)
public:
  static const std::vector<uint16_t>& GetMingGeSorted(); // the ids of all stones, the best first

private:
  void SortMingGe();
  std::vector<uint16_t> m_lstMingGeItemId; // sorted when first asked for
};

// What a stone needs to get through each level.
CSV_PLAIN_TABLE(MingGe_Exp_wz, INT(m_nID), INT64(m_lExp))

} // namespace orvane
