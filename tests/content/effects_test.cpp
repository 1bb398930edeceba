// The effects, sounds and pieces of music of the sample content: all that is named is there, and none is empty.
#include "engine/config/globle_config_ip.h"
#include "engine/world/particle_effect.h"
#include "engine/world/sound_manager.h"
#include "game/core/first_scene.h"
#include "game/core/logic_common.h"
#include "game/start/connect_sound.h"
#include "game/tables/creature_tables.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/register_ui.h"
#include "platform/drawing/scene_picture.h"
#include "platform/sound/audio_source.h"
#include "platform/ui/widgets.h"
#include "tests/content/packed_content.h"
#include "tests/support/places.h"

#include <algorithm>
#include <filesystem>

using namespace orvane;

namespace {

class EffectsTest : public PackedContentTest {
protected:
  EffectsTest() {
    RegisterWidgets();
    RegisterUiComponents();
  }
  static std::vector<std::string> Bundles(const std::string& folder) {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(InBuild("content/" + folder)))
      names.push_back(folder + "/" + file.path().filename().string());
    std::ranges::sort(names);
    return names;
  }
};

} // namespace

TEST_F(EffectsTest, EachShowsSomethingAndNoneFloodsThePicture) {
  for (const std::string& bundle : Bundles("effects")) {
    SceneObject* object = BuildFromBundle(bundle);
    const auto* effect = object ? object->GetComponent<ParticleEffect>() : nullptr;
    ASSERT_TRUE(effect) << bundle;
    size_t most = 0;
    for (int i = 0; i < 60; i++) {
      Frame(0.03);
      std::vector<InkCorner> corners;
      effect->AddInk({}, corners);
      most = std::max(most, corners.size() / 4);
      for (const InkCorner& corner : corners) ASSERT_LT(corner.position.Length(), 2500) << bundle;
    }
    EXPECT_GT(most, 0u) << bundle;
    EXPECT_LT(most, 1500u) << bundle;
    object->DestroyNow();
  }
}

TEST_F(EffectsTest, WhatWindowsShowIsNotInTheWorld) {
  SceneObject* window = SceneObject::Create("window");
  SceneObject* effect = BuildFromBundle("effects/vfx_ui_coins.vxpak");
  ASSERT_TRUE(effect);
  EXPECT_FALSE(WorldIsEmpty());
  window->AddComponent<UIEffectCtrl>()->SetEffect(effect);
  EXPECT_TRUE(WorldIsEmpty());
}

TEST_F(EffectsTest, WindowsAndFightsAreHeard) {
  ASSERT_TRUE(LoadConfig(eRT_MainVersionInfo, GlobleConfig_IP::m_strMainVerInfo));
  ASSERT_TRUE(LoadConfig(eRT_ResInfos, GlobleConfig_IP::s_ResInfoFile));
  ASSERT_TRUE(LoadConfig(eRT_CsvList, GlobleConfig_IP::s_CsvPackFile));
  SoundManager& sounds = SoundManager::GetInstance();
  ConnectSound();
  for (const CcreaturesoundPair& row : CcreaturesoundTable::Rows()) {
    const uint32_t handle = LogicCommon::PlaySound(static_cast<eSound_Type>(row.m_nid), true);
    EXPECT_TRUE(FramesUntil([&] { return sounds.Find(handle) && sounds.Find(handle)->GetSoundLength() > 0; }))
        << row.m_nid;
    sounds.StopSound(handle);
  }
  EXPECT_EQ(Complaints(), "");
}

TEST_F(EffectsTest, SoundsAndMusicCanBeHeard) {
  const std::vector<std::string> bundles = Bundles("music");
  EXPECT_GT(bundles.size(), 60u);
  for (const std::string& bundle : bundles) {
    SceneObject* object = BuildFromBundle(bundle);
    const auto* source = object ? object->GetComponent<AudioSource>() : nullptr;
    ASSERT_TRUE(source && source->Playing()) << bundle;
    EXPECT_GT(source->ClipLength(), 0.02f) << bundle;
    object->DestroyNow();
  }
}
