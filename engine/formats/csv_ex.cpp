// Reading, checking and writing tables as text.
#include "engine/formats/csv_ex.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/formats/decode_text.h"
#include "platform/files.h"

#include <algorithm>
#include <filesystem>
#include <iterator>
#include <limits>

namespace orvane {

static constexpr std::string_view s_typeNames[] = {"",     "double", "float", "int",    "uint",
                                                   "bool", "string", "int64", "Vector3"};

namespace {

// Hands out the lines of a text, ended by "\n", "\r" or "\r\n".
class LineReader {
public:
  explicit LineReader(std::string_view text) : m_text(text), m_newLine(Find('\n', 0)), m_return(Find('\r', 0)) {}

  bool Next(std::string_view& line) {
    if (m_pos >= m_text.size()) return false;
    if (m_newLine < m_pos) m_newLine = Find('\n', m_pos);
    if (m_return < m_pos) m_return = Find('\r', m_pos);
    const size_t end = std::min(m_newLine, m_return);
    line = m_text.substr(m_pos, end - m_pos);
    m_pos = end + (m_return + 1 == m_newLine ? 2 : 1);
    return true;
  }

private:
  size_t Find(char c, size_t from) const { return std::min(m_text.find(c, from), m_text.size()); }

  std::string_view m_text;
  size_t m_pos = 0, m_newLine, m_return; // the next ends of either kind, so that each byte is searched once
};

} // namespace

// Reads the cell at `pos`, which moves on behind it. Answers false when the row has no further cell.
static bool GetDate(std::string_view& cell, std::string_view line, size_t& pos) {
  const size_t length = line.size();
  cell = {};
  if (pos > length) return false;
  while (pos < length && line[pos] == ' ') pos++;

  const bool quoted = pos < length && line[pos] == '"';
  if (quoted) pos++;
  size_t end = pos;
  if (quoted) {
    // Other quotes inside belong to the text.
    const auto closes = [&](size_t at) { return line[at] == '"' && (at + 2 >= length || line[at + 1] == ','); };
    while (end < length && !closes(end)) end++;
  } else {
    end = std::min(line.find(',', pos), length);
  }
  cell = line.substr(pos, end - pos);
  bool read = !cell.empty() || (!quoted && end < length);

  pos = end;
  if (quoted && pos < length) pos++;
  if (pos < length && line[pos] == ',') pos++;
  if (!read && pos == length && length > 0 && line.back() == ',') {
    pos++; // the empty cell behind the last ","
    read = true;
  }
  return read;
}

bool CsvEx::Load(std::string_view bytes) {
  if (bytes.empty()) return false;
  Clear();
  m_text = DecodeText(bytes);
  LineReader lines(m_text);
  std::string_view line;
  if (!lines.Next(line) || !ReadHeader(line, m_strArrCName, "表头第一行重复！读取失败!")) return false;
  if (!lines.Next(line) || !ReadHeader(line, m_strArrEName, "表头第二行重复！读取失败!")) return false;
  if (!lines.Next(line) || line.empty()) return false;
  m_IndexType.clear();
  for (std::string_view name : Split(line, ',')) m_IndexType.push_back(String2Type(name));
  // Moving the cells of a large table costs more than counting them: there is one at each "," and at each end of a
  // line.
  m_cells.reserve(static_cast<size_t>(std::ranges::count_if(m_text, [](char c) { return c == ',' || c == '\n'; })) + 1);
  for (int32_t number = 4; lines.Next(line); number++) ReadRow(line, number);
  return CheckCSV();
}

// Reports the first pair of columns that are named alike.
static bool NoSame(const std::vector<std::string>& names) {
  for (size_t i = 0; i < names.size(); i++) {
    for (size_t j = i + 1; j < names.size(); j++) {
      if (names[i] != names[j]) continue;
      DebugCustom::LogError(FormatText("第{0}列{1}和第{2}列{3}重复", {i, names[i], j, names[j]}));
      return false;
    }
  }
  return true;
}

bool CsvEx::ReadHeader(std::string_view names, std::vector<std::string>& header, const char* complaint) {
  if (names.empty()) return false;
  const auto pieces = Split(names, ',');
  header.assign(pieces.begin(), pieces.end());
  if (NoSame(header)) return true;
  DebugCustom::LogError(complaint);
  return false;
}

void CsvEx::ReadRow(std::string_view line, int32_t number) {
  const size_t first = m_cells.size();
  bool blank = true;
  std::string_view cell;
  for (size_t pos = 0; GetDate(cell, line, pos);) {
    const size_t at = cell.empty() ? 0 : static_cast<size_t>(cell.data() - m_text.data());
    m_cells.push_back({static_cast<uint32_t>(at), static_cast<uint32_t>(cell.size())});
    blank = blank && IsEmptyOrSpace(cell);
  }
  if (blank)
    m_cells.resize(first);
  else
    m_dt.push_back({static_cast<uint32_t>(first), static_cast<uint32_t>(m_cells.size() - first), number});
}

// Compares the widths of the first and the last row, of the second and the last but one, and so on.
bool CsvEx::CheckCSV() const {
  for (int32_t i = 0, j = GetRows() - 1; i < j; i++, j--) {
    if (m_dt[static_cast<size_t>(i)].count == m_dt[static_cast<size_t>(j)].count) continue;
    DebugCustom::LogWarning(FormatText("表格行数：{0}", {GetRows()}));
    LogRow(i);
    LogRow(j);
    std::string names;
    for (const std::string& name : m_strArrEName) names += name + "、";
    DebugCustom::LogWarning(FormatText("行数据格式：{0}", {names}));
    DebugCustom::LogError("Csv文件有问题");
    return false;
  }
  return true;
}

void CsvEx::LogRow(int32_t row) const {
  const int32_t width = static_cast<int32_t>(m_dt[static_cast<size_t>(row)].count);
  std::string cells;
  for (int32_t col = 0; col < width; col++) cells.append(GetData(row, col)).append("、");
  DebugCustom::LogWarning(FormatText("第{0}行：列数{1}，内容:{2}", {row, width, cells}));
}

bool CsvEx::LoadFile(const std::string& path) {
  if (path.empty()) return false;
  std::string bytes;
  if (ReadWholeFile(path, bytes).empty() && Load(bytes)) return true;
  DebugCustom::LogError(path + "Load Failed!");
  return false;
}

static void AppendLine(std::string& bytes, const auto& cells, const auto& textOf) {
  bool first = true;
  for (const auto& cell : cells) {
    if (!first) bytes += ',';
    bytes += textOf(cell);
    first = false;
  }
}

void CsvEx::Save(std::string& bytes) const {
  const auto name = [](const std::string& text) -> std::string_view { return text; };
  bytes = "\xEF\xBB\xBF";
  AppendLine(bytes, m_strArrCName, name);
  bytes += '\n';
  AppendLine(bytes, m_strArrEName, name);
  bytes += '\n';
  AppendLine(bytes, m_IndexType, Type2String);
  bytes += '\n';
  for (int32_t row = 0; row < GetRows(); row++) {
    if (IsEmptyOrSpace(GetData(row, 0))) continue;
    for (int32_t col = 0; col < static_cast<int32_t>(m_dt[0].count); col++) {
      if (col > 0) bytes += ',';
      bytes += GetData(row, col);
    }
    if (row + 1 < GetRows()) bytes += '\n';
  }
}

bool CsvEx::SaveFile(const std::string& path, bool bNewCreate) const {
  if (path.empty()) return false;
  std::string problem = "there is no " + path;
  std::error_code ignored;
  if (bNewCreate || std::filesystem::exists(path, ignored)) {
    std::string bytes;
    Save(bytes);
    problem = WriteFileDurably(path, bytes);
  }
  if (problem.empty()) return true;
  DebugCustom::LogError("Cann't Open csv  errinfo=" + problem);
  return false;
}

std::string_view CsvEx::GetData(int32_t row, int32_t col) const {
  if (row < 0 || col < 0 || row >= GetRows()) return "";
  const Row& place = m_dt[static_cast<size_t>(row)];
  if (static_cast<uint32_t>(col) >= place.count) return "";
  const Cell& cell = m_cells[place.first + static_cast<uint32_t>(col)];
  return std::string_view(m_text).substr(cell.at, cell.size);
}

int32_t CsvEx::GetIntData(int32_t row, int32_t col) const {
  return ParseNumber<int32_t>(GetData(row, col)).value_or(0);
}

uint32_t CsvEx::GetUintData(int32_t row, int32_t col) const {
  const int64_t number = GetInt64Data(row, col);
  const bool fits = number >= std::numeric_limits<int32_t>::min() && number <= std::numeric_limits<uint32_t>::max();
  return fits ? static_cast<uint32_t>(number) : 0;
}

int64_t CsvEx::GetInt64Data(int32_t row, int32_t col) const {
  return ParseNumber<int64_t>(GetData(row, col)).value_or(0);
}

float CsvEx::GetFloatData(int32_t row, int32_t col) const {
  const std::string_view cell = GetData(row, col);
  if (cell.find(',') == std::string_view::npos) return ParseNumber<float>(cell).value_or(0);
  // A "," between the digits before the point separates thousands.
  std::string plain;
  bool digits = false, whole = true;
  for (char c : cell) {
    whole = whole && c != '.' && c != 'e' && c != 'E';
    digits = digits || (c >= '0' && c <= '9');
    if (c != ',' || !digits || !whole) plain += c;
  }
  return ParseNumber<float>(plain).value_or(0);
}

bool CsvEx::GetBoolData(int32_t row, int32_t col) const {
  const std::string_view word = Trim(GetData(row, col));
  return word.size() == 4 && ToLower(word) == "true";
}

void CsvEx::GetColInfo(int32_t col, std::string& displayName, std::string& fieldName, eTypes& type) const {
  const size_t at = static_cast<size_t>(col);
  if (col < 0 || at >= m_strArrCName.size() || at >= m_strArrEName.size() || at >= m_IndexType.size()) return;
  displayName = m_strArrCName[at];
  fieldName = m_strArrEName[at];
  type = m_IndexType[at];
}

void CsvEx::SetCNameENameType(std::vector<std::string> displayNames, std::vector<std::string> fieldNames,
                              std::vector<eTypes> types) {
  m_strArrCName = std::move(displayNames);
  m_strArrEName = std::move(fieldNames);
  m_IndexType = std::move(types);
}

int32_t CsvEx::AddRow() {
  m_dt.push_back({static_cast<uint32_t>(m_cells.size()), static_cast<uint32_t>(m_strArrEName.size())});
  m_cells.resize(m_cells.size() + m_strArrEName.size());
  return GetRows() - 1;
}

void CsvEx::SetData(int32_t row, int32_t col, std::string_view text) {
  if (row < 0 || col < 0 || row >= GetRows()) return;
  const Row& place = m_dt[static_cast<size_t>(row)];
  if (static_cast<uint32_t>(col) >= place.count) return;
  m_cells[place.first + static_cast<uint32_t>(col)] = {static_cast<uint32_t>(m_text.size()),
                                                       static_cast<uint32_t>(text.size())};
  m_text += text;
}

void CsvEx::Clear() {
  // Tables live as long as the client does, so the memory goes back as well, which "= {}" would keep.
  m_dt = std::vector<Row>();
  m_cells = std::vector<Cell>();
  m_text = std::string();
}

bool CsvEx::IsEmptyOrSpace(std::string_view text) { return text.find_first_not_of(' ') == std::string_view::npos; }

CsvEx::eTypes CsvEx::String2Type(std::string_view name) {
  for (size_t i = 1; i < std::size(s_typeNames); i++)
    if (name == s_typeNames[i]) return static_cast<eTypes>(i);
  return TypeUnknown;
}

std::string_view CsvEx::Type2String(eTypes type) {
  const size_t index = static_cast<size_t>(type);
  return index < std::size(s_typeNames) ? s_typeNames[index] : "";
}

} // namespace orvane
