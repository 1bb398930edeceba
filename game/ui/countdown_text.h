// How long something still takes, as the player reads it.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

// "01时02分05秒", without the units that are 0 in front. From a day on the hours count on, or "2天" stands before them.
std::string CountdownText(int64_t seconds, bool inDays = false);
std::string ClockText(int64_t seconds); // "01:30:00", "01:01" or "09": within a day

} // namespace orvane
