// Frames and the pointer for tests of windows.
#include "tests/game/ui/ui_test.h"

#include "engine/core/singleton.h"
#include "game/core/edition.h"
#include "game/core/global_flags.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/slots.h"
#include "game/ui/ui_update.h"
#include "platform/clock.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

namespace orvane {

UiTest::UiTest() {
  Clock::GetInstance().SetManual();
  RegisterWidgets();
  UiRoot::GetInstance().SetScreen(720, 1280);
  m_mainUI = SceneObject::Create("main");
  Slots().gameMainUI = [this] { return m_mainUI; };
}

UiTest::~UiTest() {
  DestroySingleInstances();
  ResetGlobalFlags();
  Edition::m_bPalor = Edition::m_bRecvedLoginInfo = Edition::bAlwaysSkin = false;
}

void UiTest::MakeWindows() { GameLogicManager::GetInstance().InitAllLogicsData(); }

void UiTest::Frame(double seconds) {
  Clock& clock = Clock::GetInstance();
  clock.StartFrame(seconds);
  const FrameTime time{clock.RealTime(), clock.RealDelta()};
  GameLogicManager::GetInstance().SingletonUpdate(time);
  UIUpdate::Instance().Update(time);
  Scene::GetInstance().StepFrame();
  Scene::GetInstance().EndFrame();
  clock.EndFrame();
}

void UiTest::Press(SceneObject* widget) {
  ASSERT_TRUE(widget);
  const Rect bounds = WidgetBounds(*widget, *m_mainUI);
  const Vector2 middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
  m_input.touches = {{0, UiRoot::GetInstance().ToPixels(middle)}};
  UiRoot::GetInstance().Step(m_input);
}

void UiTest::Release() {
  m_input.touches.clear();
  UiRoot::GetInstance().Step(m_input);
}

void UiTest::Click(SceneObject* widget) {
  Press(widget);
  Frame();
  Release();
  Frame();
}

} // namespace orvane
