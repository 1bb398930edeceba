// Sounds: unpacked, streamed, mixed, and timed where nothing can be heard.
#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/sound/audio_source.h"
#include "platform/world_components.h"
#include "tests/support/ogg_tone.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Time stands still unless a test calls StartFrame, so no result hangs on the speed of the
// machine. m_mixer refers to a single instance that the destructor takes down, so nothing may use
// it after that.
class SoundTest : public testing::Test {
protected:
  SoundTest() { Clock::GetInstance().SetManual(); }
  ~SoundTest() override { DestroySingleInstances(); }

  // All samples are equal, so the mixed output shows the volume directly: 8192 of 32768 comes out
  // as 0.25.
  static std::shared_ptr<const SoundClip> Steady(size_t frames, int16_t level) {
    return std::make_shared<const SoundClip>(
        SoundClip{.frames = frames, .samples = std::vector<int16_t>(frames, level)});
  }
  // The last frame of the next part.
  Vector2 Mix(size_t frames) {
    // Two floats make a frame, left before right: 900 frames fill 1800 floats, and the last pair
    // stands at 1798 and 1799. At least one frame must be asked for.
    std::vector<float> out(frames * 2);
    m_mixer.Mix(out.data(), frames);
    return {out[frames * 2 - 2], out[frames * 2 - 1]};
  }

  SoundMixer& m_mixer = SoundMixer::GetInstance();
};

} // namespace

TEST_F(SoundTest, ShortSoundsAreUnpackedAndMusicIsStreamed) {
  const auto tone = ReadSound(OggTone(0.5f, 1));
  ASSERT_TRUE(tone);
  EXPECT_NEAR(tone->Length(), 0.5f, 0.001f);
  EXPECT_EQ(tone->samples.size(), tone->frames);
  const auto music = ReadSound(OggTone(12, 2));
  ASSERT_TRUE(music);
  EXPECT_NEAR(music->Length(), 12, 0.001f);
  EXPECT_TRUE(music->samples.empty());

  const uint32_t voice = m_mixer.Play(std::make_shared<const SoundClip>(*music), {.loops = true});
  float loudest = 0;
  std::vector<float> out(2 * 44100);
  // The clip lasts 12 s and holds no unpacked samples, so 30 s of mixing pass its end twice, and a
  // gap there would lower the peak of that second.
  for (int second = 0; second < 30; second++) { // over the seam
    m_mixer.Mix(out.data(), 44100);
    const float loud = *std::max_element(out.begin(), out.end());
    EXPECT_NEAR(loud, 0.5f, 0.05f) << second;
    loudest = std::max(loudest, loud);
  }
  EXPECT_TRUE(m_mixer.Playing(voice));

  std::string damaged = OggTone(0.5f, 1);
  EXPECT_FALSE(ReadSound(std::string_view(damaged).substr(0, 100)));
  EXPECT_FALSE(ReadSound("no sound"));
  // The first 200 bytes stay whole, so the damage lies further in.
  for (size_t i = 200; i < damaged.size(); i += 37) damaged[i] = static_cast<char>(damaged[i] ^ 0x55);
  ReadSound(damaged); // may give anything but a crash
}

TEST_F(SoundTest, VoicesAddUpGlideAndEnd) {
  const uint32_t loop = m_mixer.Play(Steady(1000, 8192), {.volume = 0.5f, .loops = true});
  const uint32_t once = m_mixer.Play(Steady(1000, 8192), {});
  // The loop gives 0.25 at half volume, the other voice 0.25 at full volume. After 1800 frames the
  // loop has begun again, while the other ended at frame 1000.
  EXPECT_NEAR(Mix(900).x, 0.125f + 0.25f, 0.001f);
  EXPECT_NEAR(Mix(900).x, 0.125f, 0.001f);
  EXPECT_FALSE(m_mixer.Playing(once));
  m_mixer.Change(loop, {.volume = 1, .loops = true});
  EXPECT_NEAR(Mix(100).x, 0.25f, 0.01f);
  // The voice counts as ended at once, but its sound gets 1000 frames to die away.
  m_mixer.Stop(loop);
  EXPECT_FALSE(m_mixer.Playing(loop));
  EXPECT_NEAR(Mix(1000).x, 0, 0.001f);

  for (int i = 0; i < 20; i++) m_mixer.Play(Steady(1000, 32767), {});
  EXPECT_LE(Mix(500).x, 1.0f) << "loud passages are pressed together";
}

TEST_F(SoundTest, PlacedSoundsComeFromTheirSideAndFadeWithDistance) {
  m_mixer.SetListener({10, 0, 10}, 90); // looks along +x: -z lies at its right
  const auto heard = [&](Vector3 place) {
    const uint32_t voice = m_mixer.Play(Steady(10000, 8192), {.placed = true, .position = place});
    const Vector2 level = Mix(10);
    // What is left of this voice has to fade before the next place is measured, or the two would
    // add up.
    m_mixer.Stop(voice);
    Mix(1000);
    return level;
  };
  // Right and left lie 6 units off to either side; the far place lies 50 units straight ahead,
  // where exactly nothing may be heard.
  const Vector2 here = heard({10, 0, 10}), right = heard({10, 0, 4}), left = heard({10, 0, 16}),
                far = heard({60, 0, 10});
  EXPECT_NEAR(here.x, 0.25f, 0.01f);
  EXPECT_NEAR(here.x, here.y, 0.001f);
  EXPECT_GT(right.y, right.x * 2);
  EXPECT_GT(left.x, left.y * 2);
  EXPECT_LT(right.y, here.y);
  EXPECT_EQ(far, Vector2());
}

TEST_F(SoundTest, SnapshotsBlendWholeBranchesOfGroups) {
  const std::vector<int32_t> effects = m_mixer.FindGroups("Effect");
  ASSERT_GT(effects.size(), 3u);
  EXPECT_TRUE(m_mixer.FindGroups("Nothing").empty());
  m_mixer.Play(Steady(1000, 8192), {.loops = true, .group = effects[2]});
  m_mixer.Blend(SoundMixer::Main, {{{"Effect", 0.f}}}, 1);
  m_mixer.Blend(SoundMixer::Music, {}, 0);
  // Half of the blend of one second has passed, so 0.25 has fallen to 0.125. The music's blend,
  // begun later, must not disturb it.
  Mix(22050);
  EXPECT_NEAR(Mix(100).x, 0.125f, 0.005f);
  Mix(44100);
  EXPECT_NEAR(Mix(100).x, 0, 0.001f);
  m_mixer.Blend(SoundMixer::Main, {}, 0);
  Mix(1000);
  EXPECT_NEAR(Mix(100).x, 0.25f, 0.001f);
}

TEST_F(SoundTest, WithoutADeviceASoundStillTakesItsTime) {
  RegisterWorldComponents();
  SetSound("gong", OggTone(0.5f, 1));
  const auto data = ParseTemplate("<object name='o'><AudioSource sound='gong' output='UI'/></object>");
  AudioSource* source = BuildTemplate(*data)->GetComponent<AudioSource>();
  EXPECT_NEAR(source->ClipLength(), 0.5f, 0.001f);
  const auto pass = [](double seconds) { Clock::GetInstance().StartFrame(seconds); };
  // Nothing is mixed here, so only the clock can end the sound. At 0.4 s of 0.5 s it still plays;
  // at 0.6 s it is over, while the copy made at 0.4 s has played for just 0.2 s.
  pass(0.4);
  EXPECT_TRUE(source->Playing());
  SceneObject* copy = SceneObject::Instantiate(source->Object());
  pass(0.2);
  EXPECT_FALSE(source->Playing());
  EXPECT_TRUE(copy->GetComponent<AudioSource>()->Playing());
  source->SetLoops(true);
  source->Play();
  pass(10);
  EXPECT_TRUE(source->Playing());
  source->Object().SetActive(false);
  EXPECT_FALSE(source->Playing());
}
