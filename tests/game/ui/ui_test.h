// A client's windows without a screen: frames are stepped by hand, and the pointer is the test's.
#pragma once
#include "platform/ui/ui_root.h"

#include <gtest/gtest.h>
#include <string>

namespace orvane {

class SceneObject;

class UiTest : public testing::Test {
protected:
  UiTest();
  ~UiTest() override;

  void MakeWindows(); // all of them, below the main layout
  static void Frame(double seconds = 0.1);
  void Press(SceneObject* widget); // the pointer goes down on it
  void Release();
  void Click(SceneObject* widget); // by a real pointer, in two frames

  SceneObject* m_mainUI = nullptr;
  UiInput m_input;
};

} // namespace orvane
