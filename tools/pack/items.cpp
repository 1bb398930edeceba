// The item file, from one table for each kind of record. The columns bear the names of the record's members, in any
// order; those left out are 0. A member with several values takes them as "1|2|3", and "1*20|2*5" where each has parts.
#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"
#include "game/tables/item_detail.h"
#include "game/tables/item_file.h"
#include "tools/pack/kinds.h"

#include <algorithm>

namespace orvane {

namespace {

// Puts the cells of a row into the members of a record.
class RowReader {
public:
  // Keeps references to the file name and the table, so it must not outlive them; AddRows makes a
  // new one for each row.
  RowReader(Sources& sources, const std::string& file, const CsvEx& csv, int32_t row)
      : m_sources(sources), m_file(file), m_csv(csv), m_row(row) {}

  // The names in c_fields must stand in the same order as the members that Wire passes, for they
  // are matched by position. Names and position are set aside and put back because a record can
  // contain a base with a list of its own, after which the outer list goes on where it stopped.
  template <class Record> void Read(Record& record) {
    const auto outer = std::exchange(m_names, Split(Record::c_fields, ','));
    const size_t outerNext = std::exchange(m_next, 0);
    record.Wire(*this);
    m_names = outer;
    m_next = outerNext;
  }
  // The fold over the comma runs from left to right, which keeps members and names in step.
  template <class... Members> void operator()(Members&&... members) { (ReadMember(members), ...); }

private:
  template <class Base> void ReadMember(wire::Base<Base>& base) {
    // The base takes up one name in the outer list, which has to be skipped before its own members
    // are read.
    m_next++;
    Read(base.body);
  }
  template <class Member> void ReadMember(Member& member) {
    const std::string_view name = Trim(m_names[m_next++]);
    const auto& columns = m_csv.GetArrEName();
    const auto column = std::ranges::find(columns, name);
    // A member without a column, or with an empty cell, is left as the record was made.
    if (column == columns.end()) return;
    const std::string_view cell = m_csv.GetData(m_row, static_cast<int32_t>(column - columns.begin()));
    // The type may be written as a word, which is turned into its number here. When the result is
    // negative the cell is parsed as it stands.
    const int32_t type = name == "ucItemType" ? CItemDetail::GetItemTypeByString(cell) : -1;
    const std::string number = std::to_string(type);
    if (!cell.empty() && !Parse(type < 0 ? cell : number, member, "|* "))
      m_sources.Fail(m_file, m_csv.GetLine(m_row), FormatText("\"{0}\" is no {1}", {cell, name}));
  }

  // Each level of parts has a separator of its own.
  static bool Parse(std::string_view cell, ItemText& text, std::string_view) {
    text.assign(cell);
    return true;
  }
  template <class T, int N> static bool Parse(std::string_view cell, Array<T, N>& array, std::string_view separators) {
    // Each level splits at the first separator and passes on the rest: "1*20|2*5" becomes "1*20"
    // and "2*5", which are then split at "*". Fewer parts than N leave the remaining elements
    // alone; more are refused.
    const auto parts = Split(cell, separators[0]);
    if (parts.size() > N) return false;
    for (size_t i = 0; i < parts.size(); i++)
      if (!Parse(parts[i], array[i], separators.substr(1))) return false;
    return true;
  }
  template <class T> static bool Parse(std::string_view cell, T& value, std::string_view separators) {
    if constexpr (std::is_same_v<T, bool>) {
      value = cell == "1";
      return value || cell == "0";
    } else if constexpr (std::is_arithmetic_v<T>) {
      const auto number = ParseNumber<T>(cell);
      if (number) value = *number;
      return number.has_value();
    } else {
      PartReader parts{Split(cell, separators[0]), separators.substr(1)};
      value.Wire(parts);
      // next counts members even when the cells have run out, so a short list is accepted, while
      // cells left over make the whole value fail.
      return parts.isGood && parts.next >= parts.cells.size();
    }
  }
  struct PartReader {
    std::vector<std::string_view> cells;
    std::string_view separators;
    size_t next = 0;
    bool isGood = true;
    template <class... Members> void operator()(Members&&... members) { (Take(members), ...); }
    template <class Member> void Take(Member& member) {
      if (next < cells.size()) isGood &= Parse(cells[next], member, separators);
      next++;
    }
  };

  Sources& m_sources;
  const std::string& m_file;
  const CsvEx& m_csv;
  int32_t m_row;
  std::vector<std::string_view> m_names;
  size_t m_next = 0;
};

} // namespace

// Reports columns that RowReader would silently pass over, such as a misspelt name. The common
// names are accepted in all tables; for CItemCommon itself they are merely listed twice.
template <class Record> static void CheckColumns(Sources& sources, const std::string& file, const CsvEx& csv) {
  const std::string known = std::string(CItemCommon::c_fields) + "," + std::string(Record::c_fields);
  const auto names = Split(known, ',');
  for (const std::string& column : csv.GetArrEName())
    if (std::ranges::none_of(names, [&](std::string_view name) { return Trim(name) == column; }))
      sources.Fail(file, 2, "an item has no " + column);
}

template <class Record> static void AddRows(Sources& sources, const std::string& file, ItemFileWriter& items) {
  const std::string text = sources.Read(file);
  CsvEx csv;
  csv.Load(text);
  CheckColumns<Record>(sources, file, csv);
  for (int32_t row = 0; row < csv.GetRows(); row++) {
    // A fresh record for each row keeps values from the row before out of empty cells.
    Record record;
    RowReader(sources, file, csv, row).Read(record);
    if (record.ustItemID == CItemDetail::c_none) sources.Fail(file, csv.GetLine(row), "has no ustItemID");
    items.Add(record);
  }
}

std::string ReadItems(Sources& sources) {
  // Several files may share a record type, as the two for skills do; their rows all go to the same
  // writer.
  static constexpr struct {
    const char* file;
    void (*add)(Sources& sources, const std::string& file, ItemFileWriter& items);
  } kKinds[] = {
      {"items/things.csv", AddRows<CItemCommon>},        {"items/equipment.csv", AddRows<CItemEquip>},
      {"items/skills.csv", AddRows<CItemSkill>},         {"items/statuses.csv", AddRows<CItemStatus>},
      {"items/manuals.csv", AddRows<CItemReel>},         {"items/materials.csv", AddRows<CCreateMaterial>},
      {"items/refined_skills.csv", AddRows<CItemSkill>}, {"items/pets.csv", AddRows<CItemCommon>},
      {"items/chests.csv", AddRows<CItemCommon>},
  };
  ItemFileWriter items;
  for (const auto& kind : kKinds) kind.add(sources, kind.file, items);
  const std::string bytes = items.Bytes();
  // Loads the finished bytes back into the shared CItemDetail, which puts them through the game's
  // own reader before they are packed.
  sources.Try("items/", [&] { CItemDetail::GetTheItemDetail().Load(bytes); });
  return bytes;
}

} // namespace orvane
