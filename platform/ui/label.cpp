// Texts in windows.
#include "platform/ui/label.h"

#include "platform/font.h"
#include "platform/object_template.h"
#include "platform/ui/widget_place.h"
#include "platform/ui/window_look.h"

#include <algorithm>

namespace orvane {

static constexpr float kSmallestPart = 0.7f, kSmallestSize = 18; // that a text shrinks to
static const Color kStraw{0.87f, 0.7f, 0.4f, 1};

Vector2 Label::PrintedSize() const { return orvane::PrintedSize(m_text, Shape()); }

Vector2 Label::PrintedSize(std::string_view text) const { return orvane::PrintedSize(text, {m_fontSize, 0, m_markup}); }

// How the text has to be laid out in this size so that it stays within the box.
TextShape Label::ShapeInBox(float fontSize) const {
  TextShape shape = Shape();
  shape.fontSize = fontSize;
  if (m_overflow != Grow)
    shape.maxLines = std::max(1, static_cast<int>(static_cast<float>(m_boxHeight) / LineHeight(fontSize) + 0.1f));
  return shape;
}

void Label::Layout() {
  m_shownSize = m_fontSize;
  if (m_overflow == Shrink) {
    const float smallest = std::min(m_fontSize, std::max(m_fontSize * kSmallestPart, kSmallestSize));
    while (m_shownSize > smallest && !FitsLines(m_text, ShapeInBox(m_shownSize)))
      m_shownSize = std::max(smallest, m_shownSize - 1);
  }
  const TextShape shape = ShapeInBox(m_shownSize);
  m_shownText = BreakLines(m_text, shape);
  MeasureRuns();
  const Vector2 printed = orvane::PrintedSize(m_shownText, {m_shownSize, 0, m_markup});
  Widget::SetSize(m_wrapWidth > 0 ? m_wrapWidth : static_cast<int>(std::lround(printed.x)),
                  static_cast<int>(std::lround(printed.y)));
}

void Label::MeasureRuns() {
  m_runs.clear();
  size_t lineStart = 0;
  float width = 0;
  const auto finishLine = [&] {
    for (size_t i = lineStart; i < m_runs.size(); i++) m_runs[i].lineWidth = width;
    lineStart = m_runs.size();
    width = 0;
  };
  for (TextRun& run : SplitRuns(m_shownText, m_markup)) {
    if (!m_runs.empty() && run.line != m_runs.back().run.line) finishLine();
    const float runWidth = TextWidth(run.text, m_shownSize);
    m_runs.push_back({std::move(run), runWidth, width, 0});
    width += runWidth;
  }
  finishLine();
}

void Label::SetText(std::string_view text) {
  if (m_text == text) return;
  m_text = text;
  Layout();
}

void Label::SetFontSize(float size) {
  m_fontSize = std::max(1.0f, size);
  Layout();
}

void Label::SetMarkup(bool markup) {
  m_markup = markup;
  Layout();
}

void Label::SetSize(int width, int /*height*/) {
  m_wrapWidth = std::max(0, width);
  Layout();
}

void Label::SetBox(int width, int height, Overflow overflow) {
  m_wrapWidth = std::max(0, width);
  m_boxHeight = std::max(0, height);
  m_overflow = overflow;
  Layout();
}

void Label::SetOutline(Color color, Vector2 distance) {
  m_outline = color;
  m_outlineDistance = distance;
}

void Label::SetGradient(Color top, Color bottom) {
  m_gradient = true;
  m_gradientTop = top;
  m_gradientBottom = bottom;
}

void Label::OnCreated() { Layout(); }

void Label::ReadFields(const TemplateFields& fields) {
  Widget::ReadFields(fields);
  fields.Get("width", m_wrapWidth);
  fields.Get("height", m_boxHeight);
  std::string overflow;
  fields.Get("overflow", overflow);
  if (overflow == "shorten") m_overflow = Shorten;
  if (overflow == "shrink") m_overflow = Shrink;
  fields.Get("text", m_text);
  fields.Get("font", m_font);
  if (fields.Get("size", m_fontSize)) m_defaultFontSize = m_fontSize = std::max(1.0f, m_fontSize);
  fields.Get("bold", m_bold);
  fields.Get("markup", m_markup);
  fields.Get("outline", m_outline);
  fields.Get("outlineDistance", m_outlineDistance);
  const bool top = fields.Get("gradientTop", m_gradientTop), bottom = fields.Get("gradientBottom", m_gradientBottom);
  m_gradient = top || bottom;
}

// A run has one colour, so a gradient shows as the middle of its two.
Color Label::OwnColor() const {
  const Color own = GetColor(), &top = m_gradientTop, &bottom = m_gradientBottom;
  return m_gradient ? own * Color{(top.r + bottom.r) / 2, (top.g + bottom.g) / 2, (top.b + bottom.b) / 2, 1} : own;
}

void Label::Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const {
  const Rect bounds = Bounds();
  const float lineHeight = LineHeight(m_shownSize);
  const WindowLook& look = WindowLook::GetInstance();
  const float freePart = static_cast<float>(static_cast<int>(GetPivot()) % 3) / 2; // lines align as the pivot does
  for (const ShownRun& shown : m_runs) {
    const TextRun& run = shown.run;
    const float x = bounds.x + (bounds.width - shown.lineWidth) * freePart + shown.before;
    const float y = bounds.y + bounds.height - lineHeight * static_cast<float>(run.line + 1);
    const Rect rect{x, y, shown.width, lineHeight};
    if (m_marked) list.push_back(place.Command(DrawCommand::Box, rect, kStraw));
    DrawCommand command = place.Command(DrawCommand::Text, rect, look.Letters(run.colored ? run.color : OwnColor()));
    command.name = run.text;
    command.size = m_shownSize * place.Scale();
    command.weight = m_bold ? LetterWeight::Bold : m_font == "firm" ? LetterWeight::Firm : LetterWeight::Plain;
    if (m_outlineDistance != Vector2()) command.outline = look.Surface(m_outline);
    command.outline.a *= command.color.a;
    list.push_back(std::move(command));
  }
}

} // namespace orvane
