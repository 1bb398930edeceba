// Reading divine weapons.
#include "game/tables/weapon_tables.h"

#include "game/tables/cell_reader.h"

#include <algorithm>

namespace orvane {

void CWeaponPair::Init() {
  CellReader descriptions(m_strSkillDesc, WrongCount::Skip);
  int32_t star;
  for (std::string_view text; descriptions.Next(star, text);) mapSkillDesc.Add(star, std::string(text));
}

std::string CWeaponPair::GetSkillDesc(int32_t nStar) const {
  const std::string* text = mapSkillDesc.Find(std::max(nStar, 1));
  return text ? *text : "";
}

void CWeaponForgePair::Init() {
  CellReader lines(m_strDesc, WrongCount::Skip);
  for (std::string text1, text2, text3; lines.Next(text1, text2, text3);) {
    _strDesc1 += text1 + '\n';
    _strDesc2 += text2 + '\n';
    _strDesc3 += text3 + '\n';
  }
}

void CWeaponLevelPair::Init() {
  CellReader counts(m_strNeedCount, WrongCount::Skip);
  int32_t quality;
  for (int32_t count; counts.Next(quality, count);) mapNeedCount.Add(quality, count);

  // The qualities follow one another. One whose values do not read still has its place.
  CellReader values(m_strBasePro, WrongCount::Skip);
  quality = 1;
  for (std::string_view attackText, defenceText; values.Next(attackText, defenceText); quality++) {
    int32_t attack, defence;
    if (!ReadValue(attackText, attack) || !ReadValue(defenceText, defence)) continue;
    mapBaseProAtt.Add(quality, attack);
    mapBaseProDef.Add(quality, defence);
  }
}

void CWeaponStarPair::Init() {
  if (!m_strActiveEffect.empty()) m_stEffect = AttributeEffect(m_strActiveEffect);
  m_lstTotalEffect = ReadValidEffects(m_strTotalActiveEffect);
}

void CWeaponStarTable::LoadPair(const CWeaponStarPair& row) {
  if (!mapWeaponType.Add(row.m_nWeaponID, row.m_nStar, row)) LogRepeatedRow();
}

const CWeaponStarTable::Stars& CWeaponStarTable::GetWeaponStarByToType(uint8_t byWeaponID) {
  return Instance()->mapWeaponType.FindGroup(byWeaponID);
}

const CWeaponStarPair* CWeaponStarTable::GetWeaponStarByIDAndStar(uint8_t byWeaponID, uint8_t byStar) {
  return Instance()->mapWeaponType.Find(byWeaponID, byStar);
}

} // namespace orvane
