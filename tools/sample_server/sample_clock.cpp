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

std::time_t LastTimeOf(std::time_t timeOfDay, std::optional<int> weekday) {
  const std::time_t now = ServerNow(), midnight = now - (now + kEast) % kDay;
  const int daysSince = weekday ? (ServerDate().tm_wday - *weekday + 7) % 7 : 0;
  const std::time_t time = midnight - daysSince * kDay + timeOfDay;
  return time <= now ? time : time - (weekday ? 7 : 1) * kDay;
}

void BeginOnMondayNoon() { MoveServerClock(LastTimeOf(12 * kHour, 1) + 7 * kDay - ServerNow()); }

void MoveServerClock(std::time_t seconds) { s_ahead += seconds; }

} // namespace orvane
