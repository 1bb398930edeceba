#include "game/world/creature/status_control.h"

#include "platform/clock.h"

#include <algorithm>

namespace orvane {

static float RealNow() { return Clock::GetInstance().RealTime(); }

void CStatusTimer::Start(float dwDelay) {
  m_dwStartTime = RealNow();
  m_dwDelayTime = dwDelay;
  m_bStarted = m_bAlreadyUse = true;
}

void CStatusTimer::Run() {
  if (m_bStarted && m_bAlreadyUse && RealNow() - m_dwStartTime >= m_dwDelayTime) m_bStarted = false;
}

bool CStatusTimer::IsTimerDone() {
  if (m_bAlreadyUse && m_bStarted) return false;
  m_bAlreadyUse = false;
  return true;
}

float CStatusTimer::TimeLeft() const { return m_bStarted ? m_dwDelayTime - (RealNow() - m_dwStartTime) : 0; }

void CStatusTimer::BackupTime(int32_t nBackupPercent) {
  if (!m_bStarted) return;
  m_dwStartTime = std::min(RealNow(), m_dwStartTime + m_dwDelayTime * static_cast<float>(nBackupPercent) / 100);
}

void CBiologyStatusControl::Enter(enumFilterStatus status, float delay) {
  m_fsExtend = status;
  m_fsExtendTimers[status].Start(delay);
}

void CBiologyStatusControl::Process() {
  for (CStatusTimer& timer : m_fsExtendTimers) timer.Run();
  if (m_fsExtend != efs_Normal && m_fsExtendTimers[m_fsExtend].IsTimerDone()) m_fsExtend = efs_Normal;
}

} // namespace orvane
