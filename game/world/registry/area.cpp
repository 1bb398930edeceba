#include "game/world/registry/area.h"

#include "engine/core/math_ex.h"
#include "engine/world/a_star.h"
#include "game/world/registry/creature_registry.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// --- Shapes ---

Area Area::Circle(Vector3 center, float radius) {
  Area area;
  area.m_center = center;
  area.m_radius = radius;
  return area;
}

Area Area::Fan(const CBiology& from, float radius, float degrees, bool bBack) {
  Area area = Circle(from.GetPos(), radius);
  area.m_shape = IsFan;
  area.m_rotation = from.GetRotate();
  area.m_degrees = degrees;
  area.m_back = bBack;
  return area;
}

Area Area::Rectangle(Vector3 origin, Quaternion rotation, float halfWidth, float halfLength, float distance) {
  Area area = Circle(origin + rotation * Vector3{0, 0, 1} * distance, 0);
  area.m_shape = IsRectangle;
  const std::array<Vector3, 4> corners = {Vector3{-halfWidth, 0, halfLength}, Vector3{halfWidth, 0, halfLength},
                                          Vector3{halfWidth, 0, -halfLength}, Vector3{-halfWidth, 0, -halfLength}};
  for (size_t i = 0; i < corners.size(); i++) area.m_corners[i] = area.m_center + rotation * corners[i];
  return area;
}

Area Area::Rectangle(const CBiology& from, float halfWidth, float halfLength, float distance) {
  return Rectangle(from.GetPos(), from.GetRotate(), halfWidth, halfLength, distance);
}

std::optional<Area> Area::OfCast(int32_t castType, const CBiology& caster, float radius, float angle, float distance) {
  constexpr float kQuarter = 45, kHalf = 90; // so much do the "quarter" and the "half" circles cover
  switch (castType) {
  case casttype_AOEcircleself: return Circle(caster.GetPos(), radius);
  case casttype_AOEquartercirlcefrontage: return Fan(caster, radius, kQuarter);
  case casttype_AOEhalfcirclefrontage: return Fan(caster, radius, kHalf);
  case casttype_AOEquartercirlcebackage: return Fan(caster, radius, kQuarter, true);
  case casttype_AOEhalfcirclebackage: return Fan(caster, radius, kHalf, true);
  case casttype_AOErectself: return Rectangle(caster, radius, angle, 0);
  case casttype_AOErectfrontage: return Rectangle(caster, radius / 2, angle / 2, distance);
  default: return {};
  }
}

std::optional<Area> Area::OfAura(const CBiology& owner, float radius, float degrees, float width, float length,
                                 float distance) {
  if (radius > 0 && degrees > 0 && degrees < 360) return Fan(owner, radius, degrees);
  if (radius > 0) return Circle(owner.GetPos(), radius);
  if (width == 0 || length == 0) return {};
  return Rectangle(owner, width / 2, length / 2, distance);
}

bool Area::Contains(const CBiology& creature) const {
  const Vector3 place = creature.GetPos();
  const float reach = m_shape == IsCircle ? m_radius + creature.fInteractiveRadius : m_radius;
  if (m_shape == IsRectangle)
    return MathEx::InSide::InRect(place, m_corners[0], m_corners[1], m_corners[2], m_corners[3]);
  if (MathEx::SqrMagnitudeXZ(place, m_center) > reach * reach) return false;
  return m_shape == IsCircle || MathEx::InFanSector(m_center, m_rotation, m_radius, m_degrees, place, m_back);
}

// --- Who is there ---

static constexpr CreatureRegistry::Kind kFighters[] = {CreatureRegistry::Monsters, CreatureRegistry::Players};

void FindInArea(const Area& area, std::vector<CBiology*>& found) {
  for (CreatureRegistry::Kind kind : kFighters)
    CreatureRegistry::ForEach(kind, [&](CBiology& creature) {
      if (creature.CanBalance() && area.Contains(creature)) found.push_back(&creature);
    });
}

CBiology* FindNearestInArea(const Area& area, const CBiology& to) {
  CBiology* nearest = nullptr;
  float best = 999; // squared
  for (CreatureRegistry::Kind kind : kFighters)
    CreatureRegistry::ForEach(kind, [&](CBiology& creature) {
      const float distance = MathEx::SqrMagnitudeXZ(creature.GetPos(), to.GetPos());
      if (distance >= best || &creature == &to || !creature.CanBalance() || !area.Contains(creature)) return;
      best = distance;
      nearest = &creature;
    });
  return nearest;
}

CBiology* FindNearestMonster(Vector3 point, float sqrDistance) {
  CBiology* nearest = nullptr;
  CreatureRegistry::ForEach(CreatureRegistry::Monsters, [&](CBiology& creature) {
    const float distance = MathEx::SqrMagnitudeXZ(creature.GetPos(), point);
    if (distance >= sqrDistance || !creature.CanBalance()) return;
    sqrDistance = distance;
    nearest = &creature;
  });
  return nearest;
}

Vector2 RoomBeside(const CBiology& comer, Vector2 place, float apart) {
  constexpr float kRound = 6.28318f;
  const auto groundOf = [](const CBiology& creature) { return Vector2{creature.GetPos().x, creature.GetPos().z}; };
  std::vector<CBiology*> others;
  FindInArea(Area::Circle({place.x, 0, place.y}, 2 * apart), others);
  std::erase_if(others, [&](const CBiology* other) { return other == &comer || other->IsDied(); });
  const auto isFree = [&](Vector2 at) {
    return std::ranges::all_of(others,
                               [&](const CBiology* other) { return (groundOf(*other) - at).Length() > apart / 2; });
  };
  if (isFree(place)) return place;
  std::optional<Vector2> best;
  for (const CBiology* other : others)
    for (float turn = 0; turn < kRound; turn += kRound / 12) {
      const Vector2 at = groundOf(*other) + Vector2{std::cos(turn), std::sin(turn)} * apart;
      if (AStar::IsBlock(at) || !isFree(at)) continue;
      if (!best || (at - place).Length() < (*best - place).Length()) best = at;
    }
  return best.value_or(place);
}

} // namespace orvane
