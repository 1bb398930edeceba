// What it costs to raise and to refine the skill of a manual, and what giving it back returns. All of it goes by the
// manual's grade.
#pragma once
#include "game/tables/csv_table.h"

#include <array>

namespace orvane {

enum enumTesk_Skill_Pinjie : int32_t {
  ePinJie_Basis = 1,
  ePinJie_Advanced,
  ePinJie_Superior,
  ePinJie_TownSchool,
  ePinJie_Die,
  ePinJie_Max,
};

constexpr size_t kManualGrades = ePinJie_Max - ePinJie_Basis;
constexpr bool IsManualGrade(int32_t grade) { return grade >= ePinJie_Basis && grade < ePinJie_Max; }

template <class T> T OfGrade(const T (&values)[kManualGrades], int32_t grade, T otherwise = T()) {
  return IsManualGrade(grade) ? values[grade - ePinJie_Basis] : otherwise;
}

// By the level of refinement. Prices are in copies of the manual.
CSV_COLUMNS(CMartialCheats_UpgradeColumns, INT(m_nLevel), INT(m_nBasis_Consume), INT(m_nAdvanced_Consume),
            INT(m_nSuperior_Consume), INT(m_nTownSchool_Consume), INT(m_nDies_Consume), INT(m_nBasis_Refund),
            INT(m_nAdvanced_Refund), INT(m_nSuperior_Refund), INT(m_nTownSchool_Refund), INT(m_nDies_Refund))

struct CMartialCheats_UpgradePair : CMartialCheats_UpgradeColumns {
  uint16_t CmeValue(int32_t grade) const; // 65535 for what is no grade, which nobody can pay
  uint16_t RefundValue(int32_t grade) const;
};

class CMartialCheats_UpgradeTable : public CsvTable {
  CSV_TABLE_BODY(MartialCheats_Upgrade)
public:
  static uint16_t GetPinJieMaxLevel(int32_t grade) { return OfGrade(Instance()->m_arMaxLevel, grade); }
  void LoadPair(const CMartialCheats_UpgradePair& row);

private:
  uint16_t m_arMaxLevel[kManualGrades] = {}; // of the last row with a price
};

// By the level that a skill rises to.
CSV_COLUMNS(CSkill_TuPo_wzColumns, INT(m_nLevel), TEXT(m_strBasis_Consume), TEXT(m_strAdvanced_Consume),
            TEXT(m_strSuperior_Consume), TEXT(m_strTownSchool_Consume), TEXT(m_strDies_Consume),
            TEXT(m_strBasis_Return), TEXT(m_strAdvanced_Return), TEXT(m_strSuperior_Return),
            TEXT(m_strTownSchool_Return), TEXT(m_strDies_Return), INT(m_nBasis_Time), INT(m_nAdvanced_Time),
            INT(m_nSuperior_Time), INT(m_nTownSchool_Time), INT(m_nDies_Time))

struct CSkill_TuPo_wzPair : CSkill_TuPo_wzColumns {
  struct CValue {
    uint16_t m_ustItemID = 0;
    int32_t m_nCount = 0;
    bool IsNull() const { return m_ustItemID == 0; }
  };
  using CValues = std::array<CValue, 2>;

  CValues m_pConsume[kManualGrades], m_pRefund[kManualGrades];
  const CValues* GetMijiLevelupCossume(int32_t grade) const; // null for what is no grade
  const CValues* GetMijiLevelupRefund(int32_t grade) const;
  int32_t GetMijiBreachTime(int32_t grade) const; // in seconds
  void Init();
};

class CSkill_TuPo_wzTable : public CsvTable {
  CSV_TABLE_BODY(Skill_TuPo_wz)
public:
  static uint16_t GetPinJieMaxLevel(int32_t grade) { return OfGrade(Instance()->m_arMaxLevel, grade); }
  void LoadPair(const CSkill_TuPo_wzPair& row);

private:
  uint16_t m_arMaxLevel[kManualGrades] = {}; // of the last row with a price
};

} // namespace orvane
