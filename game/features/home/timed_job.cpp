// What is left of a job, and who may still ask about it.
#include "game/features/home/timed_job.h"

#include "game/data/server_time.h"
#include "game/features/reply_row.h"

#include <algorithm>
#include <utility>

namespace orvane {

void TimedJob::SetTime(int64_t start, int64_t seconds) {
  m_start = start;
  m_seconds = seconds;
}

int64_t TimedJob::SecondsLeft() const {
  return std::max<int64_t>(m_start + m_seconds - CServerTime::Instance().GetNowTime(), 0);
}

float TimedJob::Progress() const {
  return m_seconds > 0 ? 1 - static_cast<float>(SecondsLeft()) / static_cast<float>(m_seconds) : 1;
}

bool TimedJob::RequestsResult() { return FeaturesOfHero() && !std::exchange(HasRequestResult, true); }
bool TimedJob::Takes() { return FeaturesOfHero() && !std::exchange(m_hasTaken, true); }

} // namespace orvane
