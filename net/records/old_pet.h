// The pets of earlier versions. No message carries these records today.
#pragma once
#include "net/records/calendar_time.h"

namespace orvane {

// Keeps pet looks, skills, speech, property progress and runes as separate records with fixed wire
// layouts.
struct SPetShowFashion {
  uint32_t dwFashionModeID = 0;
  bool bShowTime = false, bChange = false;
  SRealTime sCreateTime;
  WIRE(dwFashionModeID, bShowTime, bChange, sCreateTime)
};
static_assert(WireSize<SPetShowFashion> == 16);

struct SPetSkill {
  uint32_t dwSkillID = 0;
  uint16_t usLevel = 1;
  bool bIsFind = false, bIsActive = false;
  // The flags widen to four bytes each on the wire, which makes the record 14 bytes: 4 + 2 + 4 +
  // 4.
  WIRE(dwSkillID, usLevel, as<int32_t>(bIsFind), as<int32_t>(bIsActive))

  void Clear() { // the two flags stay
    dwSkillID = 0;
    // Level 1 is the declared start value, so a cleared skill has level 1, not 0.
    usLevel = 1;
  }
};
static_assert(WireSize<SPetSkill> == 14);

struct SPetSpeak {
  uint16_t usSpeakID = 9;
  Utf8<17> szSpeakStr;
  WIRE(usSpeakID, szSpeakStr)
};
static_assert(WireSize<SPetSpeak> == 19);

struct SPetPropertyLevelUp {
  uint16_t usPropertyIndex = 7;
  uint8_t ucQuality = 0, ucStartLevel = 0;
  uint32_t dwProgressBar = 0;
  WIRE(usPropertyIndex, ucQuality, ucStartLevel, dwProgressBar)
};
static_assert(WireSize<SPetPropertyLevelUp> == 8);

// Clearing brings back type 7 and item 0xFFFF, not zeros.
struct SPetRunes {
  uint8_t ucType = 7;
  uint16_t shItemID = 0xFFFF;
  uint32_t dwProgressBar = 0;
  WIRE(ucType, shItemID, dwProgressBar)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SPetRunes> == 7);

} // namespace orvane
