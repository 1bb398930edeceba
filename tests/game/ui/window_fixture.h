// The client's windows without a screen: frames are stepped by hand, and a finger presses what the test says.
#pragma once
#include "engine/core/singleton_manager.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/core/global_flags.h"
#include "game/slots/edition.h"
#include "game/start/game_frame.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/ui_update.h"
#include "tests/platform/ui/ui_fixture.h"
#include "tests/support/finger.h"
#include "tests/support/log_capture.h"
#include "tests/support/table_rows.h"
#include "tests/support/temp_folders.h"

namespace orvane {

class GameFrames : public Component {
protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override { StepGame(); }
};

class WindowTest : public UiTest {
protected:
  enum Look { Plain, AsPlayersSee }; // the layouts of the windows
  explicit WindowTest(Look look = Plain) : m_look(look) { UseMainUI(SceneObject::Create("main")); }
  ~WindowTest() override {
    ResetGlobalFlags();
    Edition::m_bPalor = Edition::m_bRecvedLoginInfo = Edition::bAlwaysSkin = false;
  }

  void UseMainUI(SceneObject* layout) {
    m_mainUI = layout;
    GameData::GetInstance().SetGameMainUI(layout);
    SingletonManager::GetInstance().AddSingleton("LogicMgr", &GameLogicManager::GetInstance()); // nobody else
    if (!SceneObject::Find("game")) SceneObject::Create("game")->AddComponent<GameFrames>();
  }
  static void MakeWindows() { GameLogicManager::GetInstance().InitAllLogicsData(); }

  static void Frame(double seconds = 0.1) { UiTest::Frame(seconds); }

  void Press(const SceneObject* widget) {
    ASSERT_TRUE(widget && widget->ActiveInHierarchy());
    m_finger = PlaceOfFinger(*widget, *m_mainUI, m_look == AsPlayersSee);
    Input::GetInstance().FeedTouch(0, true, m_finger);
    Frame();
  }
  void Release() {
    Input::GetInstance().FeedTouch(0, false, m_finger);
    Frame();
  }
  void Click(const SceneObject* widget) {
    Press(widget);
    Release();
  }

  const Look m_look;
  TempFolders m_folders;
  SceneObject* m_mainUI;

private:
  LogCapture m_quiet;
  Vector2 m_finger;
};

} // namespace orvane
