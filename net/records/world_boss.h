// The world boss.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// Carries a player's results against the boss and the short form of a ranking entry, both with a
// fixed size on the wire.
struct ChallengeBossData {
  uint8_t byRewardIndex = 0;
  int64_t n64TotalHarm = 0;
  int32_t nWeeklyRanking = 0;
  uint8_t byClaimWeeklyRanking = 0;
  int32_t nSingleHarm = 0;
  WIRE(byRewardIndex, n64TotalHarm, nWeeklyRanking, byClaimWeeklyRanking, nSingleHarm)
};
// 1 + 8 + 4 + 1 + 4, without padding.
static_assert(WireSize<ChallengeBossData> == 18);

struct SChallengeBossSimplifyRankData {
  Utf8<33> charName;
  int64_t n64CharacterID = 0, n64Harm = 0;
  WIRE(charName, n64CharacterID, n64Harm)
};
// 33 bytes of name and two numbers of 8.
static_assert(WireSize<SChallengeBossSimplifyRankData> == 49);

} // namespace orvane
