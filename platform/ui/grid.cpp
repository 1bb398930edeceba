// Placing children in cells.
#include "platform/ui/grid.h"

#include "platform/object_template.h"
#include "platform/ui/widget_tree.h"

#include <algorithm>

namespace orvane {

void ChildLayout::RepositionNextFrame() { SetSteps(FrameStep); }

void ChildLayout::OnFrame() {
  SetSteps(NoStep);
  Reposition();
}

std::vector<SceneObject*> ChildLayout::ShownChildren() const {
  std::vector<SceneObject*> children;
  for (SceneObject* child : Object().Children())
    if (child->ActiveSelf()) children.push_back(child);
  if (m_sorted)
    std::stable_sort(children.begin(), children.end(),
                     [](const SceneObject* a, const SceneObject* b) { return a->Name() < b->Name(); });
  return children;
}

void ChildLayout::ReadFields(const TemplateFields& fields) { fields.Get("sorted", m_sorted); }

void Grid::SetCellSize(float width, float height) {
  m_cellWidth = width;
  m_cellHeight = height;
}

void Grid::Reposition() {
  int line = 0, place = 0;
  for (SceneObject* child : ShownChildren()) {
    if (m_perLine > 0 && place == m_perLine) line++, place = 0;
    const int column = m_vertical ? line : place, row = m_vertical ? place : line;
    child->SetLocalPosition(
        {static_cast<float>(column) * m_cellWidth, -static_cast<float>(row) * m_cellHeight, child->LocalPosition().z});
    place++;
  }
}

void Grid::ReadFields(const TemplateFields& fields) {
  ChildLayout::ReadFields(fields);
  fields.Get("cellWidth", m_cellWidth);
  fields.Get("cellHeight", m_cellHeight);
  fields.Get("perLine", m_perLine);
  fields.Get("vertical", m_vertical);
}

void Table::Reposition() {
  const std::vector<SceneObject*> children = ShownChildren();
  const size_t columns = m_columns > 0 ? static_cast<size_t>(m_columns) : std::max<size_t>(1, children.size());
  std::vector<Rect> bounds;
  std::vector<float> widths(columns), heights((children.size() + columns - 1) / columns);
  for (size_t i = 0; i < children.size(); i++) {
    bounds.push_back(WidgetBounds(*children[i], Object()));
    widths[i % columns] = std::max(widths[i % columns], bounds[i].width);
    heights[i / columns] = std::max(heights[i / columns], bounds[i].height);
  }
  float x = 0, y = 0;
  for (size_t i = 0; i < children.size(); i++) {
    const Vector3 at = children[i]->LocalPosition();
    const float left = x + m_padding.x, top = y - m_padding.y;
    children[i]->SetLocalPosition({at.x + left - bounds[i].x, at.y + top - bounds[i].y - bounds[i].height, at.z});
    x += widths[i % columns] + m_padding.x * 2;
    if ((i + 1) % columns == 0) x = 0, y -= heights[i / columns] + m_padding.y * 2;
  }
}

void Table::ReadFields(const TemplateFields& fields) {
  ChildLayout::ReadFields(fields);
  fields.Get("columns", m_columns);
  fields.Get("padding", m_padding);
}

} // namespace orvane
