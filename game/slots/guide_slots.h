// What windows ask of the guide that takes a new player by the hand. Until it is there, nobody is guided.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

enum eAllUIs : int;

struct GuideSlots {
  static GuideSlots& Get() { return SingleInstance<GuideSlots>(); }

  std::function<bool(eAllUIs window)> isGuiding = [](eAllUIs) { return false; };
  std::function<bool(eAllUIs window)> goesOn = [](eAllUIs) { return false; }; // in this window, which then stays open
};

} // namespace orvane
