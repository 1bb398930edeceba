// The count of sign-ins.
#include "net/records/welfare.h"

#include "platform/clock.h"

#include <algorithm>

namespace orvane {

// Counts sign-ins by the entries that carry the current month, so older months drop out without a
// reset. On day 10 with 7 such entries, 3 days are missing. Signing overwrites the first entry of
// another month, does nothing once none is left, and does not notice a second call on the same
// day.
int STesk_MonthlyCalendar::GetCurrentSignDay(const LocalDate& now) const {
  return static_cast<int>(std::count(byEveryDays.begin(), byEveryDays.end(), now.month));
}

int STesk_MonthlyCalendar::GetNoSignDays(const LocalDate& now) const {
  return std::max(now.day - GetCurrentSignDay(now), 0);
}

void STesk_MonthlyCalendar::SignDay(const LocalDate& now) {
  for (uint8_t& month : byEveryDays) {
    if (month == now.month) continue;
    month = static_cast<uint8_t>(now.month);
    return;
  }
}

} // namespace orvane
