// How long something still takes, without what is 0 in front.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

std::string FormatTimeLeft(int64_t seconds);  // "2天03时04分05秒"
std::string FormatShortTime(int64_t seconds); // "01:30:00", "01:01", "09": within a day

} // namespace orvane
