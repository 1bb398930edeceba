// The configuration tables.
#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"
#include "engine/formats/csv_manager.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/csv_table.h"
#include "platform/log.h"
#include "tools/pack/kinds.h"

#include <algorithm>

namespace orvane {

// A table that nobody has filled yet is the header of the columns that the client reads.
static std::string HeaderOf(uint32_t id) {
  // An id whose table is no CsvTable cannot write its own header. It gets the least one: a single
  // column with its caption, its name ID and its type int, one to a line.
  auto* table = dynamic_cast<CsvTable*>(CsvManager::GetInstance().GetOrCreateGetCsv(id));
  if (!table) return "编号\nID\nint\n";
  std::string text;
  table->Save(text);
  return text;
}

static bool IsNumber(CsvEx::eTypes type) {
  return type == CsvEx::TypeInt || type == CsvEx::TypeUint || type == CsvEx::TypeInt64;
}

// What is wrong with a cell for the type that the header declares.
static const char* ProblemOf(std::string_view cell, CsvEx::eTypes type) {
  if (cell.empty()) return nullptr; // counts as 0
  if (IsNumber(type) && !ParseNumber<int64_t>(cell)) return "is neither a number nor a resource";
  // Commas between thousands are allowed here: "1,250.5" is tried as "1250.5".
  if (type == CsvEx::Typefloat && !ParseNumber<float>(ReplaceAll(cell, ",", ""))) return "is no number";
  // Cells of other types take the word "true" and so pass the last test. For a bool, case and
  // outer blanks do not count: " True " is fine.
  const std::string word = type == CsvEx::TypeBool ? ToLower(Trim(cell)) : "true";
  return word == "true" || word == "false" ? nullptr : "is neither True nor False";
}

namespace {

// Checks the cells of a table, and puts numbers in place of the names of resources: a cell in a column of numbers may
// be such a name, and a text may hold one in braces, like "{mdl_fox}".
class TableCheck {
public:
  // Keeps references to all three, so they must outlive the check.
  TableCheck(Sources& sources, const std::string& file, const CsvEx& csv)
      : m_sources(sources), m_file(file), m_csv(csv) {}
  bool Run();
  // Whatever follows the last replacement has not been copied yet and is added here. Without any
  // replacement this is the whole old text.
  std::string Text() const { return m_text + std::string(m_csv.GetText().substr(m_copied)); }

private:
  void Fail(const std::string& why) {
    m_sources.Fail(m_file, m_csv.GetLine(m_row), why);
    m_good = false;
  }
  bool Replace(std::string_view place, std::string_view name); // false when there is no such resource
  void CheckText(std::string_view cell);

  Sources& m_sources;
  const std::string& m_file;
  const CsvEx& m_csv;
  int32_t m_row = 0;
  // Together with m_copied this keeps one rule: m_text is the new form of the first m_copied
  // characters of the old text. Replacements must therefore come from left to right, as Run goes
  // through the cells.
  std::string m_text;  // the new one
  size_t m_copied = 0; // of the old one
  bool m_good = true;
};

// `place` must be a view into the text of m_csv, since its position comes from the distance of the
// two pointers. In "a,mdl_fox,b" with the number 17 for mdl_fox, `at` is 2, m_text becomes "a,17"
// and m_copied 9, so ",b" is still to come.
bool TableCheck::Replace(std::string_view place, std::string_view name) {
  Sources::Numbers::const_iterator known = m_sources.m_numbers.find(ToLower(name));
  if (known == m_sources.m_numbers.end()) known = FindStandIn(m_sources, m_file, m_csv.GetLine(m_row), ToLower(name));
  if (known == m_sources.m_numbers.end()) return false;
  const size_t at = static_cast<size_t>(place.data() - m_csv.GetText().data());
  m_text.append(m_csv.GetText().substr(m_copied, at - m_copied)).append(std::to_string(known->second));
  m_copied = at + place.size();
  return true;
}

void TableCheck::CheckText(std::string_view cell) {
  for (size_t open = cell.find('{'); open != cell.npos; open = cell.find('{', open + 1)) {
    const std::string_view place = cell.substr(open, cell.find('}', open) - open + 1);
    const std::string_view name = place.substr(1, place.size() - 2);
    // Braces around something that is no kind of resource are ordinary text and stay.
    if (ResourceKindOf(name) && !Replace(place, name)) Fail("there is no resource " + std::string(name));
  }
}

bool TableCheck::Run() {
  const std::vector<CsvEx::eTypes>& types = m_csv.GetIndexType();
  // Run looks up the type of a cell by its column, so a header with fewer types than columns would
  // lead past the end of the list. Nothing else is checked then.
  if (types.size() != static_cast<size_t>(m_csv.GetCols())) {
    m_sources.Fail(m_file, 3, "does not give each column a type");
    return false;
  }
  for (m_row = 0; m_row < m_csv.GetRows(); m_row++) {
    if (m_csv.GetWidth(m_row) != m_csv.GetCols())
      Fail(FormatText("has {0} cells, not {1}", {m_csv.GetWidth(m_row), m_csv.GetCols()}));
    // A row of the wrong width is a fault already, but the cells that it shares with the header
    // are still checked. The smaller width keeps both the row and the types in range.
    for (int32_t col = 0; col < std::min(m_csv.GetWidth(m_row), m_csv.GetCols()); col++) {
      const std::string_view cell = m_csv.GetData(m_row, col);
      const CsvEx::eTypes type = types[static_cast<size_t>(col)];
      if (type == CsvEx::TypeString)
        CheckText(cell);
      else if (const char* problem = ProblemOf(cell, type); problem && !(IsNumber(type) && Replace(cell, cell)))
        Fail(FormatText("\"{0}\" {1}", {cell, problem}));
    }
  }
  return m_good;
}

} // namespace

static std::string ReadTable(Sources& sources, const std::string& file, uint32_t id) {
  std::string text = ReplaceMissingEffects(sources, file, sources.Read(file));
  CsvEx csv;
  const LogSink before = SetLogSink([](LogLevel, std::string_view) {}); // the client's table says it again
  // A table that loads with complaints but has rows is still checked cell by cell. One without
  // rows goes straight to the client's table below, whose complaints Try records.
  const bool readable = csv.Load(text) || csv.GetRows() > 0;
  SetLogSink(before);
  TableCheck check(sources, file, csv);
  // A table with faults in its cells does not reach the client's table, which would complain about
  // the same cells again.
  if (readable && !check.Run()) return text;
  if (readable) text = check.Text();

  CsvExWrapper* table = CsvManager::GetInstance().GetOrCreateGetCsv(id);
  // The client's table gets the text with the numbers in place, just as it is packed.
  sources.Try(file, [&] { table->Load(text); });
  const auto* columns = dynamic_cast<CsvTable*>(table);
  const std::string problem = columns ? columns->HeaderProblem() : std::string();
  if (!problem.empty()) sources.Fail(file, 2, problem);
  return text;
}

std::vector<ConfigText> ReadTables(Sources& sources) {
  std::vector<std::string> files = sources.Below("csv/");
  std::vector<ConfigText> texts;
  for (const AllTableDefines::Table& table : AllTableDefines::Tables()) {
    const std::string name = std::string(table.name) + ".csv", file = "csv/" + name;
    // The erasing also tells whether the file exists. What is left in `files` after the loop
    // belongs to no table.
    const bool isThere = std::erase(files, file) > 0;
    texts.push_back({table.id, name, file, isThere ? ReadTable(sources, file, table.id) : HeaderOf(table.id)});
  }
  for (const std::string& file : files) sources.Fail(file, 0, "the client has no such table");
  return texts;
}

} // namespace orvane
