// What the server's replies tell the window of the contested mines. It fills this in; until it is there, nothing
// happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct ArenaWindows {
  static ArenaWindows& Get() { return SingleInstance<ArenaWindows>(); }

  std::function<void(int64_t mine)> showDefender = [](int64_t) {}; // WZ_Fight_ContendMinesLogic::ShowKDLockBattleInfo
};

} // namespace orvane
