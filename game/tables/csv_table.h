// The pattern of all tables. A list of columns gives the row, its loading and the look-up by key.
//
// To add a table, say its columns in the order of the file (their kinds are in csv_columns.h):
//
//   CSV_PLAIN_TABLE(AddBagSize, INT(m_nIndex), INT(m_nNeedSilver), INT(m_nNeedItemID), INT(m_nNeedItemCount))
//
// This makes the row CAddBagSizePair and the table CAddBagSizeTable, so that CAddBagSizeTable::GetAddBagSizePair(41)
// answers a row or null, and CAddBagSizeTable::Rows() all of them. Then list it in all_tables.h.
//
// A row that works something out from its cells does so in Init, which runs once its columns are read:
//
//   CSV_COLUMNS(CWeaponForgeColumns, INT(m_nLevel), INT(m_nUpLevelExp), LINES(m_strDesc))
//   struct CWeaponForgePair : CWeaponForgeColumns {
//     std::string _strDesc1, _strDesc2, _strDesc3;
//     void Init();
//   };
//   CSV_TABLE(WeaponForge)
//
// A table with look-ups of its own gets each row in LoadPair, after its Init:
//
//   class CWeaponStarTable : public CsvTable {
//     CSV_TABLE_BODY(WeaponStar)
//   public:
//     static const CWeaponStarPair* GetWeaponStarByIDAndStar(uint8_t byWeaponID, uint8_t byStar);
//     void LoadPair(CWeaponStarPair& row);
//   private:
//     TwoKeyIndex<CWeaponStarPair> mapWeaponType;
//   };
//
// Cells with several values are read with the CellReader of cell_reader.h, words that stand for numbers with the
// EnumTexts of enum_texts.h.
#pragma once
#include "engine/formats/csv_columns.h"
#include "engine/formats/csv_manager.h"
#include "game/tables/row_index.h"

namespace orvane {

// Rows of one type, side by side, made and destroyed by the table that knows the type.
struct CsvRowBlock {
  std::unique_ptr<void, void (*)(void*)> rows{nullptr, nullptr};
  size_t rowSize = 0;
  ptrdiff_t columnsAt = 0; // where a row's columns begin
  CsvColumns columns;
};

template <class Row> CsvRowBlock MakeCsvRows(size_t count) {
  Row* rows = new Row[count];
  typename Row::Self* columns = rows;
  return {{rows, [](void* old) { delete[] static_cast<Row*>(old); }},
          sizeof(Row),
          reinterpret_cast<char*>(columns) - reinterpret_cast<char*>(rows),
          Row::Columns()};
}

// The rows of a table in the order of the file.
template <class Row> class CsvRows {
public:
  class Iterator {
  public:
    explicit Iterator(void* const* at) : m_at(at) {}
    const Row& operator*() const { return *static_cast<const Row*>(*m_at); }
    Iterator& operator++() { return m_at++, *this; }
    bool operator==(const Iterator& other) const { return m_at == other.m_at; }

  private:
    void* const* m_at;
  };

  CsvRows() = default;
  explicit CsvRows(const std::vector<void*>& rows) : m_rows(rows) {}
  Iterator begin() const { return Iterator(m_rows.data()); }
  Iterator end() const { return Iterator(m_rows.data() + m_rows.size()); }
  size_t size() const { return m_rows.size(); }
  bool empty() const { return m_rows.empty(); }
  const Row& operator[](size_t index) const { return *static_cast<const Row*>(m_rows[index]); }
  const Row* At(int32_t index) const { // null for a wrong index
    return index >= 0 && static_cast<size_t>(index) < size() ? &(*this)[static_cast<size_t>(index)] : nullptr;
  }

private:
  std::span<void* const> m_rows;
};

// Those for which the test holds, in the order of the file.
template <class Row, class Test> std::vector<const Row*> RowsWhere(const CsvRows<Row>& rows, Test test) {
  std::vector<const Row*> found;
  for (const Row& row : rows)
    if (test(row)) found.push_back(&row);
  return found;
}

// The greatest number in a column; 0 without rows.
template <class Row, class Columns> int32_t Highest(const CsvRows<Row>& rows, int32_t Columns::*column) {
  int32_t highest = 0;
  for (const Row& row : rows)
    if (row.*column > highest) highest = row.*column;
  return highest;
}

class CsvTable : public CsvExWrapper {
public:
  void LoadRows() override;
  void SaveRows() override;
  std::string HeaderProblem() const; // where the loaded file's header differs from the columns; empty when nowhere

protected:
  virtual CsvRowBlock MakeRows(size_t count) const = 0;
  virtual void RowLoaded(void* row) = 0;
  virtual void LoadEnumType() {}          // runs before the first row
  virtual bool CanLoad() { return true; } // false refuses the text, so that a later one can take its place
  template <class Row> void LoadPair(Row&) {}

  template <class Table> static Table* EmptyTable() {
    static Table none;
    return &none;
  }
  template <class Row> static const Row* FindRow(const CsvTable* table, int32_t key) {
    return static_cast<const Row*>(table->m_dic.Find(key));
  }
  template <class Row> static CsvRows<Row> AllRows(const CsvTable* table) { return CsvRows<Row>(table->m_lst); }

  std::vector<void*> m_lst; // in the order of the file
  KeyIndex m_dic;

private:
  std::vector<CsvRowBlock> m_blocks;
};

// Says where a cell stands that is being read in Init or LoadPair, for the log.
std::string DescribeCell(std::string_view cell);

// For a row that an index of its table knows already, so that only its own key leads to it.
void LogRepeatedRow();

} // namespace orvane

#define CSV_PLAIN_TABLE(Name, ...)                                                                                     \
  CSV_COLUMNS(C##Name##Pair, __VA_ARGS__)                                                                              \
  CSV_TABLE(Name)

#define CSV_TABLE(Name)                                                                                                \
  class C##Name##Table : public CsvTable {                                                                             \
    CSV_TABLE_BODY(Name)                                                                                               \
  };

// What is not there is the same in all tables, also in one that is not loaded: a row is null, a list is empty, a number
// 0 and a text "". For that, Instance answers an empty table until there is a loaded one.
#define CSV_TABLE_BODY(Name)                                                                                           \
public:                                                                                                                \
  static std::shared_ptr<CsvExWrapper> CreateTable() {                                                                 \
    auto table = MakeNew<CsvExWrapper, C##Name##Table>();                                                              \
    m_instance = static_cast<C##Name##Table*>(table.get());                                                            \
    return table;                                                                                                      \
  }                                                                                                                    \
  ~C##Name##Table() override {                                                                                         \
    if (m_instance == this) m_instance = nullptr;                                                                      \
  }                                                                                                                    \
  static C##Name##Table* Instance() { return m_instance ? m_instance : EmptyTable<C##Name##Table>(); }                 \
  static const C##Name##Pair* Get##Name##Pair(int32_t key) { return FindRow<C##Name##Pair>(Instance(), key); }         \
  static CsvRows<C##Name##Pair> Rows() { return AllRows<C##Name##Pair>(Instance()); }                                  \
                                                                                                                       \
private:                                                                                                               \
  CsvRowBlock MakeRows(size_t count) const override { return MakeCsvRows<C##Name##Pair>(count); }                      \
  void RowLoaded(void* row) override {                                                                                 \
    C##Name##Pair& pair = *static_cast<C##Name##Pair*>(row);                                                           \
    pair.Init();                                                                                                       \
    LoadPair(pair);                                                                                                    \
  }                                                                                                                    \
  static inline C##Name##Table* m_instance = nullptr;
