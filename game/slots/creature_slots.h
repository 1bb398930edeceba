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

  std::function<CBiology*(uint64_t id)> find = [](uint64_t) { return nullptr; }; // any creature of the scene

  std::function<bool()> usesJoystick = [] { return false; };
  std::function<bool()> inSingleRoleFB = [] { return false; }; // no server settles the fight

  std::function<bool(uint32_t skill, uint32_t level)> skillExists = [](uint32_t, uint32_t) { return true; };
  // The number that rises over it; it still has the hit points from before.
  std::function<void(CBiology& struck, const SAttTargetResult& hit)> showHit = [](CBiology&, const SAttTargetResult&) {
  };
};

} // namespace orvane
