// What creatures ask of the rest of the game. Until it is there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

class CBiology;
struct SAttTargetResult;

struct CreatureSlots {
  static CreatureSlots& Get() { return SingleInstance<CreatureSlots>(); }

  std::function<bool()> inSingleRoleFB = [] { return false; }; // no server settles the fight
  // The number that rises over it; it still has the hit points from before.
  std::function<void(CBiology& struck, const SAttTargetResult& hit)> showHit = [](CBiology&, const SAttTargetResult&) {
  };
};

} // namespace orvane
