// Moves records between their fields and the cells of a table.
#include "engine/formats/csv_columns.h"

#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"
#include "engine/formats/csv_ex_wrapper.h"

namespace orvane {

// By kind: what a file's header calls the type, and what the names of such fields begin with after "m_".
static constexpr struct {
  // The table is indexed by a column's kind, so its rows must stay in the order of that
  // enumeration.
  CsvEx::eTypes type;
  std::string_view prefix;
} s_kinds[] = {
    {CsvEx::TypeInt, "n"},      {CsvEx::TypeUint, "u"},     {CsvEx::TypeInt64, "l"},
    {CsvEx::Typefloat, "f"},    {CsvEx::TypeBool, "b"},     {CsvEx::TypeString, "str"},
    {CsvEx::TypeString, "str"}, {CsvEx::TypeString, "str"}, {CsvEx::TypeInt, "n"},
};

// An explicit heading wins over the field's name and is used unchanged.
std::string CsvColumn::Name() const {
  if (heading) return heading;
  std::string_view name = field;
  if (name.starts_with("m_")) name.remove_prefix(2);
  // The type prefix goes only when "m_" went before it: with the prefix "n", "m_nCount" becomes
  // "Count", while "nCount" stays whole. The comparison of sizes tells whether "m_" was there.
  if (name.size() < std::string_view(field).size() && name.starts_with(s_kinds[kind].prefix))
    name.remove_prefix(s_kinds[kind].prefix.size());
  return std::string(name);
}

// The cast checks nothing: the offset must lead to a field of exactly type T inside the record, so
// a column's kind has to agree with the field's declared type.
template <class T> static T& Field(void* record, const CsvColumn& column) {
  return *reinterpret_cast<T*>(static_cast<char*>(record) + column.offset);
}

// Cells are matched to columns by position alone; the names in the table's header are not
// consulted. The order of the columns is thus part of the file's format.
void ReadCsvRow(const CsvEx& csv, int32_t row, CsvColumns columns, void* record) {
  for (int32_t col = 0; const CsvColumn& column : columns) {
    switch (column.kind) {
    case CsvColumn::KEY:
    case CsvColumn::INT: Field<int32_t>(record, column) = csv.GetIntData(row, col); break;
    case CsvColumn::UINT: Field<uint32_t>(record, column) = csv.GetUintData(row, col); break;
    case CsvColumn::INT64: Field<int64_t>(record, column) = csv.GetInt64Data(row, col); break;
    case CsvColumn::FLOAT: Field<float>(record, column) = csv.GetFloatData(row, col); break;
    case CsvColumn::BOOL: Field<bool>(record, column) = csv.GetBoolData(row, col); break;
    case CsvColumn::TEXT: Field<std::string>(record, column) = csv.GetData(row, col); break;
    case CsvColumn::WORD: {
      const std::string_view cell = csv.GetData(row, col);
      // Keeps what stands before the first bar: "a|b" gives "a". Without a bar find gives npos,
      // and substr takes the whole cell.
      Field<std::string>(record, column) = cell.substr(0, cell.find('|'));
      break;
    }
    // The cell holds a backslash and an "n" where the field gets a real line break; TextCell turns
    // it back.
    case CsvColumn::LINES: Field<std::string>(record, column) = ReplaceAll(csv.GetData(row, col), "\\n", "\n"); break;
    }
    col++;
  }
}

static std::string TextCell(const std::string& text) {
  // A real line break would end the row in the file, so it is written as two characters.
  const std::string line = ReplaceAll(text, "\n", "\\n");
  if (line.find(',') == std::string::npos) return line;
  // A comma would split the cell, so a text with one is put in quotes: a,b becomes "a,b". If it
  // has quotes of its own as well, SaveStringWithComma takes over.
  return line.find('"') == std::string::npos ? '"' + line + '"' : CsvExWrapper::SaveStringWithComma(line);
}

template <class T> static const T& Value(const void* record, const CsvColumn& column) {
  return *reinterpret_cast<const T*>(static_cast<const char*>(record) + column.offset);
}

static std::string CellOf(const void* record, const CsvColumn& column) {
  switch (column.kind) {
  case CsvColumn::KEY:
  case CsvColumn::INT: return std::to_string(Value<int32_t>(record, column));
  case CsvColumn::UINT: return std::to_string(Value<uint32_t>(record, column));
  case CsvColumn::INT64: return std::to_string(Value<int64_t>(record, column));
  // FormatArg gives the shortest text that reads back as the same float, 0.1 as "0.1", where
  // std::to_string would cut to six decimals.
  case CsvColumn::FLOAT: return FormatArg(Value<float>(record, column)).Text();
  case CsvColumn::BOOL: return Value<bool>(record, column) ? "True" : "False";
  case CsvColumn::TEXT:
  case CsvColumn::WORD:
  // The three text kinds share the return below the switch; all others have returned by then.
  case CsvColumn::LINES: break;
  }
  return TextCell(Value<std::string>(record, column));
}

void AddCsvRow(CsvEx& csv, CsvColumns columns, const void* record) {
  const int32_t row = csv.AddRow();
  // Goes through the columns in the same order as ReadCsvRow, so a row written with one list of
  // columns must be read with the same list.
  for (int32_t col = 0; const CsvColumn& column : columns) csv.SetData(row, col++, CellOf(record, column));
}

void SetCsvTitle(CsvEx& csv, CsvColumns columns) {
  std::vector<std::string> names;
  std::vector<CsvEx::eTypes> types;
  for (const CsvColumn& column : columns) {
    names.push_back(column.Name());
    types.push_back(s_kinds[column.kind].type);
  }
  // Both lists run parallel, one name and one type for each column, and the same names serve for
  // both name arguments.
  csv.SetCNameENameType(names, names, types);
}

} // namespace orvane
