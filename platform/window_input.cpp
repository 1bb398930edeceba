// What SDL tells a window about keys, mouse and fingers.
#include "platform/window_input.h"

#include "platform/input.h"

#include <SDL.h>

namespace orvane {

// Letters, digits and F1 to F12 follow each other in both lists and are not in here.
static const struct {
  SDL_Keycode code;
  Key key;
} kKeys[] = {
    {SDLK_RETURN, Key::Return},
    {SDLK_KP_ENTER, Key::Return},
    {SDLK_TAB, Key::Tab},
    {SDLK_SPACE, Key::Space},
    {SDLK_ESCAPE, Key::Escape},
    {SDLK_BACKQUOTE, Key::BackQuote},
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE, Key::Delete},
    {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_LSHIFT, Key::LeftShift},
    {SDLK_RSHIFT, Key::RightShift},
    {SDLK_LCTRL, Key::LeftControl},
    {SDLK_RCTRL, Key::RightControl},
    {SDLK_LALT, Key::LeftAlt},
    {SDLK_RALT, Key::RightAlt},
};

static Key KeyAt(Key first, int steps) { return static_cast<Key>(static_cast<int>(first) + steps); }

static Key KeyOf(SDL_Keycode code) {
  if (code >= SDLK_a && code <= SDLK_z) return KeyAt(Key::A, code - SDLK_a);
  if (code >= SDLK_0 && code <= SDLK_9) return KeyAt(Key::Digit0, code - SDLK_0);
  if (code >= SDLK_F1 && code <= SDLK_F12) return KeyAt(Key::F1, code - SDLK_F1);
  for (const auto& entry : kKeys)
    if (entry.code == code) return entry.key;
  return Key::None;
}

static Key ButtonOf(Uint8 button) {
  switch (button) {
  case SDL_BUTTON_LEFT: return Key::MouseLeft;
  case SDL_BUTTON_RIGHT: return Key::MouseRight;
  case SDL_BUTTON_MIDDLE: return Key::MouseMiddle;
  }
  return Key::None;
}

static void FeedKnown(Key key, bool down) {
  if (key != Key::None) Input::GetInstance().FeedKey(key, down);
}

void FeedInput(const SDL_Event& event, Vector2 screen) {
  Input& input = Input::GetInstance();
  const auto place = [](int x, int y) { return Vector2{static_cast<float>(x), static_cast<float>(y)}; };
  switch (event.type) {
  case SDL_KEYDOWN:
  case SDL_KEYUP: FeedKnown(KeyOf(event.key.keysym.sym), event.type == SDL_KEYDOWN); break;
  case SDL_TEXTINPUT: input.FeedText(event.text.text); break;
  case SDL_MOUSEMOTION: input.FeedPointer(place(event.motion.x, event.motion.y)); break;
  case SDL_MOUSEBUTTONDOWN:
  case SDL_MOUSEBUTTONUP:
    input.FeedPointer(place(event.button.x, event.button.y));
    FeedKnown(ButtonOf(event.button.button), event.type == SDL_MOUSEBUTTONDOWN);
    break;
  case SDL_MOUSEWHEEL: input.FeedWheel(event.wheel.preciseY); break;
  case SDL_FINGERDOWN:
  case SDL_FINGERMOTION:
  case SDL_FINGERUP:
    input.FeedTouch(static_cast<int32_t>(event.tfinger.fingerId), event.type != SDL_FINGERUP,
                    {event.tfinger.x * screen.x, event.tfinger.y * screen.y});
    break;
  case SDL_WINDOWEVENT:
    if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input.ReleaseAll();
    break;
  }
}

} // namespace orvane
