// A character: name and looks, wealth, state, worn equipment.
#pragma once
#include "net/records/battle.h"
#include "net/records/fighting.h"
#include "net/records/item.h"

namespace orvane {

// Lays out a character as nested wire records. SCharBaseInfo joins name and looks, live values,
// temporary state, base attributes, fighting data and score into one block; SCharVisual holds worn
// equipment with the fighting power. Records are nested by value, so a new field in a small one
// such as SRank also changes the size of SRankManager, SCharLiveInfo and SCharBaseInfo, and their
// asserts fail together. A field takes part in the transfer only if it stands in its struct's WIRE
// list, at the place it has there.
struct S_StaminaInfo {
  int16_t stValue = 0, stValueMax = 0;
  uint32_t dwLastAddTime = 0;
  WIRE(stValue, stValueMax, dwLastAddTime)

  void Clear() { *this = {}; }
};
static_assert(WireSize<S_StaminaInfo> == 8);

struct SCharAptotic {
  Utf8<33> szCharacterName;
  uint8_t ucRace = 0, ucSex = 0;
  uint16_t usProfession = 0;
  uint8_t ucHeadPic = 0, ucCountry = 0, ucValar = 0;
  Utf8<16> szYearName;
  uint8_t byYear = 0, byMonth = 0, byDay = 0;
  bool bIsNewOtherData = false, bIsNewRepute = false;
  WIRE(szCharacterName, ucRace, ucSex, usProfession, ucHeadPic, ucCountry, ucValar, szYearName, byYear, byMonth, byDay,
       bIsNewOtherData, bIsNewRepute)
};
// Adds up only with one byte for each bool: 33 for the name, 16 for the year name and 12 for the
// rest.
static_assert(WireSize<SCharAptotic> == 61);

struct SRank {
  uint8_t first = 0, second = 0;
  WIRE(first, second)
};
static_assert(WireSize<SRank> == 2);

struct SRankManager {
  Array<SRank, 16> rankArray;
  WIRE(rankArray)
};
static_assert(WireSize<SRankManager> == 32);

struct SCharLiveInfo {
  uint16_t ustLevel = 0;
  uint32_t dwMoney = 0;
  uint16_t ustWeight = 0, ustWeightCanTake = 0, ustModelID = 0;
  int16_t shSingleModelId = 0;
  uint32_t dwGuildId = 0, dwExploit = 0, dwTotalExploit = 0;
  uint8_t byOfficialLevel = 0;
  int16_t stSkillPoint = 0, stLhandWeaponType = 0, stRhandWeaponType = 0;
  uint16_t ustSkillLevel = 0;
  uint32_t dwRMBGold = 0, dwSilver = 0;
  // Four bytes on the wire in spite of its name. As a bool it would take one, and all fields
  // behind it would be read 3 bytes too early.
  int32_t bIsVIP = 0;
  Utf8<16> BrotherClanName;
  uint32_t dwReputeNameFlag = 0;
  SRankManager sRankMgr;
  uint32_t ownAttribute = 0, dwPreSilver = 0, dwPreMoney = 0, dwHelpFlag = 0;
  uint8_t btStorageMaxPage = 0;
  int32_t nPkVauleDaily = 0, nPkVauleMaxDaily = 0, nHighShoutCount = 0, nValarValue = 0, nTotalGodsValue = 0;
  uint8_t btGodSkillPoint = 0;
  int32_t nBattleValue = 0;
  uint32_t dwBindMoney = 0, dwBindSilver = 0;
  uint16_t ustTransfer = 0;
  uint32_t dwAutomaticExp = 0, dwAutomaticMoney = 0, dwAutomaticPotential = 0;
  uint8_t chCurTitleIndex = 0;
  Array<uint32_t, 8> dwTitleStorage;
  Array<CCharItemOverview, 30> stTbowlItem;
  Array<CCharItemOverview, 108> stFBItemBag;
  Array<CCharItemOverview, 130> stWuKuBag;
  WIRE(ustLevel, dwMoney, ustWeight, ustWeightCanTake, ustModelID, shSingleModelId, dwGuildId, dwExploit,
       dwTotalExploit, byOfficialLevel, stSkillPoint, stLhandWeaponType, stRhandWeaponType, ustSkillLevel, dwRMBGold,
       dwSilver, bIsVIP, BrotherClanName, dwReputeNameFlag, sRankMgr, ownAttribute, dwPreSilver, dwPreMoney, dwHelpFlag,
       btStorageMaxPage, nPkVauleDaily, nPkVauleMaxDaily, nHighShoutCount, nValarValue, nTotalGodsValue,
       btGodSkillPoint, nBattleValue, dwBindMoney, dwBindSilver, ustTransfer, dwAutomaticExp, dwAutomaticMoney,
       dwAutomaticPotential, chCurTitleIndex, dwTitleStorage, stTbowlItem, stFBItemBag, stWuKuBag)
};
// The three item arrays hold 30 + 108 + 130 = 268 entries of 4 bytes, 1072 in all; the fields
// before them take the other 196.
static_assert(WireSize<SCharLiveInfo> == 1268);

struct SCharTemporaryInfo {
  int32_t nHp = 0, nMp = 0, iPKWinRecord = 0, iPKLostRecord = 0;
  uint32_t dwState = 0;
  // These are signed 64-bit values although the prefix suggests 32 bits; together they take 32
  // bytes.
  int64_t dwExp = 0, dwExpNotUsed = 0, dwSkillExp = 0, dwSkillExpNotUsed = 0;
  uint8_t ucFightStatus = 0, ucSitStatus = 0;
  uint16_t ustSkillExpForSkillID = 0, ustNowBagSize = 0;
  int16_t stPower = 0, stPowerPoint = 0, stIntegral = 0, stIntegralMax = 0;
  // Both use the same 8-byte record of value, maximum and last time, so a change to S_StaminaInfo
  // counts twice here.
  S_StaminaInfo sStamina, sEnergy;
  Array<uint16_t, 5> ustCurUseSkillID;
  int16_t stCurUseElement = 0;
  uint16_t ustNowHeroSize = 0, ustNowWukuSize = 0;
  int64_t n64OnlineTime = 0;
  WIRE(nHp, nMp, iPKWinRecord, iPKLostRecord, dwState, dwExp, dwExpNotUsed, dwSkillExp, dwSkillExpNotUsed,
       ucFightStatus, ucSitStatus, ustSkillExpForSkillID, ustNowBagSize, stPower, stPowerPoint, stIntegral,
       stIntegralMax, sStamina, sEnergy, ustCurUseSkillID, stCurUseElement, ustNowHeroSize, ustNowWukuSize,
       n64OnlineTime)
};
static_assert(WireSize<SCharTemporaryInfo> == 106);

struct SCharBaseInfo {
  SCharAptotic aptotic;
  SCharLiveInfo liveinfo;
  SCharTemporaryInfo TemporaryInfo;
  Array<DataWeight::SSignedStoreData, 6> BaseAttr;
  FightingDataLV2 fight;
  CPlayerScore Score;
  WIRE(aptotic, liveinfo, TemporaryInfo, BaseAttr, fight, Score)
};
// The first three records take 61 + 1268 + 106 = 1435 bytes and the score 20, which leaves 1088
// for the attributes and the fighting data.
static_assert(WireSize<SCharBaseInfo> == 2543);

struct SSingleData {
  // The default item id is 65535 in a 32-bit signed field, so a test for an empty record must
  // compare with 0xFFFF and not with -1.
  int32_t nPower = 0, nItemID = 0xFFFF;
  int64_t nID_64 = 0;
  WIRE(nPower, nItemID, nID_64)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SSingleData> == 16);

// Fighting power, in all and by source.
struct SFightingPowerData {
  // GetEuipPart reads this with a range check and gives 0 for a part outside 0 to 11; direct
  // indexing goes without that check.
  Array<int32_t, 12> m_EuipPart;
  int32_t m_Player = 0, m_AllEquip = 0, m_All = 0, m_Gem = 0;
  SSingleData m_Dorme, m_Pet;
  WIRE(m_EuipPart, m_Player, m_AllEquip, m_All, m_Gem, m_Dorme, m_Pet)

  int32_t GetEuipPart(int part) const { return part >= 0 && part < 12 ? m_EuipPart[part] : 0; }
};
// 12 parts of 4 bytes, 4 sums of 4 bytes and 2 single records of 16 bytes: 48 + 16 + 32.
static_assert(WireSize<SFightingPowerData> == 96);

struct SCharVisual {
  // GetAttriSuitArray returns this very array by reference, so the result is valid only as long as
  // the record lives.
  Array<SCharItem, 12> equipitem;
  SFightingPowerData fightPower;
  WIRE(equipitem, fightPower)

  const Array<SCharItem, 12>& GetAttriSuitArray() const { return equipitem; }
};
// Without the 96 bytes of fighting power, 828 remain for the 12 items, 69 bytes each.
static_assert(WireSize<SCharVisual> == 924);

// A character in short.
struct SCharRootBaseInfo {
  // This struct has no WIRE list, so the name is a plain string here, unlike the 33-byte field in
  // SCharAptotic.
  std::string szCharacterName;
  uint16_t ustLevel = 0;
  uint32_t dwMoney = 0;
  uint8_t ucRace = 0, ucSex = 0, ucHeadPic = 0;
  uint16_t usProfession = 0;
  uint8_t ucFightStatus = 0, ucSitStatus = 0, ucCountry = 0;
  int32_t nHp = 0, nMp = 0;
  int64_t dwExp = 0;
  Array<DataWeight::SSignedStoreData, 6> BaseAttr;
  uint16_t ustModelID = 0;
  SCharVisual visual;
  uint32_t dwGuildId = 0, dwExploit = 0, dwTotalExploit = 0;
  uint8_t byOfficialLevel = 0;
  int32_t iPKWinRecord = 0, iPKLostRecord = 0;
  int16_t stSkillPoint = 0;
  uint32_t dwState = 0;
};

// A character that is about to be created.
struct SCreateChar2 {
  Utf8<33> szCharacterName;
  uint8_t ucHairColorIndex = 0, ucHairModelIndex = 0, ucModelIndex = 0, ucRace = 0, ucSex = 0, ucHeadPic = 0;
  uint16_t usProfession = 0;
  uint8_t ucCountry = 0, ucBronProId = 0;
  WIRE(szCharacterName, ucHairColorIndex, ucHairModelIndex, ucModelIndex, ucRace, ucSex, ucHeadPic, usProfession,
       ucCountry, ucBronProId)
};
// 33 bytes of name, 8 single bytes and the 2-byte profession.
static_assert(WireSize<SCreateChar2> == 43);

} // namespace orvane
