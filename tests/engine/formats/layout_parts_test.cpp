// Layouts that are written with parts.
#include "engine/formats/layout_parts.h"

#include "platform/ui/widgets.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

constexpr const char* kParts = R"(<parts>
  <part name="button" width="100" height="60" text="" color="ink">
    <object scale="1 1">
      <BoxCollider size="{width} {max(height, 80) - 2 * (3 + 1)}"/>
      <object name="Back"> <Sprite sprite="{color}" width="{width/2}"/> </object>
      <object name="Title" if="text"> <Label text="{text}"/> </object>
    </object>
  </part>
  <part name="red" text=""> <button color="red" text="{text}" position="9 9"/> </part>
  <part name="sheet" title=""> <object> <object name="Rise"> <red text="{title}"/> <inside/> </object> </object> </part>
  <part name="endless"> <endless/> </part>
</parts>)";

struct Expanded {
  std::string text;
  LayoutParts::Errors errors;
};

Expanded Expand(const std::string& layout) {
  RegisterWidgets();
  LayoutParts parts;
  EXPECT_TRUE(parts.Read(kParts).empty());
  Expanded result;
  result.text = parts.Expand(layout, result.errors);
  std::erase(result.text, '\n');
  while (result.text.find("  ") != std::string::npos) result.text.replace(result.text.find("  "), 2, "");
  return result;
}

} // namespace

TEST(LayoutParts, APartBecomesItsObjects) {
  const Expanded one = Expand(
      R"(<object name="ui_X"><button name="A" width="50" active="false" text="{0}"><Toggle/></button></object>)");
  EXPECT_EQ(one.text, R"(<object name="ui_X" tag="UI/X"><object scale="1 1" name="A" active="false" tag="UI/X">)"
                      R"(<BoxCollider size="50 72" /><object name="Back"><Sprite sprite="ink" width="25" /></object>)"
                      R"(<object name="Title"><Label text="{0}" /></object><Toggle /></object></object>)");
  EXPECT_TRUE(one.errors.empty());
}

TEST(LayoutParts, PartsAreMadeOfParts) {
  const Expanded sheet = Expand(R"(<object><sheet title="Hi"><object name="B"/></sheet></object>)");
  EXPECT_TRUE(sheet.errors.empty());
  EXPECT_TRUE(sheet.text.starts_with(R"(<object><object><object name="Rise"><object scale="1 1" position="9 9">)"))
      << sheet.text;
  EXPECT_TRUE(
      sheet.text.ends_with(R"(<Label text="Hi" /></object></object><object name="B" /></object></object></object>)"))
      << sheet.text;
}

TEST(LayoutParts, PartsWithinPartsHandTheTagOn) {
  const Expanded window =
      Expand(R"(<object name="ui_X"> <part name="inner"> <object> <object name="A" tag="{tag}"/> </object> </part>
      <part name="outer"> <object> <inner tag="{tag}"/> </object> </part> <outer/> </object>)");
  EXPECT_NE(window.text.find(R"(<object name="A" tag="UI/X")"), std::string::npos) << window.text;
}

TEST(LayoutParts, RowsKeepTheirNamesForThemselves) {
  const Expanded list = Expand(R"(<object tag="T"><template name="Row"><red name="Take"/></template></object>)");
  EXPECT_TRUE(list.text.starts_with(
      R"(<object tag="T"><object name="Row" tag="T" active="false"><object scale="1 1" position="9 9" name="Take">)"))
      << list.text;
}

TEST(LayoutParts, MistakesAreToldWithTheirLine) {
  const std::pair<const char*, const char*> cases[] = {
      {"<object>\n<buton/></object>", "<buton> is no part"},
      {"<object>\n<Buton/></object>", "<Buton> is no component"},
      {"<object>\n<button colour='1'/></object>", "<button> has no colour"},
      {"<object>\n<button width='wide'/></object>", "<Sprite> cannot work out {width/2}"},
      {"<object>\n<endless/></object>", "<endless> contains itself"},
  };
  for (const auto& [layout, why] : cases) {
    const Expanded result = Expand(layout);
    ASSERT_EQ(result.errors.size(), 1u) << layout;
    EXPECT_EQ(result.errors[0].line, 2);
    EXPECT_EQ(result.errors[0].why, why);
  }
  EXPECT_EQ(Expand("<object>\n<open></object>").errors.size(), 1u);
}
