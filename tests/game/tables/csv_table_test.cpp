// The pattern of all tables, shown on tables of the test's own.
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

namespace orvane {
namespace {

constexpr uint32_t eTable_Ware = 1001, eTable_Sword = 1002;

// From this one line come CWarePair, CWareTable and the look-up GetWarePair. The key may stand in
// any column, here the second, and the names in the header are those of the members without their
// prefix.
CSV_PLAIN_TABLE(Ware, TEXT(m_strName), KEY(m_nID), FLOAT(m_fPrice), INT64(m_lCount), BOOL(m_bSold), UINT(m_uMask))

CSV_COLUMNS(CSwordColumns, INT(m_nID), INT(m_nKind), INT(m_nStar), WORD(m_strType), LINES(m_strDesc), TEXT(m_strReward))

struct CSwordPair : CSwordColumns {
  // Not a column of the file; Init fills it from the text of m_strReward.
  OrderedMap<uint16_t, int32_t> m_dicReward;
  // Completes a row after its cells are read. Counts of the same item are added, so 5*1|6*2|5*3
  // gives 4 of item 5 and 2 of item 6. Entries that are not a pair of numbers are passed over.
  void Init() {
    CellReader rewards(m_strReward, WrongCount::Skip);
    uint16_t item;
    int32_t count;
    while (rewards.Next(item, count)) m_dicReward[item] += count;
  }
};

class CSwordTable : public CsvTable {
  CSV_TABLE_BODY(Sword)
public:
  GroupBy<CSwordPair> m_kinds;
  TwoKeyIndex<CSwordPair> m_stars;
  size_t m_rewards = 0;
  // Static, so that a test can set it before the table exists. A test that sets it must also clear
  // it, since it outlives the table.
  static inline bool s_refuse = false;

private:
  bool CanLoad() override { return !s_refuse; }
  // Gets the rows that are kept, already completed by Init. A row whose key was there before does
  // not arrive here, so it cannot reach the indexes.
  void LoadPair(const CSwordPair& row) {
    m_kinds.Add(row.m_nKind, row);
    m_stars.Add(row.m_nKind, row.m_nStar, row);
    m_rewards += row.m_dicReward.size();
  }
};

const char* const s_swords =
    "编号,种类,星,类型,说明,奖励\nID,Kind,Star,Type,Desc,Reward\nint,int,int,string,string,string\n";

struct CsvTableTest : testing::Test {
  // The manager makes a table from its creator when it is first asked for, so both must be
  // registered before a test loads or looks up anything.
  CsvTableTest() {
    CsvManager::GetInstance().AddCSVCreate(eTable_Ware, CWareTable::CreateTable, "csv/Ware");
    CsvManager::GetInstance().AddCSVCreate(eTable_Sword, CSwordTable::CreateTable, "csv/Sword");
  }
  ~CsvTableTest() override { DestroySingleInstances(); }

  bool Load(uint32_t id, const std::string& text) {
    return CsvManager::GetInstance().GetOrCreateGetCsv(id)->Load(text, "table");
  }
  bool LoadSwords(const std::string& rows) { return Load(eTable_Sword, s_swords + rows); }
  // As a member it is made before the constructor's body runs and goes after the destructor's, so
  // it hears messages from registering and destroying as well.
  LogCapture m_log;
};

TEST_F(CsvTableTest, ColumnsGiveRowsAndTheirLookUp) {
  // Look-ups must also work before a file was loaded, and then find nothing.
  EXPECT_FALSE(CWareTable::Instance()->IsLoaded());
  EXPECT_EQ(CWareTable::GetWarePair(7), nullptr);
  EXPECT_TRUE(CWareTable::Rows().empty());

  // The second row shows the fallbacks: a price of x and empty cells leave 0 and false. In the
  // first, 5000000000 needs 64 bits, TRUE counts as true in capitals, and -1 in an unsigned column
  // becomes 4294967295.
  ASSERT_TRUE(Load(eTable_Ware, "名,号,价,数,售,码\nName,ID,Price,Count,Sold,Mask\nstring,int,float,int64,bool,uint\n"
                                "长剑,7,1.5,5000000000,TRUE,-1\n短剑,-2,x,,,\n"));
  const CWarePair* sword = CWareTable::GetWarePair(7);
  ASSERT_NE(sword, nullptr);
  EXPECT_EQ(sword->m_strName, "长剑");
  EXPECT_EQ(sword->m_fPrice, 1.5f);
  EXPECT_EQ(sword->m_lCount, 5000000000);
  EXPECT_TRUE(sword->m_bSold);
  EXPECT_EQ(sword->m_uMask, 4294967295u);
  EXPECT_EQ(CWareTable::GetWarePair(-2)->m_fPrice, 0);
  EXPECT_EQ(CWareTable::GetWarePair(-2)->m_bSold, false);
  // These lie in the gap between the keys -2 and 7, just outside them, and at the limits of the
  // type, where a distance from the smallest key no longer fits into 32 bits.
  for (int32_t unknown : {0, 6, 8, -3, INT32_MAX, INT32_MIN}) EXPECT_EQ(CWareTable::GetWarePair(unknown), nullptr);
  // Rows keep the order of the file, not of their keys, and the look-up points into the same rows.
  EXPECT_EQ(&CWareTable::Rows()[0], sword);
  EXPECT_EQ(CWareTable::Instance()->HeaderProblem(), "");
}

TEST_F(CsvTableTest, RowsFarApartAreFoundToo) {
  // The keys span 4000000000, too far for a 32-bit difference and for an array with a place for
  // each number between. Cells missing at the end of a row are allowed.
  ASSERT_TRUE(LoadSwords("2000000000\n-2000000000\n5\n"));
  for (const CSwordPair& row : CSwordTable::Rows()) EXPECT_EQ(CSwordTable::GetSwordPair(row.m_nID), &row);
  EXPECT_EQ(CSwordTable::Rows().size(), 3u);
  EXPECT_EQ(CSwordTable::GetSwordPair(6), nullptr);
}

TEST_F(CsvTableTest, RowsAreCompletedAndIndexed) {
  ASSERT_TRUE(LoadSwords("1,4,1,Boss|首领,a\\nb,5*1|6*2|5*3\n2,3,1,Boss,,\n3,4,2,,,7*x|8*1|9\n4,4,2,,,\n"));
  const CSwordPair* first = CSwordTable::GetSwordPair(1);
  EXPECT_EQ(first->m_strType, "Boss");
  EXPECT_EQ(first->m_strDesc, "a\nb");
  EXPECT_EQ(*first->m_dicReward.Find(5), 4);

  const CSwordTable& table = *CSwordTable::Instance();
  // Two items from row 1 and one from row 3, where 7*x and the lone 9 are passed over.
  EXPECT_EQ(table.m_rewards, 3u); // Init comes before LoadPair
  EXPECT_EQ(table.m_kinds.Find(4).size(), 3u);
  EXPECT_EQ(table.m_kinds.Find(9).size(), 0u);
  // Groups come in the order in which their first rows came: 4 before 3.
  EXPECT_EQ(table.m_kinds.Groups().begin()->first, 4);
  EXPECT_EQ(table.m_stars.Find(4, 2)->m_nID, 3); // the first one stays
  EXPECT_EQ(table.m_stars.Find(4, 3), nullptr);
  EXPECT_TRUE(table.m_stars.FindGroup(5).empty());

  EXPECT_TRUE(m_log.Has("csv: CSwordTable 3 Reward has no number where it says \"x\""));
  // Only 7*x is logged. The lone 9 and the second row for kind 4 and star 2 go without a message.
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

TEST_F(CsvTableTest, ARepeatedKeyCostsItsRowOnly) {
  ASSERT_TRUE(LoadSwords("1,1\n1,2\n2,3\n"));
  EXPECT_EQ(CSwordTable::GetSwordPair(1)->m_nKind, 1);
  EXPECT_EQ(CSwordTable::Rows().size(), 2u);
  // The dropped row has left no trace in the index either.
  EXPECT_TRUE(CSwordTable::Instance()->m_kinds.Find(2).empty());
  EXPECT_TRUE(m_log.Has("CSwordTable has the key 1 twice"));
}

TEST_F(CsvTableTest, ARefusedTextLeavesRoomForTheNext) {
  CSwordTable::s_refuse = true;
  EXPECT_FALSE(LoadSwords("1\n"));
  CSwordTable::s_refuse = false;
  EXPECT_TRUE(LoadSwords("2\n"));
  // A loaded table answers true to a further text but keeps what it has, so key 2 stays. A refused
  // text does not count as loaded, or the second call would have been ignored as well.
  EXPECT_TRUE(LoadSwords("3\n"));
  EXPECT_EQ(CSwordTable::Rows().size(), 1u);
  EXPECT_EQ(CSwordTable::Rows()[0].m_nID, 2);
}

TEST_F(CsvTableTest, ASecondClientReadsItsOwnTables) {
  ASSERT_TRUE(LoadSwords("1\n"));
  EXPECT_NE(CSwordTable::GetSwordPair(1), nullptr);
  DestroySingleInstances();
  EXPECT_EQ(CSwordTable::GetSwordPair(1), nullptr);
}

TEST_F(CsvTableTest, WhatIsWrittenReadsTheSame) {
  // The description holds a comma, which needs the quotes, and a backslash with n, which is a line
  // break in memory and has to be turned back when saving.
  ASSERT_TRUE(LoadSwords("1,4,1,Boss,\"一,二\\n三\",5*1\n2,0,0,,a b,\n"));
  std::string bytes;
  CSwordTable::Instance()->Save(bytes);
  EXPECT_TRUE(bytes.ends_with("1,4,1,Boss,\"一,二\\n三\",5*1\n2,0,0,,a b,")) << bytes;

  // A table without rows still writes its header from its columns. Before anything is read its
  // header counts as a problem; after reading its own output it does not.
  CWareTable empty;
  EXPECT_NE(empty.HeaderProblem(), "");
  empty.Save(bytes);
  EXPECT_NE(bytes.find("\nName,ID,Price,Count,Sold,Mask\nstring,int,float,int64,bool,uint\n"), std::string::npos);
  EXPECT_TRUE(empty.Load(bytes));
  EXPECT_EQ(empty.HeaderProblem(), "");
}

TEST(CellReader, TakesEntriesOfTheRightSize) {
  // Index counts the skipped entries too, so 5*6 after a bad one has index 2. A bar at the end
  // makes one more, empty entry, which is why 1*2| stops. A limit of 2 ends the reading before the
  // wrong 5 is looked at, so that is no stop. SkipShort takes 1*2 from 1*2*3, while Skip refuses
  // it. 70000 is refused because the item has 16 bits.
  const struct {
    const char* cell;
    WrongCount wrongCount;
    size_t limit;
    const char* read; // index:item*count
    bool stopped;
  } cases[] = {
      {"", WrongCount::Stop, SIZE_MAX, "", false},
      {"1*2|3*4", WrongCount::Stop, SIZE_MAX, "0:1*2 1:3*4 ", false},
      {"1*2|3*4|5", WrongCount::Stop, 2, "0:1*2 1:3*4 ", false},
      {"1*2|3|5*6", WrongCount::Skip, SIZE_MAX, "0:1*2 2:5*6 ", false},
      {"1*2|3|5*6", WrongCount::Stop, SIZE_MAX, "0:1*2 ", true},
      {"1*2|", WrongCount::Stop, SIZE_MAX, "0:1*2 ", true},
      {"1*2*3|4|5*6|", WrongCount::SkipShort, SIZE_MAX, "0:1*2 2:5*6 ", false},
      {"1*2*3|a*4|70000*5|*6|7*8", WrongCount::Skip, SIZE_MAX, "4:7*8 ", false},
  };
  LogCapture log;
  for (const auto& test : cases) {
    CellReader entries(test.cell, test.wrongCount, test.limit);
    std::string read;
    uint16_t item;
    int32_t count;
    while (entries.Next(item, count)) read += FormatText("{0}:{1}*{2} ", {entries.Index(), item, count});
    EXPECT_EQ(read, test.read) << test.cell;
    EXPECT_EQ(entries.Stopped(), test.stopped) << test.cell;
  }
}

TEST(CellReader, TakesTextsAndOtherSeparators) {
  std::string_view name;
  // With a single text to fill, an entry is taken whole, star included, and an empty entry is a
  // valid text.
  CellReader names("a*b||c", WrongCount::Skip);
  std::string joined;
  while (names.Next(name)) joined += std::string(name) + ";";
  EXPECT_EQ(joined, "a*b;;c;");

  float x = 0, y = 0, z = 0;
  EXPECT_TRUE(ReadValues("0x1.5x-2", 'x', x, y, z));
  EXPECT_EQ(y, 1.5f);
  // The first has no x, the second one value too few, the third an unreadable last one. None may
  // change y, although the last two have an 8 in its place.
  for (const char* bad : {"0|1|2", "7x8", "7x8xa"}) EXPECT_FALSE(ReadValues(bad, 'x', x, y, z)) << bad;
  EXPECT_EQ(y, 1.5f); // all or nothing
}

} // namespace
} // namespace orvane
