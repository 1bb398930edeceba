// Creatures of a test's own making, which the game finds like all others. They do nothing by themselves.
#pragma once
#include "game/world/registry/creature_registry.h"

namespace orvane {

class OwnCreatures : public CreatureRegistry {
public:
  OwnCreatures() : CreatureRegistry(Collects) {}
  template <class T, class... Args> T& Put(Args&&... args) {
    auto made = std::make_unique<T>(std::forward<Args>(args)...);
    T& creature = *made;
    Add(std::move(made));
    return creature;
  }

protected:
  bool IsUpdated(const CBiology& /*creature*/) const override { return false; }
};

} // namespace orvane
