#include "game/world/game_slow_mgr.h"

#include "engine/core/singleton.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

namespace orvane {

GameSlowMgr& GameSlowMgr::Instance() { return SingleInstance<GameSlowMgr>(); }

float GameSlowMgr::SetSlowMotion(float fSlowTime, float fSpeed) {
  m_fLiveTime = fSlowTime;
  m_fCurTime = 0;
  m_bPauseStart = false;
  m_bStart = true;
  m_fSpeed = fSpeed;
  Clock::GetInstance().SetTimeScale(fSpeed);
  return GetRemSlowTime();
}

float GameSlowMgr::GetRemSlowTime() const { return m_bStart && m_fLiveTime > 0 ? m_fLiveTime * (1 - m_fSpeed) : 0; }

bool GameSlowMgr::IsPause() { return Clock::GetInstance().TimeScale() <= 0.01f; }

void GameSlowMgr::Pause(bool bPause) {
  if (m_bStart) m_bPauseStart = true;
  m_bStart = !bPause && m_bPauseStart;
  if (!bPause) m_bPauseStart = false;
  m_fSpeed = bPause ? 0 : 1;
  Clock::GetInstance().SetTimeScale(m_fSpeed);
}

// What falls and flies takes as many steps as before, only smaller ones.
void GameSlowMgr::Update(const FrameTime& time) {
  if (!m_bStart) return;
  Clock& clock = Clock::GetInstance();
  m_fCurTime += time.fDTime;
  if (m_fCurTime >= m_fLiveTime) {
    m_bStart = false;
    m_fCurTime = 0;
    clock.SetTimeScale(1);
  }
  clock.SetFixedStep(clock.TimeScale() * Clock::kFixedStep);
}

} // namespace orvane
