// Boxes from layouts.
#include "platform/ui/box_collider.h"

#include "platform/object_template.h"

namespace orvane {

// The members start as a box of size 1,1,1 that is no trigger, until fields replace them.
void BoxCollider::ReadFields(const TemplateFields& fields) {
  fields.Get("center", m_center);
  fields.Get("size", m_size);
  fields.Get("trigger", m_trigger);
}

} // namespace orvane
