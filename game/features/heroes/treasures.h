// The player's treasures, and how they strengthen his heroes. There are none while there is no hero.
#pragma once
#include "net/records/secret_realm.h"

#include <cstdint>
#include <vector>

namespace orvane {

class CHero;

struct Treasures {
  static const TreasureData& GetTreasureData();
  static SingleTreasureInfo GetSinglTreasureByIndex(int32_t nID); // empty for a wrong one
  static std::vector<int32_t> GetTreasureAddProID();              // those that strengthen somebody
  // What they add to a hero's aptitude for a school of fighting. Only the line-up has it.
  static float GetTreasureAddFlair(const CHero& hero, int32_t nSchool);
};

} // namespace orvane
