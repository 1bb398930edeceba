// Creatures that move, and the reports of those that the client moves itself.
#pragma once
#include "net/message.h"
#include "net/wire/vector.h"

namespace orvane {

// Down to MsgUnPlayerVerifyPos: the entries of a MsgPosChange, which fills them. A frame of their own is a bare header.

struct MsgPlayerMovingPos : Msg<MsgPlayerMovingPos, 1089, To::Handler> {
  Vector3 vPos;
};

struct MsgPlayerMovingPosAndDir : Msg<MsgPlayerMovingPosAndDir, 1090, To::Handler> {
  Vector3 vDir, vPos;
};

// Names no destination, unlike MsgPlayerMovingPos, so the default of Msg applies.
struct MsgPlayerPos : Msg<MsgPlayerPos, 1091> {
  Vector3 vPos;
};

struct MsgPlayerDir : Msg<MsgPlayerDir, 1097, To::Handler> {
  Vector3 vDir, vPos;
};

struct MsgPlayerPosAndDir : Msg<MsgPlayerPosAndDir, 1098, To::Handler> {
  Vector3 vDir, vPos;
};

struct MsgPlayerVerifyPos : Msg<MsgPlayerVerifyPos, 1060> {
  Vector3 vPos;
};

struct MsgUnPlayerMovingToPos : Msg<MsgUnPlayerMovingToPos, 1057, To::Handler> {
  // Whole numbers in spite of the f in the names: a start point, then an end point.
  int32_t fX = 0, fY = 0, fZ = 0, fX_End = 0, fY_End = 0, fZ_End = 0;
};

struct MsgUnPlayerClosingToLockTarget : Msg<MsgUnPlayerClosingToLockTarget, 1058, To::Handler> {
  int32_t fX = 0, fY = 0, fZ = 0;
  // Names the goal by id, where MsgUnPlayerMovingToPos gives an end point.
  int16_t LockTargetID = 0;
};

struct MsgUnPlayerVerifyPos : Msg<MsgUnPlayerVerifyPos, 1059, To::Handler> {
  int32_t fX = 0, fY = 0, fZ = 0, fAngle = 0;
};

struct MsgVerifyPlayerMovingPos : Msg<MsgVerifyPlayerMovingPos, 2393, To::Handler> {
  Vector3 vPos; // x, y and height
  // The wire holds three int32_t, which are converted to the components of the vector. A whole
  // Vector3 also takes 12 bytes, so without the conversions the frame would stay at 26 bytes and
  // the values would be read differently.
  WIRE(as<int32_t>(vPos.x), as<int32_t>(vPos.y), as<int32_t>(vPos.z))
};

struct MsgHitchMoveTargetPos : Msg<MsgHitchMoveTargetPos, 2156, To::Handler> {
  Vector3 vTargetPos; // x, y and height
  WIRE(as<int32_t>(vTargetPos.x), as<int32_t>(vTargetPos.y), as<int32_t>(vTargetPos.z))
};

struct MsgMoveAStep : Msg<MsgMoveAStep, 2036> {
  int16_t sNpcID = 0;
  uint8_t byDir = 0;
};

struct MsgMovedToPos : Msg<MsgMovedToPos, 1065> {
  int16_t DirX = 0, DirY = 0, X = 0, Y = 0;
};

struct MsgPlayerMoving : Msg<MsgPlayerMoving, 1326> {
  Vector3 vDir, vPos;
  int16_t shMovingType = 0;
};

struct MsgMoveStop : Msg<MsgMoveStop, 1580> {};

struct Msg_C_S_Req_ChangeMonsterPos : Msg<Msg_C_S_Req_ChangeMonsterPos, 1554> {
  // Five fields of four bytes make 20 per element, and the frame is 14 + 4 + 20 * 20 = 418. A
  // coordinate of 1.5 is stored as 1500.
  struct SElement {
    uint32_t nBiologyID = 0;
    int32_t fX = 0, fY = 0, fZ = 0; // engine axes, in thousandths
    int32_t fFreezeTime = 0;        // in thousandths of a second
    WIRE(nBiologyID, fX, fY, fZ, fFreezeTime)
  };
  int32_t nCount = 0;
  Array<SElement, 20> info;
  // The whole array is named, so all 20 places are sent whatever nCount is. Only the first nCount
  // of them count.
  WIRE(nCount, info)

  bool AddElement(const SElement& element) { // false when there is no place left
    // nCount is also the index of the next free place. The check comes before the write, so the
    // last element goes to info[19]; with nCount at 20 a further call changes nothing, and the
    // caller has to keep that element for another message.
    if (nCount >= 20) return false;
    info[nCount++] = element;
    return true;
  }
  // Resets only the count; the old elements stay in info until AddElement overwrites them.
  void Clear() { nCount = 0; }
};

struct MsgMovePathEx : Msg<MsgMovePathEx, 1579> {
  int64_t uid = 0;
  int32_t x = 0, y = 0;
  uint32_t dwSendTime = 0;
  WIRE(uid, x, y, dwSendTime)
};

struct MsgPlayerMovingPosToServer : Msg<MsgPlayerMovingPosToServer, 1115> {
  uint32_t dwSendTime = 0;
  Vector3 vPos;
  bool bMustSyncToView = true;
  // The layout is that of MsgPlayerPosToServer, 14 + 4 + 12 + 1 = 31. The id, 1115 against 1117,
  // is what tells a moving player from the other report.
  WIRE(dwSendTime, vPos, bMustSyncToView)
};

struct MsgPlayerMovingPosAndDirToServer : Msg<MsgPlayerMovingPosAndDirToServer, 1116> {
  uint32_t dwSendTime = 0;
  Vector3 vDir, vPos;
  bool bMustSyncToView = true;
  WIRE(dwSendTime, vDir, vPos, bMustSyncToView)
};

struct MsgPlayerPosToServer : Msg<MsgPlayerPosToServer, 1117> {
  uint32_t dwSendTime = 0;
  Vector3 vPos;
  bool bMustSyncToView = true;
  WIRE(dwSendTime, vPos, bMustSyncToView)
};

struct MsgPlayerDirToServer : Msg<MsgPlayerDirToServer, 1118> {
  uint32_t dwSendTime = 0;
  Vector3 vDir, vPos;
  bool bMustSyncToView = true;
  // The position goes along with the direction, so the layout equals that of
  // MsgPlayerPosAndDirToServer. vDir comes before vPos; swapping them would keep the 43 bytes and
  // exchange their meaning.
  WIRE(dwSendTime, vDir, vPos, bMustSyncToView)
};

struct MsgPlayerPosAndDirToServer : Msg<MsgPlayerPosAndDirToServer, 1119> {
  uint32_t dwSendTime = 0;
  Vector3 vDir, vPos;
  bool bMustSyncToView = true;
  WIRE(dwSendTime, vDir, vPos, bMustSyncToView)
};

} // namespace orvane
