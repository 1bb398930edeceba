// What windows load: their own layouts, effects, shared pictures.
#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "engine/resources/res_infos_resource.h"
#include "game/core/game_launch.h"
#include "game/slots/item_slots.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/common/ui_game_main_ui.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/register_ui.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/ui/widgets.h"
#include "tests/support/content_test.h"

using namespace orvane;

namespace {

class AssemblyTest : public ContentTest {
protected:
  AssemblyTest() {
    RegisterWidgets();
    RegisterUiComponents();
    GlobleConfig::m_bInitCsvOk = true;
  }
  ~AssemblyTest() override { GlobleConfig::m_bInitCsvOk = false; }

  // A resource in the catalogue; its bundle holds the object, or a text that is none, or is missing.
  static void AddResource(ResType type, const std::string& name, const std::string& object) {
    const std::string ending = object.starts_with("<") ? ".object" : ".txt";
    if (!object.empty()) PutBundle(ToLower(name) + ".vxpak", {{name + ending, object}});
    ResInfosResource::AddDependResInfo(Describe(type, ToLower(name)));
  }
  static SceneObject* Build(const std::string& layout) { return BuildTemplate(*ParseTemplate(layout)); }
  // How often the start was told that all layouts stand: each time it waits for one resource less.
  static int Complete() { return -GameLaunch::Instance().GetCurNecessaryFileCount(); }
};

} // namespace

TEST_F(AssemblyTest, WindowsComeIntoTheirRegions) {
  AddResource(eRT_UI, "ui_Login", R"(<object name="ui_Login" position="1 2 0"><object name="inside"/></object>)");
  AddResource(eRT_UI, "ui_Lost", "");
  AddResource(eRT_UI, "ui_Text", "text");
  SceneObject* root = Build(R"(<object name="ui_game_main">
      <UIGameMainUI m_MainUI="main" m_MainUI_children="Login|Hub=box|Lost|Text|Unknown" m_TopUI="top"
                    m_TopUI_children="Login"/>
      <object name="main"/> <object name="top"/> <object name="box" active="false"/>
    </object>)");
  EXPECT_EQ(Complete(), 0);
  Frame();
  EXPECT_FALSE(SceneObject::Find("Login"));
  ASSERT_TRUE(FramesUntil([] { return Complete() > 0; }));
  Frame();
  EXPECT_EQ(Complete(), 1);
  SceneObject* login = FindLogic(eUI_Login)->GetRootObj();
  ASSERT_TRUE(login);
  EXPECT_EQ(login->Parent(), root->Child("top")); // regions are looked at in their own order
  EXPECT_EQ(login->LocalPosition(), (Vector3{1, 2, 0}));
  EXPECT_TRUE(root->Child("main/Hub")->ActiveSelf());
  EXPECT_TRUE(m_log.Has("did not load: ui_lost"));
  EXPECT_TRUE(m_log.Has("没找到节点ui_text"));
  EXPECT_NEAR(root->LocalScale().x, 1, 1e-5);
}

TEST_F(AssemblyTest, WithNothingToLoadItIsCompleteInTheNextFrame) {
  Build(R"(<object name="ui_game_main"><UIGameMainUI/></object>)");
  EXPECT_EQ(Complete(), 0);
  Frame();
  Frame();
  EXPECT_EQ(Complete(), 1);
}

TEST_F(AssemblyTest, AnEffectIsTheOneThatWasAskedForLast) {
  for (const char* name : {"vfx_a", "vfx_b"})
    AddResource(eRT_Effect, name, "<object name='" + std::string(name) + "'/>");
  SceneObject* object = SceneObject::Create("host");
  object->SetLayer(5);
  auto* host = object->AddComponent<UIEffectCtrl>();
  int finished = 0;
  host->SetPlayComplateCallFun([&] { finished++; });
  host->AddCenterRes("vfx_a", 0);
  host->AddCenterRes("vfx_b", 0);
  ASSERT_TRUE(FramesUntil([&] { return host->IsPlaying(); }));
  for (int i = 0; i < 20; i++) Frame();
  ASSERT_EQ(object->Children().size(), 1u);
  EXPECT_EQ(host->GetUIEffect()->Name(), "vfx_b(Clone)");
  EXPECT_EQ(host->GetUIEffect()->Layer(), 5);
  const auto holds = [](const char* name) {
    const auto info = ResInfosResource::GetResInfo(name);
    return ResourceManagerFactory::GetManager(info->iType)->GetRef(info->nResID);
  };
  EXPECT_EQ(holds("vfx_a"), 0);
  EXPECT_EQ(holds("vfx_b"), 1);

  SceneObject* copy = SceneObject::Instantiate(*object); // as when the player drags an icon that shines
  for (int i = 0; i < 20; i++) Frame();
  EXPECT_EQ(copy->Children().size(), 1u);
  EXPECT_EQ(holds("vfx_b"), 2);
  copy->Destroy();
  Frame();
  EXPECT_EQ(holds("vfx_b"), 1);
  host->TurnOff();
  Frame();
  EXPECT_TRUE(object->Children().empty());
  EXPECT_EQ(holds("vfx_b"), 0);
  EXPECT_EQ(finished, 0);

  host->AddCenterRes("vfx_a", 1);
  EXPECT_FALSE(host->IsInDelayTime());
  for (int i = 0; i < 30; i++) Frame(0.1);
  EXPECT_EQ(finished, 1);
  EXPECT_FALSE(host->IsPlaying());
  host->AddCenterRes("vfx_nowhere", 0);
  EXPECT_TRUE(m_log.Has("UIEffect资源不存在，名字：vfx_nowhere"));
}

TEST_F(AssemblyTest, EffectsWaitForTheTables) {
  AddResource(eRT_Effect, "vfx_a", "<object name='vfx_a'/>");
  GlobleConfig::m_bInitCsvOk = false;
  auto* host = SceneObject::Create("host")->AddComponent<UIEffectCtrl>();
  host->AddCenterRes("vfx_a", 0);
  for (int i = 0; i < 20; i++) Frame();
  EXPECT_FALSE(host->IsPlaying());
  GlobleConfig::m_bInitCsvOk = true;
  EXPECT_TRUE(FramesUntil([&] { return host->IsPlaying(); }));
}

TEST_F(AssemblyTest, ASpriteIsFoundInTheAtlasesOfItsKind) {
  Build(R"(<object name="IconAtlas">
      <IconAtlasUI m_atlas_iconArmour="a_armour" m_atlas_iconSkill="a_skill|a_skill2" m_Texture_StoryBg="s1|s2"/>
      <object name="a_armour"><Atlas sprites="helmet 0 0 8 8"/></object>
      <object name="a_skill"><Atlas/></object>
      <object name="a_skill2"><Atlas sprites="book 0 0 10 20 0 0 0 0 1 2 3 4"/></object>
    </object>)");
  AddResource(eRT_UI, "ltm_CityMapHolder", R"(<object name="h"><Texture2DHolder texs="404|405"/></object>)");
  GameLogicManager::GetInstance().InitAllLogicsData();
  auto* atlases = IconAtlasLogic::GetInstance();
  const auto atlasOf = [&](int32_t type, const char* icon) {
    ItemSlots::Get().find = [=](uint32_t) { return ItemFace{.icon = icon, .ucItemType = type}; };
    Atlas* atlas = atlases->GetItemAtlas(uint16_t{1});
    return atlas ? atlas->Object().Name() : "";
  };
  EXPECT_EQ(atlasOf(5, "book"), "a_skill2"); // in the armour first
  EXPECT_EQ(atlasOf(2, "book"), "");
  EXPECT_EQ(atlasOf(3, "helmet"), "");
  EXPECT_EQ(atlases->GetItemAtlas("helmet", eShowType_Material), nullptr);
  EXPECT_EQ(atlases->GetStoryTexture("s2"), "s2");
  EXPECT_EQ(atlases->GetStoryTexture("s3"), "");
  auto* sprite = SceneObject::Create("sprite")->AddComponent<Sprite>();
  atlases->SetSpriteInfo(sprite, "book", eShowType_SkillBook, true);
  EXPECT_EQ(sprite->Width(), 13);
  EXPECT_EQ(sprite->Height(), 27);

  auto* first = SceneObject::Create("first")->AddComponent<TextureWidget>();
  auto* second = SceneObject::Create("second")->AddComponent<TextureWidget>();
  EXPECT_FALSE(atlases->GetTexAtlas(first, "404"));
  EXPECT_FALSE(atlases->GetTexAtlas(second, "405"));
  ASSERT_TRUE(FramesUntil([&] { return atlases->IsHaveMapTexHolder(); }));
  EXPECT_EQ(first->Texture() + second->Texture(), "ltm_citymapholder/405");
  EXPECT_TRUE(atlases->GetTexAtlas(first, "406"));
  EXPECT_EQ(first->Texture(), "");
}
