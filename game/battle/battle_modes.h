// The table of what battles belong to, see game/slots/battle_mode.h.
#pragma once
#include "game/slots/battle_mode.h"
#include "game/ui/window_id.h"

#include <string>

namespace orvane {

class ResultRewardLogic;

struct BattleModeRow {
  enum Opponents { Monsters, Heroes };
  enum LineUp { OwnTeam, RealmTeam }; // the realm has a line-up of its own, which keeps its wounds
  using Show = void (ResultRewardLogic::*)();

  BattleMode mode;
  Opponents against = Monsters;
  std::string (*rival)() = nullptr; // whose heroes they are; else the first of them speaks for all
  LineUp lineUp = OwnTeam;
  Show won, lost;            // what the result window shows
  void (*told)() = nullptr;  // what the winner is told that he has got, as he goes on
  bool loserGets = false;    // also he asks what the battle has brought
  eAllUIs window = eUI_None; // goes when the battle begins, and comes back after its result; else he is on his map

  static const BattleModeRow& Of(BattleMode mode);
};

} // namespace orvane
