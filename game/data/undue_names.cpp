// Testing names against the forbidden characters and words.
#include "game/data/undue_names.h"

#include "engine/core/text.h"
#include "game/data/xml_settings.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

// Tests names against two lists of forbidden texts, one for characters and one for words. Each
// config is a single shared object that LoadXML fills: ReadXml calls its List, which leads to
// ListWords. The checks answer true for a name that passes, and they search for entries anywhere
// in the name, not just for whole words.
static void ListWords(XmlSettings& a, std::vector<std::string>& words) {
  a.List("word", words, [&](std::string& word) {
    if (!a.Has("str")) a.Skip(); // an empty word would forbid every name
    a.Attr("str", word);
  });
}

static bool ContainsOneOf(std::string_view text, const std::vector<std::string>& words) {
  return std::any_of(words.begin(), words.end(),
                     [&](const std::string& word) { return text.find(word) != std::string_view::npos; });
}

UndueCharConfig& UndueCharConfig::GetInstrance() { return SingleInstance<UndueCharConfig>(); }

void UndueCharConfig::LoadXML(std::string_view text) {
  // Reading only appends, so without this a second load would keep the old entries.
  InitData();
  ReadXml(*this, "UndueChar.xml", text);
}

void UndueCharConfig::List(XmlSettings& a) { ListWords(a, m_vecUndueCharList); }

bool UndueCharConfig::CheckCharInLow(std::string_view text, bool rejectSpaces) const {
  // Comes before the other tests, so without a list even spaces and quotes pass.
  if (m_vecUndueCharList.empty()) return true;
  // The wide space takes several bytes in UTF-8 and so is searched as a text, not as a char.
  if (rejectSpaces && ContainsOneOf(text, {" ", "\u3000"})) return false;
  return !ContainsOneOf(text, {"\"", "&"}) && !ContainsOneOf(text, m_vecUndueCharList);
}

UndueWordConfig& UndueWordConfig::GetInstrance() { return SingleInstance<UndueWordConfig>(); }

void UndueWordConfig::LoadXML(std::string_view text) {
  InitData();
  ReadXml(*this, "UndueWord.xml", text);
}

void UndueWordConfig::List(XmlSettings& a) { ListWords(a, m_vecUndueStringList); }

bool UndueWordConfig::CheckStringInLow(std::string_view text, bool rejectSpaces) const {
  if (rejectSpaces && text.find(' ') != std::string_view::npos) return false;
  // These four characters are refused whatever the list holds. The name is lowered before the
  // search, so "xBADx" is caught by an entry "bad".
  return text.find_first_of(":%\\/") == std::string_view::npos && !ContainsOneOf(ToLower(text), m_vecUndueStringList);
}

} // namespace orvane
