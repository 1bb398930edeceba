// The life of a table from its registration to its records.
#include "engine/config/globle_config.h"
#include "engine/formats/csv_ex.h"
#include "engine/formats/csv_manager.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// LoadRows copies the second column of m_csv into m_prices, and SaveRows builds the rows again
// from there. The ids are not kept: a save numbers the rows from 0, so 1 and 2 become 0 and 1.
class PriceTable : public CsvExWrapper {
public:
  std::vector<int> m_prices;
  bool m_refuse = false;
  void LoadRows() override {
    for (int32_t row = 0; row < m_csv->GetRows(); row++) m_prices.push_back(m_csv->GetIntData(row, 1));
    // By now the prices are already filled in, so a refused load leaves them behind unless Clear
    // runs before the next one.
    if (m_refuse) SetLoad(false);
  }
  void Clear() override {
    CsvExWrapper::Clear();
    m_prices.clear();
  }
  void SaveRows() override {
    CsvExWrapper::SaveRows();
    for (int price : m_prices) {
      const int32_t row = m_csv->AddRow();
      m_csv->SetData(row, 0, std::to_string(row));
      m_csv->SetData(row, 1, std::to_string(price));
    }
  }
};

const char* const s_prices = "编号,价格\nID,Price\nint,int\n1,10\n2,20\n";

struct CsvManagerTest : testing::Test {
  // Registers the table for every test but doesn't make it. Raw resources are off here, so its
  // name is not kept either.
  CsvManagerTest() { m_manager.AddCSVCreate(7, MakeNew<CsvExWrapper, PriceTable>, "csv/Price"); }
  ~CsvManagerTest() override { DestroySingleInstances(); }
  CsvManager& m_manager = CsvManager::GetInstance();
};

} // namespace

TEST_F(CsvManagerTest, TablesAreMadeWhenTheirPackEntryIsRead) {
  // GetCsv only looks up, so a registered table is still null until GetOrCreateGetCsv makes it.
  EXPECT_EQ(m_manager.GetCsv<PriceTable>(7), nullptr);
  CsvExWrapper* table = m_manager.GetOrCreateGetCsv(7);
  EXPECT_EQ(m_manager.GetCsv<PriceTable>(7), table);
  EXPECT_EQ(m_manager.GetOrCreateGetCsv(8), nullptr);
  EXPECT_EQ(m_manager.GetTableNameByType(7), nullptr);
  EXPECT_EQ(m_manager.GetTablesName(), nullptr);

  LogCapture log;
  class OtherTable : public CsvExWrapper {};
  // The object behind 7 is a PriceTable, so asking for another type gives null. Together with the
  // repeated registration below this makes the two errors.
  EXPECT_EQ(m_manager.GetCsv<OtherTable>(7), nullptr);
  m_manager.AddCSVCreate(7, nullptr, "csv/Other");
  EXPECT_EQ(log.Count(LogLevel::Error), 2);

  m_manager.RemoveCSV(7);
  EXPECT_EQ(m_manager.GetCsv<PriceTable>(7), nullptr);
  EXPECT_NE(m_manager.GetOrCreateGetCsv(7), table);
}

TEST_F(CsvManagerTest, LooseFilesAreKnownByName) {
  GlobleConfig::SetLoadRawResource(true);
  // The name is stored at registration, so switching raw resources off afterwards doesn't lose it.
  // Table 7 was registered with the switch off, which is why there is only one name.
  m_manager.AddCSVCreate(8, nullptr, "csv/Loose");
  GlobleConfig::SetLoadRawResource(false);
  EXPECT_EQ(*m_manager.GetTableNameByType(8), "csv/Loose");
  EXPECT_EQ(m_manager.GetTablesName()->size(), 1u);
}

TEST_F(CsvManagerTest, ATableLoadsOnce) {
  LogCapture log;
  PriceTable table;
  // A failed load doesn't count as loaded, so the same table can try again.
  EXPECT_FALSE(table.Load("broken", "Price"));
  EXPECT_TRUE(log.Has("csv: load error!,type = PriceTable"));
  table.m_refuse = true;
  // The text itself is sound. SetLoad(false) inside LoadRows is enough to make Load fail and to
  // hold back the message of success.
  EXPECT_FALSE(table.Load(s_prices, "Price"));
  EXPECT_FALSE(log.Has("csv: load succeed"));
  table.m_refuse = false;
  EXPECT_TRUE(table.Load(s_prices, "Price"));
  EXPECT_TRUE(log.Has("csv: load succeed,type = PriceTable"));
  // The table is loaded by now, so this returns true without reading the new text and the prices
  // stay 10 and 20. They also show that the refused attempt left nothing behind.
  EXPECT_TRUE(table.Load("编号,价格\nID,Price\nint,int\n3,30\n"));
  EXPECT_EQ(table.m_prices, std::vector({10, 20}));
  EXPECT_EQ(table.GetFileNums(), 0);
}

TEST_F(CsvManagerTest, ALooseFileIsSavedWhereItCameFrom) {
  TempFolders folders;
  const std::string path = PersistentFolder().Path("price.csv");
  PriceTable table;
  // An empty path means the file the table already belongs to, and there is none yet.
  EXPECT_FALSE(table.SaveFile("", true));
  ASSERT_TRUE(table.Load(s_prices));
  EXPECT_TRUE(table.SaveFile(path, true));
  EXPECT_TRUE(table.LoadFile(path));
  table.m_prices.push_back(30);
  // The path is known from the calls above and the file exists, so neither a path nor permission
  // to make it is needed.
  EXPECT_TRUE(table.SaveFile("", false));
  PriceTable again;
  EXPECT_TRUE(again.LoadFile(path));
  EXPECT_EQ(again.m_prices, std::vector({10, 20, 30}));
}

TEST(CsvExWrapper, FreeTextKeepsItsCommas) {
  // A comma would split the cell, so it is stored as a semicolon. Loading turns both the ASCII and
  // the full-width semicolon into a comma, so a semicolon that was really meant doesn't survive.
  EXPECT_EQ(CsvExWrapper::SaveStringWithComma("a,b"), "a;b");
  EXPECT_EQ(CsvExWrapper::LoadStringWithComma("a;b；c"), "a,b,c");
}
