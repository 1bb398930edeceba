// Bars that show how full something is.
#pragma once
#include "platform/ui/widget.h"

namespace orvane {

// Layout fields: value, foreground (the widget that is drawn up to the value; a child named "Foreground" at first).
class ProgressBar : public Component {
public:
  float Value() const { return m_value; } // may exceed 1: then the bar is full
  virtual void SetValue(float value);     // shown at once
  Widget* Foreground() const { return m_foreground.Get(); }
  void SetForeground(Widget* foreground);

protected:
  virtual void Show();
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<Widget> m_foreground;
  float m_value = 1;
};

class Slider : public ProgressBar {
public:
  void SetValue(float value) override; // stays within 0 and 1
};

} // namespace orvane
