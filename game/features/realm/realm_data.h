// What the server keeps of the secret realm. All of it is empty while there is no hero.
#pragma once
#include "net/records/secret_realm.h"

namespace orvane {

struct MiJingData {
  static const SAncientSecretAreaData& GetAncientSecretAreaData(); // the run
  static const SecretAreaPassData& GetAreaPassData();
  static const SChessboard& GetChessboardData();
  static bool IsCloseTime(bool bDaily); // the realm is put in order: on Monday evenings, for battles every evening
};

} // namespace orvane
