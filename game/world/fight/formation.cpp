#include "game/world/fight/formation.h"

#include "platform/random.h"

#include <cmath>
#include <numbers>

namespace orvane {

// The points of a star are counted from another one than the places of a team.
int32_t GetCampPosIndex(CampFlag flag, uint16_t shHeroTeamIndex) {
  constexpr int32_t kFirst = 2;
  const int32_t points = flag;
  if ((flag != eCamp_FivePointedStar && flag != eCamp_Hexagram) || shHeroTeamIndex >= points) return 0;
  return (shHeroTeamIndex + kFirst) % points;
}

std::vector<Vector2> GenRandomPointInCircle(float fRadius, int32_t nCount) {
  std::vector<Vector2> points;
  for (int32_t i = 0; i < nCount; i++) {
    const float slice = 2 * std::numbers::pi_v<float> / static_cast<float>(nCount);
    const float distance = Random::Range(0.1f * fRadius, fRadius);
    const float angle = (static_cast<float>(i) + Random::Value()) * slice;
    points.push_back({distance * std::sin(angle), distance * std::cos(angle)});
  }
  return points;
}

} // namespace orvane
