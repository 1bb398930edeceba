// Switches the mixer between its authored states: normal, silent, music or sounds alone, lowered.
#pragma once
#include "platform/component.h"
#include "platform/sound/sound_mixer.h"

#include <optional>
#include <vector>

namespace orvane {

enum class eMainState : int32_t { eState_Normal, eState_Mute, eState_OnlyMusic, eState_OnlySound, eState_Decrease };
enum class eMusicState : int32_t { eState_Normal, eState_OnlyEnv, Snapshot_Music_Mix };
enum class eSoundState : int32_t { eState_Normal };

struct SnapInfo {
  std::optional<SoundSnapshot> snapshots;
  float transitionTimes = 0.5f; // seconds
};

// The states of one set of faders: the present one and the one before it.
template <class State> class MixerStates {
public:
  MixerStates(SoundMixer::Faders faders, std::vector<SnapInfo> snaps) : m_faders(faders), m_snaps(std::move(snaps)) {}

  void Change(State state) { // nothing for the present one, or one without a snapshot
    if (state != m_current && Blend(state)) m_restore = std::exchange(m_current, state);
  }
  void Restore() {
    if (Blend(m_restore)) m_current = m_restore;
  }
  State Current() const { return m_current; }

private:
  bool Blend(State state) const {
    const SnapInfo& snap = m_snaps[static_cast<size_t>(state)];
    if (snap.snapshots) SoundMixer::GetInstance().Blend(m_faders, *snap.snapshots, snap.transitionTimes);
    return snap.snapshots.has_value();
  }

  SoundMixer::Faders m_faders;
  std::vector<SnapInfo> m_snaps; // by state
  State m_current{}, m_restore{};
};

class AudioMixerManager : public Component {
public:
  static AudioMixerManager* Instance(); // the one that started last; null before any did

  void TransMainSnap(eMainState state) { m_main.Change(state); }
  void RestoreMainSnap() { m_main.Restore(); }
  void TranMusicSnap(eMusicState state) { m_music.Change(state); }
  void RestoreMusicSnap() { m_music.Restore(); }
  void TranSoundSnap(eSoundState state) { m_sound.Change(state); }
  void RestoreSoundSnap() { m_sound.Restore(); }
  eMainState MainState() const { return m_main.Current(); }

protected:
  void OnStarted() override;

private:
  static const SoundSnapshot kOpen, kMute, kOnlyMusic, kOnlySound, kLowered, kOnlyEnv, kMusicMix;

  MixerStates<eMainState> m_main{SoundMixer::Main, {{kOpen}, {kMute}, {kOnlyMusic}, {kOnlySound}, {kLowered}}};
  MixerStates<eMusicState> m_music{SoundMixer::Music, {{kOpen, 2}, {kOnlyEnv, 2}, {kMusicMix, 2}}};
  MixerStates<eSoundState> m_sound{SoundMixer::Effects, {{kOpen}}};
};

} // namespace orvane
