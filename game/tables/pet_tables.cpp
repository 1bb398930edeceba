// Reading pets.
#include "game/tables/pet_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

#include <algorithm>

namespace orvane {

// Keys with their values, as many as fit. False at an entry of a wrong size.
static bool ReadKeyValues(std::string_view cell, std::span<SCommonKeyValue> entries) {
  // The size of the span is passed as the limit, so that the index below stays within the caller's
  // array. Entries read before one of a wrong size remain written.
  CellReader reader(cell, WrongCount::Stop, entries.size());
  uint32_t key;
  for (uint32_t value; reader.Next(key, value);) entries[reader.Index()] = {key, value, 0};
  return !reader.Stopped();
}

void CAttributePet_wzPair::Init() {
  // A bad talent list ends the reading here, so the scales and rotations below keep their defaults
  // of 1 and 0.
  if (!ReadKeyValues(m_strUnlockTF, unlockTF))
    return DebugCustom::LogError(FormatText("AttributePet_wz.csv is UnlockTF ERROR!!! APetID={0}", {m_nAPetID}));
  // Each pair refers to the text and to the field it fills, so assigning to value in the loop
  // writes the member itself.
  const std::pair<const std::string&, float&> values[] = {{m_strResScale, ResScale},
                                                          {m_strUIResScale, UIResScale},
                                                          {m_strUIResRotateX, UIRotateX},
                                                          {m_strUIResRotateY, UIRotateY}};
  // A text that is no number leaves the default in place.
  for (const auto& [text, value] : values) value = ParseNumber<float>(text).value_or(value);
}

bool CAttributePet_wzPair::GetNowTianFuNadNextTianFu(int16_t stGradeLevel, SCommonKeyValue& outNowTF,
                                                     SCommonKeyValue& outNextTF) const {
  // Looks for the highest key that the grade reaches, in whatever order the entries stand. With
  // keys 1, 3 and 5 and grade 4, it takes 1, then 3, and skips 5, so now is 1. If no key is
  // reached, now stays 0 and the first entry is given.
  size_t now = 0;
  uint32_t grade = 0;
  for (size_t i = 0; i < std::size(unlockTF); i++) {
    // Grade starts at 0, so entries with key 0 are passed over. The comparison is made in 64 bits
    // because a negative grade would otherwise turn into a huge unsigned number and unlock
    // everything.
    if (unlockTF[i].unKey <= grade || int64_t{unlockTF[i].unKey} > stGradeLevel) continue;
    now = i;
    grade = unlockTF[i].unKey;
  }
  outNowTF = unlockTF[now];
  // The next talent is the next by position, not by grade. At the last entry both results are that
  // same entry.
  outNextTF = unlockTF[std::min(now + 1, std::size(unlockTF) - 1)];
  return !outNowTF.Null(0);
}

bool PetLevelValues::Read(int32_t item, int32_t count, std::string_view attributes) {
  upgradeNeedItem = {static_cast<uint32_t>(item), static_cast<uint32_t>(count), 0};
  return ReadKeyValues(attributes, fightLV2Att);
}

// An attribute that the row does not list gives 0, the same as one listed with the amount 0.
uint32_t PetLevelValues::GetFightLV2Att(int32_t nAttIdx) const {
  for (const SCommonKeyValue& attribute : fightLV2Att)
    if (attribute.unKey == static_cast<uint32_t>(nAttIdx)) return attribute.unValue;
  return 0;
}

void CAttributePet_Level_wzPair::Init() {
  // The error is only logged; the row keeps its cost and the attributes read before the bad entry.
  if (!Read(m_nNeedItemID, m_nNedItemCount, m_strFightLV2Att))
    DebugCustom::LogError(FormatText("AttributePet_Level_wz.csv fightLV2Att is ERROR!!! ID={0} APetID={1} Level={2}",
                                     {m_nID, m_nAPetID, m_nLevel}));
}

void CAttributePet_GradeLevel_wzPair::Init() {
  if (!Read(m_nNeedItemID, m_nNedItemCount, m_strFightLV2Att))
    DebugCustom::LogError(
        FormatText("AttributePet_GradeLevel_wz.csv fightLV2Att is ERROR!!! ID={0} APetID={1} GradeLevel={2}",
                   {m_nID, m_nAPetID, m_nGradeLevel}));
}

template <class Group> static int16_t HighestLevel(const Group& levels) {
  // Starting from 0 makes a pet without any rows answer 0.
  int32_t highest = 0;
  for (const auto& [level, row] : levels) highest = std::max(highest, level);
  return static_cast<int16_t>(highest);
}

const CAttributePet_Level_wzPair* CAttributePet_Level_wzTable::GetAPetLevelCsv(uint8_t byAPetCsvID, int16_t stLevel) {
  // The lookup uses the same narrowed pet and level as LoadPair does when it adds a row, so pet
  // IDs must fit into 8 bits to stay distinct.
  return Instance()->m_levels.Find(byAPetCsvID, stLevel);
}

int16_t CAttributePet_Level_wzTable::GetAPetMaxLevel(uint8_t byAPetCsvID) {
  return HighestLevel(Instance()->m_levels.FindGroup(byAPetCsvID));
}

const CAttributePet_GradeLevel_wzPair* CAttributePet_GradeLevel_wzTable::GetAPetGradeLevelCsv(uint8_t byAPetCsvID,
                                                                                              int16_t stLevel) {
  return Instance()->m_grades.Find(byAPetCsvID, stLevel);
}

int16_t CAttributePet_GradeLevel_wzTable::GetAPetGradeMaxLevel(uint8_t byAPetCsvID) {
  return HighestLevel(Instance()->m_grades.FindGroup(byAPetCsvID));
}

void CAttributePet_TianFu_wzPair::Init() {
  // Only these two arrays are initialised with 10000; the fight attributes and the percentages are
  // left as constructed.
  for (SCommonKeyValue& attribute : baseAtt) attribute.DefInit(SX_Default_And_Verify_Value);
  for (SCommonKeyValue& attribute : xiuWeiAtt) attribute.DefInit(SX_Default_And_Verify_Value);
}

} // namespace orvane
