// The input of the world: hot keys and mouse states, looked at once a frame before the world reacts.
#pragma once
#include "engine/core/singleton.h"

namespace orvane {

class InputMgr {
public:
  enum eUIFocusType { eUIFocusType_Lost = 0, eUIFocusType_NormalFocus = 1, eUIFocusType_Inputing = 2 };

  static bool Update(const FrameTime& time);
  static bool IsMobile() { return true; }
  static eUIFocusType GetUIFocusType() { return eUIFocusType_Lost; }
};

} // namespace orvane
