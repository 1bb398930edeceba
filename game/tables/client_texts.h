// The client's own texts, by number or name. Many are formats: fill them in with FormatText.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CString_clientPair, INT(m_nID), WORD(m_strEnumType), LINES(m_strInfo), LINES(m_strInfoES))

class CString_clientTable : public CsvTable {
  CSV_TABLE_BODY(String_client)
public:
  static const std::string& GetString(int32_t nID); // empty for an unknown number; takes an eString_client_EnumType too
};

} // namespace orvane
