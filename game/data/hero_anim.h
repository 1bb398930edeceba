// The end of the hero's walk over the world map: the animation of his marker calls it when it is there.
#pragma once
#include "platform/component.h"

namespace orvane {

class HeroAnim : public Component {
public:
  static inline void (*s_movePosCallBack)() = nullptr; // the fight tab's; null while there is no such tab

  void MoveToTargetCity() {
    if (s_movePosCallBack) s_movePosCallBack();
  }
};

} // namespace orvane
