// Settings files: how their attributes are read.
#include "engine/core/text.h"
#include "game/data/xml_settings.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Has one attribute for each way of reading a value. SetDefaults and ReadXml both work from List,
// so a default and the way of reading stand in one place.
struct Forms {
  int32_t number = 0;
  uint16_t small = 0, bits = 0, fallback = 0, named = 0;
  bool word = false, positive = false, one = false;
  std::string lines;
  TimeSpan time;
  // Read last, as a probe: an error ends the reading, so this becomes 1 only if everything before
  // it was accepted.
  int32_t behind = 0;

  void List(XmlSettings& a) {
    a.Section("s", [&] {
      a.Attr("number", number, 5);
      a.Attr("small", small, 6);
      // Keeps the low 16 bits, so 65537 gives 1 and -1 gives 65535, where small refuses both.
      a.Attr("bits", bits, {.lowBits = true});
      // A missing or unreadable value becomes 100 without an error.
      a.Attr("fallback", fallback, {.otherwise = 100});
      // A bad value logs this text in place of the usual one and leaves 0 in the field, not the 7.
      a.Attr("named", named, 7, {.error = "named is wrong"});
      // The three flags differ: Word takes true and false in any case of letters and nothing else,
      // Positive any number above 0, and One only 1. For One a 2 is merely false, but -1 is an
      // error.
      a.Attr("word", word, {.flag = Form::Word});
      a.Attr("positive", positive, {.flag = Form::Positive});
      a.Attr("one", one, {.flag = Form::One});
      // It must be present but may be empty; a written \n becomes a line break.
      a.Attr("lines", lines, {.needed = true, .lines = true});
      // Missing or empty gives 22 hours without an error, yet a text that is no time, like "7:x",
      // still ends the reading.
      a.Attr("time", time, TimeSpan::FromHours(22), {.optional = true});
      a.Attr("behind", behind, 8);
    });
  }
};

// Writes a section with a valid value for every attribute and replaces only the named one, so an
// error can come from nowhere else. A null value leaves the attribute out. The element <other/> in
// front has to be skipped.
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

Forms ReadForms(std::string_view name, const char* value) {
  Forms forms;
  // Defaults come first, since attributes that are not reached keep them.
  SetDefaults(forms);
  ReadXml(forms, "forms.xml", Document(name, value));
  return forms;
}

std::string ClockText(const TimeSpan& time) {
  const int64_t seconds = time.TotalSeconds();
  // Division and remainder both round towards zero, so minus one hour reads "-1:0:0". Hours are
  // not wrapped at 24, which would show a day too many.
  return FormatText("{0}:{1}:{2}", {seconds / 3600, seconds / 60 % 60, seconds % 60});
}

// What the field of an attribute holds.
std::string FieldOf(const Forms& forms, std::string_view attribute) {
  const std::pair<std::string_view, std::string> fields[] = {{"number", std::to_string(forms.number)},
                                                             {"small", std::to_string(forms.small)},
                                                             {"bits", std::to_string(forms.bits)},
                                                             {"fallback", std::to_string(forms.fallback)},
                                                             {"named", std::to_string(forms.named)},
                                                             {"word", std::to_string(forms.word)},
                                                             {"positive", std::to_string(forms.positive)},
                                                             {"one", std::to_string(forms.one)},
                                                             {"lines", forms.lines},
                                                             {"time", ClockText(forms.time)}};
  for (const auto& [name, value] : fields)
    if (name == attribute) return value;
  // A name that is not in the list matches no expected value, so a mistyped case fails.
  return "?";
}

} // namespace

TEST(XmlSettings, EachFormOfAnAttribute) {
  LogCapture log;
  // Numbers may have spaces around them and a plus sign. 2147483648 is one too large for 32 bits
  // and leaves the default 5. Each part of a time wraps by itself: "25:70:80" gives 1:10:20, and a
  // single number means hours.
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
      {"word", "TRUE", "1"},
      {"word", "false", "0"},
      {"word", "1", "0", false},
      {"positive", "-1", "0"},
      {"positive", "2", "1"},
      {"one", "2", "0"},
      {"one", "-1", "0", false},
      {"lines", "a\\nb", "a\nb"},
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
    // The log covers the whole test, so it is emptied to count the errors of one case.
    log.m_lines.clear();
    const Forms forms = ReadForms(test.name, test.value);
    EXPECT_EQ(FieldOf(forms, test.name), test.expected);
    // Together with the count below this shows that an error both ends the reading and is logged
    // exactly once.
    EXPECT_EQ(forms.behind == 1, test.readOn);
    EXPECT_EQ(log.Count(LogLevel::Error), test.readOn ? 0 : 1);
  }
  ReadForms("named", "x");
  EXPECT_TRUE(log.Has("named is wrong"));
  ReadForms("small", "70000");
  // The usual message names the file, the section, the attribute and the value as it was written.
  EXPECT_TRUE(log.Has("forms.xml: s has a bad small: 70000"));
}
