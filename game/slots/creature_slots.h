// What creatures ask of the rest of the game. Until it is there, nothing happens.
#pragma once
#include "platform/math.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

class CBiology;
struct SAttTargetResult;

struct CreatureSlots {
  static CreatureSlots& Get() { return SingleInstance<CreatureSlots>(); }

  std::function<CBiology*(uint64_t id)> find = [](uint64_t) { return nullptr; }; // any creature of the scene
  std::function<CBiology*()> hero = [] { return nullptr; };

  std::function<bool()> usesJoystick = [] { return false; };
  std::function<bool()> inSingleRoleFB = [] { return false; }; // no server settles the fight
  std::function<int32_t()> mapType = [] { return 0; };         // of the present one; 0 for ordinary ground

  // Effects by their row in the effect table; handles, 0 for none.
  std::function<uint32_t(uint32_t effect, CBiology& creature)> bindEffect = [](uint32_t, CBiology&) { return 0u; };
  std::function<uint32_t(uint32_t effect, CBiology& creature)> placeEffect = [](uint32_t, CBiology&) { return 0u; };
  std::function<void(uint32_t handle, bool evenIfItEnds)> deleteEffect = [](uint32_t, bool) {};
  // Bullets to each target, or straight ahead without any. Each that arrives says whom it hit.
  using BulletHit = std::function<void(CBiology& caster, CBiology& target)>;
  std::function<void(uint32_t effect, CBiology& caster, float speed, BulletHit hit)> shoot =
      [](uint32_t, CBiology&, float, const BulletHit&) {};
  std::function<void(const CBiology& at, float seconds)> shakeCamera = [](const CBiology&, float) {};

  std::function<bool(uint32_t skill, uint32_t level)> skillExists = [](uint32_t, uint32_t) { return true; };
  std::function<void(uint32_t skill)> beginCoolDown = [](uint32_t) {};
  std::function<void(CBiology& caster)> settleHit = [](CBiology&) {}; // where no server does it
  // The number that rises over it; it still has the hit points from before.
  std::function<void(CBiology& struck, const SAttTargetResult& hit)> showHit = [](CBiology&, const SAttTargetResult&) {
  };
  std::function<void(CBiology& item)> pickItem = [](CBiology&) {};
};

} // namespace orvane
