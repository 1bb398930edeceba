// What a frame of widgets draws.
#include "tests/platform/ui/ui_fixture.h"
#include "tests/support/log_capture.h"

using namespace orvane;

namespace {

// The order and the clipping, as one text.
std::string Outline(const DrawList& list) {
  // A picture goes by its label, or by its name where the label is empty. Brackets mark where a
  // clip begins and ends, so one string checks both the order and the nesting.
  std::string text;
  for (const DrawCommand& command : list)
    text += command.kind == DrawCommand::PushClip  ? "( "
            : command.kind == DrawCommand::PopClip ? ") "
                                                   : (command.label.empty() ? command.name : command.label) + " ";
  return text;
}

} // namespace

TEST_F(UiTest, DrawsBackToFrontWithinClips) {
  SceneObject* root = Build(R"(<object>
      <object name="front"><ClipPanel depth="5"/><object><Sprite sprite="f"/></object></object>
      <object name="list"><ClipPanel depth="1" clips="true" viewSize="200 100" alpha="0.5"/>
        <object><Sprite sprite="b" depth="2" color="FF000080"/><object><Sprite sprite="c" depth="2"/></object></object>
        <object><Sprite sprite="a" depth="1"/></object>
        <object position="0 500 0"><Sprite sprite="far"/></object>
        <object active="false"><Sprite sprite="hidden"/></object>
        <object name="inner"><ClipPanel depth="2" clips="true" center="50 0" viewSize="200 400"/><object><Sprite sprite="d"/></object></object>
      </object>
      <object name="back"><Sprite sprite="z" depth="100"/></object></object>)");
  const DrawList list = Draw();
  // The depth of a panel outranks that of a widget: z lies outside any panel and comes first in
  // spite of its 100. At equal depth the child c follows its parent b. What lies outside the view
  // or is inactive is left out altogether.
  EXPECT_EQ(Outline(list), "z ( a b c ) ( d ) f ");
  EXPECT_EQ(list[1].rect, (Rect{260, 590, 200, 100}));
  // The inner view runs from 310 to 510, but the outer one ends at 460, which leaves 150. Its clip
  // begins after the outer one has ended, so it has to carry the cut itself.
  EXPECT_EQ(list[6].rect, (Rect{310, 590, 150, 100})); // cut by the outer view
  // The sprite's 80 is about half, and the panel halves it again.
  EXPECT_NEAR(list[3].color.a, 0.25, 0.01);
  EXPECT_NEAR(list[4].color.a, 0.25, 0.01); // widgets pass their alpha on
  // Everything below a disabled panel goes with it, the inner panel too.
  root->Child("list")->GetComponent<ClipPanel>()->SetEnabled(false);
  EXPECT_EQ(Outline(Draw()), "z f ");
}

TEST_F(UiTest, AnyScreenIsAsWideAsTheLayouts) {
  SceneObject* object =
      Build(R"(<object position="-100 100 0" rotation="0 0 90"><Sprite sprite="a" width="40" height="20"/></object>)");
  UiRoot& root = UiRoot::GetInstance();
  // The width is always 720 units, so a pixel is 2 units here and the screen is 400 units high.
  // The object's middle lies at 360 - 100 = 260 units, which is pixel 130, and half of the 20
  // pixels of width gives 120.
  root.SetScreen({360, 200});
  const DrawList list = Draw();
  ASSERT_EQ(list.size(), 1u);
  EXPECT_NEAR(list[0].rect.x, 120, 0.01); // of the picture before it is turned about its middle
  EXPECT_NEAR(list[0].rect.y, 45, 0.01);
  EXPECT_NEAR(list[0].rect.width, 20, 0.01);
  EXPECT_NEAR(list[0].turn, -90, 0.01); // clockwise, as the screen's y runs
  EXPECT_EQ(root.ToUnits(root.ToPixels({12, 34})), (Vector2{12, 34}));

  UiCamera* camera = object->AddComponent<UiCamera>();
  EXPECT_EQ(camera->OrthographicSize(), 200);
  EXPECT_EQ(camera->WorldToScreen(object->Position()), (Vector2{130, 50}));
  EXPECT_EQ(camera->ScreenToWorld({360, 0}), (Vector3{360, 200, 0}));
}

TEST_F(UiTest, SpritesComeFromTheirAtlasByName) {
  LogCapture log;
  // An entry is a name and at least x, y, width and height; with its two numbers, broken cannot be
  // read. The atlas is found by name although its object is inactive.
  Build(R"(<object active="false"><object name="icons"><Atlas texture="icons.png"
      sprites="sword 10 20 32 16; frame 0 64 30 30 5 5 4 4; cut 50 50 20 20 0 0 0 0 10 10 0 20; broken 1 2"/></object></object>)");
  SceneObject* object = Build(R"(<object><Sprite atlas="icons" sprite="sword" width="64" height="32"/></object>)");
  Sprite* sprite = object->GetComponent<Sprite>();
  ASSERT_TRUE(sprite->AtlasEntry());

  DrawList list = Draw();
  EXPECT_EQ(list[0].name, "icons.png");
  EXPECT_EQ(list[0].source, (Rect{10, 20, 32, 16}));
  // A quarter of the width is taken from both sides: 8 of 32 in the texture and 16 of 64 on the
  // screen, so the picture is cut and not squeezed.
  sprite->SetDrawnPart({0, 0, 0.25f, 1});
  list = Draw();
  EXPECT_EQ(list[0].source, (Rect{10, 20, 8, 16}));
  EXPECT_EQ(list[0].rect, (Rect{328, 624, 16, 32}));
  sprite->SetDrawnPart({0, 0, 1, 1});

  sprite->SetMirrored(false, true);
  // Upside down is drawn as mirrored sideways and turned by half a circle.
  EXPECT_TRUE(Draw()[0].mirrored);
  EXPECT_EQ(Draw()[0].turn, 180);
  sprite->SetMirrored(false, false);

  sprite->SetSpriteName("cut"); // stands within its padding
  // With its padding the picture measures 40 by 40, drawn at 64 by 32. So 10 on the left become
  // 16, and the 20 by 20 inside become 32 by 16.
  EXPECT_EQ(Draw()[0].rect, (Rect{344, 624, 32, 16}));

  sprite->SetSpriteName("frame");
  EXPECT_EQ(Draw()[0].border, (Vector2{5, 4}));
  sprite->SetHollow(true);
  list = Draw();
  ASSERT_EQ(list.size(), 4u);
  EXPECT_EQ(list[0].rect, (Rect{328, 652, 64, 4})); // the lower side
  EXPECT_EQ(list[0].source, (Rect{0, 90, 30, 4}));

  sprite->SetSpriteName("nonsense");
  EXPECT_TRUE(Draw().empty());
  sprite->SetSpriteName("broken");
  EXPECT_TRUE(Draw().empty());
  EXPECT_TRUE(log.Has("cannot read the sprite broken"));
  sprite->SetHollow(false);
  sprite->SetAtlas(nullptr);
  EXPECT_EQ(Draw()[0].label, "broken"); // stands for a picture that the content lacks
}

TEST_F(UiTest, WidgetsOutliveTheTreeThatTheyCameWith) {
  SceneObject* layout = Build(R"(<object name="layout"><object name="window"><Sprite sprite="a"/></object></object>)");
  SceneObject* root = SceneObject::Create("root");
  layout->Child("window")->SetParent(root);
  // The window has left this tree by then, so the destruction, done by the next frame, must not
  // take it along.
  layout->Destroy();
  Frame();
  EXPECT_EQ(Outline(Draw()), "a ");
}

TEST_F(UiTest, ATreeIsDrawnWhereverItMoves) {
  SceneObject* window = Build(R"(<object name="window"><Sprite sprite="a"/></object>)");
  SceneObject* root = SceneObject::Create("root");
  window->SetParent(root);
  EXPECT_EQ(Outline(Draw()), "a ");
  root->SetActive(false);
  EXPECT_EQ(Outline(Draw()), "");
  root->SetActive(true);
  // No frame passes before the next drawing, so a tree marked for destruction must vanish from it
  // at once.
  window->Destroy();
  EXPECT_EQ(Outline(Draw()), "");
}
