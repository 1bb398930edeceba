// The sample server's clock: seconds since 1970. All that it stores and compares goes by it.
#pragma once
#include "platform/clock.h"

#include <ctime>
#include <functional>
#include <optional>

namespace orvane {

inline constexpr std::time_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;

std::time_t ServerNow();                                       // that of this machine, unless another one was set
void SetServerTimeSource(std::function<std::time_t()> source); // null for this machine's
std::tm ServerDate(); // what the calendar and the clocks on the wall say where the server stands, at UTC+8
inline LocalDate ServerDay() {
  const std::tm date = ServerDate();
  return {.year = date.tm_year + 1900, .month = date.tm_mon + 1, .day = date.tm_mday};
}

// When it was last this time there, on this day of the week (0 is Sunday) or on any.
std::time_t LastTimeOf(std::time_t timeOfDay, std::optional<int> weekday = {});

void BeginOnMondayNoon(); // whatever the day: nothing in the game is closed then
void MoveServerClock(std::time_t seconds);

} // namespace orvane
