// Words for numbers.
#include "game/tables/enum_texts.h"

#include "engine/core/debug_custom.h"

#include <array>

namespace orvane {

// Translates between words and numbers by searching a list from its start, so the first match
// wins. The object only views its list, which must outlive it; the numbers made here are static
// for that reason.
void EnumTexts::LoadNumbers(size_t count) {
  static constexpr std::string_view digits = "0102030405060708091011121314151617181920212223242526272829";
  static constexpr auto numbers = [] {
    std::array<Entry, digits.size() / 2> entries{};
    for (size_t i = 0; i < entries.size(); i++) {
      // Numbers below 10 drop their leading zero: i = 0 gives "1", i = 9 gives "10".
      const std::string_view text = i < 9 ? digits.substr(2 * i + 1, 1) : digits.substr(2 * i, 2);
      entries[i] = {text, static_cast<int32_t>(i + 1), text};
    }
    return entries;
  }();
  Load(std::span(numbers).first(count));
}

int32_t EnumTexts::Get(std::string_view text) const {
  for (const Entry& entry : m_entries)
    if (entry.text == text) return entry.value;
  // An empty cell, or a list not loaded yet, gives 0 without a log.
  if (!text.empty() && !m_entries.empty()) DebugCustom::LogError("错误的枚举类型！str=" + std::string(text));
  return 0;
}

bool EnumTexts::GetString(int32_t value, std::string& strName, std::string& strNameCN) const {
  for (const Entry& entry : m_entries) {
    if (entry.value != value) continue;
    strName = entry.name;
    strNameCN = entry.text;
    return true;
  }
  return false;
}

} // namespace orvane
