// Texts in windows.
#include "platform/ui/label.h"

#include "platform/font.h"
#include "platform/object_template.h"
#include "platform/ui/widget_place.h"

#include <algorithm>

namespace orvane {

TextShape Label::Shape() const { return {m_fontSize, static_cast<float>(m_wrapWidth), m_markup}; }

std::string Label::ProcessedText() const { return BreakLines(m_text, Shape()); }

Vector2 Label::PrintedSize() const { return orvane::PrintedSize(m_text, Shape()); }

Vector2 Label::PrintedSize(std::string_view text) const { return orvane::PrintedSize(text, {m_fontSize, 0, m_markup}); }

void Label::Layout() {
  const Vector2 printed = PrintedSize();
  Widget::SetSize(m_wrapWidth > 0 ? m_wrapWidth : static_cast<int>(std::lround(printed.x)),
                  static_cast<int>(std::lround(printed.y)));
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
  fields.Get("text", m_text);
  fields.Get("font", m_font);
  if (fields.Get("size", m_fontSize)) m_defaultFontSize = m_fontSize = std::max(1.0f, m_fontSize);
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
  const std::vector<TextRun> runs = SplitRuns(BreakLines(m_text, Shape()), m_markup);
  const Rect bounds = Bounds();
  const float lineHeight = LineHeight(m_fontSize);
  const float freePart = static_cast<float>(static_cast<int>(GetPivot()) % 3) / 2; // lines align as the pivot does
  float x = 0;
  for (size_t i = 0; i < runs.size(); i++) {
    const TextRun& run = runs[i];
    if (i == 0 || run.line != runs[i - 1].line) {
      float width = 0;
      for (size_t k = i; k < runs.size() && runs[k].line == run.line; k++) width += TextWidth(runs[k].text, m_fontSize);
      x = bounds.x + (bounds.width - width) * freePart;
    }
    const float y = bounds.y + bounds.height - lineHeight * static_cast<float>(run.line + 1);
    const float width = TextWidth(run.text, m_fontSize);
    DrawCommand command =
        place.Command(DrawCommand::Text, {x, y, width, lineHeight}, run.colored ? run.color : OwnColor());
    command.name = run.text;
    command.size = m_fontSize * place.Scale();
    command.outline = m_outline;
    command.outline.a *= command.color.a;
    list.push_back(std::move(command));
    x += width;
  }
}

} // namespace orvane
