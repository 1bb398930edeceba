// The mark-up of label texts: "[rrggbb]" starts a colour, "[-]" ends it, "[url=…]…[/url]" and "[u]…[/u]" mark a link,
// a line break ends a line. Whatever else stands in brackets is text.
#pragma once
#include "platform/math.h"

#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct TextRun { // of one line, in one colour
  std::string text;
  Color color;
  bool colored = false; // by the mark-up; otherwise the label's own colour holds
  int line = 0;
};

std::string StripMarkup(std::string_view text);
std::vector<TextRun> ParseMarkup(std::string_view text);

// Width of the widest line and height of all lines, without the mark-up. A width limit breaks lines.
Vector2 PrintedSize(std::string_view text, float fontSize, float maxWidth = 0);

} // namespace orvane
