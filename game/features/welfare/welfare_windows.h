// What the server's replies tell the welfare window and the page of gifts. Each fills in its own; until it is there,
// nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct WelfareWindows {
  static WelfareWindows& Get() { return SingleInstance<WelfareWindows>(); }

  // WZ_FuliLogic, which redraws only the page that is shown
  std::function<void()> tellTreasureHunt = [] {}; // Tell_XunBaoInfo
  std::function<void()> tellCalendar = [] {};     // Tell_MonthlyCalendarInfo
  std::function<void()> tellDailyTasks = [] {};   // Refresh_RiChange

  // DyRuKouLogic: the page of the shortcut, or that of the entrance
  std::function<void(bool shortcut)> showGiftPage = [](bool) {};
  std::function<void()> hideGiftPage = [] {};
};

} // namespace orvane
