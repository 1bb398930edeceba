// Bars.
#include "platform/ui/progress_bar.h"

#include "platform/object_template.h"

#include <algorithm>

namespace orvane {

// Also for what a division by zero left behind.
static float WithinBar(float value) { return value > 0 ? std::min(value, 1.0f) : 0; }

void ProgressBar::SetValue(float value) {
  m_value = value;
  Show();
}

void ProgressBar::SetForeground(Widget* foreground) {
  m_foreground = foreground;
  Show();
}

void ProgressBar::Show() {
  if (m_foreground) m_foreground->SetDrawnPart({0, 0, WithinBar(m_value), 1});
}

void ProgressBar::OnCreated() {
  if (const SceneObject* child = m_foreground ? nullptr : Object().Child("Foreground"))
    m_foreground = child->GetComponent<Widget>();
  SetValue(m_value);
}

void ProgressBar::ReadFields(const TemplateFields& fields) {
  fields.Get("value", m_value);
  fields.Get("foreground", m_foreground);
}

void Slider::SetValue(float value) { ProgressBar::SetValue(WithinBar(value)); }

} // namespace orvane
