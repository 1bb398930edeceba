// The life of effects in windows.
#include "platform/ui/effect_host.h"

#include "platform/clock.h"
#include "platform/object_template.h"

namespace orvane {

void EffectHost::SetEffect(SceneObject* effect) {
  if (m_effect && m_effect != effect) m_effect->Destroy();
  m_effect = effect;
  if (!effect) return;
  effect->SetParent(&Object(), false);
  effect->SetLocalPosition(m_offset);
  effect->SetLocalScale(m_effectScale);
  constexpr int kWindows = 5; // on the usual layer the world would show it, too
  effect->SetLayerBelow(Object().Layer() ? Object().Layer() : kWindows);
}

void EffectHost::Restart() {
  SetEnabled(false);
  SetEnabled(true);
}

void EffectHost::OnEnabled() {
  m_end = Clock::GetInstance().ExactRealTime() + m_lifeTime;
  SetSteps(LateStep);
}

void EffectHost::OnLateFrame() {
  if (m_lifeTime <= 0 || Clock::GetInstance().ExactRealTime() < m_end) return;
  SetEnabled(false); // first: the handler may start it again
  m_onFinished.Call();
}

void EffectHost::OnDisabled() { SetEffect(nullptr); }

void EffectHost::ReadFields(const TemplateFields& fields) {
  fields.Get("lifeTime", m_lifeTime);
  fields.Get("offset", m_offset);
  fields.Get("effectScale", m_effectScale);
}

} // namespace orvane
