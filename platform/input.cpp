// Turns what happened between two frames into the state of the next one.
#include "platform/input.h"

#include "platform/single_instance.h"

#include <algorithm>
#include <utility>

namespace orvane {

Input& Input::GetInstance() { return SingleInstance<Input>(); }

bool Input::AnyHeld() const {
  return std::any_of(std::begin(m_keys), std::end(m_keys), [](const KeyState& key) { return key.held; });
}

void Input::FeedKey(Key key, bool down) {
  KeyState& state = m_keys[static_cast<size_t>(key)];
  if (!down && !state.fedDown) return;
  m_keyEvents.push_back({key, down, down && state.fedDown, m_nextPointer});
  state.fedDown = down;
  if (down) m_nextTyped.push_back({key, {}}); // typing never waits, or the order of keys and texts would be lost
}

void Input::FeedTouch(int32_t finger, bool down, Vector2 position) {
  const auto found = std::find(m_fingers.begin(), m_fingers.end(), finger);
  const bool isNew = found == m_fingers.end();
  if (isNew && !down) return;
  m_touchEvents.push_back({finger, down, position});
  const bool isFirst = isNew ? m_fingers.empty() : found == m_fingers.begin();
  if (isFirst) {
    FeedPointer(position);
    if (isNew || !down) FeedKey(Key::MouseLeft, down);
  }
  if (isNew) m_fingers.push_back(finger);
  if (!down) std::erase(m_fingers, finger);
}

void Input::ReleaseAll() {
  for (size_t i = 0; i < std::size(m_keys); i++) FeedKey(static_cast<Key>(i), false);
  while (!m_fingers.empty()) {
    const int32_t finger = m_fingers.back();
    const auto touch =
        std::find_if(m_touches.begin(), m_touches.end(), [&](const Touch& t) { return t.finger == finger; });
    FeedTouch(finger, false, touch == m_touches.end() ? m_nextPointer : touch->position);
  }
}

// Applies the events in order, and keeps those that have to wait for a later frame, with all that follow them for the
// same key or finger.
template <class Event, class Id, class Taker>
static void TakeEvents(std::vector<Event>& events, Id Event::*id, Taker take) {
  std::vector<Event> waiting;
  for (const Event& event : events) {
    const bool blocked =
        std::any_of(waiting.begin(), waiting.end(), [&](const Event& other) { return other.*id == event.*id; });
    if (blocked || !take(event)) waiting.push_back(event);
  }
  events = std::move(waiting);
}

// False when the key has changed in this frame already.
bool Input::Apply(const KeyEvent& event) {
  KeyState& state = m_keys[static_cast<size_t>(event.key)];
  if (!event.repeated) {
    if (state.pressed || state.released) return false;
    state.held = state.pressed = event.down;
    state.released = !event.down;
  }
  return true;
}

bool Input::Apply(const TouchEvent& event) {
  const auto touch = std::find_if(m_touches.begin(), m_touches.end(),
                                  [&](const Touch& other) { return other.finger == event.finger; });
  if (touch == m_touches.end()) {
    m_touches.push_back({event.finger, Touch::Began, event.position, {}});
    return true;
  }
  if (touch->phase == Touch::Ended || (touch->phase == Touch::Began && !event.down)) return false;
  touch->move = touch->move + (event.position - touch->position);
  touch->position = event.position;
  if (touch->phase != Touch::Began) touch->phase = event.down ? Touch::Moved : Touch::Ended;
  return true;
}

static bool IsButton(Key key) { return key == Key::MouseLeft || key == Key::MouseRight || key == Key::MouseMiddle; }

void Input::StartFrame() {
  for (KeyState& key : m_keys) key.pressed = key.released = false;
  Vector2 pointer = m_nextPointer;
  TakeEvents(m_keyEvents, &KeyEvent::key, [&](const KeyEvent& event) {
    if (!Apply(event)) return false;
    if (IsButton(event.key)) pointer = event.pointer; // a click counts where it was made, however late the frame
    return true;
  });

  std::erase_if(m_touches, [](const Touch& touch) { return touch.phase == Touch::Ended; });
  for (Touch& touch : m_touches) {
    touch.phase = Touch::Resting;
    touch.move = {};
  }
  TakeEvents(m_touchEvents, &TouchEvent::finger, [this](const TouchEvent& event) { return Apply(event); });

  m_pointerMove = pointer - std::exchange(m_pointer, pointer);
  m_wheel = std::exchange(m_nextWheel, 0.0f);
  m_typed = std::exchange(m_nextTyped, {});
}

} // namespace orvane
