// Which cities of the world are open to the hero, and in which one he stays: its idle rewards are his.
#pragma once
#include <cstdint>

namespace orvane {

struct CWorldMapCfgPair;

struct HeroCities {
  static int32_t GetCurBattleMapID();
  static int32_t GetHangMapID(); // where he stays; 0 without a hero
  // Until a quest has come so far. An unknown city is locked.
  static bool IsLockCity(const CWorldMapCfgPair* city);
  static bool IsLockCityByID(int32_t nCityID);
};

} // namespace orvane
