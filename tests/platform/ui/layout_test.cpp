// Where widgets stand: pivots, anchors, grids, tables, scroll views.
#include "platform/ui/placement.h"
#include "tests/platform/ui/ui_fixture.h"

using namespace orvane;

namespace {

Rect WorldRect(const SceneObject& object) {
  return Placement::World(object).Around(object.GetComponent<UiRect>()->Bounds());
}

} // namespace

TEST_F(UiTest, AnchorsFollowTheirTargetUntilTheyAreCleared) {
  SceneObject* window = Build(R"(<object name="window" scale="2 2 1">
      <object name="target" position="10 0 0"><Widget width="100" height="50" pivot="left"/></object>
      <object name="a" position="5 5 0" scale="0.5 0.5 1"><Widget pivot="topright" fitCollider="true"/><BoxCollider/></object>
      <object name="b" scale="0.5 0.5 1"><Widget/></object></object>)");
  SceneObject *target = window->Child("target"), *a = window->Child("a"), *b = window->Child("b");
  Widget* widget = a->GetComponent<Widget>();
  b->GetComponent<Widget>()->SetAnchors(a, 0, 0, 0, 0); // which itself follows the target
  widget->SetAnchors(target, 20, 27, -20, -14);
  EXPECT_EQ(WorldRect(*a), (Rect{40, -23, 160, 59})); // offsets count in the widget's own units
  EXPECT_EQ(a->GetComponent<BoxCollider>()->Size().x, 160);
  target->SetLocalPosition({30, 10, 0});
  target->GetComponent<Widget>()->SetWidth(200);
  Frame();
  EXPECT_EQ(WorldRect(*a), (Rect{80, -3, 360, 59}));
  EXPECT_EQ(WorldRect(*b), WorldRect(*a));

  widget->ClearAnchors();
  target->SetLocalPosition({});
  Frame();
  EXPECT_EQ(WorldRect(*a), (Rect{80, -3, 360, 59}));

  widget->SetAnchor(UiRect::Left, target, 0.5f, 0);
  EXPECT_EQ(WorldRect(*a), (Rect{200, -3, 240, 59}));
  target->DestroyNow();
  Frame();
  EXPECT_EQ(WorldRect(*a), (Rect{200, -3, 240, 59}));
}

TEST_F(UiTest, AnAnchoredPanelChangesItsViewNotItsPlace) {
  SceneObject* window = Build(R"(<object name="window">
      <object name="target"><Widget width="100" height="60"/></object>
      <object name="list"><ClipPanel clips="true"/></object></object>)");
  SceneObject* list = window->Child("list");
  ClipPanel* panel = list->GetComponent<ClipPanel>();
  panel->SetAnchors(window->Child("target"), 0, 0, 0, 0);
  list->SetLocalPosition({-7, 40, 0}); // scrolled
  panel->SetClipOffset({7, -40});
  Frame();
  EXPECT_EQ(list->LocalPosition(), (Vector3{-7, 40, 0}));
  EXPECT_EQ(panel->ViewSize(), (Vector2{100, 60}));
  EXPECT_EQ(WorldRect(*list), WorldRect(*window->Child("target")));
}

TEST_F(UiTest, ASideThatFollowsNothingIsNotPushedAway) {
  SceneObject* window = Build(R"(<object name="window"><object name="target" position="0 -200 0"/>
      <object name="list"><ClipPanel clips="true" center="0 -50" viewSize="100 100"/></object></object>)");
  SceneObject *target = window->Child("target"), *list = window->Child("list");
  list->GetComponent<ClipPanel>()->SetAnchor(UiRect::Bottom, target, 0, 0);
  EXPECT_EQ(WorldRect(*list), (Rect{-50, -200, 100, 200}));
  target->SetLocalPosition({0, 80, 0}); // beyond its top
  Frame();
  EXPECT_EQ(WorldRect(*list).height, 0);
  target->SetLocalPosition({0, -200, 0});
  Frame();
  EXPECT_EQ(WorldRect(*list), (Rect{-50, -200, 100, 200}));
}

TEST_F(UiTest, GridsLeaveNoPlaceForWhatIsNotShown) {
  SceneObject* object = Build(R"(<object><Grid cellWidth="10" cellHeight="20" perLine="2"/>
      <object name="3"/><object name="1"/><object name="x" active="false"/><object name="4"/><object name="2" position="0 0 5"/>
      </object>)");
  Grid* grid = object->GetComponent<Grid>();
  const auto places = [&] {
    std::string text;
    for (const char* name : {"1", "2", "3", "4"}) {
      const Vector3 at = object->Child(name)->LocalPosition();
      text += std::to_string(static_cast<int>(at.x)) + "," + std::to_string(static_cast<int>(at.y)) + " ";
    }
    return text;
  };
  grid->Reposition();
  EXPECT_EQ(places(), "10,0 10,-20 0,0 0,-20 ");
  EXPECT_EQ(object->Child("2")->LocalPosition().z, 5);
  grid->SetSortedByName(true);
  grid->Reposition();
  EXPECT_EQ(places(), "0,0 10,0 0,-20 10,-20 ");
  object->Child("1")->SetActive(false);
  grid->RepositionNextFrame();
  EXPECT_EQ(places(), "0,0 10,0 0,-20 10,-20 ");
  Frame();
  EXPECT_EQ(places(), "0,0 0,0 10,0 0,-20 ");
}

TEST_F(UiTest, TableRowsAreAsHighAsTheirContent) {
  SceneObject* object = Build(R"(<object><Table columns="1" padding="2 3"/>
      <object name="a"><Widget width="50" height="30"/></object>
      <object name="b" scale="2 2 1"><Widget width="10" height="20" pivot="bottomleft"/>
        <object position="0 -10 0"><Widget width="1" height="2" pivot="topleft"/></object></object>
      <object name="c"><Widget width="10" height="10" pivot="topleft"/></object></object>)");
  object->GetComponent<Table>()->Reposition();
  EXPECT_EQ(WorldRect(*object->Child("a")), (Rect{2, -33, 50, 30}));
  EXPECT_EQ(WorldRect(*object->Child("b")), (Rect{2, -79, 20, 40})); // with 24 more below it
  EXPECT_EQ(WorldRect(*object->Child("c")), (Rect{2, -119, 10, 10}));
}

namespace {

// A view of 100 units on 10 rows of 30.
class ScrollTest : public UiTest {
protected:
  ScrollTest() {
    m_window = Build(R"(<object name="window" scale="0.5 0.5 1">
        <object name="list" position="0 -20 0"><ClipPanel clips="true" viewSize="200 100"/><ScrollView verticalBar="../bar"/>
          <object name="grid"><Grid cellWidth="200" cellHeight="30" perLine="1"/>
            <object name="row"><Widget width="200" height="30" depth="1"/><BoxCollider size="200 30 1"/><Button/></object>
          </object></object>
        <object name="bar"><ScrollBar/><object name="Foreground"><Widget/></object></object></object>)");
    m_list = m_window->Child("list");
    m_view = m_list->GetComponent<ScrollView>();
    SceneObject* grid = m_list->Child("grid");
    for (int i = 1; i < 10; i++) AddChild(*grid, *grid->Child("row"));
    grid->GetComponent<Grid>()->Reposition();
    m_view->ResetPosition();
  }
  // How far the first row stands above the upper edge of the view.
  float Scrolled() const {
    const Rect view = WorldRect(*m_list), row = WorldRect(*m_list->Child("grid/row"));
    return (row.y + row.height - view.y - view.height) * 2;
  }

  SceneObject *m_window, *m_list;
  ScrollView* m_view;
};

} // namespace

TEST_F(ScrollTest, TheViewStaysWhereItIsWhileTheListMoves) {
  const Rect view = WorldRect(*m_list);
  EXPECT_FLOAT_EQ(Scrolled(), 0);
  m_view->MoveRelative({0, 60, 0});
  EXPECT_FLOAT_EQ(Scrolled(), 60);
  EXPECT_FLOAT_EQ(m_view->BarValue(true), 0.3f);
  m_view->MoveRelative({0, 600, 0});
  m_view->UpdatePosition();
  EXPECT_FLOAT_EQ(Scrolled(), 200);
  m_view->VerticalBar()->SetValue(0.5f);
  EXPECT_FLOAT_EQ(Scrolled(), 100);
  m_view->ResetPosition();
  EXPECT_FLOAT_EQ(Scrolled(), 0);
  EXPECT_EQ(WorldRect(*m_list), view);

  const Rect thumb = m_view->VerticalBar()->Foreground()->DrawnPart();
  EXPECT_FLOAT_EQ(thumb.height, 1 / 3.0f);
  EXPECT_FLOAT_EQ(thumb.y, 2 / 3.0f);
}

TEST_F(ScrollTest, AShorterListIsMovedBackIntoItsView) {
  const auto showRows = [&](size_t count) {
    const auto& rows = m_list->Child("grid")->Children();
    for (size_t i = 0; i < rows.size(); i++) rows[i]->SetActive(i < count);
    m_view->ContentChanged();
  };
  m_view->MoveRelative({0, 150, 0});
  showRows(0);
  showRows(10);
  Frame();
  EXPECT_FLOAT_EQ(Scrolled(), 150) << "whoever reads on stays where he is";
  showRows(5);
  Frame();
  EXPECT_FLOAT_EQ(Scrolled(), 50);
  showRows(1);
  Frame();
  EXPECT_FLOAT_EQ(Scrolled(), 0);
}

TEST_F(ScrollTest, DraggingARowScrollsAndSpringsBackFromTheEnds) {
  Touch({0, -10});
  Touch({0, 20});
  Touch({0, 30});
  LetGo();
  EXPECT_FLOAT_EQ(Scrolled(), 80); // 40 on the screen, at half size
  Touch({0, -10});
  Touch({0, -110});
  Touch({0, -130}); // past the start it follows half way
  EXPECT_FLOAT_EQ(Scrolled(), -140);
  LetGo();
  Frames(60, 0.02);
  EXPECT_NEAR(Scrolled(), 0, 0.01);

  MoveMouse({5, -10});
  Input::GetInstance().FeedWheel(-1);
  Frame();
  EXPECT_GT(Scrolled(), 20);

  m_view->SetEnabled(false);
  const float before = Scrolled();
  Touch({0, -10});
  Touch({0, 20});
  LetGo();
  EXPECT_EQ(Scrolled(), before);
}

TEST_F(ScrollTest, AnEmptyListStandsAtItsStart) {
  m_view->MoveRelative({0, 60, 0});
  m_list->Child("grid")->SetActive(false);
  m_view->ResetPosition();
  EXPECT_EQ(m_list->GetComponent<ClipPanel>()->ClipOffset(), Vector2());
}
