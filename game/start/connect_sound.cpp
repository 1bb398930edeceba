#include "game/start/connect_sound.h"

#include "engine/world/audio_mixer_manager.h"
#include "engine/world/sound_manager.h"
#include "game/slots/sound_slots.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "platform/drawing/camera.h"
#include "platform/scene_object.h"

namespace orvane {

namespace {

// Hears from where the hero stands, and as the camera looks.
class Ears : public Component {
protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const HeroBody* hero = HeroBody::Get();
    SoundMixer::GetInstance().SetListener(hero ? hero->GetPos() : camera->Object().Position(),
                                          camera->Object().Rotation().Euler().y);
  }
};

} // namespace

static SoundManager& Sounds() { return SoundManager::GetInstance(); }

void ConnectSound() {
  Sounds().InitModule();
  Sounds().SetGroupMute(eSG_BG, true); // until the first piece of music starts
  SceneObject* mixer = SceneObject::Create("AudioMixer");
  mixer->AddComponent<AudioMixerManager>();
  mixer->AddComponent<Ears>();

  SoundSlots& windows = SoundSlots::Get();
  windows.play = [](uint32_t resource, int32_t group, float volume, bool loop) {
    return Sounds().PlaySound(resource, static_cast<SoundGroup>(group), {}, volume, loop);
  };
  windows.stop = [](uint32_t handle, bool) { Sounds().StopSound(handle); };
  windows.stopGroup = [](int32_t group) { Sounds().StopSound(static_cast<SoundGroup>(group)); };
  windows.isPlaying = [](uint32_t handle) { return Sounds().IsPlaying(handle); };
  windows.closeBgMusic = [](bool close) { Sounds().SetCloseBgMusic(close); };
  windows.closeSoundEffect = [](bool close) { Sounds().SetCloseSoundEffect(close); };
}

} // namespace orvane
