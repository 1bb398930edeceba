#include "game/start/connect_sound.h"

#include "engine/world/audio_mixer_manager.h"
#include "engine/world/sound_manager.h"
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

void ConnectSound() {
  SoundManager::GetInstance().InitModule();
  SoundManager::GetInstance().SetGroupMute(eSG_BG, true); // until the first piece of music starts
  SceneObject* mixer = SceneObject::Create("AudioMixer");
  mixer->AddComponent<AudioMixerManager>();
  mixer->AddComponent<Ears>();
}

} // namespace orvane
