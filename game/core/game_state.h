// The states that the client goes through, from loading to the world.
#pragma once

namespace orvane {

enum class eGameState {
  eLoadGameFirstData = 0,
  eLogin = 1,
  eSelect = 2,
  eCreate = 3,
  eLoading = 4,
  eGame = 5,
  eArena = 6,
  eProbe = 7,
  eFight = 8,
  eEditor = 9,
};

} // namespace orvane
