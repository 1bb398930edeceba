// Running the server's clock between the times that the server tells.
#include "game/data/server_time.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <ctime>

namespace orvane {

// --- Timestamps ---

static constexpr DateTime s_serverStart = DateTime{621355968000000000} + TimeSpan::FromHours(8); // in 1970

// The eight hours in s_serverStart cancel the server's offset, so 08:00 on 1 January 1970 by its
// clock gives 0.
int64_t ConvertDataTimeHelper::ConvertDataTimeLong(DateTime serverTime) {
  return (serverTime - s_serverStart).TotalSeconds();
}

DateTime ConvertDataTimeHelper::ConvertLongDateTime(int64_t seconds) {
  // Both bounds lie 28800 seconds before the ends of the calendar, because s_serverStart adds them
  // back: 253402271999 becomes the last second of year 9999.
  static constexpr int64_t yearOne = -62135625600, year9999 = 253402271999; // whatever the server sent
  return s_serverStart + TimeSpan::FromSeconds(std::clamp(seconds, yearOne, year9999));
}

int64_t ConvertDataTimeHelper::DateTimeToLongTimeStamp(DateTime local) {
  const LocalDate date = local.Parts();
  std::tm parts{};
  parts.tm_year = date.year - 1900;
  parts.tm_mon = date.month - 1;
  parts.tm_mday = date.day;
  parts.tm_hour = date.hour;
  parts.tm_min = date.minute;
  parts.tm_sec = date.second;
  parts.tm_isdst = -1;
  // mktime works in whole seconds, so the milliseconds come from the ticks: .250 of a second adds
  // 250.
  return int64_t{std::mktime(&parts)} * 1000 + local.Ticks % TimeSpan::TicksPerSecond / TimeSpan::TicksPerMillisecond;
}

// --- Reading the server's text ---

// The place of an abbreviation among others of three letters, from 0; -1 for none.
static int32_t PlaceOf(std::string_view abbr, std::string_view all) {
  // Steps of three keep a match on a name's start: "Mar" is found at 6 and gives 2, while "anF"
  // gives -1.
  for (size_t i = 0; i < all.size(); i += 3)
    if (all.substr(i, 3) == abbr) return static_cast<int32_t>(i / 3);
  return -1;
}

int32_t CServerTime::GetMonthByString(std::string_view abbr) {
  return PlaceOf(abbr, "JanFebMarAprMayJunJulAugSepOctNovDec") + 1;
}

int32_t CServerTime::GetWeekByString(std::string_view abbr) {
  const int32_t day = PlaceOf(abbr, "MonTueWedThuFriSatSun");
  return day < 0 ? -1 : day + 1;
}

// Everything is read before anything is kept.
bool CServerTime::CheckTime(std::string_view text) {
  // The year ends at the 24th character, and substr would throw on a start past the end.
  if (text.size() < 24) return false;
  const auto number = [&](size_t from, size_t size) {
    return ParseNumber<int32_t>(text.substr(from, size)).value_or(-1);
  };
  const int32_t week = GetWeekByString(text.substr(0, 3));
  const auto time = DateTime::Of(number(20, 4), GetMonthByString(text.substr(4, 3)), number(8, 2), number(11, 2),
                                 number(14, 2), number(17, 2));
  if (week < 0 || !time) return false;
  m_stServerWeek = static_cast<int16_t>(week);
  // With both set, CheckReqTime does not take the jump to the told time for a change of minute and
  // ask again.
  m_NowServerTime = m_lastTime = *time;
  return true;
}

void CServerTime::SetServerTime(std::string_view text) {
  if (text.empty()) return;
  if (!CheckTime(text)) return DebugCustom::LogError(FormatText("The server's time does not read: {0}", {text}));
  m_bInit = true;
  // Comes after m_bInit and the new time, so the slot already finds a clock that is running.
  m_slots.checkOutLineTimeEarnings();
}

// --- The running clock ---

CServerTime& CServerTime::Instance() { return SingleInstance<CServerTime>(); }

void CServerTime::UpdateUI(float dt) {
  if (!m_bInit) return;
  m_curTime += dt;
  if (m_curTime < 1) return;
  // The whole sum is added, not one second: frames of 0.4, 0.4 and 0.4 move the clock by 1200 ms,
  // and a long frame still sets off one refresh.
  m_NowServerTime = m_NowServerTime + TimeSpan{std::lround(m_curTime * 1000) * TimeSpan::TicksPerMillisecond};
  m_curTime = 0;
  RefreshTime_1sec();
  CheckReqTime();
  // Must follow CheckReqTime, which compares the minutes of both times.
  m_lastTime = m_NowServerTime;
}

void CServerTime::RefreshTime_1sec() {
  m_slots.checkAllAlert();
  m_slots.refeashUI();
  m_slots.checkSave();
  m_slots.refreshWelfare();
}

// Twice an hour, as its last minute begins and as the next hour does.
void CServerTime::CheckReqTime() {
  const int32_t minute = m_NowServerTime.Parts().minute;
  if (minute != m_lastTime.Parts().minute && (minute == 0 || minute == 59)) m_slots.requestServerTime();
}

DateTime CServerTime::GetServerTime() const {
  return m_NowServerTime - TimeSpan{m_NowServerTime.Ticks % TimeSpan::TicksPerSecond};
}

std::string CServerTime::DayToDataTime(int64_t seconds) const {
  const LocalDate date = secondToDataTime(seconds).Parts();
  char text[40];
  std::snprintf(text, sizeof text, "%04d-%02d-%02d", date.year, date.month, date.day);
  return text;
}

// Both ends lie on the server's present day, so a range must not pass midnight: 22:00 to 2:00 is
// never true.
bool CServerTime::IsInTimeRange(int32_t startHour, int32_t startMinute, int32_t endHour, int32_t endMinute) const {
  const DateTime today = m_NowServerTime.Date(), now = DateTime::Local();
  const auto at = [&](int32_t hour, int32_t minute) {
    return today + TimeSpan::FromHours(hour) + TimeSpan::FromSeconds(minute * 60);
  };
  return at(startHour, startMinute) <= now && now < at(endHour, endMinute);
}

// --- The millisecond clock ---

void CServerTime::SetServerTimeEx(int64_t milliseconds) {
  m_lServerFqTime = milliseconds;
  CheckSendTime(true);
}

// With reset, the told time counts from now; otherwise the time since the last call is added. Told
// 5000 at boot time 100, a call at 350 gives 5250.
void CServerTime::CheckSendTime(bool reset) {
  const int64_t now = GetBootTime();
  if (!reset) m_lServerFqTime += now - m_lLastSendMoveTime;
  m_lLastSendMoveTime = now;
}

} // namespace orvane
