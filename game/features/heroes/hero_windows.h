// What the server's replies about heroes tell the windows. Each fills in its own; until it is there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>
#include <span>

namespace orvane {

struct SCharItem;

struct HeroWindows {
  static HeroWindows& Get() { return SingleInstance<HeroWindows>(); }

  std::function<void()> heroCame = [] {};  // WZ_Profile_AttributeLogic: points that were being spent are settled
  std::function<void()> elixirUse = [] {}; // WZ_Profile_DanYaoLogic: a hero has taken something
  std::function<void()> practised = [] {}; // WZ_Profile_VeinAcupointLogic: an acupoint was reached
  std::function<void()> newRecruits = [] {}; // WZ_Home_RecruitHeroLogic: others hang on the notice board
  std::function<void(std::span<const SCharItem> pieces)> forged = [](auto) {}; // the smithy: what a job made
  std::function<void()> smelted = [] {};                                       // WZ_Home_SmeltLogic: it is gone
};

} // namespace orvane
