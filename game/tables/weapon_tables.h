// The player's divine weapons, and the forge that makes their materials.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

#include <optional>

namespace orvane {

CSV_COLUMNS(CWeaponColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strItemDesc), INT(m_nQuality), TEXT(m_strIcon),
            INT(m_nSkill), TEXT(m_strComment), INT(m_nResID), TEXT(m_strSkillDesc))

struct CWeaponPair : CWeaponColumns {
  FlatMap<int32_t, std::string> mapSkillDesc; // by star
  std::string GetSkillDesc(int32_t nStar) const;
  void Init();
};
CSV_TABLE(Weapon)

CSV_COLUMNS(CWeaponForgeColumns, INT(m_nLevel), INT(m_nUpLevelExp), LINES(m_strDesc))

struct CWeaponForgePair : CWeaponForgeColumns {
  std::string _strDesc1, _strDesc2, _strDesc3; // shown side by side, line by line
  void Init();
};
CSV_TABLE(WeaponForge)

CSV_COLUMNS(CWeaponLevelColumns, INT(m_nLV), TEXT(m_strNeedCount), TEXT(m_strBasePro), TEXT(m_strRebirthLevel))

// By quality: what the next level costs, and what this one gives.
struct CWeaponLevelPair : CWeaponLevelColumns {
  FlatMap<int32_t, int32_t> mapNeedCount, mapBaseProAtt, mapBaseProDef;
  int32_t GetLevelUpNeedCountByQuality(int32_t nQuality) const { return Value(mapNeedCount, nQuality); }
  int32_t GetBaseProAttByQuality(int32_t nQuality) const { return Value(mapBaseProAtt, nQuality); }
  int32_t GetBaseProDefByQuality(int32_t nQuality) const { return Value(mapBaseProDef, nQuality); }
  void Init();

private:
  static int32_t Value(const FlatMap<int32_t, int32_t>& values, int32_t quality) {
    const int32_t* value = values.Find(quality);
    return value ? *value : 0;
  }
};
CSV_TABLE(WeaponLevel)

CSV_COLUMNS(CWeaponStarColumns, INT(m_nID), INT(m_nWeaponID), INT(m_nStar), TEXT(m_strDesc), TEXT(m_strNextDesc),
            INT(m_nStarNeedDebris), TEXT(m_strActiveEffect), TEXT(m_strTotalActiveEffect))

struct CWeaponStarPair : CWeaponStarColumns {
  std::optional<AttributeEffect> m_stEffect;     // what this star adds
  std::vector<AttributeEffect> m_lstTotalEffect; // what it adds together with those before it
  void Init();
};

class CWeaponStarTable : public CsvTable {
  CSV_TABLE_BODY(WeaponStar)
public:
  using Stars = TwoKeyIndex<CWeaponStarPair>::Group;
  static const Stars& GetWeaponStarByToType(uint8_t byWeaponID);
  static const CWeaponStarPair* GetWeaponStarByIDAndStar(uint8_t byWeaponID, uint8_t byStar);
  void LoadPair(const CWeaponStarPair& row);

private:
  TwoKeyIndex<CWeaponStarPair> mapWeaponType;
};

} // namespace orvane
