// What the game's tables say about visual effects and hits, for the entities that show them.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace orvane {

enum eEffectLiveType : int32_t {
  eELT_NULL,
  eELT_Time,         // ends when its time has passed
  eELT_ManualDelete, // lives until it is deleted
};

struct EffectData {
  struct SMoodSoundInfo {
    uint32_t uMoodSoundID = 0;
    int32_t nMoodSoundRate = 0; // per cent
  };
  uint32_t nEffectID = 0;
  uint32_t nResID = 0;
  std::string strDesc;
  eEffectLiveType eLiveType = eELT_ManualDelete;
  float fLiveTime = 0; // seconds
  std::string strBindBone1 = "Bind_bone", strBindBone2 = "Bind_bone";
  uint32_t uSoundID = 0;
  std::vector<SMoodSoundInfo> listMoodSound; // voices, one of them by chance
};

// How a struck creature reacts to one event of the attack.
struct HitPointFeedbackParam {
  std::string m_strEventName;
  std::string m_strFeedbackActionName;
  int32_t m_iFeedbackHitEffectID = 0;
  float m_fForcePush = 0, m_fForceUp = 0, m_fCriticalForce = 0;
  float m_fTranslate = 0; // how far it slides
  int32_t m_iCastType = -1;
  bool m_bCaster = false; // the caster reacts instead
};

} // namespace orvane
