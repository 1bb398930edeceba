// One recruited hero and what is attached to it: skills, meridians, fate stones, the heavenly book, pets.
#pragma once
#include "net/records/feature_limits.h"
#include "net/records/fighting.h"
#include "net/records/item.h"

namespace orvane {

// Schools of cultivation.
enum enumTesk_XiuWei {
  eProficient_DaoFa,    // blade
  eProficient_JianShu,  // sword
  eProficient_QiangGun, // spear and staff
  eProficient_QuanJiao, // fist
  eProficient_ChunYin,  // pure yin
  eProficient_ChunYang, // pure yang
  eProficient_QingGong, // lightness
  eProficient_Max
};
enum enumTesk_XiuWei_Group { eProficientGrp_WaiGong = 10, eProficientGrp_NeiGong, eProficientGrp_QingGong };
enum enumTesk_SkillClass {
  eWzSkillClass_None,
  eWzSKillClass_WaiGong, // external
  eWzSkillClass_NeiGong, // internal
  eWzSkillClass_QingGong // lightness
};
enum enumTesk_BaseAttr { enumBase_BiLi, enumBase_ShenFa, enumBase_GenGu, enumBase_NeiLi, enumBase_Max };
enum enumTesk_Equip { eWeaponPart, eArmorPart, eGlovePart, eShoePart, eHiddenPart, eTreasuredPart, eEquipMax };
enum enumTesk_Camp { // sects
  eCamp_None,
  eCamp_Menpai1,
  eCamp_Menpai2,
  eCamp_Menpai3,
  eCamp_Menpai4,
  eCamp_Menpai5,
  eCamp_Menpai6,
  eCamp_Menpai7,
  eCamp_Menpai8,
  eCamp_Menpai9,
  eCamp_Menpai10,
  eCamp_Menpai11,
  eCamp_Menpai12,
  eCamp_Menpai13,
  eCamp_Menpai14,
  eCamp_Menpai15,
  eCamp_Menpai16,
  eCamp_Max
};
enum enumTesk_HealthStatus {
  eHealthStatus_Status1,
  eHealthStatus_Status2,
  eHealthStatus_Status3,
  eHealthStatus_Status4,
  eHealthStatus_Status5,
  eHealthStatus_Max
};
enum eHeroState { eHS_Normal, eHS_Fight, eHS_Experience };

struct TESKHeroSkillData {
  uint16_t ustSkillID = 0, ustSkillLevel = 0;
  uint16_t ustBreach = 0, ustAdvanced = 0; // breakthroughs, and steps since the last one
  WIRE(ustSkillID, ustSkillLevel, ustBreach, ustAdvanced)

  uint16_t Breach() const { return ustBreach; }
  uint16_t Advanced() const { return ustAdvanced; }
  uint16_t JianYanLevel() const { return static_cast<uint16_t>(ustSkillLevel - 1); }
  bool IsNull() const { return ustSkillID == 0; }
  bool IsBreachMax() const { return ustBreach >= eCI_SkillBreachMax; }
  bool IsAdvancedMax() const { return ustAdvanced >= eCI_SkillAdvancedMax; }
  int NowBaseLevel() const { return (ustBreach - 1) * eCI_SkillAdvancedMax + ustAdvanced; }
};
static_assert(WireSize<TESKHeroSkillData> == 8);

struct TESKCharJingMai {
  uint16_t nCeng = 0, nXueWei = 0; // the layer and the point reached
  WIRE(nCeng, nXueWei)
};
static_assert(WireSize<TESKCharJingMai> == 4);

struct SHeroMingGe {
  uint16_t ustMingGeID = 0, ustLevel = 0;
  int64_t n64Exp = 0;
  WIRE(ustMingGeID, ustLevel, n64Exp)

  bool IsNull() const { return ustMingGeID == 0; }
};
static_assert(WireSize<SHeroMingGe> == 12);

struct STianShuData {
  uint8_t byLevel = 0;
  Utf8<33> szName;
  uint16_t ustAtt = 0, ustDef = 0, ustHp = 0;
  Array<uint8_t, eCI_Hero_TianShu_SkillCount> bySkillID, byReserveID;
  WIRE(byLevel, szName, ustAtt, ustDef, ustHp, bySkillID, byReserveID)
};
static_assert(WireSize<STianShuData> == 48);

struct TESKHeroInfo {
  bool bMain = false; // the player's own hero
  uint16_t ustHeroCsvID = 0;
  int64_t nOnlyHeroID = 0; // below 1 in an empty place
  uint32_t nFight = 0;
  uint16_t nLevel = 0, nQuality = 0;
  int64_t nExp = 0;
  uint16_t ustCamp = 0, ustHealthState = 0;
  uint8_t bBattle = 0; // eHeroState
  uint16_t ustAssignPoint = 0, ustAssignPointToal = 0;
  Array<uint16_t, eProficient_Max> ustKungFuRepair;
  Array<uint16_t, enumBase_Max> ustBaseAttrAddPoint;
  Array<SCharItem, eEquipMax> vEquip;
  Array<TESKHeroSkillData, eCI_SkillCountMax> vCharSkill;
  Array<TESKCharJingMai, eCI_JingMai_Max> vJingMai;
  FightingHeroDataLV2 m_FightLV2;
  Array<uint16_t, eProficient_Max> ustTmpKungFuRepair;
  uint16_t ustZiZhi = 0;
  Array<uint8_t, eWZ_TianFu_Max> ubyTianFu;
  Array<uint16_t, 3> ustJifaMijiID;
  uint16_t ustBreachMiJiID = 0;  // the manual whose breakthrough is under way
  int64_t lnBreachStartTime = 0; // and since when, in seconds of the server
  Array<SHeroMingGe, eWZ_MingGeMax> sMingGe;
  STianShuData sTianShu;
  WIRE(bMain, ustHeroCsvID, nOnlyHeroID, nFight, nLevel, nQuality, nExp, ustCamp, ustHealthState, bBattle,
       ustAssignPoint, ustAssignPointToal, ustKungFuRepair, ustBaseAttrAddPoint, vEquip, vCharSkill, vJingMai,
       m_FightLV2, ustTmpKungFuRepair, ustZiZhi, ubyTianFu, ustJifaMijiID, ustBreachMiJiID, lnBreachStartTime, sMingGe,
       sTianShu)

  // Cultivation, lasting and temporary together: of one school (at most 1500), of all, of a school or group of schools,
  // and the best that a class of skills can draw on.
  uint16_t GetKungFunRepairAll(int school) const;
  uint16_t SumXiuWeiValue() const;
  uint16_t GetXiuWeiVar(int type) const;
  uint16_t GetSkillClassMaxXiuwei(int skillClass) const;
  uint16_t GetSkillClassMaxXiuwei() const;

  static bool IsVaildSkillSlot(int slot) { return slot >= 0 && slot < eCI_SkillCountMax; }
  uint16_t GetBaseAtt(int type) const;
  int GetTianFuCount() const;
};
static_assert(WireSize<TESKHeroInfo> == 1574);

// How often a hero has taken each elixir. Operations on an item that is none do nothing and answer -1.
struct TESKHeroItemUseInfo {
  Array<uint16_t, eWZ_ItemUseInfo_Max> lustUseCount;
  WIRE(lustUseCount)

  static bool IsValidDanYaoItemID(int id) { return id >= eWZ_DanYaoItemID_StartID && id < eWZ_DanYaoItemID_EndID; }
  static int GetDanYaoIdx(int id) { return IsValidDanYaoItemID(id) ? id - eWZ_DanYaoItemID_StartID : -1; }
  static int GetDaoYaoItemIDByIdx(int index);
  int GetDanYaoUseCount(int id) const;
  void IncrementDanYaoUseCount(int id);
  void FlushDanYaoUseCount(int id);
  void FlushAll() { *this = {}; }
};
static_assert(WireSize<TESKHeroItemUseInfo> == 600);

// The values that an arena hero fights with.
struct TESK_HeroOtherData {
  int32_t sAttack = 0, sDef = 0, sHPMax = 0, sDamCut = 0, sHit = 0, sDodge = 0, sSpeed = 0, sWard = 0;
  int32_t nBili = 0, nShenFa = 0, nGenGu = 0, nNeiLi = 0;
  WIRE(sAttack, sDef, sHPMax, sDamCut, sHit, sDodge, sSpeed, sWard, nBili, nShenFa, nGenGu, nNeiLi)
};
static_assert(WireSize<TESK_HeroOtherData> == 48);

struct STesk_AttributePetData {
  uint8_t byAttPetCsvID = 0, byQuality = 0;
  int16_t stLevel = 0, stGradeLevel = 0;
  int64_t n64NowLevelExp = 0;
  int64_t n64MasterHeroOnlyID = 0; // who wears it
  int64_t n64APetOnlyID = 0;
  WIRE(byAttPetCsvID, byQuality, stLevel, stGradeLevel, n64NowLevelExp, n64MasterHeroOnlyID, n64APetOnlyID)

  bool Null() const { return n64APetOnlyID == 0 || byAttPetCsvID == 0; }
};
static_assert(WireSize<STesk_AttributePetData> == 30);

// All pets of the player, as the client keeps them.
struct STesk_AllAPetData {
  int64_t n64NowShow_APetOnlyID = 0; // the one that walks beside the player
  Array<STesk_AttributePetData, 100> apetData;
  WIRE(n64NowShow_APetOnlyID, apetData)
};

struct SHeroTeamElement {
  int64_t nOnlyId = 0;
  uint16_t nItemID = 0;
  uint8_t ucCallType = 0;
  WIRE(nOnlyId, nItemID, ucCallType)

  bool operator==(const SHeroTeamElement&) const = default;
  struct Hash {
    size_t operator()(const SHeroTeamElement& hero) const {
      return std::hash<int64_t>()(hero.nOnlyId) ^ std::hash<uint16_t>()(hero.nItemID) ^
             std::hash<uint8_t>()(hero.ucCallType);
    }
  };
};
static_assert(WireSize<SHeroTeamElement> == 11);

// The team of an opponent in the arena or of an escort.
struct TESK_HeroData_PVP {
  Array<TESKHeroInfo, eCI_Battle_Max> HeroInfo;
  Array<TESK_HeroOtherData, eCI_Battle_Max> ItemInfo;
  Array<STesk_AttributePetData, eCI_Battle_Max> PetInfo;
  uint8_t byWeaponID = 0;
  uint16_t ustWeaponLevel = 0;
  uint8_t byWeaponStar = 0;
  WIRE(HeroInfo, ItemInfo, PetInfo, byWeaponID, ustWeaponLevel, byWeaponStar)
};
static_assert(WireSize<TESK_HeroData_PVP> == 8264);

// A stack of fate stones. Their ids have only one byte here.
struct MingGeBagItem {
  uint8_t ustMingGeID = 0;
  int32_t nCount = 0;
  WIRE(ustMingGeID, nCount)

  bool IsNull() const { return ustMingGeID == 0 || nCount < 1; }
};
static_assert(WireSize<MingGeBagItem> == 5);

struct SMingGeBag {
  Array<MingGeBagItem, eWZ_MingGeBagMax> sMingGeBag;
  WIRE(sMingGeBag)
};
static_assert(WireSize<SMingGeBag> == 320);

} // namespace orvane
