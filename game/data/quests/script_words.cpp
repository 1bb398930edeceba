#include "game/data/quests/script_words.h"

#include "engine/core/text.h"

#include <algorithm>

namespace orvane {

static bool Separates(char c) { return c == '^' || static_cast<unsigned char>(c) <= ' '; }

CScriptWords2::CScriptWords2(std::string_view line) {
  auto at = line.begin();
  while (m_words2.size() < eMaxWord) {
    const auto begin = std::find_if_not(at, line.end(), Separates);
    if (begin == line.end()) return;
    at = std::find_if(begin, line.end(), Separates);
    m_words2.emplace_back(begin, at);
  }
}

const std::string& CScriptWords2::GetWord(size_t i) const {
  static const std::string none;
  return i < m_words2.size() ? m_words2[i] : none;
}

std::string CScriptWords2::Joined(size_t first) const {
  std::string text;
  for (size_t i = first; i < m_words2.size(); i++) text += m_words2[i];
  return text;
}

bool CScriptWords2::IsNumber(std::string_view text) {
  if (text.starts_with('+') || text.starts_with('-')) text.remove_prefix(1);
  return std::ranges::count(text, '.') <= 1 && text.find_first_not_of("0123456789.") == std::string_view::npos;
}

bool CScriptWords2::Compare(size_t i, std::string_view text) const {
  return i < m_words2.size() && ToLower(m_words2[i]) == ToLower(text);
}

} // namespace orvane
