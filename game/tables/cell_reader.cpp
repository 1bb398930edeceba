// Cells with several values.
#include "game/tables/cell_reader.h"

#include "engine/core/debug_custom.h"
#include "game/tables/csv_table.h"

namespace orvane {

// Cuts cells into entries and entries into values without copying, so the text must outlive the
// reader and its views. NextEntry picks the next entry of a fitting size, and the templates in the
// header turn its pieces into numbers. A single value always fits, even with link characters in
// it.
static bool HasValues(std::string_view text, char link, size_t count) {
  return count == 1 || static_cast<size_t>(std::count(text.begin(), text.end(), link)) + 1 == count;
}

bool SplitValues(std::string_view text, char link, std::string_view* values, size_t count) {
  if (!HasValues(text, link, count)) return false;
  for (size_t i = 0; i + 1 < count; i++) {
    const size_t end = text.find(link);
    values[i] = text.substr(0, end);
    // HasValues has counted the links, so find cannot fail here.
    text.remove_prefix(end + 1);
  }
  values[count - 1] = text;
  return true;
}

// For two values "7*3*9" becomes "7*3". A text with too few values comes back whole and then fails
// the count in NextEntry.
static std::string_view FirstValues(std::string_view text, char link, size_t count) {
  size_t end = text.find(link);
  while (end != std::string_view::npos && --count) end = text.find(link, end + 1);
  return text.substr(0, end);
}

void LogNoNumber(std::string_view text) {
  DebugCustom::LogError(DescribeCell(text) + " has no number where it says \"" + std::string(text) + "\"");
}

CellReader::CellReader(std::string_view cell, WrongCount wrongCount, size_t limit, char part, char link)
    : m_rest(cell), m_limit(limit), m_wrongCount(wrongCount), m_part(part), m_link(link), m_atEnd(cell.empty()) {}

bool CellReader::NextEntry(size_t values) {
  while (!m_atEnd && !m_stopped && m_count < m_limit) {
    // A "|" at the end of the cell yields one more, empty entry, which under Stop counts as a
    // wrong size when several values are asked for.
    const size_t end = m_rest.find(m_part);
    m_entry = m_rest.substr(0, end);
    m_atEnd = end == std::string_view::npos;
    if (!m_atEnd) m_rest.remove_prefix(end + 1);
    // Counted before the size is checked, so skipped entries use up the limit and keep their
    // number in Index().
    m_count++;
    if (m_wrongCount == WrongCount::SkipShort) m_entry = FirstValues(m_entry, m_link, values);
    if (HasValues(m_entry, m_link, values)) return true;
    m_stopped = m_wrongCount == WrongCount::Stop;
  }
  return false;
}

void LogTwice(std::string_view entry, std::string_view key) {
  DebugCustom::LogError(FormatText("{0} has {1} twice", {DescribeCell(entry), key}));
}

ItemCounts ReadItemCounts(CellReader& entries) {
  ItemCounts items;
  int32_t item;
  for (int64_t count; entries.Next(item, count);)
    if (!items.Add(item, count)) LogTwice(entries.Entry(), "an item");
  return items;
}

ItemCounts ReadItemCounts(std::string_view cell) {
  CellReader entries(cell, WrongCount::Skip);
  return ReadItemCounts(entries);
}

} // namespace orvane
