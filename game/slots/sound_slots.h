// What the windows ask of the SoundManager. Until it is there, the client is silent.
#pragma once
#include "game/slots/interface_sounds.h"
#include "platform/math.h"
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct SoundSlots {
  static SoundSlots& Get() { return SingleInstance<SoundSlots>(); }

  // Groups are those of SoundGroup.
  std::function<uint32_t(uint32_t resource, int32_t group, float volume, bool loop)> play =
      [](uint32_t, int32_t, float, bool) { return kNoSound; };
  std::function<void(uint32_t resource, int32_t group, Vector3 place)> playAt = [](uint32_t, int32_t, Vector3) {};
  std::function<void(uint32_t handle, bool cache)> stop = [](uint32_t, bool) {};
  std::function<void(int32_t group)> stopGroup = [](int32_t) {};
  std::function<bool(uint32_t handle)> isPlaying = [](uint32_t) { return false; };
  std::function<void(bool close)> closeBgMusic = [](bool) {};
  std::function<void(bool close)> closeSoundEffect = [](bool) {};
};

} // namespace orvane
