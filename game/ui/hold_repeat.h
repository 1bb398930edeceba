// Buttons that go on while they are held. A tap is one step; a held button makes one at once, and then one whenever the
// interval has passed. With AddFromPress it counts as held from the moment it is pressed.
//
//   HoldRepeat m_repeat{0.1f};                                                  // in the window
//
//   m_repeat.Add(m_ui.Button_Add, [this] { return AddPoint(); });               // in InitData; false: there is no more
//   void UpdateUI(const FrameTime& time) override { m_repeat.Update(time); }
#pragma once
#include "engine/core/singleton.h"
#include "platform/ref.h"

#include <functional>

namespace orvane {

class SceneObject;

class HoldRepeat {
public:
  explicit HoldRepeat(float seconds) : m_interval(seconds) {}
  HoldRepeat(const HoldRepeat&) = delete;

  void Add(SceneObject* button, std::function<bool()> step);
  void AddFromPress(SceneObject* button, std::function<bool()> step);
  void Update(const FrameTime& time);
  bool IsHeld() const { return static_cast<bool>(m_held); }

private:
  void Hold(SceneObject* button, const std::function<bool()>& step);

  const float m_interval;
  float m_passed = 0; // since the last step
  Ref<SceneObject> m_held;
  std::function<bool()> m_step; // of the held button
};

} // namespace orvane
