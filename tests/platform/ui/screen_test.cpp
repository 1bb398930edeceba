// Layouts on screens of every shape.
#include "tests/platform/ui/ui_fixture.h"

using namespace orvane;

TEST_F(UiTest, LayoutsFitEveryScreen) {
  const struct {
    Vector2 screen, seen; // in pixels, in units of the layout
  } cases[] = {{{360, 640}, {720, 1280}},   {{540, 960}, {720, 1280}},   {{540, 1200}, {720, 1600}},
               {{1080, 2400}, {720, 1600}}, {{1280, 720}, {2276, 1280}}, {{1024, 768}, {1707, 1280}}};
  UiRoot& root = UiRoot::GetInstance();
  for (const auto& [screen, seen] : cases) {
    root.SetScreen(screen);
    EXPECT_NEAR(root.LayoutSize().x, seen.x, 1) << screen.x;
    EXPECT_NEAR(root.LayoutSize().y, seen.y, 1) << screen.x;
    EXPECT_LE(root.LayoutScale(), 1);
  }
}

TEST_F(UiTest, ThingsHoldToTheScreenWhenItChanges) {
  SceneObject* window = Build(R"(<object name="window">
      <object name="title" position="0 -50"><ScreenEdge side="top"/>
        <object name="list"><ClipPanel clips="true" center="0 -50" viewSize="600 100" screenBottom="140"/></object></object>
      <object name="tabs" position="0 60"><ScreenEdge side="bottom"/></object>
      <object name="veil"><ColorBox screenLeft="0" screenBottom="0" screenRight="0" screenTop="0" fitCollider="true"/><BoxCollider/></object>
      <object name="ground"><Ground texture="page" width="720" height="1600"/></object></object>)");
  const auto expect = [&](Vector2 screen, float scale, Vector2 size) {
    UiRoot::GetInstance().SetScreen(screen);
    window->SetLocalScale({scale, scale, 1});
    Frame();
    EXPECT_NEAR(window->Child("title")->LocalPosition().y, size.y / 2 - 50, 1);
    EXPECT_NEAR(window->Child("tabs")->LocalPosition().y, 60 - size.y / 2, 1);
    const Rect list = window->FindBelow("list")->GetComponent<ClipPanel>()->Bounds();
    EXPECT_NEAR(list.y + list.height, 0, 1); // its upper side stays at its place
    EXPECT_NEAR(list.height, size.y - 50 - 140, 1);
    EXPECT_NEAR(window->Child("veil")->GetComponent<BoxCollider>()->Size().x, size.x, 1);
    const Rect ground = window->Child("ground")->GetComponent<Ground>()->Bounds();
    EXPECT_GE(ground.width, size.x - 1);
    EXPECT_GE(ground.height, size.y - 1);
  };
  expect({720, 1280}, 1, {720, 1280});
  expect({540, 1260}, 1, {720, 1680}); // taller than the picture
  expect({1280, 720}, 0.31640625f, {2276, 1280});
  EXPECT_EQ(Draw().size(), 7u); // the veil, and the ground with a dark box behind it and two reflections at each side
}

TEST_F(UiTest, AnOpeningMovesEachTime) {
  SceneObject* sheet = Build(R"(<object active="false"><Widget/>
      <TweenPosition from="0 -60" to="0 0" duration="0.2" opening="true"/><TweenAlpha from="0" to="1" duration="0.2" opening="true"/>
      </object>)");
  for (int opening = 0; opening < 3; opening++) {
    sheet->SetActive(true);
    EXPECT_EQ(sheet->LocalPosition().y, -60); // before the first frame shows it
    EXPECT_EQ(sheet->GetComponent<Widget>()->Alpha(), 0);
    Frames(opening == 1 ? 2 : 12, 0.02); // the second time it is closed on its way
    EXPECT_EQ(sheet->LocalPosition().y == 0, opening != 1);
    sheet->SetActive(false);
  }
}
