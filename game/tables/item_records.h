// The records of the item file: items, skills, statuses, manuals and materials. Each begins with the same members; what
// follows depends on its type.
#pragma once
#include "game/tables/shared_records.h"

#include <string>
#include <string_view>

namespace orvane {

enum enumItemType : uint8_t {
  ITEMTYPE_RESTORE,
  ITEMTYPE_WEAPON,
  ITEMTYPE_ARMOUR,
  ITEMTYPE_SKILL,
  ITEMTYPE_OTHER,
  ITEMTYPE_STONE,
  ITEMTYPE_STATUS,
  ITEMTYPE_ACTION,
  ITEMTYPE_REEL,
  ITEMTYPE_MATERIAL,
  ITEMTYPE_MEDAL,
  ITEMTYPE_TASK,
  ITEMTYPE_TOOL,
  ITEMTYPE_GEM,
  ITEMTYPE_CREATEITEMRULE,
  ITEMTYPE_CARD,
  ITEMTYPE_CRYSTAL,
  ITEMTYPE_PURSUETOOL,
  ITEMTYPE_FRIENDTOOL,
  ITEMTYPE_SUMMONTOOL,
  ITEMTYPE_PET,
  ITEMTYPE_DROME,
  ITEMTYPE_MAX
};

enum class emDanYaoShowType : int32_t { // what an elixir is good for
  eType_None,
  eType_Exp,
  eType_Health,
  eType_BaseAtt,
  eType_XiuWeiSkill,
  eType_Justice,
  eType_FightAtt,
  eType_Energy,
  eTypeDanYao_ZiZhi,
  eType_Relation,
  eType_TuPo,
  eTypeDanYao_YaBiao,
  eType_Max
};

enum eMaterial_Tesk {
  eMaterial_Tesk_None,
  eMaterial_Tesk_ZhuaBeiTuZhi,    // blueprint
  eMaterial_Tesk_DanYaoPeiFang,   // recipe
  eMaterial_Tesk_ZhuZaoCaiLiao,   // for smithing
  eMaterial_Tesk_JingLianCaiLiao, // for refining
  eMaterial_Tesk_LianYaoCaiLiao,  // for alchemy
  eMaterial_Tesk_Max
};

// The names of members are also the columns in which a readable table gives them.
#define ITEM_FIELDS(...)                                                                                               \
  WIRE(__VA_ARGS__)                                                                                                    \
  static constexpr std::string_view c_fields = #__VA_ARGS__;

// A text that lies elsewhere in the file. It is looked up while its record is read.
struct ItemText : std::string {
  using std::string::string;
  using std::string::operator=;
  uint32_t address = 0;
  uint16_t length = 0;
  WIRE(address, length)
  void ParseData();

  static inline std::string_view s_texts; // of the file that is being read
  static inline bool s_isOutside = false; // one has pointed out of it
};

struct CItemEquip;
struct CItemSkill;
struct CItemStatus;
struct CItemReel;
struct CCreateMaterial;

struct CItemCommon {
  uint16_t ustItemID = 0xFFFF;
  ItemText strItemName, strItemDesc;
  uint32_t dwCost = 0;
  int16_t stLevelReq = 0;
  uint16_t ustLevel = 0; // its quality
  uint8_t ucItemType = ITEMTYPE_MAX;
  ItemText strIconInItemBag;
  uint8_t bIsCanSellShop = 0, bPickUseitem = 0, nPackType = 0;
  Array<int16_t, 5> shUseGetSkill; // of a pet: its table id comes first
  uint32_t dwRandomMoney = 0, dwRandomSliver = 0;
  uint8_t ucRedType = 0, bExclusive2 = 0;             // 1: several share a slot
  int32_t nAddResult_Type = 0;                        // emDanYaoShowType
  int32_t nAddResult_VarType = 0, nAddResult_Var = 0; // the type says whether the value is a percentage
  int32_t nLimitUseCount = 0;                         // by one hero
  ITEM_FIELDS(ustItemID, strItemName, strItemDesc, dwCost, stLevelReq, ustLevel, ucItemType, strIconInItemBag,
              bIsCanSellShop, bPickUseitem, nPackType, shUseGetSkill, dwRandomMoney, dwRandomSliver, ucRedType,
              bExclusive2, nAddResult_Type, nAddResult_VarType, nAddResult_Var, nLimitUseCount)

  bool IsRestore() const { return ucItemType == ITEMTYPE_RESTORE; }
  bool IsWeapon() const { return ucItemType == ITEMTYPE_WEAPON; }
  bool IsArmour() const { return ucItemType == ITEMTYPE_ARMOUR; }
  bool IsEquip() const { return IsWeapon() || IsArmour(); }
  bool IsSkill() const { return ucItemType == ITEMTYPE_SKILL; }
  bool IsOther() const { return ucItemType == ITEMTYPE_OTHER; }
  bool IsReel() const { return ucItemType == ITEMTYPE_REEL; }
  bool IsMaterial() const { return ucItemType == ITEMTYPE_MATERIAL; }
  bool IsTask() const { return ucItemType == ITEMTYPE_TASK; }
  bool IsPet() const { return ucItemType == ITEMTYPE_PET; }
  bool IsExclusive() const { return bExclusive2 == 0; } // every unit takes a slot of its own

  // The whole record, or null when it is of another type.
  const CItemEquip* Equip() const;
  const CItemSkill* Skill() const;
  const CItemReel* Reel() const;
  const CCreateMaterial* Material() const;
};
static_assert(WireSize<CItemCommon> == 68);

// An attribute that a piece of equipment gives, and how refining raises it.
struct SAddAttributeStep {
  int16_t stAttrIndex = 0, stBaseValue = 0;
  int16_t stJingLian1Value = 0, stJingLian2Value = 0, stJingLian3Value = 0, stJingLian4Value = 0; // by ten levels
  Array<uint16_t, 40> aryAddAttrValue;                                                            // by level
  WIRE(stAttrIndex, stBaseValue, stJingLian1Value, stJingLian2Value, stJingLian3Value, stJingLian4Value,
       aryAddAttrValue)

  uint16_t GetJingLianAddValueByLevel(int level) const { return aryAddAttrValue.Get(level - 1); }
};
static_assert(WireSize<SAddAttributeStep> == 92);

struct SAffixTypeGroup {
  Array<int32_t, 10> sAffixType;
  WIRE(sAffixType)
};

// What smelting a piece with so many affixes gives back.
struct SAffixReBItem {
  int16_t stAffixCount = 0;
  uint16_t stItemID = 0;
  int16_t stItemCount = 0;
  WIRE(stAffixCount, stItemID, stItemCount)
};

struct SAttributeData {
  int16_t stIndex = 0, fVar = 0; // the base attribute, and the least that is needed
  WIRE(stIndex, fVar)
};

struct CItemEquip : CItemCommon {
  uint16_t ustCanEquipPart = 0;
  int16_t stEquipClass = 0;                // of weapons: fist, blade, sword, staff
  Array<uint8_t, 17> abEquipProfessionReq; // by sect: who may wear it
  int16_t sPartCount = 0;
  uint16_t sSuitID = 0xFFFF, ustIntensifyIndex = 0;
  uint8_t bRandInitHole = 0, ucMinRandInitHole = 0, ucMaxRandInitHole = 0, bInitHoleCanEnchase = 0;
  uint8_t ucMaxHole = 0, ucMaxAddHole = 0;
  uint8_t ucAddAttriCalcType = 0; // how refining counts: 1 by ten levels, 2 by level
  Array<SAddAttributeStep, 5> sAddAttrValue;
  int64_t nNeedExp = 0, nAddPower = 0;
  Array<SAffixTypeGroup, 7> sAffixTypeGroups;
  Array<int32_t, 6> sAffixNumPercent;
  uint32_t uiAffixNumPercentTotal = 0;
  Array<SAffixReBItem, 6> sAffixReBItem;
  uint16_t ustNeedWearLevel = 0;
  Array<SAttributeData, 4> sNeedWearPro;
  uint16_t ustQuality_Min = 0, ustQuality_Max = 0;
  ITEM_FIELDS(Base<CItemCommon>{*this}, ustCanEquipPart, stEquipClass, abEquipProfessionReq, sPartCount, sSuitID,
              ustIntensifyIndex, bRandInitHole, ucMinRandInitHole, ucMaxRandInitHole, bInitHoleCanEnchase, ucMaxHole,
              ucMaxAddHole, ucAddAttriCalcType, sAddAttrValue, nNeedExp, nAddPower, sAffixTypeGroups, sAffixNumPercent,
              uiAffixNumPercentTotal, sAffixReBItem, ustNeedWearLevel, sNeedWearPro, ustQuality_Min, ustQuality_Max)

  // Sects that have no place in the list may not wear it.
  bool IsFor(int sect) const { return abEquipProfessionReq.Get(sect) != 0; }
};
static_assert(WireSize<CItemEquip> == 944);

struct SSkill_HeroHarm {
  int32_t nHarm = 0, nBiLi = 0, nShenFa = 0, nGenGu = 0, nNeiLi = 0;
  WIRE(nHarm, nBiLi, nShenFa, nGenGu, nNeiLi)
};

struct SSkill_Coefficient {
  float nCoefficient1 = 0, nCoefficient2 = 0, nCoefficient3 = 0, nCoefficient4 = 0;
  WIRE(nCoefficient1, nCoefficient2, nCoefficient3, nCoefficient4)
};

struct CItemSkill : CItemCommon {
  ItemText strSkillName;
  uint16_t ustPrepTime = 0, ustSkillMaxLvl = 0;
  ItemText strSkillEffect;              // the number of an effect
  Array<int16_t, 5> ustAddAttrIndex;    // the attributes that it raises,
  Array<int32_t, 5> nAddAttrValue;      // by how much,
  Array<int32_t, 5> nAddAttrValue_Grow; // and what each level adds
  Array<SSkillAddStatus, 10> ustMeAddStatusID, ustDstAddStatusID;
  Array<uint16_t, 5> ustClearStatus;
  int16_t stSkillType = 0, shMaxTargetNum = 1;
  Array<int8_t, 10> cLearnProfessionReq;
  Array<int16_t, 5> stSkillNeed;
  int16_t stWeaponNeed = 0, stNeedType = 0, shPassiveSkillTarget = 0;
  int16_t stSkillQuality = 0, stSkillClass = 0;
  float fQualityMod = 0;
  Array<SSkillGrowValue, 5> sSkillGrowValue;
  Array<SSkillGrowValue, 3> sTuPoAttr;
  float fPowerMod = 0;
  ItemText strSkillColor;
  uint16_t ustNeedCamp = 0;
  Array<SSkillGrowValue, 4> sNeedPro;    // what learning it needs: base attributes
  Array<SSkillGrowValue, 1> sNeedRepair; // and cultivation
  uint16_t ustHurtType = 0;
  SSkill_HeroHarm sHeroHarm;
  int32_t nMonsterHarm = 0;
  int32_t nMijiId = 0; // the manual that teaches it
  int32_t nMijiJieShu = 0;
  Array<SSkill_Coefficient, 5> sAttr_xs;
  SSkill_Coefficient sHeroHarm_xs, sMonsterHarm_xs;
  ITEM_FIELDS(Base<CItemCommon>{*this}, strSkillName, ustPrepTime, ustSkillMaxLvl, strSkillEffect, ustAddAttrIndex,
              nAddAttrValue, nAddAttrValue_Grow, ustMeAddStatusID, ustDstAddStatusID, ustClearStatus, stSkillType,
              shMaxTargetNum, cLearnProfessionReq, stSkillNeed, stWeaponNeed, stNeedType, shPassiveSkillTarget,
              stSkillQuality, stSkillClass, fQualityMod, sSkillGrowValue, sTuPoAttr, fPowerMod, strSkillColor,
              ustNeedCamp, sNeedPro, sNeedRepair, ustHurtType, sHeroHarm, nMonsterHarm, nMijiId, nMijiJieShu, sAttr_xs,
              sHeroHarm_xs, sMonsterHarm_xs)

  int GetSkillEffect() const; // 0 when the text is no number
  int GetGrowValueSum() const;
};
static_assert(WireSize<CItemSkill> == 632);

// One level of a status.
struct CItemStatus : CItemCommon {
  bool bAvail = false;
  int32_t nStatusHitRate = 0, iDurationTime = 0;
  int16_t stActualTime = 0;
  int32_t iBalanceDelayTime = 0;
  int16_t stType = 0, stPriority = 0;
  bool bIsCanCong = false; // may be there more than once
  int32_t nSuperpositionCount = 0;
  bool bNotAttack = false, bNotChant = false, bIsClearDamgeStatus = false;
  float fAddExpMul = 0, fAddSkillExpMul = 0;
  bool bIsClearByDead = false;
  int32_t nRestoreType = 0;
  bool bFolowSkillLv = false;
  int32_t nXiXue = 0, nToxicDeepenPer = 0, nZhongDu = 0, nLiuXue = 0; // life steal, poison, bleeding
  bool bHunLuan = false;
  int32_t nHuiFu = 0, nJianMian = 0; // recovery
  bool bMianKong = false, bBiZhong = false, bBiPo = false;
  Array<int32_t, 10> nChangeAttrIndex, nChangeAttrValue, nChangeAttrPerIndex, nChangeAttrPerValue;
  ITEM_FIELDS(Base<CItemCommon>{*this}, bAvail, nStatusHitRate, iDurationTime, stActualTime, iBalanceDelayTime, stType,
              stPriority, bIsCanCong, nSuperpositionCount, bNotAttack, bNotChant, bIsClearDamgeStatus, fAddExpMul,
              fAddSkillExpMul, bIsClearByDead, nRestoreType, bFolowSkillLv, nXiXue, nToxicDeepenPer, nZhongDu, nLiuXue,
              bHunLuan, nHuiFu, nJianMian, bMianKong, bBiZhong, bBiPo, nChangeAttrIndex, nChangeAttrValue,
              nChangeAttrPerIndex, nChangeAttrPerValue)

  bool IsNeedRet() const { return nRestoreType > 0; }
};
static_assert(WireSize<CItemStatus> == 297);

// A manual.
struct CItemReel : CItemCommon {
  uint16_t ustAddStoneID = 0;
  uint16_t ustAddSkillID = 0; // what it teaches
  Array<uint8_t, 10> abEquipProfessionReq;
  ITEM_FIELDS(Base<CItemCommon>{*this}, ustAddStoneID, ustAddSkillID, abEquipProfessionReq)
};
static_assert(WireSize<CItemReel> == 82);

struct CCreateMaterial : CItemCommon {
  uint16_t ustMItemID = 0, ustCount = 0;
  float fBulkMax = 0, fBulkMin = 0, fRigidityMax = 0, fRigidityMin = 0, fIntensityMax = 0, fIntensityMin = 0;
  float fToughnessMax = 0, fToughnessMin = 0, fDensityMax = 0, fDensityMin = 0;
  int16_t stMaterialType = eMaterial_Tesk_None, stRepairValue = 0;
  float fAddIntensifyRate = 0;
  int16_t stRestoreChildType = 0, stMaterialLevel = 0;
  ITEM_FIELDS(Base<CItemCommon>{*this}, ustMItemID, ustCount, fBulkMax, fBulkMin, fRigidityMax, fRigidityMin,
              fIntensityMax, fIntensityMin, fToughnessMax, fToughnessMin, fDensityMax, fDensityMin, stMaterialType,
              stRepairValue, fAddIntensifyRate, stRestoreChildType, stMaterialLevel)
};
static_assert(WireSize<CCreateMaterial> == 124);

} // namespace orvane
