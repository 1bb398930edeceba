// Running from one value to another.
#include "platform/ui/tween.h"

#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/ui/ui_rect.h"

#include <algorithm>
#include <iterator>

namespace orvane {

// Swings ever wider up to the middle, and from there on ever less.
static float ElasticValue(float part) {
  if (part <= 0 || part >= 1) return part <= 0 ? 0.f : 1.f;
  constexpr float kSwing = 2 * 3.14159265f / 0.45f;
  const float middle = 2 * part - 1;
  const float swing = std::exp2(-10 * std::fabs(middle)) * std::sin((middle - 0.1125f) * kSwing) / 2;
  return middle < 0 ? -swing : 1 + swing;
}

float EaseValue(Ease ease, float part) {
  const float rest = 1 - part;
  switch (ease) {
  case Ease::Linear: return part;
  case Ease::In: return part * part;
  case Ease::Out: return 1 - rest * rest;
  case Ease::InOut: return part * part * (3 - 2 * part);
  case Ease::Spring: return 1 - std::exp(-6 * part) * std::cos(part * 3 * 3.14159265f) * rest;
  case Ease::OutSine: return std::sin(part * 3.14159265f / 2);
  case Ease::InOutElastic: return ElasticValue(part);
  }
  return part;
}

void Tween::Play(bool forward) {
  m_forward = forward;
  SetEnabled(true);
}

void Tween::ResetToBeginning() {
  m_waited = m_progress = 0;
  m_forward = true;
  Show(0);
}

void Tween::OnEnabled() {
  if (!m_opening) return;
  ResetToBeginning();
  SetSteps(FrameStep);
}

void Tween::OnFrame() {
  const float delta = Clock::GetInstance().RealDelta();
  if (m_waited < m_delay && (m_waited += delta) < m_delay) return;
  const float step = m_duration > 0 && !(m_style == Once && StandsStill()) ? delta / m_duration : 1;
  m_progress += m_forward ? step : -step;
  const bool over = m_forward ? m_progress >= 1 : m_progress <= 0;
  if (over && m_style == PingPong) m_forward = !m_forward;
  if (over && m_style == Loop)
    m_progress -= std::floor(m_progress);
  else
    m_progress = std::clamp(m_progress, 0.0f, 1.0f);
  Show(EaseValue(m_ease, m_progress));
  if (!over || m_style != Once) return;
  if (m_opening)
    SetSteps(NoStep);
  else
    SetEnabled(false); // first: a handler may start it again
  m_onFinished.Call();
}

void Tween::ReadFields(const TemplateFields& fields) {
  fields.Get("duration", m_duration);
  fields.Get("delay", m_delay);
  fields.Get("opening", m_opening);
  const auto choose = [&](std::string_view field, const auto& names, auto& value) {
    std::string name;
    fields.Get(field, name);
    const auto found = std::find(std::begin(names), std::end(names), name);
    if (found != std::end(names)) value = static_cast<std::decay_t<decltype(value)>>(found - std::begin(names));
  };
  static const char* const styles[] = {"once", "loop", "pingpong"};
  static const char* const eases[] = {"linear", "in", "out", "inout", "spring", "outsine", "inoutelastic"};
  choose("style", styles, m_style);
  choose("ease", eases, m_ease);
}

// --- Places ---

TweenPosition* TweenPosition::Begin(SceneObject& object, float duration, Vector3 to) {
  auto* tween = object.GetOrAddComponent<TweenPosition>();
  tween->SetEnabled(false);
  tween->SetRun(object.LocalPosition(), to, duration);
  tween->ResetToBeginning();
  tween->PlayForward();
  return tween;
}

void TweenPosition::OnCreated() {
  Tween::OnCreated();
  if (m_from == Vector3() && m_to == Vector3()) m_from = m_to = Object().LocalPosition();
}

void TweenPosition::SetRun(Vector3 from, Vector3 to, float duration) {
  m_from = from;
  m_to = to;
  SetDuration(duration);
}

void TweenPosition::Show(float part) { Object().SetLocalPosition(Lerp(m_from, m_to, part)); }

void TweenPosition::ReadFields(const TemplateFields& fields) {
  Tween::ReadFields(fields);
  fields.Get("from", m_from);
  fields.Get("to", m_to);
}

// --- Scales ---

void TweenScale::Show(float part) { Object().SetLocalScale(Lerp(m_from, m_to, part)); }

void TweenScale::ReadFields(const TemplateFields& fields) {
  Tween::ReadFields(fields);
  fields.Get("from", m_from);
  fields.Get("to", m_to);
}

// --- Alphas ---

void TweenAlpha::Show(float part) {
  if (UiRect* rect = Object().GetComponent<UiRect>()) rect->SetAlpha(m_from + (m_to - m_from) * part);
}

void TweenAlpha::ReadFields(const TemplateFields& fields) {
  Tween::ReadFields(fields);
  fields.Get("from", m_from);
  fields.Get("to", m_to);
}

} // namespace orvane
