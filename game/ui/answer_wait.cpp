// How long a button waits.
#include "game/ui/answer_wait.h"

#include "platform/clock.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/box_collider.h"

#include <algorithm>
#include <utility>

namespace orvane {

static constexpr double kDoubleClick = 0.35; // so soon after a change, the press was meant for what was there before
static constexpr double kLongest = 3;        // for an answer that never comes
static constexpr double kSlowestAnswer = 8;  // on a bad line

AnswerWait& AnswerWait::GetInstance() { return SingleInstance<AnswerWait>(); }

// Where it can be pressed, in units of the screen.
static Rect PlaceOf(const SceneObject& button) {
  const auto* box = button.GetComponent<BoxCollider>();
  if (!box) return {};
  const Vector3 half = box->Size() * 0.5f, from = button.ToWorld(box->Center() - half),
                to = button.ToWorld(box->Center() + half);
  return {from.x, from.y, to.x - from.x, to.y - from.y};
}

bool AnswerWait::Holds(const Wait& wait, const SceneObject& pressed) const {
  const double now = Clock::GetInstance().RealTime();
  if (wait.button == &pressed) return now < wait.until;
  const Rect both = Intersection(wait.place, PlaceOf(pressed));
  return now < wait.placeUntil && both.width > 0 && both.height > 0;
}

// An error in it must not leave later requests to this button.
void AnswerWait::ActFor(const Ref<SceneObject>& button, const std::function<void()>& act) {
  struct Pressed {
    Ref<SceneObject>& now;
    const Ref<SceneObject> before;
    ~Pressed() { now = before; }
  };
  const Pressed pressed{m_pressed, std::exchange(m_pressed, button)};
  act();
}

bool AnswerWait::Press(SceneObject& button, const std::function<void()>& act) {
  if (std::ranges::any_of(m_waits, [&](const Wait& wait) { return Holds(wait, button); })) return false;
  ActFor(&button, act);
  return true;
}

std::function<void(bool)> AnswerWait::GoOn(std::function<void(bool)> answer) const {
  if (!answer || !m_pressed) return answer;
  return [asker = m_pressed, answer = std::move(answer)](bool yes) {
    AnswerWait& waits = GetInstance();
    waits.ActFor(asker ? asker : waits.m_pressed, [&] { answer(yes); });
  };
}

void AnswerWait::Begin(SceneObject& button, const PaidRequest* request, double seconds) {
  const double now = Clock::GetInstance().RealTime();
  m_waits.push_back({&button, PlaceOf(button), request, now + seconds, 0, request ? now + kSlowestAnswer : 0, false});
}

const SceneObject* AnswerWait::Pressed() const { return m_pressed.Get(); }

bool AnswerWait::IsAwaited(int type) const {
  const double now = Clock::GetInstance().RealTime();
  return std::ranges::any_of(
      m_waits, [&](const Wait& wait) { return wait.request && wait.request->type == type && now < wait.answerUntil; });
}

void AnswerWait::Rest(SceneObject& button) { Begin(button, nullptr, kDoubleClick); }

void AnswerWait::Asked(int type) {
  const auto paid = PaidRequests();
  const auto request = std::ranges::find(paid, type, &PaidRequest::type);
  SceneObject* button = m_pressed.Get();
  if (!button || request == paid.end()) return;
  Rest(*button);
  Begin(*button, &*request, kLongest);
}

void AnswerWait::Answered(int type) {
  for (Wait& wait : m_waits) wait.isAnswered |= wait.request && std::ranges::count(wait.request->answers, type) > 0;
}

void AnswerWait::Shown() {
  const double now = Clock::GetInstance().RealTime();
  for (Wait& wait : m_waits) {
    const bool isGone = !wait.button || !wait.button->ActiveInHierarchy();
    if (isGone && wait.placeUntil == 0 && now < wait.until) wait.placeUntil = now + kDoubleClick;
    if (!std::exchange(wait.isAnswered, false)) continue;
    wait.until = std::min(wait.until, now + kDoubleClick);
    wait.answerUntil = 0;
  }
  std::erase_if(m_waits, [&](const Wait& wait) {
    return now >= std::max({wait.until, wait.placeUntil, wait.answerUntil});
  });
}

} // namespace orvane
