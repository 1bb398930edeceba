// What equipment carries beyond its item record: affixes, suits, and the price of refining it.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

namespace orvane {

CSV_COLUMNS(CEquipAffix_wzColumns, INT(m_nID), INT(m_nAffixType), TEXT(m_strItemName), TEXT(m_strAddAttr),
            INT(m_nWeight), TEXT(m_strColor))

struct CEquipAffix_wzPair : CEquipAffix_wzColumns {
  int32_t m_nAddAttr_Type = 0; // an AttributeEffect::EAttriType
  int32_t m_nAddAttr_Index = 0;
  int32_t m_nAddAttr_Min = 0, m_nAddAttr_Max = 0;
  bool IsPercent() const { return m_nAddAttr_Index >= AttributeEffect::PERCENT_MASK; }
  int32_t AttriIndex() const { return m_nAddAttr_Index % AttributeEffect::PERCENT_MASK; }
  void Init();
};
CSV_TABLE(EquipAffix_wz)

CSV_COLUMNS(CEquipSuit_wzColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strNameES), INT(m_nEquipID1), INT(m_nEquipID2),
            INT(m_nEquipID3), INT(m_nEquipID4), INT(m_nEquipID5), INT(m_nEquipID6), TEXT(m_strEffects1),
            TEXT(m_strEffects2), TEXT(m_strEffects3))

struct CEquipSuit_wzPair : CEquipSuit_wzColumns {
  std::vector<int32_t> _lstSuitPartItemId;
  FlatMap<int32_t, std::vector<AttributeEffect>> _dictSuitEffects; // by the number of parts worn
  size_t SuitPartCount() const { return _lstSuitPartItemId.size(); }
  void Init();

private:
  void ParseEffect(std::string_view cell);
};

class CEquipSuit_wzTable : public CsvTable {
  CSV_TABLE_BODY(EquipSuit_wz)
public:
  static const std::vector<int32_t>& GetSuitIdsByItemId(int32_t nItemId);
  void LoadPair(const CEquipSuit_wzPair& row);

private:
  std::unordered_map<int32_t, std::vector<int32_t>> _dictItemSuits;
};

// What the step from a level to the next one costs.
CSV_COLUMNS(CJingLian_wzColumns, INT(m_nLevelID), TEXT(m_strName), TEXT(m_strAffixCount), INT(m_nMoney))

struct CJingLian_wzPair : CJingLian_wzColumns {
  FlatMap<uint16_t, int32_t> m_dictAffixCount; // materials
  void Init();
};
CSV_TABLE(JingLian_wz)

} // namespace orvane
