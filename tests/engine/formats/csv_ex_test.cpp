// How tables are read from text and written back.
#include "engine/formats/csv_ex.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace orvane;

// A table begins with three rows: display names, field names and types. The line break at the end
// lets a test append its data directly.
static const std::string s_header = "编号,名字,价格\nID,Name,Price\nint,string,float\n";

TEST(CsvEx, CutsLinesIntoCells) {
  // Blanks are cut from the start of a line but kept inside it. Doubled quotes stay doubled, an
  // unclosed quote still yields its cell, and a row whose first cell is blank is not saved.
  const struct {
    const char *line, *cells; // the cells as a save joins them
  } cases[] = {
      {"a,,b", "a,,b"},
      {"a,b,", "a,b,"},
      {"  a ,\tb", "a ,\tb"},
      {"1,\"\",3", "1"}, // a quoted empty cell ends the row
      {"1,\"a\"\"b\"", "1,a\"\"b"},
      {"1,\"open", "1,open"},
      {"1,\"", "1"},
      {" , ,", ""},
      {"", ""},
  };
  for (const auto& test : cases) {
    CsvEx csv;
    ASSERT_TRUE(csv.Load(s_header + test.line));
    std::string bytes;
    csv.Save(bytes);
    // The data row is what follows the last line break, so an empty result means that no row was
    // saved after the header.
    EXPECT_EQ(bytes.substr(bytes.rfind('\n') + 1), test.cells) << test.line;
  }
}

TEST(CsvEx, QuotedCellsHoldCommas) {
  CsvEx csv;
  ASSERT_TRUE(csv.Load(s_header + "1,\"a,b\",3"));
  EXPECT_EQ(csv.GetData(0, 1), "a,b");
  EXPECT_EQ(csv.GetIntData(0, 2), 3);
}

TEST(CsvEx, ReadsCellsAsNumbers) {
  CsvEx csv;
  // The rows end in CR, CR LF and LF in turn, and each counts as one line break, which makes four
  // rows.
  ASSERT_TRUE(csv.Load(s_header + "-7,12abc,2147483648\r1.5,\"1,234.5\",1e1\r\n TRUE ,1,inf\n4294967295,-1,nan"));
  EXPECT_EQ(csv.GetRows(), 4);
  EXPECT_EQ(csv.GetIntData(0, 0), -7);
  // A cell that isn't a number as a whole gives 0, and so does one beyond the range: 2147483648
  // fails as int32_t but can be read as int64_t.
  EXPECT_EQ(csv.GetIntData(0, 1), 0);
  EXPECT_EQ(csv.GetIntData(0, 2), 0);
  EXPECT_EQ(csv.GetInt64Data(0, 2), 2147483648);
  EXPECT_EQ(csv.GetFloatData(1, 0), 1.5f);
  // The quotes keep the comma in the cell, and reading the number then drops it as a thousands
  // separator.
  EXPECT_EQ(csv.GetFloatData(1, 1), 1234.5f);
  EXPECT_EQ(csv.GetFloatData(1, 2), 10.0f);
  EXPECT_TRUE(csv.GetBoolData(2, 0));
  // Only the word true counts here, in capitals or not and with blanks around it. A 1 is false.
  EXPECT_FALSE(csv.GetBoolData(2, 1));
  EXPECT_EQ(csv.GetFloatData(2, 2), 0.0f);
  EXPECT_EQ(csv.GetFloatData(3, 2), 0.0f);
  EXPECT_EQ(csv.GetUintData(3, 0), 4294967295u);
  // A negative number wraps around, so -1 gives the largest uint32_t.
  EXPECT_EQ(csv.GetUintData(3, 1), 4294967295u);
  // Before the first and behind the last row or column, reading gives an empty text or 0 instead
  // of failing.
  for (auto [row, col] : {std::pair{-1, 0}, {0, -1}, {4, 0}, {0, 3}}) {
    EXPECT_EQ(csv.GetData(row, col), "");
    EXPECT_EQ(csv.GetIntData(row, col), 0);
  }
}

TEST(CsvEx, RefusesBrokenTables) {
  // A null message means that the table is refused without a log line. In the sixth case two empty
  // field names count as a repetition. In the last one row 1 has three cells and its mirror, row
  // 2, has two.
  const struct {
    const char* text;
    const char* message;
  } cases[] = {
      {"", nullptr},
      {"a,b\n", nullptr},
      {"a,b\nA,B\n\n1,2\n", nullptr},
      {"a,a\nA,B\nint,int\n", "第0列a和第1列a重复"},
      {"a,b,c\nA,,\nint,int,int\n", "表头第二行重复！读取失败!"},
      {"a,b\nA,B\nint,int\n1,1\n1,1,1\n1,1\n1,1\n", "第1行：列数3，内容:1、1、1、"},
  };
  for (const auto& broken : cases) {
    LogCapture log;
    CsvEx csv;
    EXPECT_FALSE(csv.Load(broken.text)) << broken.text;
    if (broken.message)
      EXPECT_TRUE(log.Has(broken.message)) << broken.message;
    else
      EXPECT_TRUE(log.m_lines.empty());
  }
}

TEST(CsvEx, ComparesTheWidthsOfMirroredRowsOnly) {
  CsvEx csv;
  EXPECT_TRUE(csv.Load(s_header));
  // The first row is compared with the last, the second with the last but one. The widths 2, 3, 1,
  // 3, 2 therefore pass, and the middle row has no partner.
  EXPECT_TRUE(csv.Load(s_header + "1,2\n1,2,3\n1\n1,2,3\n1,2\n"));
  EXPECT_EQ(csv.GetRows(), 5);
}

TEST(CsvEx, ReadsWhatAMarkAtTheStartSays) {
  CsvEx csv;
  ASSERT_TRUE(csv.Load("\xEF\xBB\xBF" + s_header));
  EXPECT_EQ(csv.GetArrCName()[0], "编号");
  // FF FE marks UTF-16 with the low byte first, so each ASCII character is followed by a zero
  // byte.
  std::string wide = "\xFF\xFE";
  for (char c : std::string("a\nA\nint\n5\n")) wide += {c, '\0'};
  ASSERT_TRUE(csv.Load(wide));
  EXPECT_EQ(csv.GetIntData(0, 0), 5);
}

TEST(CsvEx, WritesTables) {
  CsvEx csv;
  csv.SetCNameENameType({"编号", "名字"}, {"ID", "Name"}, {CsvEx::TypeInt, CsvEx::TypeString});
  // The third row gets a blank id and is therefore left out when the table is saved.
  for (const char* id : {"1", "2", " "}) csv.SetData(csv.AddRow(), 0, id);
  csv.SetData(0, 1, "剑");
  // There are only columns 0 and 1, so this write is ignored, as is the one to row -1.
  csv.SetData(0, 2, "nowhere");
  csv.SetData(-1, 0, "nowhere");
  std::string bytes;
  csv.Save(bytes);
  EXPECT_EQ(bytes, "\xEF\xBB\xBF编号,名字\nID,Name\nint,string\n1,剑\n2,\n");

  // A row that is shorter than the first one is filled up.
  ASSERT_TRUE(csv.Load(s_header + "1,2,3\n4\n7,8,9\n"));
  csv.Save(bytes);
  EXPECT_TRUE(bytes.ends_with("1,2,3\n4,,\n7,8,9"));
}

TEST(CsvEx, FilesAreMadeOnlyWhenAsked) {
  const std::string folder = testing::TempDir() + "csv_ex_test";
  // A file left by an interrupted run would let the first SaveFile succeed.
  std::filesystem::remove_all(folder);
  const std::string path = folder + "/sub/table.csv";
  CsvEx csv;
  ASSERT_TRUE(csv.Load(s_header + "1,2,3"));
  {
    LogCapture log;
    // The flag decides whether an absent file may be made. With true the folders above it are made
    // as well, and after that false is enough.
    EXPECT_FALSE(csv.SaveFile(path, false));
    EXPECT_TRUE(log.Has("Cann't Open csv  errinfo=there is no " + path));
    EXPECT_FALSE(csv.LoadFile(path));
    EXPECT_TRUE(log.Has(path + "Load Failed!"));
  }
  EXPECT_TRUE(csv.SaveFile(path, true));
  EXPECT_TRUE(csv.SaveFile(path, false));
  CsvEx again;
  EXPECT_TRUE(again.LoadFile(path));
  EXPECT_EQ(again.GetData(0, 2), "3");
  std::filesystem::remove_all(folder);
}
