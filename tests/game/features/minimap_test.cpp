// The small map of a stage: what is marked where, and its two sizes.
#include "engine/world/scene_manager.h"
#include "game/features/minimap/minimap_window.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/register_ui.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/fake_hero.h"
#include "tests/support/standing_hero.h"

#include <gmock/gmock.h>

using namespace orvane;

namespace {

class MiniMapTest : public WindowTest {
protected:
  MiniMapTest() {
    RegisterUiComponents();
    SceneData scene;
    scene.nMapID = SceneManager::GetInstance().GetCurSceneID();
    scene.iSize_W = 128;
    SceneManager::GetInstance().FillSceneData(scene);
    const auto map = [](std::string_view id, std::string_view type, std::string_view name, std::string_view next) {
      return TableRow<CWorldMapCfgPair>({{"MapId", id},
                                         {"MapTypeID", type},
                                         {"MapName", name},
                                         {"NextMap", next},
                                         {"BronPointX", "10"},
                                         {"BronPointY", "20"}});
    };
    LoadTable("WorldMapCfg", map("2", "4", "林", "3") + map("3", "1", "镇", "") + map("4", "4", "渡", "3"));
    LoadTable("MapPoint", "1,,2,128,0,Transport,0,0,,0,3\n2,,2,300,64,CaiJi,0,0,,0,0\n3,,2,1,1,Monster,0,0,,0,0\n"
                          "4,,4,65,32,CaiJi,0,0,,0,0\n5,,4,100,64,CaiJi,0,0,,0,0\n6,,4,101,64,Transport,0,0,,0,3\n"
                          "7,,4,66,32,CaiJi,0,0,,0,0\n8,,4,67,32,CaiJi,0,0,,0,0\n");
    m_hero.map = 2;

    UseMainUI(Build(R"(<object name="main">
      <object name="atlas"> <Atlas sprites="14 0 0 8 8; 15 0 0 10 8; 17 0 0 8 8; 20 0 0 8 8"/> </object>
      <object name="MiniMap"> <ClipPanel/>
        <object name="Button_Minimap" tag="UI/Map" position="200 300"> <Widget width="110" height="110" fitCollider="true"/> <BoxCollider/> <Button/> </object>
        <object name="Sprite_Bg" tag="UI/Map"> <Widget width="600" height="600" fitCollider="true"/> <BoxCollider/> <Button/> </object>
        <object name="Holder"> <object name="ScrollView_Worldmap" tag="UI/Map"> <ClipPanel clips="true"/> <ScrollView movement="both"/>
          <object name="Sprite_MapBg" tag="UI/Map"> <TextureWidget width="1024" height="1024"/> </object>
        </object> </object>
        <object name="MapPointWeight" tag="UI/Map">
          <object name="Sprite"> <Sprite atlas="/atlas"/> </object> <object name="Label"> <Label/> </object>
        </object>
      </object> </object>)"));
    MakeWindows();
    m_map = MiniMapLogic::GetInstance();
  }

  static std::string Side(Vector3 at) { return at.y > 0 ? "^" : at.x > 0 ? ">" : at.x < 0 ? "<" : ""; }

  // "15 512,-512 镇(128,0)" for each mark that is seen, with a "^" before a text above it and "<" or ">" before one
  // beside it.
  std::vector<std::string> Marks() const {
    std::vector<std::string> marks;
    for (const SceneObject* mark : m_mainUI->FindBelow("Sprite_MapBg")->Children()) {
      const SceneObject *picture = mark->Child("Sprite"), *label = mark->Child("Label");
      if (!mark->ActiveSelf() || !picture->ActiveSelf()) continue;
      const Vector3 at = mark->LocalPosition();
      marks.push_back(
          picture->GetComponent<Sprite>()->SpriteName() + " " + std::to_string(std::lround(at.x)) + "," +
          std::to_string(std::lround(at.y)) +
          (label->ActiveSelf() ? " " + Side(label->LocalPosition()) + label->GetComponent<Label>()->Text() : ""));
    }
    return marks;
  }

  FakeHero m_hero;
  StandingHero m_walker{{64, 0, 32}};
  MiniMapLogic* m_map = nullptr;
};

} // namespace

TEST_F(MiniMapTest, ItStaysInItsFrame) {
  m_map->SetVisible(true);
  Frame();
  SceneObject* frame = m_mainUI->FindBelow("Button_Minimap");
  frame->SetLocalPosition({150, 420, 0}); // another size of the screen moves it, a frame or two later
  Frame();
  EXPECT_EQ(m_mainUI->FindBelow("Holder")->Position(), frame->Position());
}

TEST_F(MiniMapTest, ItMarksWhatThePlayerLooksFor) {
  m_map->SetVisible(true);
  EXPECT_THAT(Marks(), testing::ElementsAre("14 -432,-352", "15 512,-512", "20 512,0", "17 0,-256"));
  Click(m_mainUI->FindBelow("Button_Minimap"));
  EXPECT_TRUE(m_map->IsEnlarged());
  EXPECT_THAT(Marks(), testing::ElementsAre("14 -432,-352 (10,20)", "15 512,-512 镇(128,0)", "20 512,0 (300,64)",
                                            "17 0,-256 (64,32)"));

  m_hero.map = 3; // the town has no points
  m_map->InitWeightInfo();
  EXPECT_THAT(Marks(), testing::ElementsAre("17 0,-256 (64,32)"));
}

TEST_F(MiniMapTest, TextsDoNotCoverEachOther) {
  m_hero.map = 4;
  m_map->Open(0);
  EXPECT_THAT(Marks(),
              testing::ElementsAre("14 -432,-352 (10,20)", "15 296,0 镇(101,64)", "20 8,-256 ^(65,32)",
                                   "20 288,0 ^(100,64)", "20 16,-256", "20 24,-256 >(67,32)", "17 0,-256 (64,32)"));
}

TEST_F(MiniMapTest, TheSmallOneFollowsTheHeroAndTheLargeOneStays) {
  m_map->SetVisible(true);
  const SceneObject* view = m_mainUI->FindBelow("ScrollView_Worldmap");
  EXPECT_EQ(view->Parent()->Position(), (Vector3{200, 300, 0}));
  m_walker.place = {64, 0, 64};
  Frame();
  EXPECT_NEAR(view->LocalPosition().y, 0, 1e-3);
  m_walker.place = {64, 0, 96};
  Frame();
  EXPECT_NEAR(view->LocalPosition().y, -128, 1e-3) << "at half its size";

  Click(m_mainUI->FindBelow("Button_Minimap"));
  const Vector3 large = view->LocalPosition();
  m_walker.place = {0, 0, 0};
  Frame();
  EXPECT_EQ(view->LocalPosition(), large);
  EXPECT_TRUE(Marks().back().ends_with("(0,0)")) << Marks().back(); // where he is by now
  m_map->SetVisible(false);
  EXPECT_TRUE(m_map->IsShow()) << "only its own button closes it";
  Click(m_mainUI->FindBelow("Sprite_Bg"));
  EXPECT_FALSE(m_map->IsEnlarged());
  m_map->SetVisible(false);
  EXPECT_FALSE(m_map->IsShow());

  m_map->Open(0);
  EXPECT_TRUE(m_map->IsEnlarged()) << "by the button of the tab";
  m_hero.map = 3;
  m_map->SetVisible(false);
  EXPECT_FALSE(m_map->IsShow()) << "he has left what it shows";

  m_hero.map = 99;
  m_map->SetVisible(true);
  EXPECT_FALSE(m_map->IsShow()) << "nobody knows that map";
}

TEST_F(MiniMapTest, HeldItKeepsTheWorldFromZooming) {
  m_map->SetVisible(true);
  Press(m_mainUI->FindBelow("Button_Minimap"));
  EXPECT_TRUE(GameData::GetInstance().m_bMovingUI);
  Release();
  EXPECT_FALSE(GameData::GetInstance().m_bMovingUI);
}
