// What grows on a ground by itself, in groups that leave ways, doors and bridges free. From rows such as
//
//   plant village,pass pine_tall,pine_low every=9 group=1-3 path=5-20 edge=2
//   sow village grass_tuft every=3 group=3-8 apart=.6
//
// First the maps, then the things, as things.txt names them. What is planted stands by itself and blocks the way; what
// is sown is drawn with the ground, which costs little.
//
// every: paces between two groups, apart: between two of one group. path, water and steep say where: paces from the
// middle of a path, from that of a river, and how much the ground rises in a pace. Towards the edge of the map there
// are `edge` times as many, `tall` times as high.
#pragma once
#include "tools/make/figures/recipe.h"
#include "tools/make/scenery/ground.h"
#include "tools/make/scenery/solid.h"

#include <functional>
#include <random>

namespace orvane {

class Growth {
public:
  struct Plant {
    std::string thing;
    Vector2 at;
    float yaw = 0, size = 1;
  };
  struct Kept { // room that something else needs
    Vector2 at;
    float reach = 0;
  };

  Growth(const Ground& ground, std::vector<Kept> kept) : m_ground(ground), m_kept(std::move(kept)) {}

  void Add(const Recipe& row); // what earlier rows have planted keeps its room
  const std::vector<Plant>& Planted() const { return m_planted; }

  using Build = std::function<void(Solid& solid, const std::string& thing)>;
  Mesh Sown(const Rect& area, const Build& build) const; // empty where nothing is

private:
  struct Habit;

  bool Suits(const Habit& habit, Vector2 at) const;
  bool HasRoom(const Habit& habit, Vector2 at) const;
  void AddGroup(const Habit& habit, Vector2 middle, std::mt19937& random);

  const Ground& m_ground;
  std::vector<Kept> m_kept;
  std::vector<Plant> m_planted, m_sown;
};

} // namespace orvane
