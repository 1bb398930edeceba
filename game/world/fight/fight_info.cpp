#include "game/world/fight/fight_info.h"

#include <algorithm>
#include <iterator>

namespace orvane {

using DataWeight::SStoreIntData;
using L = FightingDataLV2;

// --- The attributes by number ---

namespace {
struct StoreRow {
  enumFightLV2Attr attribute;
  SStoreIntData L::*store;
  bool isRate = false; // only auras and whole records change it
};
} // namespace

static constexpr StoreRow kStores[] = {
    {efightAttr_Att, &L::sAtt},
    {efightAttr_Def, &L::sDef},
    {efightAttr_HPMax, &L::sHPMax},
    {efightAttr_MPMax, &L::sMPMax},
    {efightAttr_ExactValue, &L::sHitValue},
    {efightAttr_Exact, &L::sHitRate, true},
    {efightAttr_DodgeValue, &L::sDodgeValue},
    {efightAttr_Dodge, &L::sDodgeRate, true},
    {efightAttr_CounterValue, &L::sCounterValue},
    {efightAttr_Counter, &L::sCounterRate, true},
    {efightAttr_CritValue, &L::sCritValue},
    {efightAttr_Crit, &L::sCritRate, true},
    {efightAttr_CritMul, &L::sCritMul, true},
    {efightAttr_CritDefValue, &L::sCritDefValue},
    {efightAttr_CritDef, &L::sCritDefRate, true},
    {efightAttr_NormalAttackRate, &L::sAttSpeed},
    {efightAttr_DamDeepen, &L::fDamDeepen},
    {efightAttr_DamCut, &L::fDamCut},
};

// All of the record, in its own order; the move rate is the one that is no whole number.
static constexpr SStoreIntData L::*kAllStores[] = {
    &L::sDodgeValue,    &L::sHitValue,  &L::sCounterValue, &L::sCritValue,   &L::sCritDefValue,
    &L::sDodgeRate,     &L::sHitRate,   &L::sCounterRate,  &L::sCritRate,    &L::sCritDefRate,
    &L::sAttSpeed,      &L::sCritMul,   &L::sAtt,          &L::sDef,         &L::sHPMax,
    &L::sMPMax,         &L::fDamDeepen, &L::fDamCut,       &L::sSuckDamRate, &L::sSuckDamMax,
    &L::sLearnSkillCon, &L::sAttPer,    &L::sDefPer,       &L::sHPMaxPer,    &L::sMPMaxPer,
};

static const StoreRow* StoreOf(int32_t attribute) {
  const auto row = std::ranges::find(kStores, attribute, &StoreRow::attribute);
  return row == std::end(kStores) ? nullptr : row;
}

// --- Changes ---

void SetAttribute(FightingDataLV1& data, int32_t attribute, const SCharAttrChangeUnionData& value) {
  if (attribute >= 0 && attribute < BATTR_MAX)
    data.sBaseAttr[static_cast<size_t>(attribute)] = {.nbase = static_cast<int32_t>(value.i64Value)};
}

void SetAttribute(FightingDataLV2& data, int32_t attribute, const SCharAttrChangeUnionData& value) {
  const StoreRow* row = StoreOf(attribute);
  if (attribute == efightAttr_MoveRate)
    data.sMoveRate = {.fBase = value.fValue};
  else if (row && !row->isRate)
    data.*row->store = {.nbase = static_cast<int32_t>(value.i64Value)};
}

void SetLayer(FightingDataLV2& data, int32_t attribute, DataFlag layer, const SCharAttrChangeUnionData& value) {
  const StoreRow* row = StoreOf(attribute);
  if (attribute == efightAttr_MoveRate)
    data.sMoveRate.Layer(layer) = value.fValue;
  else if (row && (!row->isRate || layer == DataFlag_auras))
    (data.*row->store).Layer(layer) = static_cast<int32_t>(value.i64Value);
}

void ClearLayer(FightingDataLV1& data, DataFlag layer) {
  for (SStoreIntData& store : data.sBaseAttr) store.Layer(layer) = 0;
}

void ClearLayer(FightingDataLV2& data, DataFlag layer) {
  for (const auto store : kAllStores) (data.*store).Layer(layer) = 0;
  data.sMoveRate.Layer(layer) = 0;
}

void UpdateFinal(FightingDataLV2& data) {
  for (const auto store : kAllStores) (data.*store).UpdateFinal();
  data.sMoveRate.UpdateFinal();
  for (DataWeight::Element& element : data.sElements) {
    element.UpdateFinal_Att();
    element.UpdateFinal_Def();
  }
}

// --- What the server calls them ---

template <class Attribute> struct PropertyRow {
  BiologyPropID property;
  Attribute attribute;
};

template <class Attribute, size_t N>
static Attribute Find(const PropertyRow<Attribute> (&rows)[N], uint32_t property, Attribute none) {
  for (const PropertyRow<Attribute>& row : rows)
    if (row.property == static_cast<BiologyPropID>(property)) return row.attribute;
  return none;
}

enumFightLV2Attr FindLV2AttrByProID(uint32_t property) {
  static constexpr PropertyRow<enumFightLV2Attr> kRows[] = {
      {CharAttr_HPMax, efightAttr_HPMax},
      {CharAttr_MPMax, efightAttr_MPMax},
      {CharAttr_PhysicAtt, efightAttr_Att},
      {CharAttr_PhysicDef, efightAttr_Def},
      {CharAttr_ExactValue, efightAttr_ExactValue},
      {CharAttr_Exact, efightAttr_Exact},
      {CharAttr_DodgeValue, efightAttr_DodgeValue},
      {CharAttr_Dodge, efightAttr_Dodge},
      {CharAttr_CounterValue, efightAttr_CounterValue},
      {CharAttr_Counter, efightAttr_Counter},
      {CharAttr_CritValue, efightAttr_CritValue},
      {CharAttr_CriticalAttackRate, efightAttr_Crit},
      {CharAttr_CriticalAttackMul, efightAttr_CritMul},
      {CharAttr_CritDefValue, efightAttr_CritDefValue},
      {CharAttr_CritDef, efightAttr_CritDef},
      {CharAttr_DamDeepen, efightAttr_DamDeepen},
      {CharAttr_DamCut, efightAttr_DamCut},
      {CharAttr_MoveRate, efightAttr_MoveRate},
  };
  return Find(kRows, property, efigthAttr_Max);
}

enumBaseAttr FindLV1AttrByProID(uint32_t property) {
  static constexpr PropertyRow<enumBaseAttr> kRows[] = {
      {CharAttr_Strength, BATTR_STRENGTH},
      {CharAttr_Agility, BATTR_AGILITY},
      {CharAttr_Constitution, BATTR_CONSTITUTION},
      {CharAttr_Intelligence, BATTR_APP},
      {CharAttr_Charm, BATTR_LUCK},
      {CharAttr_Magic, BATTR_MAGIC},
  };
  return Find(kRows, property, BATTR_MAX);
}

} // namespace orvane
