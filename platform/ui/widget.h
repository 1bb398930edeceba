// The base of everything that is drawn in a window: colour, size, order, and the collider that takes its clicks.
#pragma once
#include "platform/ui/ui_rect.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace orvane {

struct DrawCommand;
struct Material;
struct WidgetPlace; // where and how bright the widget stands on the screen

enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// Layout fields: color, width, height, depth, pivot ("topleft", "top", …, "center" at first), fitCollider.
class Widget : public UiRect {
public:
  Color GetColor() const { return {m_color.r, m_color.g, m_color.b, Alpha()}; }
  void SetColor(Color color);

  int Width() const { return m_width; }
  int Height() const { return m_height; }
  void SetWidth(int width) { SetSize(width, m_height); }
  virtual void SetHeight(int height) { SetSize(m_width, height); }
  virtual void SetSize(int width, int height);

  int Depth() const { return m_depth; } // within its panel; what is higher lies in front
  void SetDepth(int depth) { m_depth = depth; }
  Pivot GetPivot() const { return m_pivot; }
  void SetPivot(Pivot pivot); // the point of the rectangle that stands at the object's place

  void SetFitsCollider(bool fits); // the object's box collider always has the widget's size

  const std::shared_ptr<Material>& GetMaterial() const { return m_material; }
  void SetMaterial(std::shared_ptr<Material> material) { m_material = std::move(material); }

  // The part of the widget that is drawn, 0 to 1 on both axes from the lower left; bars use it.
  void SetDrawnPart(Rect part) { m_drawnPart = part; }
  Rect DrawnPart() const { return m_drawnPart; }

  Rect Bounds() const override;
  virtual void Draw(const WidgetPlace& /*place*/, std::vector<DrawCommand>& /*list*/) const {}

protected:
  void SetBounds(Rect bounds) override;
  void FitCollider();
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  std::shared_ptr<Material> m_material;
  Color m_color;
  Rect m_drawnPart{0, 0, 1, 1};
  int32_t m_width = 100, m_height = 100, m_depth = 0;
  Pivot m_pivot = Pivot::Center;
  bool m_fitsCollider = false;
};

} // namespace orvane
