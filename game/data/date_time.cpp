// The calendar.
#include "game/data/date_time.h"

#include <chrono>

namespace orvane {

namespace chrono = std::chrono;

std::optional<DateTime> DateTime::Of(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute,
                                     int32_t second) {
  const auto inside = [](int32_t value, int32_t first, int32_t end) { return first <= value && value < end; };
  if (!inside(year, 1, 10000) || !inside(month, 1, 13) || !inside(day, 1, 32) || !inside(hour, 0, 24) ||
      !inside(minute, 0, 60) || !inside(second, 0, 60))
    return std::nullopt;
  const chrono::year_month_day date = chrono::year(year) / month / day;
  if (!date.ok()) return std::nullopt;
  const chrono::sys_days yearOne = chrono::year(1) / 1 / 1;
  return DateTime() + TimeSpan::FromDays((chrono::sys_days(date) - yearOne).count()) +
         TimeSpan::FromSeconds(hour * 3600 + minute * 60 + second);
}

int32_t DateTime::DaysInMonth() const {
  const LocalDate date = Parts();
  const auto last = chrono::year(date.year) / date.month / chrono::last;
  return static_cast<int32_t>(static_cast<unsigned>(last.day()));
}

} // namespace orvane
