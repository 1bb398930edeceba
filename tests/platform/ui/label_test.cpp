// Texts: mark-up, sizes, lines.
#include "platform/font.h"
#include "tests/platform/ui/ui_fixture.h"

using namespace orvane;

TEST(Markup, OnlyWhatIsMarkupIsNotPrinted) {
  const std::pair<const char*, const char*> cases[] = {
      {"[3AD41C]攻击[-]+5", "攻击+5"},
      {"[url=http://a.b/c][u]条款[/u][/url]", "条款"},
      {"[url=http://a.b/c", "[url=http://a.b/c"},
      {"[12345]", "[12345]"},
      {"[1234567]", "[1234567]"},
      {"[3AD41G]", "[3AD41G]"},
      {"[+12AB3]", "[+12AB3]"},
      {"[", "["},
      {"a[]b[-", "a[]b[-"},
      {"", ""},
  };
  for (const auto& [text, plain] : cases)
    EXPECT_EQ(PrintedSize(text, {}), PrintedSize(plain, {.markup = false})) << text;
}

TEST_F(UiTest, ALabelHasItsSizeAtOnce) {
  Label* label = AddChild(*SceneObject::Create("window"), "label")->AddComponent<Label>();
  label->SetFontSize(20);
  label->SetText("[FF0000]武林[-]\nabc");
  EXPECT_EQ(label->Width(), std::lround(std::max(TextWidth("武林", 20), TextWidth("abc", 20))));
  EXPECT_EQ(label->Height(), std::lround(LineHeight(20) * 2));
  label->SetText("");
  EXPECT_EQ(label->Width(), 0);
  EXPECT_EQ(label->Height(), 0);

  // Told its width it breaks its lines there and grows downwards, whatever height it is given.
  const int four = static_cast<int>(TextWidth("一二三四", 20)) + 1;
  label->SetWidth(four);
  label->SetText("一二三四[00FF00]五六七[-]八九");
  label->SetHeight(3);
  EXPECT_EQ(label->ProcessedText(), "一二三四\n[00FF00]五六七[-]八\n九");
  EXPECT_EQ(label->Width(), four);
  EXPECT_EQ(label->Height(), std::lround(LineHeight(20) * 3));
  label->SetText("一二三四。五");
  EXPECT_EQ(label->ProcessedText(), "一二三\n四。五"); // no line begins with a full stop
  label->SetText("ab cde f");
  label->SetWidth(static_cast<int>(TextWidth("ab cd", 20)) + 1);
  EXPECT_EQ(label->ProcessedText(), "ab \ncde f");
  label->SetWidth(1); // at least one character a line
  EXPECT_EQ(label->ProcessedText(), "a\nb\n \nc\nd\ne\n \nf");

  label->SetMarkup(false);
  EXPECT_EQ(label->PrintedSize("[-]").x, TextWidth("[-]", 20));
}

TEST_F(UiTest, ALongTextStaysInItsBox) {
  Label* label = AddChild(*SceneObject::Create("window"), "label")->AddComponent<Label>();
  label->SetFontSize(40);
  label->SetText("[FF0000]停服更新公告[-]：敬请期待");
  const int five = static_cast<int>(TextWidth("停服更新…", 40)) + 1;
  label->SetBox(five, 0, Label::Shorten);
  EXPECT_EQ(label->ProcessedText(), "[FF0000]停服更新…");
  label->SetBox(five, static_cast<int>(LineHeight(40) * 2) + 1, Label::Shorten);
  EXPECT_EQ(label->ProcessedText(), "[FF0000]停服更新公\n告[-]：敬请…");
  label->SetText("少侠：\n\n停服更新公告"); // words, not a blank line with "…"
  EXPECT_EQ(label->ProcessedText(), "少侠：\n停服更新…");
  label->SetText("[FF0000]停服更新公告[-]：敬请期待");
  label->SetBox(five * 2, 0, Label::Shrink); // as much smaller as it takes
  EXPECT_EQ(label->ProcessedText(), label->Text());
  EXPECT_LT(Draw()[0].size, 40);
  label->SetBox(five, 0, Label::Shrink); // but not until nobody can read it
  EXPECT_TRUE(label->ProcessedText().ends_with("…"));
  EXPECT_LE(label->PrintedSize(label->ProcessedText()).x * Draw()[0].size / 40, five + 1);
  EXPECT_GE(Draw()[0].size, 18);
  label->SetText("短");
  EXPECT_EQ(Draw()[0].size, 40);
}

TEST_F(UiTest, ALabelDrawsItsRunsLineByLine) {
  SceneObject* object = Build(R"(<object scale="2 2 1"><Label text="ab[FF0000]c[0000FF]d[-]e[-]&#10;f" size="10"
                                  pivot="topleft" color="FFFFFF80" outline="00000080"/></object>)");
  ASSERT_TRUE(object);
  const DrawList list = Draw();
  ASSERT_EQ(list.size(), 5u);
  const char* const texts[] = {"ab", "c", "d", "e", "f"};
  const Color colors[] = {{1, 1, 1}, {1, 0, 0}, {0, 0, 1}, {1, 0, 0}, {1, 1, 1}};
  float x = 360;
  for (size_t i = 0; i < 5; i++) {
    EXPECT_EQ(list[i].name, texts[i]);
    EXPECT_EQ(list[i].color.r, colors[i].r);
    EXPECT_EQ(list[i].color.b, colors[i].b);
    EXPECT_NEAR(list[i].color.a, 0.5, 0.01);
    EXPECT_NEAR(list[i].outline.a, 0.25, 0.01);
    EXPECT_EQ(list[i].size, 20);
    EXPECT_NEAR(list[i].rect.x, i < 4 ? x : 360, 0.01);
    EXPECT_NEAR(list[i].rect.y, i < 4 ? 640 : 640 + LineHeight(10) * 2, 1);
    x += TextWidth(texts[i], 10) * 2;
  }
}
