// Speech bubbles, small behaviours, the other look, the joystick and the effects in the middle of the screen.
#include "engine/core/text.h"
#include "game/core/game_launch.h"
#include "game/core/logic_common.h"
#include "game/slots/hero_slots.h"
#include "game/ui/common/center_effect.h"
#include "game/ui/common/chat.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/common/skin.h"
#include "game/ui/common/small_behaviours.h"
#include "game/ui/register_ui.h"
#include "platform/settings.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/temp_folders.h"

using namespace orvane;

namespace {

class CommonWidgetsTest : public WindowTest {
protected:
  CommonWidgetsTest() { RegisterUiComponents(); }
  TempFolders m_folders;
};

// Lines between "|", those with an expression marked; then the icons.
std::string Print(const ChatLayout& layout) {
  std::string text;
  for (const auto& line : layout.lines) text += line.text + (line.hasExpression ? "*|" : "|");
  for (const auto& icon : layout.icons)
    text += " " + std::to_string(icon.code) + "@" + std::to_string(icon.x) + "," + std::to_string(icon.line);
  return text;
}

} // namespace

TEST(ChatLayout, CodesBecomeGapsWithIcons) {
  // Every character is ten units wide, so a line of a bubble holds twelve.
  const auto measure = [](std::string_view text) {
    size_t at = 0;
    float width = 0;
    while (at < text.size()) NextCodePoint(text, at), width += 10;
    return width;
  };
  ChatRules rules = kBubbleRules;
  rules.gap = 2;
  const std::string seven = "ABCDEFG", nine = "ABCDEFGHI", eleven = "ABCDEFGHIJK";
  struct Case {
    std::string text, lines;
  };
  for (const Case& test :
       std::vector<Case>{{"hi/e007", "hi  *| 7@20,0"},
                         {"/exyz /e12", "/exyz /e12|"},
                         {eleven + "MN", "ABCDEFGHIJKM|N|"},
                         {"一二三四五六七八九十百千万", "一二三四五六七八九十百千|万|"},
                         {nine + "/e001Z", "ABCDEFGHI*|Z| 1@90,0"}, // no room for the gap, but for the icon
                         {eleven + "/e001Z", "ABCDEFGHIJK|  Z*| 1@0,1"},
                         {seven + "/e999", "ABCDEFG  *| 999@70,0"},
                         {"", ""}})
    EXPECT_EQ(Print(LayOutChat(test.text, rules, measure)), test.lines) << test.text;
  EXPECT_EQ(LayOutChat("a/e001b", kInputRules, measure).text, "a       b");
}

TEST_F(CommonWidgetsTest, ABubbleStaysForFiveSeconds) {
  SceneObject* creature = Build(R"(<object name="creature">
      <UISceneCreatureChatCtrl m_chatTrans="place" chatItem="item" chatText="line" eIcon="icon"/>
      <object name="place" active="false"/>
      <object name="item" active="false"> <object name="content"/> <object name="bg"><Sprite/></object> </object>
      <object name="line" active="false"><Label size="10"/></object>
      <object name="icon" active="false"><Sprite/><SpriteAnimation/></object>
    </object>)");
  auto* chat = creature->GetComponent<UISceneCreatureChatCtrl>();
  chat->CreatureSceneChat("");
  chat->CreatureSceneChat("first");
  chat->CreatureSceneChat("hi/e007");
  SceneObject* place = creature->Child("place");
  ASSERT_EQ(place->Children().size(), 1u);
  const SceneObject* bubble = place->Children()[0];
  const auto& parts = bubble->Child("content")->Children();
  ASSERT_EQ(parts.size(), 2u);
  EXPECT_EQ(parts[0]->LocalPosition().y, -32);
  EXPECT_EQ(parts[1]->GetComponent<SpriteAnimation>()->Prefix(), "007");
  EXPECT_EQ(bubble->Child("bg")->GetComponent<Sprite>()->Height(), 32 + 14 + 2 * 15);
  Frame(4.9);
  EXPECT_EQ(place->Children().size(), 1u);
  Frame(0.2);
  EXPECT_TRUE(place->Children().empty());
}

TEST_F(CommonWidgetsTest, ACoolDownCountsItsSeconds) {
  SceneObject* skill = Build(R"(<object name="skill"> <UISliderEffect m_Slider="bar" m_progressLabel="seconds"/>
      <object name="bar"> <Slider/> <object name="Foreground"><Sprite/></object> </object>
      <object name="seconds"><Label/></object>
    </object>)");
  auto* effect = skill->GetComponent<UISliderEffect>();
  int finished = 0;
  effect->SetSliderCoolTimeFinishedCallBack([&](SceneObject* object) { finished += object == skill; });
  const auto* label = skill->Child("seconds")->GetComponent<Label>();
  for (const auto& [left, text] : std::vector<std::pair<float, const char*>>{{2.5f, "3"}, {2, "3"}, {0.1f, "1"}}) {
    left == 2.5f ? effect->SetCoolTime(left) : effect->UpdateCoolTime(left);
    Frame();
    EXPECT_EQ(label->Text(), text);
  }
  EXPECT_EQ(finished, 0);
  effect->UpdateCoolTime(0);
  Frame();
  EXPECT_EQ(finished, 1);
  EXPECT_FALSE(label->Object().ActiveSelf());
}

TEST_F(CommonWidgetsTest, TheTypewriterWritesWholeCharacters) {
  SceneObject* object = Build(R"(<object name="text"><Label text="一.[b"/><UITypewriterEffect/></object>)");
  auto* label = object->GetComponent<Label>();
  int ended = 0;
  object->GetComponent<UITypewriterEffect>()->RegisterTypewriterEnd([&] { ended++; });
  std::string shown;
  for (int i = 0; i < 9; i++) {
    Frame(0.1001);
    shown += label->Text() + " ";
  }
  EXPECT_EQ(shown, "一 一. 一. 一. 一. 一.[ 一.[b 一.[b 一.[b ");
  EXPECT_EQ(ended, 1);
  EXPECT_FALSE(object->GetComponent<UITypewriterEffect>());
}

TEST_F(CommonWidgetsTest, AGridIsFilledRowByRow) {
  SceneObject* grid = Build(R"(<object name="grid"><ET_CreateGrid m_copy="/one"/><object name="one"/></object>)");
  grid->GetComponent<ET_CreateGrid>()->CreateObject();
  ASSERT_EQ(grid->Children().size(), 26u);
  EXPECT_EQ(grid->Child("grid_24")->LocalPosition(), (Vector3{64, -64, 0}));
}

TEST_F(CommonWidgetsTest, TheOtherLookKeepsWhatTheServerSaysMeanwhile) {
  UseMainUI(Build(R"(<object name="main"> <Skin MainSkin="true" Atlas="old=new" HideMenus="shop-|mail" FakeUI="fake"
                                               fonts="a=b" UIColorTint="ff0000"/>
      <object name="old"><Atlas sprites="both 0 0 8 8; only 0 0 8 8"/></object>
      <object name="new"><Atlas sprites="both 0 0 9 9"/></object>
      <object name="shop"><Sprite atlas="/old" sprite="both"/></object>
      <object name="mail"><Sprite atlas="/old" sprite="only"/></object>
      <object name="fake"/> <object name="text"><Label font="a"/></object>
    </object>)"));
  auto* skin = m_mainUI->GetComponent<Skin>();
  for (const auto& prepare : GameLaunch::Instance().m_CallbackSkins) prepare();
  EXPECT_FALSE(m_mainUI->Child("fake")->ActiveSelf());
  const auto atlasOf = [&](const char* name) {
    return m_mainUI->Child(name)->GetComponent<Sprite>()->GetAtlas()->Object().Name();
  };
  LogicCommon::Instance().OnEdition(LogicCommon::CDCode, 0);
  EXPECT_TRUE(skin->ChangedSkin());
  EXPECT_TRUE(m_mainUI->Child("fake")->ActiveSelf());
  EXPECT_FALSE(m_mainUI->Child("shop")->ActiveSelf());
  EXPECT_EQ(atlasOf("shop") + atlasOf("mail"), "newold"); // the new one lacks the second sprite
  EXPECT_EQ(m_mainUI->Child("text")->GetComponent<Label>()->Font(), "b");
  EXPECT_EQ(m_mainUI->Child("mail")->GetComponent<Sprite>()->GetColor(), (Color{1, 0, 0, 1}));
  m_mainUI->Child("mail")->GetComponent<Sprite>()->SetSpriteName("both");
  EXPECT_EQ(atlasOf("mail"), "new"); // so is what gets its picture later

  Skin::ShowMenu(m_mainUI->Child("shop"), true);
  EXPECT_FALSE(m_mainUI->Child("shop")->ActiveSelf());
  Skin::ShowMenu(m_mainUI->Child("shop"), false);
  EXPECT_FALSE(m_mainUI->Child("shop")->ActiveSelf());
  skin->ChangeSkin(false);
  EXPECT_FALSE(m_mainUI->Child("shop")->ActiveSelf()); // as the server said
  EXPECT_EQ(atlasOf("shop"), "old");
  EXPECT_EQ(m_mainUI->Child("text")->GetComponent<Label>()->Font(), "a");
}

TEST_F(CommonWidgetsTest, TheOtherLookTurnsTheGroundOfBattles) {
  UseMainUI(Build(R"(<object name="main"> <Skin MainSkin="true" CanRotateMap="true" RotateDegree="90"/> </object>)"));
  const SceneObject* map = Build(R"(<object name="map" position="4 0 0"> <object name="terrain">
      <object position="-4 0 0"><MeshRenderer/></object> <object position="0 0 4"><MeshRenderer/></object> </object> </object>)");
  const SceneObject* things = Build(R"(<object name="mdl_field"> <object name="zhandou"/> </object>)");
  Skin::Main()->SyncAfterChangeLand("field");
  EXPECT_EQ(map->Position(), (Vector3{4, 0, 0})) << "as long as it is the first look";
  Skin::Main()->ChangeSkin(true);
  Skin::Main()->SyncAfterChangeLand("field");
  EXPECT_NEAR((map->Position() - Vector3{0, 0, 0}).Length(), 0, 1e-4); // about (2, 0, 2)
  EXPECT_NEAR(map->Rotation().Euler().y, 90, 1e-3);
  EXPECT_FALSE(things->Child("zhandou")->ActiveSelf());
}

TEST_F(CommonWidgetsTest, TheStickSendsTheHeroWhereTheFingerPoints) {
  MakeWindows();
  auto* stick = JoyStickLogic::GetInstance();
  stick->SetUseJoy(true);
  EXPECT_EQ(Settings::GetInstance().GetInt("UseJoy"), 1);
  Vector2 way;
  int32_t command = 0;
  HeroSlots::Get().move = [&](Vector2 distance) { way = distance; };
  HeroSlots::Get().command = [&](HeroSlots::State state) { command = state; };
  const auto touch = [](int finger, float x, float y, bool down = true) {
    Input::GetInstance().FeedTouch(finger, down, {x, y});
    Frame();
  };
  touch(0, 300, 600);
  stick->SetVisible(true);
  stick->OnDown(300, 600);
  Frame();
  EXPECT_EQ(way, Vector2());
  touch(0, 300, 500); // up on the screen
  EXPECT_NEAR((way - Vector2{0, 1.5f}).Length(), 0, 1e-4);
  const auto* knob = stick->GetUI()->Sprite_joystick_touch.GetObject();
  EXPECT_GT(knob->Position().y, UiRoot::GetInstance().ToUnits({300, 600}).y);
  touch(0, 400, 600);
  EXPECT_NEAR(stick->Axis2Angle(true), 90, 0.01);
  way = {};
  touch(1, 10, 10);
  touch(0, 200, 600);
  EXPECT_EQ(way, Vector2()); // two fingers mean something else
  touch(1, 10, 10, false);
  stick->OnUp();
  EXPECT_EQ(command, HeroSlots::StateID_Stand);
  touch(0, 200, 600, false);
  EXPECT_FALSE(stick->IsShow());
}

TEST_F(CommonWidgetsTest, EffectsFollowEachOtherAndTheLastEndsTheQueue) {
  m_mainUI->DestroyNow();
  UseMainUI(Build(R"(<object name="main"> <object name="CenterEffect" tag="UI/CenterEffect">
        <CenterEffectData m_strResNameList="e0|e1|||||||||e10" m_fEffectShowTime="1"/>
        <object name="cen_effect" tag="UI/CenterEffect"><UIEffectCtrl/></object>
      </object> </object>)"));
  MakeWindows();
  auto* window = CenterEffectLogic::GetInstance();
  const auto& host = window->GetUI()->cen_effect;
  window->ShowEffect(2);
  window->ShowEffect(11);
  EXPECT_FALSE(window->IsShow());
  for (int effect : {1, 10, 0}) window->ShowEffect(effect);
  Frame();
  EXPECT_EQ(host->strResName, "e1");
  Frame();
  EXPECT_EQ(host->strResName, "e10");
  EXPECT_EQ(host->LifeTime(), 3);
  Frame(2.8);
  EXPECT_TRUE(window->IsShow());
  Frame(0.3);
  Frame();
  EXPECT_FALSE(window->IsShow());
}
