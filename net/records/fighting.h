// Layered fight attributes: of a creature of the world, and of a hero of the roster.
#pragma once
#include "engine/core/data_weight.h"
#include "net/wire/wire.h"

namespace orvane {

struct FightingDataLV2 {
  DataWeight::SStoreIntData sDodgeValue, sHitValue, sCounterValue, sCritValue, sCritDefValue;
  DataWeight::SStoreIntData sDodgeRate, sHitRate, sCounterRate, sCritRate, sCritDefRate;
  DataWeight::SStoreIntData sAttSpeed, sCritMul, sAtt, sDef, sHPMax, sMPMax, fDamDeepen, fDamCut;
  DataWeight::SStoreIntData sSuckDamRate, sSuckDamMax, sLearnSkillCon, sAttPer, sDefPer, sHPMaxPer, sMPMaxPer;
  DataWeight::SStoreFloatData sMoveRate;
  Array<DataWeight::Element, 4> sElements; // frost, blaze, thunder, poison
  WIRE(sDodgeValue, sHitValue, sCounterValue, sCritValue, sCritDefValue, sDodgeRate, sHitRate, sCounterRate, sCritRate,
       sCritDefRate, sAttSpeed, sCritMul, sAtt, sDef, sHPMax, sMPMax, fDamDeepen, fDamCut, sSuckDamRate, sSuckDamMax,
       sLearnSkillCon, sAttPer, sDefPer, sHPMaxPer, sMPMaxPer, sMoveRate, sElements)
};
static_assert(WireSize<FightingDataLV2> == 920);

struct FightingHeroDataLV2 {
  DataWeight::SStoreIntData sBiLi, sShenFa, sGenGu, sNeiLi; // strength, agility, constitution, inner force
  DataWeight::SStoreIntData sAttack, sDef, sHPMax, sDamCut, sHit, sDodge, sSpeed, sWard;
  DataWeight::SStoreIntData sRestoreHPPer, sIgnoreDefPer, sDamDeepenPer, sDamCutPer, sWardCutPer;
  DataWeight::SStoreIntData sToxicCutPer, sToxicDeepenPer;
  uint16_t ustDaoMian = 0, ustJianMian = 0, ustGunMian = 0, ustQuanMian = 0; // resists blade, sword, staff, fist
  uint16_t ustDaoShang = 0, ustJianShang = 0, ustQiangShang = 0,
           ustQuanShang = 0; // hurts with blade, sword, spear, fist
  WIRE(sBiLi, sShenFa, sGenGu, sNeiLi, sAttack, sDef, sHPMax, sDamCut, sHit, sDodge, sSpeed, sWard, sRestoreHPPer,
       sIgnoreDefPer, sDamDeepenPer, sDamCutPer, sWardCutPer, sToxicCutPer, sToxicDeepenPer, ustDaoMian, ustJianMian,
       ustGunMian, ustQuanMian, ustDaoShang, ustJianShang, ustQiangShang, ustQuanShang)
};
static_assert(WireSize<FightingHeroDataLV2> == 548);

} // namespace orvane
