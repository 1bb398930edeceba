// What the server's replies tell the windows of the tower. Each fills in its own; until it is there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct TowerWindows {
  static TowerWindows& Get() { return SingleInstance<TowerWindows>(); }

  std::function<void()> recalculateProgress = [] {}; // the fight tab: which floors are passed
  std::function<void()> showResult = [] {};          // WZ_Fight_BabelTower_ResultLogic: what the climb has won

  // WZ_AutoHangupLogic. During a battle the reward waits for its end.
  std::function<void()> refreshAutoHangup = [] {}, showAutoHangupReward = [] {};
};

} // namespace orvane
