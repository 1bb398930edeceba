// A text in a window. Its width and height are right as soon as the text is set, since rows are laid out by them.
#pragma once
#include "platform/ui/markup.h"
#include "platform/ui/widget.h"

#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// Layout fields: text, size, font, bold, width, height, overflow ("shorten", "shrink"), outline (colour),
// outlineDistance, gradientTop, gradientBottom, markup.
// A label that is not told its width takes that of its text; one that is breaks its lines there. Its height follows the
// text, which may grow out of its box unless `overflow` says what happens then.
class Label : public Widget {
public:
  enum Overflow {
    Grow,
    Shorten, // what does not fit into the box becomes "…"; without a height the box is one line
    Shrink,  // the type gets smaller, down to a size that can still be read; what does not fit then becomes "…"
  };

  const std::string& Text() const { return m_text; }
  void SetText(std::string_view text);
  const std::string& ProcessedText() const { return m_shownText; } // with the line breaks that its width asks for
  Vector2 PrintedSize() const;                                     // of its text, without the mark-up
  Vector2 PrintedSize(std::string_view text) const;                // of another text in this font

  const std::string& Font() const { return m_font; }
  void SetFont(std::string_view font) { m_font = font; } // "firm" for light letters on a dark ground
  float FontSize() const { return m_fontSize; }
  void SetFontSize(float size);
  float DefaultFontSize() const { return m_defaultFontSize; } // what the layout gave

  bool Markup() const { return m_markup; }
  void SetMarkup(bool markup);
  void SetBold(bool bold) { m_bold = bold; }
  void SetMarked(bool marked) { m_marked = marked; } // on a wash of straw, as what is chosen
  void SetBox(int width, int height, Overflow overflow);
  void SetOutline(Color color, Vector2 distance); // an invisible colour for none
  Vector2 OutlineDistance() const { return m_outlineDistance; }
  void SetGradient(Color top, Color bottom);
  void ClearGradient() { m_gradient = false; }

  void SetSize(int width, int height) override; // from now on lines break at this width; 0 for no limit
  void SetHeight(int /*height*/) override {}
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;

protected:
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  TextShape Shape() const { return {m_fontSize, static_cast<float>(m_wrapWidth), m_markup}; }
  TextShape ShapeInBox(float fontSize) const;
  Color OwnColor() const;
  void Layout();
  void MeasureRuns();

  std::string m_text, m_font;
  float m_fontSize = 20, m_defaultFontSize = 20;
  int32_t m_wrapWidth = 0, m_boxHeight = 0;
  Overflow m_overflow = Grow;
  std::string m_shownText;
  float m_shownSize = 20; // of the font
  struct ShownRun {
    TextRun run;
    float width = 0, before = 0, lineWidth = 0; // its own, that of the runs to its left, and that of the whole line
  };
  std::vector<ShownRun> m_runs;
  Color m_outline{0, 0, 0, 0}, m_gradientTop, m_gradientBottom;
  Vector2 m_outlineDistance{1, 1};
  bool m_markup = true, m_gradient = false, m_bold = false, m_marked = false;
};

} // namespace orvane
