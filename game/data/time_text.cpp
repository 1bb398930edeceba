// Reading the patterns of the client texts.
#include "game/data/time_text.h"

#include <algorithm>
#include <cstdlib>

namespace orvane {

// Writes a time span by a pattern in which letters stand for parts of the time. FormatTimeSpan
// walks the pattern run by run and asks PartOf for the value of each letter; -1 says that the
// letter is plain text. Days are not wrapped, while hours, minutes and seconds are what the larger
// unit leaves: 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds.
static int64_t PartOf(int64_t seconds, char letter) {
  switch (letter) {
  case 'd': return seconds / 86400;
  case 'h': return seconds / 3600 % 24;
  case 'm': return seconds / 60 % 60;
  case 's': return seconds % 60;
  default: return -1;
  }
}

std::string FormatTimeSpan(TimeSpan span, std::string_view pattern) {
  std::string text;
  while (!pattern.empty()) {
    if (pattern[0] == '\\') {
      text += pattern.substr(1, 1);
      // A backslash at the very end has nothing behind it and is just dropped.
      pattern.remove_prefix(std::min<size_t>(2, pattern.size()));
      continue;
    }
    const size_t digits = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
    // The absolute value keeps parts from being negative, so below 0 can only mean a plain letter.
    // Zeros fill a short number up, but a long one is not cut: 5 under "hh" is "05", and 12 under
    // "h" stays "12".
    const int64_t value = PartOf(std::abs(span.TotalSeconds()), pattern[0]);
    const std::string number = std::to_string(value);
    if (value < 0)
      text += pattern.substr(0, digits);
    else
      text += std::string(digits - std::min(digits, number.size()), '0') + number;
    pattern.remove_prefix(digits);
  }
  return text;
}

} // namespace orvane
