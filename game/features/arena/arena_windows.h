// What the server's replies tell the window of the contested mines. It fills this in; until it is there, nothing
// happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <string>

namespace orvane {

struct ArenaWindows {
  static ArenaWindows& Get() { return SingleInstance<ArenaWindows>(); }

  std::function<void(int64_t mine)> showDefender = [](int64_t) {}; // WZ_Fight_ContendMinesLogic::ShowKDLockBattleInfo
  // The last fight there: ShowKDPlayerName and ShowKDName
  struct MinesFight {
    std::string opponent, mine;
  };
  std::function<MinesFight()> minesFight = [] { return MinesFight(); };
};

} // namespace orvane
