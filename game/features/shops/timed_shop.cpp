// When new offers come, and how often the server is asked for them.
#include "game/features/shops/timed_shop.h"

#include "game/data/server_time.h"
#include "game/ui/countdown_text.h"

#include <algorithm>
#include <utility>

namespace orvane {

void TimedShop::Open() {
  m_due = due();
  m_askAgainAt = m_pause = 0;
  Update();
}

// A server that sends offers which are due for replacement, or none, is asked again after longer and longer pauses.
void TimedShop::OnAnswer() {
  constexpr double kFirstPause = 5, kLongestPause = 60;
  m_isWaiting = false;
  m_due = due();
  m_pause = SecondsLeft() > 0 ? 0 : std::clamp(m_pause * 2, kFirstPause, kLongestPause);
  m_askAgainAt = Clock::GetInstance().ExactRealTime() + m_pause;
}

void TimedShop::Update() {
  if (SecondsLeft() == 0 && Clock::GetInstance().ExactRealTime() >= m_askAgainAt) Ask(true);
}

bool TimedShop::Ask(bool isFree) {
  if (m_isWaiting) return false;
  m_isWaiting = true;
  request(isFree);
  return true;
}

int64_t TimedShop::SecondsLeft() const {
  return std::max<int64_t>((m_due - CServerTime::Instance().GetServerTime()).TotalSeconds(), 0);
}

void TimedShop::ShowTimeLeft(const Bound<Label>& label, bool inDays) {
  constexpr int64_t kDay = 24 * 3600;
  const int64_t seconds = inDays ? SecondsLeft() : SecondsLeft() % kDay;
  if (std::exchange(m_shownSeconds, seconds) != seconds) label->SetText(CountdownText(seconds, inDays));
}

DateTime NextReset(const ResetTimes& times) {
  const DateTime now = CServerTime::Instance().GetServerTime();
  DateTime next = now.Date() + times.timeOfDay;
  const bool isWeekly = times.dayOfWeek >= 0;
  if (isWeekly) next = next + TimeSpan::FromDays((times.dayOfWeek - now.Parts().dayOfWeek + 7) % 7);
  if (now >= next) next = next + TimeSpan::FromDays(isWeekly ? 7 : 1);
  return std::min(next, CServerTime::Instance().secondToDataTime(EndOfTime(times.lastReset, times.coolDown)));
}

} // namespace orvane
