// The system parameters of "SystemCommon.xml": numbers and switches that tune features all over the client.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/data/date_time.h"
#include "platform/math.h"

#include <array>
#include <string>
#include <vector>

namespace orvane {

class XmlSettings;

// --- Entries of the lists below ---

struct SStaminaTaskCfg {
  int32_t nStartHour = 0, nEndHour = 0, nTaskID = 0; // both hours belong to the range
};

// How much each fight attribute of a hero of some quality counts.
struct SFightingLV2Cfg {
  int32_t nTesk_Coefficient_Attack = 0, nTesk_Coefficient_Def = 0, nTesk_Coefficient_HPMax = 0;
  int32_t nTesk_Coefficient_DamCut = 0, nTesk_Coefficient_Hit = 0, nTesk_Coefficient_Dodge = 0;
  int32_t nTesk_Coefficient_Speed = 0, nTesk_Coefficient_Ward = 0;
};

struct SMaxFightHero {
  int32_t nLevel = 0, nValue = 0; // from this main-hero level on, so many heroes may fight
};

struct STianFuCfg {
  int32_t nMin = 0, nMax = 0; // the aptitude that a talent slot needs
};

struct STianFuLockCfg {
  uint16_t ustLockCount = 0;     // with so many talents locked,
  uint16_t ustNeedItemCount = 0; // a reset takes so many items;
  uint16_t ustNeedZiZhi = 0;     // locking that many needs this aptitude
};

struct SMingGeUnlockSkillCfg {
  int32_t nType = 0, nCount = 0, nLevel = 0, nQuality = 0;
};

// The look of heavenly books of the levels nMin to nMax.
struct STianShuEffCfg {
  int32_t nIndex = 0, nMin = 0, nMax = 0;
  std::string strEffIcon;
  uint32_t nResID = 0; // drawn at the hero's feet; 0 for none
};

// Given with the idle extra to owners of a bag of more than nBagMin and at most nBagMax places.
struct SAutoHangupBuyVipItemCfg {
  int32_t nItemID = 0, nCount = 0, nBagMin = 0, nBagMax = 0;
};

// A key tier of the secret realm's board.
struct SClaimkeysCfg {
  int32_t nIndex = 0, nMin = 0, nMax = 0;
  bool bMax = false;
  std::string strIcon, strName, strDesc;
};

struct SChallengeBossMonsterCfg {
  int32_t nDay = 0; // of the week, from 0, Sunday
  int32_t nBossId = 0, nHardLevel = 0;
  std::string strBossIcon, strIcon, strDesc;
};

// A divine weapon with nMin to nMax stars has its skill at this level.
struct SWeaponSkillStarCfg {
  int32_t nLv = 0, nMin = 0, nMax = 0;
};

struct SRateAndValue {
  int32_t nQuality = 0, nMinVar = 0, nMaxVar = 0; // affix values in this range are of that quality
};

struct SWeaponLevelEnergy {
  int32_t nIndex = 0, nAddVar = 0, nMin = 0, nMax = 0; // weapons of the levels nMin to nMax have the energy nAddVar
  std::string strTitle, strDesc;
};

// Values start cleared; defaults other than that stand in the lists of system_common_*.cpp.
struct SystemCommonValues {
  // --- World, login and small costs ---
  bool m_bLoginUseAcc;                              // the login window asks for an account
  std::vector<uint32_t> m_List_CanelAutoMapID;      // maps
  std::vector<uint32_t> m_List_CancleDropItemResID; // resources of dropped items that show no name
  uint16_t m_AddMoneyTaskCount, m_AddMoneyTaskCount1, m_AddStaminaTaskCount, m_AddEnergyTaskCount;
  uint16_t m_Sweep_NeedItemID, m_Sweep_NeedVIPLevel, m_usSweepMaxCount;
  bool m_bIsShowLive, m_bIsShowDisable;
  uint32_t m_unPerfectReliveNeedSilver, m_unArenaNeedEnergy, m_unRefNeedSilver, m_unBuyNeedSilver;
  OrderedMap<int32_t, SStaminaTaskCfg> m_dicStaminaTask; // from 0 on
  Vector3 m_vecRoleRotate, m_vecMonsterRotate;           // how portraits stand, in degrees
  // Pairs of quests that hold a number: the state of the first counts hundreds, that of the second ones.
  int32_t m_nRecordCheckpoint_100, m_nRecordCheckpoint_0;       // the current battle map
  int32_t m_nSelRecordCheckpoint_100, m_nSelRecordCheckpoint_0; // the idle map
  int32_t m_nMatch_Cur100, m_nMatch_Cur0, m_nMatch_Max100, m_nMatch_Max0;
  int32_t m_nForst_Cur100, m_nForst_Cur0, m_nForst_Max100, m_nForst_Max0;
  int32_t m_nEMS_Cur100, m_nEMS_Cur0, m_nEMS_Max100, m_nEMS_Max0;
  int32_t m_nHeroLevelUpSysVar, m_nHeroLevelUpAddRate;
  int32_t m_nGuildQuestID;                            // done when the guide has ended
  int32_t m_nGuideQuestId_Begin, m_nGuideQuestId_End; // the guide's quests, both included
  int32_t m_nShengHuoLingItemID, m_nShengHuoLingExchage, m_nShengHuoLingRef, m_nWeiWangShopCount;
  int32_t m_AutomaticMax;
  int32_t m_nReturnCityItemID, m_nReturnCityItemIDPrice; // what returning takes: the item, or silver
  int32_t m_nNpcDialogRadius;
  float m_fGuildCheckRange; // farther from its target than this, the guide shows an arrow
  int32_t m_nXiaoHaoJingli; // energy that meeting monsters takes
  float m_fAutoIdleIntervalMin = 2, m_fAutoIdleIntervalMax = 10; // seconds; no file sets them

  // --- Battles ---
  int32_t m_nTesk_Hero_ResetBit_NeedSilver, m_nTesk_Hero_RestBit_Day;
  OrderedMap<int32_t, SFightingLV2Cfg> m_mapTesk_FightingLV2Cfg; // by the hero's quality
  int32_t m_nTesk_BaseAttr_Max, m_nTesk_BaseAttr_Rate;
  // Weights of the attributes in a hero's fight power, in percent
  int32_t m_nFightPer_Attack, m_nFightPer_Def, m_nFightPer_HPMax, m_nFightPer_DamCut, m_nFightPer_Hit;
  int32_t m_nFightPer_Dodge, m_nFightPer_Speed, m_nFightPer_Ward, m_nFightPer_RestoreHPPer, m_nFightPer_IgnoreDefPer;
  int32_t m_nFightPer_DamDeepenPer, m_nFightPer_DamCutPer, m_nFightPer_WardCutPer;
  int32_t m_nFightPer_ToxicCutPer, m_nFightPer_ToxicDeepenPer;
  int32_t m_nFightPer_Ts_DaoMian, m_nFightPer_Ts_JianMian, m_nFightPer_Ts_GunMian, m_nFightPer_Ts_QuanMian;
  int32_t m_nFightPer_Ts_DaoShang, m_nFightPer_Ts_JianShang, m_nFightPer_Ts_GunShang, m_nFightPer_Ts_QuanShang;
  int32_t m_nFightPre_BaseAtt_BiLi, m_nFightPre_BaseAtt_ShenFa, m_nFightPre_BaseAtt_GenGu, m_nFightPre_BaseAtt_NeiLi;
  int32_t m_SpeedUpFight_OpenLevel, m_SpeedUpFight_ShowLevel;            // main-hero levels
  int32_t m_nFightTimeX1, m_nFightTimeX2, m_nFightTimeX3;                // speed-up scores of the monthly cards
  OrderedMap<int32_t, std::array<int32_t, 10>> m_dictSpeedUpFightByMiji; // and of manuals, by their level
  OrderedMap<int32_t, SMaxFightHero> m_dicMaxFightHero;
  int32_t m_AutoIntoBattle_ShowLevel; // main-hero level
  bool SignleSkillVersion;            // unless the server has said which skill edition runs

  // --- Talents, manuals, fate stones, the heavenly book ---
  int32_t m_nTianFu_ChongSu_ItemID, m_nTianFu_GengGai_ItemID; // what resetting and changing a talent take
  int32_t m_nTianFu_ChangeNeedItemCount;
  int32_t m_nResetTianFuNeedBoxTipsQuality;          // resetting a free talent of this quality asks first
  OrderedMap<int32_t, STianFuCfg> m_dicUnlockTianFu; // by the talent slot, from 1
  OrderedMap<uint16_t, STianFuLockCfg> m_dicTianFuLockCfg;
  int32_t m_nTesk_MijiTuPo_Time; // a breakthrough with so many seconds left can be finished at once
  int32_t nMingGe_OpenLevel, nMingGe_TaskID, nMingGe_TaskCount;
  int32_t nMingGe_SingleLottery, nMingGe_ManyLottery; // silver for one draw, and for many at once
  int32_t nMingGe_LotteryItemID, nMingGe_SingleLotteryItem, nMingGe_ManyLotteryItem; // or these tickets
  OrderedMap<int32_t, int32_t> m_mapMingGe_OpenLattice;                              // slot to level
  OrderedMap<int32_t, SMingGeUnlockSkillCfg> m_mapMingGe_UnlockSkill;
  int32_t nTianShu_ResetItemID, nTianShu_ResetItemCount, nTianShu_ResetNameNeedSilver;
  int32_t nTianShu_OpenReset, nTianShu_OpenTianShuLv;       // book level, hero level
  std::string strTianShu_Name;                              // of a book that was given none
  OrderedMap<int32_t, int32_t> m_mapTianShu_SkillOpenLevel; // slot to level
  OrderedMap<int32_t, STianShuEffCfg> m_dicTianShuEff;

  // --- Shops that restock once a week: the time and day (0 is Sunday), cool-downs in seconds by level, prices ---
  OrderedMap<int32_t, int32_t> m_mapWuShiShopTypeItemCount, m_mapShengWangShopTypeItemCount; // offers by kind
  TimeSpan m_hrWuShiShopResetCoolDownDaily, m_hrShengWangShopResetCoolDownDaily;
  int32_t m_nWuShiShopResetCoolDownWeekly, m_nShengWangShopResetCoolDownWeekly;
  OrderedMap<int32_t, uint32_t> m_mapWuShiShopResetCoolDown, m_mapShengWangShopResetCoolDown;
  uint32_t m_uiWuShiShopCoolDownMax, m_uiShengWangShopCoolDownMax; // for a level that is not listed
  OrderedMap<int32_t, uint32_t> m_mapWuShiShopResetPrice, m_mapShengWangShopResetPrice;
  uint32_t m_uiWuShiShopResetPriceMax, m_uiShengWangShopResetPriceMax; // likewise

  // --- Arena, monthly card, idle rewards, entrances. A TaskID names the hero's variable that counts or remembers ---
  int32_t nBiWuZhiLu_UnLockLv, nBiWuZhiLu_Period, nBiWuZhiLu_VipID, nBiWuZhiLu_VipAddIntegral;
  int32_t nBiWuDaHui_UnLockLv, nBiWuDaHui_InitScore, nBiWuDaHui_QuestID, nBiWuDaHui_TaskID;
  int32_t nBiWuDaHui_EnemyTaskID, nBiWuDaHui_EnemyTaskMax, nBiWuDaHui_ClaimRewardTaskIDTaskID;
  int32_t nBffseasonStartDay, nBffseasonStartHour, nBffseasonEndHour; // the weekly break, its last hour left out
  int32_t nYueKaRewardTask;
  OrderedMap<int32_t, int32_t> mapYueKaReward_Single, mapYueKaReward_Double; // item to count, for one card and for two
  int32_t m_nAutoHangupShowLayer, m_nAutoHangupUseLayer;                     // tower floors
  int32_t m_nAutoHangupBaseTime, m_nVipValidity, m_nAutoHangupVipAddTime, m_nAutoHangupVipTaskID;
  int32_t m_nVipAddMoveSpeed, m_nVipAddQN, m_nAutoHangupBuyVipShowDay, m_nBuyVipDiamondID;
  OrderedMap<int32_t, SAutoHangupBuyVipItemCfg> m_mapAutoHangupVipItemCount;
  int32_t m_nTesk_JiTan_CharVarID, m_nShortcutTaskID, m_nEntranceTaskID;
  OrderedMap<int32_t, int32_t> m_mapShortcutReward, m_mapEntranceReward; // item to count

  // --- Escorts ---
  int32_t m_nTask_bcpz, m_nTaskid_yb, m_nCount_yb, m_nTaskid_jb, m_nCount_jb, m_nTaskid_jbsx, m_nCount_jbsx;
  int32_t m_nTaskid_jbsxxh, m_nShengPinZhi_yb, m_nShengPinZhijilv1_yb;
  TimeSpan m_nStartTime_yb, m_nEndTime_yb; // both belong to the escort hours
  int32_t m_nHuBiaoShiBaiKouChu, m_nQiangJieHuoDe, m_nOpenYBVar;

  // --- The secret realm ---
  TimeSpan m_hrMiJingResetCoolDownDaily;
  int32_t m_nMiJingResetCoolDownWeekly, m_nMiJing_ResetMj, m_nOpenLevel, m_nOpenLayer;
  int32_t m_nIntermediate_Silver, m_nIntermediate_Exp, m_nAdvanced_Silver, m_nAdvanced_Exp;
  int32_t m_nClaimkeysTime, m_nClaimkeysTimeMax, m_nClaimkeysID, m_nClaimkeysVipID, m_nClaimkeysTotalMax;
  int32_t m_nChessboardTaskID;
  OrderedMap<int32_t, SClaimkeysCfg> m_mapClaimkeysCfg;
  int32_t m_ClaimkeysMax; // where the bar of the keys ends

  // --- The world boss, closed between two times of the day ---
  TimeSpan m_hrChallengeBoss_ResetTime, m_hrChallengeBoss_StartCloseTime, m_hrChallengeBoss_EndCloseTime;
  int32_t m_nChallengeBoss_Weekly, m_nChallengeBoss_TaskID, m_nChallengeBoss_TaskMax, m_nChallengeBoss_SilverMax;
  OrderedMap<int32_t, SChallengeBossMonsterCfg> m_mapChallengeBossCfg;

  // --- Contested mines, open between two times of the day ---
  int32_t m_nContendMines_CollectTime, m_nContendMines_CollectTimeVip;
  std::string m_strContendMines_YmName, m_strContendMines_YmIcon;  // what the mines yield,
  int32_t m_strContendMines_YmAddVar, m_strContendMines_YmTimeMax; // and how much of it a minute
  TimeSpan m_hrContendMines_StartTime, m_hrContendMines_EndTime;
  int32_t m_nContendMinesBuyVipDiamondID;
  OrderedMap<int32_t, int32_t> m_mapContendMinesByVipItem; // item to count

  // --- Divine weapons, by quality unless said otherwise ---
  int32_t m_nForgeExchange, m_nForgeExp, m_nForgeVipExp;
  OrderedMap<int32_t, int32_t> m_mapWeaponNeedDebris;
  OrderedMap<int32_t, SWeaponSkillStarCfg> m_vectorWeaponSkillStarCfg; // by the skill's level
  int32_t m_nWeaponEntryOpenLv, m_nWeaponRefinedNeedCount;
  OrderedMap<int32_t, int32_t> m_mapWeaponEntry, m_mapRefinedLock; // how many affixes; what locking so many takes
  OrderedMap<int32_t, SRateAndValue> m_mapWeaponEntryRateCfg;
  int32_t m_nWeaponEntryRateProbability;
  OrderedMap<int32_t, int32_t> m_mapWeaponEntryRateProbability;
  OrderedMap<int32_t, SWeaponLevelEnergy> m_mapWeaponLevelEnergyCfg;
};

class SystemCommon : public SystemCommonValues {
public:
  static SystemCommon& Instance();
  SystemCommon();
  void InitData() {}
  void LoadXML(std::string_view text); // once at start-up; from then on nothing changes but SignleSkillVersion
  void List(XmlSettings& a);

  // World
  bool IsCanelAutoMap(uint32_t mapID) const;
  bool IsCanShowDropItemName(uint32_t resID) const;
  SStaminaTaskCfg GetStaminaTaskCfg(int32_t hour) const; // all 0 when the hour lies in no range
  uint16_t AddMoneyTaskCount() const { return m_AddMoneyTaskCount; }
  uint16_t AddMoneyTaskCount1() const { return m_AddMoneyTaskCount1; }
  uint16_t AddStaminaTaskCount() const { return m_AddStaminaTaskCount; }
  uint16_t AddEnergyTaskCount() const { return m_AddEnergyTaskCount; }
  uint16_t SweepNeedItemID() const { return m_Sweep_NeedItemID; }
  uint16_t SweepNeedVIPLevel() const { return m_Sweep_NeedVIPLevel; }
  uint16_t SweepMaxCount() const { return m_usSweepMaxCount; }
  bool IsShowLive() const { return m_bIsShowLive; }
  bool IsShowDisable() const { return m_bIsShowDisable; }
  uint32_t PerfectReliveNeedSilver() const { return m_unPerfectReliveNeedSilver; }
  uint32_t GetArenaNeedEnergy() const { return m_unArenaNeedEnergy; }
  uint32_t GetRefNeedSilver() const { return m_unRefNeedSilver; }
  uint32_t GetBuyNeedSilver() const { return m_unBuyNeedSilver; }

  // Battles
  int32_t GetMaxFightHero(int32_t level) const;      // how many heroes may fight
  int32_t GetFightLevelByIndex(int32_t index) const; // from which level on so many may
  SFightingLV2Cfg GetFightingLV2CfgByQuality(int32_t quality) const;
  int32_t GetFightSpeedUpScore(int32_t mijiId, int32_t jingYanLevel) const;
  std::vector<int32_t> GetFightSpeedUpMijiID() const;

  // Growth. What is not configured is all 0, or so much that nobody has it.
  uint16_t GetResetTianFuItemCount(uint16_t lockCount) const;
  uint16_t GetTianFuLockNeedZiZhi(uint16_t lockCount) const;
  int32_t GetTianFuUnLockMin(int32_t index) const;
  int32_t GetMingGeUnlockLevelByIndex(int32_t index) const;
  SMingGeUnlockSkillCfg GetMingGeUnlockSkillCfgByType(int32_t type) const;
  int32_t GetTianShuOpenLevelByIndex(int32_t index) const;
  STianShuEffCfg GetTianShuEffCfg(uint8_t level) const;

  // Modes
  OrderedMap<int32_t, int32_t> GetAutoHangupVipItemByBagSize(int32_t bagSize) const;
  SClaimkeysCfg GetClaimkeysCfgByVar(int32_t value) const;
  SChallengeBossMonsterCfg GetChallengeBossMonsterCfg(int32_t day) const;

  // Divine weapons; 0 for what is not configured
  int32_t GetWeaponNeedDebris(int32_t quality) const;
  int32_t GetWeaponEntryByQuality(int32_t quality) const;
  SWeaponSkillStarCfg GetWeaponSkillLevelByLv(int32_t lv) const;
  SWeaponSkillStarCfg GetWeaponSkillLevelByStar(uint8_t star) const;
  int32_t GetWeaponEntryRandHp(int32_t value) const; // the quality of an affix value
  int32_t GetWeaponLevelEnergyByLevel(int32_t level) const;
  int32_t GetWeaponLevelNextEnergyByLevel(int32_t level) const; // -1 after the last tier

private:
  // The sections of the file, by topic
  void ListWorld(XmlSettings& a);
  void ListCosts(XmlSettings& a);
  void ListBattles(XmlSettings& a);
  void ListLineUp(XmlSettings& a);
  void ListGrowth(XmlSettings& a);
  void ListShops(XmlSettings& a);
  void ListArena(XmlSettings& a);
  void ListIdleRewards(XmlSettings& a);
  void ListEscort(XmlSettings& a);
  void ListRealm(XmlSettings& a);
  void ListBoss(XmlSettings& a);
  void ListMines(XmlSettings& a);
  void ListWeapons(XmlSettings& a);
};

} // namespace orvane
