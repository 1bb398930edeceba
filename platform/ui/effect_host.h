// Holds an effect in a window for some time and says once when it is over.
#pragma once
#include "platform/component.h"
#include "platform/scene_object.h"
#include "platform/ui/handlers.h"

namespace orvane {

// The life time runs in real time from the moment it is switched on, with or without a screen or an effect to show.
// Switched off, it lets go of the effect and never reports the end; off and on starts it anew.
// Layout fields: lifeTime, offset, effectScale.
class EffectHost : public Component {
public:
  float LifeTime() const { return m_lifeTime; }
  void SetLifeTime(float seconds) { m_lifeTime = seconds; } // 0 or less: no end
  SceneObject* Effect() const { return m_effect.Get(); }
  void SetEffect(SceneObject* effect); // hangs it below the host, which ends it; in place of an older one
  void Restart();                      // off and on
  Handlers& OnFinished() { return m_onFinished; }

protected:
  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<SceneObject> m_effect;
  Vector3 m_offset, m_effectScale{1, 1, 1};
  float m_lifeTime = 0;
  double m_end = 0;
  Handlers m_onFinished;
};

} // namespace orvane
