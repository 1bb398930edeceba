// The mark-up of label texts: "[rrggbb]" starts a colour, "[-]" ends it, "[url=…]…[/url]" and "[u]…[/u]" mark a link,
// a line break ends a line. Whatever else stands in brackets is text.
#pragma once
#include "platform/math.h"

#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// The size of a text as a label prints it: the widest line and the height of all lines.
struct TextShape {
  float fontSize = 20;
  float maxWidth = 0; // lines break there, between words where there are any; 0 for no limit
  bool markup = true;
  int maxLines = 0; // the last one ends in "…" when there would be more; 0 for no limit
};
Vector2 PrintedSize(std::string_view text, const TextShape& shape);
std::string BreakLines(std::string_view text, const TextShape& shape); // with a line break wherever a line ends
bool FitsLines(std::string_view text, const TextShape& shape);         // needs no more than its lines

struct TextRun { // of one line, in one colour
  std::string text;
  Color color;
  bool colored = false; // by the mark-up; otherwise the label's own colour holds
  int line = 0;
};
std::vector<TextRun> SplitRuns(std::string_view text, bool markup);

} // namespace orvane
