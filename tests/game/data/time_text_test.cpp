/*
 * Turns whole seconds into text by a pattern: repeated letters pad with zeros, a backslash keeps
 * the next character as it is, and one at the end adds nothing.
 */
#include "game/data/time_text.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(TimeTextTest, PatternsHoldDigitsAndWords) {
  const struct {
    int64_t seconds;
    const char *pattern, *text;
  } cases[] = {{2 * 86400 + 3 * 3600 + 4 * 60 + 5, R"(d\天hh\时mm\分)", "2天03时04分"},
               {59, R"(hh\:mm\:ss)", "00:00:59"},
               {12 * 86400, "d", "12"},
               {7, R"(s \d\)", "7 d"},
               {7, "", ""}};
  for (const auto& [seconds, pattern, text] : cases)
    EXPECT_EQ(FormatTimeSpan(TimeSpan::FromSeconds(seconds), pattern), text);
}
