#include "game/start/connect_creatures.h"

#include "engine/core/singleton.h"
#include "game/slots/creature_slots.h"
#include "game/slots/world_slots.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/creature_registry.h"

namespace orvane {

void ConnectCreatures() {
  CreatureSlots::Get().find = FindBiology;
  WorldSlots::Get().updateCreatures = [](const FrameTime& time) {
    CreatureRegistry::UpdateAll(time.fTime, time.fDTime);
  };
}

} // namespace orvane
