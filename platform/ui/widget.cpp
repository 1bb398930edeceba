// Colours, sizes and places of widgets.
#include "platform/ui/widget.h"

#include "platform/object_template.h"
#include "platform/ui/box_collider.h"
#include "platform/ui/widget_place.h"

#include <algorithm>
#include <iterator>

namespace orvane {

// The part of the width that lies left of the pivot, and of the height below it.
static Vector2 PivotPart(Pivot pivot) {
  // Relies on Pivot being listed row by row from the top. TopRight is 2, so column 2 and row 0
  // give (1, 1); BottomLeft is 6 and gives (0, 0).
  const int column = static_cast<int>(pivot) % 3, row = static_cast<int>(pivot) / 3;
  return {static_cast<float>(column) / 2, 1 - static_cast<float>(row) / 2};
}

void Widget::SetColor(Color color) {
  m_color = color;
  // The alpha is handed on because GetColor answers with Alpha() and not with the one in m_color.
  SetAlpha(color.a);
}

void Widget::SetSize(int width, int height) {
  m_width = std::max(0, width);
  m_height = std::max(0, height);
  FitCollider();
}

void Widget::SetPivot(Pivot pivot) {
  m_pivot = pivot;
  FitCollider();
}

void Widget::SetFitsCollider(bool fits) {
  m_fitsCollider = fits;
  FitCollider();
}

void Widget::FitCollider() {
  if (!m_fitsCollider) return;
  BoxCollider* collider = Object().GetComponent<BoxCollider>();
  if (!collider) return;
  const Rect bounds = Bounds();
  // Depth along z stays as it was; only the flat part follows the widget.
  collider->SetCenter({bounds.x + bounds.width / 2, bounds.y + bounds.height / 2, collider->Center().z});
  collider->SetSize({bounds.width, bounds.height, collider->Size().z});
}

Rect Widget::Bounds() const {
  const Vector2 part = PivotPart(m_pivot);
  const auto width = static_cast<float>(m_width), height = static_cast<float>(m_height);
  // A widget of 100 × 40 starts at (-50, -20) with its pivot in the center, and at (0, -40) with
  // it at the top left.
  return {-part.x * width, -part.y * height, width, height};
}

void Widget::SetBounds(Rect bounds) {
  const Vector2 part = PivotPart(m_pivot);
  const Vector2 pivot{bounds.x + part.x * bounds.width, bounds.y + part.y * bounds.height};
  // The bounds are in the widget's own space, the position in the parent's, so the old placement
  // converts the pivot before it is overwritten. For a centered, unscaled and unturned widget at
  // (10, 10), bounds of 100 × 40 from (0, 0) move it to (60, 30).
  const Vector2 place = Placement::Local(Object()) * pivot;
  Object().SetLocalPosition({place.x, place.y, Object().LocalPosition().z});
  SetSize(static_cast<int>(std::lround(bounds.width)), static_cast<int>(std::lround(bounds.height)));
}

// ReadFields writes size and pivot straight to the members without fitting the collider.
void Widget::OnCreated() { FitCollider(); }

void Widget::ReadFields(const TemplateFields& fields) {
  Color color = GetColor();
  if (fields.Get("color", color)) SetColor(color);
  UiRect::ReadFields(fields);
  fields.Get("width", m_width);
  fields.Get("height", m_height);
  fields.Get("depth", m_depth);
  fields.Get("fitCollider", m_fitsCollider);
  std::string pivot;
  if (!fields.Get("pivot", pivot)) return;
  // In the order of Pivot, since the index found becomes the value. An unknown name leaves the
  // pivot unchanged.
  static const char* const names[] = {"topleft", "top",        "topright", "left",       "center",
                                      "right",   "bottomleft", "bottom",   "bottomright"};
  const auto found = std::find(std::begin(names), std::end(names), pivot);
  if (found != std::end(names)) m_pivot = static_cast<Pivot>(found - std::begin(names));
}

} // namespace orvane
