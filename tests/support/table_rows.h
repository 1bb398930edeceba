// Small tables that a test writes down, and those of the sample content.
#pragma once
#include "game/tables/all_table_defines.h"
#include "game/tables/csv_table.h"
#include "game/tables/item_detail.h"
#include "game/tables/item_file.h"
#include "platform/files.h"
#include "tests/support/places.h"

#include <gtest/gtest.h>

#include <map>

namespace orvane {

#define TABLE(id, name) id,
inline constexpr uint32_t kAllTables[] = {ORVANE_TABLES(TABLE)};
#undef TABLE

// Cells are read by their place, so any header will do.
inline void LoadTable(eAllTables id, const std::string& rows) {
  CsvManager& tables = CsvManager::GetInstance();
  if (!tables.GetOrCreateGetCsv(id)) AllTableDefines::RegisteAllTables();
  ASSERT_TRUE(tables.GetOrCreateGetCsv(id)->Load("a\na\nint\n" + rows, "table"));
}

// The content's own rows.
inline void LoadContentTable(eAllTables id) {
#define TABLE(id, name) {eTable_##name, #name ".csv"},
  static const std::map<eAllTables, std::string> files = {ORVANE_TABLES(TABLE)};
#undef TABLE
  const auto text = Folder(InSource("content/csv")).Read(files.at(id));
  ASSERT_TRUE(text && CsvManager::GetInstance().GetOrCreateGetCsv(id)->Load(*text, files.at(id))) << files.at(id);
}

// Each table that the content has.
inline void LoadContentTables() {
  AllTableDefines::RegisteAllTables();
#define TABLE(id, name)                                                                                                \
  if (Folder(InSource("content/csv")).Exists(#name ".csv")) LoadContentTable(eTable_##name);
  ORVANE_TABLES(TABLE)
#undef TABLE
}

// A row of a wide table: only the cells that matter, by the names of their columns.
template <class Pair> std::string TableRow(std::initializer_list<std::pair<std::string_view, std::string_view>> cells) {
  std::string row;
  size_t used = 0;
  for (const CsvColumn& column : Pair::Columns()) {
    for (const auto& [name, text] : cells)
      if (name == column.Name()) row += text, used++;
    row += ',';
  }
  EXPECT_EQ(used, cells.size()) << "a column has another name";
  row.back() = '\n';
  return row;
}

// The items that there are: none but these.
template <class... Records> void LoadItems(const Records&... records) {
  ItemFileWriter file;
  (file.Add(records), ...);
  CItemDetail::GetTheItemDetail().Load(file.Bytes());
}

} // namespace orvane
