// A box around an object's place. In a window it is what the pointer hits.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

// Layout fields: center, size, trigger.
class BoxCollider : public Component {
public:
  Vector3 Center() const { return m_center; }
  void SetCenter(Vector3 center) { m_center = center; }
  Vector3 Size() const { return m_size; }
  void SetSize(Vector3 size) { m_size = size; }
  bool Trigger() const { return m_trigger; } // reports touches but stops nothing
  void SetTrigger(bool trigger) { m_trigger = trigger; }

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  Vector3 m_center, m_size{1, 1, 1};
  bool m_trigger = false;
};

} // namespace orvane
