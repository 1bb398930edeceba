// The table of these messages.
#include "net/messages/combat.h"

#include "net/message_table.h"

namespace orvane {

// Lists the messages on hits, casts and damage with their sizes, where a list of results counts as
// empty.
MsgTable CombatMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgSeeAttack3, 47),          RECEIVED(MsgCastInefficacySkill, 39), RECEIVED(MsgSeeDamage, 16),
      RECEIVED(MsgUseSkillHintMessage, 25), UNUSED(MsgDamageOfEffect, 14),
  };
  return rows;
}

} // namespace orvane
