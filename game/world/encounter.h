// The creature that the hero has met on his map, and who fights at its side. There is one at a time. The server names
// them, WZ_Fight_MonsterInfoLogic asks the player about them, and those who were beaten go from the map.
#pragma once
#include "platform/single_instance.h"

#include <array>
#include <cstdint>

namespace orvane {

struct Encounter {
  static Encounter& Get() { return SingleInstance<Encounter>(); }

  uint64_t creature = 0; // before which he stands, 0 for none; while there is one, he meets no other
  uint64_t named = 0;    // the last one of which the server has told
  uint64_t fought = 0;   // with which he fights,
  int32_t foughtAt = 0;  // and its place on the map

  std::array<int32_t, 5> monsters{}; // by place, 0 for none
  int32_t main = 0;                  // who speaks for them
  int32_t point = 0;                 // row of their group, with its level and what it drops
  int32_t element = 0;               // the place on the map
};

} // namespace orvane
