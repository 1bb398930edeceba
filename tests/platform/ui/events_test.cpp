// What widgets hear of the pointer, and which of them.
#include "tests/platform/ui/ui_fixture.h"

using namespace orvane;

namespace {

using Calls = std::vector<std::string>;
// One list for all listeners, so that it shows the order of events across objects. It outlives a
// single test and has to be emptied before each use.
Calls s_events;

// Writes down what its object hears.
class Ear : public WidgetEvents {
public:
  // What OnHold answers: true claims the hold, and the release then makes no click.
  bool m_mindsHold = false;
  // Runs in the middle of an event, so that a test can change or destroy objects while they are
  // being told.
  std::function<void(const std::string&)> m_react;

  void OnClick() override { Note("click"); }
  void OnDoubleClick() override { Note("double click"); }
  void OnPress(bool down) override { Note(down ? "down" : "up"); }
  void OnDrag(Vector2 delta) override { Note("drag " + std::to_string(static_cast<int>(delta.y))); }
  void OnDrop(SceneObject* dragged) override { Note("drop of " + dragged->Name()); }
  void OnHover(bool over) override { Note(over ? "over" : "out"); }
  void OnTooltip(bool show) override { Note(show ? "tooltip" : "no tooltip"); }
  void OnTouchHover(Vector2) override { Note("touched"); }
  void OnScroll(float delta) override { Note("scroll " + std::to_string(static_cast<int>(delta))); }
  bool OnHold(bool held) override {
    Note(held ? "held" : "hold ends");
    return m_mindsHold;
  }

private:
  void Note(const std::string& what) {
    s_events.push_back(Object().Name() + " " + what);
    // This comes last, as the reaction may destroy this very object; nothing here may touch a
    // member afterwards.
    if (m_react) m_react(what);
  }
};

// Two widgets, a above the middle and b below it, each with an Ear that writes down events under
// its object's name. Only a has a Button. The positions are in layout units from the middle of the
// screen, and m_nowhere hits neither widget.
class EventsTest : public UiTest {
protected:
  EventsTest() {
    s_events.clear();
    m_window = Build(R"(<object name="window"> <ClipPanel/>
        <object name="a" position="0 200 0"> <Widget fitCollider="true"/> <BoxCollider/> <Button/> </object>
        <object name="b" position="0 -200 0"> <Widget fitCollider="true"/> <BoxCollider/> </object>
      </object>)");
    m_a = m_window->Child("a");
    m_b = m_window->Child("b");
    m_ear = m_a->AddComponent<Ear>();
    m_b->AddComponent<Ear>();
  }
  // Empties the list as it reads, so each check covers only what has happened since the last one.
  static Calls Taken() { return std::exchange(s_events, {}); }

  SceneObject *m_window, *m_a, *m_b;
  Ear* m_ear;
  const Vector2 m_onA{0, 200}, m_onB{0, -200}, m_nowhere{300, 0};
};

} // namespace

TEST_F(EventsTest, AClickComesAfterTheRelease) {
  Tap(m_onA);
  EXPECT_EQ(Taken(), Calls({"a down", "a up", "a click"}));
  // One second of rest, so that the next tap does not pair with the first one. Of the three quick
  // taps, the second completes a double click and uses up the pair, so the third is a mere click.
  Frames(20, 0.05);
  Tap(m_onA);
  Tap(m_onA);
  Tap(m_onA);
  EXPECT_EQ(Taken(), Calls({"a down", "a up", "a click", "a down", "a up", "a click", "a double click", "a down",
                            "a up", "a click"}));
}

TEST_F(EventsTest, PressingOnAndOnDoesNotReachWhatHasComeMeanwhile) {
  SceneObject* opened = Build(R"(<object name="opened" active="false"> <ClipPanel depth="9"/>
      <object name="c" position="0 200 0"> <Widget fitCollider="true"/> <BoxCollider/> </object>
    </object>)");
  opened->Child("c")->AddComponent<Ear>();
  // The first click opens the window over a, and no later event closes it again.
  m_ear->m_react = [=](const std::string& what) { opened->SetActive(opened->ActiveSelf() || what == "click"); };
  Tap(m_onA);
  // The taps come 0.2 s apart and wander by 10 units either way. All of them would hit c, yet none
  // may reach it, as the player is still pressing at what was there before.
  for (int i = 0; i < 5; i++) { // longer than a double click takes
    Frames(4, 0.05);
    Tap(m_onA + Vector2{0, i % 2 ? 10.0f : -10.0f});
  }
  // Three seconds in a single frame do not count as a rest, or a tap that waited during loading
  // would hit the new window.
  Frames(1, 3); // it loads, and presses queue
  Tap(m_onA);
  EXPECT_EQ(Taken(), Calls({"a down", "a up", "a click"}));
  // Twenty quiet frames, one second in all, are a real rest, and now c is pressed.
  Frames(20, 0.05);
  Tap(m_onA);
  EXPECT_EQ(Taken(), Calls({"c down", "c up", "c click"}));
  Frames(20, 0.05);
  // The same holds where the first tap hit nothing at all: what then appears under the finger is
  // spared the next tap.
  Tap(m_nowhere);
  Build(R"(<object name="late"> <ClipPanel depth="9"/>
      <object name="d" position="300 0 0"> <Widget fitCollider="true"/> <BoxCollider/> </object>
    </object>)")
      ->Child("d")
      ->AddComponent<Ear>();
  Tap(m_nowhere);
  EXPECT_EQ(Taken(), Calls());
}

TEST_F(EventsTest, ADragDropsAndDoesNotClick) {
  Touch(m_onA);
  // Moving 5 units is not yet a drag. At 30 units the drag begins and reports the whole way from
  // the press, -30 and not -25; the rest to b is 400 - 30 = 370. The drop is told before the
  // release.
  Touch(m_onA - Vector2{0, 5});
  Touch(m_onA - Vector2{0, 30});
  Touch(m_onB);
  LetGo();
  EXPECT_EQ(Taken(), Calls({"a down", "a touched", "a drag -30", "a touched", "a drag -370", "b touched", "b drop of a",
                            "a up"}));
  EXPECT_EQ(UiRoot::GetInstance().Dragged(), nullptr);
}

TEST_F(EventsTest, TheReleaseReachesWhatWasPressed) {
  // In each case a was pressed and must hear of the release, but the click is lost. The cover has
  // to come last, since it stays in the scene and would catch any later press at a.
  const std::function<void()> changes[] = {
      [&] { m_a->GetComponent<Button>()->SetEnabled(false); }, [&] { m_window->SetActive(false); },
      [&] {
        Build(R"(<object name="cover"><ClipPanel depth="5"/><Widget/><BoxCollider size="700 1200 1"/></object>)");
      }};
  for (const auto& change : changes) {
    Touch(m_onA);
    change();
    LetGo();
    EXPECT_EQ(Taken(), Calls({"a down", "a up"}));
    m_window->SetActive(true);
    m_a->GetComponent<Button>()->SetEnabled(true);
  }
}

TEST_F(EventsTest, AHoldThatSomebodyMindsMakesNoClick) {
  Touch(m_onA);
  // Eight frames make just 0.8 s, the limit itself. The 0.5 s in which a is hidden add nothing,
  // and the 0.5 s after that take the hold over the limit.
  Frames(8, 0.1);
  EXPECT_EQ(Taken(), Calls({"a down"})); // 0.8 s is not more than 0.8 s
  m_a->SetActive(false);
  Frames(5, 0.1);
  m_a->SetActive(true);
  EXPECT_EQ(Taken(), Calls()); // nor does it count while hidden
  Frames(5, 0.1);
  LetGo();
  // The hold was reported but nobody claimed it, so the click still follows.
  EXPECT_EQ(Taken(), Calls({"a held", "a up", "a hold ends", "a click"}));

  m_ear->m_mindsHold = true;
  Touch(m_onA);
  Frames(10, 0.1);
  LetGo();
  EXPECT_EQ(Taken(), Calls({"a down", "a held", "a up", "a hold ends"}));
}

TEST_F(EventsTest, AHoldEndsWhenACopyIsDraggedAway) {
  // With a copy in the player's hand the original is let go at once: its release and the end of
  // its hold come before the drag is reported, not when the finger lifts.
  m_a->AddComponent<DragItem>()->SetCopies(true);
  Touch(m_onA);
  Frames(10, 0.1);
  Taken();
  Touch(m_onB);
  EXPECT_EQ(Taken(), Calls({"a up", "a hold ends", "a drag -400", "b touched"}));
}

TEST_F(EventsTest, AHandlerMayDestroyItsWidget) {
  // The object is gone before its press has been fully handled, so neither a release nor a click
  // may be sent to it. m_a must not be used after that.
  m_ear->m_react = [&](const std::string& what) {
    if (what == "down") m_a->DestroyNow();
  };
  Tap(m_onA);
  EXPECT_EQ(Taken(), Calls({"a down"}));
}

TEST_F(EventsTest, TheMouseHoversRestsAndScrolls) {
  MoveMouse(m_onA);
  Frame();
  EXPECT_EQ(m_a->GetComponent<Button>()->GetState(), Button::Hover);
  // Resting for 1.2 s brings the tooltip. Scrolling leaves it up, and moving away takes it down
  // before the widget hears that the mouse is out.
  Frames(12, 0.1);
  Input::GetInstance().FeedWheel(-2);
  Frame();
  MoveMouse(m_onB);
  Frame();
  EXPECT_EQ(Taken(), Calls({"a over", "a tooltip", "a scroll -2", "a no tooltip", "a out", "b over"}));
}

TEST_F(EventsTest, AFingerThatIsGoneWithoutAWordLetsGo) {
  Touch(m_onA);
  Input::GetInstance().FeedTouch(0, false, {});
  // By the next frame the finger is simply missing from the input, with no release to be read. The
  // press must still end in the usual way, or a would stay pressed for good.
  Input::GetInstance().StartFrame(); // a frame that the widgets did not see
  Frame();
  EXPECT_EQ(Taken(), Calls({"a down", "a up", "a click"}));
}

TEST_F(EventsTest, TheMousePressesLikeAFinger) {
  MoveMouse(m_onB);
  Frame();
  // A quick click may lie wholly between two frames; the press and the release must both be
  // reported, in that order.
  Input::GetInstance().FeedKey(Key::MouseLeft, true); // both between two frames
  Input::GetInstance().FeedKey(Key::MouseLeft, false);
  Frames(3, 0.02);
  EXPECT_EQ(Taken(), Calls({"b over", "b down", "b up", "b click"}));
}

TEST_F(EventsTest, ATapOnAWindowIsNotForTheWorld) {
  UiRoot& root = UiRoot::GetInstance();
  EXPECT_FALSE(root.IsOverWidget());
  Touch(m_onA);
  EXPECT_TRUE(root.IsOverWidget());
  LetGo();
  EXPECT_TRUE(root.IsOverWidget()); // the frame in which the world hears of the release too
  Frame();
  EXPECT_FALSE(root.IsOverWidget());
  Touch(m_nowhere);
  EXPECT_FALSE(root.IsOverWidget());
}

TEST_F(EventsTest, TwoFingersPressTwoWidgets) {
  Touch(m_onA, 3);
  Touch(m_onB, 4);
  // Each finger has its own press, kept by its number: lifting finger 4 clicks b, while a stays
  // pressed until finger 3 lifts.
  LetGo(4);
  Touch(m_onA, 3);
  LetGo(3);
  EXPECT_EQ(Taken(), Calls({"a down", "b down", "b up", "b click", "a up", "a click"}));
}

// --- Which widget is hit ---

namespace {

struct HitCase {
  const char* what;
  const char* layout;
  const char* hit; // at the middle of the screen; empty for none
  // GoogleTest finds this by the argument's type and prints the case's description in place of its
  // bytes.
  friend void PrintTo(const HitCase& test, std::ostream* out) { *out << test.what; }
};

class HitTest : public UiTest, public testing::WithParamInterface<HitCase> {};

} // namespace

TEST_P(HitTest, FindsTheFrontMost) {
  // The layout has to be built first, or a layout that cannot be read would pass for one where
  // nothing is hit.
  ASSERT_TRUE(Build(GetParam().layout));
  // The middle of a screen of 720 by 1280, so the origin of the layouts below.
  const SceneObject* hit = UiRoot::GetInstance().ObjectAt({360, 640});
  EXPECT_EQ(hit ? hit->Name() : "", GetParam().hit) << GetParam().what;
}

// Panels are compared before widgets, so depth 9 in a panel of depth 2 loses to a panel of depth
// 3. A row without a widget of its own ranks by its background. In the last case a ends up 50 wide
// and 5 high around (-15, 0) and covers the middle. The box of b, 50 wide and 20 high around (0,
// 15), begins 5 units above it, so its greater depth does not help.
INSTANTIATE_TEST_SUITE_P(
    Cases, HitTest,
    testing::Values(
        HitCase{"higher depth", R"(<object><object name="a"><Widget depth="2"/><BoxCollider size="9 9 1"/></object>
                  <object name="b"><Widget depth="1"/><BoxCollider size="9 9 1"/></object></object>)",
                "a"},
        HitCase{"the later one at the same depth",
                R"(<object><object name="a"><Widget/><BoxCollider size="9 9 1"/></object>
                  <object name="b"><Widget/><BoxCollider size="9 9 1"/></object></object>)",
                "b"},
        HitCase{"a panel in front", R"(<object>
                  <object><ClipPanel depth="3"/><object name="a"><Widget/><BoxCollider size="9 9 1"/></object></object>
                  <object><ClipPanel depth="2"/><object name="b"><Widget depth="9"/><BoxCollider size="9 9 1"/></object></object>
                  </object>)",
                "a"},
        HitCase{"a panel with a later queue", R"(<object>
                  <object><ClipPanel depth="3"/><object name="a"><Widget/><BoxCollider size="9 9 1"/></object></object>
                  <object><ClipPanel order="startat" queue="3500"/><object name="b"><Widget/><BoxCollider size="9 9 1"/></object></object>
                  </object>)",
                "b"},
        HitCase{"a row behind its own button", R"(<object name="row"><BoxCollider size="50 50 1"/>
                  <object name="background"><Widget depth="1"/></object>
                  <object name="button"><Widget depth="2"/><BoxCollider size="9 9 1"/></object></object>)",
                "button"},
        HitCase{"what is clipped away", R"(<object><ClipPanel clips="true" viewSize="100 100" center="0 60"/>
                  <object name="a"><Widget/><BoxCollider size="9 9 1"/></object></object>)",
                ""},
        HitCase{"an invisible panel", R"(<object><ClipPanel alpha="0"/>
                  <object name="a"><Widget/><BoxCollider size="9 9 1"/></object></object>)",
                ""},
        HitCase{"a disabled button", R"(<object name="a"><Widget/><BoxCollider size="9 9 1"/>
                  <object name="b"><Widget depth="1"/><Button enabled="false"/><BoxCollider size="9 9 1"/></object></object>)",
                "a"},
        HitCase{"something of the world", R"(<object name="rock"><BoxCollider size="9 9 9"/></object>)", ""},
        HitCase{"scaled and turned", R"(<object scale="0.5 0.5 1" rotation="0 0 90">
                  <object name="a" position="0 30 0"><Widget/><BoxCollider size="10 100 1"/></object>
                  <object name="b" position="30 0 0"><Widget depth="3"/><BoxCollider size="40 100 1"/></object></object>)",
                "a"}));

// --- Toggles and drags ---

TEST_F(UiTest, AToggleHasItsNewValueWhenItsClickIsReported) {
  // Both toggles share group 4, in which one at most is on; a starts as that one, and its mark is
  // shown along with it.
  SceneObject* tabs = Build(R"(<object><ClipPanel/>
      <object name="a" position="0 100 0"><Widget/><BoxCollider size="50 50 1"/><Toggle group="4" value="true" mark="m"/>
        <object name="m"/></object>
      <object name="b"><Widget/><BoxCollider size="50 50 1"/><Toggle group="4"/></object></object>)");
  Toggle *a = tabs->Child("a")->GetComponent<Toggle>(), *b = tabs->Child("b")->GetComponent<Toggle>();
  Calls seen;
  class Reader : public WidgetEvents {
  public:
    std::function<void()> m_read;
    void OnClick() override { m_read(); }
  };
  // Reads even when it stands before the toggle.
  SceneObject* early = SceneObject::Create("c", tabs);
  early->SetLocalPosition({0, -100, 0});
  early->AddComponent<Widget>();
  early->AddComponent<BoxCollider>()->SetSize({50, 50, 1});
  // Added before the toggle, so it may well be told of the click first, and must still read the
  // value that the click brings about.
  Reader* reader = early->AddComponent<Reader>();
  Toggle* c = early->AddComponent<Toggle>();
  reader->m_read = [&] { seen.push_back(c->Value() ? "on" : "off"); };
  TapOn(*early);
  TapOn(*early);
  EXPECT_EQ(seen, Calls({"on", "off"}));

  EXPECT_TRUE(a->Mark()->ActiveSelf());
  TapOn(*tabs->Child("b"));
  EXPECT_TRUE(b->Value());
  EXPECT_FALSE(a->Value());
  EXPECT_FALSE(a->Mark()->ActiveSelf());
  // Within a group, tapping the toggle that is on leaves it on. The ungrouped one above could be
  // switched off.
  TapOn(*tabs->Child("b"));
  EXPECT_TRUE(b->Value());
}

namespace {

// Carries a number through the drag, which shows that a copy brings the item's data along.
class SkillItem : public DragItem {
public:
  int m_skill = 0;
};

// Takes part in a drag as a list that is reordered does.
class Slot : public WidgetEvents {
public:
  void OnPress(bool down) override {
    // Read during the press or release itself, so the list shows whether the drag was already
    // known, or still known, at that moment.
    const SceneObject* dragged = UiRoot::GetInstance().Dragged();
    s_events.push_back(Object().Name() + (down ? " down" : " up") +
                       (dragged ? " while dragging " + dragged->Name() : ""));
  }
  void OnTouchHover(Vector2) override { s_events.push_back(Object().Name() + " touched"); }
  void OnDrop(SceneObject* dragged) override {
    // Expects each object dropped here to carry a SkillItem.
    s_events.push_back(Object().Name() + " gets " + std::to_string(dragged->GetComponent<SkillItem>()->m_skill));
  }
};

} // namespace

TEST_F(UiTest, DraggedItemsOrTheirCopiesAreDroppedOnWhatLiesBelow) {
  SceneObject* list = Build(R"(<object name="list"><ClipPanel/>
      <object name="a" position="0 200 0"><Widget/><BoxCollider size="50 50 1"/></object>
      <object name="b"><Widget depth="1"/><BoxCollider size="50 50 1"/></object></object>)");
  SceneObject *a = list->Child("a"), *b = list->Child("b");
  SkillItem* item = a->AddComponent<SkillItem>();
  item->m_skill = 7;
  a->AddComponent<Slot>();
  b->AddComponent<Slot>();
  for (const bool copies : {true, false}) {
    s_events.clear();
    item->SetCopies(copies);
    Touch({0, 200});
    Touch({0, 100});
    const SceneObject* dragged = UiRoot::GetInstance().Dragged();
    ASSERT_TRUE(dragged);
    // With copies the dragged object is a new one; without them it is a itself. Either way it sits
    // exactly under the finger.
    EXPECT_EQ(dragged == a, !copies);
    EXPECT_EQ(dragged->Position(), (Vector3{0, 100, 0}));
    Touch({0, 10});
    LetGo();
    // A copy lets a go as soon as the drag begins, when the copy is already known as dragged, and
    // gets the final release itself. Without copies a hears nothing until the end. In both cases b
    // is found below, so what is dragged does not hide its target.
    EXPECT_EQ(s_events, copies ? Calls({"a down", "a up while dragging a(Clone)", "b touched", "b gets 7",
                                        "a(Clone) up while dragging a(Clone)"})
                               : Calls({"a down", "b touched", "b gets 7", "a up while dragging a"}));
    // After the drop a is back at its place and in its old order among the children, no copy is
    // left in the list, and a can be pressed again, which the next round needs.
    EXPECT_EQ(a->LocalPosition(), (Vector3{0, 200, 0}));
    EXPECT_EQ(list->Children(), std::vector({a, b}));
    EXPECT_EQ(UiRoot::GetInstance().ObjectAt(UiRoot::GetInstance().ToPixels({0, 200})), a);
  }
}
