// Times that are left, as the player reads them.
#pragma once
#include "game/data/date_time.h"

namespace orvane {

// Patterns hold d, h, m and s, each as often as it has digits; a backslash keeps the letter behind it:
// "d\天hh\时mm\分" makes "2天03时04分".
std::string FormatTimeSpan(TimeSpan span, std::string_view pattern);

} // namespace orvane
