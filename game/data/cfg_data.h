// The global parameters of "common.xml": prices, limits, items and small tables that belong to no other file.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/data/batch_delete.h"
#include "game/data/date_time.h"

#include <array>
#include <string>
#include <vector>

namespace orvane {

class XmlSettings;

struct SSkillLingWuInfo {
  int32_t nIndex = 0, nExp = 0, nCount = 0; // of a hero's quality
};

struct SSkillLingWuNeedExp {
  int32_t nIndex = 0, nExp = 0; // of a comprehension step
};

struct CXunbao_DigCfg {
  uint16_t ustYuanBao = 0, ustYinLiang = 0; // silver and money
};

// A tab of the tower's list: the floors that it shows.
struct BabelTowerPageCfg {
  int32_t PageNum = 0, Begin_Id = 0, End_Id = 0;
};

enum enumZv_WeaponType : uint16_t {
  eZvWeapon_None,
  eZvWeapon_QuanTao,
  eZvWeapon_Dao,
  eZvWeapon_Jian,
  eZvWeapon_Gun,
  eZvWeapon_max,
};

// Values start cleared; defaults other than that stand in the lists of cfg_data_*.cpp.
struct Cfg_DataValues {
  // --- World, maps and movement ---
  int32_t m_nRoleSjEffectID, m_nRoleRollEffectID;
  int32_t m_nBigMapColumn, m_nBigMapBgCount; // of the tiles behind the fight screen's map
  uint8_t m_nChrono_Offset;
  int32_t m_nChrono_Step; // seconds of a double-hour; may be 0
  float m_fRoleMoveSpeed; // of the hero, who changes it
  bool m_bUseServerSpeedValue;
  float SmallMapIconScale, BigMapIconScale, BigMiniMapScale, SmallMiniMapScale; // of the big map's window
  float Normal_SmallMapIconScale, Normal_BigMapIconScale, Normal_BigMiniMapScale, Normal_SmallMiniMapScale;
  float CommonCheckRange, NPCCommonCheckRange; // how near counts as arrived
  // While this quest is in state 1, talking to this NPC tells the server this value. No quest, no message.
  int16_t m_stEventMonitor_GuideVar1, m_stEventMonitor_GuideNpcId1, m_stEventMonitor_GuideSysVar1;
  bool IDCardCheckFromServer, IDCardCheckFromServer_CheckName;
  BatchDel_ZhuZao m_BatchDel_ZhuZao; // the player's own settings start from these
  BatchDel_DanYao m_BatchDel_DanYao;
  BatchDel_CommonQuality m_BatchDel_CommonQuality;

  // --- Heroes, by their quality unless said otherwise ---
  OrderedMap<int32_t, int32_t> m_mapHeroPrestige, m_mapHeroUpPower, m_mapHeroChongmai, m_mapSkillTuPo;
  OrderedMap<int32_t, int32_t> m_mapForge;
  OrderedMap<int32_t, int32_t> m_dictUnlock_Blueprint_Equip, m_dictUnlock_Blueprint_Elixir; // rank to main-hero level
  std::vector<uint16_t> m_lstProfile_UseItem_Exp, m_lstProfile_UseItem_Health, m_lstPractice_UseItem; // items
  int32_t m_nPractice_Time, m_nPractice_MaxNum, m_nPractice_ExpFactor, m_nPractice_CostItemNum;
  int32_t m_nPractice_Beginner_Time, m_nPractice_Beginner_TaskID, m_nPractice_Beginner_TaskState;
  OrderedMap<uint16_t, uint16_t> m_dictHeroHealthStatus;      // state to the health that it begins at
  OrderedMap<uint16_t, uint16_t> m_dictHeroHealthCoefficient; // state to the percentage of the attributes that is left
  bool HeroLevel_MainHeroUseElixirExp, HeroLevel_MainHeroUsepractice;
  int32_t HeroLevel_Difference_Value;                        // so far above the main hero, others learn nothing
  OrderedMap<uint16_t, int32_t> _mDictHeroResIdByProfession; // camp to model
  OrderedMap<uint16_t, uint16_t> _mDictHeroWeaponTypeByProfession;
  bool m_bDissolve_Hero_Client_Check, m_bDissolve_Hero_Check_Break_Skill;
  OrderedMap<uint16_t, std::string> m_dcHeroIconEffect;
  OrderedMap<int32_t, float> m_mapTesk_Equip_AdddAttri_JingLiangCfg; // refinement bonus of equipment

  // --- Martial arts and manuals ---
  OrderedMap<int32_t, SSkillLingWuInfo> m_mapSkillLingWuInfo;
  OrderedMap<int32_t, SSkillLingWuNeedExp> m_mapSkillLingWuNeedExp;
  int32_t m_nLingWumax;
  uint16_t m_ustTesk_Wuxue_ForgetFee_Itemid;
  uint32_t m_unTesk_Wuxue_ForgetFee_Value;
  OrderedMap<uint16_t, uint16_t> m_mapTesk_Wuxue_UnlockSlots; // cultivation to open slots
  bool Tesk_Wuxue_MijiUnlockShare;                            // unless the server has said
  uint16_t MaxCanUnlockSlots = 9;                             // that are shown; the file can only raise it
  OrderedMap<uint16_t, std::string> m_dcMijiJingYanLevelEffect;
  OrderedMap<uint16_t, float> m_dcWuxue_XiuweiAddArrt;
  OrderedMap<int32_t, int32_t> m_mapBreach_UseItemList, m_mapUseItemTips_StrIDList; // item to client text
  uint16_t m_nBreachTisItemID;

  // --- Shops, draws, sign-in, gifts. A price that is not listed is that of the last time ---
  int32_t m_nAdsTaskID, m_nAdsRewardCnt, m_nAdsMaxCount, m_nAdsAddItemID, m_nAdsAddItemCnt;
  std::vector<int32_t> m_lstAdsTaskID;
  uint16_t m_ustTesk_XunBao_ResetYuanBao;
  OrderedMap<uint8_t, CXunbao_DigCfg> m_mapTesk_XunBao_DigCfg;
  uint32_t m_unTesk_MonthlyCalendarSign; // silver for a day made up
  uint16_t m_usTesk_MonthlyCalendarSign_IsClaimCharVar;
  std::array<int32_t, 10> m_arrnFirstCharge_ItemID, m_arrnFirstCharge_Count;
  OrderedMap<int32_t, uint16_t> m_mapFirstCharge_Miji, m_mapFirstCharge_GiveHero; // by camp
  uint32_t m_uiLotteryResetItemsPrice, m_uiLotteryResetSpanTime;
  OrderedMap<int32_t, uint32_t> m_dictLotteryItemPrice, m_dictLotteryItemRepeatPrice; // by the number of draws
  OrderedMap<int32_t, uint32_t> m_dictLotteryItemTicket, m_dictLotteryItemRepeatTicket;
  OrderedMap<int32_t, int32_t> m_mapLotteryGuarantee;
  TimeSpan m_hrRecruitHeroResetCoolDownDaily;
  OrderedMap<int32_t, uint32_t> m_mapRecruitShopResetCoolDown, m_dictRecruitHeroResetPrice;
  uint32_t m_uiRecruitShopCoolDownMax, m_uiRecruitHeroResetPriceMax;
  uint16_t m_ustRecruitHeroAlertHeroQuality_Reset; // from this quality on, a refresh asks first
  bool m_bRecruitHeroShowPrice_Reset;
  OrderedMap<int32_t, int32_t> m_mapRandomShopTypeItemCount;
  TimeSpan m_hrRandomShopResetCoolDownDaily;
  OrderedMap<int32_t, uint32_t> m_mapRandomShopResetCoolDown, m_mapRandomShopResetPrice;
  uint32_t m_uiRandomShopCoolDownMax, m_uiRandomShopResetPriceMax;
  uint16_t m_ustRandomShopAlertItemQuality_Reset;
  std::vector<uint16_t> m_listRanRandomShopAlertItemType_Reset; // empty for every type
  bool m_bRandomShopShowPrice_Reset;

  // --- Game modes and the tower. A task id names a variable of the hero ---
  int32_t m_nSpeedFightTaskID, m_nSpeedFightTime;
  int32_t m_nBossFightTaskID, m_nBossFightBuyTaskID, m_nBossFightFreeCnt, m_nBossFightBuyNeedSilver;
  int32_t m_nBossSweepNeedItemID, m_nBossFightNeedItemID;
  int32_t m_nWineHouseBuyMoneyTaskID, m_nWineHouseBuySilverTaskID;
  OrderedMap<int32_t, int32_t> m_mapPVPWin, m_mapPVPFail;
  int32_t m_nNeedSilver, m_nEachAddSilver; // of a treasure reset, and of each further one
  float m_fRandEventRate;
  int32_t m_nRandEventTime, m_nRandEventOpenMapID;
  int32_t m_nChallengeTime, m_nChallengeCount, m_nClearCDSilver;
  int32_t m_nTaskTime, m_nRestoreTime;
  int32_t m_nPaTaSaoDang_Min, m_nPaTaSaoDang_TaskID;
  uint16_t m_ustBabelTower_MaxFloor, m_ustBabelTower_MinLevel, m_ustBabelTower_MaxUIEffectLevel;
  uint32_t m_uiBabelTower_RetainRewardPrice;
  int16_t m_stRetainReward_Ads_FirstSkipAds_CharVarID; // below 1 while the first keep is free
  uint32_t m_uiBabelTower_Escape_Item_Prob, m_uiBabelTower_Escape_Item_SilverPrice;
  uint16_t m_ustBabelTower_Escape_Need_ItemId, m_ustBabelTower_Escape_Need_ItemNum;
  OrderedMap<int32_t, uint32_t> m_mapBabelTowerEntryPrice, m_mapBabelTowerResetCoolDown;
  uint32_t m_uiBabelTowerEntryPriceMax = 200, m_uiBabelTowerCoolDownMax = 86400;
  TimeSpan m_hrBabelTowerResetCoolDownDaily;
  std::vector<BabelTowerPageCfg> m_lstBabelTowerCfgs;
};

class Cfg_Data : public Cfg_DataValues {
public:
  static Cfg_Data& Instance();
  Cfg_Data();
  void LoadXML(std::string_view text); // once at start-up
  void List(XmlSettings& a);
  static constexpr bool c_listsNeedEntries = true;

  // Heroes; 0 or an empty text for what is not configured
  int32_t GetHeroPrestigebyQuality(int32_t quality) const;
  int32_t GetHeroUpPowerbyQuality(int32_t quality) const;
  int32_t GetHeroChongmaibyQuality(int32_t quality) const;
  int32_t GetSkillTuPobyQuality(int32_t quality) const;
  int32_t GetHeroPracticeTime() const; // seconds; short ones for the beginner
  uint16_t GetHealthStatus(uint16_t health) const;
  float GetHeroHealthCoefficient(uint16_t health) const; // what is left of the attributes, never below a quarter
  int32_t GetHeroResIdByProfession(uint16_t camp) const;
  uint16_t GetHeroWeaponTypeByProfession(uint16_t camp) const;
  std::string GetHeroIconEffectResname(uint16_t quality) const;
  float GeTesk_Equip_AdddAttri_JingLiangCfgByIndex(int32_t qualityLevel) const; // 1 when it is not configured

  // Martial arts and manuals
  SSkillLingWuInfo GetSkillLingWuInfobyQuality(int32_t quality) const;
  SSkillLingWuNeedExp GetSkillLingWuNeedExpbyQuality(int32_t step) const; // of the step after this one
  uint16_t GetTeskWuxueUnlockSlots(uint16_t cultivation) const;
  uint16_t GetTeskWuxueUnlockSlotsNeedXiuWei(uint16_t slot) const;
  std::string GetMijiJingYanEffectResname(uint16_t level) const;
  float GetWuxue_XiuweiAddArrtValue(uint16_t index) const;
  int32_t GetBreachStringClientID(int32_t itemId) const;
  int32_t GetBreachUseItemTipsID(int32_t itemId) const;

  // Shops and gifts
  int32_t GetAdsTaskID(int32_t type) const; // types count from 1
  uint32_t GetLotteryPrice(uint16_t count, bool repeat) const;
  uint32_t GetLotteryTicket(uint16_t count, bool repeat) const;
  const CXunbao_DigCfg* GetTeskXunBaoDigCfg(uint16_t digNumber) const; // null for one below the first that is listed

  // Game modes. Rewards of the ranking challenge are "1*100|2*200": false for what does not read, or comes twice.
  bool PVPWinData(std::string_view text);
  bool PVPFailData(std::string_view text);
  const BabelTowerPageCfg* GetBabelTowerCfg(int32_t pageNum) const;

private:
  // The sections of the file, by topic
  void ListWorld(XmlSettings& a);
  void ListBatchDelete(XmlSettings& a);
  void ListHeroes(XmlSettings& a);
  void ListPractice(XmlSettings& a);
  void ListSkills(XmlSettings& a);
  void ListWuxue(XmlSettings& a);
  void ListGifts(XmlSettings& a);
  void ListLottery(XmlSettings& a);
  void ListFirstCharge(XmlSettings& a);
  void ListShops(XmlSettings& a);
  void ListModes(XmlSettings& a);
  void ListTower(XmlSettings& a);
};

} // namespace orvane
