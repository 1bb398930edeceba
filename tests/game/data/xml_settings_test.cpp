// Settings files: how they are read and written, and what the large ones do in common.
#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/data/xml_settings.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct Forms {
  int32_t number = 0;
  uint16_t small = 0, bits = 0, fallback = 0, named = 0;
  bool word = false, positive = false, one = false;
  std::string lines;
  TimeSpan time;
  int32_t behind = 0;

  void List(XmlSettings& a) {
    a.Section("s", [&] {
      a.Attr("number", number, 5);
      a.Attr("small", small, 6);
      a.Attr("bits", bits, {.lowBits = true});
      a.Attr("fallback", fallback, {.otherwise = 100});
      a.Attr("named", named, 7, {.error = "named is wrong"});
      a.Attr("word", word, {.flag = Form::Word});
      a.Attr("positive", positive, {.flag = Form::Positive});
      a.Attr("one", one, {.flag = Form::One});
      a.Attr("lines", lines, {.needed = true, .lines = true});
      a.Attr("time", time, TimeSpan::FromHours(22), {.optional = true});
      a.Attr("behind", behind, 8);
    });
  }
};

std::string Document(std::string_view name = {}, const char* value = nullptr) {
  std::string text = "<r><other/><s";
  for (const auto& [key, usual] : std::initializer_list<std::pair<std::string, std::string>>{{"number", "1"},
                                                                                             {"small", "1"},
                                                                                             {"bits", "1"},
                                                                                             {"fallback", "1"},
                                                                                             {"named", "1"},
                                                                                             {"word", "True"},
                                                                                             {"positive", "1"},
                                                                                             {"one", "1"},
                                                                                             {"lines", "a\\nb"},
                                                                                             {"time", "1:00"},
                                                                                             {"behind", "1"}}) {
    if (key != name)
      text += " " + key + "='" + usual + "'";
    else if (value)
      text += " " + key + "='" + value + "'";
  }
  return text + "/></r>";
}

// The value of one attribute after reading it from a file, as it would be written.
std::string ReadBack(std::string_view name, const char* value, bool* readOn = nullptr) {
  Forms forms;
  SetDefaults(forms);
  ReadXml(forms, "forms.xml", Document(name, value));
  if (readOn) *readOn = forms.behind == 1;
  return *XML::Read(WriteXml(forms))->Children[0].Attribute(name);
}

} // namespace

TEST(XmlSettings, EachFormOfAnAttribute) {
  LogCapture log;
  const struct {
    const char *name, *value, *expected;
    bool readOn = true; // or the reading ends there
  } cases[] = {
      {"number", " +12 ", "12"},
      {"number", "2147483648", "5", false},
      {"number", "", "5", false},
      {"number", nullptr, "5", false},
      {"small", "65536", "6", false},
      {"small", "-1", "6", false},
      {"bits", "65537", "1"},
      {"bits", "-1", "65535"},
      {"fallback", "x", "100"},
      {"fallback", nullptr, "100"},
      {"named", "x", "0", false},
      {"word", "TRUE", "True"},
      {"word", "false", "False"},
      {"word", "1", "False", false},
      {"positive", "-1", "0"},
      {"positive", "2", "1"},
      {"one", "2", "0"},
      {"one", "-1", "0", false},
      {"lines", "", ""},
      {"lines", nullptr, "", false},
      {"time", "25:70:80", "1:10:20"},
      {"time", "7", "7:0:0"},
      {"time", "-1", "-1:0:0"},
      {"time", "", "22:0:0"},
      {"time", nullptr, "22:0:0"},
      {"time", "7:x", "22:0:0", false},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(std::string(test.name) + "=" + (test.value ? test.value : "(none)"));
    log.m_lines.clear();
    bool readOn = false;
    EXPECT_EQ(ReadBack(test.name, test.value, &readOn), test.expected);
    EXPECT_EQ(readOn, test.readOn);
    EXPECT_EQ(log.Count(LogLevel::Error), test.readOn ? 0 : 1);
  }
  ReadBack("named", "x");
  EXPECT_TRUE(log.Has("named is wrong"));
  ReadBack("small", "70000");
  EXPECT_TRUE(log.Has("forms.xml: s has a bad small: 70000"));
}

// Gives every attribute of a file a number of its own. Two that share a field cannot both keep theirs.
template <class T> static void CheckAttributesStandAlone() {
  LogCapture log;
  auto root = *XML::Read(WriteXml(T()));
  int32_t next = 2;
  const auto fill = [&](auto& self, XMLElement& element) -> void {
    for (auto& [name, value] : element.Attributes) {
      const int32_t n = next++;
      const std::string time = FormatText("{0}:{1}:{2}", {n % 24, n % 60, n % 59});
      if (value.empty()) continue;
      if (value == "False")
        value = "True";
      else if (value.find(',') != std::string::npos)
        value = FormatText("{0},{1}", {time, n % 7});
      else if (value.find(':') != std::string::npos)
        value = time;
      else if (value.find('|') != std::string::npos)
        value = FormatText("{0}|{1}|{2}", {n, n + 1, n + 2});
      else
        value = std::to_string(n);
    }
    for (XMLElement& child : element.Children) self(self, child);
  };
  fill(fill, root);
  ASSERT_GT(next, 90);

  T model;
  model.LoadXML(XML::Write(root));
  EXPECT_EQ(log.Count(LogLevel::Error), 0) << log.m_lines[0].text;
  const auto read = *XML::Read(WriteXml(model));
  const auto compare = [&](auto& self, const XMLElement& a, const XMLElement& b) -> void {
    ASSERT_EQ(a.Attributes.size(), b.Attributes.size()) << a.Tag;
    for (size_t i = 0; i < a.Attributes.size(); i++) {
      const std::string& value = b.Attributes[i].second;
      const bool flag = value == "0" || value == "1";
      EXPECT_TRUE(flag || value == a.Attributes[i].second) << a.Tag << " " << a.Attributes[i].first;
    }
    ASSERT_EQ(a.Children.size(), b.Children.size()) << a.Tag;
    for (size_t i = 0; i < a.Children.size(); i++) self(self, a.Children[i], b.Children[i]);
  };
  compare(compare, root, read);
}

TEST(XmlSettings, EachAttributeHasItsOwnField) {
  CheckAttributesStandAlone<SystemCommon>();
  CheckAttributesStandAlone<Cfg_Data>();
}
