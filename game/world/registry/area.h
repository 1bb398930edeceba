// Areas of the ground, and who stands in them. Creatures that cannot be fought are never found.
//
//   std::vector<CBiology*> struck;
//   FindInArea(Area::Fan(caster, 8, 90), struck);
#pragma once
#include "platform/math.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace orvane {

class CBiology;

// What a skill strikes. The others choose their targets by themselves.
enum enumCastType : int32_t {
  casttype_AOEcircleself = 3,
  casttype_AOEquartercirlcefrontage,
  casttype_AOEhalfcirclefrontage,
  casttype_AOEquartercirlcebackage,
  casttype_AOEhalfcirclebackage,
  casttype_AOErectself = 9,
  casttype_AOErectfrontage,
};

class Area {
public:
  static Area Circle(Vector3 center, float radius); // whose body reaches into it is in it
  // Around where a creature looks, in degrees; with bBack from there to its right.
  static Area Fan(const CBiology& from, float radius, float degrees, bool bBack = false);
  // In front of a point that looks somewhere, its middle so far away.
  static Area Rectangle(Vector3 origin, Quaternion rotation, float halfWidth, float halfLength, float distance);
  static Area Rectangle(const CBiology& from, float halfWidth, float halfLength, float distance);

  // Of a skill, by enumCastType, and of an aura. None for those that strike no area around their caster.
  static std::optional<Area> OfCast(int32_t castType, const CBiology& caster, float radius, float angle,
                                    float distance);
  static std::optional<Area> OfAura(const CBiology& owner, float radius, float degrees, float width, float length,
                                    float distance);

  bool Contains(const CBiology& creature) const;

private:
  enum Shape { IsCircle, IsFan, IsRectangle };
  Shape m_shape = IsCircle;
  Vector3 m_center;
  Quaternion m_rotation;
  float m_radius = 0, m_degrees = 0;
  bool m_back = false;
  std::array<Vector3, 4> m_corners;
};

// Monsters first, then players, each in the order of their registries. The list may hold others already.
void FindInArea(const Area& area, std::vector<CBiology*>& found);
CBiology* FindNearestInArea(const Area& area, const CBiology& to); // another one than itself; null for none
// The place itself, or when somebody stands there, the nearest free one that far from him.
Vector2 RoomBeside(const CBiology& comer, Vector2 place, float apart);
CBiology* FindNearestMonster(Vector3 point, float sqrDistance); // nearer than that, which is squared

} // namespace orvane
