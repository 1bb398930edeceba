// What the start and the states of the game ask of the windows. The manager of windows fills it in; until it is there,
// nothing is shown.
#pragma once
#include "platform/single_instance.h"

#include <functional>
#include <string>

namespace orvane {

enum class eGameState;

struct WindowSlots {
  static WindowSlots& Get() { return SingleInstance<WindowSlots>(); }

  std::function<void(eGameState)> show = [](eGameState) {}; // those of a state, in place of all others
  std::function<void()> update = [] {};                     // what they show has changed
  // On the loading window; false while there is none.
  std::function<bool(const std::string& text, float part)> showLoading = [](const std::string&, float) {
    return false;
  };
  std::function<bool()> needNoAge = [] { return false; }; // on a developer's desktop
};

} // namespace orvane
