// Lets an object sound.
#pragma once
#include "platform/component.h"
#include "platform/sound/sound_mixer.h"

namespace orvane {

// Template fields: sound (its name), automatic (it begins when the object is made; true without the field), volume,
// loop, output (path of its group), placed (heard from where the object is).
class AudioSource : public Component {
public:
  void SetClip(std::shared_ptr<const SoundClip> clip) { m_clip = std::move(clip); }
  float ClipLength() const { return m_clip ? m_clip->Length() : 0; } // seconds

  void Play(); // from its start
  void Stop();
  bool Playing() const;

  void SetMuted(bool muted) { m_muted = muted, Apply(); }
  float Volume() const { return m_settings.volume; }
  void SetVolume(float volume) { m_settings.volume = volume, Apply(); }
  void SetLoops(bool loops) { m_settings.loops = loops, Apply(); }
  void SetOutput(int32_t group) { m_settings.group = group, Apply(); }

protected:
  void OnEnabled() override;
  void OnDisabled() override { Stop(); }
  void OnMoved() override { Apply(); }
  void ReadFields(const TemplateFields& fields) override;

private:
  SoundMixer::Settings Settings() const;
  void Apply();

  std::shared_ptr<const SoundClip> m_clip;
  SoundMixer::Settings m_settings;
  bool m_automatic = true;
  bool m_muted = false;
  struct Voice {
    uint32_t id = 0;
  };
  Unshared<Voice> m_voice;
};

} // namespace orvane
