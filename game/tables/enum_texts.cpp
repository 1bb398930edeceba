// Words for numbers.
#include "game/tables/enum_texts.h"

#include "engine/core/debug_custom.h"

namespace orvane {

void EnumTexts::LoadNumbers(size_t count) {
  static constexpr Entry numbers[] = {{"1", 1, "1"}, {"2", 2, "2"}, {"3", 3, "3"}, {"4", 4, "4"},
                                      {"5", 5, "5"}, {"6", 6, "6"}, {"7", 7, "7"}, {"8", 8, "8"}};
  Load(std::span(numbers).first(count));
}

int32_t EnumTexts::Get(std::string_view text) const {
  for (const Entry& entry : m_entries)
    if (entry.text == text) return entry.value;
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
