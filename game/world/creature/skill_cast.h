// One use of a skill, and the hits that it has dealt so far.
#pragma once
#include "net/records/battle.h"
#include "platform/math.h"

#include <vector>

namespace orvane {

struct SkillCastInfo {
  static constexpr uint64_t kNobody = ~uint64_t{0};

  uint32_t uSkillID = 0, uSkillLevel = 1;
  uint64_t uTargetID = kNobody;
  Vector3 vCastPos;
  Quaternion qvCastQuater;
  float m_fBeginTime = 0; // real time
  std::vector<SAttTargetResult> m_listResult;

  void AddElement(const SAttTargetResult& result); // shown on its target when the blow lands
  bool DelElement(size_t index);
  SAttTargetResult GetElement(int64_t attacker, int64_t target) const; // the first one between them, or an empty one
};

// Whether the tables know the skill; where no server settles the fight, also its numbers at this level.
bool SkillExists(uint32_t skill, uint32_t level);

} // namespace orvane
