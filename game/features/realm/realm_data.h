// What the server keeps of the secret realm and of the treasures that are won there. All of it is empty while there is
// no hero.
#pragma once
#include "net/records/secret_realm.h"

#include <vector>

namespace orvane {

class CHero;

struct MiJingData {
  static const SAncientSecretAreaData& GetAncientSecretAreaData(); // the run
  static const SecretAreaPassData& GetAreaPassData();
  static const SChessboard& GetChessboardData();
  static bool IsCloseTime(bool bDaily); // the realm is put in order: on Monday evenings, for battles every evening

  static const TreasureData& GetTreasureData();
  static SingleTreasureInfo GetSinglTreasureByIndex(int32_t nID); // empty for a wrong one
  static std::vector<int32_t> GetTreasureAddProID();              // those that strengthen somebody
  // What they add to a hero's aptitude for a school of fighting. Only the line-up has it.
  static float GetTreasureAddFlair(const CHero& hero, int32_t nSchool);
};

} // namespace orvane
