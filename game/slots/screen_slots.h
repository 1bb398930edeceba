// What the lower layers ask of the main screens. Until they are there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct ScreenSlots {
  static ScreenSlots& Get() { return SingleInstance<ScreenSlots>(); }

  std::function<void()> closeTransientWindows = [] {}; // all that a new login must not find open
  // The babel tower shows a lost fight itself, at once or after it was watched. False: it does not, or not yet.
  std::function<bool(bool skipped)> showTowerLoss = [](bool) { return false; };
  std::function<void()> showAutoPlayReward = [] {}; // WZ_AutoHangupLogic: one that waited for the battle's end
  std::function<void()> markMiniMap = [] {};        // MiniMapLogic::InitWeightInfo
  std::function<void()> showMapOfPlace = [] {};     // the small map or the big one, as the place has it
  std::function<void()> checkGuide = [] {};         // GuideData
  std::function<void(int32_t guide, int32_t step)> startGuide = [](int32_t, int32_t) {}; // likewise, for developers
  std::function<void()> refreshTreasureHunt = [] {}; // WZ_FuliLogic: asks the server when none is known
  std::function<void()> readPurchaseInfo = [] {};    // Purchase: the receipts of earlier runs
  // GeneralGetItemTipsBoxLogic: the popup of what was won
  std::function<void(int32_t item, int64_t count)> addGotItem = [](int32_t, int64_t) {};
};

} // namespace orvane
