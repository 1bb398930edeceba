// Places for several at once.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <vector>

namespace orvane {

enum CampFlag : int32_t { eCamp_FivePointedStar = 5, eCamp_Hexagram };

int32_t GetCampPosIndex(CampFlag flag, uint16_t shHeroTeamIndex); // where a member of the team stands in such a star

// Around (0, 0), one in each slice of the disc and none close to its middle.
std::vector<Vector2> GenRandomPointInCircle(float fRadius, int32_t nCount);

} // namespace orvane
