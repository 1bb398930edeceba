// What the windows ask of the battles. Until they are there, there is none.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct BattleSlots {
  static BattleSlots& Get() { return SingleInstance<BattleSlots>(); }

  std::function<bool()> isFight = [] { return false; }; // MainBattleData
  std::function<void()> askOfflineReward = [] {};       // GameFightMgr: what the hero earned while his player was away
};

} // namespace orvane
