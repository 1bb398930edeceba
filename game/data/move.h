// A swipe over the character-creation screen, which turns its page.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

class Move : public Component {
public:
  // The creation window's, which ignores it while hidden. Null while there is no such window.
  static inline void (*s_changePage)(bool left) = nullptr;

  void OnDrag(Vector2 delta); // the first step of a touch says where it goes
  void OnPress(bool down);    // at the end of the touch the page turns

private:
  bool isTouch = false, isRight = false, isLeft = false, isUp = false, isDown = false;
};

} // namespace orvane
