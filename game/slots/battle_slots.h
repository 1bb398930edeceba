// What the windows and the world ask of the battles. Until they are there, there is none.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

enum class BattleMode;

struct BattleSlots {
  static BattleSlots& Get() { return SingleInstance<BattleSlots>(); }

  // MainBattleData
  std::function<void(BattleMode mode)> asked = [](BattleMode) {}; // see AskForBattle in battle_mode.h
  std::function<bool()> isFight = [] { return false; };
  std::function<bool()> isDue = [] { return false; }; // he fights or has asked for it; another one would cut it off
  std::function<bool()> isTowerFight = [] { return false; };  // of the climbing tower
  std::function<bool()> isCoolingDown = [] { return false; }; // no other battle may be asked for yet
  std::function<void(bool waits)> setCoolDown = [](bool) {};
  std::function<void()> hideResult = [] {}; // it is over, or there is none after all: back to where it began
  std::function<void()> interrupt = [] {};  // the hero goes to another map
  std::function<void()> leave = [] {};      // whatever runs is over, for the world goes, or the player was cut off
  std::function<void()> testFight = [] {};

  std::function<void(int32_t levels)> setSpeed = [](int32_t) {};
  std::function<void()> chooseSpeed = [] {};      // the heroes have come: the best one that they have earned
  std::function<void()> askOfflineReward = [] {}; // GameFightMgr: what the hero earned while his player was away
};

} // namespace orvane
