#include "game/core/time_left.h"

#include <cstdio>

namespace orvane {

static std::string Two(int64_t number, const char* behind = "") {
  char text[8];
  std::snprintf(text, sizeof text, "%02d", static_cast<int>(number));
  return std::string(text) + behind;
}

std::string FormatTimeLeft(int64_t seconds) {
  std::string text = Two(seconds % 60, "秒");
  if (seconds >= 60) text = Two(seconds / 60 % 60, "分") + text;
  if (seconds >= 3600) text = Two(seconds / 3600 % 24, "时") + text;
  return seconds >= 86400 ? std::to_string(seconds / 86400) + "天" + text : text;
}

std::string FormatShortTime(int64_t seconds) {
  const int64_t hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
  const std::string text = (hours > 0 || minutes > 0 ? Two(minutes, ":") : "") + Two(seconds % 60);
  return (hours > 0 ? Two(hours, ":") : "") + text;
}

} // namespace orvane
