#include "tools/sample_server/sample_clock.h"

#include <utility>

namespace orvane {

constexpr std::time_t kEast = 8 * kHour;

static std::time_t s_ahead = 0;

static std::function<std::time_t()> s_source;

void SetServerTimeSource(std::function<std::time_t()> source) { s_source = std::move(source); }

std::time_t ServerNow() { return (s_source ? s_source() : std::time(nullptr)) + s_ahead; }

std::tm ServerDate() {
  const std::time_t there = ServerNow() + kEast;
  std::tm date{};
  gmtime_r(&there, &date);
  return date;
}

void BeginOnMondayNoon() {
  const std::tm date = ServerDate();
  const std::time_t sinceMonday = (date.tm_wday + 6) % 7 * kDay + date.tm_hour * kHour + date.tm_min * 60 + date.tm_sec;
  s_ahead += 7 * kDay + 12 * kHour - sinceMonday;
}

void MoveServerClock(std::time_t seconds) { s_ahead += seconds; }

} // namespace orvane
