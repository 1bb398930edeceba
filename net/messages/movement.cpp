// The table of these messages.
#include "net/messages/movement.h"

#include "net/message_table.h"

namespace orvane {

// Lists the movement messages of both directions with their frame sizes. The first nine rows are
// bare headers of 14 bytes, because their fields are filled from a MsgPosChange. The ToServer rows
// are 31 bytes with one vector and 43 with two, as each vector takes 12.
MsgTable MovementMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgPlayerMovingPos, 14),
      RECEIVED(MsgPlayerMovingPosAndDir, 14),
      RECEIVED(MsgPlayerPos, 14),
      RECEIVED(MsgPlayerDir, 14),
      RECEIVED(MsgPlayerPosAndDir, 14),
      RECEIVED(MsgPlayerVerifyPos, 14),
      RECEIVED(MsgUnPlayerMovingToPos, 14),
      RECEIVED(MsgUnPlayerClosingToLockTarget, 14),
      RECEIVED(MsgUnPlayerVerifyPos, 14),
      RECEIVED(MsgVerifyPlayerMovingPos, 26),
      RECEIVED(MsgHitchMoveTargetPos, 26),
      DROPPED(MsgMoveAStep, 14),
      SENT(MsgMovedToPos, 14),
      SENT(MsgPlayerMoving, 14),
      UNUSED(MsgMoveStop, 14),
      SENT(Msg_C_S_Req_ChangeMonsterPos, 418),
      RECEIVED(MsgMovePathEx, 34),
      SENT(MsgPlayerMovingPosToServer, 31),
      SENT(MsgPlayerMovingPosAndDirToServer, 43),
      SENT(MsgPlayerPosToServer, 31),
      SENT(MsgPlayerDirToServer, 43),
      SENT(MsgPlayerPosAndDirToServer, 43),
  };
  return rows;
}

} // namespace orvane
