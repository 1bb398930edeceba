// What every player creature shows of itself, and what the local player alone knows. Neither is sent as it stands.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// Holds a creature's properties in two blocks, public ones for display and private ones for the
// local player, plus a record for a single changed property and one for a capture. None has a WIRE
// list, so whoever receives such data has to move it into these fields. A VIP level occurs in both
// blocks, and nothing here copies one to the other.
struct SMsgZS_PropertyPublic {
  int32_t nPDBID = 0, m_nPMapID = 0;
  uint32_t m_nPCsvMapID = 0;
  std::string szActorName, strName, szTitle, szFamilyName;
  uint16_t x = 0, y = 0;
  uint8_t nSex = 0, nOccupation = 0;
  uint16_t nLevel = 0;
  uint8_t byCampeID = 0;
  int32_t nShiZu = 0, nHPCur = 0, nMPCur = 0;
  uint16_t nAPCur = 0;
  int32_t nHPMaxCur = 0, nMaxMP = 0;
  uint16_t nMaxAP = 0, nMoveSpeedLevel = 0;
  float fCurDir = 0;
  uint32_t dwHeTiID = 0xFFFFFFFF, dwRidePetID = 0, dwGoddessID = 0;
  int32_t nTeamID = 0;
  std::string szSignature;
  uint8_t byStrengthenLeft = 0, byStrengthenRight = 0, byStrengthenMin = 0;
  int32_t nPKMode = 0, nVipLevel = 0;

  static constexpr int GetSize() { return 236; }
  // Copies every field, strings included, so the source may be freed afterwards; null leaves the
  // block as it was.
  void SetData(const SMsgZS_PropertyPublic* pData) {
    if (pData) *this = *pData;
  }
};

struct SMsgZS_PropertyPrivate {
  uint16_t nMapID = 0;
  uint8_t byFaceID = 0;
  int64_t nExpCur = 0;
  int32_t nMoney = 0;
  uint32_t nGongXun = 0;
  int32_t nLiQuan = 0, nDianQuan = 0, streng = 0;
  uint16_t package_size = 0;
  int32_t nPKPoint = 0;
  uint8_t byVipLevel = 0;
  int32_t nLiLiang = 0, nZhiLi = 0, nTiLi = 0, nJingShen = 0, nCurLevMaxExp = 0;
  int32_t nMin_P_A = 0, nMax_P_A = 0, nMin_M_A = 0, nMax_M_A = 0; // physical and magical attack
  int32_t nMin_P_D = 0, nMax_P_D = 0, nMin_M_D = 0, nMax_M_D = 0; // and defence
  uint8_t byPresentRatio = 0, byHedgeRatio = 0, byBaoJiRatio = 0, byBaoFangRatio = 0, byJiPoRatio = 0, byGeDang = 0;
  uint8_t byDamageAdd = 0, byDamageReduce = 0, byPersonDamage = 0, byMonsterDamage = 0, byPetDamage = 0;
  uint8_t byRidePetLevel = 0;
  int32_t nFightsPoint = 0, currLevMaxScore = 0, VipScore = 0;
  uint32_t VipOutOfTime = 0;
  uint16_t IsSendVipTips = 0, VipType = 0, medalLevel = 0, canGetMedalPackage = 0, StrengthenGiftTimes = 0;
  int32_t workPetMaxCount = 0, carryPetMaxCount = 0;
  uint16_t petCleanTimes = 0, petHungryTimes = 0, petAccelerateTimes = 0, homeInjectTimes = 0;

  static constexpr int GetSize() { return 86; }
};

// One changed property of a creature.
struct SACTOR_BRUSH_STRPROPDATA {
  uint32_t nPropId = 0;
  // Raw bytes without a type: the reader has to know from nPropId how to take them.
  Array<uint8_t, 32> nValue;

  // 4 bytes of id and 32 of value.
  static constexpr int GetSize() { return 36; }
};

struct Slaves_Player_Captrue_Info {
  uint32_t slaveID = 0, masterID = 0;
  uint8_t isSlaveRobot = 0;
  uint32_t captrueTime = 0;
  uint16_t slaveGetRewardNumber = 0, masterGetRewardNumber = 0, index = 0;
};

} // namespace orvane
