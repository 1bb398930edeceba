// A screen of 720 × 1280 pixels with a layout on it, and a player who presses things.
#pragma once
#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

#include <gtest/gtest.h>

namespace orvane {

class UiTest : public testing::Test {
protected:
  UiTest() {
    Clock::GetInstance().SetManual();
    RegisterWidgets();
  }
  ~UiTest() override { DestroySingleInstances(); }

  static SceneObject* Build(std::string_view layout) {
    auto data = ParseTemplate(layout);
    return data ? BuildTemplate(*data) : nullptr;
  }

  void Frame(double seconds = 0.02) {
    Clock::GetInstance().StartFrame(seconds);
    UiRoot::GetInstance().Step(m_input);
    m_input.text.clear();
    m_input.keys.clear();
    m_input.wheel = 0;
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }
  void Frames(int count, double seconds) {
    for (int i = 0; i < count; i++) Frame(seconds);
  }

  // The finger goes down or moves on to this place in units, or leaves the screen.
  void Touch(Vector2 units) {
    m_input.touches = {{0, UiRoot::GetInstance().ToPixels(units)}};
    Frame();
  }
  void LetGo() {
    m_input.touches.clear();
    Frame();
  }
  void Tap(Vector2 units) {
    Touch(units);
    LetGo();
  }
  void TapOn(const SceneObject& object) { Tap({object.Position().x, object.Position().y}); }

  static DrawList Draw() {
    DrawList list;
    UiRoot::GetInstance().Draw(list);
    return list;
  }

  UiInput m_input;
};

} // namespace orvane
