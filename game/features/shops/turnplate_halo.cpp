// The pace depends on the time alone, not on the number of frames.
#include "game/features/shops/turnplate_halo.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr double kBeat = 0.05, kSlowest = 1;
static constexpr int32_t kFasterBeats = 19, kSlowerBeats = 16;
static constexpr double kSlowsDownAt = kFasterBeats * kBeat + 2, kMayStopAt = kSlowsDownAt + kSlowerBeats * kBeat + 0.5;

static int32_t Beats(double seconds, int32_t most) {
  return std::clamp(static_cast<int32_t>(std::floor(seconds / kBeat + 1e-6)), 0, most);
}

double TurnplateHalo::Interval(double sinceStart) {
  return kSlowest - Beats(sinceStart, kFasterBeats) * 0.05 + Beats(sinceStart - kSlowsDownAt, kSlowerBeats) * 0.02;
}

void TurnplateHalo::Start(int32_t wonCell) {
  m_target = wonCell;
  m_sinceStart = m_sinceStep = 0;
  isRunning = true;
}

TurnplateHalo::Step TurnplateHalo::Update(double seconds) {
  if (!isRunning) return Stays;
  m_sinceStart += seconds;
  m_sinceStep += seconds;
  if (m_sinceStep < Interval(m_sinceStart)) return Stays;
  m_sinceStep = 0;
  cell = (cell + 1) % eCI_Lottery_Item_Max;
  if (m_sinceStart < kMayStopAt || cell != m_target) return Moved;
  isRunning = false;
  return Arrived;
}

} // namespace orvane
