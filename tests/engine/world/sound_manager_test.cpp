// The game's sounds: limits, mutes, switches and ends.
#include "engine/resources/res_infos_resource.h"
#include "engine/world/audio_mixer_manager.h"
#include "engine/world/sound_manager.h"
#include "platform/scene_object.h"
#include "platform/settings.h"
#include "platform/world_components.h"
#include "tests/support/content_test.h"
#include "tests/support/ogg_tone.h"

using namespace orvane;

namespace {

class SoundManagerTest : public ContentTest {
protected:
  SoundManagerTest() {
    RegisterWorldComponents();
    PutBundle("mus_gong.vxpak", {{"mus_gong.object", "<object name='gong'><AudioSource sound='gong'/></object>"},
                                 {"gong.ogg", OggTone(0.5f, 1)}});
    const ResInfo::Ptr info = Describe(eRT_Sound, "mus_gong");
    ResInfosResource::AddDependResInfo(info);
    m_gong = info->nResID;
    m_manager.InitModule();
  }
  uint32_t Play(SoundGroup group, bool loop = false) { return m_manager.PlaySound(m_gong, group, {}, 1, loop); }
  size_t Heard(const std::vector<uint32_t>& sounds) const {
    return static_cast<size_t>(
        std::ranges::count_if(sounds, [&](uint32_t sound) { return m_manager.IsPlaying(sound); }));
  }

  uint32_t m_gong = 0;
  SoundManager& m_manager = SoundManager::GetInstance();
};

} // namespace

TEST_F(SoundManagerTest, ASoundLoadsPlaysAndGoes) {
  const uint32_t once = Play(eSG_UI), loop = Play(eSG_Env, true);
  EXPECT_TRUE(m_manager.IsPlaying(once)) << "while it loads";
  const SoundEntity* sound = m_manager.Find(once);
  ASSERT_TRUE(FramesUntil([&] { return sound->GetSoundLength() > 0; }));
  EXPECT_NEAR(sound->GetSoundLength(), 0.5f, 0.01f);
  ASSERT_TRUE(FramesUntil([&] { return m_manager.Find(loop)->GetSoundLength() > 0; }));
  Frame(0.6);
  m_manager.SingletonAfterUpdate({});
  EXPECT_EQ(m_manager.Find(once), nullptr);
  EXPECT_TRUE(m_manager.IsPlaying(loop));
  m_manager.StopSound(eSG_Env);
  EXPECT_FALSE(m_manager.IsPlaying(loop));
  Frame();
  EXPECT_TRUE(SceneObject::Find("SoundEntity")->Children().empty());
}

TEST_F(SoundManagerTest, EachGroupHasItsLimitAndTheOldestIsCut) {
  const struct {
    SoundGroup group;
    size_t starts, heard;
  } cases[] = {{eSG_BG, 2, 1}, {eSG_Speak, 3, 1}, {eSG_UI, 3, 2}, {eSG_Env, 5, 3}, {eSG_Effect, 5, 4}};
  for (const auto& [group, starts, heard] : cases) {
    std::vector<uint32_t> sounds;
    for (size_t i = 0; i < starts; i++) sounds.push_back(Play(group));
    EXPECT_EQ(Heard(sounds), heard) << group;
    EXPECT_TRUE(m_manager.IsPlaying(sounds.back()));
    EXPECT_FALSE(m_manager.IsPlaying(sounds.front()));
    m_manager.StopSound(group);
  }
}

TEST_F(SoundManagerTest, SwitchesSilenceTheirGroupsAndTheMixer) {
  SceneObject::Create("mixer")->AddComponent<AudioMixerManager>();
  Frame();
  const auto state = [] { return AudioMixerManager::Instance()->MainState(); };
  m_manager.SetCloseSoundEffect(true);
  EXPECT_EQ(state(), eMainState::eState_OnlyMusic);
  EXPECT_EQ(Play(eSG_UI), SoundManager::kMuted);
  EXPECT_NE(Play(eSG_BG), SoundManager::kMuted);
  m_manager.SetCloseBgMusic(true);
  EXPECT_EQ(state(), eMainState::eState_Mute);
  EXPECT_TRUE(m_manager.IsCloseMusic());
  m_manager.SetCloseSoundEffect(false);
  EXPECT_EQ(state(), eMainState::eState_OnlySound);
  EXPECT_FALSE(m_manager.IsCloseMusic());
  AudioMixerManager::Instance()->RestoreMainSnap();
  EXPECT_EQ(state(), eMainState::eState_Mute);

  m_manager.SetSoundSwitch(true);
  EXPECT_EQ(Settings::GetInstance().GetText("Sound"), "False");
  EXPECT_TRUE(m_manager.GetGroupMute(eSG_Speak));
  SoundManager again;
  again.InitModule();
  EXPECT_TRUE(again.IsCloseMusic() && again.IsCloseBgMusic() && again.IsCloseSoundEffect());
}
