// Packed players.
#include "net/enter_my_sight_package.h"

#include <algorithm>

namespace orvane {

bool CEnterMySightPackage::LoadPackMsg(const MsgEnterMySightPack& msg) {
  if (msg.nCharNum > MsgEnterMySightPack::MAX_CHARACTER) return false;
  uint8_t frames[MsgEnterMySightPack::MAX_BUFFERLEN] = {};
  std::copy(msg.szBuff.begin(), msg.szBuff.end(), frames);
  WireReader reader(frames, sizeof frames);
  // Each round uses up one whole frame, header included; a shorter rest at the end is left unread.
  while (reader.Left() >= FrameSize<MsgPlayerEnterMySight>) {
    MsgPlayerEnterMySight player;
    player.Init(reader);
    PushEnterMySight(player);
  }
  return true;
}

} // namespace orvane
