// Moments and times of day, counted in ticks of 100 ns; a moment's ticks run since the start of year 1.
#pragma once
#include "platform/clock.h"

#include <algorithm>
#include <compare>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

struct TimeSpan {
  static constexpr int64_t TicksPerMillisecond = 10000;
  static constexpr int64_t TicksPerSecond = 1000 * TicksPerMillisecond;

  int64_t Ticks = 0;

  static constexpr TimeSpan FromSeconds(int64_t seconds) { // the longest for what is longer
    constexpr int64_t kLongest = std::numeric_limits<int64_t>::max() / TicksPerSecond;
    return {std::clamp(seconds, -kLongest, kLongest) * TicksPerSecond};
  }
  static constexpr TimeSpan FromHours(int64_t hours) { return FromSeconds(hours * 3600); }
  static constexpr TimeSpan FromDays(int64_t days) { return FromHours(days * 24); }
  constexpr int64_t TotalSeconds() const { return Ticks / TicksPerSecond; }
  constexpr auto operator<=>(const TimeSpan&) const = default;
};

struct DateTime {
  int64_t Ticks = 0;

  // None for a date that the calendar does not have.
  static std::optional<DateTime> Of(int32_t year, int32_t month, int32_t day, int32_t hour = 0, int32_t minute = 0,
                                    int32_t second = 0);
  static DateTime Local() { return {Clock::GetInstance().Milliseconds() * TimeSpan::TicksPerMillisecond}; }

  LocalDate Parts() const { return Clock::DateOf(Ticks / TimeSpan::TicksPerMillisecond); }
  int32_t DaysInMonth() const;
  constexpr TimeSpan TimeOfDay() const { return {Ticks % TimeSpan::FromDays(1).Ticks}; }
  constexpr DateTime Date() const { return {Ticks - TimeOfDay().Ticks}; } // the midnight before
  constexpr auto operator<=>(const DateTime&) const = default;
};

constexpr DateTime operator+(DateTime moment, TimeSpan span) { return {moment.Ticks + span.Ticks}; }
constexpr DateTime operator-(DateTime moment, TimeSpan span) { return {moment.Ticks - span.Ticks}; }
constexpr TimeSpan operator-(DateTime a, DateTime b) { return {a.Ticks - b.Ticks}; }

} // namespace orvane
