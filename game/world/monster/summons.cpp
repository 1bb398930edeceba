#include "game/world/monster/summons.h"

#include "engine/core/math_ex.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/biologies.h"
#include "platform/random.h"

namespace orvane {

static Vector3 Ahead(Quaternion look) { return look * Vector3{0, 0, 1}; }

SummonPlace CalcNewPosAndRotate(Vector3 hero, Quaternion look, int32_t index, int32_t count, float radius,
                                int32_t place) {
  const Vector3 turn = look.Euler();
  const auto turned = [&](float degrees) { return Quaternion::FromEuler({turn.x, turn.y + degrees, turn.z}); };
  const auto at = [&](Vector3 way) { return Vector2{hero.x + way.x, hero.z + way.z}; };
  const float step = count ? static_cast<float>(index * (360 / count)) : 0;
  const float aside = count && index % 2 == 0 ? radius / static_cast<float>(count) * static_cast<float>(index / 2) : 0;
  const Vector3 left = look * Vector3{-1, 0, 0} * aside;
  SummonPlace result;
  switch (place) {
  case eSummon_Anywhere:
    result.angle = static_cast<float>(Random::Range(0, 360));
    result.point = at(Ahead(turned(result.angle)) * Random::Range(0.f, radius));
    return result;
  case eSummon_RingInwards:
  case eSummon_Ring: result.point = at(Ahead(turned(step)) * radius); break;
  case eSummon_Ahead: result.point = at(Ahead(look) * radius + left); break;
  case eSummon_Behind: result.point = at(Ahead(look) * -radius + left); break;
  default: return result;
  }
  const bool looksAtHim = place == eSummon_RingInwards || place == eSummon_Ahead;
  result.angle = looksAtHim ? MathEx::CalDirection(hero.x, hero.z, result.point.x, result.point.y).Euler().y : turn.y;
  return result;
}

void SummonMonster(int32_t monsterId, int32_t count, float radius, int32_t place) {
  const HeroBody* hero = HeroBody::Get();
  if (!hero || !monsterId || radius < 0) return;
  const Vector3 here = hero->GetPos();
  const Quaternion look = hero->GetRotate();
  for (int32_t index = 1; index <= count; index++) {
    const SummonPlace where = CalcNewPosAndRotate(here, look, index, count, radius, place);
    CreateMonster(monsterId, where.point, where.angle);
  }
}

} // namespace orvane
