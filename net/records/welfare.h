// Treasure hunt and monthly sign-in.
#pragma once
#include "net/records/feature_limits.h"
#include "net/wire/wire.h"

namespace orvane {

struct LocalDate;

struct STesk_XunBao {
  uint8_t byCurXBID = 0, byXBCount = 0, byClaimBaoXiang = 0; // map of the hunt, hunts, chests claimed
  int64_t lnStartTime = 0, lnLastXBTime = 0;
  Array<uint8_t, eWZ_XunBao_GridCount> usrXBTuStatus; // 1 where the player has dug
  Array<uint16_t, eWZ_XunBao_GridCount> usrXBKu;      // the prize pool of each cell
  uint16_t ustTodayXBCount = 0;
  WIRE(byCurXBID, byXBCount, byClaimBaoXiang, lnStartTime, lnLastXBTime, usrXBTuStatus, usrXBKu, ustTodayXBCount)
};
static_assert(WireSize<STesk_XunBao> == 291);

// Each entry is one sign-in: the month, 1 to 12, in which it was made. Entries of other months count for nothing.
struct STesk_MonthlyCalendar {
  Array<uint8_t, eWZ_MonthlyCalendarDays> byEveryDays;
  WIRE(byEveryDays)

  int GetCurrentSignDay(const LocalDate& now) const;
  int GetNoSignDays(const LocalDate& now) const; // days of this month that were missed, today included
  void SignDay(const LocalDate& now);
  void Reset() { *this = {}; }
};
static_assert(WireSize<STesk_MonthlyCalendar> == 31);

} // namespace orvane
