// Small tables that a test writes down, and those of the sample content.
#pragma once
#include "game/tables/all_table_defines.h"
#include "game/tables/csv_table.h"
#include "game/tables/item_detail.h"
#include "game/tables/item_file.h"
#include "platform/files.h"
#include "tests/support/places.h"

#include <gtest/gtest.h>

namespace orvane {

// By its name, like "Hero"; null when there is none.
inline CsvExWrapper* FindTable(std::string_view name) {
  CsvManager& tables = CsvManager::GetInstance();
  for (const AllTableDefines::Table& table : AllTableDefines::Tables()) {
    if (table.name != name) continue;
    if (!tables.GetOrCreateGetCsv(table.id)) AllTableDefines::RegisteAllTables();
    return tables.GetOrCreateGetCsv(table.id);
  }
  return nullptr;
}

// Cells are read by their place, so any header will do.
inline void LoadTable(std::string_view name, const std::string& rows) {
  CsvExWrapper* table = FindTable(name);
  ASSERT_TRUE(table && table->Load("a\na\nint\n" + rows, "table")) << name;
}

// The content's own rows.
inline void LoadContentTable(const std::string& name) {
  CsvExWrapper* table = FindTable(name);
  const auto text = Folder(InSource("content/csv")).Read(name + ".csv");
  ASSERT_TRUE(text && table && table->Load(*text, name + ".csv")) << name;
}

// Each table that the content has.
inline void LoadContentTables() {
  for (const AllTableDefines::Table& table : AllTableDefines::Tables())
    if (Folder(InSource("content/csv")).Exists(std::string(table.name) + ".csv")) LoadContentTable(table.name);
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

// Likewise, of skills that are nothing but known.
inline void LoadSkills(std::initializer_list<uint16_t> ids) {
  ItemFileWriter file;
  for (const uint16_t id : ids) {
    CItemSkill skill;
    skill.ustItemID = id;
    skill.ucItemType = ITEMTYPE_SKILL;
    file.Add(skill);
  }
  CItemDetail::GetTheItemDetail().Load(file.Bytes());
}

} // namespace orvane
