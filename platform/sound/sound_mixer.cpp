/*
 * Mixes all voices into stereo floats. The game's calls only note what is wanted in voices and
 * groups; Mix, run by the device's thread, moves the faders, adds up the voices and tames the loud
 * spots. Both sides share that state, so the game's calls that touch it hold Lock, while SDL
 * already holds the same lock around its callback. Without a device the clock decides when a voice
 * is over.
 */
#include "platform/sound/sound_mixer.h"

#include "platform/clock.h"
#include "platform/degrees.h"
#include "platform/single_instance.h"

#include <SDL.h>
#include <algorithm>
#include <array>

namespace orvane {

static const float kNear = 2, kFar = 40; // units: loudest up to there, silent from there on
static const float kCeiling = 0.7f;      // above it loud passages are pressed together
static const float kFadeOut = 0.02f;     // seconds; a sound that breaks off would click

// Gives out a sound's frames in their order, unpacked as they are needed.
namespace {
class FrameReader {
public:
  explicit FrameReader(const SoundClip& clip) : m_clip(clip) {}

  // Frame `index`, which never goes back except to 0.
  std::array<float, 2> At(size_t index) {
    const size_t channels = static_cast<size_t>(m_clip.channels);
    const int16_t* samples = m_clip.samples.data();
    if (m_clip.samples.empty()) {
      if (!m_stream) m_stream = std::make_unique<SoundStream>(m_clip.file);
      // A looping sound has begun again. If its start is still unpacked, nothing needs rewinding.
      if (index < m_first) m_stream->Rewind(), m_first = m_end = 0;
      // Unpacks block after block until one holds the frame. The buffer has room for 2048 stereo
      // frames, so frame 5000 lies in the third block, at 5000 - 4096 = 904.
      while (index >= m_end) {
        m_first = m_end;
        const size_t read = m_stream->Read(m_unpacked.data(), m_unpacked.size() / channels);
        // The stream ended before the promised count; the rest is silence.
        if (!read) return {0, 0};
        m_end += read;
      }
      index -= m_first;
      samples = m_unpacked.data();
    }
    // Mono goes to both sides.
    const int16_t left = samples[index * channels], right = channels > 1 ? samples[index * channels + 1] : left;
    return {static_cast<float>(left) / 32768, static_cast<float>(right) / 32768};
  }

private:
  const SoundClip& m_clip;
  std::unique_ptr<SoundStream> m_stream;
  std::array<int16_t, 4096> m_unpacked;
  size_t m_first = 0, m_end = 0; // the frames that are unpacked
};
} // namespace

struct SoundMixer::Voice {
  uint32_t id;
  std::shared_ptr<const SoundClip> clip;
  Settings settings;
  // Refers to the clip above, which must be declared first so that it outlives the reader.
  FrameReader reader;
  double startedAt;            // real time, for a machine without a device
  double at = 0;               // frame
  float left = -1, right = -1; // volumes; they glide, and begin where they are
  bool stopping = false, ended = false;
};

// Keeps the device's thread out.
class SoundMixer::Lock {
public:
  explicit Lock(uint32_t device) : m_device(device) {
    // Without a device there is no other thread to keep out.
    if (m_device) SDL_LockAudioDevice(m_device);
  }
  ~Lock() {
    if (m_device) SDL_UnlockAudioDevice(m_device);
  }
  Lock(const Lock&) = delete;
  Lock& operator=(const Lock&) = delete;

private:
  uint32_t m_device;
};

SoundMixer& SoundMixer::GetInstance() { return SingleInstance<SoundMixer>(); }

// As many groups as sounds of a kind play at once.
SoundMixer::SoundMixer() {
  // The order fixes the group numbers: Bg/1 is 0, Env/1 is 1, UI/1 is 4, and Effect/1 to Effect/32
  // are 7 to 38.
  static const std::pair<const char*, int> kinds[] = {{"Bg", 1}, {"Env", 3}, {"UI", 3}, {"Effect", 32}};
  for (const auto& [kind, count] : kinds)
    for (int i = 1; i <= count; i++) m_groups.push_back({.path = std::string(kind) + "/" + std::to_string(i)});
}

SoundMixer::~SoundMixer() {
  // Closing ends the callbacks before the voices and groups they use are destroyed.
  if (m_device) SDL_CloseAudioDevice(m_device);
}

bool SoundMixer::OpenDevice() {
  if (m_device) return true;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  if (SDL_GetNumAudioDevices(0) == 0) return false;
  SDL_AudioSpec wanted{}, got{};
  wanted.freq = kRate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.userdata = this;
  wanted.callback = [](void* mixer, Uint8* out, int size) {
    // The size is in bytes, 8 for a stereo frame: 8192 bytes are 1024 frames.
    static_cast<SoundMixer*>(mixer)->Mix(reinterpret_cast<float*>(out),
                                         static_cast<size_t>(size) / (2 * sizeof(float)));
  };
  // No deviation is allowed, so SDL converts where the hardware differs and Mix can rely on its
  // rate and format.
  m_device = SDL_OpenAudioDevice(nullptr, 0, &wanted, &got, 0);
  // A device is paused when it is opened.
  if (m_device) SDL_PauseAudioDevice(m_device, 0);
  return m_device != 0;
}

// --- Voices ---

SoundMixer::Voice* SoundMixer::Find(uint32_t id) {
  const auto found = std::ranges::find_if(m_voices, [&](const auto& voice) { return voice->id == id; });
  return found == m_voices.end() ? nullptr : found->get();
}

// The caller holds the lock. With a device only Mix ends a voice, so that a stopped one can fade
// out; without one it goes at once, or when its length has passed in real time.
void SoundMixer::DropEnded() {
  const double now = Clock::GetInstance().ExactRealTime();
  std::erase_if(m_voices, [&](const auto& voice) {
    if (m_device) return voice->ended;
    return voice->ended || voice->stopping ||
           (!voice->settings.loops && now - voice->startedAt >= voice->clip->Length());
  });
}

uint32_t SoundMixer::Play(std::shared_ptr<const SoundClip> clip, const Settings& settings) {
  const Lock lock(m_device);
  DropEnded();
  // Taken before the pointer moves into the voice; the clip itself stays where it is.
  const SoundClip& sound = *clip;
  m_voices.push_back(std::unique_ptr<Voice>(
      new Voice{++m_last, std::move(clip), settings, FrameReader(sound), Clock::GetInstance().ExactRealTime()}));
  return m_last;
}

void SoundMixer::Change(uint32_t voice, const Settings& settings) {
  const Lock lock(m_device);
  if (Voice* found = Find(voice)) found->settings = settings;
}

void SoundMixer::Stop(uint32_t voice) {
  const Lock lock(m_device);
  // Only marked here; Add fades it out and then ends it.
  if (Voice* found = Find(voice)) found->stopping = true;
}

bool SoundMixer::Playing(uint32_t voice) {
  const Lock lock(m_device);
  DropEnded();
  const Voice* found = Find(voice);
  return found && !found->stopping;
}

void SoundMixer::SetListener(Vector3 position, float yaw) {
  const Lock lock(m_device);
  m_listener = position;
  m_listenerYaw = yaw * kDegree;
}

// --- Groups ---

std::vector<int32_t> SoundMixer::FindGroups(std::string_view path) const {
  std::vector<int32_t> found;
  // Compares characters, not path parts: "Effect/1" finds Effect/10 to Effect/19 too, but itself
  // first.
  for (size_t i = 0; i < m_groups.size(); i++)
    if (m_groups[i].path.starts_with(path)) found.push_back(static_cast<int32_t>(i));
  return found;
}

void SoundMixer::Blend(Faders faders, const SoundSnapshot& snapshot, float seconds) {
  const Lock lock(m_device);
  for (Group& group : m_groups) {
    // The first entry that fits wins, so a narrower path must stand before a wider one.
    const auto named =
        std::ranges::find_if(snapshot.volumes, [&](const auto& entry) { return group.path.starts_with(entry.first); });
    Fader& fader = group.faders[faders];
    fader.target = named == snapshot.volumes.end() ? 1 : named->second;
    // From 1 to 0.25 in half a second is -1.5 a second. The lower bound avoids dividing by zero
    // when the change is to be immediate.
    fader.change = (fader.target - fader.volume) / std::max(seconds, 0.001f);
  }
}

// --- Mixing ---

void SoundMixer::Pan(const Voice& voice, float& left, float& right) const {
  const Settings& settings = voice.settings;
  float volume = voice.stopping ? 0 : settings.volume, side = 0;
  if (settings.group >= 0 && static_cast<size_t>(settings.group) < m_groups.size())
    volume *= m_groups[static_cast<size_t>(settings.group)].Volume();
  if (settings.placed) {
    const Vector3 to = settings.position - m_listener;
    const float distance = to.Length();
    // Full up to 2 units, 0.5 * 4 / 23 = 0.087 at 21, nothing from 40 on.
    volume *= std::clamp((kFar - distance) / (kFar - kNear), 0.f, 1.f) * std::min(1.f, 2 * kNear / (distance + kNear));
    // How far the sound lies along the listener's sideways axis, at most 0.8 so that neither ear
    // goes silent. Closer than kNear it slides to the middle instead of jumping across.
    side = 0.8f * (to.x * std::cos(m_listenerYaw) - to.z * std::sin(m_listenerYaw)) / std::max(distance, kNear);
  }
  // The squares of both sides always add up to the same. In the middle each side gets the plain
  // volume; at side 0.8 they get about 0.22 and 1.40 times it.
  const float angle = (side + 1) * 0.78539816f; // equally strong wherever it is
  left = volume * std::cos(angle) * 1.41421356f;
  right = volume * std::sin(angle) * 1.41421356f;
}

void SoundMixer::Add(Voice& voice, float* out, size_t frames) {
  float left, right;
  Pan(voice, left, right);
  if (voice.left < 0) voice.left = left, voice.right = right;
  // Volumes glide over the whole part, so that changes do not click. A stopped voice has at most
  // 0.02 * 44100 = 882 frames to reach silence.
  const float length =
      voice.stopping ? std::min(kFadeOut * kRate, static_cast<float>(frames)) : static_cast<float>(frames);
  const float leftStep = (left - voice.left) / length, rightStep = (right - voice.right) / length;
  // Clip frames per output frame: a clip at 22050 advances by 0.5, so each of its frames is heard
  // twice.
  const double rate = static_cast<double>(voice.clip->rate) / kRate;
  const size_t end = voice.clip->frames;
  for (size_t i = 0; i < frames; i++, voice.at += rate) {
    if (voice.at >= static_cast<double>(end)) {
      voice.ended = !voice.settings.loops;
      if (voice.ended) return;
      // Keeps the fraction beyond the end, so a loop stays in time.
      voice.at -= static_cast<double>(end);
    }
    const std::array<float, 2> frame = voice.reader.At(static_cast<size_t>(voice.at));
    out[i * 2] += frame[0] * voice.left;
    out[i * 2 + 1] += frame[1] * voice.right;
    // Rounding must not push a volume below 0, which would mean that the voice was never mixed.
    voice.left = std::max(0.f, voice.left + leftStep);
    voice.right = std::max(0.f, voice.right + rightStep);
  }
  // The fade fits into this part, so a stopped voice is silent by now.
  voice.ended = voice.ended || voice.stopping;
}

void SoundMixer::Mix(float* out, size_t frames) {
  // Voices are added onto the buffer, so it must start at zero.
  std::fill(out, out + frames * 2, 0.f);
  const float seconds = static_cast<float>(frames) / kRate;
  for (Group& group : m_groups) {
    for (Fader& fader : group.faders) {
      const float step = fader.change * seconds;
      // A step that would pass the target lands exactly on it.
      const bool there = std::fabs(step) >= std::fabs(fader.target - fader.volume);
      fader.volume = there ? fader.target : fader.volume + step;
    }
  }
  // Ended voices are skipped but not freed here; DropEnded does that on a later Play or Playing.
  for (const auto& voice : m_voices)
    if (!voice->ended) Add(*voice, out, frames);
  // Up to kCeiling nothing changes; above it the curve flattens and never passes 1. A sum of 1
  // becomes 0.7 + 0.3 * tanh(1) = 0.93.
  for (size_t i = 0; i < frames * 2; i++) {
    const float loud = std::fabs(out[i]);
    if (loud > kCeiling)
      out[i] = std::copysign(kCeiling + (1 - kCeiling) * std::tanh((loud - kCeiling) / (1 - kCeiling)), out[i]);
  }
}

} // namespace orvane
