// The floor of the tower that the hero is on: how much of it he has cleared, and the ways out.
#pragma once
#include <cstdint>

namespace orvane {

struct TowerFloor {
  // How much of the floor is cleared, 0 to 1. What counts more weighs more.
  static float CalcBabelTowerCurProbeRate(int32_t nFloor);
  static bool CalcBabelTowerIsPassedFloor(int32_t nFloor); // enough of it for the next one
  static bool IsBabelTowerEnoughExitItemCount();

  // Out of the tower, as far as the climb has come. Before its end that takes items, or a floor that is passed; the
  // player is told what is missing.
  static void RequestEscapeBabelTower(bool bUseItem);
  static inline bool IsEscapeBabelByUseItemManual = false; // how he asked to leave last
};

} // namespace orvane
