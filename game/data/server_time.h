// The server's clock. The server tells its time now and then; in between, frames move it on. Whatever has a start and
// an end in the game compares them with this clock, never with the device's.
#pragma once
#include "game/data/date_time.h"

#include <algorithm>
#include <functional>

namespace orvane {

// Server timestamps are seconds since 1970 in UTC, while the server's date and time are those of UTC+8.
struct ConvertDataTimeHelper {
  static int64_t ConvertDataTimeLong(DateTime serverTime);
  static DateTime ConvertLongDateTime(int64_t seconds);
  static int64_t DateTimeToLongTimeStamp(DateTime local); // milliseconds since 1970 in UTC, from the device's own time
};

// When something ends that lasts so many seconds, as the server tells both: never further off than a date can be.
constexpr int64_t EndOfTime(int64_t start, int64_t seconds) {
  constexpr int64_t kLast = 250000000000; // in the year 9900
  return std::clamp<int64_t>(start, 0, kLast) + std::clamp<int64_t>(seconds, -kLast, kLast);
}

class CServerTime {
public:
  static CServerTime& Instance();

  // "Mon Jan 05 23:59:58 2015". Anything else is logged and changes nothing.
  void SetServerTime(std::string_view text);
  bool IsInitedTime() const { return m_bInit; } // until then the clock stands at the start of year 1
  DateTime GetServerTime() const;               // in whole seconds
  int64_t GetNowTime() const { return ConvertDataTimeHelper::ConvertDataTimeLong(m_NowServerTime); }
  DateTime secondToDataTime(int64_t seconds) const { return ConvertDataTimeHelper::ConvertLongDateTime(seconds); }
  std::string DayToDataTime(int64_t seconds) const; // "2015-01-05"
  int32_t GetCurMonthDays() const { return m_bInit ? m_NowServerTime.DaysInMonth() : 0; }
  int16_t GetServerWeek() const { return m_stServerWeek; } // 1 Monday to 7 Sunday, -1 until known
  void SetServerWeek(int16_t week) { m_stServerWeek = week; }
  // Whether the device's clock is between two times of the server's day, the second left out.
  bool IsInTimeRange(int32_t startHour, int32_t startMinute, int32_t endHour, int32_t endMinute) const;

  void UpdateUI(float dt); // each frame, in every state of the game

  // The server's millisecond clock, which movement is reported with: told by the server, moved on at each report.
  void SetServerTimeEx(int64_t milliseconds);
  void CheckSendTime(bool reset);
  int64_t GetSendClientTime() const { return m_lLastSendMoveTime; }
  int64_t GetSendServerTime() const { return m_lServerFqTime; }
  int64_t GetBootTime() const { return Clock::GetInstance().Milliseconds(); }

  static int32_t GetMonthByString(std::string_view abbr); // 0 for none
  static int32_t GetWeekByString(std::string_view abbr);  // -1 for none

  // What the clock sets going in other modules, which fill these in at start-up.
  struct Slots {
    std::function<void()> checkOutLineTimeEarnings = [] {}; // at each time that the server tells
    // once a second, in this order
    std::function<void()> checkAllAlert = [] {};
    std::function<void()> refeashUI = [] {};
    std::function<void()> checkSave = [] {};
    std::function<void()> refreshWelfare = [] {};
    // sends message 1488, which the server answers with its time
    std::function<void()> requestServerTime = [] {};
  };
  Slots m_slots;

private:
  bool CheckTime(std::string_view text);
  void RefreshTime_1sec();
  void CheckReqTime();

  DateTime m_NowServerTime;
  DateTime m_lastTime; // at the last whole second
  int16_t m_stServerWeek = -1;
  bool m_bInit = false;
  float m_curTime = 0; // seconds of frames since then
  int64_t m_lServerFqTime = 0, m_lLastSendMoveTime = 0;
};

} // namespace orvane
