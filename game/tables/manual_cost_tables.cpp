// Prices by grade.
#include "game/tables/manual_cost_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

namespace orvane {

// Answers by grade what a level costs, returns and takes in time. Init cuts the price cells of a
// row into one small array per grade, and each LoadPair notes the last level that has a price.
// Grades count from 1 and arrays from 0, so lookups check the grade and then subtract
// ePinJie_Basis.
static constexpr int32_t s_unpayable = 65535;

// Prices must stay below 65535 to differ from the answer for no grade, as the cast keeps only the
// low 16 bits.
uint16_t CMartialCheats_UpgradePair::CmeValue(int32_t grade) const {
  return static_cast<uint16_t>(
      OfGrade({m_nBasis_Consume, m_nAdvanced_Consume, m_nSuperior_Consume, m_nTownSchool_Consume, m_nDies_Consume},
              grade, s_unpayable));
}

uint16_t CMartialCheats_UpgradePair::RefundValue(int32_t grade) const {
  return static_cast<uint16_t>(
      OfGrade({m_nBasis_Refund, m_nAdvanced_Refund, m_nSuperior_Refund, m_nTownSchool_Refund, m_nDies_Refund}, grade,
              s_unpayable));
}

void CMartialCheats_UpgradeTable::LoadPair(const CMartialCheats_UpgradePair& row) {
  const int32_t prices[] = {row.m_nBasis_Consume, row.m_nAdvanced_Consume, row.m_nSuperior_Consume,
                            row.m_nTownSchool_Consume, row.m_nDies_Consume};
  // A later row overwrites an earlier one, so rows must come by rising level. If the Basis price
  // is above 0 up to level 7 and 0 from 8 on, Basis ends at 7.
  for (size_t i = 0; i < kManualGrades; i++)
    if (prices[i] > 0) m_arMaxLevel[i] = static_cast<uint16_t>(row.m_nLevel);
}

// A place that no entry fills keeps item id 0, which IsNull reports. After a stop the entries
// already stored remain.
static void ReadPrice(std::string_view cell, CSkill_TuPo_wzPair::CValues& price, int32_t level) {
  CellReader entries(cell, WrongCount::Stop, price.size());
  for (CSkill_TuPo_wzPair::CValue value; entries.Next(value.m_ustItemID, value.m_nCount);)
    price[entries.Index()] = value;
  if (entries.Stopped()) DebugCustom::LogError(FormatText("Skill_TuPo_wz is ERROR!!! Index={0}", {level}));
}

void CSkill_TuPo_wzPair::Init() {
  // Both lists must keep the order of the grades, because index 0 is later read as ePinJie_Basis
  // and index 4 as ePinJie_Die.
  const std::string* prices[] = {&m_strBasis_Consume, &m_strAdvanced_Consume, &m_strSuperior_Consume,
                                 &m_strTownSchool_Consume, &m_strDies_Consume};
  const std::string* refunds[] = {&m_strBasis_Return, &m_strAdvanced_Return, &m_strSuperior_Return,
                                  &m_strTownSchool_Return, &m_strDies_Return};
  for (size_t i = 0; i < kManualGrades; i++) {
    ReadPrice(*prices[i], m_pConsume[i], m_nLevel);
    ReadPrice(*refunds[i], m_pRefund[i], m_nLevel);
  }
}

// The pointer leads into this row and is valid only as long as the row is.
const CSkill_TuPo_wzPair::CValues* CSkill_TuPo_wzPair::GetMijiLevelupCossume(int32_t grade) const {
  return IsManualGrade(grade) ? &m_pConsume[grade - ePinJie_Basis] : nullptr;
}

const CSkill_TuPo_wzPair::CValues* CSkill_TuPo_wzPair::GetMijiLevelupRefund(int32_t grade) const {
  return IsManualGrade(grade) ? &m_pRefund[grade - ePinJie_Basis] : nullptr;
}

// Gives 0 for what is no grade, the default of OfGrade.
int32_t CSkill_TuPo_wzPair::GetMijiBreachTime(int32_t grade) const {
  return OfGrade({m_nBasis_Time, m_nAdvanced_Time, m_nSuperior_Time, m_nTownSchool_Time, m_nDies_Time}, grade);
}

void CSkill_TuPo_wzTable::LoadPair(const CSkill_TuPo_wzPair& row) {
  // Looks at the text and not at the parsed price, so a cell that ReadPrice stopped at still
  // counts as priced.
  const bool hasPrice[] = {!row.m_strBasis_Consume.empty(), !row.m_strAdvanced_Consume.empty(),
                           !row.m_strSuperior_Consume.empty(), !row.m_strTownSchool_Consume.empty(),
                           !row.m_strDies_Consume.empty()};
  for (size_t i = 0; i < kManualGrades; i++)
    if (hasPrice[i]) m_arMaxLevel[i] = static_cast<uint16_t>(row.m_nLevel);
}

} // namespace orvane
