// The packed counters of a map's fights.
#include "net/records/battle.h"

namespace orvane {

// Splits a packed 64-bit count into a 32-bit total and two signed 16-bit boss counters:
// 0x0000000500020001 gives 5, 2 and 1.
static void Unpack(int64_t packed, int32_t& all, int32_t& boss, int32_t& eliteBoss) {
  all = static_cast<int32_t>(packed >> 32);
  boss = static_cast<int16_t>(packed >> 16);
  eliteBoss = static_cast<int16_t>(packed);
}

void SMapLevelsData::ParseData() {
  Unpack(n64AllCnt, nFightCnt, nFightBossCnt, nFightEBossCnt);
  Unpack(n64WinCnt, nWinCnt, nBossWinCnt, nEBossWinCnt);
}

void SMapLevelsData::Set(const SMapLevelsData& other) {
  *this = other;
  // Derives the counters anew, in case other was never parsed.
  ParseData();
}

} // namespace orvane
