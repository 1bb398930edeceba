// The state of a whole character: at world entry, on request, and as its attributes change.
#pragma once
#include "net/message.h"
#include "net/records/battle.h"
#include "net/records/character.h"
#include "net/records/character_state.h"
#include "net/records/enter_world.h"

namespace orvane {

// Carries the state of a character from the server: the whole of it at world entry, a summary on
// request, and single attributes as they change. Each type derives from Msg with its number and
// its receiver, and its WIRE list fixes the order of the bytes. All three go to the handler. The
// first two have a fixed length, while the last is as long as its count says.
struct MsgAckEnterWorld2 : Msg<MsgAckEnterWorld2, 2022, To::Handler> {
  int8_t bSuccess = 0, cMoveSerial = 0;
  SCharInfoClient2 charinfo;
  uint32_t dwCurrentTime = 0, dwStartTime = 0, dwPlayerCharacterID = 0;
  int32_t nGameMapID = -1;
  WIRE(bSuccess, cMoveSerial, charinfo, dwCurrentTime, dwStartTime, dwPlayerCharacterID, nGameMapID)
};

struct MsgAckCharInfo : Msg<MsgAckCharInfo, 2038, To::Handler> {
  int16_t stChar = 0; // the creature, in place of the header's id
  Utf8<33> szDisplayName, szSpecialName;
  int16_t stLevel = 0;
  int32_t nHp = 0, nHpMax = 0, nMp = 0, nMpMax = 0;
  uint8_t m_ucSitStatus = 0, m_ucFightStatus = 0, m_ucSex = 0, m_ucProfession = 0;
  uint16_t stModelID = 0;
  uint32_t ulCRCCode = 0;
  Utf8<16> szGuildName;
  Utf8<18> szReputeName;
  int16_t shGuildTitle = 0, shGuildInfluence = 0;
  uint32_t usCurRepute = 0;
  SRankManager sRank;
  uint32_t ownAttribute = 0;
  uint8_t bCityMaster = 0;
  int16_t shBattleFlag = 0;
  uint8_t uchCurTitle = 0;
  int16_t stChar_SYSPet = 0;
  uint8_t ucRMBRank = 0;
  uint16_t ustExtraItemItemID = 0xFFFF; // this and the two skins: 0xFFFF for none
  uint16_t shNPCType = 0;
  SExternalVIP nVIP;
  uint16_t nRealSoulWingSkinID = 0xFFFF, nRealFashionSkinID = 0xFFFF;
  // The order here is the layout on the wire, 210 bytes with the header. Two fields swapped would
  // keep that size and still read wrong values.
  WIRE(stChar, szDisplayName, szSpecialName, stLevel, nHp, nHpMax, nMp, nMpMax, m_ucSitStatus, m_ucFightStatus, m_ucSex,
       m_ucProfession, stModelID, ulCRCCode, szGuildName, szReputeName, shGuildTitle, shGuildInfluence, usCurRepute,
       sRank, ownAttribute, bCityMaster, shBattleFlag, uchCurTitle, stChar_SYSPet, ucRMBRank, ustExtraItemItemID,
       shNPCType, nVIP, nRealSoulWingSkinID, nRealFashionSkinID)
};

struct MsgCharAttrChanged : Msg<MsgCharAttrChanged, 2040, To::Handler> {
  int32_t iChangeCount = 0;
  int64_t n64WorldLvAddExp = 0; // experience that the world's level adds
  List<SCharAttrChange, 50> pAttrChanged;
  // The count comes first, since it sets the length of the list. More than 50 changes make the
  // message invalid, and it is rejected rather than cut short.
  WIRE(iChangeCount, n64WorldLvAddExp, Counted{pAttrChanged, iChangeCount, Over::Reject})
};

} // namespace orvane
