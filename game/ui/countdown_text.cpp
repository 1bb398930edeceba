// Splitting seconds into units.
#include "game/ui/countdown_text.h"

#include <cstdio>

namespace orvane {

std::string CountdownText(int64_t seconds, bool inDays) {
  const int64_t minute = 60, hour = 3600, day = 86400;
  const auto two = [](int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  std::string text = two(seconds % minute) + "秒";
  if (seconds >= minute) text = two(seconds % hour / minute) + "分" + text;
  if (seconds >= hour) text = two((inDays ? seconds % day : seconds) / hour) + "时" + text;
  return inDays && seconds >= day ? std::to_string(seconds / day) + "天" + text : text;
}

std::string ClockText(int64_t seconds) {
  const int hours = static_cast<int>(seconds / 3600 % 24), minutes = static_cast<int>(seconds / 60 % 60);
  char text[32];
  if (hours > 0)
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", hours, minutes, static_cast<int>(seconds % 60));
  else if (minutes > 0)
    std::snprintf(text, sizeof text, "%02d:%02d", minutes, static_cast<int>(seconds % 60));
  else
    std::snprintf(text, sizeof text, "%02d", static_cast<int>(seconds % 60));
  return text;
}

} // namespace orvane
