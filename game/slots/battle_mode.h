// What a battle belongs to. Its row in game/battle/battle_modes.cpp says who fights, what its result shows, and which
// window comes back afterwards.
//
// A window begins the battle of its mode with the request that its server wants for it:
//
//   AskForBattle<Msg_C_S_Req_CheckpointChallenge>(BattleMode::ClimbingTower, map, 0, layer);
//
// That also hides the window, and BattleSlots::hideResult brings it back when the server refuses. The arena, the mines
// and robberies send an ordinary request: their battles begin with the server's answer.
//
// A new mode is a value here and a row there.
#pragma once
#include "game/slots/battle_slots.h"
#include "net/send_request.h"

namespace orvane {

enum class BattleMode {
  Monster,    // of a map
  TowerFloor, // likewise, in the babel tower
  ClimbingTower,
  WorldBoss,
  SecretRealm,
  Arena,
  Mines,
  Robbery, // of an escort
};

// Whoever waits for a battle can open such a window again: one is enough.
template <class Request, class... Values> bool AskForBattle(BattleMode mode, const Values&... values) {
  if (mode != BattleMode::Monster && BattleSlots::Get().isDue()) return false;
  if (!SendValues<Request>(values...)) return false;
  BattleSlots::Get().asked(mode);
  return true;
}

} // namespace orvane
