// The heroes who can be recruited, and what goes by their quality, birth and level.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

namespace orvane {

CSV_COLUMNS(CHeroColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strNameES), TEXT(m_strDesc), TEXT(m_strDescES),
            TEXT(m_strIconFile), TEXT(m_strTitle), TEXT(m_strTitleES), INT(m_nResID), FLOAT(m_fBodyScaleRate),
            INT(m_nLevel), INT(m_nQuality), INT(m_nInitialPower), TEXT(m_strBronPro), TEXT(m_strBronRepair),
            TEXT(m_strBronSkill), INT(m_nBronCamp), INT(m_nCanDissolve), TEXT(m_strBirthEquip))

struct CHeroPair : CHeroColumns {
  SSkillGrowValue ustBronPro[4];    // of the attributes
  SBronRepairData ustBronRepair[7]; // of the schools
  int16_t ustBronSkill[3] = {};     // 0 for none
  SBronRepairData GetBronRepair(int32_t type) const;
  void Init();
};

class CHeroTable : public CsvTable {
  CSV_TABLE_BODY(Hero)
public:
  static int32_t GetHeroSize() { return static_cast<int32_t>(Rows().size()); }
};

CSV_COLUMNS(CHeroQualityColumns, INT(m_nIndex), INT(m_nNeedPresValue), TEXT(m_strNeedItem))

struct CHeroQualityPair : CHeroQualityColumns {
  ItemCounts m_dicNeedItem;

  // The items that this quality needs, in the colours of what the player has and lacks. When something lacks, the flag
  // becomes false, and the numbers say of which item how many; otherwise they stay.
  std::string GetNeedItemInfo(bool& canUpgrade, int32_t& item, int32_t& missing) const;
  void GetNeedCount(int32_t& item, int32_t& count) const; // the first one; unchanged when there is none
  void Init();
};
CSV_TABLE(HeroQuality)

// A set of attributes that a new character may get.
CSV_COLUMNS(CHeroBronPro_wzPair, INT(m_nID), INT(m_nBiLi), INT(m_nShenFa), INT(m_nGengGu), INT(m_nNeiLi))

class CHeroBronPro_wzTable : public CsvTable {
  CSV_TABLE_BODY(HeroBronPro_wz)
public:
  static int32_t RandomProId(); // 0 while there is none
};

// What practice brings a hero of this level.
CSV_PLAIN_TABLE(HeroPractice_wz, INT(m_nLV), INT64(m_lBaseExp))

// Heroes who join a player for the sake of a relationship. Below status 1 they are hidden.
CSV_COLUMNS(CRelationshipHero_wzPair, INT(m_nIndex), INT(m_nRelationID), INT(m_nHeroID), INT(m_nRelationValue),
            INT(m_nStatus), TEXT(m_strcomment))

class CRelationshipHero_wzTable : public CsvTable {
  CSV_TABLE_BODY(RelationshipHero_wz)
public:
  static const CRelationshipHero_wzPair* GetRelationshipHero_wzPairByRelationId(int32_t id); // the first one
};

} // namespace orvane
