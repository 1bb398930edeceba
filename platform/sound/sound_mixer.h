// All sounds that play at a time, mixed into the machine's sound device. Where there is none they take their time in
// silence and cost nothing.
#pragma once
#include "platform/math.h"
#include "platform/sound/sound_clip.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// Volumes of groups, by the start of their paths. Groups that it does not name are at 1.
struct SoundSnapshot {
  std::vector<std::pair<std::string, float>> volumes;
};

class SoundMixer {
public:
  static constexpr int32_t kRate = 44100;
  static constexpr int32_t kDirect = -1; // through no group

  struct Settings {
    float volume = 1;
    bool loops = false;
    int32_t group = kDirect;
    bool placed = false; // heard from a place in the world
    Vector3 position;
  };

  static SoundMixer& GetInstance();
  SoundMixer();
  ~SoundMixer();

  bool OpenDevice(); // false when the machine has none

  uint32_t Play(std::shared_ptr<const SoundClip> clip, const Settings& settings); // never 0
  void Change(uint32_t voice, const Settings& settings);
  void Stop(uint32_t voice);
  bool Playing(uint32_t voice);
  void SetListener(Vector3 position, float yaw);

  // Groups are named by paths like "Effect/1". Snapshots set the volume of whole branches.
  std::vector<int32_t> FindGroups(std::string_view path) const; // all that begin so, in their order
  // Three sets of faders, one behind the other, so that what closes a sound in one stays closed whatever the others do.
  enum Faders { Main, Music, Effects, FaderCount };
  void Blend(Faders faders, const SoundSnapshot& snapshot, float seconds);

  void Mix(float* out, size_t frames); // the next part, in stereo

private:
  struct Fader {
    float volume = 1, target = 1, change = 0; // in a second
  };
  struct Group {
    std::string path;
    std::array<Fader, FaderCount> faders;
    float Volume() const { return faders[Main].volume * faders[Music].volume * faders[Effects].volume; }
  };
  struct Voice;
  class Lock;
  Voice* Find(uint32_t id);
  void DropEnded();
  void Pan(const Voice& voice, float& left, float& right) const;
  void Add(Voice& voice, float* out, size_t frames);

  std::vector<Group> m_groups;
  std::vector<std::unique_ptr<Voice>> m_voices;
  Vector3 m_listener;
  float m_listenerYaw = 0;
  uint32_t m_last = 0;
  uint32_t m_device = 0;
};

} // namespace orvane
