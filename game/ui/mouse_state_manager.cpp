// Which mouse states fire in a frame.
#include "game/ui/mouse_state_manager.h"

#include "platform/input.h"
#include "platform/single_instance.h"

namespace orvane {

MouseStateManager& MouseStateManager::GetInstance() { return SingleInstance<MouseStateManager>(); }

// Without wheel movement a state with m_bZoom skips CheckState altogether, so its m_bDown stays as
// it was.
bool MouseState::IsMouse(bool bZoom) { return (bZoom || !m_bZoom) && CheckState(m_MS); }

bool MouseState::CheckState(eInputMouseState ms) {
  const Input& input = Input::GetInstance();
  const bool held = (m_bLeft && input.Held(Key::MouseLeft)) || (m_bRight && input.Held(Key::MouseRight));
  const bool released = (m_bLeft && input.Released(Key::MouseLeft)) || (m_bRight && input.Released(Key::MouseRight));
  // The first frame seen held sets m_bDown and can only fire eMS_Down. Held in frames 1 to 3 and
  // released in 4, Down fires in 1, Hold in 2 and 3, Up in 4.
  if (!m_bDown) {
    m_bDown = held;
    return held && ms == eMS_Down;
  }
  if (held && ms == eMS_Hold) return true;
  if (released) m_bDown = false;
  return released && ms == eMS_Up;
}

MouseState& MouseStateManager::AutoRegMouseState(bool bLeft, bool bRight, bool bZoom, eInputMouseState eMsState,
                                                 MouseState::OnMouse ProcessFunction, std::string_view strDebug) {
  auto state = std::make_shared<MouseState>(bLeft, bRight, bZoom, eMsState);
  // Counting up before use makes the first handle 1, so it differs from the 0 that a fresh
  // MouseState carries.
  state->m_uData = ++ms_nAutoHandle;
  state->m_EventInvoker = std::move(ProcessFunction);
  state->m_strDebug = strDebug;
  m_mapFunMouse.push_back(state);
  return *state;
}

// An unknown handle removes nothing. A state that a handler removes can still fire in the same
// frame, because the update loops over a copy that shares it.
void MouseStateManager::UnRegMouseState(uint32_t iHandle) {
  std::erase_if(m_mapFunMouse, [&](const auto& state) { return state->m_uData == iHandle; });
}

void MouseStateManager::SingletonBeforeUpdate(const FrameTime& time) {
  if (m_bPass) return;
  const Input& input = Input::GetInstance();
  const float axis = input.WheelAxis();
  // A handler may add and remove others: those that were added wait for the next frame.
  for (const auto& state : std::vector(m_mapFunMouse))
    if (state->IsMouse(axis != 0) && state->m_EventInvoker) state->m_EventInvoker(*state, input.Pointer(), -axis, time);
}

} // namespace orvane
