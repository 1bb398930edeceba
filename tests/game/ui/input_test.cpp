// Hot keys and mouse states.
#include "engine/config/globle_config.h"
#include "game/ui/hot_key_manager.h"
#include "game/ui/mouse_state_manager.h"
#include "tests/game/ui/window_fixture.h"

using namespace orvane;

namespace {

class InputTest : public WindowTest {
protected:
  InputTest() { GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true; }
  ~InputTest() override { GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = false; }

  void AddKey(Key key, eInputKeyState state, const std::string& name, bool ctrl = false) {
    HotKeyManager::GetInstance().AutoRegHotKey(
        ctrl, false, false, key, state, [this](const HotKey& hot, const FrameTime&) { m_calls += hot.m_strName; },
        name);
  }
  void AddMouse(bool left, bool right, bool zoom, eInputMouseState state, const std::string& name) {
    MouseStateManager::GetInstance().AutoRegMouseState(
        left, right, zoom, state,
        [this](const MouseState& mouse, Vector2, float wheel, const FrameTime&) {
          m_calls += mouse.m_strDebug;
          m_wheel = wheel;
        },
        name);
  }
  // What fired in one frame, after these keys changed.
  std::string Step(std::vector<std::pair<Key, bool>> keys = {}) {
    m_calls.clear();
    for (const auto& [key, down] : keys) Input::GetInstance().FeedKey(key, down);
    Frame();
    return m_calls;
  }

  std::string m_calls;
  float m_wheel = 0;
};

} // namespace

TEST_F(InputTest, KeysFireOnTheirMoment) {
  AddKey(Key::W, eKS_Up, "up ");
  AddKey(Key::W, eKS_Down, "down ");
  AddKey(Key::W, eKS_Hold, "hold ");
  AddKey(Key::A, eKS_Down, "a ");
  EXPECT_EQ(Step({{Key::W, true}}), "down hold ");
  EXPECT_EQ(Step(), "hold ");
  EXPECT_EQ(Step({{Key::W, false}, {Key::A, true}}), "a up "); // presses before releases
  EXPECT_EQ(Step(), "");
}

TEST_F(InputTest, OnlyTheLeftControlKeyCounts) {
  AddKey(Key::S, eKS_Down, "save ", true);
  EXPECT_EQ(Step({{Key::RightControl, true}, {Key::S, true}}), "");
  Step({{Key::S, false}, {Key::LeftControl, true}});
  EXPECT_EQ(Step({{Key::S, true}}), "save ");
}

TEST_F(InputTest, SuspendedKeysStayArmed) {
  AddKey(Key::W, eKS_Up, "up ");
  Step({{Key::W, true}});
  HotKeyManager::GetInstance().PassKeyMessage(true);
  EXPECT_EQ(Step({{Key::W, false}}), "");
  HotKeyManager::GetInstance().PassKeyMessage(false);
  Step({{Key::W, true}});
  EXPECT_EQ(Step({{Key::W, false}}), "up ");
  CDqGlobalCfg::bHeadoffInput = true;
  Step({{Key::W, true}});
  EXPECT_EQ(Step({{Key::W, false}}), "");
}

TEST_F(InputTest, MouseButtonsFireOnce) {
  AddMouse(true, false, false, eMS_Down, "down ");
  AddMouse(true, false, false, eMS_Hold, "hold ");
  AddMouse(true, true, false, eMS_Up, "up ");
  EXPECT_EQ(Step({{Key::MouseLeft, true}}), "down ");
  EXPECT_EQ(Step(), "hold ");
  EXPECT_EQ(Step({{Key::MouseLeft, false}}), "up ");
  EXPECT_EQ(Step(), "");
  Step({{Key::MouseRight, true}});
  EXPECT_EQ(Step({{Key::MouseRight, false}}), "up ");
}

TEST_F(InputTest, TheWheelCountsTowardsThePlayer) {
  AddMouse(true, false, true, eMS_Down, "zoom ");
  EXPECT_EQ(Step({{Key::MouseLeft, true}}), "");
  Input::GetInstance().FeedWheel(2);
  EXPECT_EQ(Step(), "zoom ");
  EXPECT_NEAR(m_wheel, -0.2f, 1e-6f);
}
