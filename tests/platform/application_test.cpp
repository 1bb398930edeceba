// The program's loop: the order of a frame, what the face reports, and a clean end.
#include "platform/application.h"

#include "platform/clock.h"
#include "platform/device.h"
#include "platform/face.h"
#include "platform/files.h"
#include "platform/input.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "tests/support/temp_folders.h"

#include <algorithm>
#include <csignal>
#include <filesystem>
#include <gtest/gtest.h>

using namespace orvane;

namespace {

using Calls = std::vector<std::string>;
Calls s_calls;

struct Manager {
  ~Manager() { s_calls.push_back("manager ends"); }
};

class Game : public Component {
public:
  std::function<void()> m_onFrame;

private:
  void OnCreated() override {
    SetSteps(FrameStep);
    SingleInstance<Manager>();
    s_calls.push_back("created");
  }
  void OnStarted() override { s_calls.push_back("started"); }
  void OnFrame() override {
    s_calls.push_back("frame " + std::to_string(Clock::GetInstance().Frame()));
    if (m_onFrame) m_onFrame();
  }
  void OnPause(bool paused) override { s_calls.push_back(paused ? "paused" : "resumed"); }
  void OnFocus(bool focused) override { s_calls.push_back(focused ? "focused" : "unfocused"); }
  void OnQuit() override { s_calls.push_back("quit"); }
  void OnDestroyed() override { s_calls.push_back("destroyed"); }
};

// Answers one state after the other, then asks to quit.
class ScriptedFace : public Face {
public:
  std::vector<State> m_states;
  size_t m_next = 0;

  State Poll() override {
    s_calls.push_back("poll");
    Input::GetInstance().FeedKey(Key::A, true);
    return m_next < m_states.size() ? m_states[m_next++] : State{.quitAsked = true};
  }
  Vector2 Size() const override { return {100, 100}; }
  void Draw(const DrawList& list) override { s_calls.push_back("draw " + std::to_string(list.size())); }
  Picture Capture(const DrawList&, int, int) override { return {}; }
};

class ApplicationTest : public testing::Test {
protected:
  ApplicationTest() {
    s_calls.clear();
    m_application.m_addFirstBehaviour = [this](SceneObject& object) {
      object.AddComponent<Game>()->m_onFrame = m_onFrame;
    };
  }
  TempFolders m_folders;
  Application m_application;
  std::function<void()> m_onFrame;
};

} // namespace

TEST_F(ApplicationTest, StepsFramesInOrderAndEndsCleanly) {
  m_application.m_input = [](Vector2) {
    s_calls.push_back(Input::GetInstance().Pressed(Key::A) ? "input pressed" : "input");
  };
  m_application.m_draw = [](DrawList& list) { list.push_back({}); };
  ScriptedFace face;
  face.m_states = {{}, {.focused = false, .paused = true}};
  EXPECT_EQ(m_application.Run({}, face), 0);
  const Calls first{"created", "poll", "input pressed", "started", "frame 0", "draw 1"};
  const Calls second{"poll", "unfocused", "paused", "input", "frame 1", "draw 1"};
  const Calls last{"poll", "focused", "resumed", "input", "frame 2", "draw 1", "quit", "destroyed", "manager ends"};
  Calls expected;
  for (const Calls& frame : {first, second, last}) expected.insert(expected.end(), frame.begin(), frame.end());
  EXPECT_EQ(s_calls, expected);
}

TEST_F(ApplicationTest, EndsWhenItWasToldTo) {
  struct Case {
    const char* name;
    ApplicationOptions options;
    std::function<void()> onFrame;
    int frames;
  };
  const Case cases[] = {
      {"frames", {.headless = true, .frames = 3}, {}, 3},
      {"seconds", {.headless = true, .seconds = 0.1}, {}, 6},
      {"interrupt", {.headless = true}, [] { std::raise(SIGINT); }, 1},
      {"request", {.headless = true}, [] { Device::GetInstance().RequestQuit(); }, 1},
      {"terminate", {.headless = true}, [] { std::raise(SIGTERM); }, 1},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    s_calls.clear();
    m_onFrame = c.onFrame;
    EXPECT_EQ(m_application.Run(c.options), 0);
    const auto frames = std::count_if(s_calls.begin(), s_calls.end(), [](auto& call) { return call.starts_with("f"); });
    EXPECT_NEAR(static_cast<int>(frames), c.frames, c.options.seconds > 0 ? 3 : 0);
    EXPECT_EQ(s_calls.back(), "manager ends");
  }
}

TEST_F(ApplicationTest, OutlivesItsTerminalWhenStartedSo) {
  std::signal(SIGHUP, SIG_IGN); // what nohup does
  m_onFrame = [] { std::raise(SIGHUP); };
  m_application.Run({.headless = true, .frames = 3});
  EXPECT_EQ(std::ranges::count(s_calls, "frame 2"), 1);
  EXPECT_EQ(std::signal(SIGHUP, SIG_DFL), SIG_IGN);
}

TEST_F(ApplicationTest, TheLastFrameCanBecomeAPicture) {
  const std::string path = TemporaryFolder().Path("picture.png");
  EXPECT_EQ(m_application.Run({.headless = true, .frames = 1, .screenshot = path}), 0);
  EXPECT_GT(std::filesystem::file_size(path), 0u);
  EXPECT_EQ(m_application.Run({.headless = true, .frames = 1, .screenshot = "/nowhere/picture.png"}), 1);
}

TEST(ApplicationOptions, ReadsTheCommandLine) {
  const auto read = [](std::vector<const char*> words, ApplicationOptions& options) {
    words.insert(words.begin(), "client");
    return ReadOptions(static_cast<int>(words.size()), words.data(), options);
  };
  ApplicationOptions options;
  EXPECT_EQ(
      read({"--headless", "--seconds", "1.5", "--frames", "20", "--size", "800x600", "--screenshot", "a.png"}, options),
      "");
  EXPECT_TRUE(options.headless);
  EXPECT_EQ(options.seconds, 1.5);
  EXPECT_EQ(options.frames, 20);
  EXPECT_EQ(options.width, 800);
  EXPECT_EQ(options.height, 600);
  EXPECT_EQ(options.screenshot, "a.png");
  for (const std::vector<const char*>& wrong : std::vector<std::vector<const char*>>{{"--fast"},
                                                                                     {"--seconds"},
                                                                                     {"--seconds", "x"},
                                                                                     {"--frames", "0"},
                                                                                     {"--frames", "3x"},
                                                                                     {"--size", "800"},
                                                                                     {"--size", "0x600"},
                                                                                     {"--size", "99999x9"}})
    EXPECT_NE(read(wrong, options), "") << wrong.back();
}
