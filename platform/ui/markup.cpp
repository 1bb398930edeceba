// Reading mark-up, and breaking texts into lines.
#include "platform/ui/markup.h"

#include "platform/font.h"
#include "platform/utf8.h"

#include <algorithm>
#include <charconv>

namespace orvane {

static const float kRounding = 0.5f; // a text fits into its own width, which is a whole number

namespace {

struct Mark {
  enum Kind { None, StartColor, EndColor, Link } kind = None;
  size_t length = 0; // of the whole bracket
  Color color;
};

} // namespace

// What the bracket at the start of the text means. None for text that only looks like mark-up.
static Mark ReadMark(std::string_view text) {
  if (text.empty() || text.front() != '[') return {};
  if (text.starts_with("[-]")) return {Mark::EndColor, 3, {}};
  for (std::string_view link : {"[u]", "[/u]", "[/url]"})
    if (text.starts_with(link)) return {Mark::Link, link.size(), {}};
  if (text.starts_with("[url=")) {
    const size_t end = text.find(']');
    return end == std::string_view::npos ? Mark() : Mark{Mark::Link, end + 1, {}};
  }
  if (text.size() < 8 || text[7] != ']') return {};
  uint32_t bits = 0;
  const char* const end = text.data() + 7;
  if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end) return {};
  const auto part = [&](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255.0f; };
  return {Mark::StartColor, 8, {part(16), part(8), part(0)}};
}

// No line begins with these.
static bool ClosesPhrase(std::string_view text) {
  static constexpr std::string_view marks[] = {"。", "，", "、", "！", "？", "：", "；", "）", "》", "”"};
  return std::any_of(std::begin(marks), std::end(marks), [&](std::string_view mark) { return text.starts_with(mark); });
}

namespace {

// Walks a text as it is printed and says where its lines end.
class LineBreaker {
public:
  LineBreaker(std::string_view text, const TextShape& shape) : m_text(text), m_shape(shape) {}

  // Moves on to the end of the next line; false when there is none.
  bool Next() {
    if (m_ended) return false;
    m_start = m_pos;
    m_width = 0;
    size_t lastBlank = 0; // behind the last place where the line may end
    float widthAtBlank = 0;
    while (m_pos < m_text.size()) {
      if (m_shape.markup && m_text[m_pos] == '[')
        if (const Mark mark = ReadMark(m_text.substr(m_pos)); mark.kind) {
          m_pos += mark.length;
          continue;
        }
      size_t next = m_pos;
      const char32_t character = NextCodePoint(m_text, next);
      if (character == '\n') {
        m_end = m_pos;
        m_pos = next;
        return true;
      }
      const float advance = GlyphAdvance(character, m_shape.fontSize);
      if (m_shape.maxWidth > 0 && m_width > 0 && m_width + advance > m_shape.maxWidth + kRounding) {
        if (lastBlank) m_pos = lastBlank, m_width = widthAtBlank;
        m_end = m_pos;
        return true;
      }
      m_width += advance;
      m_pos = next;
      const bool between = character == ' ' || character >= 0x2E80;
      if (between && !ClosesPhrase(m_text.substr(m_pos))) lastBlank = m_pos, widthAtBlank = m_width;
    }
    m_end = m_pos;
    m_ended = true;
    return true;
  }

  std::string_view Line() const { return m_text.substr(m_start, m_end - m_start); }
  std::string_view Rest() const { return m_text.substr(m_start); } // the line and all that follows
  bool Ended() const { return m_ended; }
  float Width() const { return m_width; }

private:
  std::string_view m_text;
  const TextShape& m_shape;
  size_t m_pos = 0, m_start = 0, m_end = 0;
  float m_width = 0;
  bool m_ended = false;
};

} // namespace

Vector2 PrintedSize(std::string_view text, const TextShape& shape) {
  if (text.empty()) return {};
  Vector2 size;
  const float lineHeight = LineHeight(shape.fontSize);
  for (LineBreaker lines(text, shape); lines.Next(); size.y += lineHeight) size.x = std::max(size.x, lines.Width());
  return size;
}

// As much of the text as fits into one line together with the sign that something is missing.
static std::string ShortenLine(std::string_view text, const TextShape& shape) {
  static constexpr std::string_view kMore = "…";
  const float room = shape.maxWidth > 0 ? shape.maxWidth + kRounding - TextWidth(kMore, shape.fontSize) : 1e9f;
  float width = 0;
  size_t pos = 0;
  while (pos < text.size() && text[pos] != '\n') {
    if (const Mark mark = shape.markup ? ReadMark(text.substr(pos)) : Mark(); mark.kind) {
      pos += mark.length;
      continue;
    }
    size_t next = pos;
    width += GlyphAdvance(NextCodePoint(text, next), shape.fontSize);
    if (width > room) break;
    pos = next;
  }
  return std::string(text.substr(0, pos)) + std::string(kMore);
}

std::string BreakLines(std::string_view text, const TextShape& shape) {
  std::string broken;
  broken.reserve(text.size() + 8);
  LineBreaker lines(text, shape);
  for (int line = 1; lines.Next(); line++) {
    // The last line is for words: a blank one would hold nothing but the sign.
    if (line == shape.maxLines && line > 1 && lines.Line().empty() && !lines.Ended()) {
      line--;
      continue;
    }
    if (line > 1) broken += '\n';
    if (line == shape.maxLines && !lines.Ended()) return broken + ShortenLine(lines.Rest(), shape);
    broken += lines.Line();
  }
  return broken;
}

bool FitsLines(std::string_view text, const TextShape& shape) {
  LineBreaker lines(text, shape);
  for (int line = 0; lines.Next(); line++)
    if (line == shape.maxLines) return false;
  return true;
}

std::vector<TextRun> SplitRuns(std::string_view text, bool markup) {
  std::vector<TextRun> runs;
  std::vector<Color> colors;
  TextRun run;
  const auto finish = [&] {
    if (!run.text.empty()) runs.push_back(run);
    run.text.clear();
  };
  for (size_t pos = 0; pos < text.size();) {
    const Mark mark = markup ? ReadMark(text.substr(pos)) : Mark();
    if (mark.kind == Mark::StartColor || mark.kind == Mark::EndColor) {
      finish();
      if (mark.kind == Mark::StartColor)
        colors.push_back(mark.color);
      else if (!colors.empty())
        colors.pop_back();
      run.colored = !colors.empty();
      run.color = run.colored ? colors.back() : Color();
    } else if (text[pos] == '\n') {
      finish();
      run.line++;
    } else if (!mark.kind) {
      run.text += text[pos];
    }
    pos += mark.kind ? mark.length : 1;
  }
  finish();
  return runs;
}

} // namespace orvane
