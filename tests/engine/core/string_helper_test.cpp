// Comparing texts, texts in byte fields, and XML trees.
#include "engine/core/string_helper.h"
#include "engine/core/xml.h"

#include <gtest/gtest.h>

using namespace orvane;
using namespace std::string_view_literals;

TEST(StringHelper, ComparesByUtf16Units) {
  // An empty text on either side gives -1, even for two empty ones, so the result is no sound
  // order for a sort. Ignoring case compares capitals: the underscore (0x5F) sorts before a (0x61)
  // but after A (0x41), which turns -1 into 1.
  const struct {
    std::string_view a, b;
    int sign, signWithoutCase;
  } cases[] = {
      {"", "", -1, -1},
      {"a", "", -1, -1},
      {"abc", "abc", 0, 0},
      {"abc", "ABC", 1, 0},
      {"ab", "abc", -1, -1},
      {"b", "a_long_one", 1, 1},
      {"_", "a", -1, 1},
      {"剑", "刀", 1, 1},
      {"\U0001F600", "\uFF21", -1, -1}, // a pair of units sorts before U+FF21 although its code point is larger
  };
  for (const auto& c : cases) {
    EXPECT_EQ(StringHelper::EngineFunc_Strcmp(c.a, c.b), c.sign) << c.a << " " << c.b;
    EXPECT_EQ(StringHelper::EngineFunc_Strncmp(c.a, c.b), c.signWithoutCase) << c.a << " " << c.b;
  }
}

TEST(StringHelper, JoinsAndCuts) {
  EXPECT_EQ(StringHelper::StringFormat("a", "", "b", "剑"), "ab剑");
  // The text ends at the first zero byte, as in a byte field of fixed size.
  EXPECT_EQ(StringHelper::getUTF8StringByBytes("ab\0cd"sv), "ab");
  EXPECT_EQ(StringHelper::Strlen("abc"), 3u);
  // Backslashes become slashes and ASCII letters become small, while the bytes of other characters
  // stay as they are.
  EXPECT_EQ(StringHelper::ConvFileName("Config\\UI/Main剑.XML"), "config/ui/main剑.xml");
}

TEST(XML, ReadsATreeOfElements) {
  // The declaration names gb2312, but the text is UTF-8 and must be read as such.
  const auto root = XML::Read("\xEF\xBB\xBF<?xml version=\"1.0\" encoding=\"gb2312\"?><!-- c -->"
                              "<Root a='1' b='&lt;剑&#65;'>x<Item/>y<![CDATA[<z>]]><Other>text</Other></Root>");
  ASSERT_TRUE(root);
  EXPECT_EQ(root->Tag, "Root");
  // The pieces around the child elements are joined and CDATA is taken literally. The text of
  // Other belongs to that child alone.
  EXPECT_EQ(root->Text, "xy<z>");
  ASSERT_TRUE(root->Attribute("b"));
  EXPECT_EQ(*root->Attribute("b"), "<剑A");
  EXPECT_EQ(root->Attribute("A"), nullptr);
  ASSERT_EQ(root->Children.size(), 2u);
  EXPECT_EQ(root->Children[0].Tag, "Item");
  EXPECT_EQ(root->Children[1].Text, "text");
}

TEST(XML, WritesWhatItReads) {
  // The line break is the hard part: by the rules of XML a raw one in an attribute is read as a
  // space, so it has to be written as a character reference to come back.
  XMLElement root{"Root", "", {{"a", "<剑> & \"\n"}}, {{"Item", "", {{"b", ""}}, {}}, {"Other", "1 < 2", {}, {}}}};
  const std::string text = XML::Write(root);
  const auto read = XML::Read(text);
  ASSERT_TRUE(read) << text;
  EXPECT_EQ(read->Attributes, root.Attributes);
  ASSERT_EQ(read->Children.size(), 2u);
  EXPECT_EQ(read->Children[0].Attributes, root.Children[0].Attributes);
  EXPECT_EQ(read->Children[1].Text, "1 < 2");
  EXPECT_EQ(XML::Write(*read), text);
}

TEST(XML, RefusesWhatIsNoSoundDocument) {
  for (const char* bad : {"", "text", "<a>", "<a></b>", "<a b=1/>"}) EXPECT_FALSE(XML::Read(bad)) << bad;

  // Every tag here is closed, so the refusal is about the nesting. Without a limit, code that
  // calls itself for each level could run out of stack.
  std::string deep;
  for (int i = 0; i < 100000; i++) deep += "<a>";
  for (int i = 0; i < 100000; i++) deep += "</a>";
  EXPECT_FALSE(XML::Read(deep));

  // The entity names a file, which must not be opened. The reference stays in the text as it was
  // written.
  const auto root = XML::Read("<!DOCTYPE a [<!ENTITY e SYSTEM 'file:///etc/hostname'>]><a>&e;</a>");
  ASSERT_TRUE(root);
  EXPECT_EQ(root->Text, "&e;");
}
