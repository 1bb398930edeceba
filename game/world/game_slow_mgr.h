// Slow motion and the pause of the world: the one owner of the time scale, but for the speed of battles.
#pragma once

namespace orvane {

struct FrameTime;

class GameSlowMgr {
public:
  static GameSlowMgr& Instance();

  // For so many real seconds. Answers how much game time it takes away.
  float SetSlowMotion(float fSlowTime, float fSpeed);
  float GetRemSlowTime() const;
  bool IsStart() const { return m_bStart; }

  void Pause(bool bPause); // a slow motion that it interrupts goes on to its end afterwards, at full speed
  void Play() { Pause(false); }
  static bool IsPause();

  void Update(const FrameTime& time); // each frame of the world

private:
  float m_fLiveTime = 0, m_fCurTime = 0; // real seconds
  float m_fSpeed = 0.3f;
  bool m_bStart = false, m_bPauseStart = false;
};

} // namespace orvane
