// Names and bars over heads, and the numbers that rise there.
#include "engine/config/globle_config.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/ui/register_ui.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/creature/biology.h"
#include "game/world/hud/biology_hud.h"
#include "game/world/hud/biology_hud_logic.h"
#include "game/world/hud/ui_hud_effect.h"
#include "platform/drawing/camera.h"
#include "platform/ui/clip_panel.h"
#include "tests/game/ui/window_fixture.h"

using namespace orvane;

namespace {

class Standing : public CBiology {
public:
  Standing() : CBiology(7) {}
  bool IsDied() const override { return false; }
  Vector3 GetPos() const override { return m_pos; }
  Vector3 m_pos{0, 0, 10};
};

class HudTest : public WindowTest {
protected:
  HudTest() {
    // The markup below names its components, so their types have to be registered before Build
    // reads it.
    RegisterUiComponents();
    Camera::SetScreen({720, 1280});
    SceneObject::Create("eye")->AddComponent<Camera>();
    m_screen = SceneObject::Create("GameMainUICamera");
    m_screen->AddComponent<UiCamera>();
    GameData::GetInstance().m_GameMainUICamera = m_screen;
    // The object names are those of the fields in BiologyHUDUI that the tests read. The tests also
    // count on the atlas: d0 is 10 wide, d1 is 8 wide, and word is a title that has a picture.
    UseMainUI(Build(R"(<object name="main"> <object name="BiologyHUD"> <ClipPanel/>
        <object name="m_nameParent" tag="UI/BiologyHUD">
          <object name="m_nameGO" tag="UI/BiologyHUD"> <Label size="20"/> </object>
          <object name="m_pic_name" tag="UI/BiologyHUD"> <Sprite height="30"/> </object>
          <object name="m_text_repute" tag="UI/BiologyHUD"> <Label size="18"/> </object>
          <object name="m_pic_repute" tag="UI/BiologyHUD"> <Sprite atlas="atlas"/> </object>
          <object name="m_pic_battlefield" tag="UI/BiologyHUD"> <Sprite/> </object>
          <object name="m_pic_Fight" tag="UI/BiologyHUD"> <Sprite/> </object>
        </object>
        <object name="m_transPanel" tag="UI/BiologyHUD"> <object name="m_state" tag="UI/BiologyHUD">
          <object name="m_SliderHp" tag="UI/BiologyHUD"> <Slider/> </object>
        </object> </object>
      </object> <object name="atlas"> <Atlas sprites="d0 0 0 10 20; d1 10 0 8 20; word 20 0 40 20"/> </object> </object>)"));
    MakeWindows();
  }
  static bool Shown(const Bound<SceneObject>& part) { return part->ActiveInHierarchy(); }

  SceneObject* m_screen;
};

} // namespace

TEST_F(HudTest, TheyAreMadeAheadAndUsedAgain) {
  // Counted after the windows are made, so the HUDs prepared ahead are already included and any
  // later growth means that a new one was built.
  const size_t objects = Scene::GetInstance().ObjectCount();
  OwnedHUD first, second;
  ASSERT_TRUE(first.Create());
  ASSERT_TRUE(second.Create());
  // Kept as a plain pointer to recognise the same HUD after its owner has let it go.
  const BiologyHUD* oldest = first.Get();
  first->CreateCreatureName("张三", "[ff0000]", {0, 10, 0});
  first->GetStateObject("张三", {});
  first->ShowState(true);
  EXPECT_EQ(first->m_ui.m_nameGO->Text(), "[ff0000]张三[-]");
  EXPECT_NE(second->m_ui.m_nameGO->Text(), first->m_ui.m_nameGO->Text()) << "each has parts of its own";
  first.Remove();
  EXPECT_FALSE(first);
  EXPECT_FALSE(oldest->Object().ActiveSelf());
  {
    // With second these make 15 in use and no object is added, so 15 were prepared. The removed
    // HUD went to the end of the queue and is therefore the last of the 14 to come out.
    std::vector<OwnedHUD> others(14);
    for (OwnedHUD& one : others) EXPECT_TRUE(one.Create());
    EXPECT_TRUE(others.back() == oldest) << "the first one in comes out first";
    EXPECT_TRUE(oldest->IsNameVisible());
    EXPECT_FALSE(oldest->IsShowState());
    // An empty name must still overwrite the text, or the new owner would go about under the old
    // one's name.
    others.back()->CreateCreatureName("", "[ffffff]", {});
    EXPECT_EQ(oldest->m_ui.m_nameGO->Text().find("张三"), std::string::npos) << "who has no name gets nobody else's";
    EXPECT_EQ(Scene::GetInstance().ObjectCount(), objects);
    // All are taken now, so this one has to be built and the object count rises.
    EXPECT_TRUE(first.Create());
    EXPECT_GT(Scene::GetInstance().ObjectCount(), objects);
  }
  EXPECT_FALSE(oldest->Object().ActiveSelf()) << "it goes back with its owner";
}

TEST_F(HudTest, NamesTitlesAndBarsShowWhatTheirOwnerSays) {
  OwnedHUD hud;
  ASSERT_TRUE(hud.Create());
  const BiologyHUDUI& parts = hud->m_ui;
  hud->CreateCreatureName("虎", "[ffffff]", {0, 10, 0});
  hud->CreateTitle("word", false);
  EXPECT_TRUE(parts.m_pic_repute->Object().ActiveSelf()) << "the atlas has a picture of it";
  EXPECT_FALSE(parts.m_text_repute->Object().ActiveSelf());
  // 10 is the height given with the name. A picture title ends up at 48 and a written one at 33,
  // so the kind of title decides how high it hangs.
  EXPECT_FLOAT_EQ(parts.m_pic_repute->Object().LocalPosition().y, 10 + 18 + 20);
  // The atlas has no picture by this name, so the title is written out and the picture of the last
  // one has to go.
  hud->CreateTitle("山君", false);
  EXPECT_FALSE(parts.m_pic_repute->Object().ActiveSelf());
  EXPECT_FLOAT_EQ(parts.m_text_repute->Object().LocalPosition().y, 10 + 18 + 5);
  EXPECT_FALSE(parts.m_pic_battlefield->Object().ActiveSelf());
  hud->CreateTaskTitle(true);
  EXPECT_TRUE(parts.m_pic_battlefield->Object().ActiveSelf());
  EXPECT_FLOAT_EQ(parts.m_pic_battlefield->Object().LocalPosition().y, 10 + 18 + 20);
  hud->SetShowFightIcon(true);
  EXPECT_FALSE(parts.m_nameGO->Object().ActiveSelf());
  EXPECT_TRUE(parts.m_pic_Fight->Object().ActiveSelf());
  hud->SetShowFightIcon(false);
  EXPECT_TRUE(parts.m_nameGO->Object().ActiveSelf());

  hud->UpdateHPInfo(0.5f);
  EXPECT_EQ(parts.m_SliderHp->Value(), 1) << "there is no bar yet";
  hud->GetStateObject("虎", {0, -5, 0});
  // The same call had no effect before GetStateObject; only from then on does the bar take the
  // value.
  hud->UpdateHPInfo(0.5f);
  EXPECT_EQ(parts.m_SliderHp->Value(), 0.5f);
  hud->ShowState(true);
  EXPECT_TRUE(hud->IsShowState());
  // This switch is shared by the whole program, so it is set back at the end or later tests would
  // find the bars turned off.
  GlobleConfig::ShowHPProgress = false;
  hud->ShowState(true);
  EXPECT_FALSE(hud->IsShowState());
  GlobleConfig::ShowHPProgress = true;
}

TEST_F(HudTest, ItStandsOverTheHeadAndGoesWithTheMist) {
  OwnedHUD hud;
  ASSERT_TRUE(hud.Create());
  struct Case {
    Vector3 at;
    float alpha;
  };
  // Nearby it is fully seen, at 37 half faded and at 60 gone. What stands behind the camera must
  // vanish too, however close it is.
  for (const Case& test : std::vector<Case>{{{0, 0, 10}, 1}, {{0, 0, 37}, 0.5f}, {{0, 0, 60}, 0}, {{0, 0, -5}, 0}}) {
    hud->StandAt(test.at);
    Frame();
    EXPECT_NEAR(hud->Object().GetComponent<ClipPanel>()->Alpha(), test.alpha, 1e-2) << test.at.z;
  }
  // One to the right and one up from the middle must also show as a move to the right and up on
  // the screen.
  hud->StandAt({1, 1, 10});
  Frame();
  EXPECT_GT(hud->Object().Position().x, 50);
  EXPECT_GT(hud->Object().Position().y, 50);
}

TEST_F(HudTest, TheNameHangsHigherForWhoComesNear) {
  OwnedHUD hud;
  ASSERT_TRUE(hud.Create());
  const auto height = [&] {
    Frame();
    return hud->m_ui.m_nameParent->LocalPosition().y;
  };
  EXPECT_FLOAT_EQ(height(), 20) << "outside the world";
  GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  // The camera has no GameMainCamera yet, so a fixed height is used; the component is added only
  // after this check.
  EXPECT_FLOAT_EQ(height(), 100) << "nobody's eye is there";
  auto* camera = Camera::Main()->Object().AddComponent<GameMainCamera>();
  camera->TakeMap(GameMainCamera::OrdinaryMap);
  // A smaller size means a closer view and a higher name. Both expected heights fit 1000 / size +
  // 5: 100 + 5 and 50 + 5.
  for (const auto& [size, expected] : {std::pair(10.f, 105.f), {20.f, 55.f}}) {
    camera->SetOrthographicSize(size);
    EXPECT_FLOAT_EQ(height(), expected) << size;
  }
}

TEST_F(HudTest, ANumberTakesThePlaceOfTheOneBefore) {
  auto config = std::make_shared<UIHUDConfig>();
  config->spriteAltas = Atlas::Find("atlas");
  Standing creature;
  auto* host = SceneObject::Create("7", m_mainUI)->AddComponent<UIHUDEffect>();
  host->Follow(&creature);
  // The atlas lacks this picture, so not even an empty object may be left behind.
  host->AddSprite("nothing", 0, config);
  EXPECT_TRUE(host->Object().Children().empty());
  host->AddSprite("word", 0, config); // beside a number, it must not silence it

  host->AddSprite({"d1", "d0", "lost", "d1"}, 0, config, true);
  Frame(1);
  // The word and the number. It has to stop here if one is missing, since the next line takes the
  // second child.
  ASSERT_EQ(host->Object().Children().size(), 2u);
  SceneObject& number = *host->Object().Children()[1];
  EXPECT_FLOAT_EQ(number.LocalScale().x, 1.5f);
  // The digits before the last are 8, 10 and 0 wide, which puts it at 18. The missing one still
  // has its object, so the last is child 3.
  EXPECT_FLOAT_EQ(number.Children()[3]->LocalPosition().x, 18) << "what the atlas lacks takes no room";
  EXPECT_GT(number.LocalPosition().y, 5);

  // The same object is used again, so the reference above stays good. Only one digit is needed now
  // and the other children are hidden, not removed.
  host->AddSprite({"d0"}, 0, config, false);
  EXPECT_LT(number.LocalScale().x, 0.1f) << "it begins anew";
  EXPECT_FALSE(number.Children()[1]->ActiveSelf());
  Frame(2);
  EXPECT_LT(number.GetComponent<ClipPanel>()->Alpha(), 0.9f);
  // 3.1 seconds after its new start the number is hidden but kept for the next use, while the
  // word's object is removed.
  Frame(1.1);
  EXPECT_FALSE(number.ActiveSelf());
  EXPECT_EQ(host->Object().Children().size(), 1u) << "the word is gone for good";

  host->AddSprite({"d0"}, 0, config, false);
  // The number was just started, so it is the place behind the camera that hides it and not its
  // age; it returns once the creature is in front again.
  creature.m_pos = {0, 0, -10};
  Frame();
  EXPECT_FALSE(number.ActiveSelf()) << "behind the camera";
  creature.m_pos = {0, 0, 10};
  Frame();
  EXPECT_TRUE(number.ActiveSelf());
  host->SetEnabled(false);
  host->AddText("升级", {1, 1, 1, 1}, 0, config);
  // The one child is the old number: a host that is turned off makes nothing for new text.
  EXPECT_EQ(host->Object().Children().size(), 1u);
}
