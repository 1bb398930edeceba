// Joining and comparing texts.
#include "engine/core/string_helper.h"

#include "engine/core/text.h"

#include <algorithm>

namespace orvane {

// Joins up to four texts, and compares two by walking both a code point at a time and ranking each
// pair as UTF-16 units would; the comparison without case folds both sides first, then takes the
// same path.
std::string StringHelper::StringFormat(std::string_view a, std::string_view b, std::string_view c, std::string_view d) {
  std::string text;
  for (std::string_view part : {a, b, c, d}) text += part;
  return text;
}

// In UTF-16, code points above U+FFFF begin with a unit that sorts before U+E000.
static char32_t Utf16Order(char32_t c) {
  // U+10FFFF becomes 0x10D7FF and so stays below U+E000, which moves up to 0x11E000.
  if (c >= 0x10000) return c - 0x10000 + 0xD800;
  return c >= 0xE000 ? c + 0x110000 : c;
}

int StringHelper::EngineFunc_Strcmp(std::string_view a, std::string_view b) {
  // Two empty texts give -1 as well, not 0.
  if (a.empty() || b.empty()) return -1;
  size_t i = 0, j = 0;
  while (i < a.size() && j < b.size()) {
    const char32_t left = Utf16Order(NextCodePoint(a, i)), right = Utf16Order(NextCodePoint(b, j));
    if (left != right) return left < right ? -1 : 1;
  }
  // All pairs were equal, so the text with bytes left is the greater: "ab" against "abc" gives 0 -
  // 1 = -1.
  return int{i < a.size()} - int{j < b.size()};
}

int StringHelper::EngineFunc_Strncmp(std::string_view a, std::string_view b) {
  return EngineFunc_Strcmp(ToUpper(a), ToUpper(b));
}

// Without a zero byte find gives npos, the largest size_t, so the minimum is the whole size.
size_t StringHelper::Strlen(std::string_view bytes) { return std::min(bytes.find('\0'), bytes.size()); }

std::string StringHelper::ConvFileName(std::string_view path) { return ToLower(ReplaceAll(path, "\\", "/")); }

} // namespace orvane
