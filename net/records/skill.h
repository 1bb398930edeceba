// Learned skills of a character, and of a hero of the older roster.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

struct SCharSkill {
  uint8_t bAvailable = 0;
  int16_t stSkillLevel = 0;
  uint16_t ustSkillID = 0xFFFF;
  int64_t dwCurSkillExp = 0;
  WIRE(bAvailable, stSkillLevel, ustSkillID, dwCurSkillExp)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SCharSkill> == 13);

struct SCharSkills {
  Array<SCharSkill, 10> skill;
  WIRE(skill)
};
static_assert(WireSize<SCharSkills> == 130);

struct SHeroSkillData {
  int32_t nSkillID = 0, nSkillLevel = 0;
  uint16_t ustTransfer = 0, ustLingWuNum = 0; // ustLingWuNum: insights
  int32_t nLingWuExp = 0;
  WIRE(nSkillID, nSkillLevel, ustTransfer, ustLingWuNum, nLingWuExp)
};
static_assert(WireSize<SHeroSkillData> == 16);

} // namespace orvane
