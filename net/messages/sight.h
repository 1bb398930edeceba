// Who and what comes into sight and leaves it: the creature of the header's id. Positions, angles and rates in whole
// numbers are thousandths.
#pragma once
#include "net/message.h"
#include "net/records/item.h"
#include "net/wire/vector.h"

namespace orvane {

// A creature that is no player: where and what it is, and how it fares.
struct CNpcCEnterMySight {
  float fX = 0, fY = 0;
  Vector3 vDir; // y is the facing angle
  uint8_t ucCountry = 0;
  int16_t stModelID = 0;
  int16_t stCharType = 0; // 2: an NPC; 4, 7 and 8: a monster; 9: a pet; 12: a robot player
  uint32_t dwShowFlag = 0;
  float fMoveRate = 0, fMoveStep = 0, fNormalAttackRate = 0;
  int16_t stDodge = 0, stLuck = 0, stLevel = 0, stMonsterType = 0;
  WIRE(fX, fY, vDir, ucCountry, stModelID, stCharType, dwShowFlag, fMoveRate, fMoveStep, fNormalAttackRate, stDodge,
       stLuck, stLevel, stMonsterType)
};
static_assert(WireSize<CNpcCEnterMySight> == 49);

struct CNpcCEnterMySight1 {
  uint8_t bySubAction = 0;
  int32_t nHp = 0, nHpMax = 0;
  int16_t stPhysicDef = 0;
  bool bMask = false;
  uint8_t ucGodClan = 3;
  int16_t stGodLevel = 0;
  uint8_t ucGodSkillPoint = 0;
  int32_t nGodValue = 0, nGodTotlaValue = 0;
  bool bHasHide = false;
  uint32_t dwMasterDBID = 0xFFFFFFFF;
  bool bBornStatus = false; // just born, with an entry to play
  WIRE(bySubAction, nHp, nHpMax, stPhysicDef, bMask, ucGodClan, stGodLevel, ucGodSkillPoint, nGodValue, nGodTotlaValue,
       bHasHide, dwMasterDBID, bBornStatus)
};
static_assert(WireSize<CNpcCEnterMySight1> == 30);

struct CDuneQuillCommon {
  static int GetChildType(int64_t) { return 2; } // of monsters: all are the same kind of child
};

struct MsgPlayerEnterMySight : Msg<MsgPlayerEnterMySight, 2046, To::Handler> {
  int16_t stX = 0, stY = 0;
  int32_t fX = 0, fY = 0, fHeight = 0, fWantToTargetX = 0, fWantToTargetY = 0, fWantToTargetHeight = 0;
  int32_t vDirY = 0;
  uint8_t ucCountry = 0;
  int16_t stModelID = 0;
  int16_t stCharType = 0; // 1: a player; anything else is no player to show
  int16_t stMasterId = 0;
  int64_t n64GuildId = -1;
  uint32_t dwPlayerCharacterID = 0;
  int32_t fMoveRate = 0, fNormalAttackRate = 0;
  int16_t stAction = 0;
  uint16_t shDromeId = 0;
  uint8_t bySubAction = 0;
  int32_t nHp = 0, nHpMax = 0, nMp = 0, nMpMax = 0;
  uint8_t fight_status = 0, sex = 0, profession = 0;
  Array<int16_t, 12> stVisualItemID;
  Array<uint8_t, 12> ucIntensifyLevelES, ucLocalIntensifyLevel, ucQualityES;
  int32_t nHairColorIndex = 0;
  bool isShowHelmet = true;
  int32_t currSuitIndex = 0;
  uint8_t byOfficialLevel = 0;
  int16_t stLevel = 0;
  uint8_t ucCharStatus = 0;
  bool bRideEMS = false;
  int16_t stVipLevel = 0, stVipCardLevel = 4;
  uint8_t ucGodClan = 3;
  int16_t stGodLevel = 0;
  uint8_t ucGodSkillPoint = 0;
  int32_t nGodValue = 0, nGodTotlaValue = 0, nBattleValue = 0;
  WIRE(stX, stY, fX, fY, fHeight, fWantToTargetX, fWantToTargetY, fWantToTargetHeight, vDirY, ucCountry, stModelID,
       stCharType, stMasterId, n64GuildId, dwPlayerCharacterID, fMoveRate, fNormalAttackRate, stAction, shDromeId,
       bySubAction, nHp, nHpMax, nMp, nMpMax, fight_status, sex, profession, stVisualItemID, ucIntensifyLevelES,
       ucLocalIntensifyLevel, ucQualityES, nHairColorIndex, isShowHelmet, currSuitIndex, byOfficialLevel, stLevel,
       ucCharStatus, bRideEMS, stVipLevel, stVipCardLevel, ucGodClan, stGodLevel, ucGodSkillPoint, nGodValue,
       nGodTotlaValue, nBattleValue)
};

// Players who come into sight together; CEnterMySightPackage takes them apart.
struct MsgEnterMySightPack : Msg<MsgEnterMySightPack, 2128> {
  static constexpr int MAX_CHARACTER = 40, MAX_BUFFERLEN = 400;
  uint8_t nIsCompress = 0, nCharNum = 0;
  List<uint8_t, MAX_BUFFERLEN> szBuff;
  WIRE(nIsCompress, nCharNum, Rest{szBuff})

  void ProcessMsg() override;
};

struct MsgNPCEnterMySight : Msg<MsgNPCEnterMySight, 1033, To::Handler> {
  CNpcCEnterMySight m_npcSight;
  CNpcCEnterMySight1 m_npcSight1;
  WIRE(m_npcSight, m_npcSight1)
};

struct MsgItemEnterMySight : Msg<MsgItemEnterMySight, 2028, To::Handler> {
  int32_t fX = 0, fY = 0;
  uint8_t byClientDisplayDelaySecond = 0; // 0: three seconds
  uint16_t ustItemId = 0, ustItemCount = 0;
  uint8_t m_szQualityES = 0, m_nIntensifyLevelES = 0;
  int32_t nMasterID = 0; // who may take it; -1: the local player
  int32_t nMonsterID = 0;
  WIRE(fX, fY, byClientDisplayDelaySecond, ustItemId, ustItemCount, m_szQualityES, m_nIntensifyLevelES, nMasterID,
       nMonsterID)
};

struct MsgItemExEnterMySight : Msg<MsgItemExEnterMySight, 2316> {
  int32_t iChangeCount = 0;
  int32_t fX = 0, fY = 0; // a tile of the map
  uint8_t byClientDisplayDelaySecond = 0;
  uint16_t ustItemId = 0, ustItemCount = 0;
  Array<SDropItem_ItemCharEx, 12> sItemCharEx;
  WIRE(iChangeCount, fX, fY, byClientDisplayDelaySecond, ustItemId, ustItemCount, sItemCharEx)
};

struct MsgExitMySight : Msg<MsgExitMySight, 2014, To::Handler> {
  bool bDie = false; // it left because it died
  WIRE(bDie)
};

struct MsgEffectEnterMySight : Msg<MsgEffectEnterMySight, 2042> {
  int16_t x = 0, y = 0;
  uint16_t ustSkillID = 0, usModelID = 0;
  uint32_t dwLastTime = 0;
};

struct MsgBuildingEnterMySight : Msg<MsgBuildingEnterMySight, 1265> {
  int16_t x = 0, y = 0;
  int8_t cDir = 0;
  uint16_t ustBuildingTypeID = 0;
  int8_t cCountry = 0, cBuildingPercent = 0;
};

} // namespace orvane
