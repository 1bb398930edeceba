// What a window hears reaches the game's input.
#include "platform/window_input.h"

#include "platform/input.h"
#include "platform/single_instance.h"

#include <SDL.h>
#include <gtest/gtest.h>

using namespace orvane;

namespace {

class WindowInputTest : public testing::Test {
protected:
  ~WindowInputTest() override { DestroySingleInstances(); }

  void Feed(const SDL_Event& event) { FeedInput(event, {200, 100}); }
  void FeedKey(SDL_Keycode code, bool down) {
    SDL_Event event{};
    event.type = down ? SDL_KEYDOWN : SDL_KEYUP;
    event.key.keysym.sym = code;
    Feed(event);
  }
  Input& m_input = Input::GetInstance();
};

} // namespace

TEST_F(WindowInputTest, KeysKeepTheirMeaning) {
  const struct {
    SDL_Keycode code;
    Key key;
  } cases[] = {{SDLK_a, Key::A},   {SDLK_z, Key::Z},     {SDLK_0, Key::Digit0},      {SDLK_9, Key::Digit9},
               {SDLK_F1, Key::F1}, {SDLK_F12, Key::F12}, {SDLK_RETURN, Key::Return}, {SDLK_RALT, Key::RightAlt}};
  for (const auto& c : cases) {
    FeedKey(c.code, true);
    m_input.StartFrame();
    EXPECT_TRUE(m_input.Pressed(c.key));
    FeedKey(c.code, false);
    m_input.StartFrame();
    EXPECT_TRUE(m_input.Released(c.key));
  }
  FeedKey(SDLK_PRINTSCREEN, true);
  m_input.StartFrame();
  EXPECT_FALSE(m_input.AnyHeld());
}

TEST_F(WindowInputTest, MouseFingersAndTextArrive) {
  SDL_Event event{};
  event.type = SDL_MOUSEBUTTONDOWN;
  event.button.button = SDL_BUTTON_RIGHT;
  event.button.x = 30;
  event.button.y = 40;
  Feed(event);
  event = {};
  event.type = SDL_MOUSEWHEEL;
  event.wheel.preciseY = -2;
  Feed(event);
  event = {};
  event.type = SDL_TEXTINPUT;
  SDL_strlcpy(event.text.text, "武", sizeof event.text.text);
  Feed(event);
  m_input.StartFrame();
  EXPECT_TRUE(m_input.Pressed(Key::MouseRight));
  EXPECT_EQ(m_input.Pointer(), (Vector2{30, 40}));
  EXPECT_EQ(m_input.Wheel(), -2);
  EXPECT_EQ(m_input.GetTyped().back().text, "武");

  event = {};
  event.type = SDL_FINGERDOWN;
  event.tfinger.fingerId = 7;
  event.tfinger.x = event.tfinger.y = 0.5f;
  Feed(event);
  m_input.StartFrame();
  ASSERT_EQ(m_input.Touches().size(), 1u);
  EXPECT_EQ(m_input.Touches()[0].position, (Vector2{100, 50}));

  event = {};
  event.type = SDL_WINDOWEVENT;
  event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
  Feed(event);
  m_input.StartFrame();
  EXPECT_FALSE(m_input.Held(Key::MouseRight));
  EXPECT_EQ(m_input.Touches()[0].phase, Touch::Ended);
}
