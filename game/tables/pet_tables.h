// Companion pets: their kinds, levels, grades and talents.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

namespace orvane {

CSV_COLUMNS(CAttributePet_wzColumns, INT(m_nAPetID), TEXT(m_strName), INT(m_nResID), TEXT(m_strResScale),
            TEXT(m_strUIResScale), TEXT(m_strUIResRotateX), TEXT(m_strUIResRotateY), TEXT(m_strIconFile),
            INT(m_nQuality), TEXT(m_strUnlockTF))

struct CAttributePet_wzPair : CAttributePet_wzColumns {
  SCommonKeyValue unlockTF[5];                        // from the grade unKey on it has the talent unValue
  float ResScale = 1;                                 // in the world
  float UIResScale = 1, UIRotateX = 0, UIRotateY = 0; // of its portrait
  void Init();
  // The best talent that a grade has unlocked, or else the first one, and the one after it. False without talents.
  bool GetNowTianFuNadNextTianFu(int16_t stGradeLevel, SCommonKeyValue& outNowTF, SCommonKeyValue& outNextTF) const;
};
CSV_TABLE(AttributePet_wz)

// What a pet's level or grade costs, coming from the one below, and gives.
struct PetLevelValues {
  SCommonKeyValue upgradeNeedItem; // item and count
  SCommonKeyValue fightLV2Att[8];  // fight attribute and amount
  uint32_t GetFightLV2Att(int32_t nAttIdx) const;

protected:
  bool Read(int32_t item, int32_t count, std::string_view attributes); // false at an entry of a wrong size
};

CSV_COLUMNS(CAttributePet_Level_wzColumns, INT(m_nID), INT(m_nAPetID), INT(m_nLevel), INT(m_nNeedItemID),
            INT(m_nNedItemCount), TEXT(m_strFightLV2Att))

struct CAttributePet_Level_wzPair : CAttributePet_Level_wzColumns, PetLevelValues {
  uint8_t APetCSVID() const { return static_cast<uint8_t>(m_nAPetID); }
  int16_t Level() const { return static_cast<int16_t>(m_nLevel); }
  void Init();
};

class CAttributePet_Level_wzTable : public CsvTable {
  CSV_TABLE_BODY(AttributePet_Level_wz)
public:
  static const CAttributePet_Level_wzPair* GetAPetLevelCsv(uint8_t byAPetCsvID, int16_t stLevel);
  static int16_t GetAPetMaxLevel(uint8_t byAPetCsvID); // 0 for an unknown pet
  void LoadPair(const CAttributePet_Level_wzPair& row) { m_levels.Add(row.APetCSVID(), row.Level(), row); }

private:
  TwoKeyIndex<CAttributePet_Level_wzPair> m_levels;
};

CSV_COLUMNS(CAttributePet_GradeLevel_wzColumns, INT(m_nID), INT(m_nAPetID), INT(m_nGradeLevel), INT(m_nNeedItemID),
            INT(m_nNedItemCount), TEXT(m_strFightLV2Att))

struct CAttributePet_GradeLevel_wzPair : CAttributePet_GradeLevel_wzColumns, PetLevelValues {
  uint8_t APetCSVID() const { return static_cast<uint8_t>(m_nAPetID); }
  int16_t GradeLevel() const { return static_cast<int16_t>(m_nGradeLevel); }
  void Init();
};

class CAttributePet_GradeLevel_wzTable : public CsvTable {
  CSV_TABLE_BODY(AttributePet_GradeLevel_wz)
public:
  static const CAttributePet_GradeLevel_wzPair* GetAPetGradeLevelCsv(uint8_t byAPetCsvID, int16_t stLevel);
  static int16_t GetAPetGradeMaxLevel(uint8_t byAPetCsvID);
  void LoadPair(const CAttributePet_GradeLevel_wzPair& row) { m_grades.Add(row.APetCSVID(), row.GradeLevel(), row); }

private:
  TwoKeyIndex<CAttributePet_GradeLevel_wzPair> m_grades;
};

CSV_COLUMNS(CAttributePet_TianFu_wzColumns, INT(m_nTFID), INT(m_nZhuanShuHeroCsvID), TEXT(m_strTFName),
            TEXT(m_strTFDesc))

struct CAttributePet_TianFu_wzPair : CAttributePet_TianFu_wzColumns {
  static constexpr uint32_t SX_Default_And_Verify_Value = 10000;
  static constexpr size_t WuGong_MaxCount = 5;

  // No column fills these yet; what a talent gives is in its description.
  SCommonKeyValue fightLV2Att[8], baseAtt[4], xiuWeiAtt[7];
  SCommonKeyValueFloat fightLV2AttWanPercent[7], wuGongWanPercent[WuGong_MaxCount];
  void Init();
};
CSV_TABLE(AttributePet_TianFu_wz)

} // namespace orvane
