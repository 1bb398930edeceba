// Breaking chat texts into lines.
#include "game/ui/common/chat_layout.h"

#include "engine/core/text.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// The number of the expression that starts here, or -1.
static int ExpressionAt(std::string_view text) {
  if (text.size() < 5 || !text.starts_with("/e")) return -1;
  const std::string_view digits = text.substr(2, 3);
  const bool number = std::all_of(digits.begin(), digits.end(), [](char c) { return c >= '0' && c <= '9'; });
  return number ? ParseNumber<int32_t>(digits).value_or(-1) : -1;
}

namespace {

struct Breaker {
  const ChatRules& rules;
  const MeasureText& measure;
  ChatLayout layout{.lines = {{}}};

  std::string& Line() { return layout.lines.back().text; }
  int Width(const std::string& line) const { return static_cast<int>(std::nearbyint(measure(line))); }

  void EndLine() {
    layout.width = std::max(layout.width, rules.width);
    layout.lines.emplace_back();
  }

  void AddExpression(int code) {
    const std::string gap(static_cast<size_t>(rules.gap), ' ');
    const int x = Width(Line()), room = rules.width - x;
    const bool fits = room >= rules.iconRoom;
    const bool stays = fits || (room > rules.stayMin && room < rules.stayMax);
    if (!stays) EndLine();
    layout.lines.back().hasExpression = true;
    layout.icons.push_back({stays ? x : 0, static_cast<int>(layout.lines.size()) - 1, code});
    if (fits || !stays)
      Line() += gap;
    else
      EndLine();
    layout.text += gap;
  }

  void AddCharacter(std::string_view character) {
    const bool tooWide = !Line().empty() && Width(Line() + std::string(character)) > rules.width;
    if (tooWide && !rules.overflowStays) EndLine();
    Line() += character;
    if (tooWide && rules.overflowStays) EndLine();
    layout.text += character;
  }
};

} // namespace

ChatLayout LayOutChat(std::string_view text, const ChatRules& rules, const MeasureText& measure) {
  Breaker breaker{rules, measure};
  for (size_t at = 0; at < text.size();) {
    const int code = ExpressionAt(text.substr(at));
    const size_t start = at;
    if (code < 0)
      NextCodePoint(text, at);
    else
      at += 5;
    if (code < 0)
      breaker.AddCharacter(text.substr(start, at - start));
    else
      breaker.AddExpression(code);
  }
  ChatLayout& layout = breaker.layout;
  if (layout.lines.back().text.empty()) layout.lines.pop_back();
  if (!layout.lines.empty()) layout.width = std::max(layout.width, breaker.Width(layout.lines.back().text));
  return layout;
}

} // namespace orvane
