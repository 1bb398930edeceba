// Reading recipes and rates.
#include "game/tables/crafting_tables.h"

#include "game/tables/cell_reader.h"

namespace orvane {

// Each Init unpacks the text columns of a row into typed fields once they are read: distinct
// material ids, then products, affix bounds or rates. Grade or quality is the position of the
// column, counted from 1, and an empty cell still advances it, so later columns keep their number.
void CBook_Elixir_wzPair::Init() {
  m_lstMaterialItemIDs = ReadDistinctNumbers<uint16_t>(m_strNeedItem);
  for (int32_t grade = 1; const std::string* cell :
                          {&m_strItemID_Q1, &m_strItemID_Q2, &m_strItemID_Q3, &m_strItemID_Q4, &m_strItemID_Q5}) {
    const auto values = Split(*cell, '*');
    if (!cell->empty()) ReadValue(values[0], m_aryQualityItemID[grade]);
    // "5701*3" gives item 5701 and count 3; without a count the 0 stays, which MadeAtOnce raises
    // to 1.
    if (values.size() > 1) ReadValue(values[1], m_aryQualityItemCount[grade]);
    grade++;
  }
}

void CBook_Equip_wzPair::Init() {
  m_lstMaterialItemIDs = ReadDistinctNumbers<uint16_t>(m_strNeedItem);
  const auto bounds = Split(m_strAffixNum, '|');
  if (bounds.size() < 2) return;
  ReadValue(bounds[0], ustMinAffixNum);
  ReadValue(bounds[1], ustMaxAffixNum);
}

void MaterialLevelRate::Init() {
  for (int32_t quality = 1;
       const std::string* cell : {&m_strRate1, &m_strRate2, &m_strRate3, &m_strRate4, &m_strRate5}) {
    if (!cell->empty()) {
      auto& rates = m_dcitQualityRates[quality];
      CellReader entries(*cell, WrongCount::SkipShort);
      for (int32_t grade, percent; entries.Next(grade, percent);) rates.Add(grade, percent);
    }
    quality++;
  }
}

} // namespace orvane
