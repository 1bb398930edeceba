// Who stands in an area of the ground.
#include "game/world/registry/area.h"
#include "game/world/registry/creature_registry.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Checks the shapes of areas against one body at a time, and then the searches that go through the
// registries of monsters and players. A Bystander only stands: it has a place, a turn and a body
// radius of 0.5, and is never dead. The shape test asks each Area directly, while the search test
// fills two registries that FindInArea and its relatives look through on their own.
struct Bystander : CBiology {
  Bystander(uint64_t id, float x, float z) : CBiology(id), place{x, 0, z} { fInteractiveRadius = 0.5f; }
  bool IsDied() const override { return false; }
  Vector3 GetPos() const override { return place; }
  Quaternion GetRotate() const override { return turn; }
  Vector3 place;
  Quaternion turn;
};

struct Bystanders : CreatureRegistry {
  using CreatureRegistry::CreatureRegistry;
  // The first uid is the registry's key, the second goes to the Bystander's constructor.
  Bystander& Create(uint64_t uid, float x, float z) { return *Make<Bystander>(uid, uid, x, z); }
};

// Ten units away in that direction.
Vector2 At(float degrees) {
  const Vector3 place = Quaternion::FromYaw(degrees) * Vector3{0, 0, 10};
  return {place.x, place.z};
}

} // namespace

TEST(AreaTest, WhatIsInEachShape) {
  const Bystander caster(1, 0, 0);
  // The circle counts the body: 4 plus 0.5 reaches 4.5 but not 4.6. The fan goes by the centre, so
  // one at 10 is outside 9.9. Its angle is the whole opening: 90 is 45 to each side, taking 40 and
  // leaving 50; 270 is 135, taking 130 and leaving 140. With true the fan lies to one side of the
  // facing, so 80 is in and -10 out. The rectangle reaches 2 to either side and from 3 to 3 + 5 =
  // 8 ahead.
  const struct {
    Area area;
    Vector2 place;
    bool isIn;
  } cases[] = {
      {Area::Circle({}, 4), {4.5f, 0}, true}, // its body reaches in
      {Area::Circle({}, 4), {4.6f, 0}, false},
      {Area::Fan(caster, 10.1f, 90), At(40), true},
      {Area::Fan(caster, 10.1f, 90), At(50), false},
      {Area::Fan(caster, 9.9f, 90), At(0), false},
      {Area::Fan(caster, 10.1f, 270), At(130), true},
      {Area::Fan(caster, 10.1f, 270), At(140), false},
      {Area::Fan(caster, 10.1f, 90, true), At(80), true},
      {Area::Fan(caster, 10.1f, 90, true), At(-10), false},
      {Area::Rectangle(caster, 2, 3, 5), {1.9f, 7.9f}, true},
      {Area::Rectangle(caster, 2, 3, 5), {2.5f, 5}, false},
      {*Area::OfAura(caster, 10.1f, 90, 0, 0, 0), At(50), false},
      {*Area::OfAura(caster, 10.1f, 360, 0, 0, 0), At(180), true},
      {*Area::OfCast(casttype_AOEhalfcirclefrontage, caster, 10.1f, 0, 0), At(50), false},
  };
  for (size_t i = 0; i < std::size(cases); i++)
    EXPECT_EQ(cases[i].area.Contains(Bystander(2, cases[i].place.x, cases[i].place.y)), cases[i].isIn) << "case " << i;
}

TEST(AreaTest, OnlyThoseWhoCanBeFoughtAreFoundAndTheFirstOfTheNearest) {
  Bystanders monsters(CreatureRegistry::Monsters), players(CreatureRegistry::Players);
  Bystander& caster = players.Create(5, 0, 0);
  players.Create(6, 2, 0);
  monsters.Create(7, -2, 0);
  monsters.Create(10000000, 1, 0); // a thing
  // Nearer than number 7, but inactive, so no search may return it.
  monsters.Create(8, 1, 0).SetActive(false);
  Bystander& waiting = monsters.Create(9, 1, 0);
  // Being in the arena keeps it out until its status is emArnST_Fight, which is set further down.
  waiting.bInArena = true;
  std::vector<CBiology*> found;
  FindInArea(Area::Circle({}, 5), found);
  // Monsters come before players, and the caster is found too, since the circle knows nothing of
  // him.
  EXPECT_EQ(found, (std::vector<CBiology*>{monsters.Find(7), &caster, players.Find(6)}));
  // Here the caster is left out. Numbers 7 and 6 are both two units away, and the one found first
  // wins the tie.
  EXPECT_EQ(FindNearestInArea(Area::Circle({}, 5), caster), monsters.Find(7));
  waiting.m_emArnStatus = emArnST_Fight;
  EXPECT_EQ(FindNearestMonster({}, 4), &waiting);
  EXPECT_EQ(FindNearestMonster({}, 1), nullptr) << "the limit itself is too far";
}
