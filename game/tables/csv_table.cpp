// How every table turns its text into rows and back.
#include "game/tables/csv_table.h"

#include "engine/core/debug_custom.h"
#include "engine/core/source_line.h"
#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"

#include <algorithm>

namespace orvane {

// The row whose cells are being read.
static struct {
  std::string table;
  int32_t key = 0;
  CsvColumns columns;
  // Null while no row is being worked out; DescribeCell then has no table or key to name.
  const char* record = nullptr;
} s_row;

// Finds the column by address, not by content: a cell is recognised when its view points into the
// text of one of the row's fields. A view of a copy, or an empty one without data, yields only the
// table and key.
std::string DescribeCell(std::string_view cell) {
  if (!s_row.record) return "csv: a cell";
  const std::string place = "csv: " + s_row.table + " " + std::to_string(s_row.key);
  for (const CsvColumn& column : s_row.columns) {
    // Only these kinds are stored as std::string, so the cast below would be wrong for the others.
    if (column.kind != CsvColumn::TEXT && column.kind != CsvColumn::WORD && column.kind != CsvColumn::LINES) continue;
    const std::string& field = *reinterpret_cast<const std::string*>(s_row.record + column.offset);
    const auto address = [](const char* at) { return reinterpret_cast<uintptr_t>(at); };
    // The unsigned difference tests both ends at once. With a field of 8 characters at 1000, a
    // cell at 1005 gives 5 and matches, while one at 990 wraps to a huge number. An empty view at
    // the very end still counts.
    if (address(cell.data()) - address(field.data()) <= field.size()) return place + " " + column.Name();
  }
  return place;
}

void LogRepeatedRow() { DebugCustom::LogError(DescribeCell({}) + " repeats an earlier row"); }

// A column marked as KEY wins; otherwise the first column is the key.
static size_t KeyOffset(CsvColumns columns) {
  for (const CsvColumn& column : columns)
    if (column.kind == CsvColumn::KEY) return column.offset;
  return columns.front().offset;
}

void CsvTable::LoadRows() {
  LoadEnumType();
  if (!CanLoad()) return SetLoad(false);
  const int32_t count = m_csv->GetRows();
  if (count == 0) return;
  // The block owns the rows, and m_lst and m_dic only point into it, so it must stay as long as
  // they do.
  const CsvRowBlock& block = m_blocks.emplace_back(MakeRows(static_cast<size_t>(count)));
  const auto rowAt = [&](int32_t i) { return static_cast<char*>(block.rows.get()) + block.rowSize * i; };
  const size_t keyAt = block.columnsAt + KeyOffset(block.columns);
  const auto keyOf = [&](const char* row) { return *reinterpret_cast<const int32_t*>(row + keyAt); };

  // The first pass reads all cells and finds the range of the keys, because the index is told it
  // before anything is added. Keys 3, 7 and 5 give Expect(3, 7, 3).
  int32_t lowest = INT32_MAX, highest = INT32_MIN;
  for (int32_t i = 0; i < count; i++) {
    ReadCsvRow(*m_csv, i, block.columns, rowAt(i) + block.columnsAt);
    lowest = std::min(lowest, keyOf(rowAt(i)));
    highest = std::max(highest, keyOf(rowAt(i)));
  }
  m_dic.Expect(lowest, highest, static_cast<size_t>(count));

  s_row.table = ClassName();
  s_row.columns = block.columns;
  for (int32_t i = 0; i < count; i++) {
    char* row = rowAt(i);
    s_row.key = keyOf(row);
    g_sourceLine = m_csv->GetLine(i);
    if (!m_dic.Add(s_row.key, row)) {
      DebugCustom::LogError(
          FormatText("csv: {0} has the key {1} twice, the first row stays", {s_row.table, s_row.key}));
      // The repeated row keeps its memory in the block but gets no Init or LoadPair and is missing
      // from Rows().
      continue;
    }
    m_lst.push_back(row);
    s_row.record = row + block.columnsAt;
    RowLoaded(row);
  }
  // Later calls of DescribeCell must not take this row for the one being read.
  s_row = {};
  g_sourceLine = 0;
}

void CsvTable::SaveRows() {
  CsvExWrapper::SaveRows();
  // No rows are needed here, just the columns and where they begin in a row.
  const CsvRowBlock layout = MakeRows(0);
  if (m_csv->GetCols() == 0) SetCsvTitle(*m_csv, layout.columns);
  for (const void* row : m_lst) AddCsvRow(*m_csv, layout.columns, static_cast<const char*>(row) + layout.columnsAt);
}

std::string CsvTable::HeaderProblem() const {
  const std::vector<std::string>& names = m_csv->GetArrEName();
  const CsvColumns columns = MakeRows(0).columns;
  for (size_t i = 0; i < columns.size(); i++) {
    const std::string found = i < names.size() ? names[i] : "nothing";
    if (found != columns[i].Name())
      return FormatText("{0}: column {1} is {2}, not {3}", {ClassName(), i, found, columns[i].Name()});
  }
  return {};
}

} // namespace orvane
