// Loads tables from rows that a test writes down.
#pragma once
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/table_rows.h"

namespace orvane {

struct TableTest : testing::Test {
  TableTest() { AllTableDefines::RegisteAllTables(); }
  ~TableTest() override { DestroySingleInstances(); }

  LogCapture m_log;
};

// The entries of an ordered map as text, like "1001*5 1002*1 ".
template <class Map> std::string Join(const Map& map) {
  std::string text;
  for (const auto& [key, value] : map) text += std::to_string(key) + "*" + std::to_string(value) + " ";
  return text;
}

} // namespace orvane
