// What monsters, people and things ask for when the hero comes up to them. Until it is there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

class CBiology;

struct MeetingSlots {
  static MeetingSlots& Get() { return SingleInstance<MeetingSlots>(); }

  std::function<bool()> isOnFightTab = [] { return true; }; // the main menu shows the world

  enum LineUp { Nobody, WithoutMainHero, Complete };
  std::function<LineUp()> lineUp = [] { return Complete; };  // who would fight for the hero
  std::function<int32_t()> mainHeroLevel = [] { return 0; }; // 0: there is none

  std::function<void(CBiology& npc)> talk = [](CBiology&) {};
  // The window for gathering: the point of the map, the row of what grows there, and its creature.
  std::function<void(int32_t point, int32_t resource, int64_t creature)> gather = [](int32_t, int32_t, int64_t) {};

  std::function<void(int32_t map)> travel = [](int32_t) {}; // by a gate, once the player has agreed
  // From the main city, which has no streets, over the world map. False when the way is closed.
  std::function<bool(int32_t map)> setOut = [](int32_t) { return false; };
  std::function<void(int32_t map)> climbTower = [](int32_t) {};
  std::function<void(int32_t map)> leaveTower = [](int32_t) {};
  std::function<bool()> climbsByItself = [] { return false; }; // automatic play in the tower
  std::function<void()> endClimb = [] {};                      // of automatic play, at the top
};

} // namespace orvane
