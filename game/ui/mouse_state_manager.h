// Mouse buttons and the wheel with handlers. On a phone the first finger is the left button.
#pragma once
#include "engine/core/singleton.h"
#include "platform/math.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

enum eInputMouseState { eMS_None = 0, eMS_Hold = 1, eMS_Down = 2, eMS_Up = 3 };

class MouseState {
public:
  // The wheel counts towards the player.
  using OnMouse = std::function<void(const MouseState& state, Vector2 cursor, float zoom, const FrameTime& time)>;

  MouseState(bool bLeft, bool bRight, bool bZoom, eInputMouseState ms)
      : m_bRight(bRight), m_bLeft(bLeft), m_bZoom(bZoom), m_MS(ms) {}
  bool IsMouse(bool bZoom); // fires in this frame; bZoom: the wheel moved

  uint32_t m_uData = 0; // its handle
  std::string m_strDebug;
  bool m_bRight, m_bLeft; // the buttons that it watches
  bool m_bZoom;           // only looks in frames in which the wheel moved
  eInputMouseState m_MS;
  OnMouse m_EventInvoker;

private:
  bool CheckState(eInputMouseState ms);
  bool m_bDown = false; // one of its buttons is down
};

class MouseStateManager : public Singleton {
public:
  static MouseStateManager& GetInstance();

  MouseState& AutoRegMouseState(bool bLeft, bool bRight, bool bZoom, eInputMouseState eMsState,
                                MouseState::OnMouse ProcessFunction, std::string_view strDebug);
  void UnRegMouseState(uint32_t iHandle);
  void PassMouseMessage(bool bPass) { m_bPass = bPass; } // suspends all of them
  void SingletonBeforeUpdate(const FrameTime& time) override;
  void Destroy() { m_mapFunMouse.clear(); }

private:
  std::vector<std::shared_ptr<MouseState>> m_mapFunMouse; // in the order of their handles
  uint32_t ms_nAutoHandle = 0;                            // the last one given
  bool m_bPass = false;
};

} // namespace orvane
