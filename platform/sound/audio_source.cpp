/*
 * Plays one clip for its object through the mixer and holds only the id of the voice it started.
 * The settings live here; every change hands the mixer a complete new copy of them.
 */
#include "platform/sound/audio_source.h"

#include "platform/object_template.h"
#include "platform/scene_object.h"

namespace orvane {

void AudioSource::ReadFields(const TemplateFields& fields) {
  std::string name, output;
  if (fields.Get("sound", name)) m_clip = FindSound(name);
  if (fields.Get("output", output)) {
    const std::vector<int32_t> groups = SoundMixer::GetInstance().FindGroups(output);
    // The path may fit several groups; the first is taken. One that fits none leaves the group as
    // it was.
    if (!groups.empty()) m_settings.group = groups.front();
  }
  fields.Get("automatic", m_automatic);
  fields.Get("volume", m_settings.volume);
  fields.Get("loop", m_settings.loops);
  fields.Get("placed", m_settings.placed);
}

void AudioSource::OnEnabled() {
  if (m_settings.placed) WatchPlace();
  if (m_automatic) Play();
}

SoundMixer::Settings AudioSource::Settings() const {
  SoundMixer::Settings settings = m_settings;
  // Only the copy is silenced, so the volume is still there when the sound is unmuted.
  if (m_muted) settings.volume = 0;
  if (settings.placed) settings.position = Object().Position();
  return settings;
}

void AudioSource::Play() {
  Stop();
  if (m_clip && Live()) m_voice.id = SoundMixer::GetInstance().Play(m_clip, Settings());
}

void AudioSource::Stop() {
  // Clearing the id makes a second call harmless.
  if (m_voice.id) SoundMixer::GetInstance().Stop(std::exchange(m_voice.id, 0));
}

bool AudioSource::Playing() const { return m_voice.id && SoundMixer::GetInstance().Playing(m_voice.id); }

void AudioSource::Apply() {
  if (m_voice.id) SoundMixer::GetInstance().Change(m_voice.id, Settings());
}

} // namespace orvane
