// Players who come together; the table of these messages.
#include "net/messages/sight.h"

#include "net/enter_my_sight_package.h"
#include "net/message_table.h"

namespace orvane {

// Unpacks a bundle of players into a local package, then pops them one by one and runs each one's
// own ProcessMsg until none is left. Loading must come first, as the loop ends at once on an empty
// package.
void MsgEnterMySightPack::ProcessMsg() {
  CEnterMySightPackage package;
  package.LoadPackMsg(*this);
  while (!package.IsEmpty()) package.PopEnterMySight().ProcessMsg();
}

MsgTable SightMessages() {
  // The pack's 16 bytes leave out its open-ended buffer: 14 + 1 + 1.
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgPlayerEnterMySight, 191), RECEIVED(MsgEnterMySightPack, 16),    RECEIVED(MsgNPCEnterMySight, 93),
      RECEIVED(MsgItemEnterMySight, 37),    RECEIVED(MsgItemExEnterMySight, 355), RECEIVED(MsgExitMySight, 15),
      DROPPED(MsgEffectEnterMySight, 14),   UNUSED(MsgBuildingEnterMySight, 14),
  };
  return rows;
}

} // namespace orvane
