#include "engine/world/audio_mixer_manager.h"

#include "platform/single_instance.h"

namespace orvane {

const SoundSnapshot AudioMixerManager::kOpen{};
const SoundSnapshot AudioMixerManager::kMute{{{"Bg", 0.f}, {"Env", 0.f}, {"UI", 0.f}, {"Effect", 0.f}}};
const SoundSnapshot AudioMixerManager::kOnlyMusic{{{"Env", 0.f}, {"UI", 0.f}, {"Effect", 0.f}}};
const SoundSnapshot AudioMixerManager::kOnlySound{{{"Bg", 0.f}}};
const SoundSnapshot AudioMixerManager::kLowered{{{"Bg", 0.3f}, {"Env", 0.3f}, {"Effect", 0.5f}}};
const SoundSnapshot AudioMixerManager::kOnlyEnv{{{"Bg", 0.f}}};
const SoundSnapshot AudioMixerManager::kMusicMix{{{"Env", 0.5f}}};

namespace {
struct LastStarted {
  Ref<AudioMixerManager> manager;
};
} // namespace

AudioMixerManager* AudioMixerManager::Instance() { return SingleInstance<LastStarted>().manager.Get(); }

void AudioMixerManager::OnStarted() { SingleInstance<LastStarted>().manager = this; }

} // namespace orvane
