// Which button is held, and its steps.
#include "game/ui/hold_repeat.h"

#include "game/ui/answer_wait.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/widget_set.h"
#include "platform/ui/button.h"

namespace orvane {

// Answers whether it goes on. A button that waits for an answer does it later.
static bool DoStep(SceneObject& button, const std::function<bool()>& step) {
  bool goesOn = true;
  AnswerWait::GetInstance().Press(button, [&] { goesOn = step(); });
  return goesOn;
}

void HoldRepeat::Add(SceneObject* button, std::function<bool()> step) {
  if (!button) return;
  OnWidgetClick(button, [step] { step(); });
  UIMessageManager::GetInstance().AddHoldNotify(
      button, [this, step](SceneObject* held, bool isHeld) { Hold(isHeld ? held : nullptr, step); });
}

void HoldRepeat::AddFromPress(SceneObject* button, std::function<bool()> step) {
  constexpr float kTap = 0.1f; // longer than the interval, or a tap would be two steps
  if (!button) return;
  UIMessageManager::GetInstance().AddPressNotify(button,
                                                 [this, step = std::move(step)](SceneObject* held, bool isDown) {
                                                   Hold(isDown ? held : nullptr, step);
                                                   m_passed = -kTap;
                                                 });
}

void HoldRepeat::Hold(SceneObject* button, const std::function<bool()>& step) {
  m_passed = 0;
  m_held = button && DoStep(*button, step) ? button : nullptr;
  m_step = step;
}

// One that was hidden or switched off meanwhile repeats nothing.
void HoldRepeat::Update(const FrameTime& time) {
  SceneObject* held = m_held.Get();
  if (!held) return;
  const auto* button = held->GetComponent<Button>();
  if (!held->ActiveInHierarchy() || (button && !button->Enabled())) return void(m_held = nullptr);
  m_passed += time.fDTime;
  if (m_passed < m_interval) return;
  m_passed = 0;
  if (!DoStep(*held, m_step)) m_held = nullptr;
}

} // namespace orvane
