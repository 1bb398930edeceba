// What the lower layers ask of the main screens. Until they are there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct ScreenSlots {
  static ScreenSlots& Get() { return SingleInstance<ScreenSlots>(); }

  std::function<void()> closeTransientWindows = [] {}; // all that a new login must not find open
  std::function<void()> markMiniMap = [] {};           // MiniMapLogic::InitWeightInfo
  std::function<void()> checkGuide = [] {};            // GuideData
  std::function<void()> choosePet = [] {};             // another one for the hero whose sheet is shown
  std::function<void()> readPurchaseInfo = [] {};      // Purchase: the receipts of earlier runs
};

} // namespace orvane
