// Monsters that another one calls appear around the hero.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

enum eSummonPlace : int32_t {
  eSummon_Anywhere,    // within the radius
  eSummon_RingInwards, // around him, looking at him
  eSummon_Ring,        // looking where he looks
  eSummon_Ahead,       // at the radius before him, looking at him; every second one stands farther to his left
  eSummon_Behind       // looking where he looks
};

struct SummonPlace {
  Vector2 point; // x and z
  float angle = 0;
};
SummonPlace CalcNewPosAndRotate(Vector3 hero, Quaternion look, int32_t index, int32_t count, float radius,
                                int32_t place);

// Only where the client leads the monsters.
void SummonMonster(int32_t monsterId, int32_t count, float radius, int32_t place);

} // namespace orvane
