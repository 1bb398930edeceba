// The titles that a player can earn.
#pragma once
#include "engine/core/flat_map.h"
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CreputelistColumns, INT(m_nReputeID), TEXT(m_strReputeName), TEXT(m_strReputeNameES), TEXT(m_strReputeExp),
            TEXT(m_strReputeExpES), TEXT(m_strReputeAttr), INT(m_nReputeFlag), INT(m_nHasRankTop), INT(m_nRankTopLimit),
            TEXT(m_strTitleIconIndex))

struct CreputelistPair : CreputelistColumns {
  FlatMap<int16_t, int32_t> mapAttr; // attribute to its bonus
  void Init();
};

class CreputelistTable : public CsvTable {
  CSV_TABLE_BODY(reputelist)
public:
  static const CreputelistPair* GetReputeById(int32_t nId) { return GetreputelistPair(nId); }
  static int32_t GetReputeListSize() { return static_cast<int32_t>(Rows().size()); }
  static const CreputelistPair* GetReputeByName(std::string_view strName);  // in upper or lower case
  static const CreputelistPair* GetReputeByToptitleIndex(uint16_t usIndex); // of a ranking
};

} // namespace orvane
