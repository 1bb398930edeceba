// The clocks that the game reads.
#include "platform/clock.h"

#include "platform/single_instance.h"

#include <chrono>
#include <ctime>

namespace orvane {

static const int64_t kYearOneToUnix = 62135596800000; // milliseconds from the start of year 1 to that of 1970

static int64_t MonotonicNanoseconds() {
  return std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::steady_clock::now().time_since_epoch())
      .count();
}

Clock& Clock::GetInstance() { return SingleInstance<Clock>(); }

Clock::Clock() {
  using namespace std::chrono;
  int64_t unixTime = duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
  std::time_t seconds = static_cast<std::time_t>(unixTime / 1000);
  std::tm local{};
  localtime_r(&seconds, &local);
  m_wallAtStart = kYearOneToUnix + unixTime + int64_t(local.tm_gmtoff) * 1000;
  m_monotonicAtStart = m_lastFrameAt = MonotonicNanoseconds();
}

int64_t Clock::Milliseconds() const {
  if (m_manual) return m_manualMilliseconds;
  return m_wallAtStart + (MonotonicNanoseconds() - m_monotonicAtStart) / 1000000;
}

LocalDate Clock::DateOf(int64_t milliseconds) {
  using namespace std::chrono;
  const sys_time<std::chrono::milliseconds> point{std::chrono::milliseconds(milliseconds - kYearOneToUnix)};
  const auto day = floor<days>(point);
  const year_month_day date{day};
  const hh_mm_ss time{floor<seconds>(point - day)};
  return {static_cast<int>(date.year()),
          static_cast<int32_t>(static_cast<unsigned>(date.month())),
          static_cast<int32_t>(static_cast<unsigned>(date.day())),
          static_cast<int32_t>(time.hours().count()),
          static_cast<int32_t>(time.minutes().count()),
          static_cast<int32_t>(time.seconds().count()),
          static_cast<int32_t>(weekday(day).c_encoding())};
}

void Clock::StartFrame() {
  int64_t now = MonotonicNanoseconds();
  double elapsed = static_cast<double>(now - m_lastFrameAt) * 1e-9;
  m_lastFrameAt = now;
  StartFrame(elapsed);
}

void Clock::StartFrame(double elapsed) {
  m_realDelta = static_cast<float>(elapsed);
  m_realTime += elapsed;
  m_delta = static_cast<float>(elapsed * m_timeScale);
  m_time += elapsed * m_timeScale;
  if (m_manual) {
    m_manualRest += elapsed * 1000;
    int64_t whole = static_cast<int64_t>(m_manualRest + 1e-6);
    m_manualMilliseconds += whole;
    m_manualRest -= static_cast<double>(whole);
  }
}

void Clock::SetManual(int64_t milliseconds) {
  m_manual = true;
  m_manualMilliseconds = milliseconds;
  m_manualRest = 0;
}

} // namespace orvane
