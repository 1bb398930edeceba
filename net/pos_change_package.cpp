// Packed positions, and the movement messages that they stand for.
#include "net/pos_change_package.h"

#include "engine/core/debug_custom.h"
#include "net/messages/movement.h"

namespace orvane {

// Turns a packed batch of movements back into single movement messages. LoadPackMsg walks the
// heads and the bodies with two readers and queues one POSCHANGEINFO per entry; ProcessPosChange
// takes such an entry, picks the message class by its type, fills in an instance and runs its
// ProcessMsg. ReadBody and the switch in ProcessPosChange must agree on the fields of a type,
// because a field that was not read keeps its default.
static bool ReadBody(WireReader& bodies, POSCHANGEINFO& info) {
  switch (info.nType) {
  case CPosChangePackage::PACK_MSG_PLAYERMOVINGPOS:
  case CPosChangePackage::PACK_MSG_PLAYERPOS:
  case CPosChangePackage::PACK_MSG_PLAYERVERIFYPOS: bodies(info.vPos); break;
  case CPosChangePackage::PACK_MSG_PLAYERDIR: bodies(info.vDir); break;
  case CPosChangePackage::PACK_MSG_PLAYERMOVINGPOSANDDIR:
  case CPosChangePackage::PACK_MSG_PLAYERPOSANDDIR:
  case CPosChangePackage::PACK_MSG_UNPLAYERVERIFYPOS: bodies(info.vDir, info.vPos); break;
  case CPosChangePackage::PACK_MSG_UNPLAYERMOVINGTOPOS: bodies(info.vPos, info.vEndPos); break;
  case CPosChangePackage::PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET: {
    // The id has 16 bits in the message but 64 in nTargetID, so it is read into a local of the
    // right width and then widened.
    int16_t target = 0;
    bodies(info.vPos, target);
    info.nTargetID = target;
    break;
  }
  default: break; // unknown types have no body
  }
  return !bodies.Error();
}

bool CPosChangePackage::LoadPackMsg(const MsgPosChange& msg) {
  const int dataSize = static_cast<int>(msg.szBuff.size());
  // A head is a 2-byte id and a 1-byte type: with 4 entries the heads fill bytes 0 to 11 and the
  // bodies start at byte 12.
  const int headsSize = 3 * msg.nCharNum;
  // Equal sizes are refused too, so 4 entries need at least 13 bytes, and a message with no
  // entries and no data also returns false.
  if (msg.nCharNum > MsgPosChange::MAX_CHARACTER || dataSize <= headsSize) return false;

  WireReader heads(msg.szBuff.data(), headsSize);
  WireReader bodies(msg.szBuff.data() + headsSize, dataSize - headsSize);
  m_queue.reserve(m_queue.size() + msg.nCharNum);
  for (int i = 0; i < msg.nCharNum; i++) {
    int16_t id = 0;
    uint8_t type = 0;
    heads(id, type);
    POSCHANGEINFO info;
    info.nID = id;
    info.nType = type;
    if (!ReadBody(bodies, info)) return false;
    PushPosChangeInfo(info);
  }
  return true;
}

template <class T> static T MovementOf(const POSCHANGEINFO& info) {
  T msg;
  msg.Init(0);
  msg.m_sMsgHead.SetID(info.nID);
  return msg;
}

template <class T> static void ProcessPlayer(const POSCHANGEINFO& info) {
  T msg = MovementOf<T>(info);
  msg.vPos = info.vPos;
  // The member is looked up in T at compile time, so one template serves the classes with a
  // direction and those without.
  if constexpr (requires { msg.vDir; }) msg.vDir = info.vDir;
  msg.ProcessMsg();
}

// Other creatures have whole numbers.
template <class T> static void ProcessCreature(const POSCHANGEINFO& info) {
  T msg = MovementOf<T>(info);
  msg.fX = Saturate<int32_t>(info.vPos.x);
  msg.fY = Saturate<int32_t>(info.vPos.y);
  msg.fZ = Saturate<int32_t>(info.vPos.z);
  if constexpr (requires { msg.fX_End; }) {
    msg.fX_End = Saturate<int32_t>(info.vEndPos.x);
    msg.fY_End = Saturate<int32_t>(info.vEndPos.y);
    msg.fZ_End = Saturate<int32_t>(info.vEndPos.z);
  }
  // A creature's facing is one number, the y component of vDir; x and z are not used.
  if constexpr (requires { msg.fAngle; }) msg.fAngle = Saturate<int32_t>(info.vDir.y);
  // ReadBody widened this id from int16_t, so narrowing it again loses nothing.
  if constexpr (requires { msg.LockTargetID; }) msg.LockTargetID = static_cast<int16_t>(info.nTargetID);
  msg.ProcessMsg();
}

void ProcessPosChange(const POSCHANGEINFO& info) {
  switch (info.nType) {
  case CPosChangePackage::PACK_MSG_PLAYERMOVINGPOS: return ProcessPlayer<MsgPlayerMovingPos>(info);
  case CPosChangePackage::PACK_MSG_PLAYERMOVINGPOSANDDIR: return ProcessPlayer<MsgPlayerMovingPosAndDir>(info);
  case CPosChangePackage::PACK_MSG_PLAYERPOS: return ProcessPlayer<MsgPlayerPos>(info);
  case CPosChangePackage::PACK_MSG_PLAYERDIR: return ProcessPlayer<MsgPlayerDir>(info);
  case CPosChangePackage::PACK_MSG_PLAYERPOSANDDIR: return ProcessPlayer<MsgPlayerPosAndDir>(info);
  case CPosChangePackage::PACK_MSG_PLAYERVERIFYPOS: return ProcessPlayer<MsgPlayerVerifyPos>(info);
  case CPosChangePackage::PACK_MSG_UNPLAYERMOVINGTOPOS: return ProcessCreature<MsgUnPlayerMovingToPos>(info);
  case CPosChangePackage::PACK_MSG_UNPLAYERVERIFYPOS: return ProcessCreature<MsgUnPlayerVerifyPos>(info);
  case CPosChangePackage::PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET:
    return ProcessCreature<MsgUnPlayerClosingToLockTarget>(info);
  // An unknown type gets this far because ReadBody accepts it without reading a body; it costs one
  // log line and the other entries are still handled.
  default: DebugCustom::LogError("Error CPosChangePackage.MsgType!");
  }
}

} // namespace orvane
