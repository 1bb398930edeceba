// The moment for which a struck creature stands still.
#pragma once

namespace orvane {

// Times are those of the caller's clock.
class FreezeTimeRecord {
public:
  void SetFreezeTime(float fFreezeTime) { m_fFreezeTime = fFreezeTime; }
  float GetFreezeTime() const { return m_fFreezeTime; }

  bool StartFreezeTime(float fTime) { // answers whether the end of the last one is still to be told
    m_bSetFreezeTime = true;
    m_fStartTime = fTime;
    const bool before = m_bLastFreezed;
    m_bLastFreezed = true;
    return before;
  }
  bool IsInFreezeTime(float fTime) {
    m_bSetFreezeTime = m_bSetFreezeTime && fTime - m_fStartTime <= m_fFreezeTime;
    return m_bSetFreezeTime;
  }
  bool NeedSyncPosToPos(float fTime) { // true once, after the end
    if (!m_bLastFreezed || fTime - m_fStartTime <= m_fFreezeTime) return false;
    m_bLastFreezed = false;
    return true;
  }

private:
  float m_fStartTime = 0, m_fFreezeTime = 0;
  bool m_bSetFreezeTime = false, m_bLastFreezed = false;
};

} // namespace orvane
