// What the windows and the world ask of the battles. Until they are there, there is none.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct BattleSlots {
  static BattleSlots& Get() { return SingleInstance<BattleSlots>(); }

  // MainBattleData
  std::function<bool()> isFight = [] { return false; };
  std::function<bool()> isTowerFight = [] { return false; };
  std::function<bool()> isCoolingDown = [] { return false; }; // no other battle may be asked for yet
  std::function<void(bool waits)> setCoolDown = [](bool) {};
  std::function<void(int32_t levels)> setSpeed = [](int32_t) {};
  std::function<void()> chooseSpeed = [] {};      // the heroes have come: the best one that they have earned
  std::function<void()> hideResult = [] {};       // ResultRewardLogic::HideResult(false)
  std::function<void()> askOfflineReward = [] {}; // GameFightMgr: what the hero earned while his player was away

  // The creature that the hero has met and that the server was asked about, 0 for none: WZ_Fight_MonsterInfoLogic.
  std::function<uint64_t()> encounter = [] { return uint64_t{0}; };
  std::function<void(uint64_t creature)> setEncounter = [](uint64_t) {};

  std::function<void()> testFight = [] {}; // MainBattleData::TestShowFight
  std::function<void()> leave = [] {};     // whatever runs is over, for the world goes, or the player was cut off
};

} // namespace orvane
