// Hits in the open world.
#pragma once
#include "net/message.h"
#include "net/records/battle.h"
#include "net/wire/vector.h"

namespace orvane {

// What a cast aims at: a place, or a creature, whose id lies in the first two of the same bytes.
struct See3_unionData {
  int32_t x = 0, y = 0, z = 0;
  WIRE(x, y, z)

  Vector3 pos() const { return {static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)}; }
  // Keeps the low 16 bits of x with their sign: an x of 65535 gives -1, and whatever the upper two
  // bytes hold is ignored. Only meaningful when the message says that the target is a creature.
  int64_t stID() const { return static_cast<int16_t>(x); }
};
// The target sits in the middle of its messages, so another size would shift every field after it.
static_assert(WireSize<See3_unionData> == 12);
using MsgCastInefficacySkill_unionData = See3_unionData;

struct MsgSeeAttack3 : Msg<MsgSeeAttack3, 2044, To::Handler> {
  enum eAttackHand { e_Rhand, e_Lhand };
  // Also the limit of MsgSeeDamage.
  static constexpr int const_iMaxResultNum = 2000;
  int16_t stAttackerX = 0, stAttackerY = 0;
  uint16_t ustSkillID = 0, ustSkillLevel = 0;
  uint32_t dwActionTime = 0, dwHoldTime = 0;
  uint8_t bIsCharTarget = 0; // 0: the target is a place
  See3_unionData target;
  int16_t stResultNum = 0, stAttackerHand = e_Rhand;
  List<SAttTargetResult, const_iMaxResultNum> results;
  // stResultNum must be read before the results. Without any, the message has 14 + 33 = 47 bytes;
  // more than 2000 reject it.
  WIRE(stAttackerX, stAttackerY, ustSkillID, ustSkillLevel, dwActionTime, dwHoldTime, bIsCharTarget, target,
       stResultNum, stAttackerHand, Counted{results, stResultNum, Over::Reject})
};

// The same opening as MsgSeeAttack3, but without the attacker's place and without results.
struct MsgCastInefficacySkill : Msg<MsgCastInefficacySkill, 2112, To::Handler> {
  uint16_t ustSkillID = 0, ustSkillLevel = 0;
  uint32_t dwActionTime = 0, dwHoldTime = 0;
  uint8_t bIsCharTarget = 0;
  MsgCastInefficacySkill_unionData target;
  WIRE(ustSkillID, ustSkillLevel, dwActionTime, dwHoldTime, bIsCharTarget, target)
};

struct MsgSeeDamage : Msg<MsgSeeDamage, 2043, To::Handler> {
  int16_t stResultNum = 0;
  List<SAttTargetResult, MsgSeeAttack3::const_iMaxResultNum> results;
  WIRE(stResultNum, Counted{results, stResultNum, Over::Reject})
};

struct MsgUseSkillHintMessage : Msg<MsgUseSkillHintMessage, 2098> {
  int16_t shHintId = 0, TargetID = 0;
  // Four bytes here, where the casts above use two for a skill id.
  int32_t nSkillID = 0;
  int16_t shSkillLevel = 0;
  bool isAction = false;
  WIRE(shHintId, TargetID, nSkillID, shSkillLevel, isAction)
};

struct MsgDamageOfEffect : Msg<MsgDamageOfEffect, 1220> {
  int32_t iDamageNum = 0;
  uint16_t ustSkillID = 0;
};

} // namespace orvane
