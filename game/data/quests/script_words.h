// The words of a line, as quests and the server's dialogs are written: carets count as blanks.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class CScriptWords2 {
public:
  static constexpr size_t eMaxWord = 32; // what follows is left out

  explicit CScriptWords2(std::string_view line);

  size_t GetWordCount() const { return m_words2.size(); }
  const std::string& GetWord(size_t i) const;          // empty behind the last one
  std::string Joined(size_t first) const;              // the words from there on, with nothing between them
  static bool IsNumber(std::string_view text);         // an empty text counts as one
  bool Compare(size_t i, std::string_view text) const; // whatever the case

private:
  std::vector<std::string> m_words2;
};

} // namespace orvane
