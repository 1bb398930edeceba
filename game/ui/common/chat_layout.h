// Breaking chat texts into lines. "/e" and three digits stand for an expression: a gap with an animated icon over it.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct ChatRules {
  int width;            // of a line, in units
  int gap;              // blanks that make room for an icon
  int iconRoom;         // an icon with less room than this ends the line,
  int stayMin, stayMax; // staying on it only when the room left lies between these
  bool overflowStays;   // the character that is too much stays on the line
};
inline constexpr ChatRules kBubbleRules{120, 10, 40, 20, 40, false};
inline constexpr ChatRules kInputRules{360, 7, 30, 0, 15, true};

struct ChatLayout {
  struct Line {
    std::string text;
    bool hasExpression = false;
  };
  struct Icon {
    int x = 0, line = 0, code = 0;
  };
  std::vector<Line> lines;
  std::vector<Icon> icons;
  std::string text; // the whole, with gaps in place of the codes
  int width = 0;    // of the widest line
};

using MeasureText = std::function<float(std::string_view text)>; // in units
ChatLayout LayOutChat(std::string_view text, const ChatRules& rules, const MeasureText& measure);

} // namespace orvane
