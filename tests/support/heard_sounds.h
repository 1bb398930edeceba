// What a player hears.
#pragma once
#include "engine/world/sound_manager.h"

namespace orvane {

// The resources of all sounds that have begun and not ended, the oldest first.
inline std::vector<uint32_t> HeardSounds() {
  std::vector<uint32_t> heard;
  for (uint32_t handle = 1; handle < 100; handle++)
    if (const SoundEntity* sound = SoundManager::GetInstance().Find(handle)) heard.push_back(sound->ResId());
  return heard;
}

} // namespace orvane
