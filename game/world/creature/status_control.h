// What keeps a creature from acting for a while, on the real clock.
#pragma once
#include <array>
#include <cstdint>

namespace orvane {

class CStatusTimer {
public:
  void Start(float dwDelay);
  void Run();
  bool IsTimerDone(); // the first true after the end takes the timer out of use; one out of use is always done
  float TimeLeft() const;
  void BackupTime(int32_t nBackupPercent); // begins later by that share of its length, but never after now
  void Reset() { m_bAlreadyUse = false; }

private:
  float m_dwStartTime = 0, m_dwDelayTime = 0;
  bool m_bStarted = false, m_bAlreadyUse = false;
};

enum enumFilterStatus : int32_t { efs_Normal, efs_LoseControl, efs_ActionTime, efs_ReliveTime, efs_StatusMax };

class CBiologyStatusControl {
public:
  void EnterNormalStatus() { m_fsExtend = efs_Normal; }
  void EnterLoseControlStatus(float dwDelay) { Enter(efs_LoseControl, dwDelay); }
  void EnterActionStatus(float dwDelay) { Enter(efs_ActionTime, dwDelay); }
  void EnterReliveTime(float dwDelay) { Enter(efs_ReliveTime, dwDelay); }
  void ExtendActionStatusTime(int32_t nExtendPercent) { m_fsExtendTimers[efs_ActionTime].BackupTime(nExtendPercent); }

  bool IsNormal() const { return m_fsExtend == efs_Normal; }
  bool IsLoseControl() const { return m_fsExtend == efs_LoseControl; }
  bool IsActionTime() const { return m_fsExtend == efs_ActionTime; }
  bool IsReliveTime() const { return m_fsExtend == efs_ReliveTime; }
  bool IsLoseControlDone() { return m_fsExtendTimers[efs_LoseControl].IsTimerDone(); }
  bool IsActionDone() { return m_fsExtendTimers[efs_ActionTime].IsTimerDone(); }
  bool IsReliveDone() { return m_fsExtendTimers[efs_ReliveTime].IsTimerDone(); }

  void Process(); // once in each update of the creature

private:
  void Enter(enumFilterStatus status, float delay);

  enumFilterStatus m_fsExtend = efs_Normal;
  std::array<CStatusTimer, efs_StatusMax> m_fsExtendTimers;
};

} // namespace orvane
