// Keys, mouse and touches as the game sees them: they change once a frame. A face, or a test, tells what happened.
//
// Places are pixels from the screen's upper left corner, y down.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// clang-format off
enum class Key : uint8_t {
  None,
  A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
  F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
  Return, Tab, Space, Escape, BackQuote, Backspace, Delete, Left, Right, Up, Down, Home, End,
  LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
  MouseLeft, MouseRight, MouseMiddle,
  Count
};
// clang-format on

struct Touch {
  enum Phase { Began, Moved, Resting, Ended };
  int32_t finger = 0;
  Phase phase = Began;
  Vector2 position, move; // move: since the last frame
};

// What the player typed: a text in UTF-8, or a key that was pressed or repeated while held.
struct Typed {
  Key key = Key::None;
  std::string text;
  bool operator==(const Typed&) const = default;
};

class Input {
public:
  static Input& GetInstance();

  // A press shows as held for one frame at least, however short it was.
  bool Held(Key key) const { return State(key).held; }
  bool Pressed(Key key) const { return State(key).pressed; }   // went down in this frame
  bool Released(Key key) const { return State(key).released; } // went up in this frame
  bool AnyHeld() const;

  Vector2 Pointer() const { return m_pointer; }
  Vector2 PointerMove() const { return m_pointerMove; }
  float Wheel() const { return m_wheel; }                         // notches in this frame, away from the player
  float WheelAxis() const { return m_wheel * 0.1f; }              // in the measure of the game's own formulas
  const std::vector<Touch>& Touches() const { return m_touches; } // those that ended in this frame too

  const std::vector<Typed>& GetTyped() const { return m_typed; } // in this frame, in order

  // What happened, at any time; the next frame shows it. The first finger on the screen is the pointer and its left
  // button as well.
  void FeedKey(Key key, bool down); // down again while held: a repetition
  void FeedPointer(Vector2 position) { m_nextPointer = position; }
  void FeedWheel(float notches) { m_nextWheel += notches; }
  void FeedTouch(int32_t finger, bool down, Vector2 position); // down again: the finger moved
  void FeedText(std::string_view text) { m_nextTyped.push_back({Key::None, std::string(text)}); }
  void ReleaseAll(); // the client lost the keyboard, and will not hear of releases

  void StartFrame();

private:
  struct KeyState {
    bool held = false, pressed = false, released = false;
    bool fedDown = false;
  };
  struct KeyEvent {
    Key key;
    bool down, repeated;
    Vector2 pointer; // where it was then
  };
  struct TouchEvent {
    int32_t finger;
    bool down;
    Vector2 position;
  };
  const KeyState& State(Key key) const { return m_keys[static_cast<size_t>(key)]; }
  bool Apply(const KeyEvent& event);
  bool Apply(const TouchEvent& event);

  KeyState m_keys[static_cast<size_t>(Key::Count)];
  std::vector<Touch> m_touches;
  std::vector<Typed> m_typed;
  Vector2 m_pointer, m_pointerMove;
  float m_wheel = 0;

  std::vector<KeyEvent> m_keyEvents; // still to be shown
  std::vector<TouchEvent> m_touchEvents;
  std::vector<int32_t> m_fingers; // down, as far as was told
  Vector2 m_nextPointer;
  float m_nextWheel = 0;
  std::vector<Typed> m_nextTyped;
};

} // namespace orvane
