// A text in a window. Its width and height are right as soon as the text is set, since rows are laid out by them.
#pragma once
#include "platform/ui/markup.h"
#include "platform/ui/widget.h"

#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// Layout fields: text, size, font, width, outline (colour), outlineDistance, gradientTop, gradientBottom, markup.
// A label that is not told its width takes that of its text; one that is breaks its lines there. The height always
// follows the text.
class Label : public Widget {
public:
  const std::string& Text() const { return m_text; }
  void SetText(std::string_view text);
  std::string ProcessedText() const;                // with the line breaks that its width asks for
  Vector2 PrintedSize() const;                      // of its text, without the mark-up
  Vector2 PrintedSize(std::string_view text) const; // of another text in this font

  const std::string& Font() const { return m_font; }
  void SetFont(std::string_view font) { m_font = font; } // a name for skins to swap; there is one font
  float FontSize() const { return m_fontSize; }
  void SetFontSize(float size);
  float DefaultFontSize() const { return m_defaultFontSize; } // what the layout gave

  bool Markup() const { return m_markup; }
  void SetMarkup(bool markup);
  void SetOutline(Color color, Vector2 distance); // an invisible colour for none
  Color OutlineColor() const { return m_outline; }
  Vector2 OutlineDistance() const { return m_outlineDistance; }
  void SetGradient(Color top, Color bottom);
  void ClearGradient() { m_gradient = false; }
  bool Gradient() const { return m_gradient; }

  void SetSize(int width, int height) override; // from now on lines break at this width; 0 for no limit
  void SetHeight(int /*height*/) override {}
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;

protected:
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  TextShape Shape() const;
  Color OwnColor() const;
  void Layout();

  std::string m_text, m_font;
  float m_fontSize = 20, m_defaultFontSize = 20;
  int m_wrapWidth = 0;
  Color m_outline{0, 0, 0, 0}, m_gradientTop, m_gradientBottom;
  Vector2 m_outlineDistance{1, 1};
  bool m_markup = true, m_gradient = false;
};

} // namespace orvane
