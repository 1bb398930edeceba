// The fight attributes of a creature, by their numbers. Each value has layers, see engine/core/data_weight.h: the
// server sets the base, and each source of a bonus rewrites its own layer.
//
//   SetAttribute(info.m_sFightLV2, efightAttr_Att, {.i64Value = 150});
//   int32_t attack = info.m_sFightLV2.sAtt.GetFinalVal();
#pragma once
#include "game/tables/fight_attributes.h"
#include "game/world/update_types.h"
#include "net/records/battle.h"
#include "net/records/fighting.h"

#include <array>

namespace orvane {

struct FightingDataLV1 {
  std::array<DataWeight::SSignedStoreData, BATTR_MAX> sBaseAttr;
};

struct CBaseFightInfo {
  FightingDataLV1 m_sFightLV1;
  FightingDataLV2 m_sFightLV2;
};

// The base that the server names. All layers of the attribute are gone until their sources add them again. Rates come
// only with the whole record: they are left alone, like all that is no attribute.
void SetAttribute(FightingDataLV1& data, int32_t attribute, const SCharAttrChangeUnionData& value);
void SetAttribute(FightingDataLV2& data, int32_t attribute, const SCharAttrChangeUnionData& value);

// One layer of an attribute, by DataFlag. Auras reach the rates, too; the others do not.
void SetLayer(FightingDataLV2& data, int32_t attribute, DataFlag layer, const SCharAttrChangeUnionData& value);
void ClearLayer(FightingDataLV1& data, DataFlag layer);
void ClearLayer(FightingDataLV2& data, DataFlag layer); // the elements keep theirs
void UpdateFinal(FightingDataLV2& data);

// Which attribute the server means by the property of a creature. efigthAttr_Max and BATTR_MAX for none.
enumFightLV2Attr FindLV2AttrByProID(uint32_t property);
enumBaseAttr FindLV1AttrByProID(uint32_t property);

} // namespace orvane
