// Panels and what shows through them.
#include "platform/ui/clip_panel.h"

#include "platform/object_template.h"

namespace orvane {

void ClipPanel::SetDrawOrder(DrawOrder order, int startQueue) {
  m_order = order;
  m_startQueue = startQueue;
}

Rect ClipPanel::Bounds() const {
  // With center 0,0, offset 0,-50 and a view of 300 by 300 the middle is 0,-50 and the rectangle
  // starts at -150,-200.
  const Vector2 middle = m_center + m_clipOffset;
  return {middle.x - m_viewSize.x / 2, middle.y - m_viewSize.y / 2, m_viewSize.x, m_viewSize.y};
}

void ClipPanel::SetBounds(Rect bounds) {
  m_viewSize = {bounds.width, bounds.height};
  // The reverse of Bounds(): the offset is taken off again, so scrolling stays as it is and
  // Bounds() returns what was set.
  m_center = Vector2{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2} - m_clipOffset;
}

void ClipPanel::ReadFields(const TemplateFields& fields) {
  UiRect::ReadFields(fields);
  // A depth of 0 in the layout differs from no depth at all.
  m_hasDepth = fields.Get("depth", m_depth);
  fields.Get("clips", m_clips);
  fields.Get("center", m_center);
  fields.Get("viewSize", m_viewSize);
  fields.Get("offset", m_clipOffset);
  fields.Get("queue", m_startQueue);
  std::string order;
  fields.Get("order", order);
  if (order == "startat") m_order = StartAt;
  if (order == "explicit") m_order = Explicit;
}

} // namespace orvane
