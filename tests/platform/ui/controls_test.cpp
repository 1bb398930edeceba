// Buttons' looks, bars, text inputs, lists, missing widgets.
#include "platform/font.h"
#include "tests/platform/ui/ui_fixture.h"

#include <limits>

using namespace orvane;

TEST_F(UiTest, AButtonShowsItsState) {
  SceneObject* object = Build(R"(<object><ClipPanel/><BoxCollider size="50 50 1"/>
      <Button target="picture" normalSprite="up" pressedSprite="down" disabledSprite="off" disabledColor="808080"/>
      <object name="picture"><Sprite sprite="up" color="FFFF00"/></object></object>)");
  Button* button = object->GetComponent<Button>();
  Sprite* sprite = object->Child("picture")->GetComponent<Sprite>();
  // The empty position is the middle of the layout, where the collider lies. The press darkens the
  // yellow picture, its red going from 1 to 0.8, and the release has to bring back the colour from
  // before.
  Touch({});
  EXPECT_EQ(sprite->SpriteName(), "down");
  EXPECT_FLOAT_EQ(sprite->GetColor().r, 0.8f);
  LetGo();
  EXPECT_EQ(sprite->SpriteName(), "up");
  EXPECT_EQ(sprite->GetColor(), (Color{1, 1, 0, 1}));
  Touch({});
  // The release must not put the old yellow back over this. The whole tap that follows shows that
  // the button now returns to the new colour.
  sprite->SetColor({0, 1, 0, 0.5f}); // by the window, which need not know of the press
  LetGo();
  Tap({});
  EXPECT_EQ(sprite->GetColor(), (Color{0, 1, 0, 0.5f}));

  object->SetActive(false); // windows fill their buttons before they show
  // Called through the base class and while the object is inactive; the button must still show its
  // disabled look once it appears.
  static_cast<Component*>(button)->SetEnabled(false);
  object->SetActive(true);
  EXPECT_EQ(sprite->SpriteName(), "off");
  EXPECT_EQ(button->GetState(), Button::Disabled);
  // The new colour shows at once, without waiting for a change of state.
  button->SetColors({0, 0, 1, 1});
  EXPECT_EQ(sprite->GetColor(), (Color{0, 0, 1, 1}));
  // The copy is made while the button is disabled. Enabling it must change the copy's own picture
  // and leave the original's alone.
  SceneObject* copy = SceneObject::Instantiate(*object);
  copy->GetComponent<Button>()->SetEnabled(true);
  EXPECT_EQ(copy->Child("picture")->GetComponent<Sprite>()->SpriteName(), "up");
  EXPECT_EQ(sprite->SpriteName(), "off");
}

TEST_F(UiTest, BarsShowTheirValueAtOnce) {
  SceneObject* object = Build(R"(<object><Slider value="3"/><object name="Foreground"><Widget/></object>
      <object name="cooldown"><ProgressBar foreground="../Foreground"/></object></object>)");
  Slider* slider = object->GetComponent<Slider>();
  const Widget* foreground = slider->Foreground();
  ASSERT_TRUE(foreground);
  // The 3 from the layout is cut to 1, the upper end of a slider.
  EXPECT_EQ(slider->Value(), 1);
  slider->SetValue(0.25f);
  EXPECT_EQ(foreground->DrawnPart().width, 0.25f);
  slider->SetValue(std::numeric_limits<float>::quiet_NaN()); // 0 of 0
  EXPECT_EQ(slider->Value(), 0);
  ProgressBar* bar = object->Child("cooldown")->GetComponent<ProgressBar>();
  // Unlike the slider, a progress bar keeps a value above 1 and only limits what it draws. Both
  // bars work on the same foreground here.
  bar->SetValue(1.5f);
  EXPECT_EQ(bar->Value(), 1.5f);
  EXPECT_EQ(foreground->DrawnPart().width, 1);
}

namespace {

class InputTest : public UiTest {
protected:
  InputTest() {
    m_object =
        Build(R"(<object><ClipPanel/><BoxCollider size="100 50 1"/><TextInput/><object><Label/></object></object>)");
    m_field = m_object->GetComponent<TextInput>();
    m_field->OnChange().Add([this] { m_changes++; });
  }
  // The text and the first key arrive in the same frame. Each key is held for one frame, and the
  // last frame lets the final release be seen.
  void Type(const char* text, std::vector<Key> keys = {}) {
    Input& input = Input::GetInstance();
    input.FeedText(text);
    for (const Key key : keys) {
      input.FeedKey(key, true);
      Frame();
      input.FeedKey(key, false);
    }
    Frame();
  }

  SceneObject* m_object;
  TextInput* m_field;
  int m_changes = 0;
};

} // namespace

TEST_F(InputTest, TypingNeedsTheFocusAndEditsAtTheCaret) {
  Type("no");
  EXPECT_EQ(m_field->Value(), "");
  Tap({});
  EXPECT_TRUE(UiRoot::GetInstance().HasInputFocus());
  // The line break is dropped and the brackets stay. The caret is part of what the label shows,
  // not of the value.
  Type("武林\n[-]");
  EXPECT_EQ(m_field->Value(), "武林[-]");
  EXPECT_EQ(m_field->GetLabel()->Text(), "武林[-]|");
  // Home and Right put the caret behind the first character, Delete takes the second, and Insert
  // fills its place.
  Type("", {Key::Home, Key::Right, Key::Delete});
  m_field->Insert("当");
  EXPECT_EQ(m_field->Value(), "武当[-]");
  // Two of the three Backspaces find a character; the third and Left do nothing at the start. That
  // makes five changes: the typed text, Delete, Insert and two Backspaces.
  Type("", {Key::Backspace, Key::Backspace, Key::Backspace, Key::Left});
  EXPECT_EQ(m_field->Value(), "[-]");
  EXPECT_EQ(m_changes, 5);

  bool submitted = false;
  m_field->OnSubmit().Set([&] { submitted = true; });
  // The caret still stands at the start, so the x lands before the brackets.
  Type("x", {Key::Return});
  EXPECT_TRUE(submitted);
  Tap({300, 300});
  EXPECT_FALSE(m_field->Selected());
  EXPECT_EQ(m_field->GetLabel()->Text(), "x[-]");
  // One star stands for each of the four characters.
  m_field->SetMasked(true);
  EXPECT_EQ(m_field->GetLabel()->Text(), "****");

  m_field->SetSelected(true);
  m_object->SetActive(false);
  EXPECT_FALSE(UiRoot::GetInstance().HasInputFocus());
}

TEST_F(InputTest, WhatAPressHasMarkedIsReplaced) {
  m_field->SetMarkedByPress(true);
  // The field keeps the focus from one round to the next, so each tap has to mark the text anew,
  // even in a field that is already selected.
  const auto replaced = [&](const char* text, std::vector<Key> keys) {
    m_field->SetValue("12");
    Tap({});
    Type(text, std::move(keys));
    return m_field->Value();
  };
  EXPECT_EQ(replaced("3", {}), "3");
  // Only the old text is replaced: the 4 must not replace the 3 that came with it.
  EXPECT_EQ(replaced("34", {}), "34");
  EXPECT_EQ(replaced("", {Key::Backspace}), "");
  // Left takes the mark away and moves the caret from the end to between 1 and 2, so Backspace
  // removes just the 1.
  EXPECT_EQ(replaced("", {Key::Left, Key::Backspace}), "2") << "whoever moves the caret edits";
  m_field->SetValue("12");
  Tap({});
  Tap({300, 300});
  // Selected by code and not by a press, so nothing is marked and the 3 goes to the end.
  m_field->SetSelected(true);
  Type("3");
  EXPECT_EQ(m_field->Value(), "123");
}

TEST_F(InputTest, TabLeadsToTheNextField) {
  SceneObject* form = Build(R"(<object><ClipPanel/>
      <object name="a"><TextInput selectOnTab="../b"/></object> <object name="b"><TextInput/></object></object>)");
  // In the copy, Tab must lead to the copy's own b and not to the field of the layout it was
  // copied from.
  SceneObject* copy = SceneObject::Instantiate(*form);
  copy->Child("a")->GetComponent<TextInput>()->SetSelected(true);
  Type("x", {Key::Tab});
  Type("y", {Key::Tab}); // leads nowhere
  EXPECT_EQ(copy->Child("a")->GetComponent<TextInput>()->Value(), "x");
  EXPECT_EQ(copy->Child("b")->GetComponent<TextInput>()->Value(), "y");
}

TEST_F(InputTest, LimitsNeverCutACharacter) {
  // These characters take 3 bytes each in UTF-8. Two make 6 and a third would need 9, so one byte
  // stays free, which the a then fills.
  m_field->SetByteLimit(7);
  m_field->SetValue("武林外传");
  EXPECT_EQ(m_field->Value(), "武林");
  m_field->Insert("a外");
  EXPECT_EQ(m_field->Value(), "武林a");
  // A byte limit of 0 means none. The other limit counts characters: three are there, so of bcd
  // only the b fits, although the text is now 8 bytes long.
  m_field->SetByteLimit(0);
  m_field->SetLimit(4);
  m_field->Insert("bcd");
  EXPECT_EQ(m_field->Value(), "武林ab");
  m_field->SetValue("12345");
  EXPECT_EQ(m_field->Value(), "1234");
  EXPECT_EQ(m_changes, 2); // what code sets is no change by the player
}

TEST_F(InputTest, ALongTextMovesAlongWithTheCaret) {
  // Room for five digits and one unit more. Without the focus the end of the text is shown; with
  // it, the part around the caret, whose own width counts too.
  const std::string room = std::to_string(TextWidth("12345", 20) + 1);
  SceneObject* object =
      Build("<object><TextInput room='" + room + "' value='123456789'/><object><Label/></object></object>");
  auto* field = object->GetComponent<TextInput>();
  EXPECT_EQ(field->GetLabel()->Text(), "56789");
  field->SetSelected(true);
  Type("", {Key::Home, Key::Right});
  EXPECT_TRUE(field->GetLabel()->Text().starts_with("1|23")) << field->GetLabel()->Text();
  EXPECT_LE(TextWidth(field->GetLabel()->Text(), 20), std::stof(room));
}

TEST_F(UiTest, APopupListOffersItsItems) {
  SceneObject* object =
      Build(R"(<object><ClipPanel/><BoxCollider size="100 20 1"/><PopupList items="甲|乙" value="甲"/></object>)");
  PopupList* popup = object->GetComponent<PopupList>();
  std::string chosen;
  // Current names the list that is reporting, and is null again once the list has closed.
  popup->OnChange().Add([&] { chosen = PopupList::Current()->Value(); });
  Tap({});
  ASSERT_TRUE(popup->IsOpen());
  TapOn(*object->FindBelow("乙"));
  EXPECT_EQ(chosen, "乙");
  EXPECT_FALSE(popup->IsOpen());
  Tap({});
  Tap({300, 300});
  EXPECT_FALSE(popup->IsOpen());
  EXPECT_EQ(PopupList::Current(), nullptr);
}

TEST_F(UiTest, AMissingWidgetTakesEverythingAndShowsNothing) {
  WidgetRef<Label> label;
  WidgetRef<Toggle> toggle;
  WidgetRef<SceneObject> panel;
  label = SceneObject::Create("window")->FindBelow("Label_Title");
  // Counted after the window is made, so that the check below shows that using missing widgets
  // adds nothing to the scene.
  const size_t objects = Scene::GetInstance().ObjectCount();
  EXPECT_FALSE(label);
  label->SetText("...");
  label->Object().SetActive(true);
  EXPECT_EQ(label->Text(), "");
  toggle->SetValue(true);
  EXPECT_FALSE(toggle->Value());
  panel->SetActive(true);
  EXPECT_FALSE(panel->ActiveSelf());
  // Two missing widgets of different types serve in one expression, so neither may spoil the
  // other.
  label->SetText(std::to_string(label->Width()) + toggle->Object().Name()); // several in one line
  EXPECT_TRUE(Draw().empty());
  Frame();
  EXPECT_EQ(Scene::GetInstance().ObjectCount(), objects);

  SceneObject* window = Build(R"(<object><object name="Label_Title"><Label text="title"/></object></object>)");
  label = window->FindBelow("Label_Title");
  EXPECT_EQ(label->Text(), "title");
  // The reference notices that its widget is gone and falls back to the empty behaviour instead of
  // pointing at a destroyed label.
  window->DestroyNow();
  EXPECT_EQ(label->Text(), "");
}
