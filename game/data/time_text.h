// Times that are left, as the player reads them.
#pragma once
#include "game/data/date_time.h"

namespace orvane {

// Patterns hold d, h, m and s, each as often as it has digits; a backslash keeps the letter behind it:
// "d\天hh\时mm\分" makes "2天03时04分".
std::string FormatTimeSpan(TimeSpan span, std::string_view pattern);
std::string FormatCountdown(TimeSpan left); // "2天03时04分05秒", without what is 0 in front

} // namespace orvane
