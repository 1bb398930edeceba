// Effects that creatures ask for, by their row in the effect table. Handles are 0 for none.
#pragma once
#include <cstdint>
#include <functional>

namespace orvane {

class CBiology;

struct CreatureEffects {
  static uint32_t Bind(uint32_t effect, CBiology& creature);        // it ends with the creature
  static uint32_t Place(uint32_t effect, const CBiology& creature); // where it stands
  static void Delete(uint32_t handle, bool evenIfItEnds);           // by itself

  // Bullets to each target, or straight ahead without any. Each that arrives says whom it hit.
  using BulletHit = std::function<void(CBiology& caster, CBiology& target)>;
  static void Shoot(uint32_t effect, CBiology& caster, float speed, const BulletHit& hit);
};

} // namespace orvane
