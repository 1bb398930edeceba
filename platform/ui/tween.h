// Changes that run over some time: of a place, a scale, an alpha.
//
//   tween->SetEnabled(false);                      // the old run ends without a word
//   tween->SetRun(marker->LocalPosition(), point, 0.8f);
//   tween->ResetToBeginning();
//   tween->PlayForward();
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/ui/handlers.h"

namespace orvane {

enum class Ease { Linear, In, Out, InOut, Spring, OutSine, InOutElastic };
float EaseValue(Ease ease, float part); // 0 to 1; Spring and InOutElastic go past their ends and come back

// Runs while it is enabled, in real time. The finished handlers are called once when a run reaches its end, never for
// one that was disabled or set anew. A run of no duration, or between equal values, ends in the next frame.
// Layout fields: duration, delay, style ("once", "loop", "pingpong"), ease ("linear", "in", "out", "inout", "spring",
// "outsine", "inoutelastic"),
// opening (true: it runs whenever its object is shown).
class Tween : public Component {
public:
  enum Style { Once, Loop, PingPong };

  float Duration() const { return m_duration; }
  void SetDuration(float seconds) { m_duration = seconds; }
  void SetEase(Ease ease) { m_ease = ease; }
  float Progress() const { return m_progress; } // 0 to 1

  void PlayForward() { Play(true); } // on from where it stands
  void ResetToBeginning();           // shows the beginning; does not start
  Handlers& OnFinished() { return m_onFinished; }

protected:
  virtual void Show(float part) = 0;
  virtual bool StandsStill() const = 0; // nothing to do between the two ends
  void OnCreated() override { SetSteps(FrameStep); }
  void OnEnabled() override;
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Play(bool forward);

  float m_duration = 1, m_delay = 0, m_waited = 0, m_progress = 0;
  Style m_style = Once;
  Ease m_ease = Ease::Linear;
  bool m_forward = true, m_opening = false;
  Handlers m_onFinished;
};

// Layout fields: from, to; without them it stays where it stands.
class TweenPosition : public Tween {
public:
  static TweenPosition* Begin(SceneObject& object, float duration, Vector3 to); // from where it stands
  Vector3 From() const { return m_from; }
  Vector3 To() const { return m_to; }
  void SetFrom(Vector3 from) { m_from = from; }
  void SetTo(Vector3 to) { m_to = to; }
  void SetRun(Vector3 from, Vector3 to, float duration);

protected:
  void Show(float part) override;
  bool StandsStill() const override { return m_from == m_to; }
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Vector3 m_from, m_to;
};

// Layout fields: from, to.
class TweenScale : public Tween {
public:
  Vector3 From() const { return m_from; }
  Vector3 To() const { return m_to; }
  void SetFrom(Vector3 from) { m_from = from; }
  void SetTo(Vector3 to) { m_to = to; }

protected:
  void Show(float part) override;
  bool StandsStill() const override { return m_from == m_to; }
  void ReadFields(const TemplateFields& fields) override;

private:
  Vector3 m_from{1, 1, 1}, m_to{1, 1, 1};
};

// Of the widget or panel on its object. Layout fields: from, to.
class TweenAlpha : public Tween {
public:
  float From() const { return m_from; }
  float To() const { return m_to; }
  void SetFrom(float from) { m_from = from; }
  void SetTo(float to) { m_to = to; }

protected:
  void Show(float part) override;
  bool StandsStill() const override { return m_from == m_to; }
  void ReadFields(const TemplateFields& fields) override;

private:
  float m_from = 1, m_to = 1;
};

} // namespace orvane
