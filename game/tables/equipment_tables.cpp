// Reading affixes, suits and the steps of refining.
#include "game/tables/equipment_tables.h"

#include "engine/core/number.h"
#include "game/tables/cell_reader.h"

#include <algorithm>

namespace orvane {

// Unpacks affixes, suits and refining costs from their cells, and keeps an index from an item to
// the suits it belongs to. Init first lists the parts of a suit; LoadPair then relies on that list
// to extend the index.
void CEquipAffix_wzPair::Init() {
  const auto values = Split(m_strAddAttr, '*');
  // A cell with fewer than four values changes none of the fields.
  if (values.size() < 4) return;
  ReadValue(values[0], m_nAddAttr_Type);
  ReadValue(values[1], m_nAddAttr_Index);
  ReadValue(values[2], m_nAddAttr_Min);
  ReadValue(values[3], m_nAddAttr_Max);
}

void CEquipSuit_wzPair::Init() {
  for (int32_t item : {m_nEquipID1, m_nEquipID2, m_nEquipID3, m_nEquipID4, m_nEquipID5, m_nEquipID6})
    if (item >= 0) _lstSuitPartItemId.push_back(item);
  for (const std::string* cell : {&m_strEffects1, &m_strEffects2, &m_strEffects3}) ParseEffect(*cell);
}

// "parts worn#effect|effect"
void CEquipSuit_wzPair::ParseEffect(std::string_view cell) {
  const auto values = Split(cell, '#');
  int32_t parts;
  if (values.size() < 2 || !ReadValue(values[0], parts)) return;
  // "2#a|b" files both effects under 2 parts; one that cannot be parsed is left out.
  for (std::string_view text : Split(values[1], '|'))
    if (AttributeEffect effect; effect.ParseValueCfg(text)) _dictSuitEffects[parts].push_back(effect);
}

void CEquipSuit_wzTable::LoadPair(const CEquipSuit_wzPair& row) {
  for (int32_t item : row._lstSuitPartItemId) {
    if (item < 1) continue;
    std::vector<int32_t>& suits = _dictItemSuits[item];
    // An item that fills two places of one suit still names that suit once.
    if (std::find(suits.begin(), suits.end(), row.m_nID) == suits.end()) suits.push_back(row.m_nID);
  }
}

const std::vector<int32_t>& CEquipSuit_wzTable::GetSuitIdsByItemId(int32_t nItemId) {
  return ListOf(Instance()->_dictItemSuits, nItemId);
}

void CJingLian_wzPair::Init() {
  CellReader materials(m_strAffixCount, WrongCount::SkipShort);
  uint16_t item;
  for (int32_t count; materials.Next(item, count);) {
    // An item listed twice adds up: counts of 2 and 3 give 5.
    int32_t& sum = m_dictAffixCount[item];
    sum = WrapAdd(sum, count);
  }
}

} // namespace orvane
