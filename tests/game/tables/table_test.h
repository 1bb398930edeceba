// Loads tables from rows that a test writes down.
#pragma once
#include "game/tables/all_table_defines.h"
#include "game/tables/csv_table.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

namespace orvane {

struct TableTest : testing::Test {
  TableTest() { AllTableDefines::RegisteAllTables(); }
  ~TableTest() override { DestroySingleInstances(); }

  // Cells are read by their place, so any header will do.
  static void Load(eAllTables id, const std::string& rows) {
    ASSERT_TRUE(CsvManager::GetInstance().GetOrCreateGetCsv(id)->Load("a\na\nint\n" + rows, "table"));
  }

  // A row of a wide table: only the cells that matter, by the names of their columns.
  template <class Pair>
  static std::string Row(std::initializer_list<std::pair<std::string_view, std::string_view>> cells) {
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

  LogCapture m_log;
};

// The entries of an ordered map as text, like "1001*5 1002*1 ".
template <class Map> std::string Join(const Map& map) {
  std::string text;
  for (const auto& [key, value] : map) text += std::to_string(key) + "*" + std::to_string(value) + " ";
  return text;
}

} // namespace orvane
