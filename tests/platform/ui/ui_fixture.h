// A screen of 720 × 1280 pixels with a layout on it, and a player who presses things.
#pragma once
#include "platform/clock.h"
#include "platform/input.h"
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

  static void Frame(double seconds = 0.02) {
    Clock::GetInstance().StartFrame(seconds);
    Input::GetInstance().StartFrame();
    UiRoot::GetInstance().Step();
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }
  static void Frames(int count, double seconds) {
    for (int i = 0; i < count; i++) Frame(seconds);
  }

  // A finger goes down or moves on to this place in units, or leaves the screen.
  void Touch(Vector2 units, int finger = 0) {
    m_touched = UiRoot::GetInstance().ToPixels(units);
    Input::GetInstance().FeedTouch(finger, true, m_touched);
    Frame();
  }
  void LetGo(int finger = 0) {
    Input::GetInstance().FeedTouch(finger, false, m_touched);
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

  static void MoveMouse(Vector2 units) { Input::GetInstance().FeedPointer(UiRoot::GetInstance().ToPixels(units)); }

private:
  Vector2 m_touched;
};

} // namespace orvane
