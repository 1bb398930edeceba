// What follows the screen's own shape: things that hold to its edge, and the picture behind everything.
#pragma once
#include "platform/ui/sprite.h"

namespace orvane {

// Keeps its object as far from an edge of the screen as its height in the layout says. It has to stand in the middle of
// its window. Layout fields: side ("top", "bottom").
class ScreenEdge : public Component {
protected:
  void OnCreated() override;
  void OnEnabled() override { Follow(); }
  void OnLateFrame() override { Follow(); }
  void ReadFields(const TemplateFields& fields) override;

private:
  void Follow();

  float m_distance = 0, m_side = 1; // -1 for the bottom
};

// A picture of the window's width that covers the whole screen: larger on a taller one, and on a wider one with its
// dimmed reflections at both sides. Layout fields: those of TextureWidget, with the picture's own size.
class Ground : public TextureWidget {
public:
  Rect Bounds() const override;
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;

private:
  Vector2 PictureSize() const;
};

// An area in one colour. Layout fields: those of Widget.
class ColorBox : public Widget {
public:
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;
};

} // namespace orvane
