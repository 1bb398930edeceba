// What attributes are worth in fighting power, and what a piece of equipment gives at its level of refinement.
#pragma once
#include <cstdint>
#include <map>

namespace orvane {

struct SCharItem;

enum enumTesk_FightingLV2 : int32_t {
  eFightingLV2_None,
  eFightingLV2_sAttack,
  eFightingLV2_sDef,
  eFightingLV2_sHPMax,
  eFightingLV2_sDamCut,
  eFightingLV2_sHit,
  eFightingLV2_sDodge,
  eFightingLV2_sSpeed,
  eFightingLV2_sWard,
  eFightingLV2_sRestoreHPPer,
  eFightingLV2_sIgnoreDefPer,
  eFightingLV2_sDamDeepenPer,
  eFightingLV2_sDamCutPer,
  eFightingLV2_sWardCutPer,
  eFightingLV2_sToxicCutPer,
  eFightingLV2_sToxicDeepenPer,
  eFightingLV2_Ts_DaoMian, // resists blade, sword, staff, fist
  eFightingLV2_Ts_JianMian,
  eFightingLV2_Ts_GunMian,
  eFightingLV2_Ts_QuanMian,
  eFightingLV2_Ts_DaoShang, // hurts with them
  eFightingLV2_Ts_JianShang,
  eFightingLV2_Ts_GunShang,
  eFightingLV2_Ts_QuanShang,
  eFightingLV2_Max
};

// The weight of an attribute, in per cent; 0 for none. Base attributes are those of enumTesk_BaseAttr.
int32_t GetFightFactorByType(int32_t type);
int32_t GetFightFactorByBaseAttType(int32_t type);
int32_t GetFightByType(int32_t type, int32_t value);
int32_t GetFightByBaseAttType(int32_t type, int32_t value);

// What equipment gives at a level of refinement, by attribute. Some counts more the more affixes it has.
std::map<int32_t, int32_t> GetEquipJingLianAddAttribute(uint16_t itemId, int32_t level, int32_t affixes = 1);

// The fighting power of a piece, with its affixes. Ranking a whole bag should work it out once for each.
int32_t GetEquipFighting(const SCharItem& item);

} // namespace orvane
