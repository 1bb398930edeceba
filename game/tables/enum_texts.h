// The words that stand for numbers in a column.
//
//   static constexpr EnumTexts::Entry s_types[] = {{"WaKuang", eType_WaKuang}, …};
//   void CLiveSkill_wzTable::LoadEnumType() { m_dicType.Load(s_types); }
//
// In the class of a table, ENUM_TEXTS(Type, eMiJing_Buff_Type) makes m_dicType with GetType for the number of a word
// and GetTypeString for the word of a number.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace orvane {

class EnumTexts {
public:
  struct Entry {
    std::string_view text;
    int32_t value;
    std::string_view name = text; // of the enumerator, without its prefix
  };

  void Load(std::span<const Entry> entries) { m_entries = entries; }
  void LoadNumbers(size_t count);           // for a column that holds the numbers themselves, from 1 to at most 29
  int32_t Get(std::string_view text) const; // 0 for an unknown word, which is logged once the table is loaded
  bool GetString(int32_t value, std::string& strName, std::string& strNameCN) const; // the other way round

private:
  std::span<const Entry> m_entries;
};

} // namespace orvane

#define ENUM_TEXTS(Column, Enum)                                                                                       \
  static inline EnumTexts m_dic##Column;                                                                               \
  static Enum Get##Column(std::string_view str) { return static_cast<Enum>(m_dic##Column.Get(str)); }                  \
  static bool Get##Column##String(int32_t nType, std::string& strName, std::string& strNameCN) {                       \
    return m_dic##Column.GetString(nType, strName, strNameCN);                                                         \
  }
