// All that the server knows of a character, sent once when it enters the world.
#pragma once
#include "net/records/arena.h"
#include "net/records/character.h"
#include "net/records/character_state.h"
#include "net/records/crafting.h"
#include "net/records/divine_weapon.h"
#include "net/records/escort.h"
#include "net/records/hero.h"
#include "net/records/map_elements.h"
#include "net/records/mines.h"
#include "net/records/secret_realm.h"
#include "net/records/shops.h"
#include "net/records/skill.h"
#include "net/records/tower.h"
#include "net/records/welfare.h"
#include "net/records/world_boss.h"

namespace orvane {

// Builds SCharInfoClient2, the complete character snapshot, out of numbered groups that mostly
// wrap records from other headers. Each WIRE list fixes the order of its members, and nested
// records are laid out in place, so a change deep inside one record shifts everything after it.
// The size checks catch a changed length at several levels. SCharOtherDataClient stands apart as a
// flat local holder for some of the same records.
struct SCharPosData {
  uint32_t dwMapID = 0;
  int16_t stX = 0, stY = 0;
  Vector3 vPos;
  int32_t nMapX = 0, nMapY = 0;
  WIRE(dwMapID, stX, stY, vPos, nMapX, nMapY)
};
static_assert(WireSize<SCharPosData> == 28);

struct SCharOtherDataClient0 {
  SCharPosData pos, sBornPos;
  // The two positions take 2 * 28 = 56 bytes and the four elements 4 * 48 = 192, which gives the
  // 248 checked below.
  Array<DataWeight::Element, 4> elements;
  WIRE(pos, sBornPos, elements)
};
static_assert(WireSize<SCharOtherDataClient0> == 248);

struct SCharOtherDataClient_1 {
  SCharOtherDataClient0 sclient0;
  // This group has no size check of its own; a change in the length of the skills shows up at the
  // latest in the check of SCharInfoClient2.
  SCharSkills skills;
  WIRE(sclient0, skills)
};

struct SCharOtherDataClient_5 {
  SSignIn sSingIn;
  SVipCard sVipCard;
  SAchievement sAchievementData;
  WIRE(sSingIn, sVipCard, sAchievementData)
};
static_assert(WireSize<SCharOtherDataClient_5> == 4178);

struct SCharOtherDataClient_6 {
  STime_LastSave sLast_SaveTime;
  WIRE(sLast_SaveTime)
};

struct SCharOtherDataClient_7 {
  SWanted sWantedData;
  WIRE(sWantedData)
};

struct SCharOtherDataClient_8 {
  // The position in the array is the map id, so only ids 0 to 99 have an entry; check the id
  // before indexing.
  Array<SMapLevelsData, 100> sMapLevels; // by map id
  Array<CShopCenterData, 9> sShopCenterData;
  Array<CSpecialSkillData, 10> sSpecialSkillData;
  WIRE(sMapLevels, sShopCenterData, sSpecialSkillData)
};
static_assert(WireSize<SCharOtherDataClient_8> == 2321);

// A hero of the older roster.
struct CHeroData {
  bool bMain = false;
  uint16_t ustHeroCsvID = 0;
  // Only 32 bits wide, while TESKHeroInfo and Practice_Hero keep a 64-bit nOnlyHeroID; a larger id
  // does not survive being copied into this record.
  uint32_t nOnlyHeroID = 0, nFight = 0;
  uint16_t ustTransfer = 0, nLevel = 0, nQuality = 0, nState = 0;
  int32_t nEquipID = 0;
  uint16_t nEquipLevel = 0;
  int32_t nActivateSkill = 0;
  // The fields before this take 29 bytes and the three skills 3 * 16 = 48, together 77.
  Array<SHeroSkillData, 3> skill;
  WIRE(bMain, ustHeroCsvID, nOnlyHeroID, nFight, ustTransfer, nLevel, nQuality, nState, nEquipID, nEquipLevel,
       nActivateSkill, skill)
};
static_assert(WireSize<CHeroData> == 77);

struct CWinehouseHeroData {
  int32_t nHeroID = 0;
  WIRE(nHeroID)
};

struct SCharOtherDataClient_9 {
  Array<CHeroData, 30> sHeroPack;
  // Holds whole hero records, not ids or positions in sHeroPack, so changing an entry in one array
  // leaves the other as it was.
  Array<CHeroData, 5> sHeroSquad;
  Array<CWinehouseHeroData, 5> sWinehouseHero;
  uint32_t dwAddSuccRateHeroOnlyID = 0;
  // Four places for the four trades between eWzLiveType_None and eWzLiveType_Max. The enum value
  // is no index: eWzLiveType_ZhuZao is 4, one past the end. Go by stSkillID.
  Array<SLiveSkillData, 4> sLiveSkillData;
  Array<uint8_t, 150> Equip_Book;
  Array<uint8_t, 100> Elixir_Book;
  int32_t nAddSecondTaskID = 0;
  Practice_Hero_Log sPracticeHeroLog;
  Practice_Hero sPracticeHero;
  // The smith's and the alchemist's job share one 30-byte layout. Swapping them in WIRE would keep
  // the total size, so the size check would not notice; the order has to be kept by hand.
  Product_Smith sSmithPro;
  Product_Alchemy sAlchemyPro;
  Array<SQuestStateTime, 5> sQuestTimeData;
  SMasterDataInfo masterInfo;
  Array<uint8_t, 120> cMartialCheats;
  Array<uint16_t, 8> cShopNpcSellItem;
  STesk_XunBao m_sTeskXunBao;
  STesk_MonthlyCalendar m_sTeskMonthlyCalendar;
  Lottery_Log m_sLotteryLog;
  RecruitHeroShop_Log m_sRecruitHeroShopLog;
  RelationshipHero_Log m_sRelationshipHeroLog;
  RandomShop_Log m_sRandomShopLog;
  SBabelTowerLog m_sBabelTowerLog;
  MijiOfferRewardTaskLog m_sMijiOfferRewardTaskLog;
  SWuShiShopLog m_sWuShiShopLog;
  SShengWangShopLog m_sShengWangShopLog;
  CMainRoleBuff m_sMainRoleBuff;
  SMyYaBiaoLog m_sYaBiao;
  int64_t nPetLevelupItemNum = 0, nPetGradelvItemNum = 0;
  SMingGeBag m_sMingGeBag;
  SBiWuZhiLuData sBiWuZhiLu;
  SBwdhEnemyData sBwdhEnemy;
  SCurrency stCurrency;
  SAutoHangup stAutoHangup;
  TreasureData sTreasureData;
  SAncientSecretAreaData sAncientSecretAreaData;
  SecretAreaPassData sSecretAreaPassData;
  SChessboard sChessboardData;
  ChallengeBossData sChallengeBossData;
  SWeaponData sWeaponData;
  SMyContendMines sMyContendMines;
  WIRE(sHeroPack, sHeroSquad, sWinehouseHero, dwAddSuccRateHeroOnlyID, sLiveSkillData, Equip_Book, Elixir_Book,
       nAddSecondTaskID, sPracticeHeroLog, sPracticeHero, sSmithPro, sAlchemyPro, sQuestTimeData, masterInfo,
       cMartialCheats, cShopNpcSellItem, m_sTeskXunBao, m_sTeskMonthlyCalendar, m_sLotteryLog, m_sRecruitHeroShopLog,
       m_sRelationshipHeroLog, m_sRandomShopLog, m_sBabelTowerLog, m_sMijiOfferRewardTaskLog, m_sWuShiShopLog,
       m_sShengWangShopLog, m_sMainRoleBuff, m_sYaBiao, nPetLevelupItemNum, nPetGradelvItemNum, m_sMingGeBag,
       sBiWuZhiLu, sBwdhEnemy, stCurrency, stAutoHangup, sTreasureData, sAncientSecretAreaData, sSecretAreaPassData,
       sChessboardData, sChallengeBossData, sWeaponData, sMyContendMines)
};
// The sum depends on limits set elsewhere. Raising eWZ_MingGeBagMax from 64 to 65, for example,
// adds one 5-byte stack and makes this 17714, and the checks of SMingGeBag and SCharInfoClient2
// fail along with it.
static_assert(WireSize<SCharOtherDataClient_9> == 17709);

struct SCharInfoClient2 {
  SCharBaseInfo baseinfo;
  SCharVisual visual;
  SCharOtherDataClient_1 otherdataclient_1;
  SCharOtherDataClient_5 otherdataclient_5; // 2 to 4 have no members
  SCharOtherDataClient_6 otherdataclient_6;
  SCharOtherDataClient_7 otherdataclient_7;
  SCharOtherDataClient_8 otherdataclient_8;
  SCharOtherDataClient_9 otherdataclient_9;
  SCharItemBagData ItemBagData;
  WIRE(baseinfo, visual, otherdataclient_1, otherdataclient_5, otherdataclient_6, otherdataclient_7, otherdataclient_8,
       otherdataclient_9, ItemBagData)
};
static_assert(WireSize<SCharInfoClient2> == 35963);

// The same parts in one row, for those who ask what a character may learn.
struct SCharOtherDataClient {
  // This struct has no WIRE list, so it has to be filled from groups 1, 5, 6 and 7. Its members
  // are separate storage: a later change to the snapshot does not show here by itself.
  SCharOtherDataClient0 sclient0;
  SCharSkills skills;
  SSignIn sSingIn;
  SVipCard sVipCard;
  SAchievement sAchievementData;
  STime_LastSave sLast_SaveTime;
  SWanted sWantedData;
};

} // namespace orvane
