// Reads cells that hold several values: entries between "|", and the values of an entry between "*".
//
//   CellReader rewards(m_strReward, WrongCount::Stop, 2); // at most the first two entries
//   uint16_t item;
//   uint32_t count;
//   while (rewards.Next(item, count)) ustItemIDs[rewards.Index()] = item;
//   if (rewards.Stopped()) DebugCustom::LogError(…);
//
// What becomes of an item that is named twice shows at the call too: FlatMap::Add keeps the first, [] += sums up.
#pragma once
#include "engine/core/flat_map.h"
#include "engine/core/text.h"
#include "platform/math.h"

#include <algorithm>
#include <tuple>

namespace orvane {

// For an entry with more or fewer values than asked for. SkipShort takes the first ones of an entry that has more.
enum class WrongCount { Skip, Stop, SkipShort };

// Cuts a text into exactly `count` values; a single one is the whole text.
bool SplitValues(std::string_view text, char link, std::string_view* values, size_t count);

inline bool ReadValue(std::string_view text, std::string_view& value) { return value = text, true; }
inline bool ReadValue(std::string_view text, std::string& value) { return value = text, true; }
void LogNoNumber(std::string_view text);
template <class T> bool ReadValue(std::string_view text, T& number) {
  const std::optional<T> read = ParseNumber<T>(text);
  if (!read) LogNoNumber(text);
  return read ? (number = *read, true) : false;
}

// All values of a text like "0x1.5x2". They stay as they are, and the answer is false, when their number is another or
// one does not read, which is logged.
template <class... T> bool ReadValues(std::string_view text, char link, T&... values) {
  std::string_view pieces[sizeof...(T)], *piece = pieces;
  if (!SplitValues(text, link, pieces, sizeof...(T))) return false;
  std::tuple<T...> read;
  if (!std::apply([&](T&... value) { return (ReadValue(*piece++, value) && ...); }, read)) return false;
  std::tie(values...) = std::move(read);
  return true;
}

class CellReader {
public:
  CellReader(std::string_view cell, WrongCount wrongCount, size_t limit = SIZE_MAX, char part = '|', char link = '*');

  // The next entry with as many values as there are arguments: numbers, std::string or std::string_view. One in which a
  // number does not read is logged and left out.
  template <class... T> bool Next(T&... values) {
    while (NextEntry(sizeof...(T)))
      if (ReadValues(m_entry, m_link, values...)) return true;
    return false;
  }
  size_t Index() const { return m_count - 1; } // of the entry, among all of the cell
  std::string_view Entry() const { return m_entry; }
  bool Stopped() const { return m_stopped; } // at a wrong count

private:
  bool NextEntry(size_t values);

  std::string_view m_rest, m_entry;
  size_t m_count = 0, m_limit;
  WrongCount m_wrongCount;
  char m_part, m_link;
  bool m_atEnd, m_stopped = false;
};

// Items with their counts into two arrays, by their place in the cell. False at an entry of a wrong size, which ends
// the cell.
template <class Item, class Count, size_t N>
bool ReadItemSlots(std::string_view cell, Item (&items)[N], Count (&counts)[N]) {
  CellReader entries(cell, WrongCount::Stop, N);
  Item item;
  for (Count count; entries.Next(item, count);) {
    items[entries.Index()] = item;
    counts[entries.Index()] = count;
  }
  return !entries.Stopped();
}

template <class T> std::vector<T> ReadNumbers(std::string_view cell) {
  CellReader entries(cell, WrongCount::Skip);
  std::vector<T> numbers;
  for (T number; entries.Next(number);) numbers.push_back(number);
  return numbers;
}

template <class T> std::vector<T> ReadDistinctNumbers(std::string_view cell) {
  std::vector<T> numbers;
  for (T number : ReadNumbers<T>(cell))
    if (std::find(numbers.begin(), numbers.end(), number) == numbers.end()) numbers.push_back(number);
  return numbers;
}

// For an entry whose key the cell has already, as in "a level".
void LogTwice(std::string_view entry, std::string_view key);

// Items with their counts, in the order of the cell. An item that is named twice keeps its first count.
using ItemCounts = FlatMap<int32_t, int64_t>;
ItemCounts ReadItemCounts(CellReader& entries);
ItemCounts ReadItemCounts(std::string_view cell); // without the entries of a wrong size

inline bool ReadVector(std::string_view text, char link, Vector3& vector) {
  return ReadValues(text, link, vector.x, vector.y, vector.z);
}

} // namespace orvane
