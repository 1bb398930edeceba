// The columns of a table, said once: the list declares the fields of its records, and shared code reads and writes
// them.
//
//   CSV_COLUMNS(CWeaponColumns, INT(m_nID), TEXT(m_strName), LINES(m_strDesc))
//
// Columns stand in the order of the file. A cell that is missing or reads wrong leaves 0, false or "". A record may
// derive from its columns and add what it works out from them.
#pragma once
#include "engine/core/for_each.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>

namespace orvane {

class CsvEx;

struct CsvColumn {
  enum Kind : uint8_t { INT, UINT, INT64, FLOAT, BOOL, TEXT, WORD, LINES, KEY };
  Kind kind;
  uint16_t offset; // of the field in its record
  const char* field;
  const char* heading = nullptr; // where it does not follow from the field's name

  std::string Name() const; // in the header of a file: "Name" for m_strName
};
using CsvColumns = std::span<const CsvColumn>;

void ReadCsvRow(const CsvEx& csv, int32_t row, CsvColumns columns, void* record);
void AddCsvRow(CsvEx& csv, CsvColumns columns, const void* record);
void SetCsvTitle(CsvEx& csv, CsvColumns columns); // for a file that is made anew

} // namespace orvane

// What can stand in a list of columns: its kind, and the type of its field.
#define CSV_KIND_INT(field) INT, int32_t, field
#define CSV_KIND_INT_CALLED(heading, field) INT, int32_t, field, heading
#define CSV_KIND_LINES_CALLED(heading, field) LINES, std::string, field, heading
#define CSV_KIND_UINT(field) UINT, uint32_t, field // a negative number keeps its bits
#define CSV_KIND_INT64(field) INT64, int64_t, field
#define CSV_KIND_FLOAT(field) FLOAT, float, field
#define CSV_KIND_BOOL(field) BOOL, bool, field
#define CSV_KIND_TEXT(field) TEXT, std::string, field
#define CSV_KIND_WORD(field) WORD, std::string, field   // the cell up to its first "|"
#define CSV_KIND_LINES(field) LINES, std::string, field // a text in which "\n" starts a new line
#define CSV_KIND_KEY(field) KEY, int32_t, field         // what rows are found by, where that is not the first column

#define CSV_COLUMNS(Record, ...)                                                                                       \
  struct Record {                                                                                                      \
    using Self = Record;                                                                                               \
    ORVANE_FOR_EACH(CSV_FIELD, __VA_ARGS__)                                                                            \
    void Init() {}                                                                                                     \
    static CsvColumns Columns() {                                                                                      \
      static constexpr CsvColumn columns[] = {ORVANE_FOR_EACH(CSV_COLUMN, __VA_ARGS__)};                               \
      return columns;                                                                                                  \
    }                                                                                                                  \
  };
#define CSV_FIELD(column) CSV_CALL(CSV_FIELD_OF, CSV_KIND_##column)
#define CSV_FIELD_OF(kind, type, field, ...) type field{};
#define CSV_COLUMN(column) CSV_CALL(CSV_COLUMN_OF, CSV_KIND_##column)
#define CSV_COLUMN_OF(kind, type, field, ...)                                                                          \
  {CsvColumn::kind, offsetof(Self, field), #field __VA_OPT__(, #__VA_ARGS__)},
#define CSV_CALL(macro, ...) macro(__VA_ARGS__)
