// What the server's replies tell WZ_GameMain_WeaponLogic. It fills these in; until it is there, nothing happens.
#pragma once
#include "net/records/battle.h"
#include "platform/single_instance.h"

#include <functional>
#include <span>

namespace orvane {

struct WeaponWindows {
  static WeaponWindows& Get() { return SingleInstance<WeaponWindows>(); }

  std::function<void(int32_t type, int32_t weapon)> showEffect = [](int32_t, int32_t) {}; // of enumWeaponTemplateType
  std::function<void(std::span<const SRewardItemsData> rewards)> showForged = [](std::span<const SRewardItemsData>) {};
};

} // namespace orvane
